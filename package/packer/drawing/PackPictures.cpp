/*
 * Registers every picture and sheet of the recipes with the package, each with its text, an
 * estimate of the work and a function that draws and encodes it. A sheet also hands over its frame
 * names and a property list, which is made at once. The functions own what they draw from, since
 * the recipes read here end with `packPictures`.
 */
#include "Families.h"
#include "Pictures.h"

#include <memory>

namespace packing {
namespace {
double effortOf(const PictureRecipe& recipe)
{
	// The number of pixels: 100 x 50 points at scale 2 count as 20000.
	return recipe.width * recipe.height * recipe.scale * recipe.scale;
}

void packSheet(SheetRecipe recipe, Package& package, Problems& problems)
{
	if(recipe.frames.empty())
	{
		problems.add(recipe.place, "expected indented lines with the frames of this sheet");
		return;
	}
	const SheetLayout layout = layOut(recipe);
	if(layout.width > 4096 || layout.height > 4096)
		problems.add(
			recipe.place, "expected frames that fit into 4096 x 4096 pixels; part the sheet or lower its scale");
	std::string text;
	double effort = 0;
	std::set<std::string, std::less<>> names;
	for(const auto& frame : recipe.frames)
	{
		text += frame.text() + "\n\n";
		effort += effortOf(frame);
		names.insert(frame.path);
	}
	package.addFrames(recipe.path, std::move(names));
	package.addReady(recipe.place, recipe.path, propertyList(recipe, layout));
	std::string picture = std::filesystem::path(recipe.path).replace_extension(".png").string();
	// The recipe is moved from here on, so everything read from it directly comes earlier. Copies
	// of the function share one recipe.
	const auto sheet = std::make_shared<const SheetRecipe>(std::move(recipe));
	package.add(
		sheet->place, std::move(picture), std::move(text), [sheet, layout] { return encodePng(*draw(*sheet, layout)); },
		effort);
}
}

void packPictures(const Source& source, Package& package, Problems& problems)
{
	Recipes recipes = readRecipes(source.folder / "pictures", source.lists, problems);
	for(auto& recipe : recipes.pictures)
	{
		const auto make = [recipe] {
			const auto canvas = draw(recipe);
			return recipe.path.ends_with(".jpg") ? encodeJpeg(*canvas) : encodePng(*canvas);
		};
		package.add(recipe.place, recipe.path, recipe.text(), make, effortOf(recipe));
	}
	for(auto& sheet : recipes.sheets)
		packSheet(std::move(sheet), package, problems);
}
}
