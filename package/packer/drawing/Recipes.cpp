/*
 * Reads the recipe files of a folder into loose pictures and sheets with frames. Lists are
 * gathered from the files in a first pass, so that a pattern may use a list declared further down
 * or in another file. In the second pass a single reader goes through the files and expands each
 * line into copies, with the open sheets as its state between lines. Faults are added to the
 * problems and reading goes on with the next line.
 */
#include "Recipes.h"

#include "SourceText.h"

#include <set>

namespace packing {
namespace {
// In pixels, after scaling.
constexpr double largestSide = 4096;

// Reads `WIDTHxHEIGHT[@SCALE]`.
bool readSize(std::string_view text, PictureRecipe& recipe)
{
	// `80x40@1` splits into 80, 40 and 1. Without an `@` the scale that the caller put into the
	// recipe stays.
	const size_t at = text.find('@');
	const std::string_view sides = text.substr(0, at);
	const size_t cross = sides.find('x');
	if(cross == std::string_view::npos)
		return false;
	const auto width = toNumber(sides.substr(0, cross));
	const auto height = toNumber(sides.substr(cross + 1));
	const auto scale = at == std::string_view::npos ? recipe.scale : toNumber(text.substr(at + 1));
	// A side of 0 passes here, because addPictures leaves such pictures out without a problem.
	if(!width || !height || !scale || *width < 0 || *height < 0 || *scale <= 0)
		return false;
	recipe.width = *width;
	recipe.height = *height;
	recipe.scale = *scale;
	// 2048 at scale 2 is just allowed, 2049 gives 4098 and is not. The recipe is already filled by
	// then, so callers must drop it on false.
	return *width * *scale <= largestSide && *height * *scale <= largestSide;
}

// One line of a recipe file becomes as many pictures as its patterns ask for.
class RecipeReader
{
public:
	RecipeReader(const Lists& lists, Problems& problems) : lists_(lists), problems_(problems) {}

	void read(const std::filesystem::path& file)
	{
		// A sheet doesn't stay open into the next file.
		sheets_.clear();
		for(const auto& line : readLines(file, problems_))
		{
			if(line.text.starts_with("list "))
				continue;
			if(line.text.starts_with("sheet "))
				startSheets(line);
			else if(line.indented)
				addFrames(line);
			else
			{
				// A picture line that isn't indented closes the sheets above it.
				sheets_.clear();
				addPictures(line, {}, 2, recipes_.pictures, paths_);
			}
		}
	}
	Recipes take() { return std::move(recipes_); }

private:
	// A sheet line and its frames are kept apart until the next one, because each frame line goes to every copy.
	struct OpenSheet
	{
		// An index, because the vector of sheets may move its elements as it grows.
		size_t index = 0;
		// What the sheet line's pattern chose for this copy; its frame lines are expanded with the
		// same choice.
		Binding binding;
		// Frame paths need to differ within one sheet copy, not between sheets.
		std::set<std::string, std::less<>> names;
	};

	void startSheets(const SourceLine& line)
	{
		sheets_.clear();
		for(auto& copy : expand(line.text, lists_, {}, line.place, problems_))
		{
			const auto words = splitWords(copy.text);
			const auto scale = words.size() == 3 && words[2].starts_with('@') ? toNumber(words[2].substr(1)) : 2.0;
			if(words.size() < 2 || words.size() > 3 || !words[1].ends_with(".plist") || !scale || *scale <= 0)
			{
				problems_.add(line.place, "expected `sheet PATH.plist [@SCALE]`");
				// One fault ends the line, so that it isn't reported again for every further copy.
				return;
			}
			// The sheet is opened even so, and its frame lines are still checked.
			if(!paths_.insert(words[1]).second)
				problems_.add(line.place, "expected a path that no other recipe has, not " + words[1]);
			// The index is taken before the push below, which makes it that of the new sheet.
			sheets_.push_back({recipes_.sheets.size(), std::move(copy.binding), {}});
			recipes_.sheets.push_back({line.place, words[1], *scale, {}});
		}
	}

	void addFrames(const SourceLine& line)
	{
		if(sheets_.empty())
			problems_.add(line.place, "expected a `sheet` line above an indented line");
		for(auto& open : sheets_)
		{
			// The reference holds during the call, which adds to this sheet's frames and not to
			// the sheets.
			auto& sheet = recipes_.sheets[open.index];
			addPictures(line, open.binding, sheet.scale, sheet.frames, open.names);
		}
	}

