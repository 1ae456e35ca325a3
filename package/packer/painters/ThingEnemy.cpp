/*
 * Paints a named spirit in the parts that the arguments ask for. spiritPainter looks the name up
 * through spiritOf, which searches the table here and then the other families, and puts (0, 0) in
 * the middle of the canvas. It then calls the spirit's body or face function, or the common smoke,
 * in the order of the words. Body and face are separate functions but share one system of
 * coordinates, so a feature of the face fits only as long as the body below it keeps its place.
 */
#include "ThingFamilies.h"
#include "ThingShadow.h"

#include <array>

// The shadows that the low sun cast and forgot. Each is drawn in parts of equal size, which lie upon each other:
// "body", "face" (what glows or is made of paper) and "smoke", the breath that rises from it.
namespace things {
namespace {

void strawHat(Pen& pen)
{
	// Drawn where it sits on the boy's head, from y = -47 to -17, and so well above its own
	// origin.
	pen.line(2.2).shape({{-32, -24}, {-2, -47}, {28, -22}, {-2, -17}}, rgb(0xc49a58));
	pen.mark({{-20, -26}, {-2, -42}, {17, -24}}, 1.2, rgb(0x7a5a2e)).mark({{-2, -44}, {-2, -18}}, 1.2, rgb(0x7a5a2e));
}

// The hat is on his head, or in his hand.
template <bool Greets>
void boyBody(Pen& pen)
{
	// The wisps come first, so that the body hides where they begin.
	wisp(pen, {{-14, 34}, {-30, 42}, {-46, 40}}, 7);
	wisp(pen, {{12, 36}, {28, 46}, {44, 42}}, 7);
	ink(pen, {{-12, -14}, {-22, 8}, {-26, 38}, {-12, 34}, {-4, 45}, {6, 35}, {18, 42}, {24, 30}, {18, 4}, {10, -14}});
	if(Greets)
		ink(pen, {{-14, -6}, {-24, -6}, {-30, -20}, {-36, -20}, {-33, -2}, {-24, 7}, {-12, 6}});
	else
		ink(pen, {{-16, -6}, {-32, 10}, {-38, 30}, {-44, 34}, {-36, 38}, {-30, 32}, {-26, 14}, {-14, 4}});
	// This hand is the same in both versions, because boyFace hangs the lantern from it at x = 38.
	ink(pen, {{12, -8}, {26, -2}, {36, -12}, {41, -10}, {36, 2}, {24, 8}, {14, 4}});
	ink(pen, {{-14, -20}, {-10, -34}, {4, -36}, {14, -24}, {8, -10}, {-8, -10}});
	// As the hat lies above its own origin, that origin is put at y = -7, below the raised hand at
	// y = -20, for the two to meet.
	if(Greets)
		pen.placed(-41, -7, -18, 0.62, strawHat);
	else
		strawHat(pen);
}

// Serves both versions of the body, so head and right hand must not differ between them.
void boyFace(Pen& pen)
{
	eye(pen, -6, -14, 2.6, 2);
	eye(pen, 5, -14, 2.6, 2);
	pen.mark({{38, -10}, {38, -1}}, 1.4);
	pen.canvas().glow(38, 9, 18, ember.faded(0.9));
	// The paper reaches from y = -1 to 19, and the two dark caps that follow cover its upper and
	// lower edge.
	pen.line(1.8).disc(38, 9, 8, 10, rgb(0xffd488)).mark({{31, 5}, {45, 5}}, 0.9, palette::vermilion);
	pen.mark({{31, 13}, {45, 13}}, 0.9, palette::vermilion).box(34, -2, 8, 3, shadow, 1).box(34, 18, 8, 3, shadow, 1);
}

void ratBody(Pen& pen)
{
	// The tail is drawn before the back, which covers its root at (28, 24).
	pen.canvas().brush({{28, 24}, {46, 30}, {44, 8}, {34, 2}}, {4, 3, 2, 0.6}, dark.lighter(0.14), 0.1);
	wisp(pen, {{-6, 36}, {10, 45}, {30, 42}}, 8);
	ink(pen, {{-20, 2}, {0, -14}, {24, -8}, {36, 14}, {30, 36}, {4, 40}, {-18, 36}, {-28, 20}});
	// One ear is drawn before the head and the other after it, so the head lies between them.
	ink(pen, {{-14, -12}, {-16, -32}, {-2, -38}, {6, -24}, {-2, -10}});
	ink(pen, {{-46, 14}, {-34, -2}, {-16, -12}, {0, -2}, {-2, 16}, {-20, 24}, {-38, 22}});
	ink(pen, {{-28, -6}, {-36, -22}, {-24, -32}, {-14, -20}, {-16, -8}});
	pen.mark({{-24, 36}, {-32, 42}}, 4, dark).mark({{14, 38}, {10, 45}}, 4, dark);
}

void ratFace(Pen& pen)
{
	eye(pen, -26, 4, 3.4, 3);
	// Sits on the tip of the snout, which ratBody puts at (-46, 14).
	pen.dot(-46, 13, 2.6, 2.2, palette::vermilion);
	pen.mark({{-38, 15}, {-48, 22}}, 0.9, rim).mark({{-38, 17}, {-44, 27}}, 0.9, rim);
	pen.line(1.4).shape({{-38, 20}, {-32, 20}, {-34, 28}}, palette::snow);
}

void crowBody(Pen& pen)
{
	ink(pen, {{4, -8}, {20, -34}, {46, -44}, {40, -26}, {46, -16}, {36, -8}, {40, 4}, {20, 10}});
	ink(pen, {{-8, -8}, {-20, -36}, {-44, -46}, {-38, -28}, {-46, -18}, {-34, -8}, {-38, 4}, {-18, 10}});
	// Body and head follow the wings and cover the places where they join.
	ink(pen, {{0, -24}, {-16, -8}, {-16, 16}, {-8, 32}, {-10, 45}, {0, 38}, {10, 45}, {8, 32}, {16, 16}, {16, -8}});
	ink(pen, {{0, -36}, {-13, -28}, {-11, -12}, {0, -8}, {11, -12}, {13, -28}});
	pen.mark({{-30, -28}, {-20, -6}}, 1.2, rim).mark({{30, -28}, {20, -6}}, 1.2, rim);
}

void crowFace(Pen& pen)
{
	pen.line(1.8).shape({{-5, -20}, {5, -20}, {0, -2}}, palette::gold);
	eye(pen, -6, -25, 2.6, 2.6);
	eye(pen, 6, -25, 2.6, 2.6);
	pen.line(1.6).disc(0, 12, 8, 8, palette::vermilion).mark({{-6, 12}, {6, 12}}, 1.2, ember);
}

void lanternBody(Pen& pen)
{
	pen.canvas().glow(0, 2, 48, ember.faded(0.5));
	wisp(pen, {{-8, 34}, {-20, 46}, {-36, 42}}, 8);
	wisp(pen, {{8, 34}, {16, 47}, {34, 46}}, 8);
	wisp(pen, {{0, 34}, {-4, 44}, {4, 50}}, 6);
	washed(pen, {{-16, -34}, {-31, -10}, {-30, 16}, {-14, 36}, {14, 36}, {30, 16}, {31, -10}, {16, -34}}, rgb(0xf6c068),
		rgb(0xc8602c));
	pen.canvas().glow(-6, -4, 24, rgb(0xfff0b0, 0.55));
	// The ribs follow the curve of the paper: y runs from -28 to 30, and half the width is about
	// 21.9 at the top, 31 near the middle and 20.2 at the bottom. The root needs y to stay within
	// 39.4 of zero; beyond that it is no number.
	for(int i = 0; i < 11; ++i)
	{
		const double y = -28 + i * 5.8;
		const double half = 31 * std::sqrt(1 - y * y / 1560);
		pen.mark({at(-half, y), at(0, y + 2.6), at(half, y)}, 0.9, rgb(0x7a2f18, 0.75));
	}
	// The paper is torn, and darkness looks out.
	pen.canvas().polygon(
		{{11, -31}, {19, -24}, {15, -18}, {25, -13}, {19, -8}, {27, -2}, {30, -12}, {24, -24}, {18, -32}});
	// The true keeps the outline of the tear, which the stroke on the next line still needs.
	pen.canvas().fill(dark, true);
	pen.canvas().stroke(palette::paper, 0.8);
	// The two caps come after the paper and cover its ends; the lower one also hides where the
	// wisps begin.
	washed(pen, {{-15, -42}, {15, -42}, {16, -34}, {-16, -34}}, shadow.lighter(0.2), dark);
	washed(pen, {{-16, 33}, {16, 33}, {14, 41}, {-14, 41}}, shadow.lighter(0.2), dark);
	pen.canvas().brush({{0, -42}, {3, -47}, {9, -49}}, {2.6, 2, 1}, palette::ink, 0.1);
}

void lanternFace(Pen& pen)
{
	pen.line(2)
		.disc(0, -7, 10, 9, palette::snow)
		.disc(0, -6, 4.5, 5.5, palette::vermilion)
		.dot(-1.5, -8, 1.4, 1.6, palette::snow);
	pen.blob({{-24, 8}, {0, 14}, {24, 8}, {16, 19}, {0, 22}, {-16, 19}}, rgb(0x3a0f14));
	// The tongue follows the mouth it hangs from and stays between x = -9 and 8, clear of the
	// teeth at -15 and 15. It ends at y = 45, below the lantern's lower cap.
	pen.blob({{-6, 16}, {-9, 32}, {-2, 45}, {8, 40}, {7, 16}}, rgb(0xd84a52))
		.mark({{0, 20}, {0, 36}}, 1.2, rgb(0x8a1f2c));
	for(const double x : {-15.0, 15.0})
	{
		pen.shape({at(x - 3, 10), at(x + 3, 10), at(x, 17)}, palette::snow);
	}
}

void paperBody(Pen& pen)
{
	wisp(pen, {{0, 32}, {-16, 44}, {-36, 45}}, 9);
	wisp(pen, {{4, 32}, {20, 42}, {38, 38}}, 7);
	// A single outline, run from the neck over the right sleeve, along the torn hem and back over
	// the left sleeve. The head is a second shape that meets it at y = -14.
	pen.line(1.6).shape(
		{{-7, -14}, {7, -14}, {30, -21}, {42, -26}, {40, -20}, {46, -15}, {41, -10}, {46, -5}, {16, 2}, {19, 20},
			{22, 34}, {14, 28}, {10, 37}, {4, 29}, {-2, 39}, {-7, 30}, {-14, 37}, {-16, 29}, {-22, 34}, {-19, 18},
			{-16, 2}, {-46, -5}, {-41, -10}, {-46, -15}, {-40, -20}, {-42, -26}, {-30, -21}},
		palette::paper);
	washed(pen, {{0, -45}, {-13, -38}, {-15, -26}, {-7, -14}, {7, -14}, {15, -26}, {13, -38}}, palette::snow,
		palette::paperShade);
	for(const double side : {-1.0, 1.0})
	{
		pen.mark({at(side * 38, -17), at(side * 14, -6), at(side * 9, 26)}, 0.9, rgb(0xb8a888));
		pen.mark({at(side * 12, -12), at(side * 15, 0)}, 0.9, rgb(0xb8a888));
		// Ink has crept up the paper from below and from the hands.
		pen.canvas().brush(
			{at(side * 18, 33), at(side * 13, 22), at(side * 12, 12)}, {7, 4, 0.5}, dark.faded(0.9), 0.5);
		// The three widths belong to the three points: the ink is 8 wide at the hand and thins to
		// 0.5 towards the body.
		pen.canvas().brush(
			{at(side * 44, -14), at(side * 34, -13), at(side * 26, -12)}, {8, 5, 0.5}, dark.faded(0.85), 0.6);
	}
	pen.canvas().brush({{0, 36}, {-2, 26}, {1, 17}}, {9, 5, 0.5}, dark.faded(0.9), 0.5);
}

void paperFace(Pen& pen)
{
	// Stands on the breast, not on the head, but is painted with the face so that it lies above
	// the ink on the paper.
	pen.canvas().text("呪", 0, 5, 17, palette::vermilion, Canvas::Face::Brush);
	pen.canvas().brush({{-9, -31}, {-4, -28}}, {1, 3.4}, palette::ink, 0);
	pen.canvas().brush({{9, -31}, {4, -28}}, {1, 3.4}, palette::ink, 0);
	pen.canvas().brush({{-7, -19}, {0, -22}, {7, -19}}, {1, 2.6, 1}, palette::ink, 0);
	pen.mark({{-6, -27}, {-7, -17}}, 1, palette::vermilion).mark({{6, -27}, {7, -17}}, 1, palette::vermilion);
}

void bellBody(Pen& pen)
{
	wisp(pen, {{-24, 36}, {-40, 46}, {-49, 38}}, 10);
	wisp(pen, {{24, 36}, {38, 47}, {49, 40}}, 10);
	ink(pen, {{-24, -4}, {-42, 2}, {-48, 22}, {-40, 40}, {-30, 34}, {-34, 20}, {-26, 12}});
	ink(pen, {{24, -4}, {42, 2}, {48, 22}, {40, 40}, {30, 34}, {34, 20}, {26, 12}});
	ink(pen, {{-10, -34}, {-26, -40}, {-30, -49}, {-20, -47}, {-6, -40}});
	ink(pen, {{10, -34}, {26, -40}, {30, -49}, {20, -47}, {6, -40}});
	// The bell covers the inner ends of the arms and horns drawn before it.
	washed(pen,
		{{-16, -36}, {-26, -16}, {-32, 32}, {-16, 40}, {0, 42}, {16, 40}, {32, 32}, {26, -16}, {16, -36}, {0, -40}},
		rgb(0x6d9686), rgb(0x2b473f));
	pen.mark({{-27, -10}, {0, -5}, {27, -10}}, 1.8, rgb(0x1f352f))
		.mark({{-31, 24}, {0, 31}, {31, 24}}, 1.8, rgb(0x1f352f));
	// Eight studs in two rows of four. The remainder gives x = -16, -10, 10 and 16, and the gap in
	// the middle is left for the writing in bellFace. i / 4 is a whole number, 0 or 1, and has to
	// be taken before the multiplication, so the rows lie at y = -27 and -19.
	for(int i = 0; i < 8; ++i)
	{
		pen.dot((i % 4 - 1.5) * 6 + (i % 4 < 2 ? -7 : 7), -27 + i / 4 * 8, 1.8, 1.8, palette::ink);
	}
}

void bellFace(Pen& pen)
{
	eye(pen, -11, 3, 5, 3.4);
	eye(pen, 11, 3, 5, 3.4);
	pen.line(1.8).blob({{-18, 13}, {0, 16}, {18, 13}, {12, 25}, {0, 28}, {-12, 25}}, rgb(0x14090e));
	// Each tooth is 6 wide, so neighbours stay at least 1 apart.
	for(const double x : {-11.0, -4.0, 4.0, 11.0})
	{
		pen.shape({at(x - 3, 14), at(x + 3, 14), at(x, 21)}, ember);
	}
	pen.canvas().column("十三", 0, -23, 9, ember, Canvas::Face::Brush, palette::ink, 1);
}

// The breath is the same for all.
void smoke(Pen& pen)
{
	// The third value is the radius of a glow. The soft clouds come first, and the two thin
	// streaks lie on top of them.
	for(const auto& [x, y, size] : Poses{{-16, 14, 22}, {14, 4, 26}, {-4, -18, 18}, {24, -22, 12}, {-26, -12, 10}})
	{
		pen.canvas().glow(x, y, size, rgb(0x3a2a58, 0.6));
	}
	pen.canvas().brush({{-14, 30}, {-24, 8}, {-8, -8}, {-16, -34}}, {1, 4, 3, 0.5}, rim.faded(0.5), 0.5);
	pen.canvas().brush({{16, 26}, {26, 4}, {10, -14}, {20, -38}}, {1, 4, 3, 0.5}, rim.faded(0.5), 0.5);
}

// A further row also needs a higher count in the type, or the table won't compile.
constexpr std::array<Spirit, 7> spirits{{
	{"kagebosi", boyBody<false>, boyFace},
	{"kagebosi_aisatsu", boyBody<true>, boyFace},
	{"kagenezumi", ratBody, ratFace},
	{"kagegarasu", crowBody, crowFace},
	{"chochin", lanternBody, lanternFace},
	{"hitogata", paperBody, paperFace},
	{"kanenushi", bellBody, bellFace},
}};

// The first family that knows the name wins, so a name used twice is taken from the earlier one.
// The result points into the family's own table and not into the span, which is gone after the
// loop; it is null when nobody has the name.
const Spirit* spiritOf(std::string_view name)
{
	for(const std::span<const Spirit> family : {std::span<const Spirit>(spirits), laterSpirits(), pastSpirits(),
			capitalSpirits(), warSpirits(), dawnSpirits()})
		if(const auto found = std::ranges::find(family, name, &Spirit::name); found != family.end())
			return &*found;
	return nullptr;
}

// Gives the name back when no family knows it, and an empty text when one does. It asks spiritOf
// just as the painter does, so the two can't disagree.
std::string_view unknownSpirit(const Arguments& arguments)
{
	return spiritOf(arguments.word(0)) ? std::string_view() : arguments.word(0);
}

// A pale light behind everything drawn so far, so that a shadow stands out from the dusk.
void addHalo(Canvas& canvas)
{
	// Keeps the sharp picture aside, in the same size and scale so that it fits when laid back.
	// The canvas itself is then dyed and blurred into the halo, and the figure must return last or
	// it would be blurred as well.
	Canvas figure(canvas.width(), canvas.height(), canvas.scale());
	ui::lay(figure, canvas);
	ui::dye(canvas, rim, rgb(0xc05a78));
	ui::soften(canvas, 5);
	ui::lay(canvas, figure);
}

// shadow-spirit NAME PART…
void spiritPainter(Canvas& canvas, const Arguments& arguments)
{
	const Spirit* spirit = spiritOf(arguments.word(0));
	// Nothing is drawn for an unknown name. Leaving before cairo_save keeps save and restore in
	// pairs.
	if(!spirit)
	{
		return;
	}
	// The shorter side measures 106 units, 53 to each side of the middle, and the figures stay
	// within about 50. On a canvas of 212 × 300 the scale is 2, and x = -46 lands at 106 - 92 =
	// 14.
	const double scale = std::min(canvas.width(), canvas.height()) / 106;
	cairo_save(canvas.cairo());
	cairo_translate(canvas.cairo(), canvas.width() / 2, canvas.height() / 2);
	cairo_scale(canvas.cairo(), scale, scale);
	cairo_set_line_join(canvas.cairo(), CAIRO_LINE_JOIN_ROUND);
	Pen pen(canvas, 2);
	// Word 0 is the name, so the parts start at 1. Each is painted over those before it.
	for(size_t i = 1; i < arguments.count(); ++i)
	{
		const std::string_view part = arguments.word(i);
		// Every word other than "body" and "face" brings smoke.
		part == "body" ? spirit->body(pen) : part == "face" ? spirit->face(pen) : smoke(pen);
	}
	cairo_restore(canvas.cairo());
	// Only a picture that begins with the body gets the halo. It comes after all the parts, so
	// "body face" has one light around both, while a face or smoke painted alone stays without.
	if(arguments.word(1) == "body")
	{
		addHalo(canvas);
	}
}

// The third entry checks the name with the same arguments that the painter gets.
constexpr PainterRow painters[] = {{"shadow-spirit", spiritPainter, unknownSpirit}};

}

std::span<const PainterRow> enemyPainters()
{
	return painters;
}

}
