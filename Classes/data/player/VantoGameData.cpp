/*
 * Keeps the player's general state in saved values: money, world line, chapter, settings, time
 * stamps and the levels of facilities. initGameData fills in what a save lacks and mends what
 * can't be right, so it belongs before the other methods at a start. Getters bring many values
 * into range as they read them, while most setters store what they are given. Small records are
 * saved as maps of names and numbers by asMap and read back by fromMap, and limits and prices come
 * from formulas and tables by level.
 */
#include "VantoGameData.h"

#include "Clock.h"
#include "HomeFacilityManager.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "QuestManager.h"
#include "Saved.h"
#include "ShopManager.h"
#include "VantoUtil.h"

#include <algorithm>
#include <array>
#include <limits>

namespace {
constexpr int firstMoney = 999999;
constexpr uint32_t secondsOfDay = 86400;
constexpr int internalGameVersion = 54;

// The story's speeds and volumes end here, wherever the save comes from.
constexpr int highestSetting = 7;

const Saved<int> savedMoney("SAVED_KEY_GAME_MONEY", firstMoney);
const Saved<int> savedWorldLine("SAVED_KEY_CURRENT_WORLD_LINE");
const Saved<int> savedChapter("SAVED_KEY_SELECTED_CHAP_ID");
const Saved<int> savedFastItems("SAVED_KEY_HOUCHI_FAST_COUNT");
const Saved<int> savedIdleLevel("SAVED_KEY_SHOME_HOUCHI_LV");
const Saved<int> savedFurnaceLevel("SAVED_KEY_SHOME_REIRO_LV");
const Saved<int> savedHarunoLevel("HARULV");
const Saved<Params> savedLevels("SAVED_KEY_GAME_SAVE_DATA");
const Saved<Params> savedSuperMode("SAVED_KEY_CHARA_SUPER_MODE_INFO");
const Saved<Params> savedHandOver("SAVED_KEY_PLAY_EVENT_INFO");

// One number of a record that is saved as a map.
template <class Record>
struct Field
{
	// The name is the key in the save, so changing it would lose what players have stored under
	// it. The member pointer lets the same loop write and read different records.
	std::string_view name;
	int Record::*member = nullptr;
};

constexpr std::array superModeFields = {Field<CHARA_SUPER_MODE>{"charaId", &CHARA_SUPER_MODE::charaId},
	Field<CHARA_SUPER_MODE>{"count", &CHARA_SUPER_MODE::count},
	Field<CHARA_SUPER_MODE>{"prevCharaId", &CHARA_SUPER_MODE::prevCharaId}};

constexpr std::array configFields = {
	Field<GAME_EVENT_CONFIG>{"isAutoPage", &GAME_EVENT_CONFIG::isAutoPage},
	Field<GAME_EVENT_CONFIG>{"debugFastPage", &GAME_EVENT_CONFIG::debugFastPage},
	Field<GAME_EVENT_CONFIG>{"textSpeedType", &GAME_EVENT_CONFIG::textSpeedType},
	Field<GAME_EVENT_CONFIG>{"autoPageSpeedType", &GAME_EVENT_CONFIG::autoPageSpeedType},
	Field<GAME_EVENT_CONFIG>{"seVolume", &GAME_EVENT_CONFIG::seVolume},
	Field<GAME_EVENT_CONFIG>{"bgmVolume", &GAME_EVENT_CONFIG::bgmVolume},
	Field<GAME_EVENT_CONFIG>{"voiceVolume", &GAME_EVENT_CONFIG::voiceVolume},
};

template <class Record, size_t count>
Params asMap(const Record& record, const std::array<Field<Record>, count>& fields)
{
	Params map;
	for(const Field<Record>& field : fields)
		map[std::string(field.name)] = record.*field.member;
	return map;
}

// Until settings are saved, the map made from a newly built record stands in for them.
const Saved<Params> savedEventConfig("SAVED_KEY_EVENT_CONFIG", asMap(GAME_EVENT_CONFIG(), configFields));

template <class Record, size_t count>
Record fromMap(const Params& map, const std::array<Field<Record>, count>& fields)
{
	Record record;
	for(const Field<Record>& field : fields)
		record.*field.member = valueOf(map, field.name).number();
	return record;
}

// Without its home the game could not begin. A lost place is found again from what the player has played: it is no
// reason to send anyone back to the first chapter.
void findPlaceInStory()
{
	// The chapter is mended before the world line, because a lost world line is worked out from
	// the selected chapter.
	if(savedChapter.isDamaged())
		savedChapter = QuestManager::getLatestChapterNumber();
	if(!savedWorldLine.exists() || savedWorldLine < 0 || savedWorldLine >= WorldLine::count)
		savedWorldLine = WorldLine::ofChapter(VantoGameData::getSelectedChapId());
}

// Only what was never saved begins now: recovery and rewards earned while away survive a restart.
void startClocks()
{
	const auto begin = [](const Saved<int>& stamp, uint32_t moment) {
		// A stamp of 0 counts as never saved; one that is set already is left alone.
		if(!stamp)
			stamp = static_cast<int>(moment);
	};
	const auto now = static_cast<uint32_t>(Clock::unixTime());
	for(const Saved<int>& stamp :
		{VantoGameData::materialTimeStamp, VantoGameData::feedTimeStamp, VantoGameData::superTimeStamp})
		begin(stamp, now);
	// These start a full day back, so 86400 seconds have already passed on them when the game is
	// first played.
	for(const Saved<int>& stamp : {VantoGameData::adWatchTimeStamp1, VantoGameData::adWatchTimeStamp2})
		begin(stamp, now - secondsOfDay);
}

// A level as asked for, or the one that the player has reached, never above the goods' highest.
int goodsLevel(int kind, int level)
{
	const SHOP_ITEM_INFO* goods = ShopManager::sharedManager().getShopItemInfoFromKind(kind);
	// When the shop has no goods of this kind there is no reached level either, and -1 becomes 0.
	if(!goods)
		return std::max(level, 0);
	return std::min(level == -1 ? goods->level : level, goods->maxLevel);
}

template <class Table>
int entry(const Table& table, int index, int otherwise)
{
	// The index is checked before the cast, as a negative one would turn into a huge unsigned
	// number.
	return index >= 0 && index < static_cast<int>(table.size()) ? table[static_cast<size_t>(index)] : otherwise;
}
}

