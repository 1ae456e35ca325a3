/*
 * Paints hair as layers of locks: the mass behind the head, the cap on the skull, the strands
 * beside the face and the bangs. Tables give each lock as a root, a tip, a width and a sway in
 * units of the head, so one table fits heads of different sizes. The pose turns these into points;
 * a lock becomes a curved spine with an edge on either side, and shade, shine and lines are all
 * taken from those three curves. A negative depth selects the shape for hair behind the head.
 * Locks are painted in table order, later ones over earlier ones.
 */
#include "CharacterHair.h"

#include <algorithm>
#include <cmath>
#include <span>

using ink::Line;
using ink::Spot;

namespace {

// Locks from the back to the front.
constexpr Lock sweptBangs[] = {
	{-0.30, -1.00, -1.06, 0.16, 0.36, -0.08},
	{-0.28, -1.02, 1.08, 0.20, 0.36, 0.08},
	{-0.28, -1.02, 0.96, 0.02, 0.44, 0.12},
	{-0.32, -1.02, -0.90, -0.04, 0.40, -0.14},
	{-0.26, -1.02, 0.66, -0.14, 0.40, 0.16},
	{-0.32, -1.02, -0.62, -0.20, 0.30, -0.12},
	{-0.24, -1.02, 0.34, -0.10, 0.46, 0.18},
	{-0.25, -1.02, -0.02, -0.02, 0.42, 0.16},
	{-0.30, -1.02, -0.34, -0.12, 0.26, 0.06},
	{-0.20, -1.02, 0.12, -0.22, 0.16, 0.12},
};
// Nearly one root for all, from which the tips fan out to both sides. The wide outer locks come
// first, and the short ones in the middle cover their roots.
constexpr Lock partedBangs[] = {
	{0.05, -1.02, -1.06, 0.14, 0.40, -0.06},
	{0.05, -1.02, 1.06, 0.14, 0.40, 0.06},
	{0.04, -1.02, -0.84, -0.08, 0.38, -0.10},
	{0.06, -1.02, 0.86, -0.06, 0.38, 0.10},
	{0.04, -1.02, -0.56, -0.24, 0.34, -0.12},
	{0.06, -1.02, 0.58, -0.22, 0.34, 0.12},
	{0.05, -1.00, 0.36, -0.40, 0.18, 0.10},
	{0.05, -1.00, 0.10, -0.06, 0.15, 0.10},
};
// The tips end between -0.10 and -0.22 with hardly any sway, which makes an even fringe.
constexpr Lock straightBangs[] = {
	{0.00, -1.02, -1.00, -0.10, 0.36, 0.00},
	{0.00, -1.02, 1.00, -0.10, 0.36, 0.00},
	{0.00, -1.02, -0.74, -0.20, 0.36, 0.01},
	{0.00, -1.02, 0.74, -0.20, 0.36, -0.01},
	{0.00, -1.02, -0.44, -0.21, 0.38, 0.02},
	{0.00, -1.02, 0.44, -0.21, 0.38, -0.02},
	{0.00, -1.02, -0.14, -0.20, 0.38, 0.02},
	{0.00, -1.02, 0.17, -0.22, 0.36, -0.02},
};
// Each sway points the same way as its tip, so the ends flick outward, and the outermost reach
// 1.16, past the side of the head.
constexpr Lock spikyBangs[] = {
	{0.00, -0.98, -1.16, -0.16, 0.40, -0.16},
	{0.00, -0.98, 1.16, -0.16, 0.40, 0.16},
	{0.05, -1.00, 0.84, -0.02, 0.40, 0.14},
	{-0.05, -1.00, -0.88, -0.04, 0.40, -0.14},
	{0.05, -1.00, 0.50, -0.22, 0.38, 0.16},
	{-0.05, -1.00, -0.60, -0.26, 0.34, -0.12},
	{0.02, -1.00, -0.26, -0.06, 0.38, -0.14},
	{0.02, -1.00, 0.14, -0.20, 0.30, 0.10},
};
// After the first pair the sway runs against the side of the tip and turns the ends towards the
// middle.
constexpr Lock softBangs[] = {
	{0.12, -1.02, 1.04, 0.04, 0.36, 0.06},
	{0.12, -1.02, -1.04, 0.06, 0.38, -0.08},
	{0.14, -1.02, 0.78, -0.12, 0.34, -0.08},
	{0.12, -1.02, -0.80, -0.06, 0.38, 0.10},
	{0.14, -1.02, 0.48, -0.16, 0.32, -0.10},
	{0.12, -1.02, -0.48, -0.10, 0.38, 0.12},
	{0.13, -1.02, -0.12, -0.06, 0.38, 0.14},
	{0.14, -1.02, 0.24, -0.22, 0.26, -0.08},
};
// The first pair hangs lowest, to 0.36, and frames the face. The last row, 0.10 wide, is a single
// loose strand.
constexpr Lock middleBangs[] = {
	{0.02, -1.00, -1.08, 0.36, 0.42, 0.02},
	{0.02, -1.00, 1.08, 0.36, 0.42, -0.02},
	{0.02, -1.02, -0.98, 0.06, 0.46, -0.10},
	{0.02, -1.02, 0.98, 0.06, 0.46, 0.10},
	{0.02, -1.02, -0.84, -0.16, 0.40, -0.16},
	{0.02, -1.02, 0.84, -0.16, 0.40, 0.16},
	{0.02, -1.00, 0.66, -0.36, 0.26, 0.14},
	{0.02, -1.00, -0.60, -0.40, 0.22, -0.12},
	{0.06, -1.00, -0.30, -0.20, 0.10, 0.10},
};
// The sway is large and runs against the side of the tip throughout, so each lock curls inward.
constexpr Lock curlyBangs[] = {
	{0.00, -1.00, -1.10, -0.02, 0.44, 0.22},
	{0.00, -1.00, 1.10, -0.02, 0.44, -0.22},
	{0.00, -1.00, -0.84, -0.14, 0.44, 0.26},
	{0.00, -1.00, 0.84, -0.14, 0.44, -0.26},
	{0.00, -1.00, -0.50, -0.20, 0.42, 0.26},
	{0.00, -1.00, 0.56, -0.20, 0.42, -0.26},
	{0.00, -1.00, -0.12, -0.16, 0.42, 0.26},
	{0.02, -1.00, 0.24, -0.24, 0.36, -0.24},
};
constexpr Lock crossedBangs[] = {
	{0.20, -1.02, 1.06, 0.18, 0.38, 0.02},
	{0.20, -1.02, -1.06, 0.18, 0.40, -0.02},
	{0.22, -1.02, 0.80, -0.06, 0.38, 0.10},
	{0.18, -1.02, -0.86, 0.00, 0.40, -0.08},
	{0.18, -1.02, -0.58, -0.12, 0.40, -0.10},
	{0.30, -1.02, -0.22, 0.16, 0.30, 0.04},
	{-0.10, -1.02, 0.40, -0.10, 0.34, 0.16},
};
// Short locks at the temples; the forehead stays bare, and drawCap draws the combed hair above it.
constexpr Lock backBangs[] = {
	{-0.52, -0.92, -1.06, -0.02, 0.26, -0.04},
	{0.52, -0.92, 1.06, -0.02, 0.26, 0.04},
	{-0.34, -0.84, -0.74, -0.14, 0.18, -0.14},
	{-0.26, -0.84, -0.46, -0.24, 0.13, -0.12},
};

// Swept and any style without a case get the swept table. The span refers to a constant table, so
// it may be kept.
std::span<const Lock> bangsOf(Bangs bangs)
{
	switch(bangs)
	{
	case Bangs::Parted:
		return partedBangs;
	case Bangs::Straight:
		return straightBangs;
	case Bangs::Spiky:
		return spikyBangs;
	case Bangs::Soft:
		return softBangs;
	case Bangs::Middle:
		return middleBangs;
	case Bangs::Curly:
		return curlyBangs;
	case Bangs::Crossed:
		return crossedBangs;
	case Bangs::Back:
		return backBangs;
	default:
		return sweptBangs;
	}
}

// Mirrored pairs from the sides down to the nape, the lowest ones in front.
constexpr Lock shortBack[] = {
	{-0.70, -0.10, -1.48, 0.36, 0.50, -0.06},
	{0.70, -0.10, 1.48, 0.36, 0.50, 0.06},
	{-0.66, 0.10, -1.34, 0.80, 0.56, -0.02},
	{0.66, 0.10, 1.34, 0.80, 0.56, 0.02},
	{-0.46, 0.20, -1.00, 1.14, 0.60, 0.04},
	{0.46, 0.20, 1.00, 1.14, 0.60, -0.04},
	{-0.20, 0.40, -0.56, 1.26, 0.60, 0.06},
	{0.20, 0.40, 0.56, 1.26, 0.60, -0.06},
};
// The sway runs against the side of the tip, which tucks the ends in towards the neck.
constexpr Lock bobBack[] = {
	{-0.70, -0.40, -1.26, 1.06, 0.60, 0.20},
	{0.70, -0.40, 1.26, 1.06, 0.60, -0.20},
	{-0.60, -0.20, -1.02, 1.30, 0.60, 0.18},
	{0.60, -0.20, 1.02, 1.30, 0.60, -0.18},
	{-0.30, 0.00, -0.60, 1.34, 0.56, 0.10},
	{0.30, 0.00, 0.60, 1.34, 0.56, -0.10},
};
// Tips lie as low as 4.60 head units. The last lock, in the middle, closes the gap between the
// pairs.
constexpr Lock longBack[] = {
	{-0.80, -0.50, -1.72, 3.70, 0.66, -0.24},
	{0.80, -0.50, 1.72, 3.70, 0.66, 0.24},
	{-0.70, -0.30, -1.40, 4.30, 0.74, -0.16},
	{0.70, -0.30, 1.40, 4.30, 0.74, 0.16},
	{-0.50, 0.00, -0.96, 4.60, 0.80, -0.10},
	{0.50, 0.00, 0.96, 4.60, 0.80, 0.10},
	{0.00, 0.00, 0.10, 4.40, 0.90, 0.06},
};
// Starts with tips above the roots and works downward, so that the hair stands off all round.
constexpr Lock wildBack[] = {
	{-0.50, -0.60, -1.56, -0.66, 0.60, 0.04},
	{0.50, -0.60, 1.56, -0.66, 0.60, -0.04},
	{-0.60, -0.30, -1.86, -0.10, 0.70, 0.02},
	{0.60, -0.30, 1.86, -0.10, 0.70, -0.02},
	{-0.60, 0.00, -1.82, 0.56, 0.76, 0.04},
	{0.60, 0.00, 1.82, 0.56, 0.76, -0.04},
	{-0.50, 0.10, -1.56, 1.16, 0.80, 0.08},
	{0.50, 0.10, 1.56, 1.16, 0.80, -0.08},
	{-0.30, 0.30, -1.04, 1.60, 0.80, 0.10},
	{0.30, 0.30, 1.04, 1.60, 0.80, -0.10},
};
// The hair left on the head beside a tail. It is painted after the tail, so it lies in front.
constexpr Lock tailShort[] = {
	{-0.80, -0.20, -1.20, 0.44, 0.34, -0.06},
	{0.80, -0.20, 1.20, 0.44, 0.34, 0.06},
	{-0.60, 0.10, -0.90, 0.90, 0.34, -0.04},
	{0.60, 0.10, 0.90, 0.90, 0.34, 0.04},
};
// A tied bundle that flows to the right.
constexpr Lock ponytail[] = {
	{0.55, -1.02, 2.30, 2.10, 0.46, 0.30},
	{0.55, -1.02, 1.70, 3.00, 0.56, -0.20},
	{0.55, -1.02, 2.06, 2.66, 0.56, 0.16},
	{0.55, -1.04, 1.94, 1.70, 0.44, 0.34},
};
// The three locks share one root, like hair tied at a single point.
constexpr Lock lowTail[] = {
	{0.50, 0.80, 1.50, 3.40, 0.34, -0.30},
	{0.50, 0.80, 1.26, 3.90, 0.42, 0.10},
	{0.50, 0.80, 1.06, 3.50, 0.34, 0.26},
};

// The roots lie inside the cap, which is painted later and hides them, so just the ends stand out
// above it.
constexpr Lock crownTufts[] = {
	{-0.10, -0.84, -0.86, -1.06, 0.60, -0.08},
	{0.20, -0.84, 0.90, -1.04, 0.60, 0.08},
	{0.00, -0.84, -0.34, -1.24, 0.60, -0.10},
	{0.05, -0.84, 0.40, -1.22, 0.60, 0.12},
};

// Hair behind the head is widest where it leaves it.
constexpr double taper(double t)
{
	// Full width at the root, about 0.81 half way and 0 at the tip, as the bracket reaches 1
	// there.
	return 1 - t * t * (0.55 + 0.45 * t);
}

// Gives 0.42 at the root, 0.86 at a quarter, 1 at the half and 0.63 at three quarters. The two
// halves meet at 1, so the edge has no step.
constexpr double profile(double t)
{
	// Swells to its full width half way and ends in a point.
	return t < 0.5 ? 0.42 + 0.58 * (t / 0.5) * (2 - t / 0.5) : 1 - std::pow((t - 0.5) / 0.5, 1.45);
}

// The three lines have the same number of points, and equal indexes belong together; index 0 is
// the root. The code below mixes side and centre point by point and depends on that.
struct LockShape
{
	Line left;
	Line centre;
	Line right;
};

// Lays a spine of four points, samples it, and sets each edge at a right angle to it. The sign of
// `depth` chooses both the spine and the course of the width.
LockShape lockShape(const HeadPose& pose, const Lock& lock, double depth)
{
	const double wayX = lock.tipX - lock.rootX;
	const double wayY = lock.tipY - lock.rootY;
	// Hair in front runs over the round of the head and then falls; hair behind springs outward and bends down.
	const bool behind = depth < 0;
	// The farther a lock behind the head goes sideways, the higher it springs: 1.26 to the side
	// lifts the two middle points by 0.20.
	const double lift = behind ? -0.16 * std::abs(wayX) : 0;
	// In front, the second point has made 0.60 of the way across but just 0.20 of the way down.
	// The sway moves the tip fully and the point before it slightly the other way, which bends the
	// end.
	const Line spine = {
		pose.at(lock.rootX, lock.rootY, depth),
		pose.at(lock.rootX + wayX * (behind ? 0.42 : 0.60), lock.rootY + wayY * (behind ? 0.28 : 0.20) + lift, depth),
		pose.at(lock.rootX + wayX * (behind ? 0.80 : 0.98) - lock.sway * 0.2,
			lock.rootY + wayY * (behind ? 0.66 : 0.62) + lift, depth),
		pose.at(lock.tipX + lock.sway, lock.tipY, depth),
	};
	LockShape shape;
	shape.centre = ink::sampled(spine, false, 7);
	// At least two samples are needed, since count - 1 is a divisor below.
	const size_t count = shape.centre.size();
	for(size_t i = 0; i < count; ++i)
	{
		// At both ends the missing neighbour is replaced by the point itself, so the direction
		// comes from one side there.
		const Spot before = shape.centre[i > 0 ? i - 1 : 0];
		const Spot after = shape.centre[std::min(i + 1, count - 1)];
		// The lower limit keeps coinciding samples from causing a division by zero.
		const double reach = std::max(ink::length(after - before), 1e-6);
		// Dividing by `reach` here makes the normal below come out at the right length. A width of
		// 0.4 with a pose.half of 50 gives 10 to each side at the widest point.
		const double half =
			lock.width * pose.half / 2 *
			(depth < 0 ? taper(static_cast<double>(i) / (count - 1)) : profile(static_cast<double>(i) / (count - 1))) /
			reach;
		// The direction turned by a right angle. Left and right are meant along the lock from the
		// root: for one that hangs straight down, `left` lies at the larger x.
		const Spot normal = {(after.y - before.y) * half, -(after.x - before.x) * half};
		shape.left.push_back(shape.centre[i] + normal);
		shape.right.push_back(shape.centre[i] - normal);
	}
	return shape;
}

// Down one edge to the tip and back along the other, so it is one loop, traced the same way round
// for each lock.
Line closedLine(const LockShape& shape)
{
	Line line = shape.left;
	line.insert(line.end(), shape.right.rbegin(), shape.right.rend());
	return line;
}

void tracePolygon(cairo_t* cairo, const Line& line)
{
	// Drops the current point, so the first cairo_line_to starts a new outline instead of joining
	// the last one. Several polygons can thus share one path; filling is left to the caller.
	cairo_new_sub_path(cairo);
	for(const Spot& spot : line)
		cairo_line_to(cairo, spot.x, spot.y);
	cairo_close_path(cairo);
}

// Takes each third point between two shares of the length, and the last one in any case, so the
// end is not lost. Of 22 points, 0.26 to 1 gives 5, 8, 11, 14, 17, 20 and 21. The line must not be
// empty.
Line part(const Line& line, double from, double to)
{
	Line result;
	const size_t first = static_cast<size_t>(from * (line.size() - 1));
	const size_t last = static_cast<size_t>(to * (line.size() - 1));
	for(size_t i = first; i < last; i += 3)
		result.push_back(line[i]);
	result.push_back(line[last]);
	return result;
}

// Where a lock crosses the band of light that runs around the head: a tooth that points down.
void drawShine(cairo_t* cairo, const HeadPose& pose, const LockShape& shape, const HairTint& tint)
{
	// The limit bends with the square of the distance from the middle: 0.05 at half the head's
	// half width, 0.20 at the full one. This makes the light follow the round of the head.
	const auto below = [&](const Spot& spot, double height) {
		const double x = spot.x / pose.half;
		return spot.y > -pose.crown * (height + 0.20 * x * x);
	};
	// The index of the first centre point past a height, or the number of points if none gets
	// there.
	const auto crossing = [&](double height) {
		size_t i = 0;
		while(i < shape.centre.size() && !below(shape.centre[i], height))
			++i;
		return i;
	};
	const size_t top = crossing(-0.80);
	const size_t middle = crossing(-0.71);
	const size_t tip = crossing(-0.60);
	// A lock that starts past the band, ends before the tooth's tip, or leaves no room for a tooth
	// gets no shine. The second test also keeps the indexes below in range.
	if(top == 0 || tip >= shape.centre.size() || tip <= middle)
		return;
	Line band;
	// Down the left edge, a little inside it, then to the tooth's point and up the right edge, so
	// that the band never touches the outline.
	for(size_t i = top; i <= middle; ++i)
		band.push_back(ink::between(shape.left[i], shape.centre[i], 0.14));
	band.push_back(ink::between(shape.centre[middle], shape.left[middle], 0.3) * 0.5 + shape.centre[tip] * 0.5);
	band.push_back(shape.centre[tip]);
	for(size_t i = middle + 1; i-- > top;)
		band.push_back(ink::between(shape.right[i], shape.centre[i], 0.14));
	tracePolygon(cairo, band);
	// It begins softly and ends in sharp points.
	const Paint light = tint.top.mixed(tint.bottom, 0.65).lighter(0.42).faded(0.85 * tint.shine);
	// Runs from clear at the top to full strength at `middle`. Beyond its end a gradient keeps the
	// last colour, so the tooth is painted at full strength.
	cairo_pattern_t* pattern = cairo_pattern_create_linear(0, shape.centre[top].y, 0, shape.centre[middle].y);
	cairo_pattern_add_color_stop_rgba(pattern, 0, light.red, light.green, light.blue, 0);
	cairo_pattern_add_color_stop_rgba(pattern, 1, light.red, light.green, light.blue, light.alpha);
	cairo_set_source(cairo, pattern);
	cairo_fill(cairo);
	cairo_pattern_destroy(pattern);
}

// What is broad falls in many strands, some of them in the light.
void drawStrands(cairo_t* cairo, const LockShape& shape, const HairTint& tint)
{
	// Moves an edge towards the centre line by `share` and draws part of it. It stops at 0.96,
	// short of the tip, where the edges run together.
	const auto strand = [&](const Line& side, double share, double from, Paint paint, double width) {
		Line line;
		for(size_t i = 0; i < side.size(); ++i)
			line.push_back(ink::between(side[i], shape.centre[i], share));
		ink::pen(cairo, part(line, from, 0.96), {0.2, width, width * 0.8, 0.2}, paint);
	};
	const Paint light = tint.bottom.lighter(0.35).faded(0.4);
	const Paint dark = ink::outline(tint.top).faded(0.45);
	// Broad light strands first, then thin dark ones over them.
	strand(shape.left, 0.35, 0.2, light, 5);
	strand(shape.right, 0.7, 0.3, light, 4);
	strand(shape.left, 0.75, 0.3, dark, 1.1);
	strand(shape.right, 0.35, 0.4, dark, 1.1);
}

void drawLocks(cairo_t* cairo, const HeadPose& pose, std::span<const Lock> locks, const HairTint& tint, double depth)
{
	for(const Lock& lock : locks)
		drawLock(cairo, pose, lock, tint, depth);
}

// Darkened towards a violet shade, the roots more than the tips. The shine of 0 makes drawLock
// skip the band of light.
HairTint behind(const CharacterLook& look)
{
	return {look.hair.mixed(rgb(0x2a1c3a), 0.34), look.hairTip.mixed(rgb(0x2a1c3a), 0.26), 0};
}

}

