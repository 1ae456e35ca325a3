#include "Scripts.h"
#include "Spoken.h"

#include <algorithm>
#include <map>

namespace packing {
namespace {
constexpr TextRoom bubble = {10, 2, true};
constexpr int32_t companions = 12;
// Of anything that pleases, will do or annoys.
constexpr size_t wordsOfAKind = 4;
// How the game reads a reaction: from 100 on it is welcome, from 120 on a delight, below 70 and 40 it gets worse.
constexpr Choice degrees[] = {{"loves", 130}, {"likes", 110}, {"takes", 100}, {"minds", 80}, {"hates", 30}};
constexpr int32_t fair = 100;
constexpr Choice moods[] = {{"annoys", -1}, {"does", 0}, {"pleases", 1}};

int32_t moodOf(int32_t reaction)
{
	return reaction < fair ? -1 : reaction > fair ? 1 : 0;
}

class OpinionWriter
{
public:
	OpinionWriter(ScriptReader& script, Package& package) : script_(script), package_(package) {}

	void read()
	{
		while(script_.next())
			if(script_.accept("tool"))
				writeTool();
			else
				readSayings();
	}

private:
	struct Opinion
	{
		int32_t reaction = 0;
		std::string words;
	};

	std::string words()
	{
		std::string text = takeText(script_, bubble);
		std::replace(text.begin(), text.end(), '\n', '+');
		return text;
	}

	// WHO MOOD "…" "…" "…" "…"
	void readSayings()
	{
		const int32_t who = script_.character();
		std::vector<std::string>& sayings = sayings_[{who, script_.choice("pleases, does or annoys", moods)}];
		while(script_.more())
			sayings.push_back(words());
		if(sayings.size() != wordsOfAKind)
			script_.fail(std::to_string(wordsOfAKind) + " things to say");
	}

	// tool NAME, then for each of the twelve: WHO DEGREE "…"
	void writeTool()
	{
		const std::string path = "zul_data/csv_data/inst_eft/isef_" + script_.word("a tool's name") + ".vobin";
		const Place place = script_.place();
		std::map<int32_t, Opinion> opinions;
		while(script_.nextIsIndented() && script_.next())
		{
			const int32_t who = script_.character();
			const int32_t reaction = script_.choice("how somebody likes it", degrees);
			if(!opinions.try_emplace(who, Opinion{reaction, words()}).second)
				script_.fail("somebody else");
		}
		// The game finds a row by its place.
		MasterTableWriter table;
		for(int32_t who = 1; who <= companions; ++who)
		{
			const auto opinion = opinions.find(who);
			if(opinion == opinions.end())
				return script_.fail(place, "an opinion of character " + std::to_string(who));
			const auto& [reaction, own] = opinion->second;
			table.integer(reaction).text(own);
			for(const std::string& saying : sayings_[{who, moodOf(reaction)}])
				table.text(saying);
		}
		package_.addReady(place, path, table.bytes());
	}

	ScriptReader& script_;
	Package& package_;
	// By character and mood.
	std::map<std::pair<int32_t, int32_t>, std::vector<std::string>> sayings_;
};
}

std::string writeToolOpinions(ScriptReader& script, Package& package)
{
	OpinionWriter(script, package).read();
	return {};
}
}
