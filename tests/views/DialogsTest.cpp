/*
 * Opens the game's dialogs, works them by taps and direct calls, and checks what they tell their
 * owner, what they change in the player's stocks and whether they go away afterwards. The Dialogs
 * tests run single views on a stage with a small item table, while the DialogsInTheGame tests
 * drive the whole program and put an owner above its title. In both, dialogs are added to the
 * owner, which records their events and holds them until they close. An answer is told with a
 * delay, so the waits between the steps are part of what is checked.
 */
#include "BaseScene.h"
#include "Button.h"
#include "CharaManager.h"
#include "CommonItemDetailView.h"
#include "CommonJewelButton.h"
#include "CommonKtDetailView.h"
#include "DailyBonusDialogView.h"
#include "EditBox.h"
#include "GachaManager.h"
#include "ItemManager.h"
#include "NameInputView.h"
#include "PremiumOrbs.h"
#include "ProgramUnderTest.h"
#include "PurchaseSomeItemDialog.h"
#include "SheetCache.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "StagedViews.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "YoikuManager.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

class Dialogs : public StagedViews
{
protected:
	// Item 1 brings 8 pieces for an orb, its exp column, and item 2 brings none. The refill tests
	// count on both: three orbs spent on item 1 make 24.
	Dialogs()
	{
		package.table("item_master",
			"id:int,name:text,prefix:text,kind:text,exp:int,money:int,materials:text,world:int\n"
			"1,米,kome,b,8,40,0,0\n2,石,ishi,b,0,40,0,0\n");
	}
	Ref<SimpleDialogYesNoView> question()
	{
		return owner->add(create<SimpleDialogYesNoView>({.height = 100,
															.posY = 240,
															.bgOpacity = 0,
															.onAgreed = [this] { ++agreed; },
															.onRefused = [this] { ++refused; }},
			owner.get()));
	}
	// To what a dialog asks, by two presses at once.
	static void answer(View& asker, bool isYes)
	{
		// Takes the question opened last, so the asker must have one open already.
		const Ref<SimpleDialogYesNoView> question = asker.all<SimpleDialogYesNoView>().back();
		// The second call stands for a double press. It must neither pay nor tell again, which the
		// callers check by stocks and events.
		for(int i = 0; i < 2; ++i)
			isYes ? question->onYes() : question->onNo();
		// The answer reaches the asker with a delay: it is not told 0.1 s after the press but is
		// by 0.3 s, so callers can check right after this.
		wait(0.3);
	}
	PurchaseSomeItemDialog* refill(int type, int id = 0)
	{
		// The pointer is borrowed from the owner and must not be used once the closed dialog has
		// been removed.
		return owner->add(create<PurchaseSomeItemDialog>({.itemType = type, .itemId = id}, owner.get()));
	}

	int agreed = 0;
	int refused = 0;
};

TEST_F(Dialogs, AnswerOnce)
{
	const auto dialog = question();
	wait(0.3);
	tap(dialog->getDialogButton(true));
	// The first press decides. The three that follow within the delay, one of them a direct call
	// past the touch handling, must change nothing.
	wait(0.1);
	tap(dialog->getDialogButton(true));
	tap(dialog->getDialogButton(false));
	dialog->onNo();
	wait(1);
	EXPECT_THAT(owner->events, ElementsAre(QuestionBand::yes));
	EXPECT_EQ(agreed, 1);
	EXPECT_EQ(refused, 0);
	EXPECT_THAT(owner->children(), IsEmpty());

	SimpleDialogCalc::createSimpleDialogWithText(owner.get(), owner.get(), "済", 18, 100, 1);
	wait(0.3);
	// The second tap comes before the dialog is gone, yet closed may be told only once.
	tap({300, 290});
	tap({300, 290});
	wait(1);
	EXPECT_THAT(owner->events, ElementsAre(QuestionBand::yes, SimpleDialogView::closed));
	EXPECT_THAT(owner->children(), IsEmpty());
}

TEST_F(Dialogs, NothingBelowIsPressedBeforeTheAnswerIsTold)
{
	int presses = 0;
	CommonJewelButton* below =
		owner->add(create<CommonJewelButton>({.size = 60, .name = "exec", .onPress = [&](Button&) { ++presses; }}));
	below->setPosition({100, 100});
	// The finger was quicker than the question.
	Stage::shared().touchBegan(below->position());
	ASSERT_TRUE(Stage::shared().touched());
	// The question opens while the finger is still down on the button. It has to take the touch
	// away, so that lifting the finger presses nothing.
	const auto dialog = question();
	Stage::shared().touchEnded();
	EXPECT_EQ(presses, 0);
	wait(0.3);
	tap(dialog->getDialogButton(true));
	wait(0.1);
	// The dialog has its answer but has not told it yet, so it still has to keep taps from the
	// button below.
	tap(below);
	EXPECT_THAT(owner->events, IsEmpty());
	EXPECT_EQ(presses, 0);
	wait(0.2);
	EXPECT_THAT(owner->events, ElementsAre(QuestionBand::yes));
	tap(below);
	EXPECT_EQ(presses, 1);
}

