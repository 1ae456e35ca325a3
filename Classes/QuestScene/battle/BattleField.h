#pragma once

#include "BattleSide.h"
#include "ModalView.h"
#include "Party.h"
#include "PlayerAtkCutIn.h"
#include "Qb_BattleEffect.h"

#include <functional>

struct BattleHit;
class QbDeck_CharaLayer;
class QbEnemyDeckLayer;
class QbEnemyLayer;
class Qb_DeckBaseLayer;
class Qb_ReelView;

// Two sides, seen, and the effects that fly between them: whom one reaches, what it does there, and when all of that
// has been seen. When it comes, and what comes next, whoever holds the field knows.
class BattleField : public ModalView, public VantoCallBack
{
public:
	const BattleSides& sides() const { return sides_; }
	const Qb_ReelView* reel() const { return reel_; }
	QbEnemyLayer* getEnemyLayer() const { return enemyLayer_; }
	// Where a member's window will be.
	Vec2 getBattleDeckCharaPos(int charaId) const;
	void removeBattleViewStart() { close({.seconds = 0.4f}); }
	void onEnd() override;

protected:
	using Then = std::function<void()>;
	// The order in which its parts are drawn.
	enum Z
	{
		DarknessZ = 2,
		BackgroundZ,
		EnemiesZ,
		EnemyDeckZ,
		PartyDeckZ,
		CurtainZ,
		WinZ,
		LinesZ,
		ReelZ,
		CancelButtonZ,
		TargetingMaskZ = 14,
		ActorZ,
		ChoiceZ,
		EffectZ,
		BannerZ,
		LongCutInZ,
		ElementBreakZ,
		ComboZ,
		ComboAttackZ,
		ActorListZ,
		TalkZ,
		DetailZ,
		DialogZ,
		LoseZ,
	};

	void buildParty(const Party& party);
	void buildEnemies(std::vector<ENEMY_DECK_PARTS_INFO> places);

	// A member steps forward with a card, and launches it when a target or a miracle has been chosen. False when it
	// stood there already.
	bool stepForward(int ktId, bool isFirstOfTurn);
	bool isChoosingTarget() const { return targetingMask_ != nullptr; }
	void onTargetTouched(Vec2 place);

	void execSome_AtkEffect(const std::string& name, BT_EFFECT_INFO request, float delay, Then then);
	// One of the composite effects' animations, only to be seen.
	void execHitEffect(const std::string& name, float scale, Vec2 place);
	// What was launched last comes to nothing.
	void abandonEffects();
	// Those that an effect has for whoever hears of it.
	bool hearEffects(std::string_view event, const Data& data);
	void show(bool onEnemies, int id, const FighterReaction& reaction);
	Qb_DeckBaseLayer& deckOf(bool enemies) const;
	void onOneCharaActFinish();
	// One of the party who still stands, as `BattleSounds` numbers the situations.
	void playPartyVoice(int situation);

	// --- What the field must know.
	// An effect finds one side without anybody alive.
	virtual void onSideFallen() = 0;
	// Hits come to nothing.
	virtual bool isOver() const { return false; }
	virtual int companionId() const { return 0; }
	// A touch says whom to strike, or has said it.
	virtual void onChoosingTarget(bool) {}
	// What a member has launched has been seen.
	virtual void onPlayerActed() = 0;

	BattleSides sides_;
	std::weak_ptr<BattleBatch> batch_;
	QbEnemyLayer* enemyLayer_ = nullptr;
	QbEnemyDeckLayer* enemyDeck_ = nullptr;
	QbDeck_CharaLayer* partyDeck_ = nullptr;
	Qb_ReelView* reel_ = nullptr;
	// It goes by itself.
	Ref<PlayerAtkCutIn> actor_;

private:
	void onPlayerReady(int ktId);
	void onPlayerLaunch(int ktId);
	void onActDetailSelected(const KT_ATTR_KEY_VAL& attribute);

	void createEffects(const std::string& name, BT_EFFECT_INFO request, float delay, const BattleBatch::Token& batch);
	void createEffect(const std::string& name, const BT_EFFECT_INFO& request, Vec2 place, int number, float delay,
		const BattleBatch::Token& batch);
	void onEffectHitEvent(const BT_EFFECT_INFO& request);
	void onEffectGuardEvent(int charaId, int attrId, int value);
	void onReelReceived();
	void drawSupport(const BT_EFFECT_INFO& request);
	void strike(BattleHit& hit, int targetId, bool isEnemyActor, const BattleBatch::Token& batch);
	void answerHit(int attackerId, const FighterReaction& reaction, bool isEnemyActor);

	// What the reel still has to show.
	std::vector<BattleBatch::Token> reelBatches_;
	Node* targetingMask_ = nullptr;
};
