#pragma once

#include "AlphaLayer.h"

class Label;
class Sprite;

// A short title on a brush stroke: it sweeps in, stays a moment and goes.
class DeluxeFudeLabelView : public AlphaLayer
{
public:
	enum FontType
	{
		GradeFont = 1,
		GoryuFont = 2,
		UnlockFont = 3,
	};

	struct Options
	{
		std::string_view str;
		float labelScale = 1;
		Size fudeSize;
		int fontType = GradeFont;
	};
	bool init(const Options& options);
	void startWithDelay(float delay);
	void onStart();
	void onHide();
	Label* getMainLabel() const;
	Sprite* getFude() const;
	Sprite* getFudeShadow() const;

	float displayTime = 0.8f;
	// Without it the title stays until its owner removes it.
	bool isAutoHide = true;
};
