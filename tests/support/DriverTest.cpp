/*
 * Drives the engine's demonstration through Driver and holds what the driver reports against the
 * program's real state. The tests work on two sides at once: fingers and typing go in through the
 * driver, while nodes are added, moved or faded directly in the tree below Stage::shared(). Each
 * test builds its own driver, and some wait before the first look so that the scene has had time
 * to stand. Counts in the button's caption serve as proof of which taps arrived.
 */
#include "Button.h"
#include "ColourLayer.h"
#include "DemoPackage.h"
#include "DemoScene.h"
#include "Files.h"
#include "HostActivity.h"
#include "Label.h"
#include "Log.h"
#include "Stage.h"

#include <gtest/gtest.h>

namespace {
// No save folder is named, so each test begins as a new player and its save goes with the driver.
Driver::Options withDemoPackage()
{
	return {.packageFolder = demoPackage::folder()};
}

TEST(Driver, PlaysTheDemonstration)
{
	Driver demo(demonstration(), withDemoPackage());
	demo.wait(0.5);
	EXPECT_TRUE(demo.shows("押した回数 0"));
	// One tap goes by the button's place and the next by its caption; both must count, which makes
	// 2.
	demo.tap(demo.centre(*demo.find<Button>()));
	EXPECT_TRUE(demo.tapOn("押した回数"));
	EXPECT_TRUE(demo.shows("押した回数 2"));
	// A finger that slides off presses nothing.
	const Vec2 button = demo.centre(*demo.find<Button>());
	demo.drag(button, {button.x, button.y + 200}, 0.2);
	EXPECT_TRUE(demo.shows("押した回数 2"));

	// Rows out of the list's window can't be read.
	EXPECT_TRUE(demo.shows("師走"));
	EXPECT_FALSE(demo.shows("睦月"));
	// Heights grow upwards, so this pulls the list up by 810 points within a second; the wait lets
	// it come to rest before it is read.
	demo.drag({160, 90}, {160, 900}, 1);
	demo.wait(2);
	EXPECT_TRUE(demo.shows("睦月"));

	// Typing needs a field that listens. Nothing has been tapped for it yet, so it must answer
	// false; the tap on the field's caption changes that.
	EXPECT_FALSE(demo.type("nobody listens"));
	demo.tapOn("名前");
	EXPECT_TRUE(demo.type("太郎と花子"));
	EXPECT_TRUE(demo.shows("太郎と花子"));
	EXPECT_TRUE(Log::problems().empty());
}

// A finger goes where eyes have been.
TEST(Driver, ReachesOnlyWhatAPlayerSees)
{
	Driver demo(demonstration(), withDemoPackage());
	demo.wait(0.5);
	Node* root = Stage::shared().root();
	// Tries both ways of finding the button, by node and by text; the second is tried only if the
	// first worked.
	const auto reaches = [&] { return demo.tapButtonIn(*root) && demo.tapOn("押した回数"); };
	ASSERT_TRUE(reaches());

	Button* button = demo.find<Button>();
	// 254 is the thinnest case that still lets something through: only an opacity of exactly 255
	// counts as hiding.
	Node* sheet = root->add(create<ColourLayer>(white, 254));
	EXPECT_TRUE(reaches()) << "through a thin colour";
	sheet->setOpacity(255);
	EXPECT_FALSE(reaches()) << "behind a full colour";
	// Now nothing is drawn, but the sheet listens. Sight alone would let the tap pass, so this
	// checks who gets the finger.
	sheet->setOpacity(0);
	sheet->listenToTouches();
	EXPECT_FALSE(reaches()) << "below something that takes the finger";
	sheet->remove();
	EXPECT_TRUE(reaches());

	const Vec2 place = button->position();
	button->setPosition({place.x + 1000, place.y});
	EXPECT_FALSE(demo.tapOn(*button)) << "outside the window";
	button->setPosition(place);
	button->setVisible(false);
	EXPECT_FALSE(demo.tapOn(*button)) << "hidden";
	button->setVisible(true);
	button->setOpacity(0);
	EXPECT_FALSE(demo.tapOn(*button)) << "faded out";
}

TEST(Driver, NamesWhatNobodyCanReadOrPress)
{
	Driver demo(demonstration(), withDemoPackage());
	demo.wait(0.5);
	EXPECT_TRUE(demo.flaws().empty());

	Node* root = Stage::shared().root();
	const Rect area = Stage::shared().visibleArea();
	const auto write = [&](std::string_view text, Vec2 place) {
		Label* label = root->add(create<Label>());
		label->initWithSystemFont("", text, 20);
		label->setPosition(place);
		return label;
	};
	// There are no pictures to take a size from, so the button gets its 40 by 40 by hand.
	const auto press = [&](Vec2 place) {
		Button* button = root->add(create<Button>(Ref<Sprite>(), Ref<Sprite>(), nullptr));
		button->setContentSize({40, 40});
		button->setPosition(place);
		return button;
	};
	const Vec2 corner = {area.x + 30, area.y + area.height - 30};
	const Label* title = write("題名", corner);
	// The texts differ on purpose: two equal ones on each other would pass as a text and its
	// shadow.
	Label* other = write("名前", corner + Vec2{5, 0});
	EXPECT_EQ(demo.flaws().size(), 1u) << "one on the other";
	// Its middle stands on the window's left edge, so about half is lost, and 40 points lower it
	// no longer touches the title.
	other->setPosition({area.x, corner.y - 40});
	EXPECT_EQ(demo.flaws().size(), 1u) << "cut off by the window";
	// It starts where it is cut off and heads for the title, yet neither counts while the action
	// runs.
	other->run(action::moveTo(3, title->position()));
	EXPECT_TRUE(demo.flaws().empty()) << "on its way";
	other->remove();

	press(corner);
	// With 40 points of width each and 100 between their middles, the two buttons leave each other
	// free.
	const Button* cover = press(corner + Vec2{100, 0});
	EXPECT_TRUE(demo.flaws().empty());
	press(cover->position());
	EXPECT_EQ(demo.flaws().size(), 1u) << "a button under another";
}

TEST(Driver, NothingRunsInTheBackground)
{
	Driver demo(demonstration(), withDemoPackage());
	demo.wait(1);
	const int64_t steps = Stage::shared().steps();
	// One second of the driver's clock is 60 steps, which the end of this test relies on too.
	EXPECT_EQ(steps, 60);
	HostActivity::shared().call("playAdmobMovie", "()V");
	demo.background();
	// This tap must get lost: the caption still shows 0 after the return.
	demo.tapOn("押した回数");
	demo.wait(60);
	EXPECT_EQ(Stage::shared().steps(), steps);
	EXPECT_TRUE(HostActivity::shared().moviePlaying());
	demo.foreground();
	demo.wait(1);
	EXPECT_EQ(Stage::shared().steps(), steps + 60);
	EXPECT_TRUE(demo.shows("押した回数 0"));
}

TEST(Driver, TwoRunsLookTheSame)
{
	std::string pictures[2];
	for(std::string& picture : pictures)
	{
		Driver demo(demonstration(), withDemoPackage());
		demo.wait(2);
		// The picture lies in the driver's own save folder, so it must be read before the driver
		// goes at the end of the round.
		const std::string file = demo.saveFolder() + "/picture.png";
		ASSERT_TRUE(demo.shot(file));
		picture = files::read(file);
	}
	// Without this, two empty files would pass as equal pictures.
	EXPECT_GT(pictures[0].size(), 1000u);
	EXPECT_TRUE(pictures[0] == pictures[1]);
}
}
