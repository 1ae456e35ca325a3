#include "RichJewelButtonView.h"

#include "Children.h"
#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "GlowPulse.h"
#include "ViewHelper.h"

namespace {
constexpr int glowTag = 100;
constexpr int buttonTag = 101;
constexpr int shineTag = 102;
}

bool RichJewelButtonView::init(const Params& params, VantoCallBack* owner)
{
	owner_ = owner;
	period_ = valueOf(params, "speed").real();
	const float size = valueOf(params, "buttonSize").real();
	const Vec2 middle = {size / 2, size / 2};
	ViewHelper::setContentSize(this, size, size);
	glowScale_ = putChild(*this, {.frame = StaticEffects::getEftImagePath(1),
									 .size = {size * 1.2f, size * 1.2f},
									 .centre = middle,
									 .tag = glowTag})
					 ->scale();
	const auto button = CommonJewelButton::createCommonJewelButtonWithButtonName(
		static_cast<int>(size), valueOf(params, "buttonName").text(), [this](Button&) { onButton(); }, 0);
	ViewHelper::setCenter(add(button, 0, buttonTag), middle.x, middle.y);
	putChild(*this, {.picture = "Images/common/jewel_button_eft.png",
						.size = {size, size},
						.centre = middle,
						.opacity = 200,
						.tag = shineTag});
	startIdleAnim();
	return true;
}

void RichJewelButtonView::onButton()
{
	tellOwner(owner_, this, pressed, this);
}

void RichJewelButtonView::startIdleAnim()
{
	GlowPulse{.to = 1.1f, .seconds = period_}.run(child(glowTag), glowScale_);
	GameViewUtil::execDelayCallBack(this, period_, [this] { startIdleAnim(); });
}

void RichJewelButtonView::setButtonState(bool on)
{
	child<CommonJewelButton>(buttonTag)->enableButton(on);
}

void RichJewelButtonView::setStateWithAnim(bool on)
{
	setButtonState(on);
	ViewHelper::viewFade(this, 0.2f, on);
}

void RichJewelButtonView::setStateNoAnim(bool on)
{
	setButtonState(on);
	setOpacity(on ? 255 : 0);
}
