/*
 * Drives views on a stage without a real window: a test sets a window size, puts a root on the
 * shared stage, lets time pass step by step and looks at the nodes. Input is simulated by touches,
 * and events travel from a view to its owner, which notes them down for comparison. The stage and
 * the screen configuration are shared by all tests, so those that depend on a layout set the
 * window first and undo what would disturb the next. Geometry and collision helpers, which need no
 * stage, are checked at the end.
 */
#include "BaseScene.h"
#include "Canvas.h"
#include "GameViewUtil.h"
#include "ModalView.h"
#include "Pictures.h"
#include "ScreenPlaces.h"
#include "SheetCache.h"
#include "SmallPackage.h"
#include "Stage.h"
#include "VantoCalcUtil.h"
#include "VantoCollisionUtil.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"

#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

// The configuration is worked out from the window size, so the size has to be set first.
void useWindow(Size pixels)
{
	Stage::shared().setWindowSize(pixels);
	VantoScreenConfig::sharedManager().initScreenConfig();
}

// Sixty steps to a second. The half rounds to the nearest step, as 0.45 * 60 may come out just
// below 27 and would lose one.
void wait(float seconds)
{
	for(int step = 0; step < static_cast<int>(seconds * 60 + 0.5f); ++step)
		Stage::shared().step();
}

TEST(Layout, WindowsOfEveryShape)
{
	struct Case
	{
		Size window;
		float scale;
		float top;
		float dialog;
		float clampedTop;
		float footer;
		Size frame;
	};
	// In each row the scale times the top is 480. At 540x960 that is 0.84375 * 568.89, the dialog
	// stands at half the height, and the frame keeps the shape 320:568. At 900x1950 the dialog and
	// the clamped top stop at 300 and 600, and the footer gets its 50. The wide 768x1024 is laid
	// out like 320x480.
	for(const Case& c : {Case{{320, 480}, 1, 480, 240, 480, 0, {320, 568}},
			{{540, 960}, 0.84375f, 568.8889f, 284.4444f, 568.8889f, 0, {320.5008f, 568.8889f}},
			{{900, 1950}, 0.693349f, 692.292f, 300, 600, 50, {390.023f, 692.292f}},
			{{768, 1024}, 1, 480, 240, 480, 0, {320, 568}}})
	{
		SCOPED_TRACE(c.window.width);
		useWindow(c.window);
		EXPECT_NEAR(VantoScreenConfig::sharedManager().scale(), c.scale, 1e-5);
		EXPECT_NEAR(ScreenPlaces::getScreenTop(), c.top, 0.01);
		EXPECT_NEAR(ScreenPlaces::getDialogCenter(), c.dialog, 0.01);
		EXPECT_NEAR(ScreenPlaces::convert480HeightToScreenHeight(240, false), c.top / 2, 0.01);
		EXPECT_NEAR(ScreenPlaces::convert480HeightToScreenHeight(480, true), c.clampedTop, 0.01);
		EXPECT_NEAR(ScreenPlaces::getFooterOdd(50), c.footer, 0.01);
		EXPECT_NEAR(ScreenPlaces::conver320_568().width, c.frame.width, 0.01);
		EXPECT_NEAR(ScreenPlaces::conver320_568().height, c.frame.height, 0.01);
	}
}

TEST(Layout, APictureThatIsTooHighShrinksIntoItsRoom)
{
	useWindow({320, 480});
	const auto picture = create<View>();
	ViewHelper::setContentSize(picture.get(), 294, 522);
	ViewHelper::fitIntoHeight(picture.get(), 480);
	// 522 is more than the room of 480, so the view is scaled down until its height is exactly
	// that.
	EXPECT_NEAR(ViewHelper::getDownScale(picture.get()).height, 480, 0.01);
}

