#include "CharacterChibi.h"
#include "PlaceScene.h"

#include <algorithm>
#include <array>

// The last breakfast: a room that is open to its garden, and a ring of seats in it.
namespace places {
namespace {

using things::at;
using things::Places;

constexpr Paint frame = rgb(0x6b4632);
constexpr Paint rice = rgb(0xfffdf6);

// Who sits there, from the far left end of the ring over its far side to the near right end, and with what face.
struct Guest
{
	std::string_view name;
	std::string_view eyes;
	std::string_view mouth;
};
constexpr std::array<Guest, 17> guests{{
	{"kosuke", "smile", "open"},
	{"tsumugi", "smile", "open"},
	{"hisame", "close", "normal"},
	{"ibuki", "normal", "normal"},
	{"tenta", "smile", "open"},
	{"hitoshiki", "close", "smile"},
	{"sakyo", "close", "normal"},
	{"ukyo", "normal", "smile"},
	{"haruno", "smile", "smile"},
	{"ritsu", "close", "normal"},
	{"suzu", "smile", "smile"},
	{"shino", "normal", "smile"},
	{"rin", "smile", "open"},
	{"kuon", "smile", "open"},
	{"mikoto", "normal", "open"},
	{"shion_w", "close", "smile"},
	{"nagi", "smile", "smile"},
}};

// The ring has a long far side and two that come towards the eye; its near side is open, for whoever looks. Nobody's
// face is hidden by a neighbour, or by the edge of a narrow window.
Spot seatOf(size_t number)
{
	constexpr int across = 7;
	constexpr int along = 5;
	const int place = static_cast<int>(number);
	if(place >= along && place < along + across)
	{
		const int column = place - along - across / 2;
		return {column * 33.5, 8 + 1.1 * column * column, 44, static_cast<double>(number)};
	}
	const int step = place < along ? along - place : place - along - across + 1;
	const double side = place < along ? -1 : 1;
	return {side * (step % 2 == 0 ? 99 : 82), 16 + 33.0 * step, 42 + 2.0 * step, static_cast<double>(number)};
}

void steam(Site& site, double x, double y, double size)
{
	for(const double side : {-1.0, 0.4, 1.6})
		site.canvas.brush({at(x + side * size * 0.2, y), at(x + side * size * 0.2 - size * 0.14, y - size * 0.4),
							  at(x + side * size * 0.2 + size * 0.1, y - size * 0.8),
							  at(x + side * size * 0.2 - size * 0.06, y - size * 1.2)},
			{size * 0.02, size * 0.1, size * 0.08, size * 0.01}, palette::snow.faded(0.6), 0);
}

void riceBowl(Site& site, double x, double y, double size, Paint paint)
{
	site.pen.blob({at(x - size * 0.8, y - size * 0.5), at(x - size * 0.5, y - size * 1.05), at(x, y - size * 1.25),
					  at(x + size * 0.5, y - size * 1.05), at(x + size * 0.8, y - size * 0.5)},
		rice);
	site.pen.bowl(x, y - size * 0.62, size, size * 0.72, paint);
	site.canvas.rectangle(x - size * 0.86, y - size * 0.5, size * 1.72, size * 0.14);
	site.canvas.fill(palette::snow.faded(0.5));
}

// A tray with rice, soup, fish and chopsticks, seen a little from above.
void tray(Site& site)
{
	things::Pen& pen = site.pen;
	pen.box(-62, -26, 8, 27, rgb(0x5a2030), 1).box(54, -26, 8, 27, rgb(0x5a2030), 1);
	pen.shape({{-58, -74}, {58, -74}, {78, -28}, {-78, -28}}, rgb(0xa83c34)).box(-78, -29, 156, 9, rgb(0x7c2a2a), 1);
	pen.disc(6, -60, 22, 8, rgb(0xf2efe6));
	pen.blob({{-10, -61}, {2, -67}, {18, -64}, {27, -68}, {25, -58}, {18, -60}, {2, -57}}, rgb(0xe8946a));
	pen.disc(40, -50, 17, 6, rgb(0x8a3a2c)).bowl(40, -50, 17, 17, rgb(0x3c2430));
	riceBowl(site, -34, -28, 22, palette::indigo.lighter(0.35));
	pen.mark({{-10, -34}, {50, -31}}, 2.6, rgb(0x6b4632)).mark({{-10, -37}, {50, -35}}, 2.6, rgb(0x8a5f42));
	steam(site, -34, -58, 34);
}

// Somebody who sits on a cushion, with a bowl as soon as there is breakfast; the number says who.
template <bool HasBowl>
void guest(Site& site)
{
	const Guest& who = guests[std::min(static_cast<size_t>(site.spot.extra), guests.size() - 1)];
	const CharacterLook& look = characterLook(who.name);
	const HeadPose pose = chibiPose(look, {0, 0});
	const double body = pose.scale / 0.93;
	const double foot = (pose.chin - 5) * pose.scale + 60 * body;
	const double high = foot - pose.crown * pose.scale;
	constexpr std::array cloths{rgb(0x3f5a86), rgb(0x8c3a4a), rgb(0x5c7a52), rgb(0xc08a3c)};
	site.pen.disc(0, -6, 47, 8, cloths[static_cast<size_t>(site.spot.extra) % cloths.size()]);
	{
		const CanvasState state(site.canvas);
		cairo_scale(site.canvas.cairo(), 94 / high, 94 / high);
		cairo_translate(site.canvas.cairo(), 0, -foot - 8 * body);
		cairo_t* cairo = site.canvas.cairo();
		drawChibi(cairo, look, pose, ChibiBody::Seated);
		drawEyes(cairo, look, pose, who.eyes);
		drawMouth(cairo, look, pose, who.mouth);
	}
	if constexpr(HasBowl)
		riceBowl(site, -2, -8, 10, site.spot.extra > 8 ? rgb(0x9a4a3c) : palette::indigo.lighter(0.3));
}

// The pot that everybody has waited for, on its stand, and what goes with it.
void kettle(Site& site)
{
	things::Pen& pen = site.pen;
	pen.shape({{-96, -34}, {96, -34}, {122, 0}, {-122, 0}}, rgb(0xb98252)).box(-122, -1, 244, 9, rgb(0x7c4f33), 1);
	pen.blob({{-40, -62}, {-42, -28}, {-26, -10}, {26, -10}, {42, -28}, {40, -62}}, things::iron)
		.box(-52, -52, 104, 9, things::iron.darker(0.15), 4);
	pen.disc(0, -64, 40, 11, things::iron.darker(0.3));
	pen.blob({{-34, -64}, {-20, -76}, {0, -80}, {20, -76}, {34, -64}, {0, -58}}, rice);
	for(const auto& [x, y] : Places{{-78, -14}, {78, -16}})
	{
		pen.disc(x, y, 24, 8, x < 0 ? rgb(0xf2efe6) : rgb(0x8fb0a0));
		for(const double part : {-11.0, -3.0, 5.0, 13.0})
			pen.disc(x + part, y - 3, 5, 3.6, x < 0 ? rgb(0xe8c050) : rgb(0xd86a5a));
	}
	steam(site, 0, -84, 66);
}

// The room's back, open from post to post: mats in the garden, and who has no seat inside.
void openGarden(Site& site)
{
	things::Pen& pen = site.pen;
	Canvas& canvas = site.canvas;
	pen.box(-94, -100, 188, 101, frame, 0);
	{
		const CanvasState state(canvas);
		canvas.rectangle(-91, -97, 182, 97);
		cairo_clip(canvas.cairo());
		canvas.rectangle(-91, -97, 182, 60);
		canvas.fillVertical(site.light.top, site.light.low);
		canvas.glow(22, -84, 60, rgb(0xfff4c4, 0.9));
		canvas.ellipse(22, -84, 8, 8);
		canvas.fill(rgb(0xfffae0));
		canvas.curve(
			{{-100, -66}, {-60, -76}, {-20, -69}, {24, -75}, {64, -68}, {100, -73}, {100, -40}, {-100, -40}}, true);
		canvas.fill(rgb(0xa8c4b4));
		canvas.rectangle(-91, -62, 182, 66);
		canvas.fillVertical(rgb(0xc6d78c), rgb(0x8fb262));
		for(double x = -92; x < 92; x += 5.4)
			pen.box(x, -71, 4.4, 13, rgb(0xd8c078), 1);
		pen.box(-94, -67, 188, 2, rgb(0x7a5c34), 0);
		pen.mark({{-62, -52}, {-60, -70}, {-66, -82}}, 4, things::darkWood);
		site.leaves(-66, -85, 27, 14, rgb(0xf0a8bc), 3, 90);
		site.leaves(78, -80, 22, 16, rgb(0x7fae5c), 3, 80);
		// Mats, and the keepers of gates and ferries upon them.
		for(const auto& [x, y, w] : things::Poses{{-35, -49, 40}, {39, -49, 44}, {2, -33, 66}})
		{
			pen.shape(
				{at(x - w * 0.46, y - 6), at(x + w * 0.46, y - 6), at(x + w * 0.54, y + 3), at(x - w * 0.54, y + 3)},
				rgb(0xe2c67c));
			pen.mark({at(x - w * 0.48, y - 2), at(x + w * 0.48, y - 2)}, 0.7, rgb(0xa88a48));
		}
		const auto sitting = [&](std::string_view name, double x, double y, double size) {
			const CharacterLook& look = characterLook(name);
			const HeadPose pose = chibiPose(look, {0, 0});
			const CanvasState moved(canvas);
			cairo_translate(canvas.cairo(), x, y);
			cairo_scale(canvas.cairo(), size / 250, size / 250);
			cairo_translate(canvas.cairo(), 0, -130);
			drawChibi(canvas.cairo(), look, pose, ChibiBody::Seated);
			drawEyes(canvas.cairo(), look, pose, "smile");
			drawMouth(canvas.cairo(), look, pose, "open");
		};
		// A straw hat and a coat are all that is known of them.
		const auto keeper = [&](double x, double y, Paint coat) {
			pen.blob({at(x - 7, y), at(x - 5, y - 9), at(x, y - 11), at(x + 5, y - 9), at(x + 7, y)}, coat);
			pen.disc(x, y - 13, 4.4, 4.2, rgb(0xffe2cc));
			pen.shape({at(x - 9, y - 14), at(x, y - 21), at(x + 9, y - 14)}, rgb(0xd8b468));
		};
		keeper(-45, -47, rgb(0x4f6a8a));
		keeper(-26, -48, rgb(0x8a5a48));
		keeper(30, -48, rgb(0x6a7a58));
		keeper(50, -47, rgb(0x7a5a86));
		sitting("shoki", -19, -30, 27);
		sitting("mahiro", 3, -30, 27);
		sitting("tokisada", 25, -30, 27);
	}
	// The doors are pushed to the sides, and the boards before them shine.
	for(const double x : {-92.0, 72.0})
	{
		pen.box(x, -98, 20, 98, frame, 0);
		site.window(x + 2, -95, 16, 74, rgb(0xfbf4e2));
		for(int i = 1; i < 6; ++i)
			pen.mark({at(x + 2, -95 + i * 12.3), at(x + 18, -95 + i * 12.3)}, 0.8, frame);
		pen.mark({at(x + 10, -95), at(x + 10, -21)}, 0.8, frame);
	}
	pen.box(-96, -3, 192, 5, rgb(0xc89a68), 0);
}

// seats:X,Y,SIZE,KIND: the ring around a pot, its far side at Y. 0 is laid and empty, in 1 everybody is there, and in 2
// there is one more place beside one's own. In 3 they sit there by night, and nothing is laid yet.
void seats(Scene& scene, const Spot& spot)
{
	const double unit = scene.unit;
	const bool isNight = spot.extra > 2;
	if(!isNight)
	{
		// The morning lies on the mats.
		scene.canvas.polygon(
			{at(spot.x - 66 * unit, spot.foot - 10 * unit), at(spot.x + 80 * unit, spot.foot - 10 * unit),
				at(spot.x + 20 * unit, spot.foot + 200 * unit), at(spot.x - 200 * unit, spot.foot + 200 * unit)});
		scene.canvas.fillVertical(rgb(0xfff6c8, 0.6), rgb(0xfff6c8, 0));
	}
	std::vector<Spot> ring;
	for(size_t i = 0; i < guests.size(); ++i)
		ring.push_back(seatOf(i));
	std::ranges::stable_sort(ring, {}, &Spot::foot);
	bool hasPot = isNight;
	for(const Spot& seat : ring)
	{
		const double x = spot.x + seat.x * unit;
		const double foot = spot.foot + seat.foot * unit;
		if(!hasPot && seat.foot > 92)
		{
			draw(scene, "rice-pot", {spot.x, spot.foot + 92 * unit, 52 * unit}, 0);
			hasPot = true;
		}
		if(spot.extra > 0)
		{
			draw(scene, isNight ? "sitter" : "guest", {x, foot, seat.size * unit, seat.extra}, 0);
			continue;
		}
		const double colour = static_cast<int>(seat.extra) % 4;
		draw(scene, "cushion", {x, foot, seat.size * 0.22 * unit, colour}, 0);
		// Trays stand towards the middle.
		const double inward = seat.extra > 4 && seat.extra < 12 ? 0 : seat.x < 0 ? 1 : -1;
		draw(scene, "breakfast-tray",
			{x + inward * seat.size * 0.58 * unit, foot + (inward == 0 ? 17 : 4) * unit, seat.size * 0.3 * unit}, 0);
	}
	if(isNight)
		return;
	const double own = spot.foot + 172 * unit;
	if(spot.extra > 1)
	{
		draw(scene, "breakfast-tray", {spot.x - 27 * unit, own, 33 * unit}, 0);
		draw(scene, "breakfast-tray", {spot.x + 27 * unit, own, 33 * unit}, 0);
		return;
	}
	// As long as nobody sits there, a circle on the floor keeps the place.
	const bool isFree = spot.extra == 0;
	draw(scene, "breakfast-tray", {spot.x, own - (isFree ? 34 : 0) * unit, 38 * unit}, 0);
	if(isFree)
		draw(scene, "fude_maru", {spot.x, own + 16 * unit, 60 * unit}, 0);
}

// soften:0,0,RADIUS: all that is drawn so far lies out of focus, behind somebody who speaks.
void softenAll(Scene& scene, const Spot& spot)
{
	// Beyond the edges there is nothing: the clear picture stays below.
	Canvas soft(scene.canvas.width(), scene.canvas.height(), scene.canvas.scale());
	ui::lay(soft, scene.canvas);
	ui::soften(soft, spot.size);
	ui::lay(scene.canvas, soft);
}

constexpr Piece pieces[] = {
	{"soften", softenAll, nullptr},
	{"breakfast-tray", nullptr, tray},
	{"guest", nullptr, guest<true>},
	{"sitter", nullptr, guest<false>},
	{"rice-pot", nullptr, kettle},
	{"open-garden", nullptr, openGarden},
	{"seats", seats, nullptr},
};

}

std::span<const Piece> breakfastPieces()
{
	return pieces;
}

}
