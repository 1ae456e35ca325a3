#pragma once

#include "AlphaLayer.h"

#include <array>

// Says what begins now: four words from the top of the screen to its bottom, each with a beat of the drum.
class ExecutionTitle : public AlphaLayer
{
public:
	// Until the last word has been seen.
	static constexpr float seconds = 1.7f;

	struct Options
	{
		std::array<std::string_view, 4> pictures;
	};
	bool init(const Options& options);
};
