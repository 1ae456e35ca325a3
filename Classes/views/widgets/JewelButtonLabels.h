#pragma once

#include "Geometry.h"

#include <map>
#include <string>
#include <string_view>

// What a jewel button shows and how it sounds.
struct JEWEL_BUTTON_INFO
{
	enum Colour
	{
		Blue = 1,
		Green = 2,
		LightBlue = 3,
		Pink = 4,
		Purple = 5,
		Red = 6,
		Black = 7,
	};

	std::string jpText;
	int colorType = Blue;
	int seType = 1;
	// Letter → its shift in shares of the button's size, and what its scale grows by.
	std::map<int, Vec2> letterPosTweaks;
	std::map<int, Vec2> letterScaleTweaks;
};

// The words of the game's buttons by the short keys under which screens ask for them.
class CommonJewelButtonCalc
{
public:
	// An unknown key has no label.
	static JEWEL_BUTTON_INFO convertButtonNameToJpString(std::string_view key);
};
