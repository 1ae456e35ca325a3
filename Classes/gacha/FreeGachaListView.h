#pragma once

#include "ModalView.h"

// What has to be reached for a free draw. Each of them gives one.
class FreeGachaListView : public ModalView, public VantoCallBack
{
public:
	// With the term. The list stays: the next question can lead back to it.
	static constexpr Event<int> termChosen = "onFreeGachaSelected";
	static constexpr Event<> cancelled = "onCancelGachaMode";

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;
	void onClose() { close(cancelled); }

private:
	void addTerm(int termId, float middle, float height);
	void onButton(int termId);
};