// A finger on a view's place is found there, with the scene raised over the banner strip or not.
TEST(Layout, TouchesMeetPlaces)
{
	useWindow({540, 960});
	const auto node = create<Layer>();
	ViewHelper::setCenter(node.get(), 160, 240);
	// Places are given for a 320 wide screen and scaled by 0.84375: 160 becomes 135 and 240
	// becomes 202.5.
	EXPECT_EQ(node->position(), (Vec2{135, 202.5f}));

	const Rect visible = Stage::shared().visibleArea();
	Touch touch;
	touch.position = visible.origin() + Vec2{135, 202.5f};
	EXPECT_EQ(ScreenPlaces::getActualPosForTouch(touch), (Vec2{160, 240}));
	VantoScreenConfig::sharedManager().setBannerOffset(50);
	// The banner's 50 units are 50 * 0.84375 = 42.1875 on the stage, so a touch at that height
	// meets the raised scene's zero.
	touch.position.y = visible.y + 42.1875f;
	EXPECT_EQ(ScreenPlaces::getActualPosForTouch(touch).y, 0);
	// The configuration outlives the test, and a left over offset would shift the touches of the
	// next one.
	VantoScreenConfig::sharedManager().setBannerOffset(0);

	node->setPosition({100, 50.5f});
	EXPECT_EQ(ViewHelper::calcZOrder(node.get()), -40);
	// 250 + 20 stops at 255 instead of wrapping around.
	EXPECT_EQ(ViewHelper::createAddColor({250, 10, 128}, 20), (Colour{255, 30, 148}));
}

// Counts the touches that get through to it. It listens from its constructor on, so a test needs
// no further step.
class Listener : public Layer
{
public:
	Listener() { listenToTouches(); }
	bool onTouchBegan(const Touch&) override
	{
		++touches;
		return true;
	}
	int touches = 0;
};

// The middle of a 320x480 window, pressed and let go at once.
void tap()
{
	Stage::shared().touchBegan({160, 240});
	Stage::shared().touchEnded();
}

TEST(ScreenLock, AsOftenAsItWasLocked)
{
	const auto root = create<Layer>();
	Stage::shared().setRoot(root);
	VantoScreenConfig::sharedManager().setLockRoot(root.get());
	VantoScreenConfig::lockScreen();
	VantoScreenConfig::lockScreen();
	// Added after the lock and far in front, and still it must not be touched.
	Listener* view = root->add(create<Listener>(), 99);
	tap();
	// Takes back one of the two locks, so the screen stays locked for the second tap.
	VantoScreenConfig::unLockScreen();
	tap();
	EXPECT_EQ(view->touches, 0);
	VantoScreenConfig::unLockScreen();
	// One more than there were locks. It has to be ignored, and the view gets the next tap.
	VantoScreenConfig::unLockScreen();
	tap();
	EXPECT_EQ(view->touches, 1);
}

// Notes each event as its name, a blank and the data as text, so an event without data ends in a
// blank. On request it removes its children while the sender is still in the middle of telling it.
class ViewOwner : public Layer, public VantoCallBack
{
public:
	void eventFromView(std::string_view event, const Data& data) override
	{
		events.push_back(std::string(event) + " " + data.text());
		if(removesViews)
			removeAllChildren();
	}
	std::vector<std::string> events;
	bool removesViews = false;
};

// The smallest dialog there can be. The type in Event is what close() has to be given along: a
// number for agreed, nothing for refused.
class Dialog : public ModalView
{
public:
	static constexpr Event<int> agreed = "yes";
	static constexpr Event<> refused = "no";

	bool init()
	{
		appear();
		return true;
	}
};

class Modal : public testing::Test
{
protected:
	// The members below are set up before this body runs, in the order they are written: the owner
	// first, then the listener, then the dialog in front of it. The two plain pointers are good as
	// long as the owner keeps its children.
	Modal() { Stage::shared().setRoot(owner); }

