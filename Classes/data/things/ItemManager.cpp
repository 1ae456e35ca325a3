/*
 * Keeps the stocks of items and the pages of the diary, each in the save and in a table read from
 * it. Stocks are read from the table, and changes go through setItemStock, which writes both so
 * that they agree. The table holds the items of the current world line alone; for others there is
 * only the save. A stock of -1 marks what was never obtained, and the shop and the home take 0 or
 * more as owned.
 */
#include "ItemManager.h"

#include "MasterTable.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <algorithm>
#include <array>

namespace {
// The columns of the tables.
struct ItemCell
{
	enum
	{
		Id,
		Name,
		Prefix,
		KindLetter,
		Experience,
		Money,
		Materials,
		Age
	};
};

struct PageCell
{
	enum
	{
		Id,
		Title,
		Place
	};
};

struct Kind
{
	std::string_view letter;
	int kind = 0;
	Colour colour;
};

constexpr std::array kinds = {
	Kind{"b", ITEM_INFO::Material, {255, 255, 255}},
	Kind{"f", ITEM_INFO::FoodTool, {255, 0, 0}},
	Kind{"z", ITEM_INFO::SundriesTool, {0, 0, 255}},
	Kind{"g", ITEM_INFO::PlayTool, {0, 255, 0}},
};

// A letter without a row counts as Material.
int kindOf(std::string_view letter)
{
	for(const Kind& row : kinds)
		if(row.letter == letter)
			return row.kind;
	return ITEM_INFO::Material;
}

// Lets -1 through, so that never obtained stays apart from used up; 150 reads as 99 and -7 as -1.
int savedStock(int itemId)
{
	return std::clamp(ItemManager::savedStocks[itemId].get(), -1, ItemManager::stockMaximum);
}

// Takes the save for items outside the table. getItemStock would give 0 for them, and a change
// reckoned from that would overwrite what is saved.
int currentStock(int itemId)
{
	const ITEM_INFO* item = ItemManager::sharedManager().itemTable().find(itemId);
	return item ? item->stock : savedStock(itemId);
}
}

const SavedFamily<int> ItemManager::savedPages("SAVED_KEY_DIARY_STATE");
// -1 for what was never obtained.
const SavedFamily<int> ItemManager::savedStocks("ITS", -1);

ItemManager& ItemManager::sharedManager()
{
	static Ref<ItemManager> manager(new ItemManager);
	return *manager;
}

MasterMap<ITEM_INFO> ItemManager::readItems()
{
	MasterMap<ITEM_INFO> items;
	const int worldLine = VantoGameData::getCurrentWorldLine();
	for(const MasterRow& row : MasterTable("csv_data/item_master.vobin"))
		if(row.number(ItemCell::Age) == worldLine)
		{
			const int id = row.number(ItemCell::Id);
			items.put(
				id, {.itemId = id,
						.kind = kindOf(row.text(ItemCell::KindLetter)),
						.stock = savedStock(id),
						.prefix = row.text(ItemCell::Prefix),
						.name = row.text(ItemCell::Name),
						.hnExp = row.number(ItemCell::Experience),
						.hnMoney = row.number(ItemCell::Money),
						.materialIds = row.textOrNone(ItemCell::Materials).empty() ? std::vector<int>()
																				   : row.numbers(ItemCell::Materials)});
		}
	return items;
}

const ITEM_INFO& ItemManager::getItemInfo(int itemId)
{
	return (*sharedManager().items_)[itemId];
}

// Searches the current world line's items and takes the first match, so a prefix known only in
// another one isn't found.
int ItemManager::getItemIdFromPrefix(std::string_view prefix)
{
	for(const auto& [id, item] : *sharedManager().items_)
		if(item.prefix == prefix)
			return id;
	return -1;
}

int ItemManager::getItemStock(int itemId)
{
	return getItemInfo(itemId).stock;
}

// Saves the count as given. The limits are applied by addItem and decItem, so whoever calls this
// directly has to keep to them.
int ItemManager::setItemStock(int itemId, int count)
{
	if(ITEM_INFO* item = sharedManager().items_.edit().find(itemId))
		item->stock = count;
	savedStocks[itemId] = count;
	return count;
}

// Stops at 0: taking 5 from 3 leaves 0, which still counts as obtained.
void ItemManager::decItem(int itemId, int count)
{
	setItemStock(itemId, std::max(VantoUtil::addInRange(currentStock(itemId), -count), 0));
}

bool ItemManager::addItem(int itemId, int count)
{
	// Lifts -1 to 0 first, or the first piece of an item would leave a stock of 0 instead of 1.
	const int sum = VantoUtil::addInRange(std::max(currentStock(itemId), 0), count);
	setItemStock(itemId, std::min(sum, stockMaximum));
	// With 97 held, adding 5 makes 102: 99 are kept and this is true. A sum of exactly 99 loses
	// nothing.
	return sum > stockMaximum;
}

std::vector<std::string> ItemManager::pictureSheets()
{
	const int worldLine = VantoGameData::getCurrentWorldLine();
	const std::string suffix = worldLine ? "_v" + std::to_string(worldLine + 1) : "";
	return {"Images/items/item_images" + suffix + ".plist", "Images/items/inst_images" + suffix + ".plist"};
}

std::string ItemManager::createSozaiItemImagePrefix(std::string_view prefix)
{
	return "itm_" + std::string(prefix) + ".png";
}

std::string ItemManager::createInstItemImagePrefix(std::string_view prefix)
{
	return "inst_" + std::string(prefix) + ".png";
}

std::string ItemManager::createItemImagePath(std::string_view prefix)
{
	return "Images/items/" + std::string(prefix) + ".png";
}

std::string ItemManager::getItemDetailDescFromId(int itemId)
{
	const std::string& prefix = getItemInfo(itemId).prefix;
	// Without a prefix there is no file to name.
	if(prefix.empty())
		return "";
	const MasterTable table("csv_data/item_desc/itd_" + prefix + ".vobin");
	return table.count() ? table[0].lines(0) : "";
}

Colour ItemManager::getItemCategoryImageColor(int kind)
{
	for(const Kind& row : kinds)
		if(row.kind == kind)
			return row.colour;
	return black;
}

// Elements count from 1 to 5; other numbers give an empty text.
std::string ItemManager::getGogyoElemName(int element)
{
	constexpr std::array names = {"", "火", "金", "水", "木", "土"};
	return element > 0 && element < std::ssize(names) ? names[static_cast<size_t>(element)] : "";
}

// A page that isn't in the table is saved all the same, and isHarunote finds it, since it asks the
// save alone.
void ItemManager::addHarunote(int pageId)
{
	savedPages[pageId] = 1;
	if(ITEM_INFO_NOTE* page = sharedManager().diary_.edit().find(pageId))
		page->isObtained = true;
}

bool ItemManager::isHarunote(int pageId)
{
	return savedPages[pageId] != 0;
}

// Copies from the save whether each page is obtained, which is why addHarunote has to change both.
MasterMap<ITEM_INFO_NOTE> ItemManager::readDiary()
{
	MasterMap<ITEM_INFO_NOTE> pages;
	for(const MasterRow& row : MasterTable("csv_data/harunote_master.vobin"))
		pages.put(row.number(PageCell::Id),
			{row.number(PageCell::Id), row.text(PageCell::Title), isHarunote(row.number(PageCell::Id))});
	return pages;
}
