/*
 * Builds a black strip with drifting petals across the middle of the screen, on which the words
 * fade in while sliding left.
 */
#include "MtgUnLockView_Parts.h"

#include "GameViewUtil.h"
#include "SakuraBgView.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

bool MtgUnLockView_Parts::init()
{
	constexpr std::string_view plain = "Images/util/simple_white_poly.png";
	constexpr Size size = {320, 100};
	const auto strip = GameViewUtil::createClipImage(plain, size);
	// Places count within the strip, so 50 is the middle of its height.
	putInto(*strip, {
						{.picture = plain, .size = size, .centre = {160, 50}, .colour = black},
						{.view = create<SakuraBgView>({.centerPosY = 50, .speed = 0.1f})},
					});
	Node* words = revealIn(*strip, {.text = "語リ声発動", .font = fonts::styled, .fontScale = 2, .centre = {165, 50}},
		{.seconds = 0.3f, .delay = 0.2f});
	runAfter(words, 0.2f, action::moveBy(1, {-ViewHelper::getScalePosX(5), 0}));
	put({.view = strip, .centre = {160, ScreenPlaces::middle()}});
	// Must come before the fade, which starts from nothing.
	setOpacity(0);
	fadeIn(this);
	return true;
}
