/*
 * Plays small effect scripts frame by frame and checks where their objects stand, which events
 * reach the owner and when the views remove themselves. A script is packed to bytes, handed to the
 * effect manager under a name and played by a view that the owner holds; Stage steps then move
 * time on by a sixtieth of a second each. The first step shows time 0, so a block at time t begins
 * on step 60 * t + 1. Further tests cover damaged files, the fetching of effects, flash animations
 * and battle effects.
 */
#include "Animation.h"
#include "BattleEffectView.h"
#include "Canvas.h"
#include "CommonChargeParticleView.h"
#include "CommonEffectCreator.h"
#include "EffectFiles.h"
#include "GameEnvironmentVariables.h"
#include "Http.h"
#include "LoopbackServer.h"
#include "PackedScript.h"
#include "Pictures.h"
#include "SheetCache.h"
#include "SimpleEffectLib3View.h"
#include "SimpleFlashEffectView.h"
#include "SmallPackage.h"
#include "Stage.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"

#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

// Root of the stage and listener in one: it holds the views and writes down what they tell.
class Owner : public Layer, public VantoCallBack
{
public:
	void eventFromView(std::string_view event, const Data& data) override
	{
		// The event's name is followed by the numbers of a list, or by the single number or text
		// that came with it, as in "onEffectSomeEvent 4 5" or "onBtEffectRemove slash". Texts
		// inside a list are left out.
		std::string words(event);
		for(const Data& part : data.list())
			words += part.isNumber() ? " " + part.text() : "";
		// Recorded before onEvent runs, so the event is kept even if the callback removes the view
		// that sent it.
		events.push_back(words + (data.isNumber() || data.isText() ? " " + data.text() : ""));
		if(onEvent)
			onEvent(data);
	}
	std::vector<std::string> events;
	std::function<void(const Data&)> onEvent;
};

// What the packer makes of a script.
std::string packed(const std::string& script)
{
	// The first CEF in the bytes is turned into a command that the player does not know. One
	// letter replaces another, so the lengths stay right and only the name is strange.
	std::string bytes = packedScript(script, packing::writeEffectTimelines);
	// A command of a later version.
	if(const size_t unknown = bytes.find("CEF"); unknown != std::string::npos)
		bytes[unknown] = 'X';
	return bytes;
}

class Timelines : public testing::Test
{
protected:
	Timelines()
	{
		Stage::shared().setWindowSize({320, 480});
		VantoScreenConfig::sharedManager().initScreenConfig();
		Stage::shared().setRoot(owner);
	}

	// From (10, 20) to (210, 20).
	SimpleEffectLib3View* play(const std::string& script, bool starts = true)
	{
		// The manager's key is the bare name, without the folder and the ending that filePath
		// carries. The fractions of startPos are there to be dropped: objects at the start stand
		// at exactly (10, 20). With starts false the view stays still until onStart is called.
		EffectLib3Manager::setEffectData("effect", packed(script));
		return owner->add(create<SimpleEffectLib3View>({.filePath = "voeft/effect.voeft",
														   .startPos = {10.7f, 20.2f},
														   .targetPos = {210, 20},
														   .isAutoLoop = starts},
			owner.get()));
	}
	static void step(int steps)
	{
		while(steps-- > 0)
			Stage::shared().step();
	}
	// Dereferences without a check, so the object must exist; tests for a missing one ask
	// getTargetViewFromTagId directly.
	static Node& object(EffectLib3BaseView* view, int id) { return *view->getTargetViewFromTagId(id); }
	void picture(const std::string& path, double pixels) const
	{
		package.write(path, packing::encodePng(Canvas(pixels, pixels, 1)));
	}

	const SmallPackage package;
	const Ref<Owner> owner = create<Owner>();
};

