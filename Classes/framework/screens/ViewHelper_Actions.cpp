/*
 * Plays two short effects for picked things: a sideways shake that fades out, and a rise that
 * fades in, rests and fades out. Both leave the node in its parent, transparent.
 */
#include "ViewHelper.h"

#include "Random.h"

void ViewHelper::pickedPlantAnim(Node* node)
{
	constexpr float step = 0.13f;
	const Vec2 side = {Random::next() % 2 == 0 ? 3.0f : -3.0f, 0};
	const Vec2 rest = node->position();
	node->run(action::sequence(
		action::moveTo(step, rest + side), action::moveTo(step, rest - side), action::fadeTo(0.15f, 0)));
}

void ViewHelper::pickedFoodAnim(Node* node, float delay)
{
	constexpr float step = 0.2f;
	node->run(action::sequence(action::wait(delay),
		action::together(action::fadeTo(step, 255), action::moveBy(step, {0, 10})), action::wait(step),
		action::fadeTo(step, 0)));
}
