/*
 * Turns developers' text files into settings or rows of parts. Both readers take their lines from
 * one helper, which drops comments and lines too short to matter, and then split them at "=" or at
 * commas.
 */
#include "DeveloperFiles.h"

#include "VantoStringParser.h"
#include "VantoUtil.h"

namespace {
// A letter alone says nothing.
constexpr size_t shortestLine = 2;

std::vector<std::string> readLines(std::string_view name, int kind)
{
	std::vector<std::string> lines = VantoUtil::splitString(GameFiles::getGameData(name, kind), "\n");
	// Trimming serves just the length test here; the lines are handed on as they were read, and
	// the callers trim them.
	std::erase_if(lines, [](const std::string& line) {
		return line.starts_with("//") || VantoStringParser::trimString(line).size() < shortestLine;
	});
	return lines;
}
}

std::vector<std::string> developerFiles::Setting::parts(std::string_view separator) const
{
	return VantoUtil::splitString(value, separator);
}

std::vector<int> developerFiles::Setting::numbers() const
{
	std::vector<int> numbers;
	for(const std::string& part : parts())
		numbers.push_back(VantoUtil::toInt(part));
	return numbers;
}

std::vector<developerFiles::Setting> developerFiles::readSettings(std::string_view name, std::string_view blanks)
{
	// A key that occurs twice gives two settings, in the file's order. Lines without "=" are
	// passed over.
	std::vector<Setting> settings;
	for(const std::string& line : readLines(name, GameFiles::DevelopmentFiles))
		if(const std::vector<std::string> sides = VantoUtil::splitString(line, "="); sides.size() > 1)
			settings.push_back(
				{VantoStringParser::trimString(sides[0], blanks), VantoStringParser::trimString(sides[1], blanks)});
	return settings;
}

std::vector<std::vector<std::string>> developerFiles::readRows(std::string_view name, size_t fewestParts, int kind)
{
	std::vector<std::vector<std::string>> rows;
	// The line is trimmed as a whole before it is split, not part by part.
	for(const std::string& line : readLines(name, kind))
		if(std::vector<std::string> row = VantoUtil::splitString(VantoStringParser::trimString(line), ",");
			row.size() >= fewestParts)
			rows.push_back(std::move(row));
	return rows;
}
