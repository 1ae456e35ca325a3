#pragma once

#include "ModalView.h"

#include <array>
#include <vector>

class CommonKtAttrIcon;
class FaceCharaView;
class Label;

// One combo on the roulette: who takes part, and what it does.
class Qb_ComboRouletteView_Cell : public AlphaLayer
{
public:
	static constexpr Size size = {330, 55};

	bool init();
	void reDrawComboInfo(int comboId);
	// A pair of a tag team shows the attack that it has learnt in place of the common one.
	int comboId() const { return comboId_; }
	void setPos(Vec2 pos);
	void moveRoulette(Vec2 way) { setPos(pos_ + way); }
	Vec2 pos() const { return pos_; }
	// Also a little beside it.
	bool checkTouchRect(Vec2 place) const;
	// The line points at it.
	void setCurrent(bool isCurrent);
	void onSelected();

private:
	Colour usualColour() const;

	int comboId_ = 0;
	Vec2 pos_;
	bool isCurrent_ = false;
	Node* light_ = nullptr;
	std::array<FaceCharaView*, 2> faces_ = {};
	CommonKtAttrIcon* icon_ = nullptr;
	Label* effect_ = nullptr;
	Label* names_ = nullptr;
};

// The combos run past a line without end until the player's touch stops them.
class Qb_ComboRouletteView : public ModalView
{
public:
	// With the combo.
	static constexpr Event<int> selected = "onComboSelected";

	struct Options
	{
		std::vector<int> deckCharaIds;
	};
	bool init(const Options& options);
	void update() override;
	void onTouchEnded(const Touch&) override;

	// What the party can choose from.
	static std::vector<int> candidates(const std::vector<int>& deckCharaIds);

private:
	void drawCells();
	void drawLines();
	void drawCurtain(bool isUpper);
	void drawSpComboWaitTimer(const std::vector<int>& candidates);
	void appearCells();
	void onRouletteLoop();
	void blinkLine();
	void onComboSelected();
	int nextCombo();

	float centreY_ = 0;
	std::vector<int> combos_;
	size_t nextIndex_ = 0;
	std::vector<Qb_ComboRouletteView_Cell*> cells_;
	Qb_ComboRouletteView_Cell* current_ = nullptr;
	Node* magicLine_ = nullptr;
	Node* targetLine_ = nullptr;
	bool isSpinning_ = false;
	bool canStop_ = false;
	int blinkFrames_ = -10;
};
