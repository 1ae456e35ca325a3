#pragma once

#include "Spoken.h"

#include <functional>
#include <map>
#include <span>

namespace packing {
// What one of the companions thinks of one thing.
struct Opinion
{
	// As the game counts it.
	int32_t reaction = 0;
	// Meant for this thing.
	std::vector<std::string> words;
};

// Reads what the companions think of things of one kind. First what each says of any thing on an occasion, then, thing
// by thing, who likes it how well:
//
//     nagi pleases "…" "…"
//     tool chaki
//         nagi loves "…"
class OpinionReader
{
public:
	struct Words
	{
		// What begins a thing.
		std::string_view thing;
		std::span<const Choice> degrees;
		std::span<const Choice> occasions;
		TextRoom bubble;
	};
	OpinionReader(ScriptReader& script, const Words& words) : script_(script), words_(words) {}

	// Hands over each thing by its name, with the opinions of all twelve.
	using Writer = std::function<void(const Place& place, const std::string& name, const std::map<int32_t, Opinion>&)>;
	void read(const Writer& write);
	// What somebody says of any thing on that occasion. Too few are reported.
	const std::vector<std::string>& sayings(const Place& place, int32_t who, int32_t occasion, size_t least);

private:
	std::vector<std::string> takeWords();
	void readThing(const Writer& write);

	ScriptReader& script_;
	Words words_;
	std::map<std::pair<int32_t, int32_t>, std::vector<std::string>> sayings_;
};

// Whether it annoys, will do or pleases. What will do has a reaction of 100.
inline constexpr Choice annoys = {"annoys", -1};
inline constexpr Choice does = {"does", 0};
inline constexpr Choice pleases = {"pleases", 1};
int32_t moodOf(int32_t reaction);
}
