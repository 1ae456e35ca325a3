/*
 * Walks over small boards written as text and checks what the view tells its owner. The fixture
 * packs a script into the stage's two files, loads them as a configuration and shows a new
 * QuestFieldView with it. A test then chooses a number of steps, lets time pass and looks for
 * events, their values and the current area. Events and values are two lists with matching places,
 * so they are cleared together wherever values are read afterwards. Where the view waits for a
 * talk, a battle or a choice, the test answers in the owner's or the player's place.
 */
#include "PackedScript.h"
#include "QuestCurrentIcon.h"
#include "QuestFieldView.h"
#include "QuestManager.h"
#include "QuestStageFiles.h"
#include "StagedViews.h"

// The board alone: a card is chosen, and the owner hears what the squares do.

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

class QuestField : public StagedViews
{
protected:
	// One stage in a table of its own: chapter 1, stage 1, folder gate. open writes its files into
	// that folder, and loadStageConfgData(1, 1) finds them through this row.
	QuestField()
	{
		package.table("stg/ch1_stage_list",
			"id:int,icon:int,title:text,folder:text,m:text,quest:int,pos:text,plate:text,after:text,danger:int,"
			"cost:int,terms:text,event:text\n1,1,門,gate,m,1,150+560,0+-26,0,1,5,0,0\n");
	}

	// Squares in a row, unless their lines say otherwise.
	void open(const std::string& script)
	{
		const auto [rules, map] = packedStage("map 640 900\n" + script);
		package.write("zul_data/qtmp/chap_1/gate/conf.voph", rules);
		package.write("zul_data/qtmp/chap_1/gate/conf.vopa", map);
		stage = QuestStageFiles::loadStageConfgData(1, 1);
		show();
	}
	// Starts afresh with whatever stage holds now, so a test can change the rules and call it
	// again without packing a script. The old view and quest state go first. The lists are emptied
	// last, so that what the view says while it is created isn't taken for an answer to a walk.
	void show()
	{
		owner->removeAllChildren();
		QuestManager::sharedManager().quest = {};
		field = owner->add(create<QuestFieldView>(
			{.stage = stage, .chapterId = 1, .stageId = 1, .placePrefix = "gate", .party = {1, 2}}, owner.get()));
		owner->events.clear();
		owner->values.clear();
	}
	void walk(int steps)
	{
		// The wait grows with the way: one step gets 6 seconds, five get 14.
		field->onActCountSelected(steps);
		wait(4 + 2 * steps);
	}
	// What the owner heard with an event; nothing when it didn't come.
	Data valueOf(std::string_view event) const
	{
		// Finds the first event of that name and takes the value at the same place. A test that
		// expects the same event twice has to clear both lists in between.
		const auto found = std::find(owner->events.begin(), owner->events.end(), event);
		return found == owner->events.end() ? Data()
											: owner->values[static_cast<size_t>(found - owner->events.begin())];
	}
	bool heard(std::string_view event) const
	{
		return std::find(owner->events.begin(), owner->events.end(), event) != owner->events.end();
	}

	QUEST_STAGE_CONF stage;
	QuestFieldView* field = nullptr;
};

TEST_F(QuestField, SquaresChangeTheParty)
{
	struct Case
	{
		std::string_view square;
		std::string_view event;
		int change = 0;
	};
	// The stage's own amounts hold for squares without one.
	for(const Case& expected : std::initializer_list<Case>{{"heal", QuestFieldView::updateHp, 50},
			{"heal 70", QuestFieldView::updateHp, 70}, {"curse", QuestFieldView::updateHp, -30},
			{"spirit", QuestFieldView::updateSp, 300}, {"spirit 5", QuestFieldView::updateSp, 5}})
	{
		SCOPED_TRACE(expected.square);
		open("goal 3\narea 1 100 700 empty next=2\narea 2 200 600 " + std::string(expected.square) +
			 " next=3\narea 3 300 500 goal next=0\n");
		walk(1);
		// Without the event this is an empty Change, whose 0 matches none of the expected amounts.
		EXPECT_EQ(valueOf(expected.event).recordOrEmpty<QuestFieldView::Change>().addVal, expected.change);
		EXPECT_TRUE(heard(QuestFieldView::actFinished));
		EXPECT_EQ(field->currentAreaId(), 2);
	}
}

