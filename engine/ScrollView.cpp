/*
 * Moves a content node inside a clipping window; the node's position is the offset and its scale
 * the zoom, so neither is stored twice. Changes of both go through place, which tells the subclass
 * and then the listener. Touches only move the content and set flags, while engineStep does one
 * thing at a time: glides come first, then measuring the finger's speed, then running on. The list
 * must be initialised before it is used, as that creates both nodes.
 */
#include "ScrollView.h"

#include "ClipNode.h"
#include "Stage.h"

#include <cmath>

namespace {
// Points that a finger moves before it means to scroll.
constexpr float scrollDistance = 8;
// What is left of the speed after each step when the list runs on by itself.
constexpr float friction = 0.95f;
// Points a step: below the first the list stands still, above the second a touch stops it instead of pressing.
constexpr float leastSpeed = 0.1f;
constexpr float fastSpeed = 2;
// Beyond an end: the part of the way back that a step adds to the speed, and what is left of the speed that was there.
constexpr float pullBack = 0.2f;
constexpr float dampedSpeed = 0.3f;
// The part of the finger's way that counts there.
constexpr float stretch = 0.5f;

float length(Vec2 way)
{
	return std::hypot(way.x, way.y);
}
}

ScrollView::ScrollView()
{
	setIgnoresAnchor(true);
	setCascadesOpacity(true);
	setCascadesColour(true);
	listenToTouches();
	setEngineSteps(true);
}

bool ScrollView::init(Size viewSize)
{
	window_ = addPart(create<ClipRect>(viewSize));
	content_ = create<Node>();
	window_->add(content_);
	for(Node* node : Nodes{window_.get(), content_.get()})
	{
		node->setCascadesOpacity(true);
		node->setCascadesColour(true);
	}
	content_->setContentSize(viewSize);
	setViewSize(viewSize);
	return true;
}

void ScrollView::setViewSize(Size size)
{
	setContentSize(size);
	window_->setContentSize(size);
	onShownPartChanged();
}

void ScrollView::setDirections(bool horizontal, bool vertical)
{
	horizontal_ = horizontal;
	vertical_ = vertical;
}

void ScrollView::setClips(bool clips)
{
	window_->setClipping(clips);
}

void ScrollView::letGo()
{
	// Also frees whatever the listener had captured.
	onScroll = nullptr;
}

// --- Offset and zoom

Vec2 ScrollView::Glide::next()
{
	// The last step answers the goal itself, so no rounding error remains. From 0 to 10 in 4 steps
	// it gives 2.5, 5, 7.5 and 10. Call it only while the glide runs: without steps it would
	// divide by zero.
	++step;
	const float share = static_cast<float>(step) / static_cast<float>(steps);
	return step == steps ? to : from + (to - from) * share;
}

void ScrollView::place(Vec2 offset, float zoom)
{
	if(offset == content_->position() && zoom == content_->scale().x)
		return;
	content_->setPosition(offset);
	content_->setScale(zoom);
	onShownPartChanged();
	// Calls a copy, so that the listener may replace or clear onScroll while it runs.
	if(const auto listener = onScroll)
		listener();
}

void ScrollView::setOffset(Vec2 offset, float seconds)
{
	runsOn_ = false;
	speed_ = {};
	// A time that rounds to no steps makes a glide that doesn't run, and the offset is set at
	// once.
	offsetGlide_ = {this->offset(), offset, static_cast<int>(std::lround(seconds / Stage::stepSeconds))};
	glideZoom_ = zoom();
	if(!offsetGlide_.runs())
		place(offset, zoom());
}

Vec2 ScrollView::offset() const
{
	return content_->position();
}

void ScrollView::setZoom(float zoom, float seconds)
{
	// The zoom travels in x; y stays unused. A glide of the offset goes on beside it.
	zoomGlide_ = {{this->zoom(), 0}, {zoom, 0}, static_cast<int>(std::lround(seconds / Stage::stepSeconds))};
	if(!zoomGlide_.runs())
		place(zoomed(offset(), this->zoom(), zoom), zoom);
}

void ScrollView::glideTo(Vec2 offset, float zoom, float seconds)
{
	setZoom(zoom, seconds);
	// The goal is given for the new zoom, but setOffset takes it for the present one, so it is
	// converted back. Without a duration the zoom is already in place and the conversion changes
	// nothing.
	setOffset(zoomed(offset, zoom, this->zoom()), seconds);
}

Vec2 ScrollView::zoomed(Vec2 offset, float before, float zoom) const
{
	// In a window 100 wide, going from zoom 1 to 2 at offset 0 gives 50 - 50 · 2 = -50, and the
	// content's point 50 still shows at 50. A former zoom of zero has no ratio and leaves the
	// offset alone.
	const Vec2 middle = {viewSize().width / 2, viewSize().height / 2};
	return before == 0 ? offset : middle - (middle - offset) * (zoom / before);
}

float ScrollView::zoom() const
{
	return content_->scale().x;
}

Vec2 ScrollView::minimumOffset() const
{
	// Upwards is positive, so the lowest y shows the top. In a window 100 high, a content of 300
	// goes from -200 to 0; one of 60 has 40 as both bounds and stays at the top.
	const Size whole = content_->contentSize() * zoom();
	return {std::min(0.0f, viewSize().width - whole.width), viewSize().height - whole.height};
}

Vec2 ScrollView::maximumOffset() const
{
	return {0, std::max(0.0f, minimumOffset().y)};
}

void ScrollView::scrollToTop()
{
	setOffset({offset().x, minimumOffset().y});
}

