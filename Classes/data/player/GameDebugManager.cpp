/*
 * Puts the game into chosen states for trying things out. Switches are turned on by name; the
 * other methods overwrite saved stocks, events, tales, quests and tutorials, singly or in whole
 * ranges. Some writes go straight to the saves of other managers, past their methods, and the
 * stock groups therefore let ItemManager load its items again afterwards. The methods for states
 * of the story combine such groups with single steps, and there the order matters.
 */
#include "GameDebugManager.h"

#include "CharaManager.h"
#include "CreationManager.h"
#include "EventManager.h"
#include "Files.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "MasterTable.h"
#include "QuestManager.h"
#include "Random.h"
#include "ShopManager.h"
#include "VantoGameData.h"

#include <algorithm>
#include <fstream>

using Debug = GameDebugManager;

namespace {
// References and not copies: what is written through them lands in the managers' own saves.
const SavedFamily<int>& stocks = ItemManager::savedStocks;
const SavedFamily<int>& events = EventManager::savedEvents;
const SavedFamily<int>& tales = CreationManager::savedStates;
const SavedFamily<int>& tutorials = VantoGameData::savedTutorials;

constexpr int firstTool = 100;
constexpr int lastTool = 159;
constexpr int lastTale = 100;
constexpr int lastStage = 30;
constexpr int told = MTG_INFO::Done;

// Both ends are included. The managers do not notice these writes, so a caller has to refresh
// whatever they hold in memory.
void save(const SavedFamily<int>& family, int first, int last, int value)
{
	for(int id = first; id <= last; ++id)
		family[id] = value;
}

// Removes the entries instead of writing 0, so they are as if never saved.
void forget(const SavedFamily<int>& family, int first, int last)
{
	for(int id = first; id <= last; ++id)
		family[id].remove();
}

std::vector<int> allCards()
{
	std::vector<int> ids;
	for(const MasterRow& row : MasterTable("csv_data/kt_master.vobin"))
		ids.push_back(row.number(0));
	return ids;
}

// Asks isWanted once for each card, in the order of the table, and only if the card's data exists.
// obtainNineWords relies on this, because its condition changes as it is asked.
template <class Wanted>
void obtainCards(Wanted isWanted)
{
	KotodamaManager& manager = KotodamaManager::sharedManager();
	for(const int id : allCards())
		if(const KOTODAMA_INFO* card = KotodamaManager::getKotodamaInfoFromId(id); card && isWanted(*card))
			manager.onObtainKotodama(id);
}

// The first ones that are learnt.
void obtainNineWords()
{
	// The list shrinks while the cards are gone through. The first card with "maamaa" removes that
	// word and is obtained; a second one finds nothing to remove and is passed over.
	std::vector<std::string> words = {
		"orenagi", "baibai", "mittomo", "nandayo", "konoyaro", "maamaa", "mikotoda", "tekika", "daijobuka"};
	// Each once, though several cards may have it.
	obtainCards([&](const KOTODAMA_INFO& card) { return std::erase(words, card.fileKey) > 0; });
}

// Chapter 0 stands for all: it runs from 0 to 3, while 2 runs from 2 to 2. Stages go from 0 to 30,
// both included.
void setQuests(int chapter, int progress)
{
	const int first = chapter;
	const int last = chapter ? chapter : 3;
	for(int one = first; one <= last; ++one)
		for(int stage = 0; stage <= lastStage; ++stage)
			QuestManager::setQuestStageProgress(one, stage, progress);
}
}

