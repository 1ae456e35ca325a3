/*
 * Checks that the shipped game can be played through: whatever a stage, tale, tool, house or
 * lesson refers to by number must exist, and what a tale needs must be obtainable before it is
 * asked for. The fixture starts the managers on the shipped package, and a test then enters an
 * age, which loads the items of that age. Houses are loaded after that and after the progress they
 * depend on has been set. Two helpers work out what a stage is sure to bring, by walking its
 * board. The managers are shared, so the order of these calls matters within a test.
 */
#include "BattleFileParser.h"
#include "CharaManager.h"
#include "CompanionStory.h"
#include "CreationManager.h"
#include "EventManager.h"
#include "Files.h"
#include "GachaManager.h"
#include "HomeFacilityManager.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "Lookup.h"
#include "QuestAreaObj_Building.h"
#include "QuestBoard.h"
#include "QuestManager.h"
#include "QuestStageFiles.h"
#include "ShippedContent.h"
#include "ShopManager.h"
#include "TagTeamManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <algorithm>
#include <set>

// The stages, items, tales and memories that the game ships with, read by the game's own managers.

namespace {
class ProgressContent : public testing::Test
{
protected:
	ProgressContent()
	{
		// The game data comes first, then the managers that are built on it.
		VantoGameData::initGameData();
		CharaManager::sharedManager().initData();
		TagTeamManager::sharedManager().initData();
		EventManager::sharedManager().initData();
	}
	static void enter(int worldLine)
	{
		// The load is not told the age, so the age has to be set before it.
		VantoGameData::setCurrentWorldLine(worldLine);
		ItemManager::loadItemMasterData();
	}
	// From the second part on.
	static void clearAllPlaces()
	{
		// Sixteen is taken as the number of stages in any chapter. Houses are loaded after this
		// call, so that progress does not keep one off the list.
		for(int chapter = 4; chapter <= QuestManager::chapterCount; ++chapter)
			for(int stage = 1; stage <= 16; ++stage)
				QuestManager::setQuestStageProgress(chapter, stage, QUEST_STAGE_INFO::Cleared);
	}
	static bool isTool(int itemId)
	{
		// An unknown id, 0 included, gives no item and therefore counts as no tool.
		const ITEM_INFO* item = ItemManager::sharedManager().itemTable().find(itemId);
		return item && item->kind != ITEM_INFO::Material;
	}

	ShippedContent package_;
};

TEST_F(ProgressContent, EveryItemHasWordsAndMaterials)
{
	for(int worldLine = 0; worldLine < 3; ++worldLine)
	{
		enter(worldLine);
		for(const auto& [id, item] : ItemManager::sharedManager().itemTable())
		{
			SCOPED_TRACE(item.name);
			EXPECT_NE(ItemManager::getItemDetailDescFromId(id), "");
			EXPECT_GE(item.hnExp, 1);
			// Ids below 100 belong to materials and the rest to tools, in all three ages.
			EXPECT_EQ(item.kind == ITEM_INFO::Material, id < 100);
			// For an unknown id an empty record comes back, and its itemId is 0.
			for(const int material : item.materialIds)
				EXPECT_NE(ItemManager::getItemInfo(material).itemId, 0) << material;
		}
	}
}

TEST_F(ProgressContent, EveryTaleCanBeTold)
{
	for(int worldLine = 0; worldLine < 3; ++worldLine)
	{
		enter(worldLine);
		for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(worldLine, 0, true, -1))
		{
			SCOPED_TRACE(tale.title);
			EXPECT_TRUE(std::all_of(tale.toolIds.begin(), tale.toolIds.end(), isTool));
			EXPECT_LE(tale.toolIds.size(), 3u);
			EXPECT_EQ(tale.hint.positions.size(), tale.toolIds.size()) << "a red word for each tool";
			// 0 means that no tale has to come before this one.
			const int before = tale.unlock.prevMtgId;
			EXPECT_TRUE(!before || CreationManager::loadSingleMtgInfo(before).id);
			// Companions are numbered from 1, so a level asked of 0 would belong to nobody.
			EXPECT_EQ(tale.unlock.memberLevels.count(0), 0u);
		}
	}
}

