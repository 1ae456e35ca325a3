/*
 * Paints plants and stones, with one function for each piece drawing into the Site it is given.
 * Coordinates are the piece's own: the foot lies at y = 0, up is negative and full height is about
 * 100. Later strokes cover earlier ones, so wood comes before foliage, and the order of calls is
 * part of the picture. The varied shapes come from the canvas's random numbers, so one draw more
 * or less changes those that follow it. Several pieces are thin wrappers that hand a colour or a
 * count to a shared helper, and the table at the end ties names to painters.
 */
#include "PlaceScene.h"

// Trees, bushes, grass and stones.
namespace places {
namespace {

using things::at;
using things::Places;

constexpr Paint bark = rgb(0x6b4a38);

// Paints a stem or a branch along `way`, whose thickness at each point comes from `widths`.
// Neither list may be empty, since the first entry of both is read.
void trunk(Site& site, const std::vector<Vec2>& way, const std::vector<double>& widths, Paint paint = bark)
{
	std::vector<double> outer = widths;
	for(double& width : outer)
	{
		// The wider copy is painted first in ink and the true one over it, so a rim of ink is left
		// as outline: widths of 9 and 7 get an ink stroke of 10.6 and 8.6 beneath them.
		width += 1.6;
	}
	site.canvas.brush(way, outer, palette::ink, 0);
	site.canvas.brush(way, widths, paint, 0);
	// Only a stem that starts at the ground gets roots. Branches start far above, at y = -36 for
	// example, and fail this test, so the same function serves both.
	if(way.front().y > -1 && way.front().y < 3)
	{
		// Roots.
		const double half = widths.front();
		site.pen.blob({at(way.front().x - half * 0.42, -half * 0.9), at(way.front().x - half * 1.05, 1),
						  at(way.front().x - half * 0.3, 0), at(way.front().x, 2), at(way.front().x + half * 0.4, 0),
						  at(way.front().x + half * 1.1, 1.4), at(way.front().x + half * 0.42, -half)},
			paint);
	}
	std::vector<Vec2> lit = way;
	for(size_t i = 0; i < lit.size(); ++i)
	{
		// Points beyond the end of `widths` use its last entry, so a way may be longer than its
		// list of widths.
		lit[i].x -= static_cast<float>(widths[std::min(i, widths.size() - 1)] * 0.22);
	}
	site.pen.mark(lit, widths.front() * 0.16, paint.lighter(0.22));
}

void pine(Site& site)
{
	trunk(site, {{2, 0}, {-5, -24}, {7, -48}, {-2, -70}, {4, -88}}, {9, 7, 6, 4, 2});
	trunk(site, {{2, -36}, {-14, -46}, {-27, -47}}, {4, 3, 2});
	trunk(site, {{5, -50}, {18, -60}, {28, -60}}, {4, 3, 2});
	const Paint needles = rgb(0x3d6f52);
	for(const auto& [x, y] : Places{{-30, -50}, {30, -64}, {-18, -72}, {16, -80}, {2, -92}})
	{
		site.leaves(x, y, 20, 7, needles, 2.4, 80);
	}
}

void cedar(Site& site)
{
	trunk(site, {{0, 0}, {0, -40}, {0, -90}}, {7, 5, 2});
	const Paint needles = rgb(0x3a6a52);
	// The foliage climbs from y = -26 to -91.6 while its reach falls from 21 to 21 - 8 * 2.1 =
	// 4.2, which gives the pointed outline. Tiers lean left and right in turn.
	for(int i = 0; i < 9; ++i)
	{
		const double y = -26 - i * 8.2;
		site.leaves((i % 2 == 0 ? -2 : 2), y, 21 - i * 2.1, 8, needles, 2.4, 46);
	}
}

// A great old trunk that leaves the picture at its top.
void giant(Site& site)
{
	// The outline is built straight on the cairo context and stays pending until the pen's finish
	// paints it, so nothing else may draw in between.
	cairo_t* cairo = site.canvas.cairo();
	cairo_move_to(cairo, -15, 2);
	cairo_curve_to(cairo, -8, -8, -8, -40, -7, -102);
	cairo_line_to(cairo, 7, -102);
	cairo_curve_to(cairo, 8, -40, 7, -8, 16, 2);
	cairo_curve_to(cairo, 8, 0, 4, 3, 0, 1);
	cairo_curve_to(cairo, -4, 4, -10, 0, -15, 2);
	site.pen.finish(rgb(0x6f5443));
	for(int i = 0; i < 9; ++i)
	{
		// The bark lines run from x = -5.4 to 5.4. Their feet are spread by 1.5, out to 8.1, to
		// follow the flare of the trunk; the first four are light and the other five dark, so the
		// light falls from the left.
		const double x = -5.4 + i * 1.35;
		site.pen.mark({at(x * 1.5, -3 - 4 * site.canvas.random()), at(x * 1.02, -34), at(x, -66), at(x * 0.95, -101)},
			0.4 + 0.3 * site.canvas.random(), (i < 4 ? bark.lighter(0.22) : bark.darker(0.35)).faded(0.8));
	}
	site.leaves(-9, -1, 7, 2.4, rgb(0x6f9a52), 1, 40);
	site.leaves(10, 0, 7, 2, rgb(0x6f9a52), 1, 40);
}

// The same with a sacred rope.
void sacred(Site& site)
{
	// The trunk must come first, for the rope is laid over it. The rope's ends at 8.4 reach a
	// little past the trunk's sides, so it seems to go round.
	giant(site);
	site.pen.cord({{-8.4, -33}, {0, -30.4}, {8.4, -33}}, 2.6, things::straw);
	for(const double x : {-5.0, 0.0, 5.0})
	{
		site.pen.shape(
			{at(x - 1, -30), at(x + 1, -30), at(x, -27), at(x + 1.6, -24), at(x - 0.6, -24), at(x - 1.4, -27)},
			palette::snow);
	}
}

// The shared shape of the three broad-leaved trees; only the colour of the crown differs. The leaf
// clusters come last and hide the bare ends of the trunk and its two branches.
void broadTree(Site& site, Paint paint)
{
	trunk(site, {{1, 0}, {-2, -22}, {2, -44}, {0, -62}}, {9, 6, 5, 3});
	trunk(site, {{0, -32}, {-12, -46}, {-20, -58}}, {4, 3, 2});
	trunk(site, {{2, -36}, {14, -48}, {22, -60}}, {4, 3, 2});
	for(const auto& [x, y] : Places{{-24, -56}, {25, -58}, {0, -54}, {-13, -74}, {15, -77}, {0, -86}})
	{
		site.leaves(x, y, 20, 14, paint, 3, 90);
	}
}

void tree(Site& site)
{
	broadTree(site, rgb(0x6b9a50));
}

void cherry(Site& site)
{
	broadTree(site, rgb(0xf3b4c6));
}

void maple(Site& site)
{
	broadTree(site, rgb(0xdc5a36));
}

void willow(Site& site)
{
	trunk(site, {{0, 0}, {5, -30}, {-3, -56}, {2, -84}}, {8, 6, 5, 2});
	const Paint green = rgb(0x86ad62);
	site.leaves(0, -82, 27, 11, green, 2.6, 90);
	for(int i = 0; i < 46; ++i)
	{
		// Strands hang from an arched crown: the further out, the lower they start. At x = 30 the
		// start is -88 + 13.5 = -74.5, and with the greatest length of 60 the tip stops at -14.5,
		// so no strand touches the ground.
		const double x = -30 + 60 * site.canvas.random();
		const double top = -88 + std::abs(x) * 0.45;
		const double length = 30 + 30 * site.canvas.random();
		site.pen.mark({at(x * 0.92, top), at(x * 1.08, top + length * 0.5), at(x * 1.1, top + length)}, 1.1,
			green.mixed(i % 3 == 0 ? palette::pine : palette::paper, 0.3));
	}
}

// In winter, with snow on its boughs, or before it if its number is 1.
void bareTree(Site& site)
{
	// Each bough starts on the trunk or on another bough: the third begins at the second point of
	// the first, the fourth at the second point of the second. Move such a point in both places or
	// the twig will float.
	const std::vector<std::vector<Vec2>> boughs{
		{{-1, -24}, {-15, -37}, {-25, -53}, {-28, -68}},
		{{1, -38}, {16, -49}, {26, -62}, {29, -78}},
		{{-15, -37}, {-27, -41}, {-37, -50}},
		{{16, -49}, {28, -53}, {38, -61}},
		{{0, -54}, {-9, -66}, {-12, -84}},
		{{1, -64}, {11, -74}, {15, -90}},
	};
	trunk(site, {{1, 0}, {-2, -22}, {2, -46}, {-1, -68}, {2, -96}}, {8, 6, 4.4, 2.8, 0.8});
	for(const auto& bough : boughs)
		trunk(site, bough, {3.6, 2.6, 1.8, 0.7});
	// Any number above 0 ends the work here, with the wood already painted.
	if(site.spot.extra > 0)
		return;
	// A second pass, after all the wood, so that no bough covers the snow of another.
	for(const auto& bough : boughs)
		for(size_t i = 1; i < bough.size(); ++i)
		{
			// Snow lies on the outer half of each stretch, raised a little to rest on top. From
			// (-1, -24) to (-15, -37) the middle is (-8, -30.5), so the stroke runs from (-8,
			// -32.1) to (-15, -38).
			const Vec2 middle = (bough[i - 1] + bough[i]) * 0.5f - at(0, 1.6);
			site.pen.mark({middle, bough[i] - at(0, 1)}, 1.5, palette::snow);
		}
}

void bamboo(Site& site)
{
	for(int i = 0; i < 7; ++i)
	{
		const double x = -27 + i * 9 + 4 * site.canvas.random();
		const double lean = 4 * (site.canvas.random() - 0.5);
		const Paint paint = rgb(0x86ad58).mixed(palette::pine, 0.5 * site.canvas.random());
		site.pen.cord({at(x, 0), at(x + lean, -50), at(x + lean * 2.6, -100)}, 2, paint);
		for(double y = -9; y > -96; y -= 11)
		{
			// Bends the joints along with the leaning stem. At y = -100 the factor would be 2 *
			// 1.3 = 2.6, the same as at the stem's tip, so the two must be changed together.
			const double bend = lean * (y / -50) * (1 + 0.3 * (y / -100));
			site.pen.mark({at(x + bend - 1.3, y), at(x + bend + 1.3, y)}, 0.5, paint.darker(0.5));
		}
		site.leaves(x, -0.4, 4, 1.3, rgb(0x6f9a52), 0.8, 26);
	}
	for(int i = 0; i < 170; ++i)
	{
		const double x = -38 + 76 * site.canvas.random();
		// The square root crowds the leaves towards the top: a random 0.25 already gives y = -67,
		// so about three quarters of them lie above that height.
		const double y = -34 - 66 * std::sqrt(site.canvas.random());
		// The angle stays between 0.5 and 2.6 radians, where the sine is positive, and since y
		// grows downwards every leaf hangs.
		const double turn = 0.5 + 2.1 * site.canvas.random();
		const Vec2 way = at(8 * std::cos(turn), 8 * std::sin(turn));
		site.canvas.brush({at(x, y), at(x + way.x * 0.5, y + way.y * 0.5), at(x + way.x, y + way.y)}, {0.6, 2.2, 0.3},
			i % 3 == 0 ? rgb(0xb4d47a) : rgb(0x5f8f4c), 0);
	}
}

// Palms of the warm old garden, whose leaves hang over.
void palm(Site& site)
{
	trunk(site, {{4, 0}, {0, -30}, {3, -62}}, {8, 6, 5}, rgb(0x8c6a4a));
	for(int i = 0; i < 11; ++i)
	{
		// Runs from -1 to 1 across the eleven leaves. The middle one rises to y = -98, while the
		// outermost, with a rise of about 2.5 and a droop of 26, end near -38.5, below the crown
		// at -62.
		const double side = (i - 5) / 5.0;
		const double far = 46 * std::sin(side * 1.5);
		const double rise = 36 * std::cos(side * 1.5);
		const std::vector<Vec2> rib{
			at(3, -62), at(3 + far * 0.55, -66 - rise * 0.62), at(3 + far, -62 - rise + 26 * side * side)};
		// The shade is scattered by arithmetic instead of random numbers, so each leaf keeps its
		// tone: i = 1 gives 7 % 5 = 2 and a mix of 0.25.
		const Paint paint = rgb(0x5b9150).mixed(rgb(0xa9cc6c), 0.5 * ((i * 7) % 5) / 4.0);
		site.canvas.brush(rib, {2, 9, 7, 1}, palette::ink, 0);
		site.canvas.brush(rib, {1, 7.6, 5.6, 0.4}, paint, 0);
		site.pen.mark(rib, 0.7, paint.darker(0.4));
	}
}

// Heaps leaf clusters into a mound, with the low ones last so that they lie in front, then strews
// blossoms over it.
void bushOf(Site& site, Paint paint, Paint flower)
{
	for(const auto& [x, y] :
		Places{{-46, -26}, {44, -28}, {-16, -40}, {20, -44}, {0, -62}, {-32, -12}, {32, -12}, {0, -14}})
	{
		site.leaves(x, y, 36, 26, paint, 6, 70);
	}
	// A flower paint without opacity means a plain green bush, which is how `bush` asks for none.
	if(flower.alpha <= 0)
	{
		return;
	}
	for(int i = 0; i < 22; ++i)
	{
		const double x = -62 + 124 * site.canvas.random();
		// Keeps blossoms within the mound: they may reach y = -84 in the middle but only -46.8 at
		// x = 62.
		const double y = -8 - (76 - std::abs(x) * 0.6) * site.canvas.random();
		ui::blossom(site.canvas, x, y, 6.5, flower, site.canvas.random() * 6);
	}
}

void bush(Site& site)
{
	bushOf(site, rgb(0x5f9150), {0, 0, 0, 0});
}

void camellia(Site& site)
{
	bushOf(site, rgb(0x47774c), rgb(0xe05a5a));
}

void azalea(Site& site)
{
	bushOf(site, rgb(0x5f9150), rgb(0xf4a6c4));
}

void hydrangea(Site& site)
{
	bushOf(site, rgb(0x5a8a5a), rgb(0xa6a0e8));
}

// Paints a clump of grass `wide` to either side of the middle, over a low patch that hides where
// the blades meet the ground.
void blades(Site& site, Paint paint, int count, double wide)
{
	site.leaves(0, 0, wide * 1.15, 5, paint.darker(0.12), 3, 40);
	for(int i = 0; i < count; ++i)
	{
		const double x = wide * (2 * site.canvas.random() - 1);
		const double h = 50 + 50 * site.canvas.random();
		// A fifth of x is added to the chance lean, so the clump fans outwards. At x = 40 the lean
		// lies between -1 and 17, and the tip moves by one and a half times that.
		const double lean = 18 * (site.canvas.random() - 0.5) + x * 0.2;
		site.canvas.brush({at(x, 2), at(x + lean * 0.4, -h * 0.55), at(x + lean * 1.5, -h)}, {4.6, 3.4, 0.6},
			paint.mixed(i % 2 == 0 ? palette::pine : rgb(0xe8e29a), 0.35 * site.canvas.random()), 0);
	}
}

void tuft(Site& site)
{
	blades(site, rgb(0x74a050), 24, 40);
}

// Pampas grass with its silver plumes.
void susuki(Site& site)
{
	blades(site, rgb(0x9aa860), 20, 30);
	for(int i = 0; i < 7; ++i)
	{
		const double x = -36 + i * 12;
		const double lean = 6 + 8 * site.canvas.random();
		const double top = -72 - 26 * site.canvas.random();
		site.pen.mark({at(x * 0.6, 0), at(x, top * 0.6), at(x + lean, top)}, 1, rgb(0xa89a62));
		for(int hair = 0; hair < 11; ++hair)
		{
			// Hairs start from 16 below the tip up to 1 above it and grow longer on the way, from
			// 11 to 20. All point right, as if in one wind.
			const double start = top + 16 - hair * 1.7;
			const double reach = 11 + hair * 0.9;
			site.canvas.brush({at(x + lean * 0.8, start), at(x + lean + reach * 0.55, start - 4),
								  at(x + lean + reach, start + 6 - hair * 0.5)},
				{0.6, 1.9, 0.4}, hair % 3 == 0 ? rgb(0xd8c8a0) : rgb(0xfaf2dc), 0);
		}
	}
}

void reeds(Site& site)
{
	blades(site, rgb(0x8ca85a), 34, 60);
	for(const auto& [x, y] : Places{{-40, -86}, {-12, -98}, {22, -90}, {46, -80}})
	{
		// The brown head reaches from 2 above the stem's end to 16 below it, so it must be painted
		// after the stem.
		site.pen.mark({at(x, 0), at(x, y)}, 1.4, palette::pine).box(x - 2.4, y - 2, 4.8, 18, rgb(0x8a5636), 2.4);
	}
}

void rock(Site& site)
{
	site.pen.shape({{-66, 2}, {-58, -42}, {-28, -88}, {12, -98}, {44, -66}, {66, -20}, {68, 2}}, rgb(0x938f96));
	// The lit face stays 2 points inside the top of the outline, so the ink there remains visible.
	site.canvas.polygon({{-28, -86}, {11, -96}, {42, -66}, {10, -52}, {-20, -58}});
	site.canvas.fill(rgb(0xc8c4c2, 0.9));
	site.pen.mark({{10, -52}, {20, -24}, {16, 0}}, 1, palette::ink.faded(0.5));
	site.pen.mark({{-20, -58}, {-34, -30}, {-30, -6}}, 1, palette::ink.faded(0.4));
	site.leaves(-36, -2, 24, 8, rgb(0x6f9a52), 3, 40);
	site.leaves(40, 0, 20, 6, rgb(0x6f9a52), 3, 30);
}

void spire(Site& site)
{
	site.pen.shape(
		{{-27, -2}, {-20, -40}, {-8, -72}, {0, -100}, {10, -64}, {20, -30}, {28, -3}, {14, 2}, {-4, 0}, {-16, 3}},
		rgb(0x5d5268));
	site.canvas.polygon({{0, -97}, {-8, -70}, {-16, -38}, {-4, -30}, {2, -60}});
	site.canvas.fill(rgb(0x8d80a0, 0.7));
	site.pen.mark({{4, -60}, {10, -30}, {6, -6}}, 0.8, palette::ink.faded(0.5))
		.mark({{-12, -34}, {-16, -8}}, 0.8, palette::ink.faded(0.5));
	site.pen.shape({{-34, 3}, {-30, -6}, {-22, -7}, {-18, 3}}, rgb(0x5d5268))
		.shape({{16, 4}, {21, -9}, {31, -6}, {36, 4}}, rgb(0x6c6078));
}

// The same from the roof of a cave: its foot is the tip.
void icicle(Site& site)
{
	// Its top lies at -115, above the usual 100, which leaves room to push the flat cut edge out
	// of sight.
	site.pen.shape({{-25, -115}, {-12, -60}, {-4, -24}, {0, 0}, {7, -30}, {12, -64}, {28, -115}}, rgb(0x4c4258));
	site.canvas.polygon({{-20, -115}, {-9, -58}, {-1, -16}, {0, -60}, {-4, -115}});
	site.canvas.fill(rgb(0x7d7090, 0.6));
}

void crystal(Site& site)
{
	// The upright crystal stands last in the list so that it is painted in front of the two
	// smaller, leaning ones.
	for(const auto& [x, turn] : Places{{-20, -26}, {20, 24}, {0, 0}})
	{
		// The shape must be drawn through the pen handed to the callback, so that place, turn and
		// scale apply to it.
		site.pen.placed(x, 0, turn, x == 0 ? 1 : 0.68, [](things::Pen& pen) {
			pen.shape({{-13, 2}, {-14, -70}, {0, -98}, {14, -70}, {13, 2}}, rgb(0x9fd0ee));
			pen.canvas().polygon({{-12, 0}, {-12, -69}, {0, -94}, {0, 0}});
			pen.canvas().fill(rgb(0xffffff, 0.45));
		});
	}
	site.pen.shape({{-44, 5}, {-34, -11}, {-14, -6}, {4, -13}, {24, -7}, {36, -10}, {46, 5}}, rgb(0x5d5268));
	site.shine(0, -50, 120, rgb(0x7fd0ff));
}

// Boughs that hang in from the upper corner, near the eye; a height below 0 mirrors them.
void boughOf(Site& site, Paint paint, bool blossoms)
{
	// Mirroring is a negative scale in x. The saved canvas state must come before it, so that the
	// flip ends with this function; the highlight on the wood is mirrored too.
	const double side = site.spot.extra < 0 ? -1 : 1;
	CanvasState state(site.canvas);
	cairo_scale(site.canvas.cairo(), side, 1);
	trunk(site, {{-10, -96}, {26, -84}, {58, -66}, {92, -56}}, {9, 6, 4, 1.4});
	trunk(site, {{26, -84}, {48, -92}, {78, -92}}, {4, 3, 1});
	trunk(site, {{44, -74}, {58, -52}, {70, -36}}, {4, 2.4, 1});
	for(const auto& [x, y] :
		Places{{8, -92}, {34, -78}, {56, -92}, {80, -90}, {58, -62}, {84, -56}, {98, -52}, {66, -40}, {30, -94}})
	{
		site.leaves(x, y, 16, 9, paint, blossoms ? 2.2 : 2.6, 56);
	}
}

void cherryBough(Site& site)
{
	boughOf(site, rgb(0xf6bccc), true);
}

void mapleBough(Site& site)
{
	boughOf(site, rgb(0xe0643a), false);
}

void greenBough(Site& site)
{
	boughOf(site, rgb(0x5f9150), false);
}

void lotus(Site& site)
{
	for(const auto& [x, y] : Places{{-52, -10}, {-8, 4}, {40, -12}, {70, 6}, {-80, 8}})
	{
		site.pen.disc(x, y, 27, 9, rgb(0x6fa066)).mark({at(x, y), at(x + 24, y + 2)}, 1, palette::pine);
	}
	for(const auto& [x, y] : Places{{-30, -16}, {26, -22}})
	{
		// The outer petals come first and the upright one last, so that it lies in front. The
		// outer ones are also lightest, by 0.4.
		for(const double turn : {-1.0, 1.0, -0.5, 0.5, 0.0})
		{
			ui::petalPath(site.canvas, x, y, 24, turn);
			site.pen.finish(rgb(0xf6c4d6).lighter(0.4 * std::abs(turn)));
		}
	}
}

// Every entry leaves the first function empty and fills the second, the slot for painters that
// take a Site.
constexpr Piece pieces[] = {
	{"pine", nullptr, pine},
	{"cedar", nullptr, cedar},
	{"giant", nullptr, giant},
	{"sacred", nullptr, sacred},
	{"tree", nullptr, tree},
	{"cherry", nullptr, cherry},
	{"maple", nullptr, maple},
	{"willow", nullptr, willow},
	{"bare-tree", nullptr, bareTree},
	{"bamboo", nullptr, bamboo},
	{"palm", nullptr, palm},
	{"bush", nullptr, bush},
	{"camellia", nullptr, camellia},
	{"azalea", nullptr, azalea},
	{"hydrangea", nullptr, hydrangea},
	{"tuft", nullptr, tuft},
	{"susuki", nullptr, susuki},
	{"reeds", nullptr, reeds},
	{"rock", nullptr, rock},
	{"spire", nullptr, spire},
	{"icicle", nullptr, icicle},
	{"crystal", nullptr, crystal},
	{"cherry-bough", nullptr, cherryBough},
	{"maple-bough", nullptr, mapleBough},
	{"green-bough", nullptr, greenBough},
	{"lotus", nullptr, lotus},
};

}

std::span<const Piece> plantPieces()
{
	return pieces;
}

}
