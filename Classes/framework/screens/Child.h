#pragma once

#include "Button.h"
#include "Label.h"
#include "Sprite.h"

#include <functional>
#include <optional>
#include <string_view>

namespace fonts {
inline constexpr std::string_view mincho = "app_fonts/AozoraMinchoMedium.ttf";
// The same face as a style, for titles and short words.
inline constexpr std::string_view styled = "app_fonts/mincho_font.fnt";
}

// Two lengths or coordinates in logical points: {160, y}, whatever kinds of number they are. Not given, it leaves
// things as they are.
class Points
{
public:
	constexpr Points() = default;
	template <class X, class Y>
	requires(std::is_arithmetic_v<X>&& std::is_arithmetic_v<Y>) constexpr Points(X across, Y up)
		: x(static_cast<float>(across)), y(static_cast<float>(up)), given_(true)
	{}
	constexpr Points(Vec2 point) : Points(point.x, point.y) {}
	constexpr Points(Size size) : Points(size.width, size.height) {}

	constexpr explicit operator bool() const { return given_; }
	constexpr operator Vec2() const { return {x, y}; }

	float x = 0;
	float y = 0;

private:
	bool given_ = false;
};

// What a button does; it may take the button that was pressed.
class OnPress
{
public:
	OnPress() = default;
	template <class Press>
	requires(std::invocable<Press>) OnPress(Press press) : press_([press](Button&) mutable { press(); }) {}
	template <class Press>
	requires(std::invocable<Press, Button&>) OnPress(Press press) : press_(std::move(press)) {}

	explicit operator bool() const { return press_ != nullptr; }
	operator std::function<void(Button&)>() const { return press_; }

private:
	std::function<void(Button&)> press_;
};

// One declared child of a view: a picture, a frame of a sheet, a text, a button or a finished widget. Places and sizes
// are logical points; what is left out stays as it is by default.
struct Child
{
	std::string_view picture = {};
	std::string_view frame = {};
	std::string_view text = {};
	// Anything that is already made. Only what is said here is changed on it.
	Ref<Node> view = {};

	// A TrueType file with `fontSize`, or a ".fnt" style with `fontScale`.
	std::string_view font = fonts::mincho;
	float fontSize = 0;
	float fontScale = 1;
	Align align = Align::Left;

	Points size = {};
	// The middle, or the upper left corner, or with an `anchor` whatever point it names.
	Points centre = {};
	Points origin = {};
	Points anchor = {};

	Colour colour = {};
	std::optional<int> opacity = {};
	float rotation = 0;
	bool flippedX = false;
	bool visible = true;
	int tag = Node::noTag;
	// Drawn in this order; of the same z, in the order of adding.
	int z = Node::ownZ;

	// Makes a button of the picture. It is greyed while it is pressed, unless it has a picture for that.
	OnPress onPress = {};
	std::string_view pressedPicture = {};
};

// The stroke of the brush across the screen in which a room or a list ends.
Child brushEdge(float y, int z = Node::ownZ);
// Everything between two heights in black, as above and below a room.
Child darkness(float top, float bottom, int z = Node::ownZ);

// The child itself, not yet added to anything.
Ref<Node> makeChild(const Child& child);
