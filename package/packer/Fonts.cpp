/*
 * Turns style lines into .fnt texts and plans the free faces they draw with. packFonts splits each
 * line into words; styleFile finds the face, turns points into pixels and passes the other words
 * to styleValue. The .fnt files are ready at once, while the faces are read only when the package
 * is made.
 */
#include "Families.h"
#include "SourceText.h"

#include <algorithm>
#include <array>
#include <cstdio>

namespace packing {
namespace {
// The game's faces: the word in the styles, the name in the package, and the free face behind it.
struct FaceRow
{
	std::string_view word;
	std::string_view name;
	std::string_view file;
};

constexpr std::array faces = {
	FaceRow{"mincho", "AozoraMinchoMedium.ttf", "/usr/share/fonts/truetype/bizud-mincho/BIZUDMincho-Regular.ttf"},
	FaceRow{"gothic", "Gothic.ttf", "/usr/share/fonts/truetype/bizud-gothic/BIZUDGothic-Bold.ttf"},
	FaceRow{"brush", "Brush.ttf", "/usr/share/fonts/truetype/kouzan-mouhitsu/kouzan-mouhitsu.ttf"},
};
constexpr double usualLine = 1.2;
// A style is written in points; the file counts the font's own pixels.
constexpr double pixelsForPoint = 2;
// The page on which the engine collects a style's letters, in pixels.
constexpr int page = 1024;

std::string inPixels(double points)
{
	// The format writes no needless zeros: 12 points become 24, and 1.25 become 2.5.
	char number[32];
	std::snprintf(number, sizeof number, "%g", points * pixelsForPoint);
	return number;
}

// One `key=value` of a style as the file has it, or nothing when it isn't understood.
std::string styleValue(const std::string& word)
{
	constexpr std::array lengths = {"width", "dx", "dy"};
	constexpr std::array asTheyStand = {"fill", "outline", "shadow", "sunk", "bold"};
	const auto parts = splitAt(word, '=');
	// A word needs exactly one equals sign with something behind it. The empty answer makes
	// styleFile report the word.
	if(parts.size() != 2 || parts[1].empty())
		return {};
	// Lengths are scaled, so width=1.5 becomes width=3. A length that is no number falls through
	// to the other keys, isn't among them and ends as nothing, too.
	const auto length = toNumber(parts[1]);
	if(length && std::find(lengths.begin(), lengths.end(), parts[0]) != lengths.end())
		return " " + parts[0] + "=" + inPixels(*length);
	return std::find(asTheyStand.begin(), asTheyStand.end(), parts[0]) != asTheyStand.end() ? " " + word : "";
}

// `NAME FACE SIZE key=value…`
std::string styleFile(const SourceLine& line, const std::vector<std::string>& words, Problems& problems)
{
	const auto* face =
		std::find_if(faces.begin(), faces.end(), [&](const FaceRow& row) { return row.word == words[1]; });
	// A size that is no number becomes 0 and is refused together with 0 and negative sizes.
	const double size = toNumber(words[2]).value_or(0);
	if(face == faces.end() || size <= 0)
	{
		problems.add(line.place, "expected `NAME mincho|gothic|brush SIZE key=value…`");
		return {};
	}
	std::string style = "style";
	double lineHeight = usualLine;
	for(size_t i = 3; i < words.size(); i++)
	{
		// The line height is a share of the size: size 20 with line=1.5 gives size=40 and
		// lineHeight=60, and without the word the usual 1.2 gives 48. When the share is no number,
		// the word goes on to styleValue, which doesn't know it, and is reported.
		if(const auto share = words[i].starts_with("line=") ? toNumber(words[i].substr(5)) : std::nullopt)
		{
			lineHeight = *share;
			continue;
		}
		const std::string value = styleValue(words[i]);
		if(value.empty())
			problems.add(line.place,
				"expected fill, outline, width, shadow, dx, dy, sunk, bold or line with a value, not " + words[i]);
		style += value;
	}
	const std::string side = " scaleW=" + std::to_string(page) + " scaleH=" + std::to_string(page) + "\n";
	return "info face=" + std::string(face->name) + " size=" + inPixels(size) +
		   "\ncommon lineHeight=" + inPixels(size * lineHeight) + side + style + "\n";
}
}

void packFonts(const Source& source, Package& package, Problems& problems)
{
	const std::filesystem::path folder = source.folder / "fonts";
	for(const auto& file : filesBelow(folder, ".txt"))
	{
		for(const auto& line : readLines(file, problems))
		{
			const auto words = splitWords(line.text);
			if(words.size() < 3)
				problems.add(line.place, "expected `NAME FACE SIZE key=value…`");
			else
				package.addReady(line.place, "app_fonts/" + words[0] + ".fnt", styleFile(line, words, problems));
		}
	}
	std::error_code error;
	for(const auto& face : faces)
	{
		const std::filesystem::path file = face.file;
		// Path and size stand for the font's content in the plan, so a font of another size is
		// read anew.
		const auto size = std::filesystem::file_size(file, error);
		if(error)
			problems.add({file.string()}, "expected this font; `./setup` installs it");
		else
			package.add({file.string()}, "app_fonts/" + std::string(face.name), face.file.data() + std::to_string(size),
				[file] { return readFile(file).value_or(""); });
	}
}
}
