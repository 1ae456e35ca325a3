/*
 * Writes stage lists, rule files and map files into a small package and checks what
 * QuestStageFiles reads from them. Stages::rules and Maps::map build the bytes, and the load
 * methods put them where the reader looks and call it. The same bytes can give different results,
 * since stage progress, the continue point, the current square, the rare item, a debug switch and
 * the random seed all have a say. The tests therefore set such state first and load again after
 * each change. The later tests cut the files short or overwrite single bytes.
 */
#include "QuestStageFiles.h"
#include "BattleFileParser.h"
#include "ByteWriter.h"
#include "EventManager.h"
#include "GameDebugManager.h"
#include "QuestManager.h"
#include "Random.h"
#include "SmallPackage.h"

#include <set>

namespace {
using packing::ByteWriter;

// One trigger in the order rules() writes it. Area and number form its key, so area 7 with number
// 3 is found as 7_3.
struct Trigger
{
	int area = 0;
	int number = 1;
	int kind = 0;
	int id = 0;
	// With 0 a talk or event is dropped once it has been heard or read, with 1 it comes again
	// until the stage is cleared, and with 2 it stays after that too.
	int repeat = 0;
	std::string text;
};

struct Battle
{
	int id = 0;
	int boss = 0;
	int first = 0;
	// Each file becomes one wave, in this order; rules() gives them all pattern 2.
	std::vector<int> files;
};

class Stages : public testing::Test
{
protected:
	Stages()
	{
		// Chapter 2 gets no list on purpose, so that a missing one can be tried. The four chapters
		// share the same rows, which leaves the chapter number as the only difference between
		// them.
		for(const int chapter : {1, 13, 14, 15})
			package_.table("stg/ch" + std::to_string(chapter) + "_stage_list",
				"id:int,icon:int,title:text,folder:text,m:text,quest:int,pos:text,plate:text,after:text,danger:int,"
				"cost:int,terms:text,event:text\n"
				"1,7,門,gate,m,1,150+560,0+-26,0,1,5,0,0\n"
				"2,7,大路,road,x,1,0,0,gate,2,-5,fd,ep_1/road\n"
				"3,8,川/町,river,m,0,10+20,1+2,road+nowhere,0,0,0,ep_1/none\n"
				"4,7,大路,road2,m,1,0,0,road+river,2,9,0,0\n");
		// Events 30 and 31 share a file but not a chapter, so a stage of chapter 1 has to pick 30
		// by both.
		package_.table("event_master",
			"id:int,chapter:int,title:text,file:text\n1,0,a,p\n2,0,b,q\n30,1,鬼滅と鬼滅,ep_1/road\n31,2,d,ep_1/road\n");
		EventManager::sharedManager().initData();
	}

	static std::string rules(const std::vector<Battle>& battles, const std::vector<Trigger>& triggers)
	{
		ByteWriter file;
		// The order is fixed by the reader: map size, goal, party, music and helper come first,
		// and a count of 2 stands before the destinations 8 and 15. The party is a bit mask in
		// which bit 0 means character 1: 0x80005 has bits 0, 2 and 19 set, which gives 1, 3 and
		// 20.
		file.i32s({640, 900, 15, 0x80005, 6, 4, 50, 30, 300, 200, 0, 0, 0, 0, 2, 8, 15});
		// Three pairs of id and weight follow their count. Id 12 comes twice, with 30 and then 5,
		// and ends with 5.
		file.i32s({3, 12, 30, 7, 10, 12, 5}).i32(static_cast<int>(battles.size()));
		for(const Battle& battle : battles)
		{
			file.i32s({battle.id, battle.boss, battle.first, static_cast<int>(battle.files.size())});
			for(const int number : battle.files)
				file.i32s({number, 2});
		}
		file.i32(static_cast<int>(triggers.size()));
		for(const Trigger& trigger : triggers)
			file.i32s({trigger.area, trigger.number, trigger.kind, trigger.id, trigger.repeat}).area(trigger.text);
		return file.bytes();
	}
	QUEST_STAGE_CONF load(const std::string& bytes, int chapter = 1, int stage = 1)
	{
		// The tables name gate as the folder of stage 1, so these bytes are found only when stage
		// 1 is loaded.
		package_.write("zul_data/qtmp/chap_" + std::to_string(chapter) + "/gate/conf.voph", bytes);
		return QuestStageFiles::loadStageConfgData(chapter, stage);
	}
	static std::set<std::string> keys(const QUEST_STAGE_CONF& conf)
	{
		std::set<std::string> found;
		for(const auto& [key, trigger] : conf.triggerEvents)
			found.insert(key);
		return found;
	}

