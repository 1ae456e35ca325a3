#pragma once

#include "BattleSide.h"
#include "Party.h"
#include "Qb_DeckBaseView.h"

class Sprite;

// The window of a member of the party.
class QbDeck_CharaView : public Qb_DeckBaseView
{
public:
	struct Options
	{
		Fighter& fighter;
		Qb_DeckBaseLayer& side;
		Vec2 pos;
	};
	bool init(const Options& options);
	void execAppearAnim(float delay);
	// To another height, where it stays.
	void execMove(float top, float delay);
	void reDraw() override;
	void onCharaAtk(float delay) override;
	void onCharaAtk_Finish(float delay) override;
	Vec2 getCenterPos() const override;

protected:
	Vec2 pointsPlace(int points) const override;
	Vec2 resultPlace() const override;
	Vec2 firstIconPlace() const override;
	void showDeath() override;
	void showRevival() override;
	void cryOut() const override;

private:
	void flashWindow(Colour colour);

	Colour colour_;
	Node* ground_ = nullptr;
	Node* line_ = nullptr;
	Node* front_ = nullptr;
	Node* deadMark_ = nullptr;
	Sprite* bar_ = nullptr;
	Label* hpLabel_ = nullptr;
	Label* maxLabel_ = nullptr;
	int shownHp_ = -1;
};

// The party, in a column at the left of the battle.
class QbDeck_CharaLayer : public Qb_DeckBaseLayer
{
public:
	struct Options
	{
		BattleSide& party;
	};
	bool init(const Options& options);
	// With a burst in the member's colour.
	void execCharaAppear(int charaId, float delay);
	void execAllCharaAppear();
	// Its windows spread over the whole height of the fight, each at its member's place.
	void execMoveCharasForBattle(const Party& deck, float delay);
	Vec2 getDeckCenter() const override;
};
