/*
 * Turns the spoken parts of a script into numbers and bytes: faces, texts measured against their
 * window, speakers and voices. takeFace looks at a word before taking it, so it can be tried ahead
 * of takeText. A Passage gathers commands through add, and bytes() puts them behind its text.
 */
#include "Spoken.h"

#include <algorithm>

namespace packing {
namespace {
constexpr Choice eyes[] = {{"normal", 1}, {"closed", 2}, {"narrow", 3}, {"left", 4}, {"right", 5}, {"smile", 6},
	{"hurt", 7}, {"cry", 8}, {"angry", 9}, {"special", 10}};
constexpr Choice mouths[] = {
	{"normal", 1}, {"open", 2}, {"smile", 3}, {"tongue", 4}, {"sulk", 5}, {"hurt", 6}, {"special", 7}};

// What is narrower than a kanji counts half.
double widthOf(std::string_view line)
{
	double width = 0;
	for(size_t i = 0; i < line.size(); ++i)
	{
		const auto byte = static_cast<unsigned char>(line[i]);
		// Bytes that continue a character add nothing, so "Ab。" is 0.5 + 0.5 + 1 = 2.
		if((byte & 0xc0) != 0x80)
			width += byte < 0x80 ? 0.5 : 1;
	}
	return width;
}

bool endsWithAStop(std::string_view line)
{
	constexpr std::string_view stops[] = {"。", "、", "」", "）"};
	return std::any_of(std::begin(stops), std::end(stops), [=](std::string_view stop) { return line.ends_with(stop); });
}

// A name has up to six letters.
std::string withName(std::string text)
{
	constexpr std::string_view token = "MY_NAME";
	// The replacement doesn't contain the token, so searching from the start again comes to an
	// end.
	for(size_t at = text.find(token); at != std::string::npos; at = text.find(token))
		text.replace(at, token.size(), "六文字の名前");
	return text;
}
}

int32_t eyeState(ScriptReader& script, std::string_view word)
{
	return script.choiceOf(word, "eyes", eyes);
}

int32_t mouthState(ScriptReader& script, std::string_view word)
{
	return script.choiceOf(word, "a mouth", mouths);
}

Face takeFace(ScriptReader& script)
{
	const std::string word(script.peek());
	const size_t slash = word.find('/');
	// A text may have a slash, too, but is never that short and plain.
	if(slash == std::string::npos || std::any_of(word.begin(), word.end(), [](char c) { return c < 0 || c == ' '; }))
		return {};
	// Until here the word was only peeked at; this takes it.
	script.word("a face");
	return {eyeState(script, word.substr(0, slash)), mouthState(script, word.substr(slash + 1))};
}

std::string takeText(ScriptReader& script, TextRoom room)
{
	const std::string text = script.word("what is said");
	// The name is put in for measuring only: MY_NAME itself would count 3.5, the six letters count
	// 6. The text returned keeps the token.
	const std::vector<std::string> lines = splitAt(withName(text), '\n');
	if(std::ssize(lines) > room.lines)
		script.fail("at most " + std::to_string(room.lines) + " lines");
	// With room for 12 letters that hangs, a line of 13 passes if it ends with a stop.
	for(const std::string& line : lines)
		if(widthOf(line) > room.letters + (room.hangs && endsWithAStop(line) ? 1 : 0))
			script.fail("at most " + std::to_string(room.letters) + " letters in a line: " + line);
	return text;
}

void Passage::add(std::string_view code, const ByteWriter& arguments)
{
	commands.command(code, arguments);
	++commandCount;
}

std::string Passage::bytes() const
{
	const std::string ended = text + '\0';
	const auto length = static_cast<int32_t>(ended.size());
	ByteWriter passage;
	// The first number covers text and commands, but not these three numbers: "ab" with one
	// command of 5 bytes gives 8, 1, 3, as the closing zero counts.
	passage.i32s({length + static_cast<int32_t>(commands.bytes().size()), commandCount, length});
	return passage.raw(ended).raw(commands.bytes()).bytes();
}

int32_t takePerson(ScriptReader& script)
{
	return script.accept("me") ? heroine : script.character();
}

int32_t voiceNumber(
	ScriptReader& script, Package& package, std::string_view speaker, const std::string& cue, NameList& voices)
{
	const size_t slash = cue.find('/');
	const std::string own(speaker == "me" ? "heroine" : speaker);
	const std::string who = slash == std::string::npos ? own : cue.substr(0, slash);
	const std::string what = slash == std::string::npos ? cue : cue.substr(slash + 1);
	// nagi with the cue "yoshi" gives nagi/nagi_yoshi.mp3, and so does "nagi/yoshi" whoever
	// speaks.
	const std::string name = who + "/" + who + "_" + what + ".mp3";
	package.need(script.place(), "zul_data/Voices/" + name);
	return voices.number(name);
}
}
