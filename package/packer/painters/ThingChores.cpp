#include "ThingInk.h"

#include <array>
#include <cmath>

// What stands about in the memories of a day off: paper doors that may be torn, and a stack of straw for three.
namespace things {
namespace {

constexpr Paint evening = rgb(0xffc76b);

// --- A pair of sliding doors with 48 panes of paper
constexpr int columns = 8;
constexpr int rows = 6;
constexpr double paneWidth = 10.8;
constexpr double paneHeight = 9;
constexpr double doorsTop = -32;

// When a finger goes through each pane: 1 to 4 by those who are in a hurry, 0 by the one who counts them afterwards.
constexpr std::array<std::string_view, rows> torn = {
	"43443334",
	"34143343",
	"44303324",
	"43443334",
	"44334344",
	"43444334",
};

double paneLeft(int column)
{
	return (column - columns / 2) * paneWidth + (column < columns / 2 ? -2.6 : 2.6);
}

// As wide as a finger and a little more. A tongue of paper hangs from each, and the evening stands behind it.
void hole(Pen& pen, int column, int row)
{
	const double x = paneLeft(column) + paneWidth * (0.48 + 0.08 * std::sin(column * 5 + row * 3));
	const double y = doorsTop + paneHeight * (row + 0.48 + 0.06 * std::sin(column * 2 + row * 7));
	const double turn = column * 1.9 + row * 2.3;
	constexpr int corners = 12;
	std::vector<Vec2> edge;
	for(int i = 0; i < corners; ++i)
	{
		const double angle = turn + 2 * ui::pi * i / corners;
		const double radius = (i % 2 ? 4.1 : 2.9) + 0.4 * std::sin(i * 2.6 + turn);
		edge.push_back(at(x + radius * std::cos(angle), y + radius * 0.88 * std::sin(angle)));
	}
	pen.canvas().glow(x, y, 7.5, evening.faded(0.5));
	pen.canvas().polygon(edge).fillRadial(evening.lighter(0.35), rgb(0xe9792f), true);
	pen.canvas().stroke(palette::inkBrown, 0.6);
	const double side = std::sin(turn) > 0 ? 1 : -1;
	pen.canvas()
		.polygon({at(x - side * 2.6, y + 2.2), at(x + side * 1.9, y + 2.6), at(x + side * 0.2, y + 5.2)})
		.fill(palette::snow, true);
	pen.canvas().stroke(palette::inkBrown, 0.45);
}

// Those of one moment alone, to be laid over the doors.
template <char moment>
void holes(Pen& pen)
{
	for(int row = 0; row < rows; ++row)
		for(int column = 0; column < columns; ++column)
			if(torn[row][column] == moment)
				hole(pen, column, row);
}

void paperDoors(Pen& pen)
{
	pen.line(1.1);
	for(const double left : {-49.4, 0.0})
	{
		pen.box(left, -35.6, 49.4, 71.2, wood, 0.6);
		const double paper = left < 0 ? paneLeft(0) : paneLeft(columns / 2);
		pen.canvas().rectangle(paper, doorsTop, paneWidth * 4, paneHeight * rows);
		pen.canvas().fillVertical(palette::paper.lighter(0.45), palette::paper.mixed(palette::dusk, 0.16), true);
		pen.canvas().stroke(palette::inkBrown, 0.7);
		for(int line = 1; line < 4; ++line)
			pen.mark(
				{at(paper + line * paneWidth, doorsTop), at(paper + line * paneWidth, doorsTop + paneHeight * rows)},
				0.9, darkWood);
		for(int line = 1; line < rows; ++line)
			pen.mark({at(paper, doorsTop + line * paneHeight), at(paper + 4 * paneWidth, doorsTop + line * paneHeight)},
				0.9, darkWood);
		pen.box(paper, 25, paneWidth * 4, 8, wood.lighter(0.12), 0.4);
	}
}

void tornDoors(Pen& pen)
{
	paperDoors(pen);
	for(int row = 0; row < rows; ++row)
		for(int column = 0; column < columns; ++column)
			hole(pen, column, row);
}

// --- What the evening throws through the holes
void lightSpot(Pen& pen, double x, double y, double radius)
{
	const CanvasState state(pen.canvas());
	cairo_translate(pen.cairo(), x, y);
	cairo_scale(pen.cairo(), 1, 0.5);
	pen.canvas().glow(0, 0, radius * 2, evening.faded(0.8));
	pen.dot(0, 0, radius, radius, evening.lighter(0.5).faded(0.95));
}

// On the floor, wider apart towards whoever looks on.
void lightOnFloor(Pen& pen)
{
	for(int row = 0; row < rows; ++row)
		for(int column = 0; column < columns; ++column)
		{
			const double near = 0.62 + row * 0.07;
			lightSpot(
				pen, (column - 3.5) * 12.4 * near + (row - 2.5) * 1.1, -9.6 + row * 3.2 + row * row * 0.16, 1.5 * near);
		}
}

void oneLight(Pen& pen)
{
	lightSpot(pen, 0, 0, 24);
}

// --- Straw
// A heap on its foot, with stalks that follow its slopes and stick out of it all along its edge.
void heap(Pen& pen, double width, double height, double foot, int count)
{
	const auto edge = [&](double share) {
		const double angle = ui::pi * share;
		return at(-width / 2 * std::cos(angle), foot - height * std::pow(std::sin(angle), 0.8));
	};
	std::vector<Vec2> outline;
	for(int i = 0; i <= 24; ++i)
		outline.push_back(edge(i / 24.0));
	outline.push_back(at(width * 0.3, foot + 1));
	outline.push_back(at(-width * 0.3, foot + 1));
	pen.line(1.1).blob(outline, straw);
	const int tips = count / 9;
	for(int i = 0; i < tips; ++i)
	{
		const double share = 0.06 + 0.88 * (i + 0.6 * std::sin(i * 2.7)) / tips;
		const Vec2 root = edge(share);
		const double lean = std::sin(i * 4.1) * 2.2 - 2.4 * std::cos(ui::pi * share);
		const double length = 1.6 + 1.3 * std::sin(i * 1.9);
		const std::vector<Vec2> stalk = {at(root.x - lean, root.y + 3.5), at(root.x + lean * 0.6, root.y - length)};
		pen.mark(stalk, 1.15, palette::inkBrown).mark(stalk, 0.6, straw.lighter(0.25));
	}
	for(int i = 0; i < count; ++i)
	{
		const double x = (std::fmod(i * 0.618034, 1) * 2 - 1) * 0.94;
		const double y = foot - 1.5 - std::fmod(i * 0.754878, 1) * 0.9 * (height - 2) * std::pow(1 - x * x, 0.4);
		const double lean = x * 5 + std::sin(i * 1.7) * 2;
		const Paint paint = i % 3 == 0 ? straw.darker(0.24) : i % 3 == 1 ? straw.lighter(0.45) : palette::gold;
		const double middle = x * width / 2;
		pen.mark({at(middle - lean * 0.5, y - 2), at(middle, y - 0.4), at(middle + lean * 0.5, y + 2)}, 0.55, paint);
	}
}

// As long as three are wide, and soft.
void strawStack(Pen& pen)
{
	heap(pen, 94, 44, 23, 340);
}

// Pulled up to somebody's chin.
void strawCover(Pen& pen)
{
	heap(pen, 96, 12, 7.5, 200);
}

constexpr Drawing all[] = {
	{"shoji", paperDoors},
	{"shoji_ana", tornDoors},
	{"ana_1", holes<'1'>},
	{"ana_2", holes<'2'>},
	{"ana_3", holes<'3'>},
	{"ana_4", holes<'4'>},
	{"ana_saigo", holes<'0'>},
	{"hikari", lightOnFloor},
	{"hikari_hitotsu", oneLight},
	{"wara", strawStack},
	{"wara_buton", strawCover},
};

}

std::span<const Drawing> choreDrawings()
{
	return all;
}

}
