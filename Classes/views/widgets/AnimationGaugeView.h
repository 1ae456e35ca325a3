#pragma once

#include "AlphaLayer.h"

#include <string_view>

class Label;
class Sprite;

// A bar that shows a value's share of its maximum. A new value is reached step by step, one for each `onFrame` of the
// owner.
class AnimationGaugeView : public AlphaLayer
{
public:
	enum LabelKind
	{
		NoLabel = 0,
		LabelAlways = 1,
		// For a while after each change.
		LabelOnChange = 2,
	};

	// "frameSize", "gaugeSize", "texSize" (sizes, the last in pixels), "gaugeImageName"; "gaugePosAdd" (a point),
	// "disableBg", "frameImageName" when present.
	bool init(const Params& params);
	// Shows it at once.
	void initGauge(int value, int maximum);
	void updateGaugeVal(int value);
	void addGaugeVal(int amount);
	void decGaugeVal(int amount);
	void onFrame();
	void reDrawGauge();
	void calcAnimParam();

	void createLabel(int kind, std::string_view font, float scale);
	void drawGaugeLabel();
	void drawFlashEffect(std::string_view image, Vec2 scale);

	Sprite* getGauge() const;
	Sprite* getGaugeBg() const;
	Sprite* getGaugeFrame() const;
	Label* getGaugeLabel() const;
	int target() const { return target_; }
	int shown() const { return shown_; }
	int maximum() const { return maximum_; }
	bool isChanged() const { return isChanged_; }

private:
	void setTarget(int value);
	Vec2 barOrigin() const;

	int target_ = 0;
	int maximum_ = 0;
	int shown_ = 0;
	int step_ = 0;
	bool isChanged_ = false;
	int labelKind_ = NoLabel;
	int labelFrames_ = 0;
	Vec2 barOffset_;
	Size frameSize_;
	Size barSize_;
	Size texSize_;
};
