/*
 * Builds saves that don't hang together, runs repairSave and checks what it makes of them. The
 * fixture starts with a removed save and fresh managers, and tests that go through a table call
 * startAnew for each row, since the next row would otherwise inherit what was repaired. Some cases
 * are whole already: they have to come out as they went in, and a second repair must not undo
 * anything.
 */
#include "SaveRepairs.h"

#include "AppDelegate.h"
#include "CharaManager.h"
#include "CreationManager.h"
#include "GachaManager.h"
#include "ItemManager.h"
#include "Lesson.h"
#include "MemoryReward.h"
#include "QuestManager.h"
#include "ShippedContent.h"
#include "TagTeamManager.h"
#include "VantoGameData.h"

#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;

class SaveRepairs : public testing::Test
{
protected:
	// Members are built before this body runs, so package exists by the time the managers start.
	SaveRepairs() { startAnew(); }
	static void startAnew()
	{
		VantoDBUtil::removeSaveData(VantoDBUtil::saveName);
		AppDelegate::startManagers();
	}

	ShippedContent package;
};

TEST_F(SaveRepairs, TheChapterFitsTheWorldLine)
{
	struct Case
	{
		int worldLine;
		int chapter;
		int readTutorial;
		int rightWorldLine;
		int rightChapter;
		// Whose first place is open.
		int reachedChapter = 1;
	};
	constexpr Case cases[] = {{0, 3, 0, 0, 3}, {0, 4, 0, 0, 3}, {0, 12, 0, 0, 3}, {1, 2, 0, 0, 3}, {1, 2, 50, 1, 4},
		{1, 6, 50, 1, 6}, {1, 9, 50, 1, 8}, {2, 12, 90, 2, 12}, {2, 8, 90, 2, 9}, {2, 12, 0, 1, 8}, {7, 5, 0, 0, 1},
		{-1, 5, 0, 0, 1}, {1, 6, 0, 1, 6, 4}, {2, 12, 0, 2, 12, 9}, {2, 12, 0, 1, 8, 4}};
	for(const Case& row : cases)
	{
		startAnew();
		VantoGameData::setCurrentWorldLine(row.worldLine);
		VantoGameData::setSelectedChapId(row.chapter);
		VantoGameData::setTutorialReadState(row.readTutorial);
		QuestManager::setQuestStageProgress(row.reachedChapter, 1, QUEST_STAGE_INFO::Open);
		repairSave();
		EXPECT_EQ(VantoGameData::getCurrentWorldLine(), row.rightWorldLine) << row.worldLine << ' ' << row.chapter;
		EXPECT_EQ(VantoGameData::getSelectedChapId(), row.rightChapter) << row.worldLine << ' ' << row.chapter;
	}
}

TEST_F(SaveRepairs, WhoseTaleWasToldHasJoined)
{
	// Tales by their ids in the tables; 1 to 3 are there from the start, but only in the first world line.
	struct Case
	{
		int worldLine;
		int tale;
		std::vector<int> joined;
	};
	const Case cases[] = {{0, 4, {4, 6}}, {0, 5, {5}}, {0, 6, {7, 9}}, {0, 7, {8, 10}}, {0, 8, {11}}, {0, 9, {20}},
		{0, 10, {12}}, {0, 11, {}}, {1, 56, {7}}, {1, 57, {8}}, {1, 58, {9}}, {1, 59, {4, 5, 6}}, {1, 60, {2, 3}},
		{1, 61, {1}}};
	for(const Case& row : cases)
	{
		startAnew();
		CreationManager::setMtgState(row.tale, 2);
		repairSave();
		// Switched only after the repair, which therefore has to bring in companions whatever line
		// is being played; isJoinedChara is then asked in the line of the row.
		VantoGameData::setCurrentWorldLine(row.worldLine);
		std::vector<int> joined;
		for(int charaId = row.worldLine == 0 ? 4 : 1; charaId <= 20; ++charaId)
			if(CharaManager::isJoinedChara(charaId))
				joined.push_back(charaId);
		EXPECT_EQ(joined, row.joined) << row.tale;
		EXPECT_EQ(isTaught(21), row.tale == 4) << row.tale;
	}
}

