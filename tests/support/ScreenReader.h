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

// Texts that the window or a picture's edge cuts off, and those on which another text lies, a line for each. What has
// scrolled out of a list is no flaw, nor is a faint text behind others.
std::vector<std::string> illegible(Node& root, const Rect& visibleArea);

// Whether somebody who looks at the screen finds the node: faded in, its middle inside the window and its list, and
// without a full colour or picture in front of it.
bool isSeen(const Node& node, Node& root, const Rect& visibleArea);
// Whether one node is the other or somewhere below it.
bool isWithin(const Node& part, const Node& whole);
// Whether one node is drawn over the other, and so is the first to be touched. What lies within it isn't in front of
// it.
bool isInFrontOf(const Node& one, const Node& other);

// A line break becomes the two signs \n.
std::string inOneLine(std::string text);
}
