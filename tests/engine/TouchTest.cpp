/*
 * Leads the stage's one touch through its beginning, moves and end, and checks who hears of it.
 * Listeners and buttons append words to the shared string told_, so one expected text fixes both
 * the receivers and their order. touch() clears that string, plays a whole gesture and returns
 * what was told; tests that must act in the middle of a gesture call the stage themselves. The
 * stage is shared by the process, so the fixture gives it a root of its own and takes it away at
 * the end.
 */
#include "Button.h"
#include "Sprite.h"
#include "Stage.h"

#include <gtest/gtest.h>

namespace {
// Tells its name and a letter for what it hears: b, m, e, c.
class Listener : public Node
{
public:
	bool init(std::string name, std::string& told)
	{
		name_ = std::move(name);
		told_ = &told;
		listenToTouches();
		return true;
	}
	// The answer to a beginning touch: whoever says no hears nothing more of it.
	bool claims = true;
	// Runs while the touch is being handed out, before the answer is given, so that a test can
	// change the tree at that moment.
	std::function<void()> onBegan;

	bool onTouchBegan(const Touch&) override
	{
		tell('b');
		if(onBegan)
			onBegan();
		return claims;
	}
	void onTouchMoved(const Touch&) override { tell('m'); }
	void onTouchEnded(const Touch&) override { tell('e'); }
	void onTouchCancelled(const Touch&) override { tell('c'); }

private:
	void tell(char what) { *told_ += name_ + what + ' '; }

	std::string name_;
	std::string* told_ = nullptr;
};

class TouchTest : public testing::Test
{
protected:
	TouchTest() { stage_.setRoot(root_); }
	// The stage outlives the fixture and must not keep nodes that write into its string.
	~TouchTest() override { stage_.setRoot({}); }

	Listener* listener(Node& parent, const std::string& name, int z = 0)
	{
		return parent.add(create<Listener>(name, told_), z);
	}
	// The way needs at least one place. The end carries none: the finger is lifted where it last
	// was.
	std::string touch(std::vector<Vec2> way = {{10, 10}})
	{
		told_.clear();
		stage_.touchBegan(way.front());
		for(size_t i = 1; i < way.size(); ++i)
			stage_.touchMoved(way[i]);
		stage_.touchEnded();
		return told_;
	}
	// With a touch area of 40 × 20 whose middle stands at a place.
	Button* button(Vec2 place)
	{
		const Ref<Sprite> picture = create<Sprite>();
		picture->setContentSize({40, 20});
		Button* made = root_->add(create<Button>(picture, Ref<Sprite>(), [this](Button&) { told_ += "pressed "; }));
		made->setPosition(place);
		return made;
	}

