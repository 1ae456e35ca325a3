/*
 * Stacks square tiles from above the screen down to below it and moves them up a step each update.
 * A tile that has left at the top goes under the lowest one, so the column stays closed.
 */
#include "SakuraBgHView.h"

#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

#include <cmath>

namespace {
constexpr float tileSize = 500;
constexpr int firstTileTag = 10000;
}

bool SakuraBgHView::init(const Options& options)
{
	speed_ = options.speed;
	const float screen = std::trunc(ScreenPlaces::getScreenTop());
	wrapHeight_ = screen + tileSize;
	// Down to the first that begins below the screen.
	float top = screen;
	// With a screen of 1136 points the upper edges are 1136, 636, 136 and -364. The first to reach
	// 1636 drops by 2000 to -364, and keeps what it went too far, so the distances stay the same.
	do
	{
		put({.frame = StaticEffects::getEftImagePath(11),
			.size = {tileSize, tileSize},
			.origin = {0, top},
			.tag = firstTileTag + static_cast<int>(tiles_.size())});
		tiles_.push_back(top);
		top -= tileSize;
	} while(tiles_.back() > 0);
	setUpdating(true);
	return true;
}

void SakuraBgHView::update()
{
	int tag = firstTileTag;
	for(float& top : tiles_)
	{
		top += speed_;
		// It follows the lowest.
		if(top >= wrapHeight_)
			top -= tileSize * static_cast<float>(tiles_.size());
		ViewHelper::setOrigin(child(tag++), 0, top, true);
	}
}

void SakuraBgHView::setSakuraColor(Colour colour)
{
	for(int i = 0; i < std::ssize(tiles_); ++i)
		child(firstTileTag + i)->setColour(colour);
}