	const Ref<ViewOwner> owner = create<ViewOwner>();
	Listener* below = owner->add(create<Listener>());
	Dialog* dialog = owner->add(create<Dialog>(owner.get()));
};

TEST_F(Modal, TellsOnceAndGoes)
{
	tap();
	// The dialog keeps touches from what lies below from its first moment, before it has faded in.
	EXPECT_EQ(below->touches, 0);
	wait(0.2f);
	EXPECT_EQ(dialog->opacity(), 255);

	dialog->close(Dialog::agreed, 3);
	EXPECT_THAT(owner->events, ElementsAre("yes 3"));
	// A second close is ignored, even with another event.
	dialog->close(Dialog::refused);
	tap();
	// Once closing has begun, touches pass through, although the dialog is still there and fading.
	EXPECT_EQ(below->touches, 1);
	wait(1);
	EXPECT_THAT(owner->events, ElementsAre("yes 3"));
	// The listener is left and the dialog has gone.
	EXPECT_EQ(owner->children().size(), 1u);
}

TEST_F(Modal, TellsAfterTheFade)
{
	dialog->close({.tell = ModalView::Tell::AfterFade}, Dialog::refused);
	wait(0.1f);
	// The fade takes longer than 0.1 seconds, and until it is over the owner hears nothing.
	EXPECT_THAT(owner->events, IsEmpty());
	wait(0.2f);
	EXPECT_THAT(owner->events, ElementsAre("no "));
	EXPECT_EQ(owner->children().size(), 1u);
}

TEST_F(Modal, MayBeRemovedByItsOwner)
{
	owner->removesViews = true;
	// The owner removes the dialog from inside this very call. What close() does after telling
	// must cope with a dialog that has already left its parent.
	dialog->close(Dialog::refused);
	wait(1);
	EXPECT_THAT(owner->events, ElementsAre("no "));
	EXPECT_THAT(owner->children(), IsEmpty());
}

struct Gift
{
	std::string name;
	int count = 0;
};

// Sends one event of each shape: without data, with several values, a list, a record, and a
// pointer to itself. The types in Event decide how the values are packed into the Data that the
// owner receives.
class Giver : public View
{
public:
	static constexpr Event<> nothing = "nothing";
	static constexpr Event<int, float, std::string_view> several = "several";
	static constexpr Event<std::vector<int>> list = "list";
	static constexpr Event<Gift> record = "record";
	static constexpr Event<Giver*, bool> itself = "itself";

	bool init() { return true; }
	void give()
	{
		tell(nothing);
		tell(several, 3, 0.5f, std::string("米"));
		tell(list, {4, 5});
		tell(record, {"石", 2});
		tell(itself, this, true);
	}
};

// Takes events by a table that pairs each one with a method. hear() looks the name up, unpacks the
// data into the method's parameters and returns false when no entry fits.
class Receiver : public Layer, public VantoCallBack
{
public:
	void eventFromView(std::string_view event, const Data& data) override
	{
		// Made once and shared by all receivers, which works because the entries hold methods and
		// no object.
		static const Heard<Receiver> events[] = {
			{Giver::nothing, &Receiver::onNothing},
			{Giver::several, &Receiver::onSeveral},
			{Giver::list, &Receiver::onList},
			{Giver::record, &Receiver::onRecord},
			{Giver::itself, &Receiver::onGiver},
			{"from outside", &Receiver::onList},
		};
		if(!hear(*this, events, event, data))
			received.emplace_back("unknown");
	}
	std::vector<std::string> received;
	const Giver* giver = nullptr;

private:
	void onNothing() { received.emplace_back("nothing"); }
	void onSeveral(int number, float share, std::string_view text)
	{
		// Joins all three values in one text, so a lost one shows: 3 and 0.5 give 3 + 5 = 8,
		// followed by 米.
		received.push_back(std::to_string(number + static_cast<int>(share * 10)) + std::string(text));
	}
	void onList(const std::vector<int>& numbers) { received.push_back(std::to_string(numbers.size())); }
	void onRecord(const Gift& gift) { received.push_back(gift.name + std::to_string(gift.count)); }
	// Clears the pointer when the second value is false or missing, which the test below uses to
	// see that the method was called.
	void onGiver(Giver* sender, bool isSure) { giver = isSure ? sender : nullptr; }
};

