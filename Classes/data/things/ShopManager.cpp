/*
 * Reads the shop's goods and tools from their tables and works out what can be raised, what can be
 * bought and what is newly on offer. Goods carry their level, so setShopItemLevel changes both the
 * save and the list. A tool's state isn't kept: stateOf works it out at each question from stocks
 * and cleared stages. The buyable tools already seen are saved as a list; isSomeNewAbleOpenInst
 * compares with it and updateNewUnlockAbleInstState replaces it, so the comparison has to come
 * first.
 */
#include "ShopManager.h"

#include "Cost.h"
#include "ItemManager.h"
#include "MasterTable.h"
#include "QuestManager.h"
#include "Saved.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "WordCode.h"

#include <algorithm>
#include <array>

namespace {
// The columns of the tables; the prices of the goods' levels follow theirs.
struct ToolCell
{
	enum
	{
		Name,
		Item,
		Price,
		Materials,
		Stage,
		NeededItem
	};
};

struct GoodsCell
{
	enum
	{
		Kind,
		Name,
		Extra,
		Description,
		Unlocks,
		LevelCount,
		// Has to stay last, as it gives the number of cells before the level prices.
		Count
	};
};

const Saved<std::vector<std::string>> savedOpened("SAVED_KEY_SHOP_INST_OPENED_INFO");
const SavedFamily<int> savedLevels("SAVED_KEY_SHOP_ITEM_STATE");

constexpr std::array kinds = {WordCode{"hn", SHOP_ITEM_INFO::Offering}, WordCode{"ho", SHOP_ITEM_INFO::IdleRewards},
	WordCode{"reiro", SHOP_ITEM_INFO::Furnace}, WordCode{"inst", SHOP_ITEM_INFO::Tools},
	WordCode{"ad", SHOP_ITEM_INFO::SpeedUp}, WordCode{"sozai", SHOP_ITEM_INFO::Materials}};

// The first match decides: an owned tool is Owned whatever its stage, and a missing stage is told
// before a missing item. A chapter or needed item of 0 sets no condition. A used-up tool, at 0, is
// still owned.
int stateOf(const SHOP_INST_INFO& tool)
{
	if(ItemManager::getItemStock(tool.itemId) >= 0)
		return SHOP_INST_INFO::Owned;
	if(tool.unlockChapter && !QuestManager::isStageCleared(tool.unlockChapter, tool.unlockStage))
		return SHOP_INST_INFO::StageMissing;
	if(tool.needItemId && ItemManager::getItemStock(tool.needItemId) < 0)
		return SHOP_INST_INFO::ItemMissing;
	return SHOP_INST_INFO::Buyable;
}

void saveOpened(const std::vector<int>& itemIds)
{
	savedOpened = VantoUtil::toTexts(itemIds);
}
}

// Prices are indexed by the level that is left, so the first one leads from 0 to 1. The 0 at the
// top looks like a free step; callers have to check the level themselves.
int SHOP_ITEM_INFO::nextPrice() const
{
	return level < std::ssize(levelPrices) ? levelPrices[static_cast<size_t>(level)] : 0;
}

ShopManager& ShopManager::sharedManager()
{
	static Ref<ShopManager> manager(new ShopManager);
	return *manager;
}

// Marks two tools as seen while the list is empty, so that they don't show as new. The prefixes
// are looked up among the current world line's items.
void ShopManager::initData()
{
	if(getCurrentOpenedInstList().empty())
		saveOpened({ItemManager::getItemIdFromPrefix("gyokai"), ItemManager::getItemIdFromPrefix("chorikigu")});
}

