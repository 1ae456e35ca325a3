#pragma once

#include "AlphaLayer.h"

#include <map>

class Label;
class SimpleFlashEffectView;

// A card with a number of steps.
class QuestBottomDeck_ActCountButton : public AlphaLayer
{
public:
	struct Options
	{
		// 1 to 3, from the top.
		int idx = 1;
		// 0 is a place without a card.
		int count = 0;
	};
	bool init(const Options& options);
	int index() const { return index_; }
	int count() const { return count_; }
	bool isSpent() const { return isSpent_; }
	Vec2 place() const { return place_; }
	void setPos(Vec2 place);
	// Slides there.
	void setAsDropTarget(int index, Vec2 place);
	// Comes in from another place.
	void enterFrom(Vec2 start);

	// An empty place doesn't answer.
	void onButtonGrabbed() { setHeld(true); }
	void onButtonReleased() { setHeld(false); }
	void onButtonPressed();

private:
	void setHeld(bool isHeld);

	int index_ = 1;
	int count_ = 0;
	bool isSpent_ = false;
	Vec2 place_;
	Node* jewel_ = nullptr;
	Node* label_ = nullptr;
};

// The three cards on their arc in the corner. The numbers in hand are always different.
class QuestBottomDeck_ActCountLayer : public AlphaLayer
{
public:
	static constexpr int cardCount = 3;

	bool init();
	static Vec2 calcButtonPosFromIdx(int index);
	std::map<int, Vec2> getButtonPos() const;
	// Null when no card lies there.
	QuestBottomDeck_ActCountButton* getButtonFromIdx(int index) const;
	void onButtonGrabbed(int index);
	void onButtonReleased(int index);
	// The card's number; 0 when there is none.
	int onButtonPressed(int index);
	// In place of the spent one.
	void createNewButton();
	// Whether it asks for a touch by a glow now and then.
	void setWaiting(bool waits) { waits_ = waits; }
	void update() override;

private:
	using Card = QuestBottomDeck_ActCountButton;

	void saveButtonStates() const;

	Node* cards_ = nullptr;
	Node* glow_ = nullptr;
	bool waits_ = true;
	int glowFrame_ = 0;
};

// The number of steps that are left, above the board while the party walks.
class QuestActCountIcon : public AlphaLayer
{
public:
	bool init();
	void initDraw(int count, float delay);
	void updateCount(int count) { drawCount(count, 0); }
	void onRemove();

private:
	void drawCount(int count, float delay);

	SimpleFlashEffectView* plate_ = nullptr;
	Label* label_ = nullptr;
};
