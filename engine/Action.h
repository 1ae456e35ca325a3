#pragma once

#include "Geometry.h"

#include <functional>
#include <memory>
#include <vector>

class Node;

// Something that a node does over time.
class Action
{
public:
	virtual ~Action() = default;
	// Begins from the node as it is now. May come again when the action is part of a loop.
	virtual void start(Node&) {}
	// Goes on by some seconds. Answers how many of them it had no use for once it is done, and a negative number as
	// long as it isn't.
	virtual double step(Node& node, double seconds) = 0;
	// Ended before its time, perhaps from within its own step; what it holds does nothing more after that.
	virtual void stop() {}
	// Seconds from start to end; infinite for loops.
	virtual double length() const { return 0; }
};

using ActionPtr = std::unique_ptr<Action>;

// Lengths are in seconds. An action of length 0 reaches its exact end on its first step. 0.2 s are exactly 12 steps.
namespace action {
ActionPtr wait(float seconds);
ActionPtr moveTo(float seconds, Vec2 position);
ActionPtr moveBy(float seconds, Vec2 distance);
ActionPtr scaleTo(float seconds, float x, float y);
ActionPtr rotateTo(float seconds, float degrees);
ActionPtr rotateBy(float seconds, float degrees);
// From the opacity that the node has when it starts.
ActionPtr fadeTo(float seconds, int opacity);
ActionPtr tintTo(float seconds, Colour colour);
// A cubic Bézier curve, all points counted from where the node stands at the start.
ActionPtr bezierBy(float seconds, Vec2 control1, Vec2 control2, Vec2 end);
ActionPtr call(std::function<void()> what);
ActionPtr show();
ActionPtr hide();
// Takes the node from its parent and ends it.
ActionPtr remove();

ActionPtr sequence(std::vector<ActionPtr> actions);
ActionPtr together(std::vector<ActionPtr> actions);
ActionPtr forever(ActionPtr action);
// Slow at the start, at the end, or at both; the rate is the power of the curve.
ActionPtr easeIn(ActionPtr action, float rate);
ActionPtr easeOut(ActionPtr action, float rate);
ActionPtr easeInOut(ActionPtr action, float rate);

// sequence(wait(1), fadeTo(0.2f, 0), remove()): lists of actions can't hold what only moves.
template <class... Actions>
requires(std::convertible_to<Actions, ActionPtr>&&...) ActionPtr sequence(Actions... actions)
{
	std::vector<ActionPtr> list;
	list.reserve(sizeof...(actions));
	(list.push_back(std::move(actions)), ...);
	return sequence(std::move(list));
}

template <class... Actions>
requires(std::convertible_to<Actions, ActionPtr>&&...) ActionPtr together(Actions... actions)
{
	std::vector<ActionPtr> list;
	list.reserve(sizeof...(actions));
	(list.push_back(std::move(actions)), ...);
	return together(std::move(list));
}
}
