/*
 * Drives table and scroll views with made-up touches, wheel turns and steps of the stage. `Rows`
 * supplies cells with a button and writes presses and taps into `told`, which `touch` clears
 * before a gesture and returns after it. Row 0 lies lowest and the last row at the top, so a list
 * showing its top has the offset window height minus content height. Sources must outlive the
 * list, which holds a plain pointer to them.
 */
#include "Button.h"
#include "Sprite.h"
#include "Stage.h"
#include "TableView.h"

#include <gtest/gtest.h>

namespace {
// Rows with a button on their left half.
class Rows : public TableSource
{
public:
	std::vector<float> heights;
	std::string told;
	int made = 0;

	int rowCount() override { return static_cast<int>(heights.size()); }
	float rowHeight(int index) override { return heights[index]; }
	Ref<TableCell> row(TableView& table, int index) override
	{
		// A used cell comes back with its button still in it, so a new one is made only when there
		// is none.
		Ref<TableCell> cell = table.reusableCell();
		if(!cell)
		{
			++made;
			cell = create<TableCell>();
			const Ref<Button> button = create<Button>(create<Sprite>(), nullptr, [this](Button& pressed) {
				// The index is asked for at the press, as the cell may serve another row by then.
				told += "press" + std::to_string(static_cast<TableCell*>(pressed.parent())->index()) + " ";
			});
			button->setAnchor({0, 0});
			cell->add(button, 0, 1);
		}
		// Set for reused cells too, since their last row may have had another height.
		cell->child(1)->setContentSize({100, heights[index]});
		return cell;
	}
	void onRowTapped(TableView&, TableCell& cell) override { told += "tap" + std::to_string(cell.index()) + " "; }
};

// A window of 200 × 100 at 50, 50.
class ListTest : public testing::Test
{
protected:
	ListTest() { stage_.setRoot(create<Node>()); }
	// The list goes before `rows_`, to which it points.
	~ListTest() override { stage_.setRoot({}); }

	TableView* table(std::vector<float> heights)
	{
		rows_.heights = std::move(heights);
		TableView* list = stage_.root()->add(create<TableView>(&rows_, Size{200, 100}));
		list->setPosition({50, 50});
		return list;
	}
	static std::string used(const TableView& list)
	{
		std::vector<int> indices;
		// The cells come in no promised order, so the indices are sorted before they are compared.
		for(const Ref<TableCell>& cell : list.cells())
			indices.push_back(cell->index());
		std::sort(indices.begin(), indices.end());
		std::string text;
		for(const int index : indices)
			text += std::to_string(index) + " ";
		return text;
	}
	// Presses at the first point, moves through the others and lifts the finger. With
	// `stepsBetween` time passes after each move, which a flick needs to have a speed.
	std::string touch(const std::vector<Vec2>& way, int stepsBetween = 0)
	{
		rows_.told.clear();
		stage_.touchBegan(way.front());
		for(size_t i = 1; i < way.size(); ++i)
		{
			stage_.touchMoved(way[i]);
			step(stepsBetween);
		}
		stage_.touchEnded();
		return rows_.told;
	}
	void step(int count)
	{
		for(int i = 0; i < count; ++i)
			stage_.step();
	}

