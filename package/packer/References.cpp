#include "References.h"

#include "Tables.h"

#include <algorithm>
#include <array>

namespace packing {
namespace {
// A column whose words are names of files; "%" in the pattern is the word. `onlyWith` is what another column has then.
struct Reference
{
	std::string_view table;
	std::string_view column;
	std::string_view pattern;
	std::string_view condition = {};
	std::string_view onlyWith = {};
};

constexpr std::array references = {
	Reference{"event_master", "file", "event_data/main_events/%.voevt"},
	Reference{"stg/", "event", "event_data/main_events/%.voevt"},
	Reference{"talk_master", "script", "talk_data/quest/%.vocht", "kind", "q"},
	Reference{"talk_master", "script", "talk_data/tutorial/%.vocht", "kind", "t"},
	Reference{"tutorial_unlock_data", "name", "talk_data/tutorial/tuto_%.vocht", "kind", "talk"},
	Reference{"tutorial_unlock_data", "name", "talk_data/tutorial/tuto_%.vocht", "kind", "chapter"},
	Reference{"tutorial_unlock_data", "name", "talk_data/tutorial/tuto_%.vocht", "kind", "place"},
	Reference{"item_master", "prefix", "csv_data/inst_eft/isef_%.vobin", "kind", "f"},
	Reference{"item_master", "prefix", "csv_data/inst_eft/isef_%.vobin", "kind", "z"},
	Reference{"item_master", "prefix", "csv_data/inst_eft/isef_%.vobin", "kind", "g"},
	Reference{"food_master", "key", "csv_data/food_eft/%/fdef_%_nagi.vobin"},
	Reference{"mtg_master", "key", "talk_data/recipe/mt_%.vocht"},
	Reference{"mtg_master", "key", "kt_meeting/txt/%.vomtg"},
	Reference{"harunote_master", "id", "harunote/harunote_%.vohnt"},
};
constexpr std::string_view none = "0";

size_t columnOf(const TableRow& head, std::string_view name)
{
	const auto cell = std::find_if(head.cells.begin(), head.cells.end(),
		[&](std::string_view declared) { return declared.substr(0, declared.find(':')) == name; });
	return static_cast<size_t>(cell - head.cells.begin());
}
}

void expectNamedFiles(
	std::string_view table, const std::string& file, const std::vector<TableRow>& rows, Package& package)
{
	for(const Reference& reference : references)
	{
		if(rows.empty() || table.find(reference.table) == std::string_view::npos)
			continue;
		const size_t column = columnOf(rows[0], reference.column);
		const size_t condition = columnOf(rows[0], reference.condition);
		for(size_t i = 1; i < rows.size(); i++)
		{
			const std::vector<std::string>& cells = rows[i].cells;
			if(column >= cells.size() || cells[column] == none ||
				(condition < cells.size() && cells[condition] != reference.onlyWith))
				continue;
			std::string path(reference.pattern);
			for(size_t at = path.find('%'); at != std::string::npos; at = path.find('%', at + cells[column].size()))
				path.replace(at, 1, cells[column]);
			package.expect({file, rows[i].line}, "zul_data/" + path);
		}
	}
}
}
