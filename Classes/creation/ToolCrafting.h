#pragma once

#include <string>
#include <vector>

// A spirit tool is given, placed or copied when it is there, or when it can be made from what is there; tools that it
// takes on the way are made, too.
struct ToolCrafting
{
	// A copy never takes the tool itself.
	static bool isPossible(int toolId, bool isCopy);
	// Takes it from the stock, or what it is made of. Answers a line for each thing that was used up when tools had to
	// be made on the way.
	static std::vector<std::string> consume(int toolId);
	// No more of it can be held, with what lies in the creation room.
	static bool isFull(int toolId);
	// One more of it is there afterwards. When it is full, nothing is used up.
	static std::vector<std::string> copy(int toolId);
};
