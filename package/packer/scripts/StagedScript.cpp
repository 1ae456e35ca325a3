/*
 * Turns a command line of a script into its code and a row of numbers, and gathers such commands
 * in a passage until a text closes it. The letters of the command's table row decide what is read:
 * each writes a fixed number or takes its value from the line. Files named on the way are asked of
 * the package and numbered in lists. Derived writers supply tags and pictures.
 */
#include "StagedScript.h"

#include "MusicNames.h"

#include <algorithm>
#include <utility>

namespace packing {
namespace {
constexpr Choice screenColours[] = {{"white", 0}, {"black", 1}, {"red", 2}};
}

void StagedScript::readCommand(const ScriptWord& word)
{
	script_.word("a command");
	ByteWriter arguments;
	for(const char kind : word.arguments)
		writeArgument(kind, arguments);
	// Added before the hook runs, so that whatever the hook adds itself follows this command.
	add(word.code, arguments);
	onCommand(word.code, arguments.bytes());
}

void StagedScript::writeArgument(char kind, ByteWriter& words)
{
	// A digit stands for itself and reads nothing. Where the line has ended, zeros fill up: three
	// for a colour, else one.
	if(kind >= '0' && kind <= '9')
		words.i32(kind - '0');
	else if(kind == '-' || !script_.more())
		words.i32s(std::vector<int32_t>(kind == 'k' ? 3 : 1, 0));
	else if(kind == 'k')
		writeColour(words);
	else
		words.i32(argument(kind));
}

int32_t StagedScript::argument(char kind)
{
	switch(kind)
	{
	case 'h':
		return script_.hundredths("a number");
	case 'i':
		return picture();
	case 's':
		return sound();
	case 'b':
		return music();
	case 'c':
		return script_.choice("white, black or red", screenColours);
	case 'a':
		return listed(animations_, "an animation", "zul_data/Effects/", ".sam", ".sam");
	case 'm':
		return listed(enemies_, "an enemy", "zul_data/enemy_data/enemy_", ".voem", "");
	case 'v':
		return voiceNumber(script_, package_, "", script_.word("a voice, WHO/CUE"), voices_);
	case 'E':
		return eyeState(script_, script_.word("eyes"));
	case 'M':
		return mouthState(script_, script_.word("a mouth"));
	case 'A':
		return script_.choice("how it appears", appearances);
	case 'x':
		return script_.choice("a mark", marks);
	case 't':
		return lastTag_ = tag();
	// The command gets the bare number, but lastTag_ keeps the full tag: 1005 is written as 5.
	case 'o':
		lastTag_ = tag();
		return lastTag_ - standing;
	default:
		return script_.number("a whole number");
	}
}

void StagedScript::writeColour(ByteWriter& words)
{
	// 0xFF8000 becomes 255, 128, 0.
	const auto colour = static_cast<int32_t>(script_.colour());
	words.i32s({colour >> 16 & 255, colour >> 8 & 255, colour & 255});
}

int32_t StagedScript::music()
{
	const std::string name = script_.word("a music, or none");
	const auto* found = std::find(musicNames.begin() + 1, musicNames.end(), name);
	if(name == "none")
		return 0;
	if(found == musicNames.end())
		script_.fail("the name of a music, not " + name);
	return static_cast<int32_t>(found - musicNames.begin());
}

// The game finds the folders of hits and of events by itself.
int32_t StagedScript::sound()
{
	std::string name = script_.word("a sound") + ".mp3";
	if(name.starts_with("se_ut"))
		name = "util/" + name;
	else if(name.starts_with("se_btn"))
		name = "buttons/" + name;
	// The folder serves only the package's check; the list keeps the name without it, unlike util/
	// and buttons/ above.
	const std::string_view folder = name.starts_with("se_be") ? "bt_eft/" : name.starts_with("se_ev") ? "evt/" : "";
	package_.need(script_.place(), "Sounds/se/" + std::string(folder) + name);
	return sounds_.number(name);
}

int32_t StagedScript::listed(
	NameList& names, const char* what, std::string_view folder, std::string_view ending, std::string_view kept)
{
	const std::string name = script_.word(what);
	package_.need(script_.place(), std::string(folder) + name + std::string(ending));
	return names.number(name + std::string(kept));
}

// Leaves an empty passage behind, so the next commands start afresh.
Passage StagedScript::takePassage(std::string text)
{
	passage_.text = std::move(text);
	return std::exchange(passage_, {});
}
}
