/*
 * Keeps the orb count in memory, reads it from the save on first use, and writes it back whenever
 * orbs are spent or added.
 */
#include "PremiumOrbs.h"

#include "VantoUtil.h"

#include <algorithm>

namespace {
constexpr std::string_view key = "SAVED_KEY_PREMIUM_ORB_COUNT";
constexpr int firstCount = 10;
int orbs = -1;

void set(int count)
{
	orbs = count;
	VantoUtil::setValueToUserDefault(key, count, VantoUtil::Number);
}
}

int PremiumOrbs::count()
{
	if(orbs < 0)
		load();
	return orbs;
}

bool PremiumOrbs::spend(int amount)
{
	// A negative amount would add orbs. Calling count() also loads them before they are subtracted
	// from.
	if(amount < 0 || amount > count())
		return false;
	set(orbs - amount);
	return true;
}

void PremiumOrbs::add(int amount)
{
	set(std::max(VantoUtil::addInRange(count(), amount), 0));
}

void PremiumOrbs::load()
{
	Data saved;
	if(VantoUtil::getValueFromUserDefault(key, VantoUtil::Number, saved))
		orbs = std::max(saved.number(), 0);
	else
		set(firstCount);
}