// Ties each name to the member that it switches. The number in the type has to equal the number of
// rows: a row too few would leave an empty member pointer, and init writes through every one.
const std::array<GameDebugManager::Switch, 19> GameDebugManager::switches = {{
	{"battleClearButton", &Debug::battleClearButton},
	{"skipChapterJingle", &Debug::skipChapterJingle},
	{"emptyStageMap", &Debug::emptyStageMap},
	{"fixedActCounts", &Debug::fixedActCounts},
	{"showAreaIds", &Debug::showAreaIds},
	{"strongestMode", &Debug::strongestMode},
	{"mtgSkipButton", &Debug::mtgSkipButton},
	{"freeOfferings", &Debug::freeOfferings},
	{"expSuperUp", &Debug::expSuperUp},
	{"expMinimum", &Debug::expMinimum},
	{"eventReloadButtons", &Debug::eventReloadButtons},
	{"fastEvents", &Debug::fastEvents},
	{"eventSkipButton", &Debug::eventSkipButton},
	{"questDebugButtons", &Debug::questDebugButtons},
	{"eventBattleReloadButton", &Debug::eventBattleReloadButton},
	{"richMode", &Debug::richMode},
	{"skipFirstStartInfo", &Debug::skipFirstStartInfo},
	{"showDebugEntry", &Debug::showDebugEntry},
	{"gachaStockAtStart", &Debug::gachaStockAtStart},
}};

GameDebugManager& GameDebugManager::sharedManager()
{
	static Ref<GameDebugManager> manager(new GameDebugManager);
	return *manager;
}

// Turns every switch off, which is also the only way back here after turnOn.
bool GameDebugManager::init()
{
	for(const Switch& one : switches)
		this->*one.value = 0;
	return true;
}

// The name has to match exactly. For an unknown one nothing changes and the answer is false.
bool GameDebugManager::turnOn(std::string_view name)
{
	const auto found =
		std::find_if(switches.begin(), switches.end(), [=](const Switch& one) { return one.name == name; });
	if(found == switches.end())
		return false;
	this->*found->value = 1;
	return true;
}

// --- Whole groups

void GameDebugManager::debugObtainAllDiary()
{
	save(ItemManager::savedPages, 0, ItemManager::lastPageOfFirstPart, 1);
}

// Sets the stock of the ids 0 to 98 to 30 whatever it was before, then loads the items again so
// that memory agrees with the save.
void GameDebugManager::debugObtainAllSozai()
{
	save(stocks, 0, 98, 30);
	ItemManager::loadItemMasterData();
}

void GameDebugManager::debugObtainAllInst()
{
	save(stocks, firstTool, lastTool, 30);
	ItemManager::loadItemMasterData();
}

// Runs from 0 through the last tool, so it also covers 99, which neither of the two groups above
// fills.
void GameDebugManager::debugClearAllItem()
{
	forget(stocks, 0, lastTool);
	ItemManager::loadItemMasterData();
}

// Goes by the event table and not by a range, so only ids that exist there are written.
void GameDebugManager::debugObtainAllEvent()
{
	for(const EVENT_INFO& event : EventManager::sharedManager().getEventMasterData(-1, -1))
		events[event.eventId] = 1;
}

void GameDebugManager::debugClearAllEvent()
{
	for(const EVENT_INFO& event : EventManager::sharedManager().getEventMasterData(-1, -1))
		events[event.eventId].remove();
}

void GameDebugManager::debugOpenAllQuest(int chapter)
{
	setQuests(chapter, QUEST_STAGE_INFO::Open);
}

// Clearing means won here: the stages are marked as cleared. In debugClearAllItem and
// debugClearAllEvent the same word means that the entries are removed.
void GameDebugManager::debugClearAllQuest(int chapter)
{
	setQuests(chapter, QUEST_STAGE_INFO::Cleared);
}

void GameDebugManager::debugObtainAllMtgDone()
{
	save(tales, 1, lastTale, told);
}

// Writes the same tales as debugObtainAllMtgDone but with state 1, so calling it after that one
// takes finished tales back.
void GameDebugManager::debugObtainAllRecipe()
{
	save(tales, 1, lastTale, 1);
}

void GameDebugManager::debugObtainAllKt()
{
	for(const int id : allCards())
		KotodamaManager::sharedManager().onObtainKotodama(id);
}

void GameDebugManager::debugClearAllTutorial()
{
	forget(tutorials, 0, 29);
}

void GameDebugManager::debugReset_KizunaPowerUp()
{
	CharaManager& characters = CharaManager::sharedManager();
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
	{
		CharaManager::setCharaKizunaPowerUpFlag(charaId, 0);
		characters.change(
			charaId, [](CHARA_MASTER_BASE_INFO& record) { record.add_Hp = record.add_Atk = record.add_Dfc = 0; });
	}
}

