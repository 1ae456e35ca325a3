/*
 * Turns a binary table into rows of text. The file holds a row count, the column types, a
 * comma-separated text list for some columns, then one number per cell, which is either the value
 * itself or a position in its column's list.
 */
#include "VantoFileUtil.h"

#include "ByteReader.h"
#include "Files.h"
#include "Log.h"
#include "VantoUtil.h"

#include <map>

namespace {
constexpr int integerColumn = 1;

// Texts count from 1, and an empty one at the end is missing from the list. `found` becomes false for any other that
// isn't there.
std::string textOf(const std::vector<std::string>& texts, int number, bool& found)
{
	const int count = static_cast<int>(texts.size());
	// With three texts, 4 is still accepted and gives "", while 5 or -1 marks the table as broken.
	found = found && number > 0 && number <= count + 1;
	return number > 0 && number <= count ? texts[static_cast<size_t>(number) - 1] : "";
}
}

std::vector<std::vector<std::string>> VantoFileUtil::getConvertedCsvFile(std::string_view name)
{
	ByteReader reader(files::read(name));
	const int rowCount = reader.i32();
	const std::vector<int> types = reader.numbers();
	std::map<int, std::vector<std::string>> texts;
	for(int lists = reader.count(8); lists > 0; --lists)
	{
		const int column = reader.i32();
		texts[column] = VantoUtil::splitString(reader.text(), ",");
	}

	std::vector<std::vector<std::string>> rows;
	bool textsFound = true;
	// Without columns nothing would be read, so the reader could never stop a huge row count.
	for(int i = 0; i < rowCount && !types.empty() && reader.good(); ++i)
	{
		std::vector<std::string> row;
		for(size_t column = 0; column < types.size(); ++column)
		{
			const int value = reader.i32();
			const std::vector<std::string>& list = texts[static_cast<int>(column)];
			// A zero in a text column points to no text and becomes "0".
			const bool isNumber = types[column] == integerColumn || value == 0;
			row.push_back(isNumber ? std::to_string(value) : textOf(list, value, textsFound));
		}
		if(reader.good())
			rows.push_back(std::move(row));
	}
	if(!textsFound || !reader.good())
		Log::error("broken table: " + std::string(name));
	return rows;
}
