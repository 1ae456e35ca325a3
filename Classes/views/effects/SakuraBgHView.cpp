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
	const float screen = ScreenPlaces::convert480HeightToScreenHeight(480, false);
	wrapHeight_ = std::trunc(screen + tileSize);
	tiles_ = {Vec2{0, std::trunc(screen)}, Vec2{0, 0}};
	for(int i = 0; i < std::ssize(tiles_); ++i)
		put({.frame = StaticEffects::getEftImagePath(11),
			.size = {tileSize, tileSize},
			.origin = tiles_[static_cast<size_t>(i)],
			.tag = firstTileTag + i});
	setUpdating(true);
	return true;
}

void SakuraBgHView::update()
{
	int tag = firstTileTag;
	for(Vec2& tile : tiles_)
	{
		tile.y += speed_;
		if(tile.y >= wrapHeight_)
			tile.y = 0;
		ViewHelper::setOrigin(child(tag++), tile.x, tile.y, true);
	}
}

void SakuraBgHView::setSakuraColor(Colour colour)
{
	for(int i = 0; i < std::ssize(tiles_); ++i)
		child(firstTileTag + i)->setColour(colour);
}
