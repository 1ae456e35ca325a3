#pragma once

#include "AlphaLayer.h"

// The player's money, and above it the premium orbs.
class CommonMoneyWindow : public AlphaLayer
{
public:
	bool init();
	// Where its middle stands; once after `init`.
	void initPos(Vec2 place);
	void updateMoney();
	void updatePItem();
	void update() override;
	// From what was there before to what is there now, of which so much is new.
	void countUp(int amount);
	void updateMoneyWithEft(float delay);
	void updatePItemWithEft(float delay);
	// Red and shaking: it doesn't suffice.
	void execNotEnoughAnim();
	void fadeAndReDrawPos(float duration, Vec2 place);
	void initPosAsMovePos();
	void tweakNijiPos();
	// Takes effect with the next placing of the orbs.
	void setNijiTweakPos(Vec2 offset) { orbShift_ = offset; }
	void disableMoneyInfo();
	void disableFudeLine();
	void drawNijiInfo();
	void hideNijiInfo();
	void changeLineBgColor(Colour colour);
	void setWindowScale(float factor);
	void initPosAsMovePosAndDrawNiji() {}

private:
	void refresh(int labelTag, int iconTag, Vec2 sparkle, float delay, void (CommonMoneyWindow::*redraw)());
	void setOpacityOf(std::initializer_list<int> tags, int opacity);

	// New, and not shown yet.
	int uncounted_ = 0;
	// The number of digits for which the money was laid out; 0 lays it out anew.
	int digits_ = 0;
	Vec2 basePos_;
	Vec2 movePos_;
	Vec2 shakeRest_;
	Vec2 orbShift_;
};
