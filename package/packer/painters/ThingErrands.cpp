#include "CharacterChibi.h"
#include "ThingInk.h"

#include <algorithm>
#include <cmath>

// What stands about in memories of errands that went wrong.
namespace things {
namespace {

constexpr Paint dye = rgb(0x15111c);
constexpr Paint gleam = rgb(0x8f8cc0, 0.8);

// A dyer's, as deep as a sheep. It has run over more than once.
void dyeVat(Pen& pen)
{
	pen.cord({{20, -20}, {38, -49}}, 5, wood);
	pen.blob({{-40, -20}, {-47, 4}, {-38, 34}, {-24, 47}, {24, 47}, {38, 34}, {47, 4}, {40, -20}}, clay.darker(0.25));
	pen.disc(0, -21, 43, 13, clay.darker(0.1)).disc(0, -21, 36, 9, dye).dot(-12, -23, 13, 2, rgb(0x5b5470));
	for(const auto& [x, length, width] : Poses{{-30, 22, 7}, {-17, 38, 6}, {9, 26, 8}, {29, 34, 6}})
		pen.mark({at(x, -10 + (x * x) / -260), at(x, -12 + length)}, width, dye);
	pen.shine(-35, 12, 3, 10);
}

// Cloths on a pole: the further from the vat, the longer they have been in it.
void dryingCloths(Pen& pen)
{
	int shade = 0;
	pen.line(2.5);
	for(const double x : {-38.0, -19.0, 0.0, 19.0, 38.0})
	{
		const Paint cloth = palette::paper.mixed(dye, 0.92 - 0.2 * shade++);
		pen.shape(
			{at(x - 7.5, -9), at(x + 7.5, -9), at(x + 8, 10), at(x + 3, 11.5), at(x - 3, 10), at(x - 8, 11.5)}, cloth);
		pen.mark({at(x - 2.5, -6), at(x - 3, 7)}, 0.4, cloth.darker(0.2));
	}
	pen.cord({{-49, -9.5}, {49, -9.5}}, 1.4, leaf);
}

// Somebody who has been in the vat, or has embraced whoever was: a wet shadow with eyes.
void blackened(Pen& pen, std::string_view name, std::string_view eyes)
{
	const CharacterLook& look = characterLook(name);
	cairo_t* cairo = pen.cairo();
	{
		// As the small figures of the talks stand in their square.
		const HeadPose pose = chibiPose(look, {129, 126});
		const ink::Moved moved(cairo, -50, -50, 0, 0.4);
		cairo_push_group(cairo);
		drawChibi(cairo, look, pose);
		cairo_set_operator(cairo, CAIRO_OPERATOR_ATOP);
		ink::setPaint(cairo, rgb(0x1d1a36, 0.93));
		cairo_paint(cairo);
		cairo_pattern_t* figure = cairo_pop_group(cairo);
		// A thin gleam along the edge keeps several of them apart.
		cairo_matrix_t still;
		cairo_pattern_get_matrix(figure, &still);
		ink::setPaint(cairo, gleam);
		for(int i = 0; i < 12; ++i)
		{
			ink::shift(figure, still, 2.2 * std::cos(i * ui::pi / 6), 2.2 * std::sin(i * ui::pi / 6));
			cairo_mask(cairo, figure);
		}
		cairo_pattern_set_matrix(figure, &still);
		cairo_set_source(cairo, figure);
		cairo_paint(cairo);
		cairo_pattern_destroy(figure);
		drawEyes(cairo, look, pose, eyes);
	}
	pen.mark({{-22, -33}, {-14, -40}, {-4, -43}}, 2.4, gleam).dot(-26, -27, 1.4, 1.8, gleam);
	for(const auto& [x, y, size] : Poses{{-31, 30, 2}, {-24, 41, 1.5}, {27, 36, 2.2}})
		pen.dot(x, y, size, size * 1.5, dye);
}

// A tally is kept in signs of five strokes.
void tally(Pen& pen, double x, double y, int strokes)
{
	const std::vector<Vec2> sign[] = {{at(x - 9, y - 9), at(x + 9, y - 9)}, {at(x, y - 9), at(x, y + 8)},
		{at(x, y - 1), at(x + 8, y - 1)}, {at(x - 6, y - 2), at(x - 6, y + 8)}, {at(x - 10, y + 8), at(x + 10, y + 8)}};
	for(int stroke = 0; stroke < strokes; ++stroke)
		pen.mark(sign[stroke % 5], 3);
}

// How often somebody has napped: the day before yesterday, yesterday, and today.
void napTally(Pen& pen, int today)
{
	pen.box(-42, -47, 84, 94, palette::paper, 2);
	for(const double x : {-13.0, 13.0})
		pen.mark({at(x, -42), at(x, 42)}, 0.8, palette::paperShade.darker(0.1));
	int column = 0;
	for(const int naps : {9, 11, today})
	{
		for(int sign = 0; sign * 5 < naps; ++sign)
			tally(pen, 27 - column * 27, -29 + sign * 28, std::min(5, naps - sign * 5));
		++column;
	}
}

void oneNap(Pen& pen)
{
	napTally(pen, 1);
}

void twoNaps(Pen& pen)
{
	napTally(pen, 2);
}

constexpr Drawing all[] = {
	{"somegame", dyeVat},
	{"hoshinuno", dryingCloths},
	{"kuro_hitoshiki", [](Pen& pen) { blackened(pen, "hitoshiki", "hosome"); }},
	{"kuro_mikoto", [](Pen& pen) { blackened(pen, "mikoto", "normal"); }},
	{"kuro_kuon", [](Pen& pen) { blackened(pen, "kuon", "normal"); }},
	{"hirune_ichi", oneNap},
	{"hirune_ni", twoNaps},
};

}

std::span<const Drawing> errandDrawings()
{
	return all;
}

}
