/*
 * Builds cairo paths and paints them through Canvas. notchedRectangle and petalPath add to the
 * current path and leave the painting to the caller, goldThread and lacquerFill end a path that
 * the caller has set, and the other ornaments both build and paint. The patterns ask clipExtents
 * for the visible area and cover it, so a caller bounds them by clipping first. The current path
 * is shared state: whatever is left in it before an ornament is called gets painted along with
 * that ornament.
 */
#include "InterfaceOrnaments.h"

#include <array>

namespace ui {
namespace {

struct Extents
{
	double left = 0;
	double top = 0;
	double right = 0;
	double bottom = 0;
};

// The box is in user units under the transform in force at the call. It is a bounding box, so with
// a slanted or round clip the patterns draw into its corners too and cairo trims them.
Extents clipExtents(const Canvas& canvas)
{
	Extents extents;
	cairo_clip_extents(canvas.cairo(), &extents.left, &extents.top, &extents.right, &extents.bottom);
	return extents;
}

}

void goldThread(Canvas& canvas, double width)
{
	// The dark stroke is 1 unit wider than the gold one, so half a unit shows on either side as
	// the thread's shadow. Passing true keeps the path for the next stroke.
	canvas.stroke(goldDark.darker(0.45).faded(0.8), width + 1, true);
	canvas.stroke(palette::gold, width, true);
	CanvasState state(canvas);
	// A cairo path is fixed once it is built, and a later translate does not move it. Copying it,
	// clearing it and appending the copy under the moved transform shifts it up by 0.18 of the
	// width. Without cairo_new_path the highlight would also run along the old place.
	cairo_path_t* path = cairo_copy_path(canvas.cairo());
	cairo_new_path(canvas.cairo());
	cairo_translate(canvas.cairo(), 0, -width * 0.18);
	cairo_append_path(canvas.cairo(), path);
	cairo_path_destroy(path);
	canvas.stroke(goldLight.faded(0.85), width * 0.4);
}

void lacquerFill(Canvas& canvas, Paint top, Paint bottom)
{
	canvas.fillVertical(top, bottom);
}

void notchedRectangle(Canvas& canvas, double x, double y, double w, double h, double notch)
{
	cairo_t* cairo = canvas.cairo();
	cairo_new_sub_path(cairo);
	// The arcs are centred on the corners themselves and run backwards, which makes them bend
	// inward; cairo joins them with the straight sides. The first goes from (x, y + notch) to (x +
	// notch, y). A notch above half the shorter side would make neighbouring arcs cross.
	cairo_arc_negative(cairo, x, y, notch, pi / 2, 0);
	cairo_arc_negative(cairo, x + w, y, notch, pi, pi / 2);
	cairo_arc_negative(cairo, x + w, y + h, notch, -pi / 2, -pi);
	cairo_arc_negative(cairo, x, y + h, notch, 0, -pi / 2);
	cairo_close_path(cairo);
}

void waves(Canvas& canvas, double size, Paint paint, double lineWidth)
{
	const Extents extents = clipExtents(canvas);
	const double radius = size / 2;
	cairo_t* cairo = canvas.cairo();
	// Rows are counted from the origin, not from the clip's edge, so the pattern stays in place
	// when the clip changes. An arc reaches up by two row distances, so rows below the lower edge
	// are still needed. With size 44 the radius is 22 and rows lie 11 apart.
	const int firstRow = static_cast<int>(std::floor(extents.top / (radius / 2))) - 2;
	const int lastRow = static_cast<int>(std::ceil(extents.bottom / (radius / 2))) + 2;
	const int firstColumn = static_cast<int>(std::floor(extents.left / size)) - 1;
	const int lastColumn = static_cast<int>(std::ceil(extents.right / size)) + 1;
	for(int row = firstRow; row <= lastRow; ++row)
	{
		// Odd rows move by half a wave. The remainder of a negative odd row is -1, not 0, so the
		// alternation also holds above the origin.
		const double shift = row % 2 == 0 ? 0 : radius;
		const double y = row * radius / 2;
		for(int column = firstColumn; column <= lastColumn; ++column)
		{
			const double x = column * size + shift;
			for(const double share : {0.98, 0.66, 0.34})
			{
				// Only the part that the next rows leave free.
				const double reach = share > 0.9 ? 0.5236 : share > 0.6 ? 0.36 : 0.1;
				// A new sub-path keeps cairo from drawing a line from the last arc's end to this
				// one. The outer arc stops pi / 6 short of the horizontal, about half a radius
				// above its centre, which is where the next row's outer arc meets it.
				cairo_new_sub_path(cairo);
				cairo_arc(cairo, x, y, radius * share, -pi + reach, -reach);
			}
		}
	}
	// One stroke for the whole net, so a translucent paint does not grow denser where lines cross.
	canvas.stroke(paint, lineWidth);
}

void hempLeaves(Canvas& canvas, double size, Paint paint, double lineWidth)
{
	const Extents extents = clipExtents(canvas);
	// The height of a triangle with equal sides: size 26 gives about 22.5.
	const double height = size * std::sqrt(3) / 2;
	cairo_t* cairo = canvas.cairo();
	auto line = [&](double x, double y, double toX, double toY) {
		cairo_move_to(cairo, x, y);
		cairo_line_to(cairo, toX, toY);
	};
	const int firstRow = static_cast<int>(std::floor(extents.top / height)) - 1;
	const int firstColumn = static_cast<int>(std::floor(extents.left / size)) - 1;
	for(int row = firstRow; row * height < extents.bottom; ++row)
	{
		const double y = row * height;
		for(int column = firstColumn; column * size < extents.right + size; ++column)
		{
			// The half step of odd rows sets their tips on the base corners of the row above: with
			// size 26 those corners lie at 0, 26 and 52, and row 1 has its tips at 13 + 13 = 26
			// and so on.
			const double x = column * size + (row % 2 == 0 ? 0 : size / 2);
			// A triangle standing on its tip's left neighbour and one hanging beside it, each with its three ribs.
			const std::array<Vec2, 3> standing{
				{{float(x), float(y + height)}, {float(x + size), float(y + height)}, {float(x + size / 2), float(y)}}};
			const std::array<Vec2, 3> hanging{
				{{float(x), float(y + height)}, {float(x + size / 2), float(y)}, {float(x - size / 2), float(y)}}};
			for(const auto& corners : {standing, hanging})
			{
				const double middleX = (corners[0].x + corners[1].x + corners[2].x) / 3;
				const double middleY = (corners[0].y + corners[1].y + corners[2].y) / 3;
				for(int i = 0; i < 3; ++i)
				{
					// One rib from the corner to the middle and one side to the next corner.
					// Neighbours share sides, which are then drawn twice, but the single stroke at
					// the end hides that.
					line(corners[i].x, corners[i].y, middleX, middleY);
					line(corners[i].x, corners[i].y, corners[(i + 1) % 3].x, corners[(i + 1) % 3].y);
				}
			}
		}
	}
	canvas.stroke(paint, lineWidth);
}

void goldFlecks(Canvas& canvas, int count, Paint paint)
{
	const Extents extents = clipExtents(canvas);
	for(int i = 0; i < count; ++i)
	{
		const double x = std::lerp(extents.left, extents.right, canvas.random());
		const double y = std::lerp(extents.top, extents.bottom, canvas.random());
		// The product of two draws leans towards small flecks: 0.5 and 0.5 give 0.4 + 0.25 * 2.2 =
		// 0.95.
		const double size = 0.4 + canvas.random() * canvas.random() * 2.2;
		CanvasState state(canvas);
		cairo_translate(canvas.cairo(), x, y);
		// Half a turn is enough, since a rectangle looks the same after it. The rectangle is
		// centred on the origin and so turns in place.
		cairo_rotate(canvas.cairo(), canvas.random() * pi);
		canvas.rectangle(-size / 2, -size * 0.35, size, size * 0.7);
		canvas.fill(paint.lighter(canvas.random() * 0.3).faded(0.35 + canvas.random() * 0.6));
	}
}

void petalPath(Canvas& canvas, double x, double y, double length, double turn)
{
	// The turned transform ends with this function, but the path stays, because cairo does not
	// count it among the things it saves and restores. The caller can therefore fill it in its own
	// units.
	CanvasState state(canvas);
	cairo_t* cairo = canvas.cairo();
	cairo_translate(cairo, x, y);
	cairo_rotate(cairo, turn);
	cairo_move_to(cairo, 0, 0);
	cairo_curve_to(cairo, -length * 0.5, -length * 0.35, -length * 0.42, -length * 0.9, -length * 0.14, -length);
	// The dip between the two tips, at 0.86 of the length, makes the notch of a cherry petal.
	cairo_line_to(cairo, 0, -length * 0.86);
	cairo_line_to(cairo, length * 0.14, -length);
	cairo_curve_to(cairo, length * 0.42, -length * 0.9, length * 0.5, -length * 0.35, 0, 0);
	cairo_close_path(cairo);
}

void blossom(Canvas& canvas, double x, double y, double radius, Paint paint, double turn)
{
	for(int i = 0; i < 5; ++i)
	{
		// Petals stand 72 degrees apart and are filled one by one, so a translucent paint is
		// denser where they overlap.
		petalPath(canvas, x, y, radius, turn + i * 2 * pi / 5);
		canvas.fill(paint);
	}
	const Paint stamen = paint.mixed(palette::vermilion, 0.45);
	for(int i = 0; i < 5; ++i)
	{
		// The half step puts the stamens between the petals. Sine and negative cosine make angle 0
		// point up, as in petalPath.
		const double angle = turn + (i + 0.5) * 2 * pi / 5;
		const double reach = radius * 0.42;
		cairo_move_to(canvas.cairo(), x, y);
		cairo_line_to(canvas.cairo(), x + std::sin(angle) * reach, y - std::cos(angle) * reach);
	}
	canvas.stroke(stamen.faded(0.7), radius * 0.05);
	canvas.ellipse(x, y, radius * 0.1, radius * 0.1);
	canvas.fill(stamen);
}

void cloudBank(Canvas& canvas, double x, double y, double w, double h, Paint paint)
{
	const double bar = h / 3;
	// The upper two bars are 2 percent too high, so they overlap the next one and no seam shows
	// between them.
	canvas.rectangle(x - w * 0.32, y - h / 2, w * 0.56, bar * 1.02, bar / 2);
	canvas.fill(paint);
	canvas.rectangle(x - w / 2, y - h / 2 + bar, w, bar * 1.02, bar / 2);
	canvas.fill(paint);
	canvas.rectangle(x - w * 0.18, y - h / 2 + bar * 2, w * 0.6, bar, bar / 2);
	canvas.fill(paint);
}

void yinYang(Canvas& canvas, double x, double y, double radius, Paint light, Paint dark, double turn)
{
	CanvasState state(canvas);
	cairo_t* cairo = canvas.cairo();
	cairo_translate(cairo, x, y);
	cairo_rotate(cairo, turn);
	canvas.ellipse(0, 0, radius, radius);
	canvas.fill(light);
	cairo_new_sub_path(cairo);
	// The dark half runs down the right side of the disc, comes back to the middle by a bulge to
	// the left and goes up by a hollow to the right. Its head is thus below, and the dots after it
	// take the opposite colour of the head they lie in.
	cairo_arc(cairo, 0, 0, radius, -pi / 2, pi / 2);
	cairo_arc(cairo, 0, radius / 2, radius / 2, pi / 2, 3 * pi / 2);
	cairo_arc_negative(cairo, 0, -radius / 2, radius / 2, pi / 2, -pi / 2);
	cairo_close_path(cairo);
	canvas.fill(dark);
	canvas.ellipse(0, -radius / 2, radius * 0.14, radius * 0.14);
	canvas.fill(dark);
	canvas.ellipse(0, radius / 2, radius * 0.14, radius * 0.14);
	canvas.fill(light);
}

void trigram(Canvas& canvas, int sign, double x, double y, double w, double h, Paint paint)
{
	const double thick = h * 0.2;
	for(int line = 0; line < 3; ++line)
	{
		// Lines are counted from below. With h = 10 they are 2 thick and start at y + 3, y - 1 and
		// y - 5, which fills the height exactly.
		const double top = y + h / 2 - thick - line * (h - thick) / 2;
		// Sign 5 is binary 101: the lowest and highest lines are whole, the middle one is broken.
		// Bits above the third are ignored.
		if(sign >> line & 1)
		{
			canvas.rectangle(x - w / 2, top, w, thick);
		}
		else
		{
			canvas.rectangle(x - w / 2, top, w * 0.42, thick);
			canvas.rectangle(x + w * 0.08, top, w * 0.42, thick);
		}
	}
	canvas.fill(paint);
}

void jewel(Canvas& canvas, double x, double y, double radius, Paint colour)
{
	cairo_t* cairo = canvas.cairo();
	canvas.ellipse(x, y, radius, radius);
	// The ring runs from light to dark and the disc inside it from dark to gold, which makes the
	// edge look bevelled.
	canvas.fillVertical(goldLight, goldDark);
	canvas.ellipse(x, y, radius * 0.945, radius * 0.945);
	canvas.fillVertical(goldDark.darker(0.5), palette::gold);
	const double bead = radius * 0.905;
	canvas.ellipse(x, y, bead, bead);
	// This dark ground lies under the glass, so the soft edge of the clip below blends into it and
	// not into the gold.
	canvas.fill(colour.darker(0.55));

	CanvasState state(canvas);
	canvas.ellipse(x, y, bead, bead);
	cairo_clip(cairo);
	// Light falls in from above and gathers at the lower edge, as in a polished bead.
	cairo_pattern_t* body = cairo_pattern_create_radial(x, y + bead * 0.5, bead * 0.1, x, y + bead * 0.1, bead * 1.05);
	// The bead's top edge is 1.1 beads from the outer circle's centre, beyond its radius of 1.05,
	// and so takes the last, deepest colour.
	const Paint lit = colour.lighter(0.3);
	const Paint deep = colour.darker(0.6);
	cairo_pattern_add_color_stop_rgba(body, 0, lit.red, lit.green, lit.blue, 1);
	cairo_pattern_add_color_stop_rgba(body, 0.55, colour.red, colour.green, colour.blue, 1);
	cairo_pattern_add_color_stop_rgba(body, 1, deep.red, deep.green, deep.blue, 1);
	cairo_set_source(cairo, body);
	cairo_paint(cairo);
	// The context holds its own reference to the pattern, so ours can be given up here.
	cairo_pattern_destroy(body);
	// A breath of gloss along the upper edge, where no letters stand.
	cairo_new_sub_path(cairo);
	cairo_arc(cairo, x, y, bead * 0.86, pi * 1.2, pi * 1.8);
	cairo_set_line_cap(cairo, CAIRO_LINE_CAP_ROUND);
	canvas.stroke(rgb(0xffffff, 0.42), bead * 0.07);
	cairo_new_sub_path(cairo);
	cairo_arc(cairo, x, y, bead * 0.88, pi * 0.3, pi * 0.7);
	canvas.stroke(colour.lighter(0.65).faded(0.3), bead * 0.05);
}

}
