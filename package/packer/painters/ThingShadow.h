#pragma once

#include "ThingInk.h"

// What all shadows are made of: wet ink, washed paper and silk, and eyes that glow.
namespace things {

inline constexpr Paint dark = rgb(0x1d1728);
inline constexpr Paint rim = rgb(0x8d74c8);
inline constexpr Paint ember = rgb(0xffb04a);

// A shape of wet ink: shaggy edges, brushed streaks within, and cold light on its upper left.
void ink(Pen& pen, const std::vector<Vec2>& points, Vec2 wind = {0.1f, 0.6f});
// A shape of paper, silk or bronze: washed colour with streaks, and an outline whose brush presses and lifts.
void washed(Pen& pen, std::vector<Vec2> points, Paint paint, Paint deep);
void wisp(Pen& pen, const std::vector<Vec2>& points, double width);
void eye(Pen& pen, double x, double y, double w, double h);

// One shadow in its two parts.
struct Spirit
{
	std::string_view name;
	void (*body)(Pen&) = nullptr;
	void (*face)(Pen&) = nullptr;
};
// Those of the other ages.
std::span<const Spirit> laterSpirits();
std::span<const Spirit> pastSpirits();
std::span<const Spirit> capitalSpirits();
std::span<const Spirit> dawnSpirits();
std::span<const Spirit> warSpirits();

}