TEST_F(Timelines, BlocksBeginInTimeAndTheEffectEnds)
{
	SimpleEffectLib3View* view = play("at 0\n DOB start 8 8 1\nat 0.2\n DOB middle 8 8 2\n SOE 4 5\n"
									  "at 1\n RMT 0\n");
	// The number is set only when the first event arrives, at 0.2 s, and must still be the one
	// told at the end.
	owner->onEvent = [view](const Data&) { view->setFinishEventId(7); };
	step(1);
	// The block at 0.2 s begins on step 13: after 12 steps object 2 is missing, and one step later
	// it stands halfway between 10 and 210, at 110. The block at 1 s follows on step 61 and ends
	// the effect.
	EXPECT_EQ(object(view, 1).position(), (Vec2{10, 20}));
	step(11);
	EXPECT_FALSE(view->getTargetViewFromTagId(2));
	step(1);
	EXPECT_EQ(object(view, 2).position(), (Vec2{110, 20}));
	EXPECT_FALSE(view->isAllEffectFinish());
	step(47);
	EXPECT_EQ(view->parent(), owner.get());
	step(1);
	EXPECT_THAT(owner->events, ElementsAre("onEffectSomeEvent 4 5", "onFinishSomeEffect 7"));
	EXPECT_THAT(owner->children(), IsEmpty());
}

TEST_F(Timelines, ObjectsMoveTurnAndGrow)
{
	SimpleEffectLib3View* view = play("at 0\n CSP start 10 20 1 255\n CSP start x=5 forward-x=3 10 10 2 255\n"
									  " MTO 1 0.5 1 target y=10\n MTF 2 2 0 0 target 1\n STO 1 0 2 3\n RTO 2 0.5 90\n"
									  " CEF\ncallback 1\n RIG 2\n",
		false);
	EXPECT_FALSE(view->updating());
	view->onStart(0);
	step(1);
	const Node& grown = object(view, 1);
	// The size on screen is the fitted size times the scale: 10 by 20, grown at once by 2 and 3,
	// gives 20 by 60.
	const Vec2 made = {grown.fit().x * grown.scale().x, grown.fit().y * grown.scale().y};
	EXPECT_EQ(made, (Vec2{20, 60}));
	// 10 from the start, 5 from x and 3 from forward-x, which points along +x here because the
	// target lies straight to the right.
	EXPECT_EQ(object(view, 2).position(), (Vec2{18, 20}));
	// Object 1 heads for (210, 30), 200 across and 10 up. That is an angle of 2.8624 degrees,
	// negative because rotation counts clockwise.
	EXPECT_NEAR(object(view, 1).rotation(), -2.8624f, 1e-3);
	step(30);
	EXPECT_EQ(object(view, 1).position(), (Vec2{210, 30}));
	EXPECT_EQ(object(view, 2).rotation(), 90);
	// 192 points at 2 a frame.
	step(65);
	// At 2 a frame the way takes 96 frames, so the object is still there after 96 steps in all.
	// The callback that removes it stands behind the unknown command, which must therefore be
	// skipped without losing what follows.
	EXPECT_TRUE(view->getTargetViewFromTagId(2));
	step(3);
	EXPECT_FALSE(view->getTargetViewFromTagId(2)) << "gone with the callback on its arrival";
}

// In the middle of a growth, too.
TEST_F(Timelines, ExchangedPicturesKeepTheirSize)
{
	// Pictures of different sizes, so that a scale carried over from 8 pixels to 32 unchanged
	// would show the object four times too large.
	picture("zul_data/Effects/voeft/small.png", 8);
	picture("zul_data/Effects/voeft/large.png", 32);
	SimpleEffectLib3View* view = play("at 0\n SPR small.png start 10 20 1 255\n STO 1 0.2 2 2\n"
									  "at 0.1\n SPR large.png start 0 0 1 255\nat 0.5\n STO 1 0 1 1\n");
	// The growth from 0 to 0.2 s ends on step 13 at twice 10 by 20, although the picture was
	// exchanged halfway, on step 7. The block at 0.5 s then sets the factor back to 1.
	step(13);
	EXPECT_EQ(ViewHelper::getDownScale(&object(view, 1)), (Size{20, 40}));
	step(20);
	EXPECT_EQ(ViewHelper::getDownScale(&object(view, 1)), (Size{10, 20}));

	CommonChargeParticleView* glows = owner->add(create<CommonChargeParticleView>({.sizeCoef = 0.5f}));
	picture("glow.png", 32);
	glows->changeEftImage("glow.png");
	step(119);
	EXPECT_NEAR(ViewHelper::getDownScale(glows->children()[0].get()).width, 50, 1) << "the end of its pulse";
}

