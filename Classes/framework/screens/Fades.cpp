/*
 * Builds timed changes of opacity and place and starts them on a node. Fades, removal and moves go
 * through play, which appends the callback and puts the delay in front. Hiding and showing again
 * go through turn, where both share one number so that they replace each other.
 */
#include "Fades.h"

#include "Node.h"
#include "ViewHelper.h"

namespace {
void play(Node* node, Timing& timing, ActionPtr change)
{
	// The callback is moved out of the caller's timing, so one Timing serves a single play.
	if(timing.then)
		change = action::sequence(std::move(change), action::call(std::move(timing.then)));
	runAfter(node, timing.delay, std::move(change));
}

// To being seen or hidden. A node does one of them at a time.
void turn(Node* node, const Timing& timing, bool isSeen)
{
	constexpr int turning = 1;
	const auto begin = [=] {
		// Show comes before the fade in and hide after the fade out; the other way round neither
		// fade would be seen.
		ActionPtr change = isSeen ? action::sequence(action::show(), action::fadeTo(timing.seconds, 255))
								  : action::sequence(action::fadeTo(timing.seconds, 0), action::hide());
		node->run(action::sequence(std::move(change), action::call(timing.then)), turning);
	};
	// The numbered run starts only after the delay, so a turn still under way goes on until then.
	if(timing.delay > 0)
		node->after(timing.delay, begin);
	else
		begin();
}
}

void fadeTo(Node* node, int opacity, Timing timing)
{
	play(node, timing, action::fadeTo(timing.seconds, opacity));
}

void fadeIn(Node* node, Timing timing)
{
	fadeTo(node, 255, std::move(timing));
}

void fadeOut(Node* node, Timing timing)
{
	fadeTo(node, 0, std::move(timing));
}

void fadeAway(Node* node, Timing timing)
{
	play(node, timing, action::sequence(action::fadeTo(timing.seconds, 0), action::remove()));
}

void fadeAndHide(Node* node, Timing timing)
{
	turn(node, timing, false);
}

void showAgain(Node* node, Timing timing)
{
	turn(node, timing, true);
}

void moveTo(Node* node, Vec2 place, Timing timing)
{
	play(node, timing, action::moveTo(timing.seconds, ViewHelper::getScalePos(place.x, place.y)));
}

void runAfter(Node* node, float delay, ActionPtr action)
{
	node->run(afterWait(delay, std::move(action)));
}

ActionPtr afterWait(float delay, ActionPtr action)
{
	// A delay of zero or less gives the action back unwrapped. The parameter doesn't hide the
	// namespace, since a name before :: is looked up only among namespaces and types.
	return delay > 0 ? action::sequence(action::wait(delay), std::move(action)) : std::move(action);
}
