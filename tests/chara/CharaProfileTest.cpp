/*
 * Plays through a companion's room: its signs are tapped, stories are read, and raises, refusals,
 * titles and ways back are checked. OwnRoom puts short scripts in the place of two stories and
 * gives the games of a test a common save folder, so that a later game can go on from what an
 * earlier one saved. Most tests load a save, set levels or flags through the managers and only
 * then visit the room. A reward shows up twice, as a higher bonus in the companion's record and as
 * a bit in its flags.
 */
#include "BonusTableView.h"
#include "ChangedPackage.h"
#include "CharaDetailScene.h"
#include "CharaManager.h"
#include "CharaProfileFesEventSelectView.h"
#include "CharaProfileLayer.h"
#include "CharaProfileScene.h"
#include "FesEventManager.h"
#include "IndividualStoryOctLayer.h"
#include "KilledGame.h"
#include "Log.h"
#include "OwnFolder.h"
#include "PackedScript.h"
#include "PlayedGame.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "VantoGameData.h"
#include "YoikuManager.h"
#include "game/Newcomer.h"

#include <gmock/gmock.h>

// A companion's own room: its stories and its answers.

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

constexpr int nagi = 1;
constexpr auto profile = static_cast<int>(SceneId::CharaProfile);
// Where the signs hang, two columns of stories and one of the rest.
constexpr Vec2 firstStory = {50, 160};
constexpr Vec2 secondStory = {120, 120};
constexpr Vec2 otherPage = {190, 240};
constexpr Vec2 otherMode = {46, 45};

// Short stories in the place of those that the game ships with.
class OwnRoom : public testing::Test
{
protected:
	OwnRoom()
	{
		// The question with two answers stays in the script, so that reading it includes a choice.
		write("nagi/chara_nagi_1", "nagi \"一\"\nask \"甲\" \"乙\"\nanswer 1\nCRT nagi 1 3\nnagi \"二\"\nanswer 2\nCRT "
								   "nagi 1 3\nnagi \"三\"");
		write("nagi/chara_nagi_death", "nagi \"一\"\nnagi \"二\"");
	}

	// Every game started with these options within one test shares the save folder and the changed
	// package.
	PlayedGame::Options options() const { return {.saveFolder = save_.path, .packageFolder = package_.folder()}; }
	static void visit(PlayedGame& game, int charaId)
	{
		game.scene({profile, charaId});
		game.wait(1.5);
	}
	// Up to the first words.
	static void begin(PlayedGame& game, Vec2 story)
	{
		// Taps the sign, agrees to the question and waits until the event scene runs. A failed
		// ASSERT leaves only this function, and the calling test goes on.
		game.tap(story);
		game.wait(0.5);
		const auto* question = game.find<SimpleDialogYesNoView>();
		ASSERT_TRUE(question);
		game.tapButtonIn(*question);
		game.wait(7);
		ASSERT_EQ(game.root().currentSceneId(), SceneId::Event);
	}
	static void read(PlayedGame& game, Vec2 story)
	{
		begin(game, story);
		// Reads on until the layer with the stories is there again. A result below zero counts as
		// a failure.
		EXPECT_GE(Newcomer(game, 1).playUntil([&] { return game.find<IndividualStoryOctLayer>() != nullptr; }), 0);
		game.wait(1.5);
	}
	static void raise(int charaId, int level)
	{
		YoikuManager& raising = YoikuManager::sharedManager();
		// The whole record is replaced, so fields not named here fall back to their defaults.
		// Saving it lets the level outlast the running game.
		raising.getCharaYoikuInfo(charaId) = {.charaId = charaId, .yiLevel = level};
		raising.saveCharaYoikuInfoAsCurrent(charaId);
	}
	static std::vector<int> bonuses()
	{
		// Health, attack and defence of nagi, then the flags as one number in which bit n stands
		// for story n.
		const CHARA_MASTER_BASE_INFO& record = CharaManager::sharedManager().getCharaBaseInfo(nagi);
		return {record.add_Hp, record.add_Atk, record.add_Dfc, CharaManager::getCharaKizunaPowerUpFlag(nagi)};
	}

private:
	void write(const std::string& name, const std::string& text)
	{
		const std::string path = "zul_data/event_data/chara_events/" + name + ".voevt";
		std::filesystem::create_directories(std::filesystem::path(package_.folder() + path).parent_path());
		// The bytes that were in the package are not used: the packed script takes their place
		// entirely.
		package_.change(path, [&](std::string& bytes) { bytes = packedScript(text, packing::writeStory); });
	}

	ChangedPackage package_;
	const OwnFolder save_;
};

