#pragma once

#include "AlphaLayer.h"

#include <string_view>

class Label;
class Sprite;

// A bar that shows a value's share of its maximum. A new value is reached step by step.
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

	struct Options
	{
		Size frameSize;
		Size gaugeSize;
		// In pixels of the bar's picture.
		Size texSize;
		std::string_view gaugeImageName;
		Vec2 gaugePosAdd;
		bool disableBg = false;
		std::string_view frameImageName;
	};
	bool init(const Options& options);
	// Shows it at once.
	void initGauge(int value, int maximum);
	void updateGaugeVal(int value);
	void addGaugeVal(int amount);
	void decGaugeVal(int amount);
	void update() override;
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