TEST_F(Dialogs, AJewelButtonTakesNoSecondPressSoon)
{
	int presses = 0;
	CommonJewelButton* button =
		owner->add(create<CommonJewelButton>({.size = 60, .name = "exec", .onPress = [&] { ++presses; }}));
	button->setPosition({100, 200});
	// The taps fall at about 0, 0.2, 0.4 and 0.75 s, and only the one at 0.2 s is swallowed. The
	// one at 0.4 s counts because the time runs from the last press that counted: if swallowed
	// taps started it anew, the result would be 2 and not 3.
	for(const double pause : {0.0, 0.2, 0.2, 0.35})
	{
		wait(pause);
		tap(button);
	}
	EXPECT_EQ(presses, 3);
	// A full second rules out the pause after a press as the reason why the disabled button does
	// nothing.
	wait(1);
	button->enableButton(false);
	tap(button);
	EXPECT_EQ(presses, 3);
}

TEST_F(Dialogs, RefillsAreRefusedAtTheirLimits)
{
	struct Case
	{
		std::string_view what;
		int type = 0;
		int id = 0;
		std::function<void()> hold;
		int presses = 0;
		bool byTen = false;
		int chosen = 0;
		std::string_view message;
	};
	// Only element 3 gets the count and the others get 0, so a limit met by all charms together
	// must come from the fullest one.
	const auto charms = [](int count) {
		return [count] {
			for(int element = 1; element <= 5; ++element)
				YoikuManager::setGofuStock(element, element == 3 ? count : 0);
		};
	};
	const auto items = [](int count) { return [count] { ItemManager::setItemStock(1, count); }; };
	using Refill = PurchaseSomeItemDialog;
	// The first case starts from 83 pieces: two orbs make 83 + 2 * 8 = 99, and the third press is
	// refused with the message. In the second the item has room for more, but the 10 orbs run out,
	// so 20 presses choose 10 and no message appears. By tens, a stock of 95 leaves no room for a
	// whole step, and nothing is chosen.
	for(const Case& c : {
			Case{"an item up to 99", Refill::Item, 1, items(83), 3, false, 2, "最大数です。"},
			Case{"one never held", Refill::Item, 1, items(-1), 20, false, 10, ""},
			Case{"an item of which an orb brings none", Refill::Item, 2, [] {}, 1, false, 0, "最大数です。"},
			Case{"a charm up to 50", Refill::Charm, 3, charms(31), 2, false, 1, "最大数です。"},
			Case{"the fullest charm counts", Refill::AllCharms, 0, charms(49), 1, false, 0, "最大数です。"},
			Case{"speed-ups up to 6", Refill::SpeedUp, 0, [] { VantoGameData::addFastItemCount(5); }, 1, false, 0,
				"最大数です。"},
			Case{"no more orbs than there are", Refill::TeaSet, 0, [] { GachaManager::setGachaStock(0); }, 2, true, 10,
				""},
			Case{"a whole ten or nothing", Refill::TeaSet, 0, [] { GachaManager::setGachaStock(95); }, 1, true, 0,
				"最大数です。"},
		})
	{
		SCOPED_TRACE(c.what);
		c.hold();
		PurchaseSomeItemDialog* dialog = refill(c.type, c.id);
		// Changes the step from one orb to ten, for plus and minus alike.
		if(c.byTen)
			dialog->onDigit();
		for(int i = 0; i < c.presses; ++i)
			dialog->onAmount(true);
		EXPECT_EQ(dialog->count(), c.chosen);
		EXPECT_EQ(shows("最大数です。"), !c.message.empty());
		dialog->onAmount(false);
		// Minus takes back one step and stops at 0: 2 becomes 1, a chosen ten becomes 0, and 0
		// stays 0.
		EXPECT_EQ(dialog->count(), std::max(c.chosen - (c.byTen ? 10 : 1), 0));
		dialog->onClose();
		wait(0.5);
	}
	// No case confirmed its purchase, so choosing alone must have spent nothing.
	EXPECT_EQ(PremiumOrbs::count(), 10);
}

