/*
 * Reads a stage's script into two binary files, one with its rules and one with its map. Each
 * command has a method that appends to a list of records and notes which areas and battles it
 * names. As a line may name what stands further down, check() compares these notes only after the
 * last line. It also works out which battles may be fought in which area, to forbid triggers that
 * a page of the diary would cut off. rules() and map() then only put together what was gathered,
 * so read() must come first.
 */
#include "Scripts.h"

#include "NameList.h"
#include "QuestRecords.h"

#include <algorithm>
#include <iterator>
#include <map>
#include <set>

namespace packing {
namespace {
using Trigger = QUEST_TRIGGER_EVENT_INFO;
// The numbers of the enumerators go into the file as they are, here and in the two tables below.
constexpr Choice triggerKinds[] = {{"talk", Trigger::Talk}, {"phrase", Trigger::Phrase}, {"event", Trigger::Story},
	{"battle", Trigger::StoryBattle}, {"join", Trigger::Companions}};
constexpr Choice repeatModes[] = {
	{"once", Trigger::Once}, {"uncleared", Trigger::UntilCleared}, {"always", Trigger::Always}};
using Area = QUEST_AREA_INFO;
constexpr Choice areaKinds[] = {{"empty", Area::Empty}, {"treasure", Area::Treasure}, {"rare", Area::RareTreasure},
	{"unknown", Area::ClosedBag}, {"enemy", Area::Enemy}, {"enemy-2", Area::Enemy2}, {"enemy-3", Area::Enemy3},
	{"boss", Area::Boss}, {"curse", Area::Defilement}, {"heal", Area::Heal}, {"inn", Area::Inn},
	{"spirit", Area::SpiritGain}, {"pass", Area::PassingPoint}, {"goal", Area::Goal},
	{"goal-boss", Area::GoalWithBattle}, {"luck", Area::RandomLuck}, {"harm", Area::RandomHarm},
	{"trap-1", Area::DefilementTrap}, {"trap-2", Area::DarknessTrap}, {"trap-3", Area::SealTrap},
	{"trap-4", Area::HauntingTrap}, {"trap-5", Area::WeaknessTrap}, {"cure", Area::CurseLifting},
	{"save", Area::SavePoint}};
// The first of them choose among the battles with one, two and three waves.
constexpr int32_t fighting[] = {Area::Enemy, Area::Enemy2, Area::Enemy3, Area::Boss, Area::GoalWithBattle};
constexpr int32_t mostWaves = 3;
constexpr std::string_view deadEnd = "0";
// The timing of what happens when the battle is over.
constexpr int32_t afterTheAct = 3;

// One record of a file, as often as it occurs.
struct Records
{
	// Written ahead of the bytes, so that the game knows how many records follow.
	int32_t count = 0;
	ByteWriter bytes;

	// Counts a record at once; the caller must then append exactly one whole record to what it
	// gets.
	ByteWriter& add()
	{
		count++;
		return bytes;
	}
};

// A stage: its rules and its map stand in one script, and the game reads them from two files.
class StageWriter
{
public:
	StageWriter(ScriptReader& script, Package& package) : script_(script), package_(package) {}

	void read()
	{
		// The text lists the commands for a script's author and has to be kept in step with the
		// table.
		script_.readLines(*this, commands,
			"map, goal, party, music, helper, amounts, shown, item, battle, trigger, area, building or plate");
		check();
	}

	std::string rules() const
	{
		ByteWriter file;
		file.i32s({width_, height_, goal_, party_, music_, helper_});
		// Without a count, unlike the lists below: the file has eight amounts at this place,
		// whatever the script says.
		file.i32s(amounts_);
		file.i32(static_cast<int32_t>(shown_.size())).i32s(shown_);
		// The order is the file's: items, battles, triggers.
		for(const auto* records : {&treasures_, &battles_, &triggers_})
			file.i32(records->count).raw(records->bytes.bytes());
		return file.bytes();
	}

	std::string map() const
	{
		ByteWriter file;
		// The names come first; buildings, areas and plates refer to them by number.
		for(const auto* names : {&buildingNames_, &groundNames_, &plateNames_})
			file.area(names->joined());
		for(const auto* records : {&areas_, &buildings_, &plates_})
			file.i32(records->count).raw(records->bytes.bytes());
		return file.bytes();
	}

private:
	using Command = void (StageWriter::*)();
	// The size stands here and at the definition. A new command needs both raised, as an entry
	// left empty would have a null method.
	static const std::pair<std::string_view, Command> commands[13];

