#pragma once

#include "Geometry.h"
#include "ScriptCommand.h"
#include "ScriptResources.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

// How somebody takes part in a tea talk.
struct MTG_DEF_CHARA_INFO
{
	// Of the figure's middle, counted from the foot of the room's wall.
	Vec2 pos;
	int zOrder = 0;
	// 0 is none.
	int firstMotion = 0;
	// Where the face is beside what they say.
	bool isLeft = false;
	bool isFlipped = false;
};

// One line of a tea talk, and what happens as it is said.
struct MTG_LINE
{
	int charaId = 0;
	// The card that it teaches; 0 is none.
	int ktId = 0;
	ScriptPassage passage;
};

// A tea talk as its file has it (".vomtg").
struct MTG_FILE
{
	float charaScale = 1;
	// Their paths.
	std::vector<std::string> pictures;
	std::vector<std::string> animations;
	// Sounds and voices.
	ScriptResources resources;
	std::map<int, MTG_DEF_CHARA_INFO> cast;
	// The first one only builds the stage.
	std::vector<MTG_LINE> lines;
	// How a tale ends that doesn't present its cards; 0 for all others.
	int specialKind = 0;

	// By the path below the folder of the tea talks; a name that begins with "gc_" is a memory's. What can't be read
	// has no lines; a file that is cut has those that are whole.
	static MTG_FILE load(std::string_view path);

	// Without a line to say there is nothing to play.
	bool isPlayable() const { return lines.size() > 1; }
};
