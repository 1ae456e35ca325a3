/*
 * Looks up a title by the tale's number, lays it on the scroll, and places the whole before its
 * slide begins.
 */
#include "CreationRecipeTitle.h"

#include "CreationManager.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

bool CreationRecipeTitle::init(const Options& options)
{
	ViewHelper::setContentSize(this, 200, 40);
	put({.picture = "Images/recipe/recipe_makimono_bg.png", .size = {200, 40}, .origin = {0, 40}});
	const std::string title = CreationManager::loadSingleMtgInfo(options.mtgId).title;
	// Centred at 115 and at most 155 wide, the text stays between 37.5 and 192.5 of the 200.
	ViewHelper::fitIntoWidth(
		put({.text = title, .font = fonts::styled, .fontScale = 0.7f, .centre = {115, 18}, .colour = {50, 50, 50}}),
		155);
	ViewHelper::setOrigin(this, -30, ScreenPlaces::heightOf(445));
	GameViewUtil::execInitSlideAnim(this, false, 0.5f, 0);
	return true;
}
