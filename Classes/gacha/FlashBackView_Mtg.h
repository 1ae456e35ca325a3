#pragma once

#include "FlashBackViews.h"

// One remembered moment as a tea talk looks: a still picture in brown between two black bands.
class FlashBackView_Mtg : public AlphaLayer
{
public:
	using Options = FlashBackOptions;
	bool init(const Options& options);

private:
	void addRoom(int background);
	void addCast(const ONE_FLASH_INFO& info);
	void addWords(const ONE_FLASH_INFO& info);

	// Where the wall meets the floor.
	float line_ = 0;
};
