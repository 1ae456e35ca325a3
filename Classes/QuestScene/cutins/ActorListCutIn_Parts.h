#pragma once

#include "AlphaLayer.h"
#include "BattleInfos.h"

#include <array>

class FullCharaView;
class Label;

// One member in the list of those who act, with one card or two.
class ActorListCutIn_Parts : public AlphaLayer
{
public:
	struct Options
	{
		BATTLE_ACTOR_STACK actor;
		// From 1 on.
		int indexNumber = 1;
		// Of the upper left corner.
		Vec2 pos;
	};
	bool init(const Options& options);
	// A second card of the same member.
	void addAct(const BATTLE_ACTOR_STACK& actor);
	int charaId() const { return charaId_; }

	// --- Enchants on their way.
	bool isFirst(int ktId) const { return acts_[0].ktId == ktId; }
	// A card that hasn't been handed on is left.
	bool isRemained() const { return acts_[0].ktId || acts_[1].ktId; }
	// Where a card stands, for the list.
	Vec2 getEnchantPos(int ktId) const;
	void execEnchantAs_Sender(int ktId);
	void execEnchantAs_Sender_Finish(int ktId, bool anyReceiver);
	void execEnchantAs_Receiver(int ktId, int result);

	// It goes in a burst of its colour.
	void execAct();
	// The portrait vanishes and comes back larger for a moment.
	void reDrawPowerWithAnim(float delay);

private:
	struct Act
	{
		int ktId = 0;
		Colour colour;
		Node* ground = nullptr;
		Node* category = nullptr;
		Label* effect = nullptr;
	};
	Act* actOf(int ktId);
	void drawWords(Act& act, const BATTLE_ACTOR_STACK& actor, float categoryX, float categoryAnchorX);
	void execKtLabelExplodeAnim(const Act& act);
	void raiseEffects();

	int charaId_ = 0;
	Vec2 place_;
	std::array<Act, 2> acts_;
	int receivedCount_ = 0;
	// The middle of a single card's effect.
	float effectX_ = 0;
	Node* band_ = nullptr;
	FullCharaView* portrait_ = nullptr;
	Node* light_ = nullptr;
};