	void readMap()
	{
		width_ = script_.number("the map's width");
		height_ = script_.number("the map's height");
	}
	// The goal may be named before its area is read, so useArea keeps it for check().
	void readGoal() { goal_ = useArea(script_.number("the goal's area")); }
	void readMusic() { music_ = script_.number("a piece of music"); }
	void readHelper() { helper_ = script_.character(); }
	// What squares without an amount of their own do: amounts HEAL HARM GAIN LOSS
	void readAmounts()
	{
		// Replaces the first four of the eight amounts; the others stay 0.
		for(size_t i = 0; i < 4; ++i)
			amounts_[i] = script_.number("what squares heal, harm, give and take");
	}
	void readParty() { party_ = script_.party(); }
	void readShown()
	{
		while(script_.more())
			shown_.push_back(useArea(script_.number("an area")));
	}
	// item ID WEIGHT
	void readItem()
	{
		const int32_t item = script_.number("an item's id");
		treasures_.add().i32(item).i32(script_.number("its weight"));
	}

	// battle ID [boss] [first], with `wave FILE [PATTERN]` indented below it
	void readBattle()
	{
		const int32_t id = script_.number("the battle's id");
		// Makes an entry even for a battle without pages. The reference holds while the map grows.
		std::vector<std::string>& pages = pages_[id];
		// `boss` has to stand before `first`, as each is looked for just once and in this order.
		const bool boss = script_.accept("boss");
		const bool first = script_.accept("first");
		battleIds_.push_back(id);
		// The first boss counts as the stage's; later ones still get their mark in the file.
		if(boss && !boss_)
			boss_ = id;
		// Kept before the waves are read, since the script's place moves on with each line.
		const Place head = script_.place();
		Records waves;
		while(script_.nextIsIndented() && script_.next())
		{
			if(!script_.accept("wave"))
				script_.fail("`wave FILE [PATTERN]` below a battle");
			const int32_t file = script_.number("a battle file's number");
			const int32_t pattern = script_.more() ? script_.number("a pattern, 0 = any") : 0;
			const std::string battle = "bt_conf/bt_" + std::to_string(file);
			waves.add().i32(file).i32(pattern);
			package_.need(script_.place(), "zul_data/" + battle + ".vobt");
			// Whether the battle gives a page can depend on the pattern, so both are handed over.
			pages.push_back(givesPage(battle, pattern));
		}
		if(waves.count < 1 || waves.count > mostWaves)
			script_.fail(head, "one to three waves below this battle");
		// Bosses stay out, so an area that only asks for a number of waves never gets one.
		if(!boss)
			plainBattles_.emplace(waves.count, id);
		// `battle 9 boss` with the waves `5` and `7 2` gives 9, 1, 0, 2 and then 5, 0, 7, 2.
		battles_.add().i32s({id, boss ? 1 : 0, first ? 1 : 0, waves.count}).raw(waves.bytes.bytes());
	}

	// trigger AREA TIMING KIND ID [once|uncleared|always] [battle=INDEX] [who=nagi,kosuke]
	void readTrigger()
	{
		// Named values are taken first, although they stand at the end of the line.
		const std::string battle = script_.named("battle");
		const std::string who = script_.named("who");
		const int32_t area = useArea(script_.number("an area"));
		const int32_t timing = script_.number("when it happens, 1 to 3");
		const int32_t kind = script_.choice("a kind", triggerKinds);
		const int32_t id = script_.number("the id of what happens");
		// A phrase comes again each time unless the script says otherwise; the rest happens once.
		const int32_t usual = kind == Trigger::Phrase ? Trigger::Always : Trigger::Once;
		const int32_t mode = script_.more() ? script_.choice("how often", repeatModes) : usual;
		// One field serves both: the party if `who` is given, or else the battle's index as
		// written.
		const std::string text = who.empty() ? battle : std::to_string(script_.partyOf(splitAt(who, ',')));
		// An index of 0 passes, as it stands for the boss.
		if(kind == Trigger::StoryBattle && !toInt(battle))
			script_.fail("battle=INDEX");
		if(kind == Trigger::Companions && who.empty())
			script_.fail("who=…");
		// Talks are numbered within their chapter, stories are not. A phrase isn't looked up at
		// all.
		if(kind == Trigger::Talk || kind == Trigger::Companions)
			package_.needName(script_.place(), "a talk of talk_master", std::to_string(talkOfChapter(chapter_, id)));
		else if(kind != Trigger::Phrase)
			package_.needName(script_.place(), "a story of event_master", std::to_string(id));
		triggers_.add().i32s({area, timing, kind, id, mode}).area(text);
		// The battle of a story is fought in this area, too, so check() must know of its pages.
		if(kind == Trigger::StoryBattle)
			numberedBattles_.emplace_back(area, toInt(battle).value_or(0));
		// Kept with its place, so that a complaint points to this trigger and not to the battle.
		happenings_.push_back({script_.place(), area, timing == afterTheAct});
	}

