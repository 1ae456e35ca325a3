/*
 * Tells the package which files, frames and names the rows of a table refer to. needNamedFiles
 * walks the references for columns that spell a path, then the checks for tables that need code of
 * their own. Both read a row through NamedCells, by the column names in the table's first row.
 * Misses aren't found here: needs and names are handed to the package, which compares them in its
 * own check.
 */
#include "References.h"

#include "CharaDrawTable.h"
#include "QuestRecords.h"
#include "SourceText.h"
#include "Tables.h"

#include <algorithm>

namespace packing {
namespace {
// A column whose words are names of files, or of frames of a sheet; "%" in the patterns is the word.
struct Reference
{
	// Any part of the table's path will do, so stg/ covers a whole folder.
	std::string_view table;
	std::string_view column;
	std::string_view file;
	// What other columns have then: "kind=q world=0,1".
	std::string_view only = {};
	// Left empty, the row needs the file itself; otherwise the file is the sheet that must hold
	// this frame.
	std::string_view frame = {};
};

// An item of kind f with world 1 and prefix abc asks for itd_abc.vobin, isef_abc.vobin and the
// frame inst_abc.png of inst_images_v2.plist.
constexpr Reference references[] = {
	{"event_master", "file", "event_data/main_events/%.voevt"},
	{"stg/", "event", "event_data/main_events/%.voevt"},
	{"talk_master", "script", "talk_data/quest/%.vocht", "kind=q"},
	{"talk_master", "script", "talk_data/tutorial/%.vocht", "kind=t"},
	{"tutorial_unlock_data", "name", "talk_data/tutorial/tuto_%.vocht", "kind=talk,chapter,place"},
	{"item_master", "prefix", "csv_data/item_desc/itd_%.vobin"},
	{"item_master", "prefix", "csv_data/inst_eft/isef_%.vobin", "kind=f,z,g"},
	{"item_master", "prefix", "Images/items/inst_images.plist", "kind=f,z,g world=0", "inst_%.png"},
	{"item_master", "prefix", "Images/items/inst_images_v2.plist", "kind=f,z,g world=1", "inst_%.png"},
	{"item_master", "prefix", "Images/items/inst_images_v3.plist", "kind=f,z,g world=2", "inst_%.png"},
	{"item_master", "prefix", "Images/items/item_images.plist", "kind=b world=0", "itm_%.png"},
	{"item_master", "prefix", "Images/items/item_images_v2.plist", "kind=b world=1", "itm_%.png"},
	{"item_master", "prefix", "Images/items/item_images_v3.plist", "kind=b world=2", "itm_%.png"},
	{"food_master", "key", "csv_data/food_eft/%/fdef_%_nagi.vobin"},
	{"food_master", "key", "Images/food/food_item_images.plist", "", "fd_%.png"},
	{"mtg_master", "key", "talk_data/recipe/mt_%.vocht"},
	{"mtg_master", "key", "kt_meeting/txt/%.vomtg"},
	{"harunote_master", "id", "harunote/harunote_%.vohnt"},
	{"gc_master", "key", "csv_data/flashgc/flb_%.vobin"},
	{"gc_master", "key", "gc_meeting/txt/gc_%.vomtg", "rare=0"},
	{"gc_master", "key", "event_data/gc_events/gc_%.voevt", "rare=1"},
	{"gc_master", "key", "talk_data/gctalk/gct_%.vocht"},
	{"combo_kt_master", "talk", "talk_data/combo/%.vocht"},
};
constexpr std::string_view none = "0";

// A row of a table, asked by the names of its columns. What it doesn't have reads as none.
struct NamedCells
{
	const TableRow& head;
	const TableRow& row;

