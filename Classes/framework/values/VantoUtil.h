#pragma once

#include "Data.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

// The small tools that every part of the game uses: saved values, texts and lists, numbers as words.
class VantoUtil
{
public:
	// --- Saved values. A key holds one value of one kind; asked for another kind it is absent.
	enum SaveKind
	{
		Number = 0,
		Text = 1,
		// A list of texts.
		List = 2,
		// A map of numbers and texts.
		Map = 3,
	};
	static void setValueToUserDefault(std::string_view key, const Data& value, int kind);
	// False, and `value` stays as it is, when nothing (or an empty value) is saved.
	static bool getValueFromUserDefault(std::string_view key, int kind, Data& value);
	static void removeValueFromUserDefault(std::string_view key, int kind);
	// Whether something is saved there that can't be read.
	static bool isSavedValueDamaged(std::string_view key, int kind);
	static int getIntValueUserDefault(std::string_view key);
	static std::string serializeHashToString(const Params& map);
	static Params unSerializeStringToHash(std::string_view text);

	// --- Texts. A piece is taken before every separator; only an empty rest is dropped.
	static std::vector<std::string> splitString(std::string_view text, std::string_view separator);
	static std::string joinArray(const std::vector<std::string>& pieces, std::string_view separator);
	static std::string changeSeparatorToChLine(std::string_view text, std::string_view separator, int indent);
	static void separateStringByPos(std::string_view text, int position, std::vector<std::string>& pieces);
	// Counted in characters, not in bytes.
	static int getUTF8Strlen(std::string_view text);
	static std::string createMultiSubStr(std::string_view text, int start, int count);
	static std::string createChLineString(std::string_view text, int position, int indent);
	static std::vector<std::string> createSeparatedMultiStr(std::string_view text);
	static std::string createVerticalJPString(std::string_view text);
	static bool checkStringStartWith(std::string_view text, std::string_view prefix);
	static bool findString(std::string_view text, std::string_view part);
	static bool isContainStringInArray(const std::vector<std::string>& list, std::string_view text);
	static bool isErrorTextForEisu(std::string_view text);
	static bool isErrorTextForMeta(std::string_view text);
	// The leading decimal number of a text with its sign, or 0.
	static int toInt(std::string_view text);
	static std::vector<std::string> toTexts(const std::vector<int>& numbers);

	// --- Lists and maps.
	static int findVectorInt(int value, const std::vector<int>& list);
	static int findHashInt(int value, const std::map<int, int>& map);
	static std::vector<std::string> getArrayFromMasteArrayById(
		int id, const std::vector<std::vector<std::string>>& rows);
	static void createIdCountHash(const std::vector<Data>& values, std::map<std::string, int>& counts);
	static std::vector<int> createSortedIntArray(std::vector<int> list, bool ascending);
	static std::vector<int> createSortedIntHash(std::map<int, int> map, bool descending);
	static void sortInfoArray(const std::vector<std::vector<std::string>>& rows, int column, bool ascending,
		std::vector<std::vector<std::string>>& sorted);
	static std::string createSortedString(const std::vector<Data>& values);

	// --- Numbers as words.
	static std::string convertNumberToKanji(int number, bool formal);
	static std::string convert3DigitNumberToKanji(int number, bool formal);
	static std::string convertHugeNumberToKanji(std::string_view digits);
	static void separateHugeNumber4Digits(std::string_view digits, std::vector<int>& groups);
	static void convertHugeMoneyToArray(std::string_view digits, std::vector<int>& limbs);
	static std::string calcStringValueAdd(std::string_view a, std::string_view b);
	static std::string calcStringValueMult(std::string_view digits, int count);
	static std::string createArrayDigitStr(const int* limbs);
	// Ends at the largest number instead of running over it: a save from elsewhere may hold anything.
	static int addInRange(int a, int b);
	static int evalPlusMinusStr(std::string_view text);
	static std::string createCommaSepartedNumberString(int number);
	static std::map<std::string, int> separateSeconds(unsigned seconds);
	static std::string createTimeStrFromSeconds(unsigned seconds);
	static int getNumberDigit(int number);
	static double round05(double number);
};
