#pragma once

#include "Node.h"
#include "SheetCache.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct AnimationData;

// Plays a ".sam" file: named images of the sheet beside it, moved, turned, scaled, tinted and faded through frames that
// are cut into named sections. After a section its last frame stays. A missing file gives a node that draws nothing.
// `AnimationData` describes the file.
class Animation : public Node
{
public:
	Animation();
	~Animation() override;
	// Without `sheet` the frames come from the property list beside the file. It is held as long as the node lives.
	bool init(std::string_view path, std::string_view sheet = "");

	// Runs one pass of a section from its start and ends a pause. An unknown section shows nothing and ends at once,
	// on the next step.
	void play(std::string_view section);
	bool hasSection(std::string_view section) const;
	std::vector<std::string> sections() const;
	const std::string& section() const { return section_; }
	void setAnimationPaused(bool paused) { paused_ = paused; }
	bool animationPaused() const { return paused_; }
	void setSpeed(float factor) { speed_ = factor; }
	float speed() const { return speed_; }
	// Mirrors about its middle.
	void setFlippedX(bool flipped) { flippedX_ = flipped; }
	bool flippedX() const { return flippedX_; }
	// Hears the section's end. It may at once play, pause, hide or remove.
	std::function<void(Animation&, const std::string& section)> onSectionEnd;

	// Shows another image in place of one; always named by the original name or its ending. An empty picture undoes
	// it. The replacement is a frame of any loaded sheet or a file.
	void replaceImage(std::string_view image, std::string_view picture);
	// By the original name or its ending, before the node's own colour and opacity.
	void setImageColour(std::string_view image, Colour colour);
	void setImageOpacity(std::string_view image, int opacity);
	std::vector<std::string> images() const;

	std::string description() const override { return path_ + " " + section_; }

	// Keeps a file read, and the sheet beside it loaded, until it was let go as often.
	static void preload(std::string_view path);
	static void unload(std::string_view path);

protected:
	void draw(Renderer& renderer, const Shown& shown) override;
	void letGo() override;

private:
	void engineStep() final;

	// What one of the file's images looks like in this node.
	struct ImageLook
	{
		Frame original;
		Frame replacement;
		Colour colour;
		uint8_t opacity = 255;
		bool isReplaced = false;
	};

	void change(std::string_view image, const std::function<void(ImageLook&)>& how);

	std::shared_ptr<const AnimationData> data_;
	// One for each image of the file.
	std::vector<ImageLook> looks_;
	std::string path_;
	std::string sheet_;
	std::string section_;
	float frame_ = 0;
	float speed_ = 1;
	int sectionIndex_ = -1;
	bool playing_ = false;
	bool paused_ = false;
	bool flippedX_ = false;
};
