#pragma once

#include "ViewHelper.h"

// Puts something on the board of the field. What stands lower is drawn over what stands higher.
inline void putOnBoard(Node& node, Vec2 place, float height)
{
	ViewHelper::setCenter(&node, place.x, place.y);
	node.setZ(-static_cast<int>(place.y - height / 2));
}
