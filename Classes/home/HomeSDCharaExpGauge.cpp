/*
 * Draws a small bar with a level beside it and redraws it on demand from the numbers it is given.
 * Callers choose the state with setAsCurrent() first, then call reDrawGauge(), and reDrawAsMaxLv()
 * last, because the later call builds on or overwrites what the earlier one left.
 */
#include "HomeSDCharaExpGauge.h"

#include "ViewHelper.h"

namespace {
constexpr std::string_view fill = "Images/util/simple_white_poly.png";
constexpr Size size = {30, 4};
// A bar that long would touch its frame.
constexpr float full = 28;
constexpr float longest = 27;
}

bool HomeSDCharaExpGauge::init()
{
	ViewHelper::setContentSize(this, size.width, size.height);
	put({
		{.picture = fill, .size = size, .origin = {0, 4}, .colour = {30, 30, 30}},
		{.picture = fill, .size = {28, 2}, .origin = {1, 3}, .colour = {100, 100, 100}},
	});
	bar_ = put<Sprite>({.picture = fill, .size = {28, 2}, .origin = {1, 3}, .colour = {255, 100, 255}});
	text_ = put<Label>({.text = " ",
		.font = "app_fonts/mincho_frame_bold_font.fnt",
		.fontScale = 0.45f,
		.centre = {15, 8},
		.colour = {255, 230, 255},
		.visible = false});
	put({.frame = "common_lv_icon.png", .size = {10.8f, 7.65f}, .centre = {-5, 4}, .colour = {230, 230, 230}});
	level_ = put<Label>({.text = " ",
		.font = "app_fonts/header_font.fnt",
		.fontScale = 0.5f,
		.centre = {-4, -2},
		.colour = {255, 255, 240}});
	return true;
}

void HomeSDCharaExpGauge::reDrawGauge(int level, int exp, int needed)
{
	// With 15 of 30 the bar is 30 * 15 / 30 = 15 wide; with 29 of 30 it would be 29 and is cut to
	// 27. No experience, or a needed of 0, gives 0 and hides the bar without dividing.
	const float width = exp > 0 && needed > 0 ? size.width * static_cast<float>(exp) / static_cast<float>(needed) : 0;
	ViewHelper::setScale(bar_, width < full ? width : longest, 2);
	bar_->setVisible(width > 0);
	text_->setText(isCurrent_ ? std::to_string(exp) + " / " + std::to_string(needed) : " ");
	text_->setColour({255, 230, 255});
	level_->setText(std::to_string(level));
}

void HomeSDCharaExpGauge::reDrawAsMaxLv()
{
	text_->setText("Max");
	text_->setColour({255, 128, 255});
}

void HomeSDCharaExpGauge::setAsCurrent(bool isCurrent)
{
	isCurrent_ = isCurrent;
	const float factor = isCurrent ? 1.5f : 1;
	setScale(factor);
	text_->setVisible(isCurrent);
}
