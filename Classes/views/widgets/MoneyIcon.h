/*
 * Declares an icon that needs only a size, with nothing to redraw.
 */
#pragma once

#include "RedrawnIcon.h"

// The coin alone.
class MoneyIcon : public RedrawnIcon
{
public:
	struct Options
	{
		int drawSize = 0;
	};
	bool init(const Options& options);
};