const Saved<int> VantoGameData::saveVersion("SAVED_KEY_INTERNAL_GAME_VER");
const Saved<int> VantoGameData::agreedVersion("SKATA");
const Saved<int> VantoGameData::helpIsExplained("SAVED_KEY_HOME_HELP_TOLD");
const Saved<int> VantoGameData::materialTimeStamp("SAVED_KEY_HOME_MATERIAL_TIME_STAMP");
const Saved<int> VantoGameData::feedTimeStamp("SAVED_KEY_HOME_FEED_TIME_STAMP");
const Saved<int> VantoGameData::superTimeStamp("SAVED_KEY_CHARA_SUPER_TIME_STAMP");
const Saved<int> VantoGameData::adWatchTimeStamp1("SAVED_KEY_AD_WATCH_TIME_STAMP_1");
const Saved<int> VantoGameData::adWatchTimeStamp2("SAVED_KEY_AD_WATCH_TIME_STAMP_2");
const Saved<int> VantoGameData::rouletteDifficulty("SKDIFF");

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

	if(!savedMoney.exists())
		savedMoney = firstMoney;
	// Nobody owes anything: what is below zero has only its sign wrong.
	else if(savedMoney < -1)
		savedMoney = -std::max(savedMoney.get(), -std::numeric_limits<int>::max());
	findPlaceInStory();
	// Nothing here reads them, but they belong to a save.
	if(!savedLevels.exists())
		savedLevels = {{"hounouLv", 1}, {"cItemLv", 1}, {"feedLv", 1}};
	startClocks();
	if(!savedSuperMode.exists())
		saveCharaSuperModeState({});
	// A story handed from one scene to the next doesn't outlive a restart.
	resetCrossSceneInfo();
}

int VantoGameData::getGameMoney()
{
	return savedMoney;
}

void VantoGameData::setGameMoney(int amount)
{
	savedMoney = amount;
}

int VantoGameData::addGameMoney(int delta)
{
	// Spending more than there is leaves 0: 300 and a delta of -500 give 0, not -200.
	setGameMoney(std::max(VantoUtil::addInRange(getGameMoney(), delta), 0));
	return getGameMoney();
}

int VantoGameData::helpOut(int needed)
{
	constexpr int enoughForAStage = 3000;
	// Fills the purse up to 3000 or to what is needed, whichever is more, and answers what was
	// added. With 1200 in hand, a need of 5000 brings 3800 and a need of 2000 brings 1800; with
	// 6000 either brings nothing.
	const int help = std::max(std::max(enoughForAStage, needed) - getGameMoney(), 0);
	addGameMoney(help);
	return help;
}

int VantoGameData::getCurrentWorldLine()
{
	return savedWorldLine;
}

void VantoGameData::setCurrentWorldLine(int worldLine)
{
	// Stored before the tables are loaded again, so that a loader asking for the current world
	// line gets the new one.
	savedWorldLine = worldLine;
	// What differs from line to line.
	ItemManager::loadItemMasterData();
	KotodamaManager::sharedManager().loadAllKtComboInfo();
	HomeFacilityManager::sharedManager().loadHomeFacilityMasterData();
}

