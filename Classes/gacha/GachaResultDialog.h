#pragma once

#include "ModalView.h"

// What came of a memory that was read for the first time: the pairs in it have learnt a joint attack.
class GachaResultDialog : public ModalView, public VantoCallBack
{
public:
	// With the joint attack that is to be shown.
	static constexpr Event<int> comboDetail = "onComboDetail";
	static constexpr Event<> closed = "onGachaResultDialog_Close";

	struct Options
	{
		// The memory.
		int objId = 0;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	void onClose() { close(closed); }

private:
	void addTeam(int teamId, int comboId, float middle);
	void addCheer(int ktId, float middle);
};
