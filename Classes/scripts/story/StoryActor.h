#pragma once

#include "Fades.h"

class FullCharaView;

// What a story may ask of the things on its stage. Whoever can't do something leaves it.
class StoryActor
{
public:
	virtual ~StoryActor() = default;
	// In no time, or over some seconds.
	virtual void tint(Colour, Timing) {}
	virtual void flip(bool) {}
	virtual void reDrawFace(int /*eye*/, int /*mouth*/) {}
	// The standing picture, which knows more than the others.
	virtual FullCharaView* portrait() const { return nullptr; }
};
