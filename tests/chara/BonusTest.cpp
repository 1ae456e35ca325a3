/*
 * Buys the bonuses of companions and checks the money, the saved marks and the views that show
 * what was bought. The tests of the fixture share one way of starting a game, then work either by
 * touches on the list or directly on the loaded bonuses. The last test makes its own game, because
 * its tables have to be changed before the game starts.
 */
#include "BonusMaster.h"
#include "BonusResultView_Voice.h"
#include "BonusTableView.h"
#include "ChangedPackage.h"
#include "CharaManager.h"
#include "CommonJewelButton.h"
#include "Log.h"
#include "PlayedGame.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "Tables.h"
#include "VantoGameData.h"

#include <gmock/gmock.h>

// What companions give for good to whoever pays for it.

namespace {
using testing::ElementsAre;
using testing::IsEmpty;
using Bonus = BONUS_MASTER_DATA;

constexpr int nagi = 1;

class Bonuses : public testing::Test
{
protected:
	Bonuses()
	{
		game.put("SAVED_KEY_BONUS_VIEW_TUTORIAL", 1);
		game.wait(5);
	}

	// False if no row has this id, and also if no button in the row could be tapped.
	bool tapOnBonus(int id)
	{
		const Node* row = game.findNode([=](const Node& node) {
			const auto* parts = dynamic_cast<const BonusTableView_Parts*>(&node);
			return parts && parts->objId == id;
		});
		return row && game.tapButtonIn(*row);
	}
	// To be called only while the question is open.
	bool answerYes() { return game.tapOn(*game.find<SimpleDialogYesNoView>()->getDialogButton(true)); }

