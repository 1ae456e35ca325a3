/*
 * Paints town scenery in two ways and lists it by name for townPieces. The street views measure in
 * metres along a road: street sets up an Eye and two StreetSide rows, and a house function fills
 * one plot at a time through StreetSide, which turns distance and height into canvas points and
 * applies light and haze. The single buildings and the camp take a Site instead and draw in its
 * units, with y 0 at the ground and up negative. One state passes between pieces: lanternsOut
 * clears scene.lanternsLit, and the lanterns drawn after it stay dark.
 */
#include "PlaceScene.h"

#include <array>

// Streets that run away from the eye, houses of today, and what stands in a camp.
namespace places {
namespace {

using things::at;
using things::Places;
using ui::smooth;

// One side of a street, drawn from its far end to the eye.
class StreetSide
{
public:
	// Keeps references to the scene and the eye, so both must outlive it. A side of -1 is the left
	// and 1 the right, and width is measured from the middle of the street to the wall, so the
	// whole street is twice as wide.
	StreetSide(Scene& scene, const Eye& eye, double side, double width)
		: scene_(scene), eye_(eye), side_(side), width_(width)
	{}

	// A flat piece of a front between two distances and two heights, `out` metres before the wall.
	void front(double from, double to, double low, double high, Paint paint, double out = 0) const
	{
		// Taking out from the width before the sign is applied moves the piece towards the middle
		// on both sides. With a width of 3.3 and 0.9 out, x is -2.4 on the left and 2.4 on the
		// right.
		const double x = side_ * (width_ - out);
		scene_.canvas.polygon(
			{eye_.see(x, low, from), eye_.see(x, high, from), eye_.see(x, high, to), eye_.see(x, low, to)});
		// The whole piece gets the haze of its nearer end, so a very long front would look too
		// clear at its far end.
		scene_.canvas.fill(tone(paint, from));
	}
	// A slope that leans out over the street.
	void eaves(double from, double to, double high, double low, double out, Paint paint) const
	{
		scene_.canvas.polygon({eye_.see(side_ * width_, high, from), eye_.see(side_ * (width_ - out), low, from),
			eye_.see(side_ * (width_ - out), low, to), eye_.see(side_ * width_, high, to)});
		// The true keeps the path, so that the stroke below can go round the same slope.
		scene_.canvas.fill(tone(paint, from), true);
		scene_.canvas.stroke(tone(palette::ink, from).faded(0.7), 0.7);
		// Lines down the slope, one for each 0.3 metres. Their thickness is divided by the
		// distance, so from must be above zero.
		for(double z = from; z < to; z += 0.3)
		{
			const Vec2 top = eye_.see(side_ * width_, high, z);
			const Vec2 foot = eye_.see(side_ * (width_ - out), low, z);
			scene_.canvas.polygon({top, foot});
			scene_.canvas.stroke(tone(paint.darker(0.4), z), 1.6 / z);
		}
		// A strip 9 centimetres high below the outer edge gives the eaves their thickness.
		front(from, to, low - 0.09, low, paint.darker(0.5), out);
	}
	void window(double from, double to, double low, double high, Paint paint) const
	{
		// First the pane as it looks by day, then the lamplight over the same four corners. The
		// path is laid again because front has already used it up.
		front(from, to, low, high, paint);
		const double x = side_ * width_;
		scene_.canvas.polygon(
			{eye_.see(x, low, from), eye_.see(x, high, from), eye_.see(x, high, to), eye_.see(x, low, to)});
		// Windows differ in brightness, from 0.62 to 0.92 of the light's lamps. The number is
		// drawn even when the lamps are at zero, so the count of random numbers used here doesn't
		// depend on the light.
		const double lamps = scene_.light.lamps * (0.62 + 0.3 * scene_.canvas.random());
		scene_.canvas.fill(rgb(0xffc874, lamps).mixed(scene_.light.haze.faded(lamps), haze(from)));
	}
	void bars(double from, double to, double low, double high, int count, Paint paint) const
	{
		// Draws count + 1 bars, with one at each end: a count of 2 gives both ends and the middle.
		// The count divides, so it must be at least 1. Thickness falls with distance, from 2 at
		// 5.5 metres to 1 at 11.
		for(int i = 0; i <= count; ++i)
		{
			const double z = from + (to - from) * i / count;
			scene_.canvas.polygon({eye_.see(side_ * width_, low, z), eye_.see(side_ * width_, high, z)});
			scene_.canvas.stroke(tone(paint, z), 11 / z);
		}
	}
	void lantern(double away, double up, Paint paint) const
	{
		const Vec2 place = eye_.see(side_ * (width_ - 0.7), up, away);
		// The length of one metre at that distance. With a focus of 190 a lantern 10 metres away
		// has 19 units to the metre and is about 5.7 wide and 8 high.
		const double size = eye_.focus / away;
		scene_.canvas.ellipse(place.x, place.y, size * 0.15, size * 0.21);
		// With the lanterns out the paper is still painted, and only the light within and the glow
		// fall to nothing.
		const double light = scene_.lanternsLit ? 0.5 * scene_.light.lamps : 0;
		scene_.canvas.fill(tone(paint, away), true);
		scene_.canvas.fill(rgb(0xffd890, light));
		scene_.canvas.glow(place.x, place.y, size * 0.9, rgb(0xffb050, light));
	}
	// A sign that hangs out over the street and faces the eye.
	void sign(double away, double low, double high, std::string_view word, Paint paint) const
	{
		// Both corners lie at the same distance, which is what turns the sign to the eye. It spans
		// 0.12 to 0.72 metres from the wall.
		const Vec2 top = eye_.see(side_ * (width_ - 0.12), high, away);
		const Vec2 foot = eye_.see(side_ * (width_ - 0.72), low, away);
		// On the left the foot is to the right of the top corner, and on the right side it is the
		// other way round, hence the min and the abs.
		scene_.canvas.rectangle(std::min(top.x, foot.x), top.y, std::abs(foot.x - top.x), foot.y - top.y, 1);
		scene_.canvas.fill(tone(paint, away), true);
		scene_.canvas.fill(rgb(0xffd890, 0.25 * scene_.light.lamps), true);
		scene_.canvas.stroke(tone(palette::ink, away), std::min(1.2, 6 / away));
		const double size = eye_.focus / away * 0.46;
		// Writing too small to read is left out. With a focus of 190 that is from about 17.5
		// metres on.
		if(size > 5)
		{
			scene_.canvas.column(word, (top.x + foot.x) / 2, (top.y + foot.y) / 2, size, tone(palette::paper, away),
				Canvas::Face::Brush);
		}
	}
	Vec2 see(double out, double up, double away) const { return eye_.see(side_ * (width_ - out), up, away); }
	Paint tone(Paint paint, double away) const
	{
		// The right side is a little darker, as if the light came from over it, so the two rows
		// don't look alike.
		return lit(scene_.light, side_ < 0 ? paint : paint.darker(0.12), haze(away));
	}

private:
	// The factor 0.78 keeps part of a house's own colour even at the far end, as long as smooth
	// stays within 0 and 1.
	static double haze(double away) { return 0.78 * smooth(5, 42, away); }

