/*
 * Draws a blackboard with separate layers of writing, a pointer, two steaming medicines and a
 * quilt, and lists them by name. The words on the board share their columns, rows and letter size
 * through constants, so that a layer drawn alone still lands in its place on the board. Both
 * medicines start from the same bowl and let a cord of steam rise from it, which ends in a head
 * with the same kind of eyes.
 */
#include "ThingInk.h"

#include <cmath>

// A blackboard on which a word is added now and then, and a medicine that grows from day to day.
namespace things {
namespace {

constexpr Paint chalk = rgb(0xf8f8ec);
constexpr Paint yellowChalk = rgb(0xffe27a);
constexpr Paint pinkChalk = rgb(0xffa8b4);
constexpr Paint slate = rgb(0x2f5c4c);

// Kana by somebody who has only just learnt them: each stands as it likes.
void scrawl(Pen& pen, std::string_view kana, double x, double y, double size, Paint paint)
{
	// The text is cut every 3 bytes, the length of one kana in UTF-8. It must hold nothing but
	// such characters: a single Latin letter or space would shift all cuts after it.
	constexpr size_t bytes = 3;
	const size_t count = kana.size() / bytes;
	for(size_t i = 0; i < count; ++i)
	{
		// A sine in place of chance: the writing looks uneven, yet comes out the same every time
		// and differs from place to place. At a size of 7.2 a letter moves up or down by at most
		// 0.5, turns by at most 9 degrees and changes its size by at most 7 percent.
		const double lean = std::sin(static_cast<double>(i) * 2.4 + x + y);
		// Centres the word on x. Three letters of size 7.2 at x = -20 stand at about -27.5, -20
		// and -12.5.
		const double place = x + (static_cast<double>(i) - static_cast<double>(count - 1) / 2) * size * 1.04;
		pen.placed(place, y + lean * size * 0.07, lean * 9, 1 + lean * 0.07, [&](Pen& letter) {
			letter.canvas().text(
				kana.substr(i * bytes, bytes), 0, 0, size, paint, Canvas::Face::Gothic, paint, size * 0.03);
		});
	}
}

// A line of the board: a word, and what it means.
constexpr double words = -20;
constexpr double meanings = 27;
// About 8 apart for letters of 7.2, between the chalk line near y = -7.5 and the lower edge of the
// slate at 18.5.
constexpr double rows[] = {-2.4, 5.6, 13.4};
constexpr double letters = 7.2;

void arrow(Pen& pen, double y)
{
	// Fits the gap between the columns: a word of three letters ends near x = -9, and a meaning of
	// three begins near 16.
	pen.mark({at(-2, y + 0.4), at(4, y - 0.5), at(10, y)}, 0.9, pinkChalk)
		.mark({at(7.4, y - 2.4), at(10.2, y), at(7.8, y + 2.6)}, 0.9, pinkChalk);
}

// The board and what is written on it later are pictures of one size: they lie on each other.
void blackboard(Pen& pen)
{
	// The frame fills nearly the whole width of the square. The outlines are far thinner than
	// usual, because the board is shown large and its letters are small.
	pen.line(0.8).box(-49.5, -21.5, 99, 43, wood, 1).box(-47.5, -19.5, 95, 38, slate, 0);
	pen.dot(-18, 4, 24, 7, palette::snow.faded(0.05)).dot(24, -4, 20, 7, palette::snow.faded(0.05));
	pen.box(30, 17, 6, 1.6, chalk, 0.5).box(38, 17, 5, 1.6, pinkChalk, 0.5);
	scrawl(pen, "へびご", words, -13, letters, yellowChalk);
	scrawl(pen, "ほんと", meanings, -13, letters, yellowChalk);
	// The teacher has drawn a snake.
	pen.mark({{-5, -11.5}, {-2, -14.5}, {1, -11.5}, {4, -14.5}, {7, -12.5}}, 1.5, pinkChalk);
	// The eye has the colour of the slate, so it looks like a spot left free of chalk.
	pen.dot(8, -13, 2.1, 1.7, pinkChalk)
		.dot(8.6, -13.4, 0.5, 0.5, slate)
		.mark({{10, -12.8}, {12, -13.2}}, 0.5, pinkChalk);
	pen.mark({{-42, -7.6}, {-10, -7.2}, {20, -7.9}, {44, -7.4}}, 0.6, chalk.faded(0.8));
}

// Only chalk and no board, so that it can lie over the picture of the board without hiding
// anything.
void firstWord(Pen& pen)
{
	scrawl(pen, "さあ", words, rows[0], letters, chalk);
	arrow(pen, rows[0]);
	scrawl(pen, "はい", meanings, rows[0], letters, chalk);
}

void secondWord(Pen& pen)
{
	scrawl(pen, "べつに", words, rows[1], letters, chalk);
	arrow(pen, rows[1]);
	scrawl(pen, "すごく", meanings, rows[1], letters, chalk);
}

void thirdWord(Pen& pen)
{
	scrawl(pen, "ふふ", words, rows[2], letters, chalk);
	// The arrow points at nothing yet; itsMeaning() fills that place in the same row.
	arrow(pen, rows[2]);
}

void itsMeaning(Pen& pen)
{
	scrawl(pen, "ふふ", meanings, rows[2], letters, yellowChalk);
}

// A pointer of bamboo.
void pointer(Pen& pen)
{
	// The red tip starts where the shaft ends and is thicker, so it covers the joint.
	pen.line(1.5).cord({{-14, 46}, {11, -38}}, 4, straw).cord({{11, -38}, {14, -47}}, 5, palette::vermilion);
	for(const double along : {0.25, 0.5, 0.75})
		pen.mark(
			{at(-16 + 25 * along, 45.4 - 84 * along), at(-12 + 25 * along, 46.6 - 84 * along)}, 1.2, palette::inkBrown);
}

// Must be drawn before the steam: the cords start at y = 16, on the surface of the brew, and would
// otherwise be hidden behind it.
void medicineBowl(Pen& pen, Paint brew)
{
	pen.box(-11, 42, 22, 6, shadow, 2).bowl(0, 18, 33, 27, rgb(0x5a3a34));
	pen.disc(0, 18, 33, 9, brew).dot(-12, 18, 4, 2, brew.lighter(0.35)).dot(6, 21, 6, 2.5, brew.lighter(0.25));
	pen.shine(-20, 29, 3, 6);
}

void eyesOfSteam(Pen& pen, double x, double y)
{
	// The side mirrors the eye about x; its outer corner is the higher one, which gives the angry
	// look. The pen keeps the line of 1.5 afterwards.
	for(const double side : {-1.0, 1.0})
		pen.line(1.5)
			.shape({at(x + side * 2.5, y + 1), at(x + side * 11, y - 5), at(x + side * 9, y + 4)}, rgb(0xfff0a0))
			.dot(x + side * 7, y + 0.5, 1.3, 2, palette::ink);
}

// Whoever looks closely sees for whom it was made.
void medicineOfSnakes(Pen& pen)
{
	constexpr Paint steam = rgb(0x9a7cc8);
	pen.canvas().glow(0, -14, 40, steam.faded(0.4));
	medicineBowl(pen, rgb(0x4c6a2c));
	pen.line(2.5).cord({{2, 16}, {20, 6}, {-16, -6}, {14, -18}, {0, -30}}, 10, steam);
	// The head covers the upper end of the cord at (0, -30), so body and head join without a seam.
	pen.blob({{0, -49}, {-15, -40}, {-13, -27}, {0, -22}, {13, -27}, {15, -40}}, steam.lighter(0.1));
	eyesOfSteam(pen, 0, -37);
	pen.mark({{-8, -29}, {0, -26.5}, {8, -29}}, 1.8).mark({{0, -26}, {1, -20}, {-2, -17}}, 1.8, palette::vermilion);
	// The second half of the fork starts at (1, -20), a point on the tongue drawn just before.
	pen.mark({{1, -20}, {4, -17}}, 1.8, palette::vermilion);
}

void medicineOfTigers(Pen& pen)
{
	constexpr Paint steam = rgb(0xf0a040);
	pen.canvas().glow(0, -14, 40, steam.faded(0.45));
	medicineBowl(pen, rgb(0x8a3c20));
	pen.line(2.5).cord({{-2, 16}, {-16, 4}, {10, -6}, {0, -16}}, 11, steam);
	// The ears come before the head, which hides their lower parts.
	pen.disc(-15, -42, 6, 6, steam).disc(15, -42, 6, 6, steam);
	pen.blob({{0, -46}, {-19, -38}, {-21, -22}, {0, -12}, {21, -22}, {19, -38}}, steam.lighter(0.1));
	eyesOfSteam(pen, 0, -30);
	pen.mark({{0, -45}, {0, -38}}, 2.4).mark({{-6, -44}, {-5, -39}}, 2).mark({{6, -44}, {5, -39}}, 2);
	pen.mark({{-19, -25}, {-13, -24}}, 2).mark({{19, -25}, {13, -24}}, 2);
	pen.mark({{-7, -20}, {-3, -18}, {0, -21}, {3, -18}, {7, -20}}, 1.8);
	// The teeth come after the mouth and start on its line. Their outline is thinner still, as
	// they are only 3 wide.
	pen.line(1).shape({{-5, -18.6}, {-2, -18.4}, {-3.5, -14}}, palette::snow);
	pen.shape({{5, -18.6}, {2, -18.4}, {3.5, -14}}, palette::snow);
}

// What somebody lies under who has nothing.
void quilt(Pen& pen)
{
	pen.line(1).blob(
		{{-47, 20}, {-46, -6}, {-34, -17}, {0, -20}, {34, -17}, {46, -6}, {47, 20}, {0, 22}}, palette::indigo);
	// Each pair of arcs is one wave of the pattern, the inner one narrower and thinner. All of
	// them stay below the pale fold, which is drawn last over the upper edge.
	for(const auto& [x, y] : Places{{-30, -2}, {-12, 8}, {6, -4}, {24, 7}, {38, -3}})
		pen.mark({at(x - 5, y), at(x, y - 3.5), at(x + 5, y)}, 1, palette::snow.faded(0.75))
			.mark({at(x - 3, y + 0.6), at(x, y - 1.4), at(x + 3, y + 0.6)}, 0.8, palette::snow.faded(0.75));
	pen.shape({{-45, -7}, {-33, -17}, {0, -20}, {33, -17}, {45, -7}, {30, -11}, {0, -13}, {-30, -11}}, palette::paper);
}

// The pictures of the writing are entries of their own, so that each can be laid on the board when
// its time comes.
constexpr Drawing all[] = {
	{"kokuban", blackboard},
	{"kokuban_saa", firstWord},
	{"kokuban_betsuni", secondWord},
	{"kokuban_fufu", thirdWord},
	{"kokuban_kotae", itsMeaning},
	{"sashibo", pointer},
	{"kusuri_hebi", medicineOfSnakes},
	{"kusuri_tora", medicineOfTigers},
	{"kakebuton", quilt},
};

}

std::span<const Drawing> lessonDrawings()
{
	return all;
}

}
