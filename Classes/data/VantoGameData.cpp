/*
 * Keeps the player's money, world line, levels, time stamps and difficulty, and works out the
 * numbers that depend on levels and cleared stages. initGameData has to run first: it fills the
 * members from the save and supplies starting values where there are none. Setters then change
 * member and save together, while saveGameData and saveCharaSuperModeState write out members that
 * were changed directly. The chosen chapter, the fast items, the event settings and some of the
 * levels have no member and are read from the save each time.
 */
#include "VantoGameData.h"

#include "Clock.h"
#include "ItemManager.h"
#include "QuestManager.h"
#include "SavedInt.h"
#include "ShopManager.h"

#include <algorithm>
#include <array>
#include <limits>

namespace {
constexpr int firstMoney = 999999;
constexpr int secondsOfDay = 86400;
constexpr int fastItemMaximum = 6;
constexpr int internalGameVersion = 54;
constexpr int stageCleared = 2;

const SavedInt savedMoney("SAVED_KEY_GAME_MONEY");
const SavedInt savedWorldLine("SAVED_KEY_CURRENT_WORLD_LINE");
const SavedInt savedChapter("SAVED_KEY_SELECTED_CHAP_ID");
const SavedInt savedDifficulty("SKDIFF");
const SavedInt savedFastItems("SAVED_KEY_HOUCHI_FAST_COUNT");
const SavedInt savedIdleLevel("SAVED_KEY_SHOME_HOUCHI_LV");
const SavedInt savedFurnaceLevel("SAVED_KEY_SHOME_REIRO_LV");
const SavedInt savedHarunoLevel("HARULV");

constexpr std::string_view levelsKey = "SAVED_KEY_GAME_SAVE_DATA";
constexpr std::string_view superModeKey = "SAVED_KEY_CHARA_SUPER_MODE_INFO";
constexpr std::string_view eventConfigKey = "SAVED_KEY_EVENT_CONFIG";
constexpr std::string_view handOverKey = "SAVED_KEY_PLAY_EVENT_INFO";

// The goods of the shop whose levels the home's formulas follow.
enum Goods
{
	Offering = 1,
	IdleRewards = 2,
	Furnace = 3,
};

struct TimeStamp
{
	std::string_view key;
	int VantoGameData::*member = nullptr;
	// How long before now a stamp begins that was never saved.
	int secondsBefore = 0;
};

// One loop in initGameData loads all of these. The two stamps for ads begin a day in the past, so
// for a new player a full day has already gone by.
constexpr std::array timeStamps = {
	TimeStamp{"SAVED_KEY_HOME_MATERIAL_TIME_STAMP", &VantoGameData::materialTimeStamp, 0},
	TimeStamp{"SAVED_KEY_HOME_FEED_TIME_STAMP", &VantoGameData::feedTimeStamp, 0},
	TimeStamp{"SAVED_KEY_CHARA_SUPER_TIME_STAMP", &VantoGameData::superTimeStamp, 0},
	TimeStamp{"SAVED_KEY_AD_WATCH_TIME_STAMP_1", &VantoGameData::adWatchTimeStamp1, secondsOfDay},
	TimeStamp{"SAVED_KEY_AD_WATCH_TIME_STAMP_2", &VantoGameData::adWatchTimeStamp2, secondsOfDay},
};

struct ConfigField
{
	std::string_view name;
	int GAME_EVENT_CONFIG::*member = nullptr;
};

constexpr int lastWorldLine = 2;

// The story's speeds and volumes end here, wherever the save comes from.
constexpr int highestSetting = 7;

// Reading and writing both walk through this table, so a field added here is loaded and saved
// alike. The names are keys in the save: renaming one loses what players have set.
constexpr std::array configFields = {
	ConfigField{"isAutoPage", &GAME_EVENT_CONFIG::isAutoPage},
	ConfigField{"debugFastPage", &GAME_EVENT_CONFIG::debugFastPage},
	ConfigField{"textSpeedType", &GAME_EVENT_CONFIG::textSpeedType},
	ConfigField{"autoPageSpeedType", &GAME_EVENT_CONFIG::autoPageSpeedType},
	ConfigField{"seVolume", &GAME_EVENT_CONFIG::seVolume},
	ConfigField{"bgmVolume", &GAME_EVENT_CONFIG::bgmVolume},
	ConfigField{"voiceVolume", &GAME_EVENT_CONFIG::voiceVolume},
};

// A level as asked for, or the one that the player has reached, never above the goods' highest.
int goodsLevel(int kind, int level)
{
	const SHOP_ITEM_INFO* goods = ShopManager::sharedManager().getShopItemInfoFromKind(kind);
	// Without the goods there is no highest level to keep to, and -1 turns into 0.
	if(!goods)
		return std::max(level, 0);
	// -1 asks for the player's own level. With a highest level of 10, asking for 99 gives 10.
	return std::min(level == -1 ? goods->level : level, goods->maxLevel);
}

bool isStageCleared(int chapter, int stage)
{
	return QuestManager::sharedManager().getQuestStageProgress(chapter, stage) >= stageCleared;
}

template <class Table>
int entry(const Table& table, int index, int otherwise)
{
	// The index is checked while it still has its sign; cast first, -1 would become a huge number.
	return index >= 0 && index < static_cast<int>(table.size()) ? table[static_cast<size_t>(index)] : otherwise;
}
}

