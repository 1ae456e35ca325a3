#include "PlaceScene.h"

#include <array>

// The home in the camp. The game puts it together from parts that hang at an angle, so all of them are drawn in one
// great picture, each cut out where it lies.
namespace places {
namespace {

using things::at;

constexpr double slant = 0.632;

// How far the wall has come down at a place.
double down(double x)
{
	return slant * (x + 3);
}

Vec2 slanted(double x, double y)
{
	return at(x, y + down(x));
}

// The sun stands low behind the castle; above, the sky is as light as the game paints it on high screens.
void sky(Scene& scene)
{
	Canvas& canvas = scene.canvas;
	canvas.rectangle(180, 128, 146, 100);
	canvas.fillVertical(scene.light.top, rgb(0xff9c5c));
	draw(scene, "castle", {292, 196, 34}, 0.55);
	for(const auto& [x, y, w] :
		{std::array{214.0, 150.0, 50.0}, std::array{268.0, 166.0, 64.0}, std::array{306.0, 148.0, 34.0}})
	{
		ui::cloudBank(canvas, x, y, w, 8, rgb(0xffe3cf, 0.8));
	}
}

// Cloth walls of the camp with the crest of the calendar.
void clothWall(Scene& scene)
{
	things::Pen pen(scene.canvas, 1);
	auto band = [&](double from, double to, Paint paint) {
		scene.canvas.polygon({slanted(-3, from), slanted(118, from), slanted(118, to), slanted(-3, to)});
		scene.canvas.fill(paint);
	};
	band(8, 141, rgb(0xf5ecdc));
	band(20, 34, palette::indigo);
	band(126, 132, palette::indigo);
	for(const double x : {20.0, 46.0, 74.0, 98.0})
	{
		pen.mark({slanted(x, 9), slanted(x + 3, 70), slanted(x - 1, 140)}, 4, rgb(0xc8b89e, 0.4));
	}
	pen.mark({slanted(-3, 8), slanted(118, 8)}, 3.4, things::darkWood).mark({slanted(-3, 141), slanted(118, 141)}, 1.4);
	pen.box(-3, 2, 7, 146, things::darkWood, 1);
	pen.box(111, 2 + down(111), 7, 143, things::darkWood, 1);
}

// Where the cloth is drawn aside: the valley beyond.
void opening(Scene& scene)
{
	Canvas& canvas = scene.canvas;
	const std::vector<Vec2> hole{slanted(20, 30), slanted(94, 30), slanted(94, 76), slanted(20, 76)};
	{
		CanvasState state(canvas);
		canvas.polygon(hole);
		cairo_clip(canvas.cairo());
		canvas.rectangle(0, 30, 120, 140);
		canvas.fillVertical(rgb(0xf3a06c), rgb(0xffe0a0));
		canvas.curve({slanted(0, 70), slanted(34, 36), slanted(58, 50), slanted(84, 26), slanted(120, 50), at(130, 240),
						 at(-10, 240)},
			true);
		canvas.fill(rgb(0xa88a9c));
		canvas.curve(
			{slanted(0, 72), slanted(40, 58), slanted(70, 66), slanted(120, 54), at(130, 240), at(-10, 240)}, true);
		canvas.fill(rgb(0x86875a));
		draw(scene, "pine", {38, 106, 40}, 0.05);
		draw(scene, "banner", {70, 126, 34}, 0.1);
	}
	canvas.polygon(hole);
	canvas.stroke(palette::ink, 4.6);
	canvas.polygon(hole);
	canvas.stroke(rgb(0x9a6a46), 3);
	things::Pen pen(canvas, 1);
	for(const double inward : {1.0, -1.0})
	{
		const double x = inward > 0 ? 21 : 93;
		pen.blob({slanted(x, 31), slanted(x + inward * 17, 31), slanted(x + inward * 11, 46),
					 slanted(x + inward * 4, 56), slanted(x + inward * 7, 74), slanted(x, 75)},
			rgb(0xf5ecdc));
		pen.mark({slanted(x, 56), slanted(x + inward * 6, 55)}, 3, palette::vermilion);
	}
}

void tassel(Scene& scene)
{
	things::Pen pen(scene.canvas, 1);
	pen.cord({{106, 69}, {106, 88}}, 1.8, palette::vermilion).disc(106, 91, 5, 5, palette::gold);
	pen.blob({{102, 95}, {99, 122}, {103, 126}, {109, 126}, {113, 122}, {110, 95}}, palette::vermilion);
	for(const double x : {103.0, 106.0, 109.0})
	{
		pen.mark({at(x, 98), at(x, 124)}, 0.8, palette::vermilion.darker(0.4));
	}
}

// Small lanterns on a cord before the last window, where the game hangs the part that is called a sofa.
void garland(Scene& scene)
{
	things::Pen pen(scene.canvas, 1);
	pen.mark({at(190, 199), at(226, 219), at(270, 231), at(322, 234)}, 1.6, things::darkWood);
	for(const auto& [x, y] :
		{std::pair{208.0, 210.0}, std::pair{238.0, 223.0}, std::pair{269.0, 231.0}, std::pair{301.0, 234.0}})
	{
		pen.box(x - 4, y, 8, 3, things::shadow, 1).disc(x, y + 13, 9, 11, palette::vermilion.lighter(0.08));
		pen.box(x - 4, y + 23, 8, 3, things::shadow, 1);
		for(const double fold : {8.0, 13.0, 18.0})
		{
			pen.mark({at(x - 7, y + fold), at(x + 7, y + fold)}, 0.7, palette::vermilion.darker(0.35));
		}
	}
}

// A bench along the wall with a red felt.
void bench(Scene& scene)
{
	things::Pen pen(scene.canvas, 1.1);
	auto place = [](double x, double y) { return at(190 + x, 272 + y); };
	pen.shape({place(8, 30), place(13, 33), place(13, 46), place(8, 43)}, things::darkWood);
	pen.shape({place(84, 72), place(89, 74), place(89, 76), place(84, 76)}, things::darkWood);
	pen.shape({place(4, 20), place(93, 76), place(130, 84), place(130, 66), place(34, 4)}, palette::vermilion);
	pen.shape(
		{place(4, 20), place(4, 29), place(82, 78), place(97, 78), place(93, 76)}, palette::vermilion.darker(0.25));
	pen.mark({place(10, 20), place(94, 72)}, 1.2, palette::gold);
	pen.mark({place(36, 8), place(128, 68)}, 1.2, palette::gold);
}

// The planks of the floor, parallel to the wall, and the ground before its edge.
void floor(Scene& scene)
{
	Canvas& canvas = scene.canvas;
	CanvasState state(canvas);
	canvas.polygon({slanted(-3, 137), slanted(330, 137), slanted(330, 468), slanted(-3, 468)});
	cairo_clip(canvas.cairo());
	for(int row = 0; row < 18; ++row)
	{
		const double top = 137 + row * 18.5;
		for(double x = -3 - 61 * (row % 3); x < 330; x += 150)
		{
			const Paint plank =
				rgb(0xd0a674).darker(0.13 * ui::noise(row * 3.7, x * 0.9, 5)).lighter(0.1 * ui::noise(x, row * 2.3, 8));
			canvas.polygon(
				{slanted(x, top), slanted(x + 150, top), slanted(x + 143, top + 18.5), slanted(x - 7, top + 18.5)});
			canvas.fill(plank, true);
			canvas.stroke(rgb(0x8a5f42), 0.9);
			canvas.polygon({slanted(x + 20, top + 8), slanted(x + 70, top + 7)});
			canvas.stroke(rgb(0xa87c50, 0.6), 0.8);
		}
	}
	canvas.polygon({slanted(-3, 137), slanted(330, 137), slanted(330, 157), slanted(-3, 157)});
	canvas.fill(rgb(0x3a2430, 0.22));
	// Where the cloth is drawn aside, the standing light falls in.
	for(const double x : {24.0, 135.0, 246.0})
	{
		canvas.polygon({slanted(x, 158), slanted(x + 66, 158), slanted(x + 106, 300), slanted(x + 34, 300)});
		canvas.fillVertical(rgb(0xfff0b0, 0.5), rgb(0xfff0b0, 0.12));
	}
	// A mat where the spirits sit.
	things::Pen pen(canvas, 1.1);
	pen.shape({slanted(46, 230), slanted(196, 214), slanted(164, 330), slanted(14, 346)}, rgb(0xc7c98c));
	pen.shape({slanted(46, 230), slanted(196, 214), slanted(194, 222), slanted(44, 238)}, palette::pine);
	pen.shape({slanted(16, 338), slanted(166, 322), slanted(164, 330), slanted(14, 346)}, palette::pine);
	pen.mark({slanted(121, 222), slanted(89, 338)}, 1.4, palette::pine);
}

void equipment(Scene& scene)
{
	draw(scene, "fire", {298, 470, 62}, 0);
	things::drawThing(scene.canvas, "kabuto", 32, 214, 34, 0.7);
	things::drawThing(scene.canvas, "taiko", 24, 386, 36, 0.7);
	things::drawThing(scene.canvas, "jinnabe", 296, 520, 44, 0.7);
}

void ground(Scene& scene)
{
	ui::shade(scene.canvas, [&](double x, double y) {
		const double grain = ui::cloud(x / 10, y / 5, 17) - 0.5;
		const Paint grass = rgb(0x9dbb72).mixed(rgb(0x6f9a52), ui::smooth(470, 680, y));
		return grain > 0 ? grass.lighter(grain * 0.5) : grass.darker(-grain * 0.6);
	});
	Canvas& canvas = scene.canvas;
	canvas.polygon({slanted(-3, 466), slanted(330, 466), slanted(330, 486), slanted(-3, 486)});
	canvas.fill(rgb(0x3c2a30, 0.3));
	canvas.polygon({slanted(-3, 466), slanted(330, 466), slanted(330, 478), slanted(-3, 478)});
	canvas.fill(rgb(0x7d5238), true);
	canvas.stroke(palette::ink, 1);
	for(const auto& [x, y, h] : {std::array{24.0, 540.0, 26.0}, std::array{70.0, 590.0, 30.0},
			std::array{18.0, 640.0, 34.0}, std::array{120.0, 660.0, 30.0}})
	{
		draw(scene, "tuft", {x, y, h}, 0);
	}
	draw(scene, "azalea", {30, 604, 30}, 0);
	floor(scene);
}

struct Part
{
	std::string_view name;
	double left = 0;
	double top = 0;
	void (*paint)(Scene&) = nullptr;
};
constexpr std::array<Part, 7> parts{{
	{"sky", 186, 132, sky},
	{"beranda", 0, 462, ground},
	{"jutan", -3, 2, clothWall},
	{"mado", -3, 0, opening},
	{"curtain", 95, 68, tassel},
	{"sofa", 190, 195, garland},
	{"main", 0, 82,
		[](Scene& scene) {
			floor(scene);
			bench(scene);
			equipment(scene);
		}},
}};

// camp PART, in the size of that part.
void campPainter(Canvas& canvas, const Arguments& arguments)
{
	Canvas whole(330, 700, canvas.scale());
	whole.seed("camp");
	Scene scene{whole, light("old"), 0};
	const std::string_view word = arguments.word(0, "main");
	const auto part = std::ranges::find(parts, word, &Part::name);
	// Room for what begins left of the picture.
	cairo_translate(whole.cairo(), 3, 0);
	if(part != parts.end())
	{
		part->paint(scene);
		ui::lay(canvas, whole, 1, -part->left - 3, -part->top);
	}
}

constexpr PainterRow painters[] = {{"camp", campPainter, unknownRow<parts>}};

}

std::span<const PainterRow> homePainters()
{
	return painters;
}

}
