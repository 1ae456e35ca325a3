/*
 * Checks animations in two layers: first the text format and the poses it yields, read straight
 * from strings, then the node that plays such a file on a drawn stage. The fixture writes the
 * animation, its sheet and a loose picture into the package, and time moves on only through
 * step(). Problems in a file are gathered by Log, which the reading tests clear because its list
 * is shared.
 */
#include "Animation.h"
#include "AnimationData.h"
#include "DrawnStage.h"
#include "SheetCache.h"

#include <random>

namespace {
// A key holds frame, x and y, then optionally two scales, the turn, three colour parts and the
// alpha. Places count from the canvas's upper left corner, with y downwards, and mark the middle
// of the image.
constexpr std::string_view birdText = R"(sam 1
canvas 40 20              # wide and low
image bird_body 10 10
image bird_eye 4 4
section fly 60
part bird_body
key 0 5 5
key 10 25 5 2 1 90 255 255 255 0
key 20 25 5 hold
key 30 35 15
part bird_eye
key 20 10 10
section rest 0
part bird_eye
key 0 20 10 1 1 0 100 200 50 255
)";

TEST(AnimationDataTest, RunsFromKeyToKey)
{
	const auto data = AnimationData::read(birdText, "bird.sam");
	ASSERT_TRUE(data);
	ASSERT_EQ(data->sections.size(), 2);
	const AnimationData::Part& body = data->sections[0].parts[0];
	const AnimationData::Pose half = body.poseAt(5);
	EXPECT_EQ(half.place, (Vec2{15, 5}));
	EXPECT_EQ(half.scale, (Vec2{1.5f, 1}));
	EXPECT_EQ(half.turn, 45);
	EXPECT_EQ(half.alpha, 127.5f);
	// What a key leaves out stays; `hold` jumps; the last one lasts.
	EXPECT_EQ(body.poseAt(29.9f).place, (Vec2{25, 5}));
	EXPECT_EQ(body.poseAt(30).place, (Vec2{35, 15}));
	EXPECT_EQ(body.poseAt(1000).alpha, 0);
	const AnimationData::Part& eye = data->sections[0].parts[1];
	EXPECT_FALSE(eye.isShownAt(19.9f));
	EXPECT_TRUE(eye.isShownAt(20));

	// `ease` follows 3t² - 2t³: a tenth of the way in time gives 0.03 - 0.002 = 0.028, thus 2.8 of
	// 100.
	const auto eased = AnimationData::read("sam 1\nimage a 1 1\nsection s 10\npart a\nkey 0 0 0 ease\nkey 10 100", "x");
	const AnimationData::Part& part = eased->sections[0].parts[0];
	EXPECT_NEAR(part.poseAt(1).place.x, 2.8, 0.01);
	EXPECT_NEAR(part.poseAt(5).place.x, 50, 0.01);
	EXPECT_NEAR(part.poseAt(9).place.x, 97.2, 0.01);
}

TEST(AnimationDataTest, PlaysOnAfterBrokenLines)
{
	Log::clear();
	const auto data =
		AnimationData::read("sam 1\ncanvas 10\nimage a 4 4\nsection s 10\npart b\nkey 0 1 1\npart a\n"
							"key 5 1 x\nkey 5 3 4\nkey 2 9 9\nkey 6 nan\nbird\nkey 8 5 6 7 8 9 1 2 3 4 5 6\n",
			"bad.sam");
	ASSERT_TRUE(data);
	ASSERT_EQ(data->sections[0].parts.size(), 1);
	EXPECT_EQ(data->sections[0].parts[0].keys.size(), 1);
	std::vector<std::string> places;
	for(const std::string& line : Log::problems())
		places.push_back(line.substr(line.find("bad.sam"), line.find(": expected") - line.find("bad.sam")));
	EXPECT_EQ(places, (std::vector<std::string>{"bad.sam:2", "bad.sam:5", "bad.sam:8", "bad.sam:10", "bad.sam:11",
						  "bad.sam:12", "bad.sam:13"}));
	Log::clear();
	EXPECT_FALSE(AnimationData::read("\x89PNG\r\n", "foreign.sam"));
	EXPECT_EQ(Log::problems().size(), 1);
	Log::clear();
}

