#pragma once

#include "MasterMap.h"
#include "Object.h"
#include "OnDemand.h"

#include <map>
#include <string>
#include <vector>

// How far a character has been raised.
struct CHARA_MASTER_YOIKU_INFO
{
	int charaId = 0;
	int yiExp = 0;
	int yiLevel = 0;
	// Always 0; older saves hold them.
	int eatTS = 0;
	int eatTT = 0;
};

// One spirit food.
struct FOOD_INFO
{
	enum State
	{
		Unknown = 0,
		Obtained = 2,
	};

	int foodId = 0;
	std::string foodName;
	std::string foodKey;
	// Charms of the kinds 1 to 5 that one meal costs.
	std::map<int, int> gofuCost;
	int foodExp = 0;
	// Served in a bowl, not on a plate.
	int dishFlag = 0;
	int foodLv = 0;
	int foodState = Unknown;
	int powerAttrId = 0;
	int powerValue = 0;
};

// What a food power is called.
struct FOOD_ATTR_MASTER
{
	int foodAttrId = 0;
	std::string foodAttrText1;
	std::string foodAttrText2;
	std::string foodAttrText3;
	std::string foodAttrName;
	std::string foodAttrDesc;
};

// What a character thinks of a food, and says about it.
struct FOOD_EFT_INFO
{
	int foodPoint = 0;
	int foodId = 0;
	std::vector<std::string> eftTexts;
};

// Raising the twelve spirits with food: their records, the foods, what these cost in charms, and what they do.
class YoikuManager : public Object
{
public:
	static constexpr int gofuKinds = 5;

	static YoikuManager& sharedManager();
	virtual bool init() { return true; }
	void initData() { loadCharaYoikuData(); }
	void loadCharaYoikuData();

	// --- How far they are. Change the record, then save it.
	CHARA_MASTER_YOIKU_INFO& getCharaYoikuInfo(int charaId);
	static void saveCharaYoikuInfo(int charaId, const CHARA_MASTER_YOIKU_INFO& record);
	void saveCharaYoikuInfoAsCurrent(int charaId) { saveCharaYoikuInfo(charaId, getCharaYoikuInfo(charaId)); }
	int getCurrentTargetCharaLv() { return getCharaYoikuInfo(targetCharaId).yiLevel; }
	// The experience that leads out of a level; 0 for one that has none.
	int getLvUpExp(int level) const;

	// --- Foods.
	const MasterMap<FOOD_INFO>& foods() const { return *foods_; }
	static const FOOD_INFO& getFoodInfo(int foodId);
	static int getFoodState(int foodId);
	// What a meal of these foods costs: charms by kind. 0 is an empty place on the table.
	static std::map<int, int> getMealCost(const std::vector<int>& foodIds);
	void onObtainFood(int foodId);

	// --- What food does.
	const FOOD_ATTR_MASTER& getFoodAttrMaster(int foodAttrId) const { return (*foodAttributes_)[foodAttrId]; }
	// The power's description or its short name, with the value in it.
	std::string createFoodAttrDesc(int foodAttrId, int value, bool description, bool withBreaks) const;
	// What a character thinks of these foods; the variant picks what it says at this time of day.
	void loadFoodEftData(int charaId, const std::vector<int>& foodIds, int variant);
	const MasterMap<FOOD_EFT_INFO>& foodEftCache() const { return reactions_; }
	// From liking points to 1 (dislikes it) to 4 (likes it).
	static int convertFoodResultPointType(int points);
	static float convertFoodResultExpCoef(int likingType);
	static std::string getFoodResultPointTypeName(int likingType);
	void calcFoodEatResult(int, const std::vector<int>&) {}

	// --- Charms of the five kinds.
	// The kind's food group as players read it, or its element as pictures are named.
	static std::string getYoikuFoodAttrName(int kind, bool shown);
	static int getGofuStock(int kind);
	static void setGofuStock(int kind, int count);
	static void addGofuStock(int kind, int count);
	// Not below 0.
	static void decGofuStock(int kind, int count);

	// --- A meal: prepared here by its screen, then paid and eaten.
	void saveFromYoikuCache();

	// Who is being raised; the twins are 10.
	int targetCharaId = 0;
	int cacheCharaId = 0;
	// 0 is an empty place on the table.
	std::vector<int> cacheFoodIds;
	// All food powers that the character has after the meal, by kind.
	std::map<int, int> cachePowers;

private:
	static MasterMap<FOOD_INFO> readFoods();
	static std::map<int, int> readLevels();
	static MasterMap<FOOD_ATTR_MASTER> readFoodAttributes();

	std::map<int, CHARA_MASTER_YOIKU_INFO> raised_;
	OnDemand<MasterMap<FOOD_INFO>> foods_{readFoods};
	OnDemand<std::map<int, int>> levelExp_{readLevels};
	OnDemand<MasterMap<FOOD_ATTR_MASTER>> foodAttributes_{readFoodAttributes};
	MasterMap<FOOD_EFT_INFO> reactions_;
};
