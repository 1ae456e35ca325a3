/*
 * Paints the explaining pictures: lessons in steps or ready scenes, a greeting page and tall slips
 * with a place. `tutorialPainters` hands out a table whose rows pair a name with a function that
 * takes a canvas and its arguments. `lesson` splits its arguments into lines and steps, then
 * either draws the steps or calls a scene from a second table. The scenes build on `piece`, which
 * runs another painter by name on a small canvas and lays the result down. All of them share the
 * canvas's current path, clip and transformation, so changes to the last two are held in a
 * `CanvasState` scope that ends before later drawing.
 */
#include "InterfaceFamilies.h"
#include "InterfaceStroke.h"
#include "InterfaceSymbols.h"
#include "Painters.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <string>
#include <vector>

namespace ui {
namespace {

// Cuts a text at every separator and keeps empty parts, so "a;;b" gives three parts and an empty
// text gives one empty part. Callers rely on the result never being empty: `lesson` divides by its
// size and reads its first part unchecked.
std::vector<std::string> parted(std::string_view text, char separator)
{
	// Starts with one empty part, so that `back()` is valid from the first letter on.
	std::vector<std::string> parts(1);
	// Goes byte by byte. In UTF-8 an ASCII separator never occurs inside a longer character, so
	// Japanese words stay whole.
	for(const char letter : text)
	{
		if(letter == separator)
		{
			parts.emplace_back();
			continue;
		}
		parts.back() += letter;
	}
	return parts;
}

// One step of an explanation: a round window with a symbol, its word below.
void step(Canvas& canvas, const std::string& picture, const std::string& word, double x, double y, double size)
{
	// `x` and `y` are the middle of the window and `size` is its diameter; the word lies outside
	// of that, 12 points below the rim.
	const double radius = size / 2;
	canvas.ellipse(x, y, radius, radius);
	canvas.fillRadial(rgb(0xfff6df), rgb(0xd8b98a));
	// The circle is laid a second time because the fill has used up the path.
	canvas.ellipse(x, y, radius, radius);
	goldThread(canvas, size * 0.045);
	if(picture.starts_with("@"))
	{
		// A single large word in place of a symbol.
		canvas.text(
			picture.substr(1), x, y, size * 0.6, palette::vermilion, Canvas::Face::Brush, palette::ink, size * 0.012);
	}
	else
	{
		symbol(canvas, picture, x, y, size * 0.72);
	}
	// Japanese letters take three bytes each in UTF-8, so a third of the bytes is the number of
	// letters. The lower bound of 1 keeps the division below from meeting zero when the word is
	// empty.
	const double letters = std::max(1.0, double(word.size()) / 3);
	// Long words shrink to about 1.25 times the window's width. With a size of 60, four letters
	// would get 18.75 and are held at 14, while eight letters get 9.4.
	const double written = std::min(14.0, size * 1.25 / letters);
	canvas.text(word, x, y + radius + 12, written, goldLight, Canvas::Face::Mincho);
}

// --- Scenes made of what the game itself shows, around the middle of the canvas's upper part

Vec2 at(double x, double y)
{
	// `Vec2` holds floats, and braces refuse to narrow a double that is no constant, so computed
	// places come through here.
	return {static_cast<float>(x), static_cast<float>(y)};
}

// Another painter's picture, as wide as told. White ones take the colour that the game gives them.
void piece(Canvas& canvas, std::string_view painter, std::vector<std::string> words, Vec2 middle, Vec2 size,
	double width, Paint tint = palette::snow)
{
	// `size` is the canvas that the other painter works on, `width` the room that the picture
	// takes here. The height follows in proportion: 200 by 200 at a width of 116 gives a factor of
	// 0.58.
	const double factor = width / size.x;
	// The part keeps its own measures in points, but its resolution is multiplied by the factor.
	// When it is shrunk below, its pixels match those of the target instead of being sampled anew.
	Canvas part(size.x, size.y, canvas.scale() * factor);
	// The result of the search is used at once, so the name has to be one that `findPainter`
	// knows.
	findPainter(painter)->paint(part, Arguments(std::move(words)));
	eachPixel(part, [&](uint32_t& pixel, double, double) {
		const auto tinted = [&](int shift, double share) {
			// Takes one colour channel out of the pixel, multiplies it by the tint's share, rounds
			// it and puts it back in its place. White under a tint of 0xdc3200 turns from 255,
			// 255, 255 into 220, 50, 0.
			return static_cast<uint32_t>((pixel >> shift & 255) * share + 0.5) << shift;
		};
		// The alpha byte is kept as it is, so a tint changes the colour but not the shape or its
		// soft edges.
		pixel = (pixel & 0xff000000) | tinted(16, tint.red) | tinted(8, tint.green) | tinted(0, tint.blue);
	});
	CanvasState state(canvas);
	// Moves the origin to the picture's top left corner before scaling; in the other order the
	// offset would shrink as well.
	cairo_translate(canvas.cairo(), middle.x - width / 2, middle.y - size.y * factor / 2);
	cairo_scale(canvas.cairo(), factor, factor);
	lay(canvas, part);
}

// A character's head in a round, gold-rimmed window. The portrait is drawn between the ground and
// the rim, so that the rim lies on top.
void face(Canvas& canvas, const std::string& name, Vec2 middle, double size)
{
	canvas.ellipse(middle.x, middle.y, size / 2, size / 2);
	canvas.fillRadial(rgb(0xfff6df), rgb(0xd8b98a));
	{
		// The clip is a little smaller than the window. It is needed because the portrait is
		// higher than the circle: at a size of 50 it is 46 wide and about 52 high. The scope ends
		// before the rim is drawn, which would otherwise be cut too.
		CanvasState state(canvas);
		canvas.ellipse(middle.x, middle.y, size / 2 - 0.6, size / 2 - 0.6);
		cairo_clip(canvas.cairo());
		piece(canvas, "character-head", {name}, middle, {220, 250}, size * 0.92);
	}
	canvas.ellipse(middle.x, middle.y, size / 2, size / 2);
	goldThread(canvas, size * 0.045);
}

// A brush arrow from one place to another. The two places must differ, since the direction is
// divided by their distance.
void arrow(Canvas& canvas, Vec2 from, Vec2 to)
{
	const double length = std::hypot(to.x - from.x, to.y - from.y);
	// The direction with a length of 7 points. The head's two strokes start 7 back from the tip
	// and 7 to either side: for an arrow to the right that ends at (50, 0), at (43, 7) and (43,
	// -7).
	const Vec2 way = at((to.x - from.x) / length * 7, (to.y - from.y) / length * 7);
	const Paint red = palette::vermilion.lighter(0.2);
	canvas.brush(
		{at(from.x, from.y), at((from.x + to.x) / 2, (from.y + to.y) / 2), at(to.x, to.y)}, {3, 5, 4}, red, 0.2);
	canvas.brush({at(to.x - way.x - way.y, to.y - way.y + way.x), at(to.x, to.y),
					 at(to.x - way.x + way.y, to.y - way.y - way.x)},
		{2, 4, 2}, red, 0.1);
}

// A round window with a written word instead of a symbol: the "@" makes `step` write it, and the
// empty second word leaves the place below blank.
void seal(Canvas& canvas, const std::string& word, Vec2 middle, double size)
{
	step(canvas, "@" + word, "", middle.x, middle.y, size);
}

// The reel with its needle, and who stops it.
void reelScene(Canvas& canvas, Vec2 middle)
{
	// Five faces stand against ten words, so each face belongs to two neighbouring fields of the
	// reel.
	constexpr std::array<const char*, 5> party = {"nagi", "kosuke", "mikoto", "tsumugi", "ibuki"};
	constexpr std::array<const char*, 10> words = {"打", "守", "斬", "癒", "法", "打", "援", "斬", "守", "法"};
	const Vec2 ring = at(middle.x - 62, middle.y + 6);
	// Ground, words and frame are laid in this order so that the frame covers the words' outer
	// ends and not the reverse.
	piece(canvas, "reel-ring", {"ground"}, ring, {200, 200}, 116);
	for(size_t i = 0; i < words.size(); ++i)
	{
		// Angles run clockwise from the top, hence sine for x and minus cosine for y. Each field
		// is 36 degrees wide and its word stands in the middle: 18, 54, 90 and so on.
		const double angle = (static_cast<double>(i) + 0.5) * pi / 5;
		canvas.text(words[i], ring.x + 45 * std::sin(angle), ring.y - 45 * std::cos(angle), 13,
			i ? palette::snow : goldLight, Canvas::Face::Brush);
	}
	piece(canvas, "reel-ring", {"frame"}, ring, {200, 200}, 116);
	for(size_t i = 0; i < party.size(); ++i)
	{
		// The faces stand at 36, 108, 180 degrees and so on, each on the line between two words;
		// the first is between the words at 18 and 54 degrees.
		const double angle = (static_cast<double>(i) * 2 + 1) * pi / 5;
		face(canvas, party[i], at(ring.x + 25 * std::sin(angle), ring.y - 25 * std::cos(angle)), 20);
	}
	{
		CanvasState state(canvas);
		// The needle sits at 18 degrees, where the first word stands. That word is the gold one
		// and also the one in the seal at the end, so the three have to change together.
		cairo_translate(canvas.cairo(), ring.x + 56 * std::sin(pi / 10), ring.y - 56 * std::cos(pi / 10) - 3);
		// 198 degrees are the needle's own 18 and half a turn. The origin has been moved to its
		// place, so it is drawn at (0, 0) and turns about its own middle.
		cairo_rotate(canvas.cairo(), pi * 1.1);
		piece(canvas, "reel-needle", {}, {0, 0}, {40, 40}, 24);
	}
	arrow(canvas, {middle.x + 2, middle.y}, {middle.x + 22, middle.y});
	symbol(canvas, "hand", middle.x + 46, middle.y, 38);
	arrow(canvas, {middle.x + 68, middle.y}, {middle.x + 88, middle.y});
	seal(canvas, "打", {middle.x + 118, middle.y}, 48);
}

// One of the three kinds of attack in the circle of what beats what.
struct Element
{
	// The word is written in the seal; the mark is the argument that the "attribute" painter gets.
	const char* word = "";
	const char* mark = "";
};
// The order carries the meaning: arrows lead from each element to the next, and from the last to
// the first.
constexpr std::array elements{Element{"打", "atk_goo"}, Element{"斬", "atk_choki"}, Element{"法", "atk_par"}};

// An element's word, and beside it the mark that it has in a battle.
void elementSeal(Canvas& canvas, const Element& element, Vec2 place, Vec2 beside)
{
	// The mark is two pictures with the same middle, the square first and the slightly smaller
	// sign upon it.
	seal(canvas, element.word, place, 40);
	piece(canvas, "attribute-square", {"ground"}, beside, {40, 40}, 28);
	piece(canvas, "attribute", {element.mark}, beside, {40, 40}, 26);
}

// What beats what, all the way round.
void triangleScene(Canvas& canvas, Vec2 middle)
{
	// A place on an ellipse around the middle, a third of a turn for each index, with the first at
	// the top. An index of 3 comes round to the first place again, so the arrows need no
	// remainder. `turn` shifts the place along the ellipse, in radians.
	const auto corner = [&](size_t i, double turn) {
		const double angle = static_cast<double>(i) * 2 * pi / 3 + turn;
		return at(middle.x + 62 * std::sin(angle), middle.y + 14 - 42 * std::cos(angle));
	};
	// The ends are shifted by 0.62, about 36 degrees, so that the arrows start and stop beside the
	// seals: the first runs from about 36 to 84 degrees.
	for(size_t i = 0; i < elements.size(); ++i)
		arrow(canvas, corner(i, 0.62), corner(i + 1, -0.62));
	for(size_t i = 0; i < elements.size(); ++i)
	{
		const Vec2 place = corner(i, 0);
		// The third element stands at the lower left, so its mark goes to the left, away from the
		// middle. The first one's mark is raised by 12.
		elementSeal(canvas, elements[i], place, at(place.x + (i == 2 ? -38 : 38), place.y - (i == 0 ? 12 : 0)));
	}
}

// The same in one line, for a lower picture: the last beats the first again.
void elementsScene(Canvas& canvas, Vec2 middle)
{
	// Runs one past the end on purpose: the fourth seal is the first element again, which the
	// remainder below picks.
	for(size_t i = 0; i <= elements.size(); ++i)
	{
		const Vec2 place = at(middle.x - 120 + 76 * static_cast<double>(i), middle.y - 4);
		// Seals are 76 apart with a radius of 20, so an arrow from 25 to 51 leaves 5 points free
		// on both sides. The last seal has none.
		if(i < elements.size())
			arrow(canvas, at(place.x + 25, place.y), at(place.x + 51, place.y));
		elementSeal(canvas, elements[i % elements.size()], place, at(place.x + 12, place.y + 26));
	}
}

// A way over the squares of the map.
void squaresScene(Canvas& canvas, Vec2 middle)
{
	const std::array<Vec2, 4> squares = {{{-110, 26}, {-38, 4}, {38, 28}, {112, 2}}};
	// `up` lifts a place above its stone, for things that stand on it.
	const auto place = [&](size_t i, double up) { return at(middle.x + squares[i].x, middle.y + squares[i].y - up); };
	for(size_t i = 0; i + 1 < squares.size(); ++i)
	{
		CanvasState state(canvas);
		const Vec2 from = place(i, 0);
		const Vec2 to = place(i + 1, 0);
		// Each piece of the route is turned about the middle between two stones. It is always 60
		// long, and the stones, drawn afterwards, cover its ends.
		cairo_translate(canvas.cairo(), (from.x + to.x) / 2, (from.y + to.y) / 2);
		cairo_rotate(canvas.cairo(), std::atan2(to.y - from.y, to.x - from.x));
		piece(canvas, "map-route", {}, {0, 0}, {120, 24}, 60);
	}
	for(size_t i = 0; i < squares.size(); ++i)
		piece(canvas, "map-stone", {}, place(i, 0), {52, 32}, 52);
	piece(canvas, "character-chibi", {"nagi"}, place(0, 24), {150, 150}, 58);
	// Base and cover are separate pictures of the same size; laid on the same place they make one
	// closed chest.
	piece(canvas, "chest", {"wood", "base"}, place(1, 12), {56, 46}, 38);
	piece(canvas, "chest", {"wood", "cover"}, place(1, 12), {56, 46}, 38);
	// Two layers of the same square with a tint each, the second over the first.
	piece(canvas, "square", {"enemy"}, place(2, 24), {58, 72}, 40, rgb(0xdc3200));
	piece(canvas, "square", {"enemy_eft"}, place(2, 24), {58, 72}, 40, rgb(0x640000));
	piece(canvas, "omen", {"死"}, at(place(2, 24).x - 8, place(2, 24).y - 6), {36, 36}, 20);
	piece(canvas, "omen", {"鬼"}, at(place(2, 24).x + 10, place(2, 24).y + 10), {36, 36}, 20);
	piece(canvas, "square", {"flag"}, place(3, 26), {50, 60}, 42);
}

// The last guard breaks, and two attack together.
void pairScene(Canvas& canvas, Vec2 middle)
{
	piece(canvas, "shadow-spirit", {"kagebosi", "body", "face"}, at(middle.x - 108, middle.y - 12), {180, 180}, 70);
	for(int i = -1; i <= 1; ++i)
	{
		// The guards are as wide as their distance, 27, so the three form a closed row. Each gets
		// a jagged ink stroke as its crack.
		const Vec2 guard = at(middle.x - 108 + 27 * i, middle.y + 36);
		piece(canvas, "guard", {}, guard, {20, 20}, 27);
		canvas.brush({at(guard.x + 5, guard.y - 13), at(guard.x - 3, guard.y - 1), at(guard.x + 4, guard.y + 1),
						 at(guard.x - 4, guard.y + 13)},
			{1, 2, 2, 1}, palette::ink, 0.1);
	}
	arrow(canvas, at(middle.x - 66, middle.y), at(middle.x - 46, middle.y));
	canvas.text("全壊", middle.x - 4, middle.y, 34, goldLight, Canvas::Face::Brush, palette::ink, 2);
	arrow(canvas, at(middle.x + 36, middle.y), at(middle.x + 56, middle.y));
	// The glow comes first, to lie behind both faces. The faces overlap, and the one drawn last is
	// in front.
	canvas.glow(middle.x + 104, middle.y, 56, goldLight.faded(0.7));
	face(canvas, "kosuke", at(middle.x + 122, middle.y + 8), 50);
	face(canvas, "nagi", at(middle.x + 86, middle.y - 8), 50);
}

// A ready picture for `lesson`: the value of `scene=` and the function that draws it around a
// given middle.
struct Scene
{
	std::string_view name;
	void (*draw)(Canvas& canvas, Vec2 middle) = nullptr;
};
constexpr std::array scenes{Scene{"reel", reelScene}, Scene{"triangle", triangleScene},
	Scene{"elements", elementsScene}, Scene{"squares", squaresScene}, Scene{"pair", pairScene}};

// An explanation in a few steps: `lesson "一行目+二行目" steps=symbol:言葉;@字:言葉;…`, or with a `scene=` of its own.
// The game lays a window below it; with `ground=yes` the picture stands alone.
void lesson(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	if(arguments.named("ground") == "yes")
	{
		canvas.rectangle(0, 0, w, h);
		canvas.fillVertical(rgb(0x33233f), rgb(0x1c1222));
		hempLeaves(canvas, 30, goldLight.faded(0.06), 0.8);
		notchedRectangle(canvas, 7, 7, w - 14, h - 14, 12);
		goldThread(canvas, 2);
	}
	// Lines are parted by "+", steps by ";" and a step's picture from its word by ":", so none of
	// these can appear in the texts themselves.
	const std::vector<std::string> lines = parted(arguments.word(0), '+');
	const std::vector<std::string> steps = parted(arguments.named("steps"), ';');
	const double written = std::min(15.0, h * 0.085);
	// The height kept for the text at the bottom. For a canvas of 300 by 200 with two lines,
	// letters are 15 high and this is 43.5 + 20 = 63.5.
	const double below = double(lines.size()) * written * 1.45 + h * 0.1;
	// A tall page has its steps one below the other, with their words beside them.
	const bool isTall = h > w;
	const double room = (isTall ? h - below - 40 : w - 50) / double(steps.size());
	// The windows stay smaller than their share of the room, so that arrows fit between them. In
	// the example with three steps, `room` is 83.3 and `size` the lesser of 56.7 and 90.5.
	const double size = isTall ? room * 0.7 : std::min(room * 0.68, h - below - 46);
	const double y = 16 + (h - below - 16) / 2 - 6;
	// A name that is not in the table, or none, leads to the steps; a scene that is found replaces
	// them.
	const auto scene = std::ranges::find(scenes, arguments.named("scene"), &Scene::name);
	if(scene != scenes.end())
		scene->draw(canvas, at(w / 2, y));
	for(size_t i = 0; i < steps.size() && scene == scenes.end(); ++i)
	{
		const std::vector<std::string> pair = parted(steps[i], ':');
		// A step without ":" has no word, and anything after a second ":" is dropped.
		const std::string word = pair.size() > 1 ? pair[1] : "";
		const double along = room * (double(i) + 0.5);
		const Vec2 place = isTall ? at(w * 0.36, 28 + along) : at(25 + along, y);
		const Vec2 way = isTall ? at(0, 1) : at(1, 0);
		step(canvas, pair[0], isTall ? "" : word, place.x, place.y, size);
		if(isTall)
			canvas.text(word, w * 0.66, place.y, size * 0.34, goldLight, Canvas::Face::Mincho);
		if(i + 1 < steps.size())
		{
			// Neighbouring middles are `room` apart and a window's radius is half of `size`, so
			// the arrow keeps a gap of 0.08 of the size at both ends. Raising the factors for
			// `size` above would shorten the arrows and at last turn them round.
			const double from = size * 0.58;
			const double to = room - size * 0.58;
			arrow(canvas, at(place.x + way.x * from, place.y + way.y * from),
				at(place.x + way.x * to, place.y + way.y * to));
		}
	}
	for(size_t i = 0; i < lines.size(); ++i)
	{
		// The middle of the line, counted down from the top of the text's room; in the example the
		// two lines lie at 153.75 and 175.5.
		const double line = h - below + written * (1.45 * double(i) + 0.75) + h * 0.03;
		canvas.text(lines[i], w / 2, line, written, palette::snow, Canvas::Face::Mincho);
	}
}

// The page that greets every start: `notice`. Its lower left side stays free for the mascot.
void notice(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	// The sheet follows the canvas, but much of the text has fixed places: the red stroke, for
	// example, is centred on x = 160 and so fits a canvas 320 wide.
	const double left = 14;
	const double top = 20;
	drawSoft(canvas, 4, [&](Canvas& layer) {
		layer.rectangle(left, top, w - 2 * left, h - 2 * top);
		layer.fill(rgb(0, 0.8));
	});
	// The sheet is painted on a canvas of its own, with its corner as the origin, and laid over
	// the blurred shadow.
	Canvas paper(w - 2 * left, h - 2 * top, canvas.scale());
	paper.rectangle(0, 0, paper.width(), paper.height());
	paper.fillVertical(rgb(0xfbf3e2), palette::paperShade.lighter(0.3));
	paper.grain(0.2);
	lay(canvas, paper, 1, left, top);
	notchedRectangle(canvas, left + 7, top + 7, w - 2 * left - 14, h - 2 * top - 14, 12);
	goldThread(canvas, 1.8);
	canvas.text("おことわり", w / 2, 62, 30, palette::ink, Canvas::Face::Brush);
	drawStroke(
		canvas, {.left = 70, .top = 82, .width = 180, .height = 8, .dryness = 0.5, .seed = 4}, palette::vermilion);
	constexpr std::array lines{"この物語は、ひとりで遊ぶ", "小さな絵巻でございます。"};
	for(size_t i = 0; i < lines.size(); ++i)
	{
		canvas.text(lines[i], w / 2, 112 + 22.0 * double(i), 15, palette::inkBrown);
	}
	constexpr std::array<std::string_view, 3> columns{
		"道中は折々に記されます。", "記す間はどうか窓を", "閉じないで下さいませ。"};
	for(size_t i = 0; i < columns.size(); ++i)
	{
		// `column` is given its middle, so half the length is added to let all columns begin at
		// 170. Twelve letters of 15 are 180 long, with their middle at 260. The columns go from
		// right to left, as vertical Japanese is read.
		const double length = 15 * double(columns[i].size()) / 3;
		canvas.column(columns[i], 270 - 30.0 * double(i), 170 + length / 2, 15, palette::ink);
	}
	canvas.text("音を出して遊ぶのがおすすめです♪", w / 2, 388, 13.5, palette::vermilion.darker(0.2));
	cloudBank(canvas, 66, 408, 70, 18, palette::gold.faded(0.35));
	cloudBank(canvas, 262, 408, 60, 15, palette::gold.faded(0.35));
}

// A tall slip with a place of the story: `place-slip 名 symbol=torii [sky=day|dusk|night]`.
void placeSlip(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const std::string_view hour = arguments.named("sky", "dusk");
	// Only "day" and "night" are tested, so every other value gets the colours of dusk.
	const Paint upper = hour == "day" ? rgb(0x6fb0d8) : hour == "night" ? rgb(0x141038) : rgb(0x40205a);
	const Paint lower = hour == "day" ? rgb(0xe8f4ee) : hour == "night" ? rgb(0x4a4a8a) : rgb(0xf2a060);
	const double inset = 4;
	canvas.rectangle(inset, inset, w - 2 * inset, h - 2 * inset);
	canvas.fillVertical(upper, lower);
	{
		// Sky light, clouds, hill and petals reach beyond the slip, and the clip cuts them at its
		// edge. It ends before the words and the gold rim.
		CanvasState state(canvas);
		canvas.rectangle(inset, inset, w - 2 * inset, h - 2 * inset);
		cairo_clip(canvas.cairo());
		canvas.glow(w * 0.62, h * 0.24, w * 0.75, rgb(0xfff0c8, 0.5));
		canvas.ellipse(w * 0.62, h * 0.24, w * 0.2, w * 0.2);
		canvas.fill(rgb(0xfff3d2));
		for(int i = 0; i < 4; ++i)
		{
			cloudBank(
				canvas, w * (i % 2 == 0 ? 0.2 : 0.85), h * (0.16 + 0.15 * i), w * 0.6, w * 0.17, rgb(0xffffff, 0.35));
		}
		const auto hill = static_cast<float>(h * 0.86);
		// The hill goes on past both sides and the bottom, so that only its upper line is seen.
		canvas.curve({{-20, hill + 30}, {float(w * 0.2), hill - 8}, {float(w * 0.6), hill + 4},
						 {float(w + 20), hill - 14}, {float(w + 20), float(h + 30)}, {-20, float(h + 30)}},
			true);
		canvas.fillVertical(rgb(0x3f5a4a), rgb(0x1c2a2c));
		// The symbol's middle is 0.32 of the width above the hill's line, its half size 0.41, so
		// its foot reaches a little into the hill.
		symbol(canvas, arguments.named("symbol"), w / 2, h * 0.86 - w * 0.32, w * 0.82);
		for(int i = 0; i < 16; ++i)
		{
			petalPath(canvas, canvas.random() * w, canvas.random() * h, 3 + 4 * canvas.random(), canvas.random() * 6.3);
			canvas.fill(palette::blossom.faded(0.9));
		}
	}
	const std::string words(arguments.word(0));
	const double letters = std::max(1.0, double(words.size()) / 3);
	// The column takes at most 0.4 of the height. On a slip of 100 by 300, four letters are 26
	// high, held by the width, and six are 20.
	const double size = std::min(w * 0.26, h * 0.4 / letters);
	canvas.column(words, w * 0.24, h * 0.08 + size * letters / 2, size, palette::snow, Canvas::Face::Brush,
		palette::ink, size * 0.08);
	canvas.rectangle(inset, inset, w - 2 * inset, h - 2 * inset);
	goldThread(canvas, 2.2);
}

// A painter is reached only by the name in its row, so a new one needs a row here.
constexpr std::array rows{
	PainterRow{"lesson", lesson},
	PainterRow{"notice", notice},
	PainterRow{"place-slip", placeSlip, unknownSymbol},
};

}

// The span points into a constant table that lives as long as the program, so callers may keep it.
std::span<const PainterRow> tutorialPainters()
{
	return rows;
}

}
