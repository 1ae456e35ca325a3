/*
 * Reads sheets, property lists that name the frames of a picture, and finds frames by name.
 * Loading parses the file, has TextureCache load the picture, and keeps the sheet only if all its
 * frames are valid; later loads just count another user. A lookup goes from the latest sheet to
 * the earliest, so the order of loading decides between equal names. All of it lives in one State,
 * which clear empties.
 */
#include "SheetCache.h"

#include "Files.h"
#include "Log.h"

#include <pugixml.hpp>

#include <cstdlib>
#include <set>
#include <unordered_map>

namespace {
struct Sheet
{
	std::string path;
	int users = 0;
	Ref<Texture> texture;
	std::unordered_map<std::string, Rect> frames;
};

// "{{x,y},{w,h}}"
std::optional<Rect> readRect(const char* text)
{
	float numbers[4] = {};
	for(float& number : numbers)
	{
		// Braces, commas and spaces are skipped alike, so "{{2,4},{30,40}}" gives 2, 4, 30, 40.
		while(*text == '{' || *text == ',' || *text == ' ' || *text == '}')
			text++;
		char* end = nullptr;
		number = std::strtof(text, &end);
		// Written as a negated range so that it refuses NaN, too. An unmoved `end` means that
		// there was no number.
		if(end == text || !(number >= 0 && number < 1e5f))
			return {};
		text = end;
	}
	return Rect{numbers[0], numbers[1], numbers[2], numbers[3]};
}

// What follows a key in a property list's dictionary.
pugi::xml_node valueOf(pugi::xml_node dictionary, std::string_view key)
{
	// Keys and values are siblings that alternate, so the value is the node after its key. A
	// missing key gives an empty node, from which further lookups give empty ones again.
	for(pugi::xml_node node = dictionary.child("key"); node; node = node.next_sibling("key"))
		if(node.child_value() == key)
			return node.next_sibling();
	return {};
}

// Answers what is wrong, or nothing.
std::string readFrames(Sheet& sheet, pugi::xml_node frames)
{
	const Rect whole = Frame::whole(sheet.texture).rect;
	for(pugi::xml_node key = frames.child("key"); key; key = key.next_sibling("key"))
	{
		const std::string name = key.child_value();
		const std::optional<Rect> rect = readRect(key.next_sibling("string").child_value());
		if(!rect || rect->width == 0 || rect->height == 0)
			return "the frame " + name + " has no rectangle";
		if(rect->x + rect->width > whole.width || rect->y + rect->height > whole.height)
			return "the frame " + name + " reaches beyond the picture";
		// Of two frames with the same name in a sheet the first stays.
		sheet.frames.emplace(name, *rect);
	}
	return sheet.frames.empty() ? "no frames" : "";
}

std::string pictureOf(pugi::xml_node root)
{
	return valueOf(valueOf(root, "metadata"), "textureFileName").child_value();
}

// Answers what is wrong, or nothing. A missing picture has told of itself.
std::string readSheet(Sheet& sheet)
{
	const std::string bytes = files::read(sheet.path);
	pugi::xml_document document;
	const pugi::xml_parse_result result = document.load_buffer(bytes.data(), bytes.size());
	if(!result)
		return result.description();
	const pugi::xml_node root = document.child("plist").child("dict");
	const std::string picture = pictureOf(root);
	if(picture.empty())
		return "not a sheet: no textureFileName";
	sheet.texture = TextureCache::shared().load(files::beside(sheet.path, picture));
	if(!sheet.texture)
		return "its picture " + picture + " can't be had";
	return readFrames(sheet, valueOf(root, "frames"));
}
}

struct SheetCache::State
{
	// In the order in which they were loaded.
	std::vector<Sheet> sheets;
	// Sheets that failed to load, so that they aren't read and reported again until the cache is
	// cleared.
	std::set<std::string, std::less<>> broken;

	auto find(std::string_view path)
	{
		return std::find_if(sheets.begin(), sheets.end(), [&](const Sheet& sheet) { return sheet.path == path; });
	}
};

Frame Frame::whole(Ref<Texture> texture)
{
	if(!texture)
		return {};
	// Measured before the texture is moved into the answer.
	const Rect all = {0, 0, static_cast<float>(texture->width()), static_cast<float>(texture->height())};
	return {std::move(texture), all};
}

SheetCache& SheetCache::shared()
{
	static SheetCache cache;
	return cache;
}

// Never taken down, as the textures in it.
SheetCache::State& SheetCache::state() const
{
	static State& state = *new State;
	return state;
}

void SheetCache::load(std::string_view path)
{
	const auto known = state().find(path);
	if(known != state().sheets.end())
	{
		known->users++;
		// Moves the sheet to the end, so that its frames win again: loading A with A, B, C held
		// leaves B, C, A.
		std::rotate(known, known + 1, state().sheets.end());
		return;
	}
	if(path.empty() || state().broken.contains(path))
		return;
	// A missing file isn't noted as broken, so a later call looks for it again.
	if(!files::exists(path))
		return Log::missing(path);

	Sheet sheet;
	sheet.path = path;
	sheet.users = 1;
	const std::string problem = readSheet(sheet);
	if(problem.empty())
		state().sheets.push_back(std::move(sheet));
	else
	{
		state().broken.emplace(path);
		Log::error(std::string(path) + ": " + problem);
	}
}

void SheetCache::expect(const std::vector<std::string>& paths)
{
	std::vector<std::string> pictures;
	for(const std::string& path : paths)
	{
		if(!path.ends_with(".plist"))
		{
			pictures.push_back(path);
			continue;
		}
		pugi::xml_document document;
		// Sheets already held or missing leave the text empty; that doesn't parse, so they add no
		// picture.
		const std::string bytes = holds(path) || !files::exists(path) ? "" : files::read(path);
		if(document.load_buffer(bytes.data(), bytes.size()))
			pictures.push_back(files::beside(path, pictureOf(document.child("plist").child("dict"))));
	}
	TextureCache::shared().expect(pictures);
}

void SheetCache::release(std::string_view path)
{
	// Unknown paths are ignored. The last user's release removes the sheet, while frames already
	// handed out keep their own reference to the texture.
	const auto known = state().find(path);
	if(known != state().sheets.end() && --known->users == 0)
		state().sheets.erase(known);
}

bool SheetCache::holds(std::string_view path) const
{
	return state().find(path) != state().sheets.end();
}

std::optional<Frame> SheetCache::frame(std::string_view name) const
{
	const std::string key(name);
	const std::vector<Sheet>& sheets = state().sheets;
	for(auto sheet = sheets.rbegin(); sheet != sheets.rend(); ++sheet)
	{
		const auto found = sheet->frames.find(key);
		if(found != sheet->frames.end())
			return Frame{sheet->texture, found->second};
	}
	return {};
}

Frame SheetCache::frameOrFile(std::string_view name) const
{
	const std::optional<Frame> known = frame(name);
	// A name that no sheet knows is taken as the path of a picture; if that can't be loaded, the
	// frame is empty.
	return known ? *known : Frame::whole(TextureCache::shared().load(name));
}

// Drops the sheets whatever their count of users, and gives broken ones another chance.
void SheetCache::clear()
{
	state().sheets.clear();
	state().broken.clear();
}
