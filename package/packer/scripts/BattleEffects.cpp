/*
 * Packs battle effects with their timed hits and sounds. While the script is read, effect names,
 * section names and records collect in separate buffers, because the finished file has the names
 * in front of the records, which refer to sections by number. The section list is shared by all
 * effects of the script, so its order must be the one in which the numbers were given out.
 */
#include "NameList.h"
#include "Scripts.h"

#include <algorithm>

namespace packing {
namespace {
// A battle goes on when one of these hits has landed.
constexpr int32_t landingHits[] = {0, 1, 2, 4, 11};

// The count is written before the entries, and so has to be kept until the last indented line is
// read.
struct Timed
{
	int32_t count = 0;
	ByteWriter entries;
};

// The effect's head: `NAME SECTION DURATION [extra=] [x=] [y=] [speed=] [width=] [height=] [turn=] [colour=RRGGBB]`.
void writeHead(ScriptReader& script, Package& package, NameList& sections, int32_t duration, ByteWriter& records)
{
	const uint32_t tint = script.namedColour("colour");
	const std::string section = script.word("a section of the effect animation");
	package.needName(script.place(), "a section of zul_data/Effects/all_bt_effect", section);
	records.i32(sections.number(section));
	records.i32(duration).i32(script.namedHundredths("extra"));
	records.i32(script.namedNumber("x")).i32(script.namedNumber("y"));
	records.i32(script.namedHundredths("speed", 100));
	records.i32(script.namedHundredths("width", 100)).i32(script.namedHundredths("height", 100));
	records.i32(script.namedNumber("turn"));
	// The colour is split into red, green and blue: FF8000 becomes 255, 128, 0.
	records.i32s(
		{static_cast<int32_t>(tint >> 16), static_cast<int32_t>(tint >> 8 & 255), static_cast<int32_t>(tint & 255)});
}
}

// An effect a head line, with its hits (`hit TIME TYPE PARAMETER`) and sounds (`sound TIME KIND`) indented below it.
std::string writeBattleEffects(ScriptReader& script, Package& package)
{
	ByteWriter names;
	ByteWriter records;
	NameList sections;
	int32_t count = 0;
	while(script.next())
	{
		const std::string name = script.word("an effect's name");
		package.addName("an effect of bt_eft/bt_eft", name);
		names.area(name);
		const int32_t duration = script.namedHundredths("seconds", 100);
		writeHead(script, package, sections, duration, records);
		Timed hits;
		Timed sounds;
		bool lands = false;
		// Kept now, because reading the indented lines moves the script on and a missing hit
		// should be reported at the head.
		const Place head = script.place();
		while(script.nextIsIndented() && script.next())
		{
			const bool hit = script.choice("hit or sound", {{"hit", 1}, {"sound", 0}}) == 1;
			const int32_t time = script.hundredths("seconds after the start");
			const int32_t type = script.number(hit ? "the hit's type" : "the sound's kind");
			Timed& list = hit ? hits : sounds;
			list.count++;
			list.entries.i32(time).i32(type);
			// A hit has three numbers and a sound two, so a hit without a parameter still writes a
			// 0 to keep its length.
			if(hit)
				list.entries.i32(script.more() ? script.number("the hit's parameter") : 0);
			const bool landing =
				std::find(std::begin(landingHits), std::end(landingHits), type) != std::end(landingHits);
			// Both times are in hundredths. With the usual duration of 100, a hit at 1 second
			// still counts and one at 1.2 seconds, 120, doesn't.
			lands = lands || (hit && landing && time <= duration);
		}
		if(!lands)
			script.fail(head, "a hit of type 0, 1, 2, 4 or 11 within the effect's time; a battle waits for it");
		records.i32(hits.count).raw(hits.entries.bytes()).i32(sounds.count).raw(sounds.entries.bytes());
		count++;
	}
	ByteWriter file;
	file.i32(count).raw(names.bytes()).i32(static_cast<int32_t>(sections.names().size()));
	for(const auto& section : sections.names())
		file.area(section);
	return file.raw(records.bytes()).bytes();
}
}
