/*
 * Turns a stage's binary files and the chapter's table into records that already fit this player.
 * loadQuestChapterStageList gives the stages and their folders; loadStageConfgData uses the folder
 * to read battles, treasures and triggers; loadStageMapData then needs that conf to decide what
 * the squares hold and which lie behind the party. Progress, read flags and the running quest are
 * asked while reading, so the same file gives different records later on. The files have no field
 * names: each value is known by its place, and the order of the reads is the format.
 */
#include "QuestStageFiles.h"

#include "ByteReader.h"
#include "EventManager.h"
#include "GameDebugManager.h"
#include "GameFiles.h"
#include "Log.h"
#include "MasterTable.h"
#include "QuestBoard.h"
#include "QuestManager.h"
#include "Random.h"
#include "VantoGameData.h"
#include "VantoStringParser.h"
#include "VantoUtil.h"

#include <algorithm>

namespace {
using Trigger = QUEST_TRIGGER_EVENT_INFO;
constexpr int epilogue = 15;
// Bits from 20 up in a mask are ignored.
constexpr int partyMaskBits = 20;

// Bit 0 is character 1.
std::vector<int> charactersOf(int mask)
{
	// Mask 5 has bits 0 and 2 set and gives characters 1 and 3.
	std::vector<int> characters;
	for(int bit = 0; bit < partyMaskBits; ++bit)
		if(mask >> bit & 1)
			characters.push_back(bit + 1);
	return characters;
}

std::string stagePath(int chapter, std::string_view folder, std::string_view file)
{
	return "chap_" + std::to_string(chapter) + "/" + std::string(folder) + "/" + std::string(file);
}

std::vector<QUEST_BATTLE_CONFIG> readBattles(ByteReader& reader)
{
	std::vector<QUEST_BATTLE_CONFIG> battles;
	// A battle takes at least four numbers: its three values and the count of its waves. The loop
	// ends with the first battle that couldn't be read whole.
	for(int left = reader.count(4 * sizeof(int32_t)); left > 0 && reader.good(); --left)
	{
		QUEST_BATTLE_CONFIG& battle = battles.emplace_back();
		battle.battleId = reader.i32();
		battle.isBoss = reader.i32();
		battle.firstPlayOnly = reader.i32();
		// A boss counts as fought once whatever the file says, so that replaceFirstPlayBattles
		// finds it too.
		if(battle.isBoss)
			battle.firstPlayOnly = 1;
		for(int waves = reader.count(2 * sizeof(int32_t)); waves > 0; --waves)
		{
			const int file = reader.i32();
			battle.waves.push_back({file, reader.i32()});
		}
	}
	// The one in which the file ended has lost its waves.
	if(!reader.good() && !battles.empty())
		battles.pop_back();
	return battles;
}

// On a cleared stage ordinary battles stand in for those that are fought only once.
void replaceFirstPlayBattles(std::vector<QUEST_BATTLE_CONFIG>& battles)
{
	// The places are gathered before anything is replaced, because a replaced battle no longer
	// carries the mark.
	std::vector<size_t> firstPlay;
	for(size_t i = 0; i < battles.size(); ++i)
		if(battles[i].firstPlayOnly)
			firstPlay.push_back(i);

	const auto isPlain = [](const QUEST_BATTLE_CONFIG& battle) { return !battle.isBoss && !battle.firstPlayOnly; };
	// A battle that was replaced is plain from then on and can itself stand in for a later one.
	for(const size_t i : firstPlay)
	{
		QUEST_BATTLE_CONFIG& battle = battles[i];
		const QUEST_BATTLE_CONFIG* plain = nullptr;
		if(battle.isBoss)
		{
			// A boss gives way to the last plain battle, however many waves that has.
			const auto found = std::find_if(battles.rbegin(), battles.rend(), isPlain);
			plain = found == battles.rend() ? nullptr : &*found;
		}
		else
		{
			const auto found = std::find_if(battles.begin(), battles.end(), [&](const QUEST_BATTLE_CONFIG& other) {
				return isPlain(other) && other.waves.size() == battle.waves.size();
			});
			plain = found == battles.end() ? nullptr : &*found;
		}
		if(plain)
			battle = {battle.battleId, plain->isBoss, plain->firstPlayOnly, plain->waves};
	}
}

std::vector<std::string> readNames(ByteReader& reader)
{
	// The order of the names matters, as the objects of the map refer to them by number, counted
	// from 1.
	return VantoUtil::splitString(reader.text(), "+");
}

// What a square holds for this player, this time.
void settleArea(QUEST_AREA_INFO& area, const QUEST_STAGE_CONF& conf, bool rareTreasureTaken)
{
	constexpr std::array luck = {QUEST_AREA_INFO::Treasure, QUEST_AREA_INFO::Heal, QUEST_AREA_INFO::SpiritGain};
	constexpr std::array harm = {QUEST_AREA_INFO::Defilement, QUEST_AREA_INFO::SpiritLoss};
	// readTriggers has already left out what is over, so a passing point becomes an empty square
	// once its triggers 1 and 3 are gone.
	const auto hasTrigger = [&](int triggerNo) {
		return conf.triggerEvents.contains(QuestStageFiles::createAreaEventTriggerKey(area.areaId, triggerNo));
	};

	// The draw isn't kept here, so the same square can turn out differently at the next reading.
	// Its param stays as the file gives it.
	if(area.kind == QUEST_AREA_INFO::RandomLuck)
		area.kind = luck[static_cast<size_t>(Random::next()) % luck.size()];
	else if(area.kind == QUEST_AREA_INFO::RandomHarm)
		area.kind = harm[static_cast<size_t>(Random::next()) % harm.size()];

	if(area.kind == QUEST_AREA_INFO::RareTreasure || area.kind == QUEST_AREA_INFO::RareTreasure2)
	{
		if(rareTreasureTaken)
		{
			// The param goes as well, or the value meant for the rare treasure would reach the
			// ordinary one.
			area.kind = QUEST_AREA_INFO::Treasure;
			area.param = 0;
		}
	}
	else if(area.kind == QUEST_AREA_INFO::PassingPoint && !hasTrigger(1) && !hasTrigger(3))
		area.kind = QUEST_AREA_INFO::Empty;

	// Stands last so that it overrides all of the above; the goal is emptied too.
	if(GameDebugManager::sharedManager().emptyStageMap)
		area.kind = area.param = 0;
}

std::vector<QUEST_AREA_INFO> readAreas(ByteReader& reader, const QUEST_STAGE_CONF& conf, bool rareTreasureTaken)
{
	std::vector<QUEST_AREA_INFO> areas;
	for(int left = reader.count(7 * sizeof(int32_t)); left > 0 && reader.good(); --left)
	{
		QUEST_AREA_INFO area;
		area.areaId = reader.i32();
		area.pos.x = static_cast<float>(reader.i32());
		area.pos.y = static_cast<float>(reader.i32());
		area.kind = reader.i32();
		area.param = reader.i32();
		area.bgIndex = reader.i32();
		area.nextAreaIds = reader.numbers();
		// A square that was cut off is dropped before it is settled; those before it are kept.
		if(!reader.good())
			break;
		settleArea(area, conf, rareTreasureTaken);
		areas.push_back(std::move(area));
	}
	return areas;
}

// Leaves out the squares that lie behind the party.
void removePassedAreas(int currentAreaId, int goalAreaId, std::vector<QUEST_AREA_INFO>& areas)
{
	QuestBoard board(areas, goalAreaId);
	// Counting starts at the last crossing, since a party at a dead end must find its way back.
	// With ways from 1 to 2, from 2 to 3 and from 2 to goal 4, a party on 3 counts from 2, and
	// only 1 goes.
	const std::vector<int> passed = board.leaveBehind(board.lastCrossing(currentAreaId));
	std::erase_if(
		areas, [&](const QUEST_AREA_INFO& area) { return VantoUtil::findVectorInt(area.areaId, passed) >= 0; });
}

// Buildings, then plates. An object whose name isn't in its list is left out.
void readObjects(
	ByteReader& reader, const std::vector<std::string>& names, int type, std::vector<QUEST_BUILDING_OBJ>& objects)
{
	const bool isBuilding = type == QUEST_BUILDING_OBJ::Building;
	// A building has six numbers, a plate only the first three: name and position.
	for(int left = reader.count((isBuilding ? 6 : 3) * sizeof(int32_t)); left > 0; --left)
	{
		QUEST_BUILDING_OBJ object = {.objType = type};
		const int name = reader.i32();
		object.pos.x = static_cast<float>(reader.i32());
		object.pos.y = static_cast<float>(reader.i32());
		if(isBuilding)
		{
			object.size.width = static_cast<float>(reader.i32());
			object.size.height = static_cast<float>(reader.i32());
			object.isFlipped = reader.i32() != 0;
		}
		// Checked only after all numbers of the object are read, so that the next object starts at
		// the right place.
		if(name < 1 || name > std::ssize(names))
		{
			Log::error("a stage's map has an object without a name");
			continue;
		}
		object.name = names[static_cast<size_t>(name) - 1];
		objects.push_back(std::move(object));
	}
}

// What happens on its squares. What is over and done with is left out.
void readTriggers(ByteReader& reader, int chapter, int stage, QUEST_STAGE_CONF& conf)
{
	for(int left = reader.count(6 * sizeof(int32_t)); left > 0; --left)
	{
		const int areaId = reader.i32();
		const int triggerNo = reader.i32();
		Trigger trigger = {.kind = reader.i32()};
		trigger.id = reader.i32();
		const int repeat = reader.i32();
		trigger.text = reader.text();
		// A trigger that was cut off is dropped, and no more are read.
		if(!reader.good())
			break;

		bool isDone = false;
		switch(trigger.kind)
		{
		case Trigger::Talk:
			// In chapter 14 talk 1 becomes 1 + 321 = 322, while in chapter 13 it stays 1.
			trigger.id = talkOfChapter(chapter, trigger.id);
			isDone = EventManager::getQuestTalkFinishFlag(chapter, stage, areaId, triggerNo);
			break;
		case Trigger::Story:
		case Trigger::StoryBattle:
			// The flag is set when a story begins, so one that was broken off counts as done here;
			// BegunStory is what tells it again.
			isDone = EventManager::getEventReadFlag(trigger.id);
			break;
		// The text is a mask of characters. A square counts as passed when its id isn't above that
		// of the continue point, so this relies on ids that grow along the way.
		case Trigger::Companions:
			// Who joined on the way is still there when the quest goes on.
			if(!conf.isCleared && QuestManager::sharedManager().quest.getContinuePointAreaId() >= areaId)
				for(const int charaId : charactersOf(VantoUtil::toInt(trigger.text)))
					if(VantoUtil::findVectorInt(charaId, conf.companionCharaIds) < 0)
						conf.companionCharaIds.push_back(charaId);
			break;
		default:
			break;
		}
		// Only Once looks at isDone: a story marked UntilCleared comes again after it was read,
		// until the stage is cleared. Any other value keeps the trigger for good.
		const bool isKept = repeat == Trigger::Once           ? !isDone && !conf.isCleared
							: repeat == Trigger::UntilCleared ? !conf.isCleared
															  : true;
		// When two kept triggers share a square and number, the first one stays.
		if(isKept)
			conf.triggerEvents.try_emplace(
				QuestStageFiles::createAreaEventTriggerKey(areaId, triggerNo), std::move(trigger));
	}
}
}

