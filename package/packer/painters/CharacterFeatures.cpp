/*
 * Paints the changeable parts of a face with cairo: the eyes with brows and glasses, the mouth,
 * and signs of feeling such as sweat or a blush. A word picks the expression, while the look
 * supplies the person's own shapes and colours and the pose supplies place and room. For the eyes,
 * the word finds a table row, which is adjusted for each eye and handed down to the painters of
 * lids, iris, lashes and brow. Each eye is built as a right eye and mirrored for the left. Parts
 * are painted from back to front, so the order of calls decides what covers what.
 */
#include "CharacterHead.h"

#include <algorithm>
#include <cmath>

using ink::corner;
using ink::Line;
using ink::Spot;

namespace {

// Open leads to drawOpenEye and the others to drawShutEye, whose default branch serves Closed. A
// further value would therefore be drawn as closed until it gets its own case.
enum class Lids
{
	Open,
	Closed,
	Smiling,
	Squeezed,
};

// What an eye word means. Brows: how far they are raised, and how far their inner ends drop.
struct EyeState
{
	std::string_view word;
	Lids lids = Lids::Open;
	// Exactly 1 means "no wish of its own": drawBothEyes then puts in the character's usual
	// opening.
	double open = 1;
	// A share of the eye's width, negative towards the left of the picture for both eyes.
	double gaze = 0;
	double browRaise = 0;
	double browDrop = 0;
	// Scales the iris. Below 0.7 the glints are left out as well, as with "sp_1" at 0.66.
	double iris = 1;
	bool tears = false;
	bool glowing = false;
	// The brows draw together, and nothing hides them.
	bool frowning = false;
};

// The first row is the fallback for unknown words, so "normal" has to stay in front.
constexpr EyeState eyeStates[] = {
	{"normal"},
	{.word = "close", .lids = Lids::Closed, .browRaise = -1},
	{.word = "hosome", .open = 0.56, .browRaise = -1.5},
	{.word = "left", .gaze = -0.2},
	{.word = "right", .gaze = 0.2},
	{.word = "smile", .lids = Lids::Smiling, .browRaise = 2},
	{.word = "injure", .lids = Lids::Squeezed, .browRaise = -1, .browDrop = -5},
	{.word = "cry", .open = 0.88, .browRaise = 1, .browDrop = -6, .tears = true},
	{.word = "angry", .open = 0.74, .browRaise = -4, .browDrop = 13, .iris = 0.8, .frowning = true},
	{.word = "sp_1", .open = 1.16, .browRaise = 4, .iris = 0.66},
	{.word = "r_normal", .open = 0.86, .browRaise = -2, .browDrop = 3, .glowing = true},
	{.word = "r_hosome", .open = 0.5, .browRaise = -3, .browDrop = 4, .glowing = true},
};

// An unknown or empty word gives the first row. The reference points into the constant table and
// stays valid.
const EyeState& eyeState(std::string_view word)
{
	const auto found = std::ranges::find(eyeStates, word, &EyeState::word);
	return found != std::end(eyeStates) ? *found : eyeStates[0];
}

// One eye about its own middle; the outer corner lies on the right.
struct Eye
{
	double width = 40;
	double height = 32;
	// 1, or -1 when the picture is mirrored to make the left eye.
	double side = 1;
};

constexpr Paint lashInk = rgb(0x2a1c26);

// Five points from the inner corner to the outer one. drawOpenEye relies on this order when it
// joins the lower lid, adds the wing and picks points by index.
Line upperLid(const Eye& eye, const CharacterLook& look, const EyeState& state)
{
	const double w = eye.width;
	// Both branches meet at 0.48 when `open` is 1. Below that the lid sinks a little more slowly
	// than in proportion: 0.5 gives 0.26 of the height, not 0.24.
	const double top = eye.height * (state.open < 1 ? 0.26 + 0.22 * (state.open * 2 - 1) : 0.48 * state.open);
	// Lowered inner brows pull the outer corner up, raised ones let it sag. "angry" with 13 adds
	// 5.2 to the slant, "cry" with -6 takes 1.8 away.
	const double slant = look.eyes.slant + (state.browDrop > 0 ? state.browDrop * 0.4 : state.browDrop * 0.3);
	const double inner = eye.height * 0.10 + std::max(0.0, state.browDrop) * 0.3;
	return {{-w * 0.48, inner}, {-w * 0.31, -top * 0.62 + state.browDrop * 0.25}, {-w * 0.02, -top},
		{w * 0.32, -top * 0.74 - slant * 0.4}, {w * 0.50, -eye.height * 0.02 - slant}};
}

// Runs from the outer corner back to the inner one, against the upper lid, so that the two joined
// make one closed loop.
Line lowerLid(const Eye& eye, const CharacterLook& look, const EyeState& state)
{
	const double w = eye.width;
	// A narrowed eye gets a flatter lower lid, too: at a height of 32 it reaches down 10.9 instead
	// of 14.4.
	const double bottom = eye.height * (state.open < 0.7 ? 0.34 : 0.45);
	return {{w * 0.47, eye.height * 0.08 - look.eyes.slant}, {w * 0.30, bottom * 0.82}, {-w * 0.02, bottom},
		{-w * 0.32, bottom * 0.78}, {-w * 0.47, eye.height * 0.16}};
}

// The middle of an iris, and half its size.
struct Iris
{
	double x = 0;
	double y = 0;
	double width = 0;
	double height = 0;
};

Iris irisOf(const Eye& eye, const EyeState& state)
{
	// Multiplying the gaze by `side` cancels the mirroring, so both eyes look the same way: "left"
	// at a width of 40 moves each iris 6.4 to the left of the picture. The small shift of 0.03
	// lacks `side` on purpose of symmetry: it brings both irises nearer the nose. The iris is
	// taller than the opening, and the lids cut it off.
	return {state.gaze * 0.8 * eye.width * eye.side - eye.width * 0.03, -eye.height * 0.05,
		std::min(eye.width * 0.365, eye.height * 0.50) * state.iris, eye.height * 0.56 * state.iris};
}

void drawIris(cairo_t* cairo, const Eye& eye, const CharacterLook& look, const EyeState& state)
{
	const auto [x, y, width, height] = irisOf(eye, state);
	const Paint base = state.glowing ? look.iris.mixed(rgb(0xf2b81c), 0.86) : look.iris;
	const Paint dark = base.mixed(rgb(0x1a1030), state.glowing ? 0.35 : 0.62);

	// This ellipse is 0.9 larger on each side than the iris painted over it, and the rim that
	// stays visible is its outline.
	ink::ellipse(cairo, x, y, width + 0.9, height + 0.9, dark.darker(0.35));
	cairo_save(cairo);
	// Within the save and restore the iris is a unit circle, so the gradient can run from -1 to 1
	// whatever its size. The source has to be set while this scale holds, because cairo ties a
	// pattern to the matrix in force at that moment. Neither half size may be zero, or the matrix
	// cannot be inverted.
	cairo_translate(cairo, x, y);
	cairo_scale(cairo, width, height);
	cairo_pattern_t* pattern = cairo_pattern_create_linear(0, -1, 0, 1);
	const Paint light = base.lighter(0.45);
	cairo_pattern_add_color_stop_rgb(pattern, 0.05, dark.red, dark.green, dark.blue);
	cairo_pattern_add_color_stop_rgb(pattern, 0.50, base.red, base.green, base.blue);
	cairo_pattern_add_color_stop_rgb(pattern, 0.98, light.red, light.green, light.blue);
	cairo_arc(cairo, 0, 0, 1, 0, 2 * M_PI);
	cairo_set_source(cairo, pattern);
	cairo_fill(cairo);
	cairo_pattern_destroy(pattern);
	cairo_restore(cairo);

	// The condition groups as (slit or glowing), then the choice. The narrow value also makes the
	// pupil taller below, where anything under 0.2 counts as a slit.
	const double pupil = look.eyes.slit || state.glowing ? 0.15 : 0.36;
	ink::ellipse(cairo, x, y - height * 0.02, width * pupil, height * (pupil < 0.2 ? 0.72 : 0.42), dark.darker(0.55));
	// Light gathers below the pupil.
	ink::ellipse(cairo, x, y + height * 0.66, width * 0.62, height * 0.22, light.lighter(0.4).faded(0.55));
	ink::ellipse(cairo, x, y + height * 0.74, width * 0.40, height * 0.12, light.lighter(0.7).faded(0.65));
}

// Light that falls in from the upper left lies on the lid's shadow, too.
void drawGlints(cairo_t* cairo, const Eye& eye, const EyeState& state)
{
	// "sp_1" shrinks the iris to 0.66 and stays without glints; "angry" at 0.8 keeps them.
	if(state.iris < 0.7)
		return;
	const auto [x, y, width, height] = irisOf(eye, state);
	// As with the gaze, `side` undoes the mirroring, so that the light comes from the upper left
	// in both eyes.
	ink::ellipse(cairo, x - width * 0.40 * eye.side, y - height * 0.36, width * 0.33, height * 0.24, palette::snow,
		0.3 * eye.side);
	ink::ellipse(
		cairo, x + width * 0.44 * eye.side, y + height * 0.30, width * 0.14, height * 0.11, palette::snow.faded(0.9));
	if(state.tears)
		ink::ellipse(cairo, x - width * 0.2 * eye.side, y + height * 0.55, width * 0.4, height * 0.2, palette::snow);
}

void drawTears(cairo_t* cairo, const Eye& eye)
{
	const double w = eye.width;
	const double h = eye.height;
	const Paint water = rgb(0xbfe4f5);
	// The pool reaches down to 0.58 of the height, past the lower lid at 0.45, and so spills over
	// the lid. That is why it is drawn after the clip to the opening has ended.
	const Line pool = {{-w * 0.3, h * 0.30}, {0, h * 0.40}, {w * 0.34, h * 0.28}, {w * 0.30, h * 0.52}, {0, h * 0.58},
		{-w * 0.28, h * 0.48}};
	ink::fill(cairo, pool, water.faded(0.85));
	ink::contour(cairo, pool, rgb(0x6fa9c7), 1);
	ink::ellipse(cairo, -w * 0.1, h * 0.44, w * 0.09, h * 0.05, palette::snow);
}

// Works from the inside out: eyeball, iris, shadow and glints within the opening, then tears,
// lashes, lower lid and fold on top, free to cross its edge.
void drawOpenEye(cairo_t* cairo, const Eye& eye, const CharacterLook& look, const EyeState& state)
{
	const Line upper = upperLid(eye, look, state);
	const Line lower = lowerLid(eye, look, state);
	Line opening = upper;
	// The ends of the upper lid are marked as corners so that smoothing the loop does not round
	// off the corners of the eye. The marks go on this copy; `upper` stays as it was for the
	// shadow and the lashes.
	opening.front().corner = true;
	opening.back().corner = true;
	opening.insert(opening.end(), lower.begin(), lower.end());
	{
		// Limits painting to the opening until the block ends. The plain cairo_paint below counts
		// on it, or white would flood the picture.
		const ink::Inside inside(cairo, opening);
		ink::setPaint(cairo, rgb(0xfdfcfb));
		cairo_paint(cairo);
		drawIris(cairo, eye, look, state);
		// The lid's shadow.
		Line shadow = upper;
		// Walks the lid backwards, moved down by 0.17 of the height, which closes a band. The test
		// comes before the decrement, so the unsigned index stops at 0 without wrapping.
		for(size_t i = upper.size(); i-- > 0;)
			shadow.push_back({upper[i].x, upper[i].y + eye.height * 0.17});
		ink::fill(cairo, shadow, rgb(0x4a3d78, 0.36));
		drawGlints(cairo, eye, state);
	}
	if(state.tears)
		drawTears(cairo, eye);

	const double thick = look.eyes.lashes;
	// They grow thicker outward and end in a small wing.
	Line lash = upper;
	const bool winged = thick >= 5;
	// A sixth point beyond the five of the lid, to go with the six widths below. Full lashes end
	// raised and farther out, thin ones lower and shorter.
	lash.push_back(winged ? ink::Spot{eye.width * 0.60, -eye.height * 0.13 - look.eyes.slant * 1.3}
						  : ink::Spot{eye.width * 0.54, eye.height * 0.05 - look.eyes.slant * 1.2});
	if(winged)
		ink::pen(cairo, lash, {0.3, thick * 0.55, thick * 0.9, thick * 1.05, thick * 0.8, 0.15}, lashInk);
	else
		ink::pen(cairo, lash, {0.5, thick * 0.6, thick * 0.85, thick * 0.95, thick * 0.8, 0.3}, lashInk);
	if(look.eyes.lashes >= 5)
	{
		// The fourth lid point, short of the outer corner, where a second lash branches off.
		const Spot outer = upper[3];
		ink::pen(cairo,
			{{outer.x - 3, outer.y}, {outer.x + eye.width * 0.10, outer.y - thick * 0.15},
				{outer.x + eye.width * 0.20, outer.y - thick * 0.7}},
			{thick * 0.5, thick * 0.35, 0.2}, lashInk);
	}
	// Begins just under the outer end of the upper lid and stops at the middle of the lower one,
	// leaving the inner half without a line.
	ink::pen(cairo, {{eye.width * 0.50, upper.back().y + 2}, lower[0], lower[1], lower[2]},
		{thick * 0.5, thick * 0.4, thick * 0.26, 0.2}, lashInk.mixed(look.skin, 0.3));
	// The fold above the lid.
	const double fold = eye.height * 0.13 + thick * 0.35;
	ink::pen(cairo,
		{{upper[1].x * 0.6, upper[2].y * 0.94 - fold}, {upper[2].x + 3, upper[2].y - fold},
			{upper[3].x + 1, upper[3].y - fold}},
		{0.2, 1.1, 0.2}, look.skin.mixed(lashInk, 0.55));
}

void drawShutEye(cairo_t* cairo, const Eye& eye, const CharacterLook& look, const EyeState& state)
{
	const double w = eye.width;
	const double h = eye.height;
	// Shut lashes are drawn a little thinner than open ones.
	const double thick = look.eyes.lashes * 0.86;
	switch(state.lids)
	{
	// An arch: the middle lies 0.20 of the height above the eye's middle, the ends about as far
	// below it.
	case Lids::Smiling:
		ink::pen(cairo,
			{{-w * 0.46, h * 0.18}, {-w * 0.24, -h * 0.12}, {w * 0.04, -h * 0.20}, {w * 0.32, -h * 0.06},
				{w * 0.52, h * 0.22}},
			{0.6, thick, thick * 1.1, thick, 0.6}, lashInk);
		ink::pen(cairo, {{w * 0.34, -h * 0.03}, {w * 0.50, -h * 0.05}, {w * 0.60, -h * 0.14}},
			{thick * 0.7, thick * 0.5, 0.2}, lashInk);
		break;
	// Two lines meet in a sharp corner near the nose and open outward, with a small crease beside
	// it.
	case Lids::Squeezed:
		ink::pen(cairo,
			{{w * 0.46, -h * 0.24}, {w * 0.12, -h * 0.08}, corner(-w * 0.36, h * 0.10), {w * 0.10, h * 0.18},
				{w * 0.42, h * 0.30}},
			{0.6, thick, thick * 1.1, thick * 0.8, 0.4}, lashInk);
		ink::pen(cairo, {{-w * 0.46, -h * 0.02}, {-w * 0.50, h * 0.10}, {-w * 0.46, h * 0.22}}, {0.2, 1.2, 0.2},
			lashInk.faded(0.7));
		break;
	// The reverse of the smiling arch: the lid hangs down to 0.25 of the height, with two lashes
	// below and a faint fold above.
	default:
		ink::pen(cairo,
			{{-w * 0.48, h * 0.06}, {-w * 0.24, h * 0.20}, {w * 0.04, h * 0.25}, {w * 0.32, h * 0.16},
				{w * 0.52, -h * 0.02}},
			{0.6, thick * 0.9, thick * 1.05, thick, 0.5}, lashInk);
		ink::pen(cairo, {{w * 0.12, h * 0.24}, {w * 0.18, h * 0.36}}, {thick * 0.45, 0.2}, lashInk);
		ink::pen(cairo, {{w * 0.33, h * 0.15}, {w * 0.45, h * 0.26}}, {thick * 0.5, 0.2}, lashInk);
		ink::pen(cairo, {{-w * 0.2, -h * 0.14}, {w * 0.05, -h * 0.10}, {w * 0.3, -h * 0.16}}, {0.2, 1, 0.2},
			look.skin.mixed(lashInk, 0.45));
		break;
	}
}

void drawBrow(cairo_t* cairo, const Eye& eye, const CharacterLook& look, const EyeState& state, const HeadPose& pose)
{
	const double thick = look.eyes.brow * (state.frowning ? 1.3 : 1);
	// The distance above the eye's middle. Openness counts as at least 0.9, so a half-shut eye
	// does not drag its brow down: "hosome" at a height of 32 gives 16.1 + 8 - 1.5 = 22.6.
	const double wanted = eye.height * 0.56 * std::max(state.open, 0.9) + 8 + state.browRaise;
	// The brow must stay below the room the pose allows, with space for its own thickness and for
	// the end that a tilt lifts.
	const double highest = pose.eyeRoomAbove - thick - std::abs(state.browDrop) * 0.6 - 1;
	const double y = -std::min(wanted, highest);
	const double rise = look.eyes.browSlant * (pose.chibi ? 0.3 : 0.8);
	const double w = eye.width;
	// At 0.54 the brow reaches past the inner end of the eye, which lies at 0.50, and so nears the
	// other brow.
	const double inner = state.frowning ? 0.54 : 0.44;
	// A positive drop lowers the inner end by 0.8 of it and lifts the outer end by 0.3: "angry"
	// gives 10.4 down and 3.9 up. A negative drop tilts the brow the other way.
	ink::pen(cairo,
		{{-w * inner, y + state.browDrop * 0.8 + rise * 0.25}, {-w * 0.10, y + state.browDrop * 0.2 - 1.2},
			{w * 0.24, y - rise * 0.7 - 1.2 - state.browDrop * 0.2},
			{w * 0.56, y - rise * 0.5 + 3 - state.browDrop * 0.3}},
		{thick * 0.75, thick, thick * 0.85, 0.4}, look.hair.mixed(lashInk, state.frowning ? 0.7 : 0.5));
}

// What is drawn for each of the two eyes.
enum class EyeParts
{
	All,
	Brows,
};

void drawBothEyes(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose, const EyeState& state,
	EyeParts parts = EyeParts::All)
{
	// Turning the head shifts the bridge of the nose, while the outer ends below stay put. The eye
	// on the side it turns to thus becomes narrower and the other wider.
	const double bridge = pose.turn * pose.span * 0.05;
	const double gap = pose.span * (pose.chibi ? 0.30 : 0.25);
	// The lower lid reaches 0.45 of the height, so this cap keeps it inside the room below the
	// eyes with 2 to spare.
	const double height = std::min(look.eyes.height * (pose.chibi ? 1.16 : 1.08), (pose.eyeRoomBelow - 2) / 0.46);
	for(const double side : {-1.0, 1.0})
	{
		// The covered eye loses its brow, too, in both passes.
		if(look.mark == Mark::Patch && side < 0)
			continue;
		// With a span of 100, no turn and a normal head, the right eye runs from 12.5 to 46: 33.5
		// wide, with its middle at 29.25.
		const double inner = bridge + side * gap / 2;
		const double outer = side * (pose.span / 2 - 4);
		const Eye eye = {std::abs(outer - inner), height, side};
		// Sets the origin in the middle of the eye and mirrors x for the left one; it holds until
		// the end of this round.
		const ink::Moved moved(cairo, (inner + outer) / 2, 0, 0, side, 1);
		// A blow leaves one eye half open.
		EyeState own = state;
		// Picks the eye away from the turn, or the left one when the head faces straight ahead.
		// Fields not named go back to their defaults, so its lids are Open again.
		if(state.lids == Lids::Squeezed && side * (pose.turn < 0 ? -1 : 1) < 0)
			own = {.word = state.word, .open = 0.6, .browDrop = -5};
		// The exact comparison works because 1 comes straight from the table and is never
		// calculated. For shut eyes the value still matters to the height of the brow.
		if(own.open == 1)
			own.open = look.eyes.open;
		if(parts == EyeParts::All)
			(own.lids == Lids::Open ? drawOpenEye : drawShutEye)(cairo, eye, look, own);
		drawBrow(cairo, eye, look, own, pose);
	}
}

constexpr Paint lip = rgb(0x6b2f35);
constexpr Paint throat = rgb(0x8a2f3a);
constexpr Paint tongue = rgb(0xef8f8f);

void drawMouthAtRest(cairo_t* cairo, const CharacterLook& look, bool chibi)
{
	// A copy, so that the small head can replace it; the skew then falls back to its default.
	// Corners of 2 become 4.4, drooping ones 3.4.
	MouthLook mouth = look.mouth;
	// So small a face smiles, or it looks sad.
	if(chibi)
		mouth = {.width = 1.4, .corners = std::max(mouth.corners, 0.0) * 0.5 + 3.4, .curled = mouth.curled};
	// Two mirrored strokes from the middle. Width, corners and skew do not count here.
	if(mouth.curled)
	{
		for(const double side : {-1.0, 1.0})
			ink::pen(cairo, {{0, -1.5}, {side * 3.4, 2}, {side * 7.6, 1}, {side * 9, -2.6}}, {1.9, 2, 1.8, 0.4}, lip);
		return;
	}
	// Positive corners lift the ends of the line; the skew lifts the right end alone.
	const double half = 9 * mouth.width;
	ink::pen(cairo,
		{{-half, -mouth.corners}, {-half * 0.4, 0.8}, {half * 0.3, 0.8}, {half, -mouth.corners - mouth.skew}},
		{0.5, 2, 2.1, 0.6}, lip);
	ink::pen(cairo, {{-3, 6.4}, {0.2, 7}, {3.4, 6.3}}, {0.2, 1.1, 0.2}, look.skin.mixed(lip, 0.45));
}

// The contour follows after the block, since inside it the clip would cut away the outer half of
// the line.
void openMouth(cairo_t* cairo, const Line& line, double teeth, double tongueY)
{
	{
		const ink::Inside inside(cairo, line);
		ink::setPaint(cairo, throat);
		cairo_paint(cairo);
		ink::ellipse(cairo, 0, tongueY, 8, 5.5, tongue);
		if(teeth > 0)
		{
			// The lower edge of the teeth lies at `teeth` - 6, so 2.5 gives -3.5. The rectangle is
			// larger than the mouth and leaves its shape to the clip.
			cairo_rectangle(cairo, -20, -20, 40, 20 + teeth - 6);
			ink::setPaint(cairo, palette::snow);
			cairo_fill(cairo);
		}
	}
	ink::contour(cairo, line, lip, 1.7);
}

}

