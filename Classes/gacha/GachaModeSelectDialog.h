#pragma once

#include "ModalView.h"

// The ways in which a tea party can be held besides the usual one.
class GachaModeSelectDialog : public ModalView, public VantoCallBack
{
public:
	// With the tea party's type. The dialog stays: the scene begins anew.
	static constexpr Event<int> modeChanged = "onGachaModeChanged";
	static constexpr Event<> cancelled = "onCancelGachaMode";

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;
	void onClose() { close(cancelled); }

private:
	void onMode(int type);
};