TEST_F(Timelines, MessagesDriftWhileTheyShow)
{
	CommonEffectCreator::createCE_CutInMessage(owner.get(), "x", 100, 1, black, white, 0);
	const Ref<Node> text = owner->children().back();
	step(60);
	// 158 and 162 lie 2 to either side of 160, the middle of the 320 wide window: the text drifts
	// slowly through the middle and is gone by step 122.
	EXPECT_EQ(text->position().x, 158);
	step(47);
	EXPECT_NEAR(text->position().x, 162, 0.2);
	step(15);
	EXPECT_THAT(owner->children(), IsEmpty());
}

TEST_F(Timelines, NothingIsDividedByZero)
{
	// Movements and turns take no time or lead nowhere, object 2 has no size, and the objects 3
	// and 9 that the commands name are never made. What has no duration must arrive at once, and a
	// turn towards the object's own place must leave its rotation of 30 alone.
	SimpleEffectLib3View* view = play("at 0\n CSP start 10 10 1 255\n MTF 1 0 1 0 target\n"
									  " CSP middle 0 0 2 255\n RTO 2 0 30\n RTV 2 0 middle\n MTF 2 5 1 0 middle\n"
									  " STO 2 0 like=3 0 0\n BZF 1 0 50 50 1 0 target\n STO 9 0 like=1 1 1\n");
	step(2);
	EXPECT_EQ(object(view, 1).position(), (Vec2{210, 20}));
	EXPECT_EQ(object(view, 2).rotation(), 30);
	EXPECT_EQ(object(view, 2).scale(), Vec2());
}

TEST_F(Timelines, RepeatWaitAndGoOn)
{
	SimpleEffectLib3View* view = play("at 0.1\n SOE 1 0\nat 0.2\n TBC 0.1 3\nat 0.3\n TWT\nat 0.4\n SOE 2 0\n");
	// Three passes through the stretch from 0.1 to 0.2 s.
	step(13 + 6 + 6 + 6 + 30);
	EXPECT_THAT(owner->events, ElementsAre("onEffectSomeEvent 1 0", "onEffectSomeEvent 1 0", "onEffectSomeEvent 1 0"));
	view->cancelWait();
	// From the wait at 0.3 s to the event at 0.4 s are six frames, so the fifth step after the
	// release still tells nothing.
	step(5);
	EXPECT_EQ(owner->events.size(), 3u);
	step(1);
	EXPECT_EQ(owner->events.size(), 4u);
	view->forceRemove(true);
	step(13);
	EXPECT_THAT(owner->children(), IsEmpty());
}

TEST_F(Timelines, PlaysOnWhenTheManagerForgetsIt)
{
	SimpleEffectLib3View* view = play("frame 101 60\nat 0.1\n DOB target 8 8 1\nat 0.2\n RMT 0\n");
	// Forgotten before the first step, so the view has to keep what it plays by itself.
	EffectLib3Manager::clearAllEffectData();
	EXPECT_FALSE(EffectLib3Manager::isEffectDataLoaded("effect"));
	step(8);
	// Half of the script's 101 by 60 frame with the fraction dropped, and not the target given to
	// play.
	EXPECT_EQ(object(view, 1).position(), (Vec2{50, 30}));
	step(8);
	EXPECT_THAT(owner->children(), IsEmpty());
}

TEST_F(Timelines, OwnersMayRemoveTheViewWithinAnEvent)
{
	// Both blocks begin in the same frame.
	play("at 0.02\n RMT 0\n SOE 1 0\n DOB start 8 8 1\n FHI 1 1\nat 0.03\n SOE 2 0\n")->setFinishEventId(7);
	// The view is removed in the middle of its own block. The commands after the event, the second
	// block and the finish event must all be given up, so only the first event is recorded.
	owner->onEvent = [this](const Data&) { owner->removeAllChildren(); };
	step(4);
	EXPECT_THAT(owner->events, ElementsAre("onEffectSomeEvent 1 0"));
}

