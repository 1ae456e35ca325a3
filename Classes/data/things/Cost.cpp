#include "Cost.h"

#include "ItemManager.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"

#include <algorithm>

bool Cost::moneySuffices() const
{
	return VantoGameData::getGameMoney() >= money;
}

bool Cost::itemsSuffice() const
{
	return std::all_of(items.begin(), items.end(),
		[](const auto& need) { return ItemManager::getItemStock(need.first) >= need.second; });
}

bool Cost::pay(const std::function<void()>& purchase) const
{
	if(!moneySuffices() || !itemsSuffice())
		return false;
	VantoDBUtil::together([&] {
		VantoGameData::addGameMoney(-money);
		for(const auto& [itemId, count] : items)
			ItemManager::decItem(itemId, count);
		purchase();
	});
	return true;
}
