#pragma once

#include "Canvas.h"

#include <algorithm>
#include <iterator>
#include <span>
#include <string_view>

// Draws one kind of picture. It fills the whole canvas, whatever its size, and works the same for the same words.
using Painter = void (*)(Canvas& canvas, const Arguments& arguments);

// What a recipe calls by name.
struct PainterRow
{
	std::string_view name;
	Painter paint = nullptr;
	// Finds the first word of a recipe that names nothing this painter can draw; an empty answer means that all is
	// well.
	std::string_view (*unknown)(const Arguments& arguments) = nullptr;
};

// An `unknown` for painters that look their first word up in a table, by the names of its rows.
template <const auto& rows>
std::string_view unknownRow(const Arguments& arguments)
{
	const std::string_view name = arguments.word(0);
	const bool known = std::any_of(std::begin(rows), std::end(rows), [&](const auto& row) { return row.name == name; });
	return known ? std::string_view() : name;
}

// Portraits, small faces, full figures, name plates: whatever shows a character.
std::span<const PainterRow> characterPainters();
// Windows, buttons, gauges, strokes, cursors, icons of the interface, plain and tinted shapes, effect parts.
std::span<const PainterRow> interfacePainters();
// Backgrounds, buildings, maps, rooms, furniture.
std::span<const PainterRow> placePainters();
// Tools, materials, foods, cards, things on the quest map, enemies.
std::span<const PainterRow> thingPainters();
// What animated effects are made of: blades, sparks, petals, charms.
std::span<const PainterRow> effectPainters();
// The painter of that name, or nothing.
const PainterRow* findPainter(std::string_view name);
