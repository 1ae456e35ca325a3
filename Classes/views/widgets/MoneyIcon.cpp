#include "MoneyIcon.h"

bool MoneyIcon::init(const Params& params)
{
	const float side = valueOf(params, "drawSize").real();
	setIconSize({side, side});
	addPicture(10000, "m_icon_earth.png", true);
	return true;
}