TEST(ViewEvents, ArriveAsTheyWereSent)
{
	const auto owner = create<Receiver>();
	const auto giver = create<Giver>(owner.get());
	giver->give();
	// 8米 is the number, the share and the text; 2 is the size of the list.
	EXPECT_THAT(owner->received, ElementsAre("nothing", "8米", "2", "石2"));
	EXPECT_EQ(owner->giver, giver.get());

	// By their plain names, and perhaps with less than was meant.
	owner->received.clear();
	owner->eventFromView("from outside", std::vector<int>{1, 2, 3});
	// What is missing takes its empty value: the share is 0 and the text is empty, so 7 is left.
	owner->eventFromView("several", std::vector<int>{7});
	// A plain number is no Gift, so the method gets an empty one, and its count of 0 is what is
	// noted.
	owner->eventFromView("record", 5);
	// The pointer is to a Receiver and not to a Giver, and the second value is missing. The method
	// is still called and clears the giver set before.
	owner->eventFromView("itself", owner.get());
	owner->eventFromView("rain", {});
	EXPECT_THAT(owner->received, ElementsAre("3", "7", "0", "unknown"));
	EXPECT_EQ(owner->giver, nullptr);
}

// A node may be wanted back before it has gone, and the other way round.
TEST(Fades, WhatBeganLastCounts)
{
	useWindow({320, 480});
	const auto root = create<View>();
	Stage::shared().setRoot(root);
	Node* node = root->put({.text = "光", .centre = {0, 0}});
	// Runs beside the fades, which must replace one another without stopping this move.
	moveTo(node, {60, 0}, {.seconds = 0.6f});
	// The fade that contradicts the wanted end starts first and is turned round after 0.1 seconds,
	// before it is through. The second one has to decide both visibility and opacity.
	for(const bool isSeen : {false, true, false})
	{
		(isSeen ? fadeAndHide : showAgain)(node, {});
		wait(0.1f);
		(isSeen ? showAgain : fadeAndHide)(node, {});
		wait(0.3f);
		EXPECT_EQ(node->visible(), isSeen);
		EXPECT_EQ(node->opacity(), isSeen ? 255 : 0);
	}
	EXPECT_EQ(node->position(), (Vec2{60, 0})) << "other actions go on";

	showAgain(node);
	// A hiding with a delay must not undo the showing at once. After 0.4 seconds the node is still
	// fully there, and after 0.8 it has gone.
	fadeAndHide(node, {.delay = 0.5f});
	wait(0.4f);
	EXPECT_EQ(node->opacity(), 255);
	wait(0.4f);
	EXPECT_FALSE(node->visible());
}

TEST(Flashes, LiveAsLongAsTheirTimes)
{
	useWindow({320, 480});
	const auto root = create<View>();
	Stage::shared().setRoot(root);
	int ends = 0;
	// The times add up to 0.1 + 0.4 + 0.2 + 0.4 = 1.1 seconds. Held by a Ref, so that the node can
	// still be asked after it has left the stage.
	const Ref<Node> node = root->flash({.text = "光"},
		{.delay = 0.1f, .fadeIn = 0.4f, .hold = 0.2f, .fadeOut = 0.4f, .growth = 2, .then = [&] { ++ends; }});
	wait(0.1f);
	EXPECT_EQ(node->opacity(), 0);
	const float made = node->scale().x;
	wait(0.45f);
	EXPECT_EQ(node->opacity(), 255);
	// At 0.55 seconds the fading in is over and the growth well under way.
	EXPECT_GT(node->scale().x, made * 1.4f);
	wait(0.5f);
	// At 1.05 seconds it is nearly through, and at 1.15 it must have ended and called back once.
	EXPECT_FALSE(node->ended());
	wait(0.1f);
	EXPECT_TRUE(node->ended());
	EXPECT_EQ(ends, 1);

	// All its times together are 0.014 seconds, less than one step of a sixtieth. A single step
	// has to carry it through every phase to the end.
	const Ref<Node> brief = root->flash({.text = "光"}, {.delay = 0.005f, .fadeIn = 0, .hold = 0, .fadeOut = 0.009f});
	wait(0.02f);
	EXPECT_TRUE(brief->ended());
}

