#include "BattleCalc.h"

#include "ScreenPlaces.h"

float BattleCalc::getBattleAreaTopY()
{
	const double height = getBattleAreaSize().height;
	return static_cast<float>(0.75 * height + ScreenPlaces::convert480HeightToScreenHeight(270, false));
}
