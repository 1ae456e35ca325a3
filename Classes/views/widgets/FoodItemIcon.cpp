/*
 * Shows a food as two layers, a plate and the food picture on it, each found again by its tag.
 * init() lays out both with stand-by pictures, and reDrawIcon() then swaps them for those of a
 * given food.
 */
#include "FoodItemIcon.h"

#include "ViewHelper.h"
#include "YoikuManager.h"

namespace {
constexpr int plateTag = 1;
constexpr int foodTag = 2;
}

bool FoodItemIcon::init(int size)
{
	const float side = static_cast<float>(size);
	setIconSize({side, side});
	put({.frame = "fd_plate_base.png",
		.size = {side, side},
		.origin = {side / 2, 0},
		.anchor = {0.5f, 0},
		.tag = plateTag});
	addPicture(foodTag, "Images/common/common_dummy.png", false);
	return true;
}

void FoodItemIcon::reDrawIcon(int foodId)
{
	if(!keepObjId(foodId))
		return;
	const FOOD_INFO& food = YoikuManager::getFoodInfo(foodId);
	// The plate changes too: foods with dishFlag set get the other one.
	ViewHelper::reDrawImageForSpriteSheet(getPlateView(), food.dishFlag ? "fd_plate_don.png" : "fd_plate_base.png");
	reDrawPicture(foodTag, "fd_" + food.foodKey + ".png");
}

// Changes the food layer alone; the plate keeps its last look.
void FoodItemIcon::reDrawAsUnKnown()
{
	reDrawPicture(foodTag, "inst_unknown.png");
}

void FoodItemIcon::setImageColor(Colour colour)
{
	getFoodView()->setColour(colour);
}

Sprite* FoodItemIcon::getFoodView() const
{
	return child<Sprite>(foodTag);
}

Sprite* FoodItemIcon::getPlateView() const
{
	return child<Sprite>(plateTag);
}
