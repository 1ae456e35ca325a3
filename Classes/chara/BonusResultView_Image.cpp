/*
 * Shows the picture of a bonus, fitted to the height of the screen. The base class's init has to
 * run first, because it sets the bonus and the middle that the layout uses. A caption is drawn
 * only for what was owned before.
 */
#include "BonusResultView_Image.h"

#include "CharaManager.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

namespace {
struct Picture
{
	std::string path;
	Size size;
};

// Whatever is neither a whole image nor an icon is taken for a sketch.
Picture pictureOf(const BONUS_MASTER_DATA& bonus)
{
	const std::string prefix = CharaManager::getCharaPrefixFromId(bonus.charaId);
	const std::string folder = "Images/bonus/bn_";
	if(bonus.kind == BONUS_MASTER_DATA::WholeImage)
		return {folder + "whole/bn_" + prefix + "_whole.png", {294, 522}};
	if(bonus.kind == BONUS_MASTER_DATA::ChibiIcon)
		return {folder + "chibi_icon/bn_" + prefix + "_chibi.png", {240, 240}};
	// The twins stand side by side.
	return {folder + "rough/bn_" + prefix + "_rough.jpg",
		bonus.charaId == CharaManager::twin ? Size{330, 235} : Size{280, 280}};
}
}

bool BonusResultView_Image::init(const Options& options)
{
	BonusResultView::init(options);
	const auto [path, size] = pictureOf(bonus());
	ViewHelper::fitIntoHeight(
		put({.picture = path, .size = size, .centre = {160, middle()}}), ScreenPlaces::getScreenTop());
	if(!isFirstPurchase())
	{
		// The caption lies over the lower part of a whole image, 219 below the middle where the
		// picture reaches 261. An icon has it 20 below its edge, at 140.
		const float below = bonus().kind == BONUS_MASTER_DATA::WholeImage ? 0.42f * size.height : size.height / 2 + 20;
		put<Label>({.text = bonus().caption(), .fontSize = 17, .centre = {160, middle() - below}})
			->setShadow(ViewHelper::getScalePos(1, -1));
	}
	onSeen(isFirstPurchase() ? 1 : 0.5f);
	return true;
}
