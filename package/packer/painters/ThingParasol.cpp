#include "ThingFamilies.h"
#include "ThingInk.h"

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

class ParasolPicture
{
public:
	ParasolPicture(Canvas& canvas, const Arguments& arguments);
	void draw();

private:
	Vec2 seen(const Place& place) const { return at(left_ + place.x * size_, top_ - place.y * size_); }
	// What the paper looks like there: against the light from inside, by day from outside.
	Paint paperAt(double rib, double share, bool inside) const;
	// What shows its inner or its outer side.
	void drawCover(bool inside);
	void drawPanel(int rib, bool inside);
	void drawRib(int rib, bool inside);
	void drawRim();
	void drawPole(double from, double to);
	// Stays run from a collar on the handle to the ribs.
	void drawStays();
	// Wound with cane where a hand holds it.
	void drawGrip();
	void drawKnob();
	void glow(double down, double radius, Paint paint);

	Canvas& canvas_;
	const Parasol parasol_;
	const Paint paper_;
	const bool hasSun_;
	// Of the handle, in radii of the rim.
	const double length_;
	// The rim's radius, and where the top of the parasol is.
	const double size_;
	double left_ = 0;
	double top_ = 0;
	Pen pen_;
};

ParasolPicture::ParasolPicture(Canvas& canvas, const Arguments& arguments)
	: canvas_(canvas), parasol_(arguments.namedNumber("lean", 13), arguments.namedNumber("away", 42)),
	  paper_(ui::named(arguments.named("paper"), rgb(0x2e2731))), hasSun_(arguments.named("sun") == "yes"),
	  length_(arguments.namedNumber("handle", 2.1)), size_(canvas.width() * arguments.namedNumber("radius", 0.43)),
	  pen_(canvas, size_ * 0.011)
{
	// The middle of the rim lies in the middle of the picture's width, its upper edge at the picture's.
	left_ = canvas.width() / 2 - parasol_.handle(0.38).x * size_;
	double highest = 0.09;
	for(int i = 0; i < ribs; ++i)
		highest = std::max(highest, parasol_.cover(i, 1).y);
	top_ = (highest + 0.06) * size_;
}

void ParasolPicture::draw()
{
	const bool fromBelow = parasol_.axis.z < 0;
	if(!fromBelow)
		drawPole(0, length_);
	if(hasSun_)
		glow(0.3, 1.05, rgb(0xffa050, 0.5));
	// The far side first.
	drawCover(true);
	if(fromBelow)
	{
		if(hasSun_)
			glow(0.16, 0.6, rgb(0xfff0b8, 0.9));
		drawStays();
	}
	drawCover(false);
	drawRim();
	if(fromBelow)
		drawGrip();
	else
		drawKnob();
}

Paint ParasolPicture::paperAt(double rib, double share, bool inside) const
{
	const double angle = rib * 2 * ui::pi / ribs;
	if(inside && hasSun_)
	{
		// The ink lets through less and less of it.
		const Paint glow = share < 0.45 ? rgb(0xffe6a0).mixed(rgb(0xffa04e), share / 0.45)
										: rgb(0xffa04e).mixed(rgb(0xa03a4a), (share - 0.45) / 0.55);
		return glow.mixed(paper_, 0.06 + 0.06 * std::sin(angle + 0.6) + 0.7 * ui::smooth(0.4, 1, share));
	}
	const double light = std::cos(angle - 2.2);
	const Paint shown = inside ? paper_.lighter(0.2 - 0.1 * share).mixed(palette::dusk, 0.16) : paper_;
	return light > 0 ? shown.lighter(0.16 * light) : shown.darker(-0.22 * light);
}

void ParasolPicture::drawCover(bool inside)
{
	for(int i = 0; i < ribs; ++i)
		if(parasol_.isInside(i + 0.5) == inside)
			drawPanel(i, inside);
	for(int i = 0; i < ribs; ++i)
		if(parasol_.isInside(i + 0.01) == inside)
			drawRib(i, inside);
}

