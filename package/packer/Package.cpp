/*
 * Collects the plan of a package and compares what its parts ask for with what they make. The
 * adding methods only store files, needs, bans and names, so a need may come before the file it
 * names. check goes through them when everything is known and reports each miss at the place that
 * asked.
 */
#include "Package.h"

#include <utility>

namespace packing {
namespace {
// The game looks below this folder, too, when it is given a plain path.
constexpr std::string_view dataRoot = "zul_data/";

// Either spelling finds the other: zul_data/a.png also finds a.png, and a.png also finds
// zul_data/a.png.
template <class Map>
auto findPath(const Map& map, std::string_view path)
{
	const auto found = map.find(path);
	if(found != map.end())
		return found;
	if(path.starts_with(dataRoot))
		return map.find(path.substr(dataRoot.size()));
	return map.find(std::string(dataRoot).append(path));
}
}

void Package::add(
	const Place& place, std::string path, std::string source, std::function<std::string()> make, double effort)
{
	// The first file keeps the path. A second one isn't planned, only remembered, so that check
	// can name both places.
	if(!paths_.emplace(path, place).second)
	{
		twice_.push_back({place, std::move(path), {}});
		return;
	}
	files_.push_back({std::move(path), std::move(source), std::move(make), effort});
}

void Package::addReady(const Place& place, std::string path, std::string bytes)
{
	add(place, std::move(path), std::move(bytes), nullptr, 0);
}

void Package::addFrames(std::string sheet, std::set<std::string, std::less<>> frames)
{
	// A second call for the same sheet replaces its frames.
	frames_[std::move(sheet)] = std::move(frames);
}

bool Package::has(std::string_view path) const
{
	return findPath(paths_, path) != paths_.end();
}

void Package::need(const Place& place, std::string path)
{
	needs_.push_back({place, std::move(path), {}});
}

void Package::needFrame(const Place& place, std::string sheet, std::string frame)
{
	needs_.push_back({place, std::move(sheet), std::move(frame)});
}

void Package::forbid(const Place& place, std::string fact, std::string expected)
{
	bans_.push_back({place, std::move(fact), std::move(expected)});
}

void Package::needName(const Place& place, std::string kind, std::string name)
{
	neededNames_.push_back({place, std::move(kind), std::move(name)});
}

void Package::check(Problems& problems) const
{
	for(const auto& need : twice_)
	{
		// Only paths that paths_ refused get into twice_, so this search finds one.
		const Place& first = paths_.find(need.path)->second;
		problems.add(need.place, "expected a path of its own: " + need.path + " is already made by " + first.file +
									 ":" + std::to_string(first.line));
	}
	for(const Ban& ban : bans_)
		if(facts_.contains(ban.fact))
			problems.add(ban.place, ban.expected);
	for(const auto& [place, kind, name] : neededNames_)
		if(const auto names = names_.find(kind); names != names_.end() && !names->second.contains(name))
			problems.add(place, "expected " + kind + ", not " + name);
	for(const auto& need : needs_)
	{
		// An empty frame marks a need for a whole file, so needFrame must get a frame's name, or
		// only the path is looked for.
		if(need.frame.empty())
		{
			if(!has(need.path))
				problems.add(need.place, "expected a file that is in the package, not " + need.path);
			continue;
		}
		const auto sheet = findPath(frames_, need.path);
		if(sheet == frames_.end())
			problems.add(need.place, "expected a sheet " + need.path);
		else if(!sheet->second.contains(need.frame))
			problems.add(need.place, "expected a frame of " + need.path + ", not " + need.frame);
	}
}
}
