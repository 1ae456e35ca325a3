#pragma once

#include "ModalView.h"

// How fast the needle of the battle's reel turns: the slower, the more power each card costs.
class Config_RouletteDificulty : public ModalView, public VantoCallBack
{
public:
	bool init();
	void eventFromView(std::string_view event, const Data& data) override;
	void onButton(int difficulty);
	// The mark beside the one that holds.
	void reDrawState();

private:
	int top_ = 0;
};
