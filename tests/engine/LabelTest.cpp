/*
 * Checks labels mostly by drawing them and adding up the light in parts of the picture. The
 * fixture copies an installed font into the stage's files, and `label` makes texts with it.
 * `place` puts them on the stage, `draw` fills the pixels, and `light` and `brightest` measure
 * them. Further tests cover style files, broken fonts and a full letter cache.
 */
#include "Label.h"
#include "DrawnStage.h"
#include "FontStyle.h"

#include <fstream>

namespace {
constexpr const char* face = "app_fonts/AozoraMinchoMedium.ttf";
constexpr const char* installedFace = "/usr/share/fonts/truetype/bizud-mincho/BIZUDMincho-Regular.ttf";

class Labels : public DrawnStage
{
protected:
	Labels()
	{
		// Without the installed font this writes an empty file, and the labels would be drawn with
		// a replacement.
		std::ifstream file(installedFace, std::ios::binary);
		write(face, std::string(std::istreambuf_iterator<char>(file), {}));
	}

	static Ref<Label> label(std::string_view text, float size, Align align = Align::Left)
	{
		const Ref<Label> label = create<Label>();
		label->initWithFile(face, text, size, align);
		return label;
	}
	// The strongest red anywhere.
	int brightest()
	{
		draw();
		int most = 0;
		// A pixel takes four bytes, with red first.
		for(size_t i = 0; i < pixels_.size(); i += 4)
			most = std::max<int>(most, pixels_[i]);
		return most;
	}
	// The sum of all that is lit in a rectangle.
	int light(int left, int bottom, int right, int top) const
	{
		// Only the lowest byte of a pixel is summed. `ShadowLiesBelow` depends on it: the red
		// letter adds nothing there, its blue shadow does. The right and top edges are not
		// included.
		int sum = 0;
		for(int y = bottom; y < top; y++)
			for(int x = left; x < right; x++)
				sum += static_cast<int>(at(x, y) & 255);
		return sum;
	}
};

TEST_F(Labels, LinesAreMeasuredAndAligned)
{
	// Three letters of 20 make a width of 60, two lines a height of 40. The length of 5 includes
	// the line break.
	const Ref<Label> text = label("一二三\n一", 20);
	EXPECT_EQ(text->contentSize(), (Size{60, 40}));
	EXPECT_EQ(text->length(), 5);
	text->setLineHeight(30);
	EXPECT_EQ(text->contentSize(), (Size{60, 60}));
	text->setAnchor({0, 0});
	place(text, {0, 0});
	// The lower line holds one letter of 20 in a width of 60, so it starts at 0, at (60 - 20) / 2
	// = 20 or at 60 - 20 = 40.
	for(const auto& [align, left] :
		{std::pair(Align::Left, 0), std::pair(Align::Centre, 20), std::pair(Align::Right, 40)})
	{
		text->setAlign(align);
		draw();
		EXPECT_EQ(light(0, 0, left, 30), 0);
		EXPECT_GT(light(left, 0, left + 20, 30), 0);
		EXPECT_EQ(light(left + 20, 0, 100, 30), 0);
	}
	// In a box the text stands at the top.
	text->setBox({100, 100});
	text->setAlign(Align::Left);
	draw();
	EXPECT_EQ(text->contentSize(), (Size{100, 100}));
	// Two lines of 30 fill the box from 100 down to 40, so nothing is lit below that.
	EXPECT_EQ(light(0, 0, 100, 40), 0);
	EXPECT_GT(light(0, 70, 60, 100), 0);
}

TEST_F(Labels, LettersAreNodes)
{
	Label* text = place(label("あ い\nう", 20), {100, 100});
	// The indices count characters: 1 is the space, 3 the line break and 9 lies past the end. None
	// of them has a node; 4 is the letter on the second line.
	EXPECT_EQ(text->letter(1), nullptr);
	EXPECT_EQ(text->letter(3), nullptr);
	EXPECT_EQ(text->letter(9), nullptr);
	Node* letter = text->letter(4);
	ASSERT_NE(letter, nullptr);
	EXPECT_EQ(text->letter(4), letter);
	// The middle of the first cell of 20 × 20 in the lower line.
	EXPECT_EQ(letter->position(), (Vec2{10, 10}));
	draw();
	const int before = light(60, 60, 140, 100);
	EXPECT_GT(before, 0);

	// A colour of its own in a dark text.
	text->setColour({30, 30, 30});
	// The text's dark colour is handed down to its letters until cascading is switched off.
	EXPECT_LT(brightest(), 40);
	text->setCascadesColour(false);
	letter->setColour({200, 0, 0});
	EXPECT_GT(brightest(), 180);
	letter->setColour(white);
	text->setColour(white);

	// It keeps its place in the picture, and moves, tints and fades for itself.
	letter->setPosition(letter->position() + Vec2{0, -50});
	// Asking for another letter must not put the moved one back.
	text->letter(0);
	draw();
	EXPECT_EQ(light(60, 60, 140, 100), 0);
	EXPECT_NEAR(light(60, 20, 140, 60), before, before / 20);
	text->setOpacity(0);
	draw();
	EXPECT_EQ(light(0, 0, 320, 480), 0);
	text->setOpacity(255);
	// The reference keeps the old letter's memory, so that it can still be asked after `setText`
	// has ended it.
	const Ref<Node> old(letter);
	text->setText("え");
	EXPECT_TRUE(old->ended());
	EXPECT_NE(text->letter(0), nullptr);
}

TEST_F(Labels, AShortTextIsLargeAgainAfterALongOne)
{
	const Ref<Label> text = label("この枠には収まりきらない長い題名", 20);
	text->setFit({0.8f, 0.8f});
	text->shrink(0.5f);
	text->shrink(0.5f);
	// Shrinking multiplies: 0.8 × 0.5 × 0.5 = 0.2. A new text drops the shrinking but keeps the
	// fit that was set.
	EXPECT_EQ(text->fit(), (Vec2{0.2f, 0.2f}));
	text->setText("鶏");
	EXPECT_EQ(text->fit(), (Vec2{0.8f, 0.8f}));
}

TEST_F(Labels, AColumnsCommaStandsAtTheUpperRight)
{
	const auto placeOf = [&](const char* text, int index) {
		return place(label(text, 20), {100, 100})->letter(index)->position();
	};
	// Index 2 is the letter on the second line, as 1 is the line break. One letter on each line
	// makes a column.
	const Vec2 cell = placeOf("一\n一", 2);
	for(const char* column : {"一\n、", "一\n。"})
	{
		EXPECT_GT(placeOf(column, 2).x, cell.x + 5);
		EXPECT_GT(placeOf(column, 2).y, cell.y + 5);
	}
	// Within a row the comma keeps the usual place of a letter.
	EXPECT_EQ(placeOf("、一", 0), placeOf("一一", 0));
}

// Letters are drawn for the size at which they are seen: a large text made small looks like a small one.
TEST_F(Labels, AreCrispAtAnyScale)
{
	Label* small = place(label("物語を読む", 16), {100, 100});
	draw();
	const std::vector<uint8_t> expected = pixels_;
	// It has to go, or the second picture would show both labels.
	small->remove();
	Label* large = place(label("物語を読む", 64), {100, 100});
	// 64 × 0.25 = 16, the size of the small label, and the pictures must agree in every byte.
	large->setScale(0.25f);
	draw();
	EXPECT_EQ(pixels_, expected);

	// The same after it has changed its size and come to rest.
	large->setScale(1);
	draw();
	large->setScale(0.25f);
	// Only the last of three pictures is compared, which leaves the label time to come to rest.
	for(int i = 0; i < 3; i++)
		draw();
	EXPECT_EQ(pixels_, expected);
}

TEST_F(Labels, ShadowLiesBelow)
{
	Label* text = place(label("一", 40), {100, 100});
	text->setColour({255, 0, 0});
	text->setShadow({0, -10}, {0, 0, 255}, 255);
	draw();
	// These rows hold the red letter itself, which `light` doesn't count; its shadow lies 10
	// lower.
	EXPECT_EQ(light(70, 95, 130, 110), 0);
	EXPECT_GT(light(70, 80, 130, 95), 0);
}

TEST_F(Labels, StylesAreRead)
{
	const auto style =
		readFontStyle("info face=\"A b.ttf\" size=40\r\ncommon lineHeight=48 scaleW=1 scaleH=1\n"
					  "style fill=102030-405060 outline=ff0000 width=2.5 shadow=00ff00 dx=1 dy=-2 sunk=1");
	ASSERT_TRUE(style);
	EXPECT_EQ(style->face, "A b.ttf");
	EXPECT_EQ(style->size, 40);
	EXPECT_EQ(style->lineHeight, 48);
	EXPECT_EQ(style->fillTop, (Colour{0x10, 0x20, 0x30}));
	EXPECT_EQ(style->fillBottom, (Colour{0x40, 0x50, 0x60}));
	EXPECT_EQ(style->outlineWidth, 2.5f);
	EXPECT_EQ(style->shadow, (Colour{0, 255, 0}));
	EXPECT_EQ(style->shadowOffset, (Vec2{1, -2}));
	EXPECT_TRUE(style->sunk);
	// What reaches far beyond the letters is a slip, and no reason to fill the memory.
	const auto slip = readFontStyle("info face=a.ttf size=8\nstyle width=800 shadow=0 dx=-900 dy=900");
	// Width and offsets are held to the font's size, here 8, in both directions.
	EXPECT_EQ(slip->outlineWidth, 8);
	EXPECT_EQ(slip->shadowOffset, (Vec2{-8, 8}));
	for(const char* text :
		{"", "info face=a.ttf", "info size=20", "info face=a.ttf size=-4", "\0\xff=\"", "size=\n\n="})
		EXPECT_FALSE(readFontStyle(text)) << text;
}

// A text can always be read, whatever happened to its font; the log tells of it once.
TEST_F(Labels, BrokenFontsAreReplaced)
{
	const std::string good = files::read(face);
	write("app_fonts/cut.ttf", good.substr(0, 3000));
	write("app_fonts/foreign.ttf", "GIF89a");
	write("app_fonts/foreign.fnt", "GIF89a");
	// A sound style that names a missing font, so the problem is logged for `lost.ttf` and not for
	// the style.
	write("app_fonts/lost.fnt", "info face=lost.ttf size=20\n");
	// The second round would double the counts below if a known problem were logged again.
	for(int i = 0; i < 2; i++)
		for(const std::string path : {"cut.ttf", "foreign.ttf", "none.ttf", "foreign.fnt", "lost.fnt", "none.fnt"})
		{
			const Ref<Label> text = create<Label>();
			if(path.ends_with("fnt"))
				text->initWithStyle("app_fonts/" + path, "文");
			else
				text->initWithFile("app_fonts/" + path, "文", 20);
			Label* shown = place(text, {100, 100});
			draw();
			EXPECT_GT(light(80, 80, 120, 120), 0) << path;
			shown->remove();
		}
	for(const char* path : {"cut.ttf", "foreign.ttf", "none.ttf", "foreign.fnt", "lost.ttf", "none.fnt"})
		EXPECT_EQ(problemsWith(path), 1) << path;

	// Turned bytes in every table of the font.
	for(size_t i = 0; i < 60; i++)
	{
		std::string bytes = good;
		// The first 12 bytes stay whole. Rounds below 30 turn many bytes, as at 12, 1009 and 2006
		// for round 0; later ones turn few, 50021 apart. Nothing is compared afterwards: the test
		// is that drawing gets through.
		for(size_t place = i * 7 + 12; place < bytes.size(); place += i < 30 ? 997 : 50021)
			bytes[place] = static_cast<char>(~bytes[place]);
		const std::string path = "app_fonts/turned" + std::to_string(i) + ".ttf";
		write(path, bytes);
		const Ref<Label> text = create<Label>();
		text->initWithFile(path, "文字Ag", 20);
		place(text, {100, 100});
		draw();
		text->remove();
	}
}

// More letters than the pages hold, at many sizes: what is on the screen stays right.
TEST_F(Labels, TheCacheMayOverflow)
{
	Label* kept = place(label("鬼", 40), {290, 30});
	draw();
	const int expected = light(260, 0, 320, 60);
	for(int i = 0; i < 60; i++)
	{
		std::string text;
		// Builds UTF-8 of three bytes by hand: 0x4e00 becomes e4 b8 80. The 60 rounds ask for 3600
		// different characters.
		for(int character = 0x4e00 + i * 60; character < 0x4e00 + i * 60 + 60; character++)
			text += {static_cast<char>(0xe0 | character >> 12), static_cast<char>(0x80 | (character >> 6 & 63)),
				static_cast<char>(0x80 | (character & 63))};
		Label* passing = place(label(text, 100), {100, 300});
		draw();
		EXPECT_EQ(light(260, 0, 320, 60), expected) << i;
		passing->remove();
	}
	// Changing the text and back makes the label fetch its letter again after the overflow.
	kept->setText("神");
	kept->setText("鬼");
	draw();
	EXPECT_EQ(light(260, 0, 320, 60), expected);
}
}