void drawGlasses(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose)
{
	if(look.mark != Mark::Glasses)
		return;
	const Paint frame = rgb(0x7a3f2a);
	const double bridge = pose.turn * pose.span * 0.05;
	for(const double side : {-1.0, 1.0})
	{
		// The lenses' inner edges lie at 0.295 - 0.215 = 0.08 of the span from the middle, just
		// where the bridge piece ends. In a turn they move half as far as the bridge.
		const double x = bridge * 0.5 + side * pose.span * 0.295;
		const double radius = pose.span * 0.215;
		const Line lens = {{x - radius, 2}, {x, 2 - radius * 0.86}, {x + radius, 2}, {x, 2 + radius * 0.86}};
		ink::pen(cairo, {{x - radius * 0.5, 2 + radius * 0.1}, {x - radius * 0.1, 2 - radius * 0.5}}, {0.5, 3.5},
			palette::snow.faded(0.35));
		ink::contour(cairo, lens, frame, 2.2);
	}
	ink::pen(cairo, {{bridge - pose.span * 0.08, 0}, {bridge, -3}, {bridge + pose.span * 0.08, 0}}, {2, 2, 2}, frame);
}

// Collects the eyes in a group of their own before anything reaches the picture. The hair is then
// laid over that group, not over the face around it.
void drawEyes(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose, std::string_view state)
{
	const HeadSpace space(cairo, pose);
	// Without this group the ATOP below would also paint hair on the skin already in the picture.
	cairo_push_group(cairo);
	const EyeState& eyes = eyeState(state);
	drawBothEyes(cairo, look, pose, eyes);
	drawGlasses(cairo, look, pose);
	// Hair in front of the eyes covers them, but a glint of their lines shows through.
	cairo_push_group(cairo);
	// The locks overlap, so they are gathered first and faded as one layer; fading each would show
	// them through one another.
	drawBangs(cairo, look, pose);
	cairo_pop_group_to_source(cairo);
	// ATOP paints just where the group already has something, so hair lands on eyes and glasses
	// and leaves 0.28 of them visible.
	cairo_set_operator(cairo, CAIRO_OPERATOR_ATOP);
	cairo_paint_with_alpha(cairo, 0.72);
	// The brows below need ordinary painting again, or they would be cut to what lies under them.
	cairo_set_operator(cairo, CAIRO_OPERATOR_OVER);
	// A second pass, brows alone, on top of the hair, so that the frown stays readable.
	if(eyes.frowning)
		drawBothEyes(cairo, look, pose, eyes, EyeParts::Brows);
	cairo_pop_group_to_source(cairo);
	cairo_paint(cairo);
}

