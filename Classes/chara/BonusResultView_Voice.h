#pragma once

#include "BonusResultView.h"

// A companion says a line on a stroke of the brush. Its voice can be heard again, and plays on when the view closes.
class BonusResultView_Voice : public BonusResultView
{
public:
	static constexpr Event<> closed = "onBonusResultView_VoiceClose";

	bool init(const Options& options) override;
	void onPlayVoice();

protected:
	void onTouchValid() override { askForTap({160, 100}); }
	const Event<>& closeEvent() const override { return closed; }

private:
	void drawBand();

	int soundId_ = 0;
};
