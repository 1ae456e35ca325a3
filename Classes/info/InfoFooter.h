#pragma once

#include "AlphaLayer.h"

#include <array>

class CommonJewelButton;

// The tabs of the diary's menu, the way home, and a ring around the tab that is open.
class InfoFooter : public AlphaLayer
{
public:
	// With the tab, from 1 on; the one that is open already, too.
	static constexpr Event<int> pressed = "onInfoFooter";
	static constexpr Event<> home = "onInfoBackButton";

	bool init();
	// The ring around the tab that is open.
	void addCurrentIcon();
	void setCurrentIconColor(Colour colour);
	void reDrawCurrentIcon();
	// For a tab that was opened without a press.
	void mark(int tab);
	void enableButtons(bool isEnabled);
	// A tab that leads nowhere for now.
	void disableSingleButton(int tab, bool isGrey);
	void enableSingleButton(int tab);
	void drawActiveEffect(int tab);

private:
	static constexpr int tabs = 4;
	void onButton(int tab);
	Vec2 placeOf(int tab) const;

	float height_ = 0;
	int current_ = 1;
	std::array<CommonJewelButton*, tabs> buttons_ = {};
	std::array<bool, tabs> isLocked_ = {};
	CommonJewelButton* home_ = nullptr;
	Node* ring_ = nullptr;
};
