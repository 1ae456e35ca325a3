/*
 * Searches the painter families in a fixed order; the first match wins, and an unknown name gives
 * null.
 */
#include "Painters.h"

#include <algorithm>

const PainterRow* findPainter(std::string_view name)
{
	for(const auto family :
		{characterPainters(), interfacePainters(), placePainters(), thingPainters(), effectPainters()})
	{
		const auto row = std::ranges::find(family, name, &PainterRow::name);
		if(row != family.end())
			return &*row;
	}
	return nullptr;
}
