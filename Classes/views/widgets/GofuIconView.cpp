/*
 * Draws a charm from a paper base, an element's mark, its name in vertical writing and an overlay,
 * with a glow if asked for. init() sets up the parts in proportion to the width, and
 * reDrawIconAttr() gives them the pictures, text and colours of one element.
 */
#include "GofuIconView.h"

#include "VantoUtil.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

#include <array>

namespace {
constexpr int baseTag = 1;
constexpr int markTag = 2;
constexpr int labelTag = 3;
constexpr int overlayTag = 4;
constexpr int glowTag = 5;
// The width for which the parts' sizes are given.
constexpr float usualWidth = 45;

struct ElementLook
{
	Colour light;
	Colour dark;
};

// Element 1 is at index 0. The light colour tints the paper parts, the dark one the writing.
constexpr std::array elements = {
	ElementLook{{255, 255, 255}, {58, 54, 47}},
	ElementLook{{255, 200, 200}, {100, 20, 20}},
	ElementLook{{230, 230, 255}, {30, 30, 80}},
	ElementLook{{230, 255, 230}, {30, 80, 30}},
	ElementLook{{255, 255, 230}, {90, 60, 20}},
};
}

bool GofuIconView::init(int width)
{
	const float w = static_cast<float>(width);
	const float h = 1.88f * w;
	// At width 90 the unit is 2: the mark is 40 wide and the label's scale 2.4.
	const float unit = w / usualWidth;
	setIconSize({w, h});
	addPicture(baseTag, "Images/yoiku/gofu_icon_base.png", false);
	put({
		{.frame = "food_icon_earth.png",
			.size = {20 * unit, 20 * unit},
			.centre = {0.32f * w, 0.83f * h},
			.colour = black,
			.tag = markTag,
			.z = markTag},
		{.font = "app_fonts/goryu_small_font.fnt",
			.fontScale = 1.2f * unit,
			.centre = {0.5f * w, 0.46f * h},
			.colour = {30, 30, 30},
			.tag = labelTag,
			.z = labelTag},
	});
	addPicture(overlayTag, "Images/yoiku/gofu_icon_bokashi.png", false);
	return true;
}

void GofuIconView::reDrawIconAttr(int element)
{
	if(!keepObjId(element) || element < 0 || element > std::ssize(elements))
		return;
	const std::string mark = "food_icon_" + YoikuManager::getYoikuFoodAttrName(element, false) + ".png";
	ViewHelper::reDrawImageForSpriteSheet(child<Sprite>(markTag), mark);
	child<Label>(labelTag)->setText(
		VantoUtil::createVerticalJPString(YoikuManager::getYoikuFoodAttrName(element, true)));

	const ElementLook& look = elements[static_cast<size_t>(element - 1)];
	child(labelTag)->setColour(look.dark);
	// The glow exists only after addEft(), so a missing part is passed over.
	for(const int tag : {baseTag, overlayTag, glowTag})
		if(Node* part = child(tag))
			part->setColour(look.light);
}

// The glow gets its tint in reDrawIconAttr(), so call this first to have it coloured with the
// rest.
void GofuIconView::addEft()
{
	addPicture(glowTag, "Images/yoiku/gofu_icon_eft.png", false);
}
