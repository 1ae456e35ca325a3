/*
 * Starts a new player with a save in which one lesson is still owed, visits a scene and lets
 * Newcomer play until that lesson counts as taught. A row names the lesson, the save, the keys
 * that differ from it and the scene. The save is laid down first and the single keys after it,
 * both before the game runs, so that a row can overrule its save.
 */
#include "Lesson.h"
#include "PlayedGame.h"
#include "game/Newcomer.h"

#include <gtest/gtest.h>

// Places and other lessons wait for these. The game was closed right before one was taught.

namespace {
struct Owed
{
	int lesson = 0;
	// What was saved by then: a packaged save, and whatever differs from it.
	int save = 0;
	std::vector<std::pair<const char*, int>> changes;
	SceneId visited = SceneId::Home;
};

class OwedLessons : public testing::TestWithParam<Owed>
{};

TEST_P(OwedLessons, AreTaughtAtTheNextVisit)
{
	const Owed& owed = GetParam();
	PlayedGame game(PlayedGame::Player::New);
	// Save 0 stands for none: the row's changes then apply to the new player's own state.
	if(owed.save)
		game.useSave(owed.save);
	game.put("SKATA", 2);
	for(const auto& [key, value] : owed.changes)
		game.put(key, value);
	game.wait(1);
	game.scene({static_cast<int>(owed.visited)});
	const auto isOver = [&] { return isTaught(owed.lesson); };
	// A negative result means that the lesson never came; the tree shows where the player was
	// left.
	EXPECT_GE(Newcomer(game, 1).playUntil(isOver, 300), 0) << owed.lesson << '\n' << game.tree();
}

constexpr int endOfFirstAge = 1;
constexpr int pastHome = 2;
constexpr int endOfPast = 4;
constexpr int beforeTheEnd = 10;
constexpr int firstKitchen = 11;
// From here on these are ids of lessons, no longer numbers of saves.
constexpr int seats = 15;
constexpr int lastPage = 355;

// The last two rows share a save and a cleared stage; the one lesson more that is read makes a
// different one due.
INSTANTIATE_TEST_SUITE_P(OnWhichMoreWaits, OwedLessons,
	testing::Values(Owed{Lesson::Home},
		Owed{Lesson::FirstTale, 0, {{"SAKTUTO1", 1}, {"SAVED_KEY_QUEST_CLEAR_STATE_1_1", 2}}},
		Owed{Lesson::ShopOpens, 0, {{"SAKTUTO1", 1}, {"RCS1", 2}, {"SAKTUTO4", 1}}},
		Owed{Lesson::NewWordsOfThree, endOfFirstAge, {{"SAKTUTO10", 0}, {"SAKTUTO11", 0}}, SceneId::Creation},
		Owed{seats, endOfFirstAge, {{"SAKTUTO15", 0}}, SceneId::SelectQuest},
		Owed{Lesson::OfferingsOpen, endOfFirstAge, {{"SAKTUTO21", 0}}},
		Owed{Lesson::PastTales, pastHome, {{"SAKTUTO56", 0}}},
		Owed{Lesson::NewWordsOfPast, pastHome, {{"SAKTUTO57", 0}}, SceneId::Creation},
		Owed{Lesson::SpiritFood, firstKitchen, {{"SAKTUTO96", 1}}},
		Owed{Lesson::RitsusTools, endOfPast, {{"SAKTUTO77", 0}, {"RCS89", 1}, {"ITS160", 1}}, SceneId::Creation},
		Owed{Lesson::TeaPartyDone, endOfPast, {{"SAKTUTO99", 0}, {"GCOBJ1", 1}}, SceneId::Gacha},
		Owed{Lesson::Epilogue, beforeTheEnd, {{"SAVED_KEY_QUEST_CLEAR_STATE_15_10", 2}}},
		Owed{lastPage, beforeTheEnd, {{"SAVED_KEY_QUEST_CLEAR_STATE_15_10", 2}, {"SAKTUTO120", 1}}}));
}
