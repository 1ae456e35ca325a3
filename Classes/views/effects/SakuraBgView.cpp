/*
 * Moves two tiles side by side to the left, a step each update, and puts one that has gone out by
 * its full width back on the right.
 */
#include "SakuraBgView.h"

#include "GameViewUtil.h"
#include "ViewHelper.h"

namespace {
constexpr float tileWidth = 400;
constexpr int firstTileTag = 10000;
}

bool SakuraBgView::init(const Options& options)
{
	speed_ = options.speed;
	const float y = options.centerPosY;
	tiles_ = {Vec2{0, y}, Vec2{tileWidth, y}};
	for(int i = 0; i < std::ssize(tiles_); ++i)
		put({.frame = StaticEffects::getEftImagePath(11),
			.size = {tileWidth, options.sizeH},
			.origin = tiles_[static_cast<size_t>(i)],
			.anchor = {0, 0.5f},
			.tag = firstTileTag + i});
	setUpdating(true);
	return true;
}

void SakuraBgView::update()
{
	int tag = firstTileTag;
	for(Vec2& tile : tiles_)
	{
		tile.x -= speed_;
		// At speed 1 the first tile reaches -400 just as the second reaches 0, and goes on at 400,
		// right beside it.
		if(tile.x <= -tileWidth)
			tile.x = tileWidth;
		ViewHelper::setOrigin(child(tag++), tile.x, tile.y, true);
	}
}
