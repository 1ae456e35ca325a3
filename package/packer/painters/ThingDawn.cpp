#include "CharacterChibi.h"
#include "ThingInk.h"

// What is seen on the way to the morning: wheels of a clock, a door without a wall, and small things in somebody's
// hand.
namespace things {
namespace {

void drawWheel(Pen& pen)
{
	constexpr int teeth = 12;
	std::vector<Vec2> rim;
	for(int i = 0; i < teeth; ++i)
		for(const auto& [part, radius] : Places{{-0.3, 40}, {-0.2, 48}, {0.2, 48}, {0.3, 40}})
		{
			const double angle = (i + part) * 2 * ui::pi / teeth;
			rim.push_back(at(radius * std::sin(angle), -radius * std::cos(angle)));
		}
	pen.shape(rim, rgb(0xc8924a));
	pen.line(2.6).disc(0, 0, 31, 31, rgb(0x4a2f2a));
	for(int i = 0; i < 3; ++i)
		pen.placed(0, 0, i * 60.0, 1, [](Pen& inner) { inner.line(2.2).box(-5, -32, 10, 64, rgb(0xb07a3c), 1); });
	pen.line(2.6).disc(0, 0, 11, 11, rgb(0xe8bc6a)).disc(0, 0, 4, 4, rgb(0x4a2f2a));
	pen.mark({{-27, -23}, {-21.5, -28.5}, {-14, -32.5}}, 2.4, rgb(0xf4dca0, 0.8));
}

// As high as 70 below and above (0, 0), and as finely drawn as a room: it is shown as large as a door.
void drawDoor(Pen& pen)
{
	Canvas& canvas = pen.canvas();
	const auto grain = [&](double x, double y, double w, double h, Paint paint) {
		pen.box(x, y, w, h, paint, 0.6);
		const bool upright = h > w;
		for(double way = 1.6; way < (upright ? w : h) - 0.8; way += 1.7)
		{
			const double from = 0.1 + 0.3 * ui::noise(x + way * 3.1, y);
			const double to = 0.65 + 0.3 * ui::noise(way * 5.3, x);
			if(upright)
				pen.mark(
					{at(x + way, y + h * from), at(x + way + 0.4, y + h * (from + to) / 2), at(x + way, y + h * to)},
					0.3, paint.darker(0.4).faded(0.7));
			else
				pen.mark(
					{at(x + w * from, y + way), at(x + w * (from + to) / 2, y + way + 0.4), at(x + w * to, y + way)},
					0.3, paint.darker(0.4).faded(0.7));
		}
	};
	{
		const CanvasState state(canvas);
		cairo_translate(pen.cairo(), 0, 68);
		cairo_scale(pen.cairo(), 1, 0.08);
		canvas.glow(0, 0, 40, rgb(0x1c1030, 0.8));
	}
	// The paper shines: a light burns behind it.
	canvas.rectangle(-26, -56, 52, 84);
	canvas.fillVertical(rgb(0xfff6dc), rgb(0xf6dcae));
	canvas.glow(-6, -10, 30, rgb(0xffe2a0, 0.9));
	for(int i = 1; i < 5; ++i)
		pen.box(-26.5 + i * 10.4, -56, 1.1, 84, wood.darker(0.12), 0);
	for(int i = 1; i < 8; ++i)
		pen.box(-26, -56.5 + i * 10.5, 52, 1.1, wood.darker(0.12), 0);
	grain(-26, 27, 52, 33, rgb(0xa8734a));
	grain(-22, 31, 44, 25, rgb(0xb98255));
	for(const auto& [x, w] : Places{{-26, 3.6}, {22.4, 3.6}})
		grain(x, -56, w, 116, wood);
	grain(-26, -56, 52, 3.4, wood);
	grain(-26, 25, 52, 3.4, wood);
	grain(-35, -58, 9, 120, darkWood.lighter(0.1));
	grain(26, -58, 9, 120, darkWood.lighter(0.1));
	grain(-40, -67, 80, 9.6, darkWood);
	grain(-37, 60, 74, 7.6, darkWood.darker(0.1));
	pen.disc(19.8, 13, 1.7, 4, iron).dot(19.6, 13, 0.9, 2.8, palette::ink);
	// Light on one side, evening on the other.
	{
		const CanvasState state(canvas);
		canvas.rectangle(-40, -67, 80, 135);
		cairo_clip(pen.cairo());
		cairo_set_operator(pen.cairo(), CAIRO_OPERATOR_ATOP);
		canvas.rectangle(-40, -67, 80, 135);
		canvas.fillHorizontal(rgb(0xfff0c0, 0.3), rgb(0x4a2a78, 0.36));
	}
}

// A larger and a smaller half.
void drawBun(Pen& pen)
{
	pen.disc(0, 8, 40, 31, rgb(0xf6ead6));
	pen.mark({{8, -22}, {3, -8}, {11, 6}, {5, 20}, {9, 37}}, 2.4, rgb(0x8a5a48));
	pen.canvas().brush({{11, -18}, {7, -8}, {14, 6}, {9, 20}, {12, 34}}, {1, 3, 3, 3, 1}, rgb(0x5a2430), 0.2);
	pen.canvas().brush({{-30, 24}, {-14, 34}, {0, 36}}, {1, 5, 1}, rgb(0xc8a888, 0.7), 0.2);
	pen.shine(-18, -6, 9, 5);
	pen.canvas().text("春", -14, 8, 19, rgb(0xc8503c), Canvas::Face::Brush);
}

// What is left of an emperor.
void drawSmallEvening(Pen& pen)
{
	pen.canvas().glow(0, 0, 48, rgb(0xffa04a, 0.9));
	pen.disc(0, 2, 27, 27, rgb(0xf0683c));
	pen.canvas().glow(-7, -6, 20, rgb(0xffe08a, 0.9));
	for(const double side : {-1.0, 1.0})
		pen.mark({at(side * 6, -1), at(side * 11, 2), at(side * 16, -1)}, 2.6, rgb(0x5a1a20));
	pen.mark({{-4, 11}, {0, 9}, {4, 11}}, 2.2, rgb(0x5a1a20));
	pen.line(2.4).blob(
		{{-44, 22}, {-30, 12}, {-16, 18}, {0, 14}, {16, 20}, {34, 14}, {45, 24}, {28, 33}, {-26, 33}}, rgb(0xc87aa0));
}

// Behind the clock shadows look like their owners, and do what those hold back.
struct Shade
{
	std::string_view owner;
	// How far the head is lowered, and how wide the arms are spread.
	double bow = 0;
	double arms = 0.42;
	ChibiBody body = ChibiBody::Seated;
	// How its eyes look; most are asleep or ashamed.
	std::string_view eyes = {};
};

void drawShade(Pen& pen, const Shade& shade)
{
	const CharacterLook& look = characterLook(shade.owner);
	const HeadPose head = chibiPose(look, {0, shade.bow});
	const double neck = (head.chin - 5) * head.scale;
	// Shadows are longer than small figures.
	const double size = 2 * head.scale;
	const double top = head.crown * head.scale;
	const double scale = 92 / (neck + 60 * size - top);
	cairo_t* cairo = pen.cairo();
	pen.canvas().glow(0, 0, 50, rgb(0x9d84d8, 0.6));
	const ink::Moved whole(cairo, 0, -46 - top * scale, 0, scale);
	cairo_push_group(cairo);
	drawHeadBehind(cairo, look, head);
	{
		const ink::Moved body(cairo, -4 * size, neck, 0, size);
		drawChibiWithArms(cairo, look, shade.body, shade.arms);
	}
	drawHead(cairo, look, head);
	cairo_set_operator(cairo, CAIRO_OPERATOR_ATOP);
	cairo_set_source_rgba(cairo, 0.13, 0.09, 0.22, 0.82);
	cairo_paint(cairo);
	cairo_set_operator(cairo, CAIRO_OPERATOR_OVER);
	if(!shade.eyes.empty())
		drawEyes(cairo, look, head, shade.eyes);
	cairo_pop_group_to_source(cairo);
	cairo_paint(cairo);
}

void lonelyShade(Pen& pen)
{
	drawShade(pen, {.owner = "tenta", .bow = 14, .arms = -0.5});
}

void sleepingShade(Pen& pen)
{
	pen.placed(0, 0, -90, 1,
		[](Pen& inner) { drawShade(inner, {.owner = "shino", .arms = 1.5, .body = ChibiBody::Standing}); });
}

void watchingShade(Pen& pen)
{
	drawShade(pen, {.owner = "hitoshiki", .eyes = "normal"});
}

void sorryShade(Pen& pen)
{
	drawShade(pen, {.owner = "nagi", .bow = 70});
}

// The apprentice never sits. Hers does, and dangles its legs.
void sittingShade(Pen& pen)
{
	for(const double side : {-1.0, 1.0})
		pen.cord({at(side * 9, 28), at(side * 15, 45)}, 6, rgb(0x2c2030));
	pen.placed(0, -7, 0, 0.86, [](Pen& inner) { drawShade(inner, {.owner = "heroine"}); });
}

// A leaf of the capital's gate, as wide as a third of its height.
void gateLeaf(Pen& pen)
{
	pen.box(-24, -48, 48, 96, rgb(0x9a4630), 0);
	for(const double x : {-12.0, 0.0, 12.0})
		pen.mark({at(x, -46), at(x, 46)}, 0.8, rgb(0x5c2620));
	for(const double y : {-38.0, 0.0, 34.0})
	{
		pen.box(-24, y - 3, 48, 7, rgb(0x7a3428), 0);
		for(const double x : {-18.0, -6.0, 6.0, 18.0})
			pen.disc(x, y + 0.5, 2, 2, palette::gold);
	}
}

// Twelve bowls of rice on the edge of a veranda.
void twelveBowls(Pen& pen)
{
	pen.box(-49.7, -2, 99.4, 33.6, wood, 0);
	for(const double x : {-40.0, -24.0, -8.0, 8.0, 24.0, 40.0})
		pen.mark({at(x, -1.6), at(x * 1.2, 31)}, 0.5, darkWood);
	for(int i = 0; i < 12; ++i)
	{
		const double x = -43.5 + i * 7.9;
		pen.disc(x, -5, 3, 2.4, palette::snow).bowl(x, -5, 3.4, 4.4, rgb(0x8a3a34));
		pen.mark({at(x - 0.6, -9), at(x + 0.8, -11.5), at(x - 0.4, -14)}, 0.7, palette::snow.faded(0.7));
	}
}

// A thousand years of naps, on a flat stone.
void pileOfNotebooks(Pen& pen)
{
	pen.blob({{-24, 48}, {-20, 40}, {0, 38}, {20, 40}, {24, 48}}, stone);
	for(int i = 0; i < 22; ++i)
	{
		const double x = -14 + 3 * ui::noise(i * 3.7, 1.3);
		pen.box(x, 36 - i * 3.8, 26, 4, i % 3 == 0 ? palette::indigo : palette::paper.darker(0.08 * (i % 3)), 0.6);
	}
}

// All that was written since that evening, on the desk of whoever wrote it.
void deskOfNotebooks(Pen& pen)
{
	pen.box(-44, -2, 6, 20, darkWood, 0).box(38, -2, 6, 20, darkWood, 0);
	pen.shape({{-45, -9}, {45, -9}, {49, 0}, {-49, 0}}, wood).box(-49, 0, 98, 4, wood.darker(0.2), 0);
	for(const auto& [x, count, number] : Poses{{-30, 6, 1}, {-10, 4, 2}, {28, 7, 3}})
	{
		for(int i = 0; i < count; ++i)
		{
			const double left = x - 9 + 2.4 * ui::noise(i * 3.7, number);
			pen.box(left, -6 - i * 2.9, 18, 3, i % 2 == 0 ? palette::violet.lighter(0.1) : palette::indigo, 0.4);
			pen.mark({at(left + 1, -4.2 - i * 2.9), at(left + 17, -4.2 - i * 2.9)}, 0.7, palette::paper);
		}
	}
	drawThing(pen.canvas(), "suzuri", 9, -8, 15, 0.3);
}

constexpr Drawing drawings[] = {
	{"chomen_yama", pileOfNotebooks},
	{"chomen_tsukue", deskOfNotebooks},
	{"kage_hiza", lonelyShade},
	{"kage_dainoji", sleepingShade},
	{"kage_miru", watchingShade},
	{"kage_ojigi", sorryShade},
	{"kage_suwaru", sittingShade},
	{"monpi", gateLeaf},
	{"gohan_juni", twelveBowls},
	{"daiguruma", drawWheel},
	{"tobira", drawDoor},
	{"manju", drawBun},
	{"koyuhi", drawSmallEvening},
};

}

std::span<const Drawing> dawnDrawings()
{
	return drawings;
}

}
