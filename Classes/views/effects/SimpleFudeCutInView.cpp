/*
 * Builds a window from a gradient cut by a mask, an optional decoration and an outline, then
 * slides and fades it in. It stays transparent after init until execAnim runs, directly or after a
 * delay. The gradient and the decoration are children of the clip node, so they are looked up
 * there and not on the view itself.
 */
#include "SimpleFudeCutInView.h"

#include "Fades.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

namespace {
constexpr Size size = {400, 130};
constexpr Vec2 middle = {200, 65};
constexpr int clipTag = 10000;
constexpr int gradientTag = 1;
constexpr int decoTag = 2;
// Points by which it slides in, on the way and as decoration.
constexpr float slide = 10;
}

bool SimpleFudeCutInView::init(const Options& options)
{
	isLeft_ = options.isLeft;
	ViewHelper::setContentSize(this, size.width, size.height);
	const std::string_view mask = isLeft_ ? "Images/window/common_cutin_window_bg_right_open.png"
										  : "Images/window/common_cutin_window_bg_left_open.png";
	ClipNode* window = add(GameViewUtil::createClipImage(mask, size), 0, clipTag);
	ViewHelper::setCenter(window, middle.x, middle.y);
	putInto(*window,
		{.picture = "Images/common/common_gradation_image.png", .size = size, .centre = middle, .tag = gradientTag});
	if(options.isDeco)
		putInto(*window, {.picture = "Images/common/common_deco_particle_image.png",
							 .size = {320, 320},
							 .centre = middle,
							 .opacity = 128,
							 .tag = decoTag});
	// The outline is put on the view and not into the clip node, so the mask doesn't cut it.
	put({.picture = "Images/window/common_cutin_window_line.png", .size = size, .centre = middle, .flippedX = isLeft_});
	setOpacity(0);
	return true;
}

void SimpleFudeCutInView::execAnimWithDelay(float delay)
{
	after(delay, [this] { execAnim(); });
}

void SimpleFudeCutInView::execAnim()
{
	setOpacity(0);
	// The present position is taken as the place to come to rest, so the view must be placed, and
	// not still be sliding, before this runs. A left window starts 10 points further left.
	const Vec2 rest = position();
	setPosition(rest + Vec2{isLeft_ ? -slide : slide, 0});
	GameViewUtil::execFadeAndMove(this, rest, 255, 0.2f);
	// Without isDeco there is no such node. Otherwise it drifts on in the window's direction, for
	// 3 seconds against the window's 0.2.
	if(Node* deco = getViewOnClipNode(decoTag))
		deco->run(action::moveBy(3, ViewHelper::getScalePos(isLeft_ ? slide : -slide, 0)));
	// This is looked at once, when the animation begins, so setAutoRemove has to be called before.
	if(isAutoRemove_)
		after(autoRemoveDelay_, [this] { onRemove(); });
}

void SimpleFudeCutInView::setAutoRemove(float delay)
{
	isAutoRemove_ = true;
	autoRemoveDelay_ = delay;
}

void SimpleFudeCutInView::onRemove()
{
	fadeAway(this);
}

void SimpleFudeCutInView::setWindowColor(Colour colour)
{
	getViewOnClipNode(gradientTag)->setColour(colour);
}

void SimpleFudeCutInView::addViewToClipNode(const Ref<Node>& view)
{
	// The view keeps its own tag, which should differ from 1 and 2, as the gradient and the
	// decoration are found by these.
	clip()->add(view, view->z(), view->tag());
}

Node* SimpleFudeCutInView::getViewOnClipNode(int tag) const
{
	return clip()->child(tag);
}

ClipNode* SimpleFudeCutInView::clip() const
{
	return child<ClipNode>(clipTag);
}
