#pragma once

#include "RedrawnIcon.h"

// A spirit food on its plate or in its bowl.
class FoodItemIcon : public RedrawnIcon
{
public:
	bool init(int size);
	void reDrawIcon(int foodId);
	void reDrawAsUnKnown();
	void setImageColor(Colour colour);
	Sprite* getFoodView() const;
	Sprite* getPlateView() const;
};
