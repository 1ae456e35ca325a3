/*
 * Draws a brush stroke through a row of points with cairo. stationsAlong walks the curve and notes
 * place, sideways direction and half width at even steps. Canvas::brush makes the outline from
 * these stations, then rubs streaks out of it along the same stations. Both happen in a group of
 * their own, which is laid on the canvas at the end.
 */
#include "Canvas.h"

#include <algorithm>
#include <cmath>

namespace {
// A place on the brush's way: where it is, which way is sideways, how wide the brush stands there.
struct Station
{
	Vec2 place;
	Vec2 side;
	double half = 0;
	double way = 0;
};

// A Catmull-Rom spline, which passes through the points themselves: position 1.25 lies a quarter
// of the way from point 1 to point 2. It needs at least two points. At the ends the missing
// neighbour is replaced by the end point.
Vec2 onCurve(const std::vector<Vec2>& points, double position)
{
	const auto last = static_cast<int>(points.size()) - 1;
	const int i = std::clamp(static_cast<int>(position), 0, last - 1);
	const auto t = static_cast<float>(position - i);
	const auto at = [&](int index) { return points[std::clamp(index, 0, last)]; };
	const Vec2 a = at(i - 1);
	const Vec2 b = at(i);
	const Vec2 c = at(i + 1);
	const Vec2 d = at(i + 2);
	return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) * 0.5f;
}

double widthAt(const std::vector<double>& widths, double way)
{
	// Without widths the brush is 4 wide throughout. Otherwise they are spread evenly over the way
	// and blended by smoothstep: 2 and 6 give 2.625 at a quarter of the way.
	if(widths.empty())
		return 4;
	const double position = way * static_cast<double>(widths.size() - 1);
	const size_t i = std::min(static_cast<size_t>(position), widths.size() - 1);
	const size_t next = std::min(i + 1, widths.size() - 1);
	const double t = position - static_cast<double>(i);
	const double smooth = t * t * (3 - 2 * t);
	return widths[i] + (widths[next] - widths[i]) * smooth;
}

double length(Vec2 distance)
{
	return std::hypot(distance.x, distance.y);
}

// Evenly spaced stations along the curve, with a round set-down and a drawn-out lift at the ends.
std::vector<Station> stationsAlong(const std::vector<Vec2>& points, const std::vector<double>& widths)
{
	constexpr int fine = 24;
	std::vector<Vec2> places;
	std::vector<double> lengths = {0};
	const int steps = (static_cast<int>(points.size()) - 1) * fine;
	for(int i = 0; i <= steps; i++)
	{
		// Equal steps in position aren't equal in length, so the curve is measured here in small
		// pieces and then divided anew by length.
		places.push_back(onCurve(points, static_cast<double>(i) / fine));
		if(i > 0)
			lengths.push_back(lengths.back() + length(places[i] - places[i - 1]));
	}
	const double whole = std::max(lengths.back(), 0.001);
	// One step for about every 0.7 units, but at least 12 for short strokes and at most 1200.
	const int count = std::clamp(static_cast<int>(whole / 0.7), 12, 1200);
	std::vector<Station> stations;
	size_t from = 0;
	for(int i = 0; i <= count; i++)
	{
		const double way = static_cast<double>(i) / count;
		// `from` only moves forward, as `way` grows from station to station. The bound keeps `from
		// + 1` a valid index.
		while(from + 2 < lengths.size() && lengths[from + 1] < way * whole)
			from++;
		const double span = std::max(lengths[from + 1] - lengths[from], 1e-6);
		const auto t = static_cast<float>(std::clamp((way * whole - lengths[from]) / span, 0.0, 1.0));
		Vec2 along = places[from + 1] - places[from];
		const auto norm = static_cast<float>(std::max(length(along), 1e-6));
		along = along / norm;
		const double full = widthAt(widths, way) / 2;
		// `full` is half the width. At 10, the stroke swells along a quarter circle over the first
		// 9 units and thins out over the last 22. Both ends come to a width of 0.
		const double head = std::min(1.0, way * whole / std::max(full * 0.9, 0.01));
		const double tail = std::min(1.0, (1 - way) * whole / std::max(full * 2.2, 0.01));
		const double taper = std::sqrt(1 - (1 - head) * (1 - head)) * (1 - (1 - tail) * (1 - tail));
		stations.push_back(
			{places[from] + (places[from + 1] - places[from]) * t, {-along.y, along.x}, full * taper, way});
	}
	return stations;
}
}

