#pragma once

#include "ModalView.h"

// What the lessons of this age have explained, to be read once more.
class ConfigListView_TutoList : public ModalView, public VantoCallBack
{
public:
	bool init();
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onButton(int topic);
	void onPageClosed();

	Node* shade_ = nullptr;
};