void ParasolPicture::drawPanel(int rib, bool inside)
{
	const auto place = [&](double further, double share) { return seen(parasol_.cover(rib + further, share)); };
	for(int ring = 0; ring < rings; ++ring)
	{
		const double from = ring / static_cast<double>(rings);
		const double to = (ring + 1) / static_cast<double>(rings);
		canvas_.polygon({place(0, from), place(0.5, from), place(1, from), place(1, to), place(0.5, to), place(0, to)});
		const Paint paint = paperAt(rib + 0.5, (from + to) / 2, inside);
		canvas_.fill(paint, true);
		canvas_.stroke(paint, size_ * 0.008);
	}
	// Two painted rings, dim where ink lies over them.
	for(const auto& [from, to, share] : Poses{{0.6, 0.69, 0.2}, {0.72, 0.735, 0.5}})
	{
		canvas_.polygon({place(0, from), place(1, from), place(1, to), place(0, to)});
		canvas_.fill(palette::paper.faded(hasSun_ && inside ? share * 0.7 : share));
	}
}

void ParasolPicture::drawRib(int rib, bool inside)
{
	std::vector<Vec2> line;
	for(int ring = 0; ring <= rings; ++ring)
		line.push_back(seen(parasol_.cover(rib, ring / static_cast<double>(rings))));
	pen_.mark(
		line, size_ * (inside ? 0.016 : 0.009), inside ? rgb(0x4a2a24) : paper_.darker(0.5).mixed(palette::gold, 0.25));
}

void ParasolPicture::drawRim()
{
	std::vector<Vec2> rim;
	for(int i = 0; i < ribs * 4; ++i)
		rim.push_back(seen(parasol_.cover(i / 4.0, 1)));
	canvas_.polygon(rim);
	cairo_close_path(canvas_.cairo());
	canvas_.stroke(palette::ink, size_ * 0.03);
}

void ParasolPicture::drawPole(double from, double to)
{
	const Place upper = parasol_.handle(from);
	const Place lower = parasol_.handle(to);
	pen_.cord({seen(upper), seen((upper + lower) * 0.5), seen(lower)}, size_ * 0.045, rgb(0x7a4c30));
}

void ParasolPicture::drawStays()
{
	const Vec2 collar = seen(parasol_.handle(0.52));
	for(int i = 0; i < ribs; ++i)
		pen_.mark({collar, seen(parasol_.cover(i, 0.5))}, size_ * 0.009, rgb(0x5c3626));
	drawPole(0.04, length_);
	pen_.disc(collar.x, collar.y, size_ * 0.055, size_ * 0.045, rgb(0x3a2430));
}

void ParasolPicture::drawGrip()
{
	for(double down = length_ - 0.34; down < length_ - 0.02; down += 0.045)
	{
		const Vec2 place = seen(parasol_.handle(down));
		pen_.mark({at(place.x - size_ * 0.022, place.y - size_ * 0.004),
					  at(place.x + size_ * 0.022, place.y + size_ * 0.004)},
			size_ * 0.014, palette::gold.darker(0.15));
	}
}

void ParasolPicture::drawKnob()
{
	const Vec2 knob = seen(parasol_.handle(-0.03));
	pen_.disc(knob.x, knob.y, size_ * 0.05, size_ * 0.06, rgb(0x2a2028));
}

void ParasolPicture::glow(double down, double radius, Paint paint)
{
	const Vec2 middle = seen(parasol_.handle(down));
	canvas_.glow(middle.x, middle.y, size_ * radius, paint);
}

// parasol [lean=DEGREES] [away=DEGREES: its top from the eye] [paper=COLOUR] [sun=yes: an evening is caught in it]
// [radius=SHARE OF THE WIDTH] [handle=LENGTH in radii]
void parasolPainter(Canvas& canvas, const Arguments& arguments)
{
	ParasolPicture(canvas, arguments).draw();
}

constexpr PainterRow painters[] = {{"parasol", parasolPainter}};

}

std::span<const PainterRow> parasolPainters()
{
	return painters;
}

}
