/*
 * Chooses a typeface for a text and keeps each one it has opened. A packaged face is found by its
 * path and held in a map; when the standard one can't be had or lacks a character, the system's
 * font files are searched in a fixed order. The callers get plain pointers, which stay good
 * because no opened face is ever released.
 */
#include "Typefaces.h"

#include "Files.h"
#include "Log.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <map>

namespace {
constexpr std::string_view standardFace = "app_fonts/AozoraMinchoMedium.ttf";
constexpr char32_t japaneseSample = U'あ';

// Font files of the system, those that are likely to be Japanese first.
std::vector<std::string> installedFiles()
{
	const char* home = std::getenv("HOME");
	const std::string own = home ? home : "";
	std::vector<std::string> found;
	for(const std::string& folder : {std::string("/usr/share/fonts"), std::string("/usr/local/share/fonts"),
			own + "/.local/share/fonts", own + "/.fonts"})
	{
		// A folder that doesn't exist sets the error, so the loop below is passed over and the
		// next folder has its turn.
		std::error_code error;
		std::filesystem::recursive_directory_iterator entries(
			folder, std::filesystem::directory_options::skip_permission_denied, error);
		for(; !error && entries != std::filesystem::recursive_directory_iterator(); entries.increment(error))
		{
			const std::string ending = entries->path().extension().string();
			if(ending == ".ttf" || ending == ".otf" || ending == ".ttc")
				found.push_back(entries->path().string());
		}
	}
	std::sort(found.begin(), found.end());
	// The partition is stable, so both groups stay in alphabetical order and the same fonts always
	// give the same choice. The capital is left out of the names to match "Mincho" and "mincho"
	// alike.
	std::stable_partition(found.begin(), found.end(), [](const std::string& path) {
		return path.find("incho") != std::string::npos || path.find("othic") != std::string::npos ||
			   path.find("CJK") != std::string::npos;
	});
	return found;
}

// Opened one after the other, as far as a character has to be searched for. Some fonts have an empty shape for what
// they lack; one of those is taken only when no other has the character.
const Typeface* installedWith(char32_t character)
{
	static const std::vector<std::string> paths = installedFiles();
	static std::vector<std::unique_ptr<Typeface>>& faces = *new std::vector<std::unique_ptr<Typeface>>;
	constexpr float anySize = 20;
	const Typeface* empty = nullptr;
	for(size_t i = 0; i < paths.size(); i++)
	{
		// faces[i] belongs to paths[i]. A file that fails to open is kept as null, which holds the
		// two in step and spares a second attempt.
		if(i == faces.size())
			faces.push_back(Typeface::open(paths[i]));
		const unsigned shape = faces[i] ? faces[i]->shape(character) : 0;
		if(shape != 0 && faces[i]->draw(shape, anySize, false).width > 0)
			return faces[i].get();
		if(shape != 0 && !empty)
			empty = faces[i].get();
	}
	return empty;
}
}

const Typeface* typefaces::packaged(std::string_view path)
{
	static auto& faces = *new std::map<std::string, std::unique_ptr<Typeface>, std::less<>>;
	const auto known = faces.find(path);
	if(known != faces.end())
		return known->second.get();
	const std::string place = files::find(path);
	if(place.empty())
	{
		Log::missing(path);
		return nullptr;
	}
	std::unique_ptr<Typeface> face = Typeface::open(place);
	if(!face)
		Log::error(std::string(path) + ": not a font that can be read");
	// A null face is stored too, so a broken file is opened and reported only once.
	return faces.emplace(path, std::move(face)).first->second.get();
}

const Typeface* typefaces::standard()
{
	const Typeface* face = packaged(standardFace);
	return face ? face : installedWith(japaneseSample);
}

const Typeface* typefaces::withCharacter(char32_t character)
{
	const Typeface* face = packaged(standardFace);
	return face && face->shape(character) != 0 ? face : installedWith(character);
}
