#pragma once

#include "AlphaLayer.h"
#include "ComboRules.h"
#include "Qb_BattleEffect.h"

// The joint attack itself: fire, slashes, glass that breaks, and the faces of those who strike.
class Qb_ComboAtkEffect : public AlphaLayer
{
public:
	// It sends `Qb_BattleEffect::hitEvent`: at its height, and once more when something follows.
	struct Options
	{
		int comboId = 0;
		BattleBatch::Token batch;
	};
	bool init(const Options& options);
	void update() override;

private:
	struct Moment
	{
		int frame = 0;
		void (Qb_ComboAtkEffect::*what)(int) = nullptr;
		int index = 0;
	};
	static const Moment moments[];

	void eft_FireIn(int);
	void eft_FireSlash(int isFromLeft);
	void eft_GlassBreak(int index);
	void eft_FadeMask(int);
	void eft_BlackGlass(int);
	void eft_BlackGlassParticle(int number);
	void eft_BlackGlassFall(int);
	void eft_CharaCutIn(int);
	void eft_CharaCutInDone(int);
	void eft_RushHit(int index);
	void playAtkSe(int count);
	void strike(int);
	void sendSideEffect(int);
	void finish(int);

	ComboAttack combo_;
	ComboRequests requests_;
	BattleBatch::Token batch_;
	int frame_ = 0;
	size_t next_ = 0;
	Node* smoke_ = nullptr;
	Node* glass_ = nullptr;
	Node* blackGlass_ = nullptr;
	Node* bands_ = nullptr;
};
