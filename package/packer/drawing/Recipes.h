#pragma once

#include "Painters.h"
#include "Patterns.h"

#include <filesystem>

namespace packing {
// One picture to be drawn.
struct PictureRecipe
{
	Place place;
	std::string path;
	double width = 0;
	double height = 0;
	double scale = 2;
	const PainterRow* painter = nullptr;
	std::vector<std::string> words;

	// Everything that the picture depends on, apart from the painters themselves.
	std::string text() const;
};

// Pictures that lie together in one file beside a property list.
struct SheetRecipe
{
	Place place;
	std::string path;
	double scale = 2;
	std::vector<PictureRecipe> frames;
};

struct Recipes
{
	std::vector<PictureRecipe> pictures;
	std::vector<SheetRecipe> sheets;
};

// The lists that the recipe files declare, for all of them.
Lists readLists(const std::filesystem::path& folder, Problems& problems);
Recipes readRecipes(const std::filesystem::path& folder, const Lists& lists, Problems& problems);
}
