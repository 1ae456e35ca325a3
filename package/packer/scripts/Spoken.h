#pragma once

#include "ByteWriter.h"
#include "NameList.h"
#include "Package.h"
#include "ScriptReader.h"

#include <string>
#include <string_view>

namespace packing {
// How much of a text its window shows, in full-width letters.
struct TextRoom
{
	int letters = 0;
	int lines = 0;
	// A last 。 may stand half outside.
	bool hangs = false;
};

// Eyes and mouth of somebody who speaks, as a script's words have them: "smile/open". 0 for what isn't said.
struct Face
{
	int32_t eye = 0;
	int32_t mouth = 0;
};

// The state of eyes or of a mouth by its word or its number.
int32_t eyeState(ScriptReader& script, std::string_view word);
int32_t mouthState(ScriptReader& script, std::string_view word);
// Takes the next word if it is a face.
Face takeFace(ScriptReader& script);

// The text that ends the line. One that doesn't fit into its window is reported.
std::string takeText(ScriptReader& script, TextRoom room);

// A text and the commands that go with it.
struct Passage
{
	std::string text;
	ByteWriter commands;
	int32_t commandCount = 0;

	void add(std::string_view code, const ByteWriter& arguments);
	// As files have it.
	std::string bytes() const;
};

// A voice as scripts name it: the speaker's cue ("yoshi"), or somebody's ("nagi/yoshi"). Answers its number in the
// list.
int32_t voiceNumber(
	ScriptReader& script, Package& package, std::string_view speaker, const std::string& cue, NameList& voices);

// The player and somebody unknown, as speakers.
inline constexpr int32_t heroine = 101;
inline constexpr int32_t unknownSpeaker = 100;
// Takes a character, or `me`.
int32_t takePerson(ScriptReader& script);
}