HairTint hairTint(const CharacterLook& look)
{
	return {look.hair, look.hairTip, 1};
}

// Builds the shape once and takes each layer from it, in this order: colour, shade, shine, outline
// and inner strands. The outline comes after the fills, which would otherwise cover half of it.
void drawLock(cairo_t* cairo, const HeadPose& pose, const Lock& lock, const HairTint& tint, double depth)
{
	const LockShape shape = lockShape(pose, lock, depth);
	const Spot root = shape.centre.front();
	const Spot tip = shape.centre.back();
	cairo_pattern_t* pattern = cairo_pattern_create_linear(root.x, root.y, tip.x, tip.y);
	// With the first stop at 0.35, the upper third keeps the root colour and the change to the tip
	// colour begins after it.
	cairo_pattern_add_color_stop_rgb(pattern, 0.35, tint.top.red, tint.top.green, tint.top.blue);
	cairo_pattern_add_color_stop_rgb(pattern, 1, tint.bottom.red, tint.bottom.green, tint.bottom.blue);
	tracePolygon(cairo, closedLine(shape));
	cairo_set_source(cairo, pattern);
	cairo_fill(cairo);
	cairo_pattern_destroy(pattern);

	// The side away from the light.
	const bool leftward = tip.x < root.x;
	// The edges are named along the lock's direction, so this choice gives the lower edge
	// whichever way the lock leans.
	const Line& far = leftward ? shape.left : shape.right;
	const size_t start = far.size() / 3;
	Line shade(far.begin() + start, far.end());
	// Returns nearer the centre, moving in over six points: 0.35 of the way at the third, 0.7 from
	// the sixth on. The shade thus begins as a wedge and not with a hard end.
	for(size_t i = far.size(); i-- > start;)
		shade.push_back(ink::between(far[i], shape.centre[i], 0.7 * std::min(1.0, (i - start) / 6.0)));
	tracePolygon(cairo, shade);
	ink::setPaint(cairo, tint.top.mixed(rgb(0x3a2450), 0.5).faded(0.38));
	cairo_fill(cairo);

	if(tint.shine > 0)
		drawShine(cairo, pose, shape, tint);
	const Paint line = ink::outline(tint.top);
	// The lines start some way down, so the roots run into the hair above without an outline
	// between them.
	const double from = depth < 0 ? 0.1 : 0.26;
	ink::pen(cairo, part(shape.left, from, 1), {0.2, 0.8, 1.3, 1.4, 0.9}, line);
	ink::pen(cairo, part(shape.right, from, 1), {0.2, 0.8, 1.3, 1.4, 0.9}, line);
	// A strand within the lock.
	Line strand;
	for(size_t i = 0; i < far.size(); ++i)
		strand.push_back(ink::between(far[i], shape.centre[i], 0.55));
	ink::pen(cairo, part(strand, 0.55, 0.92), {0.2, 0.9, 0.7, 0.2}, line.faded(0.7));
	// The bangs, 0.46 wide at most, never get these strands; the broad locks behind the head do.
	if(lock.width >= 0.6)
		drawStrands(cairo, shape, tint);
}

