#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace packing {
// A small figure that is moved as a whole instead of part by part:
//   figure SIZE HAIR BODY SEAT ARM HEAD EYES SHUT MOUTH    its images, once, and its share of the large figure's size
//   pose FRAME key=value…                                  in a section: how it stands then; the rest stays as it was
//   hop FRAME                                              a cheerful hop of a second, which ends as it stood
// Keys of a pose:
//   x= up= spin=    where the whole figure is, in points of the large one, and how far it has turned
//   squash=         0.1 is a tenth flatter; what is less than 0 stretches it
//   tilt= nod=      the head, in clockwise degrees and points downward
//   left= right=    the arms, in degrees: 0 hangs, 90 points outward, 180 up, less than 0 inward
//   sits= shut=     1 sits on the ground, and has its eyes closed
class AnimationFigure
{
public:
	// False for a line that can't be read.
	bool add(const std::vector<std::string>& words);
	// The parts and keys of the section's poses. The next section begins without any.
	std::vector<std::string> takeLines();

	static bool isOwn(std::string_view command) { return command == "figure" || command == "pose" || command == "hop"; }

private:
	struct Pose
	{
		double frame = 0;
		double x = 0;
		double up = 0;
		double spin = 0;
		double squash = 0;
		double tilt = 0;
		double nod = 0;
		double left = 24;
		double right = 24;
		double sits = 0;
		double shut = 0;
	};
	enum Image
	{
		Hair,
		Body,
		Seat,
		Arm,
		Head,
		Eyes,
		Shut,
		Mouth,
		Images,
	};

	static double* field(Pose& pose, std::string_view name);
	static Pose between(const Pose& from, const Pose& to, double share);
	void hop(double frame);
	void addPart(std::vector<std::string>& lines, Image image, double side) const;
	std::string key(const Pose& pose, Image image, double side, bool eased) const;

	double size_ = 1;
	std::vector<std::string> images_;
	std::vector<Pose> poses_;
};
}
