/*
 * Packs a parameter map into one flat text and unpacks it again, and holds the number reading,
 * searching and sorting that lists and table rows rely on. The functions keep no state between
 * calls. Reading back undoes writing by splitting first at the entry end and then at the equals
 * mark, so names and texts must contain neither "@" nor "==". Cells that hold numbers as text go
 * through toInt, which gives 0 for anything that doesn't begin with a number.
 */
#include "VantoUtil.h"

#include <algorithm>
#include <charconv>
#include <limits>

namespace {
constexpr std::string_view entryEnd = "@";
constexpr std::string_view equals = "==";
constexpr std::string_view numberMark = "I_";
constexpr std::string_view textMark = "S_";

int firstCell(const std::vector<std::string>& row)
{
	return row.empty() ? 0 : VantoUtil::toInt(row[0]);
}
}

std::string VantoUtil::serializeHashToString(const Params& map)
{
	std::string text;
	for(const auto& [name, value] : map)
	{
		// Nothing else can be saved.
		if(!value.isInteger() && !value.isText())
			continue;
		// An integer 5 named "hp" becomes "hp==I_5@". The mark also keeps an empty text alive:
		// splitString drops an empty rest, but "name==S_" still splits into two parts.
		text.append(name).append(equals).append(value.isInteger() ? numberMark : textMark);
		text.append(value.text()).append(entryEnd);
	}
	return text;
}

Params VantoUtil::unSerializeStringToHash(std::string_view text)
{
	Params map;
	for(const std::string& entry : splitString(text, entryEnd))
	{
		const std::vector<std::string> parts = splitString(entry, equals);
		if(parts.size() < 2)
			continue;
		// The cut is held to the length of the part, because substr throws when it starts beyond
		// the end.
		const std::string value = parts[1].substr(std::min(parts[1].size(), numberMark.size()));
		// Whatever lacks the number mark is taken as text, and a name that occurs twice keeps its
		// last value.
		map[parts[0]] = parts[1].starts_with(numberMark) ? Data(toInt(value)) : Data(value);
	}
	return map;
}

int VantoUtil::toInt(std::string_view text)
{
	const size_t start = std::min(text.find_first_not_of(" \t\n\v\f\r"), text.size());
	text.remove_prefix(start);
	const bool negative = text.starts_with('-');
	if(negative || text.starts_with('+'))
		text.remove_prefix(1);
	// from_chars would accept a minus of its own, so without this check "--5" would be read as a
	// number instead of 0.
	if(text.empty() || text[0] < '0' || text[0] > '9')
		return 0;
	int64_t number = 0;
	const auto result = std::from_chars(text.data(), text.data() + text.size(), number);
	constexpr int64_t largest = std::numeric_limits<int>::max();
	// Numbers out of range stop at the nearest limit. The lowest int also comes this way, since
	// 2147483648 without its sign is above the largest.
	if(result.ec != std::errc() || number > largest)
		return negative ? std::numeric_limits<int>::min() : std::numeric_limits<int>::max();
	return static_cast<int>(negative ? -number : number);
}

std::vector<std::string> VantoUtil::toTexts(const std::vector<int>& numbers)
{
	std::vector<std::string> texts;
	texts.reserve(numbers.size());
	for(const int number : numbers)
		texts.push_back(std::to_string(number));
	return texts;
}

int VantoUtil::findVectorInt(int value, const std::vector<int>& list)
{
	const auto found = std::find(list.begin(), list.end(), value);
	return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

int VantoUtil::findHashInt(int value, const std::map<int, int>& map)
{
	// The map is walked by rising key, so of several keys with this value the lowest is returned.
	const auto found = std::find_if(map.begin(), map.end(), [&](const auto& entry) { return entry.second == value; });
	return found == map.end() ? -1 : found->first;
}

std::vector<std::string> VantoUtil::getArrayFromMasteArrayById(
	int id, const std::vector<std::vector<std::string>>& rows)
{
	// Empty rows are passed over first, as firstCell gives 0 for them and they would match an id
	// of 0.
	const auto found =
		std::find_if(rows.begin(), rows.end(), [&](const auto& row) { return !row.empty() && firstCell(row) == id; });
	return found == rows.end() ? std::vector<std::string>() : *found;
}

void VantoUtil::createIdCountHash(const std::vector<Data>& values, std::map<std::string, int>& counts)
{
	for(const Data& value : values)
		++counts[value.text()];
}

std::vector<int> VantoUtil::createSortedIntArray(std::vector<int> list, bool ascending)
{
	std::sort(list.begin(), list.end());
	if(!ascending)
		std::reverse(list.begin(), list.end());
	return list;
}

std::vector<int> VantoUtil::createSortedIntHash(std::map<int, int> map, bool descending)
{
	std::vector<int> keys;
	keys.reserve(map.size());
	for(const auto& entry : map)
		keys.push_back(entry.first);
	// Keys are ordered by their values, and equal values keep rising keys. The reversal below
	// turns those round too: {1:5, 2:5, 3:1} gives 3, 1, 2 and descending 2, 1, 3.
	std::stable_sort(keys.begin(), keys.end(), [&](int a, int b) { return map[a] < map[b]; });
	if(descending)
		std::reverse(keys.begin(), keys.end());
	return keys;
}

void VantoUtil::sortInfoArray(const std::vector<std::vector<std::string>>& rows, int column, bool ascending,
	std::vector<std::vector<std::string>>& sorted)
{
	const auto cell = [&](const std::vector<std::string>& row) {
		// A negative column turns into a huge index here, so like a cell missing from a short row
		// it counts as 0.
		const auto index = static_cast<size_t>(column);
		return index < row.size() ? toInt(row[index]) : 0;
	};
	// Rows are added to what the target already holds, and the sort then covers both.
	sorted.insert(sorted.end(), rows.begin(), rows.end());
	std::stable_sort(sorted.begin(), sorted.end(),
		[&](const auto& a, const auto& b) { return ascending ? cell(a) < cell(b) : cell(a) > cell(b); });
}

std::string VantoUtil::createSortedString(const std::vector<Data>& values)
{
	std::vector<std::string> numbers;
	// Zeros are left out, so 3, 0 and 1 become "1+3".
	for(const int number : createSortedIntArray(Data(values).numbers(), true))
		if(number != 0)
			numbers.push_back(std::to_string(number));
	return joinArray(numbers, "+");
}
