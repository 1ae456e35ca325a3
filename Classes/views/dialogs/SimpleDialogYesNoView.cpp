#include "SimpleDialogYesNoView.h"

#include "CommonJewelButton.h"
#include "ViewHelper.h"

Ref<SimpleDialogYesNoView> SimpleDialogYesNoView::createSimpleDialogYesNo(int height, int posY,
	std::string_view yesButtonKey, std::string_view noButtonKey, VantoCallBack* owner, int bgOpacity,
	bool isUpperButton)
{
	return create<SimpleDialogYesNoView>(
		Params{{"height", height}, {"posY", posY}, {"bgOpacity", bgOpacity}, {"isUpperButton", isUpperButton},
			{"yesButtonName", yesButtonKey}, {"noButtonName", noButtonKey}},
		owner);
}

bool SimpleDialogYesNoView::init(const Params& params, VantoCallBack* owner)
{
	const bool isUpper = valueOf(params, "isUpperButton").flag();
	build({valueOf(params, "height").number(), valueOf(params, "posY").number(), valueOf(params, "bgOpacity").number(),
			  valueOf(params, "isTitle").flag(), isUpper},
		owner);

	const auto yesButton = CommonJewelButton::createCommonJewelButtonWithButtonName(
		70, valueOf(params, "yesButtonName").text(), [this](Button&) { onYes(); }, 0);
	ViewHelper::setCenter(add(yesButton, 0, yesTag), 31, isUpper ? top() : bottom());
	const auto noButton = CommonJewelButton::createCommonJewelButtonWithButtonName(
		44, valueOf(params, "noButtonName").text(), [this](Button&) { onNo(); }, 0);
	// The small button stays at the lower edge in both layouts.
	ViewHelper::setCenter(add(noButton, 0, noTag), 299, bottom() + 3);
	noButton->tweakButtonHitArea({2, 2}, {0, 0});
	return true;
}
