/*
 * Declares a modal queue of popups that takes its ids once, in init.
 */
#pragma once

#include "ModalView.h"

#include <vector>

class Label;

// New tools, one popup after the other.
class ShoppingView_MtgItemUnlockView : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> finished = "onFinishMtgItemUnlockView";

	struct Options
	{
		std::vector<int> itemIds;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void showNext();

	std::vector<int> itemIds_;
	// Index of the id to show next, and so also the number of those already taken.
	size_t next_ = 0;
	Label* page_ = nullptr;
};
