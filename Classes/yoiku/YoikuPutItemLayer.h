#pragma once

#include "AlphaLayer.h"

#include <array>
#include <map>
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
	int getPutItemCount() const { return static_cast<int>(getPutItemIds().size()); }
	// By the kind of charm.
	std::map<int, int> getCurrentCost() const;
	void resetAll();

	void gotoExecMode();
	// The next one to be eaten; 0 when nothing is left.
	int popOneFoodId();
	void execStartEat(int foodId);
	void execFinishEat(int foodId);

private:
	// The first place with this food, or null; 0 asks for a free one.
	YoikuItemIcon* placeOf(int foodId) const;

	std::array<YoikuItemIcon*, places> foods_ = {};
	// Still to be eaten.
	std::vector<int> courses_;
};
