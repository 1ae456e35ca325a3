/*
 * Lists the joint attacks of a pair by priority and lets the player move them up or down. addRows
 * makes one row for each attack, and reDrawRows fills them from the list that TagTeamManager
 * holds. A row reports its buttons as events to TagTeamDetail, which animates the row, swaps two
 * ids in the list, saves it and draws the rows again.
 */
#include "TagTeamDetail.h"

#include "CommonFooterBar.h"
#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "ScreenPlaces.h"
#include "TagTeamManager.h"
#include "VantoScreenConfig.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr Size rowSize = {320, 70};
constexpr float footerHeight = 90;
constexpr float moveSeconds = 0.2f;
}

// --- One joint attack

bool TagTeamDetail_Parts::init()
{
	ViewHelper::setContentSize(this, rowSize.width, rowSize.height);
	rank_ = put<Label>(
		{.text = " ", .font = "app_fonts/goryu_small_font.fnt", .centre = {20, 36}, .colour = {255, 230, 255}});
	name_ = put<Label>({.text = " ", .fontSize = 14, .origin = {40, 64}});
	effect_ = put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.5f, .origin = {46, 42}});
	// The buttons read comboId_ when they're pressed, so they name the attack that the row shows
	// by then.
	up_ =
		put({.picture = "Images/common/jewel_button_add.png", .size = {40, 40}, .centre = {212, 48}, .onPress = [this] {
				 tell(orderUp, comboId_);
			 }});
	down_ =
		put({.picture = "Images/common/jewel_button_dec.png", .size = {40, 40}, .centre = {242, 24}, .onPress = [this] {
				 tell(orderDown, comboId_);
			 }});
	put({
		{.view = create<CommonJewelButton>(
			 {.size = 45, .name = "confirm", .onPress = [this] { tell(comboDetail, comboId_); }}),
			.centre = {291, 36}},
		{.picture = "Images/common/common_double_line_no_edge.png", .size = {320, 13}, .centre = {160, 0}},
	});
	return true;
}

void TagTeamDetail_Parts::reDrawInfo(int comboId, int index, int count)
{
	constexpr float room = 150;
	comboId_ = comboId;
	rank_->setText(VantoUtil::convertNumberToKanji(index + 1, true));
	if(const GC_COMBO_INFO* combo = KotodamaManager::sharedManager().getSpComboFromId(comboId))
	{
		name_->setText(combo->spComboName);
		effect_->setText(KotodamaManager::sharedManager().createSpComboStr(combo->atkPercent, combo->effect, true));
		ViewHelper::fitIntoWidth(name_, room);
		ViewHelper::fitIntoWidth(effect_, room);
	}
	// The first row can't go up and the last can't go down; a single row has neither button.
	// onChangeOrderAnimDone relies on this when it swaps with a neighbour without checking the
	// ends.
	up_->setVisible(index > 0);
	down_->setVisible(index < count - 1);
}

void TagTeamDetail_Parts::setPos(Vec2 place)
{
	// Kept because the animation moves the row away; backToPos needs the place to undo that.
	place_ = place;
	backToPos();
}

void TagTeamDetail_Parts::backToPos()
{
	ViewHelper::setOrigin(this, place_.x, place_.y);
}

// --- All of them

bool TagTeamDetail::init(const Options& options)
{
	teamId_ = options.teamId;
	const float screenTop = ScreenPlaces::getScreenTop();
	const float top = ScreenPlaces::convert480HeightToScreenHeight(480, true);
	const std::string title = TagTeamManager::getTagCharaNamesFromTeamId(teamId_, "と") + "の必殺連携一覧";
	// Dark enough that the rows below don't mix with these.
	add(GameViewUtil::createFadeMaskLayer({30, 0, 0}, 245));
	addRows();
	put({
		{.picture = "Images/util/effect_white_line_down_empty.png",
			.size = {320, 80},
			.origin = {0, screenTop},
			.colour = black},
		{.text = title, .font = fonts::styled, .fontScale = 0.7f, .origin = {10, top - 15}},
		{.text = "※増減ボタンで発動の優先順位を変更できます。", .fontSize = 13, .origin = {20, top - 40}},
		{.view = create<CommonFooterButton1>({.buttons = {"back"}, .disableBg = true}, this),
			.origin = {0, footerHeight}},
	});
	appear();
	return true;
}

