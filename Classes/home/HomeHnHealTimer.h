#pragma once

#include "AlphaLayer.h"

// The small dial that shows when the next offering can be made.
class HomeHnHealTimer : public AlphaLayer
{
public:
	bool init();
	// From 0 to 1; the end is pointed out. So is a full stock, which waits for nothing.
	void updateTimer(float share, bool isFull);
	// It moves over to the offerings, and back.
	void gotoHounouMode();
	void finishHounouMode();

private:
	void stand(Vec2 place, float factor, Colour colour);

	Node* dial_ = nullptr;
	Node* needle_ = nullptr;
	Vec2 rest_;
};