	std::string_view operator[](std::string_view name) const
	{
		const auto cell = std::find_if(head.cells.begin(), head.cells.end(),
			[&](std::string_view declared) { return declared.substr(0, declared.find(':')) == name; });
		const auto column = static_cast<size_t>(cell - head.cells.begin());
		// A name that isn't in the head gives the head's length as its column, so a row no longer
		// than its head answers 0, as does a row that ends before the column.
		return column < row.cells.size() ? std::string_view(row.cells[column]) : none;
	}
};

bool fits(const NamedCells& cells, std::string_view only)
{
	const std::vector<std::string> conditions = splitWords(only);
	// Spaces join conditions that must all hold, commas part the values that one allows, and no
	// conditions fit every row. A missing world column reads as 0 and so fits world=0. Each
	// condition needs its equals sign, or there is no second part.
	return std::all_of(conditions.begin(), conditions.end(), [&](const std::string& condition) {
		const std::vector<std::string> parts = splitAt(condition, '=');
		const std::vector<std::string> allowed = splitAt(parts[1], ',');
		return std::find(allowed.begin(), allowed.end(), cells[parts[0]]) != allowed.end();
	});
}

std::string fillWord(std::string_view pattern, std::string_view word)
{
	std::string text(pattern);
	// The search goes on behind the inserted word, so a percent sign in the word itself isn't
	// filled again. With rice, food_eft/%/fdef_%_nagi becomes food_eft/rice/fdef_rice_nagi.
	for(size_t at = text.find('%'); at != std::string::npos; at = text.find('%', at + word.size()))
		text.replace(at, 1, word);
	return text;
}

// As the files of joint attacks have it. Pairs count 1+2, 1+3, … 1+12, 2+3, …
std::string nameOfPair(int number)
{
	constexpr size_t members = 12;
	const auto& characters = charaDrawTable();
	// Counts down through the pairs: 1 to 11 join the first character with the others, 12 is the
	// second with the third, and 66 is the last. 0 and numbers above 66 get no name. The table's
	// first twelve rows must keep their order.
	for(size_t first = 0; first < members; first++)
		for(size_t second = first + 1; second < members; second++)
			if(--number == 0)
				return characters[first].charaPrefix + "_" + characters[second].charaPrefix;
	return "";
}

// One constant for both sides: checkJointAttack adds names under this kind, and checkMemory needs
// them.
constexpr const char* jointAttack = "PAIR_ATTACK as gc_combo_master has them";

// A second attack of a pair has its own calls.
void checkJointAttack(const NamedCells& cells, const Place& place, Package& package)
{
	const std::string pair(cells["team"]);
	package.addName(jointAttack, pair + "_" + std::string(cells["id"]));
	package.need(place, "zul_data/talk_data/combo/" + nameOfPair(toInt(pair).value_or(0)) + "_sp_" +
							std::string(cells["talk"]) + ".vocht");
}

void checkMemory(const NamedCells& cells, const Place& place, Package& package)
{
	// The names are joined by plus signs, each as checkJointAttack adds it: team 12 with id 5 is
	// 12_5. A 0 names none.
	for(const std::string& learnt : splitAt(cells["combos"], '+'))
		if(learnt != none)
			package.needName(place, jointAttack, learnt);
	if(cells["rare"] != none && cells["cheer"] != none)
		package.need(place, "zul_data/csv_data/flashchkt/flc_" + std::string(cells["key"]) + ".vobin");
}

// What a card does, and how that looks, stand under the same key.
void checkCard(const NamedCells& cells, const Place& place, Package& package)
{
	for(const char* kind : {"a key of bt_eft/kt_attr_list", "an effect of bt_eft/bt_eft"})
		package.needName(place, kind, std::string(cells["effect"]));
}

void checkEnemyCard(const NamedCells& cells, const Place& place, Package& package)
{
	package.addName("a card of enemy_kt_master", std::string(cells["id"]));
	checkCard(cells, place, package);
}

void addTalk(const NamedCells& cells, const Place&, Package& package)
{
	// Each id is added once as a talk and twice as a battle's talk, counted from chapter 1 and
	// from chapter 14, so a battle's number is known when it fits either.
	const int id = toInt(cells["id"]).value_or(0);
	package.addName("a talk of talk_master", std::to_string(id));
	// A battle doesn't know in which chapter it is fought.
	for(const int chapter : {1, 14})
		package.addName("a battle's talk of talk_master", std::to_string(id - talkOfChapter(chapter, 0)));
}

void addStory(const NamedCells& cells, const Place&, Package& package)
{
	package.addName("a story of event_master", std::string(cells["id"]));
}

// Tables whose rows are named elsewhere, or name more than a file.
struct TableCheck
{
	std::string_view table;
	void (*check)(const NamedCells& cells, const Place& place, Package& package) = nullptr;
};

// A table's path must begin with these names. enemy_kt_master also contains kt_master, and a
// search inside the path would check its cards twice.
constexpr TableCheck checks[] = {{"gc_combo_master", checkJointAttack}, {"gc_master", checkMemory},
	{"kt_master", checkCard}, {"enemy_kt_master", checkEnemyCard}, {"talk_master", addTalk},
	{"event_master", addStory}};
}

void needNamedFiles(
	std::string_view table, const std::string& file, const std::vector<TableRow>& rows, Package& package)
{
	for(const Reference& reference : references)
	{
		if(table.find(reference.table) == std::string_view::npos)
			continue;
		// Row 0 is the head. With no rows at all the loop doesn't run, and the head isn't touched.
		for(size_t i = 1; i < rows.size(); i++)
		{
			const NamedCells cells = {rows[0], rows[i]};
			const std::string_view word = cells[reference.column];
			if(word == none || !fits(cells, reference.only))
				continue;
			const Place place = {file, rows[i].line};
			if(reference.frame.empty())
				package.need(place, "zul_data/" + fillWord(reference.file, word));
			else
				package.needFrame(place, std::string(reference.file), fillWord(reference.frame, word));
		}
	}
	for(const TableCheck& one : checks)
		if(table.starts_with(one.table))
			for(size_t i = 1; i < rows.size(); i++)
				one.check({rows[0], rows[i]}, {file, rows[i].line}, package);
}
}
