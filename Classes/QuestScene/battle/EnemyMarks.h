#pragma once

#include "AlphaLayer.h"

#include <array>

class CommonKtAttrIcon;

// One guard of an enemy. It glows until it breaks.
class QbEnemyGuardCountIcon : public AlphaLayer
{
public:
	bool init();
	void update() override;
	void show(bool isBroken);

private:
	struct Glow
	{
		Node* node = nullptr;
		int frames = 0;
	};
	std::array<Glow, 2> glows_;
	bool isBroken_ = false;
};

// The element of an enemy, or a question mark.
class QbEnemyElemIcon : public AlphaLayer
{
public:
	static constexpr int unknown = -1;

	bool init();
	// With a sparkle when it has changed.
	void reDrawElement(int code);

private:
	CommonKtAttrIcon* icon_ = nullptr;
	int code_ = 0;
};

// Dims everything but the enemies while the player aims.
class QbEnemyTargetingMask : public AlphaLayer
{
public:
	bool init();
};