TEST_F(ProgressContent, EveryToolCanBeLearnt)
{
	ShopManager& shop = ShopManager::sharedManager();
	shop.initData();
	// Lessons bring the first one, and a tale the crab.
	std::vector<int> learnt = {100, 115};
	for(const SHOP_INST_INFO& tool : shop.shopInstList())
	{
		EXPECT_TRUE(isTool(tool.itemId)) << tool.name;
		EXPECT_EQ(ItemManager::getItemInfo(tool.itemId).name, tool.name);
		EXPECT_TRUE(!tool.needItemId || isTool(tool.needItemId)) << tool.name;
		EXPECT_LE(tool.materialIds.size(), 3u);
		for(const int material : tool.materialIds)
			EXPECT_NE(ItemManager::getItemInfo(material).itemId, 0) << tool.name;
		learnt.push_back(tool.itemId);
	}
	// Exactly one source for a tool: a count of 0 means it cannot be learnt, and 2 that it is
	// taught twice.
	for(const auto& [id, item] : ItemManager::sharedManager().itemTable())
		EXPECT_TRUE(!isTool(id) || std::count(learnt.begin(), learnt.end(), id) == 1) << item.name;

	HomeFacilityManager& facilities = HomeFacilityManager::sharedManager();
	for(const int worldLine : {1, 2})
	{
		enter(worldLine);
		// Progress is set before the houses are loaded. The first stages of chapters 4 and 9 stand
		// for the two ages visited here.
		QuestManager::setQuestStageProgress(4, 1, 2);
		QuestManager::setQuestStageProgress(9, 1, 2);
		facilities.loadHomeFacilityMasterData();
		for(const HOME_FACILITY_INFO& facility : facilities.facilityList())
		{
			SCOPED_TRACE(facility.name);
			EXPECT_NE(facilities.getFacilityDetailDescFromId(facility.facilityId), "");
			EXPECT_TRUE(!facility.instItemId || isTool(facility.instItemId));
			EXPECT_LE(facility.materials.size(), 3u);
			for(const auto& [item, count] : facility.materials)
				EXPECT_NE(ItemManager::getItemInfo(item).itemId, 0) << item;
		}
	}
}

TEST_F(ProgressContent, HousesTeachWhatTheTalesOfTheirAgeAskFor)
{
	HomeFacilityManager& facilities = HomeFacilityManager::sharedManager();
	clearAllPlaces();
	for(const int worldLine : {1, 2})
	{
		enter(worldLine);
		facilities.loadHomeFacilityMasterData();
		// Collects what the houses of this age teach, and looks up the tools of its tales in it
		// afterwards.
		std::set<int> taught;
		for(const HOME_FACILITY_INFO& facility : facilities.facilityList())
			// No sign of the shop leads to these two.
			if(facility.category != HOME_FACILITY_INFO::Rocks && facility.category != HOME_FACILITY_INFO::Kitchen)
				taught.insert(facility.instItemId);
		// The buildings of this second table count in age 1 alone.
		if(worldLine == 1)
			for(const auto& [id, building] : facilities.ritsuInstTable())
				taught.insert(building.itemId);
		for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(worldLine, 0, false, -1))
			for(const int tool : tale.toolIds)
				EXPECT_TRUE(taught.contains(tool)) << tale.title << " asks for " << ItemManager::getItemInfo(tool).name;
	}
}