	SmallPackage package_;
	RunningQuest& quest_ = QuestManager::sharedManager().quest;
};

TEST_F(Stages, ListOfAChapter)
{
	QuestManager::setQuestStageProgress(1, 2, 3);
	const std::vector<QUEST_STAGE_INFO> stages = QuestStageFiles::loadQuestChapterStageList(1, 0);
	ASSERT_EQ(stages.size(), 4u);
	EXPECT_EQ(stages[0].iconPos.y, 560);
	EXPECT_EQ(stages[0].platePos.y, -26);
	EXPECT_TRUE(stages[0].hasPlate);
	EXPECT_TRUE(stages[0].prerequisiteStageIds.empty());
	EXPECT_TRUE(stages[0].allowsNewTreasure);
	EXPECT_EQ(stages[1].progress, 3);
	EXPECT_EQ(stages[1].eventId, 30) << "the chapter's own event of that name";
	EXPECT_EQ(stages[1].conditionCode, "fd");
	EXPECT_FALSE(stages[1].hasPlate);
	EXPECT_FALSE(stages[1].allowsNewTreasure);
	// A folder that no stage has becomes 0 and keeps its place in the list.
	EXPECT_EQ(stages[2].prerequisiteStageIds, (std::vector<int>{2, 0}));
	EXPECT_FALSE(stages[2].isQuest);
	EXPECT_EQ(stages[2].eventId, 0);
	// Steps count the rows with the same icon: rows 1, 2 and 4 have icon 7 and become steps 1, 2
	// and 3, while row 3 is alone with icon 8 and so has no further steps.
	const int steps[] = {1, 2, 1, 3};
	for(size_t i = 0; i < stages.size(); ++i)
	{
		EXPECT_EQ(stages[i].stepNo, steps[i]);
		EXPECT_EQ(stages[i].isMultiStep, i != 2);
	}

	// Row 4 is the third step in the full list, but asked for alone it becomes the first.
	const std::vector<QUEST_STAGE_INFO> last = QuestStageFiles::loadQuestChapterStageList(15, 4);
	ASSERT_EQ(last.size(), 1u);
	EXPECT_EQ(last[0].stepNo, 1) << "steps count only what was asked for";
	EXPECT_EQ(last[0].spCost, 4) << "the epilogue costs half";
	// Halving drops the fraction towards zero: 9 gives 4 and -5 gives -2.
	EXPECT_EQ(QuestStageFiles::loadQuestChapterStageList(15, 2)[0].spCost, -2);
	EXPECT_TRUE(QuestStageFiles::loadQuestChapterStageList(2, 0).empty());
}

TEST_F(Stages, RulesOfAFreshStage)
{
	// The battle is marked as a boss but not as first play only; the reader has to add the second
	// mark itself.
	const QUEST_STAGE_CONF conf = load(rules({{7, 1, 0, {101, 102}}}, {}));
	EXPECT_EQ(conf.mapSize.height, 900);
	EXPECT_EQ(conf.goalAreaId, 15);
	EXPECT_EQ(conf.fixedPartyCharaIds, (std::vector<int>{1, 3, 20}));
	EXPECT_EQ(conf.bgmId, 6);
	EXPECT_EQ(conf.helperCharaId, 4);
	EXPECT_EQ(conf.healAmount(), 50);
	EXPECT_EQ(conf.spiritLoss(), 200);
	EXPECT_EQ(conf.destinationAreaIds, (std::vector<int>{8, 15}));
	EXPECT_EQ(conf.treasureWeights, (std::map<int, int>{{7, 10}, {12, 5}})) << "the later weight counts";
	ASSERT_EQ(conf.battleConfigs.size(), 1u);
	EXPECT_EQ(conf.battleConfigs[0].firstPlayOnly, 1) << "a boss is fought once";
	EXPECT_EQ(conf.battleConfigs[0].waves[1].battleFileNo, 102);
	EXPECT_EQ(conf.battleConfigs[0].waves[1].patternNo, 2);

	// Two numbers are enough here: the reader must keep the map size even though the file ends
	// right after it.
	package_.write("zul_data/qtmp/chap_1/demo_77/conf.voph", ByteWriter().i32s({5, 6}).bytes());
	EXPECT_EQ(QuestStageFiles::loadStageConfgData(1, 77).mapSize.width, 5)
		<< "a stage without a row is a demonstration";
}

TEST_F(Stages, ClearedStageHasOrdinaryBattles)
{
	QuestManager::setQuestStageProgress(1, 1, 2);
	const QUEST_STAGE_CONF conf = load(
		rules({{1, 1, 0, {11}}, {2, 0, 0, {12}}, {3, 0, 0, {13, 14}}, {4, 0, 1, {15}}, {5, 0, 1, {16, 17, 18}}}, {}));
	// The file still names helper 4, who no longer comes once the stage is cleared.
	EXPECT_EQ(conf.helperCharaId, 0);
	// The boss battle 1 now begins with file 13 of battle 3, and battle 4 with file 12 of battle
	// 2, while both keep their own ids. Battle 5 has three waves, which no ordinary battle here
	// has, so it keeps file 16 and stays first play only.
	const int files[] = {13, 12, 13, 12, 16};
	for(int i = 0; i < 5; ++i)
	{
		const QUEST_BATTLE_CONFIG& battle = conf.battleConfigs[static_cast<size_t>(i)];
		EXPECT_EQ(battle.battleId, i + 1);
		EXPECT_EQ(battle.waves[0].battleFileNo, files[i]) << "battle " << i + 1;
		EXPECT_EQ(battle.firstPlayOnly, i == 4) << "nothing stands in for three waves";
	}
}

TEST_F(Stages, TriggersHappenAsOftenAsTheyShould)
{
	EventManager::setEventReadFlag(30);
	// The talk at square 2 with number 1 counts as heard, so the first entry for 2_1 goes and the
	// phrase behind it moves up.
	EventManager::setQuestTalkFinishFlag(1, 1, 2, 1);
	const std::string bytes =
		rules({}, {{2, 1, 1, 5, 0, ""}, {2, 1, 2, 8, 2, ""}, {3, 1, 3, 30, 0, ""}, {4, 1, 3, 30, 1, ""},
					  {5, 1, 4, 30, 2, "0"}, {6, 1, 1, 5, 0, ""}, {6, 1, 1, 9, 2, ""}, {7, 3, 1, 5, 0, ""}});
	QUEST_STAGE_CONF conf = load(bytes);
	// Only 3_1 is missing, since its event 30 has been read and may not repeat. The same event
	// stays at 4_1 and 5_1, whose repeat is 1 and 2.
	EXPECT_EQ(keys(conf), (std::set<std::string>{"2_1", "4_1", "5_1", "6_1", "7_3"}));
	EXPECT_EQ(conf.triggerEvents["2_1"].kind, QUEST_TRIGGER_EVENT_INFO::Phrase) << "takes the place of the talk heard";
	EXPECT_EQ(conf.triggerEvents["6_1"].id, 5) << "the first of two";
	EXPECT_EQ(conf.triggerEvents["5_1"].text, "0");

	QuestManager::setQuestStageProgress(1, 1, 2);
	// Clearing leaves only what has repeat 2. 6_1 is still there through its second entry, as the
	// first has repeat 0.
	EXPECT_EQ(keys(load(bytes)), (std::set<std::string>{"2_1", "5_1", "6_1"}));
	// Progress in chapter 1 doesn't count for chapters 13 and 14, so 7_3 is there again; in
	// chapter 14 its id 5 comes out as 326.
	conf = load(bytes, 13);
	EXPECT_EQ(conf.triggerEvents["7_3"].id, 5);
	conf = load(bytes, 14);
	EXPECT_EQ(conf.triggerEvents["7_3"].id, 326);
}

TEST_F(Stages, CompanionsComeBackBehindTheirSquare)
{
	// The text is a bit mask of characters, with bit 0 for character 1: 6 means 2 and 3, 3 means 1
	// and 2, and 16 means 5.
	const std::string bytes = rules({}, {{8, 1, 5, 2, 0, "6"}, {9, 1, 5, 2, 0, "3"}, {8, 1, 5, 2, 0, "16"}});
	EXPECT_TRUE(load(bytes).companionCharaIds.empty());
	quest_.setQuestContinueInfo(1, 1, 8);
	const QUEST_STAGE_CONF conf = load(bytes);
	// The first and third trigger share the key 8_1, and only the first is kept as a trigger, yet
	// both add their companions. Square 9 still lies ahead and adds nobody.
	EXPECT_EQ(conf.companionCharaIds, (std::vector<int>{2, 3, 5})) << "also that of a trigger that is dropped";
	EXPECT_EQ(conf.triggerEvents.size(), 2u);
	quest_.setQuestContinueInfo(1, 1, 9);
	// From square 9 all three count, in the order of the file. Character 2 comes up twice and is
	// listed once: 2, 3, then 1, then 5.
	EXPECT_EQ(load(bytes).companionCharaIds, (std::vector<int>{2, 3, 1, 5}));
	// The continue point is still saved, but on a cleared stage it brings nobody back.
	QuestManager::setQuestStageProgress(1, 1, 2);
	EXPECT_TRUE(load(bytes).companionCharaIds.empty());
}

class Maps : public Stages
{
protected:
	struct Area
	{
		int id = 0;
		int kind = 0;
		int param = 0;
		std::vector<int> next;
	};

