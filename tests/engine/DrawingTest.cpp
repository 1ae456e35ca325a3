/*
 * Draws small scenes into the unseen window and compares single pixels with colours worked out by
 * hand. The tests cover what must not change the picture, such as batching and leaving out hidden
 * nodes, by looking at the number of draw calls and at the pixels together. Others cover blending,
 * turning, scaling and clips within clips. A test writes its pictures, places nodes, calls draw()
 * and then asks shows() or at(), which see the last drawing.
 */
#include "ClipNode.h"
#include "ColourLayer.h"
#include "DrawNode.h"
#include "DrawnStage.h"
#include "Sprite.h"

#include <random>

namespace {
using Drawing = DrawnStage;

constexpr uint32_t red = 0xff0000;
constexpr uint32_t green = 0x00ff00;
constexpr uint32_t blue = 0x0000ff;

// Takes 0xRRGGBB without alpha, unlike the painters. A layer's position is its lower left corner,
// so the 200 by 200 blocks at (-100, -100) below are centred on their parent.
Ref<ColourLayer> block(uint32_t colour, Size size, int opacity = 255)
{
	const Colour parts = {
		static_cast<uint8_t>(colour >> 16), static_cast<uint8_t>(colour >> 8), static_cast<uint8_t>(colour)};
	return create<ColourLayer>(parts, opacity, size);
}

// Batches gather what shares a texture; what lies on top must stay on top.
TEST_F(Drawing, ManyPicturesKeepTheirOrder)
{
	constexpr std::array<uint32_t, 4> colours = {0xff0000, 0x00ff00, 0x0000ff, 0xffff00};
	for(size_t i = 0; i < colours.size(); i++)
		writePicture(std::to_string(i) + ".png", 8, 8, colours[i] << 8 | 0xff);
	std::mt19937 random(7);
	std::vector<std::pair<Rect, uint32_t>> expected;
	for(int i = 0; i < 400; i++)
	{
		// Whole places and sizes put the edges between pixels, so the comparison below needs no
		// tolerance at the borders.
		const Rect rect = {static_cast<float>(random() % 280), static_cast<float>(random() % 440),
			static_cast<float>(random() % 60 + 2), static_cast<float>(random() % 60 + 2)};
		const size_t colour = random() % colours.size();
		const Ref<Sprite> sprite = create<Sprite>(std::to_string(colour) + ".png");
		sprite->setAnchor({0, 0});
		sprite->setScale(rect.width / 8, rect.height / 8);
		place(sprite, rect.origin());
		expected.emplace_back(rect, colours[colour]);
	}
	draw();
	// With 400 sprites this proves that some were joined, though neighbours in the order often
	// differ in texture.
	EXPECT_LT(application_.renderer().drawCalls(), 300);
	for(int y = 1; y < 480; y += 3)
		for(int x = 1; x < 320; x += 3)
		{
			uint32_t colour = 0;
			// The last rectangle that holds the point wins, since later children lie on top.
			for(const auto& [rect, own] : expected)
				if(x >= rect.x && x < rect.x + rect.width && y >= rect.y && y < rect.y + rect.height)
					colour = own;
			ASSERT_TRUE(shows(x, y, colour));
		}
}

TEST_F(Drawing, ColourAndOpacityCascadeWhereTheyAreSwitchedOn)
{
	const auto group = create<Node>();
	group->setColour({128, 255, 255});
	group->setOpacity(128);
	group->add(block(0xffffff, {10, 10}, 128));
	place(group, {0, 0});
	draw();
	// Only the child's own 128 counts at first. With cascading opacity it becomes 128 * 128 / 255
	// = 64, or 0x40, and the group's colour then halves the red to 0x20.
	EXPECT_TRUE(shows(5, 5, 0x808080));
	group->setCascadesOpacity(true);
	draw();
	EXPECT_TRUE(shows(5, 5, 0x404040));
	group->setCascadesColour(true);
	draw();
	EXPECT_TRUE(shows(5, 5, 0x204040));
}

TEST_F(Drawing, PicturesAreTurnedFlippedAndCut)
{
	// Red and green above, blue and white below.
	writePicture("four.png", 20, 20, [](int x, int y) -> uint32_t {
		return y < 10 ? (x < 10 ? 0xff0000ff : 0x00ff00ff) : (x < 10 ? 0x0000ffff : 0xffffffff);
	});
	Sprite* sprite = place(create<Sprite>("four.png"), {50, 50});
	const auto corners = [&] {
		draw();
		// Upper left, upper right, lower left, lower right: y counts from the bottom here, but
		// from the top in the painter.
		return std::array{at(45, 55), at(55, 55), at(45, 45), at(55, 45)};
	};
	constexpr uint32_t light = 0xffffff;
	EXPECT_EQ(corners(), (std::array{red, green, blue, light}));
	sprite->setFlippedX(true);
	EXPECT_EQ(corners(), (std::array{green, red, light, blue}));
	sprite->setFlippedY(true);
	EXPECT_EQ(corners(), (std::array{light, blue, green, red}));
	sprite->setFlippedX(false);
	sprite->setFlippedY(false);
	sprite->setRotation(90);
	// Positive angles turn clockwise: blue moves from the lower left to the upper left.
	EXPECT_EQ(corners(), (std::array{blue, red, light, green}));
	sprite->setRotation(0);
	// The rectangle is in pixels of the picture from its top, so this is the green quarter. The
	// size of the node follows it, and scale 2 makes it cover the four points again.
	sprite->setTextureRect({10, 0, 10, 10});
	EXPECT_EQ(sprite->contentSize(), (Size{10, 10}));
	sprite->setScale(2);
	EXPECT_EQ(corners(), (std::array{green, green, green, green}));
}

TEST_F(Drawing, ScaledPicturesHaveCleanEdges)
{
	// What is transparent is black here; none of it may show.
	writePicture("disc.png", 64, 64,
		[](int x, int y) -> uint32_t { return std::hypot(x - 32, y - 32) < 24 ? 0xffffffff : 0x00000000; });
	writePicture("grid.png", 128, 128, [](int x, int y) -> uint32_t { return (x + y) % 2 ? 0xffffffff : 0x000000ff; });
	place(block(0xffffff, {320, 240}), {0, 0});
	// Smoothing mixes neighbouring pixels, so the black of the transparent ones would leave a dark
	// rim on the white ground if it weren't weighted by alpha.
	place(create<Sprite>("disc.png"), {80, 100})->setScale(2.3f);
	place(create<Sprite>("disc.png"), {220, 100})->setScale(0.37f);
	// At a fifth of its size a drawn pixel covers about 5 by 5 of the pattern. Picking single ones
	// would give stripes instead of the mean of 128.
	place(create<Sprite>("grid.png"), {100, 350})->setScale(0.2f);
	writePicture("glass.png", 8, 8, 0xff800080);
	place(block(0xffffff, {20, 20}), {200, 340});
	place(create<Sprite>("glass.png"), {210, 350});
	draw();
	// Half covered: green is 128 / 2 + 255 / 2, about 191 or 0xbf, and blue is 255 / 2, about
	// 0x7f.
	EXPECT_TRUE(shows(210, 350, 0xffbf7f));
	for(int y = 0; y < 240; y++)
		for(int x = 0; x < 320; x++)
			ASSERT_TRUE(shows(x, y, 0xffffff));
	// A fine pattern becomes an even grey.
	for(int x = 92; x < 108; x++)
		EXPECT_NEAR(at(x, 350) & 255, 128, 12) << x;
}

TEST_F(Drawing, ClipsByPicture)
{
	// Even what can hardly be seen cuts fully.
	writePicture("bar.png", 40, 10, [](int x, int) -> uint32_t { return x < 20 ? 0xffffff01 : 0x00000000; });
	writePicture("full.png", 4, 4, 0xffffffff);
	const auto clipTo = [](const char* picture, float scale) {
		const Ref<Sprite> stencil = create<Sprite>(picture);
		stencil->setScale(scale);
		const Ref<ClipNode> clip = create<ClipNode>(stencil);
		clip->setCascadesOpacity(true);
		return clip;
	};
	// Turned by 90 degrees the left half of the bar lies above.
	ClipNode* clip = place(clipTo("bar.png", 2), {100, 100});
	// The visible half is 40 long and 20 high after scaling. Turned clockwise it covers x from 90
	// to 110 and y from 100 to 140.
	clip->setRotation(90);
	clip->add(block(red, {200, 200}))->setPosition({-100, -100});
	draw();
	EXPECT_TRUE(shows(100, 120, red));
	EXPECT_TRUE(shows(100, 80, 0));
	EXPECT_TRUE(shows(120, 120, 0));

	// A clip within it, and one within that; then the outer one goes on.
	clip->setRotation(0);
	const auto inner = clip->add(clipTo("bar.png", 1));
	inner->setPosition({-5, 0});
	inner->setRotation(30);
	inner->add(block(green, {200, 200}))->setPosition({-100, -100});
	const auto innermost = inner->add(clipTo("full.png", 1));
	// Ten to the left along an axis turned by 30 degrees is (-8.7, 5), which puts this small
	// square around (86, 105), within the inner clip.
	innermost->setPosition({-10, 0});
	innermost->add(block(blue, {200, 200}))->setPosition({-100, -100});
	// Added after the nested clips, this strip shows that the outer mask is in force again: white
	// up to x = 100 and nothing at 110.
	clip->add(block(0xffffff, {100, 2}))->setPosition({-50, -9});
	draw();
	EXPECT_TRUE(shows(70, 100, red));
	EXPECT_TRUE(shows(86, 105, blue));
	EXPECT_TRUE(shows(90, 102, green));
	EXPECT_TRUE(shows(91, 92, 0xffffff));
	EXPECT_TRUE(shows(110, 92, 0));
	clip->setOpacity(128);
	draw();
	EXPECT_TRUE(shows(70, 100, 0x800000));
}

// What follows the innermost of three is cut by the other two.
TEST_F(Drawing, ClipsWithinClipsWithinClips)
{
	writePicture("left.png", 60, 60, [](int x, int) -> uint32_t { return x < 40 ? 0xffffffff : 0; });
	writePicture("upper.png", 60, 60, [](int, int y) -> uint32_t { return y < 40 ? 0xffffffff : 0; });
	writePicture("spot.png", 60, 60, [](int x, int y) -> uint32_t { return x < 10 && y < 10 ? 0xffffffff : 0; });
	// The pictures cover 70 to 130 both ways. The outer one leaves x below 110, the middle one y
	// above 90, and the inner one the upper left 10 by 10.
	ClipNode* outer = place(create<ClipNode>(create<Sprite>("left.png")), {100, 100});
	ClipNode* middle = outer->add(create<ClipNode>(create<Sprite>("upper.png")));
	ClipNode* inner = middle->add(create<ClipNode>(create<Sprite>("spot.png")));
	inner->add(block(green, {200, 200}))->setPosition({-100, -100});
	middle->add(block(red, {200, 20}))->setPosition({-100, -20});
	outer->add(block(blue, {200, 10}))->setPosition({-100, -30});
	draw();
	EXPECT_TRUE(shows(75, 125, green));
	EXPECT_TRUE(shows(75, 95, red));
	EXPECT_TRUE(shows(115, 95, 0)) << "beyond the outer one";
	EXPECT_TRUE(shows(75, 85, 0)) << "beyond the middle one";
	EXPECT_TRUE(shows(75, 75, blue));
	EXPECT_TRUE(shows(115, 75, 0));
}

TEST_F(Drawing, WhatNobodyCouldSeeIsLeftOut)
{
	writePicture("wall.png", 8, 8, 0x203040ff);
	for(int i = 0; i < 20; ++i)
		place(create<Sprite>(i % 2 ? "wall.png" : "glass.png"), {static_cast<float>(i * 9), 100});
	Sprite* wall = place(create<Sprite>("wall.png"), {160, 240});
	// 8 * 80 = 640 covers the whole stage of 320 by 480, so one call for the wall is enough. At
	// opacity 254 it hides nothing any more, and what lies behind has to be drawn.
	wall->setScale(80);
	draw();
	EXPECT_EQ(application_.renderer().drawCalls(), 1);
	EXPECT_TRUE(shows(20, 100, 0x203040));
	wall->setOpacity(254);
	draw();
	EXPECT_GT(application_.renderer().drawCalls(), 1);
}

TEST_F(Drawing, WhatSticksOutBehindAWallIsDrawn)
{
	writePicture("wall.png", 8, 8, 0x203040ff);
	writePicture("glass.png", 8, 8, 0xff804080);
	writePicture("corner.png", 8, 8, [](int x, int y) -> uint32_t { return x < 6 && y < 6 ? 0xffffffff : 0; });
	for(int i = 0; i < 60; ++i)
	{
		const Ref<Sprite> glass = create<Sprite>("glass.png");
		glass->setScale(static_cast<float>(i % 7 + 2), static_cast<float>(i % 11 + 2));
		glass->setRotation(i % 3 ? static_cast<float>(i * 13) : 0);
		const Vec2 somewhere = {static_cast<float>(i * 53 % 320), static_cast<float>(i * 97 % 480)};
		if(i % 4)
		{
			place(glass, somewhere);
			continue;
		}
		// Every fourth glass sits in a clip, so leaving out hidden nodes has to cope with clips as
		// well.
		ClipNode* clip = place(create<ClipNode>(create<Sprite>("corner.png")), somewhere);
		clip->setScale(6);
		clip->add(glass);
	}
	place(create<Sprite>("corner.png"), {140, 250});
	Sprite* wall = place(create<Sprite>("wall.png"), {140, 250});
	for(const Vec2 scale : {Vec2{20, 30}, {50, 25}, {12, 70}})
	{
		wall->setScale(scale.x, scale.y);
		// All of it shines through, though nobody sees that.
		wall->setOpacity(254);
		// The nearly opaque wall forces the full drawing, which serves as the model. Its last 1 /
		// 255 shifts a channel by about one, so differences up to 3 don't count.
		draw();
		const std::vector<uint8_t> whole = pixels_;
		const int calls = application_.renderer().drawCalls();
		wall->setOpacity(255);
		draw();
		EXPECT_LT(application_.renderer().drawCalls(), calls);
		int different = 0;
		for(size_t i = 0; i < whole.size(); ++i)
			different += std::abs(pixels_[i] - whole[i]) > 3;
		EXPECT_LT(different, 20) << "but for single pixels on a turned edge";
	}
}

TEST_F(Drawing, AStillPageIsDrawnOnce)
{
	writePicture("wall.png", 8, 8, 0x203040ff);
	Sprite* wall = place(create<Sprite>("wall.png"), {160, 240});
	// The result tells whether anything was drawn: a change since the last call gives true, a
	// second call without one gives false.
	EXPECT_TRUE(application_.draw(false));
	EXPECT_FALSE(application_.draw(false));
	wall->setPosition({161, 240});
	EXPECT_TRUE(application_.draw(false));
	EXPECT_FALSE(application_.draw(false));
	// The same place, another picture under the same name.
	writePicture("wall.png", 8, 8, 0xff0000ff);
	// Without this the cache could answer with the old picture of the same name.
	TextureCache::shared().remove("wall.png");
	wall->setPicture("wall.png");
	EXPECT_TRUE(application_.draw(false));
	EXPECT_FALSE(application_.draw(false));
}

// More clips than the stencil has numbers, each with another one inside, within a list's rectangle.
TEST_F(Drawing, ManyClipsInAList)
{
	writePicture("corner.png", 8, 8, [](int x, int y) -> uint32_t { return x < 6 && y < 6 ? 0xffffffff : 0; });
	ClipRect* list = place(create<ClipRect>(Size{300, 200}), {10, 100});
	for(int i = 0; i < 600; i++)
	{
		const auto clip = list->add(create<ClipNode>(create<Sprite>("corner.png")));
		clip->setPosition({static_cast<float>(i % 30) * 10 + 4, static_cast<float>(i / 30) * 15 + 4});
		clip->add(block(red, {40, 40}))->setPosition({-20, -20});
		const auto inner = clip->add(create<ClipNode>(create<Sprite>("corner.png")));
		// The outer clip shows x from -4 to 2 and y from -2 to 4 around its middle; the inner one,
		// moved by (2, -2), shows -2 to 4 and -4 to 2. Green is left where both agree, from -2 to
		// 2 each way.
		inner->setPosition({2, -2});
		inner->add(block(green, {40, 40}))->setPosition({-20, -20});
		clip->add(block(blue, {1, 40}))->setPosition({-4, -20});
	}
	draw();
	for(int i = 0; i < 600; i++)
	{
		const int x = i % 30 * 10 + 14;
		const int y = i / 30 * 15 + 104;
		// The list ends at y = 300. Row 13 has its middle at 13 * 15 + 104 = 299 and just shows;
		// from row 14 on nothing may.
		const bool within = y < 300;
		ASSERT_TRUE(shows(x - 4, y, within ? blue : 0)) << i;
		ASSERT_TRUE(shows(x - 3, y, within ? red : 0)) << i;
		ASSERT_TRUE(shows(x, y, within ? green : 0)) << i;
		ASSERT_TRUE(shows(x + 3, y, 0)) << i;
	}
}

TEST_F(Drawing, PolygonsHaveBorders)
{
	DrawNode* node = place(create<DrawNode>(), {100, 100});
	// The border of 4 lies half on either side of the outline, here from 98 to 102, and fills the
	// corners as well. The fill is half red over black, thus 0x80.
	node->addPolygon({{0, 0}, {50, 0}, {50, 50}, {0, 50}}, {255, 0, 0}, 0.5f, {0, 0, 255}, 1, 4);
	draw();
	EXPECT_TRUE(shows(125, 125, 0x800000));
	for(const auto& [x, y] : {std::pair(99, 99), std::pair(151, 151), std::pair(125, 101)})
		EXPECT_TRUE(shows(x, y, blue));
	EXPECT_TRUE(shows(97, 97, 0));
}
}
