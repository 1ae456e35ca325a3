/*
 * Checks the general widgets: gauges, drifting backgrounds, plates, passing effects, icons,
 * buttons, footers, lists and text made of letter pictures. Most tests add a widget to the
 * fixture's owner, let time pass with wait or touch it with tap, then compare positions, children
 * and the events and values that reached the owner. The attribute icons are checked inside a
 * started game instead, because they need its sheet of pictures.
 */
#include "AnimationGaugeView.h"
#include "Button.h"
#include "Canvas.h"
#include "CommonFooterBar.h"
#include "CommonJewelButton.h"
#include "CommonKtAttrIcon.h"
#include "CommonTableView.h"
#include "CommonTargetCursorRing.h"
#include "DeluxeFudeLabelView.h"
#include "GachaItemIcon.h"
#include "KotodamaManager.h"
#include "Log.h"
#include "MowaMowaEftButton.h"
#include "MtgItemIcon.h"
#include "PartileBallMoveEffectView.h"
#include "Pictures.h"
#include "ProgramUnderTest.h"
#include "QuestPlaceNamePlate.h"
#include "RichJewelButtonView.h"
#include "SakuraBgHView.h"
#include "SakuraBgView.h"
#include "SheetCache.h"
#include "SimpleLetterFontView.h"
#include "SimpleSpFontView.h"
#include "SpFontManager.h"
#include "Sprite.h"
#include "StagedViews.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

class Widgets : public StagedViews
{
protected:
	// The texture is 300 wide and the gauge 100, so with a maximum of 100 each point shown takes 3
	// units of the texture.
	AnimationGaugeView* gauge(int value, int maximum)
	{
		AnimationGaugeView* view = owner->add(create<AnimationGaugeView>({.frameSize = Size{100, 10},
			.gaugeSize = Size{100, 10},
			.texSize = Size{300, 20},
			.gaugeImageName = "bar.png",
			.disableBg = 1}));
		view->initGauge(value, maximum);
		return view;
	}
};

TEST_F(Widgets, GaugesWalkToANewValue)
{
	struct Case
	{
		int from = 0;
		int to = 0;
		int first = 0;
		int frames = 0;
		int end = 0;
	};
	// Targets are first held between 0 and the maximum: 250 becomes 100 and -10 becomes 0. The
	// step is a twentieth of the way, cut to a whole number but at least 1, and stays the same
	// throughout. So 50 to 0 goes by 2 in 25 frames, 0 to 39 by 1 in 39 frames, and 0 to 40 by 2
	// in 20.
	for(const Case& c : {Case{0, 250, 5, 20, 100}, {50, -10, 48, 25, 0}, {0, 39, 1, 39, 39}, {0, 40, 2, 20, 40},
			{100, 81, 99, 19, 81}, {30, 30, 30, 0, 30}})
	{
		SCOPED_TRACE(c.to);
		AnimationGaugeView* view = gauge(c.from, 100);
		EXPECT_EQ(view->getGaugeBg(), nullptr);
		view->updateGaugeVal(c.to);
		EXPECT_EQ(view->isChanged(), c.from != c.to);
		int frames = 0;
		// Counts updates until the target is reached. With equal values the loop doesn't run and
		// the count stays 0.
		for(; view->shown() != view->target(); ++frames)
		{
			view->update();
			if(frames == 0)
			{
				EXPECT_EQ(view->shown(), c.first);
			}
		}
		EXPECT_EQ(frames, c.frames);
		EXPECT_EQ(view->shown(), c.end);
		// The cut-out follows the value shown: 39 points take 117 of the 300 units.
		EXPECT_NEAR(view->getGauge()->textureRect().width, 3 * static_cast<float>(c.end), 0.001);
	}
	// A gauge of nothing is empty.
	EXPECT_EQ(gauge(0, 0)->getGauge()->fit().x, 0);
}

