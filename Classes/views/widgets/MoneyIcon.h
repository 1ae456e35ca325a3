#pragma once

#include "RedrawnIcon.h"

// The coin alone.
class MoneyIcon : public RedrawnIcon
{
public:
	static Ref<MoneyIcon> createMoneyIcon(int drawSize) { return createWithParam({{"drawSize", drawSize}}); }
	// "drawSize".
	static Ref<MoneyIcon> createWithParam(const Params& params) { return create<MoneyIcon>(params); }
	bool init(const Params& params);
};
