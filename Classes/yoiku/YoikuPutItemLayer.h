#pragma once

#include "AlphaLayer.h"

#include <array>
#include <vector>

class YoikuItemIcon;

// The foods on the table, two at most. They are eaten from the first place on, whatever came first.
class YoikuPutItemLayer : public AlphaLayer
{
public:
	static constexpr size_t places = 2;

	bool init();
	// Into the first free place. Nothing happens when there is none.
	void putItem(int foodId);
	void cancelItem(int foodId);
	std::vector<int> getPutItemIds() const;
	bool hasSpace() const { return getPutItemIds().size() < places; }
	void resetAll();

	void gotoExecMode();
	void execStartEat(int foodId);
	void execFinishEat(int foodId);

private:
	// The first place with this food, or null; 0 asks for a free one.
	YoikuItemIcon* placeOf(int foodId) const;

	std::array<YoikuItemIcon*, places> foods_ = {};
};
