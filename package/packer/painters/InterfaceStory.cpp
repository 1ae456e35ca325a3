/*
 * Paints the pictures of the story scenes, from the window's ground and edges to name plates,
 * answers, comic marks and doors. A painter measures its canvas, reads its variant from the
 * arguments and lays its layers from back to front. The comic marks have a table of their own:
 * emotion looks a name up there, scales the canvas to a square of 100 units and lets the entry
 * draw, while unknownEmotion uses the same lookup to report a wrong name. `rows` ties the names to
 * the painters, and storyPainters hands that table out.
 */
#include "InterfaceFamilies.h"
#include "InterfaceStroke.h"
#include "InterfaceSymbols.h"

#include <array>

namespace ui {
namespace {

// The pattern behind the story's text; light, because each speaker tints it: `story-ground`.
void storyGround(Canvas& canvas, const Arguments&)
{
	const double h = canvas.height();
	waves(canvas, 44, palette::snow, 1);
	// This stands between the waves and the blossoms, so it thins the waves and leaves the
	// blossoms at their own 0.16. The share grows from nothing at the top towards the lower edge.
	fade(canvas, [&](double x, double y) {
		const double wander = 0.35 + 0.65 * noise(x / 80, y / 60, 4);
		return 0.34 * wander * smooth(0, h, y);
	});
	for(int i = 0; i < 9; ++i)
	{
		const double x = canvas.width() * (0.08 + 0.84 * canvas.random());
		const double y = h * (0.35 + 0.6 * canvas.random());
		blossom(canvas, x, y, 5 + 7 * canvas.random(), palette::snow.faded(0.16), canvas.random() * 2);
	}
}

// The upper or lower edge of the story's window: `story-edge up|bottom`.
void storyEdge(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	// Any other word gives the lower edge.
	if(arguments.word(0) == "up")
	{
		// The brushed band starts 8 above this line and is 18 high, so both gold threads lie on
		// it. Band and threads run past the sides, which keeps their ends out of the picture.
		const double line = h * 0.55;
		drawStroke(canvas,
			{.left = -6,
				.top = line - 8,
				.width = w + 12,
				.height = 18,
				.dryness = 0.25,
				.openStart = true,
				.openEnd = true,
				.seed = 3},
			rgb(0x1a0606));
		for(const double y : {line, line + 3.4})
		{
			cairo_move_to(canvas.cairo(), -4, y);
			cairo_line_to(canvas.cairo(), w + 4, y);
			// The second thread, 3.4 further down, is the thinner one.
			goldThread(canvas, y > line ? 0.6 : 1.5);
		}
		return;
	}
	canvas.rectangle(-4, h * 0.45, w + 8, h);
	canvas.fillVertical(rgb(0x6a1c16), lacquer);
	cairo_move_to(canvas.cairo(), -4, h * 0.45);
	cairo_line_to(canvas.cairo(), w + 4, h * 0.45);
	goldThread(canvas, 1.3);
	CanvasState state(canvas);
	canvas.rectangle(0, h * 0.52, w, h * 0.48);
	// waves covers whatever the clip leaves open, so this keeps it below the gold line. Clipping
	// also uses up the rectangle, which would otherwise be stroked with the waves.
	cairo_clip(canvas.cairo());
	waves(canvas, 16, goldLight.faded(0.25), 0.5);
}

// The plate of the speaker's name, and the light on it that takes the speaker's colour: `speaker-plate [light]`.
void speakerPlate(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	// A plate that runs out at the left and ends in a point at the right: with a width of 200 the
	// corners are at 182 and the point at 195. Plate, shadow and light share these points and so
	// fit on each other exactly.
	const std::vector<Vec2> shape{
		{-4, 6}, {float(w - 18), 6}, {float(w - 5), float(h / 2)}, {float(w - 18), float(h - 5)}, {-4, float(h - 5)}};
	if(arguments.word(0) == "light")
	{
		canvas.polygon(shape);
		canvas.fillHorizontal(rgb(0xffffff, 0.92), rgb(0xffffff, 0.5));
		return;
	}
	drawSoft(
		canvas, 1.6,
		[&](Canvas& layer) {
			layer.polygon(shape);
			layer.fill(rgb(0));
		},
		0.8);
	canvas.polygon(shape);
	canvas.fillVertical(rgb(0xfffaf0), palette::paperShade);
	// Filling has ended the path, so the thread needs it again.
	canvas.polygon(shape);
	goldThread(canvas, 1.7);
}

// Whether the pages turn by themselves: `auto-page on|off`. The picture's right edge lies outside the screen.
void autoPage(Canvas& canvas, const Arguments& arguments)
{
	const bool on = arguments.word(0) == "on";
	const double half = canvas.width() / 2;
	// Half the width also serves as the height of the centre, so the picture is taken to be
	// square. At a width of 100 the jewel has its centre at 43 and reaches from 2 to 84.
	const double x = half * 0.86;
	jewel(canvas, x, half, half * 0.82, on ? rgb(0x2d7d4d) : rgb(0x3b3440));
	canvas.text("自動", x, half, half * 0.64, on ? palette::snow : rgb(0xb0a8b0), Canvas::Face::Mincho,
		palette::ink.faded(0.8), half * 0.07);
}

// Opens the settings, on the window's lower edge.
void settingsPlate(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	notchedRectangle(canvas, 1, 1, w - 2, h - 2, 4);
	canvas.fillVertical(rgb(0x5a2018), lacquer);
	// The fill above has used up the outline, so it is set anew for the thread.
	notchedRectangle(canvas, 1, 1, w - 2, h - 2, 4);
	goldThread(canvas, 1.2);
	canvas.text("設定", w / 2, h / 2, h * 0.62, palette::snow, Canvas::Face::Mincho, palette::ink.faded(0.8), 1);
}

// An answer to choose: a paper strip between two brushed lines.
void choice(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	notchedRectangle(canvas, 4, 4, w - 8, h - 8, 8);
	canvas.fillVertical(rgb(0xfffaf0), palette::paperShade);
	{
		// The block ends the clip before the gold thread is drawn. Under the clip the outer half
		// of the thread would be cut away.
		CanvasState state(canvas);
		notchedRectangle(canvas, 4, 4, w - 8, h - 8, 8);
		cairo_clip(canvas.cairo());
		waves(canvas, 28, palette::gold.faded(0.2), 0.7);
	}
	notchedRectangle(canvas, 4, 4, w - 8, h - 8, 8);
	goldThread(canvas, 1.6);
	for(const double x : {15.0, w - 15.0})
	{
		blossom(canvas, x, h / 2, 6.5, palette::vermilion.lighter(0.2));
	}
}

// The windows in which speakers look into the scene. `cut-window kind=side|centre|outside [round] part=shape|frame
// [flip=yes]`: the shape is cut out and blackened by the game, the frame lies on it.
void cutWindow(Canvas& canvas, const Arguments& arguments)
{
	// The width stands for both directions, so the picture is taken to be square.
	const double s = canvas.width();
	const std::string_view kind = arguments.named("kind", "side");
	CanvasState state(canvas);
	if(arguments.named("flip") == "yes")
	{
		// Moving by s and then mirroring sends x to s - x, so the flipped picture covers the same
		// square.
		cairo_translate(canvas.cairo(), s, 0);
		cairo_scale(canvas.cairo(), -1, 1);
	}
	// Only sets the path, moved inward by `inset`, and paints nothing. Shape and frame both use
	// it, which is why the frame fits the cut-out.
	auto outline = [&](double inset) {
		const auto i = static_cast<float>(inset);
		// The points hold floats, and a braced list does not accept a double variable for them
		// without a cast.
		const auto f = static_cast<float>(s);
		// Besides the words named above, `face` gives a circle and `light` a rounded square. Any
		// other word falls through to the slanted window.
		if(kind == "centre")
		{
			notchedRectangle(canvas, 5 + inset, 5 + inset, s - 10 - 2 * inset, s - 10 - 2 * inset, s * 0.08);
		}
		else if(kind == "outside")
		{
			// Runs out of the screen at the left.
			canvas.polygon({{-8, 5 + i}, {f * 0.86f - i, 5 + i}, {f * 0.97f - i, f * 0.5f}, {f * 0.86f - i, f - 5 - i},
				{-8, f - 5 - i}});
		}
		else if(kind == "face")
		{
			canvas.ellipse(s / 2, s / 2, s * 0.465 - inset, s * 0.465 - inset);
		}
		else if(kind == "light")
		{
			canvas.rectangle(6 + inset, 6 + inset, s - 12 - 2 * inset, s - 12 - 2 * inset, s * 0.12);
		}
		else
		{
			// The blunt corners move sideways by 0.8 of the inset and the sharp ones by 1.2,
			// because a sharp corner has to go further for the sides to keep about the same
			// distance from the outer outline.
			canvas.polygon({{f * 0.17f + i * 0.8f, 5 + i}, {f - 5 - i * 1.2f, 5 + i}, {f * 0.83f - i * 0.8f, f - 5 - i},
				{5 + i * 1.2f, f - 5 - i}});
		}
	};
	// Without a `part` the shape is drawn.
	if(arguments.named("part", "shape") == "shape")
	{
		outline(0);
		canvas.fill(palette::snow);
		return;
	}
	// Each stroke ends the path, so the outline is set before every layer. With s = 200 the dark
	// border is 5.2 wide, the gold on it 2, and the fine inner line lies 4.8 further in, just
	// clear of the dark.
	outline(0);
	canvas.stroke(rgb(0x1a0606), s * 0.026);
	outline(0);
	goldThread(canvas, s * 0.01);
	outline(s * 0.024);
	canvas.stroke(goldLight.faded(0.7), s * 0.004);
}

// What comic marks are made of: in colour with a white rim, each in a square of 100.
void rimmed(Canvas& canvas, Paint paint, double width = 9)
{
	// Strokes lie half inside the outline, and the fill at the end covers that half. With width 9
	// the white reaches 6 outward and the ink 2.7, which leaves a white rim of 3.3. The order must
	// stay, and the first two calls must keep the path.
	canvas.stroke(palette::snow, width + 3, true);
	canvas.stroke(palette::ink, width * 0.6, true);
	canvas.fill(paint);
}

// The drop is drawn around the origin, from -30 at its tip to 27 at its foot, so it turns and
// grows about (x, y).
void sweatDrop(Canvas& canvas, double x, double y, double size, double turn)
{
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), x, y);
	cairo_rotate(canvas.cairo(), turn);
	cairo_scale(canvas.cairo(), size, size);
	canvas.curve({{0, -30}, {14, 4}, {10, 22}, {0, 27}, {-10, 22}, {-14, 4}}, true);
	// The scale also widens strokes, and dividing by the size undoes this: at 0.8 the width is
	// 8.75, which comes out as 7 again. The ink therefore looks equally strong on small and large
	// drops.
	rimmed(canvas, rgb(0x6fc3ea), 7 / size);
	canvas.ellipse(-4, 12, 3, 6);
	canvas.fill(palette::snow);
}

