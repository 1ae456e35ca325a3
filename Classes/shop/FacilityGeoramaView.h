#pragma once

#include "AlphaLayer.h"

// What has been built in the village a thousand years ago, as it stands in the landscape: 320 × 270 points, the lower
// part of that home's picture.
class FacilityGeoramaView : public AlphaLayer
{
public:
	static constexpr Size size = {320, 270};

	bool init();
	// After something was built.
	void reDrawAll();
};
