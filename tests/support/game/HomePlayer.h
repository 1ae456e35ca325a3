#pragma once

#include "Driver.h"

// What a newcomer does at home before setting out, by touches alone: takes what lies on the floor, learns tools from
// Suzu, lays them out for a tale that hasn't been told, and offers them to whoever of the companions is the weakest.
class HomePlayer
{
public:
	explicit HomePlayer(Driver& game) : game_(game) {}
	// One touch. False when there is nothing left to do here, and it is time to set out.
	bool act();

private:
	bool pickUp();
	bool press(int function);

	bool actInShop();
	void leave(const Node* footer);
	void scrollTo(float height);
	bool actAtOfferings();
	bool actInCreation();
	void ring();
	void layOut(int toolId);

	Driver& game_;
	// Each once before setting out.
	bool hasLookedIn_ = false;
	bool hasOffered_ = false;
	int glances_ = 0;
};
