#pragma once

#include "AlphaLayer.h"

// The bowl of rice that goes with every meal.
class YoikuGohanView : public AlphaLayer
{
public:
	bool init();
	// Half of it.
	void execEat();
	// All of it.
	void execClear();
	// Full again.
	void initGohan();

private:
	void show(int full, int half);

	Node* full_ = nullptr;
	Node* half_ = nullptr;
};
