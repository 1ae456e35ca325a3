#pragma once

#include "Label.h"
#include "Sprite.h"

#include <initializer_list>
#include <optional>
#include <string_view>

namespace fonts {
inline constexpr std::string_view mincho = "app_fonts/AozoraMinchoMedium.ttf";
}

// One declared child of a view: a picture, a frame of a sheet, or a text. Places and sizes are logical points; what is
// left out stays as it is by default.
struct Child
{
	std::string_view picture = {};
	std::string_view frame = {};
	std::string_view text = {};
	// A TrueType file with `fontSize`, or a ".fnt" style with `fontScale`.
	std::string_view font = fonts::mincho;
	float fontSize = 0;
	float fontScale = 1;
	Align align = Align::Left;
	Size size = {};
	// The middle, or the upper left corner, or with an `anchor` whatever point it names.
	std::optional<Vec2> centre = {};
	std::optional<Vec2> origin = {};
	std::optional<Vec2> anchor = {};
	Colour colour = {};
	int opacity = 255;
	float rotation = 0;
	bool flippedX = false;
	int tag = Node::noTag;
	// Drawn in this order; of the same z, in the order of adding.
	int z = 0;
};

// Adds them in their order; answers the last one.
Node* addChildren(Node& parent, std::initializer_list<Child> children);
// One alone.
Node* putChild(Node& parent, const Child& child);
