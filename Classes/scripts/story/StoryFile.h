#pragma once

#include "ScriptCommand.h"
#include "ScriptResources.h"

#include <string>
#include <string_view>
#include <vector>

// A story as its file has it (".voevt").
struct STORY_FILE
{
	enum Ending
	{
		Plain = 0,
		White = 1,
		Black = 2,
		Slash = 3,
		Warp = 4,
	};

	// The upper edge of the message window; 0 is the usual one.
	int windowHeight = 0;
	int ending = Plain;
	// The story that follows, or where the chain leads instead.
	std::string nextEvent;
	ScriptResources resources;
	std::vector<int> characters;
	std::vector<std::string> animations;
	std::vector<std::string> speakers;
	std::vector<std::string> enemies;
	// What is said on each, after what happens there.
	std::vector<ScriptPassage> pages;

	// By the path below the folder of the stories. What can't be read has no pages; a file that is cut has those that
	// are whole.
	static STORY_FILE load(std::string_view path);

	// The pictures of the places and of those who appear.
	std::vector<std::string> pictures() const;
};
