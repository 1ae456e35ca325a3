#pragma once

#include "RedrawnIcon.h"

// A spirit tool or a material.
class MtgItemIcon : public RedrawnIcon
{
public:
	bool init(int size);
	void reDrawIcon(int itemId);
	void reDrawAsUnKnown();
	void setImageColor(Colour colour);
};
