/*
 * Paints the surfaces that the interface lays its contents on: frames, paper, scrolls, bubbles,
 * panels, windows and rings. `windowPainters` hands out a table that pairs names with functions,
 * and each function reads its options from the arguments and draws straight onto the canvas. The
 * usual course is ground, then a pattern inside a clip, then the rim over its edge. A fill or
 * stroke uses up the path unless told to keep it, so outlines are laid again for each step. Clips
 * live in `CanvasState` scopes that must end before the rim is drawn.
 */
#include "InterfaceFamilies.h"
#include "InterfaceStroke.h"
#include "InterfaceSymbols.h"

#include <array>

namespace ui {
namespace {

// A notched frame for rows and buttons: `frame [ground=lacquer|…|none] [lit=yes] [line=gold|white]`.
// A white one is tinted by the game; it has no second line, since names stand close to its edge.
void frame(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	// Without a number of its own the notch is 9 percent of the shorter side.
	const double notch = arguments.namedNumber("notch", std::min(w, h) * 0.09);
	const std::string_view ground = arguments.named("ground", "lacquer");
	const bool white = arguments.named("line") == "white";
	// Lays the outline anew at a given distance from the edge; the notch keeps its size at every
	// distance.
	auto outline = [&](double inset) { notchedRectangle(canvas, inset, inset, w - 2 * inset, h - 2 * inset, notch); };
	// The white frame ends here, so `ground` and `lit` have no effect on it.
	if(white)
	{
		outline(2);
		canvas.fillVertical(rgb(0xffffff, 0.2), rgb(0xffffff, 0.34));
		outline(2);
		// The dark line is wider than the white one that follows on the same path, which leaves
		// 0.6 points of dark on both sides of it.
		canvas.stroke(rgb(0), 3);
		outline(2);
		canvas.stroke(palette::snow, 1.8);
		return;
	}
	if(ground == "paper")
	{
		outline(2);
		canvas.fillVertical(rgb(0xfffaf0), palette::paperShade);
		canvas.grain(0.14);
		// The clip holds until the end of this branch and is gone when the gold lines are drawn
		// below.
		CanvasState state(canvas);
		outline(2);
		cairo_clip(canvas.cairo());
		hempLeaves(canvas, 24, palette::gold.faded(0.13), 0.6);
	}
	else if(ground != "none")
	{
		const bool lit = arguments.named("lit") == "yes";
		// The word "lacquer" is caught here and has a shade of its own; other words are looked up
		// in the palette by `named`.
		const Paint base = ground == "lacquer" ? rgb(0x7e231b) : named(ground);
		outline(2);
		// A lit frame runs from a lighter tone to the plain one, an unlit one from nearly the
		// plain tone to a much darker one.
		canvas.fillVertical(lit ? base.lighter(0.28) : base.darker(0.08), lit ? base : base.darker(0.55));
		CanvasState state(canvas);
		outline(2);
		cairo_clip(canvas.cairo());
		hempLeaves(canvas, 17, goldLight.faded(lit ? 0.16 : 0.09), 0.5);
		// A sheen over the upper 40 percent, from 12 percent white down to nothing. It is still
		// inside the clip, so the notches stay free.
		canvas.rectangle(0, 0, w, h * 0.4);
		canvas.fillVertical(rgb(0xffffff, 0.12), rgb(0xffffff, 0));
	}
	// These two lines belong to every ground; with "none" they are all that is drawn, and the
	// middle stays transparent.
	outline(2);
	goldThread(canvas, 1.5);
	outline(4.8);
	canvas.stroke(palette::gold.faded(0.55), 0.6);
}

// Old paper: `paper-sheet [edge=torn|straight]`.
void paperSheet(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const bool torn = arguments.named("edge") == "torn";
	// The colour is worked out for each pixel from its place, so the sheet needs no path or clip.
	shade(canvas, [&](double x, double y) {
		// How far the tear eats into the sheet here: 1.5 to 4 points, changing over about 4 points
		// along the edge.
		const double rough = torn ? 1.5 + 2.5 * noise(x / 4, y / 4, 2) : 0;
		// The distance to the nearest edge, less the tear; it is negative where the paper is gone.
		const double inside = std::min(std::min(x, w - x), std::min(y, h - y)) - rough;
		const double stain = cloud(x / 50, y / 50, 7);
		// The limits are given in falling order, so this is 1 at the edge and 0 from 16 points
		// inward, which browns the rim.
		const double rim = smooth(16, 0, inside);
		return palette::paper.mixed(palette::paperShade, 0.7 * smooth(0.4, 0.75, stain))
			.mixed(rgb(0xb8925a), 0.3 * rim)
			.faded(torn ? smooth(-0.4, 0.6, inside) : 1);
	});
	canvas.grain(0.15);
}

// A band of brocade along the edges of scrolls.
void brocade(Canvas& canvas, double x, double y, double w, double h)
{
	// The clip has to end with each call: clips in cairo only ever narrow, so a second band would
	// otherwise be cut to the first and vanish.
	CanvasState state(canvas);
	canvas.rectangle(x, y, w, h);
	canvas.fillVertical(rgb(0x5d2a5e), rgb(0x3a1a48));
	canvas.rectangle(x, y, w, h);
	cairo_clip(canvas.cairo());
	waves(canvas, h * 1.1, goldLight.faded(0.5), 0.6);
}

// An unrolled scroll that lies across: `scroll-band [part=all|ground|frame] [out=yes]`.
void scrollBand(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const std::string_view part = arguments.named("part", "all");
	// For a height of 100 the paper reaches from 5 to 95, the bands from 2 to 12 and from 88 to
	// 98. The bands thus cover the paper's edges, also when ground and frame are separate pictures
	// laid upon each other.
	const double border = h * 0.1;
	// Both tests ask for the other part's name, so "all" passes both and draws the whole scroll.
	if(part != "frame")
	{
		canvas.rectangle(0, border * 0.5, w, h - border);
		canvas.fillVertical(palette::paper, palette::paperShade.lighter(0.15));
		canvas.grain(0.12);
	}
	if(part != "ground")
	{
		brocade(canvas, 0, h * 0.02, w, border);
		brocade(canvas, 0, h * 0.98 - border, w, border);
		for(const double y : {h * 0.02 + border, h * 0.98 - border})
		{
			// The threads begin and end 3 points outside of the canvas, which hides their ends.
			cairo_move_to(canvas.cairo(), -3, y);
			cairo_line_to(canvas.cairo(), w + 3, y);
			goldThread(canvas, 0.9);
		}
	}
	// `rod=right` closes the right end with a rod. It counts as part of the frame and is left out
	// of the ground.
	if(part != "ground" && arguments.named("rod") == "right")
	{
		canvas.rectangle(w - h * 0.13, 0.5, h * 0.13 - 0.5, h - 1, h * 0.04);
		canvas.fillHorizontal(rgb(0xa8412f), rgb(0x4a120e), true);
		canvas.stroke(palette::ink, 0.9);
	}
}

// The rolled-up end of a scroll.
void scrollRoll(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	// The rod goes first and over the full height. The roll covers only 6 to 94 percent of it, so
	// the rod's ends look out above and below.
	canvas.rectangle(w * 0.34, 0, w * 0.32, h, w * 0.12);
	canvas.fillHorizontal(goldLight, goldDark);
	canvas.rectangle(w * 0.1, h * 0.06, w * 0.8, h * 0.88, w * 0.1);
	canvas.fillHorizontal(rgb(0xb04a72), rgb(0x3a1a48));
	{
		// The waves are clipped to the roll; the scope ends before its outline, half of which
		// would be cut away otherwise.
		CanvasState state(canvas);
		canvas.rectangle(w * 0.1, h * 0.06, w * 0.8, h * 0.88, w * 0.1);
		cairo_clip(canvas.cairo());
		waves(canvas, w * 0.55, goldLight.faded(0.45), 0.6);
	}
	canvas.rectangle(w * 0.1, h * 0.06, w * 0.8, h * 0.88, w * 0.1);
	canvas.stroke(palette::ink, 0.9);
	// Both lines are gathered in one path, as `cairo_move_to` starts a new piece of it, and are
	// stroked together.
	for(const double y : {h * 0.16, h * 0.84})
	{
		cairo_move_to(canvas.cairo(), w * 0.1, y);
		cairo_line_to(canvas.cairo(), w * 0.9, y);
	}
	canvas.stroke(goldLight, 1);
}

// A speech bubble of paper: `bubble [tail=down|up|left|right|none] [at=share]`.
void bubble(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const std::string_view tail = arguments.named("tail", "down");
	// The tail gets a fifth of the height but 12 points at most, and the body gives way by this
	// length on the tail's side.
	const double length = tail == "none" ? 0 : std::min(h * 0.2, 12.0);
	const double top = tail == "up" ? length : 0;
	const double bottom = tail == "down" ? h - length : h;
	const double left = tail == "left" ? length : 0;
	const double right = tail == "right" ? w - length : w;
	// `at` is a share of the edge that bears the tail: the height for a tail at the side, the
	// width otherwise. At 200 wide the default of 0.5 puts it at 100.
	const double at = arguments.namedNumber("at", 0.5) * (tail == "left" || tail == "right" ? h : w);
	// Lays body and tail as one path, widened by `grow` on all sides. The tail's base lies one
	// point inside the body, so that no gap opens between them.
	auto outline = [&](Canvas& target, double grow) {
		target.rectangle(left + 3 - grow, top + 3 - grow, right - left - 6 + 2 * grow, bottom - top - 6 + 2 * grow,
			std::min(14.0, (bottom - top) * 0.3));
		if(tail == "down")
		{
			target.polygon({{float(at - 7 - grow), float(bottom - 4)}, {float(at + 7 + grow), float(bottom - 4)},
				{float(at + 1), float(h - 2 + grow)}});
		}
		else if(tail == "up")
		{
			target.polygon({{float(at + 7 + grow), float(top + 4)}, {float(at - 7 - grow), float(top + 4)},
				{float(at - 1), float(2 - grow)}});
		}
		else if(tail == "left")
		{
			target.polygon({{float(left + 4), float(at - 7 - grow)}, {float(left + 4), float(at + 7 + grow)},
				{float(2 - grow), float(at + 3)}});
		}
		else if(tail == "right")
		{
			target.polygon({{float(right - 4), float(at + 7 + grow)}, {float(right - 4), float(at - 7 - grow)},
				{float(w - 2 + grow), float(at + 3)}});
		}
	};
	// With the winding rule, overlapping shapes merge if they run the same way round. All four
	// tails list their points clockwise; one that ran against the body would cut a hole where they
	// overlap.
	cairo_set_fill_rule(canvas.cairo(), CAIRO_FILL_RULE_WINDING);
	// The line is made by a dark shape 1.3 points wider beneath the paper. Stroking the path
	// instead would also draw the seam between body and tail.
	outline(canvas, 1.3);
	canvas.fill(palette::inkBrown.darker(0.25));
	outline(canvas, 0);
	canvas.fillVertical(rgb(0xfffaf0), palette::paper);
	// The thin inner line follows the body alone and passes by the tail.
	canvas.rectangle(left + 6, top + 6, right - left - 12, bottom - top - 12, std::min(11.0, (bottom - top) * 0.24));
	canvas.stroke(palette::gold.faded(0.5), 0.7);
}

// A third of a bubble that grows with its text: `bubble-part up|mid|down`. Tinted by the game.
void bubblePart(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const std::string_view part = arguments.word(0, "mid");
	// The shape goes 60 points past each edge where another part joins, so its round corners and
	// closing line fall outside of the canvas and only the straight sides are seen.
	const double reach = 60;
	// For a height of 40, "up" runs from 1.5 to 100, "mid" from -60 to 100 and "down" from -60 to
	// 38.5.
	const double top = part == "up" ? 1.5 : -reach;
	const double bottom = part == "down" ? h - 1.5 : h + reach;
	canvas.rectangle(8, top, w - 16, bottom - top, 13);
	// `true` keeps the path, so that the stroke can follow on the same outline.
	canvas.fill(palette::snow, true);
	canvas.stroke(rgb(0x5a4a42), 1.6);
}

// The bubble of the talks with its round window for the speaker's face:
// `talk-bubble ground|window|frame side=left|right`; the face shows through the window.
void talkBubble(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	// Holds the mirroring for the whole function and takes it back at every return.
	CanvasState state(canvas);
	if(arguments.named("side", "right") == "left")
	{
		// Turns x into w - x. All that follows is written for a face at the right, and this moves
		// it to the left without numbers of its own.
		cairo_translate(canvas.cairo(), w, 0);
		cairo_scale(canvas.cairo(), -1, 1);
	}
	// The place and radii of the face's window are shared by all three parts; they have to stay
	// the same for the parts to fit when laid upon each other.
	const double faceX = w - 42;
	const double faceY = 39.5;
	const double faceWide = 40;
	const double faceHigh = 37;
	auto outline = [&](double grow) {
		canvas.rectangle(10 - grow, 13 - grow, w - 32 + 2 * grow, h - 22 + 2 * grow, 11);
		canvas.ellipse(faceX, faceY, faceWide + grow, faceHigh + grow);
	};
	if(arguments.word(0) == "ground")
	{
		// Slightly wider than the shapes, so that the paper reaches under the middle of the gold
		// line and no gap shows beside it.
		outline(0.6);
		canvas.fill(palette::paper);
		return;
	}
	if(arguments.word(0) == "window")
	{
		canvas.ellipse(faceX, faceY, faceWide, faceHigh);
		canvas.fill(palette::paper);
		return;
	}
	// The line runs around both shapes together, so each is stroked only outside the other.
	auto outside = [&](auto shape) {
		// A rectangle larger than the canvas together with the shape, under the even-odd rule,
		// leaves everything but the shape. The rule must be set before the clip, which reads it
		// and then clears the path.
		canvas.rectangle(-5, -5, w + 10, h + 10);
		shape();
		cairo_set_fill_rule(canvas.cairo(), CAIRO_FILL_RULE_EVEN_ODD);
		cairo_clip(canvas.cairo());
	};
	auto face = [&] { canvas.ellipse(faceX, faceY, faceWide, faceHigh); };
	auto body = [&] { canvas.rectangle(10, 13, w - 32, h - 22, 11); };
	{
		// Takes back the clip and the even-odd rule before the face's ring is drawn.
		CanvasState inner(canvas);
		// The body's lines stop where the window begins; the window's own ring is then drawn
		// whole, over their ends.
		outside(face);
		body();
		goldThread(canvas, 2);
		canvas.rectangle(13.5, 16.5, w - 39, h - 29, 8);
		canvas.stroke(palette::gold.faded(0.45), 0.7);
	}
	face();
	goldThread(canvas, 2.2);
}

// A slip of paper for a name, slanted upward to the right; tinted by the game.
void nameSlip(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	CanvasState state(canvas);
	// The name is written off the picture's middle, toward the bubble's edge.
	cairo_translate(canvas.cairo(), w / 2 + 5, h / 2 + 2);
	// A negative angle turns against the clock, as y points down, so the right end rises by 30
	// degrees.
	cairo_rotate(canvas.cairo(), -pi / 6);
	const auto reach = static_cast<float>(w * 0.36);
	// Drawn about the origin, which now lies in the slip's middle. The points at height 0 are set
	// in by 3, which gives both ends a swallowtail. On a width of 100 the slip is 72 long and 10
	// high.
	canvas.polygon({{-reach, -5}, {reach, -5}, {reach - 3, 0}, {reach, 5}, {-reach, 5}, {-reach + 3, 0}});
	canvas.fill(palette::snow, true);
	canvas.stroke(rgb(0x4a3a3a), 0.9);
}

// The dark window of explanations, with a paper tab for its caption.
void lessonWindow(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	// The shadow has a layer of its own, so that the blur touches nothing else; it must come
	// before the window that covers it.
	drawSoft(canvas, 3, [&](Canvas& layer) {
		notchedRectangle(layer, 5, 14, w - 10, h - 20, 9);
		layer.fill(rgb(0, 0.85));
	});
	// The window begins at 13 to leave room for the tab, whose middle lies on just this height.
	notchedRectangle(canvas, 5, 13, w - 10, h - 18, 9);
	canvas.fillVertical(rgb(0x33233f, 0.95), rgb(0x1c1222, 0.95));
	{
		// The pattern needs the clip, the gold rim must be free of it.
		CanvasState state(canvas);
		notchedRectangle(canvas, 5, 13, w - 10, h - 18, 9);
		cairo_clip(canvas.cairo());
		hempLeaves(canvas, 30, goldLight.faded(0.05), 0.8);
	}
	notchedRectangle(canvas, 5, 13, w - 10, h - 18, 9);
	goldThread(canvas, 1.8);
	notchedRectangle(canvas, 9, 17, w - 18, h - 26, 9);
	canvas.stroke(palette::gold.faded(0.5), 0.7);
	// The tab has a fixed width whatever the canvas's size, with its point at 126. It is drawn
	// last, to lie over the window's rim.
	canvas.polygon({{4, 3}, {118, 3}, {126, 13}, {118, 23}, {4, 23}});
	canvas.fillVertical(rgb(0xfffaf0), palette::paperShade);
	canvas.polygon({{4, 3}, {118, 3}, {126, 13}, {118, 23}, {4, 23}});
	goldThread(canvas, 1.2);
}

// A panel that stands at a side of the screen from top to bottom: `side-panel [side=left|right]`.
void sidePanel(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	canvas.rectangle(0, 0, w, h);
	canvas.fillHorizontal(rgb(0x4a1512), rgb(0x260a0c));
	{
		// No clip is needed, since the panel fills the whole canvas; the state only guards what
		// follows from changes made by the pattern.
		CanvasState state(canvas);
		waves(canvas, 34, palette::gold.faded(0.12), 0.7);
	}
	// Two gold lines along the right edge, the outer one thick and the inner one thin. They run 4
	// points past top and bottom to hide their ends.
	for(const double x : {w - 2, w - 6})
	{
		cairo_move_to(canvas.cairo(), x, -4);
		cairo_line_to(canvas.cairo(), x, h + 4);
		goldThread(canvas, x > w - 4 ? 1.6 : 0.7);
	}
}

// Round windows for things: `round-window ground|clip|frame`.
void roundWindow(Canvas& canvas, const Arguments& arguments)
{
	// Only the width is read and used for both directions, so the canvas has to be square.
	const double half = canvas.width() / 2;
	const std::string_view part = arguments.word(0, "frame");
	if(part == "clip")
	{
		// The clip's radius of 0.88 and the ground's 0.9 both end beneath the frame's ring, which
		// is 0.09 wide around 0.9 and so covers about 0.855 to 0.945. Change them together.
		canvas.ellipse(half, half, half * 0.88, half * 0.88);
		canvas.fill(palette::snow);
		return;
	}
	if(part == "ground")
	{
		canvas.ellipse(half, half, half * 0.9, half * 0.9);
		canvas.fillRadial(rgb(0xfff6df), rgb(0xd8b98a));
		CanvasState state(canvas);
		canvas.ellipse(half, half, half * 0.88, half * 0.88);
		cairo_clip(canvas.cairo());
		waves(canvas, half * 0.5, palette::gold.faded(0.3), 0.6);
		return;
	}
	canvas.ellipse(half, half, half * 0.9, half * 0.9);
	goldThread(canvas, half * 0.09);
	canvas.ellipse(half, half, half * 0.8, half * 0.8);
	canvas.stroke(palette::gold.faded(0.6), half * 0.015);
	for(int i = 0; i < 4; ++i)
	{
		// Four studs on the ring at 45, 135, 225 and 315 degrees.
		const double angle = pi / 4 + i * pi / 2;
		canvas.ellipse(
			half + std::cos(angle) * half * 0.9, half + std::sin(angle) * half * 0.9, half * 0.07, half * 0.07);
		canvas.fill(palette::vermilion, true);
		goldThread(canvas, half * 0.02);
	}
}

// A white paper border around a photograph.
void photoFrame(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const double border = h * 0.055;
	// Under this rule the inner rectangle is a hole in the outer one, which leaves the
	// photograph's place transparent.
	cairo_set_fill_rule(canvas.cairo(), CAIRO_FILL_RULE_EVEN_ODD);
	canvas.rectangle(0, 0, w, h);
	canvas.rectangle(border, border, w - 2 * border, h - 2 * border, 2);
	canvas.fillVertical(rgb(0xfffcf4), palette::paperShade);
	canvas.rectangle(0.5, 0.5, w - 1, h - 1);
	canvas.stroke(palette::inkBrown.faded(0.7), 0.8);
	canvas.rectangle(border, border, w - 2 * border, h - 2 * border, 2);
	canvas.stroke(palette::inkBrown.faded(0.5), 0.7);
	for(const double x : {0.0, w})
	{
		for(const double y : {0.0, h})
		{
			// The triangles' legs are 0.17 of the height and the border is 0.055, so they reach
			// over the photograph's corners. At a height of 200 that is 34 against a corner at
			// (11, 11).
			const double reach = h * 0.17;
			// `x` and `y` are exactly 0 or the full size from the lists above, so comparing them
			// with 0 tells which way the legs must go.
			canvas.polygon({{float(x), float(y)}, {float(x == 0 ? reach : w - reach), float(y)},
				{float(x), float(y == 0 ? reach : h - reach)}});
			canvas.fill(rgb(0x8a3a34));
		}
	}
}

// The ring in which a party stands, with its five places between the points of a star: `formation-ring [part]`. The
// part is the lit field at the upper right, which the game turns and tints.
void formationRing(Canvas& canvas, const Arguments& arguments)
{
	const double half = canvas.width() / 2;
	const double radius = half * 0.94;
	cairo_t* cairo = canvas.cairo();
	if(arguments.word(0) == "part")
	{
		cairo_move_to(cairo, half, half);
		// From the top to 18 degrees above the right: 72 degrees, one fifth of the ring. The line
		// from the middle closes it to a slice.
		cairo_arc(cairo, half, half, radius, -pi / 2, -pi / 10);
		cairo_close_path(cairo);
		canvas.fill(palette::snow);
		// Leaves 15 percent at the middle and 90 at the rim. `fade` works on everything drawn so
		// far, so it must follow the fill.
		fade(canvas,
			[&](double x, double y) { return 0.15 + 0.75 * smooth(0, radius, std::hypot(x - half, y - half)); });
		return;
	}
	canvas.ellipse(half, half, radius, radius);
	canvas.fillRadial(rgb(0x3a1420, 0.85), rgb(0x5a1a1c, 0.6));
	std::vector<Vec2> star;
	for(int i = 0; i < 5; ++i)
	{
		// Each point is 144 degrees on from the last, which skips one of the five places; joining
		// them in this order draws a star and not a pentagon.
		const double angle = i * 4 * pi / 5;
		star.push_back({float(half + std::sin(angle) * radius * 0.9), float(half - std::cos(angle) * radius * 0.9)});
	}
	canvas.polygon(star);
	goldThread(canvas, half * 0.016);
	// The circle at 0.9 passes through the star's points, and the band between it and the outer
	// one holds the signs drawn below.
	for(const double share : {1.0, 0.9, 0.36})
	{
		canvas.ellipse(half, half, radius * share, radius * share);
		goldThread(canvas, half * (share == 1.0 ? 0.024 : 0.01));
	}
	yinYang(canvas, half, half, radius * 0.13, palette::paper.faded(0.9), palette::ink.faded(0.9), 0.3);
	for(int i = 0; i < 40; ++i)
	{
		// A fresh state in each round keeps the turns from adding up.
		CanvasState state(canvas);
		cairo_translate(cairo, half, half);
		// Forty signs 9 degrees apart, the first at 4.5; the eight kinds follow each other five
		// times around the ring.
		cairo_rotate(cairo, (i + 0.5) * pi / 20);
		trigram(canvas, i % 8, 0, -radius * 0.95, radius * 0.07, radius * 0.045, goldLight.faded(0.85));
	}
}

// A card with a caption field at the top, as in profiles: `card [lines=1..3]`.
void card(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	canvas.rectangle(2, 2, w - 4, h - 4, 4);
	canvas.fillVertical(rgb(0x4a2a52), rgb(0x2a162e));
	// The caption's strip is 17 points high on any card and fades to the right. The gold rim is
	// drawn last, over the edges of both.
	canvas.rectangle(2, 2, w - 4, 17, 4);
	canvas.fillHorizontal(rgb(0xa8322a), rgb(0xa8322a, 0.1));
	canvas.rectangle(2, 2, w - 4, h - 4, 4);
	goldThread(canvas, 1.2);
}

// The cell with two small boxes in which a member's defence is rated.
void ratingCell(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	canvas.rectangle(1, 1, w - 2, h - 2, 4);
	canvas.fill(rgb(0x5a4a6a, 0.12), true);
	canvas.stroke(rgb(0x5a4a6a, 0.7), 0.9);
	// The upper 60 percent stay free; the boxes take up 0.6 to 0.95 of the height.
	const double top = h * 0.6;
	for(int i = 0; i < 3; ++i)
	{
		// The boxes begin at 0.04, 0.354 and 0.668 of the width and are 0.285 wide, so small gaps
		// remain and the last ends at 0.953.
		const double x = w * (0.04 + 0.314 * i);
		canvas.rectangle(x, top, w * 0.285, h * 0.35, 2.5);
		canvas.fill(rgb(0xffffff, 0.65), true);
		canvas.stroke(rgb(0x5a4a6a, 0.6), 0.7);
	}
}

// The names by which the painters are asked for; a function without a row here cannot be reached
// from outside, as they are all local to this place.
constexpr std::array rows{
	PainterRow{"frame", frame},
	PainterRow{"paper-sheet", paperSheet},
	PainterRow{"scroll-band", scrollBand},
	PainterRow{"scroll-roll", scrollRoll},
	PainterRow{"bubble", bubble},
	PainterRow{"bubble-part", bubblePart},
	PainterRow{"talk-bubble", talkBubble},
	PainterRow{"name-slip", nameSlip},
	PainterRow{"lesson-window", lessonWindow},
	PainterRow{"side-panel", sidePanel},
	PainterRow{"round-window", roundWindow},
	PainterRow{"photo-frame", photoFrame},
	PainterRow{"formation-ring", formationRing},
	PainterRow{"card", card},
	PainterRow{"rating-cell", ratingCell},
};

}

// Gives a view of the constant table and no copy; the table lasts as long as the program.
std::span<const PainterRow> windowPainters()
{
	return rows;
}

}
