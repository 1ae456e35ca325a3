#pragma once

#include <string>
#include <string_view>

// Types a text letter by letter in the game's own time: at most one letter in a step.
class Typewriter
{
public:
	void start(std::string text);
	// All of it with the next step that may write.
	void finish() { hurries_ = true; }
	// Goes on if more than `interval` seconds have passed since the last letter. Answers whether there is more to see.
	bool step(float interval);

	bool typing() const { return typing_; }
	std::string_view shown() const { return std::string_view(text_).substr(0, length_); }

private:
	std::string text_;
	// In bytes.
	size_t length_ = 0;
	double lastLetter_ = 0;
	bool typing_ = false;
	bool hurries_ = false;
};