TEST_F(ProgressContent, EveryStageLeadsToItsGoal)
{
	for(int chapter = 1; chapter <= QuestManager::chapterCount; ++chapter)
	{
		// The chapter decides the age, and the items checked below must be those of that age.
		enter(WorldLine::ofChapter(chapter));
		for(const QUEST_STAGE_INFO& stage : QuestStageFiles::loadQuestChapterStageList(chapter, 0))
		{
			SCOPED_TRACE(stage.folderName);
			for(const int before : stage.prerequisiteStageIds)
				EXPECT_NE(before, 0);
			if(!stage.isQuest)
			{
				// Such a stage has no board, so the rest of the checks is left out for it.
				EXPECT_NE(stage.eventId, 0) << "a stage without a field tells a story";
				continue;
			}
			const QUEST_STAGE_CONF conf = QuestStageFiles::loadStageConfgData(chapter, stage.stageId);
			QUEST_MAP_RESOURCE_DATA resources;
			std::vector<QUEST_AREA_INFO> areas;
			std::vector<QUEST_BUILDING_OBJ> objects;
			QuestStageFiles::loadStageMapData(
				conf, chapter, stage.stageId, stage.folderName, resources, areas, objects);
			const QuestBoard board(areas, conf.goalAreaId);
			// Squares are taken in file order, and the ways of a square are added after it has
			// been checked itself. One pass is therefore enough, but a square listed before the
			// one that leads to it fails, even if it can be reached.
			std::set<int> seen = {areas.front().areaId};
			for(const QUEST_AREA_INFO& area : areas)
			{
				// In the order of the file the ways lead forward.
				EXPECT_TRUE(seen.contains(area.areaId)) << "no way leads to " << area.areaId;
				const std::vector<int> ways = board.waysFrom(area.areaId);
				seen.insert(ways.begin(), ways.end());
				// This holds for the goal too: it also needs a square to go on to.
				EXPECT_FALSE(area.nextAreaIds.empty()) << area.areaId;
				// The lowest 170 of the map are covered. On a map 1000 high a square may lie at
				// 830 at most.
				EXPECT_LE(area.pos.y, conf.mapSize.height - 170) << area.areaId << " lies behind the panel";
			}
			EXPECT_TRUE(seen.contains(conf.goalAreaId));
			EXPECT_LE(std::count_if(areas.begin(), areas.end(),
						  [](const QUEST_AREA_INFO& area) {
							  return area.kind == QUEST_AREA_INFO::RareTreasure ||
									 area.kind == QUEST_AREA_INFO::RareTreasure2;
						  }),
				1)
				<< "whoever takes one loses the other";
			// A rough lower limit for the whole board; it does not tell where the objects stand.
			EXPECT_GE(objects.size(), 20u) << "a view of this board may be bare";
			for(const QUEST_BUILDING_OBJ& object : objects)
				EXPECT_TRUE(
					object.objType == QUEST_BUILDING_OBJ::Plate || QuestAreaObj_Building::sizeOf(object) != Size())
					<< object.name << " has no size";
			for(const auto& [item, weight] : conf.treasureWeights)
				EXPECT_NE(ItemManager::getItemInfo(item).itemId, 0) << item;
			// A trigger points to a talk or a story by id, and exactly one must be found: none
			// would leave the square silent, two would be ambiguous. Other kinds are not looked
			// up.
			for(const auto& [key, trigger] : conf.triggerEvents)
			{
				const bool talks = trigger.kind == QUEST_TRIGGER_EVENT_INFO::Talk ||
								   trigger.kind == QUEST_TRIGGER_EVENT_INFO::Companions;
				const bool tells = trigger.kind == QUEST_TRIGGER_EVENT_INFO::Story ||
								   trigger.kind == QUEST_TRIGGER_EVENT_INFO::StoryBattle;
				EXPECT_TRUE(!talks || EventManager::getTalkMasterData(trigger.id).size() == 1) << key;
				// The -1 leaves the chapter open, so the story is found by its id alone.
				EXPECT_TRUE(!tells || EventManager::sharedManager().getEventMasterData(-1, trigger.id).size() == 1)
					<< key;
			}
		}
	}
}

// Whether each battle that a square may begin has a wave that always leaves this.
bool bringsForSure(const QUEST_STAGE_CONF& conf, const QUEST_AREA_INFO& area, int itemId)
{
	// How many waves a battle has on such a square. Squares of another kind begin no battle that
	// counts here.
	const std::map<int, size_t> wavesOf = {
		{QUEST_AREA_INFO::Enemy, 1}, {QUEST_AREA_INFO::Enemy2, 2}, {QUEST_AREA_INFO::Enemy3, 3}};
	const auto waves = wavesOf.find(area.kind);
	if(waves == wavesOf.end())
		return false;
	// One prize with the weight always is enough. Prizes drawn by lot do not count, however likely
	// they are.
	const auto leavesIt = [=](const ONE_BATTLE_LEVEL_IDX& wave) {
		const std::vector<ENEMY_PRIZE_ITEM> prizes =
			BattleFileParser::parseBattleConfigFile(wave.battleFileNo, wave.patternNo, 0).prizeList;
		return std::any_of(prizes.begin(), prizes.end(), [=](const ENEMY_PRIZE_ITEM& prize) {
			return prize.itemId == itemId && prize.weight == ENEMY_PRIZE_ITEM::always;
		});
	};
	return std::all_of(conf.battleConfigs.begin(), conf.battleConfigs.end(), [&](const QUEST_BATTLE_CONFIG& battle) {
		// A square with a param means that one battle. Without it, any battle may come that has no
		// boss and the right number of waves: for Enemy2 all those with two. Each battle that is
		// meant must leave the item in at least one of its waves; the others are skipped.
		const bool isMeant =
			area.param ? battle.battleId == area.param : !battle.isBoss && battle.waves.size() == waves->second;
		return !isMeant || std::any_of(battle.waves.begin(), battle.waves.end(), leavesIt);
	});
}

