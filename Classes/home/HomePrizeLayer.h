#pragma once

#include "AlphaLayer.h"

class HomePrizeView;

// The home's floor, on which orbs come up one by one, also while the game is closed. A finger that sweeps over them
// takes what is in them. Every age has a floor of its own.
class HomePrizeLayer : public AlphaLayer
{
public:
	// With the material. Whoever hears it gives it to the player, and that is saved together with the orb's end.
	static constexpr Event<int> picked = "onHomePrizePicked";
	// There are fewer than before.
	static constexpr Event<> updated = "onHomePrizeUpdated";

	static Ref<HomePrizeLayer> ofCurrentAge(VantoCallBack* home);
	virtual bool init();
	void update() override;

	// Takes what lies beside a finger's way. False when there was nothing.
	bool sweep(Vec2 from, Vec2 to);
	bool checkMaterialTouch(Vec2 point);
	// Null when it has been taken.
	HomePrizeView* getPrizeViewFromIdx(int idx) const;
	// The next frame fills the floor.
	void execFast() { lastAppearTime_ = 0; }
	// Something that the player has bought makes room for more.
	virtual void updateAppearMax() {}

protected:
	// Only there a finger sweeps.
	virtual bool isOnFloor(Vec2 point) const { return point.y <= 200; }
	virtual bool hasRoom() const = 0;
	// One more than there are, and saved.
	virtual void createSomeMaterial() = 0;
	virtual int getPickedObjItemId(const HomePrizeView& orb) const = 0;
	// It won't lie there at the next visit.
	virtual void forget(const HomePrizeView& orb) = 0;

	void addOrb(int idx, int category, bool isNew, Vec2 place);
	// Those that can still be picked up.
	std::vector<Ref<HomePrizeView>> orbs() const;

private:
	void appear(unsigned now);
	void pickUp(HomePrizeView& orb);
	void celebrate(int itemId, Vec2 place);

	// Of the last look at the floor that found it full or brought something.
	unsigned lastAppearTime_ = 0;
	bool fullStampSaved_ = false;
	// Frames until the next one may burst, and how many have burst in a row.
	int pickSoundCooldown_ = 0;
	int inARow_ = 0;
	Node* orbLayer_ = nullptr;
	Node* itemLayer_ = nullptr;
};
