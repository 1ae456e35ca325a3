#pragma once

#include "AlphaLayer.h"

class Label;
class Sprite;

// How far the bond has come: its level, and the way to the next one.
class HomeSDCharaExpGauge : public AlphaLayer
{
public:
	bool init();
	void reDrawGauge(int level, int exp, int needed);
	void reDrawAsMaxLv();
	// Larger, and with numbers.
	void setAsCurrent(bool isCurrent);

private:
	Sprite* bar_ = nullptr;
	Label* text_ = nullptr;
	Label* level_ = nullptr;
	bool isCurrent_ = false;
};
