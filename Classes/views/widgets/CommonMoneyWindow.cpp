/*
 * Shows the player's money on a brushed line and the count of orbs above it, with children that
 * are made once in `init` and found by tag. The amount's text is written at each money update, but
 * line, label and window are laid out anew only when the number of digits changes; `digits_`
 * remembers the last one. While `uncounted_` isn't zero the shown amount lags behind the real one,
 * and `update` wears the difference down. `initPos` sets the base place on which the layout of
 * wide amounts and the shake depend.
 */
#include "CommonMoneyWindow.h"

#include "CommonEffectCreator.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "PremiumOrbs.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>
#include <cstdio>

namespace {
constexpr float width = 120;
constexpr float height = 35;
constexpr float labelX = 66;
constexpr float coinEdge = 37;
constexpr float labelY = static_cast<float>(height * 0.53);
constexpr std::string_view numberFont = "app_fonts/mincho_frame_bold_font.fnt";

enum Tags
{
	MoneyLine = 1,
	MoneyIcon = 3,
	MoneyAmount = 4,
	OrbLine = 5,
	OrbIcon = 6,
	OrbCount = 7,
	OrbError = 8,
};

// How the line and the amount lie for a number of digits.
struct Layout
{
	int digits = 0;
	// The first amount that is too large for this row.
	int below = 0;
	float lineWidth = 0;
	float lineX = 0;
	float labelShift = 0;
};

// Must stay sorted by `below`, as the first row that fits is taken: 9999 gets the row for four
// digits, 10000 the one for five. Amounts under 100 share the first row, 0 among them.
constexpr std::array layouts = {
	Layout{2, 100, 84, 5, -12},
	Layout{3, 1000, 84, 5, -12},
	Layout{4, 10000, 96, 5, -7},
	Layout{5, 100000, 108, 2, -3},
	Layout{6, 1000000, 120, 0, 0},
	Layout{7, 10000000, 138, 0, 6},
	Layout{8, 0, 138, 0, 10},
};

const Layout& layoutOf(int money)
{
	// The search stops before the last row and returns that one when no other fits, so the result
	// can always be read. Its `below` of 0 is therefore never compared; 10000000 and more end up
	// there.
	return *std::find_if(
		layouts.begin(), layouts.end() - 1, [=](const Layout& layout) { return money < layout.below; });
}
}

bool CommonMoneyWindow::init()
{
	ViewHelper::setContentSize(this, width, height);
	constexpr std::string_view line = "common_money_window_line.png";
	put({
		{.frame = line, .size = {120, 28}, .origin = {0, 28}, .tag = MoneyLine, .z = MoneyLine},
		{.frame = "common_onmyo_icon.png", .size = {30, 30}, .centre = {20, 20}, .tag = MoneyIcon, .z = MoneyIcon},
		{.font = numberFont, .centre = {labelX, labelY}, .tag = MoneyAmount, .z = MoneyAmount},
		{.frame = line, .size = {70, 24}, .tag = OrbLine, .z = OrbLine},
		{.frame = "common_nijitama_icon.png", .size = {24, 24}, .tag = OrbIcon, .z = OrbIcon},
		{.font = numberFont, .tag = OrbCount, .z = OrbCount},
		{.frame = "common_nijitama_error.png",
			.size = {33, 24},
			.centre = {86, labelY + 26},
			.tag = OrbError,
			.z = OrbError},
	});
	// The orbs' line, icon and count were put in without a place and get it here.
	tweakNijiPos();
	updateMoney();
	updatePItem();
	setUpdating(true);
	return true;
}

void CommonMoneyWindow::initPos(Vec2 place)
{
	// No layout has 0 digits, so `updateMoney` can't leave early and works out the place anew from
	// `basePos_`.
	digits_ = 0;
	basePos_ = place;
	ViewHelper::setCenter(this, place.x, place.y);
	updateMoney();
	// Read only now, because a wide amount has moved the window away from `place`. With x at 60
	// and seven digits its middle goes to max(45, 57) = 57.
	shakeRest_ = position();
}

void CommonMoneyWindow::updateMoney()
{
	const int money = VantoGameData::getGameMoney() - uncounted_;
	Label* amount = child<Label>(MoneyAmount);
	amount->setText(VantoUtil::createCommaSepartedNumberString(money));
	// The width for wide amounts is twice the way from the label's middle to the coin's edge: 2 *
	// (66 + 6 - 37) = 70 for seven digits, 78 for eight. The fitting stands before the early
	// return, since the text can change while the digits stay the same in number.
	const Layout& layout = layoutOf(money);
	// Many digits begin beside the coin.
	if(layout.lineWidth > width)
		ViewHelper::fitIntoWidth(amount, 2 * (labelX + layout.labelShift - coinEdge));
	if(layout.digits == digits_)
		return;
	digits_ = layout.digits;
	ViewHelper::setScale(child(MoneyLine), layout.lineWidth, 28);
	ViewHelper::setOrigin(child(MoneyLine), layout.lineX, 28);
	ViewHelper::setCenter(amount, labelX + layout.labelShift, labelY);
	// The widest lines need room on their right, but the coin stays on the screen.
	if(layout.lineWidth > width)
		ViewHelper::setCenter(this, std::max(basePos_.x - 15, width / 2 - 3), basePos_.y);
}

