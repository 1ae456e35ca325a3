/*
 * Shows a panel of buttons that change the game's state for tests. Each button comes from a row of
 * the entries table, which pairs a label with a function. Some rows set a switch in
 * GameDebugManager, others fill stocks or raise levels through the managers, and those that report
 * a result call a method of the panel, which shows a short message.
 */
#include "DebugConfigView.h"

#include "CharaManager.h"
#include "Clock.h"
#include "CommonEffectCreator.h"
#include "CommonFooterBar.h"
#include "GachaManager.h"
#include "GameDebugManager.h"
#include "GameViewUtil.h"
#include "ItemManager.h"
#include "ScreenPlaces.h"
#include "StomachGrowth.h"
#include "VantoDBUtil.h"
#include "YoikuManager.h"

#include <array>
#include <cstdio>

// The panel comes as an argument because a plain function pointer can't hold a captured one. A
// lambda in the table must therefore capture nothing.
struct DebugConfigView::Entry
{
	std::string_view label;
	void (*act)(DebugConfigView& panel) = nullptr;
};

namespace {
GameDebugManager& switches()
{
	return GameDebugManager::sharedManager();
}

void fillCharms()
{
	for(int kind = 1; kind <= YoikuManager::gofuKinds; ++kind)
		YoikuManager::setGofuStock(kind, 99);
}

void raiseStomachs()
{
	YoikuManager& raising = YoikuManager::sharedManager();
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
	{
		// The record is changed in place and then saved for the same companion; both steps are
		// needed for each of them.
		raising.getCharaYoikuInfo(charaId).yiLevel = StomachGrowth::highestLevel;
		raising.saveCharaYoikuInfoAsCurrent(charaId);
	}
}
}

const DebugConfigView::Entry DebugConfigView::entries[] = {
	{"最強モード", [](DebugConfigView&) { switches().strongestMode = 1; }},
	{"金持ち化", [](DebugConfigView&) { switches().richMode = 1; }},
	{"SAVEコピー", [](DebugConfigView& panel) { panel.copySave(); }},
	{"高速イベント", [](DebugConfigView& panel) { panel.toggleFastEvents(); }},
	{"素材補充", [](DebugConfigView& panel) { panel.fillMaterials(); }},
	{"護符補充", [](DebugConfigView&) { fillCharms(); }},
	{"霊食LVMAX", [](DebugConfigView&) { raiseStomachs(); }},
	{"ガチャ補充", [](DebugConfigView&) { GachaManager::setGachaStock(80); }},
	{"茶かす補充", [](DebugConfigView&) { GachaManager::setGcChakasuStock(80); }},
	{"経験値超UP", [](DebugConfigView&) { switches().expSuperUp = 1; }},
};

bool DebugConfigView::init()
{
	add(GameViewUtil::createFadeMaskLayer(black, 200));
	const float top = ScreenPlaces::middle() + 180;
	for(int i = 0; const Entry& entry : entries)
	{
		// Two columns, the right one first, and a step of 60 down after each pair: entry 0 is at
		// 240, entry 1 at 80 beside it, and entry 2 at 240 again, 60 lower.
		const Vec2 centre = {i % 2 ? 80.0f : 240.0f, top - 60 * static_cast<float>(i / 2)};
		// The button keeps a reference to its entry, which holds because the table is static and
		// outlives the panel.
		put({
			{.picture = "Images/window/red_frame_window_320_50.png",
				.size = {160, 50},
				.centre = centre,
				.onPress = [this, &entry] { entry.act(*this); }},
			{.text = entry.label, .fontSize = 18, .centre = centre},
		});
		++i;
	}
	const int height = 90;
	put({.view = CommonFooterBar::forButtons({.buttons = {"back"}, .height = height}, this), .origin = {0, height}});
	appear();
	return true;
}

void DebugConfigView::eventFromView(std::string_view event, const Data&)
{
	if(event == CommonFooterButton1::pressed)
		close();
}

// With the moment in its name.
void DebugConfigView::copySave()
{
	// The C library counts years from 1900 and months from 0, hence the additions: March comes as
	// 2 and is written as 3.
	const std::tm now = Clock::localTime();
	std::array<char, 64> name = {};
	std::snprintf(name.data(), name.size(), "%4d_%2d_%2d_%2d_%2d_%2d.db", now.tm_year + 1900, now.tm_mon + 1,
		now.tm_mday, now.tm_hour, now.tm_min, now.tm_sec);
	tellDone(VantoDBUtil::copySaveData("", name.data()) ? "コピー完了" : "コピー失敗");
}

void DebugConfigView::toggleFastEvents()
{
	// Switched first and read again for the message, which so tells the new state. The other
	// switches here are only ever turned on.
	switches().fastEvents = !switches().fastEvents;
	tellDone(switches().fastEvents ? "イベント高速オン" : "イベント高速オフ");
}

// Only of what the player has held before.
void DebugConfigView::fillMaterials()
{
	constexpr int lastMaterial = 999;
	// A stock of 0 is filled too, since it belongs to something known; below 0 the item was never
	// held and stays so. Items numbered above 999 are left out.
	for(const auto& [id, item] : ItemManager::sharedManager().itemTable())
		if(id <= lastMaterial && ItemManager::getItemStock(id) >= 0)
			ItemManager::setItemStock(id, 99);
	tellDone("補充");
}

void DebugConfigView::tellDone(std::string_view text)
{
	CommonEffectCreator::createCE_CutInMessage(this, text, 240, 0, black, {255, 80, 80}, 0);
}
