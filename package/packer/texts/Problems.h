#pragma once

#include <string>
#include <vector>

namespace packing {
// A line of a source text.
struct Place
{
	std::string file;
	int line = 0;
};

// What is wrong with the sources. The packer collects everything before it gives up, so that one run shows it all.
class Problems
{
public:
	// `expected` says in a sentence what should stand there.
	void add(const Place& place, std::string expected);
	bool none() const { return texts_.empty(); }
	const std::vector<std::string>& texts() const { return texts_; }
	// Writes the first of them to the error stream.
	void print() const;

private:
	std::vector<std::string> texts_;
};
}
