#include "ThingFamilies.h"
#include "ThingInk.h"

#include <array>
#include <cmath>

// The paper parasol of the story, as it is held: its ribs stand in space, so that it can be seen from below, from the
// side and from above.
namespace things {
namespace {

constexpr int ribs = 28;
constexpr int rings = 12;

struct Place
{
	double x = 0;
	double y = 0;
	// Towards the eye.
	double z = 0;
};

Place operator+(const Place& a, const Place& b)
{
	return {a.x + b.x, a.y + b.y, a.z + b.z};
}
Place operator*(const Place& a, double share)
{
	return {a.x * share, a.y * share, a.z * share};
}

// Open, a rim's radius being 1, with its top at (0, 0, 0).
struct Parasol
{
	Place axis;
	Place side;
	Place front;

	// The handle leans so many degrees to the right, and its top so many away from the eye.
	Parasol(double lean, double away)
	{
		const double turn = lean * ui::pi / 180;
		const double deep = away * ui::pi / 180;
		axis = {std::sin(turn) * std::cos(deep), std::cos(turn) * std::cos(deep), -std::sin(deep)};
		side = {std::cos(turn), -std::sin(turn), 0};
		front = {std::sin(turn) * std::sin(deep), std::cos(turn) * std::sin(deep), std::cos(deep)};
	}
	// So far from the top to the rim, between two ribs at the whole numbers.
	Place cover(double rib, double share) const
	{
		const double angle = rib * 2 * ui::pi / ribs;
		// Paper hangs a little between the ribs, most at the rim.
		const double between = std::abs(std::sin(rib * ui::pi));
		const double radius = share * (1 - 0.03 * between * share);
		return side * (radius * std::cos(angle)) + front * (radius * std::sin(angle)) +
			   axis * (-0.05 * share - 0.33 * std::pow(share, 1.7) + 0.012 * between);
	}
	Place handle(double down) const { return axis * -down; }
	// Whether one looks at the paper there from inside.
	bool isInside(double rib) const
	{
		const Place a = cover(rib, 0.4);
		const Place along = cover(rib, 0.9) + a * -1;
		const Place across = cover(rib + 0.5, 0.4) + cover(rib - 0.5, 0.4) * -1;
		// The third part of the cross product: on the screen the panel runs the other way round.
		return along.x * across.y - along.y * across.x > 0;
	}
};

// parasol [lean=DEGREES] [away=DEGREES: its top from the eye] [paper=COLOUR] [sun=yes: an evening is caught in it]
// [radius=SHARE OF THE WIDTH] [top=X,Y as shares, handle=LENGTH in radii]
void parasolPainter(Canvas& canvas, const Arguments& arguments)
{
	const double size = canvas.width() * arguments.namedNumber("radius", 0.43);
	const Parasol parasol(arguments.namedNumber("lean", 13), arguments.namedNumber("away", 42));
	const Paint paper = ui::named(arguments.named("paper"), rgb(0x2e2731));
	const bool sun = arguments.named("sun") == "yes";
	const double length = arguments.namedNumber("handle", 2.1);
	// The middle of the rim lies in the middle of the picture's width, its upper edge at the picture's.
	const Place middle = parasol.handle(0.38);
	const double left = canvas.width() / 2 - middle.x * size + arguments.namedNumber("right", 0) * canvas.width();
	double highest = 0;
	for(int i = 0; i < ribs; ++i)
		highest = std::max(highest, parasol.cover(i, 1).y);
	const double top = (std::max(highest, 0.09) + 0.06) * size;
	const auto seen = [&](const Place& place) { return at(left + place.x * size, top - place.y * size); };

	Pen pen(canvas, size * 0.011);
	// What the paper looks like there: against the light from inside, by day from outside.
	const auto colour = [&](double rib, double share, bool inside) {
		const double angle = rib * 2 * ui::pi / ribs;
		if(inside && sun)
		{
			// The ink lets through less and less of it.
			const Paint glow = share < 0.45 ? rgb(0xffe6a0).mixed(rgb(0xffa04e), share / 0.45)
											: rgb(0xffa04e).mixed(rgb(0xa03a4a), (share - 0.45) / 0.55);
			return glow.mixed(paper, 0.06 + 0.06 * std::sin(angle + 0.6) + 0.7 * ui::smooth(0.4, 1, share));
		}
		const double light = std::cos(angle - 2.2);
		const Paint shown = inside ? paper.lighter(0.2 - 0.1 * share).mixed(palette::dusk, 0.16) : paper;
		return light > 0 ? shown.lighter(0.16 * light) : shown.darker(-0.22 * light);
	};
	const auto panels = [&](bool inside) {
		for(int i = 0; i < ribs; ++i)
		{
			if(parasol.isInside(i + 0.5) != inside)
				continue;
			for(int ring = 0; ring < rings; ++ring)
			{
				const double from = ring / static_cast<double>(rings);
				const double to = (ring + 1) / static_cast<double>(rings);
				canvas.polygon(
					{seen(parasol.cover(i, from)), seen(parasol.cover(i + 0.5, from)), seen(parasol.cover(i + 1, from)),
						seen(parasol.cover(i + 1, to)), seen(parasol.cover(i + 0.5, to)), seen(parasol.cover(i, to))});
				const Paint paint = colour(i + 0.5, (from + to) / 2, inside);
				canvas.fill(paint, true);
				canvas.stroke(paint, size * 0.008);
			}
			// Two painted rings, dim where ink lies over them.
			for(const auto& [from, to, share] : Poses{{0.6, 0.69, 0.2}, {0.72, 0.735, 0.5}})
			{
				canvas.polygon({seen(parasol.cover(i, from)), seen(parasol.cover(i + 1, from)),
					seen(parasol.cover(i + 1, to)), seen(parasol.cover(i, to))});
				canvas.fill(palette::paper.faded(sun && inside ? share * 0.7 : share));
			}
		}
		for(int i = 0; i < ribs; ++i)
		{
			if(parasol.isInside(i + 0.01) != inside)
				continue;
			std::vector<Vec2> rib;
			for(int ring = 0; ring <= rings; ++ring)
				rib.push_back(seen(parasol.cover(i, ring / static_cast<double>(rings))));
			pen.mark(rib, size * (inside ? 0.016 : 0.009),
				inside ? rgb(0x4a2a24) : paper.darker(0.5).mixed(palette::gold, 0.25));
		}
	};
	const auto pole = [&](double from, double to) {
		const Place ends[] = {parasol.handle(from), parasol.handle(to)};
		pen.cord({seen(ends[0]), seen((ends[0] + ends[1]) * 0.5), seen(ends[1])}, size * 0.045, rgb(0x7a4c30));
	};
	const bool fromBelow = parasol.axis.z < 0;
	if(!fromBelow)
		pole(0, length);
	if(sun)
		canvas.glow(seen(parasol.handle(0.3)).x, seen(parasol.handle(0.3)).y, size * 1.05, rgb(0xffa050, 0.5));
	// The far side first.
	panels(true);
	if(fromBelow)
	{
		if(sun)
			canvas.glow(seen(parasol.handle(0.16)).x, seen(parasol.handle(0.16)).y, size * 0.6, rgb(0xfff0b8, 0.9));
		// Stays run from a collar on the handle to the ribs.
		const Place collar = parasol.handle(0.52);
		for(int i = 0; i < ribs; ++i)
			pen.mark({seen(collar), seen(parasol.cover(i, 0.5))}, size * 0.009, rgb(0x5c3626));
		pole(0.04, length);
		pen.disc(seen(collar).x, seen(collar).y, size * 0.055, size * 0.045, rgb(0x3a2430));
	}
	panels(false);
	std::vector<Vec2> rim;
	rim.reserve(ribs * 4);
	for(int i = 0; i < ribs * 4; ++i)
		rim.push_back(seen(parasol.cover(i / 4.0, 1)));
	canvas.polygon(rim);
	cairo_close_path(canvas.cairo());
	canvas.stroke(palette::ink, size * 0.03);
	if(!fromBelow)
	{
		const Vec2 knob = seen(parasol.handle(-0.03));
		pen.disc(knob.x, knob.y, size * 0.05, size * 0.06, rgb(0x2a2028));
	}
	else
	{
		// The handle is wound with cane where a hand holds it.
		for(double down = length - 0.34; down < length - 0.02; down += 0.045)
		{
			const Vec2 place = seen(parasol.handle(down));
			pen.mark({at(place.x - size * 0.022, place.y - size * 0.004),
						 at(place.x + size * 0.022, place.y + size * 0.004)},
				size * 0.014, palette::gold.darker(0.15));
		}
	}
}

constexpr std::array<PainterRow, 1> painters{{{"parasol", parasolPainter}}};

}

std::span<const PainterRow> parasolPainters()
{
	return painters;
}

}
