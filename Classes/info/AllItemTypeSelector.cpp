/*
 * Offers three picture buttons and moves a ring to the chosen one. A press on another type goes
 * through onButton(), which moves the ring and tells the owner; setCurrent() called from outside
 * moves it silently.
 */
#include "AllItemTypeSelector.h"

#include "ViewHelper.h"

#include <array>

namespace {
struct Type
{
	std::string_view picture;
	Vec2 place;
};
constexpr std::array types = {Type{"Images/info/item_category_button_sozai.png", {23, 33}},
	Type{"Images/info/item_category_button_inst.png", {68, 26}},
	Type{"Images/info/item_category_button_diary.png", {112, 33}}};
}

bool AllItemTypeSelector::init(const Options& options)
{
	ViewHelper::setContentSize(this, 320, 60);
	put({.picture = "Images/common/footer/item_category_footer_3.png", .size = {320, 60}, .origin = {0, 60}});
	// The order of the array gives the types their numbers, 1 to 3, which match the categories of
	// AllItemListTableView.
	for(int type = 1; const Type& one : types)
	{
		put({.picture = one.picture, .size = {45, 45}, .centre = one.place, .onPress = [this, type] {
				 onButton(type);
			 }});
		++type;
	}
	ring_ = put({.picture = "Images/common/footer/item_category_button_eft.png",
		.size = {50, 50},
		.centre = types[0].place,
		.colour = {255, 255, 220}});
	setCurrent(options.defaultType);
	return true;
}

void AllItemTypeSelector::setCurrent(int type)
{
	current_ = type;
	// Valid for 1 to 3 only: type 2 takes entry 1, at {68, 26}.
	const Vec2 place = types[static_cast<size_t>(type - 1)].place;
	ViewHelper::setCenter(ring_, place.x, place.y);
}

void AllItemTypeSelector::onButton(int type)
{
	if(type == current_)
		return;
	setCurrent(type);
	tell(changed, type);
}
