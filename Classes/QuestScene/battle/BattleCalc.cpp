/*
 * Works out where the fighters' area begins and how likely each piece of a reel is.
 */
#include "BattleCalc.h"

#include "ScreenPlaces.h"

float BattleCalc::getBattleAreaTopY()
{
	const double height = getBattleAreaSize().height;
	return static_cast<float>(0.75 * height + ScreenPlaces::heightOf(270));
}

std::map<int, int> BattleCalc::calcReelRates(const std::vector<int>& pieces)
{
	std::map<int, int> rates;
	// Whole percents: three pieces get 33 each, 99 together.
	for(const int piece : pieces)
		rates[piece] = 100 / static_cast<int>(pieces.size());
	return rates;
}
