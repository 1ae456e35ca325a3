/*
 * Puts portraits and small animated figures on a shared 320 by 480 stage and checks what they show
 * after a counted number of steps. Views hang below a fresh root layer, and eyes and mouths are
 * compared by the names of their pictures. Portraits move on when the stage is stepped. Figures
 * mostly move on when their own update is called by hand, and they report to an owner that notes
 * the events in order.
 */
#include "CharaDrawTable.h"
#include "CharaManager.h"
#include "FaceCharaView.h"
#include "FullCharaView.h"
#include "MiniCharaFlashView.h"
#include "MiniCharaView.h"
#include "NudeCharaView.h"
#include "SmallPackage.h"
#include "Stage.h"
#include "VantoScreenConfig.h"

#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;

class Portraits : public testing::Test
{
protected:
	Portraits()
	{
		Stage::shared().setWindowSize({320, 480});
		VantoScreenConfig::sharedManager().initScreenConfig();
		Stage::shared().setRoot(root);
	}
	static void step(int steps)
	{
		// The count is tested before it is lowered, so step(3) runs three steps, and zero or less
		// runs none.
		while(steps-- > 0)
			Stage::shared().step();
	}
	static std::string eye(const CharaPortrait* view) { return view->getEyeImage()->picture(); }
	static std::string mouth(const CharaPortrait* view) { return view->getMouseImage()->picture(); }

	const SmallPackage package;
	const Ref<Layer> root = create<Layer>();
};

TEST_F(Portraits, BlinkInTheirRhythm)
{
	CharaPortrait* view = root->add(create<FaceCharaView>({.charaId = 1, .size = 100, .autoBlink = true}));
	std::vector<int> blinks;
	for(int frame = 1; frame <= 1200; ++frame)
	{
		// The eye is compared before and after the step, so a blink that keeps it shut for several
		// frames is noted once, at the frame where it closes.
		const bool wasShut = eye(view) == "nagi_f_eye_close.png";
		step(1);
		if(!wasShut && eye(view) == "nagi_f_eye_close.png")
			blinks.push_back(frame);
	}
	// Indices up to 5 are read below, so a shorter list has to end the test here.
	ASSERT_GE(blinks.size(), 6u);
	EXPECT_NEAR(blinks[0], 180, 1);
	// With gaps of 186 frames up to the fifth blink, the sixth comes near 180 + 4 * 186 + 66 =
	// 990, well within the 1200 frames played.
	EXPECT_NEAR(blinks[4] - blinks[3], 186, 2);
	EXPECT_NEAR(blinks[5] - blinks[4], 66, 2) << "the fifth is soon followed by another";
}

TEST_F(Portraits, TheEyeThatWasSetLastOutlivesTheBlink)
{
	CharaPortrait* view = root->add(create<FaceCharaView>({.charaId = 1, .size = 100}));
	view->execBlink();
	EXPECT_EQ(eye(view), "nagi_f_eye_close.png");
	step(3);
	// Set in the middle of a blink. When the blink ends it must not bring back the eye from before
	// it, which the five further steps would show.
	view->reDrawEye(CharaPortrait::AngryEye);
	EXPECT_EQ(eye(view), "nagi_f_eye_hosome.png") << "faces have no angry eyes";
	step(5);
	EXPECT_EQ(eye(view), "nagi_f_eye_hosome.png");
	// Key 2 carries the eye and key 1 the mouth, as the two pictures below show. The blink that
	// follows has to leave smiling eyes as they are.
	view->reDrawAllParts({{2, CharaPortrait::SmilingEye}, {1, 0}});
	view->execBlink();
	EXPECT_EQ(eye(view), "nagi_f_eye_smile.png");
	EXPECT_EQ(mouth(view), "nagi_f_mouse_normal.png");
}

TEST_F(Portraits, ANewSpeechEndsTheOld)
{
	CharaPortrait* view = root->add(create<MiniCharaView>({.charaId = 2, .sizeCoef = 1}));
	const std::string open = "mini_kosuke_mouth_open.png";
	view->execSpeak(3, 0.5f, 0.1f);
	// The speech waits 0.5 seconds, which is 30 steps: after 29 the mouth isn't open yet, after 32
	// it is.
	step(29);
	EXPECT_NE(mouth(view), open);
	step(3);
	EXPECT_EQ(mouth(view), open);
	// A speech of zero movements still ends the one that is running. The mouth stays as it was at
	// that moment, here open, for the next 60 steps.
	view->execSpeak(0, 0, 0.1f);
	step(60);
	EXPECT_EQ(mouth(view), open);

	view->reDrawMouse(CharaPortrait::SmilingMouth);
	view->execSpeak(3, 0, 0.1f);
	step(9);
	// The speech began with the smiling mouth. What is set while it runs replaces the mouth to
	// which it returns at its end.
	view->reDrawMouse(CharaPortrait::NormalMouth);
	step(60);
	EXPECT_EQ(mouth(view), "mini_kosuke_mouth_normal.png") << "it was set while it spoke";
}

