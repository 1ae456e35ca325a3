/*
 * Turns the bytes of a table into one flat list of cells and gives them out again as rows of a
 * fixed width. A MasterTable gets its cells from getVormaBinaryData, which reads the file and has
 * decodeTable unpack it, then cuts the list into MasterRow views. The rows point into the table's
 * cells and own nothing, so they must not outlive it. Joined values such as "1+2+3" stay text
 * until a row method splits them.
 */
#include "MasterTable.h"

#include "ByteReader.h"
#include "GameFiles.h"
#include "Log.h"
#include "VantoUtil.h"

namespace {
// What the cells of a ".vobin" table are.
enum CellType
{
	Integer = 1,
	Hundredths = 2,
	Text = 3,
	Integers = 4,
};

constexpr std::string_view separator = "+";
constexpr std::string_view none = "0";

// False when the table has no such text.
bool addText(const std::vector<std::string>& texts, int index, std::vector<Data>& cells)
{
	const bool known = index >= 0 && static_cast<size_t>(index) < texts.size();
	cells.emplace_back(known ? texts[static_cast<size_t>(index)] : std::string());
	// An empty text at the end is missing from the list.
	return known || index == static_cast<int>(texts.size());
}

void addIntegers(ByteReader& reader, int count, std::vector<Data>& cells)
{
	for(int i = 0; i < count; ++i)
	{
		const int number = reader.i32();
		if(!reader.good())
			return;
		cells.emplace_back(number);
	}
}
}

std::vector<Data> GameFiles::getVormaBinaryData(std::string_view path)
{
	std::string bytes = getBinaryData(path, true);
	// A missing file was already told.
	if(bytes.empty())
		return {};
	std::vector<Data> cells = decodeTable(std::move(bytes), path);
	if(cells.empty())
		Log::error("nothing in the table " + std::string(path));
	return cells;
}

std::vector<Data> GameFiles::decodeTable(std::string bytes, std::string_view name)
{
	// The bytes hold the list of types, then one text with the strings joined by "@", then the
	// values, so these reads must keep their order.
	ByteReader reader(std::move(bytes));
	const std::vector<int> types = reader.numbers();
	const std::vector<std::string> texts = VantoUtil::splitString(reader.text(), "@");

	std::vector<Data> cells;
	cells.reserve(types.size());
	// addText stands before the && so that a text still gets its cell after an earlier one was not
	// found; otherwise later columns would shift.
	bool textsFound = true;
	for(const int type : types)
	{
		const int value = reader.i32();
		if(!reader.good())
			break;
		// Hundredths of 250 become 2.5, and Integers with a value of 3 add the three numbers that
		// follow as cells. An unknown type adds an empty cell, which keeps later columns in place.
		if(type == Integer)
			cells.emplace_back(value);
		else if(type == Hundredths)
			cells.emplace_back(static_cast<double>(static_cast<float>(value)) * 0.01);
		else if(type == Text)
			textsFound = addText(texts, value, cells) && textsFound;
		else if(type == Integers)
			addIntegers(reader, value, cells);
		else
			cells.emplace_back();
	}
	if(!textsFound || !reader.good())
		Log::error("broken table: " + std::string(name));
	return cells;
}

const Data& MasterRow::cell(int column) const
{
	// Static, because the result is a reference that must stay valid after the return.
	static const Data nothing;
	return column >= 0 && column < width_ ? cells_[column] : nothing;
}

std::string MasterRow::textOrNone(int column) const
{
	std::string found = text(column);
	return found == none ? std::string() : found;
}

std::vector<int> MasterRow::numbers(int column) const
{
	return Data(VantoUtil::splitString(text(column), separator)).numbers();
}

Vec2 MasterRow::place(int column) const
{
	const std::vector<int> axes = numbers(column);
	return axes.size() < 2 ? Vec2() : Vec2{static_cast<float>(axes[0]), static_cast<float>(axes[1])};
}

std::vector<std::string> MasterRow::texts(int column) const
{
	return VantoUtil::splitString(textOrNone(column), separator);
}

std::map<int, int> MasterRow::pairs(int column) const
{
	std::map<int, int> found;
	for(const std::string& piece : texts(column))
	{
		const std::vector<int> numbers = Data(VantoUtil::splitString(piece, "_")).numbers();
		if(numbers.size() >= 2)
			found[numbers[0]] = numbers[1];
	}
	return found;
}

std::string MasterRow::lines(int column) const
{
	return VantoUtil::changeSeparatorToChLine(text(column), separator, 0);
}

MasterTable::MasterTable(std::string_view path, int width) : cells_(GameFiles::getVormaBinaryData(path))
{
	if(width <= 0)
	{
		Log::error(std::string(path) + " has no width in TableWidths.h");
		return;
	}
	// 25 cells with a width of 10 give 2 rows; the last 5 cells belong to none.
	const size_t count = cells_.size() / static_cast<size_t>(width);
	if(cells_.size() % static_cast<size_t>(width))
		Log::error(std::string(path) + " has no rows of " + std::to_string(width) + " cells");
	rows_.reserve(count);
	for(size_t i = 0; i < count; ++i)
		rows_.emplace_back(cells_.data() + i * static_cast<size_t>(width), width);
}
