/*
 * Shows waiting texts one at a time, newest on top, and clears them after a quiet spell.
 * addLogText puts a text in the queue; in each update LogPace decides from time and queue whether
 * the next one comes, all go, or nothing happens.
 */
#include "HomeLogLayer.h"

#include "Stage.h"
#include "ViewHelper.h"

#include <utility>

namespace {
constexpr float left = -10;
// All lines stay above the sign that leads out.
constexpr float top = 192;
constexpr float lineHeight = 21;
constexpr int mostMoves = 4;
}

LogPace::Step LogPace::step(double now, bool isQueueEmpty)
{
	constexpr double betweenLines = 0.25;
	constexpr double reading = 3;
	// Texts added at 10.0 and 10.1 after a pause appear at 10.0 and 10.25, and both go at 13.25.
	const double since = now - lastTime_;
	if(!isQueueEmpty && since >= betweenLines)
	{
		lastTime_ = now;
		return ShowNext;
	}
	// The flag is cleared last, when the other conditions hold, so the lines are removed once and
	// not in every later step.
	return isQueueEmpty && since >= reading && std::exchange(hasLines_, false) ? ClearAll : Wait;
}

void HomeLogLayer::addLogText(std::string text)
{
	waiting_.push_back(std::move(text));
	pace_.onAdded();
}

void HomeLogLayer::addLogTextWithDelay(const std::string& text, float delay)
{
	after(delay, [=, this] { addLogText(text); });
}

void HomeLogLayer::update()
{
	switch(pace_.step(Stage::shared().seconds(), waiting_.empty()))
	{
	case LogPace::ShowNext:
		return popLog();
	case LogPace::ClearAll:
		return removeAllLog();
	case LogPace::Wait:
		break;
	}
}

void HomeLogLayer::popLog()
{
	constexpr float dropDelay = 0.16f;
	for(Line& line : lines_)
	{
		// Each new line pushes the older ones down by 21: to 171, 150, 129, and on the fourth move
		// they fade.
		++line.moves;
		moveTo(line.view.get(), {left, top - lineHeight * static_cast<float>(line.moves)}, {.delay = dropDelay});
		if(line.moves == mostMoves)
			fadeAway(line.view.get(), {.delay = dropDelay});
	}
	// All lines move together and new ones join at the back, so no more than the front one can be
	// due.
	if(!lines_.empty() && lines_.front().moves == mostMoves)
		lines_.pop_front();

	const Ref<AlphaLayer> line(new AlphaLayer);
	ViewHelper::setContentSize(line.get(), 120, 20);
	Node* text = line->put({
		{.picture = "Images/common/common_white_rect_no_edge_h.png",
			.size = {120, 20},
			.origin = {0, 20},
			.colour = {40, 0, 0}},
		{.text = waiting_.front(), .fontSize = 11, .origin = {15, 10}, .anchor = {0, 0.5f}},
	});
	// It ends where the plate grows pale.
	ViewHelper::fitIntoWidth(text, 90);
	// The text was read from the front just above. popLog needs a queue that isn't empty, which
	// ShowNext ensures.
	waiting_.pop_front();
	put({.view = line, .origin = {-100, top}, .opacity = 0});
	moveTo(line.get(), {left, top}, {.delay = 0.2f});
	fadeIn(line.get(), {.delay = 0.2f});
	lines_.push_back({line});
}

void HomeLogLayer::removeAllLog()
{
	for(const Line& line : lines_)
		fadeAway(line.view.get());
	lines_.clear();
}