void Canvas::brush(const std::vector<Vec2>& points, const std::vector<double>& widths, Paint paint, double dryness)
{
	if(points.size() < 2)
		return;
	const std::vector<Station> stations = stationsAlong(points, widths);
	cairo_save(cairo_);
	cairo_new_path(cairo_);
	// Within the group, erasing the streaks touches this stroke only and not what the canvas
	// already shows.
	cairo_push_group(cairo_);

	// The body: both edges wander a little, rougher where the brush is drier.
	std::vector<Vec2> outline(stations.size() * 2);
	double left = 0;
	double right = 0;
	for(size_t i = 0; i < stations.size(); i++)
	{
		const Station& station = stations[i];
		const double rough = 0.035 + 0.075 * dryness * station.way;
		// Each edge keeps 86 percent of its last deviation, so it drifts instead of jumping from
		// station to station.
		left = left * 0.86 + (random() - 0.5) * rough;
		right = right * 0.86 + (random() - 0.5) * rough;
		outline[i] = station.place + station.side * static_cast<float>(station.half * (1 + left));
		// The second edge is filled in from the back, so that the outline runs forth on one side
		// and back on the other as one closed shape.
		outline[outline.size() - 1 - i] = station.place - station.side * static_cast<float>(station.half * (1 + right));
	}
	// Opaque for now; the paint's own alpha is applied to the finished group.
	polygon(outline).fill({paint.red, paint.green, paint.blue, 1});

	// Hairs that have run out of ink leave thin streaks, mostly late on the way and near the edges.
	double widest = 0;
	for(const auto& station : stations)
		widest = std::max(widest, station.half * 2);
	// From here on a fill takes ink away: its alpha says how much, its colour doesn't matter.
	cairo_set_operator(cairo_, CAIRO_OPERATOR_DEST_OUT);
	// A widest place of 20 with dryness 0.5 gives 22 hairs. Thin strokes and a dryness of 0 have
	// none.
	const int hairs = widest < 2.5 ? 0 : static_cast<int>(std::min(70.0, widest * 2.2) * dryness);
	for(int hair = 0; hair < hairs; hair++)
	{
		const double place = random() * 2 - 1;
		// The power moves hairs outwards while keeping their side: 0.5 becomes about 0.55, and 0.9
		// is the limit.
		const double offset = std::copysign(std::pow(std::abs(place), 0.7), place) * 0.9;
		const double start = 1 - std::pow(random(), 0.8) * (0.35 + 0.6 * dryness);
		const double end = start + 0.12 + random() * (0.2 + 0.6 * dryness);
		const double thick = (0.012 + 0.035 * random()) * widest;
		std::vector<Vec2> upper;
		std::vector<Vec2> lower;
		for(const auto& station : stations)
		{
			if(station.way < start || station.way > end)
				continue;
			const double t = (station.way - start) / (end - start);
			// A streak opens over its first third and closes over its last sixth. Its limit by the
			// station's width keeps it from cutting through where the stroke is thin.
			const double half =
				std::min(thick, station.half * 0.2) * std::min(1.0, t * 3) * std::min(1.0, (1 - t) * 6) / 2;
			const double jitter = (random() - 0.5) * 0.25 * half;
			const Vec2 middle = station.place + station.side * static_cast<float>(station.half * offset + jitter);
			upper.push_back(middle + station.side * static_cast<float>(half));
			lower.push_back(middle - station.side * static_cast<float>(half));
		}
		upper.insert(upper.end(), lower.rbegin(), lower.rend());
		// Fewer than three stations make no streak worth filling.
		if(upper.size() > 4)
			polygon(upper).fill({0, 0, 0, 0.55 + 0.45 * random()});
	}
	// Popping the group also brings back the operator from before it, so the stroke is painted
	// normally and not erased.
	cairo_pop_group_to_source(cairo_);
	cairo_paint_with_alpha(cairo_, paint.alpha);
	cairo_restore(cairo_);
}
