/*
 * Reads a tea talk from its binary file into an MTG_FILE. Each read moves the ByteReader on, so
 * the order of the statements in load is the file format: counts and scale, lists of names, a text
 * that is dropped, the cast, then the lines. Afterwards the name alone decides by a table whether
 * the tale ends in a special way.
 */
#include "MtgFile.h"

#include "GameFiles.h"
#include "Log.h"
#include "VantoStringParser.h"

#include <algorithm>
#include <array>

namespace {
struct SpecialTale
{
	std::string_view name;
	// One of `HeianKtCaptureView::Mode`, or 5 for one that shows nothing.
	int kind = 0;
};
constexpr std::array specialTales = {SpecialTale{"v29_gokigen", 1}, SpecialTale{"v29_kawaii_seigi", 1},
	SpecialTale{"v29_kononaha", 1}, SpecialTale{"v29_haruno", 2}, SpecialTale{"v29_ritsu", 2},
	SpecialTale{"v29_shion", 3}, SpecialTale{"v29_unagi1", 3}, SpecialTale{"haru1", 4}, SpecialTale{"haru2", 4},
	SpecialTale{"haru3", 4}, SpecialTale{"haru4", 4}, SpecialTale{"haru5", 4}, SpecialTale{"haru6", 4},
	SpecialTale{"haru7", 4}, SpecialTale{"haru8", 4}, SpecialTale{"haru9", 4}, SpecialTale{"haru_kazoku", 4},
	SpecialTale{"haru_neet", 4}, SpecialTale{"haru_papa", 4}, SpecialTale{"haru_sake", 4}, SpecialTale{"haru_tv", 4},
	SpecialTale{"shino_promo", 5}, SpecialTale{"zul2_promo1", 5}, SpecialTale{"zul2_promo2", 5}};

int specialKindOf(std::string_view path)
{
	// The table has bare names, so folder and ending go first: "haru1.vomtg" becomes "haru1" and
	// gives 4. The match is exact; other names give 0.
	const std::string name =
		VantoStringParser::removeSomeChara(VantoStringParser::removeSomeChara(path, "txt/"), ".vomtg");
	const auto* tale = std::find_if(
		specialTales.begin(), specialTales.end(), [&](const SpecialTale& special) { return special.name == name; });
	return tale == specialTales.end() ? 0 : tale->kind;
}

std::map<int, MTG_DEF_CHARA_INFO> readCast(ByteReader& file)
{
	// Seven integers of four bytes, as read below; a new field has to change both.
	constexpr size_t recordSize = 28;
	std::map<int, MTG_DEF_CHARA_INFO> cast;
	for(int left = file.count(recordSize); left > 0; --left)
	{
		// An id that comes twice keeps its first place in the map, but the later record overwrites
		// it.
		MTG_DEF_CHARA_INFO& someone = cast[file.i32()];
		const auto x = static_cast<float>(file.i32());
		someone.pos = {x, static_cast<float>(file.i32())};
		someone.zOrder = file.i32();
		someone.firstMotion = file.i32();
		someone.isLeft = file.i32() == 1;
		someone.isFlipped = file.i32() == 1;
	}
	return cast;
}
}

MTG_FILE MTG_FILE::load(std::string_view path)
{
	// "gc_x" is looked up as "txt/gc_x" among the memories, others unchanged among the tea talks.
	const bool isMemory = path.starts_with("gc_");
	const std::string name = (isMemory ? "txt/" : "") + std::string(path);
	MTG_FILE talk;
	std::string bytes = GameFiles::getGameData(name, isMemory ? GameFiles::MemoryTalks : GameFiles::TeaTalks);
	// A missing file was already told.
	if(bytes.empty())
		return talk;
	ByteReader file(std::move(bytes));
	const int lineCount = file.i32();
	// Stored in hundredths: 80 gives 0.8.
	talk.charaScale = static_cast<float>(file.i32()) * 0.01f;
	talk.resources.voices = readNames(file);
	for(const std::string& sound : readNames(file))
		talk.resources.sounds.push_back(soundPathOf(sound));
	for(const std::string& picture : readNames(file))
		talk.pictures.push_back("Images/mtg_items/" + picture);
	talk.animations = readNames(file);
	// A note of whoever wrote it.
	file.text();
	talk.cast = readCast(file);
	while(std::ssize(talk.lines) < lineCount && file.good())
	{
		// Braces evaluate from left to right, so the speaker is read before the card. The line is
		// kept only if its passage can be read too.
		MTG_LINE line = {.charaId = file.i32(), .ktId = file.i32()};
		if(line.passage.read(file))
			talk.lines.push_back(std::move(line));
	}
	if(std::ssize(talk.lines) < lineCount)
		Log::error(name + " ends too early");
	talk.specialKind = specialKindOf(name);
	return talk;
}
