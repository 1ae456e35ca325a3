/*
 * Keeps how far the main characters are raised, reads the tables of foods, levels and food powers,
 * and settles meals. Records are copied from the save into memory; callers change them through the
 * reference from getCharaYoikuInfo and then save them. Charm stocks are read from the save each
 * time, while a food's state is also copied into the food table. For a meal the public cache
 * fields are filled first, then saveFromYoikuCache stores the powers and takes the charms.
 */
#include "YoikuManager.h"
#include "CharaManager.h"
#include "MasterTable.h"
#include "Saved.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "VantoStringParser.h"

#include <algorithm>
#include <array>

namespace {
// The columns of the tables.
struct FoodCell
{
	// The values count up from 0 and are used as column indexes, so their order has to follow the
	// columns of the file. A name put in between shifts all that come after it.
	enum
	{
		Id,
		Name,
		Key,
		Charms,
		Experience,
		IsInBowl,
		Level,
		Power,
		Value
	};
};

struct PowerCell
{
	enum
	{
		Id,
		Text1,
		Text2,
		Text3,
		Name,
		Description
	};
};

struct LevelCell
{
	enum
	{
		Level,
		Experience
	};
};

const SavedFamily<int> savedCharms("GFST");
const SavedFamily<int> savedFoods("FDIS");
const SavedFamily<Params> savedRecords("SAVED_KEY_CHARA_YOIKU_INFO");

// What a damaged or foreign save may hold at most.
constexpr int largestLevel = 10;
constexpr int largestExp = 99999999;
constexpr int largestStock = 99999999;

struct Charm
{
	std::string_view element;
	std::string_view foodGroup;
};

constexpr std::array<Charm, YoikuManager::gofuKinds> charms = {
	{{"earth", "穀物"}, {"fire", "肉類"}, {"water", "魚介"}, {"wood", "青果"}, {"metal", "卵乳"}}};

// From dislike to like: the points that it takes, its word, and what the food's experience is worth.
struct Liking
{
	int points = 0;
	std::string_view word;
	float expFactor = 1;
};

// Has to stay ascending by points, because convertFoodResultPointType stops at the first limit
// that is not reached.
constexpr std::array<Liking, 4> likings = {
	{{0, "嫌い", 0.6f}, {80, "微妙", 0.8f}, {100, "普通", 1.0f}, {120, "好き", 1.2f}}};

// Types count from 1, the array from 0. Null for a type outside 1 to 4; the callers then fall back
// to a neutral answer.
const Liking* likingOf(int type)
{
	return type >= 1 && type <= std::ssize(likings) ? &likings[static_cast<size_t>(type) - 1] : nullptr;
}

// Two powers whose words are these, whatever the table says.
void setFixedWords(FOOD_ATTR_MASTER& power)
{
	constexpr int keepsAbilities = 16;
	constexpr int revives = 18;
	if(power.foodAttrId == keepsAbilities)
	{
		power.foodAttrName = "能力減少無効";
		power.foodAttrDesc = "能力減少効果を無効化する";
	}
	else if(power.foodAttrId == revives)
	{
		power.foodAttrName = "不能回復";
		// The "ch" inside is a mark for a line break, which createFoodAttrDesc replaces.
		power.foodAttrDesc = "戦闘不能時にch１度だけ体力50%で復活";
	}
}

// Gives every kind an entry, also when the list is short: 2, 0, 1 becomes 2, 0, 1, 0, 0 for the
// kinds 1 to 5. Numbers after the fifth are ignored.
std::map<int, int> costOf(const std::vector<int>& counts)
{
	std::map<int, int> cost;
	for(int kind = 1; kind <= YoikuManager::gofuKinds; ++kind)
		cost[kind] = kind <= std::ssize(counts) ? counts[static_cast<size_t>(kind) - 1] : 0;
	return cost;
}
}

YoikuManager& YoikuManager::sharedManager()
{
	static Ref<YoikuManager> manager(new YoikuManager);
	return *manager;
}

// Limits the values here, once, so that later readers need no check. Calling it again replaces the
// records in memory, and changes that were not saved are lost.
void YoikuManager::loadCharaYoikuData()
{
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
	{
		const Params saved = savedRecords[charaId];
		raised_[charaId] = {.charaId = charaId,
			.yiExp = std::clamp(valueOf(saved, "yiExp").number(), 0, largestExp),
			.yiLevel = std::clamp(valueOf(saved, "yiLevel").number(), 0, largestLevel)};
	}
}

