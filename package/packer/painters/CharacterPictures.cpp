/*
 * Paints finished pictures out of the calls that draw bodies, heads and faces: halos, a scene, a
 * pencil sketch, a mask, a round icon and the mascot with her plate. The painters of characters
 * look up a look by name, work out a head pose and pass both on, so that figure and face agree on
 * one place. Later drawing covers earlier drawing, so the order of calls matters. What needs its
 * own blending goes into a cairo group first.
 */
#include "CharacterPictures.h"

#include "CharaDrawTable.h"
#include "CharacterBody.h"
#include "CharacterChibi.h"

#include <algorithm>
#include <cmath>

using ink::corner;
using ink::Line;

namespace {

void drawWithFace(
	cairo_t* cairo, const CharacterLook& look, const HeadPose& pose, std::string_view eyes, std::string_view mouth)
{
	drawFigure(cairo, look, pose);
	drawEyes(cairo, look, pose, eyes);
	drawMouth(cairo, look, pose, mouth);
}

// A halo in white about whatever the pattern holds, which itself stays clear.
void drawHalo(cairo_t* cairo, cairo_pattern_t* figure, double radius, double strength)
{
	// Each shift starts from this saved matrix, so the copies do not drift. It is put back before
	// the cut, which has to meet the figure where it was drawn.
	cairo_matrix_t still;
	cairo_pattern_get_matrix(figure, &still);
	cairo_push_group(cairo);
	constexpr int steps = 14;
	for(const double ring : {1.0, 0.55})
	{
		// The 14 copies of a ring overlap. Merged in their own group they form one even white
		// shape, and the strength is applied once to the whole; painted straight on, it would add
		// up where copies meet. With radius 7 the rings lie 7 and 3.85 away, the inner one at full
		// strength.
		cairo_push_group(cairo);
		for(int i = 0; i < steps; ++i)
		{
			const double angle = 2 * M_PI * i / steps;
			ink::shift(figure, still, std::cos(angle) * radius * ring, std::sin(angle) * radius * ring);
			ink::setPaint(cairo, palette::snow);
			cairo_mask(cairo, figure);
		}
		cairo_pop_group_to_source(cairo);
		cairo_paint_with_alpha(cairo, ring == 1.0 ? strength : 1.0);
	}
	cairo_pattern_set_matrix(figure, &still);
	// Takes the figure's shape out of the halo. The outer group keeps this from erasing what the
	// canvas already holds.
	cairo_set_operator(cairo, CAIRO_OPERATOR_DEST_OUT);
	cairo_set_source(cairo, figure);
	cairo_paint(cairo);
	cairo_set_operator(cairo, CAIRO_OPERATOR_OVER);
	cairo_pop_group_to_source(cairo);
	cairo_paint(cairo);
}

// Works out the pose as fullPortrait does, so that a halo fits around that picture. A name missing
// from the table gets the first row, so the table must not be empty.
HeadPose tablePose(const CharacterLook& look)
{
	const auto& table = charaDrawTable();
	const auto row = std::ranges::find(table, look.prefix, &CHARA_MASTER_DRAW_INFO::charaPrefix);
	const auto& info = row != table.end() ? *row : table.front();
	HeadPose pose = headPose(look, info.fullEyeRect, info.fullMouthRect);
	pose.windy = info.fullImageSize.width >= windyWidth;
	return pose;
}

// A disc of light, clouds and the character's own pattern.
void drawScene(Canvas& canvas, const CharacterLook& look)
{
	const double w = canvas.width();
	const double h = canvas.height();
	cairo_t* cairo = canvas.cairo();
	const Paint deep = look.robe.mixed(palette::indigo, 0.45);
	canvas.rectangle(0, 0, w, h).fillVertical(deep.mixed(palette::ink, 0.25), look.lining.mixed(palette::dusk, 0.45));
	canvas.glow(w * 0.5, h * 0.30, w * 0.66, rgb(0xfff2cf, 0.75));
	ink::ellipse(cairo, w * 0.5, h * 0.30, w * 0.36, w * 0.36, rgb(0xfff6e0));
	// drawMotif draws past the area it is given. The clip keeps the pattern in the lower 44
	// percent, and the restore lifts it again for the clouds.
	cairo_save(cairo);
	cairo_rectangle(cairo, 0, h * 0.56, w, h * 0.44);
	cairo_clip(cairo);
	drawMotif(cairo, look.motif, {0, static_cast<float>(h * 0.56), static_cast<float>(w), static_cast<float>(h * 0.44)},
		palette::snow.faded(0.28), 0.7);
	cairo_restore(cairo);
	for(int i = 0; i < 5; ++i)
	{
		const double y = h * (0.14 + 0.13 * i);
		const double x = w * (i % 2 == 0 ? 0.10 : 0.84);
		ink::pen(cairo, {{x - w * 0.3, y}, {x, y - 5}, {x + w * 0.3, y}}, {1, 15, 1}, palette::snow.faded(0.5));
		ink::pen(cairo, {{x - w * 0.16, y + 11}, {x + w * 0.06, y + 8}, {x + w * 0.24, y + 11}}, {1, 9, 1},
			palette::snow.faded(0.4));
	}
}

void drawPetals(Canvas& canvas, Paint paint, int count)
{
	for(int i = 0; i < count; ++i)
	{
		// All four random numbers are taken before the test, so a skipped petal uses up as many as
		// a drawn one and the bounds can change without moving the others. Skipped petals are not
		// replaced, which makes the count an upper limit.
		const double size = 0.35 + canvas.random() * 0.6;
		const double x = canvas.random();
		const double y = canvas.random();
		const double turn = canvas.random() * 2 * M_PI;
		// None falls on the face.
		if(std::abs(x - 0.5) < 0.26 && y < 0.42)
			continue;
		const ink::Moved petal(canvas.cairo(), x * canvas.width(), y * canvas.height(), turn, size);
		ink::fill(canvas.cairo(), {corner(0, 8), {-7, 0}, {-5, -9}, corner(0, -6), {5, -9}, {7, 0}}, paint.faded(0.9));
	}
}

}