void TagTeamDetail::addRows()
{
	const size_t count = TagTeamManager::getTagTeamObtainSpComboList(teamId_).size();
	const float middle = ScreenPlaces::getDialogCenter();
	// The room reaches from the footer's top at 90 to the same distance above the middle. With a
	// middle of 240 that's 300; five rows need 350, so they shrink to about 0.86, start at 390 and
	// end at 90. For an empty list the height is 0, and the max below keeps it from being a
	// divisor.
	const float height = rowSize.height * static_cast<float>(count);
	// Many of them are drawn smaller.
	const float shrunk = std::min(1.0f, 2 * (middle - footerHeight) / std::max(height, 1.0f));
	float y = middle + height * shrunk / 2;
	for(size_t i = 0; i < count; ++i)
	{
		rows_.push_back(add(create<TagTeamDetail_Parts>(this)));
		rows_.back()->setFit({shrunk, shrunk});
		rows_.back()->setPos({0, y});
		y -= rowSize.height * shrunk;
	}
	reDrawRows();
}

// Needs a row for every attack in the list. addRows makes that many, and a change of order only
// swaps ids, so the count stays the same.
void TagTeamDetail::reDrawRows()
{
	const std::vector<int> combos = TagTeamManager::getTagTeamObtainSpComboList(teamId_);
	const int count = static_cast<int>(combos.size());
	for(int i = 0; i < count; ++i)
		rows_[static_cast<size_t>(i)]->reDrawInfo(combos[static_cast<size_t>(i)], i, count);
}

void TagTeamDetail::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<TagTeamDetail> events[] = {
		{CommonFooterButton1::pressed, &TagTeamDetail::onClose},
		{TagTeamDetail_Parts::orderUp, &TagTeamDetail::onOrderUp},
		{TagTeamDetail_Parts::orderDown, &TagTeamDetail::onOrderDown},
		{TagTeamDetail_Parts::comboDetail, &TagTeamDetail::onComboDetail},
	};
	hear(*this, events, event, data);
}

void TagTeamDetail::onChangeOrder(int comboId, bool up)
{
	// The lock holds until onChangeOrderAnimDone, so no second press can change the order while
	// the first is still moving its row.
	VantoScreenConfig::lockScreen();
	for(TagTeamDetail_Parts* row : rows_)
		if(row->comboId() == comboId)
			GameViewUtil::execFadeAndMove(
				row, row->position() + ViewHelper::getScalePos(0, up ? 10 : -10), 0, moveSeconds);
	after(moveSeconds, [this, comboId, up] { onChangeOrderAnimDone(comboId, up); });
}

void TagTeamDetail::onChangeOrderAnimDone(int comboId, bool up)
{
	VantoScreenConfig::unLockScreen();
	// With 4, 7, 9 in the list, moving 7 up gives 7, 4, 9. The list has to be saved before
	// reDrawRows, which reads it back from the manager.
	std::vector<int> combos = TagTeamManager::getTagTeamObtainSpComboList(teamId_);
	const auto moved = std::find(combos.begin(), combos.end(), comboId);
	if(moved != combos.end())
		std::iter_swap(moved, up ? moved - 1 : moved + 1);
	TagTeamManager::setTagTeamObtainSpComboList(teamId_, combos);
	reDrawRows();
	for(TagTeamDetail_Parts* row : rows_)
	{
		row->backToPos();
		fadeIn(row, {.seconds = moveSeconds});
	}
}
