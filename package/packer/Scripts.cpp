#include "Scripts.h"

#include "SourceFiles.h"

#include <algorithm>

namespace packing {
namespace {
const ScriptKind* kindOf(std::string_view name)
{
	const auto* kind = std::find_if(scriptKinds.begin(), scriptKinds.end(), [&](const ScriptKind& candidate) {
		return name == candidate.folder || (name.starts_with(candidate.folder) && name[candidate.folder.size()] == '/');
	});
	return kind == scriptKinds.end() ? nullptr : kind;
}
}

void packScripts(const Source& source, Package& package, Problems& problems)
{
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
		if(!bytes.empty())
			package.addReady({copy.file.string()}, "zul_data/" + name + std::string(kind->ending), std::move(bytes));
	}
}
}