TEST_F(Dialogs, ARefillIsPaidOnce)
{
	PurchaseSomeItemDialog* dialog = refill(PurchaseSomeItemDialog::Item, 1);
	// With no orb chosen the confirmation only brings a notice, and the dialog can still be used.
	dialog->onFixConfirm();
	EXPECT_TRUE(shows("未設定です"));
	for(int i = 0; i < 3; ++i)
		dialog->onAmount(true);
	EXPECT_TRUE(shows("残数 7"));
	EXPECT_TRUE(shows("使用数 3"));
	dialog->onFixConfirm();
	EXPECT_TRUE(shows("虹の珠を3個消費して、\n「米」を\n24補充しますか？"));
	// A refusal leaves the dialog open with its 3 chosen orbs, so the next confirmation needs no
	// new presses.
	answer(*dialog, false);
	EXPECT_EQ(PremiumOrbs::count(), 10);
	dialog->onFixConfirm();
	// Two presses on yes spend the 3 orbs once: 10 become 7, and the stock gains 3 * 8 = 24.
	answer(*dialog, true);
	EXPECT_EQ(PremiumOrbs::count(), 7);
	EXPECT_EQ(ItemManager::getItemStock(1), 24);
	EXPECT_THAT(owner->events, ElementsAre(PurchaseSomeItemDialog::purchased, PurchaseSomeItemDialog::closed));
	EXPECT_THAT(owner->values[0].numbers(), ElementsAre(PurchaseSomeItemDialog::Item, 1));
	wait(1);
	EXPECT_THAT(owner->children(), IsEmpty());
}

TEST_F(Dialogs, TheDailyBonusWaitsForItsDay)
{
	struct Case
	{
		// The last time, in seconds before now.
		int before = 0;
		int speedUps = 0;
		bool knowsCharms = true;
		int charms = 0;
		bool givesSpeedUps = false;
		bool givesCharms = false;
	};
	constexpr int day = 86400;
	constexpr int charmTutorial = 75;
	// The case without the charm tutorial has to come first, since no later case takes back a
	// tutorial marked as read. The others stand on both sides of the limits: 29 charms still earn
	// more and 30 do not, 5 speed-ups do and 6 do not, and one second less than a day gives
	// nothing.
	for(const Case& c : {
			Case{day, 0, false, 0, true, false},
			{day, 0, true, 29, true, true},
			{day, 5, true, 30, true, false},
			{day, 6, true, 0, false, true},
			{day - 1, 0, true, 0, false, false},
			// The player's clock was ahead.
			{-100, 0, true, 0, true, true},
		})
	{
		SCOPED_TRACE(c.before);
		VantoGameData::sharedManager().adWatchTimeStamp1 = static_cast<int>(now) - c.before;
		// The count can be changed here only by adding, so the difference is added; it is negative
		// when the count goes from 6 back to 0.
		VantoGameData::addFastItemCount(c.speedUps - VantoGameData::getHouchiFastItemCount());
		YoikuManager::setGofuStock(1, c.charms);
		if(c.knowsCharms)
			VantoGameData::setTutorialReadState(charmTutorial);
		DailyBonusDialogView* dialog = owner->add(create<DailyBonusDialogView>(owner.get()));
		// A reward's jewel button has the reward's number plus one as its id, and the part that
		// takes touches is child 1 inside it.
		const auto takes = [&](int reward) {
			return dialog->child<CommonJewelButton>(reward + 1)->child<Button>(1)->takesTouches();
		};
		EXPECT_EQ(takes(DailyBonus::SpeedUps), c.givesSpeedUps);
		EXPECT_EQ(takes(DailyBonus::Charms), c.givesCharms);
		dialog->remove();
	}
	// The state of the last case still holds, with both rewards on offer, so the charms can be
	// accepted.
	DailyBonusDialogView* dialog = owner->add(create<DailyBonusDialogView>(owner.get()));
	dialog->onButton(DailyBonus::Charms);
	answer(*dialog, true);
	dialog->onClose();
	EXPECT_THAT(owner->events, ElementsAre(DailyBonusDialogView::accepted, DailyBonusDialogView::closed));
	EXPECT_EQ(owner->values[0].number(), DailyBonus::Charms);
}