TEST_F(QuestField, SomebodySaysWhatTheSquareIs)
{
	const std::pair<std::string_view, int> situations[] = {{"heal", 2}, {"curse", 3}, {"trap-1", 6}, {"save", 8}};
	for(const auto& [square, situation] : situations)
	{
		SCOPED_TRACE(square);
		open("goal 3\narea 1 100 700 empty next=2\narea 2 200 600 " + std::string(square) +
			 " next=3\narea 3 300 500 goal next=0\n");
		walk(1);
		EXPECT_THAT(valueOf(QuestFieldView::phraseWithDelay).numbers(), ElementsAre(situation, 1));
		EXPECT_TRUE(heard(QuestFieldView::actFinished));
	}
}

TEST_F(QuestField, CursesComeByNumberAndGoTogether)
{
	open("goal 4\narea 1 100 700 empty next=2\narea 2 200 600 trap-4 next=3\narea 3 300 500 cure next=4\n"
		 "area 4 300 400 goal next=0\n");
	walk(1);
	EXPECT_EQ(valueOf(QuestFieldView::updateDebuff).number(), 4);
	// Otherwise the lookup below would find the first curse's 4 again.
	owner->events.clear();
	owner->values.clear();
	walk(1);
	// Asked separately, since a 0 alone might also come from an event that never arrived.
	EXPECT_TRUE(heard(QuestFieldView::updateDebuff));
	EXPECT_EQ(valueOf(QuestFieldView::updateDebuff).number(), 0);
	// Five steps are chosen though the goal is only one away.
	walk(5);
	EXPECT_TRUE(heard(QuestFieldView::reachedGoal)) << "steps that are left end there";
}

TEST_F(QuestField, AnActEndsWhateverItsRulesSay)
{
	open("goal 3\nbattle 1\n    wave 101\narea 1 100 700 empty next=2\narea 2 200 600 enemy next=3\n"
		 "area 3 300 500 goal next=0\ntrigger 2 1 join 1 who=nagi\n");
	// Each case spoils a copy, so that the damage of one doesn't reach the next.
	const QUEST_STAGE_CONF whole = stage;

	const auto& key = QuestStageFiles::createAreaEventTriggerKey;
	struct Case
	{
		std::string_view what;
		std::function<void(QUEST_STAGE_CONF&)> damage;
	};
	for(const Case& expected : std::initializer_list<Case>{
			{"no battle to choose from",
				[&](QUEST_STAGE_CONF& rules) {
					rules.triggerEvents.clear();
					rules.battleConfigs.clear();
				}},
			{"an unknown kind of event",
				[&](QUEST_STAGE_CONF& rules) {
					// The battles go as well, so that the unknown event can't be replaced by a
					// fight.
					rules.battleConfigs.clear();
					rules.triggerEvents[key(2, 1)].kind = 99;
				}},
		})
	{
		SCOPED_TRACE(expected.what);
		stage = whole;
		expected.damage(stage);
		show();
		walk(1);
		EXPECT_THAT(owner->events, Contains(QuestFieldView::actFinished));
		EXPECT_FALSE(heard(QuestFieldView::encountered));
		// Nothing can be met here, so the act has to end by itself; a view that went on waiting
		// for its owner would still be acting.
		EXPECT_FALSE(field->isActing());
	}

	// The battle itself is the owner's, who lets the walk go on.
	stage = whole;
	// Without the trigger the square is left with its battle. Two steps were chosen, and the walk
	// halts on area 2 after the first; onBattleFinish frees the second, which reaches the goal.
	stage.triggerEvents.clear();
	show();
	walk(2);
	EXPECT_EQ(valueOf(QuestFieldView::encountered).number(), 1);
	EXPECT_EQ(field->currentAreaId(), 2);
	field->onBattleFinish();
	wait(5);
	EXPECT_TRUE(heard(QuestFieldView::reachedGoal));
}

