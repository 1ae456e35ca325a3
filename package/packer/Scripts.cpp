/*
 * Turns the text scripts below `scripts/` into files of the package. packScripts picks a kind by
 * the script's path, fills the copy's binding into the lines and lets the kind's writer make the
 * bytes. ScriptLists gathers lines about the stored scripts meanwhile, so its lists can only be
 * written after the loop.
 */
#include "Scripts.h"

#include "SourceFiles.h"

#include <algorithm>

namespace packing {
namespace {
const ScriptKind* kindOf(std::string_view name)
{
	const auto* kind = std::find_if(scriptKinds.begin(), scriptKinds.end(), [&](const ScriptKind& candidate) {
		// The slash keeps a longer name that merely begins alike from matching: `talk_data/a` fits
		// `talk_data`, `talk_data2/a` doesn't. An equal name is a kind with a single script, such
		// as `combo_calls`.
		return name == candidate.folder || (name.starts_with(candidate.folder) && name[candidate.folder.size()] == '/');
	});
	return kind == scriptKinds.end() ? nullptr : kind;
}

// What the developers' screens can play: a line for each script, its title and its path below the list's folder.
struct ScriptList
{
	std::string_view scripts;
	std::string_view list;
};
// The first match wins, so `event_data/chara_events/` has to stand before `event_data/`, which
// would take its scripts too.
constexpr std::array scriptLists = {
	ScriptList{"event_data/chara_events/", "event_data/chara_events_path_list.txt"},
	ScriptList{"event_data/", "event_data/main_events_path_list.txt"},
	ScriptList{"kt_meeting/", "kt_meeting/kt_meeting_path_list.txt"},
	ScriptList{"talk_data/quest/", "talk_data/quest_talk_path_list.txt"},
	ScriptList{"talk_data/tutorial/", "talk_data/tutorial_path_list.txt"},
	ScriptList{"talk_data/recipe/", "talk_data/recipe_talk_path_list.txt"},
	ScriptList{"talk_data/facility/", "talk_data/facility_talk_path_list.txt"},
	ScriptList{"enemy_data/enemy_", "blance_debug/enemy_list_index.txt"},
};

class ScriptLists
{
public:
	void add(const std::string& name, std::string_view ending)
	{
		for(const ScriptList& kind : scriptLists)
		{
			if(!name.starts_with(kind.scripts))
				continue;
			const std::string title = name.substr(name.rfind('/') + 1);
			const bool isEnemy = ending == ".voem";
			// `enemy_data/enemy_012` gives the line `012`; `talk_data/quest/a/b` gives
			// `b,quest/a/b.vocht`.
			lists_[kind.list] += isEnemy ? name.substr(kind.scripts.size()) + "\n"
										 : title + "," + name.substr(name.find('/') + 1) + std::string(ending) + "\n";
			return;
		}
	}
	void write(Package& package) const
	{
		for(const auto& [path, lines] : lists_)
			package.addReady({"scripts"}, "zul_data/" + std::string(path), lines);
	}

private:
	// The keys are views of the literals in scriptLists, which outlive the map. A list that got no
	// line has no entry and so no file.
	std::map<std::string_view, std::string> lists_;
};
}

void packScripts(const Source& source, Package& package, Problems& problems)
{
	ScriptLists lists;
	for(const auto& copy : expandFiles(source.folder / "scripts", ".txt", source.lists, problems))
	{
		const std::string name = copy.path.substr(0, copy.path.size() - std::string_view(".txt").size());
		const ScriptKind* kind = kindOf(name);
		if(!kind)
		{
			problems.add({copy.file.string()}, "expected a folder of scripts that the packer knows");
			continue;
		}
		std::vector<SourceLine> lines = readLines(copy.file, problems);
		for(auto& line : lines)
			line.text = fillIn(line.text, copy.binding);
		ScriptReader script(name, copy.file.string(), std::move(lines), problems);
		std::string bytes = kind->write(script, package);
		// Without bytes the script gets neither a file nor a line in a list; what its writer gave
		// to the package itself stays there.
		if(bytes.empty())
			continue;
		package.addReady({copy.file.string()}, "zul_data/" + name + std::string(kind->ending), std::move(bytes));
		lists.add(name, kind->ending);
	}
	lists.write(package);
}
}
