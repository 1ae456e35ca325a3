/*
 * Reads a story's file into a STORY_FILE and lists the pictures that the story needs. load takes
 * the fields one after another from a single reader, so their order here is the order in the file,
 * and moving one read would shift all that follow.
 */
#include "StoryFile.h"

#include "CharaManager.h"
#include "GameFiles.h"
#include "Log.h"
#include "VantoUtil.h"

#include <algorithm>

std::vector<std::string> STORY_FILE::pictures() const
{
	std::vector<std::string> pictures = resources.pictures();
	for(const int charaId : characters)
		pictures.push_back(CharaManager::createFullCharaImagePath(CharaManager::getCharaPrefixFromId(charaId)));
	return pictures;
}

STORY_FILE STORY_FILE::load(std::string_view path)
{
	STORY_FILE story;
	std::string bytes = GameFiles::getGameData(path, GameFiles::Stories);
	// A missing file was already told.
	if(bytes.empty())
		return story;
	ByteReader file(std::move(bytes));
	// Every story has the page that it begins with.
	const int pageCount = std::max(file.i32(), 1);
	story.windowHeight = file.i32();
	story.ending = file.i32();
	story.nextEvent = file.text();
	// A single letter is no name.
	if(VantoUtil::getUTF8Strlen(story.nextEvent) < 2)
		story.nextEvent.clear();
	story.resources.images = readNames(file);
	for(const std::string& name : readNames(file))
		story.resources.sounds.push_back(soundPathOf(name));
	story.resources.voices = readNames(file);
	for(const std::string& id : readNames(file))
		story.characters.push_back(VantoUtil::toInt(id));
	story.animations = readNames(file);
	story.speakers = readNames(file);
	story.enemies = readNames(file);
	// A page that fails to read is left out, and the loop ends once the reader is no longer good.
	// The shortfall then shows in the count below.
	for(int i = 0; i < pageCount && file.good(); ++i)
		if(ScriptPassage page; page.read(file))
			story.pages.push_back(std::move(page));
	if(std::ssize(story.pages) < pageCount)
		Log::error(std::string(path) + " ends too early");
	return story;
}
