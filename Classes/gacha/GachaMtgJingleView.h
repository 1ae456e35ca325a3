#pragma once

#include "AlphaLayer.h"
#include "FlashBackFileParser.h"

// Leads into the tea talk of a memory: what was it again, its moments one after the other, and its title.
class GachaMtgJingleView : public AlphaLayer
{
public:
	// With the memory's id. The view stays.
	static constexpr Event<int> done = "onGachaMtgJingleAnim_Done";

	struct Options
	{
		int memoryId = 0;
	};
	bool init(const Options& options);

private:
	void drawTimeLine();
	void removeTimeLine();
	void drawOneFlashBack_Main();
	void drawOneFlashBack_Done();
	void draw1AnWarnText();
	void drawTitle();
	void allFinish();
	// The screen turns white, and whatever comes is behind it.
	void whiten(float seconds);

	int memoryId_ = 0;
	size_t sceneIndex_ = 0;
	FLASH_BACK flashBack_;
	std::string timeLine_;
	std::string notice_;
};
