#pragma once

#include "ModalView.h"
#include "VantoCallBack.h"

class FutureMtgListView;

// The tales in which a companion will speak, and what they wait for.
class HounouView_FutureMtgList : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> closed = "onHounouView_FutureMtgListClose";

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onSelectChara(int charaId);
	void reDrawList();

	int charaId_ = 0;
	Node* holder_ = nullptr;
	FutureMtgListView* list_ = nullptr;
};
