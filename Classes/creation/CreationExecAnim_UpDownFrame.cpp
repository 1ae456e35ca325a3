/*
 * Builds a black bar as tall as the screen with a brush stroke along its inner edge, and lets it
 * fade in while it moves to its resting place.
 */
#include "CreationExecAnim_UpDownFrame.h"

#include "CreationCalc.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

bool CreationExecAnim_UpDownFrame::init(const Options& options)
{
	const float height = ScreenPlaces::getScreenTop();
	const float line = CreationCalc::getCreationRoomPos().y;
	const float edge = options.isUp ? 0 : height;
	ViewHelper::setContentSize(this, 322, height);
	put({
		{.picture = "Images/util/simple_white_poly.png",
			.size = {322, height},
			.centre = {161, height / 2},
			.colour = black},
		{.picture = "Images/common/fude/fude_pattern5.png",
			.size = {322, 20},
			.origin = {0, edge},
			.anchor = {0, 0.5f},
			.colour = black},
	});
	// The upper bar is held by its lower edge and the lower one by its upper edge, so the offsets
	// 140 and -65 leave a strip 205 high.
	setAnchor({0, options.isUp ? 0.0f : 1.0f});
	ViewHelper::setOrigin(this, 0, line + (options.isUp ? 140.0f : -65.0f), true);
	const Vec2 rest = position();
	// On a screen 480 high each bar starts 96 further out.
	setPosition(rest + ViewHelper::getScalePos(0, (options.isUp ? 0.2f : -0.2f) * height));
	setOpacity(0);
	GameViewUtil::execFadeAndMoveAfterDelay(this, rest, 255, options.delay, 0.3f);
	return true;
}