TEST_F(Widgets, PetalsDriftWithoutEnd)
{
	const auto places = [](const Node* view) {
		return std::vector<Vec2>{view->child(10000)->position(), view->child(10001)->position()};
	};
	const Node* band = owner->add(create<SakuraBgView>({.centerPosY = 100, .speed = 3}));
	// At 3 per frame, 133 frames make 399. The pictures started at 0 and 400 and now stand at -399
	// and 1.
	wait(133 / 60.0);
	EXPECT_THAT(places(band), ElementsAre(Vec2{-399, 100}, Vec2{1, 100}));
	wait(1 / 60.0);
	// One more step would put the first picture at -402. Past -400 it is set back to 400 exactly,
	// and the 2 beyond are dropped.
	EXPECT_THAT(places(band), ElementsAre(Vec2{400, 100}, Vec2{-2, 100}));

	SakuraBgHView* column = owner->add(create<SakuraBgHView>({.speed = 4}));
	wait(124 / 60.0);
	// At 4 per frame, 124 frames make 496, which brings the two pictures from 480 and -20 to 976
	// and 476.
	EXPECT_THAT(places(column), ElementsAre(Vec2{0, 976}, Vec2{0, 476}));
	column->onPauseAnim();
	// A second that passes during the pause moves nothing. The frame after it takes the upper
	// picture to 980, where it starts again at -20.
	wait(1);
	column->onResumeAnim();
	wait(1 / 60.0);
	EXPECT_THAT(places(column), ElementsAre(Vec2{0, -20}, Vec2{0, 480}));
}

TEST_F(Widgets, PlatesGrowWithTheirNames)
{
	struct Case
	{
		std::string_view name;
		float height = 0;
		std::vector<std::string> columns;
	};
	// A slash starts a new column, and each letter gets its own line. The longest column sets the
	// height, 72 for three letters, but it isn't less than 60. A third column is left out.
	for(const Case& c : {Case{"本屋", 60, {"本\n屋"}}, {"図書館", 72, {"図\n書\n館"}},
			{"神社/裏の山", 72, {"神\n社", "裏\nの\n山"}}, {"一/二/三", 60, {"一", "二"}}})
	{
		SCOPED_TRACE(c.name);
		const auto plate = create<QuestPlaceNamePlate>(c.name);
		EXPECT_EQ(plate->contentSize().height, c.height);
		std::vector<std::string> columns;
		// The plate has other children than its labels, and the cast passes over them.
		for(const Ref<Node>& child : plate->children())
			if(const auto* label = dynamic_cast<const Label*>(child.get()))
				columns.push_back(label->text());
		EXPECT_EQ(columns, c.columns);
	}
}

TEST_F(Widgets, PassingEffectsGo)
{
	owner->add(create<PartileBallMoveEffectView>(
		{.speed = 1, .ballSize = 20, .color = white, .initPos = {10, 10}, .targetPos = {200, 100}, .delay = 0.5f}));
	const auto title =
		create<DeluxeFudeLabelView>({.str = "強化", .labelScale = 1, .fudeSize = {200, 40}, .fontType = 1});
	title->displayTime = 1;
	owner->add(title)->startWithDelay(0.3f);
	// Both effects are still there after 1.55 seconds. At 1.65 the title has gone and the ball is
	// on its target, and at 1.75 the ball has removed itself as well.
	wait(1.55);
	EXPECT_EQ(owner->children().size(), 2u);
	wait(0.1);
	EXPECT_THAT(owner->children(), testing::SizeIs(1)) << "the title is gone";
	const Node* ball = owner->children()[0]->child(10000);
	EXPECT_NEAR(ball->position().x, 200, 0.01);
	EXPECT_NEAR(ball->position().y, 100, 0.01);
	wait(0.1);
	EXPECT_THAT(owner->children(), IsEmpty());
}