class Panel : public AlphaLayer
{
public:
	static constexpr Event<> begun = "begun";

	struct Options
	{
		float height = 100;
		std::string_view title = {};
	};
	// Tells its owner before it returns, so the owner must be known by then. Without a title it
	// returns false, and create() then gives no view.
	bool init(const Options& options)
	{
		given = options.height;
		tell(begun);
		return !options.title.empty();
	}
	float given = 0;
};

TEST(Views, AreMadeWithTheirOptionsAndKnowTheirOwnerFromTheStart)
{
	const auto owner = create<ViewOwner>();
	EXPECT_EQ(create<Panel>({.height = 5, .title = "題"}, owner.get())->given, 5);
	EXPECT_FALSE(create<Panel>({}, owner.get())) << "its init refused";
	// Two events, as the refused panel had already told its own before init returned false.
	EXPECT_THAT(owner->events, ElementsAre("begun ", "begun "));
}

TEST(Views, OwnersMayGoFirst)
{
	auto owner = create<ViewOwner>();
	const auto stays = create<Panel>({.title = "題"}, owner.get());
	EXPECT_EQ(stays->owner(), owner.get());
	// It has ended, but is still held by somebody.
	owner->remove();
	const Ref<ViewOwner> ended = owner;
	// The owner has been removed from the stage, so this event must not reach it, although the
	// object still exists. The one event noted is from the panel's init.
	stays->tell(Panel::begun);
	EXPECT_THAT(ended->events, ElementsAre("begun "));
	owner = {};
	// The Ref named ended still holds the object, and yet the panel no longer counts it as its
	// owner.
	EXPECT_EQ(stays->owner(), nullptr);
}

TEST(Views, StandWhereTheirChildrenAreDeclared)
{
	useWindow({320, 480});
	const auto root = create<View>();
	Stage::shared().setRoot(root);
	int presses = 0;
	const auto finished = create<Panel>({.title = "題"});
	finished->setOpacity(7);
	// The declaration of each child names just what matters. The finished panel gets a place and a
	// tag and keeps its other settings.
	root->put({
		{.picture = "nothing.png", .size = {40, 20}, .centre = {100, 200}, .tag = 1, .onPress = [&] { ++presses; }},
		{.view = finished, .origin = {30, 40}, .tag = 2},
		{.text = "言", .fontSize = 10, .centre = {160, 20}, .visible = false, .tag = 3},
	});
	const auto tapAt = [](Vec2 place) {
		Stage::shared().touchBegan(place);
		Stage::shared().touchEnded();
	};
	// The button spans 80 to 120 across and 190 to 210 up, a size that holds although its picture
	// doesn't exist. The first two places lie just inside, the other three just outside.
	for(const Vec2 place : {Vec2{81, 191}, {119, 209}, {79, 200}, {121, 200}, {100, 211}})
		tapAt(place);
	EXPECT_EQ(presses, 2);
	EXPECT_EQ(root->child(2)->position(), (Vec2{30, 40}));
	EXPECT_EQ(root->child(2)->opacity(), 7) << "what isn't said stays";
	EXPECT_FALSE(root->child(3)->visible());
}

