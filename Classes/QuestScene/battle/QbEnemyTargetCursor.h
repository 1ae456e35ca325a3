#pragma once

#include "AlphaLayer.h"

// A ring and a word that settle on whom a strike will reach, and go after a second.
class QbEnemyTargetCursor : public AlphaLayer
{
public:
	bool init();
	void initPos(Vec2 place);

private:
	void exexAnim();

	Node* ring_ = nullptr;
	Node* text_ = nullptr;
};