// Locks first, then one rounded mass over them that closes the gaps between their roots.
void drawBackHair(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	const HairTint tint = behind(look);
	switch(look.back)
	{
	case Back::Bob:
		drawLocks(cairo, pose, bobBack, tint, -0.6);
		break;
	case Back::Long:
		drawLocks(cairo, pose, longBack, tint, -0.6);
		break;
	// Both styles share these locks; they differ in the cap and the side hair.
	case Back::Wild:
	case Back::Fluffy:
		drawLocks(cairo, pose, wildBack, tint, -0.6);
		break;
	case Back::Ponytail:
		// The tail stays lighter than the hair behind the head and keeps half the shine. tailShort
		// follows and lies over its upper part.
		drawLocks(cairo, pose, ponytail, {look.hair.mixed(rgb(0x2a1c3a), 0.12), look.hairTip, 0.5}, -0.6);
		drawLocks(cairo, pose, tailShort, tint, -0.6);
		break;
	case Back::LowTail:
		drawLocks(cairo, pose, lowTail, {look.hair.mixed(rgb(0x2a1c3a), 0.12), look.hairTip, 0.5}, -0.6);
		drawLocks(cairo, pose, tailShort, tint, -0.6);
		break;
	default:
		drawLocks(cairo, pose, shortBack, tint, -0.6);
		break;
	}
	// The wild locks reach farther, so the mass behind them is wider and goes lower as well.
	const bool full = look.back == Back::Wild || look.back == Back::Fluffy;
	const double wide = full ? 1.36 : 1.14;
	const double low = full ? 1.06 : 0.8;
	const Line round = {pose.at(-wide, 0.2, -0.6), pose.at(-wide, -0.5, -0.6), pose.at(-0.6, -1.0, -0.6),
		pose.at(0.6, -1.0, -0.6), pose.at(wide, -0.5, -0.6), pose.at(wide, 0.2, -0.6), pose.at(0.8, low, -0.6),
		pose.at(-0.8, low, -0.6)};
	// Behind the neck it lies in shade.
	ink::fill(cairo, round, tint.top, tint.top.mixed(rgb(0x2a1c3a), 0.4), pose.at(0, 0.2).y, pose.at(0, low).y);
}

