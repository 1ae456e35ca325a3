/*
 * Certain player names bring back a stored save at the next start of the game. The fixture packs
 * the shipped saves, startAs leaves a new save under a given name and starts the managers, and
 * these carry out the recovery. The tests then look at SAVED_KEY_SVD_RECOVER_FLAG, which tells
 * whether it happened, and at what the save holds now.
 */
#include "AppDelegate.h"
#include "CharaManager.h"
#include "HomeFacilityManager.h"
#include "ItemManager.h"
#include "Log.h"
#include "QuestManager.h"
#include "SaveRepairs.h"
#include "ShippedContent.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <gmock/gmock.h>

namespace {
// The content that the game ships with, and its saves.
class Recovery : public testing::Test
{
protected:
	Recovery()
	{
		packing::Problems problems;
		packing::Package plan;
		packing::packSaves({"package", {}}, plan, problems);
		// The message is evaluated only on failure, so front() isn't called on an empty list.
		EXPECT_TRUE(problems.none()) << problems.texts().front();
		EXPECT_THAT(plan.files(), testing::SizeIs(11));
		for(const packing::PackedFile& file : plan.files())
			package.write(file.path, file.make());
		// What packing has logged doesn't belong to the test, which may ask for an empty log at
		// its end.
		Log::clear();
	}
	// A new player who is called like this, and the next start of the game.
	static void startAs(std::string_view name)
	{
		// The former save has to go first: a save that was recovered once isn't recovered again,
		// so the next name in a loop would have no effect.
		VantoDBUtil::removeSaveData(VantoDBUtil::saveName);
		VantoUtil::setValueToUserDefault("SAVED_KEY_PLAYER_NAME", name, VantoUtil::Text);
		// The 2 serves as a mark. The stored saves have 0 here, which shows whether the save was
		// replaced.
		VantoUtil::setValueToUserDefault("SKATA", 2, VantoUtil::Number);
		AppDelegate::startManagers();
	}
	static int saved(std::string_view key) { return VantoUtil::getIntValueUserDefault(key); }

	ShippedContent package;
};

TEST_F(Recovery, EveryNameBringsItsSaveBack)
{
	struct Case
	{
		const char* name;
		int worldLine;
		int selectedChapter;
		int latestChapter;
		int firstOfParty;
	};
	constexpr Case cases[] = {{"K58再建", 0, 3, 3, 1}, {"K63再建", 1, 4, 5, 7}, {"K704再建", 1, 5, 6, 7},
		{"K715再建", 1, 8, 8, 1}, {"K8再建", 2, 9, 9, 1}, {"K47再建", 2, 10, 10, 1}, {"K52再建", 2, 10, 11, 1},
		{"K64再建", 2, 11, 12, 1}, {"846再建", 2, 13, 14, 1}};
	for(const Case& row : cases)
	{
		startAs(row.name);
		EXPECT_EQ(saved("SAVED_KEY_SVD_RECOVER_FLAG"), 1) << row.name;
		EXPECT_EQ(saved("SKATA"), 0) << row.name;
		EXPECT_EQ(saved("SAVED_KEY_INTERNAL_GAME_VER"), 2) << row.name;

		// What the title repairs would mean that the save doesn't hang together.
		repairSave();
		EXPECT_EQ(VantoGameData::getCurrentWorldLine(), row.worldLine) << row.name;
		EXPECT_EQ(VantoGameData::getSelectedChapId(), row.selectedChapter) << row.name;
		EXPECT_EQ(QuestManager::getLatestChapterNumber(), row.latestChapter) << row.name;
		EXPECT_EQ(QuestManager::getDeckCharaIds(true)[0], row.firstOfParty) << row.name;
		EXPECT_TRUE(VantoGameData::isWorldLine_1_Clear()) << row.name;
		// The second part counts as done from chapter 8 on, even while its world line is still the
		// current one, as with K715再建.
		EXPECT_EQ(VantoGameData::isWorldLine_2_Clear(), row.selectedChapter >= 8) << row.name;
		EXPECT_GE(CharaManager::sharedManager().getCharaBaseInfo(12).loveLevel, 20) << row.name;
		EXPECT_GE(VantoGameData::getGameMoney(), 480000) << row.name;
		EXPECT_NE(CharaManager::getPlayerName(false), row.name);

		// A house teaches its tool only once. Without it the tales that ask for it could never be told.
		VantoGameData::setCurrentWorldLine(row.worldLine);
		// Only houses that have a state and bring a tool are checked. A stock of 0 is enough, a
		// negative one isn't.
		for(const HOME_FACILITY_INFO& house : HomeFacilityManager::sharedManager().facilityList())
			EXPECT_TRUE(!house.state || !house.instItemId || ItemManager::getItemStock(house.instItemId) >= 0)
				<< row.name << ", " << house.name;
	}
	EXPECT_THAT(Log::problems(), testing::IsEmpty());
}

TEST_F(Recovery, ANameWorksOnce)
{
	startAs("K64再建");
	VantoUtil::setValueToUserDefault("SAVED_KEY_PLAYER_NAME", "K64再建", VantoUtil::Text);
	// The stored saves hold at least 480000, so the 5 survives only if no save is brought back.
	VantoGameData::setGameMoney(5);
	AppDelegate::startManagers();
	EXPECT_EQ(VantoGameData::getGameMoney(), 5);
}

TEST_F(Recovery, OtherNamesBringNothing)
{
	// Near misses among them: a space before or after the name, and either half of it alone.
	for(const char* name : {"", "晴", " K58再建", "K58再建 ", "K58", "再建"})
	{
		startAs(name);
		EXPECT_EQ(VantoGameData::getGameMoney(), 999999) << name;
		EXPECT_EQ(saved("SAVED_KEY_SVD_RECOVER_FLAG"), 0) << name;
	}
}

// The code isn't used up: with a whole package it works.
TEST_F(Recovery, ABrokenSnapshotLeavesTheSave)
{
	const std::string whole = files::read("conf/svd_chap9_start.db");
	package.write("conf/svd_chap9_start.db", whole.substr(0, whole.size() / 2));
	startAs("K8再建");
	EXPECT_EQ(CharaManager::getPlayerName(false), "K8再建");
	EXPECT_EQ(saved("SAVED_KEY_SVD_RECOVER_FLAG"), 0);
	EXPECT_EQ(saved("SKATA"), 2);
	package.write("conf/svd_chap9_start.db", whole);
	// The same save is started once more, without startAs. The failed attempt has left its name in
	// place, so this start can try again.
	AppDelegate::startManagers();
	EXPECT_EQ(VantoGameData::getCurrentWorldLine(), 2);
	EXPECT_EQ(saved("SAVED_KEY_SVD_RECOVER_FLAG"), 1);
}
}
