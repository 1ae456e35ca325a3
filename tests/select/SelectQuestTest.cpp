/*
 * Drives the map of stages, the party and a running quest through a whole game, and checks what is
 * saved, shown and opened. Some tests touch the screen, others hand the scene the event that a
 * dialog would send; both have to wait for the scene first, because they look for what is on the
 * screen at that moment. The stage tests set out from the map, and a QuestPlayer plays on from
 * there. In two of them a second game takes up the folder of one that was killed.
 */
#include "ChangeDeckTableView.h"
#include "ChapterMapView.h"
#include "ChapterSelectView.h"
#include "CharaDeckSelectView_Formtion.h"
#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "CreationManager.h"
#include "EntryConditions.h"
#include "EpisodeNames.h"
#include "ItemManager.h"
#include "KilledGame.h"
#include "Log.h"
#include "OwnFolder.h"
#include "PlayedGame.h"
#include "Possessions.h"
#include "Qb_Result_Win.h"
#include "QuestFieldView.h"
#include "QuestManager.h"
#include "QuestScene.h"
#include "QuestStageFiles.h"
#include "SelectQuestScene.h"
#include "SimpleDialogYesNoView.h"
#include "VantoGameData.h"
#include "game/Newcomer.h"

#include <gmock/gmock.h>

// From the map into a stage, and back.

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

constexpr auto selectQuest = static_cast<int>(SceneId::SelectQuest);

TEST(EpisodeNames, FollowTheScreenAndTheNumberOfStages)
{
	struct Case
	{
		int step = 1;
		int count = 1;
		std::string_view card;
		std::string_view unlock;
		std::string_view dialog;
	};
	// The second of two is the end, the second of three the middle; of four the steps are counted,
	// and each style writes the number in its own way. A single stage gets no addition, and the
	// slash in the title appears in none of the names.
	for(const Case& expected : std::initializer_list<Case>{
			{1, 1, "鐘の社", "鐘の社", "鐘の社"},
			{2, 2, "鐘の社 後編", "鐘の社 後編", "鐘の社・後編"},
			{2, 3, "鐘の社 中編", "鐘の社 中編", "鐘の社・中編"},
			{3, 4, "鐘の社 其の参", "鐘の社 参", "鐘の社・参"},
		})
	{
		const QUEST_STAGE_INFO stage = {.stepNo = expected.step, .title = "鐘の/社"};
		EXPECT_EQ(episodeName(stage, expected.count, EpisodeStyle::TitleCard), expected.card);
		EXPECT_EQ(episodeName(stage, expected.count, EpisodeStyle::Unlock), expected.unlock);
		EXPECT_EQ(episodeName(stage, expected.count, EpisodeStyle::Dialog), expected.dialog);
	}
}

TEST(EntryConditions, AskForWhatTheStageNeeds)
{
	PlayedGame game;
	game.wait(1);
	struct Case
	{
		std::string code;
		bool isFree = false;
		std::string_view note;
	};
	// The last one is no code but the note itself, its plus sign turned into a line break. Note
	// and refusal are separate: a stage that is free to enter has a note too.
	for(const Case& expected : std::initializer_list<Case>{
			{"trio", false, "※凪、小助、尊が新たな"},
			{"inv_sakyo_kuon", false, "※左京と久遠の\n歓迎会"},
			{"inv_nagi", true, "※凪の\n歓迎会"},
			{"dia", true, "※先祖の匂いアリ"},
			{"※渡し守の話は+長い", true, "※渡し守の話は\n長い"},
		})
	{
		const EntryCondition condition = EntryCondition::of({.conditionCode = expected.code}, 1);
		EXPECT_EQ(condition.refusal.empty(), expected.isFree) << expected.code;
		EXPECT_EQ(condition.note.substr(0, expected.note.size()), expected.note);
	}
	// The members that the stage itself names.
	const EntryCondition members = EntryCondition::of({.stageId = 9, .conditionCode = "fd"}, 1);
	EXPECT_EQ(members.note, "メンバー固定\n「凪、小助、尊」");
	EXPECT_EQ(members.refusal, "");
	// This has to come after the loop, where trio must still be refused.
	VantoGameData::setTutorialReadState(11);
	EXPECT_EQ(EntryCondition::of({.conditionCode = "trio"}, 1).refusal, "");
	CreationManager::setMtgState(96, MTG_INFO::Done);
	EXPECT_NE(EntryCondition::of({.conditionCode = "haruall"}, 1).refusal, "") << "one tale of five";
}

