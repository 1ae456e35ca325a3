/*
 * Builds the game's movements from basic actions and either returns them or runs them on a node,
 * in some cases after setting a start opacity, scale or place. Distances in logical points go
 * through ViewHelper::getScalePos before they are added to engine positions. Where a function
 * reads the node's present scale or position, it takes that as the state to end at or to reckon
 * from, so a call in the middle of another movement picks up a value in between.
 */
#include "GameViewUtil.h"

#include "Fades.h"
#include "ScreenPlaces.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"

#include <array>
#include <cmath>
#include <numbers>

namespace {
int fadeEnd(bool fadeIn)
{
	return fadeIn ? 255 : 0;
}

ActionPtr scaleTo(float duration, Vec2 scale)
{
	return action::scaleTo(duration, scale.x, scale.y);
}

ActionPtr bounce(Vec2 base, float factor, float duration)
{
	// Each half lasts the full duration, so 0.1 makes a bounce of 0.2 seconds.
	return action::sequence(scaleTo(duration, base * factor), scaleTo(duration, base));
}

// One move of a step's length to each place about the rest, the last one to the rest itself.
ActionPtr shake(Vec2 rest, float step, std::array<Vec2, 4> offsets)
{
	std::vector<ActionPtr> moves;
	moves.reserve(offsets.size() + 1);
	for(const Vec2 offset : offsets)
		moves.push_back(action::moveTo(step, rest + offset));
	// The offsets count from the rest, not from the place before, so they don't add up. With this
	// fifth move a step of 0.05 makes a shake of 0.25 seconds.
	moves.push_back(action::moveTo(step, rest));
	return action::sequence(std::move(moves));
}
}

void GameViewUtil::execFadeAndMove(Node* node, Vec2 destination, int opacity, float duration)
{
	node->run(createFadeAndMoveAnim(destination, opacity, duration));
}

ActionPtr GameViewUtil::createFadeAndMoveAnim(Vec2 destination, int opacity, float duration)
{
	return action::together(action::moveTo(duration, destination), action::fadeTo(duration, opacity));
}

void GameViewUtil::execFadeAndMoveWithCallBack(
	Node* node, std::function<void()> callback, Vec2 destination, int opacity, float duration)
{
	// The callback stands behind the combined action, so it runs when both the move and the fade
	// are done.
	node->run(
		action::sequence(createFadeAndMoveAnim(destination, opacity, duration), action::call(std::move(callback))));
}

void GameViewUtil::execFadeAndMoveAfterDelay(Node* node, Vec2 destination, int opacity, float delay, float duration)
{
	runAfter(node, delay, createFadeAndMoveAnim(destination, opacity, duration));
}

void GameViewUtil::execFadeAndScaleAnim(Node* node, float duration, bool fadeIn, Vec2 scale)
{
	node->run(createFadeAndScaleAnim(duration, fadeIn, scale));
}

ActionPtr GameViewUtil::createFadeAndScaleAnim(float duration, bool fadeIn, Vec2 scale)
{
	return action::together(scaleTo(duration, scale), action::fadeTo(duration, fadeEnd(fadeIn)));
}

ActionPtr GameViewUtil::createFadeAndScaleAnimWithDef(float duration, const Node* node, bool fadeIn, Vec2 factor)
{
	// The scale is read when the action is made, not when it runs: a node at 0.5 with a factor of
	// 2 goes to 1, even if it is scaled in the meantime.
	return createFadeAndScaleAnim(duration, fadeIn, node->scale() * factor);
}

ActionPtr GameViewUtil::createFadeInAndScaleAnim(float duration, Vec2 base, Vec2 factor)
{
	// The growth spans the whole time and the fades share it: a duration of 1 fades in for 0.5 and
	// out for 0.5 seconds. It therefore ends at opacity 0.
	return action::together(createFadeInOutSequence(duration / 2, duration / 2, 0), scaleTo(duration, base * factor));
}

void GameViewUtil::execFadeInAndScaleAnim(Node* node, float duration, Vec2 base, Vec2 factor)
{
	// The action knows only the scale to end at, so the one to begin with is set here.
	node->setScale(base.x, base.y);
	node->run(createFadeInAndScaleAnim(duration, base, factor));
}

ActionPtr GameViewUtil::createLikeSmokeAnim(float duration, Vec2 base, Vec2 factor)
{
	return createFadeInAndScaleAnim(duration, base, factor);
}

void GameViewUtil::execLikeSmokeAnim(Node* node, float duration, Vec2 base, Vec2 factor)
{
	// The action fades from whatever opacity it finds; without this a visible node would show no
	// fade in.
	node->setOpacity(0);
	execFadeInAndScaleAnim(node, duration, base, factor);
}

void GameViewUtil::execBounceScaleAnim(Node* node, Vec2 base, float factor, float duration)
{
	node->run(bounce(base, factor, duration));
}

ActionPtr GameViewUtil::createBounceScaleAnim(Vec2 base, float factor, float duration)
{
	return bounce(base, factor, duration);
}

void GameViewUtil::execBounceScaleAnim2(Node* node, float factor, float duration)
{
	execBounceScaleAnim(node, node->scale(), factor, duration);
}

void GameViewUtil::execFudeScaleAnim(Node* node)
{
	// Read before the width is set to 0, because it is the scale the stroke opens to. The height
	// stays the same throughout.
	const Vec2 scale = node->scale();
	node->setScale(0, scale.y);
	node->setOpacity(0);
	execFadeAndScaleAnim(node, 0.2f, true, scale);
}

