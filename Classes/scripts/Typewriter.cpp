/*
 * Lets a text grow by whole UTF-8 letters, timed by counting calls at 60 a second.
 */
#include "Typewriter.h"

namespace {
bool beginsLetter(char byte)
{
	return (static_cast<unsigned char>(byte) & 0xc0) != 0x80;
}
}

void Typewriter::start(std::string text)
{
	text_ = std::move(text);
	length_ = 0;
	steps_ = 0;
	typing_ = !text_.empty();
	hurries_ = false;
}

bool Typewriter::step(float interval)
{
	// At 0.05 seconds the third call only equals the interval; the fourth one writes.
	if(!typing_ || static_cast<float>(++steps_) / 60 <= interval)
		return false;
	// Skips bytes that continue a letter, so one of three bytes adds 3; in a hurry it runs to the
	// end.
	do
		++length_;
	while(length_ < text_.size() && (hurries_ || !beginsLetter(text_[length_])));
	steps_ = 0;
	typing_ = length_ < text_.size();
	return true;
}
