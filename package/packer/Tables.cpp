/*
 * Turns CSV texts with typed columns into binary tables and puts them into the package. readRows
 * splits the text, readColumns takes the types from the first row, and tablesFromText checks each
 * further row before writeCell adds its cells. `file` columns spread one text over several tables:
 * pathsOfRow says which of them a row goes into. Faults in a row are reported and reading goes on,
 * but without understood columns there is no table at all.
 */
#include "Tables.h"

#include "ByteWriter.h"
#include "References.h"
#include "SourceFiles.h"
#include "SourceText.h"
#include "TableWidths.h"

#include <array>
#include <optional>

namespace packing {
namespace {
enum class Type
{
	Int,
	Hundredths,
	Text,
	Ints,
	// Unlike Ints, this writes the count as a cell of its own before the values.
	Counted,
	// Only steers the row's path; it adds no cell to a table.
	File,
};

constexpr std::array<std::pair<std::string_view, Type>, 6> typeNames = {{
	{"int", Type::Int},
	{"hundredths", Type::Hundredths},
	{"text", Type::Text},
	{"ints", Type::Ints},
	{"counted", Type::Counted},
	{"file", Type::File},
}};

struct Column
{
	std::string name;
	Type type = Type::Text;
	bool repeats = false;
};

// The columns that the first line declares; empty when one of them isn't understood.
std::vector<Column> readColumns(const TableRow& row, const Place& place, Problems& problems)
{
	std::vector<Column> columns;
	for(const std::string_view cell : row.cells)
	{
		const size_t colon = cell.find(':');
		// `prices:counted*` is split into the name `prices`, the type `counted` and the mark for
		// repeating. Without a colon the word is empty, fits no type and is reported.
		const std::string_view word = colon == std::string_view::npos ? "" : cell.substr(colon + 1);
		const bool repeats = word.ends_with('*');
		const std::string_view name = word.substr(0, word.size() - (repeats ? 1 : 0));
		const auto* type =
			std::find_if(typeNames.begin(), typeNames.end(), [&](const auto& t) { return t.first == name; });
		// Fixed columns must all come before the repeated ones, because tablesFromText finds a
		// cell's column by counting from the front.
		const bool gap = !repeats && !columns.empty() && columns.back().repeats;
		if(type == typeNames.end() || gap)
		{
			problems.add(place, gap ? "expected the repeated columns at the end"
									: "expected `name:type` with int, hundredths, text, ints, counted or file, not " +
										  std::string(cell));
			return {};
		}
		columns.push_back({std::string(cell.substr(0, colon)), type->second, repeats});
	}
	return columns;
}

std::optional<std::vector<int32_t>> toInts(std::string_view text)
{
	std::vector<int32_t> values;
	for(const auto& part : splitAt(text, ';'))
	{
		const auto value = toInt(part);
		// An empty text is a valid list without values, whereas one bad part in a text that isn't
		// empty rejects the whole list.
		if(!value && !text.empty())
			return std::nullopt;
		if(value)
			values.push_back(*value);
	}
	return values;
}

// Adds one cell; the answer says what was expected when the text doesn't fit.
std::string_view writeCell(MasterTableWriter& table, Type type, const std::string& cell)
{
	// Only the reading that suits the type is tried. When it fails, 0 or an empty list is written
	// in its place and the answer carries the report, so the caller can go on with the next cell.
	const auto integer = type == Type::Int ? toInt(cell) : std::nullopt;
	const auto hundredths = type == Type::Hundredths ? toHundredths(cell) : std::nullopt;
	const auto list = type == Type::Ints || type == Type::Counted ? toInts(cell) : std::nullopt;
	switch(type)
	{
	case Type::Int:
		table.integer(integer.value_or(0));
		return integer ? "" : "a whole number";
	case Type::Hundredths:
		table.hundredths(hundredths.value_or(0));
		return hundredths ? "" : "a number with at most two decimals";
	case Type::Text:
		table.text(cell);
		return cell.find('@') == std::string::npos && cell.find('\0') == std::string::npos ? ""
																						   : "a text without \"@\"";
	case Type::Ints:
		table.integers(list.value_or(std::vector<int32_t>()));
		return list ? "" : "whole numbers joined by ;";
	case Type::Counted:
		// `5;7` becomes the cells 2, 5, 7; an empty text becomes a single 0.
		table.integer(list ? static_cast<int32_t>(list->size()) : 0);
		for(const int32_t value : list.value_or(std::vector<int32_t>()))
			table.integer(value);
		return list ? "" : "whole numbers joined by ;";
	case Type::File:
		return cell.empty() ? "a word for the file's name" : "";
	}
	return "";
}

// The paths of the tables that a row belongs to.
std::vector<std::string> pathsOfRow(const std::string& path, const std::vector<Column>& columns, const TableRow& row)
{
	// Each `file` column multiplies the paths: two words in one column and three in another give
	// six. An empty cell leaves no path, so the row goes into no table; writeCell reports that
	// cell. The caller has to make sure first that the row has a cell for each fixed column.
	std::vector<std::string> paths = {path};
	for(size_t k = 0; k < columns.size(); k++)
	{
		if(columns[k].type != Type::File || columns[k].repeats)
			continue;
		const std::string mark = "[" + columns[k].name + "]";
		std::vector<std::string> named;
		for(const auto& word : splitWords(row.cells[k]))
		{
			for(std::string copy : paths)
			{
				// The search goes on behind the inserted word, so a word that holds the mark
				// itself can't be replaced without end.
				for(size_t at = copy.find(mark); at != std::string::npos; at = copy.find(mark, at + word.size()))
					copy.replace(at, mark.size(), word);
				named.push_back(std::move(copy));
			}
		}
		paths = std::move(named);
	}
	return paths;
}
}

std::vector<TableRow> readRows(std::string_view text)
{
	std::vector<TableRow> rows;
	int line = 1;
	size_t i = 0;
	while(i < text.size())
	{
		// A row starts with one empty cell, and each comma outside quotes opens another. The line
		// is noted now because line breaks in quotes move `line` on before the row is complete.
		TableRow row = {line, {""}};
		const bool comment = text[i] == '#';
		bool quoted = false;
		for(; i < text.size() && (quoted || text[i] != '\n'); i++)
		{
			if(text[i] == '\n')
				line++;
			// Quotes in a comment are passed over as well, so they can't carry it on into the next
			// line. Carriage returns are dropped even inside quotes.
			if(comment || text[i] == '\r')
				continue;
			// Within quotes, two quotes in a row stand for one: it is added to the cell and the
			// second is skipped below. So `"a""b"` gives `a"b`.
			const bool doubled = quoted && text.substr(i, 2) == "\"\"";
			if(text[i] == '"' && !doubled)
				quoted = !quoted;
			else if(text[i] == ',' && !quoted)
				row.cells.emplace_back();
			else
				row.cells.back() += text[i];
			i += doubled ? 1 : 0;
		}
		i++;
		line++;
		// An empty line and a comment both end as one empty cell and are dropped. A lone comma
		// makes two cells, so that row stays.
		if(row.cells.size() > 1 || !row.cells[0].empty())
			rows.push_back(std::move(row));
	}
	return rows;
}

std::string tableFromText(std::string_view text, const std::string& file, Problems& problems)
{
	// After a failure the map is empty, and `[""]` then answers with an empty string.
	return tablesFromText(text, "", file, problems)[""];
}

std::map<std::string, std::string> tablesFromText(
	std::string_view text, const std::string& path, const std::string& file, Problems& problems)
{
	std::map<std::string, MasterTableWriter> tables;
	const std::vector<TableRow> rows = readRows(text);
	if(rows.empty())
	{
		problems.add({file, 1}, "expected a line that names the columns");
		return {};
	}
	const std::vector<Column> columns = readColumns(rows[0], {file, rows[0].line}, problems);
	if(columns.empty())
		return {};
	// As repeated columns stand last, this is also the index of the first of them.
	const size_t fixed = static_cast<size_t>(
		std::count_if(columns.begin(), columns.end(), [](const Column& column) { return !column.repeats; }));
	const size_t group = columns.size() - fixed;
	const bool isFamily =
		std::any_of(columns.begin(), columns.end(), [](const Column& column) { return column.type == Type::File; });
	// A plain table exists even without rows. Those of a family come into being with the first row
	// that names them.
	if(!isFamily)
		tables[path];
	const auto cellsOfRow = static_cast<int>(
		std::count_if(columns.begin(), columns.end(), [](const Column& column) { return column.type != Type::File; }));
	// A width of 0 means that there is nothing to compare with. Where a width is known, repeated
	// columns are reported as well, since their number of cells isn't fixed.
	if(const int width = widthOfTable(path); width && (group || cellsOfRow != width))
		problems.add({file, rows[0].line},
			"expected " + std::to_string(width) + " columns, which the game reads, not " + std::to_string(cellsOfRow));
	for(size_t i = 1; i < rows.size(); i++)
	{
		const Place place = {file, rows[i].line};
		const size_t cells = rows[i].cells.size();
		// With 2 fixed columns and groups of 3, rows of 2, 5 or 8 cells fit, but not 7. The first
		// test keeps the unsigned subtraction from wrapping, the one for `group == 0` avoids a
		// division by zero.
		if(cells < fixed || (group == 0 ? cells != fixed : (cells - fixed) % group != 0))
		{
			const std::string groups = group > 0 ? " and groups of " + std::to_string(group) : "";
			problems.add(
				place, "expected " + std::to_string(fixed) + " cells" + groups + ", not " + std::to_string(cells));
			continue;
		}
		// Each cell goes into this throwaway table first, so that a fault is reported once, no
		// matter how many tables the row goes into, and even when it goes into none.
		MasterTableWriter unused;
		const std::vector<std::string> paths = pathsOfRow(path, columns, rows[i]);
		for(size_t k = 0; k < cells; k++)
		{
			// With 2 fixed columns and groups of 3, cell 6 belongs to column 2 + (6 - 2) % 3 = 3.
			const Column& column = columns[k < fixed ? k : fixed + (k - fixed) % group];
			const std::string_view expected = writeCell(unused, column.type, rows[i].cells[k]);
			if(!expected.empty())
				problems.add(
					place, "expected " + std::string(expected) + " for " + column.name + ", not " + rows[i].cells[k]);
			for(const auto& one : paths)
				writeCell(tables[one], column.type, rows[i].cells[k]);
		}
	}
	std::map<std::string, std::string> bytes;
	for(const auto& [one, table] : tables)
		bytes[one] = table.bytes();
	return bytes;
}

void packTables(const Source& source, Package& package, Problems& problems)
{
	for(const auto& copy : expandFiles(source.folder / "tables", ".csv", source.lists, problems))
	{
		const auto text = readFile(copy.file);
		if(!text)
		{
			problems.add({copy.file.string()}, "expected a file that can be read");
			continue;
		}
		const std::string file = copy.file.string();
		const std::string filled = fillIn(*text, copy.binding);
		std::filesystem::path path = std::filesystem::path("zul_data/csv_data") / copy.path;
		path.replace_extension(".vobin");
		for(auto& [name, bytes] : tablesFromText(filled, path.string(), file, problems))
			package.addReady({file}, name, std::move(bytes));
		// Gets the rows with the column line still in front, and the path as it is below `tables`,
		// not the one in the package.
		needNamedFiles(copy.path, file, readRows(filled), package);
	}
}
}
