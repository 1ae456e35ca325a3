/*
 * Stretches one line picture over the distance between two squares, then centres and turns it so
 * that its ends meet them.
 */
#include "QuestFieldRouteView.h"

#include "ViewHelper.h"

#include <cmath>
#include <numbers>

bool QuestFieldRouteView::init(const Options& options)
{
	constexpr float height = 24;
	areas_[0] = options.area1.areaId;
	areas_[1] = options.area2.areaId;
	const Vec2 from = options.area1.place;
	const Vec2 way = options.area2.place - from;
	const float length = std::hypot(way.x, way.y);
	ViewHelper::setContentSize(this, length, height);
	put({.picture = "Images/quest_field/quest_area_icon/quest_route_line.png",
		.size = {length, height},
		.centre = {length / 2, height / 2}});
	// Centred halfway: from {0, 0} to {100, 100} that is {50, 50}, turned by -45 degrees.
	ViewHelper::setCenter(this, from.x + way.x / 2, from.y + way.y / 2);
	setRotation(-std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
	return true;
}