void markLetter(Canvas& canvas, std::string_view text, double x, double y, double size, Paint paint, double turn)
{
	CanvasState state(canvas);
	cairo_translate(canvas.cairo(), x, y);
	cairo_rotate(canvas.cairo(), turn);
	// The widest edge goes first and the bare letter last. In another order the white would cover
	// the ink.
	canvas.text(text, 0, 0, size, paint, Canvas::Face::Gothic, palette::snow, size * 0.13);
	canvas.text(text, 0, 0, size, paint, Canvas::Face::Gothic, palette::ink, size * 0.05);
	canvas.text(text, 0, 0, size, paint, Canvas::Face::Gothic);
}

// Three dashes that fly apart, or three breaths that fall.
void threeDashes(Canvas& canvas, bool flyApart)
{
	for(int i = -1; i <= 1; ++i)
	{
		CanvasState state(canvas);
		// The pivot from which the dashes spread: near the lower edge when they fly up, near the
		// upper edge when they fall. The middle dash then covers about y 44 to 10 or 34 to 80.
		cairo_translate(canvas.cairo(), 50, flyApart ? 88 : 14);
		cairo_rotate(canvas.cairo(), i * (flyApart ? 0.6 : 0.45));
		const float from = flyApart ? -44 : 20;
		const float to = flyApart ? -78 : 66;
		// The sign follows the direction of the dash, so the white layer is longer at both ends:
		// -44 to -78 becomes -38 to -84, and 20 to 66 becomes 14 to 72.
		const float beyond = flyApart ? 6 : -6;
		canvas.brush({{0, from + beyond}, {0, (from + to) / 2}, {0, to - beyond}}, {22, 28, 18}, palette::snow, 0);
		canvas.brush({{0, from}, {0, (from + to) / 2}, {0, to}}, {15, 19, 11}, palette::ink, 0);
		canvas.brush({{0, from - (flyApart ? 2 : -2)}, {0, (from + to) / 2}, {0, to + (flyApart ? 4 : -4)}}, {8, 12, 4},
			flyApart ? rgb(0xf0b429) : rgb(0x8a92b8), 0);
	}
}

