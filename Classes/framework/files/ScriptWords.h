#pragma once

#include <span>
#include <string_view>

// A command as scripts in the package are written with it. The packer writes by this table what the game's players of
// scripts read.
struct ScriptWord
{
	std::string_view code;
	// What it takes, a letter each:
	//   n a number, h one with decimals or seconds, - a number that the game doesn't read,
	//   p a place (eight numbers), z a size (six numbers), a an animation and i a picture by name.
	std::string_view arguments;
};

namespace scriptWords {
inline constexpr ScriptWord effects[] = {
	{"SPR", "ipnnnn"},
	{"PEF", "apnnnn"},
	{"CSP", "pnnnn"},
	{"DOB", "pnnn"},
	{"FIN", "-nhnn"},
	{"FOT", "-nhnn"},
	{"FFL", "nhhhnn"},
	{"MTO", "nhn-pn"},
	{"MTF", "nhnhpn"},
	{"BZF", "nhnnnhpn"},
	{"BZT", "nhnnn-pn"},
	{"CHC", "nnnnn"},
	{"CCL", "nnn"},
	{"RTO", "nhnn"},
	{"RTV", "nhpn"},
	{"STO", "nhzn"},
	{"CEF", ""},
	{"RMT", "h"},
	{"HTR", ""},
	{"RIG", "n"},
	{"HTD", ""},
	{"SPS", "nhhnp"},
	{"SAN", "nhh"},
	{"FLP", "nn"},
	{"TBC", "hn"},
	{"ZTG", "n"},
	{"SOE", "nn"},
	{"FHI", "nn"},
	{"TRC", "nnnnn"},
	{"HEF", ""},
	{"TWT", ""},
};
}

// Null for a word that the table doesn't have.
constexpr const ScriptWord* findScriptWord(std::span<const ScriptWord> words, std::string_view code)
{
	for(const ScriptWord& word : words)
		if(word.code == code)
			return &word;
	return nullptr;
}