// What is won there on every way to the goal, and named by the place's sign: a player knows where more of it is.
std::set<int> wonForSure(int chapter, const QUEST_STAGE_INFO& stage)
{
	// Only the first three items of the stage count as named by its sign.
	constexpr size_t named = 3;
	const QUEST_STAGE_CONF conf = QuestStageFiles::loadStageConfgData(chapter, stage.stageId);
	QUEST_MAP_RESOURCE_DATA resources;
	std::vector<QUEST_AREA_INFO> areas;
	std::vector<QUEST_BUILDING_OBJ> objects;
	QuestStageFiles::loadStageMapData(conf, chapter, stage.stageId, stage.folderName, resources, areas, objects);
	std::set<int> won;
	size_t row = 0;
	for(const auto& [itemId, weight] : conf.treasureWeights)
	{
		// Walks the board as if squares that bring the item were closed. If the goal is still
		// reached, there is a way without the item. Say 1 leads to 2 and 3, and both lead to the
		// goal 4: with the item on 2 and 3 it is won for sure, with the item on 2 alone the way
		// over 3 avoids it. An item left only at the goal itself does not count, since the goal
		// has been reached by then.
		std::set<int> reached = {areas.front().areaId};
		// The ways lead forward, but for a ring that comes back to where it began.
		for(const QUEST_AREA_INFO& area : areas)
			if(reached.contains(area.areaId) && !bringsForSure(conf, area, itemId))
				reached.insert(area.nextAreaIds.begin(), area.nextAreaIds.end());
		// The row is counted for an item that can be missed as well, so the limit goes by place in
		// the list and not by what is won.
		if(row++ < named && !reached.contains(conf.goalAreaId))
			won.insert(itemId);
	}
	return won;
}

// What lies on the home's floor is drawn by lot. Nobody has to wait for it: whatever the next tale's tools are made of,
// and the houses that teach them, has been won on the way there. In the camp, where offerings use up all that there is,
// it was won not long ago.
TEST_F(ProgressContent, TheWaysBringWhatTheNextTaleAsksFor)
{
	// Chapter and stage, and the tales whose tools must be within reach before that stage begins.
	// A new tale that the story asks for has to be entered here, or nothing checks it.
	const std::map<std::pair<int, int>, std::vector<int>> asked = {{{4, 8}, {56, 57}}, {{4, 9}, {83}}, {{4, 13}, {89}},
		{{4, 15}, {58}}, {{5, 1}, {59}}, {{5, 7}, {84}}, {{5, 12}, {60}}, {{5, 14}, {61}}, {{6, 5}, {93}},
		{{7, 1}, {97}}, {{8, 1}, {101}}, {{8, 11}, {96, 102, 104, 105, 111}}, {{9, 5}, {120}}, {{9, 6}, {130}},
		{{10, 3}, {131}}, {{11, 1}, {121}}, {{11, 4}, {132}}, {{12, 3}, {133}}, {{14, 1}, {134}}, {{14, 3}, {135}},
		{{15, 10}, {122, 123, 124, 125, 126, 127, 128, 129, 169, 170, 171, 172, 173, 174, 175, 176, 177}}};
	HomeFacilityManager& facilities = HomeFacilityManager::sharedManager();
	// Adds up what the tool is made of and what the house or building that teaches it costs. The
	// tables are read at the time of the call, so it answers for the age that was loaded last.
	const auto neededFor = [&](int toolId) {
		const std::vector<int>& materials = ItemManager::getItemInfo(toolId).materialIds;
		std::set<int> needed(materials.begin(), materials.end());
		for(const HOME_FACILITY_INFO& facility : facilities.facilityList())
			for(const auto& [itemId, count] : facility.materials)
				if(facility.instItemId == toolId)
					needed.insert(itemId);
		for(const auto& [id, building] : facilities.ritsuInstTable())
			for(const auto& [itemId, count] : building.materials)
				if(building.itemId == toolId)
					needed.insert(itemId);
		return needed;
	};
	clearAllPlaces();
	struct Age
	{
		int worldLine;
		int firstChapter;
		int lastChapter;
		// How many chapters ago it may have been.
		int reach;
	};
	// In the first age a material may come from any chapter since 4: for chapter 8 the limit is
	// max(4, 8 - 4) = 4. In the second it must be from this chapter or the one before: for chapter
	// 11 the limit is max(9, 11 - 1) = 10.
	for(const Age& age : {Age{WorldLine::Heian, 4, 8, 4}, Age{WorldLine::Shino, 9, 15, 1}})
	{
		enter(age.worldLine);
		facilities.loadHomeFacilityMasterData();
		// The chapter that brought it last.
		std::map<int, int> won;
		// The record of what was won starts empty in each age, so nothing from the camp is
		// expected to come from the age before.
		for(int chapter = age.firstChapter; chapter <= age.lastChapter; ++chapter)
			for(const QUEST_STAGE_INFO& stage : QuestStageFiles::loadQuestChapterStageList(chapter, 0))
			{
				// Tales are checked before the wins of this stage are added below, so a material
				// found only here comes too late. One that was not won yet has chapter 0 and fails
				// any limit.
				for(const int tale : valueOf(asked, std::pair(chapter, stage.stageId)))
					for(const int tool : CreationManager::loadSingleMtgInfo(tale).toolIds)
						for(const int material : neededFor(tool))
							EXPECT_GE(valueOf(won, material), std::max(age.firstChapter, chapter - age.reach))
								<< stage.folderName << ", tale " << tale << ": "
								<< ItemManager::getItemInfo(material).name;
				// A later chapter overwrites an earlier one, which keeps the most recent place for
				// the limit above.
				if(stage.isQuest)
					for(const int material : wonForSure(chapter, stage))
						won[material] = chapter;
			}
	}
}

