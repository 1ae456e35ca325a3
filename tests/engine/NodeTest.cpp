/*
 * Checks the life of nodes: when they start, act, move between parents and end, and how they are
 * ordered and placed. `Witness` nodes write what happens to them into one shared list of lines, so
 * a test can compare the order across several nodes. Time passes only through `step`, and
 * `takeLines` empties the list between checks. Many tests remove or move nodes from within their
 * own callbacks, where the order of events matters most.
 */
#include "Node.h"
#include "Button.h"
#include "Log.h"
#include "Sprite.h"
#include "Stage.h"

#include <gtest/gtest.h>

namespace {
using Lines = std::vector<std::string>;

// Writes down what happens to it, also after it was removed in the middle of it.
class Witness : public Node
{
public:
	bool init(std::string name, Lines& lines)
	{
		name_ = std::move(name);
		// Only the address is kept, so the lines must outlive the witness.
		lines_ = &lines;
		return true;
	}
	void say(const std::string& what) { lines_->push_back(name_ + " " + what); }

	// Hooks through which a test runs its own code in the middle of a callback.
	std::function<void()> onUpdate;
	std::function<void()> onTouch;
	std::function<void()> whenEnding;

	void update() override { call(onUpdate, "update"); }
	bool onTouchBegan(const Touch&) override
	{
		call(onTouch, "touch");
		// Claims the touch wherever it lies, so the tests needn't give the node a size.
		return true;
	}

protected:
	void onEnd() override { call(whenEnding, "end"); }

private:
	void call(const std::function<void()>& what, const std::string& name)
	{
		// The line is written first, because `what` may remove this very node or add lines of its
		// own.
		say(name);
		if(what)
			what();
	}

	std::string name_;
	Lines* lines_ = nullptr;
};

class NodeTest : public testing::Test
{
protected:
	NodeTest() { stage_.setRoot(root_); }
	// Empties the stage, which is shared and outlives the fixture, while `lines_` still exists.
	~NodeTest() override { stage_.setRoot({}); }

	void step(int count = 1)
	{
		for(int i = 0; i < count; ++i)
			stage_.step();
	}
	Ref<Witness> witness(const std::string& name) { return create<Witness>(name, lines_); }
	Lines takeLines() { return std::exchange(lines_, {}); }

