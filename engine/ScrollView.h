#pragma once

#include "ClipNode.h"

// A window onto a larger content that the finger moves. The content's point p shows at p × zoom + offset.
class ScrollView : public Node
{
public:
	ScrollView();
	bool init(Size viewSize);

	// What scrolls; add children to it. Its content size is the length of the way.
	Node* content() const { return content_.get(); }
	void setViewSize(Size size);
	Size viewSize() const { return contentSize(); }
	// Both ways at first.
	void setDirections(bool horizontal, bool vertical);
	// Whether the finger may pull the content a little beyond its ends, from where it comes back.
	void setBounces(bool bounces) { bounces_ = bounces; }
	void setClips(bool clips);
	// By the mouse wheel or a touch pad; false when there is no way to go.
	bool scrollByWheel(Vec2 distance);
	// Only buttons inside take touches then.
	void setScrolls(bool scrolls) { scrolls_ = scrolls; }

	// Offsets are taken as given, for the zoom of that moment. A zoom keeps what is in the window's middle. Both may be
	// animated at once: then the content goes where it was sent, and grows about the middle there. Scrolling by hand
	// stays within the bounds.
	void setOffset(Vec2 offset, float seconds = 0);
	Vec2 offset() const;
	void setZoom(float zoom, float seconds = 0);
	// Both at once, with an offset for the new zoom.
	void glideTo(Vec2 offset, float zoom, float seconds);
	float zoom() const;
	// What is shorter than the window stays at its top and left.
	Vec2 minimumOffset() const;
	Vec2 maximumOffset() const;
	void scrollToTop();
	std::function<void()> onScroll;

	bool onTouchBegan(const Touch& touch) override;
	void onTouchMoved(const Touch& touch) override;
	void onTouchEnded(const Touch& touch) override;
	void onTouchCancelled(const Touch& touch) override;

protected:
	// Whether a touch is in the window; buttons outside it take none.
	bool shows(const Touch& touch) const;
	// The offset, the zoom or the window changed.
	virtual void onShownPartChanged() {}
	// A short touch that didn't scroll.
	virtual void onTapped(const Touch&) {}
	void letGo() override;

private:
	friend class Button;

	// A value on its way to a goal, step by step.
	struct Glide
	{
		Vec2 from;
		Vec2 to;
		int steps = 0;
		int step = 0;

		bool runs() const { return step < steps; }
		Vec2 next();
	};

	// A button inside asks whether it may be pressed: a touch on a list that runs on by itself only stops it.
	bool letsPress(const Touch& touch) const;
	// Whether the finger went so far along the list's way that it means to scroll.
	bool wantsToScroll(const Touch& touch) const;
	bool runsFast() const;
	void scrollBy(Vec2 distance);
	void runOn();
	void place(Vec2 offset, float zoom);
	Vec2 within(Vec2 offset) const;

	void engineStep() final;
	// Where the content stands with another zoom, when what is in the window's middle stays there.
	Vec2 zoomed(Vec2 offset, float before, float zoom) const;
	// As far as the finger may move it: to its ends, or to where it already is beyond them.
	Vec2 reach(Vec2 offset) const;

	Ref<ClipRect> window_;
	Ref<Node> content_;
	Glide offsetGlide_;
	Glide zoomGlide_;
	// The zoom for which the offset's goal was given.
	float glideZoom_ = 1;
	// In points a step; while the finger is down, how fast it was lately.
	Vec2 speed_;
	Vec2 movedInStep_;
	bool horizontal_ = true;
	bool vertical_ = true;
	bool bounces_ = false;
	bool scrolls_ = true;
	bool dragging_ = false;
	// Runs on after the finger was lifted, or comes back from beyond an end.
	bool runsOn_ = false;
	// As it did when this touch began.
	bool wasRunningOn_ = false;
	// This touch stopped the list or went astray, so that it isn't a tap.
	bool noTap_ = false;
};
