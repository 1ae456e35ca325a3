/*
 * Makes copies of a line from the patterns in its braces. expand takes the first pattern, asks
 * wordsOf for its words and calls itself on the rest of the line once per word, carrying along
 * what has been bound so far. fillIn later puts bound values into other texts through the same
 * wordsOf, but without lists. Fields such as `{name.full}` are answered by characterField, which
 * asks chibiField first.
 */
#include "Patterns.h"

#include "CharaDrawTable.h"
#include "ChibiSizes.h"
#include "SourceText.h"

#include <algorithm>
#include <optional>

namespace packing {
namespace {
std::string sizeText(Size size)
{
	return std::to_string(static_cast<int>(size.width)) + "x" + std::to_string(static_cast<int>(size.height));
}

// Parts of the small animated figures: `chibiEyes` as it stands in names and recipes, `chibiEyesSize` with a blank for
// animations, `exEyesSize` for the smallest figures.
std::optional<std::string> chibiField(std::string_view prefix, std::string_view field)
{
	const ChibiSizes sizes = chibiSizes(prefix);
	const std::pair<std::string_view, std::string_view> parts[] = {
		{"Eyes", sizes.eyes}, {"Mouth", sizes.mouth}, {"Head", sizes.head}, {"Body", sizes.body}, {"Veil", sizes.veil}};
	for(const auto& [name, value] : parts)
	{
		const size_t cross = value.find('x');
		// A value of `64x32` stays so for chibiEyes and becomes `64 32` for chibiEyesSize. For
		// exEyesSize both halves are multiplied by exShare, and a half that isn't a whole number
		// counts as 0.
		if(field == "chibi" + std::string(name))
			return std::string(value);
		if(field == "chibi" + std::string(name) + "Size")
			return std::string(value.substr(0, cross)) + " " + std::string(value.substr(cross + 1));
		if(field == "ex" + std::string(name) + "Size")
		{
			const auto smallest = [](std::string_view number) {
				return std::to_string(toInt(number).value_or(0) * exShare);
			};
			return smallest(value.substr(0, cross)) + " " + smallest(value.substr(cross + 1));
		}
	}
	return std::nullopt;
}

// What the drawing table says about a character; sizes read as `WIDTHxHEIGHT`, ready for a recipe.
std::optional<std::string> characterField(std::string_view prefix, std::string_view field)
{
	// These fields need no row in the drawing table, so they are answered even for a prefix that
	// the table lacks.
	if(const auto chibi = chibiField(prefix, field))
		return chibi;
	const auto& table = charaDrawTable();
	const auto row =
		std::find_if(table.begin(), table.end(), [&](const auto& info) { return info.charaPrefix == prefix; });
	if(row == table.end())
		return std::nullopt;
	const std::pair<std::string_view, std::string> fields[] = {
		{"id", std::to_string(row->charaId)},
		{"name", row->charaName},
		{"kana", row->charaKana},
		{"full", sizeText(row->fullImageSize)},
		{"eyes", sizeText(row->fullEyeRect.size())},
		{"mouth", sizeText(row->fullMouthRect.size())},
		{"faceEyes", sizeText(row->faceEyeRect.size())},
		{"faceMouth", sizeText(row->faceMouthRect.size())},
		{"emotion", sizeText(row->emotionRect.size())},
		{"special", sizeText(row->specialFaceRect.size())},
	};
	for(const auto& [name, value] : fields)
	{
		if(name == field)
			return value;
	}
	// wordsOf makes an empty list of this, which expand reports and fillIn answers by leaving the
	// braces as they stand.
	return std::nullopt;
}

// The words behind `name=`: a range, a list's name, or words with commas.
std::vector<std::string> ownWords(std::string_view text, const Lists& lists)
{
	const size_t dots = text.find("..");
	if(dots != std::string_view::npos)
	{
		const auto first = toInt(text.substr(0, dots));
		const auto last = toInt(text.substr(dots + 2));
		std::vector<std::string> words;
		// A bound that isn't a number, or a range that runs backwards like `5..1`, gives no words,
		// and expand reports that.
		for(int i = first.value_or(0); first && last && i <= *last; i++)
		{
			// `dots` is also the number of characters before the `..`: in `08..10` it is 2, so 8
			// becomes `08` and 10 stays.
			std::string number = std::to_string(i);
			// `01..12` keeps its width.
			if(text.front() == '0' && number.size() < dots)
				number.insert(0, dots - number.size(), '0');
			words.push_back(std::move(number));
		}
		return words;
	}
	// A declared list wins over a plain word of the same name. Otherwise splitAt gives at least
	// one word, even if it is empty.
	const auto list = lists.find(text);
	return list != lists.end() ? list->second : splitAt(text, ',');
}

// The words that one pattern runs through; `name` is set when it binds them.
std::vector<std::string> wordsOf(
	std::string_view pattern, const Lists& lists, const Binding& binding, std::string& name)
{
	const size_t equals = pattern.find('=');
	if(equals != std::string_view::npos)
	{
		name = pattern.substr(0, equals);
		return ownWords(pattern.substr(equals + 1), lists);
	}
	const size_t dot = pattern.find('.');
	// What the line has bound goes before a list of the same name. With a list `a` of three words,
	// `{a}_{a}` therefore gives three copies and not nine.
	const auto bound = binding.find(pattern.substr(0, dot));
	if(bound == binding.end())
	{
		name = pattern;
		const auto list = lists.find(pattern);
		return list != lists.end() ? list->second : std::vector<std::string>();
	}
	// From here on `name` stays empty, which tells expand that there is nothing new to bind and
	// fillIn that the value was known.
	if(dot == std::string_view::npos)
		return {bound->second};
	const auto field = characterField(bound->second, pattern.substr(dot + 1));
	return field ? std::vector<std::string>{*field} : std::vector<std::string>();
}
}

std::vector<Expansion> expand(
	std::string_view text, const Lists& lists, const Binding& bound, const Place& place, Problems& problems)
{
	const size_t open = text.find('{');
	// Searched from the opening brace on, so a } before it is ordinary text.
	const size_t close = text.find('}', open == std::string_view::npos ? 0 : open);
	if(open == std::string_view::npos)
		return {{std::string(text), bound}};
	if(close == std::string_view::npos)
	{
		problems.add(place, "expected a closing } for the pattern");
		return {};
	}
	const std::string_view pattern = text.substr(open + 1, close - open - 1);
	std::string name;
	const auto words = wordsOf(pattern, lists, bound, name);
	// The loop below then has nothing to run through, and the line gives no copies at all.
	if(words.empty())
		problems.add(place, "expected the name of a list, or {name=a,b,c}, in {" + std::string(pattern) + "}");
	std::vector<Expansion> copies;
	for(const auto& word : words)
	{
		Binding binding = bound;
		if(!name.empty())
			binding[name] = word;
		// The rest is expanded anew for each word, so later patterns see this binding and the
		// first pattern changes slowest: `{a=1,2}{b=x,y}` gives 1x, 1y, 2x, 2y.
		for(auto& rest : expand(text.substr(close + 1), lists, binding, place, problems))
			copies.push_back({std::string(text.substr(0, open)) + word + rest.text, std::move(rest.binding)});
	}
	return copies;
}

std::string fillIn(std::string_view text, const Binding& binding)
{
	std::string filled;
	while(!text.empty())
	{
		const size_t open = text.find('{');
		const size_t close = text.find('}', open == std::string_view::npos ? 0 : open);
		if(open == std::string_view::npos || close == std::string_view::npos)
			break;
		const std::string_view pattern = text.substr(open + 1, close - open - 1);
		std::string unbound;
		const auto words = wordsOf(pattern, {}, binding, unbound);
		filled += text.substr(0, open);
		// One word isn't enough: `{a=b}` also gives one, but sets `unbound` and so keeps its
		// braces.
		filled += words.size() == 1 && unbound.empty() ? words[0] : std::string(text.substr(open, close + 1 - open));
		text.remove_prefix(close + 1);
	}
	return filled.append(text);
}
}
