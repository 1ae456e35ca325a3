/*
 * Lists the text files below a folder and expands the patterns in their relative paths, so that
 * one file can stand for several.
 */
#include "SourceFiles.h"

#include "SourceText.h"

#include <algorithm>

namespace packing {
std::vector<SourceFile> expandFiles(
	const std::filesystem::path& folder, std::string_view ending, const Lists& lists, Problems& problems)
{
	std::vector<std::filesystem::path> files = filesBelow(folder, ending);
	// `own` must be complete before the first shared file is expanded. With `a.sam` there,
	// `{x=a,b}.sam` adds just `b.sam`.
	std::stable_partition(
		files.begin(), files.end(), [](const auto& file) { return file.string().find('{') == std::string::npos; });
	std::vector<SourceFile> copies;
	std::set<std::string> own;
	for(const auto& file : files)
	{
		const std::string path = file.lexically_relative(folder).string();
		const bool shared = path.find('{') != std::string::npos;
		if(!shared)
			own.insert(path);
		for(auto& copy : expand(path, lists, {}, {file.string()}, problems))
		{
			if(!shared || !own.contains(copy.text))
				copies.push_back({file, std::move(copy.text), std::move(copy.binding)});
		}
	}
	return copies;
}
}
