#pragma once

#include <vector>

// The spirit tools that lie in the creation room. They are off the stock, and the player has them back when the room is
// left, also by closing the game.
struct LaidOutTools
{
	static void keep(const std::vector<int>& itemIds);
	static int count(int itemId);
	static void giveBack();
	// A tale has taken them.
	static void useUp() { keep({}); }
};
