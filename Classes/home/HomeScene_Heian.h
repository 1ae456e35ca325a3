#pragma once

#include "HomeScene_Base.h"

class FacilityGeoramaView;

// The clearing a thousand years ago, where a village will stand.
class HomeScene_Heian : public HomeScene_Base
{
public:
	bool init(const SceneStart& start) override;

protected:
	Open whatIsOpen() const override;
	void drawBackground() override;
	void onArrival() override;
	void onShopClosed() override;
	void onHomeImproved(int kind) override;

private:
	// What has been built there.
	FacilityGeoramaView* landscape_ = nullptr;
};