VantoGameData& VantoGameData::sharedManager()
{
	static Ref<VantoGameData> manager(new VantoGameData);
	return *manager;
}

bool VantoGameData::init()
{
	clearCache();
	return true;
}

void VantoGameData::initGameData()
{
	VantoGameData& data = sharedManager();
	data.detailPairCharaId = 0;
	data.maxLvAlertShown = 0;
	data.loseHintIndex = 0;

	Data saved;
	// Whether a value was found matters, not whether it is 0: a player who has spent everything
	// keeps 0 and doesn't get the first money again.
	if(VantoUtil::getValueFromUserDefault("SAVED_KEY_GAME_MONEY", VantoUtil::Number, saved))
	{
		data.gameMoney = saved.number();
		// An amount below -1 has its sign turned, so -500 becomes 500, while -1 stays. The lowest
		// int has no positive counterpart, so it is raised by one before it is turned.
		if(data.gameMoney < -1)
			setGameMoney(-std::max(data.gameMoney, -std::numeric_limits<int>::max()));
	}
	else
		setGameMoney(firstMoney);

	// A new save gets the first one written into it.
	data.currentWorldLine = savedWorldLine;
	// Only 1 and 2 are kept; anything else, such as 3 or -1, becomes 0 in memory and in the save.
	if(data.currentWorldLine <= 0 || data.currentWorldLine > lastWorldLine)
		setCurrentWorldLine(0);

	// The variable still holds the money. Emptied, it can't pass that on as levels if nothing is
	// found under the next key.
	saved = {};
	VantoUtil::getValueFromUserDefault(levelsKey, VantoUtil::Map, saved);
	if(const Params& levels = saved.map(); !levels.empty())
	{
		data.hounouLv = valueOf(levels, "hounouLv").number();
		data.cItemLv = valueOf(levels, "cItemLv").number();
		data.feedLv = valueOf(levels, "feedLv").number();
	}
	else
	{
		data.hounouLv = data.cItemLv = data.feedLv = 1;
		saveGameData();
	}

	// Only what was never saved begins now: recovery and rewards earned while away must survive a restart.
	const int now = static_cast<int>(Clock::unixTime());
	for(const TimeStamp& stamp : timeStamps)
	{
		// A stamp of 0 counts as never saved.
		const int value = VantoUtil::getIntValueUserDefault(stamp.key);
		data.*stamp.member = value ? value : now - stamp.secondsBefore;
	}

	saved = {};
	VantoUtil::getValueFromUserDefault(superModeKey, VantoUtil::Map, saved);
	if(const Params& mode = saved.map(); !mode.empty())
	{
		data.superCharaId = valueOf(mode, "charaId").number();
		data.superCount = valueOf(mode, "count").number();
		data.superPrevCharaId = valueOf(mode, "prevCharaId").number();
	}
	else
	{
		data.superCharaId = data.superCount = data.superPrevCharaId = 0;
		saveCharaSuperModeState();
	}

	data.rouletteDifficulty = savedDifficulty;
	// An event handed over in an earlier run is dropped, so that it can't be taken for one of this
	// run.
	resetCrossSceneInfo();
}

