#include "LaidOutTools.h"

#include "ItemManager.h"
#include "Saved.h"
#include "VantoDBUtil.h"
#include "VantoUtil.h"

namespace {
const Saved<std::vector<std::string>> savedTools("SAVED_KEY_LAID_OUT_TOOLS");
}

void LaidOutTools::keep(const std::vector<int>& itemIds)
{
	savedTools = VantoUtil::toTexts(itemIds);
}

void LaidOutTools::giveBack()
{
	const std::vector<std::string> ids = savedTools;
	if(!ids.empty())
		VantoDBUtil::together([&] {
			for(const std::string& id : ids)
				ItemManager::addItem(VantoUtil::toInt(id), 1);
			useUp();
		});
}
