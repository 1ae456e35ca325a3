#pragma once

#include "ModalView.h"

// Which tea party is to be held, what it takes, and whether it can be had now.
class GachaExecDialog : public ModalView, public VantoCallBack
{
public:
	// With the kind of the draw, and 1 if tea grounds are spent on it; for a free draw, the term that it is owed to.
	static constexpr Event<int, int> drawChosen = "onExecGacha_Fixed";
	static constexpr Event<> closed = "onCloseGachaExecDialog";

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;
	void onClose() { close(closed); }

private:
	void addDrawButton(int drawKind, float top);
	void onButton(int drawKind);
	void refuse(std::string_view text);
	void askForLast(int drawKind);
	void onFreeTerm(int termId);
	void onFixed(int drawKind, int usesGrounds);
	void onFooter(std::string_view key);

	int freeTermId_ = 0;
};