// Gives the upper left corners of eyes and mouth; bathPortrait adds their sizes from the drawing
// table. Ids count from 1, so id 3 reads the third entry. Ids below 1 get the first entry, those
// above 12 the last.
BathPlaces bathPlaces(int charaId)
{
	constexpr BathPlaces places[] = {{{177, 144}, {220, 209}}, {{181, 182}, {196, 247}}, {{100, 155}, {143, 225}},
		{{182, 134}, {190, 213}}, {{160, 128}, {168, 192}}, {{88, 154}, {120, 226}}, {{165, 152}, {213, 224}},
		{{176, 106}, {240, 186}}, {{89, 169}, {129, 234}}, {{67, 165}, {115, 237}}, {{125, 152}, {157, 224}},
		{{138, 140}, {162, 204}}};
	return places[std::clamp(charaId, 1, static_cast<int>(std::size(places))) - 1];
}

// The figure serves as a stencil in a group, and the canvas receives the halo alone. Nothing is
// scaled, so lengths are those of the drawing table. The popped pattern belongs to this function,
// which has to destroy it.
void outlinePainter(Canvas& canvas, const Arguments& arguments)
{
	const CharacterLook& look = characterLook(arguments.word(0));
	const bool wild = arguments.word(1) == "wild";
	cairo_t* cairo = canvas.cairo();
	cairo_push_group(cairo);
	drawWithFace(cairo, look, tablePose(look), "normal", "normal");
	cairo_pattern_t* figure = cairo_pop_group(cairo);
	drawHalo(cairo, figure, wild ? 13 : 7, wild ? 0.45 : 0.3);
	cairo_pattern_destroy(figure);
}

void chibiOutlinePainter(Canvas& canvas, const Arguments& arguments)
{
	const CharacterLook& look = characterLook(arguments.word(0));
	// The small figure on the floor of the home is 50 points high, its halo 70.
	const double scale = canvas.width() / 70 * 50 / 250;
	cairo_t* cairo = canvas.cairo();
	cairo_push_group(cairo);
	{
		// At a width of 140 the scale is 0.4, so the figure's 250 units take up 100, centred. The
		// block ends this transform before the group is popped: saves and groups must nest, and
		// the halo's radius of 3 then counts in canvas units.
		const ink::Moved moved(cairo, canvas.width() / 2 - 125 * scale, canvas.height() / 2 - 125 * scale, 0, scale);
		drawChibi(cairo, look, chibiPose(look, {129, 126}));
	}
	cairo_pattern_t* figure = cairo_pop_group(cairo);
	drawHalo(cairo, figure, 3, 0.4);
	cairo_pattern_destroy(figure);
}

