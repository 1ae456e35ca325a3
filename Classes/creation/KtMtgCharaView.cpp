/*
 * Joins a small animated figure and its shadow in one square node, so that they move together. The
 * side of the square follows the figure's scale, and the shadow is measured from that side.
 */
#include "KtMtgCharaView.h"

#include "CharaPortrait.h"
#include "ViewHelper.h"

namespace {
// At which it is `usualSize` points large.
constexpr float usualScale = 0.4f;
constexpr float usualSize = 100;
// Looks to the left; the small figures look to the right instead.
constexpr int looksLeft = 4;
}

bool KtMtgCharaView::init(const Options& options)
{
	// A scale of 0.4 gives 100 points, 0.6 gives 150. It must be set before `changeShadow` is
	// called below.
	size_ = usualSize * options.charaScale / usualScale;
	ViewHelper::setContentSize(this, size_, size_);
	shadow_ = put({.picture = "Images/util/common_shadow.png"});
	changeShadow({}, {1, 1});
	figure_ = put<MiniCharaFlashView>(
		{.view = create<MiniCharaFlashView>({.charaId = options.charaId, .drawScale = options.charaScale}),
			.centre = {size_ / 2, size_ / 2}});
	figure_->setLoopState(true);
	figure_->execMotion(MiniCharaFlashView::Idle);
	figure_->setCharaEye(CharaPortrait::NormalEye);
	figure_->enableFaceEft(false);
	return true;
}

void KtMtgCharaView::setPos(Vec2 place)
{
	ViewHelper::setCenter(this, place.x, place.y);
}

void KtMtgCharaView::setFace(int eye, int mouth)
{
	figure_->setCharaEye(eye == looksLeft ? CharaPortrait::LooksRight : eye);
	if(mouth == CharaPortrait::NormalMouth)
		figure_->execSpeak(2, 0, 0.1f);
	else
		figure_->setCharaMouth(mouth);
}

void KtMtgCharaView::changeShadow(Vec2 offset, Vec2 factor)
{
	// For a size of 100 with factor 1 and no offset, this gives 60 by 20 around the point (50, 5).
	ViewHelper::setScale(shadow_, size_ * 0.6f * factor.x, size_ * 0.2f * factor.y);
	ViewHelper::setCenter(shadow_, size_ * 0.5f + offset.x, size_ * 0.05f + offset.y);
}
