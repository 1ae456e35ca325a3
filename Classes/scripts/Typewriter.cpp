#include "Typewriter.h"

#include "Stage.h"

namespace {
// The game's time: of several steps between two pictures, each may write.
double gameSeconds()
{
	return static_cast<double>(Stage::shared().steps()) / 60;
}

bool beginsLetter(char byte)
{
	return (static_cast<unsigned char>(byte) & 0xc0) != 0x80;
}
}

void Typewriter::start(std::string text)
{
	text_ = std::move(text);
	length_ = 0;
	lastLetter_ = gameSeconds();
	typing_ = !text_.empty();
	hurries_ = false;
}

bool Typewriter::step(float interval)
{
	const double now = gameSeconds();
	if(!typing_ || static_cast<float>(now - lastLetter_) <= interval)
		return false;
	do
		++length_;
	while(length_ < text_.size() && (hurries_ || !beginsLetter(text_[length_])));
	lastLetter_ = now;
	typing_ = length_ < text_.size();
	return true;
}
