#pragma once

#include "AlphaLayer.h"

// One of the wooden signs that lead from the home to everything else.
class HomeFuncButtons : public AlphaLayer
{
public:
	// With its function.
	static constexpr Event<int> pressed = "onFuncButton";
	enum Function
	{
		Creation = 1,
		Info,
		Offerings,
		Shop,
		TeaParty,
		Kotodama,
		Leave,
		SpeedUp,
	};
	static constexpr int count = Kotodama;

	struct Options
	{
		int funcType = Creation;
	};
	bool init(const Options& options);
	int function() const { return function_; }
	void enableButton(bool isEnabled);
	// Grey when it isn't open yet.
	void setStateColor(bool isOn);
	bool isOn() const { return isOn_; }
	// As if it were pressed.
	void onButtonWithDelay(float delay);
	// It flashes once.
	void execButtonAnim();
	// It glows slowly from now on: it has just opened.
	void startEffectAnim();
	// How many offerings can be made.
	void reDrawHnCountLabel(int offerings, bool isAnimated);
	// Something new can be had there.
	void reDrawNewShopItemIcon(bool isNew, bool isAnimated);

private:
	void hangUp(Vec2 place);
	void onButton();

	int function_ = Creation;
	bool isOn_ = true;
	Node* button_ = nullptr;
	Node* glow_ = nullptr;
	// The number or the mark beside it.
	Node* note_ = nullptr;
};
