#pragma once

#include "Object.h"
#include "OnDemand.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

// One entry of the shop's goods.
struct SHOP_ITEM_INFO
{
	enum Kind
	{
		Offering = 1,
		IdleRewards = 2,
		Furnace = 3,
		Tools = 4,
		SpeedUp = 5,
		Materials = 6,
		DailyReward = 8,
	};

	int goodsId = 0;
	std::string name;
	int maxLevel = 0;
	int level = 0;
	// At level n the next one costs the n-th price.
	std::vector<int> levelPrices;
	std::string extraText;
	int kind = 0;
	std::string desc;
	// The items that a purchase makes available, by their prefixes.
	std::string unlockItems;

	// Only some goods have levels.
	bool isHighest() const { return maxLevel > 0 && level >= maxLevel; }
	// Of the next level; 0 when there is none.
	int nextPrice() const;
};

// One spirit tool that the shop teaches.
struct SHOP_INST_INFO
{
	enum State
	{
		StageMissing = 0,
		ItemMissing = 1,
		Buyable = 2,
		Owned = 3,
	};

	int shopInstId = 0;
	int itemId = 0;
	int price = 0;
	std::string name;
	std::vector<int> materialIds;
	int unlockChapter = 0;
	int unlockStage = 0;
	int needItemId = 0;
};

// What the shop offers and how far the player has bought it.
class ShopManager : public Object
{
public:
	// The tool that is learnt here before all others. The second tale is told with it.
	static constexpr int firstTool = 101;

	static ShopManager& sharedManager();
	bool init() { return true; }
	void initData();

	const std::vector<SHOP_ITEM_INFO>& shopItemList() const { return *goods_; }
	const std::vector<SHOP_INST_INFO>& shopInstList() const { return *tools_; }

	static int getShopItemLevel(int goodsId);
	void setShopItemLevel(int goodsId, int level);
	// Paid, and a level higher from now on. False, and nothing happens, when it can't be had.
	bool raiseShopItem(int goodsId);
	// These answer null when nothing matches.
	const SHOP_ITEM_INFO* getShopItemInfo(int goodsId) const;
	const SHOP_ITEM_INFO* getShopItemInfoFromKind(int kind) const;
	const SHOP_INST_INFO* getShopInstInfoFromId(int shopInstId) const;
	std::string getItemSubText(int goodsId, int level) const;

	// The state of every tool by its row.
	std::map<int, int> calcShopInstState() const;
	int getAbleOpenInstCount() const;
	// The tools that the player has been told about.
	static std::vector<int> getCurrentOpenedInstList();
	bool isSomeNewAbleOpenInst() const;
	void updateNewUnlockAbleInstState();

	int convertShopInstIdFromShopObj(int shopInstId) const;
	static std::vector<int> parseLockTermText(std::string_view text);
	static std::string createItemListStr(std::string_view prefixes);

private:
	static std::vector<SHOP_ITEM_INFO> readGoods();
	static std::vector<SHOP_INST_INFO> readTools();

	OnDemand<std::vector<SHOP_ITEM_INFO>> goods_{readGoods};
	OnDemand<std::vector<SHOP_INST_INFO>> tools_{readTools};
};
