#pragma once

#include "Cost.h"

// 春乃's own power. Each offering raises it by a level, as far as the story has come, and lets her remember a tale.
struct HarunoPower
{
	static constexpr int highest = 10;

	int level = 1;
	int mostForNow = 0;
	// Of the next level.
	Cost cost;

	static HarunoPower current();
	bool isFull() const { return level >= mostForNow; }
	int nextTale() const { return level + 168; }
	// Paid, a level higher, and the tale is known. False, and nothing happens, when it can't be had.
	bool raise() const;
};
