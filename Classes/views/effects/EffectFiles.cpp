/*
 * Turns the names of effects into paths to load from and asks for the files on the way. A name
 * that isSafeName refuses yields an empty path; an accepted one is requested first and then
 * resolved. For a ".sam" path the picture of its sheet is requested too.
 */
#include "EffectFiles.h"

#include "Files.h"
#include "GameFiles.h"
#include "Log.h"
#include "VantoStringParser.h"

namespace {
constexpr std::string_view timelineFolder = "voeft/";
}

std::string EffectFiles::fetch(std::string_view name)
{
	if(!GameFiles::isSafeName(name))
	{
		Log::error("no effect can have this name: " + std::string(name));
		return {};
	}
	GameFiles::downLoadResource(name, GameFiles::Effects);
	const std::string path = GameFiles::getResourceFullPath(name, GameFiles::Effects);
	if(path.ends_with(".sam"))
		downLoadVormanthicData(VantoStringParser::replaceSomeChara(path, ".sam", ".plist"));
	return path;
}

std::string EffectFiles::fetchTimelineAnimation(std::string_view name)
{
	return fetch(std::string(timelineFolder) + std::string(name) + ".sam");
}

std::string EffectFiles::fetchTimelineImage(std::string_view name)
{
	const std::string path = fetch(std::string(timelineFolder) + std::string(name));
	// An empty path means the name was refused, so only an accepted but missing file is tried
	// again under its bare name.
	return path.empty() || files::exists(path) ? path : fetch(name);
}

void downLoadVormanthicData(std::string_view path)
{
	const std::string folder = files::writable() + GameFiles::createZulDataPath("/Effects/");
	const std::string picture = VantoStringParser::replaceSomeChara(path, ".plist", ".png");
	// The folder must be the start of the path, because its length is what gets cut off to recover
	// the name.
	if(!picture.starts_with(folder))
		return;
	const std::string_view name = std::string_view(picture).substr(folder.size());
	if(GameFiles::isSafeName(name))
		GameFiles::downLoadResource(name, GameFiles::Effects);
}
