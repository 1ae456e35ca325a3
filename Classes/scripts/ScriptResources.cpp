/*
 * Turns the numbers and names by which scripts call their pictures, sounds and voices into paths,
 * and loads the files ahead for a view. Numbers count from 1, and an empty entry stands for
 * nothing: it yields no path and isn't loaded, but keeps its position, so that the numbers after
 * it still fit.
 */
#include "ScriptResources.h"

#include "GameFiles.h"
#include "VantoUtil.h"
#include "View.h"

namespace {
std::string pathOf(const std::vector<std::string>& names, int number, GameFiles::ResourceKind kind)
{
	const std::string name = entryOf(names, number);
	return name.empty() ? name : GameFiles::getResourceFullPath(name, kind);
}
}

std::string entryOf(const std::vector<std::string>& list, int number)
{
	// Number 1 gives the first entry; 0, negative numbers and those past the end give "".
	return number > 0 && number <= std::ssize(list) ? list[static_cast<size_t>(number) - 1] : "";
}

std::vector<std::string> readNames(ByteReader& file)
{
	return VantoUtil::splitString(file.text(), "+");
}

std::string soundPathOf(const std::string& name)
{
	// The beginning only chooses the folder and stays in the name: "se_be01" becomes
	// "Sounds/se/bt_eft/se_be01".
	const std::string_view folder = name.starts_with("se_be")   ? "Sounds/se/bt_eft/"
									: name.starts_with("se_ev") ? "Sounds/se/evt/"
																: "Sounds/se/";
	return std::string(folder) + name;
}

std::vector<std::string> ScriptResources::pictures() const
{
	std::vector<std::string> paths;
	// Empty names are left out, so positions in the result may differ from the script's numbers.
	for(const std::string& name : images)
		if(!name.empty())
			paths.push_back(GameFiles::getResourceFullPath(name, GameFiles::Images));
	return paths;
}

void ScriptResources::holdBy(View& view) const
{
	expect(pictures());
	const auto holdAll = [&](const std::vector<std::string>& names, GameFiles::ResourceKind kind) {
		for(const std::string& name : names)
		{
			if(name.empty())
				continue;
			GameFiles::downLoadResource(name, kind);
			view.hold(GameFiles::getResourceFullPath(name, kind));
		}
	};
	holdAll(images, GameFiles::Images);
	holdAll(sounds, GameFiles::Sounds);
	holdAll(voices, GameFiles::Voices);
}

std::string ScriptResources::image(int number) const
{
	return pathOf(images, number, GameFiles::Images);
}

std::string ScriptResources::sound(int number) const
{
	return pathOf(sounds, number, GameFiles::Sounds);
}

std::string ScriptResources::voice(int number) const
{
	return pathOf(voices, number, GameFiles::Voices);
}
