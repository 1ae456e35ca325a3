#pragma once

#include "Geometry.h"

#include <functional>
#include <string>

class EditBox;
class Node;

// The dark red box of the game's dialogs, with one line to type into. Lengths are logical points.
struct InputLine
{
	static constexpr int tag = 3;

	Size size;
	float fontSize = 0;
	std::string placeholder;
	int maximumLength = 0;
	std::string text;
	Vec2 centre;

	EditBox* addTo(Node& parent, std::function<void(const std::string&)> onChanged) const;
};
