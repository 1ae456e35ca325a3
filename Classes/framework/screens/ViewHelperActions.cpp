/*
 * Sets nodes fading, moving, hiding or leaving. Each method builds one action or a sequence of
 * them, hands it to the node's run and returns at once, so whatever must happen afterwards has to
 * be a step of the sequence, such as a callback or the removal. The small functions at the top
 * settle the target place, the final opacity and the order of showing and hiding.
 */
#include "ViewHelper.h"

#include "Random.h"

namespace {
Vec2 destination(float x, float y, bool enginePoints)
{
	// Logical points are scaled here; engine points, such as a position read from a node, are
	// taken as they are.
	return enginePoints ? Vec2{x, y} : ViewHelper::getScalePos(x, y);
}

int fadeEnd(bool fadeIn)
{
	return fadeIn ? 255 : 0;
}

ActionPtr fadeAndHide(float duration, bool show)
{
	// The node must be visible before it fades in and may be hidden only after it has faded out,
	// or the fade would not be seen.
	return show ? action::sequence(action::show(), action::fadeTo(duration, 255))
				: action::sequence(action::fadeTo(duration, 0), action::hide());
}
}

void ViewHelper::viewFade(Node* node, float duration, bool fadeIn)
{
	viewFadeTo(node, duration, fadeEnd(fadeIn));
}

void ViewHelper::viewFadeWithDelay(Node* node, float delay, float duration, bool fadeIn)
{
	viewFadeToWithDelay(node, delay, duration, fadeEnd(fadeIn));
}

void ViewHelper::viewFadeWithCallBack(Node* node, float duration, bool fadeIn, std::function<void()> callback)
{
	node->run(action::sequence(action::fadeTo(duration, fadeEnd(fadeIn)), action::call(std::move(callback))));
}

void ViewHelper::viewFadeTo(Node* node, float duration, int opacity)
{
	node->run(action::fadeTo(duration, opacity));
}

void ViewHelper::viewFadeToWithDelay(Node* node, float delay, float duration, int opacity)
{
	node->run(action::sequence(action::wait(delay), action::fadeTo(duration, opacity)));
}

void ViewHelper::viewFadeAndHide(Node* node, float duration, bool show)
{
	node->run(fadeAndHide(duration, show));
}

void ViewHelper::viewFadeAndHideWithDelay(Node* node, float duration, bool show, float delay)
{
	// The wait covers the showing as well, so a hidden node stays hidden until the delay is over.
	// The delay is the last argument here, while viewFadeWithDelay takes it before the duration.
	node->run(action::sequence(action::wait(delay), fadeAndHide(duration, show)));
}

void ViewHelper::viewFadeOutAndRemove(Node* node, float duration)
{
	node->run(action::sequence(action::fadeTo(duration, 0), action::remove()));
}

void ViewHelper::viewFadeOutAndRemoveWithDelay(Node* node, float delay, float duration)
{
	node->run(action::sequence(action::wait(delay), action::fadeTo(duration, 0), action::remove()));
}

void ViewHelper::viewMove(Node* node, float duration, float x, float y, bool enginePoints)
{
	node->run(action::moveTo(duration, destination(x, y, enginePoints)));
}

void ViewHelper::viewMoveAfterWait(Node* node, float wait, float duration, float x, float y, bool enginePoints)
{
	node->run(action::sequence(action::wait(wait), action::moveTo(duration, destination(x, y, enginePoints))));
}

void ViewHelper::viewMoveWithCallBack(Node* node, std::function<void()> callback, float duration, float x, float y)
{
	// The target goes in unscaled, as engine units.
	node->run(action::sequence(action::moveTo(duration, {x, y}), action::call(std::move(callback))));
}

void ViewHelper::pickedPlantAnim(Node* node)
{
	constexpr float step = 0.13f;
	const Vec2 side = {Random::next() % 2 == 0 ? 3.0f : -3.0f, 0};
	// The place is read once, and both moves aim at fixed points around it: from x = 100 to 103,
	// then to 97, or the other way round. After 0.13 + 0.13 + 0.15 = 0.41 seconds the node is
	// transparent but still in its parent, 3 units aside.
	const Vec2 rest = node->position();
	node->run(action::sequence(
		action::moveTo(step, rest + side), action::moveTo(step, rest - side), action::fadeTo(0.15f, 0)));
}

void ViewHelper::pickedFoodAnim(Node* node, float delay)
{
	constexpr float step = 0.2f;
	// The rise and the fade share one step, so the whole takes the delay plus 0.6 seconds. The
	// node is not moved back and ends 10 units higher.
	node->run(action::sequence(action::wait(delay),
		action::together(action::fadeTo(step, 255), action::moveBy(step, {0, 10})), action::wait(step),
		action::fadeTo(step, 0)));
}