// The state is no column of the table: it comes from the save at the moment of reading. That is
// why onObtainFood has to update the table as well.
MasterMap<FOOD_INFO> YoikuManager::readFoods()
{
	MasterMap<FOOD_INFO> foods;
	for(const MasterRow& row : MasterTable("csv_data/food_master.vobin"))
		foods.put(row.number(FoodCell::Id), {.foodId = row.number(FoodCell::Id),
												.foodName = row.text(FoodCell::Name),
												.foodKey = row.text(FoodCell::Key),
												.gofuCost = costOf(row.numbers(FoodCell::Charms)),
												.foodExp = row.number(FoodCell::Experience),
												.dishFlag = row.number(FoodCell::IsInBowl),
												.foodLv = row.number(FoodCell::Level),
												.foodState = getFoodState(row.number(FoodCell::Id)),
												.powerAttrId = row.number(FoodCell::Power),
												.powerValue = row.number(FoodCell::Value)});
	return foods;
}

std::map<int, int> YoikuManager::readLevels()
{
	std::map<int, int> levels;
	for(const MasterRow& row : MasterTable("csv_data/yoiku_lv.vobin"))
		levels[row.number(LevelCell::Level)] = row.number(LevelCell::Experience);
	return levels;
}

MasterMap<FOOD_ATTR_MASTER> YoikuManager::readFoodAttributes()
{
	MasterMap<FOOD_ATTR_MASTER> attributes;
	for(const MasterRow& row : MasterTable("csv_data/food_attr_master.vobin"))
	{
		FOOD_ATTR_MASTER power = {.foodAttrId = row.number(PowerCell::Id),
			.foodAttrText1 = row.text(PowerCell::Text1),
			.foodAttrText2 = row.text(PowerCell::Text2),
			.foodAttrText3 = row.text(PowerCell::Text3),
			.foodAttrName = row.text(PowerCell::Name),
			.foodAttrDesc = row.text(PowerCell::Description)};
		setFixedWords(power);
		// Taken out before the move, since the arguments of a call have no fixed order of
		// evaluation.
		const int id = power.foodAttrId;
		attributes.put(id, std::move(power));
	}
	return attributes;
}

// Goes through recordOwner just as saving does, so ids with the same owner share one record. An
// owner without a record gets an empty one, whose charaId is 0.
CHARA_MASTER_YOIKU_INFO& YoikuManager::getCharaYoikuInfo(int charaId)
{
	return raised_[CharaManager::recordOwner(charaId)];
}

// The key decides whose record this is; loading sets charaId from the key and does not read the
// stored field.
void YoikuManager::saveCharaYoikuInfo(int charaId, const CHARA_MASTER_YOIKU_INFO& record)
{
	savedRecords[CharaManager::recordOwner(charaId)] =
		Params{{"charaId", charaId}, {"yiExp", record.yiExp}, {"yiLevel", record.yiLevel}, {"eatTS", 0}, {"eatTT", 0}};
}

int YoikuManager::getLvUpExp(int level) const
{
	return valueOf(*levelExp_, level);
}

const FOOD_INFO& YoikuManager::getFoodInfo(int foodId)
{
	return (*sharedManager().foods_)[foodId];
}

int YoikuManager::getFoodState(int foodId)
{
	return std::max(0, savedFoods[foodId].get());
}

// Adds up kind by kind and leaves out kinds that cost nothing. Foods costing 2 of kind 1 and 3 of
// kind 1 give a single entry of 5; a food listed twice is paid twice.
std::map<int, int> YoikuManager::getMealCost(const std::vector<int>& foodIds)
{
	std::map<int, int> cost;
	for(const int foodId : foodIds)
		for(const auto& [kind, count] : getFoodInfo(foodId).gofuCost)
			if(count)
				cost[kind] += count;
	return cost;
}

// The save is written even for a food that the table lacks; only the update in memory is skipped
// then.
void YoikuManager::onObtainFood(int foodId)
{
	savedFoods[foodId].set(FOOD_INFO::Obtained);
	if(FOOD_INFO* food = foods_.edit().find(foodId))
		food->foodState = FOOD_INFO::Obtained;
}

