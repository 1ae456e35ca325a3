#include "QuestCalcUtil.h"

#include "ScreenPlaces.h"

Vec2 QuestCalcUtil::getActCountDrawPos()
{
	// So high up it hides neither the arrows of a crossing nor, as a rule, the squares to which they lead.
	constexpr float belowTop = 80;
	return {160, ScreenPlaces::getScreenTop() - belowTop};
}
