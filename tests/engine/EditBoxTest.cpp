/*
 * Plays a user at the keyboard: taps go through the Stage, text goes straight into the box, and
 * onChanged and onDone write into told_ what the owner hears. The tests cover what text is
 * accepted, who holds the keyboard, and callbacks that remove the box or its dialog.
 */
#include "EditBox.h"
#include "DrawnStage.h"

namespace {
class EditBoxTest : public DrawnStage
{
protected:
	EditBoxTest()
	{
		box_ = place(create<EditBox>(Size{200, 40}, ""), {160, 240});
		box_->onChanged = [this](const std::string& text) { told_ += "[" + text + "]"; };
		box_->onDone = [this] { told_ += "done"; };
	}
	static void tap(Vec2 place)
	{
		Stage::shared().touchBegan(place);
		Stage::shared().touchEnded();
	}

	EditBox* box_ = nullptr;
	std::string told_;
};

TEST_F(EditBoxTest, TakesOneLineOfJapanese)
{
	box_->setMaximumLength(4);
	box_->setText("あ");
	tap({160, 240});
	ASSERT_EQ(Stage::shared().textReceiver(), box_);
	box_->compose("かん");
	EXPECT_EQ(box_->text(), "あ");
	box_->type("漢\n");
	// What doesn't fit is left out, a broken byte too.
	box_->type("\xff𠮷野家");
	// The limit counts characters, not bytes: 𠮷 has four bytes but is one of the four, so 家 is
	// left out. The line break is dropped, too.
	EXPECT_EQ(box_->text(), "あ漢𠮷野");
	box_->type("x");
	box_->eraseLast();
	box_->eraseLast();
	EXPECT_EQ(box_->text(), "あ漢");
	// Neither setText() nor compose() is reported, nor is the "x" that found no room.
	EXPECT_EQ(told_, "[あ漢][あ漢𠮷野][あ漢𠮷][あ漢]");
	for(int i = 0; i < 5; ++i)
		box_->eraseLast();
	EXPECT_EQ(box_->text(), "");
	draw();
}

TEST_F(EditBoxTest, EndsWithReturnOrATouchElsewhere)
{
	box_->open();
	box_->type("a");
	tap({170, 240});
	EXPECT_TRUE(box_->isOpen());
	// What was being composed is what the player saw.
	box_->compose("い");
	tap({10, 10});
	EXPECT_EQ(told_, "[a][aい]done");
	EXPECT_EQ(Stage::shared().textReceiver(), nullptr);
	box_->finish();
	EXPECT_EQ(told_, "[a][aい]done");

	// Another box takes over; one that goes lets the keyboard go.
	box_->open();
	EditBox* other = place(create<EditBox>(Size{50, 20}, ""), {160, 100});
	other->open();
	EXPECT_EQ(told_, "[a][aい]donedone");
	EXPECT_EQ(Stage::shared().textReceiver(), other);
	other->onChanged = [this](const std::string&) { told_ += "too late"; };
	other->compose("う");
	// Removal drops what is being composed and calls neither callback.
	other->remove();
	EXPECT_EQ(told_, "[a][aい]donedone");
	EXPECT_EQ(Stage::shared().textReceiver(), nullptr);

	box_->setEnabled(false);
	tap({160, 240});
	EXPECT_FALSE(box_->isOpen());
	// One that is opened while the other takes the whole dialog away gets no keyboard.
	Node* dialog = root_->add(create<Node>());
	const Ref<EditBox> first = dialog->add(create<EditBox>(Size{50, 20}, ""));
	const Ref<EditBox> second = dialog->add(create<EditBox>(Size{50, 20}, ""));
	// Opening the second box closes the first, whose callback then removes both. The Refs keep
	// them alive for the questions after that.
	first->onDone = [dialog] { dialog->remove(); };
	first->open();
	second->open();
	EXPECT_FALSE(second->isOpen());
	EXPECT_EQ(Stage::shared().textReceiver(), nullptr);

	// Its owner may go with the last word.
	box_->onDone = [this] { root_->removeAllChildren(); };
	box_->open();
	box_->finish();
	EXPECT_TRUE(root_->children().empty());
}

TEST_F(EditBoxTest, StretchesItsBackgroundButNotItsCorners)
{
	writePicture("frame.png", 12, 12, [](int x, int y) {
		return x >= 4 && x < 8 && y >= 4 && y < 8 ? 0x00ff00ffu : (x < 4) == (y < 4) ? 0xff0000ffu : 0x0000ffffu;
	});
	EditBox* box = place(create<EditBox>(Size{100, 50}, "frame.png"), {100, 100});
	draw();
	EXPECT_TRUE(shows(100, 100, 0x00ff00));
	// Corners stay 4 by 4. Stretched with the whole they would be 33 wide and 17 high, and the
	// points 30 from the left and 15 from the top would be red instead of blue.
	EXPECT_TRUE(shows(51, 123, 0xff0000) && shows(80, 123, 0x0000ff) && shows(51, 110, 0x0000ff));
	EXPECT_TRUE(shows(148, 77, 0xff0000) && shows(100, 77, 0xff0000));
	box->setColour({0, 128, 0});
	draw();
	EXPECT_TRUE(shows(100, 100, 0x008000));
}
}
