#pragma once

#include "AlphaLayer.h"

#include <map>

// The name of an enemy's card on a small plate below the enemies, and what strengthens it.
class EnemyKtNameCutIn : public AlphaLayer
{
public:
	struct Options
	{
		int ktId = 0;
		// What the enemy is enchanted with, by attribute.
		std::map<int, int> charaEnchant;
		float delay = 0;
	};
	bool init(const Options& options);
};
