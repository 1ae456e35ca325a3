/*
 * Shows one food with its name, or nothing when the id is 0. reDrawIcon sets up the food; then
 * gotoExecMode, execStartEat and execFinishEat play the eating. These change only what is seen:
 * the food id stays until reDrawIcon or resetAll replaces it.
 */
#include "YoikuItemIcon.h"

#include "CommonEffectCreator.h"
#include "FoodItemIcon.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

namespace {
constexpr Vec2 middle = {YoikuItemIcon::side / 2, YoikuItemIcon::side / 2};
constexpr Vec2 nameMiddle = {middle.x, YoikuItemIcon::side};
// Two foods lie side by side.
constexpr float plateWidth = 64;
}

bool YoikuItemIcon::init()
{
	ViewHelper::setContentSize(this, side, side);
	icon_ = put<FoodItemIcon>({.view = create<FoodItemIcon>(static_cast<int>(side)), .centre = middle});
	plate_ =
		put({.picture = "Images/common/common_double_line_window.png", .size = {plateWidth, 15}, .centre = nameMiddle});
	name_ = put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.3f, .centre = nameMiddle, .colour = black});
	resetAll();
	return true;
}

void YoikuItemIcon::reDrawIcon(int foodId)
{
	foodId_ = foodId;
	setVisible(foodId != 0);
	if(!foodId)
		return;
	icon_->reDrawIcon(foodId);
	name_->setText(YoikuManager::getFoodInfo(foodId).foodName);
	// The last meal has left them transparent.
	for(Node* part : Nodes{icon_->getFoodView(), plate_, name_})
	{
		// A fade still running would go on changing the opacity set below.
		part->stopActions();
		part->setOpacity(255);
	}
}

void YoikuItemIcon::resetAll()
{
	reDrawIcon(0);
}

void YoikuItemIcon::gotoExecMode()
{
	fadeOut(plate_);
	fadeOut(name_);
}

void YoikuItemIcon::execStartEat()
{
	CommonEffectCreator::createCE_Touch(this, middle, {side, side}, {255, 240, 255}, 0, 0);
}

void YoikuItemIcon::execFinishEat()
{
	// Only the food's own picture fades, not the whole icon, so the rest of it stays.
	fadeOut(icon_->getFoodView());
}
