#include "InterfaceFamilies.h"
#include "InterfaceStroke.h"
#include "InterfaceSymbols.h"

#include <array>
#include <string>
#include <vector>

namespace ui {
namespace {

// A place on a bar where a round button sits.
struct Socket
{
	double x = 0;
	double y = 0;
	double radius = 0;
};

// "x,y,diameter;x,y,diameter;…"
std::vector<Socket> socketsFrom(std::string_view text)
{
	std::vector<double> numbers;
	std::string number;
	for(const char letter : std::string(text) + ";")
	{
		if(letter == ',' || letter == ';')
		{
			if(!number.empty())
			{
				numbers.push_back(std::stod(number));
			}
			number.clear();
			continue;
		}
		number += letter;
	}
	std::vector<Socket> sockets;
	for(size_t i = 0; i + 2 < numbers.size(); i += 3)
	{
		sockets.push_back({numbers[i], numbers[i + 1], numbers[i + 2] / 2});
	}
	return sockets;
}

// The sunk seat of a round button, so that a bead lies in it as in a setting.
void drawSockets(Canvas& canvas, const std::vector<Socket>& sockets)
{
	for(const Socket& socket : sockets)
	{
		canvas.ellipse(socket.x, socket.y, socket.radius * 1.02, socket.radius * 1.02);
		canvas.fillVertical(rgb(0x120405), rgb(0x4a1510));
	}
}

// A lacquered bar along the lower edge of a screen: `footer line=y sockets=x,y,d;… [left=x] [plain=y]`. Buttons rise
// above its edge. One that begins further right leaves what stands to the left of it free. From `plain` on, otherwise
// at its end, it is the lacquer that the game lays below the bar.
void footer(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const double line = arguments.namedNumber("line", 36);
	const double left = arguments.namedNumber("left", -8);
	const double plain = arguments.namedNumber("plain", h);
	const std::vector<Socket> sockets = socketsFrom(arguments.named("sockets"));
	// A large button fills the bar up to its top, so its collar is narrower.
	const auto collar = [](const Socket& socket) { return std::clamp(socket.y - socket.radius - 2.4, 0.4, 4.0); };
	auto outline = [&](Canvas& target) {
		target.rectangle(left, line, w + 8 - left, h + 16);
		for(const Socket& socket : sockets)
		{
			target.ellipse(socket.x, socket.y, socket.radius + collar(socket), socket.radius + collar(socket));
		}
	};
	drawSoft(
		canvas, 2.5,
		[&](Canvas& layer) {
			outline(layer);
			layer.fill(rgb(0));
		},
		0.75);
	// The edge of the whole shape: every outline is stroked first, then the common ground covers what lies inside.
	outline(canvas);
	canvas.stroke(goldDark.darker(0.4), 4.2);
	outline(canvas);
	canvas.stroke(palette::gold, 2.8);
	outline(canvas);
	canvas.stroke(goldLight, 1);
	{
		CanvasState state(canvas);
		outline(canvas);
		cairo_clip(canvas.cairo());
		canvas.rectangle(0, 0, w, h);
		cairo_pattern_t* ground = cairo_pattern_create_linear(0, line - 12, 0, plain);
		const Paint top = rgb(0x8c2a20);
		cairo_pattern_add_color_stop_rgba(ground, 0, top.red, top.green, top.blue, 1);
		cairo_pattern_add_color_stop_rgba(ground, 1, lacquer.red, lacquer.green, lacquer.blue, 1);
		cairo_set_source(canvas.cairo(), ground);
		cairo_fill(canvas.cairo());
		cairo_pattern_destroy(ground);
		Canvas pattern(w, h, canvas.scale());
		waves(pattern, 22, goldLight, 0.55);
		fade(pattern, [&](double, double y) { return 0.2 * smooth(plain, line, y); });
		lay(canvas, pattern);
		canvas.rectangle(-4, line + 3.6, w + 8, 0.7);
		canvas.fill(palette::gold.faded(0.7));
	}
	drawSockets(canvas, sockets);
}

// The same bar as a narrow shelf: `shelf line=y bottom=y sockets=x,y,d;…`. Below it only the buttons' seats hang down,
// and what lies between them stays free.
void shelf(Canvas& canvas, const Arguments& arguments)
{
	constexpr double rim = 2.8;
	const double bottom = arguments.namedNumber("bottom", 50);
	const std::vector<Socket> sockets = socketsFrom(arguments.named("sockets"));
	{
		CanvasState state(canvas);
		canvas.rectangle(0, 0, canvas.width(), bottom);
		cairo_clip(canvas.cairo());
		footer(canvas, arguments);
	}
	canvas.rectangle(-4, bottom - 1.4, canvas.width() + 8, 1.4);
	canvas.fill(palette::gold);
	for(const Socket& socket : sockets)
	{
		canvas.ellipse(socket.x, socket.y, socket.radius + rim, socket.radius + rim);
		canvas.fill(palette::gold);
	}
	drawSockets(canvas, sockets);
}

// A rule of gold thread: `rule [lines=1|2] [ends=fade|flower|plain] [turned=yes]`.
void rule(Canvas& canvas, const Arguments& arguments)
{
	const bool turned = arguments.named("turned") == "yes";
	const double w = turned ? canvas.height() : canvas.width();
	const double h = turned ? canvas.width() : canvas.height();
	const std::string_view ends = arguments.named("ends", "plain");
	const bool two = arguments.named("lines", "1") == "2";
	CanvasState state(canvas);
	if(turned)
	{
		cairo_translate(canvas.cairo(), h, 0);
		cairo_rotate(canvas.cairo(), pi / 2);
	}
	const double thick = arguments.namedNumber("thick", std::clamp(h * 0.16, 0.9, 1.8));
	auto thread = [&](double y, double width) {
		cairo_move_to(canvas.cairo(), -4, y);
		cairo_line_to(canvas.cairo(), w + 4, y);
		goldThread(canvas, width);
	};
	if(two)
	{
		thread(h * 0.36, thick);
		thread(h * 0.68, thick * 0.6);
	}
	else
	{
		thread(h / 2, thick);
	}
	if(ends == "flower")
	{
		const double r = h * 0.46;
		canvas.polygon({{float(w / 2 - r * 3.4), float(h / 2)}, {float(w / 2), float(h / 2 - r * 0.55)},
			{float(w / 2 + r * 3.4), float(h / 2)}, {float(w / 2), float(h / 2 + r * 0.55)}});
		canvas.fill(palette::gold);
		canvas.ellipse(w / 2, h / 2, r, r);
		canvas.fill(lacquer, true);
		canvas.stroke(palette::gold, thick * 0.6);
		blossom(canvas, w / 2, h / 2, r * 0.84, goldLight);
	}
	if(ends == "fade")
	{
		const double length = w * 0.16;
		fade(canvas, [&](double x, double y) {
			const double along = turned ? y : x;
			return smooth(0, length, std::min(along, w - along));
		});
	}
}

// The bar of a dialog, a rule that opens around its round buttons:
// `dialog-bar line=y sockets=x,y,d;… [title=width]`.
void dialogBar(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double line = arguments.namedNumber("line", canvas.height() / 2);
	const std::vector<Socket> sockets = socketsFrom(arguments.named("sockets"));
	auto band = [&](Canvas& target, double grow) {
		target.rectangle(-8, line - 4 - grow, w + 16, 8 + 2 * grow);
		for(const Socket& socket : sockets)
		{
			const double room = std::min(socket.y, canvas.height() - socket.y) - socket.radius;
			const double radius = socket.radius + std::clamp(room - 1.5, 0.3, 2.6) + grow;
			target.ellipse(socket.x, socket.y, radius, radius);
		}
	};
	drawSoft(
		canvas, 1.6,
		[&](Canvas& layer) {
			band(layer, 1.6);
			layer.fill(rgb(0));
		},
		0.7);
	band(canvas, 1.3);
	canvas.fillVertical(goldLight, goldDark);
	band(canvas, 0);
	canvas.fillVertical(rgb(0x9a3024), lacquer);
	const double width = arguments.namedNumber("title");
	if(width > 0)
	{
		const double left = (w - width) / 2;
		notchedRectangle(canvas, left, line - 12, width, 24, 5);
		lacquerFill(canvas);
		notchedRectangle(canvas, left, line - 12, width, 24, 5);
		goldThread(canvas, 1.2);
	}
	else
	{
		for(const double x : {-9.0, 0.0, 9.0})
		{
			blossom(canvas, w / 2 + x, line, x == 0 ? 5.4 : 3.4, goldLight);
		}
	}
	drawSockets(canvas, sockets);
}

// A small plate for a title, with gold edges: `title-plate [ground=paper] [width=]`. With `side=left` it runs out of
// the left edge and carries a rule to the right.
void titlePlate(Canvas& canvas, const Arguments& arguments)
{
	const double w = canvas.width();
	const double h = canvas.height();
	if(arguments.named("side") == "left")
	{
		const double width = arguments.namedNumber("width", 118);
		cairo_move_to(canvas.cairo(), width - 4, h - 3);
		cairo_line_to(canvas.cairo(), w + 4, h - 3);
		goldThread(canvas, 1.3);
		const std::vector<Vec2> shape{
			{-4, 1.2f}, {float(width - 14), 1.2f}, {float(width), float(h - 2)}, {-4, float(h - 2)}};
		canvas.polygon(shape);
		canvas.fillVertical(rgb(0x9a3024), lacquer);
		canvas.polygon(shape);
		goldThread(canvas, 1.2);
		return;
	}
	const double width = arguments.namedNumber("width", w);
	notchedRectangle(canvas, 1.4, 1.4, width - 2.8, h - 2.8, h * 0.2);
	if(arguments.named("ground") == "paper")
	{
		canvas.fillVertical(rgb(0xfffaf0), palette::paperShade);
	}
	else
	{
		lacquerFill(canvas, rgb(0x9a3024));
	}
	notchedRectangle(canvas, 1.4, 1.4, width - 2.8, h - 2.8, h * 0.2);
	goldThread(canvas, 1.1);
}

// A strip with a pattern for the corners of screens; the game shows it faintly: `pattern-strip waves|leaves|clouds`.
// It runs out towards `out=right|left`.
void patternStrip(Canvas& canvas, const Arguments& arguments)
{
	const std::string_view kind = arguments.word(0, "waves");
	const Paint paint = named(arguments.named("colour"), palette::gold);
	const double w = canvas.width();
	const double h = canvas.height();
	if(kind == "waves")
	{
		waves(canvas, 26, paint, 0.9);
	}
	else if(kind == "leaves")
	{
		hempLeaves(canvas, 20, paint, 0.8);
	}
	else
	{
		for(int i = 0; i < 5; ++i)
		{
			const double x = w * (0.1 + 0.2 * i);
			cloudBank(canvas, x, h * (0.3 + 0.4 * canvas.random()), w * 0.24, h * 0.4, paint.faded(0.8));
		}
	}
	const bool right = arguments.named("out", "right") == "right";
	fade(canvas, [&](double x, double y) {
		const double along = right ? x / w : 1 - x / w;
		const double lift = 0.16 * std::sin(along * 7) + 0.5 * along * along;
		return smooth(1, 0.35, along) * smooth(lift - 0.05, lift + 0.12, y / h) * smooth(1, 0.93, y / h);
	});
}

constexpr std::array rows{
	PainterRow{"footer", footer},
	PainterRow{"shelf", shelf},
	PainterRow{"rule", rule},
	PainterRow{"dialog-bar", dialogBar},
	PainterRow{"title-plate", titlePlate},
	PainterRow{"pattern-strip", patternStrip},
};

}

std::span<const PainterRow> barPainters()
{
	return rows;
}

}