void CommonMoneyWindow::countUp(int amount)
{
	// The game's money must already contain the amount: with 500 in all and 100 new, the window
	// starts at 400. Another call replaces what is still uncounted and doesn't add to it.
	uncounted_ = amount;
	updateMoney();
}

void CommonMoneyWindow::update()
{
	constexpr int pace = 30;
	// The orbs are read at each update, even when there is no money to count.
	updatePItem();
	// A thirtieth of the rest, rounded up, goes at each step: 100 loses 129 / 30 = 4, and from 30
	// down it is 1 each time. Rounding up is what lets a positive rest reach 0; rounding down
	// would leave it stuck at 29.
	if(!uncounted_)
		return;
	// Ever more slowly.
	uncounted_ -= (uncounted_ + pace - 1) / pace;
	updateMoney();
}

void CommonMoneyWindow::updatePItem()
{
	// A negative count means that there is no number to show: the dashes stay and the error
	// picture appears. Otherwise at least two digits are written, 5 as "05".
	const int orbs = PremiumOrbs::count();
	char text[16] = "-- --";
	if(orbs >= 0)
		std::snprintf(text, sizeof(text), "%02d", orbs);
	child<Label>(OrbCount)->setText(text);
	child(OrbError)->setVisible(orbs < 0);
}

void CommonMoneyWindow::refresh(
	int labelTag, int iconTag, Vec2 sparkle, float delay, void (CommonMoneyWindow::*redraw)())
{
	// The old label needs 0.1 s to fade out, while the redraw and the fade-in wait for `delay`. A
	// shorter delay would make the two fades overlap.
	fadeOut(child(labelTag), {.seconds = 0.1f});
	after(delay, [this, redraw] { (this->*redraw)(); });
	CommonEffectCreator::createCE_Touch(this, sparkle, {50, 50}, {255, 220, 255}, delay / 2, 2);
	fadeIn(child(labelTag), {.delay = delay});
	child(iconTag)->run(GameViewUtil::createColorAnimSequence(0.15f, 0.15f, {255, 230, 255}, white, delay / 2));
}

void CommonMoneyWindow::updateMoneyWithEft(float delay)
{
	refresh(MoneyAmount, MoneyIcon, {20, 20}, delay, &CommonMoneyWindow::updateMoney);
}

void CommonMoneyWindow::updatePItemWithEft(float delay)
{
	refresh(OrbCount, OrbIcon, {43, 55}, delay, &CommonMoneyWindow::updatePItem);
}

void CommonMoneyWindow::execNotEnoughAnim()
{
	for(const int tag : {MoneyIcon, MoneyAmount})
		child(tag)->run(GameViewUtil::createColorAnimSequence(0.1f, 0.1f, {255, 0, 0}, white, 0));
	// The rest place comes from `initPos`, so the window must have been placed before it shakes.
	GameViewUtil::execShakeView(this, shakeRest_, 0.02f);
}

void CommonMoneyWindow::fadeAndReDrawPos(float duration, Vec2 place)
{
	// Kept in a member because the move happens later, between the two fades, when the window is
	// at opacity 0. A second call before that moment changes the goal of the first one, too.
	movePos_ = place;
	run(action::sequence(
		action::fadeTo(duration, 0), action::call([this] { initPosAsMovePos(); }), action::fadeTo(duration, 255)));
}

void CommonMoneyWindow::initPosAsMovePos()
{
	initPos(movePos_);
	// Here an offset given by `setNijiTweakPos` in the meantime takes effect.
	tweakNijiPos();
}

void CommonMoneyWindow::tweakNijiPos()
{
	ViewHelper::setOrigin(child(OrbLine), 49 + orbShift_.x, labelY + 31 + orbShift_.y);
	ViewHelper::setCenter(child(OrbIcon), 61 + orbShift_.x, labelY + 26 + orbShift_.y);
	ViewHelper::setCenter(child(OrbCount), 84 + orbShift_.x, labelY + 27 + orbShift_.y);
}

void CommonMoneyWindow::setOpacityOf(std::initializer_list<int> tags, int opacity)
{
	for(const int tag : tags)
		child(tag)->setOpacity(opacity);
}

void CommonMoneyWindow::disableMoneyInfo()
{
	setOpacityOf({MoneyLine, MoneyIcon, MoneyAmount}, 0);
}

void CommonMoneyWindow::disableFudeLine()
{
	// `drawNijiInfo` brings the orbs' line back; the money's line has no such counterpart in this
	// class.
	setOpacityOf({MoneyLine, OrbLine}, 0);
}

void CommonMoneyWindow::drawNijiInfo()
{
	setOpacityOf({OrbLine, OrbIcon, OrbCount}, 255);
}

void CommonMoneyWindow::hideNijiInfo()
{
	setOpacityOf({OrbLine, OrbIcon, OrbCount}, 0);
}

void CommonMoneyWindow::changeLineBgColor(Colour colour)
{
	child(MoneyLine)->setColour(colour);
}

void CommonMoneyWindow::setWindowScale(float factor)
{
	setScale(factor);
}
