/*
 * Shows one fixed coin picture in a square of the given size.
 */
#include "MoneyIcon.h"

bool MoneyIcon::init(const Options& options)
{
	const float side = static_cast<float>(options.drawSize);
	setIconSize({side, side});
	addPicture(10000, "m_icon_earth.png", true);
	return true;
}
