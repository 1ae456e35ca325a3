/*
 * Plays a ring and a caption on a fixed timeline that onStart resets in full, so a new start may
 * interrupt a running one or follow a finished one.
 */
#include "CommonTargetCursorRing.h"

#include "Fades.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

namespace {
constexpr int ringTag = 1;
constexpr int captionTag = 2;
}

bool CommonTargetCursorRing::init(const Options& options)
{
	const float size = 100 * options.scaleCoef;
	ViewHelper::setContentSize(this, size, size);
	const std::string ending = options.type == SpiritTool ? "_inst.png" : ".png";
	for(const int tag : {ringTag, captionTag})
	{
		const std::string path =
			"Images/common/target_cursor/target_cursor_" + std::string(tag == ringTag ? "ring" : "text") + ending;
		put({.picture = path, .size = {size, size}, .centre = {size / 2, size / 2}, .opacity = 0, .tag = tag});
	}
	return true;
}

void CommonTargetCursorRing::startWithDelay(float delay)
{
	after(delay, [this] { onStart(); });
}

void CommonTargetCursorRing::onStart()
{
	stopActions();
	// Undoes the fade of an earlier onFinish, which would leave a replay unseen.
	setOpacity(255);

	Node* ring = child(ringTag);
	ring->stopActions();
	ring->setOpacity(0);
	ring->setRotation(-180);
	ring->setScale(1.5f);
	ring->run(action::together(action::rotateTo(0.2f, 0), action::scaleTo(0.15f, 1, 1), action::fadeTo(0.15f, 255)));

	Node* caption = child(captionTag);
	caption->stopActions();
	caption->setOpacity(0);
	caption->setScale(1.3f);
	runAfter(caption, 0.3f, GameViewUtil::createFadeAndScaleAnim(0.15f, true, {1, 1}));

	// Counted from the start, not from the caption's arrival: the ring is done at 0.2 s, the
	// caption at 0.45, so the default 0.5 leaves both complete for only a moment.
	after(displayTime, [this] { onFinish(); });
}

void CommonTargetCursorRing::onFinish()
{
	if(isRemoveOnFinish)
		fadeAway(this);
	else
		fadeOut(this);
}
