/*
 * Checks the state of the game that is saved as single values: money, time stamps, settings,
 * levels and tutorials. The clock stands still at a fixed moment, so stamps can be compared
 * exactly. Many tests write a raw value into the save, run initGameData again as a restart would,
 * and compare what the manager holds with what is stored. The manager is shared, so within a test
 * the later steps build on the earlier ones.
 */
#include "VantoGameData.h"

#include "Clock.h"
#include "CreationManager.h"
#include "QuestManager.h"
#include "ShopManager.h"
#include "SmallPackage.h"
#include "VantoUtil.h"

#include <gmock/gmock.h>

#include <limits>

namespace {
using testing::ElementsAre;
constexpr int now = 1'700'000'000;
constexpr int day = 86400;

class GameState : public testing::Test
{
protected:
	GameState() { Clock::setManual(now); }
	// Reads the stored number itself, so a change that was made in memory alone would show.
	static int saved(std::string_view key) { return VantoUtil::getIntValueUserDefault(key); }

	// Members are built in this order, so the package is there before the manager is first asked
	// for.
	SmallPackage package;
	VantoGameData& data = VantoGameData::sharedManager();
};

TEST_F(GameState, ANewSave)
{
	VantoGameData::saveEventInfoForCrossScene(3, "", "1+2");
	EXPECT_EQ(VantoGameData::getEventInfoForCrossScene().context, "1+2");
	VantoGameData::initGameData();
	EXPECT_EQ(VantoGameData::getEventInfoForCrossScene().eventCase, 0);
	EXPECT_EQ(saved("SAVED_KEY_GAME_MONEY"), 999999);
	EXPECT_EQ(VantoGameData::getSelectedChapId(), 1);
	EXPECT_EQ(valueOf(Saved<Params>("SAVED_KEY_GAME_SAVE_DATA").get(), "feedLv"), 1);
	// The stamp lies a whole day back at the first start, unlike those for food and materials,
	// which begin at the present.
	EXPECT_EQ(data.adWatchTimeStamp1, now - day);
	const GAME_EVENT_CONFIG config = VantoGameData::getEventConfig();
	EXPECT_EQ(config.textSpeedType, 3);
	EXPECT_EQ(config.voiceVolume, 4);
	// Writes a map with just two entries. The voice volume it lacks then reads as 0, not as the 4
	// of a new save, and a text speed out of range is cut to 7.
	VantoUtil::setValueToUserDefault(
		"SAVED_KEY_EVENT_CONFIG", Params{{"seVolume", 6}, {"textSpeedType", 100'000}}, VantoUtil::Map);
	EXPECT_EQ(VantoGameData::getEventConfig().seVolume, 6);
	EXPECT_EQ(VantoGameData::getEventConfig().textSpeedType, 7) << "a text would take days";
	EXPECT_EQ(VantoGameData::getEventConfig().voiceVolume, 0);

	// Without its home the game could not begin.
	for(const auto& [stored, loaded] : {std::pair{2, 2}, {3, 0}, {-1, 0}})
	{
		VantoGameData::setCurrentWorldLine(stored);
		VantoGameData::initGameData();
		EXPECT_EQ(VantoGameData::getCurrentWorldLine(), loaded);
	}
}

TEST_F(GameState, Money)
{
	constexpr int most = std::numeric_limits<int>::max();
	// A negative sum loses its sign on loading, except -1, which stays. The smallest int has no
	// positive counterpart and becomes the largest.
	for(const auto& [stored, loaded] :
		{std::pair{-5, 5}, {-1, -1}, {0, 0}, {7, 7}, {std::numeric_limits<int>::min(), most}})
	{
		VantoUtil::setValueToUserDefault("SAVED_KEY_GAME_MONEY", stored, VantoUtil::Number);
		VantoGameData::initGameData();
		EXPECT_EQ(VantoGameData::getGameMoney(), loaded);
		// The corrected amount is written back, too.
		EXPECT_EQ(saved("SAVED_KEY_GAME_MONEY"), loaded);
	}
	struct Case
	{
		int money;
		int delta;
		int sum;
	};
	// Sums stop at 0 and at the largest int instead of wrapping: 300 - 500 gives 0, and five more
	// on the largest but one gives the largest.
	for(const auto& [money, delta, sum] : {Case{300, -500, 0}, {300, -300, 0}, {300, 5, 305}, {most - 1, 5, most},
			{most, most, most}, {0, std::numeric_limits<int>::min(), 0}})
	{
		VantoGameData::setGameMoney(money);
		EXPECT_EQ(VantoGameData::addGameMoney(delta), sum) << money << ' ' << delta;
		EXPECT_EQ(saved("SAVED_KEY_GAME_MONEY"), sum);
	}
}

// What recovers and gathers while the player is away must do so over a restart, too.
TEST_F(GameState, TimeStampsSurviveARestart)
{
	VantoUtil::setValueToUserDefault("SAVED_KEY_HOME_FEED_TIME_STAMP", now - 500, VantoUtil::Number);
	VantoUtil::setValueToUserDefault("SAVED_KEY_AD_WATCH_TIME_STAMP_1", now - 70, VantoUtil::Number);
	VantoGameData::initGameData();
	EXPECT_EQ(data.feedTimeStamp, now - 500);
	EXPECT_EQ(data.adWatchTimeStamp1, now - 70);
	// A stamp that the save does not have yet is set at loading.
	EXPECT_EQ(data.materialTimeStamp, now);
	EXPECT_EQ(data.superTimeStamp, now);
	EXPECT_EQ(data.adWatchTimeStamp2, now - day);
	// And so must the first start's own.
	Clock::setManual(now + day);
	VantoGameData::initGameData();
	// A day later the stamp is still the first start's, so that start must have stored it;
	// otherwise it would now be a day younger.
	EXPECT_EQ(data.materialTimeStamp, now);

	// In 2038 the seconds pass the largest number.
	constexpr int64_t later = (int64_t(1) << 31) + 50;
	// Without the old save the stamps are taken anew from the later clock.
	VantoDBUtil::removeSaveData(VantoDBUtil::saveName);
	Clock::setManual(later);
	VantoGameData::initGameData();
	// Compared as unsigned 32-bit numbers, because 2^31 + 50 held in an int is -2147483598. Cast
	// back it is 2147483698 again and the distance comes out as 0. The stamp a day earlier has not
	// wrapped yet, and the same subtraction gives 86400.
	EXPECT_EQ(static_cast<uint32_t>(later) - static_cast<uint32_t>(data.materialTimeStamp), 0u);
	EXPECT_EQ(static_cast<uint32_t>(later) - static_cast<uint32_t>(data.adWatchTimeStamp1), uint32_t(day));
}

TEST_F(GameState, LevelsOfTheHome)
{
	package.table("shop_data", "kind:text,name:text,spare:text,words:text,opens:text,prices:counted\n"
							   "hn,a,0,a,0,1;2;3;4\nho,b,0,b,0,1;2;3\nreiro,c,0,c,0,1;2;3;4;5;6;7;8;9;10;11;12\n");
	ShopManager& shop = ShopManager::sharedManager();
	shop.setShopItemLevel(3, 4);
	const int most = shop.getShopItemInfoFromKind(SHOP_ITEM_INFO::Offering)->maxLevel;
	// A level above the highest counts as the highest, which then gives two for each level and
	// five besides.
	EXPECT_EQ(VantoGameData::getHounouMax(99), most * 2 + 5);
	EXPECT_EQ(VantoGameData::getHouchiAppearMax(2), 9);
	// With -1 the level set above is used: 4 lies between 2, which gives 6, and 5, which gives 7.
	EXPECT_EQ(VantoGameData::getReiroCount(-1), 6);
	const std::vector<std::pair<int, int>> counts = {{0, 5}, {1, 5}, {2, 6}, {5, 7}, {7, 7}, {8, 8}};
	// The count rises in steps, at 2, 5 and 8 among the levels tried, and not with each level.
	for(const auto& [level, count] : counts)
		EXPECT_EQ(VantoGameData::getReiroCount(level), count) << level;
	EXPECT_EQ(VantoGameData::getReiroOneParticleMoney(9), 3000);
	EXPECT_EQ(VantoGameData::getReiroOneParticleMoney(10), 3500);

	EXPECT_EQ(VantoGameData::getHouchiAppearMaxV3(), 5);
	EXPECT_EQ(VantoGameData::getReiroAdditionalPrice_V3(5), 120000);
	// Past the last step there is no price, and 0 comes back.
	EXPECT_EQ(VantoGameData::getReiroAdditionalPrice_V3(6), 0);
	// The count may go below zero. From -2, seven more make 5, and another three would make 8 but
	// stop at 6.
	VantoGameData::addFastItemCount(-2);
	EXPECT_EQ(VantoGameData::getHouchiFastItemCount(), -2);
	VantoGameData::addFastItemCount(7);
	VantoGameData::addFastItemCount(3);
	EXPECT_EQ(VantoGameData::getHouchiFastItemCount(), 6);
}

TEST_F(GameState, Haruno)
{
	EXPECT_EQ(VantoGameData::getHarunoMaxLv(), 0);
	// The highest finished stage decides. Finishing 5 after 6 leaves the level at 6, and 7 after 8
	// leaves it at 9.
	const std::vector<std::pair<int, int>> levels = {{4, 2}, {6, 6}, {5, 6}, {8, 9}, {7, 9}, {9, 10}};
	for(const auto& [stage, level] : levels)
	{
		QuestManager::setQuestStageProgress(15, stage, 2);
		EXPECT_EQ(VantoGameData::getHarunoMaxLv(), level) << stage;
	}
	EXPECT_TRUE(VantoGameData::isHarunoValid());
	EXPECT_EQ(VantoGameData::getHarunoLvRequirePower(1), 1500000);
	EXPECT_EQ(VantoGameData::getHarunoLvRequirePower(11), 15000000);
}

TEST_F(GameState, TutorialsAppearWhenTheirTermsAreMet)
{
	package.table("tutorial_unlock_data", "id:int,terms:text,kind:text,name:text\n"
										  "1,0,talk,never\n2,sc_home,place,home\n3,sc_shopping+tuto_12,talk,shop\n"
										  "4,chp_3_2,chapter,stage\n5,sc_harbour+mtg_7,mtg,5\n6,full_moon,mtgf,6\n"
										  "7,sc_home+sc_hounou+tuto_2,chapimg,7\n2,0,talk,again\n8,chp,talk,cut\n");
	// Gives the ids in the order of the table, which the expectations rely on.
	const auto shown = [](int scene) {
		std::vector<int> ids;
		for(const GAME_TUTORIAL_INFO& tutorial : VantoGameData::getCurrentValidTutorial(scene))
			ids.push_back(tutorial.id);
		return ids;
	};
	// Terms joined by a plus must hold together, and a lone 0 stands for never. A term that cannot
	// be read, such as "full_moon" or the cut "chp", holds nothing back, so 6 and 8 appear in each
	// scene.
	EXPECT_THAT(shown(2), ElementsAre(2, 6, 8));
	EXPECT_THAT(shown(20), ElementsAre(6, 8));
	VantoGameData::setTutorialReadState(12);
	EXPECT_THAT(shown(20), ElementsAre(3, 6, 8));
	// Progress 1 does not meet "chp_3_2"; it takes 2.
	QuestManager::setQuestStageProgress(3, 2, 1);
	EXPECT_THAT(shown(13), ElementsAre(6, 8));
	QuestManager::setQuestStageProgress(3, 2, 2);
	EXPECT_THAT(shown(13), ElementsAre(4, 6, 8));
	CreationManager::setMtgState(7, 2);
	VantoGameData::setTutorialReadState(2);
	// Tutorial 2 is gone once read. Tutorial 5 names an unknown scene, which does not bind it, so
	// the tale's state alone lets it in.
	EXPECT_THAT(shown(2), ElementsAre(4, 5, 6, 8));
	// Tutorial 7 names two scenes and the last one counts: it stays away in scene 2 and appears in
	// 21, now that 2 has been read.
	EXPECT_THAT(shown(21), ElementsAre(4, 5, 6, 7, 8));

	// Two rows have the id 2, and the first is the one found. An unknown id gives an empty entry
	// with id 0.
	EXPECT_EQ(VantoGameData::getTutorialById(2).name, "home");
	EXPECT_EQ(VantoGameData::getTutorialById(7).kind, GAME_TUTORIAL_INFO::ChapterPicture);
	EXPECT_EQ(VantoGameData::getTutorialById(99).id, 0);
}
}
