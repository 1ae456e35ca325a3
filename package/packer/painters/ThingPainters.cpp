/*
 * Joins the rows of nine painter families into one table, built on the first call and kept until
 * the program ends, so the span stays valid.
 */
#include "ThingFamilies.h"

#include <vector>

std::span<const PainterRow> thingPainters()
{
	static const std::vector<PainterRow> all = [] {
		std::vector<PainterRow> rows;
		for(const auto family : {things::itemPainters(), things::roomPainters(), things::parasolPainters(),
				things::reelPainters(), things::battlePainters(), things::comboPainters(), things::squarePainters(),
				things::panelPainters(), things::enemyPainters()})
		{
			rows.insert(rows.end(), family.begin(), family.end());
		}
		return rows;
	}();
	return all;
}
