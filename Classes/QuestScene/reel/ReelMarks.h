#pragma once

#include "AlphaLayer.h"
#include "KotodamaRecords.h"

#include <string>

class CommonKtAttrIcon;
class Label;

// How many stops are left in this turn, beside the reel.
class Qb_ReelCount : public AlphaLayer
{
public:
	bool init();
	void initCount(int count);
	// With a pop.
	void updateCount(int count);

private:
	Label* number_ = nullptr;
};

// The player's money in the middle of the ring.
class Qb_ReelMoneyView : public AlphaLayer
{
public:
	struct Options
	{
		float size = 40;
	};
	bool init(const Options& options);
	// For a new turn.
	void initDraw();
	void reDrawLabels();
	// Some of it was spent.
	void onUseMoney();
	// Glows like a jewel that is pressed.
	void execLaunch();
	// Grey: the party's commands of this turn are used up.
	void setAsPlayerCommandUsed();

private:
	Node* coin_ = nullptr;
	Label* main_ = nullptr;
	Label* rest_ = nullptr;
};

// A word that follows the ring, each letter turned to it.
class Qb_ReelFanShapeLabel : public AlphaLayer
{
public:
	struct Options
	{
		std::string str;
		std::string_view fontName;
		float fanFontSize = 1;
		float fanRad = 0;
		// Of its middle.
		float degrees = 0;
		// Degrees from letter to letter.
		float letterSpace = 0;
	};
	bool init(const Options& options);
	void setFontColor(Colour colour);
	// Flashes up.
	void execLetterAnims();
};

// What a piece's card does: its icon, and a word below.
class Qb_ReelAttrView : public AlphaLayer
{
public:
	struct Options
	{
		int ktId = 0;
	};
	bool init(const Options& options);
	void setDebuff_EnemyHeal();
	void setDebuff_LevelDown();
	void resetDebuff();

private:
	void pop(Node* node);
	void showEffect(const KT_ATTR_KEY_VAL& attr);

	KT_ATTR_KEY_VAL attr_;
	int targetCode_ = 0;
	CommonKtAttrIcon* icon_ = nullptr;
	Label* text_ = nullptr;
};
