#include "TapClosedView.h"

#include "CommonTapButton.h"

#include <utility>

void TapClosedView::askForTap(Vec2 middle, float size)
{
	isAsking_ = true;
	CommonTapButton* mark = add(create<CommonTapButton>(size));
	mark->setBasicParam();
	mark->appearAt(middle);
}

void TapClosedView::onTouchEnded(const Touch&)
{
	if(std::exchange(isAsking_, false))
		onTap();
}
