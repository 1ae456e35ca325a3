#include "SakuraBgView.h"

#include "Children.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

namespace {
constexpr float tileWidth = 400;
constexpr int firstTileTag = 10000;
}

bool SakuraBgView::init(const Params& params)
{
	speed_ = valueOf(params, "speed").real();
	const float y = valueOf(params, "centerPosY").real();
	const Data& height = valueOf(params, "sizeH");
	tiles_ = {Vec2{0, y}, Vec2{tileWidth, y}};
	for(int i = 0; i < std::ssize(tiles_); ++i)
		putChild(*this, {.frame = StaticEffects::getEftImagePath(11),
							.size = {tileWidth, height.isNothing() ? 400 : height.real()},
							.origin = tiles_[static_cast<size_t>(i)],
							.anchor = {{0, 0.5f}},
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
		if(tile.x <= -tileWidth)
			tile.x = tileWidth;
		ViewHelper::setOrigin(child(tag++), tile.x, tile.y, true);
	}
}