	// area ID X Y KIND [PARAMETER] next=ID,ID [ground=NAME]
	void readArea()
	{
		const std::string next = script_.named("next");
		const std::string ground = script_.named("ground");
		const int32_t id = script_.number("the area's number");
		const int32_t x = script_.number("x");
		const int32_t y = script_.number("y");
		const int32_t kind = script_.choice("a kind", areaKinds);
		const int32_t parameter = script_.more() ? script_.number("an item or a battle") : 0;
		// Areas are noted as they are read; check() looks here for each one that was named.
		areaIds_.push_back(id);
		std::vector<int32_t>& ways = ways_[id];
		for(const auto& way : splitAt(next, ','))
		{
			const auto area = toInt(way);
			if(!area)
				script_.fail("next= with the areas that follow, or 0 for a dead end");
			else
				ways.push_back(way == deadEnd ? 0 : useArea(*area));
		}
		// Three cases: a battle named by its id, any plain battle with so many waves, or the
		// stage's boss.
		if(const auto* fight = std::find(std::begin(fighting), std::end(fighting), kind); fight != std::end(fighting))
		{
			// The position gives the waves: enemy 1, enemy-2 2, enemy-3 3. boss and goal-boss get
			// 4 and 5, more than mostWaves, and so go on to the last case.
			const auto waves = static_cast<int32_t>(fight - std::begin(fighting)) + 1;
			if(parameter != 0)
			{
				usedBattles_.emplace_back(script_.place(), parameter);
				battlesAt_.emplace(id, parameter);
			}
			else if(waves <= mostWaves)
				chosenBattles_.push_back({script_.place(), id, waves});
			else
				numberedBattles_.emplace_back(id, 0);
		}
		if(!ground.empty())
			package_.need(script_.place(), "Images/quest_bg/qt_bg_" + ground + ".jpg");
		// 0 stands for an area without a ground.
		const int32_t groundNumber = ground.empty() ? 0 : groundNames_.number(ground);
		// The number of ways goes before them, as it differs from area to area.
		areas_.add().i32s({id, x, y, kind, parameter, groundNumber, static_cast<int32_t>(ways.size())}).i32s(ways);
	}

	// building NAME X Y WIDTH HEIGHT [flipped]
	void readBuilding()
	{
		const std::string name = script_.word("a building's name");
		package_.need(script_.place(), "Images/quest_field/map_obj/map_bd_" + name + ".png");
		ByteWriter& building = buildings_.add().i32(buildingNames_.number(name));
		// The order of the words on the line is also that of the numbers in the file.
		for(const char* what : {"x", "y", "a width", "a height"})
			building.i32(script_.number(what));
		building.i32(script_.accept("flipped") ? 1 : 0);
	}

	// plate NAME X Y
	void readPlate()
	{
		// A plate's name is only numbered; unlike a building's, it asks for no picture.
		ByteWriter& plate = plates_.add().i32(plateNames_.number(script_.word("a place's name")));
		plate.i32(script_.number("x"));
		plate.i32(script_.number("y"));
	}

	// Notes where an area was named and passes its number on, so that a reader can use it in
	// place.
	int32_t useArea(int32_t area)
	{
		usedAreas_.emplace_back(script_.place(), area);
		return area;
	}

	// Everything that was named must be there; only the whole script can tell.
	void check()
	{
		// Duplicates don't matter here: one match is enough.
		const auto has = [](const std::vector<int32_t>& ids, int32_t id) {
			return std::find(ids.begin(), ids.end(), id) != ids.end();
		};
		for(const auto& [place, area] : usedAreas_)
		{
			if(!has(areaIds_, area))
				script_.fail(place, "an area of this stage, not " + std::to_string(area));
		}
		for(const auto& [place, battle] : usedBattles_)
		{
			if(!has(battleIds_, battle))
				script_.fail(place, "a battle of this stage, not " + std::to_string(battle));
		}
		for(const auto& [place, area, waves] : chosenBattles_)
		{
			// Both ends are the same if no plain battle has that many waves.
			const auto [first, last] = plainBattles_.equal_range(waves);
			if(first == last)
				script_.fail(place, "a battle in this stage with " + std::to_string(waves) + " waves");
			// Any of them may be fought there, so each is noted, and a page in just one is enough
			// to forbid what follows.
			for(auto battle = first; battle != last; ++battle)
				battlesAt_.emplace(area, battle->second);
		}
		// The index counts from 0 in the script's order: with the battles 40, 41 and 42, index 2
		// is 42. Index 0 means the boss and not the battle 40.
		for(const auto& [area, index] : numberedBattles_)
			battlesAt_.emplace(
				area, index > 0 && index < std::ssize(battleIds_) ? battleIds_[static_cast<size_t>(index)] : boss_);
		// Must come after the loops above, which complete battlesAt_.
		for(const auto& [area, battle] : battlesAt_)
			for(const std::string& page : pages_[battle])
				forbidWhatFollows(area, page);
		// A goal of 0 means that none was read; the size is 0 until `map` sets it.
		if(width_ <= 0 || height_ <= 0 || !has(areaIds_, 1) || goal_ == 0)
			script_.fail("a map with a size, an area 1 to start from, and a goal");
	}

