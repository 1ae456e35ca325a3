/*
 * Shows a bowl of rice by laying two pictures, full and half eaten, over a plate and fading
 * between them; the plate itself is not faded, so it is what remains after execClear.
 */
#include "YoikuGohanView.h"

#include "ViewHelper.h"

bool YoikuGohanView::init()
{
	constexpr Size size = {30, 30};
	constexpr Vec2 middle = {15, 15};
	ViewHelper::setContentSize(this, size.width, size.height);
	put({.frame = "fd_plate_don.png", .size = size, .centre = middle});
	full_ = put({.frame = "food_gohan_full.png", .size = size, .centre = middle});
	half_ = put({.frame = "food_gohan_half.png", .size = size, .centre = middle, .opacity = 0});
	return true;
}

void YoikuGohanView::show(int full, int half)
{
	fadeTo(full_, full);
	fadeTo(half_, half);
}

void YoikuGohanView::execEat()
{
	show(0, 255);
}

void YoikuGohanView::execClear()
{
	show(0, 0);
}

void YoikuGohanView::initGohan()
{
	show(255, 0);
}