TEST_F(Dialogs, NamesAreCheckedConfirmedAndSaved)
{
	// Saved before the view is made, because the view starts with the saved name.
	VantoUtil::setValueToUserDefault("SAVED_KEY_PLAYER_NAME", "花", VantoUtil::Text);
	NameInputView* view = owner->add(create<NameInputView>({.layout = NameInputView::Dialog}, owner.get()));
	EditBox* box = view->child<EditBox>(3);
	EXPECT_EQ(view->name(), "花");
	EXPECT_TRUE(box->isOpen());

	struct Case
	{
		std::string_view typed;
		std::string_view name;
		bool isGood = false;
	};
	// The empty case has to come first: only the fresh view holds the saved name, and each round
	// leaves the name empty. The half-width space and exclamation mark are refused, the full-width
	// signs and the backslash pass, and the last name is cut from seven characters to six.
	for(const Case& c : {Case{"", "花", true}, {"花 子", "花 子", false}, {"花!", "花!", false},
			{"花！\\Ａ", "花！\\Ａ", true}, {"むらさきしきぶ", "むらさきしき", true}})
	{
		SCOPED_TRACE(c.name);
		box->type(c.typed);
		EXPECT_EQ(view->name(), c.name);
		view->onNameSelected();
		// The box is hidden while the question or the notice is up, and comes back empty after
		// either.
		EXPECT_FALSE(box->visible());
		EXPECT_EQ(shows("使用できない文字が含まれています"), !c.isGood);
		EXPECT_EQ(shows("「紫春  " + std::string(c.name) + "」\nでよろしいですか？"), c.isGood);
		if(c.isGood)
			answer(*view, false);
		else
			view->all<SimpleDialogView>().back()->onCloseSimpleDialogView();
		wait(0.3);
		EXPECT_EQ(view->name(), "");
		EXPECT_TRUE(box->visible());
	}
	// Nothing typed, nothing asked.
	view->onNameSelected();
	EXPECT_TRUE(box->visible());
	// Three good names were offered and declined by now, and none of them may have been saved.
	EXPECT_EQ(CharaManager::getPlayerName(false), "花");

	box->type("雪");
	view->onNameSelected();
	answer(*view, true);
	// Selecting again after the agreement must not tell the owner a second time.
	view->onNameSelected();
	EXPECT_EQ(CharaManager::getPlayerName(false), "雪");
	EXPECT_THAT(owner->events, ElementsAre(NameInputView::fixed));
	wait(1);
	EXPECT_THAT(owner->children(), IsEmpty());
	EXPECT_EQ(Stage::shared().textReceiver(), nullptr);
}

// Over the title, with the game's own pictures, cards and items.
class DialogsInTheGame : public testing::Test
{
protected:
	// The owner joins the scene only after the program has run for 3 s, at an order high enough to
	// lie above the title. The sheets loaded here stay loaded during the test, whatever the
	// dialogs do.
	DialogsInTheGame()
	{
		game.wait(3);
		SceneDirector::shared()->currentScene()->add(owner, 100000);
		for(const std::string_view sheet : {"Images/items/item_images.plist", "Images/items/inst_images.plist",
				"Images/food/food_item_images.plist", "Images/gacha/gc_thumbnail.plist"})
			SheetCache::shared().load(sheet);
		SheetCache::shared().load(CharaManager::miniSheet);
	}
	Ref<CommonKtDetailView> card(int drawMode)
	{
		const int id = drawMode == CommonKtDetailView::Cheering ? 1 : 11;
		const auto view = create<CommonKtDetailView>({.ktId = id, .drawMode = drawMode}, owner.get());
		view->onStart(0.2f);
		return view;
	}

	using Maker = std::function<Ref<ModalView>()>;
	// Windows with texts and buttons.
	std::vector<Maker> windows()
	{
		// Makers and not dialogs, because each call has to build a fresh one: LeaveNothingBehind
		// runs the same entry 1000 times.
		return {
			[this] { return create<SimpleDialogView>({.height = 100, .posY = 240}, owner.get()); },
			[this] { return create<SimpleDialogYesNoView>({.height = 100, .posY = 240, .bgOpacity = 9}, owner.get()); },
			[this] { return create<PurchaseSomeItemDialog>({.itemType = 3}, owner.get()); },
			[this] { return create<DailyBonusDialogView>(owner.get()); },
			[this] { return create<NameInputView>({.layout = NameInputView::Dialog}, owner.get()); },
		};
	}
	std::vector<Maker> everyDialog()
	{
		std::vector<Maker> makers = windows();
		makers.emplace_back([this] { return card(CommonKtDetailView::Normal); });
		for(const int type : {Thing::Item, Thing::Charm, Thing::Food, Thing::Memory})
			makers.emplace_back([this, type] {
				return create<CommonItemDetailView>(
					{.objId = 1, .itemType = type, .viewMode = type % 2, .stock = 3}, owner.get());
			});
		return makers;
	}

