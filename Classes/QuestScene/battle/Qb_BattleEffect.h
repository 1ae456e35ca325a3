#pragma once

#include "AlphaLayer.h"
#include "BattleInfos.h"

#include <memory>

struct BT_EFT_HIT_INFO;
struct BT_EFT_SOUND_INFO;

// What is still under way after a launch. Whoever takes part holds a copy; when the last one lets go, the battle goes
// on with what was agreed at the launch.
class BattleBatch
{
public:
	using Token = std::shared_ptr<BattleBatch>;

	BattleBatch(View& view, std::function<void()> then) : view_(view), then_(std::move(then)) {}
	~BattleBatch()
	{
		// Not from within whatever has just ended.
		if(then_)
			view_.after(0, std::move(then_));
	}
	BattleBatch(const BattleBatch&) = delete;
	BattleBatch& operator=(const BattleBatch&) = delete;
	// Nothing comes after it any more.
	void abandon() { then_ = nullptr; }

private:
	View& view_;
	std::function<void()> then_;
};

// One effect on its targets: plays its animation and says when it hits whom.
class Qb_BattleEffect : public AlphaLayer, public VantoCallBack
{
public:
	// With the BT_EFFECT_INFO, its targets those of this hit.
	static constexpr Event<BT_EFFECT_INFO> hitEvent = "QbEft_HitEvent";
	// With whom it guards, and the guard's attribute and value.
	static constexpr Event<int, int, int> guardEvent = "QbEft_HitEvent_WithDebuffGuard";

	struct Options
	{
		BT_EFFECT_INFO eftInfo;
		std::string eftPrefix;
		Vec2 initPos;
		// Of several for one launch, from 0 on.
		int indexNumber = 0;
		float delay = 0;
		BattleBatch::Token batch;
		// Who has fallen meanwhile isn't struck at random as long as another one stands.
		std::function<bool(int targetId)> stands = [](int) { return true; };
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	void update() override;

private:
	void onHit(const BT_EFT_HIT_INFO& hit);
	void onSound(const BT_EFT_SOUND_INFO& sound);
	void execHitAction(const BT_EFT_HIT_INFO& hit);
	void sendTo(std::vector<int> targetIds, BT_EFFECT_INFO request);
	void guard(int attribute, int value);
	int randomTarget(std::vector<int> ids) const;

	BT_EFFECT_INFO request_;
	int indexNumber_ = 0;
	BattleBatch::Token batch_;
	std::function<bool(int)> stands_;
	// --- One target after the other.
	float interval_ = 0;
	size_t nextTarget_ = 0;
	float sinceHit_ = 0;
	// --- More hits afterwards, every sixth frame.
	bool hasHit_ = false;
	int extraFrames_ = 0;
};

// A picture of a heal or a support that hits nobody.
Ref<Node> createSupportPicture(std::string_view effect, float scale, Colour colour);