// Runs from right to left, against the upper edge of the cap, so that drawCap can join the two
// into one loop.
Line hairline(const CharacterLook& look, const HeadPose& pose)
{
	Line edge = {pose.at(0.92, -0.30, 0.5), pose.at(0.60, -0.56, 1), pose.at(0.00, -0.64, 1), pose.at(-0.60, -0.56, 1),
		pose.at(-0.92, -0.30, 0.5)};
	// Parted hair bares more forehead: the line climbs to a sharp peak at -0.97 near the middle,
	// where the third value marks a corner.
	if(look.bangs == Bangs::Middle || look.bangs == Bangs::Parted)
		edge = {pose.at(0.94, -0.20, 0.5), pose.at(0.72, -0.56, 1), pose.at(0.34, -0.82, 1),
			{pose.at(0.02, -0.97, 1).x, pose.at(0.02, -0.97, 1).y, true}, pose.at(-0.30, -0.82, 1),
			pose.at(-0.72, -0.56, 1), pose.at(-0.94, -0.20, 0.5)};
	if(look.bangs == Bangs::Back)
		edge = {pose.at(0.94, -0.22, 0.5), pose.at(0.82, -0.48, 1), pose.at(0.48, -0.68, 1), pose.at(0.04, -0.69, 1),
			pose.at(-0.42, -0.68, 1), pose.at(-0.80, -0.48, 1), pose.at(-0.94, -0.22, 0.5)};
	return edge;
}

