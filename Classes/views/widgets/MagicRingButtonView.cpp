#include "MagicRingButtonView.h"

#include "Children.h"
#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

namespace {
constexpr int buttonTag = 1;
constexpr int ringTag = 2;
}

bool MagicRingButtonView::init(const Params& params, VantoCallBack* owner)
{
	owner_ = owner;
	const float size = valueOf(params, "buttonSize").real();
	const Vec2 middle = {size / 2, size / 2};
	ViewHelper::setContentSize(this, size, size);
	const auto button = CommonJewelButton::createCommonJewelButtonWithButtonName(
		static_cast<int>(size), valueOf(params, "buttonName").text(), [this](Button&) { onButton(); }, 0);
	ViewHelper::setCenter(add(button, 0, buttonTag), middle.x, middle.y);
	putChild(*this, {.frame = StaticEffects::getEftImagePath(valueOf(params, "ringType").number() == 1 ? 15 : 14),
						.size = {size * 1.25f, size * 1.25f},
						.centre = middle,
						.tag = ringTag,
						.z = ringTag});
	return true;
}

void MagicRingButtonView::onButton()
{
	tellOwner(owner_, this, pressed, buttonId);
}

void MagicRingButtonView::setButtonState(bool on)
{
	child<CommonJewelButton>(buttonTag)->enableButton(on);
}

Sprite* MagicRingButtonView::getFrameImage() const
{
	return child<Sprite>(ringTag);
}
