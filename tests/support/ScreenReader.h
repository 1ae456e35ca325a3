#pragma once

#include "Geometry.h"

#include <string>
#include <vector>

class Node;

// Reads what stands on the screen as text.
namespace screen {
// The visible nodes in drawing order, indented: class, tag, z, centre and size in the scene's points, the opacity with
// which it is seen, and the text or the picture's name. `fromStage` leads from the stage's points to the scene's.
std::string tree(const Node& root, const Transform& fromStage);

// A text that can be read: neither faded out, nor outside the window or a list, nor behind a full colour.
struct Text
{
	std::string text;
	Node* label = nullptr;
	Rect place;
};
// From top to bottom, from left to right.
std::vector<Text> texts(Node& root, const Rect& visibleArea);

// A line break becomes the two signs \n.
std::string inOneLine(std::string text);
}