void GameViewUtil::execFadeScaleAnimAndReset(Node* node, float factor, float duration)
{
	const Vec2 scale = node->scale();
	// The scale jumps back in zero seconds only after the node has faded to 0, so the jump isn't
	// seen. The opacity stays 0, and whoever shows the node again has to raise it.
	node->run(action::sequence(createFadeAndScaleAnim(duration, false, scale * factor), scaleTo(0, scale)));
}

ActionPtr GameViewUtil::createFadeInOutSequence(float fadeIn, float fadeOut, float delay)
{
	ActionPtr fades = action::sequence(action::fadeTo(fadeIn, 255), action::fadeTo(fadeOut, 0));
	// The delay is cut to whole hundredths: 0.005 gives 0 and adds no wait. A negative one passes
	// this test, but afterWait drops it.
	return static_cast<int>(delay * 100) != 0 ? afterWait(delay, std::move(fades)) : std::move(fades);
}

ActionPtr GameViewUtil::createFadeInDelayOutSequence(float fadeIn, float hold, float fadeOut)
{
	return action::sequence(action::fadeTo(fadeIn, 255), action::wait(hold), action::fadeTo(fadeOut, 0));
}

ActionPtr GameViewUtil::createColorAnimSequence(float time1, float time2, Colour colour1, Colour colour2, float delay)
{
	ActionPtr second = action::tintTo(time2, colour2);
	// In double, 0.01f times 100 is just below 1 and is cut to 0, so that delay is left out. In
	// plain float arithmetic, as in createFadeInOutSequence, the product rounds to 1 and the wait
	// stays.
	if(static_cast<int>(static_cast<double>(delay) * 100) != 0)
		second = afterWait(delay, std::move(second));
	// The delay lies between the two tints; the first begins at once.
	return action::sequence(action::tintTo(time1, colour1), std::move(second));
}

void GameViewUtil::execShakeView(Node* node, Vec2 rest, float step)
{
	const Vec2 far = ViewHelper::getScalePos(0, 5);
	const Vec2 near = ViewHelper::getScalePos(0, 3);
	node->run(shake(rest, step, {far, far * -1, near, near * -1}));
}

ActionPtr GameViewUtil::createShakeAnim(Vec2 base, float step, Vec2 amplitude)
{
	const Vec2 far = ViewHelper::getScalePos(amplitude.x, amplitude.y);
	// An amplitude of (4, 0) swings to 4, -4, 2 and -2 logical points about the base.
	return shake(base, step, {far, far * -1, far * 0.5f, far * -0.5f});
}

ActionPtr GameViewUtil::createJumpActionAnim(Vec2 position, float height)
{
	const Vec2 top = position + ViewHelper::getScalePos(0, height);
	return action::sequence(action::moveTo(0.1f, top), action::moveTo(0.1f, position));
}

void GameViewUtil::execInitSlideAnim(Node* node, bool fromRight, float duration, float delay)
{
	// Must be read before the node is shifted, as it is where the slide ends.
	const Vec2 rest = node->position();
	node->setOpacity(0);
	// The shift and the zero opacity apply at once, so the node waits unseen through the delay, 10
	// logical points to the side.
	node->setPosition(rest + ViewHelper::getScalePos(fromRight ? 10 : -10, 0));
	execFadeAndMoveAfterDelay(node, rest, 255, delay, duration);
}

Colour GameViewUtil::createAddColor(Colour colour, int amount)
{
	return ViewHelper::createAddColor(colour, amount);
}

Ref<ClipNode> GameViewUtil::createClipImage(std::string_view image, Size size, bool fromSheet)
{
	const auto node = create<ClipNode>(ViewHelper::createSimpleSprite(image, size, {0, size.height}, false, fromSheet));
	// Without these two, fading or tinting the clip node would leave its children unchanged.
	node->setCascadesOpacity(true);
	node->setCascadesColour(true);
	ViewHelper::setContentSize(node.get(), size.width, size.height);
	return node;
}

Ref<ColourLayer> GameViewUtil::createFadeMaskLayer(Colour colour, int opacity)
{
	// Centred on the screen, the mask reaches 5 points beyond each side and the banner's height
	// plus 5 beyond the top and bottom. With a height of 480 and a banner of 50 it would run from
	// -55 to 535.
	const float height = ScreenPlaces::getScreenTop();
	// Also where the banner isn't, below a scene that stands above it.
	const Vec2 size = ViewHelper::getScalePos(330, height + 2 * VantoScreenConfig::bannerHeight + 10);
	const auto mask = create<ColourLayer>(colour, opacity, Size{size.x, size.y});
	mask->setIgnoresAnchor(false);
	ViewHelper::setCenter(mask.get(), 160, height / 2);
	return mask;
}

void GameViewUtil::setZAndTag(Node* node, int number)
{
	// Nodes given the same number under one parent share a tag as well as a z, so a search by tag
	// can't tell them apart.
	node->setZ(number);
	node->setTag(number);
}

std::vector<Vec2> GameViewUtil::createRotatePosList(int count, Vec2 centre, float radius)
{
	// The count sets only the angle between points; there are 13 of them whatever it is. With 12
	// they stand 30 degrees apart and the last falls on the first again.
	constexpr int pointCount = 13;
	std::vector<Vec2> points;
	for(int i = 0; i < pointCount; ++i)
	{
		// A count of zero or less is treated as 1, which avoids a division by zero and puts all
		// points in one place, up to rounding.
		const float angle =
			2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(std::max(count, 1));
		// Sine goes to x and cosine to y, so the points start straight above the centre and run
		// clockwise. A count of 4 and a radius of 10 begin with (0, 10), (10, 0), (0, -10) and
		// (-10, 0).
		points.push_back(centre + Vec2{std::sin(angle), std::cos(angle)} * radius);
	}
	return points;
}
