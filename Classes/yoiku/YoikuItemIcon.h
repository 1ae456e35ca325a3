#pragma once

#include "AlphaLayer.h"

class FoodItemIcon;
class Label;

// One of the two places on the table: a food with its name, or nothing.
class YoikuItemIcon : public AlphaLayer
{
public:
	static constexpr float side = 40;

	bool init();
	int foodId() const { return foodId_; }
	void reDrawIcon(int foodId);
	void resetAll();

	// While it is eaten: without the name, then with a sparkle, then an empty plate.
	void gotoExecMode();
	void execStartEat();
	void execFinishEat();

private:
	int foodId_ = 0;
	FoodItemIcon* icon_ = nullptr;
	Node* plate_ = nullptr;
	Label* name_ = nullptr;
};
