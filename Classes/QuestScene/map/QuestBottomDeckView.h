#pragma once

#include "AlphaLayer.h"
#include "Grip.h"
#include "Party.h"

class DeckDebuffInfoView;
class Label;
class QuestBottomDeck_ActCountLayer;
class QuestBottomDeck_CharaLayer;

// The panel below the board: the step cards, the way to the menu, the party and the money.
class QuestBottomDeckView : public AlphaLayer, public VantoCallBack
{
public:
	// With the number of steps.
	static constexpr Event<int> actCountSelected = "onActCountSelected";
	static constexpr Event<> configPressed = "onDeckButton_Config";

	struct Options
	{
		Party deck;
		// On a developer's board the cards are hidden.
		bool isDebugMap = false;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override { passOn(event, data); }

	void setStateToActing() { setState(Acting); }
	bool isWaiting() const { return state_ == Waiting; }
	// The next card comes.
	void onPlayerActFinish();
	void onGotoBattleMode();
	void onRemove();
	void initCharaDeck(const Party& party);
	// Where its face is, or was.
	Vec2 onDeckMemberChanged(int charaId, bool isAdded);

	// --- What a square does to the party.
	// The money has changed already.
	void onAddSpFromQuestField(Vec2 from, int amount);
	// A loss hits only so many members.
	void onAddHpFromQuestField(int amount, int targetCount);
	// 1 to 5, or 0 to lift all.
	void onReceiveDebuffFromQuestField(int curse);
	void onAllHeal();
	void updateMoney(bool fadesIn);
	void updateMoneyWithDelay(bool fadesIn, float seconds);
	// Gives or takes it, and shows that.
	void addMoney(int amount);

	bool onTouchBegan(const Touch& touch) override;
	bool keepsWheel(const Touch& pointer) const override;
	void onTouchMoved(const Touch& touch) override { grip_.moved(touch); }
	void onTouchEnded(const Touch& touch) override { grip_.ended(touch); }
	void onTouchCancelled(const Touch&) override { grip_.letGo(); }

private:
	enum State
	{
		Waiting = 0,
		Acting = 1,
		BattleMode = 6,
	};
	// What lies under a finger; the cards follow the menu.
	enum Target
	{
		Nothing = 0,
		MenuButton = 1,
	};

	int getTouchedButtonIdx(Vec2 place) const;
	void followFinger();
	void onDeckButtonPressed(int target);
	void onActCountSelected(int count, Vec2 from);
	void showMoneyChange(int amount);
	void updateDebuffState();
	void setState(State state);

	State state_ = Waiting;
	Grip<int> grip_;
	bool isDebugMap_ = false;
	Party party_;
	QuestBottomDeck_CharaLayer* strip_ = nullptr;
	QuestBottomDeck_ActCountLayer* cards_ = nullptr;
	Label* money_ = nullptr;
	Node* menuButton_ = nullptr;
	DeckDebuffInfoView* curses_ = nullptr;
};