TEST(Views, LetGoWhatTheyHoldWhenTheyEnd)
{
	const SmallPackage package;
	package.write("sheet.png", packing::encodePng(Canvas(8, 8, 1)));
	package.write("sheet.plist",
		"<plist><dict><key>frames</key><dict><key>a.png</key><string>{{0,0},{8,8}}</string></dict>"
		"<key>metadata</key><dict><key>textureFileName</key><string>sheet.png</string></dict></dict></plist>");
	// Both hold the same sheet, and it may be dropped only when the second has ended too.
	const auto first = create<View>();
	const auto second = create<View>();
	for(const auto& view : {first, second})
		view->hold("sheet.plist");
	first->remove();
	EXPECT_TRUE(SheetCache::shared().holds("sheet.plist")) << "another view still needs it";
	second->remove();
	EXPECT_FALSE(SheetCache::shared().holds("sheet.plist"));
}

TEST(CutIns, BrushBand)
{
	useWindow({320, 480});
	const auto root = create<Layer>();
	Stage::shared().setRoot(root);
	const Layer* band = GameViewUtil::drawCutInFudeLine(root.get(), 4, 300, true, false, 0.5f);
	// The band belongs to the root, so plain pointers are enough here. The child is found by its
	// tag.
	const Node* mask = band->child(1);
	ASSERT_TRUE(mask);
	EXPECT_EQ(mask->position(), (Vec2{160, 297}));
	EXPECT_EQ(mask->contentSize(), (Size{320, 210}));
	ASSERT_EQ(band->children().size(), 5u);
	const Node& upper = *band->children()[1];
	const Node& lower = *band->children()[2];
	// The two brush lines lie on the edges of the mask, which is centred at 297 and 210 high: 297
	// + 105 = 402 and 297 - 105 = 192.
	EXPECT_EQ(upper.position(), (Vec2{-50, 402}));
	EXPECT_EQ(lower.position(), (Vec2{-50, 192}));
	EXPECT_EQ(lower.rotation(), -3);
	// Given a delay of 0.5 seconds, the upper line is complete at 0.65 and the lower one follows,
	// complete by 0.75.
	wait(0.65f);
	EXPECT_EQ(upper.opacity(), 255);
	EXPECT_LT(lower.opacity(), 255);
	wait(0.1f);
	EXPECT_EQ(lower.opacity(), 255);
	// Kinds outside the table fall back to a height of 220.
	EXPECT_EQ(GameViewUtil::getCutInSizeH(-1), 220);
	EXPECT_EQ(GameViewUtil::getCutInSizeH(6), 220);
	EXPECT_EQ(StaticEffects::getEftImagePath(17), "");
	EXPECT_EQ(StaticEffects::getEftImagePath(20), "common_blood2.png");
}

TEST(Collisions, NearestThing)
{
	// Distances are compared as whole numbers, so 40.9 and 40.2 are equal and the first key wins.
	// Things at 300 or more are too far, and 0 means none; a negative key gives 0 as well.
	for(const auto& [distances, id] : std::vector<std::pair<std::map<int, float>, int>>{
			{{{1, 40.9f}, {2, 40.2f}}, 1}, {{{1, 300.0f}}, 0}, {{{3, 299.9f}}, 3}, {{{-2, 10.0f}}, 0}, {{}, 0}})
		EXPECT_EQ(VantoCalcUtil::getSmallestKeyForCollision(distances), id);
	// The reach includes its edge: 30 away is found with a reach of 30, but 30.5 is not.
	EXPECT_EQ(VantoCalcUtil::getSmallestKeyForCollisionV2({}, 30, {{1, {30.5f, 0}}, {2, {0, 30}}}), 2);
	// 1 to 4 go round from +x by way of +y. An exact diagonal counts as upwards.
	for(const auto& [to, direction] :
		std::vector<std::pair<Vec2, int>>{{{10, 0}, 1}, {{0, 10}, 2}, {{-10, 0}, 3}, {{0, -10}, 4}, {{10, 10}, 2}})
		EXPECT_EQ(ScreenPlaces::calc2pointRelation({}, to), direction);
}

