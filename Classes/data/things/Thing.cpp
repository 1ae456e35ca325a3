#include "Thing.h"

#include "GachaManager.h"
#include "ItemManager.h"
#include "VantoGameData.h"
#include "YoikuManager.h"

#include <algorithm>

int Thing::held() const
{
	switch(kind)
	{
	case Item:
		return std::max(ItemManager::getItemStock(id), 0);
	case DiaryPage:
		return ItemManager::isHarunote(id);
	case Charm:
		return YoikuManager::getGofuStock(id);
	case TeaPower:
		return GachaManager::getGachaStock();
	case SpeedUp:
		return VantoGameData::getHouchiFastItemCount();
	default:
		return 0;
	}
}

int Thing::most() const
{
	constexpr int charms = 50;
	constexpr int speedUps = 6;
	return kind == Charm ? charms : kind == SpeedUp ? speedUps : ItemManager::stockMaximum;
}

void Thing::give(int count) const
{
	switch(kind)
	{
	case Item:
		ItemManager::addItem(id, count);
		break;
	case DiaryPage:
		ItemManager::addHarunote(id);
		break;
	case Charm:
		YoikuManager::addGofuStock(id, count);
		break;
	case TeaPower:
		GachaManager::addGachaStock(count);
		break;
	case SpeedUp:
		VantoGameData::addFastItemCount(count);
		break;
	default:
		break;
	}
}
