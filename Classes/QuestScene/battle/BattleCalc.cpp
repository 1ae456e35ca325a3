#include "BattleCalc.h"

#include "VantoUtil.h"

float BattleCalc::getBattleAreaTopY()
{
	const double height = getBattleAreaSize().height;
	return static_cast<float>(0.75 * height + VantoUtil::convert480HeightToScreenHeight(270, false));
}
