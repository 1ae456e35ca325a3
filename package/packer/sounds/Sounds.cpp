/*
 * Packs the sounds described below sounds/. Each text file is cut into blocks of one line at the
 * margin and the indented lines under it; a block that begins with `voice ` goes to packVoice, any
 * other is a score for packSound. The cues that tables ask for are read first and shrink as voices
 * are packed, so what remains after the last file has no voice and is reported.
 */
#include "Families.h"
#include "SoundEncoder.h"
#include "SoundScore.h"
#include "SoundVoices.h"
#include "SourceText.h"

#include <memory>

namespace packing {
namespace {
constexpr int musicKilobits = 96;
constexpr int effectKilobits = 64;

// A sound's first line and what is indented below it.
struct SoundBlock
{
	SourceLine head;
	// Points into the vector given to blocksOf, which must outlive the block.
	std::span<const SourceLine> lines;
};

std::vector<SoundBlock> blocksOf(const std::vector<SourceLine>& lines, Problems& problems)
{
	std::vector<SoundBlock> blocks;
	for(auto line = lines.begin(); line != lines.end();)
	{
		if(line->indented)
		{
			// Just a file's first line can get here, since the search below runs on to the next
			// line at the margin. The whole file is then given up.
			problems.add(line->place, "expected a sound's path at the margin above the first indented line");
			return {};
		}
		const auto end = std::find_if(line + 1, lines.end(), [](const auto& next) { return !next.indented; });
		blocks.push_back({*line, std::span(line + 1, end)});
		line = end;
	}
	return blocks;
}

void packSound(const SoundBlock& block, Package& package, Problems& problems)
{
	const std::vector<std::string> words = splitWords(block.head.text);
	std::string source = block.head.text;
	for(const auto& line : block.lines)
		source += "\n" + line.text;
	const auto score =
		std::make_shared<const Score>(readScore(std::span(words).subspan(1), block.head.place, block.lines, problems));
	const bool music = score->finish.loops;
	// For 60 seconds of music this is soundRate * 120, for an effect soundRate * 0.5, the same as
	// for a voice cue.
	const double effort = soundRate * (music ? score->seconds * 8 : 2) / 4;
	package.add(
		block.head.place, words[0], std::move(source),
		[score, music] { return encodeMp3(playScore(*score), music ? musicKilobits : effectKilobits); }, effort);
}
}

void packSounds(const Source& source, Package& package, Problems& problems)
{
	SpokenCues spoken = readSpokenCues(source.folder / "tables");
	for(const auto& file : filesBelow(source.folder / "sounds", ".txt"))
	{
		const std::vector<SourceLine> lines = readLines(file, problems);
		for(const auto& block : blocksOf(lines, problems))
		{
			if(block.head.text.starts_with("voice "))
				packVoice(block.head, block.lines, spoken, package, problems);
			else
				packSound(block, package, problems);
		}
	}
	for(const auto& [prefix, cues] : spoken)
		problems.add(cues.begin()->second, "expected a speaker with a `voice` in sounds/, not " + prefix);
}
}
