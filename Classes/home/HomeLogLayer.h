#pragma once

#include "AlphaLayer.h"

#include <deque>

// When the lines of a log come and go: one after the other, and all away when nothing has come for a while.
class LogPace
{
public:
	enum Step
	{
		Wait,
		ShowNext,
		ClearAll,
	};
	explicit LogPace(double now) : lastTime_(now) {}
	void onAdded() { hasLines_ = true; }
	// In every step, with the game's seconds.
	Step step(double now, bool isQueueEmpty);

private:
	double lastTime_ = 0;
	bool hasLines_ = false;
};

// What has come into the house, line by line.
class HomeLogLayer : public AlphaLayer
{
public:
	bool init() { return setUpdating(true), true; }
	void addLogText(std::string text);
	void addLogTextWithDelay(const std::string& text, float delay);
	void update() override;

private:
	struct Line
	{
		Ref<Node> view;
		int moves = 0;
	};
	void popLog();
	void removeAllLog();

	std::deque<std::string> waiting_;
	std::deque<Line> lines_;
	LogPace pace_{0};
};
