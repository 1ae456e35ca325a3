#pragma once

#include <string>
#include <string_view>

// Types a text letter by letter: at most one in a step of the game, however many of them pass between two pictures.
class Typewriter
{
public:
	void start(std::string text);
	// All of it with the next step that may write.
	void finish() { hurries_ = true; }
	// To be called in every step. Goes on if more than `interval` seconds have passed since the last letter, and
	// answers whether there is more to see.
	bool step(float interval);

	bool typing() const { return typing_; }
	std::string_view shown() const { return std::string_view(text_).substr(0, length_); }

private:
	std::string text_;
	// In bytes.
	size_t length_ = 0;
	// Since the last letter.
	int steps_ = 0;
	bool typing_ = false;
	bool hurries_ = false;
};
