#pragma once

#include "AlphaLayer.h"

#include <vector>

class CommonMoneyWindow;

// A ball of power that has leaked. Touched, it becomes money.
class SuperMode_PartileView : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 0;
		int money = 0;
		Vec2 place;
	};
	bool init(const Options& options);
	void update() override;
	// False when somebody has had it already.
	bool onTouched();
	bool isValid() const { return !isTouched_; }
	// Of its middle, from which it floats up.
	void setPos(Vec2 place);
	int money() const { return money_; }
	Vec2 place() const { return place_; }

private:
	static void puff(Node* light, float seconds, float growth);

	int charaId_ = 0;
	int money_ = 0;
	bool isTouched_ = false;
	Vec2 place_;
	// How far it has floated up, in a cycle that begins with a rest.
	float height_ = 0;
	int frame_ = 0;
	int cycle_ = 0;
	int glitterFrames_ = 0;
	Node* puffs_[2] = {};
	Node* glitter_ = nullptr;
};

// The power that a companion has leaked, around its portrait. What is taken is saved at once; with the last ball the
// time until the next companion begins.
class CharaSuperModeView : public AlphaLayer
{
public:
	static constexpr Event<> finished = "onCharaSuperModeFinish";

	bool init();
	void update() override;
	// While the finger moves, too.
	void onTouched(Vec2 point);
	// From 1 on; null for a number that none has.
	SuperMode_PartileView* getParticleViewFromIdx(int number) const;

private:
	std::vector<SuperMode_PartileView*> balls_;
	CommonMoneyWindow* money_ = nullptr;
	bool isMoneyShown_ = false;
	int silentFrames_ = 0;
};