int VantoGameData::getGameMoney()
{
	return sharedManager().gameMoney;
}

void VantoGameData::setGameMoney(int amount)
{
	sharedManager().gameMoney = amount;
	savedMoney = amount;
}

int VantoGameData::addGameMoney(int delta)
{
	// Money stops at 0: 300 less 500 leaves 0, not -200. Whoever takes a price has to check
	// beforehand that there is enough, since a shortfall isn't reported.
	setGameMoney(std::max(VantoUtil::addInRange(getGameMoney(), delta), 0));
	return getGameMoney();
}

int VantoGameData::getCurrentWorldLine()
{
	return sharedManager().currentWorldLine;
}

void VantoGameData::setCurrentWorldLine(int worldLine)
{
	sharedManager().currentWorldLine = worldLine;
	savedWorldLine = worldLine;
}

int VantoGameData::getSelectedChapId()
{
	// A value below 1, as before any choice, counts as the first chapter.
	return std::max(savedChapter.get(), 1);
}

void VantoGameData::setSelectedChapId(int chapter)
{
	savedChapter = chapter;
}

int VantoGameData::getInternalGameVersion()
{
	return internalGameVersion;
}

void VantoGameData::saveGameData()
{
	const VantoGameData& data = sharedManager();
	// The three levels are written as one map, so all of them must be loaded before one is changed
	// and saved.
	VantoUtil::setValueToUserDefault(levelsKey,
		Params{{"hounouLv", data.hounouLv}, {"cItemLv", data.cItemLv}, {"feedLv", data.feedLv}}, VantoUtil::Map);
}

void VantoGameData::saveCharaSuperModeState()
{
	const VantoGameData& data = sharedManager();
	VantoUtil::setValueToUserDefault(superModeKey,
		Params{{"charaId", data.superCharaId}, {"count", data.superCount}, {"prevCharaId", data.superPrevCharaId}},
		VantoUtil::Map);
}

GAME_EVENT_CONFIG VantoGameData::getEventConfig()
{
	GAME_EVENT_CONFIG config;
	Data saved;
	if(!VantoUtil::getValueFromUserDefault(eventConfigKey, VantoUtil::Map, saved))
	{
		// The first call writes the defaults into the save, so later calls find something there.
		setEventConfig(config);
		return config;
	}
	// Switches, speeds and volumes share the same bounds: 12 is read as 7, and -1 as 0.
	for(const ConfigField& field : configFields)
		config.*field.member = std::clamp(valueOf(saved.map(), field.name).number(), 0, highestSetting);
	return config;
}

void VantoGameData::setEventConfig(const GAME_EVENT_CONFIG& config)
{
	Params map;
	for(const ConfigField& field : configFields)
		map[std::string(field.name)] = config.*field.member;
	VantoUtil::setValueToUserDefault(eventConfigKey, map, VantoUtil::Map);
}

void VantoGameData::setRouletteDifficulty(int difficulty)
{
	sharedManager().rouletteDifficulty = difficulty;
	savedDifficulty = difficulty;
}

int VantoGameData::getHouchiFastItemCount()
{
	return savedFastItems;
}

void VantoGameData::addFastItemCount(int delta)
{
	// Anything above the maximum is lost: 5 and 3 more make 6.
	savedFastItems = std::min(VantoUtil::addInRange(savedFastItems, delta), fastItemMaximum);
}

int VantoGameData::getHounouMax(int level)
{
	// Level 3 gives 11. With -1 the level that the player has reached counts.
	return goodsLevel(Offering, level) * 2 + 5;
}