void angryVeins(Canvas& canvas)
{
	// The colours are the outer loop, so the white of all four veins lies down before any ink.
	// Vein by vein, the white of one could cover the ink of its neighbour.
	for(const auto& [paint, width] :
		{std::pair{palette::snow, 20.0}, std::pair{palette::ink, 13.0}, std::pair{rgb(0xdd3322), 7.0}})
		for(int i = 0; i < 4; ++i)
		{
			CanvasState state(canvas);
			cairo_translate(canvas.cairo(), 50, 50);
			cairo_rotate(canvas.cairo(), i * pi / 2);
			canvas.curve({{11, -42}, {13, -18}, {18, -13}, {42, -11}});
			canvas.stroke(paint, width);
		}
}

void tangle(Canvas& canvas)
{
	for(const auto& [paint, width] : {std::pair{palette::snow, 15.0}, std::pair{palette::ink, 6.0}})
	{
		// The whole tangle is one curve, stroked twice. Its white lies under all of its ink, so
		// the loops cross without gaps, and 4.5 of white remains on either side.
		canvas.curve({{14, 60}, {30, 26}, {44, 66}, {30, 72}, {40, 30}, {60, 26}, {66, 70}, {50, 70}, {60, 36},
			{80, 30}, {88, 58}});
		canvas.stroke(paint, width);
	}
}

