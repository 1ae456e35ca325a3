#include "OpinionReader.h"
#include "Scripts.h"

namespace packing {
namespace {
// How the game reads a reaction: below 80 and below 100 a meal gives less experience, from 120 on more.
constexpr Choice degrees[] = {{"loves", 130}, {"likes", 110}, {"takes", 100}, {"minds", 90}, {"hates", 70}};
// Hours have their numbers in the game, too, so they are counted from here.
constexpr int32_t hours = 10;
constexpr Choice occasions[] = {annoys, does, pleases, {"at-night", hours}, {"in-the-morning", hours + 1},
	{"by-day", hours + 2}, {"in-the-evening", hours + 3}, {"late-at-night", hours + 5}};
// What may be said of a food at any time.
constexpr size_t wordsAtAnyTime = 3;
}

std::string writeFoodOpinions(ScriptReader& script, Package& package)
{
	OpinionReader reader(
		script, {.thing = "food", .degrees = degrees, .occasions = occasions, .bubble = {12, 2, true}});
	size_t foods = 0;
	reader.read([&](const Place& place, const std::string& name, const std::map<int32_t, Opinion>& opinions) {
		for(const auto& [who, opinion] : opinions)
		{
			MasterTableWriter table;
			table.integer(opinion.reaction);
			// First what is meant for this food, then what fits, and not the same with each.
			const auto& sayings = reader.sayings(place, who, moodOf(opinion.reaction), wordsAtAnyTime);
			for(size_t i = 0; i < wordsAtAnyTime; ++i)
				table.text(i < opinion.words.size() ? opinion.words[i] : sayings[(foods + i) % sayings.size()]);
			for(const auto& [hour, number] : occasions)
				if(number >= hours)
					for(const std::string& saying : reader.sayings(place, who, number, 1))
						table.integer(number - hours).text(saying);
			package.addReady(place,
				"zul_data/csv_data/food_eft/" + name + "/fdef_" + name + "_" +
					std::string(ScriptReader::characterPrefix(who)) + ".vobin",
				table.bytes());
		}
		++foods;
	});
	return {};
}
}
