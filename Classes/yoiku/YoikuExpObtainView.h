#pragma once

#include "AlphaLayer.h"
#include "StomachGrowth.h"

class AnimationGaugeView;
class Label;

// What a meal brings the stomach. It is saved as soon as this view is made; the view then shows it when it is asked to.
class YoikuExpObtainView : public AlphaLayer
{
public:
	// With true when the stomach has reached the next level.
	static constexpr Event<bool> finished = "onFinishYoikuExpAnim";

	struct Options
	{
		int charaId = 0;
		// What the character thinks of each food.
		std::map<int, int> foodPoints;
	};
	bool init(const Options& options);
	void execAppear();
	void update() override;

private:
	void addPanel();
	void drawGain();
	void count();
	void reDrawCounter();

	StomachGrowth growth_;
	AnimationGaugeView* gauge_ = nullptr;
	Label* counter_ = nullptr;
	int shown_ = 0;
	int step_ = 0;
};
