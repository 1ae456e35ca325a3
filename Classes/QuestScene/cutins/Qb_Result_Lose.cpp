/*
 * Shows that the battle is lost and then either leaves by itself or offers to go on in return for
 * a video. In the second case the retry button opens a question, and consent sends playMovie and
 * darkens the screen. The view then waits until execReborn is called from outside, which ends it
 * with reborn.
 */
#include "Qb_Result_Lose.h"

#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "SimpleDialogYesNoView.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int movieRequest = 2;
// What the player may read meanwhile, another one each time.
constexpr std::array<std::string_view, 5> helps = {"kt_skip", "dfc_attr", "escape", "cleared_stg", "difficulty"};

// What a video would bring.
struct Offer
{
	std::string_view question;
	std::string_view text;
};

// Only words: the refill itself is left to whoever receives reborn. An unknown type gives empty
// texts.
Offer offerFor(int loseType)
{
	switch(loseType)
	{
	case Qb_Result_Lose::AllFell:
		return {"復活術(体)を使用しますか？", "「動画広告」を視聴すると、\n全員の体力を全快して\n戦闘を継続できます。"};
	case Qb_Result_Lose::NoMoney:
		return {"復活術(霊)を使用しますか？", "「動画広告」を視聴すると、\n霊力を3000習得して\n戦闘を継続できます。"};
	default:
		return {};
	}
}
}

bool Qb_Result_Lose::init(const Options& options)
{
	loseType_ = options.loseType;
	content_ = add(ViewHelper::createBaseLayer());
	content_->veil(black, 200, {.seconds = 0.3f});
	// The second picture starts at 0.9 + 0.6 = 1.5 seconds and is there at 1.9, before the buttons
	// come at 2.5.
	for(const int number : {1, 2})
		revealIn(*content_,
			{.picture = "Images/quest_battle/quest_lose_image_" + std::to_string(number) + ".png",
				.size = {100, 100},
				.centre = {number * 100 + 10, ScreenPlaces::middle() + 40}},
			{.seconds = 0.4f, .delay = 0.9f + 0.3f * static_cast<float>(number)});
	if(options.isContinueAble)
		after(2.5f, [this] { drawChanceContent(); });
	else
	{
		drawHelp();
		after(3, [this] { tell(leave); });
	}
	return true;
}

void Qb_Result_Lose::drawChanceContent()
{
	const float y = ScreenPlaces::middle() - 60;
	// The ring is put in first, so it lies behind: 93.6 points wide for a button of 80. The views
	// belong to content_, so the pointers must not be used once execReborn has removed it.
	const auto button = [&](std::string_view name, int size, float x, OnPress onPress) {
		const auto view = create<CommonJewelButton>({.size = size, .name = name, .onPress = std::move(onPress)});
		const float ring = static_cast<float>(size) * 1.17f;
		revealIn(*content_, {.frame = StaticEffects::getEftImagePath(15), .size = {ring, ring}, .centre = {x, y}});
		revealIn(*content_, {.view = view, .centre = {x, y}});
		return view.get();
	};
	leaveButton_ = button("loseback", 60, 230, [this] { close({.tell = Tell::AndStay}, leave); });
	retryButton_ = button("btreborn", 80, 90, [this] { onRetryButton(); });
	drawHelp();
}

void Qb_Result_Lose::drawHelp()
{
	// A reference into the shared data, so the count goes on from one defeat to the next. It has
	// to stay within 0 to 4, as it is used as an index unchecked; after 4 comes 0.
	int& next = VantoGameData::sharedManager().loseHintIndex;
	revealIn(*content_,
		{.picture = "Images/quest_battle/help/bt_help_" + std::string(helps[static_cast<size_t>(next)]) + ".png",
			.size = {320, 140},
			.centre = {160, 70}},
		{.delay = 0.2f});
	next = (next + 1) % static_cast<int>(helps.size());
}

void Qb_Result_Lose::onRetryButton()
{
	const Offer offer = offerFor(loseType_);
	add(create<SimpleDialogYesNoView>({.height = 180,
		.headline = {offer.question, 50},
		.lines = {{offer.text, -10, 17, {255, 255, 240}},
			{"※復活術は１戦闘で１度しか使えません。", -60, 13, {255, 200, 200}}},
		.onAgreed = [this] { onRetryAgreed(); }}));
}

void Qb_Result_Lose::onRetryAgreed()
{
	tell(playMovie, movieRequest);
	// Keeps a second press from asking for another video or leaving meanwhile.
	for(CommonJewelButton* button : {leaveButton_, retryButton_})
		button->enableButton(false);
	veil(black, 255);
}

void Qb_Result_Lose::execReborn()
{
	content_->remove();
	add(GameViewUtil::createFadeMaskLayer(black));
	after(0.3f, [this] { close(reborn, loseType_); });
}