TEST_F(Portraits, PartsLieOnTheirPlaces)
{
	const CHARA_MASTER_DRAW_INFO& info = CharaManager::getCharaDrawInfo(8);
	CharaPortrait* bather = root->add(create<NudeCharaView>({.charaId = 8, .sizeCoef = 0.5f}));
	EXPECT_EQ(bather->contentSize(), (Size{180, 180}));
	EXPECT_EQ(bather->getEyeImage()->position(), (Vec2{88, 127}));
	EXPECT_EQ(bather->getMouseImage()->position(), (Vec2{120, 87}));
	bather->setFlip(true);
	// A part of width w at x in a view of width 180 lies at 180 - x - w when mirrored. The view is
	// drawn at half size, hence half of the eyes' width. The height doesn't change.
	EXPECT_EQ(bather->getEyeImage()->position(), (Vec2{180 - 88 - info.fullEyeRect.width / 2, 127}));

	FaceCharaView* face = root->add(create<FaceCharaView>({.size = 100}));
	// Without a character there is nothing to draw, so the eye picture is scaled to zero.
	EXPECT_EQ(face->getEyeImage()->fit(), Vec2());
	// Flipped before there is a character: the direction has to be kept and applied to whoever is
	// drawn later.
	face->setFlip(true);
	face->reDrawChara(8);
	EXPECT_TRUE(face->getEyeImage()->flippedX());
	const Rect& eyes = info.faceEyeRect;
	// Table values are halved for a face of size 100. The table counts y from the top but
	// positions count from the bottom, hence 100 - y / 2.
	EXPECT_EQ(face->getEyeImage()->position(), (Vec2{100 - (eyes.x + eyes.width) / 2, 100 - eyes.y / 2}));
}

TEST_F(Portraits, FacesMoveJustIntoTheirRoom)
{
	constexpr Vec2 place = {100, 100};
	FaceCharaView* face = root->add(create<FaceCharaView>({.charaId = 1, .size = 100}));
	face->setPosition(place);
	face->keepFaceWithin({0, 0, 200, 200});
	EXPECT_EQ(face->position(), place) << "who fits stays";

	constexpr Rect room = {110, 40, 52, 30};
	face->keepFaceWithin(room);
	// Character 1 comes last and unmirrored, the state in which the position is compared further
	// down.
	for(const int charaId : {12, 8, 1})
	{
		face->reDrawChara(charaId);
		for(const bool isMirrored : {true, false})
		{
			face->setFlip(isMirrored);
			const Rect eyes = face->getEyeImage()->boundingBox();
			// The eyes' box is relative to the face, so the left edge of the face is added before
			// comparing with the room. The 0.01 allows for rounding.
			const float left = face->boundingBox().x + eyes.x;
			EXPECT_GE(left, room.x - 0.01f) << charaId;
			EXPECT_LE(left + eyes.width, room.x + room.width + 0.01f) << charaId;
		}
	}
	face->keepFaceWithin({0, 0, 200, 200});
	const Vec2 moved = face->position();
	face->reDrawChara(8);
	face->reDrawChara(1);
	EXPECT_EQ(face->position(), moved) << "nobody leaves a trace for who comes next";
}

TEST_F(Portraits, MarksLieOnTheFace)
{
	// A width of 0 means that the character has no place for marks. Wherever there is one, it must
	// cover the middle of the eyes.
	for(const CHARA_MASTER_DRAW_INFO& info : charaDrawTable())
		EXPECT_TRUE(info.emotionRect.width == 0 || info.emotionRect.contains(info.fullEyeRect.centre()))
			<< info.charaName;
}

TEST_F(Portraits, FullOnesAreMarkedAndPlacedByTheFace)
{
	FullCharaView* view = root->add(create<FullCharaView>({.charaId = 1, .sizeCoef = 0.5f}));
	view->addEmotionImage(FullCharaView::Sweat);
	// The same mark a second time adds nothing, so one child is expected.
	view->addEmotionImage(FullCharaView::Sweat);
	const Node* marks = view->child(CharaPortrait::EmotionTag);
	ASSERT_EQ(marks->children().size(), 1u);
	const Vec2 place = marks->children()[0]->position();
	view->setFlip(true);
	EXPECT_NE(marks->children()[0]->position(), place);
	view->setFlip(false);
	EXPECT_EQ(marks->children()[0]->position(), place);
	view->resetEmotionImage();
	EXPECT_TRUE(marks->children().empty());
	FullCharaView* unmoved = root->add(create<FullCharaView>({.charaId = 8}));
	unmoved->addEmotionImage(FullCharaView::Blush);
	EXPECT_TRUE(unmoved->child(CharaPortrait::EmotionTag)->children().empty()) << "no place for marks";

	const CHARA_MASTER_DRAW_INFO& info = CharaManager::getCharaDrawInfo(1);
	// The distance of the face from the middle of the picture is cut to a whole number before and
	// after halving. A distance of 55 gives 27.5, cut to 27, and the view stands at 160 - 27 =
	// 133.
	const auto shift = static_cast<int>(
		0.5f *
		static_cast<float>(static_cast<int>(static_cast<float>(info.faceCenterX) - info.fullImageSize.width / 2)));
	view->setPosForFaceCenter({160, 240}, {0.5f, 0.5f}, false);
	EXPECT_EQ(view->position(), (Vec2{160 - static_cast<float>(shift), 240}));
}