// Covers the skull between its upper edge and the hairline. It has to come after the tufts, whose
// roots it hides.
void drawCap(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	// A few strands stand off the crown.
	const bool rough = look.bangs == Bangs::Spiky || look.back == Back::Wild;
	// Tufts win over the single strand: swept bangs with wild hair at the back get the tufts.
	if(rough)
		drawLocks(cairo, pose, crownTufts, {look.hair, look.hair, 0}, -0.1);
	else if(look.bangs == Bangs::Swept || look.bangs == Bangs::Curly)
		drawLock(cairo, pose, {-0.10, -1.04, 0.44, -1.22, 0.07, 0.10}, {look.hair, look.hairTip, 0}, 0);

	const Line top = {pose.at(-1.14, 0.00), pose.at(-1.19, -0.40), pose.at(-0.98, -0.78), pose.at(-0.54, -1.03),
		pose.at(0.00, -1.12), pose.at(0.54, -1.03), pose.at(0.98, -0.78), pose.at(1.19, -0.40), pose.at(1.14, 0.00)};
	const Line edge = hairline(look, pose);
	Line cap = top;
	// Marks the last point of the upper edge before the hairline is added, and below the first
	// one, so that smoothing leaves both joints sharp.
	cap.back().corner = true;
	cap.insert(cap.end(), edge.begin(), edge.end());
	cap.front().corner = true;
	ink::fill(cairo, cap, look.hair);
	// With this style no bangs cover the hairline across the forehead, so it gets a line of its
	// own.
	if(look.bangs == Bangs::Back)
	{
		// Combed away from the forehead.
		ink::contour(cairo, edge, ink::outline(look.hair), 1.3, false);
		for(const double x : {-0.74, -0.52, -0.30, -0.08, 0.16, 0.40, 0.62, 0.78})
		{
			// Follows the hairline, which sinks towards the sides: about -0.74 near the middle and
			// -0.53 at 0.78. From there the strokes run back and draw together, as x shrinks to
			// 0.80 of itself.
			const double low = -0.74 + 0.34 * x * x;
			ink::pen(cairo, {pose.at(x, low, 1), pose.at(x * 0.96, low - 0.16, 0.8), pose.at(x * 0.80, -0.98, 0.4)},
				{1.5, 1.2, 0.2}, ink::outline(look.hair));
			ink::pen(cairo, {pose.at(x + 0.08, low - 0.10, 1), pose.at(x * 0.96 + 0.07, low - 0.22, 0.8)},
				{0.3, 5, 0.3}, look.hair.lighter(0.45).faded(0.7));
		}
	}
	// Just the upper edge, left open, so that no line runs across the forehead.
	ink::contour(cairo, top, ink::outline(look.hair), 1.7, false);
}