std::string QUEST_STAGE_INFO::name() const
{
	return VantoStringParser::removeSomeChara(title, "/");
}

std::vector<QUEST_STAGE_INFO> QuestStageFiles::loadQuestChapterStageList(int chapter, int stageId)
{
	const MasterTable table("csv_data/stg/ch" + std::to_string(chapter) + "_stage_list.vobin");
	// Prerequisites are written as folder names and may point to any row, so all folders are
	// gathered first, even when one stage is asked for.
	std::map<std::string, int> stageOfFolder;
	for(const MasterRow& row : table)
		stageOfFolder[row.text(3)] = row.number(0);
	std::map<std::string, int> eventOfFile;
	for(const EVENT_INFO& event : EventManager::sharedManager().getEventMasterData(chapter, -1))
		eventOfFile[event.fileName] = event.eventId;

	std::vector<QUEST_STAGE_INFO> stages;
	// Holds places in the list instead of pointers, which would break when the list grows.
	std::map<int, size_t> lastOfIcon;
	for(const MasterRow& row : table)
	{
		QUEST_STAGE_INFO stage;
		stage.iconId = row.number(1);
		if(const auto last = lastOfIcon.find(stage.iconId); last != lastOfIcon.end())
		{
			QUEST_STAGE_INFO& before = stages[last->second];
			// The earlier stage is marked as well: three stages with one icon get steps 1, 2 and
			// 3, and all are multi-step.
			before.isMultiStep = stage.isMultiStep = true;
			stage.stepNo = before.stepNo + 1;
		}
		stage.stageId = row.number(0);
		// Skipped rows never enter lastOfIcon, so a stage that is asked for alone comes back as
		// step 1 and not multi-step.
		if(stageId && stage.stageId != stageId)
			continue;

		stage.title = row.text(2);
		stage.folderName = row.text(3);
		stage.allowsNewTreasure = row.text(4) == "m";
		stage.isQuest = row.number(5) != 0;
		stage.iconPos = row.place(6);
		stage.platePos = row.place(7);
		stage.hasPlate = row.text(7) != "0";
		for(const std::string& folder : row.texts(8))
			stage.prerequisiteStageIds.push_back(valueOf(stageOfFolder, folder));
		stage.dangerLevel = row.number(9);
		// The epilogue costs half, rounded down: 5 becomes 2.
		stage.spCost = chapter == epilogue ? row.number(10) / 2 : row.number(10);
		stage.conditionCode = row.textOrNone(11);
		stage.eventId = valueOf(eventOfFile, row.textOrNone(12));
		stage.progress = QuestManager::getQuestStageProgress(chapter, stage.stageId);
		lastOfIcon[stage.iconId] = stages.size();
		stages.push_back(std::move(stage));
	}
	return stages;
}