	void addPictures(const SourceLine& line, const Binding& binding, double scale, std::vector<PictureRecipe>& pictures,
		std::set<std::string, std::less<>>& names)
	{
		for(const auto& copy : expand(line.text, lists_, binding, line.place, problems_))
		{
			PictureRecipe recipe;
			recipe.place = line.place;
			recipe.scale = scale;
			if(!readPicture(copy.text, recipe))
				return;
			// The drawing table gives a part that a character doesn't have no size.
			if(recipe.width == 0 || recipe.height == 0)
				continue;
			// Tested after the size, so a picture without one doesn't take up its path.
			if(!names.insert(recipe.path).second)
			{
				problems_.add(line.place, "expected a path that no other recipe has, not " + recipe.path);
				return;
			}
			// The target vector's address tells a sheet's frames from loose pictures.
			const bool isFrame = &pictures != &recipes_.pictures;
			if(isFrame && recipe.scale != scale)
				problems_.add(line.place, "expected the sheet's own scale; say it behind the sheet's path");
			pictures.push_back(std::move(recipe));
		}
	}

	bool readPicture(const std::string& text, PictureRecipe& recipe)
	{
		auto words = splitWords(text);
		if(words.size() < 3)
		{
			problems_.add(recipe.place, "expected `PATH WIDTHxHEIGHT PAINTER words…`");
			return false;
		}
		recipe.path = words[0];
		if(!recipe.path.ends_with(".png") && !recipe.path.ends_with(".jpg"))
		{
			problems_.add(recipe.place, "expected a path that ends in .png or .jpg, not " + words[0]);
			return false;
		}
		if(!readSize(words[1], recipe))
		{
			problems_.add(
				recipe.place, "expected a size like 80x40 or 80x40@1 of at most 4096 pixels, not " + words[1]);
			return false;
		}
		recipe.painter = findPainter(words[2]);
		if(!recipe.painter)
		{
			problems_.add(recipe.place, "expected the name of a painter, not " + words[2]);
			return false;
		}
		// The first three words are path, size and painter; the rest belong to the painter.
		recipe.words.assign(words.begin() + 3, words.end());
		return knowsWords(recipe);
	}

	bool knowsWords(const PictureRecipe& recipe)
	{
		// A painter may come without this check, and then its words are accepted as they are.
		// Otherwise an empty answer means that nothing was unknown.
		if(!recipe.painter->unknown)
			return true;
		const Arguments arguments(recipe.words);
		const std::string_view word = recipe.painter->unknown(arguments);
		if(!word.empty())
			problems_.add(recipe.place, "expected something that the painter " + std::string(recipe.painter->name) +
											" can draw, not " + std::string(word));
		return word.empty();
	}

	const Lists& lists_;
	Problems& problems_;
	Recipes recipes_;
	std::vector<OpenSheet> sheets_;
	// Shared by sheets and loose pictures across all files that this reader sees.
	std::set<std::string, std::less<>> paths_;
};
}

std::string PictureRecipe::text() const
{
	// One value to a line, so that the words `a` and `b` differ from `ab`. The place is left out:
	// moving a recipe within its file doesn't change the text. The painter must be set.
	std::string all = path + "\n" + std::to_string(width) + "\n" + std::to_string(height) + "\n" +
					  std::to_string(scale) + "\n" + std::string(painter->name);
	for(const auto& word : words)
		all += "\n" + word;
	return all;
}

Lists readLists(const std::filesystem::path& folder, Problems& problems)
{
	Lists lists;
	for(const auto& file : filesBelow(folder, ".txt"))
	{
		for(const auto& line : readLines(file, problems))
		{
			if(!line.text.starts_with("list "))
				continue;
			auto words = splitWords(line.text);
			if(words.size() < 3)
				problems.add(line.place, "expected `list NAME words…`");
			else if(!lists.emplace(words[1], std::vector(words.begin() + 2, words.end())).second)
				problems.add(line.place, "expected a name that no other list has, not " + words[1]);
		}
	}
	return lists;
}

Recipes readRecipes(const std::filesystem::path& folder, const Lists& lists, Problems& problems)
{
	// One reader for all files, so that a path used twice is found across them.
	RecipeReader reader(lists, problems);
	for(const auto& file : filesBelow(folder, ".txt"))
		reader.read(file);
	return reader.take();
}
}