// --- States of the story

void GameDebugManager::debug_ForMtgCreation()
{
	// Used as a divisor, so a tool gets at most 4, and may get none.
	constexpr int mostTools = 5;
	debugObtainAllSozai();
	for(const SHOP_INST_INFO& tool : ShopManager::sharedManager().shopInstList())
		stocks[tool.itemId] = Random::next() % mostTools;
	// Only tales without a state are given one; those that are further along keep theirs.
	for(int taleId = 1; taleId <= lastTale; ++taleId)
		if(!CreationManager::getMtgState(taleId))
			tales[taleId] = 1;
}

void GameDebugManager::debugRepro_BeforeTsumuHisa()
{
	save(tutorials, 1, 12, 1);
	ItemManager::addItem(1, 2);
	ItemManager::setItemStock(2, 2);
	for(const int tool : {100, 101, 102})
		ItemManager::addItem(tool, 2);
	CreationManager::setMtgState(1, told);
	CreationManager::setMtgState(2, told);
	// Tale 3 is opened but not told, unlike the two before it: this is the point at which the
	// state stops.
	CreationManager::setMtgState(3, MTG_INFO::Opened);
	for(const int stage : {1, 2, 3})
		QuestManager::setQuestStageProgress(1, stage, QUEST_STAGE_INFO::Cleared);
	obtainNineWords();
}

void GameDebugManager::debugRepro_AfterIbuki()
{
	// Has to come first. It sets fixed stocks for the ids 0 to 98 and would wipe out what the loop
	// below adds to the ids 1 to 20.
	debugObtainAllSozai();
	for(int material = 1; material <= 20; ++material)
		ItemManager::addItem(material, 20);
	for(int tool = firstTool; tool <= 110; ++tool)
		ItemManager::addItem(tool, 1);
	for(int charaId = 1; charaId <= 6; ++charaId)
		CharaManager::joinNewChara(charaId, -1);
	for(int taleId = 1; taleId <= 13; ++taleId)
		CreationManager::setMtgState(taleId, told);
	for(int stage = 1; stage <= 11; ++stage)
		QuestManager::setQuestStageProgress(1, stage, QUEST_STAGE_INFO::Cleared);
	obtainNineWords();
	save(tutorials, 1, 26, 1);
}

// Does nothing once the first world line is cleared. Otherwise it fills in all that comes before
// that point.
void GameDebugManager::debugBeforeClearWorldLine1()
{
	constexpr int lastLevel = 20;
	if(VantoGameData::isWorldLine_1_Clear())
		return;
	CharaManager& characters = CharaManager::sharedManager();
	characters.initData();
	// Set before items and tales are loaded, so that whatever depends on the world line there sees
	// 0.
	VantoGameData::setCurrentWorldLine(0);
	ItemManager::loadItemMasterData();
	// Goes through the loaded table, so it needs the loading just above; each item in it ends up
	// with a stock of 5.
	for(const auto& [itemId, item] : ItemManager::sharedManager().itemTable())
		ItemManager::setItemStock(itemId, 5);
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
	{
		characters.change(charaId, [](CHARA_MASTER_BASE_INFO& record) { record.loveLevel = lastLevel; });
		CharaManager::joinNewChara(charaId, -1);
	}
	for(int page = 1; page <= ItemManager::lastPageOfFirstPart; ++page)
		ItemManager::addHarunote(page);
	// With 0 this marks the stages of all chapters as cleared.
	debugClearAllQuest(0);
	save(tutorials, 1, 40, 1);
	for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(0, 0, false, -1))
		CreationManager::setMtgState(tale.id, told);
	// Leaves out cards of other world lines and those that belong to sub characters.
	obtainCards([](const KOTODAMA_INFO& card) {
		return card.worldLine == 0 && !CharaManager::isSubCharacter(card.ownerCharaId);
	});
}

// Opens the file anew for each text and closes it at the end of the statement, so earlier lines
// are already written if the game stops later. When the file can't be opened the text is dropped
// without a word.
void GameDebugManager::writeZm2Debug(const std::string& text)
{
	std::ofstream(files::writable() + "debug_zm1.txt", std::ios::app) << text << '\n';
}
