#pragma once

#include "AlphaLayer.h"
#include "JewelButtonLabels.h"

#include <vector>

// The game's standard button: a coloured jewel with a short word on it, written downward. A second press within 0.3 s
// doesn't count.
class CommonJewelButton : public AlphaLayer
{
public:
	struct Options
	{
		int size = 80;
		// The key of its word, which says the colour, too: "close", "exec".
		std::string_view name;
		OnPress onPress;
		// A word and a colour of its own, in place of a key.
		std::string_view text;
		int colorType = 0;
	};
	bool init(const Options& options);

	// Switched off it ignores presses and looks the same.
	void enableButton(bool enabled);
	void tweakButtonHitArea(Vec2 factor, Vec2 offset);
	void reDrawAllByButtonName(std::string_view buttonKey);
	void tweakLabelPos(int index, Vec2 offset);
	void tweakLabelScale(int index, Vec2 delta);
	void changePressState(bool pressed);
	static std::string_view getImagePrefixFromColorType(int colorType);

	// 0 none, 1 the bell, 2 and 3 the cancel sounds.
	int seType = 1;
	bool isTouchEffect = true;

private:
	// The part that is pressed.
	class Item;

	void createLabel(std::string_view text);
	void tweakLabels(const JEWEL_BUTTON_INFO& info);
	void onButtonActivate();
	Node* letter(int index) const;

	float size_ = 0;
	int letterNum_ = 0;
	std::vector<Vec2> letterPosList_;
};