// Frames the face with mirrored locks. Their depth is small but positive, so they take the shape
// of hair in front.
void drawSideHair(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	const bool curled = look.back == Back::Fluffy;
	const double sway = curled ? 0.22 : 0.05;
	const HairTint tint = {look.hair, look.hairTip, 0.6};
	// The length is the height of the inner lock's tip; the outer one stops at 0.72 of it. A bob
	// reaches 1.4, short hair 0.55.
	double length = look.back == Back::Bob ? 1.4 : look.back == Back::Short ? 0.55 : 0.95;
	if(look.back == Back::Long)
	{
		// Long hair falls over the shoulders.
		length = 1.7;
		for(const double side : {-1.0, 1.0})
		{
			// The two long locks come before the shorter ones, which then cover their upper ends.
			drawLock(cairo, pose, {side * 0.80, -0.80, side * 1.34, 3.5, 0.34, side * 0.10}, tint, 0.1);
			drawLock(cairo, pose, {side * 0.78, -0.80, side * 1.12, 2.8, 0.36, -side * 0.12}, tint, 0.1);
		}
	}
	for(const double side : {-1.0, 1.0})
	{
		// The sway has the opposite sign to `side`, so the ends bend towards the face, most
		// strongly with fluffy hair.
		drawLock(cairo, pose, {side * 0.72, -0.86, side * 1.16, length * 0.72, 0.34, -side * sway * 1.2}, tint, 0.2);
		drawLock(cairo, pose, {side * 0.70, -0.86, side * 1.03, length, 0.32, -side * sway}, tint, 0.2);
	}
}

void drawBangs(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	drawLocks(cairo, pose, bangsOf(look.bangs), hairTint(look), 1);
}

// Uses the same outlines as drawBangs, so the shadow fits the hair. The locks are gathered into
// one path and filled once, which keeps a translucent paint from growing darker where they
// overlap.
void drawBangsShadow(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose, Paint paint)
{
	// The shift, down and a little to the side, has to be in force before the outlines are traced,
	// since cairo places points as they are added.
	const ink::Moved moved(cairo, pose.turn * 2 + 2, 8);
	for(const Lock& lock : bangsOf(look.bangs))
		tracePolygon(cairo, closedLine(lockShape(pose, lock, 1)));
	ink::setPaint(cairo, paint);
	// Where locks overlap, the even-odd rule would leave holes. As the loops run the same way
	// round, the winding numbers add up.
	cairo_set_fill_rule(cairo, CAIRO_FILL_RULE_WINDING);
	cairo_fill(cairo);
}