// Joins the event and the text of its data with a space, so one list shows what was reported and
// in which order.
class Owner : public VantoCallBack
{
public:
	void eventFromView(std::string_view event, const Data& data) override
	{
		events.push_back(std::string(event) + " " + data.text());
	}
	std::vector<std::string> events;
};

class Figures : public Portraits
{
protected:
	// The animation has the sections idle and talk and no others, so motions without a section can
	// be tried too. It must be written before make() creates a figure.
	Figures()
	{
		package.write(
			"Images/characters/mini/mini_nagi/mini_nagi.sam", "sam 1\ncanvas 10 10\nsection idle 6\nsection talk 6\n");
	}
	// Calls the figure's own update and leaves the stage alone. Fades and blinks are counted this
	// way, while animations and hops need step().
	static void frames(MiniCharaFlashView* view, int count)
	{
		while(count-- > 0)
			view->update();
	}

	Owner owner;
	MiniCharaFlashView* make(int charaId)
	{
		return root->add(create<MiniCharaFlashView>({.charaId = charaId, .drawScale = 1}, &owner));
	}
};

TEST_F(Figures, FadeByFrames)
{
	MiniCharaFlashView* view = make(1);
	EXPECT_EQ(view->getFlashNode()->opacity(), 0);
	view->onFadeIn(true);
	// Twelve updates don't finish the fade. The thirteenth reaches full opacity and reports it.
	frames(view, 12);
	EXPECT_TRUE(owner.events.empty());
	frames(view, 1);
	EXPECT_EQ(view->getFlashNode()->opacity(), 255);
	view->onFadeOut(true);
	frames(view, 13);
	EXPECT_EQ(view->getFlashNode()->opacity(), 0);
	EXPECT_THAT(owner.events, ElementsAre("onMiniCharaFlash_FadeIn 1", "onMiniCharaFlash_FadeOut 1"));
}

TEST_F(Figures, AnExpressionSetDuringTheBlinkIsSeenAfterIt)
{
	MiniCharaFlashView* view = make(1);
	view->setCharaEye(1);
	// The eyes shut with the 120th update and stay shut for six. State 9, set meanwhile, shows
	// when they open again.
	frames(view, 119);
	EXPECT_EQ(view->eyeState(), 1);
	frames(view, 1);
	EXPECT_EQ(view->eyeState(), 2);
	view->setCharaEye(9);
	frames(view, 5);
	EXPECT_EQ(view->eyeState(), 2);
	frames(view, 1);
	EXPECT_EQ(view->eyeState(), 9);
	view->setCharaEye(6);
	for(int i = 0; i < 300; ++i)
	{
		frames(view, 1);
		ASSERT_EQ(view->eyeState(), 6) << "smiling eyes don't blink";
	}
}

TEST_F(Figures, WhoeverStandsStillBlinksAgainWithTheNextMotion)
{
	MiniCharaFlashView* view = make(1);
	view->setCharaEye(1);
	// None of the 200 updates at rest count towards a blink: after the next motion it takes the
	// full 120.
	view->setPauseState(true);
	frames(view, 200);
	EXPECT_EQ(view->eyeState(), 1);
	view->execMotion(MiniCharaFlashView::Talk);
	frames(view, 120);
	EXPECT_EQ(view->eyeState(), 2);
}

TEST_F(Figures, MotionsRepeatOrStay)
{
	MiniCharaFlashView* view = make(1);
	step(10);
	EXPECT_TRUE(view->getFlashNode()->animationPaused());
	view->execMotion(MiniCharaFlashView::Talk);
	view->execMotion(35);
	view->execMotion(-1);
	view->execMotion(14);
	EXPECT_EQ(view->getFlashNode()->section(), "talk") << "it knows no other motion";
	view->execMotion(MiniCharaFlashView::Hop);
	// The second hop begins three steps into the first. It has to start from the ground and not
	// from the height reached, or the figure would come to rest above zero.
	step(3);
	view->execMotion(MiniCharaFlashView::Hop);
	step(6);
	EXPECT_NEAR(view->getFlashNode()->position().y, 10, 0.01);
	step(10);
	EXPECT_EQ(view->getFlashNode()->position(), Vec2());
}
}
