#pragma once

#include "AlphaLayer.h"

// One of the shop's goods: a jewel with its name and level that bobs, sparkles and turns its ring by itself.
class ShoppingItemList_Icon : public AlphaLayer
{
public:
	struct Options
	{
		int goodsId = 0;
		// Of its middle.
		Vec2 place;
	};
	bool init(const Options& options);
	void update() override;

	int goodsId() const { return goodsId_; }
	// Of its middle.
	void setPos(Vec2 place);
	// It appears.
	void execAnim(float delay);
	// Its level, or how many tools can be learned.
	void reDrawInfo();
	bool isRemoving() const { return isRemoving_; }
	// It makes room for the next page, whichever way that comes from.
	void execRemove(bool isForward);

	bool checkInRect(Vec2 point) const;
	float distanceTo(Vec2 point) const;
	void onButtonGrabbed();
	void onButtonReleased();
	void onButtonPressed();
	void execPurchaseAnim();
	// It glows and sparkles.
	void execParticleAnim();

private:
	void addName(std::string_view name, int kind);
	void addBadge();
	void reDrawBadge();
	Vec2 curPos() const { return basePos_ + Vec2{0, bob_}; }
	void stepBob();

	int goodsId_ = 0;
	int kind_ = 0;
	bool isRemoving_ = false;
	Vec2 basePos_;
	// How far it has risen, and when it was there.
	float bob_ = 0;
	int bobFrames_ = 0;
	int particleFrames_ = 0;
	bool sparkleToggle_ = false;
	Node* glow_ = nullptr;
	Node* sparkles_[2] = {};
	Vec2 sparkleBase_;
	Node* jewel_ = nullptr;
	Node* ring_ = nullptr;
	Node* done_ = nullptr;
	Node* badge_ = nullptr;
	Label* badgeCount_ = nullptr;
	Label* subLabel_ = nullptr;
};
