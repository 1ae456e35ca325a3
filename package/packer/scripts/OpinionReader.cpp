/*
 * Sorts a script's lines into what a character says on an occasion, kept in sayings_, and things
 * with indented opinions, handed to the writer one by one. The writer runs while the script is
 * still being read, so sayings must stand above the things that draw on them. Both kinds of line
 * get their texts from takeWords.
 */
#include "OpinionReader.h"

#include <algorithm>

namespace packing {
namespace {
constexpr int32_t companions = 12;
}

int32_t moodOf(int32_t reaction)
{
	constexpr int32_t fair = 100;
	// 90 gives -1, 100 gives 0 and 110 gives 1.
	return (reaction < fair ? annoys : reaction > fair ? pleases : does).second;
}

void OpinionReader::read(const Writer& write)
{
	while(script_.next())
		if(script_.accept(words_.thing))
			readThing(write);
		else
		{
			const int32_t who = script_.character();
			const int32_t occasion = script_.choice("an occasion", words_.occasions);
			sayings_[{who, occasion}] = takeWords();
		}
}

std::vector<std::string> OpinionReader::takeWords()
{
	std::vector<std::string> words;
	do
	{
		std::string text = takeText(script_, words_.bubble);
		// Only after takeText, which counts lines by their '\n'.
		std::replace(text.begin(), text.end(), '\n', '+');
		words.push_back(std::move(text));
	} while(script_.more());
	return words;
}

void OpinionReader::readThing(const Writer& write)
{
	const std::string name = script_.word("a name");
	const Place place = script_.place();
	std::map<int32_t, Opinion> opinions;
	while(script_.nextIsIndented() && script_.next())
	{
		const int32_t who = script_.character();
		const int32_t reaction = script_.choice("how somebody likes it", words_.degrees);
		// takeWords runs for a repeated character, too, but the first opinion stays.
		if(!opinions.try_emplace(who, Opinion{reaction, takeWords()}).second)
			script_.fail("somebody else");
	}
	for(int32_t who = 1; who <= companions; ++who)
		if(!opinions.contains(who))
			return script_.fail(place, "an opinion of character " + std::to_string(who));
	write(place, name, opinions);
}

const std::vector<std::string>& OpinionReader::sayings(const Place& place, int32_t who, int32_t occasion, size_t least)
{
	std::vector<std::string>& sayings = sayings_[{who, occasion}];
	if(sayings.size() < least)
	{
		script_.fail(place, std::to_string(least) + " things that character " + std::to_string(who) +
								" says on occasion " + std::to_string(occasion));
		// Empty texts fill the gap, so that a caller can index up to `least`.
		sayings.resize(least);
	}
	return sayings;
}
}