TEST(AnimationDataTest, SurvivesCutAndFlippedBytes)
{
	std::minstd_rand random(7);
	for(int round = 0; round < 3000; ++round)
	{
		// Every third round cuts the text at a random place, and up to six bits are flipped. The
		// fixed seed makes a failure repeatable.
		std::string text(birdText.substr(0, round % 3 ? birdText.size() : random() % birdText.size()));
		for(int flips = round % 7; flips > 0 && !text.empty(); --flips)
			text[random() % text.size()] ^= static_cast<char>(1 << random() % 8);
		const auto data = AnimationData::read(text, "bytes.sam");
		if(!data)
			continue;
		for(const AnimationData::Section& section : data->sections)
			for(const AnimationData::Part& part : section.parts)
				for(const float frame : {0.0f, 10.0f, 25.0f, section.length})
					if(part.isShownAt(frame))
					{
						const AnimationData::Pose pose = part.poseAt(frame);
						// Comparisons with NaN are false, so a broken number that got through
						// would fail here as well.
						ASSERT_TRUE(pose.alpha >= 0 && pose.alpha <= 255 && std::abs(pose.place.x) <= 1e6f);
						ASSERT_LT(static_cast<size_t>(part.image), data->images.size());
					}
	}
	Log::clear();
}

class AnimationTest : public DrawnStage
{
protected:
	AnimationTest()
	{
		writePicture("a/bird.png", 16, 8, [](int x, int) { return x < 8 ? 0xff0000ffu : 0xffffffffu; });
		write("a/bird.sam", birdText);
		// The sheet shares the animation's folder and stem. Its frames are 8 by 8 but are drawn at
		// the 10 by 10 that the animation file gives.
		write("a/bird.plist",
			"<plist><dict><key>frames</key><dict><key>bird_body.png</key><string>{{0,0},{8,8}}</string>"
			"<key>bird_eye.png</key><string>{{8,0},{8,8}}</string></dict><key>metadata</key><dict>"
			"<key>textureFileName</key><string>bird.png</string></dict></dict></plist>");
		writePicture("blue.png", 4, 4, 0x0000ffff);
	}
	static void step(int count)
	{
		for(int i = 0; i < count; ++i)
			Stage::shared().step();
	}
};

TEST_F(AnimationTest, DrawsAtItsPlace)
{
	// Its canvas covers 80..120 and 90..110.
	Animation* bird = place(create<Animation>("a/bird.sam"), {100, 100});
	EXPECT_EQ(bird->contentSize(), (Size{40, 20}));
	draw();
	EXPECT_TRUE(shows(85, 105, 0));
	bird->play("fly");
	draw();
	EXPECT_TRUE(shows(82, 102, 0xff0000) && shows(88, 108, 0xff0000) && shows(92, 105, 0));
	bird->setFlippedX(true);
	draw();
	EXPECT_TRUE(shows(115, 105, 0xff0000) && shows(85, 105, 0));
	bird->setFlippedX(false);

	// Named by the ending of its original name, also the second time.
	for(const std::string picture : {"blue.png", "bird_eye", ""})
	{
		// An empty name brings the original picture back. The lookup goes by the original name, so
		// "body" still finds its part after it shows something else.
		bird->replaceImage("body", picture);
		draw();
		EXPECT_TRUE(shows(85, 105, picture == "blue.png" ? 0x0000ff : picture.empty() ? 0xff0000 : 0xffffff));
	}
	// Colour and both opacities multiply: 128 * 128 / 255 * 128 / 255 is about 32, or 0x20, over
	// black.
	bird->setImageColour("bird_body.png", {128, 128, 128});
	bird->setImageOpacity("body", 128);
	bird->setOpacity(128);
	draw();
	EXPECT_TRUE(shows(85, 105, 0x200000));
	// A key's tint times the node's.
	bird->play("rest");
	bird->setOpacity(255);
	bird->setColour({255, 128, 255});
	draw();
	// The green of 200 in the key times 128 / 255 gives 100, or 0x64; red 100 and blue 50 stay.
	EXPECT_TRUE(shows(100, 100, 0x646432));
	EXPECT_TRUE(Log::problems().empty());
}