	Stage& stage_ = Stage::shared();
	const Ref<Node> root_ = create<Node>();
	std::string told_;
};

TEST_F(TouchTest, AsksTheTopmostFirst)
{
	Listener* scene = listener(*root_, "scene");
	scene->claims = false;
	Listener* low = listener(*scene, "low", 1);
	Listener* high = listener(*scene, "high", 2);
	Listener* behind = listener(*scene, "behind", -1);
	Listener* child = listener(*low, "child");
	// As nobody claims the touch, all are asked and the full order shows.
	for(Listener* node : {low, high, behind, child})
		node->claims = false;
	// The reverse of drawing: children come before their parent, except those with a negative z,
	// which lie behind it.
	EXPECT_EQ(touch(), "highb childb lowb sceneb behindb ");

	// Equal z: the one added later is drawn above.
	high->setZ(1);
	EXPECT_EQ(touch(), "highb childb lowb sceneb behindb ");
	high->setZ(0);
	EXPECT_EQ(touch(), "childb lowb highb sceneb behindb ");

	// Hidden, transparent and switched off: plain listeners count all the same.
	low->setVisible(false);
	high->setOpacity(0);
	scene->setEnabled(false);
	EXPECT_EQ(touch(), "childb lowb highb sceneb behindb ");

	// Those who listen first come before all plain listeners, whatever their z, and the lowest
	// number leads: -128 before -1.
	high->listenToTouchesFirst(-1);
	behind->listenToTouchesFirst(-128);
	EXPECT_EQ(touch(), "behindb highb childb lowb sceneb ");
}

TEST_F(TouchTest, GoesToThoseWhoClaimIt)
{
	Listener* below = listener(*root_, "below");
	Listener* open = listener(*root_, "open");
	// With false it takes the touch but lets those below have it too.
	open->listenToTouches(false);
	Listener* passive = listener(*root_, "passive");
	passive->claims = false;
	EXPECT_EQ(touch({{1, 1}, {2, 2}}), "passiveb openb belowb openm belowm opene belowe ");

	// Now it keeps the touch to itself, so below hears nothing of the cancelling. The end that
	// follows a cancelled touch reaches nobody.
	open->listenToTouches(true);
	stage_.touchBegan({});
	// One finger: a second one is not heard of.
	stage_.touchBegan({});
	told_.clear();
	stage_.touchCancelled();
	stage_.touchEnded();
	EXPECT_EQ(told_, "openc ");
	EXPECT_FALSE(below->ended());
}

TEST_F(TouchTest, ListenersMayGoWhileItIsHandedOut)
{
	listener(*root_, "below");
	Listener* gone = listener(*root_, "gone");
	Listener* first = listener(*root_, "first");
	first->listenToTouches(false);
	// The removed node stands next in line: it must be skipped, and the one after it still asked.
	first->onBegan = [=] { gone->remove(); };
	EXPECT_EQ(touch({{1, 1}, {2, 2}}), "firstb belowb firstm belowm firste belowe ");

	// A view that closes on the touch keeps it from those below, but hears no more.
	first->listenToTouches();
	first->onBegan = [=] { first->stopListening(); };
	EXPECT_EQ(touch({{1, 1}, {2, 2}}), "firstb ");
	EXPECT_EQ(touch(), "belowb belowe ");

	// The whole scene goes.
	first->listenToTouches(false);
	// The listener removes itself within its own call. After that nobody may be asked or told, not
	// even below.
	first->onBegan = [=, this] { root_->removeAllChildren(); };
	EXPECT_EQ(touch({{1, 1}, {2, 2}}), "firstb ");
}

// Rows of lists leave and come back with another meaning while the finger is down.
TEST_F(TouchTest, ANodeThatLeavesLosesTheTouch)
{
	listener(*root_, "below");
	Listener* first = listener(*root_, "first");
	first->listenToTouches(false);
	Button* pressed = button({100, 100});
	pressed->listenToTouches(false);
	stage_.touchBegan({100, 100});
	for(Node* node : {static_cast<Node*>(first), static_cast<Node*>(pressed)})
		root_->add(node->detach());
	stage_.touchMoved({101, 100});
	stage_.touchEnded();
	// Adding a node back at once doesn't return the touch: the listener is told of the loss, and
	// the button neither fires nor stays grey.
	EXPECT_EQ(told_, "firstb belowb firstc belowm belowe ");
	EXPECT_EQ(pressed->normal()->colour(), white);
	// Added back last, the button is now on top and hears of the end before the listener.
	EXPECT_EQ(touch({{100, 100}}), "firstb belowb pressed firste belowe ");
}

TEST_F(TouchTest, ButtonsFireWhereTheFingerIsLifted)
{
	listener(*root_, "below");
	Button* pressed = button({100, 100});
	EXPECT_EQ(touch({{100, 100}}), "pressed ");
	// The area spans 80 to 120 and 90 to 110, so (81, 109) is just inside and (100, 112) just
	// outside.
	EXPECT_EQ(touch({{81, 109}}), "pressed ");
	EXPECT_EQ(touch({{100, 112}}), "belowb belowe ");
	// Lifted outside, the button doesn't fire, but the touch stays its own and below hears
	// nothing. Coming back before lifting makes it fire.
	EXPECT_EQ(touch({{100, 100}, {200, 100}}), "");
	EXPECT_EQ(touch({{100, 100}, {200, 100}, {90, 100}}), "pressed ");

	// Greyed only while the finger is on it; its own colour comes back.
	pressed->normal()->setColour({200, 100, 0});
	stage_.touchBegan({100, 100});
	// Greying leaves 65 % of each part: 200 becomes 130 and 100 becomes 65.
	EXPECT_EQ(pressed->normal()->colour(), (Colour{130, 65, 0}));
	stage_.touchMoved({200, 100});
	EXPECT_EQ(pressed->normal()->colour(), (Colour{200, 100, 0}));
	stage_.touchMoved({100, 100});
	stage_.touchCancelled();
	EXPECT_EQ(pressed->normal()->colour(), (Colour{200, 100, 0}));
}

TEST_F(TouchTest, ButtonsTakeNothingWhenTheyCant)
{
	Button* pressed = button({100, 100});
	// The button was added to root_, so this is root_ itself.
	Node* menu = pressed->parent();
	const std::vector<std::pair<std::function<void(bool)>, const char*>> switches = {
		{[=](bool on) { pressed->setEnabled(on); }, "off"},
		{[=](bool on) { menu->setEnabled(on); }, "menu off"},
		{[=](bool on) { pressed->setVisible(on); }, "hidden"},
		{[=, this](bool on) { root_->setVisible(on); }, "root hidden"},
		{[=](bool on) { menu->setScale(on ? 1.0f : 0.0f); }, "scaled to nothing"},
	};
	for(const auto& [set, name] : switches)
	{
		SCOPED_TRACE(name);
		set(false);
		EXPECT_EQ(touch({{100, 100}}), "");
		// A place off the button is tried as well, because a scale of 0 can't be divided by to
		// find the touched spot.
		EXPECT_EQ(touch({{1, 1}}), "");
		set(true);
		EXPECT_EQ(touch({{100, 100}}), "pressed ");
		// Switched off under the finger.
		stage_.touchBegan({100, 100});
		told_.clear();
		set(false);
		stage_.touchEnded();
		EXPECT_EQ(told_, "");
		set(true);
	}
}

TEST_F(TouchTest, TheWindowShowsTheMiddleOfTheStage)
{
	struct Case
	{
		Size window;
		Rect visible;
		float contentScale;
	};
	// The stage of 320 × 480 fills the window and loses what doesn't fit, equally on both sides.
	// For 540 × 960 the width is 480 · 540 / 960 = 270, which leaves (320 - 270) / 2 = 25 on each
	// side.
	const std::vector<Case> cases = {{{540, 960}, {25, 0, 270, 480}, 2.1333f}, {{320, 480}, {0, 0, 320, 480}, 1},
		{{1000, 1000}, {0, 80, 320, 320}, 4.2667f}};
	for(const Case& test : cases)
	{
		stage_.setWindowSize(test.window);
		EXPECT_EQ(stage_.visibleArea(), test.visible);
		EXPECT_NEAR(stage_.contentScale(), test.contentScale, 1e-4);
		// Heights count downwards in the window and upwards on the stage, so the window's lower
		// left corner is the origin of the visible area.
		EXPECT_EQ(stage_.fromWindow({0, test.window.height}), test.visible.origin());
		EXPECT_EQ(stage_.toWindow(test.visible.origin()), (Vec2{0, test.window.height}));
	}
}
}
