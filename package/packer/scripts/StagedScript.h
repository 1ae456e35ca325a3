#pragma once

#include "ScriptWords.h"
#include "Spoken.h"

#include <algorithm>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace packing {
// What stories and tea talks share: commands by their three letters, and the lists of what they name.
class StagedScript
{
public:
	StagedScript(ScriptReader& script, Package& package) : script_(script), package_(package) {}
	virtual ~StagedScript() = default;

protected:
	// A character stands on the stage under its number and this much more.
	static constexpr int32_t standing = 1000;
	static constexpr Choice appearances[] = {{"hidden", 0}, {"fade", 1}, {"late", 2}, {"shown", 3}};
	static constexpr Choice marks[] = {{"flurry", 1}, {"sweat", 2}, {"surprise", 3}, {"question", 4}, {"notice", 5},
		{"angry", 6}, {"tired", 7}, {"scribble", 8}, {"sleep", 9}, {"idea", 10}, {"note", 11}};

	// A word of the script's own and what reads the rest of its line.
	template <class Writer>
	struct Head
	{
		std::string_view word;
		void (Writer::*read)() = nullptr;
	};
	// All lines: those that begin with such a word, commands, and what is said.
	template <class Writer>
	void readLines(std::span<const Head<Writer>> heads, std::span<const ScriptWord> words)
	{
		auto& writer = static_cast<Writer&>(*this);
		while(script_.next())
		{
			const std::string_view first = script_.peek();
			const auto row =
				std::find_if(heads.begin(), heads.end(), [&](const Head<Writer>& head) { return head.word == first; });
			if(row != heads.end())
			{
				script_.word("a word");
				(writer.*row->read)();
			}
			else if(const ScriptWord* word = findScriptWord(words, first))
				readCommand(*word);
			else
				readSpeech();
		}
	}
	virtual void readSpeech() = 0;
	// Takes a command and the rest of its line.
	void readCommand(const ScriptWord& word);
	// After such a command.
	virtual void onCommand(std::string_view /*code*/, const std::string& /*arguments*/) {}

	// --- What the present line names next.
	// The number of something on the stage.
	virtual int32_t tag() = 0;
	virtual int32_t picture() = 0;
	int32_t music();
	int32_t sound();
	int32_t listed(
		NameList& names, const char* what, std::string_view folder, std::string_view ending, std::string_view kept);

	void command(std::string_view code, const std::vector<int32_t>& numbers) { add(code, ByteWriter().i32s(numbers)); }
	virtual void add(std::string_view code, const ByteWriter& arguments) { passage_.add(code, arguments); }
	// The text with all commands since the last one.
	Passage takePassage(std::string text);

	ScriptReader& script_;
	Package& package_;
	NameList pictures_;
	NameList sounds_;
	NameList voices_;
	NameList animations_;
	NameList enemies_;
	// What comes next, so far without its text.
	Passage passage_;
	// What a command named last.
	int32_t lastTag_ = 0;

private:
	void writeArgument(char kind, ByteWriter& words);
	int32_t argument(char kind);
	void writeColour(ByteWriter& words);
};
}