TEST(SelectQuest, RaisesLevelsAndFillsALonelyParty)
{
	PlayedGame game;
	game.useSave(1);
	game.scene({selectQuest});
	game.wait(2);
	CharaManager& characters = CharaManager::sharedManager();
	characters.changeForNow(7, [](CHARA_MASTER_BASE_INFO& record) { record.loveLevel = 45; });
	characters.changeForNow(8, [](CHARA_MASTER_BASE_INFO& record) { record.loveLevel = 5; });
	for(const int charaId : {4, 7, 8})
		characters.joinNewChara(charaId, 1);
	// Only 4 is in the party. 7 and 8 have joined without being chosen, so they are there to fill
	// the empty places.
	QuestManager::saveDeckCharaIds({4});
	VantoGameData::setCurrentWorldLine(1);
	game.tap({50, 45});
	game.wait(1);
	game.ask([&](RootScene&) { game.find<SelectQuestScene>()->eventFromView(ChapterSelectView::chapterSelected, 4); });
	game.wait(1);
	// In that chapter's fourth stage both have grown to 21.
	game.ask([&](RootScene&) {
		// Sent as the dialog would after a yes, so none has to be opened. The level is a lower
		// limit: 45 stays, 5 becomes 21.
		game.find<SelectQuestScene>()->eventFromView(SelectQuestGotoDialog::agreed,
			Data::of(SelectQuestGotoDialog::Choice{
				{.stageId = 4, .progress = QUEST_STAGE_INFO::Open, .isQuest = true, .eventId = 1}}));
	});
	EXPECT_EQ(characters.getCharaBaseInfo(7).loveLevel, 45);
	EXPECT_EQ(characters.getCharaBaseInfo(8).loveLevel, 21);
	EXPECT_THAT(QuestManager::getDeckCharaIds(true).members(), ElementsAre(4, 7, 8));
}

TEST(SelectQuest, AStoryReadOnTheWayLeavesTheWay)
{
	PlayedGame game;
	game.useSave(1);
	game.scene({selectQuest});
	game.wait(2);
	RunningQuest& quest = QuestManager::sharedManager().quest;
	quest.setQuestContinueInfo(3, 9, 4);
	game.ask([&](RootScene&) {
		// Unlike the choice in the test above, this one isn't marked as a quest, so the point 3,
		// 9, 4 must not be written anew.
		game.find<SelectQuestScene>()->eventFromView(SelectQuestGotoDialog::agreed,
			Data::of(
				SelectQuestGotoDialog::Choice{{.stageId = 5, .progress = QUEST_STAGE_INFO::Cleared, .eventId = 31}}));
	});
	game.wait(1);
	EXPECT_THAT(quest.getContinuePointAllInfo(), ElementsAre(3, 9, 4));
}

TEST(SelectQuest, RemembersAChapterOnlyAfterAYes)
{
	PlayedGame game;
	game.useSave(1);
	game.scene({selectQuest});
	game.wait(2);
	EXPECT_TRUE(game.shows("第二部がプレイ可能です。"));
	ASSERT_TRUE(game.tapOn(*game.find<CommonFooterButtons3>()->getButton(1)));
	game.wait(1);
	const Node* way = game.findNode([](const Node& node) {
		// A row with a number above the last chapter's is no chapter but the way into the other
		// part.
		const auto* row = dynamic_cast<const ChapterSelectView_Parts*>(&node);
		return row && row->idNumber() > QuestManager::chapterCount;
	});
	ASSERT_TRUE(way);
	// On the last letter of its name.
	const Vec2 place = game.centre(*way) + Vec2{70, 0};
	// The answer is given by calling the dialog itself; only the way to the question is touched.
	// Both rounds use the same place on the screen, so a no must leave the list where it was.
	const auto askForPart = [&](std::string_view answer) {
		game.tap(place);
		// Once more, and the finger is lifted when the question is there.
		game.press(place);
		game.wait(0.2);
		game.lift();
		game.wait(1);
		EXPECT_TRUE(game.shows("第二部へ切り替えますか？"));
		const auto questions = game.find<SelectQuestScene>()->all<SimpleDialogYesNoView>();
		ASSERT_EQ(questions.size(), 1u) << "whoever taps twice is asked once";
		game.ask([&](RootScene&) {
			answer == SimpleDialogYesNoView::yes ? questions.front()->onYes() : questions.front()->onNo();
		});
		game.wait(1);
	};
	askForPart(SimpleDialogYesNoView::no);
	// The no leaves chapter and world line at 3 and 0; the yes moves both together, to 4 and 1.
	EXPECT_EQ(VantoGameData::getSelectedChapId(), 3);
	EXPECT_EQ(VantoGameData::getCurrentWorldLine(), 0);
	askForPart(SimpleDialogYesNoView::yes);
	EXPECT_EQ(VantoGameData::getSelectedChapId(), 4);
	EXPECT_EQ(VantoGameData::getCurrentWorldLine(), 1);
}