void wholePainter(Canvas& canvas, const Arguments& arguments)
{
	const CharacterLook& look = characterLook(arguments.word(0));
	drawScene(canvas, look);
	drawCrest(canvas.cairo(), look.crest, canvas.width() * 0.84, canvas.height() * 0.09, canvas.width() * 0.085,
		palette::snow.faded(0.85));
	{
		// At a height of 800 the scale is 1.04 and the figure starts 36 down, so what lies below
		// about 735 in its own units falls off the canvas. Its 604 lands on the middle of the
		// width.
		const double scale = canvas.height() / 800 * 1.04;
		const ink::Moved moved(canvas.cairo(), canvas.width() / 2 - 604 * scale, canvas.height() * 0.045, 0, scale);
		drawWithFace(canvas.cairo(), look, headPose(look, {544, 140, 112, 64}, {582, 206, 48, 32}), "normal", "smile");
	}
	drawPetals(canvas, look.motif == Motif::Petals ? palette::blossom : palette::gold.lighter(0.45), 34);
}

void roughPainter(Canvas& canvas, const Arguments& arguments)
{
	cairo_t* cairo = canvas.cairo();
	canvas.rectangle(0, 0, canvas.width(), canvas.height()).fill(palette::paper.lighter(0.35));
	const double height = canvas.height();
	const size_t count = arguments.count();
	for(size_t i = 0; i < count; ++i)
	{
		const CharacterLook& look = characterLook(arguments.word(i));
		// Each word is a character with an equal slot. Two on a canvas of 600 by 300 get 300 each,
		// and the smaller of 300 / 290 and 300 / 250 makes the scale about 1.03.
		const double slot = canvas.width() / static_cast<double>(count);
		const double scale = std::min(height / 290, slot / 250);
		const double middle = slot * (static_cast<double>(i) + 0.5);
		const ink::Moved moved(cairo, middle - 129 * scale, height / 2 - 124 * scale, 0, scale);
		const HeadPose pose = chibiPose(look, {129, 134});
		// The help lines of the sketch.
		const Paint pencil = rgb(0x6f9fc4, 0.55);
		ink::contour(cairo, {{34, 112}, {125, 22}, {216, 112}, {125, 190}}, pencil, 1.3);
		ink::pen(cairo, {{14, 138}, {236, 131}}, {1, 1.6}, pencil);
		ink::pen(cairo, {{124, 4}, {128, 250}}, {1, 1.6}, pencil);
		// The group keeps the next two blends away from the paper and the help lines. The first
		// uses a grey source, which has no saturation to give, so the drawing loses its colours.
		cairo_push_group(cairo);
		drawChibi(cairo, look, pose);
		drawEyes(cairo, look, pose, i == 0 ? "smile" : "normal");
		drawMouth(cairo, look, pose, "smile");
		cairo_set_operator(cairo, CAIRO_OPERATOR_HSL_SATURATION);
		ink::setPaint(cairo, rgb(0x808080));
		cairo_paint(cairo);
		// Only the darkest lines stay strong.
		cairo_set_operator(cairo, CAIRO_OPERATOR_COLOR_DODGE);
		// Dodging divides each channel by what the source leaves to full. For red that is 255 -
		// 112 = 143, so values from 143 up turn white, while 50 becomes about 89.
		ink::setPaint(cairo, rgb(0x706c68));
		cairo_paint(cairo);
		cairo_set_operator(cairo, CAIRO_OPERATOR_OVER);
		cairo_pattern_t* sketch = cairo_pop_group(cairo);
		cairo_set_source(cairo, sketch);
		cairo_set_operator(cairo, CAIRO_OPERATOR_MULTIPLY);
		cairo_paint_with_alpha(cairo, 0.86);
		cairo_set_operator(cairo, CAIRO_OPERATOR_OVER);
		cairo_pattern_destroy(sketch);
	}
	canvas.grain(0.18);
}

