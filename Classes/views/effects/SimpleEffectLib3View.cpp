/*
 * Cuts the fractions off both points before the base view is set up with them.
 */
#include "SimpleEffectLib3View.h"

#include <cmath>

bool SimpleEffectLib3View::init(const Options& options)
{
	Options whole = options;
	for(Vec2* place : {&whole.startPos, &whole.targetPos})
		*place = {std::trunc(place->x), std::trunc(place->y)};
	return EffectLib3BaseView::init(whole);
}
