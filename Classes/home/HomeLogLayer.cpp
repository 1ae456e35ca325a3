#include "HomeLogLayer.h"

#include "Clock.h"
#include "ViewHelper.h"

#include <utility>

namespace {
constexpr float left = -10;
constexpr float top = 150;
constexpr float lineHeight = 21;
constexpr int mostMoves = 7;
}

LogPace::Step LogPace::step(double now, bool isQueueEmpty)
{
	constexpr double betweenLines = 0.25;
	constexpr double reading = 3;
	const double since = now - lastTime_;
	if(!isQueueEmpty && since >= betweenLines)
	{
		lastTime_ = now;
		return ShowNext;
	}
	return isQueueEmpty && since >= reading && std::exchange(hasLines_, false) ? ClearAll : Wait;
}

void HomeLogLayer::addLogText(std::string text)
{
	waiting_.push_back(std::move(text));
	pace_.onAdded();
}

void HomeLogLayer::update()
{
	switch(pace_.step(Clock::seconds(), waiting_.empty()))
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
		const bool isLast = ++line.moves == mostMoves;
		const float y = isLast ? 3 : top - lineHeight * static_cast<float>(line.moves);
		moveTo(line.view.get(), {left, y}, {.delay = dropDelay});
		if(isLast)
			fadeAway(line.view.get(), {.delay = dropDelay});
	}
	if(!lines_.empty() && lines_.front().moves == mostMoves)
		lines_.pop_front();

	const Ref<AlphaLayer> line(new AlphaLayer);
	ViewHelper::setContentSize(line.get(), 120, 20);
	line->put({
		{.picture = "Images/common/common_white_rect_no_edge_h.png",
			.size = {120, 20},
			.origin = {0, 20},
			.colour = {40, 0, 0}},
		{.text = waiting_.front(), .fontSize = 11, .origin = {15, 10}, .anchor = {0, 0.5f}},
	});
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