	Stage& stage_ = Stage::shared();
	const Ref<Node> root_ = create<Node>();
	Lines lines_;
};

// Whatever calls it, a view may go in the middle of its own method and still use what it has.
TEST_F(NodeTest, EndsAtOnceWithinEveryCallback)
{
	using Begin = std::function<void(Witness&, std::function<void()> go)>;
	// Each way has a name for the trace and a function that gets `go` called from within one kind
	// of callback of the view.
	const std::vector<std::pair<std::string, Begin>> ways = {
		{"call", [](Witness& view, auto go) { view.run(action::call(go)); }},
		{"after", [](Witness& view, auto go) { view.after(0, go); }},
		{"once", [](Witness& view, auto go) { view.once(0, go); }},
		{"update",
			[](Witness& view, auto go) {
				view.setUpdating(true);
				view.onUpdate = go;
			}},
		{"touch",
			[](Witness& view, auto go) {
				view.listenToTouches();
				view.onTouch = go;
				Stage::shared().touchBegan({10, 10});
				// After `go` has removed the view, the rest of the touch must find nobody.
				Stage::shared().touchMoved({20, 20});
				Stage::shared().touchEnded();
			}},
		{"button",
			[](Witness& view, auto go) {
				const Ref<Button> button = create<Button>(create<Sprite>(), nullptr, [go](Button&) { go(); });
				button->setContentSize({50, 50});
				view.add(button);
				Stage::shared().touchBegan({10, 10});
				Stage::shared().touchEnded();
			}},
	};
	// Each way runs twice: once the view removes itself, once its parent drops all children.
	for(const bool byParent : {false, true})
		for(const auto& [name, begin] : ways)
		{
			SCOPED_TRACE(name + (byParent ? " by its parent" : " by itself"));
			Node* holder = root_->add(create<Node>());
			Witness* view = holder->add(witness("view"));
			Witness* child = view->add(witness("child"));
			child->add(witness("grandchild"));
			// Timers of 0.05 seconds would go off within the ten steps below if the end didn't
			// stop them.
			for(Witness* node : {view, child})
				node->after(0.05f, [node] { node->say("late"); });
			begin(*view, [this, byParent, holder, view, child] {
				// Drops what the callback wrote on its way here, such as "view update".
				takeLines();
				byParent ? holder->removeAllChildren() : view->remove();
				// The end comes before the removing call returns, from the parent down to the
				// grandchild.
				EXPECT_EQ(lines_, (Lines{"view end", "child end", "grandchild end"}));
				// The method goes on.
				EXPECT_EQ(child->parent(), view);
				EXPECT_FALSE(view->running() || child->running() || view->hasActions());
				// An ended node takes no new actions: "too late" must not turn up in the lines.
				view->run(action::call([view] { view->say("too late"); }));
				view->setUpdating(true);
				// Removing what has ended must not end it a second time.
				view->remove();
				child->remove();
			});
			step(10);
			EXPECT_EQ(takeLines(), (Lines{"view end", "child end", "grandchild end"}));
			EXPECT_TRUE(holder->children().empty());
			holder->remove();
		}
}

TEST_F(NodeTest, EndsWhenDroppedWithoutAParent)
{
	{
		// The only reference, so the end of this block ends the view and its child.
		const Ref<Witness> view = witness("view");
		view->add(witness("child"));
		// Taking references at the end must not end it twice.
		view->whenEnding = [node = view.get()] { const Ref<Node> again(node); };
	}
	EXPECT_EQ(takeLines(), (Lines{"view end", "child end"}));

	// Somebody keeps the memory; the life is over all the same.
	Ref<Node> kept;
	{
		const Ref<Witness> view = witness("kept");
		view->whenEnding = [&kept, node = view.get()] { kept = node; };
	}
	EXPECT_EQ(takeLines(), Lines{"kept end"});
	ASSERT_TRUE(kept);
	EXPECT_TRUE(kept->ended());
	// Giving the memory free later tells nothing more, as the end has been told already.
	kept = nullptr;
	EXPECT_TRUE(lines_.empty());

	// Removing ends a node even if it never had a parent.
	witness("removed")->remove();
	EXPECT_EQ(takeLines(), Lines{"removed end"});
}

TEST_F(NodeTest, AnEndMayRemoveOthers)
{
	Witness* view = root_->add(witness("view"));
	Witness* first = view->add(witness("first"));
	Witness* second = view->add(witness("second"));
	Witness* sibling = root_->add(witness("sibling"));
	view->whenEnding = [=] {
		second->remove();
		sibling->remove();
		// The end of `view` has begun but hasn't reached `first`, which therefore can still speak.
		first->say("is still there");
		EXPECT_FALSE(sibling->running());
	};
	// Clears the children of a node that is itself ending; none of them may end twice.
	first->whenEnding = [=] { view->removeAllChildren(); };
	view->remove();
	EXPECT_EQ(lines_, (Lines{"view end", "second end", "sibling end", "first is still there", "first end"}));
	EXPECT_TRUE(root_->children().empty());
}

TEST_F(NodeTest, TheOldRootEndsBeforeTheNewOneEnters)
{
	const Ref<Witness> scene = witness("scene");
	stage_.setRoot(scene);
	// From within itself, as scenes do.
	scene->after(0, [this] {
		const Ref<Witness> next = witness("next");
		next->setUpdating(true);
		stage_.setRoot(next);
		lines_.push_back("changed");
	});
	step(2);
	// `setRoot` ends the old scene before it returns, hence "scene end" before "changed". The new
	// scene has its first update in the second step.
	EXPECT_EQ(lines_, (Lines{"scene end", "changed", "next update"}));
}

TEST_F(NodeTest, WaitsForTheStage)
{
	const Ref<Witness> view = witness("view");
	const Ref<Node> holder = create<Node>();
	holder->add(view);
	view->setUpdating(true);
	view->listenToTouches();
	// 0.1 seconds are 6 steps, so each one moves the view by 10.
	view->run(action::moveTo(0.1f, {60, 0}));
	view->after(0, [&] { view->say("after"); });
	view->once(0, [&] { view->say("once"); });
	// Without a way up to the root, neither time nor touches reach the view.
	step(5);
	stage_.touchBegan({1, 1});
	stage_.touchEnded();
	EXPECT_TRUE(lines_.empty());

	root_->add(holder);
	EXPECT_TRUE(lines_.empty());
	step();
	// Within a step timers come before the update.
	EXPECT_EQ(takeLines(), (Lines{"view after", "view once", "view update"}));
	EXPECT_FLOAT_EQ(view->position().x, 10);

	// Out of the tree it rests, and goes on later, perhaps elsewhere.
	holder->detach();
	step(10);
	EXPECT_FALSE(holder->ended());
	EXPECT_FLOAT_EQ(view->position().x, 10);
	root_->add(create<Node>())->add(holder);
	// The movement goes on from 10 with the five steps it still had to do.
	step(5);
	EXPECT_FLOAT_EQ(view->position().x, 60);
	// Five updates for five steps; `after` and `once` don't come again.
	EXPECT_EQ(takeLines().size(), 5);
}

TEST_F(NodeTest, NewNodesWaitForTheNextStep)
{
	// The view is added in the middle of a step and must not take part in the rest of it.
	root_->after(0, [this] {
		Witness* view = root_->add(witness("view"));
		view->setUpdating(true);
		view->after(0, [view] { view->say("after"); });
		view->once(0, [view] { view->say("once"); });
	});
	step();
	EXPECT_TRUE(lines_.empty());
	step();
	EXPECT_EQ(lines_, (Lines{"view after", "view once", "view update"}));
}

TEST_F(NodeTest, StopsTimeWhilePaused)
{
	root_->after(0, [this] { lines_.emplace_back("after"); });
	stage_.setPaused(true);
	step(3);
	stage_.setPaused(false);
	// Timers don't run out during a pause, not even one of no length.
	EXPECT_TRUE(lines_.empty());
	step();
	EXPECT_EQ(lines_.size(), 1);
}

TEST_F(NodeTest, KeepsChildrenInDrawingOrder)
{
	const auto order = [this] {
		std::string tags;
		for(const Ref<Node>& child : root_->children())
			tags += std::to_string(child->tag());
		return tags;
	};
	for(const auto& [z, tag] : {std::pair{0, 1}, {5, 2}, {-3, 3}, {0, 4}, {5, 5}, {0, 6}})
		root_->add(create<Node>(), z, tag);
	// Lower heights come first, and equal ones in the order of adding: 3 at -3, then 1, 4 and 6 at
	// 0, then 2 and 5 at 5.
	EXPECT_EQ(order(), "314625");
	Node* node = root_->child(1);
	node->setZ(100);
	EXPECT_EQ(order(), "346251");
	// Back at its old height it stands where it stood.
	node->setZ(0);
	// Node 1 returns to its place before 4 and 6, so the order of adding is remembered and not the
	// order of the last change.
	EXPECT_EQ(order(), "314625");
	root_->child(5)->setZ(-9);
	EXPECT_EQ(order(), "531462");
	// What was set before it was added counts, too.
	const Ref<Node> lowest = create<Node>();
	lowest->setZ(-20);
	lowest->setTag(7);
	root_->add(lowest);
	EXPECT_EQ(order(), "7531462");

	// The first with a tag, and of the right type.
	root_->add(create<Sprite>(), 50, 2);
	// The first child with tag 2 is a plain node. The search stops there and gives null, though a
	// sprite with that tag follows.
	EXPECT_EQ(root_->child<Sprite>(2), nullptr);
	// Takes only the first one with the tag, so the sprite can now be found.
	root_->removeChild(2);
	EXPECT_NE(root_->child<Sprite>(2), nullptr);
	EXPECT_EQ(root_->child(77), nullptr);
	root_->removeChild(77);
}

TEST_F(NodeTest, RefusesItsOwnAncestor)
{
	Log::clear();
	Node* child = root_->add(create<Node>());
	child->addChild(root_.get());
	child->addChild(child);
	child->addChild(nullptr);
	EXPECT_TRUE(child->children().empty());
	// Three calls are refused, but only two problems are logged.
	EXPECT_EQ(Log::problems().size(), 2);
	Log::clear();
}

TEST_F(NodeTest, PlacesItsSpace)
{
	struct Case
	{
		// A fraction of the node's size: for {0.5, 0.5} it is the point (10, 5) of 20 × 10.
		Vec2 anchor;
		// The position then places the lower left corner, but scaling still goes around the
		// anchor. At scale 2 the middle stays at (110, 55), so the corners lie at (90, 45) and
		// (130, 65).
		bool ignoresAnchor;
		Vec2 scale;
		// In degrees, clockwise: at 90 the upper edge, which ran to the right, points down from
		// (100, 50) to (100, 30).
		float rotation;
		Vec2 lowerLeft;
		Vec2 upperRight;
	};
	// A node of 20 × 10 at 100, 50.
	const std::vector<Case> cases = {
		{{0, 0}, false, {1, 1}, 0, {100, 50}, {120, 60}},
		{{0.5f, 0.5f}, false, {2, 1}, 0, {80, 45}, {120, 55}},
		{{0, 1}, false, {1, 1}, 90, {90, 50}, {100, 30}},
		{{0.5f, 0.5f}, true, {1, 1}, 0, {100, 50}, {120, 60}},
		{{0.5f, 0.5f}, true, {2, 2}, 0, {90, 45}, {130, 65}},
		{{1, 0}, false, {-1, 1}, 0, {120, 50}, {100, 60}},
	};
	const Ref<Node> node = create<Node>();
	node->setContentSize({20, 10});
	node->setPosition({100, 50});
	for(size_t i = 0; i < cases.size(); ++i)
	{
		SCOPED_TRACE(i);
		const Case& test = cases[i];
		node->setAnchor(test.anchor);
		node->setIgnoresAnchor(test.ignoresAnchor);
		node->setScale(test.scale.x, test.scale.y);
		node->setRotation(test.rotation);
		const Vec2 low = node->toParent().apply({0, 0});
		const Vec2 high = node->toParent().apply({20, 10});
		EXPECT_NEAR(low.x, test.lowerLeft.x, 1e-4);
		EXPECT_NEAR(low.y, test.lowerLeft.y, 1e-4);
		EXPECT_NEAR(high.x, test.upperRight.x, 1e-4);
		EXPECT_NEAR(high.y, test.upperRight.y, 1e-4);
		// The node has no parent, so the space it is placed in is that of the stage, and
		// `fromStage` must undo `toParent`.
		const Vec2 back = node->fromStage(high);
		EXPECT_NEAR(back.x, 20, 1e-3);
		EXPECT_NEAR(back.y, 10, 1e-3);
	}
}

TEST_F(NodeTest, HandsOpacityDownWhereTold)
{
	Node* middle = root_->add(create<Node>());
	Node* leaf = middle->add(create<Node>());
	root_->setOpacity(0);
	middle->setOpacity(128);
	leaf->setOpacity(128);
	// Opacity isn't handed down unless the parent says so, so the root's 0 has no effect yet.
	EXPECT_EQ(leaf->shownOpacity(), 128);
	middle->setCascadesOpacity(true);
	// 128 × 128 / 255 is about 64.
	EXPECT_EQ(leaf->shownOpacity(), 64);
	root_->setCascadesOpacity(true);
	EXPECT_EQ(leaf->shownOpacity(), 0);
	root_->setVisible(false);
	// Being hidden reaches the children without any such setting.
	EXPECT_FALSE(leaf->shownVisible());
}

TEST_F(NodeTest, AMoveToAnotherParentCostsNoStep)
{
	const Ref<Witness> mover = witness("mover");
	Node* next = root_->add(create<Node>());
	root_->add(mover);
	mover->setUpdating(true);
	step();
	// `next` was added first and acts first. It takes the mover to itself before the mover has had
	// its turn, which must still come in this step, and only once.
	next->run(action::call([&] { next->add(mover); }));
	mover->run(action::call([&] { mover->say("acts"); }));
	step();
	EXPECT_EQ(mover->parent(), next);
	// Also when it moves in its own turn.
	mover->onUpdate = [&] { root_->add(mover); };
	step();
	// One update from the first step, the action and an update from the second, and a single
	// update from the third, though the mover changed its parent during it.
	EXPECT_EQ(takeLines(), (Lines{"mover update", "mover acts", "mover update", "mover update"}));
	// The function refers to variables of this test, while the mover stays in the tree after it.
	mover->onUpdate = nullptr;
}

TEST_F(NodeTest, ItsChildrenMayGoWhileTheyAreWalked)
{
	for(const char* name : {"a", "b", "c"})
		root_->add(witness(name));
	root_->add(create<Node>());
	for(const Ref<Witness>& one : root_->all<Witness>())
	{
		one->say("here");
		root_->removeAllChildren();
	}
	// `all` gives a list of its own that keeps the nodes alive. So "b" and "c" are still visited
	// after the first round has ended them, and the plain node isn't in the list.
	EXPECT_EQ(takeLines(), (Lines{"a here", "a end", "b end", "c end", "b here", "c here"}));
}

TEST_F(NodeTest, KnowsItsClass)
{
	// The name is that of the class which was created, not of its base.
	EXPECT_EQ(create<Sprite>()->className(), "Sprite");
}
}
