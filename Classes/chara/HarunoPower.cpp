/*
 * Reads 春乃's level, its limit and its price, and raises her against payment.
 */
#include "HarunoPower.h"

#include "CreationManager.h"
#include "VantoGameData.h"

HarunoPower HarunoPower::current()
{
	const int level = VantoGameData::getCurrentHarunoLv();
	return {.level = level,
		.mostForNow = VantoGameData::getHarunoMaxLv(),
		.cost = {.money = VantoGameData::getHarunoLvRequirePower(level)}};
}

bool HarunoPower::raise() const
{
	return !isFull() && cost.pay([this] {
		VantoGameData::setHarunoLv(level + 1);
		// A tale that is past Locked keeps its state. Level 3 opens tale 171.
		if(CreationManager::getMtgState(nextTale()) == MTG_INFO::Locked)
			CreationManager::setMtgState(nextTale(), MTG_INFO::Opened);
	});
}