std::string QuestStageFiles::createAreaEventTriggerKey(int areaId, int triggerNo)
{
	return std::to_string(areaId) + "_" + std::to_string(triggerNo);
}

QUEST_STAGE_CONF QuestStageFiles::loadStageConfgData(int chapter, int stage)
{
	const std::vector<QUEST_STAGE_INFO> rows = loadQuestChapterStageList(chapter, stage);
	// A stage that isn't in the table is looked for in a folder of its own, such as demo_3 for
	// stage 3.
	const std::string folder = rows.empty() ? "demo_" + std::to_string(stage) : rows.front().folderName;
	const std::string path = stagePath(chapter, folder, "conf.voph");
	ByteReader reader(VantoGameData::getGameData(path, GameFiles::StageFiles));

	QUEST_STAGE_CONF conf;
	conf.isCleared = QuestManager::isStageCleared(chapter, stage);
	conf.mapSize.width = static_cast<float>(reader.i32());
	conf.mapSize.height = static_cast<float>(reader.i32());
	conf.goalAreaId = reader.i32();
	conf.fixedPartyCharaIds = charactersOf(reader.i32());
	conf.bgmId = reader.i32();
	// Read even on a cleared stage, where it isn't used; without this read all later values would
	// shift by one.
	const int helper = reader.i32();
	conf.helperCharaId = conf.isCleared ? 0 : helper;
	for(int& value : conf.reservedValues)
		value = reader.i32();
	conf.destinationAreaIds = reader.numbers();
	for(int left = reader.count(2 * sizeof(int32_t)); left > 0; --left)
	{
		// Needs its own line: in a single assignment the right side would be read first, and item
		// and weight would change places.
		const int item = reader.i32();
		conf.treasureWeights[item] = reader.i32();
	}
	conf.battleConfigs = readBattles(reader);
	if(conf.isCleared)
		replaceFirstPlayBattles(conf.battleConfigs);
	// Needs conf.isCleared, which is set above, and adds to the companions as well as the
	// triggers.
	readTriggers(reader, chapter, stage, conf);
	// A short file is only logged; the caller gets what was read up to there.
	if(!reader.good())
		Log::error(path + " ends too early");
	return conf;
}