// One comic mark: the word that selects it and the function that draws it in the square of 100
// units. `draw` is a plain function pointer, so a lambda used here cannot capture anything.
struct Emotion
{
	std::string_view name;
	void (*draw)(Canvas& canvas) = nullptr;
};

// A new mark needs an entry here and nothing else, because the painter and the check of names both
// search this table. Of two equal names the first would win.
constexpr std::array emotions = {
	Emotion{"aseri",
		[](Canvas& canvas) {
			sweatDrop(canvas, 25, 52, 0.8, -0.5);
			sweatDrop(canvas, 50, 40, 0.9, 0);
			sweatDrop(canvas, 75, 52, 0.8, 0.5);
		}},
	Emotion{"ase", [](Canvas& canvas) { sweatDrop(canvas, 50, 50, 1.45, 0.15); }},
	Emotion{"bikkuri", [](Canvas& canvas) { markLetter(canvas, "！", 50, 50, 88, rgb(0xe8452f), 0.12); }},
	Emotion{"hatena", [](Canvas& canvas) { markLetter(canvas, "？", 50, 50, 88, rgb(0x3c78d0), 0.1); }},
	Emotion{"notice", [](Canvas& canvas) { threeDashes(canvas, true); }},
	Emotion{"exhaust", [](Canvas& canvas) { threeDashes(canvas, false); }},
	Emotion{"angry", angryVeins},
	Emotion{"kusha", tangle},
	Emotion{"zzz",
		[](Canvas& canvas) {
			// The letters climb to the right and grow from 32 to 42.
			markLetter(canvas, "Ｚ", 24, 74, 32, rgb(0x5a78c8), -0.2);
			markLetter(canvas, "Ｚ", 46, 50, 36, rgb(0x5a78c8), 0);
			markLetter(canvas, "Ｚ", 70, 28, 42, rgb(0x5a78c8), 0.15);
		}},
	Emotion{"hirameki",
		[](Canvas& canvas) {
			canvas.polygon({{58, 4}, {22, 54}, {46, 54}, {36, 96}, {80, 40}, {54, 40}});
			rimmed(canvas, rgb(0xffd84a));
		}},
	Emotion{"onpu",
		[](Canvas& canvas) {
			// Head, stem and flag gather in one path. The single fill in rimmed then covers the
			// rims that would show where they overlap.
			canvas.ellipse(32, 76, 17, 13);
			canvas.rectangle(42, 16, 7, 62, 2);
			canvas.polygon({{42, 12}, {82, 24}, {82, 42}, {46, 32}});
			rimmed(canvas, rgb(0xe8609a));
		}},
};

