/*
 * Puts a flat shadow on a square of 50 and keeps the options for product().
 */
#include "HomeProductView.h"

#include "ViewHelper.h"

bool HomeProductView::init(const Options& options)
{
	product_ = options;
	ViewHelper::setContentSize(this, 50, 50);
	put({.picture = "Images/util/common_shadow.png", .size = {50, 15}, .origin = {0, 15}});
	return true;
}
