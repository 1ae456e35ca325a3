#pragma once

#include "AlphaLayer.h"

#include <array>

// Rises about a companion who can't grow any further for now: light, and small signs in it.
class HomeSdCharaLvLockEffect : public AlphaLayer
{
public:
	bool init();
	void update() override;

private:
	// Two of each take turns.
	struct Pair
	{
		std::array<Node*, 2> nodes = {};
		int frame = 0;
		size_t next = 0;
		// The one whose turn it is, once a second.
		Node* step();
	};
	static void rise(Node* light);
	static void showSign(Node* sign);

	Pair lights_;
	Pair signs_;
};