// Gives null for a name that is not in the table; otherwise the pointer leads into the constant
// table and stays valid.
const Emotion* emotionOf(const Arguments& arguments)
{
	const auto* found = std::ranges::find(emotions, arguments.word(0), &Emotion::name);
	return found == emotions.end() ? nullptr : found;
}

// `emotion NAME`
void emotion(Canvas& canvas, const Arguments& arguments)
{
	CanvasState state(canvas);
	// Both directions use the width, so a mark keeps its proportions: at a width of 50 the scale
	// is 0.5. A name without a mark leaves the canvas untouched.
	cairo_scale(canvas.cairo(), canvas.width() / 100, canvas.width() / 100);
	if(const Emotion* mark = emotionOf(arguments))
		mark->draw(canvas);
}

// An empty result means that the name is known; otherwise the word itself comes back.
std::string_view unknownEmotion(const Arguments& arguments)
{
	return emotionOf(arguments) ? std::string_view() : arguments.word(0);
}

// The slanted window of brush cut-ins: `cut-in shape|lines [flip=yes]`.
void cutIn(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	if(arguments.word(0) == "shape")
	{
		const bool flip = arguments.named("flip") == "yes";
		shade(canvas, [&](double x, double y) {
			// Distance from the full side, so flipping moves the ragged end to the left.
			const double along = flip ? w - x : x;
			// The end wavers with the noise and slants: 100 further down it lies 15 further back.
			// The bounds of its smooth step are given in reverse, so the picture is full before
			// the end and empty after it.
			const double end = w * 0.9 + 26 * noise(y / 3.2, 1, 5) - 0.15 * y;
			const double edge = 10 + 2 * noise(x / 8, 3, 4);
			return palette::snow.faded(
				smooth(edge - 0.4, edge + 0.4, std::min(y, h - y)) * smooth(end + 0.7, end - 0.7, along));
		});
		return;
	}
	// The strokes are 18 high, so both stay 1 away from the edge. The seed comes from y, which
	// gives the two lines different hairs.
	for(const double y : {1.0, h - 19.0})
	{
		drawStroke(canvas,
			{.left = -4,
				.top = y,
				.width = w * 0.99,
				.height = 18,
				.dryness = 0.4,
				.openStart = true,
				.seed = static_cast<unsigned>(y)},
			rgb(0x120608));
	}
}

