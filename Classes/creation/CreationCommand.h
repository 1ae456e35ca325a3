#pragma once

#include "AlphaLayer.h"

class CommonJewelButton;

// The ring that begins what has been prepared: a tale, a meal, a tea party. It is hidden until there is something to
// begin.
class CreationCommand : public AlphaLayer
{
public:
	static constexpr Event<> pressed = {"onCreationExec"};

	enum Type
	{
		Tale = 1,
		Meal = 2,
		TeaParty = 3,
	};
	struct Options
	{
		int type = Tale;
	};
	bool init(const Options& options);

	void enableButton(bool enabled);
	// Of its lower edge.
	void setPosY(float y);
	Vec2 getRingButtonPos() const { return {51, posY_ - 41}; }
	void execAppear();
	void execHide();

private:
	void place(float y);

	CommonJewelButton* button_ = nullptr;
	// Where it rests, in engine points.
	Vec2 home_;
	float posY_ = 0;
};
