/*
 * Keeps the state of the stage being played and saves the point from which it goes on. setOut
 * prepares the characters and then calls initQuestSaveData, which refills the hit points, takes
 * the square from the saved point and draws the number cards. The point is kept as text, such as
 * 4_8_12 for chapter 4, stage 8, square 12, and is cleared by passing three zeros.
 */
#include "RunningQuest.h"

#include "CharaManager.h"
#include "GameDebugManager.h"
#include "MasterTable.h"
#include "Random.h"
#include "Saved.h"
#include "VantoUtil.h"

#include <algorithm>

namespace {
const Saved<std::string> savedPoint("SAVED_KEY_QUEST_CONTINUE_INFO");
constexpr int firstChapterOfSubCharacters = 4;

// Three different numbers from 1 to 5, in the order in which they are drawn.
std::array<int, 3> drawActCounts()
{
	std::array<int, 3> counts = {};
	// A number that is already there is drawn again: 4, 4, 1, 5 gives 4, 1, 5.
	for(size_t filled = 0; filled < counts.size();)
	{
		const int drawn = Random::next() % 5 + 1;
		if(std::find(counts.begin(), counts.end(), drawn) == counts.end())
			counts[filled++] = drawn;
	}
	return counts;
}
}

void RunningQuest::setQuestContinueInfo(int toChapter, int toStage, int toArea)
{
	savedPoint = toChapter + toStage + toArea == 0
					 ? ""
					 : std::to_string(toChapter) + "_" + std::to_string(toStage) + "_" + std::to_string(toArea);
}

void RunningQuest::setQuestCurrentAreaId(int newAreaId, bool save)
{
	areaId = newAreaId;
	// The point is written with the current chapter and stage, so these must be set before.
	if(save)
		setQuestContinueAreaId(areaId);
}

int RunningQuest::getContinuePointAreaId() const
{
	const std::vector<int> point = getContinuePointAllInfo();
	return point.empty() ? 0 : point[2];
}

std::vector<int> RunningQuest::getContinuePointAllInfo() const
{
	const std::vector<std::string> parts = VantoUtil::splitString(savedPoint.get(), "_");
	// Anything but three parts counts as no point, so a result that isn't empty can be indexed
	// from 0 to 2.
	if(parts.size() != 3)
		return {};
	return {VantoUtil::toInt(parts[0]), VantoUtil::toInt(parts[1]), VantoUtil::toInt(parts[2])};
}

void RunningQuest::setOut(int newChapter, int newStage)
{
	// Those who come along there are stronger than elsewhere.
	if(newChapter == 8 && newStage == 10)
	{
		constexpr int variant = 2;
		CharaManager& characters = CharaManager::sharedManager();
		for(const int charaId : {13, 15, 17, 18})
			characters.initSubCharaDefParam(charaId, variant);
		characters.addCharaTempTriParam(13, {50, 60, 60});
	}
	// Comes last because it copies the hit points from CharaManager, where the changes above must
	// be in place by then.
	initQuestSaveData(newChapter, newStage);
}

void RunningQuest::initQuestSaveData(int newChapter, int newStage)
{
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
		initCharaQuestState(charaId);
	if(newChapter >= firstChapterOfSubCharacters)
		for(const int charaId : CharaManager::getAllSubCharaIds())
			initCharaQuestState(charaId);

	chapter = newChapter;
	stage = newStage;
	areaId = getContinuePointAreaId();
	beforeBattleEventId = 0;
	eventTrigger = {};
	debuffState = 0;
	actCounts = drawActCounts();
}

void RunningQuest::clearSavedQuestState()
{
	setQuestContinueInfo(0, 0, 0);
	chapter = 0;
	stage = 0;
	areaId = 0;
	beforeBattleEventId = 0;
	eventTrigger = {};
	debuffState = 0;
	charaStates.clear();
}

void RunningQuest::initCharaQuestState(int charaId)
{
	const int hp = CharaManager::sharedManager().getCharaTriInfo(charaId).hp;
	saveCharaQuestState({charaId, hp, hp});
}

int* RunningQuest::getActCountStates()
{
	// The caller gets a pointer into actCounts, so writing through it changes the quest. With the
	// debug switch on, each call puts 9, 8, 7 back.
	if(GameDebugManager::sharedManager().fixedActCounts)
		actCounts = {9, 8, 7};
	return actCounts.data();
}

std::string RunningQuest::getDebuffName(int kind, bool longForm)
{
	struct Name
	{
		const char* full;
		const char* brief;
	};
	constexpr std::array names = {Name{"", ""}, Name{"穢れ", "穢"}, Name{"暗闇", "闇"}, Name{"封印", "封"},
		Name{"憑依", "憑"}, Name{"弱化", "弱"}};
	// The kind is the number given to setDebuffState, not its bit: kind 3 sets the value 8 in
	// debuffState but is entry 3 here. Outside 1 to 5 the name is empty.
	const Name& name = names[kind > 0 && kind < std::ssize(names) ? static_cast<size_t>(kind) : 0];
	return longForm ? name.full : name.brief;
}

QUEST_PHRASE_INFO RunningQuest::getQuestPhrase(int situationId, int charaId)
{
	std::vector<QUEST_PHRASE_INFO> phrases;
	const std::string prefix = CharaManager::getCharaPrefixFromId(charaId);
	for(const MasterRow& row : MasterTable("csv_data/ph/qt/" + prefix + "_qt_ph.vobin"))
		if(row.number(0) == situationId)
			phrases.push_back({row.textOrNone(1), row.text(4), row.number(2), row.number(3)});
	if(phrases.empty())
		return {};
	// All characters and situations share the counter, so it can lie past the end of a shorter
	// list: at 3 with two phrases it starts again at 0.
	if(phraseCounter >= std::ssize(phrases))
		phraseCounter = 0;
	return phrases[static_cast<size_t>(phraseCounter++)];
}