// The id of goods is their place in the file, counted from 1, and the saved levels go by it.
// Putting a row in between would give levels to the wrong goods.
std::vector<SHOP_ITEM_INFO> ShopManager::readGoods()
{
	std::vector<SHOP_ITEM_INFO> all;
	// A row is as long as it has levels.
	constexpr int fixedCells = GoodsCell::Count;
	const std::vector<Data> cells = VantoGameData::getVormaBinaryData("csv_data/shop_data.vobin");
	// Rows differ in length, so each step is the six fixed cells and the row's own prices: with
	// three levels the next row begins 9 cells on. A rest of fewer than six cells is ignored.
	for(size_t start = 0; start + fixedCells <= cells.size();)
	{
		const MasterRow row(cells.data() + start, fixedCells);
		const size_t left = cells.size() - start - fixedCells;
		// Keeps to the cells that are left, so a level count that is too large doesn't read past
		// the end; a negative one counts as 0.
		const size_t levels = std::min(static_cast<size_t>(std::max(row.number(GoodsCell::LevelCount), 0)), left);
		const int goodsId = static_cast<int>(all.size()) + 1;
		SHOP_ITEM_INFO& goods = all.emplace_back(SHOP_ITEM_INFO{.goodsId = goodsId,
			.name = row.text(GoodsCell::Name),
			.maxLevel = static_cast<int>(levels),
			.extraText = row.text(GoodsCell::Extra),
			.kind = codeOf(kinds, row.text(GoodsCell::Kind)),
			.desc = row.lines(GoodsCell::Description),
			.unlockItems = row.text(GoodsCell::Unlocks)});
		// A saved 7 for goods with five levels becomes 5.
		goods.level = std::clamp(getShopItemLevel(goodsId), 0, goods.maxLevel);
		for(size_t i = 0; i < levels; ++i)
			goods.levelPrices.push_back(cells[start + fixedCells + i].number());
		start += fixedCells + levels;
	}
	// The daily reward is not in the table. Its id is fixed, so with more than seven rows there
	// two goods would share the 8.
	all.push_back({.goodsId = 8,
		.name = "報奨",
		.maxLevel = 1,
		.extraText = "0",
		.kind = SHOP_ITEM_INFO::DailyReward,
		.desc = "0",
		.unlockItems = "0"});
	return all;
}

std::vector<SHOP_INST_INFO> ShopManager::readTools()
{
	std::vector<SHOP_INST_INFO> tools;
	for(const MasterRow& row : MasterTable("csv_data/shop_inst_data.vobin"))
	{
		const std::vector<std::string> stage = VantoUtil::splitString(row.textOrNone(ToolCell::Stage), "_");
		// A stage without two parts gives chapter 0, which stateOf takes as no condition.
		tools.push_back({.shopInstId = static_cast<int>(tools.size()) + 1,
			.itemId = row.number(ToolCell::Item),
			.price = row.number(ToolCell::Price),
			.name = row.text(ToolCell::Name),
			.materialIds = row.numbers(ToolCell::Materials),
			.unlockChapter = stage.size() > 1 ? VantoUtil::toInt(stage[0]) : 0,
			.unlockStage = stage.size() > 1 ? VantoUtil::toInt(stage[1]) : 0,
			.needItemId = row.number(ToolCell::NeededItem)});
	}
	return tools;
}

// The level as saved, without the limit that readGoods applies.
int ShopManager::getShopItemLevel(int goodsId)
{
	return savedLevels[goodsId];
}

void ShopManager::setShopItemLevel(int goodsId, int level)
{
	savedLevels[goodsId] = level;
	for(SHOP_ITEM_INFO& goods : goods_.edit())
		if(goods.goodsId == goodsId)
			goods.level = level;
}

// False for an unknown id or at the top, before any payment is tried; there nextPrice is 0 and the
// raise would cost nothing. The number of prices decides, not maxLevel: the daily reward has a
// maxLevel of 1 but no price, and can't be raised.
bool ShopManager::raiseShopItem(int goodsId)
{
	const SHOP_ITEM_INFO* goods = getShopItemInfo(goodsId);
	return goods && goods->level < std::ssize(goods->levelPrices) &&
		   Cost{.money = goods->nextPrice()}.pay([=, this] { setShopItemLevel(goodsId, goods->level + 1); });
}

const SHOP_ITEM_INFO* ShopManager::getShopItemInfo(int goodsId) const
{
	return firstOf(*goods_, [=](const SHOP_ITEM_INFO& goods) { return goods.goodsId == goodsId; });
}

const SHOP_ITEM_INFO* ShopManager::getShopItemInfoFromKind(int kind) const
{
	return firstOf(*goods_, [=](const SHOP_ITEM_INFO& goods) { return goods.kind == kind; });
}

