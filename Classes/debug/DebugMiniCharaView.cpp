/*
 * Shows a figure at half scale that changes between talking and idling.
 */
#include "DebugMiniCharaView.h"

#include "MiniCharaFlashView.h"

bool DebugMiniCharaView::init(const Options& options)
{
	figure_ = add(create<MiniCharaFlashView>({.charaId = options.charaId, .drawScale = 0.5f}));
	figure_->onFadeIn(false);
	playMotion(false);
	return true;
}

void DebugMiniCharaView::playMotion(bool isTalking)
{
	constexpr int closed = 2;
	figure_->execMotion(isTalking ? MiniCharaFlashView::Talk : MiniCharaFlashView::Idle);
	// As init() goes through here too, the eyes are closed from the start.
	figure_->setCharaEye(closed);
}
