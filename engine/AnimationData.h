#pragma once

#include "Geometry.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

// What a ".sam" file says. The file is text, one thing a line; lengths in points from the top left corner, times in
// frames, 60 a second:
//   sam 1
//   canvas WIDTH HEIGHT
//   image NAME WIDTH HEIGHT          the frame NAME.png of the sheet, and its drawn size
//   section NAME LENGTH              what follows belongs to it
//   part IMAGE                       one drawn thing, later ones on top
//   key FRAME x y scaleX scaleY turn red green blue alpha [ease|hold]
// A key may stop early; the rest keeps the values of the key before. Values run straight to the next key, with `ease`
// slowly at both ends, and with `hold` they jump there. "#" begins a comment.
struct AnimationData
{
	struct Image
	{
		std::string name;
		Size size;
	};

	// How a part looks at one moment.
	struct Pose
	{
		// The image's middle, from the canvas's top left corner.
		Vec2 place;
		Vec2 scale = {1, 1};
		// Clockwise degrees.
		float turn = 0;
		// 0 to 255.
		float red = 255;
		float green = 255;
		float blue = 255;
		float alpha = 255;
	};

	enum class Way
	{
		Straight,
		Ease,
		Hold,
	};

	struct Key
	{
		float frame = 0;
		Pose pose;
		Way way = Way::Straight;
	};

	struct Part
	{
		int image = 0;
		// In the order of their frames.
		std::vector<Key> keys;

		// Only from the first key on.
		bool isShownAt(float frame) const { return !keys.empty() && frame >= keys.front().frame; }
		Pose poseAt(float frame) const;
	};

	struct Section
	{
		std::string name;
		float length = 0;
		std::vector<Part> parts;
	};

	Size canvas;
	std::vector<Image> images;
	std::vector<Section> sections;

	// The index of a section, or -1.
	int findSection(std::string_view name) const;

	// The file's data, shared by all who use it at the same time. Empty for a missing or foreign file. A broken line is
	// left out and written to the log.
	static std::shared_ptr<const AnimationData> load(std::string_view path);
	// `place` names the text in the log.
	static std::shared_ptr<const AnimationData> read(std::string_view text, std::string_view place);
};
