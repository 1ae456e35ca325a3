#pragma once

#include <compare>

// Anything that a player can hold, whatever screen finds, shows or sells it.
struct Thing
{
	enum Kind
	{
		Nothing = 0,
		// A material or a spirit tool.
		Item = 1,
		// What everything is paid with.
		Power = 2,
		DiaryPage = 3,
		// Of an element: shown when it is won, and kept by nobody.
		Orb = 4,
		Charm = 5,
		Food = 6,
		Memory = 7,
		// What tea parties take, and what they leave behind.
		TeaPower = 8,
		TeaGrounds = 9,
		// The spell that hurries time.
		SpeedUp = 10,
		RainbowOrb = 11,
		// How a spirit tool is made.
		Recipe = 12,
		// A house's facility, or its next level.
		Facility = 13,
	};

	int kind = Nothing;
	// Of the item, the page, the food…; of charms and orbs their element.
	int id = 0;

	// 0 for what was never held.
	int held() const;
	// Nobody can buy more; a gift may pass it.
	int most() const;
	// It is the player's from now on. Answers how many there was room for: the others are lost.
	int give(int count = 1) const;
	// Never more than there is.
	void take(int count = 1) const;

	auto operator<=>(const Thing&) const = default; // NOLINT(modernize-use-nullptr)
};