// The map's own buttons lie below those of the party.
TEST(SelectQuest, TheMapsButtonsAreBackAfterTheParty)
{
	PlayedGame game;
	game.useSave(1);
	game.scene({selectQuest});
	game.wait(2);
	auto* footer = game.find<CommonFooterButtons3>();
	ASSERT_TRUE(game.tapOn(*footer->getButton(2)));
	game.wait(1);
	EXPECT_EQ(footer->opacity(), 0);
	ASSERT_TRUE(game.tapOn(*game.find<CommonFooterButtons2>()->getButton(2)));
	game.wait(1);
	EXPECT_EQ(footer->opacity(), 255);
	EXPECT_TRUE(game.tapOn(*footer->getButton(2)));
}

TEST(SelectQuest, ThePartyStaysAsItWasArrangedAndIsNeverEmpty)
{
	PlayedGame game;
	game.useSave(1);
	game.scene({selectQuest});
	game.wait(2);
	ASSERT_TRUE(game.tapOn(*game.find<CommonFooterButtons3>()->getButton(2)));
	game.wait(1);
	const Party before = QuestManager::getDeckCharaIds(true);
	const Node* first = game.find<CharaDeckSelectView_Formtion_Chara>();
	ASSERT_TRUE(first);
	// The last place lies opposite.
	const Vec2 place = game.centre(*first);
	// The screen is 320 wide, so 320 minus x is the mirrored place. Dropping one member on another
	// exchanges the two.
	game.drag(place, {320 - place.x, place.y}, 0.5);
	game.wait(0.5);
	const Party after = QuestManager::getDeckCharaIds(true);
	EXPECT_EQ(after[Party::size - 1], before[0]);
	EXPECT_EQ(after[0], before[Party::size - 1]);

	// Nobody sets out without anybody.
	game.ask([&](RootScene&) {
		// after is a copy, so the loop goes on undisturbed while the presses change the party.
		// Everyone in it is pressed once, and still one has to be left.
		for(const int charaId : after.members())
			game.find<ChangeDeckTableView>()->eventFromView(ChangeDeckTableViewCell_Parts::pressed, charaId);
	});
	EXPECT_EQ(QuestManager::getDeckCharaIds(true).count(), 1);
}

TEST(SelectQuest, NamesOnlyMaterialsThatWereFound)
{
	PlayedGame game;
	game.useSave(4);
	// Below zero means never found, which isn't the same as having none left.
	ItemManager::setItemStock(49, -1);
	game.scene({selectQuest});
	game.wait(2);
	game.ask([&](RootScene&) {
		game.find<SelectQuestScene>()->eventFromView(
			ChapterMapView::placeSelected, Data::of(QuestStageFiles::loadQuestChapterStageList(8, 1)));
	});
	game.wait(1);
	EXPECT_TRUE(game.shows("？？？(未発見)"));
	EXPECT_FALSE(game.shows("蕪"));
	EXPECT_TRUE(game.shows("木の実"));
}

// The list of companions that the road has, opened after it.
TEST(SelectQuest, WhoIsOnNoRoadIsUnhurt)
{
	PlayedGame game;
	game.wait(1);
	// Without a saved quest there are no wounds to read, and the list must then show full health
	// on both sides of the slash.
	QuestManager::sharedManager().quest.clearSavedQuestState();
	ASSERT_EQ(game.gallery("members 0"), "");
	game.wait(0.5);
	const std::string all = std::to_string(CharaManager::sharedManager().getCharaTriInfo(1).hp);
	EXPECT_TRUE(game.shows(all + "/" + all));
	EXPECT_FALSE(game.shows("0/0"));
}

// The party of the quest that is on the screen.
std::vector<int> members(PlayedGame& game)
{
	// Where no quest is on the screen the party is empty, so a comparison fails without a null
	// being followed.
	QuestScene* quest = game.find<QuestScene>();
	return quest ? quest->party().members() : std::vector<int>();
}

// Where the party stands in the quest that is on the screen.
int square(PlayedGame& game)
{
	QuestScene* quest = game.find<QuestScene>();
	return quest ? quest->field()->currentAreaId() : 0;
}