TEST_F(AnimationTest, PlaysASectionOnce)
{
	Animation* bird = place(create<Animation>("a/bird.sam"), {100, 100});
	std::vector<std::string> ends;
	bird->onSectionEnd = [&](Animation& animation, const std::string& section) {
		ends.push_back(section);
		if(ends.size() == 1)
			animation.play("rest");
		else if(ends.size() == 2)
			animation.play("unknown");
		else
			animation.remove();
	};
	bird->setAnimationPaused(true);
	bird->play("fly");
	EXPECT_FALSE(bird->animationPaused());
	// At half speed the 60 frames last 120 steps. The 50 steps in the pause don't count, so 50 +
	// 69 = 119 are one too few.
	bird->setSpeed(0.5f);
	step(50);
	bird->setAnimationPaused(true);
	step(50);
	bird->setAnimationPaused(false);
	step(69);
	EXPECT_TRUE(ends.empty());
	step(1);
	EXPECT_EQ(ends, (std::vector<std::string>{"fly"}));
	// A section of length 0 and an unknown one both end with the next step, not within play(), so
	// these callbacks don't nest. The third one removes the node that is calling it.
	step(1);
	EXPECT_EQ(ends, (std::vector<std::string>{"fly", "rest"}));
	step(5);
	EXPECT_EQ(ends, (std::vector<std::string>{"fly", "rest", "unknown"}));
	EXPECT_TRUE(root_->children().empty());
	EXPECT_FALSE(SheetCache::shared().holds("a/bird.plist"));
}

TEST_F(AnimationTest, SharesWhatItReads)
{
	const Ref<Animation> first = create<Animation>("a/bird.sam");
	Animation::preload("a/bird.sam");
	// The new text has no "fly", so finding that section proves that the file wasn't read again.
	write("a/bird.sam", "sam 1\nsection other 1\n");
	EXPECT_TRUE(create<Animation>("a/bird.sam")->hasSection("fly"));
	first->remove();
	EXPECT_TRUE(create<Animation>("a/bird.sam")->hasSection("fly"));
}

TEST_F(AnimationTest, IsKeptReadyForAllThatAsked)
{
	for(int user = 0; user < 2; ++user)
		Animation::preload("a/bird.sam");
	EXPECT_TRUE(SheetCache::shared().holds("a/bird.plist"));
	// Calls to preload() are counted: the first unload() leaves the sheet for the other user, and
	// the one too many does nothing.
	Animation::unload("a/bird.sam");
	EXPECT_TRUE(SheetCache::shared().holds("a/bird.plist"));
	Animation::unload("a/bird.sam");
	Animation::unload("a/bird.sam");
	EXPECT_FALSE(SheetCache::shared().holds("a/bird.plist"));
}

TEST_F(AnimationTest, AMissingFileDrawsNothing)
{
	Animation* nobody = place(create<Animation>("a/no.sam"), {100, 100});
	int ends = 0;
	nobody->onSectionEnd = [&](Animation&, const std::string&) { ++ends; };
	nobody->play("fly");
	EXPECT_EQ(ends, 0);
	nobody->replaceImage("x", "blue.png");
	step(3);
	draw();
	EXPECT_EQ(ends, 1);
	EXPECT_EQ(Log::problems(), std::vector<std::string>{"missing: a/no.sam"});
}
}
