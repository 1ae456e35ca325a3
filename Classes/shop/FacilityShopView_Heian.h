#pragma once

#include "FacilityShopView.h"

class FacilityGeoramaView;

// A thousand years ago: fields, ponds and woods, each with a list of its own, and the landscape that comes of it.
class FacilityShopView_Heian : public FacilityShopView
{
protected:
	void onStart() override;
	void onFacilityButton(int number) override;
	void onListClosed() override;

private:
	static const Jewel jewels[];

	void reDrawAbleFacilityIcon();

	FacilityGeoramaView* landscape_ = nullptr;
	// By the category whose news they show.
	std::map<int, Node*> newMarks_;
};
