/*
 * Paints map pieces: chests, figures, charms, effects and single written characters. The painters
 * table offers three commands. The chest command picks colours by kind and draws either half; the
 * square command finds a drawing by name, stretches its frame over the canvas and runs it with a
 * fresh Pen; omen writes a given text. Drawings use coordinates from about -50 to 50 around the
 * middle, and effects that shape their transparency do so after painting, by pixel position.
 */
#include "ThingFamilies.h"
#include "ThingInk.h"

#include <array>

// What stands on the squares of a quest map. Most of it is white and tinted by the game.
namespace things {
namespace {

constexpr Paint pale = rgb(0xf2f2f2);

// A kind of chest: the word that selects it and the colours of its boards and fittings. Both
// halves use the same entry.
struct ChestLook
{
	std::string_view name;
	Paint wood;
	Paint metal;
};
constexpr std::array<ChestLook, 5> chests{{{"wood", rgb(0xb07a48), rgb(0x5c6070)},
	{"black", rgb(0x3c3848), rgb(0xc9ccd6)}, {"red", rgb(0xc23a30), rgb(0xd9a441)},
	{"sp", rgb(0x6b3f8c), rgb(0xf0cf6a)}, {"sp2", rgb(0x2f6f8c), rgb(0xf0cf6a)}}};

// chest KIND base or cover: the cover lies over the base and springs open.
void chestPainter(Canvas& canvas, const Arguments& arguments)
{
	// An unknown kind falls back to the first entry, wood, so the order of the table matters.
	const auto found = std::ranges::find(chests, arguments.word(0), &ChestLook::name);
	const ChestLook& look = found != chests.end() ? *found : chests[0];
	cairo_translate(canvas.cairo(), canvas.width() / 2, canvas.height() / 2);
	// Width and height are scaled separately to fit a frame of 105 by 86. A canvas of 210 by 172
	// gives 2 both ways; other proportions stretch the chest.
	cairo_scale(canvas.cairo(), canvas.width() / 105, canvas.height() / 86);
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	Pen pen(canvas, 5);
	// Just the word cover selects the lid; anything else, or nothing, draws the base.
	if(arguments.word(1) == "cover")
	{
		pen.blob({{-46, 2}, {-44, -22}, {-26, -37}, {26, -37}, {44, -22}, {46, 2}, {0, 3}}, look.wood);
		// The bands cover x -28 to -18 and 18 to 28, exactly as on the base below, so they meet
		// when the lid is closed.
		for(const double x : {-28.0, 18.0})
		{
			pen.shape({at(x, 3), at(x, -34), at(x + 10, -34), at(x + 10, 3)}, look.metal);
		}
		pen.box(-46, -4, 92, 8, look.metal, 2).box(-10, -10, 20, 22, look.metal, 4).dot(0, 0, 3.5, 5, palette::ink);
		return;
	}
	// The dark opening is drawn without an outline, and the width of 5 is then set again for the
	// fittings that follow.
	pen.box(-43, -8, 86, 45, look.wood, 3).line(0).box(-40, -6, 80, 10, rgb(0x1d1720), 0).line(5);
	pen.mark({{-40, 18}, {40, 18}}, 2.5, look.wood.darker(0.4)).box(-28, 2, 10, 35, look.metal, 0);
	pen.box(18, 2, 10, 35, look.metal, 0).box(-43, 29, 86, 8, look.metal, 2);
}

void flames(const Pen& pen)
{
	pen.canvas().curve({{2, -49}, {8, -28}, {22, -41}, {24, -18}, {42, -24}, {37, 2}, {48, 16}, {36, 40}, {0, 47},
						   {-36, 40}, {-48, 14}, {-36, 2}, {-43, -20}, {-24, -14}, {-21, -42}, {-8, -24}},
		true);
	pen.canvas().fill(palette::snow);
}

void enemy(Pen& pen)
{
	// The body is drawn before the ears and the face, which lie over it.
	pen.blob({{-30, 46}, {-36, 10}, {-28, -14}, {0, -24}, {28, -14}, {36, 10}, {30, 46}, {16, 38}, {6, 47}, {-6, 38},
				 {-16, 47}},
		pale);
	pen.shape({{-24, -14}, {-30, -46}, {-6, -22}}, pale).shape({{24, -14}, {30, -46}, {6, -22}}, pale);
	pen.shape({{-22, 0}, {-4, 8}, {-20, 12}}, palette::ink).shape({{22, 0}, {4, 8}, {20, 12}}, palette::ink);
	pen.mark({{-14, 24}, {-7, 20}, {0, 25}, {7, 20}, {14, 24}}, 4);
}

// Only the flames around the figure: the middle stays open, since it also lies over it.
void enemyFlames(Pen& pen)
{
	flames(pen);
	// The operator is changed for this scope alone; left in place, it would make later painting
	// erase as well.
	CanvasState state(pen.canvas());
	// Under this operator the paint removes what is there in proportion to its own opacity, and
	// its colour does not matter. The fill therefore clears the middle, while its thinner edge
	// leaves some flame behind.
	cairo_set_operator(pen.cairo(), CAIRO_OPERATOR_DEST_OUT);
	pen.canvas().ellipse(0, 8, 36, 38);
	pen.canvas().fillRadial(palette::snow, palette::snow.faded(0.55));
}

void boss(Pen& pen)
{
	pen.blob({{-38, 45}, {-46, 14}, {-34, -8}, {-14, -18}, {14, -18}, {34, -8}, {46, 14}, {38, 45}}, pale);
	pen.blob({{-20, -12}, {-40, -22}, {-40, -48}, {-26, -30}, {-8, -22}}, palette::snow);
	pen.blob({{20, -12}, {40, -22}, {40, -48}, {26, -30}, {8, -22}}, palette::snow);
	pen.shape({{-6, -16}, {0, -40}, {6, -16}}, palette::snow);
	pen.shape({{-30, -2}, {-6, 8}, {-26, 14}}, palette::snow).shape({{30, -2}, {6, 8}, {26, 14}}, palette::snow);
	pen.shape({{-24, 24}, {24, 24}, {16, 38}, {-16, 38}}, palette::ink);
	pen.shape({{-18, 24}, {-8, 24}, {-13, 36}}, palette::snow).shape({{18, 24}, {8, 24}, {13, 36}}, palette::snow);
}

void bossFlames(Pen& pen)
{
	flames(pen);
}

void magicRing(Pen& pen)
{
	for(const auto& [radius, width] : Places{{47, 4}, {36, 2.5}})
	{
		pen.canvas().ellipse(0, 0, radius, radius * 0.56);
		pen.canvas().stroke(palette::snow, width);
	}
	std::vector<Vec2> star;
	for(int i = 0; i < 5; ++i)
	{
		// Each point lies 0.8 pi, or 144 degrees, after the last, so joining them in order crosses
		// the figure into a five-pointed star. The first is at (0, -20), the second at about (21,
		// 16). A height of 20 to a width of 36 matches the 0.56 of the inner ring.
		star.push_back(at(36 * std::sin(i * ui::pi * 0.8), -20 * std::cos(i * ui::pi * 0.8)));
	}
	pen.canvas().polygon(star);
	pen.canvas().stroke(palette::snow, 2.5);
}

// A pillar of light that stands on the lower edge.
void lightPillar(Pen& pen)
{
	// The whole frame is filled first, because the fade can only thin out what has been painted.
	pen.canvas().rectangle(-50, -50, 100, 100);
	pen.canvas().fill(palette::snow);
	const double w = pen.canvas().width();
	const double h = pen.canvas().height();
	ui::fade(pen.canvas(), [&](double x, double y) {
		// The distance from the middle line, 0 at the centre and 1 at either edge. The light is
		// full up to 0.6 and gone from 0.92 on.
		const double side = std::abs(x / w - 0.5) * 2;
		// The cosine runs through a little over six waves across the width and moves the strength
		// between 0.1 and 1, which gives upright rays.
		const double beam = 0.55 + 0.45 * std::cos(x / w * 40);
		// The foot is rounded: in the middle the light lasts to the lower edge, while towards the
		// sides up to 0.14 is added and it ends earlier.
		const double foot = ui::smooth(1, 0.86, y / h + 0.14 * side * side);
		return ui::smooth(0, 0.9, y / h) * ui::smooth(0.92, 0.6, side) * beam * foot;
	});
}

void heart(Pen& pen)
{
	cairo_t* cairo = pen.cairo();
	// Two mirrored curves, from the tip up to the notch at y -18 and back, form one closed
	// outline.
	cairo_move_to(cairo, 0, 42);
	cairo_curve_to(cairo, -70, -6, -42, -52, 0, -18);
	cairo_curve_to(cairo, 42, -52, 70, -6, 0, 42);
	pen.line(7).finish(rgb(0xf0607c)).shine(-20, -14, 8, 6);
}

void innPole(Pen& pen)
{
	pen.line(9).box(-18, -48, 36, 96, rgb(0x9a6a44), 6);
}

void innPlate(Pen& pen)
{
	pen.shape({{-42, -20}, {0, -44}, {42, -20}, {42, 38}, {-42, 38}}, rgb(0xe8c48a));
	// The roof follows the wall and hides its upper edge; its tips stand out 6 beyond the wall on
	// both sides.
	pen.shape({{-48, -14}, {0, -46}, {48, -14}, {40, -8}, {0, -32}, {-40, -8}}, palette::vermilion);
	pen.canvas().text("宿", 0, 10, 48, palette::ink, Canvas::Face::Brush);
}

void ball(Pen& pen)
{
	pen.canvas().ellipse(0, 4, 42, 42);
	// The last argument keeps the path, which the outline in the next line still needs.
	pen.canvas().fillRadial(palette::snow, rgb(0xa8a8a8), true);
	pen.canvas().stroke(palette::ink, 4);
	pen.shine(-14, -14, 12, 8);
}

void stopSign(Pen& pen)
{
	pen.canvas().text("止", 0, 0, 88, palette::vermilion, Canvas::Face::Brush, palette::snow, 12);
}

void goalFlag(Pen& pen)
{
	pen.cord({{-26, -44}, {-26, 48}}, 6, rgb(0xb98252));
	pen.blob({{-22, -42}, {8, -46}, {22, -38}, {46, -42}, {40, -18}, {46, 8}, {22, 10}, {4, 4}, {-22, 10}},
		palette::vermilion);
	pen.canvas().text("達", 10, -18, 38, palette::snow, Canvas::Face::Brush);
}

void curseRing(Pen& pen)
{
	for(int i = 0; i < 26; ++i)
	{
		// Twenty-six steps of pi / 13 make one full turn. Even spikes point out and odd ones in,
		// 13 of each: the first tip is at x 40 * 1.12 = 44.8, the next is drawn in to 0.74 of the
		// ring.
		const double angle = i * ui::pi / 13;
		const double out = i % 2 == 0 ? 1.12 : 0.74;
		pen.canvas().polygon({at(40 * std::cos(angle - 0.1), 17 * std::sin(angle - 0.1)),
			at(40 * out * std::cos(angle), 17 * out * std::sin(angle) * 1.1),
			at(40 * std::cos(angle + 0.1), 17 * std::sin(angle + 0.1))});
	}
	// The spikes gather in one path and are filled together; the ring drawn afterwards covers
	// their bases.
	pen.canvas().fill(palette::snow);
	pen.canvas().ellipse(0, 0, 40, 17);
	pen.canvas().stroke(palette::snow, 4.5);
}

void curseFace(Pen& pen)
{
	pen.blob({{0, -47}, {-32, -34}, {-36, 2}, {-20, 38}, {0, 47}, {20, 38}, {36, 2}, {32, -34}}, rgb(0xd9d4e6));
	pen.blob({{-26, -8}, {-14, -18}, {-6, -4}, {-16, 4}}, palette::ink);
	pen.blob({{26, -8}, {14, -18}, {6, -4}, {16, 4}}, palette::ink);
	pen.blob({{0, 12}, {-12, 22}, {-6, 36}, {6, 36}, {12, 22}}, palette::ink);
	pen.mark({{-20, 6}, {-22, 24}}, 4, palette::violet).mark({{20, 6}, {22, 24}}, 4, palette::violet);
}

void bag(Pen& pen)
{
	// The sack and its gathered top are separate shapes that meet near y -17, where the cord hides
	// the seam.
	pen.blob({{-14, -16}, {-42, 14}, {-34, 44}, {0, 47}, {34, 44}, {42, 14}, {14, -16}}, rgb(0xe8c48a));
	pen.blob({{-14, -18}, {-26, -42}, {-8, -36}, {0, -46}, {8, -36}, {26, -42}, {14, -18}}, rgb(0xe8c48a));
	pen.cord({{-16, -17}, {0, -13}, {16, -17}}, 6, palette::vermilion);
	pen.canvas().text("？", 0, 18, 40, palette::ink, Canvas::Face::Brush);
}

void sparkle(Pen& pen)
{
	for(const auto& [x, y, size] : Poses{{-6, 6, 38}, {30, -26, 18}, {-32, -30, 13}})
	{
		pen.canvas().glow(x, y, size, palette::snow.faded(0.6));
		// Four long tips alternate with four points close to the centre. For size 38 the inner
		// ones lie just 4.9 away on each axis, which makes the rays thin.
		pen.canvas().polygon({at(x, y - size), at(x + size * 0.13, y - size * 0.13), at(x + size, y),
			at(x + size * 0.13, y + size * 0.13), at(x, y + size), at(x - size * 0.13, y + size * 0.13),
			at(x - size, y), at(x - size * 0.13, y - size * 0.13)});
		pen.canvas().fill(palette::snow);
	}
}

void saveCharm(Pen& pen)
{
	pen.line(3.5).box(-30, -47, 60, 94, palette::paper, 2);
	pen.canvas().column("守護", 0, 6, 40, palette::ink, Canvas::Face::Brush);
	pen.mark({{-22, -39}, {22, -39}}, 5, palette::vermilion).mark({{-22, 40}, {22, 40}}, 5, palette::vermilion);
}

void sealCharm(Pen& pen)
{
	pen.line(3.5).box(-29, -47, 58, 94, rgb(0x2a2433), 2);
	pen.canvas().column("封禁", 0, 0, 42, palette::vermilion.lighter(0.2), Canvas::Face::Brush);
}

void filth(Pen& pen)
{
	pen.line(0).blob({{-44, -16}, {-30, -44}, {0, -38}, {30, -46}, {44, -14}, {36, 14}, {26, 44}, {18, 10}, {4, 4},
						 {-4, 46}, {-14, 12}, {-28, 30}, {-34, 6}},
		rgb(0x5a2a72));
	pen.dot(-16, -20, 6, 4, rgb(0xb88ad0)).dot(16, -24, 8, 5, rgb(0xb88ad0)).dot(30, 2, 4, 4, rgb(0xb88ad0));
}

void inkCloud(Pen& pen)
{
	const double w = pen.canvas().width();
	pen.canvas().rectangle(-50, -50, 100, 100);
	pen.canvas().fill(palette::snow);
	// Both coordinates are divided by the width, so the blot is centred and round on a square
	// picture. The cloud value pushes its edge in or out, and the second factor brings it to
	// nothing at distance 1, so no wisp is cut off by the border.
	ui::fade(pen.canvas(), [&](double x, double y) {
		const double away = std::hypot(x / w - 0.5, y / w - 0.5) * 2;
		return ui::smooth(0.95, 0.55, away + 0.6 * (ui::cloud(x / w * 5, y / w * 5, 3) - 0.4)) *
			   ui::smooth(1, 0.85, away);
	});
}

void ghost(Pen& pen)
{
	pen.line(3).blob(
		{{-6, -46}, {-38, -24}, {-40, 14}, {-18, 34}, {8, 28}, {26, 40}, {46, 34}, {32, 14}, {36, -18}, {18, -42}},
		pale);
	pen.blob({{-24, -12}, {-14, -20}, {-6, -8}, {-16, 0}}, palette::ink)
		.blob({{22, -14}, {12, -20}, {6, -8}, {14, 0}}, palette::ink);
	pen.blob({{-8, 10}, {0, 4}, {8, 10}, {0, 20}}, palette::ink);
}

constexpr Drawing drawings[] = {
	{"enemy", enemy},
	{"enemy_eft", enemyFlames},
	{"boss_base", boss},
	{"boss_eft", bossFlames},
	{"magic_ring", magicRing},
	{"magic_ring_eft", lightPillar},
	{"heal_heart", heart},
	{"yado_pole", innPole},
	{"yado_plate", innPlate},
	{"ball", ball},
	{"stop", stopSign},
	{"flag", goalFlag},
	{"noroi_ring", curseRing},
	{"noroi_face", curseFace},
	{"fukuro", bag},
	{"kirakira_eft", sparkle},
	{"save_gofu", saveCharm},
	{"debuff_seal", sealCharm},
	{"debuff_kegare", filth},
	{"debuff_blind", inkCloud},
	{"debuff_hyoi", ghost},
};

// square NAME: a drawing of 100 × 100 that fills the picture both ways, as the game stretches it.
void squarePainter(Canvas& canvas, const Arguments& arguments)
{
	// An unknown name leaves the canvas untouched, since the search comes before any change to it.
	const auto found = std::ranges::find(drawings, arguments.word(0), &Drawing::name);
	if(found == std::end(drawings))
	{
		return;
	}
	// The height of the drawing's own frame, which sets the vertical stretch alone. On a canvas of
	// 200 by 200 the default gives 2 both ways, while height 200 gives 1 vertically and squeezes
	// the drawing into the middle half.
	const double height = arguments.namedNumber("height", 100);
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), canvas.width() / 2, canvas.height() / 2);
	cairo_scale(canvas.cairo(), canvas.width() / 100, canvas.height() / height);
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	Pen pen(canvas, 5);
	found->draw(pen);
}

// One brush character that rises from a square, or small words on the reel: `omen 縁 [colour=] [edge=] [face=gothic]`.
void omenPainter(Canvas& canvas, const Arguments& arguments)
{
	// The shorter side sets the size, so one character fits a canvas of any proportions: 96 by 60
	// gives letters of 46.8 with an edge of 5.4. Longer words get no smaller.
	const double side = std::min(canvas.width(), canvas.height());
	canvas.text(arguments.word(0), canvas.width() / 2, canvas.height() / 2, side * 0.78,
		ui::named(arguments.named("colour"), palette::snow),
		arguments.named("face") == "gothic" ? Canvas::Face::Gothic : Canvas::Face::Brush,
		ui::named(arguments.named("edge"), palette::ink), side * 0.09);
}

// The first two commands also pass the table their names come from; omen has none, as it accepts
// whatever text it is given.
constexpr PainterRow painters[] = {
	{"chest", chestPainter, unknownRow<chests>},
	{"square", ui::within<squarePainter>, unknownRow<drawings>},
	{"omen", ui::within<omenPainter>},
};

}

std::span<const PainterRow> squarePainters()
{
	return painters;
}

}
