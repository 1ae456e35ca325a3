#pragma once

#include "ModalView.h"

// A modal view that stays until it is touched, once everything on it has been seen.
class TapClosedView : public ModalView
{
public:
	void onTouchEnded(const Touch&) override;

protected:
	// From now on a touch counts, and the mark that asks for it stands here.
	void askForTap(Vec2 middle, float size = 2);
	// Once; most close.
	virtual void onTap() = 0;

private:
	bool isAsking_ = false;
};