int VantoGameData::getSelectedChapId()
{
	// A chapter of 0, as before the first choice, reads as chapter 1.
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

CHARA_SUPER_MODE VantoGameData::getCharaSuperModeState()
{
	const auto mode = fromMap(savedSuperMode, superModeFields);
	// Who has nothing left to give has ended.
	return mode.charaId && mode.count <= 0 ? CHARA_SUPER_MODE{0, 0, mode.charaId} : mode;
}

void VantoGameData::saveCharaSuperModeState(const CHARA_SUPER_MODE& mode)
{
	savedSuperMode = asMap(mode, superModeFields);
}

GAME_EVENT_CONFIG VantoGameData::getEventConfig()
{
	if(!savedEventConfig.exists())
		setEventConfig({});
	auto config = fromMap(savedEventConfig, configFields);
	// Only the answer is brought into the range of 0 to 7; the saved map keeps its numbers until
	// setEventConfig writes it.
	for(const auto& field : configFields)
		config.*field.member = std::clamp(config.*field.member, 0, highestSetting);
	// Without a speed nothing would ever be typed.
	for(int* speed : {&config.textSpeedType, &config.autoPageSpeedType})
		*speed = std::max(*speed, 1);
	return config;
}

void VantoGameData::setEventConfig(const GAME_EVENT_CONFIG& config)
{
	savedEventConfig = asMap(config, configFields);
}

int VantoGameData::getHouchiFastItemCount()
{
	return savedFastItems;
}

void VantoGameData::addFastItemCount(int delta)
{
	// What goes beyond fastItemMaximum is lost.
	savedFastItems = std::min(VantoUtil::addInRange(savedFastItems, delta), fastItemMaximum);
}

int VantoGameData::getHounouMax(int level)
{
	// Two more for each level on top of 5: level 3 gives 11.
	return goodsLevel(SHOP_ITEM_INFO::Offering, level) * 2 + 5;
}

int VantoGameData::getHouchiAppearMax(int level)
{
	return goodsLevel(SHOP_ITEM_INFO::IdleRewards, level) * 2 + 5;
}

int VantoGameData::getReiroCount(int level)
{
	const int reached = goodsLevel(SHOP_ITEM_INFO::Furnace, level);
	// Below level 2 there are 5, from level 2 on 6, from level 5 on 7, and from level 8 on 8.
	return reached < 2 ? 5 : reached < 5 ? 6 : reached < 8 ? 7 : 8;
}

int VantoGameData::getReiroOneParticleMoney(int level)
{
	constexpr std::array money = {500, 800, 1000, 1400, 1800, 2000, 2300, 2600, 2800, 3000};
	// The table starts at level 0 with 500 and ends at level 9 with 3000; from level 10 on it is
	// 3500.
	return entry(money, goodsLevel(SHOP_ITEM_INFO::Furnace, level), 3500);
}

int VantoGameData::getHouchiAppearLvV3()
{
	return std::max(savedIdleLevel.get(), 1);
}

void VantoGameData::setHouchiAppearLvV3(int level)
{
	savedIdleLevel = level;
}

int VantoGameData::getReiroLv_V3()
{
	return std::max(savedFurnaceLevel.get(), 1);
}

void VantoGameData::setReiroLv_V3(int level)
{
	savedFurnaceLevel = level;
}

int VantoGameData::getHouchiAppearMaxV3()
{
	// The level is at least 1, so this is never below 5; level 3 gives 15.
	return getHouchiAppearLvV3() * 5;
}

int VantoGameData::getReiroAdditionalPrice_V3(int level)
{
	constexpr std::array prices = {0, 0, 15000, 30000, 70000, 120000};
	// The index is the level itself: level 2 costs 15000 and level 5 costs 120000. Levels outside
	// the table cost 0.
	return entry(prices, level == -1 ? savedFurnaceLevel.get() : level, 0);
}

bool VantoGameData::isHarunoValid()
{
	return QuestManager::isStageCleared(15, 4);
}

int VantoGameData::getHarunoMaxLv()
{
	if(QuestManager::isStageCleared(15, 9))
		return 10;
	if(QuestManager::isStageCleared(15, 8))
		return 9;
	// Goes down from stage 7, so the furthest cleared stage decides: stage 7 allows level 8, stage
	// 6 level 6, stage 5 level 4 and stage 4 level 2. Stages 8 and 9 above add just one level
	// each.
	for(int stage = 7; stage >= 4; --stage)
		if(QuestManager::isStageCleared(15, stage))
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
	// Level 1 is the first entry, hence the 1 taken off. Level 11 needs 15000000, and so does
	// whatever lies outside the table.
	return entry(money, level - 1, money.back());
}

bool VantoGameData::isWorldLine_1_Clear()
{
	return ItemManager::isHarunote(ItemManager::lastPageOfFirstPart);
}

bool VantoGameData::isWorldLine_2_Clear()
{
	return QuestManager::isStageCleared(8, 11);
}

void VantoGameData::saveEventInfoForCrossScene(int eventCase, std::string_view eventFilePath, std::string_view context)
{
	// The whole map is replaced, so nothing of an earlier hand-over remains.
	// getEventInfoForCrossScene reads these same three keys, and they have to match.
	savedHandOver = {{"eventCase", eventCase}, {"eventFilePath", eventFilePath}, {"context", context}};
}

EVENT_HAND_OVER VantoGameData::getEventInfoForCrossScene()
{
	const Params saved = savedHandOver;
	return {
		valueOf(saved, "eventCase").number(), valueOf(saved, "eventFilePath").text(), valueOf(saved, "context").text()};
}

void VantoGameData::resetCrossSceneInfo()
{
	savedHandOver.remove();
}
