/*
 * Spells numbers as kanji, digits with units, comma groups or times, and adds numbers too long for
 * an int. Long numbers stay decimal texts and are cut from their right end by takeLast, into
 * groups of four digits for the units or limbs of nine for sums. Limbs are stored lowest first,
 * and createArrayDigitStr joins them into a text again. Nothing is kept between calls.
 */
#include "VantoUtil.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

namespace {
// The index is the number itself, from 0 to 20; the formal table replaces just 0 to 3.
constexpr std::array<std::string_view, 21> kanji = {"零", "一", "二", "三", "四", "五", "六", "七", "八", "九", "十",
	"十壱", "十二", "十三", "十四", "十五", "十六", "十七", "十八", "十九", "二十"};
constexpr std::array<std::string_view, 4> formalKanji = {"零", "壱", "弐", "参"};

constexpr int limbSize = 1000000000;
constexpr size_t limbDigits = 9;
constexpr size_t groupDigits = 4;

// Takes some digits from the end of a text.
std::string_view takeLast(std::string_view& digits, size_t count)
{
	// When fewer digits are left than asked for, all of them are taken and the text becomes empty,
	// which is what ends the callers' loops.
	const size_t rest = digits.size() - std::min(count, digits.size());
	const std::string_view taken = digits.substr(rest);
	digits = digits.substr(0, rest);
	return taken;
}

// Four zeros are no group; digits that don't fill one lead the number, whatever they are.
bool countsAsGroup(std::string_view digits)
{
	return digits.size() < groupDigits || VantoUtil::toInt(digits) != 0;
}

// Every limb below the leading one needs its zeros: 42 becomes "000000042".
std::string withZeros(int limb)
{
	const std::string digits = std::to_string(limb);
	return std::string(limbDigits - std::min(digits.size(), limbDigits), '0') + digits;
}

// A digit before a unit such as 百, left out when it is 1.
std::string unitText(int digit, std::string_view unit, bool formal)
{
	if(digit == 0)
		return {};
	return (digit == 1 ? std::string() : VantoUtil::convertNumberToKanji(digit, formal)) + std::string(unit);
}
}

int VantoUtil::addInRange(int a, int b)
{
	// The sum is made in 64 bits, so it can't overflow before it is clamped. The lower end is the
	// negated largest number, one above the lowest int.
	constexpr int64_t most = std::numeric_limits<int>::max();
	return static_cast<int>(std::clamp(int64_t{a} + b, -most, most));
}

std::string VantoUtil::convertNumberToKanji(int number, bool formal)
{
	// The two functions call each other, but not endlessly: this one hands over from 100 up, the
	// other hands back only 9 and less. Called directly, 21 to 99 and negative numbers give an
	// empty text.
	if(number >= 100)
		return convert3DigitNumberToKanji(number, formal);
	const auto index = static_cast<size_t>(number);
	if(number < 0 || index >= kanji.size())
		return {};
	return std::string(formal && index < formalKanji.size() ? formalKanji[index] : kanji[index]);
}

std::string VantoUtil::convert3DigitNumberToKanji(int number, bool formal)
{
	if(number <= 9)
		return convertNumberToKanji(number, formal);
	if(number >= 1000)
		return {};
	const int units = number % 10;
	// 215 becomes 二百十五: 2 with its unit, the bare unit for the single ten, then 5. A zero place
	// adds nothing.
	return unitText(number / 100, "百", formal) + unitText(number / 10 % 10, "十", formal) +
		   (units == 0 ? std::string() : convertNumberToKanji(units, formal));
}

std::string VantoUtil::convertHugeNumberToKanji(std::string_view digits)
{
	constexpr std::array<std::string_view, 6> units = {"", "万", "億", "兆", "京", "垓"};
	if(digits.size() <= 3)
		return std::string(digits);
	std::string text;
	// The group counter moves on even when a group of zeros is skipped, so the units stay right:
	// "1200003456" becomes "12億3456".
	for(size_t group = 0; !digits.empty(); ++group)
	{
		const std::string_view taken = takeLast(digits, groupDigits);
		if(countsAsGroup(taken))
			text = std::to_string(toInt(taken)) + std::string(group < units.size() ? units[group] : "?") + text;
	}
	return text;
}

void VantoUtil::separateHugeNumber4Digits(std::string_view digits, std::vector<int>& groups)
{
	constexpr size_t groupCount = 4;
	// -1 marks a place that isn't used. Up to three digits go to the first place, while longer
	// numbers are set against the end: "12345" gives -1, -1, 1, 2345. Digits beyond the sixteenth
	// from the right are not read.
	groups.assign(groupCount, -1);
	if(digits.size() <= 3)
	{
		groups[0] = toInt(digits);
		return;
	}
	auto highest = groups.end();
	for(auto place = groups.end(); place != groups.begin() && !digits.empty();)
	{
		const std::string_view taken = takeLast(digits, groupDigits);
		*--place = toInt(taken);
		if(countsAsGroup(taken))
			highest = place;
	}
	// Clears zero groups ahead of the highest one that counts; a zero group between others stays
	// 0. "0000" leaves nothing but -1.
	std::fill(groups.begin(), highest, -1);
}

