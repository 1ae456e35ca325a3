/*
 * Saves the ids of the laid-out tools as texts, one entry for each piece, so a tool laid out twice
 * is listed and given back twice.
 */
#include "LaidOutTools.h"

#include "ItemManager.h"
#include "Saved.h"
#include "VantoDBUtil.h"
#include "VantoUtil.h"

#include <algorithm>

namespace {
const Saved<std::vector<std::string>> savedTools("SAVED_KEY_LAID_OUT_TOOLS");
}

void LaidOutTools::keep(const std::vector<int>& itemIds)
{
	savedTools = VantoUtil::toTexts(itemIds);
}

int LaidOutTools::count(int itemId)
{
	const std::vector<std::string> ids = savedTools;
	return static_cast<int>(std::count(ids.begin(), ids.end(), std::to_string(itemId)));
}

void LaidOutTools::giveBack()
{
	const std::vector<std::string> ids = savedTools;
	if(!ids.empty())
		VantoDBUtil::together([&] {
			for(const std::string& id : ids)
				ItemManager::addItem(VantoUtil::toInt(id), 1);
			// Empties the list along with the return, or the next call would give the same tools
			// again.
			useUp();
		});
}