	Stage& stage_ = Stage::shared();
	Rows rows_;
};

TEST_F(ListTest, ShowsItsTopAndReusesRows)
{
	// 440 and 19 × 40 points.
	std::vector<float> heights(20, 40);
	heights[0] = 440;
	TableView* list = table(heights);
	EXPECT_EQ(list->offset().y, 100 - 1200);
	// The window shows 1100 to 1200. Row 17 reaches from 1080 to 1120, so it is partly seen and
	// needed.
	EXPECT_EQ(used(*list), "17 18 19 ");
	EXPECT_EQ(list->cell(19)->boundingBox().y, 1160);
	EXPECT_EQ(list->cell(3), nullptr);

	list->setOffset({0, -500});
	// The window shows 500 to 600. Row 5 begins exactly at 600 and still has its cell.
	EXPECT_EQ(used(*list), "2 3 4 5 ");
	list->setOffset({0, 0});
	EXPECT_EQ(used(*list), "0 ");
	// Far fewer cells than the 20 rows, as those that leave the window are used again.
	EXPECT_LE(rows_.made, 6);

	list->setOffset({0, -500});
	list->reload();
	EXPECT_EQ(list->offset().y, -500);
	// A shorter list can't show the same place.
	rows_.heights.resize(2);
	list->reload();
	EXPECT_EQ(list->offset().y, 100 - 480);
	rows_.heights = {};
	list->reload();
	EXPECT_EQ(used(*list), "");
	// Filled anew, and shorter than its window: at the top.
	rows_.heights = {30, 30};
	list->reload();
	// The rows take 60 of the window's 100, so they are moved up by 40.
	EXPECT_EQ(list->offset().y, 40);
	EXPECT_EQ(used(*list), "0 1 ");
	EXPECT_EQ(touch({{200, 145}}), "tap1 ");
	// This point lies in the window but below the rows.
	EXPECT_EQ(touch({{200, 60}}), "");
}

TEST_F(ListTest, ButtonsComeBeforeScrolling)
{
	TableView* list = table(std::vector<float>(10, 40));
	const float top = list->offset().y;
	// With the offset -300 the point 145 is 145 - 50 + 300 = 395 in the content, within row 9. At
	// 60 the finger is on the button, at 200 beside it.
	EXPECT_EQ(touch({{60, 145}}), "press9 ");
	EXPECT_EQ(touch({{200, 145}}), "tap9 ");
	// A shaky finger still presses, and sideways is no way for this list.
	EXPECT_EQ(touch({{60, 130}, {64, 135}}), "press9 ");
	EXPECT_EQ(touch({{60, 130}, {90, 130}}), "press9 ");
	EXPECT_EQ(list->offset().y, top);

	auto* button = static_cast<Button*>(list->cell(8)->child(1));
	stage_.touchBegan({60, 80});
	EXPECT_NE(button->normal()->colour(), white);
	stage_.touchMoved({60, 100});
	// After 20 points upwards the list takes over the touch and the button lets go.
	EXPECT_EQ(button->normal()->colour(), white);
	stage_.touchMoved({60, 110});
	// The whole way since the touch began counts, not only what came after the list took over.
	EXPECT_EQ(list->offset().y, top + 30);
	stage_.touchEnded();
	// Still the text of the touch before: this gesture went past `touch`, so nothing cleared it
	// and nothing was added.
	EXPECT_EQ(rows_.told, "press9 ");
	// By hand it stays within its ends.
	EXPECT_EQ(touch({{60, 100}, {60, 60}, {60, 52}}), "");
	EXPECT_EQ(list->offset().y, top);

	// One that doesn't swallow its touches leaves the list to scroll as far as ever.
	static_cast<Button*>(list->cell(8)->child(1))->listenToTouches(false);
	EXPECT_EQ(touch({{60, 80}, {60, 100}}), "");
	EXPECT_EQ(list->offset().y, top + 20);

	// The row at the edge hangs out of the window; only what is seen can be pressed.
	list->setOffset({0, top + 20});
	// Row 9 now reaches from 130 to 170 on the stage, but the window ends at 150.
	EXPECT_EQ(touch({{60, 149}}), "press9 ");
	EXPECT_EQ(touch({{60, 155}}), "");
	EXPECT_EQ(touch({{200, 155}}), "");

	list->setScrolls(false);
	// Without scrolling, a way of 12 no longer takes the press from the button.
	EXPECT_EQ(touch({{60, 100}, {60, 112}}), "press8 ");
	EXPECT_EQ(touch({{200, 100}, {200, 140}}), "");
	EXPECT_EQ(list->offset().y, top + 20);
	list->setVisible(false);
	EXPECT_EQ(touch({{60, 100}}), "");
}

// The button's row leaves the list while the finger is on it.
TEST_F(ListTest, ARowMayGoUnderTheFinger)
{
	TableView* list = table(std::vector<float>(10, 40));
	stage_.touchBegan({60, 145});
	// Reloading takes the pressed button's cell out of use in the middle of the touch.
	list->reload();
	stage_.touchMoved({60, 146});
	stage_.touchEnded();
	EXPECT_EQ(rows_.told, "");
	// No button may keep its pressed look, as its cell will serve other rows.
	for(const Ref<TableCell>& cell : list->cells())
		EXPECT_EQ(static_cast<Button*>(cell->child(1))->normal()->colour(), white);

	stage_.touchBegan({60, 145});
	list->remove();
	stage_.touchMoved({60, 100});
	stage_.touchEnded();
	EXPECT_EQ(rows_.told, "");
}

TEST_F(ListTest, RunsOnAfterAFlick)
{
	TableView* list = table(std::vector<float>(100, 40));
	const float top = list->offset().y;
	const std::vector<Vec2> flick = {{200, 60}, {200, 70}, {200, 80}, {200, 90}, {200, 100}};
	touch(flick, 1);
	const float lifted = list->offset().y;
	EXPECT_EQ(lifted, top + 40);
	step(5);
	const float running = list->offset().y;
	// Five steps without a finger carry the list on by more than 20.
	EXPECT_GT(running, lifted + 20);
	// A touch stops it and does nothing else.
	EXPECT_EQ(touch({{60, 100}}), "");
	step(60);
	EXPECT_EQ(list->offset().y, running);
	// Once the list stands still, a touch works as usual again.
	EXPECT_NE(touch({{60, 100}}), "");

	// A finger that rests before it is lifted leaves the list where it is.
	stage_.touchBegan({200, 60});
	stage_.touchMoved({200, 90});
	// While the finger rests, the speed of its last move dies away.
	step(20);
	stage_.touchEnded();
	step(60);
	EXPECT_NEAR(list->offset().y, running + 30, 0.5);
}

TEST_F(ListTest, BouncesWhenToldTo)
{
	TableView* list = table(std::vector<float>(10, 40));
	list->setBounces(true);
	const float top = list->offset().y;
	stage_.touchBegan({200, 140});
	stage_.touchMoved({200, 120});
	stage_.touchMoved({200, 80});
	// The finger pulls the content down past its upper end, which a list that doesn't bounce would
	// refuse.
	EXPECT_LT(list->offset().y, top - 20);
	step(30);
	stage_.touchEnded();
	float beyond = list->offset().y;
	for(int i = 0; i < 60; ++i)
	{
		step(1);
		// The way back goes in one direction only, without swinging over; the small margin is for
		// rounding.
		EXPECT_GE(list->offset().y, beyond - 0.01f) << i;
		beyond = list->offset().y;
	}
	EXPECT_EQ(beyond, top);
}

TEST_F(ListTest, MovesAndZoomsAtOnce)
{
	const Ref<ScrollView> view = create<ScrollView>(Size{320, 480});
	stage_.root()->add(view);
	view->content()->setContentSize({1000, 1000});
	int scrolls = 0;
	view->onScroll = [&] { ++scrolls; };
	view->setOffset({-100, -100});
	EXPECT_EQ(scrolls, 1);
	// The middle of the window is (160, 240), so this offset sends the content's point (160 + 400,
	// 240 + 700) = (560, 940) there.
	view->setOffset({-400, -700}, 0.2f);
	view->setZoom(1.4f, 0.1f);
	step(6);
	EXPECT_EQ(view->zoom(), 1.4f);
	step(6);
	// One call for the jump and one for each of the 12 steps in 0.2 seconds. The zoom ends after 6
	// steps and adds no calls.
	EXPECT_EQ(scrolls, 13);
	// What was sent to the middle is there, and larger.
	const Vec2 shown = view->content()->toStage().apply({560, 940});
	EXPECT_NEAR(shown.x, 160, 0.01);
	EXPECT_NEAR(shown.y, 240, 0.01);
	// Both ways by hand, and not beyond the ends.
	const Vec2 before = view->offset();
	touch({{100, 100}, {110, 120}});
	EXPECT_NEAR(view->offset().x, before.x + 10, 0.01);
	EXPECT_NEAR(view->offset().y, before.y + 20, 0.01);
	touch({{100, 100}, {2000, 2000}});
	EXPECT_EQ(view->offset(), view->maximumOffset());
}

TEST_F(ListTest, AZoomKeepsWhatIsInTheMiddle)
{
	ScrollView* board = stage_.root()->add(create<ScrollView>(Size{200, 100}));
	board->content()->setContentSize({1000, 1000});
	board->setOffset({-300, -400});
	// The content's point (400, 450) stands in the middle.
	board->setZoom(2);
	// At zoom 2 the point (400, 450) is at (800, 900), and 100 - 800 = -700, 50 - 900 = -850.
	EXPECT_EQ(board->offset(), (Vec2{-700, -850}));
	board->setZoom(1, 0.5f);
	// Sends the point (405, 450) there, seen with the zoom of now.
	board->setOffset({-710, -850}, 0.5f);
	step(30);
	EXPECT_EQ(board->zoom(), 1);
	// With the zoom back at 1, the point (405, 450) in the middle means 100 - 405 = -305 and 50 -
	// 450 = -400.
	EXPECT_NEAR(board->offset().x, -305, 0.01);
	EXPECT_NEAR(board->offset().y, -400, 0.01);
}

TEST_F(ListTest, AFingerMovesTheBoardFromWhereItWasPut)
{
	ScrollView* board = stage_.root()->add(create<ScrollView>(Size{200, 100}));
	board->content()->setContentSize({300, 100});
	// By hand the offset could only lie between -100 and 0. Set from code it may stand outside,
	// and a finger then moves it back by its own way, from 130 to 100.
	board->setOffset({130, 0});
	touch({{50, 50}, {70, 50}});
	EXPECT_EQ(board->offset().x, 130) << "no further out";
	touch({{90, 50}, {60, 50}});
	EXPECT_EQ(board->offset().x, 100) << "and no throw to the bound";
	step(60);
	EXPECT_EQ(board->offset().x, 100);
}

TEST_F(ListTest, TheWheelScrollsWhatLiesUnderIt)
{
	TableView* list = table(std::vector<float>(20, 40));
	const float top = list->offset().y;
	stage_.scrolled({10, 10}, {0, 40});
	EXPECT_EQ(list->offset().y, top) << "the pointer is elsewhere";
	stage_.scrolled({100, 100}, {0, 40});
	EXPECT_EQ(list->offset().y, top + 40);
	stage_.scrolled({100, 100}, {0, -400});
	EXPECT_EQ(list->offset().y, top);
	Node* dialog = stage_.root()->add(create<Node>());
	dialog->listenToTouches();
	stage_.scrolled({100, 100}, {0, 40});
	EXPECT_EQ(list->offset().y, top) << "a dialog lies over it";
	dialog->remove();
	Node* lock = stage_.root()->add(create<Node>(), -1);
	// The lock lies below the list because of its -1, but is asked before it and so keeps the
	// wheel away.
	lock->listenToTouchesFirst(-128);
	stage_.scrolled({100, 100}, {0, 40});
	EXPECT_EQ(list->offset().y, top) << "whoever is asked first keeps it, wherever it lies";
}

TEST_F(ListTest, RowsStartAfresh)
{
	TableView* list = table(std::vector<float>(20, 40));
	Node* moving = list->cell(19);
	moving->after(0.1f, [this] { rows_.told += "late "; });
	// Sends row 19 out of the window and brings it back before any step, so its timer is still
	// waiting when the cell changes hands.
	list->setOffset({0, 0});
	list->scrollToTop();
	step(20);
	EXPECT_EQ(rows_.told, "") << "what began in a row ends with it";
}

// Fills its rows and moves the list to its lower end meanwhile.
class RestlessRows : public Rows
{
public:
	Ref<TableCell> row(TableView& table, int index) override
	{
		// Row 19 is the top one, so it is asked for while the list fills itself for the first
		// time.
		if(index == 19)
			table.setOffset({0, 0});
		return Rows::row(table, index);
	}
};

TEST_F(ListTest, ASourceMayMoveTheList)
{
	RestlessRows rows;
	rows.heights.assign(20, 40);
	TableView* list = stage_.root()->add(create<TableView>(&rows, Size{200, 100}));
	EXPECT_EQ(list->offset().y, 0);
	EXPECT_EQ(used(*list), "0 1 2 ");
	// `rows` belongs to this test and is gone before the fixture's destructor runs, so the list
	// has to go now.
	stage_.setRoot({});
}

TEST_F(ListTest, PartsStayWhereTheyAre)
{
	TableView* list = table({40, 40});
	// Removing the children of a list must leave its rows alone, and below the same holds for a
	// button's picture.
	list->removeAllChildren();
	EXPECT_EQ(used(*list), "0 1 ");
	EXPECT_TRUE(list->cell(1)->running());
	const Ref<Button> button = create<Button>(create<Sprite>(), Ref<Sprite>(), nullptr);
	button->removeAllChildren();
	button->normal()->setColour(black);
	// With neither a second picture nor a callback, selecting must still work.
	button->selected();
}
}
