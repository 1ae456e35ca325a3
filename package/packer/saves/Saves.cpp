#include "Families.h"
#include "Files.h"
#include "SavedValue.h"
#include "SourceText.h"
#include "VantoDBUtil.h"
#include "VantoUtil.h"

#include <mutex>
#include <unistd.h>

// Whole saves at a point of the story, which the game can put in the place of a player's. They are written by the
// game's own code, so that they are what it reads.

namespace packing {
namespace {
constexpr std::string_view after = "after";

// What one text says, with the texts that it follows.
struct SaveText
{
	std::vector<SavedValue> values;
	std::string source;
	bool isWhole = false;
};

// Each save is read once, also when others follow it.
class SaveTexts
{
public:
	SaveTexts(const Source& source, Problems& problems)
		: folder_(source.folder / "saves"), lists_(source.lists), problems_(problems)
	{}

	// Null when there is no such text, or when it would follow itself.
	const SaveText* find(const std::string& name)
	{
		const auto [save, isNew] = saves_.try_emplace(name);
		const std::filesystem::path file = folder_ / (name + ".txt");
		if(isNew && std::filesystem::exists(file))
		{
			for(const SourceLine& line : readLines(file, problems_))
				for(const Expansion& copy : expand(line.text, lists_, {}, line.place, problems_))
					read(copy.text, line.place, save->second);
			save->second.isWhole = true;
		}
		return save->second.isWhole ? &save->second : nullptr;
	}

private:
	void read(const std::string& text, const Place& place, SaveText& save)
	{
		const std::vector<std::string> words = splitWords(text);
		if(words.size() == 2 && words[0] == after)
		{
			if(const SaveText* before = find(words[1]); before && save.source.empty())
				save = *before;
			else
				problems_.add(place, "expected `after NAME` as the first line, with another save's name");
			return;
		}
		if(auto value = readSavedValue(words))
			save.values.push_back(std::move(*value));
		else
			problems_.add(place, "expected `KEY NUMBER`, `KEY TEXT`, `KEY bits:1,2` or `KEY name=value…`");
		save.source += text + "\n";
	}

	std::filesystem::path folder_;
	const Lists& lists_;
	Problems& problems_;
	std::map<std::string, SaveText> saves_;
};

// The game has one save at a time, in one folder.
std::string makeSave(const std::vector<SavedValue>& values)
{
	static std::mutex one;
	const std::lock_guard lock(one);
	std::string folder = (std::filesystem::temp_directory_path() / "pack-save-XXXXXX").string();
	if(!mkdtemp(folder.data()))
		return {};
	const std::string before = files::writable();
	files::setWritable(folder);
	for(const SavedValue& value : values)
		VantoUtil::setValueToUserDefault(value.key, value.value, value.kind);
	std::string bytes = VantoDBUtil::readSaveFile();
	files::setWritable(before);
	std::error_code ignored;
	std::filesystem::remove_all(folder, ignored);
	return bytes;
}
}

void packSaves(const Source& source, Package& package, Problems& problems)
{
	SaveTexts saves(source, problems);
	for(const auto& file : filesBelow(source.folder / "saves", ".txt"))
	{
		const std::string name = file.stem().string();
		if(const SaveText* save = saves.find(name))
			package.add({file.string()}, "conf/" + name + ".db", save->source,
				[values = save->values] { return makeSave(values); });
	}
}
}
