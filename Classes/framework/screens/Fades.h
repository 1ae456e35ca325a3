#pragma once

#include "Action.h"
#include "Geometry.h"

#include <functional>

class Node;

// When and how fast something changes: fadeIn(label, {.seconds = 0.3f, .delay = 1}).
struct Timing
{
	float seconds = 0.2f;
	float delay = 0;
	// What comes at its end.
	std::function<void()> then = {};
};

// From whatever it is now. A node that is to appear begins with `.opacity = 0`.
void fadeTo(Node* node, int opacity, Timing timing = {});
void fadeIn(Node* node, Timing timing = {});
void fadeOut(Node* node, Timing timing = {});
// Afterwards it goes for good.
void fadeAway(Node* node, Timing timing = {});
// Afterwards it is hidden; `showAgain` is the way back. Each of them ends the other: what began last counts.
void fadeAndHide(Node* node, Timing timing = {});
void showAgain(Node* node, Timing timing = {});
// To a place in logical points.
void moveTo(Node* node, Vec2 place, Timing timing = {});
// Any action after a while; without one at once.
void runAfter(Node* node, float delay, ActionPtr action);
ActionPtr afterWait(float delay, ActionPtr action);