	static std::string map(const std::vector<Area>& areas)
	{
		ByteWriter file;
		// Three lists of names lead the file: buildings, backgrounds and plates. Buildings and
		// plates refer to their names by numbers counted from 1, so building 2 is tree; 0, 3 and
		// -5 name nothing.
		file.area("house_m+tree").area("kawa+machi").area("大門");
		file.i32(static_cast<int>(areas.size()));
		for(const Area& area : areas)
		{
			// The last number before the next squares is their count, which tells the reader where
			// the following square begins.
			file.i32s({area.id, 10 * area.id, 20, area.kind, area.param, 1, static_cast<int>(area.next.size())});
			file.i32s(area.next);
		}
		// The second and the fourth building and the second plate have no name in the lists.
		file.i32(4)
			.i32s({2, 1, 2, 30, 40, 1})
			.i32s({0, 1, 2, 3, 4, 0})
			.i32s({1, 5, 6, 0, 0, 0})
			.i32s({3, 1, 2, 3, 4, 0});
		file.i32(2).i32s({1, 7, 8}).i32s({-5, 7, 8});
		return file.bytes();
	}
	std::vector<QUEST_AREA_INFO> load(const std::string& bytes)
	{
		package_.write("zul_data/qtmp/chap_1/gate/conf.vopa", bytes);
		std::vector<QUEST_AREA_INFO> areas;
		// The old name is put in so that a test can see whether the load replaced it. conf_ and
		// the running quest are not reset, because tests use them to steer the result.
		resources_ = {{"old"}};
		objects_.clear();
		QuestStageFiles::loadStageMapData(conf_, 1, 1, "gate", resources_, areas, objects_);
		return areas;
	}