// Each word has its own fixed drawing around the mouth's origin; an unknown one gives the
// character's mouth at rest.
void drawMouth(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose, std::string_view state)
{
	const HeadSpace space(cairo, pose);
	const ink::Moved moved(cairo, pose.mouth.x, pose.mouth.y, 0, pose.mouthFit);
	const bool fangs = look.mark == Mark::Fangs || look.mark == Mark::Stripes;
	// Does nothing for a character without fangs, so the branches need not ask. The tooth hangs 5
	// down from the given point.
	const auto fang = [&](double x, double y) {
		if(fangs)
			ink::shape(cairo, {corner(x - 2.2, y), corner(x + 2.2, y), corner(x, y + 5)}, palette::snow, 0.8);
	};
	if(state == "open")
	{
		openMouth(cairo, {corner(-9, -5), {0, -6.5}, corner(9, -5), {6.5, 4}, {0, 8}, {-6.5, 4}}, 2.5, 7);
	}
	else if(state == "smile")
	{
		ink::pen(cairo, {{-12, -2.6}, {-6, 1.2}, {0, 2.4}, {6, 1}, {12, -3}}, {0.6, 1.8, 2.4, 1.8, 0.6}, lip);
		ink::pen(cairo, {{-13, -4.2}, {-11.6, -1.6}}, {0.3, 1.6}, lip);
		ink::pen(cairo, {{13, -4.8}, {11.6, -2}}, {0.3, 1.6}, lip);
		fang(7, 1.2);
	}
	else if(state == "shita")
	{
		// The tongue comes first, and the line of the mouth crosses its upper edge afterwards.
		const Line out = {corner(-4, 0), {-5, 6}, {0, 10}, {5.5, 6}, corner(5, -0.5)};
		ink::fill(cairo, out, tongue);
		ink::contour(cairo, out, lip, 1.4);
		ink::pen(cairo, {{0.4, 2}, {0.6, 6}}, {1.1, 0.3}, lip.faded(0.6));
		ink::pen(cairo, {{-11, -3}, {-5, 0.4}, {1, 1}, {7, -0.8}, {12, -4.5}}, {0.6, 2, 2.3, 2, 0.6}, lip);
	}
	else if(state == "suneru")
	{
		ink::pen(cairo, {{-8, 3.5}, {-4, -0.6}, {0, -2}, {4, -0.8}, {8, 3}}, {0.8, 2.2, 2.6, 2.2, 0.8}, lip);
		ink::pen(cairo, {{-3.4, 6.2}, {0, 7}, {3.4, 6}}, {0.3, 1.5, 0.3}, lip.faded(0.55));
	}
	else if(state == "injure")
	{
		// Clenched teeth: a wavy line parts the rows, uprights part the teeth, and the contour
		// comes last to cover the loose ends.
		const Line teeth = {{-11, -2.5}, {0, -4.5}, {11, -3.5}, {11.5, 2.5}, {0, 4.2}, {-11.5, 3.5}};
		ink::fill(cairo, teeth, palette::snow);
		ink::pen(cairo, {{-11, 0.6}, {-4, -0.8}, {4, 0.6}, {11, -0.6}}, {1.1, 1.3, 1.3, 1.1}, lip);
		for(const double x : {-6.0, 0.0, 6.0})
			ink::pen(cairo, {{x, -3.6}, {x, 3.4}}, {0.7, 0.7}, lip.faded(0.6));
		ink::contour(cairo, teeth, lip, 1.6);
	}
	else if(state == "sp_1")
	{
		openMouth(cairo, {corner(-14, -6), {0, -4}, corner(14, -7), {9, 5}, {0, 9.5}, {-9, 5.5}}, 3.6, 8.5);
		fang(-8.5, -3);
		fang(8.5, -3.6);
	}
	else
	{
		drawMouthAtRest(cairo, look, pose.chibi);
		// It hangs from the line, wherever that runs.
		fang(5.5, 0.4 - (look.mouth.corners + look.mouth.skew) * 0.28);
	}
}

