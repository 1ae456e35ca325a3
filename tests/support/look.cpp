/*
 * Turns command lines into calls on a `Driver` and prints what they return. `main` takes the
 * options out of the arguments and treats what is left as commands. `understand` looks up each one
 * in the table, splits it and checks its words, so the functions in the table can read their words
 * without checking again. The lines are tested before the game is created and understood once more
 * when they run. The exit status is 2 for wrong usage and 1 for something that failed.
 */
#include "DemoPackage.h"
#include "DemoScene.h"
#include "Log.h"
#include "ProgramOptions.h"
#include "ProgramUnderTest.h"

#include <cstdio>
#include <cstdlib>
#include <span>
#include <string>

namespace {
constexpr const char* usage =
	"usage: look [--demo] [--window WIDTHxHEIGHT] [--save FOLDER] [--package FOLDER] [--save-server ADDRESS] "
	"[--developer SWITCH]... COMMAND...\n"
	"Plays the game without a window. Each command is one argument; places are points of the current scene, 320 wide,\n"
	"from its lower left corner:\n";
constexpr const char* closingNote =
	"Without --save the player is new. The status is 1 when a file was missing or the log holds an error.\n";

// The words behind a command's name.
using Words = std::span<const std::string>;

// Gives 0 for a word that isn't a number, so `isNumber` has to come first where that matters.
double number(const std::string& word)
{
	return std::strtod(word.c_str(), nullptr);
}

// The whole word has to be used up: "12x" stops at the x and fails. An empty word would pass that
// test, so it is ruled out by itself.
bool isNumber(const std::string& word)
{
	char* end = nullptr;
	std::strtod(word.c_str(), &end);
	return !word.empty() && *end == '\0';
}

// Fractions are cut off toward zero: "2.9" becomes 2.
std::vector<int> wholeNumbers(Words words)
{
	std::vector<int> numbers;
	for(const std::string& word : words)
		numbers.push_back(static_cast<int>(number(word)));
	return numbers;
}

// Reads the first two words, so the caller has to pass at least two.
Vec2 place(Words words)
{
	return {static_cast<float>(number(words[0])), static_cast<float>(number(words[1]))};
}

// The result is true even for an empty list, so it can serve as a command's result.
bool print(const std::vector<std::string>& lines)
{
	for(const std::string& line : lines)
		std::printf("%s\n", line.c_str());
	return true;
}

struct Command
{
	std::string_view name;
	// What it takes and does, as the help shows it.
	std::string_view takes;
	std::string_view does;
	// How many words it takes; the last one takes the rest of the line when it is a text.
	size_t words = 0;
	// Numbers takes exactly `words` numbers, and ManyNumbers at least as many. Text takes exactly
	// as many words, which aren't checked for being numbers.
	enum Kind
	{
		Numbers,
		ManyNumbers,
		Text,
	} kind = Numbers;
	// False when it couldn't be done.
	bool (*run)(Driver&, Words) = nullptr;
};

// The names have to differ, because the search ends at the first match. Where the driver's call
// returns nothing, the comma makes the result true, so such a command can't fail.
constexpr Command commands[] = {
	{"wait", "S", "runs S seconds of the game", 1, Command::Numbers,
		[](Driver& game, Words words) { return game.wait(number(words[0])), true; }},
	{"tap", "X Y", "a finger", 2, Command::Numbers,
		[](Driver& game, Words words) { return game.tap(place(words)), true; }},
	{"press", "X Y", "puts the finger down, until lift", 2, Command::Numbers,
		[](Driver& game, Words words) { return game.press(place(words)), true; }},
	{"move", "X Y", "moves it", 2, Command::Numbers,
		[](Driver& game, Words words) { return game.move(place(words)), true; }},
	{"lift", "", "takes it away", 0, Command::Numbers, [](Driver& game, Words) { return game.lift(), true; }},
	{"drag", "X Y TO_X TO_Y S", "a finger's way in S seconds", 5, Command::Numbers,
		[](Driver& game, Words words) {
			// Words 0 and 1 are the start, 2 and 3 the end, and 4 is the time.
			return game.drag(place(words), place(words.subspan(2)), number(words[4])), true;
		}},
	{"tap-on", "TEXT", "taps on a text that can be read", 1, Command::Text,
		[](Driver& game, Words words) { return game.tapOn(words[0]); }},
	{"type", "TEXT", "text as an input method sends it; \\n at its end is the return key", 1, Command::Text,
		[](Driver& game, Words words) {
			// The shell passes a backslash and an n as two characters. At the end of the text they
			// become one line break; elsewhere they stay as they are.
			std::string text = words[0];
			if(text.ends_with("\\n"))
				text.replace(text.size() - 2, 2, "\n");
			return game.type(text);
		}},
	{"shot", "FILE.png", "what is on the screen now", 1, Command::Text,
		[](Driver& game, Words words) { return game.shot(words[0]); }},
	{"shot-of", "CLASS FILE.png", "the first visible node of a class alone", 2, Command::Text,
		[](Driver& game, Words words) { return game.shot(words[1], words[0]); }},
	{"pace", "S", "draws for S seconds; milliseconds a frame: the usual one, and the longest", 1, Command::Numbers,
		[](Driver& game, Words words) {
			const auto [usual, longest] = game.pace(number(words[0]));
			return std::printf("%.1f ms, at most %.1f\n", usual, longest) > 0;
		}},
	{"halts", "MS", "the frames since the last call that took so many milliseconds, with a cover over them or in sight",
		1, Command::Numbers,
		[](Driver& game, Words words) {
			for(const Halt& halt : game.halts(number(words[0])))
				std::printf(
					"%4.0f ms at %.1f s%s\n", halt.milliseconds, halt.second, halt.isCovered ? ", covered" : "");
			return true;
		}},
	{"tree", "", "the visible nodes", 0, Command::Numbers,
		[](Driver& game, Words) { return std::printf("%s", game.tree().c_str()) >= 0; }},
	{"texts", "", "the texts that can be read", 0, Command::Numbers,
		[](Driver& game, Words) { return print(game.texts()); }},
	{"flaws", "", "what can't be read or pressed: cut off, or under something else", 0, Command::Numbers,
		[](Driver& game, Words) { return print(game.flaws()); }},
	{"events", "", "the view events since the last call", 0, Command::Numbers,
		[](Driver& game, Words) { return print(game.events()); }},
	{"sounds", "", "the sounds and music that began since the last call", 0, Command::Numbers,
		[](Driver& game, Words) { return print(game.sounds()); }},
	{"scene", "ID ARG...", "asks for a scene", 1, Command::ManyNumbers,
		[](Driver& game, Words words) { return game.scene(wholeNumbers(words)); }},
	{"gallery", "PAGE", "the game's finished parts side by side; a wrong page lists them all", 1, Command::Text,
		[](Driver& game, Words words) {
			// An empty text means success. Otherwise it is printed, and the command counts as
			// failed.
			const std::string problem = game.gallery(words[0]);
			return problem.empty() || (std::printf("%s\n", problem.c_str()), false);
		}},
	{"play", "SCRIPT", "a story, talk, tea talk or diary by its text in package/scripts, without .txt", 1,
		Command::Text, [](Driver& game, Words words) { return game.play(words[0]); }},
	{"battle", "LEVEL FILE PATTERN...", "a battle: the party's level, a file and a pattern for each wave", 3,
		Command::ManyNumbers, [](Driver& game, Words words) { return game.battle(wholeNumbers(words)); }},
	{"standing", "", "how that battle stands: whose turn it is, the money, hit points", 0, Command::Numbers,
		[](Driver& game, Words) { return print(game.standing()); }},
	{"fight", "S", "plays it for S seconds, without a plan", 1, Command::Numbers,
		[](Driver& game, Words words) { return std::printf("%s\n", game.fight(number(words[0])).c_str()) > 0; }},
	{"stage", "CHAPTER STAGE [LEVEL [SQUARE]]", "sets out to a stage, with companions of a level", 2,
		Command::ManyNumbers,
		[](Driver& game, Words words) {
			// Fills up what was left out with 0 and drops what is too much: "3 5" becomes 3, 5, 0,
			// 0.
			std::vector<int> numbers = wholeNumbers(words);
			numbers.resize(4);
			return game.setOut(numbers[0], numbers[1], numbers[2], numbers[3]);
		}},
	{"walk", "S [SQUARE...]", "walks and fights there for S seconds, without a plan but by the ways to these squares",
		1, Command::ManyNumbers,
		[](Driver& game, Words words) {
			// The first word is the time, and the rest are squares, of which there may be none.
			const std::string record = game.walk(number(words[0]), wholeNumbers(words.subspan(1)));
			return std::printf("%s\n", record.c_str()) > 0;
		}},
	{"play-on", "S", "plays on for S seconds, as a newcomer would, and tells what it took", 1, Command::Numbers,
		[](Driver& game, Words words) { return std::printf("%s\n", game.playOn(number(words[0])).c_str()) > 0; }},
	{"saved", "N", "starts with the packaged save N, when it stands first", 1, Command::Numbers,
		[](Driver& game, Words words) { return game.useSave(static_cast<int>(number(words[0]))); }},
	{"put", "KEY VALUE", "writes a saved number, text or map (name=value …), before the start when it stands first", 2,
		Command::Text, [](Driver& game, Words words) { return game.put(words[0], words[1]); }},
	{"date", "YYYY-MM-DDTHH:MM:SS", "the time on the clock", 1, Command::Text,
		[](Driver& game, Words words) { return game.setDate(words[0]); }},
	{"seed", "N", "the random numbers", 1, Command::Numbers,
		[](Driver& game, Words words) { return game.seed(static_cast<unsigned>(number(words[0]))), true; }},
	{"background", "", "leaves the game", 0, Command::Numbers,
		[](Driver& game, Words) { return game.background(), true; }},
	{"foreground", "", "comes back to it", 0, Command::Numbers,
		[](Driver& game, Words) { return game.foreground(), true; }},
};

// The name and `count` words; the last takes the rest of the line when `lastIsText`.
std::vector<std::string> split(const std::string& line, size_t count, bool lastIsText)
{
	std::vector<std::string> words;
	size_t at = 0;
	while((at = line.find_first_not_of(' ', at)) != std::string::npos)
	{
		// With one word to take, "tap-on New Game" gives "tap-on" and then, as the list holds as
		// many as `count`, the rest "New Game" in one piece. Without a text each space ends a
		// word, and runs of spaces leave no empty ones.
		const size_t end =
			lastIsText && words.size() == count ? line.size() : std::min(line.find(' ', at), line.size());
		words.push_back(line.substr(at, end - at));
		at = end;
	}
	return words;
}

// What the line asks for, or null when it can't be understood.
const Command* understand(const std::string& line, std::vector<std::string>& words)
{
	// A line that starts with a space has an empty name and matches nothing. A name that matches
	// therefore stands first in the split words and can be erased.
	const std::string name = line.substr(0, line.find(' '));
	for(const Command& command : commands)
	{
		if(command.name != name)
			continue;
		// Replaces what the caller's list held before; after success it holds the words without
		// the name.
		words = split(line, command.words, command.kind == Command::Text);
		words.erase(words.begin());
		const bool enough =
			command.kind == Command::ManyNumbers ? words.size() >= command.words : words.size() == command.words;
		const bool fits = command.kind == Command::Text || std::all_of(words.begin(), words.end(), isNumber);
		// Names occur once, so a match with wrong words ends the search.
		return enough && fits ? &command : nullptr;
	}
	return nullptr;
}

// Hands the status back, so that a caller can print and return in one step. Only status 2 brings
// the help, which is put together from the table and so follows it.
int fail(const std::string& why, int status)
{
	std::fprintf(stderr, "%s\n", why.c_str());
	if(status != 2)
		return status;
	std::fputs(usage, stderr);
	for(const Command& command : commands)
		std::fprintf(stderr, "  %-28s %s\n", (std::string(command.name) + " " + std::string(command.takes)).c_str(),
			std::string(command.does).c_str());
	std::fputs(closingNote, stderr);
	return status;
}
}

