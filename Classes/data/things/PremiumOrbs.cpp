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

bool PremiumOrbs::spend(int amount)
{
	const int held = count();
	if(amount < 0 || amount > held)
		return false;
	orbs = held - amount;
	return true;
}

void PremiumOrbs::add(int amount)
{
	orbs = std::max(VantoUtil::addInRange(count(), amount), 0);
}
