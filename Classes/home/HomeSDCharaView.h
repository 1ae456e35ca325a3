#pragma once

#include "AlphaLayer.h"

class HomeSDCharaExpGauge;
class MiniCharaFlashView;

// A companion at home, on the floor or, when offerings are made, on a cushion in the room for them. It changes between
// the two by a jump in which it vanishes and comes back.
class HomeSDCharaView : public AlphaLayer
{
public:
	// It has a mood to show: its id, and the kind of the mark.
	static constexpr Event<int, int> emotion = "drawHnEmotionEffect";

	struct Options
	{
		int charaId = 0;
		// The bond grows no further.
		int maxLv = 0;
	};
	bool init(const Options& options);
	void update() override;

	int charaId() const { return charaId_; }
	// Where its feet are, or will be after the jump.
	Vec2 place() const { return place_; }
	bool isFlipped() const { return isFlipped_; }
	bool isMaxLv() const { return isMaxLv_; }
	bool checkTouchHit(Vec2 point) const;
	void onTouchedAsHome();
	void setAsSuperMode(bool isAnimated);

	// --- Offerings.
	void setHnTargetState(bool isTarget);
	void updateHnTargetState();
	// A small hop, on a red cushion or the usual white one.
	void onSwitchHnMode(bool isOn);
	// Who isn't on the page that is shown stays away until the next jump.
	void execJumpFadeAnim(bool isInRoom, bool isOnPage);
	void execPutHnInst(int reaction);
	void reDrawExpGauge();
	void onHnTargetCharaFullError();

private:
	void choosePlace();
	void stand();
	void comeBack();
	void setPos(Vec2 place);
	void hop(float height);

	int charaId_ = 0;
	int maxLv_ = 0;
	int normalMotion_ = 0;
	Vec2 place_;
	bool isFlipped_ = false;
	bool isTouchable_ = true;
	bool isInRoom_ = false;
	bool isTarget_ = false;
	bool isMaxLv_ = false;
	// Until the eyes are as usual again.
	int faceFrames_ = 0;

	MiniCharaFlashView* figure_ = nullptr;
	Vec2 figurePosition_;
	Node* shadow_ = nullptr;
	Node* cushion_ = nullptr;
	Node* name_ = nullptr;
	HomeSDCharaExpGauge* gauge_ = nullptr;
	Node* spirit_ = nullptr;
};

// The spirit tool that has just been given, over the one who got it.
class HomeSdCharaHnInstAnimView : public AlphaLayer
{
public:
	struct Options
	{
		int instId = 0;
	};
	bool init(const Options& options);
};
