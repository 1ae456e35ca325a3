/*
 * Checks what QuestManager keeps between quests, such as progress, orbs and the party, and what
 * its one RunningQuest keeps during a quest. The tests work on shared managers and count on an
 * empty save at their start. A quest begins with initQuestSaveData, which resets the state of the
 * run but takes up a saved continue point for the same stage.
 */
#include "QuestManager.h"
#include "CharaManager.h"
#include "GameDebugManager.h"
#include "PremiumOrbs.h"
#include "Random.h"
#include "SmallPackage.h"

namespace {
class Quests : public testing::Test
{
protected:
	Quests()
	{
		// The single row gives level 1 its 100 hp, the value to which InterruptedQuestGoesOn
		// expects a character to return.
		package_.table("chlvst", "level:int,hp:int,atk:int,dfc:int,exp:int\n1,100,20,10,50\n");
		CharaManager::sharedManager().initData();
	}

	SmallPackage package_;
	QuestManager& quests_ = QuestManager::sharedManager();
	RunningQuest& quest_ = quests_.quest;
};

TEST_F(Quests, ProgressOnlyRises)
{
	// What comes back is the progress from before the call: 0 at first, then 2, when the lower 1
	// is turned away.
	EXPECT_EQ(QuestManager::setQuestStageProgress(2, 3, 2), 0);
	EXPECT_EQ(QuestManager::setQuestStageProgress(2, 3, 1), 2);
	EXPECT_EQ(QuestManager::getQuestStageProgress(2, 3), 2);
	// Chapter and stage swapped are another place, so nothing is found there.
	EXPECT_EQ(QuestManager::getQuestStageProgress(3, 2), 0);
}

TEST_F(Quests, EachPlaceHasAnOrbForWhoeverComesFirst)
{
	const int before = PremiumOrbs::count();
	// Chapter 0 brings nothing, stage 1 of chapter 1 one orb on the first of two clears, and stage
	// 10 of chapter 3 ten: 0 + 1 + 0 + 10 = 11.
	for(const int chapter : {0, 1, 1, 3})
		quests_.saveClear(chapter, chapter == 3 ? 10 : 1);
	EXPECT_EQ(PremiumOrbs::count(), before + 1 + 10) << "a part's end has ten";
	// Taking the new orbs sets their count back, so the same orbs are announced once.
	EXPECT_EQ(QuestManager::takeNewOrbs(), 11);
	EXPECT_EQ(QuestManager::takeNewOrbs(), 0);

	// The quest column makes stage 1 a quest and stage 2 a story, which the clears below depend
	// on.
	package_.table("stg/ch1_stage_list",
		"id:int,icon:int,title:text,folder:text,main:text,quest:int,place:text,plate:text,after:text,danger:int,"
		"cost:int,terms:text,event:text\n"
		"1,1,0,gate,m,1,0+0,0+0,0,1,0,0,0\n"
		"2,2,0,ferry,m,0,0+0,0+0,0,1,0,0,0\n");
	quests_.saveClear(1, 2);
	// Adding the negative count brings the orbs to 0. Stage 2 was cleared just before, so the next
	// clear of it is a repeat and not a first visit.
	PremiumOrbs::add(-PremiumOrbs::count());
	quests_.saveClear(1, 2);
	EXPECT_EQ(PremiumOrbs::count(), 0) << "nothing is found in a story read again";
	quests_.saveClear(1, 1);
	quests_.saveClear(1, 1);
	EXPECT_EQ(PremiumOrbs::count(), 1) << "whoever has spent all finds another one, but not a second";
}

TEST_F(Quests, ChapterInProgressEndsAtTheFirstGap)
{
	EXPECT_EQ(QuestManager::getLatestChapterNumber(), 0);
	EXPECT_EQ(QuestManager::getCurrentProgressCahpter(), 1) << "counts from the second chapter";
	// Chapter 3 is left out, so the count stops at 2 although chapter 4 has been started.
	for(const int chapter : {1, 2, 4})
		QuestManager::setQuestStageProgress(chapter, 1, 1);
	EXPECT_EQ(QuestManager::getLatestChapterNumber(), 2);
	EXPECT_EQ(QuestManager::getCurrentProgressCahpter(), 2);
	for(int chapter = 1; chapter <= 15; ++chapter)
		QuestManager::setQuestStageProgress(chapter, 1, 1);
	EXPECT_EQ(QuestManager::getLatestChapterNumber(), 15);
	EXPECT_EQ(QuestManager::getCurrentProgressCahpter(), 15);
	EXPECT_EQ(QuestManager::getChapterTitleName(14), "終章 深愛編");
	// The numbers 0 and 16 lie just outside the chapters 1 to 15.
	for(const int unknown : {-1, 0, 16})
	{
		EXPECT_EQ(QuestManager::getChapterTitleName(unknown), "");
		EXPECT_EQ(QuestManager::getChapterMapFileName(unknown), "");
	}
}

TEST_F(Quests, FirstStartOpensTheGameWithAParty)
{
	EXPECT_EQ(QuestManager::getDeckCharaIds(false), Party());
	quests_.initData();
	EXPECT_EQ(QuestManager::getQuestStageProgress(1, 1), 1);
	EXPECT_EQ(QuestManager::getDeckCharaIds(false), Party({1, 2, 3}));

	// The second initData must not put the starting party 1, 2, 3 over a saved one.
	QuestManager::saveDeckCharaIds({7, 0, 3});
	quests_.initData();
	EXPECT_EQ(QuestManager::getDeckCharaIds(false), Party({7, 0, 3})) << "a saved party stays";
	// Whoever is left out turns into a 0 in the same place, and 3 stays in the third.
	EXPECT_EQ(QuestManager::getDeckCharaIds(true), Party({0, 0, 3})) << "who hasn't joined is left out";
	QuestManager::saveDeckCharaIds({1, 5000, -3});
	EXPECT_EQ(QuestManager::getDeckCharaIds(false), Party({1})) << "a foreign save";
}

TEST_F(Quests, InterruptedQuestGoesOn)
{
	quest_.initQuestSaveData(3, 2);
	// With false the square only changes for the running quest; with true it is also saved as the
	// point to continue from.
	quest_.setQuestCurrentAreaId(9, false);
	EXPECT_TRUE(quest_.getContinuePointAllInfo().empty());
	quest_.setQuestCurrentAreaId(17, true);
	EXPECT_EQ(quest_.getContinuePointAllInfo(), (std::vector<int>{3, 2, 17}));

	quest_.setDebuffState(2);
	quest_.setDebuffState(5);
	// Each debuff is one bit: 1 << 2 is 4 and 1 << 5 is 32, together 36.
	EXPECT_EQ(quest_.debuffState, 36);
	quest_.getCharaQuestState(1)->hp = 1;
	quest_.saveEventTrigger(4, 1);
	// Starting the same stage again takes the square from the continue point, while debuffs, hp
	// and event triggers begin afresh.
	quest_.initQuestSaveData(3, 2);
	EXPECT_EQ(quest_.getContinuePointAllInfo(), (std::vector<int>{3, 2, 17}));
	EXPECT_EQ(quest_.areaId, 17);
	EXPECT_EQ(quest_.debuffState, 0);
	EXPECT_EQ(quest_.getCharaQuestState(1)->hp, 100);
	EXPECT_EQ(quest_.eventTrigger[0], 0);

	quest_.clearSavedQuestState();
	EXPECT_TRUE(quest_.charaStates.empty());
	quest_.initQuestSaveData(3, 2);
	EXPECT_EQ(quest_.areaId, 0);
	// A saved text with two parts instead of three has no square, which must read as 0.
	Saved<std::string>("SAVED_KEY_QUEST_CONTINUE_INFO") = "3_2";
	quest_.initQuestSaveData(3, 2);
	EXPECT_EQ(quest_.getContinuePointAreaId(), 0);
}

TEST_F(Quests, StepCardsFollowTheDraws)
{
	for(unsigned seed = 0; seed < 20; ++seed)
	{
		Random::fix(seed);
		quest_.initQuestSaveData(1, 1);
		// The seed is fixed a second time so that the loop repeats the draws made in
		// initQuestSaveData. A number already there is thrown away and drawn again: 3, 3, 1, 4
		// gives the cards 3, 1, 4.
		Random::fix(seed);
		std::vector<int> expected;
		while(expected.size() < 3)
			if(const int drawn = Random::next() % 5 + 1;
				std::find(expected.begin(), expected.end(), drawn) == expected.end())
				expected.push_back(drawn);
		const int* counts = quest_.getActCountStates();
		EXPECT_EQ(std::vector<int>(counts, counts + 3), expected);
	}
	// The debug switch works on cards already drawn, without a new start of the quest.
	GameDebugManager::sharedManager().fixedActCounts = 1;
	EXPECT_EQ(quest_.getActCountStates()[0], 9);
}

TEST_F(Quests, SavedRecordsAndNames)
{
	EXPECT_EQ(QuestManager::getLatestClearQuestInfo().stageId, 1);
	QuestManager::setLatestClearQuestInfo({4, 8, 0});
	EXPECT_EQ(QuestManager::getLatestClearQuestInfo().stageId, 8);
	EXPECT_EQ(QuestManager::getLatestClearQuestInfo().readFlag, 0);

	// Chapter 1 with stage 12 and chapter 11 with stage 2 both run together to 112.
	QuestManager::setQuestRareItemState(1, 12, 1);
	EXPECT_EQ(QuestManager::getQuestRareItemState(11, 2), 1) << "old saves share this key";
	EXPECT_EQ(RunningQuest::getDebuffName(4, true), "憑依");
	EXPECT_EQ(RunningQuest::getDebuffName(4, false), "憑");
	EXPECT_EQ(RunningQuest::getDebuffName(6, true), "");
}

TEST_F(Quests, PhrasesTakeTurns)
{
	package_.table("ph/qt/nagi_qt_ph", "id:int,voice:text,eye:int,mouth:int,line:text\n"
									   "3,0,6,3,壱\n2,yaa,1,1,よそ\n3,yoshi,2,4,弐+参\n");
	// An id without phrases must leave the counter alone, or the next one to speak would skip a
	// phrase.
	EXPECT_EQ(quest_.getQuestPhrase(8, 1).message, "") << "nothing to say";
	EXPECT_EQ(quest_.phraseCounter, 0);
	EXPECT_EQ(quest_.getQuestPhrase(3, 1).message, "壱");
	const QUEST_PHRASE_INFO second = quest_.getQuestPhrase(3, 1);
	EXPECT_EQ(second.message, "弐+参");
	EXPECT_EQ(second.voiceName, "yoshi");
	EXPECT_EQ(second.mouthState, 4);
	// Two phrases belong to id 3, so the third call is back at the first, whose voice 0 in the
	// table means no voice.
	EXPECT_EQ(quest_.getQuestPhrase(3, 1).voiceName, "");
	// The counter belongs to the quest and not to an id, so it can stand past the end of a shorter
	// list. It then starts over: the only phrase of id 2 is given, and the counter goes to 1.
	quest_.phraseCounter = 5;
	EXPECT_EQ(quest_.getQuestPhrase(2, 1).message, "よそ");
	EXPECT_EQ(quest_.phraseCounter, 1);
}
}