TEST_F(Widgets, ATargetMarkCanBePlayedAgain)
{
	CommonTargetCursorRing* mark = owner->add(create<CommonTargetCursorRing>({.type = 1, .scaleCoef = 1}));
	mark->onStart();
	wait(0.4);
	// Restarted after 0.4 seconds. The first run would have ended before 0.8, so a mark that is
	// still opaque then shows that its end was cancelled. The second run is over 0.75 seconds
	// after its start.
	mark->onStart();
	wait(0.4);
	EXPECT_EQ(mark->opacity(), 255) << "the first end was called off";
	wait(0.35);
	EXPECT_EQ(mark->opacity(), 0);
	// With this flag set, the end takes the mark off its parent instead of leaving it there
	// unseen.
	mark->isRemoveOnFinish = true;
	mark->onStart();
	wait(0.8);
	EXPECT_THAT(owner->children(), IsEmpty());
}

TEST_F(Widgets, IconsHideForNothing)
{
	const auto icon = create<MtgItemIcon>(30);
	icon->reDrawIcon(0);
	EXPECT_FALSE(icon->visible());
	// An icon hidden by 0 has to come back when it gets a real item.
	icon->reDrawIcon(1);
	EXPECT_TRUE(icon->visible());
	// Nobody knows this memory.
	create<GachaItemIcon>(40)->reDrawIcon(99999);
}

TEST_F(Widgets, ButtonsTellTheirOwner)
{
	RichJewelButtonView* rich =
		owner->add(create<RichJewelButtonView>({.buttonSize = 60, .buttonName = "back", .speed = 1}, owner.get()));
	rich->setPosition({100, 300});
	MowaMowaEftButton* leave =
		owner->add(create<MowaMowaEftButton>({.kind = MowaMowaEftButton::HomeLeave}, owner.get()));
	rich->setButtonState(false);
	// The button is placed by its upper left corner and is 60 wide, so 30 to the right of and 30
	// below (100, 300) is its middle. It is disabled for this touch and enabled for the next.
	tap({130, 270});
	rich->setButtonState(true);
	tap({130, 270});
	tap({48, 70});
	// The last touch meets a disabled button, so two of the four touches lead to an event.
	leave->enableButton(false);
	tap({48, 70});
	EXPECT_THAT(owner->events, ElementsAre(RichJewelButtonView::pressed, MowaMowaEftButton::homeLeave));
	EXPECT_EQ(owner->values[0].node(), rich);
	// One button sends itself as the value, the other the number of its kind.
	EXPECT_EQ(owner->values[1].number(), MowaMowaEftButton::HomeLeave);
	// Nothing is compared from here on: the effects just have to go on running for a long time.
	wait(10);
	for(int i = 0; i < 600; ++i)
		leave->update();
}

TEST_F(Widgets, FootersKeepTheirOddities)
{
	// The only button's word is written without the shifts that the same word has elsewhere.
	const auto one = create<CommonFooterButton1>({.buttons = {"back"}}, owner.get());
	const auto two = create<CommonFooterButtons2>({.buttons = {"back", "exec"}}, owner.get());
	// The word lies at 41.6 on the single button and at 33.6 on the first of two, 8 units further
	// left.
	EXPECT_NEAR(one->getButton(1)->child(2)->position().x, 0.52f * 80, 0.001);
	EXPECT_NEAR(two->getButton(1)->child(2)->position().x, 0.42f * 80, 0.001);
	CommonFooterBar::forButtons({.buttons = {"back", "exec", "skip", "stop"}}, owner.get());
	// The surplus button is reported in the log and doesn't stop the footer from being made.
	EXPECT_THAT(Log::problems(), testing::Contains("error: no place in the footer for the button stop"));

	CommonFooterButtons4* tabs =
		owner->add(create<CommonFooterButtons4>({.buttons = {"a", "b", "c", "d"}}, owner.get()));
	tabs->addCurrentIcon();
	// Locked on its own before the whole row is disabled and enabled again. Enabling the row must
	// not lift this lock, so the touch at (203, 49) stays without an event.
	tabs->disableSingleButton(3, true);
	tabs->enableButtons(false);
	tabs->enableButtons(true);
	tap({203, 49});
	tap({122, 37});
	const Node* marker = tabs->child(20000);
	EXPECT_EQ(marker->position(), (Vec2{122, 37}));
	// The last tab leaves the marker where it was.
	tap({282, 47});
	EXPECT_EQ(marker->position(), (Vec2{122, 37}));
	EXPECT_EQ(tabs->currentButton(), 4);
	// Both values are read next, so the test ends here unless tabs 2 and 4, and no others, have
	// reported.
	ASSERT_THAT(owner->values, testing::SizeIs(2));
	EXPECT_EQ(owner->values[0].number(), 2);
	EXPECT_EQ(owner->values[1].number(), 4);
}