// Whatever is not "sweat" is drawn as a blush, an empty word included.
void drawEmotion(cairo_t* cairo, const HeadPose& pose, std::string_view emotion)
{
	const HeadSpace space(cairo, pose);
	// The drops go to the side the head turns away from.
	const double side = pose.turn > 0 ? -1 : 1;
	if(emotion == "sweat")
	{
		const auto drop = [&](double x, double y, double size) {
			const ink::Moved moved(cairo, x, y, side * -0.2, size);
			const Line line = {corner(0, -12), {5.5, 0}, {4, 7}, {-4, 7}, {-5.5, 0}};
			ink::fill(cairo, line, rgb(0xe4f6ff), rgb(0x7fc3e6), -10, 8);
			ink::contour(cairo, line, rgb(0x3f7fa5), 1.5);
			ink::ellipse(cairo, -2, 1.5, 1.2, 2.6, palette::snow);
		};
		drop(side * 42, 20, 0.95);
		drop(side * 34, 44, 0.6);
		return;
	}
	for(const double x : {-1.0, 1.0})
	{
		const double middle = x * pose.span * 0.33 + pose.turn * 3;
		// Two faint ellipses soften the edge: the tint is 0.22 outside and about 0.42 where both
		// overlap.
		ink::ellipse(cairo, middle, 27, 17, 8, rgb(0xf0607a, 0.22));
		ink::ellipse(cairo, middle, 27, 12, 5.5, rgb(0xf0607a, 0.26));
		for(const double step : {-7.0, -1.0, 5.0})
			ink::pen(cairo, {{middle + step + 2, 22.5}, {middle + step - 2, 31}}, {0.8, 1.6, 0.6}, rgb(0xd8405e, 0.8));
	}
}
