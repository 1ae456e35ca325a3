#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

// A point or a distance. y grows upward.
struct Vec2
{
	float x = 0;
	float y = 0;

	constexpr Vec2 operator+(Vec2 other) const { return {x + other.x, y + other.y}; }
	constexpr Vec2 operator-(Vec2 other) const { return {x - other.x, y - other.y}; }
	constexpr Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
	constexpr Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
	// Each axis for itself.
	constexpr Vec2 operator*(Vec2 factor) const { return {x * factor.x, y * factor.y}; }
	constexpr Vec2& operator+=(Vec2 other) { return *this = *this + other; }
	constexpr Vec2& operator-=(Vec2 other) { return *this = *this - other; }
	constexpr bool operator==(const Vec2&) const = default;
};

struct Size
{
	float width = 0;
	float height = 0;

	constexpr Size operator*(float factor) const { return {width * factor, height * factor}; }
	constexpr Size operator/(float divisor) const { return {width / divisor, height / divisor}; }
	constexpr bool operator==(const Size&) const = default;
};

// A rectangle with its corner of lowest x and y. In pictures y counts from the top edge down.
struct Rect
{
	float x = 0;
	float y = 0;
	float width = 0;
	float height = 0;

	constexpr Vec2 origin() const { return {x, y}; }
	constexpr Size size() const { return {width, height}; }
	constexpr Vec2 centre() const { return {x + width / 2, y + height / 2}; }
	constexpr bool contains(Vec2 point) const
	{
		return point.x >= x && point.x <= x + width && point.y >= y && point.y <= y + height;
	}
	constexpr bool operator==(const Rect&) const = default;
};

// A colour without its opacity, which every node keeps apart.
struct Colour
{
	uint8_t red = 255;
	uint8_t green = 255;
	uint8_t blue = 255;

	constexpr bool operator==(const Colour&) const = default;
};

inline constexpr Colour white = {255, 255, 255};
inline constexpr Colour black = {0, 0, 0};

// An affine map: x' = a·x + c·y + x0, y' = b·x + d·y + y0.
struct Transform
{
	float a = 1;
	float b = 0;
	float c = 0;
	float d = 1;
	float x = 0;
	float y = 0;

	constexpr Vec2 apply(Vec2 point) const { return {a * point.x + c * point.y + x, b * point.x + d * point.y + y}; }
	// The upright rectangle around one of that size whose corner lies at 0, 0.
	Rect around(Size size) const
	{
		const Vec2 across = {a * size.width, b * size.width};
		const Vec2 up = {c * size.height, d * size.height};
		return {x + std::min(0.0f, across.x) + std::min(0.0f, up.x),
			y + std::min(0.0f, across.y) + std::min(0.0f, up.y), std::abs(across.x) + std::abs(up.x),
			std::abs(across.y) + std::abs(up.y)};
	}
	// First this one, then `outer`.
	constexpr Transform then(const Transform& outer) const
	{
		return {outer.a * a + outer.c * b, outer.b * a + outer.d * b, outer.a * c + outer.c * d,
			outer.b * c + outer.d * d, outer.a * x + outer.c * y + outer.x, outer.b * x + outer.d * y + outer.y};
	}
	// The way back; a flattened transform has none and answers the identity.
	constexpr Transform inverse() const
	{
		const float determinant = a * d - b * c;
		if(determinant == 0)
			return {};
		const float f = 1 / determinant;
		return {d * f, -b * f, -c * f, a * f, (c * y - d * x) * f, (b * x - a * y) * f};
	}
};