TEST_F(Timelines, CutFilesAreNoEffects)
{
	const std::string whole = packed("at 0\n PEF burst start 100 100 1 1\ncallback 3\n RIG 1\n");
	// Each shorter beginning of a good file, from no bytes up to all but the last, has to be
	// refused as a whole and not half read.
	for(size_t size = 0; size < whole.size(); ++size)
	{
		EffectLib3Manager::setEffectData("cut", whole.substr(0, size));
		ASSERT_FALSE(EffectLib3Manager::isEffectDataLoaded("cut")) << size;
	}
	// Without bytes it ends on the next frame.
	owner->add(create<SimpleEffectLib3View>({.filePath = "cut"}, owner.get()));
	step(1);
	EXPECT_THAT(owner->children(), IsEmpty());
	EffectLib3Manager::setEffectData("cut", whole);
	EXPECT_THAT(EffectLib3Manager::getEffectData("cut")->header.flashList, ElementsAre("burst"));
}

// An animation comes with its sheet and the sheet's picture. Names that lead out of the folder are never asked for.
TEST_F(Timelines, EffectsAreFetchedIntoTheirFolderOnly)
{
	// The answers are given in order, the first to the settings. The names below must ask for
	// nothing: one request too many would use up an answer, and the rain files would get the wrong
	// contents.
	const LoopbackServer server({httpAnswer("200 OK", "EFFECT_IS_WEB=0"), httpAnswer("200 OK", "moves"),
		httpAnswer("200 OK", "sheet"), httpAnswer("200 OK", "picture")});
	const std::string root = server.address("/");
	package.write("conf/conf.txt", "ZUL_ENVIRONMENT_ROOT=" + root + "\nDATA_ROOT=" + root);
	GameEnvironmentVariables::sharedManager().initEnvironmentsForDevelopment();
	for(const char* name : {"../../svd.db", "/etc/passwd", "a/../../b.sam", "voeft/.."})
	{
		const auto view = create<SimpleFlashEffectView>({.filePath = name});
		view->playDefault(0);
		// Called although no animation could be loaded, which the view has to bear.
		view->setEffectScale(2);
		EffectLib3Manager::loadEffectVoeftData(name, true);
		downLoadVormanthicData(files::writable() + "zul_data/Effects/" + name);
		downLoadVormanthicData(name);
	}
	const std::string path = EffectFiles::fetch("rain/rain.sam");
	EXPECT_EQ(path, files::writable() + "zul_data/Effects/rain/rain.sam");
	EXPECT_EQ(files::read(path), "moves");
	EXPECT_EQ(files::read(files::writable() + "zul_data/Effects/rain/rain.png"), "picture");
	http::shutDown();
	EXPECT_THAT(server.asked(), testing::Not(testing::HasSubstr("..")));
}

TEST_F(Timelines, PicturesStandBesideTheTimelinesOrAbove)
{
	EXPECT_EQ(EffectFiles::fetchTimelineImage("light.png"), "zul_data/Effects/light.png");
	package.write("zul_data/Effects/voeft/light.png", "picture");
	// The same name now leads to the folder of the timelines, so the earlier answer must not have
	// been remembered.
	EXPECT_EQ(EffectFiles::fetchTimelineImage("light.png"), "zul_data/Effects/voeft/light.png");
}

TEST_F(Timelines, FlashEffectsGoRepeatOrTell)
{
	package.write("Images/spark.sam", "sam 1\ncanvas 10 10\nsection eft1 6\nsection loop 3\n");
	const auto add = [&](VantoCallBack* listener) {
		auto view = create<SimpleFlashEffectView>({.filePath = "Images/spark.sam", .id = 5}, listener);
		view->playDefault(0.005f);
		return owner->add(view);
	};
	// Held by a Ref because the view ends by itself and is still asked afterwards.
	const Ref<SimpleFlashEffectView> once = add(nullptr);
	SimpleFlashEffectView* again = add(nullptr);
	again->loopMode = SimpleFlashEffectView::Repeat;
	again->loopSection = "loop";
	const SimpleFlashEffectView* told = add(owner.get());
	step(7);
	EXPECT_TRUE(once->ended());
	EXPECT_EQ(again->getFlashNode()->section(), "loop");
	EXPECT_THAT(owner->events, ElementsAre("onSimpleFlashEffectFinish 5"));
	// A view with a listener tells its end and stays, leaving its removal to the owner.
	EXPECT_EQ(told->parent(), owner.get());

	again->execFade(false);
	// Updated directly, so that only this view moves on. The fade takes ten updates: something is
	// still visible after nine and nothing after the tenth.
	for(int i = 0; i < 9; ++i)
		again->update();
	EXPECT_GT(again->getFlashNode()->opacity(), 0);
	again->update();
	EXPECT_EQ(again->getFlashNode()->opacity(), 0);
}

