/*
 * Starts scenes in a PlayedGame by gallery commands, taps through them, and checks the screen, the
 * events told by the views and the saved character records. Time moves only by wait, so the order
 * of command, wait and tap matters. Reading the events also empties their list, which is why a
 * test may read them and drop the result just before the step it wants to count.
 */
#include "CharaManager.h"
#include "CommonTapButton.h"
#include "CreationExecAnim_KtDetail.h"
#include "HeianKtCaptureView.h"
#include "KilledGame.h"
#include "KtListView_SwitchCurrent.h"
#include "Log.h"
#include "MagicRingButtonView.h"
#include "NewCharaJoinView.h"
#include "PlayedGame.h"
#include "SimpleDialogView.h"
#include "VantoGameData.h"
#include "WorldLine.h"

#include <gmock/gmock.h>

// What a tale has brought: a card, a companion, or power for all.

namespace {
using testing::IsEmpty;
using Record = CHARA_MASTER_BASE_INFO;

// How often a view has told its end.
long endings(PlayedGame& game, std::string_view ending)
{
	// The read takes the events out of the game, so a second count sees only what has come since.
	const std::vector<std::string> events = game.events();
	return std::count(events.begin(), events.end(), ending);
}

TEST(NewArrivals, ComeWithACardThatTheyTakeAtOnce)
{
	PlayedGame game;
	game.useSave(3);
	game.wait(7);
	constexpr int shino = CharaManager::shino;
	game.gallery("join 12");
	game.wait(6.5);
	ASSERT_TRUE(game.tapButtonIn(*game.find<SimpleDialogView>()));
	game.wait(2);
	auto* card = game.find<CreationExecAnim_KtDetail>();
	ASSERT_TRUE(card);
	// Clears the list, so that the count below covers just the tap at (160, 200), which must not
	// finish the card.
	game.events();
	game.tap({160, 200});
	EXPECT_EQ(endings(game, "CreationExecAnim_KtDetail onCreationKtDetailFinish 123"), 0) << "nothing was read yet";

	ASSERT_TRUE(game.tapButtonIn(*card));
	game.wait(1);
	EXPECT_TRUE(screen::isInFrontOf(*game.find<KtListView_SwitchCurrent>(), *game.find<CommonTapButton>()));
	ASSERT_TRUE(game.tapButtonIn(*game.find<MagicRingButtonView>()));
	game.wait(1);
	EXPECT_EQ(CharaManager::getSavedCharaBaseInfo(shino).whiteKtId, 123);
	EXPECT_FALSE(game.tapButtonIn(*card)) << "nobody holds a card twice";

	// Two taps follow in a row, but the welcome may tell its end only once, so the count must be 1
	// and not 2.
	game.events();
	game.tap({160, 100});
	game.tap({160, 100});
	game.wait(1);
	EXPECT_EQ(endings(game, "NewCharaJoinView onCreationKtDetailFinish"), 1);
	EXPECT_FALSE(game.find<NewCharaJoinView>());
	EXPECT_THAT(Log::problems(), IsEmpty());
}

// Whoever closes the game during the welcome has them all the same. A thousand years ago the twins come together.
TEST(NewArrivals, StayWhateverHappens)
{
	const auto bits = [](int worldLine) {
		PlayedGame game;
		game.wait(1);
		VantoGameData::setCurrentWorldLine(worldLine);
		const auto isHere = [](int charaId) { return CharaManager::isJoinedChara(charaId) ? "1" : "0"; };
		// No wait follows: the join has to be set before the welcome has had time to play.
		game.gallery("join 20");
		return std::string(isHere(CharaManager::twin)) + isHere(CharaManager::secondTwin);
	};
	// The first digit is for twin, the second for secondTwin. "01" means that secondTwin came
	// alone, "11" that both are there.
	EXPECT_EQ(killedAfter([&] { return bits(WorldLine::Kyoto); }), "01");
	EXPECT_EQ(killedAfter([&] { return bits(WorldLine::Heian); }), "11");
}

TEST(Raises, ReachAllTwelveOnceAndAreSaved)
{
	PlayedGame game;
	game.useSave(3);
	game.wait(7);
	struct Case
	{
		int mtgId;
		int mode;
		// Names the one field that the case raises, so a single loop serves attack, defence and
		// health.
		int Record::*stat;
		int amount;
	};
	const Case cases[] = {
		{83, HeianKtCaptureView::AttackOrDefence, &Record::add_Atk, 3},
		{84, HeianKtCaptureView::AttackOrDefence, &Record::add_Dfc, 3},
		{93, HeianKtCaptureView::SomeHp, &Record::add_Hp, 5},
		{97, HeianKtCaptureView::MuchHp, &Record::add_Hp, 10},
		{89, HeianKtCaptureView::Tools, &Record::add_Hp, 0},
	};
	// The step of 11 tries character 1 and then 12, the two ends of the range if mainCharacters is
	// 12.
	for(const Case& test : cases)
		for(int charaId = 1; charaId <= CharaManager::mainCharacters; charaId += 11)
		{
			// Read anew for each case, because raises add up: health gains 5 from tale 93 and then
			// 10 more from 97. The whole record is compared, so a change to another field fails
			// too, and Tools with its 0 must leave it as it was.
			Record expected = CharaManager::getSavedCharaBaseInfo(charaId);
			expected.*test.stat += test.amount;
			// Nothing waits or taps here, so the raise must be in the save once the view is
			// created.
			create<HeianKtCaptureView>({.mtgId = test.mtgId, .mode = test.mode});
			EXPECT_EQ(CharaManager::getSavedCharaBaseInfo(charaId), expected) << test.mtgId << " for " << charaId;
		}
}

// Each way ends, also when the talk after it can't be played.
TEST(Raises, AlwaysEnd)
{
	PlayedGame game;
	game.useSave(3);
	game.wait(7);
	for(const int mode : {1, 2, 3, 4, 5})
	{
		game.gallery("raise " + std::to_string(mode));
		// Drops the events of the mode before, else its ending would be counted again and give 2.
		game.events();
		game.wait(3);
		if(auto* dialog = game.find<SimpleDialogView>())
			game.tapButtonIn(*dialog);
		game.wait(1);
		EXPECT_EQ(endings(game, "HeianKtCaptureView onHeianKtCaptureViewFinish"), 1) << mode;
	}
	EXPECT_THAT(Log::problems(), IsEmpty());
}
}
