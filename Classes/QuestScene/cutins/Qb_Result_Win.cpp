/*
 * Plays the victory animation, lists the prizes and waits for the touch that leads on. Three steps
 * follow each other by timers, and the last one sets canEnd_, before which touches are ignored. A
 * touch on a prize asks for its details and leaves the screen open; another one goes to
 * removeView. If a diary page was among the prizes, the player is first asked whether to read it,
 * and the screen ends with either readHarunote or finished.
 */
#include "Qb_Result_Win.h"

#include "BattleCalc.h"
#include "CommonTapButton.h"
#include "GameViewUtil.h"
#include "ItemManager.h"
#include "MtgItemIcon.h"
#include "SakuraBgView.h"
#include "ScreenPlaces.h"
#include "SimpleDialogYesNoView.h"
#include "SimpleFlashEffectView.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr Size row = {180, 40};
constexpr float noteWidth = 38;
// To the right of it every touch leads on.
constexpr float leaveX = 230;
}

// --- One prize

bool Qb_Result_Win_ItemCell::init(const Options& options)
{
	prize_ = options.prizeInfo;
	pos_ = options.pos;
	ViewHelper::setContentSize(this, row.width, row.height);
	const Content shown = content();
	put({{.picture = "Images/common/jewel_button_hatena.png", .size = {20, 20}, .centre = {10, 20}},
		{.picture = "Images/util/simple_white_poly.png", .size = {row.width, 1}, .origin = {0, 5}, .opacity = 200}});
	if(shown.icon)
		put({.view = shown.icon, .centre = {row.width * 0.19f, row.height * 0.53f}});
	// The text starts at 54 of 180 points and may take 126, or 88 when the note at the right edge
	// needs its 38.
	ViewHelper::fitIntoWidth(put({.text = shown.text,
								 .font = fonts::styled,
								 .fontScale = 0.6f,
								 .origin = {row.width * 0.3f, 20},
								 .anchor = {0, 0.5f}}),
		row.width * 0.7f - (prize_.isFull ? noteWidth : 0));
	if(prize_.isFull)
		put({.text = "最大数",
			.fontSize = 11,
			.origin = {row.width, 20},
			.anchor = {1, 0.5f},
			.colour = {255, 200, 200}});
	setAnchor({1, 1});
	// Starts 20 points to the right and slides back to pos_. As pos_ holds the final place,
	// checkTouch does not depend on the slide.
	ViewHelper::setOrigin(this, pos_.x + 20, pos_.y, true);
	setOpacity(0);
	fadeIn(this, {.delay = options.delay});
	runAfter(this, options.delay, action::easeOut(action::moveBy(0.3f, ViewHelper::getScalePos(-20, 0)), 2));
	return true;
}

// A kind without a case gives no icon and an empty text, and init then leaves the picture out.
Qb_Result_Win_ItemCell::Content Qb_Result_Win_ItemCell::content() const
{
	const auto picture = [](const std::string& path) { return makeChild({.picture = path, .size = {26, 26}}); };
	switch(prize_.kind)
	{
	case Thing::Item: {
		const auto icon = create<MtgItemIcon>(26);
		icon->reDrawIcon(prize_.id);
		const std::string name = ItemManager::getItemInfo(prize_.id).name;
		// Beside 最大数 a bare name says that none was received.
		const bool isCounted = prize_.count > (prize_.isFull ? 0 : 1);
		// With room left, one piece shows the bare name and two show x2. When full, one piece
		// already shows x1.
		return {icon, isCounted ? name + " x" + std::to_string(prize_.count) : name};
	}
	case Thing::DiaryPage:
		return {picture("Images/common/item_makimon_icon.png"),
			"先祖の手記 " + VantoUtil::convertNumberToKanji(prize_.id, true)};
	case Thing::Orb:
		return {picture("Images/items/itm_tama_" + std::to_string(prize_.id) + ".png"),
			ItemManager::getGogyoElemName(prize_.id) + "の珠"};
	default:
		return {};
	}
}

// pos_ is the upper right corner and y grows upward. For a corner at (310, 300) x must lie between
// 100 and 310, 30 points beyond the row's left end, and y between 260 and 300, the borders
// excluded.
bool Qb_Result_Win_ItemCell::checkTouch(Vec2 place) const
{
	return place.x > pos_.x - row.width - 30 && place.x < pos_.x && place.y > pos_.y - row.height && place.y < pos_.y;
}

// --- The screen

bool Qb_Result_Win::init(const Options& options)
{
	options_ = options;
	hold(ItemManager::pictureSheets());
	drawBackground();
	prizes_ = add(ViewHelper::createBaseLayer());
	const auto tap = create<CommonTapButton>(2.0f);
	tap->setBasicParam();
	tap_ = tap.get();
	put({.view = tap, .centre = {160, BattleCalc::getBattleAreaBottomY() - 50}, .visible = false});
	after(2.5f, [this] { result_Win_Step1(); });
	return true;
}

