#pragma once

#include "Problems.h"

#include <functional>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace packing {
// One file of the package, by its path there, and how its bytes are made.
struct PackedFile
{
	std::string path;
	// All that the bytes depend on apart from the packer itself. Ready bytes stand here directly.
	std::string source;
	// Empty for ready bytes. An empty answer means that the file couldn't be made.
	std::function<std::string()> make;
	// Rough work, so that the longest is begun first.
	double effort = 0;
};

// The plan of a package: everything that will be in it, before anything is written. Whoever names a picture, a sound
// or another script says so here, and `check` finds what nobody makes.
class Package
{
public:
	// A file that takes its time; `make` runs later, on any core. It is made again only when `source` or the packer
	// has changed.
	void add(
		const Place& place, std::string path, std::string source, std::function<std::string()> make, double effort = 1);
	// A file whose bytes are there already.
	void addReady(const Place& place, std::string path, std::string bytes);
	// The frames of a sheet, for animations and scripts that name them.
	void addFrames(std::string sheet, std::set<std::string, std::less<>> frames);

	// Whether the game finds something under this path, at the package's root or below `zul_data/`.
	bool has(std::string_view path) const;
	// The line at `place` names a file that must be in the package.
	void need(const Place& place, std::string path);
	void needFrame(const Place& place, std::string sheet, std::string frame);

	// A fact about one script, in words of its kind, and a line of another that can't go together with it.
	void note(std::string fact) { facts_.insert(std::move(fact)); }
	void forbid(const Place& place, std::string fact, std::string expected);

	// What a table or a list holds, by its kind ("a talk of talk_master"), and a line of another text that names one.
	// Where there is nothing of a kind, as in the small packages of tests, nobody misses it.
	void addName(const std::string& kind, std::string name) { names_[kind].insert(std::move(name)); }
	void needName(const Place& place, std::string kind, std::string name);

	// Reports two files of one path, whatever was needed and isn't there, and what can't go together.
	void check(Problems& problems) const;
	const std::vector<PackedFile>& files() const { return files_; }

private:
	struct Need
	{
		Place place;
		std::string path;
		std::string frame;
	};
	struct Ban
	{
		Place place;
		std::string fact;
		std::string expected;
	};
	struct NeededName
	{
		Place place;
		std::string kind;
		std::string name;
	};

	std::vector<PackedFile> files_;
	std::map<std::string, Place, std::less<>> paths_;
	std::vector<Need> twice_;
	std::vector<Need> needs_;
	std::set<std::string> facts_;
	std::vector<Ban> bans_;
	std::vector<NeededName> neededNames_;
	std::map<std::string, std::set<std::string>> names_;
	std::map<std::string, std::set<std::string, std::less<>>, std::less<>> frames_;
};
}
