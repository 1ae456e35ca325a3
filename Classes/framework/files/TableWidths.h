#pragma once

#include <string_view>

// How many cells a row of each master table has: the packer holds the content to it, and the game reads by it.
struct TableWidth
{
	// Below "csv_data"; "*" stands for any word.
	std::string_view name;
	int cells = 0;
};

inline constexpr TableWidth tableWidths[] = {
	{"app_term", 1},
	{"chara_food_voice", 10},
	{"chara_hn_voice", 10},
	{"chara_situ_voice", 4},
	{"cheering_attr_master", 8},
	{"cheering_kt_master", 10},
	{"chlvst", 5},
	{"combo_kt_master*", 7},
	{"def_st/*", 6},
	{"enemy_kt_master", 10},
	{"event_master", 4},
	{"fc_desc/*", 1},
	{"food_attr_master", 7},
	{"food_master", 9},
	{"gc_combo_master", 7},
	{"gc_master", 10},
	{"harunote_master", 3},
	{"help/*", 1},
	{"home_facility_master*", 9},
	{"item_desc/*", 1},
	{"item_master", 8},
	{"kstory_unlock_data", 5},
	{"kt_attr_master", 10},
	{"kt_desc/*", 1},
	{"kt_master", 10},
	{"mtg_master*", 6},
	{"oma/*", 5},
	{"ph/battle/*", 3},
	{"ph/hm*", 7},
	{"ph/qt/*", 5},
	{"prof/*", 4},
	{"ritsu_inst_master", 5},
	{"shop_inst_data", 6},
	{"stg/*", 13},
	{"talk_master", 4},
	{"tutorial_labels", 9},
	{"tutorial_pages", 12},
	{"tutorial_unlock_data", 4},
	{"tutorial_widgets", 8},
	{"yoiku_lv", 2},
};

// 0 for a table whose rows have lengths of their own.
constexpr int widthOfTable(std::string_view path)
{
	constexpr std::string_view folder = "csv_data/";
	if(const size_t at = path.find(folder); at != std::string_view::npos)
		path.remove_prefix(at + folder.size());
	path = path.substr(0, path.rfind('.'));
	for(const TableWidth& table : tableWidths)
		if(table.name.ends_with('*') ? path.starts_with(table.name.substr(0, table.name.size() - 1))
									 : path == table.name)
			return table.cells;
	return 0;
}
