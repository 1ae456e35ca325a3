#pragma once

#include "Cost.h"
#include "Saved.h"

#include <vector>

// One memory that a tea party has brought back.
struct GACHA_RESULT_INFO
{
	int objId = 0;
	// It wasn't there before.
	bool isNew = false;
};

// A tea party as a bargain: what it takes, and which memories come back. All of it is decided and saved as one, before
// anybody sees the first picture.
struct GachaDraw
{
	// One of `GachaManager::DrawKind`.
	int kind = 0;
	// Whether tea grounds are spent, too; of a free party, the term that pays for it.
	int parameter = 0;

	// The memories of the party that is shown, by their ids. Whoever closes the game meanwhile is told at the next
	// visit.
	static const Saved<std::string> unseen;

	bool isFree() const;
	bool spendsGrounds() const;
	Cost cost() const;
	// In the order in which they were drawn. Empty, and nothing is taken, when there is no such memory or the cost
	// can't be paid.
	std::vector<GACHA_RESULT_INFO> hold() const;

private:
	std::vector<int> pickMemories() const;
	GACHA_RESULT_INFO give(int memoryId) const;
};
