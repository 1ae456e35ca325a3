/*
 * Translates a script of effect commands into a timeline file. Top-level lines set the frame or
 * open a block, and each indented line below a block is looked up in a table of command words,
 * whose argument letters decide how the rest of the line is read. Numbered names, start times and
 * blocks collect in one `Effect` and are written only at the end, since the lists go before the
 * blocks that refer to them.
 */
#include "NameList.h"
#include "ScriptWords.h"
#include "Scripts.h"

#include <array>

namespace packing {
namespace {
constexpr std::array places = {Choice{"start", 1}, Choice{"middle", 2}, Choice{"quarter", 3}, Choice{"most", 4},
	Choice{"beyond", 5}, Choice{"target", 6}, Choice{"corner", 0}};

// Timeline and callback blocks share the two name lists, so a picture used in both has one number.
struct Effect
{
	NameList animations;
	NameList pictures;
	std::vector<int32_t> starts;
	std::vector<int32_t> callbacks;
	ByteWriter timelineBlocks;
	ByteWriter callbackBlocks;
};

// `start`, `target` … or `object=5`, then the distance from there.
void writePlace(ScriptReader& script, ByteWriter& words)
{
	// With an object given, no place word is read and the kind is 0. `object=5 x=10` writes 5, 0,
	// 10, 0 for x and then 5, 0, 0, 0 for y.
	const int32_t object = script.namedNumber("object");
	const int32_t kind = object == 0 ? script.choice("a place", places) : 0;
	for(const std::string axis : {"x", "y"})
		words.i32s({object, kind, script.namedNumber(axis), script.namedNumber("forward-" + axis)});
}

// Two factors, with `like=5` more than that object's size.
void writeSize(ScriptReader& script, ByteWriter& words)
{
	// Without `like=` the object is 0; either way six numbers are written, three for each axis.
	const int32_t object = script.namedNumber("like");
	for(const char* axis : {"the width's factor", "the height's factor"})
		words.i32s({object, 0, script.hundredths(axis)});
}

std::string named(ScriptReader& script, Package& package, const std::string& what, const std::string& ending)
{
	const std::string name = script.word(what);
	package.need(script.place(), "zul_data/Effects/voeft/" + name + ending);
	return name;
}

// Reads what one letter of the command's pattern asks for. A `-` writes 0 without taking a word,
// and plain numbers left off the end of a line become 0 too, so the written arguments keep their
// places. Names, places and sizes have no such default.
void writeArgument(char kind, ScriptReader& script, Package& package, Effect& effect, ByteWriter& words)
{
	if(kind == 'a')
		words.i32(effect.animations.number(named(script, package, "an animation", ".sam")));
	else if(kind == 'i')
		words.i32(effect.pictures.number(named(script, package, "a picture", "")));
	else if(kind == 'p')
		writePlace(script, words);
	else if(kind == 'z')
		writeSize(script, words);
	else if(kind == '-' || !script.more())
		words.i32(0);
	else
		words.i32(kind == 'h' ? script.hundredths("a number") : script.number("a whole number"));
}

void writeCommand(ScriptReader& script, Package& package, Effect& effect, ByteWriter& area)
{
	const std::string code = script.word("a command");
	const ScriptWord* word = findScriptWord(scriptWords::effects, code);
	// The rest of an unknown command is skipped, since without its pattern the words can't be
	// read.
	if(!word)
	{
		script.fail("a command of effects, not " + code);
		return script.skip();
	}
	ByteWriter arguments;
	for(const char kind : word->arguments)
		writeArgument(kind, script, package, effect, arguments);
	area.command(code, arguments);
}

void writeBlock(ScriptReader& script, Package& package, Effect& effect, int32_t key, ByteWriter& blocks)
{
	ByteWriter area;
	int32_t count = 0;
	while(script.nextIsIndented() && script.next())
	{
		writeCommand(script, package, effect, area);
		++count;
	}
	// The block's head needs its size and number of commands, so the commands are written to a
	// buffer of their own first.
	blocks.i32s({static_cast<int32_t>(area.bytes().size()), count, key}).raw(area.bytes());
}

void writeList(ByteWriter& file, const std::vector<int32_t>& numbers)
{
	file.i32(static_cast<int32_t>(numbers.size())).i32s(numbers);
}
}

// `frame WIDTH HEIGHT` and `ends-with OBJECT` say how large the effect is and which animation ends it; `at SECONDS` and
// `callback NUMBER` begin a block of commands, which stand indented below it.
std::string writeEffectTimelines(ScriptReader& script, Package& package)
{
	Effect effect;
	int32_t width = 0;
	int32_t height = 0;
	int32_t lastAnimation = 0;
	while(script.next())
	{
		if(script.accept("frame"))
		{
			width = script.number("the frame's width");
			height = script.number("the frame's height");
		}
		else if(script.accept("ends-with"))
			lastAnimation = script.number("an animation's number");
		else if(script.accept("at"))
		{
			// The time stands twice in the file: in the list of starts and, as the key, in the
			// head of its block.
			effect.starts.push_back(script.hundredths("seconds"));
			writeBlock(script, package, effect, effect.starts.back(), effect.timelineBlocks);
		}
		else if(script.accept("callback"))
		{
			effect.callbacks.push_back(script.number("the block's number"));
			writeBlock(script, package, effect, effect.callbacks.back(), effect.callbackBlocks);
		}
		else
		{
			script.fail("frame, ends-with, at or callback");
			script.skip();
		}
	}
	ByteWriter file;
	file.i32s({1, width, height, lastAnimation});
	writeList(file, effect.starts);
	writeList(file, effect.callbacks);
	file.area(effect.animations.joined()).area(effect.pictures.joined()).area("");
	return file.raw(effect.timelineBlocks.bytes()).raw(effect.callbackBlocks.bytes()).bytes();
}
}
