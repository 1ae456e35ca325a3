/*
 * Puts a jewel button in the middle of a ring and passes its presses on as an event with this
 * view's id. The ring is purely for show; enabling and pressing concern the button.
 */
#include "MagicRingButtonView.h"

#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

namespace {
constexpr int buttonTag = 1;
constexpr int ringTag = 2;
}

bool MagicRingButtonView::init(const Options& options)
{
	const float size = static_cast<float>(options.buttonSize);
	const Vec2 middle = {size / 2, size / 2};
	ViewHelper::setContentSize(this, size, size);
	put({
		{.view = create<CommonJewelButton>(
			 {.size = options.buttonSize, .name = options.buttonName, .onPress = [this] { onButton(); }}),
			.centre = middle,
			.tag = buttonTag},
		{.frame = StaticEffects::getEftImagePath(options.ringType == 1 ? 15 : 14),
			.size = {size * 1.25f, size * 1.25f},
			.centre = middle,
			.tag = ringTag,
			.z = ringTag},
	});
	return true;
}

void MagicRingButtonView::onButton()
{
	// The id is read at the press, so it can be set after init().
	tell(pressed, buttonId);
}

void MagicRingButtonView::setButtonState(bool on)
{
	child<CommonJewelButton>(buttonTag)->enableButton(on);
}

Sprite* MagicRingButtonView::getFrameImage() const
{
	return child<Sprite>(ringTag);
}
