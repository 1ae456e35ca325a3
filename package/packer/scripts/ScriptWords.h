#pragma once

#include <span>
#include <string_view>

// A command as scripts in the package are written with it. What it does stands in the table of whoever plays the script
// in the game, under the same code; one that is missing there is named in the game's log.
struct ScriptWord
{
	std::string_view code;
	// What it takes, a letter each. In all scripts:
	//   n a number, h one with decimals or seconds, - a number that the game doesn't read, 0 to 9 that number,
	//   i a picture, a an animation, s a sound, v a voice, m an enemy, each by name,
	//   k a colour, E eyes and M a mouth by their words.
	// In effects: p a place (eight numbers), z a size (six numbers).
	// In stories: b a music, c white, black or red, o a character on the stage, t anything there, x a mark of emotion,
	// A how something appears. Tea talks have the same letters.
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

// What a line of a talk may do beside its words.
inline constexpr ScriptWord talks[] = {
	{"SPR", "i"},
	{"SOE", "nn"},
	{"PVO", "vnh"},
	{"PSE", "nh"},
	{"SKS", "n"},
	{"CEM", "n"},
	{"FAC", "EM"},
	{"CNT", ""},
};

inline constexpr ScriptWord stories[] = {
	// Pictures.
	{"SPR", "innnntAn"},
	{"BGI", "in"},
	{"BGC", "khh"},
	{"CHI", "it"},
	{"MAP", "nnnn----tn"},
	{"RMT", "tn"},
	{"SPK", "n"},
	{"RFS", ""},
	{"FIN", "1thh"},
	{"FOT", "0thh"},
	{"FFL", "thhhh"},
	{"FAR", "tnnnnn"},
	{"MVR", "tnnnnnn"},
	{"STO", "thnn"},
	{"RTO", "thn"},
	{"CHC", "tk"},
	{"CLT", "tkhh"},
	{"CFC", "tk"},
	{"MTO", "thhnn"},
	{"MAD", "thhnn"},
	{"FLP", "tn"},
	// Scenes and sounds.
	{"PSE", "shn"},
	{"PBG", "b"},
	{"SSE", "s"},
	{"PBM", "n"},
	{"SBM", "n"},
	{"CBM", "b"},
	{"PVO", "vhh"},
	{"SOE", "nn"},
	{"TAC", "t"},
	{"SAN", "tnn"},
	// Characters.
	{"CHA", "onnnAnn"},
	{"ENE", "mnnntn"},
	{"CCH", "onnnAnn"},
	{"NCH", "onnnAnn"},
	{"SFC", "onnnAnn"},
	{"PFL", "annnnnhntn"},
	{"CHE", "oEn"},
	{"CHM", "oMn"},
	{"CBD", "on"},
	{"CCF", "oEM"},
	{"SCF", "oEM"},
	{"NCF", "oEM"},
	{"CEM", "onn"},
	{"RCE", "o"},
	{"ULC", "o"},
	{"RLC", "o"},
	{"SEZ", "tn"},
	{"FCS", "t"},
	{"SCP", "onh"},
	{"CHB", "on"},
	{"SVI", "tn"},
	{"EME", "xnnnhn"},
	// The page and the screen.
	{"LBS", "n"},
	{"STP", "tnnnnn"},
	{"ABP", "tnnnn"},
	{"NMW", ""},
	{"SKS", "h"},
	{"FFI", "1chnn"},
	{"FFO", "0chnn"},
	{"FWT", "n"},
	{"FTX", "-nnnk"},
	{"FFT", ""},
	{"SFR", "ohh"},
	{"RSF", "ohh"},
	{"SPF", "on"},
	{"FWN", "nhh"},
	{"CRT", "onn"},
	{"CHO", ""},
	{"IFF", "n"},
	{"DSS", ""},
	{"PEF", "nnnn-hnk"},
	{"CHF", "oEM"},
	{"SOP", "tn"},
};

inline constexpr ScriptWord teaTalks[] = {
	// Things, by their number on the stage.
	{"SPR", "innnntAn"},
	{"FIN", "1thh"},
	{"FOT", "0thh"},
	{"FFL", "thhhh"},
	{"FAT", "thhn"},
	{"MTO", "thhnn"},
	{"MAB", "thhnnn"},
	{"MAD", "thhnn"},
	{"STO", "thnn"},
	{"RTO", "thn"},
	{"FLP", "tn"},
	{"TAC", "t"},
	{"SEZ", "tn"},
	{"RMT", "tn"},
	{"SVI", "tn"},
	{"CHC", "tkn"},
	{"PFL", "annnnnhntn"},
	{"FFP", "tn"},
	{"PPF", "tn"},
	// Those who talk.
	{"CHA", "onn---n"},
	{"MTN", "onhnn"},
	{"SCM", "on"},
	{"CHF", "oEMn"},
	{"CHH", "on"},
	{"CSH", "onnnn"},
	{"SST", "on"},
	{"CMC", "okn"},
	{"CDI", "on"},
	{"EME", "xnnnhn"},
	// The room, sounds, and what is found there.
	{"CBG", "n"},
	{"FFI", "1chnn"},
	{"FFO", "0chnn"},
	{"CLY", "kn"},
	{"CLC", "n"},
	{"PSE", "shn"},
	{"SSE", "s"},
	{"PBG", "b"},
	{"PBM", "n"},
	{"SBM", "n"},
	{"PVO", "v-h"},
	{"IST", "nnnh"},
	// What is said.
	{"FAC", "EM"},
	{"CEM", "n"},
	{"CNT", ""},
	{"FIC", ""},
	{"DSS", ""},
	{"SKS", "n"},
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