void QuestStageFiles::loadStageMapData(const QUEST_STAGE_CONF& conf, int chapter, int stage, std::string_view folder,
	QUEST_MAP_RESOURCE_DATA& resources, std::vector<QUEST_AREA_INFO>& areas, std::vector<QUEST_BUILDING_OBJ>& objects)
{
	const std::string path = stagePath(chapter, folder, "conf.vopa");
	ByteReader reader(VantoGameData::getGameData(path, GameFiles::StageFiles));
	const std::vector<std::string> buildings = readNames(reader);
	// An empty list leaves the backgrounds that the caller already had.
	if(std::vector<std::string> backgrounds = readNames(reader); !backgrounds.empty())
		resources.bgNames = std::move(backgrounds);
	const std::vector<std::string> places = readNames(reader);

	std::vector<QUEST_AREA_INFO> read =
		readAreas(reader, conf, QuestManager::getQuestRareItemState(chapter, stage) != 0);
	// Square 0 means that the party stands nowhere yet, and the whole map is kept. This works on
	// the squares just read, before they join those already in areas, which stay untouched.
	if(const int areaId = QuestManager::sharedManager().quest.areaId)
		removePassedAreas(areaId, conf.goalAreaId, read);
	areas.insert(areas.end(), std::make_move_iterator(read.begin()), std::make_move_iterator(read.end()));

	// Buildings and plates each have their own list of names, and the file holds them in this
	// order.
	readObjects(reader, buildings, QUEST_BUILDING_OBJ::Building, objects);
	readObjects(reader, places, QUEST_BUILDING_OBJ::Plate, objects);
	if(!reader.good())
		Log::error(path + " ends too early");
}
