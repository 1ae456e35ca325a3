#pragma once

// The rainbow orbs that refill stocks; a new player has ten.
class PremiumOrbs
{
public:
	static int count();
	// Never below 0.
	static void add(int amount);
};