// From the first place of the first chapter's map, by touches alone.
void setOut(PlayedGame& game)
{
	game.scene({selectQuest});
	game.wait(5);
	// The name is written downwards, one letter to a line, so the text to tap holds a line break.
	// The question is checked before the next tap, because that one knows only a place and would
	// land on whatever is there.
	ASSERT_TRUE(game.tapOn("暦\n寮"));
	game.wait(1);
	ASSERT_TRUE(game.shows("暦寮の門に挑みますか？"));
	game.tap({30, 200});
	game.wait(6);
}

void arriveOnTheBoard(PlayedGame& game)
{
	game.put("SAVED_KEY_GAME_MONEY", 8000);
	setOut(game);
	EXPECT_TRUE(Newcomer(game, 1).readStory());
	game.wait(3);
}

TEST(Stage, IsPlayedFromTheMapToItsGoal)
{
	PlayedGame game;
	arriveOnTheBoard(game);
	EXPECT_THAT(members(game), ElementsAre(1, 2, 3));
	const QuestPlayer::Record record = QuestPlayer(game, 5).play(900);
	EXPECT_EQ(record.ending, "goal") << "after " << record.lastEvent;
	EXPECT_TRUE(QuestManager::isStageCleared(1, 1));
	EXPECT_THAT(QuestManager::getDeckCharaIds(false).members(), ElementsAre(1, 2, 3));
	EXPECT_THAT(Log::problems(), IsEmpty());
	// The next place opens.
	game.scene({selectQuest});
	game.wait(5);
	EXPECT_EQ(QuestManager::getQuestStageProgress(1, 2), QUEST_STAGE_INFO::Open);
	EXPECT_TRUE(game.shows("黄\n昏"));
}

// The opening story isn't told twice.
TEST(Stage, GoesOnBeforeTheFirstStep)
{
	PlayedGame game;
	arriveOnTheBoard(game);
	// No story is read this time: the quest must be on the screen straight after setting out.
	setOut(game);
	EXPECT_TRUE(game.find<QuestScene>());
}

TEST(Stage, GoesOnWhereTheGameWasKilled)
{
	const OwnFolder save;
	// Party, square and money go into one text, because a text is what killedAfter hands back for
	// the comparison.
	const auto standing = [](PlayedGame& game) {
		return testing::PrintToString(members(game)) + " at " + std::to_string(square(game)) + " with " +
			   std::to_string(VantoGameData::getGameMoney());
	};
	const std::string before = killedAfter([&] {
		PlayedGame game(PlayedGame::Player::Known, {.saveFolder = save.path});
		arriveOnTheBoard(game);
		// Until they have come some way.
		QuestPlayer player(game, 5);
		// Stops from the third square on, and only where nothing is acting, so that the state is
		// at rest and can be compared. The scene is asked for first because field() needs it; if
		// the quest is over, the loop ends.
		while(game.find<QuestScene>() && (square(game) < 3 || game.find<QuestScene>()->field()->isActing()))
			player.play(1);
		return standing(game);
	});
	PlayedGame game(PlayedGame::Player::Known, {.saveFolder = save.path});
	setOut(game);
	game.wait(3);
	EXPECT_EQ(standing(game), before);
}

// Whoever is killed while the prizes are shown has them, and the battle behind him.
TEST(Stage, PrizesAreSavedWithTheWin)
{
	const OwnFolder save;
	const auto standing = [] {
		return testing::PrintToString(possessions()) + " at " +
			   std::to_string(QuestManager::sharedManager().quest.getContinuePointAreaId());
	};
	const std::string before = killedAfter([&] {
		PlayedGame game(PlayedGame::Player::Known, {.saveFolder = save.path});
		arriveOnTheBoard(game);
		QuestPlayer player(game, 5);
		std::map<Thing, int> held;
		while(game.find<QuestScene>() && !game.find<Qb_Result_Win>())
		{
			// Noted before each short step, so when the result comes up, held is from one step
			// earlier and the prizes stand out as the difference.
			held = possessions();
			player.play(0.1);
		}
		EXPECT_THAT(changesSince(held), testing::Not(IsEmpty()));
		// The saved point is already the party's square while the result is still being shown.
		EXPECT_EQ(QuestManager::sharedManager().quest.getContinuePointAreaId(), square(game));
		return standing();
	});
	PlayedGame game(PlayedGame::Player::Known, {.saveFolder = save.path});
	game.wait(1);
	// This game never sets out; it takes up the saved quest of that stage directly, because
	// standing asks for its point.
	QuestManager::sharedManager().quest.initQuestSaveData(1, 1);
	EXPECT_EQ(standing(), before);
}
}
