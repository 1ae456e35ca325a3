#include "InterfaceFamilies.h"
#include "InterfaceStroke.h"
#include "InterfaceSymbols.h"

#include <array>
#include <string>
#include <vector>

namespace ui {
namespace {

std::vector<std::string> parted(std::string_view text, char separator)
{
	std::vector<std::string> parts(1);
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
	const double radius = size / 2;
	canvas.ellipse(x, y, radius, radius);
	canvas.fillRadial(rgb(0xfff6df), rgb(0xd8b98a));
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
	const double letters = std::max(1.0, double(word.size()) / 3);
	const double written = std::min(14.0, size * 1.25 / letters);
	canvas.text(word, x, y + radius + 12, written, goldLight, Canvas::Face::Mincho);
}

// An explanation in a few steps: `lesson "一行目+二行目" steps=symbol:言葉;@字:言葉;…`. The game lays a window below
// it; with `ground=yes` the picture stands alone.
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
	const std::vector<std::string> lines = parted(arguments.word(0), '+');
	const std::vector<std::string> steps = parted(arguments.named("steps"), ';');
	const double written = std::min(15.0, h * 0.085);
	const double below = double(lines.size()) * written * 1.45 + h * 0.1;
	const double room = (w - 50) / double(steps.size());
	const double size = std::min(room * 0.68, h - below - 46);
	const double y = 16 + (h - below - 16) / 2 - 6;
	for(size_t i = 0; i < steps.size(); ++i)
	{
		const std::vector<std::string> pair = parted(steps[i], ':');
		const double x = 25 + room * (double(i) + 0.5);
		step(canvas, pair[0], pair.size() > 1 ? pair[1] : "", x, y, size);
		if(i + 1 < steps.size())
		{
			const auto from = static_cast<float>(x + size * 0.58);
			const auto to = static_cast<float>(x + room - size * 0.58);
			const auto level = static_cast<float>(y);
			canvas.brush({{from, level}, {(from + to) / 2, level - 2}, {to, level}}, {3, 5, 4},
				palette::vermilion.lighter(0.2), 0.2);
			canvas.brush({{to - 6, level - 6}, {to, level}, {to - 6, level + 6}}, {2, 4, 2},
				palette::vermilion.lighter(0.2), 0.1);
		}
	}
	for(size_t i = 0; i < lines.size(); ++i)
	{
		const double line = h - below + written * (1.45 * double(i) + 0.75) + h * 0.03;
		canvas.text(lines[i], w / 2, line, written, palette::snow, Canvas::Face::Mincho);
	}
}

// The page that greets every start: `notice`. Its lower left side stays free for the mascot.
void notice(Canvas& canvas, const Arguments&)
{
	const double w = canvas.width();
	const double h = canvas.height();
	const double left = 14;
	const double top = 20;
	drawSoft(canvas, 4, [&](Canvas& layer) {
		layer.rectangle(left, top, w - 2 * left, h - 2 * top);
		layer.fill(rgb(0, 0.8));
	});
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
	const Paint upper = hour == "day" ? rgb(0x6fb0d8) : hour == "night" ? rgb(0x141038) : rgb(0x40205a);
	const Paint lower = hour == "day" ? rgb(0xe8f4ee) : hour == "night" ? rgb(0x4a4a8a) : rgb(0xf2a060);
	const double inset = 4;
	canvas.rectangle(inset, inset, w - 2 * inset, h - 2 * inset);
	canvas.fillVertical(upper, lower);
	{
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
		canvas.curve({{-20, hill + 30}, {float(w * 0.2), hill - 8}, {float(w * 0.6), hill + 4},
						 {float(w + 20), hill - 14}, {float(w + 20), float(h + 30)}, {-20, float(h + 30)}},
			true);
		canvas.fillVertical(rgb(0x3f5a4a), rgb(0x1c2a2c));
		symbol(canvas, arguments.named("symbol"), w / 2, h * 0.86 - w * 0.32, w * 0.82);
		for(int i = 0; i < 16; ++i)
		{
			petalPath(canvas, canvas.random() * w, canvas.random() * h, 3 + 4 * canvas.random(), canvas.random() * 6.3);
			canvas.fill(palette::blossom.faded(0.9));
		}
	}
	const std::string words(arguments.word(0));
	const double letters = std::max(1.0, double(words.size()) / 3);
	const double size = std::min(w * 0.26, h * 0.44 / letters);
	canvas.column(words, w * 0.24, h * 0.08 + size * letters / 2, size, palette::snow, Canvas::Face::Brush,
		palette::ink, size * 0.08);
	canvas.rectangle(inset, inset, w - 2 * inset, h - 2 * inset);
	goldThread(canvas, 2.2);
}

constexpr std::array rows{
	PainterRow{"lesson", lesson},
	PainterRow{"notice", notice},
	PainterRow{"place-slip", placeSlip, unknownSymbol},
};

}

std::span<const PainterRow> tutorialPainters()
{
	return rows;
}

}
