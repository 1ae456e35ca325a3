/*
 * Turns a folder of texts into a package in two steps: a plan in memory, then the making of the
 * files. planPackage reads the shared lists once, hands them to one family after the other and
 * lets the package check its references; packContent goes on to makePackage only when there are no
 * problems.
 */
#include "Families.h"

#include "Recipes.h"
#include "SourceText.h"
#include "Workshop.h"

namespace packing {
namespace {
using Family = void (*)(const Source& source, Package& package, Problems& problems);

constexpr Family families[] = {
	packPictures,
	packAnimations,
	packFonts,
	packSounds,
	packTables,
	packScripts,
	packSaves,
	packFiles,
};
}

Package planPackage(const std::filesystem::path& folder, Problems& problems)
{
	Package package;
	std::error_code error;
	if(!std::filesystem::is_directory(folder, error))
	{
		problems.add({folder.string()}, "expected the folder with the content's texts");
		return package;
	}
	const Source source = {folder, readLists(folder / "pictures", problems)};
	// A family may name files that a later one adds, so the check waits until all have run.
	for(const auto family : families)
		family(source, package, problems);
	package.check(problems);
	return package;
}

bool packContent(const std::filesystem::path& folder, const std::filesystem::path& out, Problems& problems)
{
	const Package package = planPackage(folder, problems);
	if(!problems.none())
		return false;
	return makePackage(package, folder / "packer", out);
}

void packFiles(const Source& source, Package& package, Problems& problems)
{
	const std::filesystem::path folder = source.folder / "files";
	for(const auto& file : filesBelow(folder, ""))
	{
		const auto content = readFile(file);
		if(content)
			package.addReady({file.string()}, file.lexically_relative(folder).string(), *content);
		else
			problems.add({file.string()}, "expected a file that can be read");
	}
}
}
