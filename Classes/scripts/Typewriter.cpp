#include "Typewriter.h"

#include "Clock.h"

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
	lastLetter_ = Clock::seconds();
	typing_ = !text_.empty();
	hurries_ = false;
}

bool Typewriter::step(float interval)
{
	const double now = Clock::seconds();
	if(!typing_ || static_cast<float>(now - lastLetter_) <= interval)
		return false;
	do
		++length_;
	while(length_ < text_.size() && (hurries_ || !beginsLetter(text_[length_])));
	lastLetter_ = now;
	typing_ = length_ < text_.size();
	return true;
}