int VantoGameData::getHouchiAppearMax(int level)
{
	return goodsLevel(IdleRewards, level) * 2 + 5;
}

int VantoGameData::getReiroCount(int level)
{
	const int reached = goodsLevel(Furnace, level);
	// Levels 2, 5 and 8 each add one: level 4 still gives 6, level 5 gives 7.
	return reached < 2 ? 5 : reached < 5 ? 6 : reached < 8 ? 7 : 8;
}

int VantoGameData::getReiroOneParticleMoney(int level)
{
	constexpr std::array money = {500, 800, 1000, 1400, 1800, 2000, 2300, 2600, 2800, 3000};
	// The level itself is the index: 0 gives 500, 9 gives 3000, and from 10 on it is 3500.
	return entry(money, goodsLevel(Furnace, level), 3500);
}

int VantoGameData::getHouchiAppearLvV3()
{
	return std::max(savedIdleLevel.get(), 1);
}

int VantoGameData::getReiroLv_V3()
{
	return std::max(savedFurnaceLevel.get(), 1);
}

int VantoGameData::getHouchiAppearMaxV3()
{
	// The level is at least 1, so this is never below 5; level 3 gives 15.
	return getHouchiAppearLvV3() * 5;
}

int VantoGameData::getReiroAdditionalPrice_V3(int level)
{
	constexpr std::array prices = {0, 0, 15000, 30000, 70000, 120000};
	// Here the saved level is taken as it is, without being raised to 1; 0 and 1 both add nothing.
	// Level 5 adds 120000, and a level beyond the table adds 0.
	return entry(prices, level == -1 ? savedFurnaceLevel.get() : level, 0);
}

bool VantoGameData::isHarunoValid()
{
	return isStageCleared(15, 4);
}

int VantoGameData::getHarunoMaxLv()
{
	// The highest stage is asked first, since the first one found cleared decides.
	if(isStageCleared(15, 9))
		return 10;
	if(isStageCleared(15, 8))
		return 9;
	// Stages 4 to 7 bring two levels each: stage 4 gives 2, stage 7 gives 8. Stages 8 and 9 add
	// only one each and are handled above.
	for(int stage = 7; stage >= 4; --stage)
		if(isStageCleared(15, stage))
			return (stage - 3) * 2;
	return 0;
}

int VantoGameData::getCurrentHarunoLv()
{
	return std::max(savedHarunoLevel.get(), 1);
}

void VantoGameData::setHarunoLv(int level)
{
	savedHarunoLevel = level;
}

int VantoGameData::getHarunoLvRequirePower(int level)
{
	constexpr std::array money = {
		1500000, 2000000, 3000000, 4000000, 5000000, 6000000, 7000000, 8000000, 10000000, 12000000, 15000000};
	// Level 1 takes the first price, 1500000, and level 11 the last. Any level outside 1 to 11
	// costs as much as the last, so 0 isn't cheap either.
	return entry(money, level - 1, money.back());
}

bool VantoGameData::isWorldLine_1_Clear()
{
	constexpr int lastPage = 14;
	return ItemManager::sharedManager().isHarunote(lastPage);
}

bool VantoGameData::isWorldLine_2_Clear()
{
	return isStageCleared(8, 11);
}

void VantoGameData::saveEventInfoForCrossScene(int eventCase, std::string_view eventFilePath, std::string_view context)
{
	// There is one place for this, so a second event replaces the first.
	VantoUtil::setValueToUserDefault(handOverKey,
		Params{{"eventCase", eventCase}, {"eventFilePath", eventFilePath}, {"context", context}}, VantoUtil::Map);
}

Params VantoGameData::getEventInfoForCrossScene()
{
	Data saved;
	VantoUtil::getValueFromUserDefault(handOverKey, VantoUtil::Map, saved);
	// Reading doesn't remove it: the same event is answered again until resetCrossSceneInfo is
	// called.
	return saved.map();
}

void VantoGameData::resetCrossSceneInfo()
{
	VantoUtil::removeValueFromUserDefault(handOverKey, VantoUtil::Map);
}
