/*
 * Runs the text, number and list helpers over tables of inputs and expected results, most of them
 * edge cases. The helpers are called directly, and no package, save or window has to be set up.
 * Each loop adds the input to its message, so a failing row can be told from the others. Several
 * results look odd but are fixed here as they are, so a change to a helper must keep them.
 */
#include "VantoStringParser.h"
#include "VantoUtil.h"

#include <gtest/gtest.h>

#include <limits>

namespace {
using Texts = std::vector<std::string>;

TEST(TextTools, SplitKeepsWhatStoredListsNeed)
{
	struct Case
	{
		std::string_view text;
		Texts pieces;
	};
	// A separator at the end adds no piece, but empty pieces at the start and in the middle stay.
	// "a@b@" is therefore two entries and "a@@b" three, and a lone "@" is a list with one empty
	// text, unlike the empty list.
	for(const Case& c :
		{Case{"", {}}, {"@", {""}}, {"a", {"a"}}, {"a@b@", {"a", "b"}}, {"a@@b", {"a", "", "b"}}, {"@a", {"", "a"}}})
		EXPECT_EQ(VantoUtil::splitString(c.text, "@"), c.pieces) << c.text;
	// A separator may be longer than one character; the single = is left in its piece.
	EXPECT_EQ(VantoUtil::splitString("a==b=c", "=="), (Texts{"a", "b=c"}));
	EXPECT_EQ(VantoUtil::joinArray({"a", "", "b"}, "+"), "a++b");
	// The last argument is how many blanks follow a line break. The + at the end makes no further
	// line.
	EXPECT_EQ(VantoUtil::changeSeparatorToChLine("a+b+", "+", 1), "a\n b");
}

TEST(TextTools, CountsInCharacters)
{
	const std::string text = "日本語ab";
	EXPECT_EQ(VantoUtil::getUTF8Strlen(text), 5);
	// A character that was cut off after its first byte still counts as one, and can be taken out
	// as one below.
	EXPECT_EQ(VantoUtil::getUTF8Strlen("日\xE6"), 2);
	// Position and count are in characters, and a count of 0 means up to the end.
	EXPECT_EQ(VantoUtil::createMultiSubStr(text, 3, 0), "ab");
	EXPECT_EQ(VantoUtil::createMultiSubStr(text, 1, 1), "本");
	EXPECT_EQ(VantoUtil::createMultiSubStr(text, 9, 2), "");
	EXPECT_EQ(VantoUtil::createMultiSubStr("日\xE6", 1, 1), "\xE6");
	// A width of 0 leaves the text unbroken.
	EXPECT_EQ(VantoUtil::createChLineString(text, 0, 1), text);
	EXPECT_EQ(VantoUtil::createChLineString("日本語", 2, 1), "日本\n 語");
	EXPECT_EQ(VantoUtil::createVerticalJPString("日本"), "日\n本");
	EXPECT_EQ(VantoUtil::createVerticalJPString("日"), "日");
	EXPECT_EQ(VantoStringParser::wrapLongText(text, 5, "…"), text);
	// The limit is for the text alone: three characters stay, and the dots come on top. Texts that
	// fit, and limits below zero, leave it unchanged.
	EXPECT_EQ(VantoStringParser::wrapLongText(text, 3, "…"), "日本語…");
	EXPECT_EQ(VantoStringParser::wrapLongText(text, -1, "…"), text);
}

TEST(TextTools, ReplacingEnds)
{
	// Replacing goes on until the pattern is gone: "abb" becomes "ab", and that becomes "a".
	EXPECT_EQ(VantoStringParser::replaceSomeChara("abb", "ab", "a"), "a");
	EXPECT_EQ(
		VantoStringParser::replaceSomeChara("<MY_NAME, MY_NAME>", "MY_NAME", "xMY_NAMEx"), "<xMY_NAMEx, xMY_NAMEx>");
	EXPECT_EQ(VantoStringParser::replaceSomeChara("aaa", "a", "a"), "aaa");
	EXPECT_EQ(VantoStringParser::replaceSomeChara("abc", "", "x"), "abc");
	// Removing makes a single pass: the "ab" that closes up around the gap stays.
	EXPECT_EQ(VantoStringParser::removeSomeChara("aabb", "ab"), "ab");
	EXPECT_EQ(VantoStringParser::getFileNameFromFilePath("a/b/c.voeft", ".voeft"), "c");
	// A slash at the end is skipped, and the last folder is the name.
	EXPECT_EQ(VantoStringParser::getFileNameFromFilePath("a/b/", ""), "b");
}

TEST(TextTools, Settings)
{
	using Values = std::map<std::string, std::string>;
	// Blanks and the carriage return around keys and values are trimmed. Comment lines, lines with
	// two =, and lines without a value are dropped, but an empty key is kept.
	EXPECT_EQ(VantoStringParser::parseHashTypeString("a = 1\r\n// b=2\nc=3=4\nd=\n\n a2 =x\n=y\n"),
		(Values{{"a", "1"}, {"a2", "x"}, {"", "y"}}));
	EXPECT_EQ(VantoStringParser::trimString(" \t \v"), "");
	// With no characters to trim, the text stays as it is.
	EXPECT_EQ(VantoStringParser::trimString(" a ", ""), " a ");
}

TEST(TextTools, NumbersInTexts)
{
	struct Case
	{
		std::string_view text;
		std::string_view digits;
		std::string_view number;
	};
	// With false, just the digits at the very start count. With true, the first number anywhere is
	// taken with its sign and one decimal point, so "x1.2.3" gives 1.2; a text without a number
	// comes back whole.
	for(const Case& c : {Case{"", "", ""}, {"abc", "", "abc"}, {"123abc", "123", "123"}, {"abc-12.5x", "", "-12.5"},
			{"x1.2.3", "", "1.2"}, {"+.5", "", "+.5"}, {"1.x", "1", "1"}, {"--3", "", "-3"}})
	{
		EXPECT_EQ(VantoStringParser::getOnlyNumber(c.text, false), c.digits) << c.text;
		EXPECT_EQ(VantoStringParser::getOnlyNumber(c.text, true), c.number) << c.text;
	}
	// Reading stops at the first character that doesn't fit, and values beyond an int end at its
	// limits. The smallest int is written as a subtraction because 2147483648 itself is no int.
	for(const auto& [text, number] : std::map<std::string, int>{{"", 0}, {"-", 0}, {"- 5", 0}, {"-7x", -7}, {"+7", 7},
			{" 12 3", 12}, {"2147483648", 2147483647}, {"-99999999999999999999", -2147483647 - 1}})
		EXPECT_EQ(VantoUtil::toInt(text), number) << text;
}

TEST(TextTools, ScriptTags)
{
	const std::string script = "x<CALL_EFFECT NAME=rain TIME=3>y<CALL_EFFECT NAME=rain><IMAGE=a.png 1><IMAGE=a.png>"
							   "<IMAGE=Images/util/b.png><BG= CLEAR ><BG = sky>";
	// Two tags name the same effect, and it is listed once. Pictures are treated alike, without
	// the one under Images/util, and the background CLEAR is no picture.
	EXPECT_EQ(VantoStringParser::parseSubEffectData(script), Texts{"rain"});
	EXPECT_EQ(VantoStringParser::parseImageData(script), Texts{"a.png"});
	EXPECT_EQ(VantoStringParser::parseBgData(script), Texts{"sky"});
	EXPECT_EQ(VantoStringParser::extractTagContent("a<b  c=d>e"), (Texts{"b", "c=d"}));
	// A > before the first < is ignored, and a tag that isn't closed runs to the end.
	EXPECT_EQ(VantoStringParser::extractTagContent("a>b<c"), Texts{"c"});
}

TEST(TextTools, WhatPlayersType)
{
	struct Case
	{
		std::string_view text;
		bool plain;
		bool symbols;
	};
	// The first answer is true as long as there is neither a blank nor a Japanese character. The
	// second is true when a symbol or blank is found, though a backslash isn't counted as one. The
	// empty text gives true for both.
	for(const Case& c : {Case{"", true, true}, {"abc123", true, false}, {"abc123!", true, true}, {"a b", false, true},
			{"a\\b", true, false}, {"a_b", true, true}, {"a-b", true, true}, {"日本", false, false}})
	{
		EXPECT_EQ(VantoUtil::isErrorTextForEisu(c.text), c.plain) << c.text;
		EXPECT_EQ(VantoUtil::isErrorTextForMeta(c.text), c.symbols) << c.text;
	}
}

TEST(TextTools, NumbersAsWords)
{
	struct Case
	{
		int number;
		std::string_view plain;
		std::string_view formal;
	};
	// -1 and 21 give nothing. 11 is written 十壱 in both forms, whereas the three digit method below
	// writes 十一.
	for(const Case& c : {Case{-1, "", ""}, {0, "零", "零"}, {1, "一", "壱"}, {11, "十壱", "十壱"}, {12, "十二", "十二"},
			{20, "二十", "二十"}, {21, "", ""}, {105, "百五", "百五"}, {123, "百二十三", "百弐十参"},
			{200, "二百", "弐百"}, {999, "九百九十九", "九百九十九"}})
	{
		EXPECT_EQ(VantoUtil::convertNumberToKanji(c.number, false), c.plain) << c.number;
		EXPECT_EQ(VantoUtil::convertNumberToKanji(c.number, true), c.formal) << c.number;
	}
	EXPECT_EQ(VantoUtil::convert3DigitNumberToKanji(11, false), "十一");
	EXPECT_EQ(VantoUtil::convert3DigitNumberToKanji(210, false), "二百十");
	EXPECT_EQ(VantoUtil::convertHugeNumberToKanji("123456789"), "1億2345万6789");
	// Groups of four digits from the right: 1, 0005 and 0000. A group of zeros is left out
	// together with its unit.
	EXPECT_EQ(VantoUtil::convertHugeNumberToKanji("100050000"), "1億5万");
	EXPECT_EQ(VantoUtil::convertHugeNumberToKanji("0000"), "");
	constexpr int most = std::numeric_limits<int>::max();
	EXPECT_EQ(VantoUtil::addInRange(-5, 7), 2);
	EXPECT_EQ(VantoUtil::addInRange(most, 1), most);
	// The lower limit is -2147483647, one above the smallest int, so that the range is the same on
	// both sides.
	EXPECT_EQ(VantoUtil::addInRange(-most, -9), -most);
	EXPECT_EQ(VantoUtil::createCommaSepartedNumberString(1234567), "1,234,567");
	EXPECT_EQ(VantoUtil::createCommaSepartedNumberString(999), "999");
	EXPECT_EQ(VantoUtil::createCommaSepartedNumberString(-999), "-999");
	// 90061 is 86400 + 3600 + 60 + 1. Units that are zero are left out, as the next line shows.
	EXPECT_EQ(VantoUtil::createTimeStrFromSeconds(90061), "1日1時間1分1秒");
	EXPECT_EQ(VantoUtil::createTimeStrFromSeconds(3600), "1時間");
}

TEST(TextTools, HugeNumbers)
{
	EXPECT_EQ(VantoUtil::calcStringValueAdd("999999999999999999", "1"), "1000000000000000000");
	EXPECT_EQ(VantoUtil::calcStringValueMult("500000000", 4), "2000000000");
	// Nine digits to a limb, the lowest first: 5, then nine zeros' worth of 0, then 1 at the place
	// of 10 to the 18th. The zeros inside have to be filled in.
	const int limbs[] = {5, 0, 1};
	EXPECT_EQ(VantoUtil::createArrayDigitStr(limbs), "1000000000000000005");
	std::vector<int> groups;
	VantoUtil::separateHugeNumber4Digits("10000", groups);
	// -1 marks a group that isn't used. 10000 fills the last two places, while 123 below stands in
	// the first. The earlier content of the vector is replaced.
	EXPECT_EQ(groups, (std::vector<int>{-1, -1, 1, 0}));
	VantoUtil::separateHugeNumber4Digits("123", groups);
	EXPECT_EQ(groups, (std::vector<int>{123, -1, -1, -1}));
	// Worked from left to right: 1-2-3 is -4, not 2. A minus at the start belongs to the first
	// number.
	for(const auto& [text, value] :
		std::map<std::string, int>{{"42", 42}, {"-7", -7}, {"10+5-3", 12}, {"1-2-3", -4}, {"-5+2", -3}})
		EXPECT_EQ(VantoUtil::evalPlusMinusStr(text), value) << text;
}

TEST(ListTools, SortAndFind)
{
	using Numbers = std::vector<int>;
	// The result is the keys, ordered by their values. With true the order is exactly reversed, so
	// the keys 1 and 3, which share the value 30, change places too.
	EXPECT_EQ(VantoUtil::createSortedIntHash({{1, 30}, {2, 10}, {3, 30}}, false), (Numbers{2, 1, 3}));
	EXPECT_EQ(VantoUtil::createSortedIntHash({{1, 30}, {2, 10}, {3, 30}}, true), (Numbers{3, 1, 2}));
	// Here false means from high to low, the opposite of the call above.
	EXPECT_EQ(VantoUtil::createSortedIntArray({2, 3, 1}, false), (Numbers{3, 2, 1}));
	// The 0 is dropped, and the text "1" is ordered as a number.
	EXPECT_EQ(VantoUtil::createSortedString({3, 0, "1"}), "1+3");
	EXPECT_EQ(VantoUtil::findHashInt(5, {{1, 5}, {2, 5}}), 1);
	// Values are searched, not keys, and -1 says that none was found.
	EXPECT_EQ(VantoUtil::findHashInt(1, {{1, 5}}), -1);
	std::vector<Texts> sorted = {{"a", "2"}};
	VantoUtil::sortInfoArray({{"b", "10"}, {"c"}}, 1, true, sorted);
	// The new rows join the one already in the list, and all are ordered by column 1 as numbers,
	// with 10 after 2. A row without that column comes first.
	EXPECT_EQ(sorted, (std::vector<Texts>{{"c"}, {"a", "2"}, {"b", "10"}}));
}
}
