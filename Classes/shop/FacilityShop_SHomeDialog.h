#pragma once

#include "HouseUpgrade.h"
#include "SimpleDialogYesNoView.h"

// Asks whether something of the camp's house is to become better.
class FacilityShop_SHomeDialog : public SimpleDialogYesNoView
{
public:
	struct Options
	{
		// Of HOUSE_UPGRADE.
		int kind = HOUSE_UPGRADE::Circle;
		std::function<void()> onAgreed;
		std::function<void()> onRefused;
	};
	bool init(const Options& options);

private:
	void addCost(const Cost& cost);
};
