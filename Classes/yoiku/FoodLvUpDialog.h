#pragma once

#include "FoodMenu.h"
#include "ModalView.h"

class CommonMoneyWindow;

// Sells the next level of the menu: all its foods at once.
class FoodLvUpDialog : public ModalView, public VantoCallBack
{
public:
	// With the level.
	static constexpr Event<int> bought = "execFoodLvUp";
	// After a purchase, too.
	static constexpr Event<> closed = "onCancelFoodLvUP";

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;
	static int getFoodLvUpPrice(int level) { return FoodMenu::fullPrice(level); }

private:
	void onFooter(std::string_view key);
	void onExec();

	FoodMenu next_;
	CommonMoneyWindow* money_ = nullptr;
};