const SHOP_INST_INFO* ShopManager::getShopInstInfoFromId(int shopInstId) const
{
	return firstOf(*tools_, [=](const SHOP_INST_INFO& tool) { return tool.shopInstId == shopInstId; });
}

std::string ShopManager::getItemSubText(int goodsId, int level) const
{
	const SHOP_ITEM_INFO* goods = getShopItemInfo(goodsId);
	if(!goods)
		return "";
	switch(goods->kind)
	{
	case SHOP_ITEM_INFO::Offering:
	case SHOP_ITEM_INFO::IdleRewards:
	case SHOP_ITEM_INFO::Furnace:
		// Names the level that comes next: 0 reads "Lv1", and maxLevel or more reads "Max".
		return level >= goods->maxLevel ? "Max" : "Lv" + std::to_string(level + 1);
	case SHOP_ITEM_INFO::DailyReward:
		return "00:00";
	default:
		return "";
	}
}

std::map<int, int> ShopManager::calcShopInstState() const
{
	std::map<int, int> states;
	for(const SHOP_INST_INFO& tool : *tools_)
		states[tool.shopInstId] = stateOf(tool);
	return states;
}

int ShopManager::getAbleOpenInstCount() const
{
	return static_cast<int>(std::count_if(tools_->begin(), tools_->end(),
		[](const SHOP_INST_INFO& tool) { return stateOf(tool) == SHOP_INST_INFO::Buyable; }));
}

std::vector<int> ShopManager::getCurrentOpenedInstList()
{
	return Data(savedOpened.get()).numbers();
}

bool ShopManager::isSomeNewAbleOpenInst() const
{
	const std::vector<int> opened = getCurrentOpenedInstList();
	return std::any_of(tools_->begin(), tools_->end(), [&](const SHOP_INST_INFO& tool) {
		return stateOf(tool) == SHOP_INST_INFO::Buyable && VantoUtil::findVectorInt(tool.itemId, opened) < 0;
	});
}

// Replaces the list instead of adding to it, so tools that were bought drop out. When nothing is
// buyable it is left empty, and the next initData puts its two tools in again.
void ShopManager::updateNewUnlockAbleInstState()
{
	std::vector<int> buyable;
	for(const SHOP_INST_INFO& tool : *tools_)
		if(stateOf(tool) == SHOP_INST_INFO::Buyable)
			buyable.push_back(tool.itemId);
	saveOpened(buyable);
}

// Gives 0 for an id that the shop doesn't have.
int ShopManager::convertShopInstIdFromShopObj(int shopInstId) const
{
	const SHOP_INST_INFO* tool = getShopInstInfoFromId(shopInstId);
	return tool ? tool->itemId : 0;
}

// The kind comes first, then as many values as it takes: "st_3_2" gives {2, 3, 2} and "eq_7" gives
// {1, 7}. Missing values become 0 and further words are ignored, so the length depends on the kind
// alone. An unknown word gives an empty list.
std::vector<int> ShopManager::parseLockTermText(std::string_view text)
{
	struct Term
	{
		std::string_view word;
		int kind = 0;
		size_t values = 0;
	};
	constexpr std::array terms = {Term{"eq", 1, 1}, Term{"st", 2, 2}, Term{"fr", 3, 1}};

	const std::vector<std::string> words = VantoUtil::splitString(text, "_");
	for(const Term& term : terms)
		if(!words.empty() && words[0] == term.word)
		{
			std::vector<int> result = {term.kind};
			for(size_t i = 1; i <= term.values; ++i)
				result.push_back(i < words.size() ? VantoUtil::toInt(words[i]) : 0);
			return result;
		}
	return {};
}

// The prefixes are joined by "+", and the names keep their order.
std::string ShopManager::createItemListStr(std::string_view prefixes)
{
	std::vector<std::string> names;
	for(const std::string& prefix : VantoUtil::splitString(prefixes, "+"))
		names.push_back(ItemManager::getItemInfo(ItemManager::getItemIdFromPrefix(prefix)).name);
	return VantoUtil::joinArray(names, "、");
}
