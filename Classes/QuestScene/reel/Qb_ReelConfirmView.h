#pragma once

#include "ModalView.h"
#include "Party.h"

// Shows a party's reel before it goes anywhere; a touch closes it.
class Qb_ReelConfirmView : public ModalView
{
public:
	static constexpr Event<> finished = "Qb_ReelConfirmViewFinish";

	struct Options
	{
		Party deck;
	};
	bool init(const Options& options);
	void onTouchEnded(const Touch&) override;

private:
	bool isReady_ = false;
};
