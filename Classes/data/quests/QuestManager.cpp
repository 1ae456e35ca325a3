/*
 * Keeps the player's progress, the party and the pay for won stages in the save, and holds the
 * running quest in memory. Progress is one number for each stage, which only rises; the open
 * chapters are found by looking at the first stage of each. A won stage goes through saveClear,
 * which raises the progress, pays the orbs and notes the latest clear together; recordClear does
 * this and then ends the quest. initData has to run first, since it opens the very first stage and
 * fills an empty party.
 */
#include "QuestManager.h"

#include "CharaManager.h"
#include "QuestStageFiles.h"
#include "Saved.h"
#include "Thing.h"
#include "VantoDBUtil.h"

#include <algorithm>
#include <array>
#include <utility>

namespace {
const Saved<Params> savedDeck("SAVED_KEY_QUEST_DECK_CHARA_IDS");
const Saved<Params> savedLatestClear("SAVED_KEY_QUEST_LATEST_CLEAR_KEY");
// Counts what saveClear has paid until takeNewOrbs sets it back to 0.
const Saved<int> newOrbs("QUEST_NEW_ORBS");

struct Chapter
{
	std::string_view title;
	std::string_view map;
};

// The index is the chapter's number, so the empty row at 0 has to stay in front.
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
// A chapter added to WorldLine without a row here stops the build.
static_assert(chapters.size() == QuestManager::chapterCount + 1);

const Chapter& chapterRow(int chapter)
{
	// Numbers outside 1 to chapterCount get row 0, and with it an empty title and map.
	return chapters[chapter > 0 && chapter < std::ssize(chapters) ? static_cast<size_t>(chapter) : 0];
}

Saved<int> savedProgress(int chapter, int stage)
{
	return Saved<int>("SAVED_KEY_QUEST_CLEAR_STATE_" + std::to_string(chapter) + "_" + std::to_string(stage));
}

// The two numbers stand side by side: chapter 1 stage 12 and chapter 11 stage 2 share their key.
Saved<int> savedRareItem(int chapter, int stage)
{
	return Saved<int>("SKQORIK" + std::to_string(chapter) + std::to_string(stage));
}

int orbsOf(int chapter, int stage)
{
	constexpr std::array lastOfParts = {std::pair(3, 10), std::pair(8, 11), std::pair(14, 16), std::pair(15, 10)};
	// The stages that end a part pay 10: chapter 3 stage 10 gives 10, chapter 3 stage 9 gives 1.
	// Chapter 0 pays nothing.
	const bool endsPart = std::ranges::find(lastOfParts, std::pair(chapter, stage)) != lastOfParts.end();
	return chapter == 0 ? 0 : endsPart ? 10 : 1;
}

// Not only a story.
bool isWalked(int chapter, int stage)
{
	const std::vector<QUEST_STAGE_INFO> rows = QuestStageFiles::loadQuestChapterStageList(chapter, stage);
	return !rows.empty() && rows[0].isQuest;
}

// The last chapter whose first stage is open, without a gap from `first` on.
int lastOpenChapter(int first)
{
	int chapter = first;
	while(chapter <= QuestManager::chapterCount && QuestManager::getQuestStageProgress(chapter, 1))
		++chapter;
	// The loop stops on the first closed chapter, one too far: with chapters 1 to 4 open it stops
	// at 5 and the answer is 4.
	return chapter - 1;
}
}

QuestManager& QuestManager::sharedManager()
{
	static Ref<QuestManager> manager(new QuestManager);
	return *manager;
}

void QuestManager::initData()
{
	finishedQuestCount = 0;
	quest.phraseCounter = 0;
	quest.initQuestSaveData(0, 0);
	// As progress never falls, this opens the first stage for a new player and leaves a cleared
	// one as it is.
	setQuestStageProgress(1, 1, 1);
	// A party without a single known member is replaced; one that has somebody is kept.
	if(getDeckCharaIds(false) == Party())
		saveDeckCharaIds(Party(CharaManager::getValidGameCharaList()));
}

void QuestManager::initChapterData()
{
	questUniqueIds = {{4, {{2, 1, 2}}}, {5, {{2, 1, 3}}}};
	// Fills keys 6 to 13: n = 2 gives key 6 with {2, 2, 1}, n = 9 gives key 13 with {2, 9, 1}.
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
	// Opening a stage that is already cleared writes nothing, and the answer is 2.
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
	// Starts at chapter 2, so the answer is at least 1 even when no stage is open yet.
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
	savedLatestClear = Params{{"chapterId", quest.chapterId}, {"stageId", quest.stageId}, {"readFlag", quest.readFlag}};
}

LATEST_CLEAR_QUEST QuestManager::getLatestClearQuestInfo()
{
	const Params map = savedLatestClear;
	if(map.empty())
		return {};
	return {valueOf(map, "chapterId").number(), valueOf(map, "stageId").number(), valueOf(map, "readFlag").number()};
}

void QuestManager::saveClear(int chapter, int stage)
{
	VantoDBUtil::together([=, this] {
		// The old progress has to be caught here, for it alone tells a first clear, which pays by
		// orbsOf, from a repeated one.
		const int before = setQuestStageProgress(chapter, stage, QUEST_STAGE_INFO::Cleared);
		const Thing orb = {Thing::RainbowOrb};
		// Nothing else pays for a tea party: whoever has spent all finds one more on a way walked again.
		const int onOldWays = !orb.held() && isWalked(chapter, stage) ? 1 : 0;
		if(const int orbs = before < QUEST_STAGE_INFO::Cleared ? orbsOf(chapter, stage) : onOldWays)
		{
			orb.give(orbs);
			// Adds to the count, so several clears before the next takeNewOrbs are reported as one
			// sum.
			newOrbs = newOrbs + orbs;
		}
		setLatestClearQuestInfo({chapter, stage, 0});
		quest.setQuestContinueInfo(0, 0, 0);
	});
}

int QuestManager::takeNewOrbs()
{
	const int orbs = newOrbs;
	// The count is reset by asking, so a second call in a row answers 0.
	if(orbs)
		newOrbs = 0;
	return orbs;
}

void QuestManager::recordClear(int chapter, int stage)
{
	// The clear is saved before the quest's state is thrown away, so a stop between the two loses
	// no reward.
	saveClear(chapter, stage);
	quest.clearSavedQuestState();
	++finishedQuestCount;
}

Party QuestManager::getDeckCharaIds(bool onlyJoined)
{
	Party party;
	const Params saved = savedDeck;
	for(int place = 0; place < Party::size; ++place)
	{
		const int charaId = valueOf(saved, std::to_string(place)).number();
		// A save from elsewhere may name somebody whom nobody knows.
		const bool isKnown = !CharaManager::getCharaPrefixFromId(charaId).empty();
		// Whoever is left out leaves a gap; the others keep the places under which they were
		// saved.
		if(isKnown && (!onlyJoined || CharaManager::isJoinedChara(charaId)))
			party.put(place, charaId);
	}
	return party;
}

void QuestManager::saveDeckCharaIds(const Party& party)
{
	Params map;
	// The place as text is the key by which getDeckCharaIds finds the member again.
	for(int place = 0; place < Party::size; ++place)
		map[std::to_string(place)] = party[place];
	savedDeck = map;
}
