/*
 * Keeps the progress of quests, the party and the state of the quest being played. Progress, rare
 * items, the latest clear and the party are read from and written to the save at each call. The
 * running quest lives in members, of which only the point to continue from is saved, as text.
 * initQuestSaveData begins a quest and reads that point back; clearSavedQuestState wipes both.
 */
#include "QuestManager.h"

#include "CharaManager.h"
#include "GameDebugManager.h"
#include "MasterTable.h"
#include "Random.h"
#include "Saved.h"

#include <algorithm>

namespace {
constexpr std::string_view deckKey = "SAVED_KEY_QUEST_DECK_CHARA_IDS";
constexpr std::string_view continueKey = "SAVED_KEY_QUEST_CONTINUE_INFO";
constexpr std::string_view latestClearKey = "SAVED_KEY_QUEST_LATEST_CLEAR_KEY";
constexpr int firstChapterOfSubCharacters = 4;
constexpr int mainCharacters = 12;
constexpr int phraseWidth = 5;

struct Chapter
{
	std::string_view title;
	std::string_view map;
};

// The index is the chapter's number, so the order matters. The empty row at 0 also serves every
// number outside 1 to 15.
constexpr std::array chapters = {
	Chapter{},
	Chapter{"一章 近畿編", "kinki"},
	Chapter{"二章 関東編", "kanto"},
	Chapter{"三章 東京編", "tokyo"},
	Chapter{"四章 平安編", "heian"},
	Chapter{"五章 紫沢編", "shizawa"},
	Chapter{"六章 平安京編 甲", "heiankyo"},
	Chapter{"七章 平安京編 乙", "heiankyo"},
	Chapter{"八章 鬼討編", "kimetsu"},
	Chapter{"九章 紫春編", "shiharu"},
	Chapter{"十章 奈良編", "kumo"},
	Chapter{"十一章 始動編", "restart"},
	Chapter{"十二章 陰陽編", "restart"},
	Chapter{"十三章 救済編", "kimetsu"},
	Chapter{"終章 深愛編", "shiharu"},
	Chapter{"エピローグ", "shiharu"},
};

const Chapter& chapterRow(int chapter)
{
	return chapters[chapter > 0 && chapter < std::ssize(chapters) ? static_cast<size_t>(chapter) : 0];
}

Saved<int> savedProgress(int chapter, int stage)
{
	// The underscore between the numbers keeps chapter 1 stage 12 apart from chapter 11 stage 2.
	return Saved<int>("SAVED_KEY_QUEST_CLEAR_STATE_" + std::to_string(chapter) + "_" + std::to_string(stage));
}

// The two numbers stand side by side: chapter 1 stage 12 and chapter 11 stage 2 share their key.
Saved<int> savedRareItem(int chapter, int stage)
{
	return Saved<int>("SKQORIK" + std::to_string(chapter) + std::to_string(stage));
}

// The last chapter whose first stage is open, without a gap from `first` on.
int lastOpenChapter(int first)
{
	// The loop stops one past the last open chapter, hence the subtraction at the end. From 1 with
	// chapters 1 to 3 open it stops at 4 and answers 3; if the first is closed already, the answer
	// is one less than `first`.
	int chapter = first;
	while(chapter <= QuestManager::chapterCount && QuestManager::getQuestStageProgress(chapter, 1))
		++chapter;
	return chapter - 1;
}

// Three different numbers from 1 to 5, in the order in which they are drawn.
std::array<int, 3> drawActCounts()
{
	// The places not yet filled hold 0, which is never drawn, so searching the whole array finds
	// only real repeats. A repeat fills nothing and is drawn again.
	std::array<int, 3> counts = {};
	for(size_t filled = 0; filled < counts.size();)
	{
		const int drawn = Random::next() % 5 + 1;
		if(std::find(counts.begin(), counts.end(), drawn) == counts.end())
			counts[filled++] = drawn;
	}
	return counts;
}
}

QuestManager& QuestManager::sharedManager()
{
	static Ref<QuestManager> manager(new QuestManager);
	return *manager;
}

void QuestManager::initData()
{
	phraseCounter = 0;
	finishedQuestCount = 0;
	initQuestSaveData(0, 0);
	// This opens the first stage of a new save; further progress there is left as it is.
	setQuestStageProgress(1, 1, 1);
	// The deck is empty only when none was ever saved. One whose slots are all 0 still has five
	// entries, so a party that the player has emptied isn't filled again.
	if(!getDeckCharaIds(false).empty())
		return;
	std::map<int, int> deck;
	for(const int charaId : CharaManager::sharedManager().getValidGameCharaList())
		if(const int slot = static_cast<int>(deck.size()); slot < deckSize)
			deck[slot] = charaId;
	saveDeckCharaIds(deck);
}