Vec2 ScrollView::within(Vec2 offset) const
{
	const Vec2 low = minimumOffset();
	const Vec2 high = maximumOffset();
	return {horizontal_ ? std::clamp(offset.x, low.x, high.x) : offset.x,
		vertical_ ? std::clamp(offset.y, low.y, high.y) : offset.y};
}

Vec2 ScrollView::reach(Vec2 offset) const
{
	const Vec2 here = this->offset();
	const Vec2 low = minimumOffset();
	const Vec2 high = maximumOffset();
	// With an end at 0 and the content at 20, a pull to 30 stays at 20, while one to 5 is followed
	// and makes 5 the new limit.
	return {std::clamp(offset.x, std::min(low.x, here.x), std::max(high.x, here.x)),
		std::clamp(offset.y, std::min(low.y, here.y), std::max(high.y, here.y))};
}

void ScrollView::engineStep()
{
	if(offsetGlide_.runs() || zoomGlide_.runs())
	{
		const float before = this->zoom();
		const float zoom = zoomGlide_.runs() ? zoomGlide_.next().x : before;
		place(
			offsetGlide_.runs() ? zoomed(offsetGlide_.next(), glideZoom_, zoom) : zoomed(offset(), before, zoom), zoom);
	}
	else if(dragging_)
		speed_ = (speed_ + std::exchange(movedInStep_, {})) / 2;
	else if(runsOn_)
		runOn();
}

void ScrollView::runOn()
{
	// Without the bounce it stays where it was put, even beyond an end.
	const Vec2 bound = bounces_ ? within(offset()) : offset();
	const Vec2 beyond = offset() - bound;
	if(beyond == Vec2{})
		speed_ = speed_ * friction;
	else
		speed_ = speed_ * dampedSpeed - beyond * pullBack;
	// Slow and less than a point away, it settles exactly on the bound; otherwise it would creep
	// on.
	if(length(speed_) < leastSpeed && length(beyond) < 1)
	{
		runsOn_ = false;
		speed_ = {};
		return place(bound, zoom());
	}
	const Vec2 next = offset() + speed_;
	place(bounces_ ? next : reach(next), zoom());
}

// --- The finger

bool ScrollView::shows(const Touch& touch) const
{
	return touch.isOn(*this);
}

bool ScrollView::runsFast() const
{
	return runsOn_ && length(speed_) > fastSpeed;
}

bool ScrollView::letsPress(const Touch& touch) const
{
	return shows(touch) && !runsFast();
}

bool ScrollView::wantsToScroll(const Touch& touch) const
{
	if(!scrolls_ || !takesTouches())
		return false;
	// Without the bounce, a direction in which the content fits has no room and can't start a
	// scroll.
	const Vec2 room = maximumOffset() - minimumOffset();
	const Vec2 way = touch.position - touch.start;
	return (horizontal_ && (bounces_ || room.x > 0) && std::abs(way.x) >= scrollDistance) ||
		   (vertical_ && (bounces_ || room.y > 0) && std::abs(way.y) >= scrollDistance);
}

void ScrollView::scrollBy(Vec2 distance)
{
	distance = {horizontal_ ? distance.x : 0, vertical_ ? distance.y : 0};
	if(bounces_ && offset() != within(offset()))
		distance = distance * stretch;
	// Collected over all moves until the next step turns it into the speed.
	movedInStep_ += distance;
	const Vec2 next = offset() + distance;
	place(bounces_ ? next : reach(next), zoom());
}

bool ScrollView::scrollByWheel(Vec2 distance)
{
	if(!scrolls_)
		return false;
	// A wheel has one way; a list that goes only sideways takes it, too.
	if(!vertical_ && distance.x == 0)
		distance.x = -distance.y;
	const Vec2 before = offset();
	offsetGlide_ = {};
	runsOn_ = false;
	// Held by reach even when the list bounces, so a wheel can't pull beyond an end.
	place(reach(before + Vec2{horizontal_ ? distance.x : 0, vertical_ ? distance.y : 0}), zoom());
	return offset() != before;
}

bool ScrollView::onTouchBegan(const Touch& touch)
{
	if(!scrolls_ || !takesTouches() || !shows(touch))
		return false;
	// Must be read before the flag and the speed are cleared below, as both decide it.
	noTap_ = runsFast();
	wasRunningOn_ = runsOn_;
	offsetGlide_ = {};
	dragging_ = false;
	runsOn_ = false;
	speed_ = {};
	return true;
}

void ScrollView::onTouchMoved(const Touch& touch)
{
	if(length(touch.position - touch.start) >= scrollDistance)
		noTap_ = true;
	Vec2 before = touch.previous;
	if(!dragging_)
	{
		if(!wantsToScroll(touch))
			return;
		// The content follows the finger from where that came down.
		before = touch.start;
		dragging_ = true;
		runsOn_ = false;
		offsetGlide_ = {};
		speed_ = {};
		movedInStep_ = {};
	}
	// Both points are converted to the view's own space, so a scaled view still follows the
	// finger.
	scrollBy(touch.in(*this) - fromStage(before));
}

void ScrollView::onTouchEnded(const Touch& touch)
{
	// A list that was caught while running goes on with no speed, which brings it back if it was
	// beyond an end.
	runsOn_ = std::exchange(dragging_, false) || wasRunningOn_;
	if(!noTap_)
		onTapped(touch);
}

void ScrollView::onTouchCancelled(const Touch&)
{
	runsOn_ = std::exchange(dragging_, false) || wasRunningOn_;
}
