#pragma once

#include "Node.h"

// One finger on the glass.
struct Touch
{
	// Where it is now, was in the last call, and came down, in the stage's points.
	Vec2 position;
	Vec2 previous;
	Vec2 start;

	// The same place in a node's own space.
	Vec2 in(const Node& node) const { return node.fromStage(position); }
	// Whether it is now within a node's content size, however that is scaled and turned.
	bool isOn(const Node& node) const;
};

// The space in which everything stands: 320 × 480 points wide and high, of which the window shows a part in the middle
// without borders. Steps the tree's time and hands out touches.
class Stage
{
public:
	static constexpr Size size = {320, 480};
	static constexpr float stepSeconds = 1.0f / 60;

	static Stage& shared();
	Stage();

	// The window's size in pixels decides what is seen and how many pixels make a point of a picture.
	void setWindowSize(Size pixels);
	// The same stage, shown larger or smaller from now on: what is built stays as it is.
	void zoomWindow(Size pixels) { windowSize_ = pixels; }
	Size windowSize() const { return windowSize_; }
	Rect visibleArea() const { return visibleArea_; }
	// Pixels of a picture for one point: 1, 2.1333 or 4.2667 by the width of the window.
	float contentScale() const { return contentScale_; }
	Vec2 fromWindow(Vec2 pixel) const;
	Vec2 toWindow(Vec2 point) const;

	// The root of what is shown; the one before ends.
	void setRoot(Ref<Node> root);
	Node* root() const { return root_.get(); }

	// One sixtieth of a second: actions, timers, updates. Nothing happens while paused.
	void step();
	void setPaused(bool paused) { paused_ = paused; }
	bool paused() const { return paused_; }
	// How many steps were taken since the start.
	int64_t steps() const { return steps_; }
	// The same in seconds: the game's own time, which stands still in the background.
	double seconds() const { return static_cast<double>(steps_) / 60; }
	// Between the renderer's `begin` and `end`.
	void draw(Renderer& renderer);

	// The finger, in the stage's points.
	void touchBegan(Vec2 position);
	void touchMoved(Vec2 position);
	void touchEnded();
	void touchCancelled();
	// Who was asked first and has taken the finger that is down, or null.
	Node* touched() const { return claimed_.empty() ? nullptr : claimed_.front().get(); }
	// The mouse wheel or a touch pad: the innermost list under the pointer that has any way to go takes it.
	void scrolled(Vec2 position, Vec2 distance);
	// From within a move: the touch goes to another node from this move on; the one that had it hears that it was
	// cancelled.
	void handOver(Node& from, Node& to);

	// Text from the keyboard or the input method goes to the edit box that has it.
	void setTextReceiver(class EditBox* box);
	class EditBox* textReceiver() const { return textReceiver_; }

	// Everything that the engine calls runs inside one of these: nodes whose life ended stay in memory until the
	// outermost one is gone.
	class Call
	{
	public:
		Call();
		~Call();
		Call(const Call&) = delete;
		Call& operator=(const Call&) = delete;
	};

private:
	friend class Node;

	// Nodes that have something to do in every step, in the order in which they began. It may change while it is
	// walked through.
	class BusyNodes
	{
	public:
		BusyNodes(int Node::*place, int64_t Node::*steppedIn) : place_(place), steppedIn_(steppedIn) {}
		// A node that becomes busy counts as having had its turn in the step that is given.
		void set(Node& node, bool busy, int64_t steppedIn);
		// Calls a method of those that had no turn in this step yet.
		void step(int64_t step, void (Node::*method)());
		void closeGaps();

	private:
		// The node's field that holds its index here.
		int Node::*place_;
		int64_t Node::*steppedIn_;
		std::vector<Node*> nodes_;
		bool hasGaps_ = false;
	};

	// Tells the claiming nodes that still listen, in their order.
	void finishTouch(void (Node::*method)(const Touch&));
	// For a node that leaves the stage: should it come back, the finger that is still down isn't meant for it.
	void takeTouchFrom(Node& node);
	static void collectListeners(Node& node, std::vector<Ref<Node>>& found);
	// In the order in which they are asked.
	std::vector<Ref<Node>> listeners() const;
	static void deleteLater(Node& node);
	static void deleteLater(ActionPtr action);

	Size windowSize_ = {540, 960};
	Rect visibleArea_ = {25, 0, 270, 480};
	float contentScale_ = 1024.0f / 480;
	Ref<Node> root_;
	BusyNodes acting_;
	BusyNodes updating_;
	// Who claimed the touch that is going on, in the order in which they were asked; null for those that left.
	std::vector<Ref<Node>> claimed_;
	Touch touch_;
	bool touching_ = false;
	bool paused_ = false;
	bool stepping_ = false;
	int64_t steps_ = 0;
	class EditBox* textReceiver_ = nullptr;
};