	// Stands before owner because members are made in this order and destroyed in reverse: the
	// program must be there before the owner and outlive it.
	Driver game{programUnderTest()};
	const Ref<ViewOwner> owner = create<ViewOwner>();
};

TEST_F(DialogsInTheGame, StandStillFromTheirFirstFrameOn)
{
	// Notes where the origin of each node lies on the stage, parents before children. It calls
	// itself through the captured reference, which is why it is a std::function and not a plain
	// lambda.
	const std::function<void(const Node&, std::vector<Vec2>&)> collect = [&](const Node& node, std::vector<Vec2>& out) {
		out.push_back(node.toStage().apply({}));
		for(const Ref<Node>& child : node.children())
			collect(*child, out);
	};
	for(const Maker& make : windows())
	{
		const Node* dialog = owner->add(make());
		SCOPED_TRACE(dialog->className());
		std::vector<Vec2> first;
		std::vector<Vec2> later;
		game.wait(0.02);
		collect(*dialog, first);
		game.wait(1);
		collect(*dialog, later);
		// Comparing whole lists also catches nodes that came or went in the meantime.
		EXPECT_EQ(first, later);
		owner->removeAllChildren();
	}
}

TEST_F(DialogsInTheGame, ACardClosesAtATouchOnceItIsTold)
{
	constexpr std::string_view portraits = "Images/characters/full/nagi_full.plist";
	constexpr Vec2 middle = {200, 300};
	for(const int mode : {CommonKtDetailView::Normal, CommonKtDetailView::Cheering})
	{
		SCOPED_TRACE(mode);
		owner->events.clear();
		// The screen below shows the same character.
		SheetCache::shared().load(portraits);
		owner->add(card(mode));
		// The touches at the start and after 1.5 s come too early and are ignored. Half a second
		// later the first of five closes the card, and the other four must tell nothing.
		game.tap(middle);
		game.wait(1.5);
		game.tap(middle);
		EXPECT_THAT(owner->events, IsEmpty());
		EXPECT_TRUE(game.shows("効果 :"));
		game.wait(0.5);
		for(int i = 0; i < 5; ++i)
			game.tap(middle);
		EXPECT_THAT(owner->events, ElementsAre(CommonKtDetailView::closed));
		game.wait(0.5);
		EXPECT_THAT(owner->children(), IsEmpty());
		// The card may let go only of its own hold on the sheet. The one taken by the load above
		// must survive it, and a single release must then be enough to drop the sheet.
		EXPECT_TRUE(SheetCache::shared().holds(portraits));
		SheetCache::shared().release(portraits);
		EXPECT_FALSE(SheetCache::shared().holds(portraits));
	}
}

TEST_F(DialogsInTheGame, LeaveNothingBehind)
{
	constexpr int rounds = 1000;
	const std::vector<Maker> makers = everyDialog();
	const auto openAndClose = [&](const Maker& make, int round) {
		// Waits of 0, 1 or 2 frames meet both ways of telling, so six rounds in a row cover each
		// combination.
		ModalView* dialog = owner->add(make());
		// Some close at once, others while they come in.
		game.wait(round % 3 / 60.0);
		constexpr Event<> done = "done";
		dialog->close(
			{.tell = round % 2 ? ModalView::Tell::First : ModalView::Tell::AfterFade, .seconds = 0.01f}, done);
		game.wait(0.05);
		// A failed ASSERT only leaves this lambda; ASSERT_NO_FATAL_FAILURE around the call is what
		// ends the test.
		ASSERT_THAT(owner->children(), IsEmpty());
	};
	// Unused textures are dropped before counting, so a higher number afterwards means that
	// something is still held.
	const auto texturesInUse = [] {
		TextureCache::shared().removeUnused();
		return TextureCache::shared().count();
	};
	const size_t textures = texturesInUse();
	for(const Maker& make : makers)
		for(int round = 0; round < rounds; ++round)
			ASSERT_NO_FATAL_FAILURE(openAndClose(make, round));
	EXPECT_EQ(texturesInUse(), textures);
	for(const std::string_view sheet :
		{"Images/kt_attr_icons/kt_attr_icons.plist", "Images/characters/full/nagi_full.plist",
			"Images/yoiku/yoiku_common_images.plist", "Images/home/home_common_image.plist"})
		EXPECT_FALSE(SheetCache::shared().holds(sheet)) << sheet;
	// One event for each closing: 10 makers times 1000 rounds make 10000.
	EXPECT_EQ(owner->events.size(), makers.size() * rounds);
}
}
