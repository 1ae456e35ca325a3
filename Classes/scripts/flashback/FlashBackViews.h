#pragma once

#include "AlphaLayer.h"
#include "FlashBackFileParser.h"

// One remembered moment each, as a still picture in brown.

struct FlashBackOptions
{
	const ONE_FLASH_INFO& flashInfo;
	// The picture of a story may keep its colours.
	bool isSepia = true;

	static constexpr Colour sepia = {200, 179, 149};
};

// As a story looks.
class FlashBackView_Real : public AlphaLayer
{
public:
	using Options = FlashBackOptions;
	bool init(const Options& options);

private:
	// Answers who speaks.
	int addCast(const ONE_FLASH_INFO& info, Colour tone);
	void addWindow(const ONE_FLASH_INFO& info, int speaker);
};

// At home.
class FlashBackView_Home : public AlphaLayer
{
public:
	using Options = FlashBackOptions;
	bool init(const Options& options);
};