TEST_F(Timelines, BattleEffectsTellWhatIsDue)
{
	packing::ByteWriter master;
	master.i32(1).area("slash").i32(1).area("cut").i32s({1, 50, 0, 0, 0, 100, 100, 100, 0, 255, 255, 255});
	// Four hits, each beginning with its time and type, then the one sound, due at 10. Times count
	// in hundredths of a second: 20 falls on step 12 and 50, the length of the effect, on step 30.
	// The hit at 60 lies beyond the end and is not told in either run.
	master.i32s({4, 20, 1, 0, 20, 2, 0, 50, 4, 0, 60, 3, 0}).i32s({1, 10, 9});
	package.write("zul_data/bt_eft/bt_eft.voed", master.bytes());
	constexpr std::string_view sheet = "Images/effect_images/ce_image_sheet.plist";
	package.write(std::string(sheet), "<plist><dict><key>frames</key><dict><key>a.png</key><string>{{0,0},{8,8}}</"
									  "string></dict><key>metadata</key><dict>"
									  "<key>textureFileName</key><string>ce.png</string></dict></dict></plist>");
	picture("Images/effect_images/ce.png", 8);
	package.write("zul_data/Effects/all_bt_effect/bt_eft_enem.sam", "sam 1\ncanvas 10 10\nsection cut 6\n");
	std::vector<int> hits;
	owner->onEvent = [&](const Data& data) {
		// Sounds and removals reach this callback too, but carry no hit record and are passed
		// over.
		if(const auto* hit = data.record<BT_EFT_HIT_INFO>())
			hits.push_back(hit->hitType);
	};
	owner->add(create<BattleEffectView>({.btEftType = BattleEffectView::Enemy, .eftPrefix = "slash"}, owner.get()))
		->onStart(0);
	step(11);
	EXPECT_THAT(owner->events, ElementsAre("onBtEffectSound"));
	step(1);
	EXPECT_THAT(hits, ElementsAre(1, 2));
	// The sheet is held while the effect plays and let go with the view, which the check after its
	// end confirms.
	EXPECT_TRUE(SheetCache::shared().holds(sheet));
	step(18);
	EXPECT_EQ(owner->events.back(), "onBtEffectRemove slash");
	EXPECT_THAT(owner->children(), IsEmpty());
	EXPECT_FALSE(SheetCache::shared().holds(sheet));

	// In a battle a hit in the last frame counts.
	EXPECT_THAT(hits, ElementsAre(1, 2));
	hits.clear();
	// With isCompleteAtEnd the hit at 50, of type 4, is told although the effect ends in that
	// moment; the run before left it out.
	const BattleEffectView::Options complete = {
		.btEftType = BattleEffectView::Enemy, .eftPrefix = "slash", .isCompleteAtEnd = true};
	owner->add(create<BattleEffectView>(complete, owner.get()))->onStart(0);
	step(30);
	EXPECT_THAT(hits, ElementsAre(1, 2, 4));
	EXPECT_THAT(owner->children(), IsEmpty());

	// A name that nobody knows ends at once.
	owner->events.clear();
	owner->add(create<BattleEffectView>({.btEftType = 9, .eftPrefix = "unknown"}, owner.get()))->onStart(0);
	step(1);
	EXPECT_THAT(owner->events, ElementsAre("onBtEffectRemove unknown"));
	EXPECT_EQ(BtEffectManager::sharedManager().converSamIdToPrefix(-1), "");
}
}
