/*
 * Turns a touch into one onTap call; mark_ doubles as the flag, cleared first so onTap may ask
 * again.
 */
#include "TapClosedView.h"

#include "CommonTapButton.h"

#include <utility>

void TapClosedView::askForTap(Vec2 middle, float size)
{
	mark_ = add(create<CommonTapButton>(size));
	mark_->setBasicParam();
	mark_->appearAt(middle);
}

void TapClosedView::onTouchEnded(const Touch&)
{
	CommonTapButton* mark = std::exchange(mark_, nullptr);
	if(!mark)
		return;
	mark->stopActions();
	fadeAway(mark);
	onTap();
}