	QUEST_STAGE_CONF conf_;
	QUEST_MAP_RESOURCE_DATA resources_;
	std::vector<QUEST_BUILDING_OBJ> objects_;
};

TEST_F(Maps, SquaresAndObjects)
{
	const std::vector<QUEST_AREA_INFO> areas = load(map({{1, 0, 0, {2}}, {2, 7, 9, {3, 4}}}));
	ASSERT_EQ(areas.size(), 2u);
	EXPECT_EQ(areas[1].pos.x, 20);
	EXPECT_EQ(areas[1].param, 9);
	EXPECT_EQ(areas[1].bgIndex, 1);
	EXPECT_EQ(areas[1].nextAreaIds, (std::vector<int>{3, 4}));
	EXPECT_EQ(resources_.bgNames, (std::vector<std::string>{"kawa", "machi"}));
	ASSERT_EQ(objects_.size(), 3u) << "what has no name is left out";
	EXPECT_EQ(objects_[0].name, "tree");
	EXPECT_TRUE(objects_[0].isFlipped);
	EXPECT_EQ(objects_[0].size.height, 40);
	EXPECT_EQ(objects_[1].name, "house_m");
	EXPECT_EQ(objects_[2].name, "大門");
	EXPECT_EQ(objects_[2].objType, QUEST_BUILDING_OBJ::Plate);

	ByteWriter bare;
	bare.area("").area("").area("").i32s({0, 0, 0});
	EXPECT_TRUE(load(bare.bytes()).empty());
	EXPECT_EQ(resources_.bgNames, std::vector<std::string>{"old"}) << "no list leaves the old one";
}

TEST_F(Maps, SquaresSuitThePlayer)
{
	const std::string bytes = map({{1, 4, 3, {}}, {2, 5, 2, {}}, {7, 15, 0, {}}, {8, 15, 0, {}}, {9, 15, 0, {}}});
	// Number 1 or 3 keeps a square of kind 15, number 2 does not, so square 9 turns into kind 0.
	conf_.triggerEvents = {{"7_1", {}}, {"8_3", {}}, {"9_2", {}}};
	const auto kinds = [&] {
		// Kind and parameter are packed into one number to compare them together: kind 4 with
		// parameter 3 is 43.
		std::vector<int> found;
		for(const QUEST_AREA_INFO& area : load(bytes))
			found.push_back(area.kind * 10 + area.param);
		return found;
	};
	EXPECT_EQ(kinds(), (std::vector<int>{43, 52, 150, 150, 0})) << "a passing point needs something that happens there";
	// Once the stage's rare item is found, the squares of kind 4 and 5 become kind 1 with
	// parameter 0.
	QuestManager::setQuestRareItemState(1, 1, 1);
	EXPECT_EQ(kinds(), (std::vector<int>{10, 10, 150, 150, 0}));
	// The switch empties the squares but keeps all five, so the way through the stage stays the
	// same.
	GameDebugManager::sharedManager().emptyStageMap = 1;
	EXPECT_EQ(kinds(), (std::vector<int>(5, 0)));
}

TEST_F(Maps, ChanceDecidesSomeSquares)
{
	const std::string bytes = map({{1, 20, 0, {}}, {2, 21, 0, {}}, {3, 20, 0, {}}});
	constexpr int good[] = {1, 10, 12};
	constexpr int mixed[] = {9, 13};
	for(unsigned seed = 0; seed < 10; ++seed)
	{
		Random::fix(seed);
		const std::vector<QUEST_AREA_INFO> areas = load(bytes);
		// One number is drawn for each of these squares in file order, so the expectations below
		// must draw in that order too, or every later one would be off.
		Random::fix(seed);
		EXPECT_EQ(areas[0].kind, good[Random::next() % 3]);
		EXPECT_EQ(areas[1].kind, mixed[Random::next() & 1]);
		EXPECT_EQ(areas[2].kind, good[Random::next() % 3]);
	}
}

TEST_F(Maps, WhatLiesBehindTheWayIsGone)
{
	// 1 leads to 2, 2 to 5; 3 to itself and 5; 4 to 9, which isn't there.
	const std::string bytes = map({{1, 0, 0, {2}}, {2, 0, 0, {5}}, {3, 0, 0, {3, 5}}, {4, 0, 0, {9}}, {5, 0, 0, {4}}});
	// As long as the quest stands on no square, nothing is taken away, not even square 4 with its
	// way to a missing 9.
	EXPECT_EQ(load(bytes).size(), 5u);
	conf_.goalAreaId = 4;
	// From 5 the way leads only to 4, so 1, 2 and 3 go. That 3 leads to itself must not keep it.
	quest_.areaId = 5;
	const std::vector<QUEST_AREA_INFO> areas = load(bytes);
	ASSERT_EQ(areas.size(), 2u);
	EXPECT_EQ(areas[0].areaId, 4);
	EXPECT_EQ(areas[1].areaId, 5);
	EXPECT_EQ(areas[1].nextAreaIds, std::vector<int>{4});
}

// Files may be cut short, and any number in them may be wrong: the reader must live, and keep only what is whole.
TEST_F(Maps, BrokenFilesDoNoHarm)
{
	const std::string good = map({{1, 20, 0, {2}}, {2, 15, 0, {3, 4}}, {3, 4, 1, {0}}});
	const std::string goodRules =
		rules({{1, 1, 0, {11, 12}}, {2, 0, 0, {13}}}, {{2, 1, 5, 5, 0, "6"}, {3, 1, 1, 30, 1, "文"}});
	// With a continue point behind square 2, the companions in the first trigger are read as well.
	quest_.setQuestContinueInfo(1, 1, 8);
	// Steps of 3 also cut through the middle of four-byte numbers, not just between them.
	for(size_t length = 0; length < good.size(); length += 3)
		EXPECT_LE(load(good.substr(0, length)).size(), 3u);
	for(size_t length = 0; length < goodRules.size(); length += 3)
	{
		// A battle must come with all its waves or not at all; one cut off halfway would start a
		// fight that ends too early.
		const QUEST_STAGE_CONF conf = Stages::load(goodRules.substr(0, length));
		for(const QUEST_BATTLE_CONFIG& battle : conf.battleConfigs)
			EXPECT_EQ(battle.waves.size(), battle.battleId == 1 ? 2u : 1u) << length;
	}
	for(size_t i = 0; i < good.size(); ++i)
		for(const char byte : {'\xff', '\x7f', '\x80'})
		{
			std::string broken = good;
			broken[i] = byte;
			// The comma runs load first and then hands over objects_, which that load has just
			// filled.
			for(const QUEST_BUILDING_OBJ& object : (load(broken), objects_))
				EXPECT_FALSE(object.name.empty());
		}
	for(size_t i = 0; i < goodRules.size(); ++i)
	{
		std::string broken = goodRules;
		broken[i] = '\xff';
		EXPECT_LE(Stages::load(broken).triggerEvents.size(), 2u);
	}
}

TEST_F(Maps, OldOnesAreNamedLineByLine)
{
	using Names = std::vector<std::string>;
	EXPECT_EQ(BattleFileParser::createBattleMapFileIndexList(), Names());
	// Lines may end in a line feed or a carriage return, and one at the very end adds no empty
	// name.
	for(const char* text : {"road\nriver\n", "road\rriver"})
	{
		package_.write("vomp/vomp_index_list.txt", text);
		EXPECT_EQ(BattleFileParser::createBattleMapFileIndexList(), (Names{"road", "river"}));
	}
}
}
