#pragma once

#include "AlphaLayer.h"
#include "FlashBackFileParser.h"

// Follows the story of a rare memory: its moments fly past, and the cheering card that they have left is shown.
class GachaChKtJingleView : public AlphaLayer, public VantoCallBack
{
public:
	static constexpr Event<> done = "onGachaChKtJingleAnim_Done";

	struct Options
	{
		int memoryId = 0;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void drawOneFlashBack();
	void onAllFlashBack_Done();
	void onAllFinish();

	int cheerKtId_ = 0;
	size_t sceneIndex_ = 0;
	FLASH_BACK flashBack_;
};