TEST_F(SaveRepairs, FirstStepsThatOlderVersionsForgot)
{
	CreationManager::setMtgState(1, 2);
	CreationManager::setMtgState(2, 2);
	QuestManager::setQuestStageProgress(1, 6, 2);
	repairSave();
	EXPECT_TRUE(isTaught(5));
	EXPECT_TRUE(isTaught(21));
	// Clearing stage 1-6 alone isn't enough: the third tale waits for stage 1-2, which is cleared
	// next.
	EXPECT_EQ(CreationManager::getMtgState(3), 0) << "nobody has met its guest";
	QuestManager::setQuestStageProgress(1, 2, 2);
	repairSave();
	EXPECT_EQ(CreationManager::getMtgState(3), 1);
	// A tale that was told must stay at 2; opening it again would set it back to 1.
	CreationManager::setMtgState(3, 2);
	repairSave();
	EXPECT_EQ(CreationManager::getMtgState(3), 2);
}

// Who had closed the game in the last story of the first part could never enter the second.
TEST_F(SaveRepairs, ThePageThatOpensTheSecondPart)
{
	// Shows that the page isn't simply handed out: it takes the cleared stage 3-10 before the next
	// repair opens the second part.
	repairSave();
	EXPECT_FALSE(ItemManager::isHarunote(14));
	QuestManager::setQuestStageProgress(3, 10, QUEST_STAGE_INFO::Cleared);
	repairSave();
	EXPECT_TRUE(VantoGameData::isWorldLine_1_Clear());
}

// A list that holds what is no joint attack is made anew from the memories whose stories were read, if there are any.
TEST_F(SaveRepairs, JointAttacks)
{
	package.table("gc_master",
		"id:int,key:text,title:text,rare:int,combos:text,cheer:int,photo:int,scene:text,lock:text,type:int\n"
		"1,a,a,0,1_101+3_150,1,1,a,0,0\n2,b,b,0,1_102,1,1,b,0,0\n3,c,c,0,1_103,1,1,c,0,0\n4,d,d,0,1_104,1,1,d,0,1\n");
	GachaManager& gacha = GachaManager::sharedManager();
	// Memories 1 and 2 count as read with their states 2 and 3. Memory 3 is only at 1, and 4
	// differs in its type, so 103 and 104 must not appear. In the table 1_101 means attack 101 for
	// team 1.
	for(const auto& [id, state] : {std::pair{1, 2}, {2, 3}, {3, 1}, {4, 2}})
		gacha.setGachaState(id, state);
	const std::vector<int> broken = {105, 99};
	const std::vector<int> whole = {100, 227};
	TagTeamManager::setTagTeamObtainSpComboList(1, broken);
	// No memory in the table teaches team 2 anything, so there is nothing to rebuild from and the
	// broken list stays.
	TagTeamManager::setTagTeamObtainSpComboList(2, broken);
	TagTeamManager::setTagTeamObtainSpComboList(3, whole);
	TagTeamManager::setTagTeamObtainSpComboList(TagTeamManager::teamCount, {228});
	repairSave();
	EXPECT_THAT(TagTeamManager::getTagTeamObtainSpComboList(1), ElementsAre(101, 102));
	EXPECT_EQ(TagTeamManager::getTagTeamObtainSpComboList(2), broken);
	EXPECT_EQ(TagTeamManager::getTagTeamObtainSpComboList(3), whole);
	EXPECT_THAT(TagTeamManager::getTagTeamObtainSpComboList(TagTeamManager::teamCount), ElementsAre(228));
}

// Whatever memories teach is whole: the newest first, until the player puts another one there.
TEST_F(SaveRepairs, JointAttacksStayInThePlayersOrder)
{
	GachaManager& gacha = GachaManager::sharedManager();
	std::vector<int> memories;
	for(const auto& [id, memory] : gacha.objectTable())
		memories.push_back(id);
	// Goes through the collected ids, not the table itself, while states and rewards are being
	// changed.
	for(const int id : memories)
	{
		gacha.setGachaState(id, GACHA_INFO::Obtained);
		MemoryReward::of(id).give();
	}
	std::map<int, std::vector<int>> learnt;
	for(int team = 1; team <= TagTeamManager::teamCount; ++team)
		learnt[team] = TagTeamManager::getTagTeamObtainSpComboList(team);
	// The repair has to take each of these lists for whole. If it made one anew, the order could
	// change, and the comparison includes the order.
	repairSave();
	for(const auto& [team, combos] : learnt)
		EXPECT_EQ(TagTeamManager::getTagTeamObtainSpComboList(team), combos) << team;
}
}
