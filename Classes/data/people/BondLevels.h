#pragma once

// How far the bond with a spirit can grow: each chapter of the story lets it grow further, and each part has its end.
struct BondLevels
{
	static int highest(int worldLine, int chapter);
	static int highestOfPart(int worldLine);
	// Where the player stands now.
	static int highestNow();
};
