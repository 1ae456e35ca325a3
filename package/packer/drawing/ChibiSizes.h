#pragma once

#include <string_view>

// The game exchanges parts of the small animated figures by the names that they have in the animation, and those names
// end in the part's size.
struct ChibiSizes
{
	std::string_view prefix;
	std::string_view eyes = "100x40";
	std::string_view mouth = "24x12";
	std::string_view head = "200x180";
	std::string_view body = "120x100";
	// What the game tints over a face; only one character has it.
	std::string_view veil = "veil";
};

// How much smaller the smallest figures are.
inline constexpr double exShare = 0.576;

constexpr ChibiSizes chibiSizes(std::string_view prefix)
{
	constexpr ChibiSizes rows[] = {
		{"nagi", "104x40", "24x14", "200x180", "120x100", "100x50"},
		{"kosuke", "100x50", "20x10"},
		{"mikoto", "106x32", "24x14", "200x180", "300x300"},
		{"tsumugi", "110x48", "24x12"},
		{"ibuki", "110x40", "28x12", "220x220"},
		{"hisame", "110x40", "16x10"},
		{"rin", "110x48", "16x10"},
		{"hitoshiki", "100x30", "24x12"},
		{"tenta", "120x40", "24x12"},
		{"sakyo", "106x32", "16x10"},
		{"kuon", "110x40", "20x12"},
		{"shino", "110x36", "30x12"},
		{"haruno", "110x30", "24x10"},
		{"suzu", "160x50", "40x30"},
		{"shion_w", "100x32", "20x8"},
		{"shion_b", "120x38", "20x8"},
		{"ukyo", "106x32", "16x10"},
		{"ritsu", "100x34", "20x8"},
	};
	for(const ChibiSizes& row : rows)
	{
		if(row.prefix == prefix)
			return row;
	}
	return {prefix};
}
