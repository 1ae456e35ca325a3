/*
 * Turns the poses of a whole figure into `part` and `key` lines for its single images. add()
 * collects poses in the order of their frames, each built on the one before, and takeLines()
 * writes them out image by image and clears them for the next section. In between, key() works out
 * where one image lies in one pose, and addPart() puts more keys where a turn is wide or something
 * has to appear at once. Size and images outlast a section, so one `figure` line serves them all.
 */
#include "AnimationFigure.h"

#include "SourceText.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <utility>

namespace packing {
namespace {
// Where the parts of a standing figure have their middles, in a canvas of 250 points.
struct Spot
{
	double x = 0;
	double y = 0;
};
constexpr Spot hair = {125, 136};
constexpr Spot body = {125, 203};
constexpr Spot head = {125, 86};
constexpr Spot eyes = {129, 123};
constexpr Spot mouth = {131, 151};
constexpr Spot neck = {125, 170};
constexpr Spot middle = {125, 150};
constexpr double shoulder = 21;
constexpr double shoulderHeight = 174;
constexpr double armLength = 19;
constexpr double ground = 236;
// Parts that turn further from one pose to the next go by steps of so many frames, or they would take a short cut.
constexpr double widestTurn = 25;
constexpr double step = 4;

// Since y grows downward, positive degrees turn clockwise.
Spot turned(Spot spot, Spot about, double degrees)
{
	const double angle = degrees * M_PI / 180;
	const double x = spot.x - about.x;
	const double y = spot.y - about.y;
	return {about.x + x * std::cos(angle) - y * std::sin(angle), about.y + x * std::sin(angle) + y * std::cos(angle)};
}
}

double* AnimationFigure::field(Pose& pose, std::string_view name)
{
	// The pointers lead into the pose that was passed in, so they are good only as long as it is.
	// The frame is missing here, which keeps a `key=value` word from changing it.
	const std::pair<std::string_view, double*> fields[] = {{"x", &pose.x}, {"up", &pose.up}, {"spin", &pose.spin},
		{"squash", &pose.squash}, {"tilt", &pose.tilt}, {"nod", &pose.nod}, {"left", &pose.left},
		{"right", &pose.right}, {"sits", &pose.sits}, {"shut", &pose.shut}};
	const auto* found = std::ranges::find(fields, name, &std::pair<std::string_view, double*>::first);
	return found == std::end(fields) ? nullptr : found->second;
}

bool AnimationFigure::add(const std::vector<std::string>& words)
{
	const auto first = words.size() > 1 ? toNumber(words[1]) : std::nullopt;
	if(!first)
		return false;
	if(words[0] == "figure")
	{
		size_ = *first;
		images_.assign(words.begin() + 2, words.end());
		// The values of Image index this list, so the names must come in the order of the enum.
		return images_.size() == Images;
	}
	// Frames must rise strictly, because the keys made from them have to. After a hop at 30 the
	// last pose is at 90, so the next one can be at 91 at the earliest.
	if(images_.empty() || (!poses_.empty() && *first <= poses_.back().frame))
		return false;
	if(words[0] == "hop")
	{
		hop(*first);
		return words.size() == 2;
	}
	// Starting from the last pose is what lets a line name only the values that change.
	Pose pose = poses_.empty() ? Pose{} : poses_.back();
	pose.frame = *first;
	for(size_t i = 2; i < words.size(); ++i)
	{
		const size_t equals = words[i].find('=');
		double* value = field(pose, std::string_view(words[i]).substr(0, equals));
		const auto number = equals == std::string::npos ? std::nullopt : toNumber(words[i].substr(equals + 1));
		if(!value || !number)
			return false;
		*value = *number;
	}
	poses_.push_back(pose);
	return true;
}

// Adds seven poses on top of the last one. The offsets begin and end at zero, so the figure lands
// as it stood. A hop at frame 30 is highest at 54, 15 points up with the arms raised by 70
// degrees.
void AnimationFigure::hop(double frame)
{
	struct Moment
	{
		double frame = 0;
		double up = 0;
		double squash = 0;
		double arms = 0;
	};
	const Pose rest = poses_.empty() ? Pose{} : poses_.back();
	for(const Moment& moment : {Moment{0, 0, 0, 0}, Moment{10, 0, 0.1, -10}, Moment{24, 15, -0.06, 70},
			Moment{36, 0, 0, 0}, Moment{42, 0, 0.08, 10}, Moment{52, 0, -0.02, 0}, Moment{60, 0, 0, 0}})
	{
		Pose pose = rest;
		pose.frame = frame + moment.frame;
		pose.up += moment.up;
		pose.squash += moment.squash;
		pose.left += moment.arms;
		pose.right += moment.arms;
		poses_.push_back(pose);
	}
}

// Gives the pose at a share from 0 to 1 of the way. A quarter of the time makes 0.0625 * 2.5,
// about 0.156 of the movement. `sits` and `shut` aren't blended and stay as in `from`.
AnimationFigure::Pose AnimationFigure::between(const Pose& from, const Pose& to, double share)
{
	// As an eased key moves.
	const double eased = share * share * (3 - 2 * share);
	Pose pose = from;
	Pose end = to;
	for(const std::string_view name : {"x", "up", "spin", "squash", "tilt", "nod", "left", "right"})
	{
		double* value = field(pose, name);
		*value += (*field(end, name) - *value) * eased;
	}
	pose.frame = std::round(from.frame + (to.frame - from.frame) * share);
	return pose;
}

std::string AnimationFigure::key(const Pose& pose, Image image, double side, bool eased) const
{
	const bool sits = pose.sits > 0;
	const bool isHead = image == Hair || image == Head || image == Eyes || image == Shut || image == Mouth;
	// The neck sinks as far as the flattened body lets it: 0.1 makes 6.6 points, a tenth of the 66
	// between neck and ground.
	const double sink = pose.squash * (ground - neck.y);
	Spot spot = image == Hair ? hair : image == Head ? head : image == Mouth ? mouth : isHead ? eyes : body;
	double turn = 0;
	double width = 1;
	double height = 1;
	if(isHead)
	{
		turn = pose.tilt;
		spot = turned(spot, neck, turn);
		spot.y += sink + pose.nod;
	}
	else if(image == Arm)
	{
		width = side;
		// The arm hangs from the shoulder and its middle is armLength away. With 90 on the right,
		// turn is -90 and the middle lies at 125 + 21 + 19 = 165, level with the shoulder; on the
		// left the signs are mirrored and it lies at 85.
		turn = -side * (side < 0 ? pose.left : pose.right);
		const double angle = turn * M_PI / 180;
		spot = {body.x + side * shoulder - armLength * std::sin(angle),
			shoulderHeight + sink + (sits ? 2 : 0) + armLength * std::cos(angle)};
	}
	else
	{
		width = 1 + pose.squash;
		height = 1 - pose.squash;
		// Moving the middle down keeps the lower edge on the ground: at 0.1 it goes from 203 to
		// 206.3, and 0.9 of the 33 points below it still ends at 236.
		spot.y += pose.squash * (ground - body.y);
	}
	// This moves only the middle of the image; the image itself is turned by the same spin in the
	// line below.
	spot = turned(spot, middle, pose.spin);
	// A hidden image keeps its keys and gets alpha 0, so Body and Seat, or Eyes and Shut, can
	// change places at any key.
	const bool seen = image == Body   ? !sits
					  : image == Seat ? sits
					  : image == Eyes ? pose.shut == 0
					  : image == Shut ? pose.shut > 0
									  : true;
	char line[160];
	std::snprintf(line, sizeof line, "key %.0f %.1f %.1f %.3g %.3g %.1f 255 255 255 %d%s", pose.frame,
		(spot.x + pose.x) * size_, (spot.y - pose.up) * size_, width, height, turn + pose.spin, seen ? 255 : 0,
		eased ? " ease" : "");
	return line;
}

void AnimationFigure::addPart(std::vector<std::string>& lines, Image image, double side) const
{
	lines.push_back("part " + images_[image]);
	for(size_t i = 0; i < poses_.size(); ++i)
	{
		const Pose& pose = poses_[i];
		const Pose& next = poses_[std::min(i + 1, poses_.size() - 1)];
		const double widest = std::max({std::abs(next.spin - pose.spin), std::abs(next.tilt - pose.tilt),
			image == Arm ? std::abs(side < 0 ? next.left - pose.left : next.right - pose.right) : 0});
		// A turn of 90 degrees within 24 frames makes 6 steps, so five keys are put in between, 4
		// frames apart. between() has eased these already, therefore none of them carries "ease".
		// The last pose is its own next and gets a single key.
		const double steps = widest > widestTurn ? std::floor((next.frame - pose.frame) / step) : 1;
		lines.push_back(key(pose, image, side, steps <= 1));
		for(double passed = 1; passed < steps; ++passed)
			lines.push_back(key(between(pose, next, passed / steps), image, side, false));
		// What appears or goes does so at once.
		if(next.sits != pose.sits || next.shut != pose.shut)
		{
			// One more key a frame before the next pose has its position but still the old
			// visibility, which leaves a single frame for the change.
			Pose last = next;
			last.frame = next.frame - 1;
			last.sits = pose.sits;
			last.shut = pose.shut;
			// With poses only a frame apart this key would fall on the one just written, and key
			// times must rise.
			if(last.frame > std::round(pose.frame + (next.frame - pose.frame) * (steps - 1) / std::max(steps, 1.0)))
				lines.push_back(key(last, image, side, false));
		}
	}
}

std::vector<std::string> AnimationFigure::takeLines()
{
	std::vector<std::string> lines;
	if(poses_.empty())
		return lines;
	const bool everSits = std::ranges::any_of(poses_, [](const Pose& pose) { return pose.sits > 0; });
	const bool everShut = std::ranges::any_of(poses_, [](const Pose& pose) { return pose.shut > 0; });
	addPart(lines, Hair, 1);
	addPart(lines, Body, 1);
	if(everSits)
		addPart(lines, Seat, 1);
	addPart(lines, Arm, -1);
	addPart(lines, Arm, 1);
	addPart(lines, Head, 1);
	addPart(lines, Eyes, 1);
	if(everShut)
		addPart(lines, Shut, 1);
	addPart(lines, Mouth, 1);
	poses_.clear();
	return lines;
}
}
