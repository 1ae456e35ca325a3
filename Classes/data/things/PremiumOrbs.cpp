/*
 * Keeps the number of orbs in the save alone, where a negative count reads as 0 and taking more
 * than there are leaves 0.
 */
#include "PremiumOrbs.h"

#include "Saved.h"
#include "VantoUtil.h"

#include <algorithm>

namespace {
constexpr int firstCount = 10;
const Saved<int> orbs("SAVED_KEY_PREMIUM_ORB_COUNT", firstCount);
}

int PremiumOrbs::count()
{
	return std::max(orbs.get(), 0);
}

void PremiumOrbs::add(int amount)
{
	orbs = std::max(VantoUtil::addInRange(count(), amount), 0);
}
