/*
 * Sets an arrow at a fixed distance from a base point, turned towards the square it leads to, and
 * lets it pulse until it is removed. A press tells the listener the square's id.
 */
#include "QuestSelectBranchRouteButton.h"

#include "ViewHelper.h"

#include <cmath>
#include <numbers>

bool QuestSelectBranchRouteButton::init(const Options& options)
{
	constexpr float size = 60;
	constexpr float distance = 50;
	areaId_ = options.areaId;
	const Vec2 way = options.areaPos - options.currentAreaPos;
	// Only the direction counts, not how far the square is: a way of (0, 120) puts the centre 50
	// above basePos.
	const float angle = std::atan2(way.y, way.x);
	const Vec2 centre = options.basePos + Vec2{std::cos(angle), std::sin(angle)} * distance;
	ViewHelper::setContentSize(this, size, size);
	ViewHelper::setCenter(this, centre.x, centre.y);
	put({.picture = "Images/common/common_dummy.png",
		.size = {50, 50},
		.centre = {size / 2, size / 2},
		.onPress = [this] { tell(pressed, areaId_); }});
	// The sign is turned because nodes rotate clockwise in degrees, while atan2 counts the other
	// way in radians. An angle of a quarter turn upwards becomes -90.
	Node* arrow = put({.picture = "Images/quest_field/route_branch_arrow.png",
		.size = {40, 40},
		.centre = {size / 2, size / 2},
		.opacity = 0,
		.rotation = -angle * 180 / std::numbers::pi_v<float>});
	// The scale is reset at the start of each round, or the arrow would stay at 1.2 after the
	// first.
	arrow->run(action::forever(action::sequence(action::call([arrow] { arrow->setScale(1); }),
		action::fadeTo(0.2f, 255), action::scaleTo(0.5f, 1.2f, 1.2f), action::fadeTo(0.2f, 0))));
	return true;
}

void QuestSelectBranchRouteButton::onRemove()
{
	setEnabled(false);
	fadeAway(this);
}