// One of the two sliding doors that close before a conjuring: a pine and the moon on gold leaf. The handle is at the
// right, where the doors meet.
void slidingDoor(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	shade(canvas, [](double x, double y) {
		// Rounding down gives one value to each square of 28, which makes the single sheets of
		// leaf; the cloud adds finer change within them.
		const double leaf = noise(std::floor(x / 28), std::floor(y / 28), 3) * 0.5 + cloud(x / 30, y / 30, 5) * 0.5;
		return rgb(0xe8bf62).mixed(rgb(0xb9822c), smooth(0.25, 0.85, leaf));
	});
	canvas.ellipse(w * 0.66, h * 0.2, w * 0.2, w * 0.2);
	canvas.fillVertical(rgb(0xfffbe8), rgb(0xf6dfa8));
	for(const double y : {0.13, 0.31, 0.56})
	{
		// The horizontal place follows from the height: 0.13 goes to 0.2, 0.31 to 0.85 and 0.56 to
		// 0.12, so the clouds change sides.
		cloudBank(canvas, w * (y < 0.2 ? 0.2 : y < 0.5 ? 0.85 : 0.12), h * y, w * 0.7, h * 0.07, rgb(0xfff0c4, 0.75));
	}
	const auto fw = static_cast<float>(w);
	const auto fh = static_cast<float>(h);
	// The trunk starts below the lower edge, which hides its blunt foot, and thins from 30 to 3.
	canvas.brush({{fw * 0.2f, fh * 1.02f}, {fw * 0.34f, fh * 0.78f}, {fw * 0.22f, fh * 0.6f}, {fw * 0.5f, fh * 0.44f},
					 {fw * 0.78f, fh * 0.4f}},
		{30, 22, 16, 11, 3}, rgb(0x4a2c22), 0.5);
	canvas.brush(
		{{fw * 0.28f, fh * 0.7f}, {fw * 0.56f, fh * 0.67f}, {fw * 0.84f, fh * 0.7f}}, {12, 8, 2}, rgb(0x4a2c22), 0.5);
	struct Crown
	{
		double x = 0;
		double y = 0;
		double size = 0;
	};
	// Places are shares of the door's width and height, sizes are shares of its width.
	constexpr std::array crowns{Crown{0.2, 0.5, 0.5}, Crown{0.52, 0.41, 0.56}, Crown{0.82, 0.385, 0.36},
		Crown{0.62, 0.65, 0.46}, Crown{0.86, 0.69, 0.3}, Crown{0.14, 0.74, 0.34}};
	for(const Crown& crown : crowns)
	{
		const double reach = w * crown.size / 2;
		for(int i = 0; i < 5; ++i)
		{
			// Five overlapping ellipses make a crown. The middle one is the highest and the outer
			// two hang 0.16 of the reach lower. They are filled together, outside this loop, so
			// one gradient shades the whole crown.
			canvas.ellipse(w * crown.x + (i - 2) * reach * 0.4, h * crown.y + std::abs(i - 2) * reach * 0.08,
				reach * 0.34, reach * 0.26);
		}
		canvas.fillVertical(rgb(0x5c8a54), rgb(0x254a38));
	}
	// The stroke is 6 wide and centred 3 inside the edge, so the dark frame fills the outermost 6
	// units and the gold thread follows at 7.
	canvas.rectangle(3, 3, w - 6, h - 6);
	canvas.stroke(rgb(0x2a0f10), 6);
	canvas.rectangle(7, 7, w - 14, h - 14);
	goldThread(canvas, 1);
	// The handle comes last, so that it lies over the pine and the frame.
	canvas.ellipse(w - 20, h * 0.52, 7, 10);
	canvas.fillVertical(rgb(0x2a0f10), rgb(0x7a2a22));
	canvas.ellipse(w - 20, h * 0.52, 7, 10);
	goldThread(canvas, 1.6);
}

// The name is the word that selects a painter. The row of `emotion` also carries a check, since
// its argument must be found in a table.
constexpr std::array rows{
	PainterRow{"story-ground", storyGround},
	PainterRow{"story-edge", storyEdge},
	PainterRow{"speaker-plate", speakerPlate},
	PainterRow{"auto-page", autoPage},
	PainterRow{"settings-plate", settingsPlate},
	PainterRow{"choice", choice},
	PainterRow{"cut-window", cutWindow},
	PainterRow{"emotion", within<emotion>, unknownEmotion},
	PainterRow{"cut-in", cutIn},
	PainterRow{"sliding-door", slidingDoor},
};

}

// The span points at a constant table that lives as long as the program, so callers may keep it.
std::span<const PainterRow> storyPainters()
{
	return rows;
}

}
