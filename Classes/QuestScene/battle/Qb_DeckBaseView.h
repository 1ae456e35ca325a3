#pragma once

#include "AlphaLayer.h"
#include "Fighter.h"

#include <map>

class CommonBuffDebuffIcon;
class Label;
class Qb_DeckBaseLayer;

// A small square for what strengthens or weakens somebody. It blinks in its last turn.
class QbDeck_BuffDebuffIcon : public AlphaLayer
{
public:
	struct Options
	{
		int bdType = 0;
	};
	bool init(const Options& options);
	void update() override;
	// Pops when it is new.
	void show(const Fighter::HeldBuff& held);

private:
	void reDrawInfo();

	int bdType_ = 0;
	Fighter::HeldBuff held_;
	int blinkFrame_ = 0;
	CommonBuffDebuffIcon* icon_ = nullptr;
	Label* text_ = nullptr;
};

// The window of somebody who fights, on either side. It shows what the rules say has happened.
class Qb_DeckBaseView : public AlphaLayer
{
public:
	const Fighter& fighter() const { return *fighter_; }
	// What has just reached the fighter.
	void show(const FighterReaction& reaction);
	// Everything that it shows all the time.
	virtual void reDraw();
	virtual void onCharaAtk(float) {}
	virtual void onCharaAtk_Finish(float) {}
	// The next hit is somebody else's: it may be answered aloud again.
	void onOneCharaActFinish() { isHurt_ = false; }
	void update() override;

	// --- Places on its side.
	virtual Vec2 getCenterPos() const = 0;

protected:
	void begin(Fighter& fighter, Qb_DeckBaseLayer& side, Vec2 place, Size size);
	virtual Vec2 pointsPlace(int points) const = 0;
	virtual Vec2 resultPlace() const = 0;
	// Of what strengthens or weakens it.
	virtual Vec2 firstIconPlace() const = 0;
	virtual void showDeath() = 0;
	virtual void showRevival() = 0;
	virtual void cryOut() const = 0;
	void execShakeView();

	Fighter* fighter_ = nullptr;
	Qb_DeckBaseLayer* side_ = nullptr;
	// In logical points, and where that is for the engine.
	Vec2 place_;
	Vec2 restPosition_;
	Size viewSize_;
	int iconsZ_ = 10;

private:
	void reDrawBuffs();

	std::map<int, QbDeck_BuffDebuffIcon*> icons_;
	int shakeCooldown_ = 0;
	bool isHurt_ = false;
};

// A whole side: its windows by the fighters' numbers, and the words that float over them.
class Qb_DeckBaseLayer : public AlphaLayer
{
public:
	Qb_DeckBaseView* getDeckCharaView(int id) const;
	Vec2 getCharaPos(int id) const;
	virtual Vec2 getDeckCenter() const = 0;
	float getDeckBottomPosY() const { return bottomPosY_; }
	void show(int id, const FighterReaction& reaction);
	void reDraw();
	virtual void onOneCharaActFinish();

	// --- For the windows.
	void drawHpAddPointLabel(int id, Vec2 place, int points, int elementResult);
	void drawBuffDebuffLabel(Vec2 place, const FighterReaction::Result& result);
	void drawBarrirResultInfo(Vec2 place, int barrier, int element);
	void drawFoodEffctResultInfo(Vec2 place, int kind);
	// Once for all whom one actor hits.
	void playDeckCommonHitSe(const std::string& path);

protected:
	void addView(int id, const Ref<Qb_DeckBaseView>& view);
	const std::map<int, Qb_DeckBaseView*>& views() const { return views_; }

	float bottomPosY_ = 0;

private:
	std::map<int, Qb_DeckBaseView*> views_;
	std::map<int, size_t> nextOffset_;
	bool hitSePlayed_ = false;
};
