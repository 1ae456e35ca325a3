/*
 * Collects complaints as `file:line: text`, each text once, and prints the first of them; adding
 * one doesn't stop the caller.
 */
#include "Problems.h"

#include <algorithm>
#include <cstdio>

namespace packing {
void Problems::add(const Place& place, std::string expected)
{
	const std::string line = place.line > 0 ? ":" + std::to_string(place.line) : "";
	std::string text = place.file + line + ": " + std::move(expected);
	// The copies of one line all have the same fault.
	if(std::find(texts_.begin(), texts_.end(), text) == texts_.end())
		texts_.push_back(std::move(text));
}

void Problems::print() const
{
	// With 41 complaints, 40 are printed and then `… and 1 more`.
	constexpr size_t most = 40;
	for(size_t i = 0; i < std::min(texts_.size(), most); i++)
		std::fprintf(stderr, "%s\n", texts_[i].c_str());
	if(texts_.size() > most)
		std::fprintf(stderr, "… and %zu more\n", texts_.size() - most);
}
}
