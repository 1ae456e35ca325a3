/*
 * Offers movements, clip and mask helpers and cut-in drawings as static functions, which keep no
 * state between calls. What a movement must remember, such as the scale to come back to, is read
 * from the node or passed in, and then lives in the action. StaticEffects turns effect numbers
 * into the picture names that the cut-in drawing uses.
 */
#pragma once

#include "Action.h"
#include "ClipNode.h"
#include "ColourLayer.h"
#include "Layer.h"

#include <functional>
#include <string_view>
#include <vector>

// The ready-made movements of the game. `create…` gives an action, `exec…` runs it at once. Positions are engine points
// unless it says otherwise.
class GameViewUtil
{
public:
	static void execFadeAndMove(Node* node, Vec2 destination, int opacity, float duration);
	static ActionPtr createFadeAndMoveAnim(Vec2 destination, int opacity, float duration);
	static void execFadeAndMoveWithCallBack(
		Node* node, std::function<void()> callback, Vec2 destination, int opacity, float duration);
	static void execFadeAndMoveAfterDelay(Node* node, Vec2 destination, int opacity, float delay, float duration);
	// `scale` is the final scale itself, not a factor, and fadeIn chooses between 255 and 0 as the
	// final opacity.
	static void execFadeAndScaleAnim(Node* node, float duration, bool fadeIn, Vec2 scale);
	static ActionPtr createFadeAndScaleAnim(float duration, bool fadeIn, Vec2 scale);
	static ActionPtr createFadeAndScaleAnimWithDef(float duration, const Node* node, bool fadeIn, Vec2 factor);
	static ActionPtr createFadeInAndScaleAnim(float duration, Vec2 base, Vec2 factor);
	static void execFadeInAndScaleAnim(Node* node, float duration, Vec2 base, Vec2 factor);
	// The same action as createFadeInAndScaleAnim. Run by itself it doesn't set the opacity to 0
	// first, as execLikeSmokeAnim does.
	static ActionPtr createLikeSmokeAnim(float duration, Vec2 base, Vec2 factor);
	static void execLikeSmokeAnim(Node* node, float duration, Vec2 base, Vec2 factor);
	static void execBounceScaleAnim(Node* node, Vec2 base, float factor, float duration);
	// `base` is the scale it comes back to: (1, 0.5) with a factor of 1.2 swells to (1.2, 0.6) and
	// returns.
	static ActionPtr createBounceScaleAnim(Vec2 base, float factor, float duration);
	static void execBounceScaleAnim2(Node* node, float factor, float duration);
	static void execFudeScaleAnim(Node* node);
	static void execFadeScaleAnimAndReset(Node* node, float factor, float duration);
	static ActionPtr createFadeInOutSequence(float fadeIn, float fadeOut, float delay);
	static ActionPtr createFadeInDelayOutSequence(float fadeIn, float hold, float fadeOut);
	static ActionPtr createColorAnimSequence(float time1, float time2, Colour colour1, Colour colour2, float delay);
	// `rest` is where the node ends, so pass the place it belongs to, not its position during
	// another shake.
	static void execShakeView(Node* node, Vec2 rest, float step);
	// The amplitude is in logical points, though `base` is in engine points.
	static ActionPtr createShakeAnim(Vec2 base, float step, Vec2 amplitude);
	// The height is in logical points. The node should already stand at `position`, since the
	// first move starts from wherever it is; up and down take 0.1 seconds each.
	static ActionPtr createJumpActionAnim(Vec2 position, float height);
	// The node must stand at its final place when this is called.
	static void execInitSlideAnim(Node* node, bool fromRight, float duration, float delay);

	static Colour createAddColor(Colour colour, int amount);
	// Children show only where the picture is, `size` logical points large.
	static Ref<ClipNode> createClipImage(std::string_view image, Size size, bool fromSheet = false);
	static Ref<ColourLayer> createFadeMaskLayer(Colour colour, int opacity = 255);
	static void setZAndTag(Node* node, int number);
	// Nothing is converted, so the radius has to be in the same units as the centre.
	static std::vector<Vec2> createRotatePosList(int count, Vec2 centre, float radius);
	static void drawSmoke(Node* parent, Vec2 position, Size size, Colour colour);

	// The brush stroke band behind cut-in texts and pictures, by size class 1 to 5.
	static float getCutInSizeH(int sizeClass);
	// The layer it answers is already added to the parent and holds all pieces of the band, so
	// removing it takes the whole band away.
	static Layer* drawCutInFudeLine(Node* parent, int sizeClass, float y, bool left, bool withGauge, float delay);
	static void addCutInFudeLineDeco(Node* node, int zAndTag, int sizeClass, Colour colour, float delay);
};

// The common effect pictures by their numbers.
class StaticEffects
{
public:
	static std::string_view getEftImageName(int number);
	// The bare name without a folder, which addCutInFudeLineDeco uses as a frame of a sheet.
	static std::string_view getEftImagePath(int number);
};