TEST_F(Widgets, AListClosesOnce)
{
	CommonTableView* list = owner->add(create<CommonTableView>(owner.get()));
	list->cellHeight = 75;
	list->setMasterData({3, 2, 1});
	list->reDrawTable();
	// Row 0 has a height of its own. The cell height set above counts from row 1.
	EXPECT_EQ(list->rowHeight(0), 412);
	EXPECT_EQ(list->rowHeight(1), 75);
	list->addFooter({"back"});
	// The second press comes while the list is already closing and must not report again. From the
	// first press on, the list takes no touches, and within 0.3 seconds it is gone.
	for(int i = 0; i < 2; ++i)
		list->eventFromView(CommonFooterButton1::pressed, "back");
	EXPECT_THAT(owner->events, ElementsAre(CommonTableView::closed));
	EXPECT_FALSE(list->takesTouches());
	wait(0.3);
	EXPECT_THAT(owner->children(), IsEmpty());
}

TEST(AttributeIcons, ShowWhatAnEffectDoesAndWhomItHits)
{
	Driver game(programUnderTest());
	game.wait(1);
	// The icon finds its pictures by their names in this sheet, so the sheet is loaded before the
	// icon is made.
	SheetCache::shared().load("Images/kt_attr_icons/kt_attr_icons.plist");
	const auto icon = create<CommonKtAttrIcon>(35);
	// A hidden part counts as an empty name, which lets the table below say that nothing is shown.
	// Tag 2 is the main picture, 4 the small text and 5 the mark for the target.
	const auto picture = [&](int tag) {
		const Sprite* sprite = icon->child<Sprite>(tag);
		return sprite->visible() ? sprite->picture() : "";
	};
	struct Case
	{
		KT_ATTR_KEY_VAL attribute;
		int target = 0;
		std::string_view main;
		std::string_view sub;
		std::string_view mark;
	};
	// The same attribute has the mark for all with target 2 and none with target 7. The guard seal
	// goes without a mark even with target 2. An attribute without a picture, here 39 with 4,
	// falls back to the dummy.
	for(const Case& c : {
			Case{{1, 1, 0}, 2, "bt_attr_atk_goo.png", "", "bt_attr_sub_all.png"},
			{{1, 1, 0}, 7, "bt_attr_atk_goo.png", "", ""},
			{{39, 3, 0}, 2, "bt_attr_debuff_guard_seal.png", "", ""},
			{{39, 4, 0}, 0, "bt_attr_dummy.png", "", ""},
			{{29, 3, 0}, 0, "bt_attr_atk_goo.png", "bt_attr_sub_txt_reflect.png", ""},
		})
	{
		SCOPED_TRACE(c.main);
		icon->reDrawKtAttrIcon(c.attribute, c.target);
		EXPECT_EQ(picture(2), c.main);
		EXPECT_EQ(picture(4), c.sub);
		EXPECT_EQ(picture(5), c.mark);
	}
	// An attribute of zeros hides the icon. Drawing by name has to show it again.
	icon->reDrawKtAttrIcon({}, 0);
	EXPECT_FALSE(icon->visible());
	// A frame that isn't there keeps the old picture.
	icon->reDrawIconByName("bt_attr_hatena.png");
	icon->reDrawIconByName("nothing.png");
	EXPECT_TRUE(icon->visible());
	EXPECT_EQ(picture(2), "bt_attr_hatena.png");
}

