#pragma once

#include <map>

// What the orbs on the home's floor give: one of the materials, newly drawn for each. Nothing here draws pictures.
struct FloorPrizes
{
	// How many come up after so many seconds. The first takes a moment longer than an interval.
	static int due(unsigned elapsed);
	static constexpr unsigned interval = 40;

	// In the capital: mostly what tools ask for that the player has learnt to make, and of that, rather what is short.
	// 0 for who has never held any.
	static int drawKyoto();
	// In the house of the last age: any material that the player knows.
	static int drawShome();

	// A thousand years ago the facilities bring something, each category for itself: how many orbs it may have.
	static std::map<int, int> roomInHeian();
	static int drawHeian(int category);
	// Whoever has much of it finds it less often.
	static int weightInHeian(int stock);
};
