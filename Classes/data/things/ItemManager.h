#pragma once

#include "Geometry.h"
#include "MasterMap.h"
#include "Object.h"
#include "OnDemand.h"
#include "Saved.h"

#include <string>
#include <string_view>
#include <vector>

// One material or spirit tool.
struct ITEM_INFO
{
	enum Kind
	{
		Material = 0,
		FoodTool = 1,
		SundriesTool = 2,
		PlayTool = 3,
	};

	int itemId = 0;
	int kind = Material;
	// 0 to 99; -1 has never been obtained.
	int stock = 0;
	// Names its pictures and its description.
	std::string prefix;
	std::string name;
	// What offering it at home gives.
	int hnExp = 0;
	int hnMoney = 0;
	std::vector<int> materialIds;
};

// One page of the ancestor's diary.
struct ITEM_INFO_NOTE
{
	int noteId = 0;
	std::string title;
	bool isObtained = false;
};

// Everything that the player holds: materials, spirit tools, pages of the diary.
class ItemManager : public Object
{
public:
	static constexpr int stockMaximum = 99;
	// Handed over when the first part of the story is over: who has this page of the diary may begin the second.
	static constexpr int lastPageOfFirstPart = 14;

	static ItemManager& sharedManager();
	bool init() { return true; }
	// The items anew, for another world line.
	static void loadItemMasterData() { sharedManager().items_.forget(); }

	static const ITEM_INFO& getItemInfo(int itemId);
	const MasterMap<ITEM_INFO>& itemTable() const { return *items_; }
	// -1 when no item has it.
	static int getItemIdFromPrefix(std::string_view prefix);

	// Items of another world line are not in the table: they read as 0, and yet keep what is saved.
	static int getItemStock(int itemId);
	static int setItemStock(int itemId, int count);
	static void decItem(int itemId, int count);
	// True when a part was lost because more than 99 can't be held.
	static bool addItem(int itemId, int count);

	// The sheets with the pictures of what there is in the current world line.
	static std::vector<std::string> pictureSheets();
	static std::string createSozaiItemImagePrefix(std::string_view prefix);
	static std::string createInstItemImagePrefix(std::string_view prefix);
	static std::string createItemImagePath(std::string_view prefix);
	static std::string getItemDetailDescFromId(int itemId);
	static Colour getItemCategoryImageColor(int kind);
	static std::string getGogyoElemName(int element);

	// The stocks and the pages as they are saved. Whoever writes here has the items loaded anew.
	static const SavedFamily<int> savedStocks;
	static const SavedFamily<int> savedPages;

	static void addHarunote(int pageId);
	static bool isHarunote(int pageId);
	const ITEM_INFO_NOTE& getDiaryInfo(int pageId) const { return (*diary_)[pageId]; }
	const MasterMap<ITEM_INFO_NOTE>& diaryTable() const { return *diary_; }

private:
	static MasterMap<ITEM_INFO> readItems();
	static MasterMap<ITEM_INFO_NOTE> readDiary();

	OnDemand<MasterMap<ITEM_INFO>> items_{readItems};
	OnDemand<MasterMap<ITEM_INFO_NOTE>> diary_{readDiary};
};