	Scene& scene_;
	const Eye& eye_;
	double side_ = 1;
	double width_ = 3;
};

// Builds from the wall outwards: wall, upper window, upper eaves, shop front, curtain, lower
// eaves, then lantern and sign. The door begins 2.7 metres in and stops 0.65 before the end of the
// plot, so a plot must be longer than 3.35 metres. The number serves as an index and must not be
// negative.
void oldHouse(const StreetSide& side, double from, double to, int number)
{
	constexpr std::array walls{rgb(0xa87850), rgb(0xe6d6b8), rgb(0x8d6044), rgb(0xc39a6a)};
	const Paint wall = walls[number % walls.size()];
	const Paint beam = rgb(0x5c3c2c);
	// Leaves a gap of 15 centimetres before the next house.
	const double end = to - 0.15;
	side.front(from, end, 0, 4.6, wall);
	side.window(from + 0.5, end - 0.5, 3.3, 4.1, rgb(0xf2e4c4));
	side.bars(from + 0.5, end - 0.5, 3.3, 4.1, 14, beam);
	side.eaves(from, end, 5.2, 4.5, 0.9, rgb(0x59617a));
	side.window(from + 0.4, from + 2.3, 0.5, 2.1, rgb(0xf2e4c4));
	side.bars(from + 0.4, from + 2.3, 0.5, 2.1, 12, beam);
	side.window(from + 2.7, end - 0.5, 0, 2.2, rgb(0xc8a070));
	side.bars(from + 2.7, end - 0.5, 0, 2.2, 6, beam);
	side.front(from + 2.7, end - 0.5, 0, 0.5, rgb(0x7a5846));
	side.front(from + 2.7, end - 0.5, 1.55, 2.3, number % 2 == 0 ? palette::indigo : palette::vermilion, 0.05);
	side.eaves(from, end, 3, 2.55, 1.1, rgb(0x59617a));
	side.lantern(from + 2.5, 2.05, number % 2 == 0 ? palette::vermilion : palette::paper);
	constexpr std::array<std::string_view, 5> words{"茶屋", "薬種", "呉服", "団子", "筆墨"};
	// There are five words but four walls, so the pairs of wall and word don't repeat until twenty
	// numbers on.
	side.sign(from + 0.3, 3.1, 4.3, words[number % words.size()], number % 2 == 0 ? rgb(0x6a4430) : palette::indigo);
}

void nobleWall(const StreetSide& side, double from, double to, int)
{
	side.front(from, to, 0, 2.6, rgb(0xf4ecdc));
	side.front(from, to, 0, 0.4, rgb(0xa39d94));
	// A count of 2 sets three posts: one at each end of the stretch and one between.
	side.bars(from, to, 0, 2.6, 2, rgb(0x9a6a48));
	side.eaves(from, to, 3.1, 2.6, 0.7, rgb(0x6b6672));
}

void cityHouse(const StreetSide& side, double from, double to, int number)
{
	constexpr std::array walls{rgb(0xb9bccb), rgb(0xd8c8b4), rgb(0x8d94ae), rgb(0xc4a894)};
	// The numbers 0, 1, 2 and 3 give heights of 7, 22, 17 and 12 metres, and then the row begins
	// again, so neighbours differ in height.
	const double high = 7 + 5 * ((number * 7) % 4);
	side.front(from, to, 0, high, walls[number % walls.size()]);
	// The upper floors start above the shop. The bound leaves room for a window 0.9 high below the
	// roof, and a house of 7 metres gets two rows.
	for(double up = 3.7; up < high - 1; up += 1.5)
	{
		for(double z = from + 0.25; z < to - 0.6; z += 0.85)
		{
			// Which windows are dark hangs on their place and the house's number, not on chance.
			// At z 1.75 and up 3.7 the sum is cut to 30: house 0 gets 30 % 4 = 2 and a lit window,
			// while a number of 2 makes 32 and a dark one.
			if((static_cast<int>(z * 7 + up * 5) + number) % 4 != 0)
			{
				side.window(z, z + 0.5, up, up + 0.9, rgb(0x51607e));
			}
			else
			{
				side.front(z, z + 0.5, up, up + 0.9, rgb(0x46506c));
			}
		}
	}
	side.front(from + 0.15, to - 0.3, 0, 2.7, rgb(0x4a4a5e));
	side.window(from + 0.4, from + 2.6, 0.7, 2.3, rgb(0x66708c));
	side.bars(from + 0.4, from + 2.6, 0.7, 2.3, 3, rgb(0x3a3a4c));
	// The shop's door needs a plot longer than 3.7 metres, or its ends would change places.
	side.window(from + 3, to - 0.7, 0, 2.2, rgb(0x66708c));
	side.bars(from + 3, to - 0.7, 0, 2.2, 2, rgb(0x3a3a4c));
	side.eaves(from, to, 3.1, 2.7, 0.9, number % 2 == 0 ? rgb(0xc8503c) : rgb(0x3f7890));
	constexpr std::array signs{rgb(0xc88a20), rgb(0xc04058), rgb(0x2f8080), rgb(0x6a4a9a)};
	constexpr std::array<std::string_view, 5> words{"喫茶店", "本屋", "ラーメン", "銭湯", "時計店"};
	side.sign(from + 0.3, 3.3, 5.6, words[number % words.size()], signs[number % signs.size()]);
	side.lantern(from + 2.2, 2.3, palette::vermilion);
}

// The house function decides what the street looks like; this only hands out the plots. The length
// is that of one plot in metres.
void street(Scene& scene, const Spot& spot, void (*house)(const StreetSide&, double, double, int), double length)
{
	const Eye eye{spot.x, spot.foot, 1.6, 190};
	for(const double side : {-1.0, 1.0})
	{
		const StreetSide row(scene, eye, side, 3.3);
		// From the farthest plot to the nearest, so that near houses cover far ones.
		for(int i = 8; i >= 0; --i)
		{
			// The right row starts 1.3 metres farther off and two numbers ahead, so the sides
			// don't mirror each other. At a length of 5 the left plots begin at 41.5 down to 1.5
			// metres. The 1.5 keeps distances above zero, which the line widths in StreetSide
			// divide by.
			const double from = 1.5 + i * length + (side > 0 ? 1.3 : 0);
			house(row, from, from + length, i + (side > 0 ? 2 : 0));
		}
	}
}

void oldStreet(Scene& scene, const Spot& spot)
{
	street(scene, spot, oldHouse, 5);
}

void nobleStreet(Scene& scene, const Spot& spot)
{
	street(scene, spot, nobleWall, 6);
}

void cityStreet(Scene& scene, const Spot& spot)
{
	street(scene, spot, cityHouse, 5.4);
}

// Puts out the lanterns of all that follows.
void lanternsOut(Scene& scene, const Spot&)
{
	// Paints nothing. The flag is read at the moment a lantern is drawn, so this piece has to come
	// before the streets and strings it should darken.
	scene.lanternsLit = false;
}

// Lines of paper lanterns from side to side of a street.
void lanternStrings(Scene& scene, const Spot& spot)
{
	// Row 3 is the farthest and is drawn first: it hangs at the spot's foot with a half width of
	// 34 and lanterns of 3.4. Row 0 hangs 0.9 of the spot's size lower, with 178 and 10.3.
	for(int row = 3; row >= 0; --row)
	{
		const double y = spot.foot + spot.size * (3 - row) * 0.3;
		const double half = 34 + 48 * (3 - row);
		const double size = 3.4 + 2.3 * (3 - row);
		scene.canvas.curve({at(spot.x - half, y), at(spot.x, y + half * 0.27), at(spot.x + half, y)});
		scene.canvas.stroke(palette::ink.faded(0.8), 0.7);
		for(int i = 0; i <= 6; ++i)
		{
			// Goes from -1 at the left end through 0 in the middle to 1 at the right.
			const double share = i / 3.0 - 1;
			const double x = spot.x + half * share;
			// The lanterns follow a parabola close to the string's sag. At the ends the term is
			// zero and a lantern's top touches the string; in the middle it hangs lower by a
			// quarter of the half width.
			const double hang = y + size + half * 0.25 * (1 - share * share);
			const Paint paper = rgb(i % 2 == 0 ? 0xe8604a : 0xfff0d0);
			scene.canvas.ellipse(x, hang, size * 0.8, size);
			// A burning lantern keeps its full colour whatever the light is. One that is out is
			// darkened and takes the scene's light like other things.
			scene.canvas.fill(scene.lanternsLit ? paper : lit(scene.light, paper.darker(0.42)), true);
			scene.canvas.stroke(palette::ink.faded(0.6), 0.6);
			if(scene.lanternsLit)
				scene.canvas.glow(x, hang, size * 3.4, rgb(0xffb050, 0.5 * scene.light.lamps));
		}
	}
}

// The mouth of a station, from within, with the city's street before it: NAME:x,y are the street's.
void station(Scene& scene, const Spot& spot)
{
	// The same eye as in street, so a station and a street at the same spot share one perspective
	// and the road shows through the entrance.
	const Eye eye{spot.x, spot.foot, 1.6, 190};
	Canvas& canvas = scene.canvas;
	const auto plate = [&](const std::vector<Vec2>& points, Paint paint) {
		canvas.polygon(points);
		// A fill closes the shape by itself but a stroke does not, and the last edge would have no
		// ink.
		cairo_close_path(canvas.cairo());
		canvas.fill(lit(scene.light, paint), true);
		canvas.stroke(palette::ink, 0.8);
	};
	// A box on the floor, `half` metres to each side of its middle: the side that can be seen, its top and its front.
	const auto block = [&](double x, double half, double high, double near, double far, Paint paint) {
		// The eye stands in the middle, so a box to the left shows its right side and a box to the
		// right its left. The front is painted last, as the nearest face.
		const double side = x < 0 ? x + half : x - half;
		plate({eye.see(side, 0, near), eye.see(side, high, near), eye.see(side, high, far), eye.see(side, 0, far)},
			paint.darker(0.3));
		plate({eye.see(x - half, high, near), eye.see(x + half, high, near), eye.see(x + half, high, far),
				  eye.see(x - half, high, far)},
			paint.lighter(0.3));
		plate({eye.see(x - half, 0, near), eye.see(x - half, high, near), eye.see(x + half, high, near),
				  eye.see(x + half, 0, near)},
			paint);
	};
	constexpr double ceiling = 4.4;
	constexpr double end = 3.2;
	for(const double x : {-2.2, 2.2})
		block(x, 0.16, ceiling, end - 0.3, end, rgb(0xc9c4cc));
	// The ceiling comes after the pillars and covers their upper ends.
	plate({eye.see(-8, ceiling, 1), eye.see(8, ceiling, 1), eye.see(8, ceiling, end), eye.see(-8, ceiling, end)},
		rgb(0x8d8a9c));
	plate({eye.see(-8, ceiling, end), eye.see(8, ceiling, end), eye.see(8, ceiling - 0.12, end),
			  eye.see(-8, ceiling - 0.12, end)},
		rgb(0x5c5a6e));
	for(const double x : {-1.2, 0.0, 1.2})
	{
		canvas.polygon({eye.see(x - 0.08, ceiling, 1), eye.see(x + 0.08, ceiling, 1), eye.see(x + 0.08, ceiling, 3),
			eye.see(x - 0.08, ceiling, 3)});
		// The ceiling lamps shift from grey to warm white as the light's lamps go up.
		canvas.fill(lit(scene.light, rgb(0xb4b0bc)).mixed(rgb(0xfff6dc), scene.light.lamps));
	}
	for(const double x : {-1.3, -0.43, 0.43, 1.3})
	{
		// Four ticket gates. Their lamps are set at a distance of 2, the same as the front face,
		// so they sit on it.
		block(x, 0.13, 0.95, 2, 2.9, rgb(0xb8c4d0));
		const Vec2 light = eye.see(x, 0.72, 2);
		canvas.glow(light.x, light.y, 15, rgb(0x60ff90, 0.4 + 0.4 * scene.light.lamps));
		canvas.ellipse(light.x, light.y, 4.4, 4.4);
		canvas.fill(rgb(0xd0ffd8));
	}
	// A sign hangs from the ceiling, and a clock at six, in the evening as in the morning.
	things::Pen pen(canvas, 0.9);
	// Only x follows the spot here. The heights are fixed on the canvas, so a change of the spot's
	// foot moves the hall but not the sign and the clock.
	for(const double x : {-120.0, -56.0, 88.0})
		pen.box(spot.x + x, 40, 2, 30, palette::ink, 0);
	pen.box(spot.x - 136, 62, 96, 25, rgb(0x2a7a5a), 2).disc(spot.x + 89, 76, 17, 17, palette::snow);
	canvas.text("改札口", spot.x - 88, 74.5, 18, palette::snow, Canvas::Face::Gothic);
	pen.mark({at(spot.x + 89, 76), at(spot.x + 89, 63)}, 1.8).mark({at(spot.x + 89, 76), at(spot.x + 89, 85)}, 2.4);
}

void school(Site& site)
{
	things::Pen& pen = site.pen;
	pen.box(-120, -78, 240, 79, rgb(0xece2cc), 0);
	for(int floor = 0; floor < 3; ++floor)
	{
		for(int i = 0; i < 12; ++i)
		{
			// Two of the twelve places stay empty, where the middle block is drawn afterwards.
			if(i != 5 && i != 6)
			{
				site.window(-114 + i * 19.4, -72 + floor * 24, 14, 14, rgb(0x8fb4cc));
				pen.mark(
					{at(-107 + i * 19.4, -72 + floor * 24), at(-107 + i * 19.4, -58 + floor * 24)}, 0.8, palette::snow);
			}
		}
		pen.box(-120, -52 + floor * 24, 240, 2, rgb(0xc4b69c), 0);
	}
	pen.box(-24, -98, 48, 99, rgb(0xf6eedc), 0).shape({{-28, -97}, {0, -112}, {28, -97}}, rgb(0x9a5a48));
	pen.disc(0, -82, 9, 9, palette::snow).mark({{0, -82}, {0, -88}}, 1.2).mark({{0, -82}, {5, -80}}, 1.2);
	site.window(-16, -62, 32, 22, rgb(0x8fb4cc));
	pen.box(-15, -24, 30, 25, rgb(0x6a5a58), 0);
	site.window(-12, -21, 11, 21, rgb(0xb8d0dc));
	site.window(1, -21, 11, 21, rgb(0xb8d0dc));
}

void tower(Site& site)
{
	const double half = 17;
	// Odd and even places get different walls, so towers can be varied by moving them one unit.
	const Paint wall = static_cast<int>(site.spot.x) % 2 == 0 ? rgb(0x8f98b4) : rgb(0xb6a8a4);
	site.pen.box(-half, -100, half * 2, 101, wall, 0);
	for(double y = -95; y < -6; y += 6)
	{
		for(double x = -half + 3; x < half - 4; x += 5.6)
		{
			// About 62 in 100 windows can be lit. Chance decides it, so the pattern hangs on what
			// has been drawn before.
			if(site.canvas.random() < 0.62)
			{
				site.window(x, y, 3.6, 3.6, rgb(0x66789a));
			}
			else
			{
				site.canvas.rectangle(x, y, 3.6, 3.6);
				site.canvas.fill(rgb(0x56607e));
			}
		}
	}
	if(site.light.name != "neon")
	{
		return;
	}
	// Writing made of light, from the roof down.
	constexpr Paint lights[] = {rgb(0xff5c9c), rgb(0x58f0ff), rgb(0xffe060)};
	// The index stays in range because the random number is below 1.
	const Paint glow = lights[static_cast<size_t>(site.canvas.random() * std::size(lights))];
	// The sign is 8 wide and begins at -20 or at 12, so on both sides it juts 3 beyond the wall at
	// 17.
	const double x = site.canvas.random() < 0.5 ? -half - 3 : half - 5;
	site.canvas.rectangle(x, -88, 8, 44, 2);
	site.canvas.fill(glow, true);
	site.canvas.stroke(glow.darker(0.5), 0.8);
	for(double y = -82; y < -50; y += 9)
	{
		site.pen.mark({at(x + 2, y), at(x + 6, y)}, 1.4, palette::snow)
			.mark({at(x + 4, y - 2), at(x + 4, y + 4)}, 1.2, palette::snow);
	}
	site.shine(x + 4, -66, 26, glow);
}

// The iron tower that one sees from everywhere in 東京.
void ironTower(Site& site)
{
	constexpr Paint iron = rgb(0xd8482f);
	// Half its width at a height.
	auto half = [](double y) { return 1.4 + 27 * std::pow(std::max(0.0, 1 + y / 94), 2.1); };
	// Seven bays of crossed struts, each from the width at its foot to the width 12 higher. The
	// legs follow the same curve and come later, to cover the struts' ends.
	for(double y = 0; y > -84; y -= 12)
	{
		const double below = half(y);
		const double above = half(y - 12);
		site.pen.mark({at(-below, y), at(above, y - 12)}, 1.1, iron.darker(0.2))
			.mark({at(below, y), at(-above, y - 12)}, 1.1, iron.darker(0.2))
			.mark({at(-above, y - 12), at(above, y - 12)}, 1.4, iron);
	}
	for(const double side : {-1.0, 1.0})
	{
		std::vector<Vec2> leg;
		for(double y = 0; y >= -94; y -= 9.4)
			leg.push_back(at(side * half(y), y));
		site.pen.cord(leg, 2.6, iron);
	}
	site.pen.cord({{0, -92}, {0, -110}}, 1, palette::paper);
	site.pen.box(-15, -42, 30, 6, palette::paper, 1).box(-6, -74, 12, 4.6, palette::paper, 1);
	site.window(-13, -40.5, 26, 2.6);
	site.shine(0, -110, 7, rgb(0xff5040));
}

// Two of its four faces can be seen, and tell two times.
void clockTower(Site& site)
{
	constexpr Paint stone = rgb(0xd2bfa6);
	constexpr Paint shade = rgb(0x9a8a92);
	constexpr Paint roof = rgb(0x4f6f78);
	// The corner at x 4 is nearest the eye: both faces meet there and reach lower than at their
	// outer edges. The narrower right face is in shade.
	site.pen.shape({{-16, -62}, {4, -58}, {4, 3}, {-16, 0}}, stone)
		.shape({{4, -58}, {17, -62}, {17, 0}, {4, 3}}, shade);
	for(double y = -50; y < -8; y += 14)
		site.window(-9, y, 5, 8);
	site.pen.shape({{-21, -92}, {4, -88}, {4, -56}, {-21, -60}}, stone)
		.shape({{4, -88}, {21, -92}, {21, -60}, {4, -56}}, shade)
		.shape({{-24, -91}, {0, -116}, {24, -91}, {4, -86}}, roof);
	// The dials sit in the middle of their faces, at -8.5 between -21 and 4 and at 12.5 between 4
	// and 21. The second is narrower but just as high, since its face is turned away.
	site.pen.dot(-8.5, -74, 11, 12.4, palette::ink).dot(-8.5, -74, 9.4, 10.8, palette::snow);
	site.pen.dot(12.5, -74, 7, 12.4, palette::ink).dot(12.5, -74, 5.8, 10.8, palette::snow);
	// The long thin hand points straight up and the short thick one right and a little down, which
	// makes four o'clock.
	site.pen.mark({at(-8.5, -74), at(-8.5, -82)}, 1.8, palette::ink)
		.mark({at(-8.5, -74), at(-3, -71)}, 2.2, palette::ink);
	site.pen.mark({at(12.5, -74), at(15.5, -67)}, 1.8, palette::ink)
		.mark({at(12.5, -74), at(10, -79)}, 2.2, palette::ink);
}

// A block that has lost its upper floors.
void ruin(Site& site)
{
	site.pen.shape(
		{{-40, 1}, {-40, -88}, {-30, -97}, {-22, -80}, {-8, -86}, {0, -62}, {14, -70}, {22, -48}, {38, -54}, {40, 1}},
		rgb(0x8a8894));
	for(double y = -76; y < -8; y += 17)
	{
		for(double x = -34; x < 30; x += 14)
		{
			// Holes are left out above a line that falls to the right with the broken top. At x
			// -34 it lies at -84 and all four rows show; at x 22 it is near -49, and only those at
			// -42 and -25 do.
			if(y > -84 + (x + 34) * 0.62)
			{
				site.canvas.rectangle(x, y, 8, 10);
				site.canvas.fill(rgb(0x3c3a4c));
			}
		}
	}
	for(const auto& [x, y] : Places{{-30, -2}, {-8, -60}, {16, -42}, {30, -2}, {2, -2}})
	{
		site.leaves(x, y, 13, 5, rgb(0x64904e), 2, 36);
	}
	site.pen.mark({{-30, -96}, {-28, -104}, {-24, -108}}, 1, things::iron)
		.mark({{16, -70}, {18, -80}}, 1, things::iron);
}

void pole(Site& site)
{
	site.pen.box(-1.6, -100, 3.2, 101, rgb(0x8d8684), 0)
		.box(-15, -93, 30, 2.4, rgb(0x6f6866), 0)
		.box(-12, -84, 24, 2, rgb(0x6f6866), 0);
	site.pen.box(2, -78, 7, 11, rgb(0xa8a6a8), 1);
	for(const double x : {-13.0, -4.0, 4.0, 13.0})
	{
		// The wires run only to the right, 190 units beyond where they start, so the piece is much
		// wider than its pole on that side.
		site.pen.mark({at(x, -94), at(x + 90, -86), at(x + 190, -98)}, 0.5, palette::ink.faded(0.8));
	}
}

// Cloth walls with a crest around a commander's seat.
void cloth(Site& site)
{
	const double half = site.spot.extra > 0 ? site.spot.extra / 2 / site.spot.size * 100 : 150;
	things::Pen& pen = site.pen;
	std::vector<Vec2> outline{at(-half, -88)};
	// The number of spans between the poles, one for each 50 units of half: 150 gives 3. At least
	// 2 are kept, since a narrow cloth would otherwise give 0, by which the places below are
	// divided.
	const int folds = std::max(2, static_cast<int>(half / 50));
	for(int i = 0; i <= folds * 2; ++i)
	{
		// Even points are high and fall on the poles, odd ones sag between them. At a half of 150
		// the points are 50 apart and the poles 100.
		outline.push_back(at(-half + half * i / folds, i % 2 == 0 ? -90 : -85));
	}
	outline.push_back(at(half, -6));
	outline.push_back(at(-half, -6));
	pen.shape(outline, rgb(0xf6eee0));
	site.canvas.rectangle(-half, -74, half * 2, 13);
	site.canvas.fill(palette::indigo);
	for(int i = 0; i <= folds; ++i)
	{
		const double x = -half + 2 * half * i / folds;
		pen.mark({at(x - 20, -84), at(x - 18, -40), at(x - 22, -8)}, 1, rgb(0xb0a493).faded(0.7));
		pen.box(x - 2, -102, 4, 103, things::darkWood, 1);
		// A crest hangs in the middle of each span, so there is one fewer than there are poles.
		if(i < folds)
		{
			ui::yinYang(site.canvas, x + half / folds, -38, 14, rgb(0xf6eee0), palette::vermilion);
			site.canvas.ellipse(x + half / folds, -38, 16.6, 16.6);
			site.canvas.stroke(palette::vermilion, 1.8);
		}
	}
}

void banner(Site& site)
{
	const Paint paint = static_cast<int>(site.spot.x) % 2 == 0 ? palette::vermilion : palette::indigo;
	site.pen.box(-1.4, -101, 2.8, 102, things::darkWood, 0.6).box(-1, -99, 23, 2, things::darkWood, 0);
	// The cloth's edges are curves, so the path is built on cairo itself, back to its start at 2,
	// -97. The pen's finish then paints it.
	cairo_t* cairo = site.canvas.cairo();
	cairo_move_to(cairo, 2, -97);
	cairo_line_to(cairo, 22, -97);
	cairo_curve_to(cairo, 26, -78, 19, -56, 23, -36);
	cairo_curve_to(cairo, 16, -33, 9, -39, 3, -36);
	cairo_curve_to(cairo, 0, -56, 6, -78, 2, -97);
	cairo_close_path(cairo);
	site.pen.finish(paint);
	site.canvas.text("暦", 12, -80, 13, palette::paper, Canvas::Face::Brush);
	site.canvas.ellipse(12, -56, 6, 6);
	site.canvas.stroke(palette::paper, 2);
}

void fire(Site& site)
{
	site.pen.cord({{-20, 0}, {0, -34}, {12, -52}}, 3, things::iron)
		.cord({{20, 0}, {0, -34}, {-12, -52}}, 3, things::iron);
	site.pen.shape({{-22, -56}, {22, -56}, {15, -36}, {-15, -36}}, things::iron.darker(0.3));
	// The flames begin 2 units below the rim of the basket and are painted over it, the bright
	// core last.
	site.pen.line(0).blob(
		{{-18, -54}, {-14, -76}, {-4, -70}, {2, -100}, {10, -74}, {16, -78}, {17, -54}}, rgb(0xf07a34));
	site.pen.blob({{-10, -54}, {-7, -68}, {1, -84}, {8, -66}, {9, -54}}, rgb(0xffdc80));
	site.shine(0, -68, 130);
}

void hut(Site& site)
{
	site.pen.shape({{-62, 1}, {-8, -100}, {8, -100}, {62, 1}}, rgb(0xd8c4a0));
	site.pen.shape({{-15, 1}, {0, -62}, {15, 1}}, rgb(0x4a3c40))
		.shape({{0, -64}, {20, -10}, {15, 1}, {4, -44}}, rgb(0xefe0c0));
	site.pen.mark({{-30, -54}, {-44, 0}}, 0.8, palette::ink.faded(0.4))
		.mark({{30, -54}, {44, 0}}, 0.8, palette::ink.faded(0.4));
	site.pen.mark({{-12, -96}, {-20, -110}}, 2.4, things::darkWood)
		.mark({{12, -96}, {20, -110}}, 2.4, things::darkWood);
	site.shine(0, -20, 40);
}

void boat(Site& site)
{
	site.pen.shape({{-130, -34}, {-100, 0}, {92, 0}, {134, -46}, {100, -30}, {-100, -26}}, things::wood);
	site.pen.box(-44, -70, 84, 6, things::straw, 3)
		.box(-38, -66, 4, 40, things::darkWood, 0)
		.box(30, -66, 4, 40, things::darkWood, 0);
	site.pen.mark({{96, -110}, {60, 10}}, 3, things::darkWood);
	site.pen.disc(-2, -50, 9, 11, palette::paper);
	site.shine(-2, -50, 80);
	// The shadow on the water comes last and lies over the foot of the hull.
	site.canvas.ellipse(0, 5, 120, 5);
	site.canvas.fill(palette::ink.faded(0.3));
}

// The names are what a piece is known by, and need not match the functions, as with tent and
// ferry. The first six rows fill the function for a whole Scene, the others the one for a Site.
constexpr Piece pieces[] = {
	{"old-street", oldStreet, nullptr},
	{"noble-street", nobleStreet, nullptr},
	{"city-street", cityStreet, nullptr},
	{"station", station, nullptr},
	{"lanterns-out", lanternsOut, nullptr},
	{"lantern-strings", lanternStrings, nullptr},
	{"school", nullptr, school},
	{"tower", nullptr, tower},
	{"iron-tower", nullptr, ironTower},
	{"clock-tower", nullptr, clockTower},
	{"ruin", nullptr, ruin},
	{"pole", nullptr, pole},
	{"cloth", nullptr, cloth},
	{"banner", nullptr, banner},
	{"fire", nullptr, fire},
	{"tent", nullptr, hut},
	{"ferry", nullptr, boat},
};

}

std::span<const Piece> townPieces()
{
	return pieces;
}

}