// In the table's texts "vv" stands for the value and "ch" for a place where the line may break.
std::string YoikuManager::createFoodAttrDesc(int foodAttrId, int value, bool description, bool withBreaks) const
{
	const FOOD_ATTR_MASTER& power = (*foodAttributes_)[foodAttrId];
	const std::string text = VantoStringParser::replaceSomeChara(
		description ? power.foodAttrDesc : power.foodAttrName, "vv", std::to_string(value));
	return VantoStringParser::replaceSomeChara(text, "ch", withBreaks ? "\n" : "");
}

// Cell 0 holds the points, cells 1 to 3 the texts that are the same for every variant, and from
// cell 4 on a variant number and its text alternate. Only the foods of the latest call are kept.
void YoikuManager::loadFoodEftData(int charaId, const std::vector<int>& foodIds, int variant)
{
	constexpr size_t fixedTexts = 3;
	reactions_.clear();
	const std::string& prefix = CharaManager::getCharaPrefixFromId(charaId);
	for(const int foodId : foodIds)
	{
		// An empty place on the table.
		if(!foodId)
			continue;
		const std::string& key = (*foods_)[foodId].foodKey;
		const std::vector<Data> cells =
			VantoGameData::getVormaBinaryData("csv_data/food_eft/" + key + "/fdef_" + key + "_" + prefix + ".vobin");
		FOOD_EFT_INFO reaction = {.foodPoint = cells.empty() ? 0 : cells[0].number(), .foodId = foodId, .eftTexts = {}};
		// Missing texts are filled with "", so the variant's texts begin at index 3 even when the
		// file is short or empty.
		for(size_t i = 1; i <= fixedTexts; ++i)
			reaction.eftTexts.push_back(i < cells.size() ? cells[i].text() : "");
		// With variant 2, the cells 1, A, 2, B add only B. The bound i + 1 drops a last number
		// that has no text after it.
		for(size_t i = fixedTexts + 1; i + 1 < cells.size(); i += 2)
			if(cells[i].number() == variant)
				reaction.eftTexts.push_back(cells[i + 1].text());
		reactions_.put(foodId, std::move(reaction));
	}
}

// 100 points pass the limits 80 and 100 but not 120, which gives type 3. Anything below 80,
// negative points too, is type 1.
int YoikuManager::convertFoodResultPointType(int points)
{
	int type = 1;
	while(type < std::ssize(likings) && points >= likings[static_cast<size_t>(type)].points)
		++type;
	return type;
}

float YoikuManager::convertFoodResultExpCoef(int likingType)
{
	const Liking* liking = likingOf(likingType);
	return liking ? liking->expFactor : 1;
}

std::string YoikuManager::getFoodResultPointTypeName(int likingType)
{
	const Liking* liking = likingOf(likingType);
	return std::string(liking ? liking->word : "");
}

std::string YoikuManager::getYoikuFoodAttrName(int kind, bool shown)
{
	if(kind < 1 || kind > gofuKinds)
		return {};
	const Charm& charm = charms[static_cast<size_t>(kind) - 1];
	return std::string(shown ? charm.foodGroup : charm.element);
}

int YoikuManager::getGofuStock(int kind)
{
	return std::clamp(savedCharms[kind].get(), 0, largestStock);
}

void YoikuManager::setGofuStock(int kind, int count)
{
	savedCharms[kind].set(count);
}

// Starts from the limited stock, so a saved -5 counts as 0 and adding 3 gives 3.
void YoikuManager::addGofuStock(int kind, int count)
{
	setGofuStock(kind, getGofuStock(kind) + count);
}

void YoikuManager::decGofuStock(int kind, int count)
{
	setGofuStock(kind, std::max(0, getGofuStock(kind) - count));
}

// Works on a copy, so the powers with value 0 are left out of the save but stay in cachePowers.
// Whether the stock covers the meal has to be settled before, as decGofuStock merely stops at 0.
// Experience is not touched here; it is saved with the character's record.
void YoikuManager::saveFromYoikuCache()
{
	std::map<int, int> powers = cachePowers;
	std::erase_if(powers, [](const auto& power) { return power.second == 0; });
	VantoDBUtil::together([&] {
		CharaManager::sharedManager().setCharaFoodPowerInfo(cacheCharaId, powers);
		for(const auto& [kind, count] : getMealCost(cacheFoodIds))
			decGofuStock(kind, count);
	});
}
