#pragma once

#include "AlphaLayer.h"
#include "KtReel.h"

class Qb_ReelAttrView;
class Qb_ReelCount;
class Qb_ReelFanShapeLabel;
class Qb_ReelMoneyView;
class Qb_ReelNeedle;
class Reel_Debuff_Guard;

// The ring of word-spirits: the player starts its needle with a touch and stops it up to three times a turn.
class Qb_ReelView : public AlphaLayer
{
public:
	// With the card, or 0 for a stop that came to nothing. The reel waits for `onKtCutInFinish`.
	static constexpr Event<int> oneFixed = "onOneKtFixed";
	static constexpr Event<> oneFixedAsEnemyHeal = "onOneKtFixedAsEnemyHeal";
	// With the character and the card.
	static constexpr Event<int, int> oneFixedAsPoison = "onOneKtFixedAsPoison";
	static constexpr Event<> allFixed = "onAllKtFixed";
	static constexpr Event<> allZero = "onAllKtZero";
	static constexpr Event<> cancelled = "onCancelReel";
	static constexpr Event<> drawCancelButton = "onDrawReelCancelButton";
	static constexpr Event<> hideCancelButton = "onHideReelCancelButton";
	// After a buff or a debuff has been shown.
	static constexpr Event<> receiveFinished = "onReceiveKtFinish";

	struct Options
	{
		// By places.
		Party deck;
		// Later ones wait for the first touch at once.
		bool isFirstCreate = true;
		bool isOnlyViewMode = false;
	};
	bool init(const Options& options);
	void update() override;

	// --- A turn.
	void resetAll();
	void initReel();
	// Its frame lights up.
	void drawFlashEffect();
	void onTouch(Vec2 place);
	// Of 取消 and its corner. In a low window both are smaller, so that the piece above can be read.
	static float cancelScale();
	// The owner has finished with the last stop.
	void onKtCutInFinish();
	bool isAllKtInvalid() const;
	// Only while the needle waits or runs.
	bool isEscapeButtonValid() const { return state_ == WaitsForStart || state_ == Runs; }
	int prevActorStackCharaId() const { return reel_.prevActorStackCharaId(); }
	// The card under the needle, or 0.
	int getSelectedKtId() const { return selected_ < 0 ? 0 : reel_.piece(selected_).ktId; }
	// Otherwise it is grey.
	void setValidState(bool valid);

	// --- What others do to it.
	void setCharaInValidState(int charaId, bool invalid);
	void onUseMoney(int amount);
	void onPlayerCommandUsed();
	void reDrawktCostState();
	void onReceiveDebuffKtEvent(const KT_ATTR_KEY_VAL& debuff, bool show);
	void onReceiveBuffKtEvent(const KT_ATTR_KEY_VAL& guard);
	void onPlayerTurnFinish() { clearReelDebuff(); }
	void clearReelDebuff();
	bool isWeakKtLevel(int ktId) const { return reel_.isWeakKtLevel(ktId); }
	bool checkIsSomeDebuff(int debuff) const { return reel_.checkIsSomeDebuff(debuff); }

	const KtReel& reel() const { return reel_; }
	// Of the needle, for whoever plays without eyes.
	float needleAngle() const;
	int stopsLeft() const { return stopsLeft_; }

private:
	enum State
	{
		NoTurn,
		WaitsForStart,
		Starts,
		Runs,
		Stopped,
	};
	struct PieceViews
	{
		Node* highlight = nullptr;
		Node* kindIcon = nullptr;
		Node* cheering = nullptr;
		Qb_ReelAttrView* effect = nullptr;
		Qb_ReelFanShapeLabel* cost = nullptr;
		Qb_ReelFanShapeLabel* name = nullptr;
	};

	// --- What it is made of.
	void drawPiece(int index);
	void drawFace(int place, int charaId);
	void drawFlash(Vec2 place, Size size, float growth, float fade, Colour colour = white);
	void drawFailedMessage(Vec2 place);

	void execStartReel();
	void execStopReel();
	void execNextReel();
	void endAfter(const Event<>& event);
	void select(int piece);
	void updateCheeringState();
	void showResult(const KT_ATTR_KEY_VAL& attr);
	void onReceiveKtEventFinish();
	void addDebuff(int charaId, int debuff);

	KtReel reel_;
	bool isOnlyViewMode_ = false;
	State state_ = NoTurn;
	int stopsLeft_ = 0;
	int selected_ = -1;
	bool isFirstStart_ = false;
	bool isCancelShown_ = false;
	float needleSpeed_ = 0;
	Vec2 screenCentre_;
	int pulseFrames_ = 0;

	std::array<PieceViews, KtReel::pieceCount> pieces_;
	std::array<Node*, KtReel::places> deadMarks_ = {};
	Node* shadow_ = nullptr;
	Node* debuffs_ = nullptr;
	Qb_ReelNeedle* needle_ = nullptr;
	Qb_ReelCount* count_ = nullptr;
	Qb_ReelMoneyView* money_ = nullptr;
	Reel_Debuff_Guard* guard_ = nullptr;
};
