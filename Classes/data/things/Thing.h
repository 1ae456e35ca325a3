#pragma once

// Anything that a player can hold, whatever screen finds, shows or sells it.
struct Thing
{
	enum Kind
	{
		Nothing = 0,
		// A material or a spirit tool.
		Item = 1,
		DiaryPage = 3,
		Orb = 4,
		Charm = 5,
		// What tea parties and the spell that hurries time take.
		TeaPower = 8,
		SpeedUp = 9,
	};

	int kind = Nothing;
	// Of the item or the page; of charms and orbs their element.
	int id = 0;

	// 0 for what was never held.
	int held() const;
	int most() const;
	// It is the player's from now on.
	void give(int count) const;
};