void Qb_Result_Win::drawBackground()
{
	constexpr std::string_view plain = "Images/util/simple_white_poly.png";
	const float top = BattleCalc::getBattleAreaTopY();
	// Two points wider than the battle area and placed at -1 below, so that it juts out by one on
	// either side.
	const Size area = {BattleCalc::getBattleAreaSize().width + 2, BattleCalc::getBattleAreaSize().height};
	const auto clip = GameViewUtil::createClipImage(plain, area);
	tint_ = putInto(
		*clip, {.picture = plain, .size = area, .origin = {0, area.height}, .colour = {60, 0, 0}, .opacity = 0});
	fadeTo(tint_, 128, {.seconds = 0.3f});
	petals_ = putInto(*clip,
		{.view = create<SakuraBgView>({.centerPosY = area.height / 2, .speed = 0.1f}), .opacity = 0, .visible = false});
	const auto win = create<SimpleFlashEffectView>({.filePath = "battle/battle_win/battle_win.sam"});
	win->setEffectScale(ViewHelper::getScalePosX(0.8f));
	win->setEffectSpeed(0.5f);
	win->playDefault(0.5f);
	put({{.view = clip, .origin = {-1, top}}, {.view = win, .centre = {160, top - area.height / 2}}});
}

void Qb_Result_Win::result_Win_Step1()
{
	fadeIn(tint_, {.seconds = 0.5f});
	showAgain(petals_, {.seconds = 0.7f});
	after(0.4f, [this] { result_Win_Step2(); });
}

void Qb_Result_Win::result_Win_Step2()
{
	tell(playWinVoice);
	// Without prizes step 3 is skipped: canEnd_ stays false and the screen goes on by itself.
	if(options_.prizes.empty())
	{
		after(0.5f, [this] { removeView(); });
		return;
	}
	const float top = BattleCalc::getBattleAreaTopY();
	Node* title = putInto(
		*prizes_, {.text = "戦利品", .font = fonts::styled, .fontScale = 1.2f, .origin = {20, top - 30}, .opacity = 0});
	GameViewUtil::execFadeAndMove(title, title->position() + ViewHelper::getScalePos(10, 0), 255, 0.2f);
	const float count = static_cast<float>(options_.prizes.size());
	// The last one lies above the reel; a long list begins at the upper edge.
	const float lowest = std::max(BattleCalc::getBattleAreaBottomY(), 260.0f) + 10;
	// Upper edge of the first row. If the battle area ends below 260, lowest is 270, and three
	// prizes begin at 270 + 120 = 390, provided that top is not lower.
	float y = std::min(lowest + row.height * count, top);
	float delay = 0.5f;
	for(const BATTLE_PRIZE_INFO& prize : options_.prizes)
	{
		// 0 stands for no page. If there were several pages, the last would be kept.
		if(prize.kind == Thing::DiaryPage)
			diaryPage_ = prize.id;
		// The delay grows before it is used, so the first row comes at 0.7 seconds and the third
		// at 1.1.
		prizes_->add(create<Qb_Result_Win_ItemCell>({.prizeInfo = prize, .pos = {310, y}, .delay = delay += 0.2f}));
		y -= row.height;
	}
	if(options_.isAd)
		after(0.4f * (0.5f + 0.2f * count), [this] { tell(drawNativeAd); });
	// The last row starts at 0.5 + 0.2 × count and slides for 0.3, so it has arrived before
	// touches are admitted.
	after(1 + 0.2f * count, [this] { result_Win_Step3(); });
}

void Qb_Result_Win::result_Win_Step3()
{
	tap_->setVisible(true);
	tap_->setOpacity(0);
	fadeIn(tap_, {.seconds = 0.3f});
	tap_->startIdleAnim();
	canEnd_ = true;
}

void Qb_Result_Win::onTouchEnded(const Touch& touch)
{
	if(!canEnd_)
		return;
	// Rows reach from 130 to 310, so a touch on their right part, from 230 on, leads on as well.
	const Vec2 place = ScreenPlaces::getActualPosForTouch(touch);
	if(place.x < leaveX)
		for(const Ref<Qb_Result_Win_ItemCell>& cell : prizes_->all<Qb_Result_Win_ItemCell>())
			if(cell->checkTouch(place))
				return tell(drawPrizeItemDetail, cell->prizeInfo());
	removeView();
}

void Qb_Result_Win::removeView()
{
	// Further touches must not start the ending twice, nor act while the question about the diary
	// is open.
	canEnd_ = false;
	if(options_.isAd)
		tell(hideNativeAd);
	if(diaryPage_)
		askForDiary();
	else
		close({.seconds = 0.3f}, finished);
}

void Qb_Result_Win::askForDiary()
{
	add(create<SimpleDialogYesNoView>({.height = 120,
		.posY = static_cast<int>(BattleCalc::getBattleAreaTopY() - 165),
		.headline = {"日記を今すぐ見ますか？", 30, 0.9f},
		.lines = {{"※後で見たい場合は、\n「情報」画面から閲覧可能です。", -10, 16, {255, 230, 230}}},
		.yesButtonName = "read",
		.onAgreed = [this] { close({.seconds = 0.3f}, readHarunote, diaryPage_); },
		.onRefused = [this] { onLeaveDiary(); }}));
}

void Qb_Result_Win::onLeaveDiary()
{
	// Without this, removeView would ask the same question again instead of closing.
	diaryPage_ = 0;
	removeView();
}