	// Who reads the page at once leaves the stage, and would never hear what happens further on.
	void forbidWhatFollows(int32_t area, const std::string& page)
	{
		// Areas that can be reached from here. The start isn't put in, so it counts as behind
		// itself only if a way leads back to it.
		std::set<int32_t> behind;
		for(std::vector<int32_t> open = {area}; !open.empty();)
		{
			// Refers into ways_ and not into `open`, so it outlives the pop_back below.
			const std::vector<int32_t>& ways = ways_[open.back()];
			open.pop_back();
			// Only areas new to `behind` are opened, so a map with circles comes to an end, too.
			std::copy_if(ways.begin(), ways.end(), std::back_inserter(open),
				[&](int32_t next) { return behind.insert(next).second; });
		}
		// With ways 1 to 2 to 3 and a page in area 2, triggers in area 3 are forbidden at any
		// timing, those in area 2 only with timing 3, and those in area 1 not at all.
		for(const Happening& one : happenings_)
			if(behind.contains(one.area) || (one.area == area && one.isAfterTheAct))
				package_.forbid(one.place, page, "expected nothing after a battle that gives a page of the diary");
	}

	// What a trigger brings about.
	struct Happening
	{
		Place place;
		int32_t area = 0;
		bool isAfterTheAct = false;
	};
	// An area where any plain battle with so many waves is fought.
	struct ChosenBattle
	{
		Place place;
		int32_t area = 0;
		int32_t waves = 0;
	};

	// Must stay above chapter_, whose initial value is taken from the script's name; members are
	// set up in the order they are declared.
	ScriptReader& script_;
	Package& package_;
	// As its folder says, "qtmp/chap_N/…".
	const int chapter_ = std::atoi(script_.name().c_str() + script_.name().find('_') + 1);
	int32_t width_ = 0;
	int32_t height_ = 0;
	int32_t goal_ = 0;
	int32_t party_ = 0;
	int32_t music_ = 0;
	int32_t helper_ = 0;
	// What the file gets if the script has no `amounts`.
	std::vector<int32_t> amounts_ = {50, 30, 300, 200, 0, 0, 0, 0};
	std::vector<int32_t> shown_;
	Records treasures_;
	Records battles_;
	Records triggers_;
	Records areas_;
	Records buildings_;
	Records plates_;
	NameList buildingNames_;
	NameList groundNames_;
	NameList plateNames_;
	std::vector<int32_t> areaIds_;
	// In the order of the script, which the index of a `battle=` relies on.
	std::vector<int32_t> battleIds_;
	// By their number of waves.
	std::multimap<int32_t, int32_t> plainBattles_;
	// By battle, the facts that would make each of its waves give a page.
	std::map<int32_t, std::vector<std::string>> pages_;
	// By area, the battles that may be fought there.
	std::multimap<int32_t, int32_t> battlesAt_;
	std::vector<ChosenBattle> chosenBattles_;
	// Areas with the stage's n-th battle; 0 is the boss.
	std::vector<std::pair<int32_t, int32_t>> numberedBattles_;
	// 0 as long as no boss was read.
	int32_t boss_ = 0;
	// By area, those that follow; a dead end is in there as 0, which has no ways of its own.
	std::map<int32_t, std::vector<int32_t>> ways_;
	std::vector<Happening> happenings_;
	// With the place of each mention, so that a wrong number is reported at its own line.
	std::vector<std::pair<Place, int32_t>> usedAreas_;
	std::vector<std::pair<Place, int32_t>> usedBattles_;
};

const std::pair<std::string_view, StageWriter::Command> StageWriter::commands[13] = {
	{"map", &StageWriter::readMap},
	{"goal", &StageWriter::readGoal},
	{"music", &StageWriter::readMusic},
	{"helper", &StageWriter::readHelper},
	{"amounts", &StageWriter::readAmounts},
	{"party", &StageWriter::readParty},
	{"shown", &StageWriter::readShown},
	{"item", &StageWriter::readItem},
	{"battle", &StageWriter::readBattle},
	{"trigger", &StageWriter::readTrigger},
	{"area", &StageWriter::readArea},
	{"building", &StageWriter::readBuilding},
	{"plate", &StageWriter::readPlate},
};
}

std::string writeStage(ScriptReader& script, Package& package)
{
	// The map goes into the package under the script's name, while the rules are returned for the
	// caller to store. Both need read() to be done.
	StageWriter stage(script, package);
	stage.read();
	package.addReady(script.place(), "zul_data/" + script.name() + ".vopa", stage.map());
	return stage.rules();
}
}