TEST_F(Widgets, LettersAreCutOutOfTheirPage)
{
	const std::string font = KotodamaManager::getFontFntFileFromTypeId(1);
	package.write(KotodamaManager::getFontPngFileFromTypeId(1), packing::encodePng(Canvas(64, 64, 1)));
	package.write(font, "info face=\"x\" size=20\ncommon lineHeight=20 scaleW=64 scaleH=64\n"
						"char id=1 x=0 y=0 width=20 height=10 letter=\"言\"\n"
						"char id=2 x=20 y=0 width=10 height=20 letter=\"ッ\"\n"
						"char id=3 x=30 y=0 width=20 height=4 letter=\"ー\"\n");
	// The font file must be written before it is read into the cache, and the views below find
	// their letters there.
	SpFontManager::sharedManager().cacheBmFontConfigFile(font);
	struct Letter
	{
		Vec2 centre;
		Size size;
		float turn = 0;
	};
	// Compares the size as drawn, which is the content size times the scale, before any turning.
	const auto expect = [](const Node& text, int tag, const Letter& letter) {
		SCOPED_TRACE(tag);
		const auto* sprite = dynamic_cast<const Sprite*>(text.child(tag));
		ASSERT_TRUE(sprite);
		EXPECT_NEAR(sprite->position().x, letter.centre.x, 0.001);
		EXPECT_NEAR(sprite->position().y, letter.centre.y, 0.001);
		EXPECT_NEAR(sprite->contentSize().width * sprite->fit().x, letter.size.width, 0.001);
		EXPECT_NEAR(sprite->contentSize().height * sprite->fit().y, letter.size.height, 0.001);
		EXPECT_EQ(sprite->rotation(), letter.turn);
	};
	// Tags count the letters from 1. The third isn't on the page but keeps its 20 units, so the
	// fourth has its centre at 70 and the row is 80 wide. The small letter is drawn at 0.7, 10 by
	// 20 becoming 7 by 14, and sits 2 units lower.
	const Ref<SimpleSpFontView> row =
		create<SimpleSpFontView>({.fontSize = 20, .str = "言ッ無ー", .fontFileName = font, .isVertical = false});
	EXPECT_EQ(row->contentSize(), (Size{80, 20}));
	expect(*row, 1, {{10, 10}, {20, 10}});
	expect(*row, 2, {{30, 8}, {7, 14}});
	EXPECT_EQ(row->child(3), nullptr) << "the page lacks the letter";
	expect(*row, 4, {{70, 10}, {20, 4}});

	const Ref<SimpleSpFontView> column =
		create<SimpleSpFontView>({.fontSize = 20, .str = "言ッー", .fontFileName = font, .isVertical = true});
	EXPECT_EQ(column->contentSize(), (Size{20, 60}));
	expect(*column, 1, {{10, 50}, {20, 10}});
	expect(*column, 2, {{10, 30}, {7, 14}});
	// In a column the long stroke is turned upright and drawn at 0.9, so 20 by 4 becomes 18 by
	// 3.6. The first letter is on top, and this third one is centred at 10.
	expect(*column, 3, {{10, 10}, {18, 3.6f}, -90});
	column->reDrawText("");
	// Empty text keeps the width of a column, but no height and no letters.
	EXPECT_EQ(column->contentSize(), (Size{20, 0}));
	EXPECT_TRUE(column->children().empty());

	// A part of one letter: its right or its lower end stays.
	const Ref<SimpleLetterFontView> letter =
		create<SimpleLetterFontView>({.size = 20, .letter = "言", .fontType = 1, .isVertical = false});
	expect(*letter, 100, {{10, 10}, {20, 10}});
	letter->setTextureRect(false, 0.25f);
	// A quarter of the width is 5 units, from 15 to 20, so the centre is at 17.5.
	expect(*letter, 100, {{17.5f, 10}, {5, 10}});
	letter->setTextureRect(true, 0.5f);
	// The cut starts from the whole letter again: the width is back to 20, and half the height
	// reaches from 5 to 10.
	expect(*letter, 100, {{10, 7.5f}, {20, 5}});
	// The cache is shared, so the made-up font is removed before other tests use it.
	SpFontManager::sharedManager().clearAllCache();
}
}