	PlayedGame game;
};

TEST_F(Bonuses, ArePaidOnceAndSeenAsOftenAsWanted)
{
	constexpr int price = 80000;
	// One short of the price, so the first attempt must end in the refusal and not in the
	// question.
	VantoGameData::setGameMoney(price - 1);
	game.gallery("bonuses 1");
	game.wait(1);
	ASSERT_TRUE(tapOnBonus(1));
	game.wait(0.5);
	EXPECT_TRUE(game.shows("霊力が足りません。"));
	EXPECT_TRUE(game.tapButtonIn(*game.find<SimpleDialogView>()));
	game.wait(1);

	// The power suffices to the last drop.
	VantoGameData::setGameMoney(price);
	ASSERT_TRUE(tapOnBonus(1));
	game.wait(0.5);
	ASSERT_TRUE(answerYes());
	game.wait(0.5);
	EXPECT_EQ(VantoGameData::getGameMoney(), 0);
	// Touches are locked from the payment until the view has opened by itself.
	EXPECT_TRUE(game.locked());
	game.wait(2.5);
	EXPECT_TRUE(game.find<BonusResultView_Voice>()) << "what is new is shown by itself";
	EXPECT_FALSE(game.locked());
	game.tap({160, 240});
	game.wait(3);
	EXPECT_TRUE(game.shows("を\n習得しました。"));
	EXPECT_TRUE(game.tapButtonIn(*game.find<SimpleDialogView>()));
	game.wait(1.5);
	game.tap({160, 240});
	game.wait(0.5);
	EXPECT_FALSE(game.find<BonusResultView_Voice>());

	// From now on its button shows it, and takes nothing.
	VantoGameData::setGameMoney(price);
	// Twice, to show that looking does not use the bonus up; the full price put back before must
	// still be there at the end.
	for(int time = 0; time < 2; ++time)
	{
		ASSERT_TRUE(tapOnBonus(1));
		game.wait(0.5);
		EXPECT_FALSE(game.find<SimpleDialogYesNoView>());
		ASSERT_TRUE(game.find<BonusResultView_Voice>());
		game.wait(3.5);
		game.tap({160, 240});
		game.wait(0.5);
	}
	EXPECT_EQ(VantoGameData::getGameMoney(), price);
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST_F(Bonuses, AreNeverPaidTwice)
{
	// The seventh of the list, which the saved marks below keep as the text 7. The money would do
	// for two, so only the bonus itself can refuse the second purchase.
	const Bonus bonus = Bonus::load(nagi, 1)[6];
	VantoGameData::setGameMoney(2 * bonus.price);
	EXPECT_TRUE(bonus.obtain());
	EXPECT_FALSE(bonus.obtain());
	EXPECT_EQ(VantoGameData::getGameMoney(), bonus.price);
	EXPECT_FALSE(Bonus::load(nagi, 0)[6].isObtained()) << "the lists number their own";
	EXPECT_THAT(Saved<std::vector<std::string>>("SAVED_KEY_BONUS_V2_OBTAIN_FLAG_1").get(), ElementsAre("7"));
}

TEST_F(Bonuses, OfTheTwinsSayWhoseTheyAre)
{
	std::vector<int> ofSecond;
	// The list is filtered by owner, since a twin's list may also hold bonuses that carry another
	// id.
	for(const Bonus& bonus : Bonus::load(CharaManager::secondTwin, 1))
		if(bonus.charaId == CharaManager::secondTwin)
			ofSecond.push_back(bonus.id);
	EXPECT_THAT(ofSecond, ElementsAre(8, 9, 10, 11, 12));

	// They are owned together.
	VantoGameData::setGameMoney(10000000);
	// Bought through the list of one twin and looked up through that of the other.
	EXPECT_TRUE(Bonus::load(CharaManager::secondTwin, 1).back().obtain());
	EXPECT_TRUE(Bonus::load(CharaManager::twin, 1).back().isObtained());
}

TEST_F(Bonuses, CanAllBeShown)
{
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
		for(const int part : {0, 1})
		{
			const std::vector<Bonus> bonuses = Bonus::load(charaId, part);
			EXPECT_GE(bonuses.size(), 7u);
			for(const Bonus& bonus : bonuses)
			{
				SCOPED_TRACE(bonus.caption());
				// Exactly the price, set anew for each bonus, so no purchase depends on what the
				// earlier ones left.
				VantoGameData::setGameMoney(bonus.price);
				ASSERT_TRUE(bonus.obtain());
				// Kinds up to TitleCall must have their voice file in the package; later kinds
				// pass without one.
				EXPECT_TRUE(bonus.kind > Bonus::TitleCall || files::exists(bonus.voicePath())) << bonus.voicePath();
			}
		}
	for(const char* page : {"bonus-title", "bonus-whole", "bonus-rough", "bonus-icon", "bonus-cards", "bonus-cards-2",
			"bonus-home", "bonus-home-4", "bonus-chibi"})
		for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
		{
			EXPECT_EQ(game.gallery(page + (" " + std::to_string(charaId))), "");
			game.wait(0.1);
		}
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST_F(Bonuses, TurnThePagesOfWhatWasSaidAtHome)
{
	game.gallery("bonus-home 1");
	game.wait(1);
	EXPECT_TRUE(game.shows("第一部前半 Page 1/6"));
	// Five touches lead from page 1 to page 6; the one after the loop must start over at page 1.
	for(int page = 2; page <= 6; ++page)
	{
		game.tap({160, 300});
		game.wait(0.1);
		EXPECT_TRUE(game.shows("Page " + std::to_string(page) + "/6"));
	}
	game.tap({160, 300});
	game.wait(1);
	EXPECT_TRUE(game.shows("Page 1/6"));
	// The mark plays the voice again, and turns nothing.
	game.tap({273, 160});
	game.wait(0.5);
	EXPECT_TRUE(game.shows("Page 1/6"));
}

TEST(SilentCompanions, HaveFewPagesOrNone)
{
	ChangedPackage package;
	// Puts a table of a single line in place of both files, hm/nagi_ph and hm2/nagi_ph2.
	for(const std::string version : {"", "2"})
		package.change("zul_data/csv_data/ph/hm" + version + "/nagi_ph" + version + ".vobin", [](std::string& bytes) {
			packing::Problems problems;
			bytes = packing::tableFromText("line:text,from:text,until:text,voice:text,replay:int,eye:int,mouth:int\n"
										   "一言だけ。,0,0,0,0,1,1\n",
				"nagi_ph", problems);
		});
	PlayedGame game(PlayedGame::Player::Known, {.packageFolder = package.folder()});
	game.wait(5);
	// The first half of one line is nothing, the second is that line again and again.
	for(const auto& [page, says] : {std::pair{"bonus-home 1", false}, {"bonus-home-4 1", true}})
	{
		game.gallery(page);
		// The pages are touched as well as opened: the single line must be back after each touch,
		// and the page without lines must bear touches too.
		for(int taps = 0; taps < 3; ++taps)
		{
			game.wait(1);
			EXPECT_EQ(game.shows("一言だけ。"), says) << page;
			game.tap({160, 300});
		}
	}
	EXPECT_THAT(Log::problems(), IsEmpty());
}
}