void maskPainter(Canvas& canvas, const Arguments& arguments)
{
	const CharacterLook& look = characterLook(arguments.word(0, "omiko"));
	cairo_t* cairo = canvas.cairo();
	const double scale = canvas.height() / 800;
	const ink::Moved moved(cairo, canvas.width() / 2 - 600 * scale, 0, 0, scale);
	const HeadPose pose = headPose(look, {544, 140, 112, 64}, {576, 206, 48, 32});
	drawFigure(cairo, look, pose);
	// From here on coordinates are those of the head, so the mask follows the pose. Eyes and mouth
	// were left out because the mask lies over them.
	const HeadSpace space(cairo, pose);
	const Line mask = {{-58, -34}, {-66, 6}, {-52, 52}, {-26, 84}, corner(0, 94), {26, 84}, {52, 52}, {66, 6},
		{58, -34}, {30, -46}, {0, -40}, {-30, -46}};
	ink::fill(cairo, mask, rgb(0xfdf8ee), rgb(0xe0cfb8), -40, 90);
	for(const double side : {-1.0, 1.0})
	{
		const ink::Moved half(cairo, 0, 0, 0, side, 1);
		ink::fill(cairo, {corner(12, 6), {30, -8}, corner(52, -14), {40, 8}, {24, 12}}, palette::ink);
		ink::ellipse(cairo, 32, 0, 4, 4, palette::gold);
		ink::pen(cairo, {{8, -10}, {28, -24}, {54, -30}}, {6, 8, 0.4}, palette::vermilion);
		ink::pen(cairo, {{60, 18}, {42, 24}, {30, 20}}, {7, 6, 0.4}, palette::ink);
		ink::pen(cairo, {{54, 38}, {38, 42}, {26, 38}}, {6, 5, 0.4}, palette::ink);
		ink::shape(cairo, {corner(14, 58), corner(22, 57), corner(18, 72)}, palette::snow, 1.2);
	}
	ink::pen(cairo, {{0, -38}, {0, -12}}, {7, 0.5}, palette::vermilion);
	ink::shape(cairo, {{-7, 26}, {0, 22}, {7, 26}, {0, 34}}, palette::ink, 1);
	ink::pen(
		cairo, {{-30, 52}, {-14, 58}, {0, 54}, {14, 58}, {30, 52}}, {1, 5, 4, 5, 1}, palette::vermilion.darker(0.3));
	ink::contour(cairo, mask, palette::ink, 2);
}

void heroineIconPainter(Canvas& canvas, const Arguments&)
{
	const CharacterLook& look = characterLook("heroine");
	const double radius = std::min(canvas.width(), canvas.height()) / 2;
	cairo_t* cairo = canvas.cairo();
	// Half of the canvas's shorter side becomes 100 units. The ring, with radius 95 and width 8,
	// reaches 99 and so stays on the canvas.
	const ink::Moved moved(cairo, canvas.width() / 2, canvas.height() / 2, 0, radius / 100);
	const Line round = {{-94, 0}, {0, -94}, {94, 0}, {0, 94}};
	cairo_arc(cairo, 0, 0, 95, 0, 2 * M_PI);
	ink::setPaint(cairo, rgb(0xf6d9d2));
	cairo_fill_preserve(cairo);
	cairo_save(cairo);
	cairo_clip(cairo);
	const HeadPose pose = headPose(look, {-52, -16, 104, 60}, {-16, 48, 44, 30});
	drawWithFace(cairo, look, pose, "normal", "smile");
	// The clip has to go before the ring is drawn, or the ring's outer half would be cut away. The
	// ring then hides the edge where the figure was cut.
	cairo_restore(cairo);
	cairo_arc(cairo, 0, 0, 95, 0, 2 * M_PI);
	ink::setPaint(cairo, palette::vermilion);
	cairo_set_line_width(cairo, 8);
	cairo_stroke(cairo);
}