// The diary lists them by chapter, from the first one on.
TEST_F(ProgressContent, EveryStoryCanBeReadAgain)
{
	for(const EVENT_INFO& story : EventManager::sharedManager().getEventMasterData(-1, -1))
		EXPECT_TRUE(story.chapter >= 1 && story.chapter <= QuestManager::chapterCount) << story.title;
}

// A place begins with one, and others wait on its squares.
TEST_F(ProgressContent, StoriesAreListedAsTheyAreTold)
{
	for(int chapter = 1; chapter <= QuestManager::chapterCount; ++chapter)
	{
		// The ids in the order a player meets them: first the story of the stage, then its squares
		// from 1 to the goal, and on a square its moments 1, 2 and 3.
		std::vector<int> told;
		for(const QUEST_STAGE_INFO& stage : QuestStageFiles::loadQuestChapterStageList(chapter, 0))
		{
			told.push_back(stage.eventId);
			if(!stage.isQuest)
				continue;
			const QUEST_STAGE_CONF conf = QuestStageFiles::loadStageConfgData(chapter, stage.stageId);
			for(int square = 1; square <= conf.goalAreaId; ++square)
				for(const int moment : {1, 2, 3})
				{
					const QUEST_TRIGGER_EVENT_INFO& trigger =
						valueOf(conf.triggerEvents, QuestStageFiles::createAreaEventTriggerKey(square, moment));
					if(trigger.kind == QUEST_TRIGGER_EVENT_INFO::Story ||
						trigger.kind == QUEST_TRIGGER_EVENT_INFO::StoryBattle)
						told.push_back(trigger.id);
				}
		}
		// Marks the place of the last story found, and the next may not lie before it. Told 7, 9,
		// 8 but listed 7, 8, 9, the story 9 would step back from the third place to the second and
		// fail. A story that is not among those told is passed over.
		auto last = told.begin();
		for(const EVENT_INFO& story : EventManager::sharedManager().getEventMasterData(chapter, -1))
			if(const auto here = std::find(told.begin(), told.end(), story.eventId); here != told.end())
			{
				EXPECT_GE(here, last) << story.title;
				last = here;
			}
	}
}

TEST_F(ProgressContent, EveryCompanionTellsItsOwnStories)
{
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
		for(const bool isHeian : {false, true})
		{
			const std::vector<CompanionStory> stories = CompanionStory::all(charaId, isHeian);
			// Ten stories for a companion: six from the Heian age and four from the other.
			EXPECT_EQ(stories.size(), isHeian ? 6u : 4u) << charaId;
			for(const CompanionStory& story : stories)
				EXPECT_TRUE(files::exists("zul_data/event_data/" + story.path())) << story.path();
		}
}

