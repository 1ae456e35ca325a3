/*
 * Joins the rows of eleven painter families into one table. It is built on the first call and
 * never changed afterwards, so the returned span stays valid.
 */
#include "InterfaceFamilies.h"

#include <vector>

std::span<const PainterRow> interfacePainters()
{
	static const std::vector<PainterRow> all = [] {
		std::vector<PainterRow> rows;
		for(const auto family : {ui::shapePainters(), ui::brushPainters(), ui::effectPainters(), ui::buttonPainters(),
				ui::barPainters(), ui::windowPainters(), ui::storyPainters(), ui::iconPainters(),
				ui::attributePainters(), ui::titlePainters(), ui::tutorialPainters()})
		{
			rows.insert(rows.end(), family.begin(), family.end());
		}
		return rows;
	}();
	return all;
}
