#pragma once

#include "RedrawnIcon.h"

// What strengthens or weakens a member of the party, in a square whose colour says which.
class CommonBuffDebuffIcon : public RedrawnIcon
{
public:
	bool init(int size);
	// Kinds are 1 to 15; 0 hides it.
	void reDrawIcon(int kind);
	void setPositiveState(bool positive);
	void setIconColor(Colour colour);
};
