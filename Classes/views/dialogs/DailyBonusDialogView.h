#pragma once

#include "DailyBonus.h"
#include "ModalView.h"

// Once a day a reward for watching a video: speed-up items, or a charm of each element.
class DailyBonusDialogView : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<int> accepted = "onDailyBonusDialog_Yes";
	static constexpr Event<> closed = "onDailyBonusDialogView_Close";

	bool init();
	void onButton(int reward);
	void onAccept(int reward);
	void onClose() { close(closed); }
	void eventFromView(std::string_view event, const Data& data) override;

private:
	struct Row
	{
		int reward = DailyBonus::SpeedUps;
		std::string title;
		std::string note;
		float noteBelow = 0;
		bool isEnabled = false;
	};
	void addRow(const Row& row, float y);
};