TEST(Collisions, LinesCirclesAndPolygons)
{
	Vec2 crossing;
	// With false the lines go on beyond their ends and meet in (2, 2). With true just the
	// stretches between the points count, and the first ends at (1, 1).
	EXPECT_TRUE(VantoCollisionUtil::checkLineLineHit({0, 0}, {1, 1}, {4, 0}, {0, 4}, crossing, false));
	EXPECT_EQ(crossing, (Vec2{2, 2}));
	EXPECT_FALSE(VantoCollisionUtil::checkLineLineHit({0, 0}, {1, 1}, {4, 0}, {0, 4}, crossing, true));
	// Parallel lines never meet.
	EXPECT_FALSE(VantoCollisionUtil::checkLineLineHit({0, 0}, {1, 0}, {0, 1}, {1, 1}, crossing, false));

	std::vector<Vec2> points;
	std::vector<Rect> records;
	// The centres are 10 apart, the sum of both radii, so the circles touch in a single point
	// halfway. Two equal circles have no separate points to report and give false.
	EXPECT_TRUE(VantoCollisionUtil::getCrossPosForCircleVsCircle({0, 0}, 5, {6, 8}, 5, &points, &records));
	EXPECT_THAT(points, ElementsAre(Vec2{3, 4}));
	EXPECT_FALSE(VantoCollisionUtil::getCrossPosForCircleVsCircle({0, 0}, 5, {0, 0}, 5, nullptr, nullptr));

	// A square from (150, 190) to (170, 210).
	const COLLISION_POLYGON square = {{160, 200}, {20, 20}, {{0, 0}, {20, 0}, {20, 20}, {0, 20}}};
	const COLLISION_POLYGON far = {{260, 300}, {20, 20}, square.vertices};
	// Still holds (3, 4) from the circles above.
	points.clear();
	EXPECT_TRUE(VantoCollisionUtil::checkCollisionForCircleVsPolygon({145, 200}, 8, square, &points, nullptr));
	// The point reported is the one on the edge that is nearest to the centre, not where the
	// circle cuts the edge.
	EXPECT_THAT(points, ElementsAre(Vec2{150, 200}));
	// A circle wholly inside touches no edge and still counts as a hit.
	EXPECT_TRUE(VantoCollisionUtil::checkCollisionForCircleVsPolygon({160, 200}, 1, square, nullptr, nullptr));
	// Reaches to 138, short of the edge at 150.
	EXPECT_FALSE(VantoCollisionUtil::checkCollisionForCircleVsPolygon({130, 200}, 8, square, nullptr, nullptr));
	EXPECT_TRUE(VantoCollisionUtil::checkCollisionForLineVsPoly({140, 200}, {180, 200}, square, nullptr, nullptr));
	EXPECT_FALSE(VantoCollisionUtil::checkCollisionForLineVsPoly({140, 100}, {180, 100}, square, nullptr, nullptr));
	EXPECT_TRUE(VantoCollisionUtil::checkCollisionForPolyVsPoly(square, square, nullptr, nullptr));
	EXPECT_FALSE(VantoCollisionUtil::checkCollisionForPolyVsPoly(square, far, nullptr, nullptr));
	EXPECT_TRUE(VantoCollisionUtil::checkCollisionForPolyVsPoly({{10, 10}, {}, {{}}}, far, nullptr, nullptr));

	Vec2 outside = {10, 500};
	EXPECT_TRUE(VantoCollisionUtil::checkOutOfBounds(outside, true));
	// The point itself is moved back inside, to a margin of 25: x from 10 to 25, and y from 500 to
	// 480 - 25 = 455.
	EXPECT_EQ(outside, (Vec2{25, 455}));
}
}
