/*
 * Gives the reward of a yin-yang memory, shows whose abilities rose, and may follow up with news
 * of a food. foodId_ decides what back does: 0 closes at once, anything else first opens a second
 * dialog, whose closing closes this one. As the reward is given in init, the dialog must be built
 * once for each reward.
 */
#include "GachaResultDialog_Inyo.h"

#include "CharaManager.h"
#include "DialogPanel.h"
#include "FaceCharaView.h"
#include "MemoryReward.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "Thing.h"
#include "VantoUtil.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

#include <algorithm>

bool GachaResultDialog_Inyo::init(const Options& options)
{
	const MemoryReward reward = MemoryReward::of(options.objId);
	// Whoever has bought it with the menu is told nothing new.
	foodId_ = Thing{Thing::Food, reward.foodId}.held() ? 0 : reward.foodId;
	// Comes after the check above, since the food would otherwise count as held already and never
	// be announced.
	reward.give();

	const DialogPanel panel = {.height = 200,
		.middle = ScreenPlaces::getDialogCenter(),
		.colour = {30, 0, 0},
		.dimming = 220,
		.footer = {.buttons = {"back"}}};
	panel.addTo(*this, this);
	const float top = panel.top();
	// Only 60 hit points select the higher pair of numbers. Any other value shows 40 and 20, so a
	// new amount needs its own text here.
	put({
		{.text = "陰陽茶会結果", .font = fonts::styled, .fontScale = 0.6f, .centre = {160, top - 18}, .opacity = 200},
		{.text = "下記十二支の能力が上昇しました",
			.font = fonts::styled,
			.fontScale = 0.65f,
			.centre = {160, top - 40}},
		{.text = reward.hitPoints == 60 ? "※体力６０、攻守４０" : "※体力４０、攻守２０",
			.fontSize = 14,
			.centre = {160, top - 59},
			.colour = {255, 255, 200}},
	});
	addFaces(reward.charaIds, top - 115);
	appear();
	SoundProManager::sharedManager().playSe("Sounds/se/evt/se_ev_suzu_1.mp3", true);
	return true;
}

void GachaResultDialog_Inyo::addFaces(const std::vector<int>& charaIds, float middle)
{
	constexpr float size = 90;
	const float gaps = static_cast<float>(charaIds.size()) - 1;
	// Up to four faces stand 66 apart; more move closer to stay on the screen. Five have 230 / 4 =
	// 57.5 between them and fill 0 to 320 exactly. A single face gets 0, which avoids dividing by
	// zero.
	const float distance = gaps > 0 ? std::min(66.0f, (320 - size) / gaps) : 0;
	// Half the row's width left of the centre: two faces stand at 127 and 193.
	float x = 160 - distance * gaps / 2;
	// Each face but the last is cut to slightly more than its own share of the row. The last is
	// told by its id, not its position, and stays whole.
	for(const int charaId : charaIds)
	{
		auto* face = put<FaceCharaView>(
			{.view = create<FaceCharaView>({.charaId = charaId, .size = size}), .centre = {x, middle}});
		face->setAllColor({200, 200, 200});
		// The next one's hair begins before the picture ends.
		if(charaId != charaIds.back())
			face->keepFaceWithin({x - size / 2, middle - size / 2, distance + 3, size});
		x += distance;
	}
	ViewHelper::fitIntoWidth(put({.text = VantoUtil::joinArray(CharaManager::getCharaNames(charaIds), "、"),
								 .font = fonts::styled,
								 .fontScale = 0.6f,
								 .centre = {160, middle - 58}}),
		150);
}

void GachaResultDialog_Inyo::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<GachaResultDialog_Inyo> events[] = {
		{CommonFooterButton1::pressed, &GachaResultDialog_Inyo::onBack}};
	hear(*this, events, event, data);
}

void GachaResultDialog_Inyo::onBack()
{
	// The owner hears nothing yet when there is a food to announce.
	if(foodId_)
		drawResultDialog_Food();
	else
		onClose();
}

void GachaResultDialog_Inyo::drawResultDialog_Food()
{
	const std::string text = "更に霊食「" + YoikuManager::getFoodInfo(foodId_).foodName +
							 "」を\n使えるようになりました。\n各自の霊食画面から付与が可能です";
	// Lies on top of this dialog, which stays open beneath until the news has been closed.
	add(create<SimpleDialogView>({.text = text, .bgOpacity = 200, .onClosed = [this] { onClose(); }}));
}
