/*
 * Lays chosen pictures out in rows on pages and writes each page as a PNG. The recipes are first
 * filtered into pointers, then given a page, place and zoom, and only then drawn, one picture at a
 * time. The cells come out in page order, and the writing loop relies on that to take each page as
 * one unbroken run. The pointers lead into the caller's recipes, which must stay unchanged
 * meanwhile.
 */
#include "ContactSheet.h"

#include "Pictures.h"

#include <algorithm>
#include <fstream>

namespace packing {
namespace {
// A page can be looked at without scaling it down.
constexpr double pageSide = 1500;
constexpr double margin = 12;
constexpr double label = 13;
constexpr double widestCell = 480;
constexpr double narrowestCell = 110;
constexpr Paint pagePaint = rgb(0x8f9794);
constexpr Paint cellPaint = rgb(0x9aa29f);

struct Cell
{
	const PictureRecipe* recipe = nullptr;
	size_t page = 0;
	double x = 0;
	double y = 0;
	double zoom = 1;
};

// An empty prefix chooses everything. Frames are matched by their sheet's path, not by their own.
std::vector<const PictureRecipe*> choose(const Recipes& recipes, std::string_view prefix)
{
	std::vector<const PictureRecipe*> chosen;
	const auto add = [&](const PictureRecipe& recipe, std::string_view path) {
		if(path.starts_with(prefix) || recipe.painter->name.starts_with(prefix))
			chosen.push_back(&recipe);
	};
	for(const auto& recipe : recipes.pictures)
		add(recipe, recipe.path);
	for(const auto& sheet : recipes.sheets)
	{
		for(const auto& frame : sheet.frames)
			add(frame, sheet.path);
	}
	return chosen;
}

// Row by row, and page by page.
std::vector<Cell> place(const std::vector<const PictureRecipe*>& recipes)
{
	std::vector<Cell> cells;
	size_t page = 0;
	double x = margin;
	double y = margin;
	size_t rowStart = 0;
	double row = 0;
	for(const auto* recipe : recipes)
	{
		const double width = recipe->width * recipe->scale;
		const double height = recipe->height * recipe->scale;
		// Shrinks but never enlarges: 960 x 600 pixels get a zoom of 0.5 and take 480 x 300.
		const double zoom = std::min(1.0, widestCell / std::max(width, height));
		// Narrow pictures still take enough width for a name.
		const double taken = std::max(width * zoom, narrowestCell);
		// The first cell of a row stays, however wide, or an empty row would be left behind.
		if(x + taken + margin > pageSide && x > margin)
		{
			x = margin;
			y += row + label + margin;
			row = 0;
			rowStart = cells.size();
		}
		row = std::max(row, height * zoom);
		// A taller cell can push a row that is already begun over the bottom edge. The whole row
		// then moves to the next page, so cells placed since `rowStart` are changed as well.
		if(y + row + label + margin > pageSide && y > margin)
		{
			page++;
			y = margin;
			for(size_t i = rowStart; i < cells.size(); i++)
			{
				cells[i].page = page;
				cells[i].y = y;
			}
		}
		cells.push_back({recipe, page, x, y, zoom});
		x += taken + margin;
	}
	return cells;
}

void drawCell(Canvas& page, const Cell& cell)
{
	const auto picture = draw(*cell.recipe);
	const double width = cairo_image_surface_get_width(picture->surface()) * cell.zoom;
	const double height = cairo_image_surface_get_height(picture->surface()) * cell.zoom;
	page.rectangle(cell.x, cell.y, width, height).fill(cellPaint);
	{
		// Ends the zoom before the name is written, which is placed in the page's own points.
		const CanvasState state(page);
		cairo_translate(page.cairo(), cell.x, cell.y);
		cairo_scale(page.cairo(), cell.zoom, cell.zoom);
		cairo_set_source_surface(page.cairo(), picture->surface(), 0, 0);
		cairo_paint(page.cairo());
	}
	std::string name = std::filesystem::path(cell.recipe->path).filename().string();
	const double room = std::max(width, narrowestCell);
	const auto letters = static_cast<size_t>(room / 5.2);
	// A cell 110 wide has room for 21 letters: a name of 30 keeps its first 10 and last 8 around
	// the two dots.
	if(name.size() > letters)
		name = name.substr(0, letters / 2) + ".." + name.substr(name.size() - letters / 2 + 2);
	page.text(name, cell.x + room / 2, cell.y + height + label / 2 + 1, 9.5, palette::ink, Canvas::Face::Gothic);
}
}

size_t drawContactSheet(const Recipes& recipes, std::string_view prefix, const std::filesystem::path& out)
{
	const std::vector<Cell> cells = place(choose(recipes, prefix));
	for(size_t first = 0; first < cells.size();)
	{
		// Without any cells the loop doesn't run and no file is written.
		const size_t number = cells[first].page;
		size_t last = first;
		double height = 0;
		for(; last < cells.size() && cells[last].page == number; last++)
			height = std::max(
				height, cells[last].y + cells[last].recipe->height * cells[last].recipe->scale * cells[last].zoom);
		// As wide as every page, but only as high as its lowest cell needs.
		Canvas page(pageSide, height + label + margin, 1);
		page.rectangle(0, 0, page.width(), page.height()).fill(pagePaint);
		for(; first < last; first++)
			drawCell(page, cells[first]);
		std::filesystem::path file = out;
		if(number > 0)
			file.replace_filename(out.stem().string() + "-" + std::to_string(number + 1) + out.extension().string());
		std::ofstream(file, std::ios::binary) << encodePng(page);
	}
	return cells.size();
}
}
