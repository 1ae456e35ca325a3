#pragma once

#include "AlphaLayer.h"

class Sprite;

// A picture of one thing by its number, redrawn in place when the thing changes; the number 0 hides it. The kinds of
// icon differ by which frame belongs to a number.
class RedrawnIcon : public AlphaLayer
{
public:
	int objId() const { return objId_; }
	// In logical points.
	Size iconSize() const { return size_; }

protected:
	void setIconSize(Size size);
	// A child of the icon's size times a factor, in its middle; z and tag are the same.
	Sprite* addPicture(int tag, std::string_view name, bool fromSheet, float factor = 1);
	// Answers whether there is anything to show.
	bool keepObjId(int id);
	// Another frame in the place of a child, as large as the icon.
	void reDrawPicture(int tag, std::string_view frame);

private:
	Size size_;
	int objId_ = 0;
};
