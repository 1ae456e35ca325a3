#pragma once

#include "AlphaLayer.h"

// The words of a card that was just learnt, written letter by letter with a spark each, on a stroke of ink.
class KtCaptureView_Text : public AlphaLayer
{
public:
	struct Options
	{
		// Its middle and its size.
		Rect rect;
		int ktId = 0;
	};
	// Hidden until it is written.
	bool init(const Options& options);
	void drawStart(float delay);

private:
	void write();

	Node* stroke_ = nullptr;
	Label* label_ = nullptr;
};
