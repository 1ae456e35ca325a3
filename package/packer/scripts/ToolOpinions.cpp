#include "OpinionReader.h"
#include "Scripts.h"

namespace packing {
namespace {
// Of anything that pleases, will do or annoys.
constexpr size_t wordsOfAKind = 4;
// How the game reads a reaction: from 100 on it is welcome, from 120 on a delight, below 70 and 40 it gets worse.
constexpr Choice degrees[] = {{"loves", 130}, {"likes", 110}, {"takes", 100}, {"minds", 80}, {"hates", 30}};
constexpr Choice moods[] = {annoys, does, pleases};
}

std::string writeToolOpinions(ScriptReader& script, Package& package)
{
	OpinionReader reader(script, {.thing = "tool", .degrees = degrees, .occasions = moods, .bubble = {10, 2, true}});
	reader.read([&](const Place& place, const std::string& name, const std::map<int32_t, Opinion>& opinions) {
		// The game finds a row by its place.
		MasterTableWriter table;
		for(const auto& [who, opinion] : opinions)
		{
			table.integer(opinion.reaction).text(opinion.words[0]);
			const auto& sayings = reader.sayings(place, who, moodOf(opinion.reaction), wordsOfAKind);
			for(size_t i = 0; i < wordsOfAKind; ++i)
				table.text(sayings[i]);
		}
		package.addReady(place, "zul_data/csv_data/inst_eft/isef_" + name + ".vobin", table.bytes());
	});
	return {};
}
}
