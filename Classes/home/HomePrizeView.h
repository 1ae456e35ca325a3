#pragma once

#include "AlphaLayer.h"

// A glowing orb on the home's floor. It floats up and down until a finger sweeps over it.
class HomePrizeView : public AlphaLayer
{
public:
	struct Options
	{
		// Its place among the others.
		int idx = 0;
		// Of the facility that brought it.
		int category = 1;
		// It comes up just now; otherwise it has been lying there.
		bool isNew = false;
	};
	bool init(const Options& options);
	int idx() const { return options_.idx; }
	int category() const { return options_.category; }

	// Where it rests, and where a finger finds it.
	void setDefPos(Vec2 place);
	Vec2 defaultPos() const { return defaultPos_; }
	bool isPicked() const { return isPicked_; }
	// It belongs to the player from now on, and bursts a moment later.
	void execPickUp(float delay);

private:
	void drift(int leastHeight);
	void execParticleAnim();
	void burst();

	Options options_;
	float size_ = 0;
	Colour tint_;
	Vec2 defaultPos_;
	bool isPicked_ = false;
	bool isRising_ = false;
	Node* shadow_ = nullptr;
	Node* orb_ = nullptr;
	Node* sparkle_ = nullptr;
};

// What was in the orb: it rises, shines once more and is gone.
class HomePrizeItemView : public AlphaLayer
{
public:
	struct Options
	{
		int itemId = 0;
	};
	bool init(const Options& options);

private:
	void onFinish();

	Node* icon_ = nullptr;
};