void VantoUtil::convertHugeMoneyToArray(std::string_view digits, std::vector<int>& limbs)
{
	// Three limbs hold 27 digits, and digits further left are not read. Nine digits fit an int,
	// and a limb with no digits left becomes 0.
	limbs.assign(3, 0);
	for(int& limb : limbs)
		limb = toInt(takeLast(digits, limbDigits));
}

std::string VantoUtil::calcStringValueAdd(std::string_view a, std::string_view b)
{
	std::vector<int> sum;
	std::vector<int> other;
	convertHugeMoneyToArray(a, sum);
	convertHugeMoneyToArray(b, other);
	int carry = 0;
	for(size_t i = 0; i < sum.size(); ++i)
	{
		// Two full limbs and a carry make at most 1999999999, which still fits an int. For
		// 999999999 plus 1 the limb becomes 0 and the carry 1. Sums must stay below 28 digits.
		const int limb = sum[i] + other[i] + carry;
		carry = limb / limbSize;
		sum[i] = limb % limbSize;
	}
	return createArrayDigitStr(sum.data());
}

std::string VantoUtil::calcStringValueMult(std::string_view digits, int count)
{
	std::string product(digits);
	// Starts at 1 because the product already holds one copy, so a count of 1 or less returns the
	// digits unchanged. The work grows with the count.
	for(int i = 1; i < count; ++i)
		product = calcStringValueAdd(product, digits);
	return product;
}

std::string VantoUtil::createArrayDigitStr(const int* limbs)
{
	if(!limbs)
		return "0";
	// The pointer must lead to three limbs. The highest one above 0 is written without zeros: 42,
	// 1, 0 gives "1000000042".
	if(limbs[2] > 0)
		return std::to_string(limbs[2]) + withZeros(limbs[1]) + withZeros(limbs[0]);
	if(limbs[1] > 0)
		return std::to_string(limbs[1]) + withZeros(limbs[0]);
	return std::to_string(std::max(limbs[0], 0));
}

int VantoUtil::evalPlusMinusStr(std::string_view text)
{
	// The lowest number of all can't be read without its sign.
	if(const int number = toInt(text); std::to_string(number) == text)
		return number;
	int sum = 0;
	for(const std::string& term : splitString(text, "+"))
	{
		// The first piece is added and the others are subtracted: "3+5-2" gives 3 + 5 - 2 = 6. A
		// leading minus leaves an empty first piece that counts as 0, so "-4+1" gives -3.
		const std::vector<std::string> parts = splitString(term, "-");
		for(size_t i = 0; i < parts.size(); ++i)
			sum += i == 0 ? toInt(parts[i]) : -toInt(parts[i]);
	}
	return sum;
}

std::string VantoUtil::createCommaSepartedNumberString(int number)
{
	std::string text = std::to_string(number);
	const size_t start = number < 0 ? 1 : 0;
	// Works from the right so that places still to come don't shift. Stopping at three digits
	// after the sign keeps "-123" free of a comma.
	for(size_t place = text.size(); place > start + 3;)
	{
		place -= 3;
		text.insert(place, 1, ',');
	}
	return text;
}

std::map<std::string, int> VantoUtil::separateSeconds(unsigned seconds)
{
	// Days are not wrapped, the other parts are: 93784 seconds give 1 day, 2 hours, 3 minutes and
	// 4 seconds.
	const auto part = [&](unsigned unit, unsigned count) { return static_cast<int>(seconds / unit % count); };
	return {{"d", static_cast<int>(seconds / 86400)}, {"h", part(3600, 24)}, {"m", part(60, 60)}, {"s", part(1, 60)}};
}

std::string VantoUtil::createTimeStrFromSeconds(unsigned seconds)
{
	constexpr std::array<std::pair<const char*, const char*>, 4> units = {
		{{"d", "日"}, {"h", "時間"}, {"m", "分"}, {"s", "秒"}}};
	const std::map<std::string, int> parts = separateSeconds(seconds);
	std::string text;
	// Parts of 0 are left out, so 3605 becomes "1時間5秒" and 0 an empty text.
	for(const auto& [key, unit] : units)
		if(const int count = parts.at(key))
			text += std::to_string(count) + unit;
	return text;
}

int VantoUtil::getNumberDigit(int number)
{
	return number < 0 ? 1 : static_cast<int>(std::to_string(number).size());
}

double VantoUtil::round05(double number)
{
	// Halves go away from zero: 2.5 becomes 3 and -2.5 becomes -3.
	return std::round(number);
}