TEST_F(ProgressContent, EveryLessonIsThere)
{
	// What the screens ask for by number.
	for(const int id : {1, 4, 5, 7, 8, 9, 10, 11, 12, 13, 21, 24, 29, 36, 50, 52, 54, 55, 56, 57, 59, 74, 77, 90, 93,
			95, 96, 97, 98, 99, 100, 107, 108, 115, 117})
	{
		const GAME_TUTORIAL_INFO lesson = VantoGameData::getTutorialById(id);
		// The id must come back as it was asked for, which shows that the lesson was found.
		EXPECT_EQ(lesson.id, id);
		EXPECT_NE(lesson.kind, GAME_TUTORIAL_INFO::None) << id;
		const bool isTale = lesson.kind == GAME_TUTORIAL_INFO::Tale || lesson.kind == GAME_TUTORIAL_INFO::TaleFull;
		// A lesson that asks for a tale keeps the number of that tale in its name. Lessons below
		// 50 look for it in age 0, the others in age 1.
		const int tale = VantoUtil::toInt(lesson.name);
		EXPECT_TRUE(!isTale || CreationManager::loadMtgMasterData(id < 50 ? 0 : 1, tale, false, -1).size() == 1) << id;
	}
	constexpr int home = 2;
	constexpr int creation = 3;
	// The first lesson a scene would show now, or 0 if there is none.
	const auto first = [](int scene) {
		const std::vector<GAME_TUTORIAL_INFO> lessons = VantoGameData::getCurrentValidTutorial(scene);
		return lessons.empty() ? 0 : lessons[0].id;
	};
	// From here on each step builds on the state that the ones before left behind, so the lines
	// cannot change places.
	EXPECT_EQ(first(home), 1);
	EXPECT_EQ(first(creation), 0) << "the home comes first";
	VantoGameData::setTutorialReadState(1);
	EXPECT_EQ(first(creation), 0) << "a tool without a tale would be lost";
	EXPECT_EQ(first(home), 0) << "the first walk comes before the first tale";
	// Clearing the first stage opens lesson 3 at home, and reading that one opens lesson 2 in the
	// other scene.
	QuestManager::setQuestStageProgress(1, 1, QUEST_STAGE_INFO::Cleared);
	EXPECT_EQ(first(home), 3);
	VantoGameData::setTutorialReadState(3);
	EXPECT_EQ(first(creation), 2);

	// What happened on the road is talked about at the home of that age.
	EXPECT_EQ(first(home), 25);
	// Lesson 25 is still unread, but it belongs to the home of the age just left, so 50 comes
	// first here.
	enter(1);
	EXPECT_EQ(first(home), 50);
	VantoGameData::setTutorialReadState(50);
	EXPECT_EQ(first(home), 0);
}

TEST_F(ProgressContent, EveryMemoryTeachesWhatThereIs)
{
	GachaManager& party = GachaManager::sharedManager();
	KotodamaManager& cards = KotodamaManager::sharedManager();
	// The cards have to be there before the combos and cheering cards of the memories are looked
	// up.
	cards.initData();
	EXPECT_FALSE(party.getGachaObjInfo(1).isRare) << "the first draw";
	for(const int type : {GachaManager::Normal, GachaManager::YinYang})
	{
		// Neither question below is told the type, so it is set on the manager first. Nothing has
		// been drawn yet: the rare ones cannot be complete, and a draw must find a memory.
		party.currentGachaType = type;
		EXPECT_FALSE(party.getRareGachaCompState());
		EXPECT_NE(party.calcGachaObjId(true, false), 0);
	}
	for(const auto& [id, memory] : party.objectTable())
	{
		SCOPED_TRACE(memory.title);
		EXPECT_GE(memory.charaIds.size(), 2u);
		EXPECT_LE(memory.charaIds.size(), 6u);
		EXPECT_NE(memory.sceneText, "");
		EXPECT_TRUE(!memory.cheerKtId || cards.cheeringKotodama().find(memory.cheerKtId));
		for(const auto& [team, combo] : memory.spComboTable)
		{
			// An unknown combo gives null, so this is tested before the team is compared. The team
			// must be the one under which the memory lists the combo.
			const GC_COMBO_INFO* learnt = cards.getSpComboFromId(combo);
			EXPECT_TRUE(learnt && learnt->tagTeamId == team) << combo;
		}
	}
}
}
