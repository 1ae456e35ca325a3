#pragma once

#include "Driver.h"

// Gets ready for the way, by touches alone: the strongest come along, and each fights with the best of the cards that
// it has learnt.
class PartyPlayer
{
public:
	explicit PartyPlayer(Driver& game) : game_(game) {}
	// On the map. One touch; false when the party is as it should be.
	bool formParty();
	// With the cards of home. One touch; false when everybody has the best already.
	bool handOutCards();
	// Somebody has learnt something better.
	static bool hasNewCards();
	static int levelOf(int charaId);

private:
	void scrollList(float middle, bool isDown);

	Driver& game_;
};
