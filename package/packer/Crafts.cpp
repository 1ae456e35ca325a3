/*
 * Gives each craft a number that changes with the texts of its sources. The constructor indexes
 * what may be included, then reads the craft folders, follows their includes through read and
 * folds the collected texts into prints_. After that, fingerprintFor just looks a number up by the
 * ending of a path.
 */
#include "Crafts.h"

#include "SourceText.h"

namespace packing {
namespace {
namespace fs = std::filesystem;

// The values index texts and prints_, so a new craft needs a longer array in both places.
enum Craft
{
	Drawing,
	Sound,
	Saving,
};
using Row = std::pair<std::string_view, Craft>;
constexpr Row folders[] = {{"drawing", Drawing}, {"painters", Drawing}, {"sounds", Sound}, {"saves", Saving}};
constexpr Row endings[] = {{".png", Drawing}, {".jpg", Drawing}, {".mp3", Sound}, {".db", Saving}};
}

Crafts::Crafts(const fs::path& packer)
{
	const fs::path house = packer / "../..";
	for(const fs::path& folder : {packer, house / "engine", house / "Classes"})
		for(const fs::path& file : filesBelow(folder, ""))
			if(file.parent_path() != packer)
				shared_.emplace(file.filename().string(), file);

	std::array<Texts, 3> texts;
	for(const auto& [folder, craft] : folders)
		for(const fs::path& file : filesBelow(packer / folder, ""))
			read(file, texts[craft]);
	for(size_t craft = 0; craft < texts.size(); craft++)
		for(const auto& [file, text] : texts[craft])
			prints_[craft] = prints_[craft] * 31 + std::hash<std::string>()(text);
	std::error_code error;
	if(shared_.empty())
		prints_.fill(static_cast<uint64_t>(fs::last_write_time("/proc/self/exe", error).time_since_epoch().count()));
}

uint64_t Crafts::fingerprintFor(std::string_view path) const
{
	for(const auto& [ending, craft] : endings)
		if(path.ends_with(ending))
			return prints_[craft];
	return 0;
}

void Crafts::read(const fs::path& source, Texts& texts) const
{
	constexpr std::string_view include = "#include \"";
	const auto [place, isNew] = texts.try_emplace(source);
	// Each source is entered before its includes are followed, so headers that include each other
	// end here.
	if(!isNew)
		return;
	place->second = readFile(source).value_or("");
	for(const std::string& line : splitAt(place->second, '\n'))
	{
		if(!line.starts_with(include))
			continue;
		// With `VantoUtil.h` goes `VantoUtil_Text.cpp`, too.
		const std::string name = line.substr(include.size(), line.find('.') - include.size());
		// Foo takes Foo.h, Foo.cpp and Foo_Text.cpp, but not Foobar.cpp. Names with the same
		// beginning stand side by side in the sorted map.
		for(auto file = shared_.lower_bound(name); file != shared_.end() && file->first.starts_with(name); ++file)
			if(const char next = file->first[name.size()]; next == '.' || next == '_')
				read(file->second, texts);
	}
}
}