TEST_F(QuestField, CompanionsComeByTheirBits)
{
	struct Case
	{
		std::string_view mask;
		std::string_view event;
		std::vector<int> charaIds;
	};
	// Bit n stands for companion n + 1. 8 is bit 3 and brings 4; 1048577 is bits 0 and 20 and
	// brings 1 and 21. With 0 nobody comes, and neither event may be heard.
	for(const Case& expected : std::initializer_list<Case>{
			{"0", "", {}}, {"8", QuestFieldView::company, {4}}, {"1048577", QuestFieldView::companyMulti, {1, 21}}})
	{
		SCOPED_TRACE(expected.mask);
		open("goal 3\narea 1 100 700 empty next=2\narea 2 200 600 pass next=3\narea 3 300 500 goal next=0\n"
			 "trigger 2 1 join 7 who=nagi\n");
		// The view has already been created by open, so this counts only because it reads the
		// fixture's own stage.
		stage.triggerEvents.begin()->second.text = expected.mask;
		walk(1);
		EXPECT_THAT(valueOf(QuestFieldView::playTalk).numbers(), ElementsAre(7, 2, 1));
		// The view waits for the owner to end the talk, and only then do the companions come.
		field->finishAreaEvent(2, QuestFieldView::OnArrival);
		wait(3);
		for(const std::string_view event : {QuestFieldView::company.name, QuestFieldView::companyMulti.name})
			EXPECT_EQ(heard(event), event == expected.event);
		const Data companions = valueOf(expected.event);
		// A single companion is sent as a plain number and several as a list; both are made a list
		// here to be compared.
		EXPECT_EQ(
			companions.isInteger() ? std::vector<int>{companions.number()} : companions.numbers(), expected.charaIds);
		EXPECT_TRUE(heard(QuestFieldView::actFinished));
	}
}

TEST_F(QuestField, ADeadEndLeadsBackToTheCrossing)
{
	open("goal 5\narea 1 100 700 empty next=2,4\narea 2 200 600 empty next=3\narea 3 300 500 empty next=0\n"
		 "area 4 300 400 empty next=5\narea 5 400 400 goal next=0\n");
	// Six steps are just enough: two into the dead end, two back to the crossing and two more over
	// 4 to the goal.
	field->onActCountSelected(6);
	wait(2);
	EXPECT_THAT(owner->events, Not(Contains(QuestFieldView::actFinished))) << "the player has the choice";
	field->eventFromView(QuestCurrentIcon::branchSelected, 2);
	std::vector<int> way = {1};
	const auto walk = [&] {
		// Looks every tenth of a second for 12 seconds and notes each change, so that the squares
		// passed on the way are seen and not only the last one.
		for(int glances = 0; glances < 120; ++glances)
		{
			wait(0.1);
			if(field->currentAreaId() != way.back())
				way.push_back(field->currentAreaId());
		}
	};
	walk();
	EXPECT_THAT(way, ElementsAre(1, 2, 3, 2, 1));
	ASSERT_TRUE(field->hasArea(4)) << "the way to the goal stays";
	field->eventFromView(QuestCurrentIcon::branchSelected, 4);
	walk();
	EXPECT_THAT(way, ElementsAre(1, 2, 3, 2, 1, 4, 5));
}

TEST_F(QuestField, ShowingTheDestinationsGivesTheScreenBack)
{
	open("goal 2\nshown 2\narea 1 100 700 empty next=2\narea 2 200 600 goal next=0\n");
	field->execShowDestination(0);
	wait(3);
	EXPECT_THAT(owner->events, ElementsAre(QuestFieldView::destinationsShown));
	owner->events.clear();
	// After the last one, too.
	field->execShowNextDestination(2);
	wait(5);
	ASSERT_FALSE(owner->events.empty());
	// The lock has to come before anything else, and the unlock must follow, or the player could
	// touch nothing any more.
	EXPECT_EQ(owner->events.front(), QuestFieldView::lockScreen);
	EXPECT_THAT(owner->events, Contains(QuestFieldView::unlockScreen));
}
}
