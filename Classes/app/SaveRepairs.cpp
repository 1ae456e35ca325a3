#include "SaveRepairs.h"

#include "CharaManager.h"
#include "CreationManager.h"
#include "EventManager.h"
#include "GachaManager.h"
#include "ItemManager.h"
#include "LaidOutTools.h"
#include "Lesson.h"
#include "QuestManager.h"
#include "TagTeamManager.h"
#include "VantoGameData.h"
#include "WorldLine.h"

#include <algorithm>
#include <array>
#include <span>
#include <string_view>

namespace {
void markTutorialRead(int id)
{
	if(!isTaught(id))
		VantoGameData::setTutorialReadState(id);
}

// Who comes with a tale that was told to its end, by the tale's key.
struct TaleGuests
{
	std::string_view taleKey;
	std::array<int, 3> characters = {};
	int tutorial = 0;
};

constexpr std::array kyotoGuests = {
	TaleGuests{"tsumuhisa", {4, 6}, Lesson::OfferingsOpen},
	TaleGuests{"ibuki", {5}},
	TaleGuests{"rinten", {7, 9}},
	TaleGuests{"isshiki", {8, 10}},
	TaleGuests{"kuon", {11}},
	TaleGuests{"ukyo", {20}},
	TaleGuests{"shino", {12}},
};

constexpr std::array heianGuests = {
	TaleGuests{"v2rin", {7}},
	TaleGuests{"v2hitoshiki", {8}},
	TaleGuests{"v2tenta", {9}},
	TaleGuests{"v2ibuki", {4, 6, 5}},
	TaleGuests{"v2mikosuke", {3, 2}},
	TaleGuests{"v2nagi", {1}},
};

void repairTales()
{
	if(CreationManager::getMtgState(1) == MTG_INFO::Done)
		markTutorialRead(Lesson::ShopOpens);
	// Its guest is met in the second place, where its lesson waits, too.
	if(CreationManager::getMtgState(2) == MTG_INFO::Done && CreationManager::getMtgState(3) == MTG_INFO::Locked &&
		QuestManager::isStageCleared(1, 2))
		CreationManager::setMtgState(3, MTG_INFO::Opened);
	if(QuestManager::isStageCleared(1, 6))
		markTutorialRead(Lesson::OfferingsOpen);
}

// The page that opens the second part is handed over behind the last story of the first. Older versions never told the
// rest of it to those who had closed the game in its middle.
void repairDiary()
{
	if(QuestManager::isStageCleared(3, 10) && !ItemManager::isHarunote(ItemManager::lastPageOfFirstPart))
		ItemManager::addHarunote(ItemManager::lastPageOfFirstPart);
}

void joinGuests(int worldLine, std::span<const TaleGuests> guests)
{
	for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(worldLine, 0, false, MTG_INFO::Done))
		for(const TaleGuests& row : guests)
			if(row.taleKey == tale.talkKey)
			{
				for(const int character : row.characters)
					if(character)
						CharaManager::joinNewChara(character, worldLine);
				if(row.tutorial)
					markTutorialRead(row.tutorial);
			}
}

// A part begins with a story and a lesson. Should their marks be lost, the first place on the map says the same.
bool hasBegun(std::string_view opening, int lesson, int firstChapter)
{
	return isTaught(lesson) ||
		   EventManager::getEventReadFlag(EventManager::sharedManager().getEventIdFromPrefix(opening)) ||
		   QuestManager::getQuestStageProgress(firstChapter, 1) != QUEST_STAGE_INFO::Locked;
}

void set(int worldLine, int chapter)
{
	VantoGameData::setCurrentWorldLine(worldLine);
	VantoGameData::setSelectedChapId(chapter);
}

// Each world line has its chapters, and is entered only once it has begun.
void repairChapter()
{
	const int worldLine = VantoGameData::getCurrentWorldLine();
	if(worldLine < 0 || worldLine >= WorldLine::count)
		return set(WorldLine::Kyoto, 1);
	const auto [first, last] = VantoGameData::ofWorldLine(WorldLine::chapters);
	if((worldLine == WorldLine::Heian && !hasBegun("ep_12_kaikoku/ep_12_1", Lesson::PastAge, first)) ||
		(worldLine == WorldLine::Shino && !hasBegun("ep_40_school/ep_40_school_1", Lesson::LastAge, first)))
		return set(worldLine - 1, first - 1);
	VantoGameData::setSelectedChapId(std::clamp(VantoGameData::getSelectedChapId(), first, last));
}

// A team whose list holds a combo that is none of a tag team gets its list anew from the memories whose stories were
// read.
void repairTagTeams()
{
	constexpr int firstCombo = 100;
	constexpr int lastCombo = 227;

	std::vector<int> broken;
	for(int team = 1; team <= TagTeamManager::teamCount; ++team)
	{
		const std::vector<int> combos = TagTeamManager::getTagTeamObtainSpComboList(team);
		if(std::any_of(combos.begin(), combos.end(), [](int id) { return id < firstCombo || id > lastCombo; }))
			broken.push_back(team);
	}
	if(broken.empty())
		return;

	for(const int team : broken)
	{
		std::vector<int> combos;
		for(const auto& [id, memory] : GachaManager::sharedManager().objectTable())
			if(memory.gachaType == GachaManager::Normal && memory.state >= GACHA_INFO::StoryRead)
				if(const auto combo = memory.spComboTable.find(team);
					combo != memory.spComboTable.end() && combo->second)
					combos.push_back(combo->second);
		if(!combos.empty())
			TagTeamManager::setTagTeamObtainSpComboList(team, combos);
	}
}
}

void repairSave()
{
	LaidOutTools::giveBack();
	repairTales();
	repairDiary();
	joinGuests(WorldLine::Kyoto, kyotoGuests);
	joinGuests(WorldLine::Heian, heianGuests);
	repairChapter();
	repairTagTeams();
}
