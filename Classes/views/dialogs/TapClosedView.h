#pragma once

#include "ModalView.h"

class CommonTapButton;

// A modal view that stays until it is touched, once everything on it has been seen.
class TapClosedView : public ModalView
{
public:
	void onTouchEnded(const Touch&) override;

protected:
	// From now on a touch counts, and the mark that asks for it stands here. It goes with the touch; a view of several
	// pages asks anew for each.
	void askForTap(Vec2 middle, float size = 2);
	// Once for each time it was asked for; most close.
	virtual void onTap() = 0;

private:
	CommonTapButton* mark_ = nullptr;
};
