#pragma once

#include "AlphaLayer.h"
#include "Button.h"
#include "JewelButtonLabels.h"

#include <vector>

// The part of a jewel button that is pressed. A second press within 0.3 s doesn't count.
class CommonJewelButtonItem : public Button
{
public:
	static constexpr std::string_view activated = "onMenuButtonActivate";
	static constexpr std::string_view pressed = "onMenuButtonSelected";
	static constexpr std::string_view released = "onMenuButtonUnSelected";

	static Ref<CommonJewelButtonItem> initWithInfo(
		Ref<Sprite> normal, Ref<Sprite> selected, std::function<void(Button&)> onPress);

	void activate() override;
	void selected() override;
	void unselected() override;

	VantoCallBack* owner = nullptr;

private:
	double lastActivateTime_ = -1;
};

// The game's standard button: a coloured jewel with a short word on it, written downward.
class CommonJewelButton : public AlphaLayer, public VantoCallBack
{
public:
	using OnPress = std::function<void(Button&)>;

	// By the key of its word. The callback gets the pressed item, which carries the tag.
	static Ref<CommonJewelButton> createCommonJewelButtonWithButtonName(
		int size, std::string_view buttonKey, OnPress onPress, int tagId);
	static Ref<CommonJewelButton> createCommonJewelButton(
		int size, int colorType, std::string_view text, OnPress onPress, int tagId);
	bool init(int size, int colorType, std::string_view text, OnPress onPress, int tagId);

	// Switched off it ignores presses and looks the same.
	void enableButton(bool enabled);
	void tweakButtonHitArea(Vec2 factor, Vec2 offset);
	void reDrawAllByButtonName(std::string_view buttonKey);
	void tweakLabelPos(int index, Vec2 offset);
	void tweakLabelScale(int index, Vec2 delta);
	void changePressState(bool pressed);
	void eventFromView(std::string_view event, const Data& data) override;
	static std::string_view getImagePrefixFromColorType(int colorType);

	// 0 none, 1 the bell, 2 and 3 the cancel sounds.
	int seType = 1;
	bool isTouchEffect = true;

private:
	void createLabel(std::string_view text);
	void onButtonActivate();
	Node* letter(int index) const;

	float size_ = 0;
	int letterNum_ = 0;
	std::vector<Vec2> letterPosList_;
};
