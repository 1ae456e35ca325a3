#pragma once

// The rainbow orbs that refill stocks. Their count is asked for in every frame, so it is kept in memory.
class PremiumOrbs
{
public:
	static int count();
	// False, and nothing is spent, when there are fewer.
	static bool spend(int amount);
	static void add(int amount);
	// Reads the save again; once at the start.
	static void load();
};