void mascotPainter(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	cairo_t* cairo = canvas.cairo();
	const std::string_view part = arguments.word(0);
	if(part == "cushion")
	{
		const Line cushion = {
			{2, h * 0.45}, {w * 0.2, 3}, {w * 0.8, 3}, {w - 2, h * 0.45}, {w * 0.84, h - 3}, {w * 0.16, h - 3}};
		ink::fill(cairo, cushion, palette::violet.lighter(0.2), palette::violet.darker(0.25), 0, h);
		ink::contour(cairo, cushion, palette::ink, 1.5);
		ink::pen(
			cairo, {{w * 0.1, h * 0.52}, {w * 0.5, h * 0.66}, {w * 0.9, h * 0.52}}, {0.5, 1.6, 0.5}, palette::gold);
		return;
	}
	// The plate leans to the left, like the writing on it, and its sides stand upright: so the longest words find room.
	if(part == "plate" || part == "shine")
	{
		const ink::Moved moved(cairo, w / 2, h / 2);
		// Lifts a point by 0.176 of its x, the slope of 10 degrees, and leaves x alone. The
		// board's upper right corner goes from -36 to about -42.8 and its lower left from 22 to
		// about 28.8, which is why its gradient runs from -43 to 29.
		const auto leaning = [](double x, double y) { return corner(x, y - x * 0.176); };
		if(part == "plate")
		{
			const Line board = {leaning(-38.5, -36), leaning(38.5, -36), leaning(38.5, 22), leaning(-38.5, 22)};
			ink::shape(cairo, {corner(-1, 20), corner(7, 20), corner(11, 43), corner(3, 43)}, rgb(0xb5824e), 1.4);
			ink::fill(cairo, board, rgb(0xfffdf6), rgb(0xf0e4cc), -43, 29);
			ink::contour(cairo, board, palette::ink, 1.6);
			ink::contour(cairo, {leaning(-36, -33.5), leaning(36, -33.5), leaning(36, 19.5), leaning(-36, 19.5)},
				palette::vermilion.faded(0.7), 0.9);
			return;
		}
		ink::fill(cairo, {leaning(-37.5, -35), leaning(-10, -35), leaning(-32, 21), leaning(-37.5, 21)},
			palette::snow.faded(0.34));
		ink::fill(
			cairo, {leaning(2, -35), leaning(9, -35), leaning(-13, 21), leaning(-20, 21)}, palette::snow.faded(0.3));
		// Her small hand closes around the handle.
		const ink::Moved turned(cairo, 0, 0, -0.1745);
		ink::shape(cairo, {{-7, 32}, {0, 28}, {7, 32}, {7, 38}, {0, 41}, {-7, 38}}, characterLook("suzu").skin, 1.3);
		ink::pen(cairo, {{-5, 35}, {1, 36}, {6, 35}}, {0.3, 1, 0.8}, rgb(0x7a3a34, 0.8));
		return;
	}
	const CharacterLook& look = characterLook("suzu");
	// She sits to the right of her plate.
	const double scale = h / 346;
	const ink::Moved moved(cairo, w * 0.66 - 124 * scale, h * 0.935 - 229 * scale, 0, scale);
	const HeadPose pose = chibiPose(look, {126, 126});
	drawHeadBehind(cairo, look, pose);
	{
		// The idle arm is placed in the body's space. That block ends before the reaching arm,
		// whose place counts from the origin of the whole figure. The head follows later and lies
		// over both.
		const ink::Moved body(cairo, 122, 169);
		drawChibiBody(cairo, look, ChibiBody::Seated);
		const ink::Moved idle(cairo, 21, 5, 0.25);
		drawChibiArm(cairo, look);
	}
	{
		// The other arm reaches for the plate.
		const ink::Moved reaching(cairo, 103, 174, 1.13, -1, 2.25);
		drawChibiArm(cairo, look);
	}
	drawHead(cairo, look, pose);
	drawEyes(cairo, look, pose, "angry");
	{
		// She has slept badly.
		const HeadSpace space(cairo, pose);
		// Drawn after the eyes so that the shadows lie on top. The head's space ends with this
		// block, since drawMouth is given the pose itself.
		for(const double x : {-33.0, 36.0})
			ink::pen(cairo, {{x - 13, 21}, {x, 25}, {x + 13, 21}}, {0.4, 2, 0.4}, rgb(0x6a4a70, 0.6));
	}
	drawMouth(cairo, look, pose, "sp_1");
}
