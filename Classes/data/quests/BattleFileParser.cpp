/*
 * Reads the binary files of battles and enemies into plain records, and the text list of battle
 * maps. A battle file holds a count, a shared table of names and then patterns of varying length,
 * so reaching one means reading all before it. The blocks of a pattern are cut out by their byte
 * sizes and parsed by readers of their own, so odd contents can't shift the next pattern. The
 * order of the reads is the file's layout and must not change.
 */
#include "BattleFileParser.h"

#include "ByteReader.h"
#include "Files.h"
#include "GameFiles.h"
#include "Log.h"
#include "Random.h"
#include "VantoUtil.h"

#include <algorithm>
#include <array>

namespace {
constexpr size_t placementBytes = 9 * sizeof(int32_t);
constexpr int lastPartyMember = 20;
// Keys of paramMap, in the order in which their numbers stand in an enemy's file.
constexpr std::array paramIds = {1, 2, 3, 7, 10, 11};

// In the file of single enemies three patterns stood behind the others up to this chapter.
constexpr int movedFile = 1000;
constexpr int lastMovedChapter = 12;

// Maps 1 to 46 one to one onto the same range: 44, 45 and 46 become 4, 12 and 17, and the rest
// close up around them. Anything else gives 0, which the caller takes as a random choice.
int movedPattern(int patternNo)
{
	constexpr int count = 46;
	constexpr std::array moved = {4, 12, 17};
	if(patternNo < 1 || patternNo > count)
		return 0;
	if(patternNo > count - std::ssize(moved))
		return moved[static_cast<size_t>(patternNo - (count - std::ssize(moved)) - 1)];
	// The gaps must ascend, since each step works on the number already raised: 11 passes 4 and
	// becomes 12, then passes 12 and becomes 13.
	for(const int gap : moved)
		if(patternNo >= gap)
			++patternNo;
	return patternNo;
}

ENEMY_DECK_PARTS_INFO readPlacement(ByteReader& reader, const std::vector<std::string>& names)
{
	ENEMY_DECK_PARTS_INFO enemy;
	const int name = reader.i32();
	// A number outside the table leaves the name empty, and readPattern then drops the enemy after
	// its bytes are read.
	if(name >= 0 && name < std::ssize(names))
		enemy.name = names[static_cast<size_t>(name)];
	enemy.pos.x = static_cast<float>(reader.i32());
	enemy.pos.y = static_cast<float>(reader.i32());
	enemy.scale.x = reader.hundredths();
	enemy.scale.y = reader.hundredths();
	enemy.guardCount = reader.i32();
	enemy.specialNo = reader.i32();
	enemy.isFlip = reader.i32() != 0;
	enemy.isElemHidden = reader.i32() != 0;
	return enemy;
}

enum Extra
{
	Talk = 1,
	Prize = 2,
	Party = 3,
	Bonus = 4,
};

void readExtra(ByteReader& reader, BATTLE_PATTERN_INFO& pattern)
{
	switch(reader.i32())
	{
	case Talk: {
		// Read before the assignment: its right side is evaluated first, so two reads in one line
		// would swap key and value.
		const int moment = reader.i32();
		pattern.talkEventMap[moment] = reader.i32();
		reader.skip(sizeof(int32_t));
		break;
	}
	case Prize: {
		ENEMY_PRIZE_ITEM prize = {.itemId = reader.i32()};
		prize.count = reader.i32();
		prize.weight = reader.i32();
		pattern.prizeList.push_back(prize);
		break;
	}
	case Party:
		// Bit 0 stands for id 1: a mask of 5 gives the ids 1 and 3.
		for(int id = 1, mask = reader.i32(); id <= lastPartyMember; ++id)
			if(mask >> (id - 1) & 1)
				pattern.charaIdList.push_back(id);
		break;
	case Bonus: {
		const int kind = reader.i32();
		pattern.bonusMap[kind] = reader.i32();
		break;
	}
	default:
		break;
	}
}

// A negative size becomes 0; cast as it is, it would turn into a huge one.
size_t sizeOf(int32_t bytes)
{
	return static_cast<size_t>(std::max(bytes, 0));
}

// Leaves the reader behind the pattern, whatever its contents say.
BATTLE_PATTERN_INFO readPattern(ByteReader& file, const std::vector<std::string>& names)
{
	BATTLE_PATTERN_INFO pattern = {.battleType = file.i32()};
	const size_t enemyBytes = sizeOf(file.i32());
	const size_t extraBytes = sizeOf(file.i32());
	const int enemyCount = file.i32();
	ByteReader enemies{std::string(file.bytes(enemyBytes))};
	// The count alone isn't trusted: a block of 100 bytes holds two placements of 36, whatever the
	// count says.
	for(int i = 0; i < enemyCount && enemies.size() - enemies.position() >= placementBytes; ++i)
		if(ENEMY_DECK_PARTS_INFO enemy = readPlacement(enemies, names); !enemy.name.empty())
			pattern.enemyList.push_back(std::move(enemy));
	// The count of extras is in the file only when there are bytes for them; reading it regardless
	// would eat the start of the next pattern.
	if(!extraBytes)
		return pattern;
	const int extraCount = file.i32();
	ByteReader extras{std::string(file.bytes(extraBytes))};
	for(int i = 0; i < extraCount && !extras.atEnd(); ++i)
		readExtra(extras, pattern);
	return pattern;
}

ENEMY_PARTS_INFO readPart(ByteReader& reader)
{
	ENEMY_PARTS_INFO part = {.name = reader.text()};
	// Percent to a byte, rounded down: 50 gives 127, and 100 or more gives 255.
	const auto shade = [&] { return static_cast<uint8_t>(std::clamp(reader.i32(), 0, 100) * 255 / 100); };
	part.color.red = shade();
	part.color.green = shade();
	part.color.blue = shade();
	part.opacity = shade();
	part.isSubLayer = reader.i32() != 0;
	for(float* value : {&part.rect.x, &part.rect.y, &part.rect.width, &part.rect.height})
		*value = static_cast<float>(reader.i32());
	return part;
}
}

