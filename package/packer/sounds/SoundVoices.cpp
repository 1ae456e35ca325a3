/*
 * Turns one `voice` block into packed mp3 files. packVoice reads a singer from the block's first
 * line, then packs the cues listed below it and after them those still waiting in `spoken` for the
 * same prefix. Each cue gets a path, a word and a seed, and the singing and encoding are handed to
 * the package as a function.
 */
#include "SoundVoices.h"

#include "SoundEncoder.h"
#include "SoundSinger.h"

namespace packing {
namespace {
constexpr int voiceKilobits = 40;

std::string pathOf(const std::string& prefix, const std::string& cue)
{
	const std::string folder = "zul_data/Voices/" + prefix + "/";
	if(cue.starts_with('='))
		return folder + cue.substr(1) + ".mp3";
	if(cue.starts_with("kt/"))
		return folder + "kt/kt_" + prefix + "_" + cue.substr(3) + ".mp3";
	if(cue.starts_with("chkt/"))
		return folder + "chkt/ch_" + prefix + "_" + cue.substr(5) + ".mp3";
	return folder + prefix + "_" + cue + ".mp3";
}

// The 32-bit FNV-1a hash. The cast to unsigned char gives a text the same seed whether char is
// signed or not.
uint32_t seedOf(std::string_view text)
{
	uint32_t seed = 2166136261U;
	for(const char letter : text)
		seed = (seed ^ static_cast<unsigned char>(letter)) * 16777619U;
	return seed;
}

// What is sung for a cue: its own name, or for a mere number a word that suits everybody.
std::string wordOf(const std::string& prefix, const std::string& cue)
{
	// Without a `/` or `=` the search gives npos, and npos + 1 wraps to 0, so the whole cue stays.
	std::string word = cue.substr(cue.find_first_of("/=") + 1);
	if(word.starts_with(prefix + "_"))
		word.erase(0, prefix.size() + 1);
	constexpr std::string_view others[] = {"ganbare", "sorede", "mamoru", "tsukiyo", "hanahira", "kotodama", "yuuhi"};
	// An n can be sung as well. `12` has none of these letters and gets one of the words above,
	// picked by hash so that the cue keeps it.
	const bool spoken = word.find_first_of("aiueon") != std::string::npos;
	return spoken ? word : std::string(others[seedOf(prefix + cue) % std::size(others)]);
}

std::string makeVoice(const Singer& singer, const std::string& word, uint32_t seed)
{
	Mixer mixer(0, false);
	mixer.add(singWord(singer, word, seed), 0, 1, 0);
	Finish finish;
	finish.hall = 0.12;
	finish.gain = 0.8;
	return encodeMp3(mixer.finish(finish), voiceKilobits);
}

Singer readSinger(const SourceLine& head, const std::vector<std::string>& words, Problems& problems)
{
	Singer singer;
	const std::pair<std::string_view, double*> settings[] = {{"pitch", &singer.pitch}, {"size", &singer.size},
		{"breath", &singer.breath}, {"pace", &singer.pace}, {"lilt", &singer.lilt}, {"edge", &singer.edge}};
	for(size_t i = 2; i < words.size(); i++)
	{
		const auto parts = splitAt(words[i], '=');
		const auto* const setting = std::find_if(
			std::begin(settings), std::end(settings), [&](const auto& one) { return one.first == parts[0]; });
		const auto value = parts.size() == 2 ? toNumber(parts[1]) : std::nullopt;
		if(setting != std::end(settings) && value && *value >= 0)
			*setting->second = *value;
		else
			problems.add(head.place, "expected pitch= size= breath= pace= lilt= edge= with a number, not " + words[i]);
	}
	// Zero passes the check in the loop, which suits breath, lilt and edge but not these three.
	if(singer.pitch < 40 || singer.size < 0.3 || singer.pace < 0.2)
		problems.add(head.place, "expected pitch= from 40 Hz, size= from 0.3 and pace= from 0.2");
	return singer;
}
}

void packVoice(
	const SourceLine& head, std::span<const SourceLine> lines, SpokenCues& spoken, Package& package, Problems& problems)
{
	const std::vector<std::string> words = splitWords(head.text);
	if(words.size() < 2)
		return problems.add(head.place, "expected `voice PREFIX pitch=… size=…`");
	const std::string& prefix = words[1];
	const Singer singer = readSinger(head, words, problems);
	const auto pack = [&](const std::string& cue, const std::string& word, const Place& place) {
		const uint32_t seed = seedOf(prefix + cue);
		package.add(
			place, pathOf(prefix, cue), head.text + "\n" + cue + ":" + word,
			[singer, word, seed] { return makeVoice(singer, word, seed); }, soundRate * 0.5);
	};

	Cues asked = std::move(spoken[prefix]);
	// The entry must go even if no cue was asked for: operator[] has just made an empty one, and
	// packSounds reports each prefix that is left.
	spoken.erase(prefix);
	for(const auto& line : lines)
	{
		for(const auto& written : splitWords(line.text))
		{
			const auto parts = splitAt(written, ':');
			pack(parts[0], parts.size() > 1 ? parts[1] : wordOf(prefix, parts[0]), line.place);
			// Keeps the loop below from packing a listed cue a second time.
			asked.erase(parts[0]);
		}
	}
	for(const auto& [cue, place] : asked)
		pack(cue, wordOf(prefix, cue), place);
}
}