void QuestManager::initChapterData()
{
	questUniqueIds = {{4, {{2, 1, 2}}}, {5, {{2, 1, 3}}}};
	// Chapters 6 to 13 follow one pattern: n = 2 gives chapter 6 the id {2, 2, 1}, and n = 9 gives
	// chapter 13 {2, 9, 1}.
	for(int n = 2; n <= 9; ++n)
		questUniqueIds[n + 4] = {{2, n, 1}};
}

int QuestManager::getQuestStageProgress(int chapter, int stage)
{
	return savedProgress(chapter, stage);
}

int QuestManager::setQuestStageProgress(int chapter, int stage, int value)
{
	const Saved<int> saved = savedProgress(chapter, stage);
	const int before = saved;
	// Playing a stage again that stands at 2 and asking for 1 leaves it at 2.
	if(value > before)
		saved = value;
	return before;
}

int QuestManager::getLatestChapterNumber()
{
	return lastOpenChapter(1);
}

int QuestManager::getCurrentProgressCahpter()
{
	// Starting at chapter 2 means that chapter 1 isn't asked about, and the answer is at least 1.
	return lastOpenChapter(2);
}

std::string QuestManager::getChapterTitleName(int chapter)
{
	return std::string(chapterRow(chapter).title);
}

std::string QuestManager::getChapterMapFileName(int chapter)
{
	return std::string(chapterRow(chapter).map);
}

int QuestManager::getQuestRareItemState(int chapter, int stage)
{
	return savedRareItem(chapter, stage);
}

void QuestManager::setQuestRareItemState(int chapter, int stage, int value)
{
	savedRareItem(chapter, stage) = value;
}

void QuestManager::setLatestClearQuestInfo(const LATEST_CLEAR_QUEST& quest)
{
	VantoUtil::setValueToUserDefault(latestClearKey,
		Params{{"chapterId", quest.chapterId}, {"stageId", quest.stageId}, {"readFlag", quest.readFlag}},
		VantoUtil::Map);
}

LATEST_CLEAR_QUEST QuestManager::getLatestClearQuestInfo()
{
	Data saved;
	if(!VantoUtil::getValueFromUserDefault(latestClearKey, VantoUtil::Map, saved))
		return {};
	const Params& map = saved.map();
	return {valueOf(map, "chapterId").number(), valueOf(map, "stageId").number(), valueOf(map, "readFlag").number()};
}

std::map<int, int> QuestManager::getDeckCharaIds(bool onlyJoined)
{
	std::map<int, int> deck;
	Data saved;
	if(!VantoUtil::getValueFromUserDefault(deckKey, VantoUtil::Map, saved))
		return deck;
	// Once a deck is saved, all five slots are in the answer, whatever the save holds.
	for(int slot = 0; slot < deckSize; ++slot)
	{
		const int charaId = valueOf(saved.map(), std::to_string(slot)).number();
		// A save from elsewhere may name somebody whom nobody knows.
		const bool isKnown = !CharaManager::getCharaPrefixFromId(charaId).empty();
		const bool counts = isKnown && (!onlyJoined || CharaManager::isJoinedChara(charaId));
		// A character who doesn't count leaves a 0 behind, so the others keep their slots.
		deck[slot] = counts ? charaId : 0;
	}
	return deck;
}

void QuestManager::saveDeckCharaIds(const std::map<int, int>& deck)
{
	Params map;
	for(const auto& [slot, charaId] : deck)
		map[std::to_string(slot)] = charaId;
	VantoUtil::setValueToUserDefault(deckKey, map, VantoUtil::Map);
}

void QuestManager::setQuestContinueInfo(int chapter, int stage, int areaId)
{
	// Three zeros mean that there is no point to continue from and are saved as an empty text.
	// Chapter 3, stage 12, square 7 becomes "3_12_7", which getContinuePointAllInfo takes apart
	// again.
	continueInfo = chapter + stage + areaId == 0
					   ? ""
					   : std::to_string(chapter) + "_" + std::to_string(stage) + "_" + std::to_string(areaId);
	VantoUtil::setValueToUserDefault(continueKey, continueInfo, VantoUtil::Text);
}

void QuestManager::setQuestCurrentAreaId(int areaId, bool save)
{
	currentAreaId = areaId;
	// Without saving, only the square in memory moves on; the point to continue from stays where
	// it was.
	if(save)
		setQuestContinueInfo(currentChapter, currentStage, areaId);
}

