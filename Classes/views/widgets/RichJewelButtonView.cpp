/*
 * Stacks a glow, a jewel button and a shine, and passes a press on as an event that carries the
 * view. From init on, the glow's pulse is a loop that starts itself again after period_ seconds.
 * The state setters switch the button child, and two of them change the opacity of the whole view
 * as well.
 */
#include "RichJewelButtonView.h"

#include "CommonJewelButton.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "GlowPulse.h"
#include "ViewHelper.h"

namespace {
constexpr int glowTag = 100;
constexpr int buttonTag = 101;
constexpr int shineTag = 102;
}

bool RichJewelButtonView::init(const Options& options)
{
	buttonId = options.buttonId;
	// Has to be set before startIdleAnim, which takes both the pulse's length and the wait from
	// it.
	period_ = options.speed;
	const float size = static_cast<float>(options.buttonSize);
	const Vec2 middle = {size / 2, size / 2};
	ViewHelper::setContentSize(this, size, size);
	put({
		{.frame = StaticEffects::getEftImagePath(1),
			.size = {size * 1.2f, size * 1.2f},
			.centre = middle,
			.tag = glowTag},
		{.view = create<CommonJewelButton>(
			 {.size = options.buttonSize, .name = options.buttonName, .onPress = [this] { onButton(); }}),
			.centre = middle,
			.tag = buttonTag},
		{.picture = "Images/common/jewel_button_eft.png",
			.size = {size, size},
			.centre = middle,
			.opacity = 200,
			.tag = shineTag},
	});
	startIdleAnim();
	return true;
}

void RichJewelButtonView::onButton()
{
	tell(pressed, this);
}

void RichJewelButtonView::startIdleAnim()
{
	GlowPulse{.to = 1.1f, .seconds = period_}.run(child(glowTag));
	// Each call sets up the next one, so a call from outside adds a second loop beside the one
	// from init.
	after(period_, [this] { startIdleAnim(); });
}

void RichJewelButtonView::setButtonState(bool on)
{
	child<CommonJewelButton>(buttonTag)->enableButton(on);
}

void RichJewelButtonView::setStateWithAnim(bool on)
{
	setButtonState(on);
	// The button is switched at once, while the fade is still to run, so one that is fading out no
	// longer takes a press.
	fadeTo(this, on ? 255 : 0);
}

void RichJewelButtonView::setStateNoAnim(bool on)
{
	setButtonState(on);
	setOpacity(on ? 255 : 0);
}
