/*
 * Command line of the packer: it either packs a source folder into an output folder or draws a
 * contact sheet of the pictures chosen by a prefix. Both ways print the problems found and turn
 * the result into the exit code.
 */
#include "ContactSheet.h"
#include "Families.h"

#include <cstdio>
#include <string>
#include <vector>

namespace {
constexpr const char* usage = "usage: packer SOURCE_FOLDER OUT_FOLDER\n"
							  "       packer --contact PREFIX OUT.png [SOURCE_FOLDER]\n";

// Recipes with faults are named and left out, so that one family can be looked at while another is being written.
int contact(const std::string& prefix, const std::string& out, const std::filesystem::path& source)
{
	packing::Problems problems;
	const packing::Lists lists = packing::readLists(source / "pictures", problems);
	const packing::Recipes recipes = packing::readRecipes(source / "pictures", lists, problems);
	problems.print();
	const size_t count = packing::drawContactSheet(recipes, prefix, out);
	std::printf("%zu pictures\n", count);
	// A prefix that yields no picture counts as failure.
	return count > 0 ? 0 : 1;
}

int pack(const std::string& source, const std::string& out)
{
	packing::Problems problems;
	const bool made = packing::packContent(source, out, problems);
	problems.print();
	return made ? 0 : 1;
}
}

int main(int count, char** words)
{
	const std::vector<std::string> arguments(words + 1, words + count);
	if((arguments.size() == 3 || arguments.size() == 4) && arguments[0] == "--contact")
		return contact(arguments[1], arguments[2], arguments.size() == 4 ? arguments[3] : "package");
	// The dash test sends a mistyped option to the usage text instead of taking it for a folder.
	if(arguments.size() == 2 && !arguments[0].starts_with('-'))
		return pack(arguments[0], arguments[1]);
	std::fputs(usage, stderr);
	return 1;
}
