/*
 * Asks for the last time whether a party is to be held, and shows its cost beside the present
 * stocks. The middle footer button switches the spending of tea grounds on and off, with a red
 * mark as its sign. Agreeing tells the kind together with that choice; GachaExecDialog passes both
 * on and closes itself. No stock is changed here.
 */
#include "GachaLastConfirmDialog.h"

#include "DialogPanel.h"
#include "GachaManager.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"

namespace {
constexpr float height = 240;

std::string_view questionOf(int drawKind)
{
	const int type = GachaManager::sharedManager().currentGachaType;
	// Answered before the type is looked at, as a free party has the same question for each of
	// them.
	if(drawKind == GachaManager::Free)
		return "陰陽茶会を行いますか？";
	const bool isSingle = drawKind == GachaManager::Single;
	switch(type)
	{
	case GachaManager::Normal:
		return isSingle ? "通常茶会を行いますか？" : "連続茶会を行いますか？";
	case GachaManager::YinYang:
		return isSingle ? "陰陽茶会を行いますか？" : "陰陽連続茶会を行いますか？";
	default:
		return isSingle ? "催事茶会を行いますか？" : "催事連続茶会を行いますか？";
	}
}

std::string noteOf(int drawKind)
{
	if(drawKind == GachaManager::Free)
		return "無料茶会は茶粕を利用できません\n(その代わりに重複が起こりません)";
	// The promise depends on the kind: a single party brings a new memory for sure, a five-fold
	// one promises it for the rare memory alone.
	return "※更に茶粕を「" + std::to_string(GachaManager::getGachaChakasuCost(drawKind)) + "個」使用すれば、\n" +
		   (drawKind == GachaManager::Single ? "必ず未取得の追憶が手に入ります"
											 : "取得できる希少な追憶が\n必ず未取得の物になります");
}
}

bool GachaLastConfirmDialog::init(const Options& options)
{
	drawKind_ = options.drawKind;
	const std::string note = noteOf(drawKind_);
	const DialogPanel panel = {.height = height,
		.middle = ScreenPlaces::getDialogCenter(),
		.colour = {30, 0, 0},
		.dimmed = {30, 0, 0},
		.dimming = 220,
		.lines = {{questionOf(drawKind_), -26, 18}, {note, -162, 14, {255, 255, 200}}},
		.footer = {.buttons = {"exec", "chakasu", "back"}}};
	CommonFooterBar* footer = panel.addTo(*this, this);
	// A free party can't spend grounds, as its note says, so usesGrounds_ stays false for it.
	if(drawKind_ == GachaManager::Free)
		footer->disableSingleButton(2, true);
	addCost(panel.top() - 54);
	// Created hidden and kept, so that onChakasu just has to switch it. It stands at the lower
	// edge, near the footer's middle button.
	mark_ = put({.picture = "Images/common/common_reten.png",
		.size = {45, 60},
		.centre = {160, panel.bottom() + 6},
		.colour = {255, 0, 0},
		.visible = false});
	appear();
	return true;
}

void GachaLastConfirmDialog::addCost(float top)
{
	constexpr float lineHeight = 30;
	const auto stock = [&](float y, std::string_view icon, float size, const std::string& text) {
		put({
			{.picture = icon, .size = {size, size}, .centre = {110, y}},
			{.text = text, .font = fonts::styled, .fontScale = 0.6f, .origin = {134, y}, .anchor = {0, 0.5f}},
		});
	};
	put({.text = drawKind_ == GachaManager::Free
					 ? "茶器霊力は消費しません"
					 : "茶器の霊力を" + std::to_string(GachaManager::getGachaCost(drawKind_)) + "消費します",
		.font = fonts::styled,
		.fontScale = 0.65f,
		.centre = {160, top}});
	// The two stocks follow at 30 and 60 below the line with the cost.
	stock(top - lineHeight, "Images/gacha/gc_chaki_icon.png", 40,
		"茶器残力 " + std::to_string(GachaManager::getGachaStock()));
	stock(top - 2 * lineHeight, "Images/common/common_yunomi_icon.png", 24,
		"茶粕残力 " + std::to_string(GachaManager::getGcChakasuStock()));
}

void GachaLastConfirmDialog::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<GachaLastConfirmDialog> events[] = {
		{CommonFooterButtons3::pressed, &GachaLastConfirmDialog::onFooter}};
	hear(*this, events, event, data);
}

void GachaLastConfirmDialog::onFooter(std::string_view key)
{
	if(key == "exec")
		tell(agreed, drawKind_, usesGrounds_);
	else if(key == "chakasu")
		onChakasu();
	else
		onClose();
}

void GachaLastConfirmDialog::onChakasu()
{
	const int cost = GachaManager::getGachaChakasuCost(drawKind_);
	// With too few grounds the choice stays as it was, and a short message above the lower part of
	// the screen names the number needed.
	if(GachaManager::getGcChakasuStock() < cost)
	{
		flash({.text = "茶粕不足\n(要・" + std::to_string(cost) + ")",
				  .font = fonts::styled,
				  .fontScale = 0.7f,
				  .align = Align::Centre,
				  .centre = {160, ScreenPlaces::getDialogCenter() - height / 2 - 68},
				  .colour = {255, 128, 128}},
			{.hold = 0.8f, .rise = 2});
		return SoundProManager::sharedManager().playCommonButtonCancelSE(false);
	}
	// A second press takes the choice back. The mark is set from the same value, so the two can't
	// disagree.
	usesGrounds_ = !usesGrounds_;
	mark_->setVisible(usesGrounds_);
}