BATTLE_PATTERN_INFO BattleFileParser::parseBattleConfigFile(int fileNo, int patternNo, int chapterId)
{
	if(fileNo == movedFile && chapterId <= lastMovedChapter)
		patternNo = movedPattern(patternNo);
	const std::string name = "bt_" + std::to_string(fileNo) + ".vobt";
	ByteReader file(GameFiles::getGameData(name, GameFiles::BattleRules));
	const int patternCount = file.i32();
	const std::vector<std::string> names = VantoUtil::splitString(file.text(), "+");
	// Must come before the random choice, which divides by the count.
	if(patternCount <= 0)
		return {};
	// Patterns count from 1, and 0 asks for any of them.
	const int index = patternNo ? patternNo - 1 : Random::next() % patternCount;
	if(index < 0 || index >= patternCount)
		return {};
	BATTLE_PATTERN_INFO pattern;
	for(int i = 0; i <= index && file.good(); ++i)
		pattern = readPattern(file, names);
	if(!file.good())
	{
		Log::error(name + " ends too early");
		return {};
	}
	return pattern;
}

ENEMY_VIEW_INFO BattleFileParser::parseEnemyViewData(std::string bytes)
{
	ENEMY_VIEW_INFO enemy;
	if(bytes.empty())
		return enemy;
	ByteReader file(std::move(bytes));
	enemy.viewType = file.i32();
	enemy.charaId = file.i32();
	const size_t numbers = sizeOf(file.i32());
	// The name fills the space up to this offset. One that lies before the current position would
	// make the unsigned difference below wrap around.
	if(numbers < file.position() || numbers > file.size())
	{
		Log::error("an enemy's file names a place outside of it");
		return {};
	}
	enemy.name = std::string(file.bytes(numbers - file.position()));
	// Cuts the name at its first zero byte, so that padding doesn't become part of it.
	enemy.name.resize(enemy.name.find('\0') == std::string::npos ? enemy.name.size() : enemy.name.find('\0'));
	file.skip(3 * sizeof(int32_t));
	enemy.scale = file.hundredths();
	for(const int id : paramIds)
		enemy.paramMap[id] = file.i32();
	for(int left = file.count(5 * sizeof(int32_t)); left > 0; --left)
	{
		ENEMY_KT_RULE& rule = enemy.ktRuleList.emplace_back();
		for(int* value : {&rule.ktId, &rule.condKind, &rule.condValue, &rule.weight, &rule.useLimit})
			*value = file.i32();
	}
	for(int left = file.count(10 * sizeof(int32_t)); left > 0; --left)
	{
		const ENEMY_PARTS_INFO part = readPart(file);
		// Stops before a part that was only half read gets into the list.
		if(!file.good())
			break;
		// Drawn twice over itself, so that what is half transparent looks denser.
		enemy.partsList.insert(enemy.partsList.end(), 2, part);
	}
	// Unlike a battle pattern, an enemy cut short is still returned with what was read.
	if(!file.good())
		Log::error("the file of the enemy " + enemy.name + " ends too early");
	return enemy;
}

ENEMY_VIEW_INFO BattleFileParser::loadEnemyViewData(std::string_view name)
{
	return parseEnemyViewData(GameFiles::getGameData("enemy_" + std::string(name) + ".voem", GameFiles::Enemies));
}

std::vector<std::string> BattleFileParser::createBattleMapFileIndexList()
{
	const std::string text = files::read("vomp/vomp_index_list.txt");
	std::vector<std::string> lines = VantoUtil::splitString(text, "\n");
	// A text without line feeds comes back as one piece, so it is split again at carriage returns.
	return lines.size() > 1 ? lines : VantoUtil::splitString(text, "\r");
}
