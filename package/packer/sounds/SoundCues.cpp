/*
 * Gathers which voice cues the tables ask for, speaker by speaker, with the row that asked for
 * each. One CueReader goes through the three card tables, then every CSV file below the folder,
 * then the bonuses, and what it finds passes through `add`. That keeps the first place it is given
 * for a cue, so the order of the calls decides which row is remembered. `take` moves the result
 * out and therefore comes last.
 */
#include "SoundCues.h"

#include "SourceText.h"
#include "Tables.h"

#include <algorithm>

namespace packing {
namespace {
// Places of the columns that all card tables share.
constexpr size_t codeCell = 3;
constexpr size_t ownerCell = 4;
constexpr size_t keyCell = 5;

// The cue of a card by its voice code and its key: the game builds the file's name by the same rules.
std::string cardCue(const std::string& code, std::string key, bool enemy)
{
	constexpr std::string_view trial = "demo_";
	// Without an underscore `find` gives npos, and the whole key is the first word.
	const std::string first = key.substr(0, key.find('_'));
	if(code == "0")
		return "kt/" + key;
	if(enemy)
		return code;
	// Starts again from the front after each cut, until none is left: `demo_yoshi_demo_2` becomes
	// `yoshi_2`.
	for(size_t at = key.find(trial); code == "d" && at != std::string::npos; at = key.find(trial))
		key.erase(at, trial.size());
	if(code == "j" || code == "d")
		return key;
	// With the key `yatta_02`, `r` gives `kt/yatta` and `rj` gives `yatta`. Any other code gives
	// an empty cue, which `add` drops.
	return code == "r" ? "kt/" + first : code == "rj" ? first : "";
}

// A code other than `0` and `ch` is taken for a file's whole name, hence the `=`.
std::string cheerCue(const std::string& code, const std::string& key)
{
	if(code == "0")
		return "";
	return code == "ch" ? "chkt/" + key : "=" + code;
}

class CueReader
{
public:
	explicit CueReader(const std::filesystem::path& tables) : tables_(tables) {}

	template <class CueOf>
	void readCards(const char* name, CueOf cueOf)
	{
		const std::filesystem::path file = tables_ / name;
		const auto rows = readRows(readFile(file).value_or(""));
		// Row 0 holds the column names.
		for(size_t i = 1; i < rows.size(); i++)
		{
			const auto& cells = rows[i].cells;
			// Shadows belong to nobody and are mute.
			if(cells.size() <= keyCell || cells[ownerCell] == "0")
				continue;
			const bool second = cells[ownerCell] == "sakyo" && cells[keyCell].starts_with("ukyo_");
			add(second ? "ukyo" : cells[ownerCell], cueOf(cells[codeCell], cells[keyCell]),
				{file.string(), rows[i].line});
		}
	}

	void readLines(const std::filesystem::path& file)
	{
		const auto rows = readRows(readFile(file).value_or(""));
		if(rows.empty())
			return;
		const size_t speaker = column(rows[0], "character:file");
		const size_t voice = column(rows[0], "voice:text");
		// `column` gives the number of cells for a name it can't find, so this one test catches
		// either column missing. Tables of other kinds end here.
		if(std::max(speaker, voice) >= rows[0].cells.size())
			return;
		for(size_t i = 1; i < rows.size(); i++)
		{
			const auto& cells = rows[i].cells;
			if(std::max(speaker, voice) >= cells.size() || cells[voice] == "0")
				continue;
			// One line may be spoken by several; each of them gets the cue.
			for(const auto& prefix : splitWords(cells[speaker]))
				add(prefix, cells[voice], {file.string(), rows[i].line});
		}
	}

	// Among the bonuses, pictures are told by words that no voice has. What the twins say bears their names.
	void readBonuses(const std::filesystem::path& file)
	{
		constexpr std::string_view others[] = {"title", "whole", "rough", "icon"};
		const auto rows = readRows(readFile(file).value_or(""));
		for(size_t i = 1; i < rows.size(); i++)
		{
			const auto& cells = rows[i].cells;
			constexpr size_t wordCell = 4;
			if(cells.size() <= wordCell || std::ranges::find(others, cells[wordCell]) != std::end(others))
				continue;
			const std::string& word = cells[wordCell];
			const bool isTwins = cells[0] == "sakyo";
			// The word `ukyo_03` in a row of sakyo goes to `ukyo` as `=ukyo_03`, which `add`
			// shortens to `03`.
			add(isTwins ? word.substr(0, word.find('_')) : cells[0], isTwins ? "=" + word : word,
				{file.string(), rows[i].line});
		}
	}

	SpokenCues take() { return std::move(cues_); }

private:
	static size_t column(const TableRow& head, std::string_view name)
	{
		return static_cast<size_t>(std::find(head.cells.begin(), head.cells.end(), name) - head.cells.begin());
	}

	void add(const std::string& prefix, const std::string& cue, const Place& place)
	{
		// The whole name of a usual voice is that voice.
		const std::string usual = "=" + prefix + "_";
		if(!cue.empty())
			cues_[prefix].emplace(cue.starts_with(usual) ? cue.substr(usual.size()) : cue, place);
	}

	// Only a reference: the path must outlive the reader.
	const std::filesystem::path& tables_;
	SpokenCues cues_;
};
}

SpokenCues readSpokenCues(const std::filesystem::path& tables)
{
	CueReader reader(tables);
	reader.readCards("kt_master.csv", [](const auto& code, const auto& key) { return cardCue(code, key, false); });
	reader.readCards("enemy_kt_master.csv", [](const auto& code, const auto& key) { return cardCue(code, key, true); });
	reader.readCards("cheering_kt_master.csv", cheerCue);
	for(const auto& file : filesBelow(tables, ".csv"))
		reader.readLines(file);
	reader.readBonuses(tables / "oma" / "[character]_om.csv");
	return reader.take();
}
}