TEST_F(OwnRoom, AStoryGivesItsRaiseOnceAndLeadsBack)
{
	PlayedGame game(PlayedGame::Player::New, options());
	game.useSave(1);
	game.wait(1);
	raise(nagi, 2);
	visit(game, nagi);
	const std::vector<int> before = bonuses();
	// Read twice, but the 4 points of attack are added once, and the flags stay 1 << 1 = 2.
	for(int times = 0; times < 2; ++times)
	{
		read(game, secondStory);
		EXPECT_THAT(bonuses(), ElementsAre(before[0], before[1] + 4, before[2], 1 << 1));
	}

	// Those of a thousand years ago give theirs on the way back, to the signs among which they hang.
	game.tap(otherPage);
	game.wait(1.5);
	for(int times = 0; times < 2; ++times)
	{
		read(game, firstStory);
		// Bit 4 joins bit 1, which makes 2 + 16 = 18. The second round has to find the same
		// numbers.
		EXPECT_THAT(bonuses(), ElementsAre(before[0] + 5, before[1] + 4, before[2], 1 << 1 | 1 << 4));
		EXPECT_EQ(game.shows("体力が５上昇しました。"), times == 0);
		// The dialog comes in the first round only, and is closed so that the next tap can reach
		// the sign.
		if(const auto* dialog = game.find<SimpleDialogView>())
			game.tapButtonIn(*dialog);
		game.wait(0.5);
	}
	EXPECT_EQ(VantoGameData::getEventInfoForCrossScene().eventCase, 0);
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST_F(OwnRoom, AKilledGameNeitherLosesNorRepeatsARaise)
{
	// What the killed game hands over is a string, so the bonuses are printed there and compared
	// as text here.
	const std::string before = killedAfter([&] {
		PlayedGame game(PlayedGame::Player::New, options());
		game.useSave(1);
		game.wait(1);
		raise(nagi, 2);
		visit(game, nagi);
		begin(game, secondStory);
		// Stops as soon as the flag is set, and the visit that follows leaves the story before its
		// own way back.
		Newcomer(game, 1).playUntil([&] { return CharaManager::isCharaKizunaPowerUpFlag(nagi, 1); });
		visit(game, nagi);
		game.tap(otherPage);
		game.wait(1.5);
		// Only begun: the game ends in the middle of this story, so its raise must be missing
		// afterwards.
		begin(game, firstStory);
		return testing::PrintToString(bonuses());
	});
	// No useSave() this time, because what the killed game left in the folder is what has to be
	// looked at.
	PlayedGame game(PlayedGame::Player::New, options());
	game.wait(1);
	const std::vector<int> kept = bonuses();
	EXPECT_EQ(testing::PrintToString(kept), before);
	EXPECT_EQ(kept[3], 1 << 1);
	visit(game, nagi);
	EXPECT_EQ(bonuses(), kept) << "the second story wasn't read to its end";
	game.tap(otherPage);
	game.wait(1.5);
	// Having been cut off must not spoil the reward: read to its end, the story still gives its 5
	// points and bit 4.
	read(game, firstStory);
	EXPECT_THAT(bonuses(), ElementsAre(kept[0] + 5, kept[1], kept[2], 1 << 1 | 1 << 4));
}

TEST_F(OwnRoom, TheTwinsBondWaitsForBoth)
{
	PlayedGame game(PlayedGame::Player::New, options());
	game.useSave(1);
	game.wait(1);
	// Writes the flags as a whole, so the first twin is there and the second is not.
	game.put("SAVED_KEY_CHARA_JOIN_FLAG", 1 << CharaManager::twin);
	raise(CharaManager::twin, 2);
	visit(game, CharaManager::twin);
	// Closes the dialog before it returns, so that the next tap falls on the room again.
	const auto isRefused = [&] {
		game.wait(1);
		const bool refused = game.shows("まだ閲覧できません。");
		if(const auto* dialog = game.find<SimpleDialogView>())
			game.tapButtonIn(*dialog);
		game.wait(0.5);
		return refused;
	};
	game.tap(firstStory);
	EXPECT_TRUE(isRefused());
	game.tap(otherMode);
	EXPECT_TRUE(isRefused());
	game.tap(otherPage);
	EXPECT_FALSE(isRefused()) << "of a thousand years ago all is told";
	// The page has turned by now, so the same sign would lead back to the first page, and that is
	// refused.
	game.tap(otherPage);
	EXPECT_TRUE(isRefused());
	// The signs that are seen are still those that open.
	game.tap(firstStory);
	game.wait(1);
	EXPECT_TRUE(game.shows("「左京と右京の亡語」"));
}

TEST_F(OwnRoom, TitlesNameWhoseStoryItIs)
{
	PlayedGame game(PlayedGame::Player::New, options());
	game.useSave(1);
	game.wait(1);
	CharaManager::joinNewChara(CharaManager::secondTwin, 0);
	for(const auto& [story, isOfBoth] : {std::pair(firstStory, true), std::pair(secondStory, false)})
	{
		visit(game, CharaManager::twin);
		game.tap(story);
		game.wait(0.5);
		ASSERT_TRUE(game.find<SimpleDialogYesNoView>());
		game.tapButtonIn(*game.find<SimpleDialogYesNoView>());
		// Shorter than the wait in begin(), because the title has to be on the screen still.
		game.wait(3);
		// The names are written downwards, hence the line break between the characters.
		EXPECT_TRUE(game.shows("左\n京"));
		EXPECT_EQ(game.shows("右\n京"), isOfBoth);
	}
}

TEST_F(OwnRoom, LeadsBackToWhoeverWasVisited)
{
	PlayedGame game(PlayedGame::Player::New, options());
	game.useSave(1);
	game.wait(1);
	// The second twin is among them because the page must not fall back to the first.
	for(const int charaId : {CharaManager::twin, CharaManager::secondTwin, nagi})
	{
		visit(game, charaId);
		game.tap({273, 45});
		game.wait(1.5);
		const auto* page = game.find<CharaDetailScene>();
		ASSERT_TRUE(page);
		EXPECT_EQ(page->charaId(), charaId);
		// On the companion's page, the sign at this same place leads into the room.
		game.tap(otherMode);
		game.wait(1.5);
		EXPECT_TRUE(game.find<CharaProfileScene>());
	}
}

TEST_F(OwnRoom, SignsAreHeldAndLetGo)
{
	PlayedGame game(PlayedGame::Player::New, options());
	game.useSave(1);
	game.wait(1);
	visit(game, nagi);
	// Empties the list of events, so that the check below sees only what the finger causes.
	game.events();
	// The finger slides off the sign and comes back before it is lifted. Once let go, the sign
	// must not open.
	game.press(firstStory);
	game.move({50, 420});
	game.move(firstStory);
	game.lift();
	EXPECT_THAT(game.events(), IsEmpty());
	game.tap({190, 160});
	game.wait(0.5);
	EXPECT_TRUE(game.find<BonusTableView>());

	// What is shut says what opens it.
	CharaManager::sharedManager().change(nagi, [](CHARA_MASTER_BASE_INFO& record) { record.loveLevel = 2; });
	visit(game, nagi);
	game.tap(secondStory);
	game.wait(1);
	EXPECT_TRUE(game.shows("凪のレベルが5になった時に"));
}

TEST_F(OwnRoom, AnswersOpenWithBondAndFood)
{
	PlayedGame game(PlayedGame::Player::New, options());
	game.useSave(1);
	game.wait(1);
	CharaManager::sharedManager().change(nagi, [](CHARA_MASTER_BASE_INFO& record) { record.loveLevel = 3; });
	// Gives the whole tree of nodes as text, in which the cards are then searched.
	const auto cards = [&] {
		visit(game, nagi);
		game.tap(otherMode);
		game.wait(1);
		return game.tree();
	};
	EXPECT_EQ(cards().find("解放Lv"), std::string::npos) << "nothing that Suzu hasn't asked yet";
	raise(nagi, 10);
	// The bond is still at 3, below the 8 that the card names, although the other level is 10 by
	// now.
	EXPECT_NE(cards().find("？？？  (解放Lv8)"), std::string::npos) << "asked, and not yet answered";
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST_F(OwnRoom, FestivalsAreListedOnceSeen)
{
	PlayedGame game(PlayedGame::Player::New, options());
	game.useSave(1);
	game.wait(1);
	// Both get the same two flags, so what differs in their lists below comes from the companion.
	for(const int charaId : {nagi, CharaManager::shino})
		for(const int festival : {2, 4})
			FesEventManager::setFesCharaPowerUpFlag(charaId, festival);
	for(const int charaId : {nagi, CharaManager::shino})
	{
		visit(game, charaId);
		game.tapOn("祭");
		game.wait(0.5);
		EXPECT_TRUE(game.find<CharaProfileFesEventSelectView>());
		EXPECT_TRUE(game.shows("真面目路線の頃のエピソード"));
		EXPECT_EQ(game.shows("篠祭り・弐"), charaId == CharaManager::shino);
		EXPECT_FALSE(game.shows("篠祭り・壱"));
	}
}
}
