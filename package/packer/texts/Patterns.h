#pragma once

#include "Problems.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace packing {
// Declared lists of words, by name.
using Lists = std::map<std::string, std::vector<std::string>, std::less<>>;
// What the patterns of a line stand for in one of its copies.
using Binding = std::map<std::string, std::string, std::less<>>;

struct Expansion
{
	std::string text;
	Binding binding;
};

// Every copy of a line that its patterns ask for. `{name}` runs through a declared list or repeats what the line has
// bound, `{name=a,b,c}`, `{name=1..5}` and `{name=list}` bind words of their own, and `{name.full}` asks the game's
// drawing table about the character that `name` stands for.
std::vector<Expansion> expand(
	std::string_view text, const Lists& lists, const Binding& bound, const Place& place, Problems& problems);

// Replaces `{name}` and `{name.field}` where the binding knows the name, and leaves other braces alone.
std::string fillIn(std::string_view text, const Binding& binding);
}