void QuestManager::setQuestContinueAreaId(int areaId)
{
	setQuestContinueInfo(currentChapter, currentStage, areaId);
}

int QuestManager::getContinuePointAreaId() const
{
	const std::vector<int> point = getContinuePointAllInfo();
	// The list has either no entries or three, so index 2 exists here.
	return point.empty() ? 0 : point[2];
}

std::vector<int> QuestManager::getContinuePointAllInfo() const
{
	const std::vector<std::string> parts = VantoUtil::splitString(continueInfo, "_");
	if(parts.size() != 3)
		return {};
	return {VantoUtil::toInt(parts[0]), VantoUtil::toInt(parts[1]), VantoUtil::toInt(parts[2])};
}

void QuestManager::initQuestSaveData(int chapter, int stage)
{
	for(int charaId = 1; charaId <= mainCharacters; ++charaId)
		initCharaQuestState(charaId);
	// Before chapter 4 the other characters get no state here.
	if(chapter >= firstChapterOfSubCharacters)
		for(const int charaId : CharaManager::sharedManager().getAllSubCharaIds())
			initCharaQuestState(charaId);

	Data saved;
	VantoUtil::getValueFromUserDefault(continueKey, VantoUtil::Text, saved);
	// This has to come before currentAreaId is set, since getContinuePointAreaId reads the square
	// out of this text.
	continueInfo = saved.text();
	currentChapter = chapter;
	currentStage = stage;
	currentAreaId = getContinuePointAreaId();
	beforeBattleEventId = 0;
	savedEventTrigger = {};
	debuffState = 0;
	actCountStates = drawActCounts();
}

void QuestManager::clearSavedQuestState()
{
	// Three zeros empty the saved point too, so the quest can't be resumed after a restart.
	setQuestContinueInfo(0, 0, 0);
	currentChapter = 0;
	currentStage = 0;
	currentAreaId = 0;
	beforeBattleEventId = 0;
	savedEventTrigger = {};
	debuffState = 0;
	charaQuestStates.clear();
}

void QuestManager::initCharaQuestState(int charaId)
{
	const int hp = CharaManager::sharedManager().getCharaTriInfo(charaId).hp;
	saveCharaQuestState({charaId, hp, hp});
}

int* QuestManager::getActCountStates()
{
	// While the switch is on, each call writes these numbers over the member, so counts that were
	// drawn or set before are lost.
	if(GameDebugManager::sharedManager().fixedActCounts)
		actCountStates = {9, 8, 7};
	// The pointer leads to the member itself: what a caller writes through it changes the quest's
	// counts.
	return actCountStates.data();
}

void QuestManager::setActCountStates(int first, int second, int third)
{
	actCountStates = {first, second, third};
}

void QuestManager::setDebuffState(int kind)
{
	// Each kind has a bit of its own, so curses add up: kind 1 gives 2, kind 3 gives 8, and both
	// together 10. The mask keeps the shift within the width of an int.
	debuffState = kind > 0 ? debuffState | 1 << (kind & 31) : 0;
}

std::string QuestManager::getDebuffName(int kind, bool longForm)
{
	struct Name
	{
		const char* full;
		const char* brief;
	};
	constexpr std::array names = {Name{"", ""}, Name{"穢れ", "穢"}, Name{"暗闇", "闇"}, Name{"封印", "封"},
		Name{"憑依", "憑"}, Name{"弱化", "弱"}};
	const Name& name = names[kind > 0 && kind < std::ssize(names) ? static_cast<size_t>(kind) : 0];
	return longForm ? name.full : name.brief;
}

QUEST_PHRASE_INFO QuestManager::getQuestPhrase(int situationId, int charaId)
{
	std::vector<QUEST_PHRASE_INFO> phrases;
	const std::string prefix = CharaManager::sharedManager().getCharaPrefixFromId(charaId);
	for(const MasterRow& row : MasterTable("csv_data/ph/qt/" + prefix + "_qt_ph.vobin", phraseWidth))
		if(row.number(0) == situationId)
			phrases.push_back({row.textOrNone(1), row.text(4), row.number(2), row.number(3)});
	if(phrases.empty())
		return {};
	// One counter serves all characters and situations, so it may stand beyond a shorter list.
	// With three phrases and the counter at 5, the first phrase is taken and the counter goes on
	// from 1.
	if(phraseCounter >= std::ssize(phrases))
		phraseCounter = 0;
	return phrases[static_cast<size_t>(phraseCounter++)];
}
