#pragma once

// The rainbow orbs that refill stocks; a new player has ten.
class PremiumOrbs
{
public:
	static int count();
	// False, and nothing is spent, when there are fewer.
	static bool spend(int amount);
	static void add(int amount);
};