int main(int count, char** arguments)
{
	std::vector<std::string> words(arguments + 1, arguments + count);
	// Taken out before the options are read, because it decides which program runs.
	const bool demo = std::erase(words, "--demo") > 0;
	const DrivenProgram program = demo ? demonstration() : programUnderTest();
	ApplicationOptions options;
	// The program's own options are read before the common ones, and those only if nothing was
	// wrong.
	std::string wrong = program.readOptions ? program.readOptions(words) : "";
	if(wrong.empty())
		wrong = programOptions::read(words, options);
	if(!wrong.empty())
		return fail(wrong, 2);
	std::vector<std::string> parts;
	// Tests all lines first, so a slip in the last one is told before the game has done anything.
	for(const std::string& line : words)
		if(!understand(line, parts))
			return fail("not a command: " + line, 2);
	if(words.empty())
		return fail("nothing to do", 2);
	// The demonstration uses a package folder of its own and needs no check here.
	const std::string missing = demo ? "" : programOptions::missingPackage(options);
	if(!missing.empty())
		return fail(missing, 1);

	int status = 0;
	Driver game(program, {options.window, options.saveFolder, demo ? demoPackage::folder() : options.packageFolder});
	for(const std::string& line : words)
	{
		// Can't be null, since the same line passed above. It is split again because `parts` still
		// holds the words of another line.
		const Command* command = understand(line, parts);
		// A command that fails doesn't stop those after it, but the status stays 1.
		if(!command->run(game, parts))
			status = fail("couldn't: " + line, 1);
	}
	// Commands that work before the start may have been the only ones, so the start is asked about
	// here as well; an empty text means it went well.
	if(!game.start().empty())
		return fail(game.start(), 1);
	// The log has shown them when they happened.
	return Log::problems().empty() ? status : 1;
}
