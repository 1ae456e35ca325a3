/*
 * Shows a text that fades by the `AutoFade` steps and then removes itself; the rising variant adds
 * a movement that runs beside them.
 */
#include "AutoFadeLabelView.h"

#include "AutoFade.h"
#include "ViewHelper.h"

Ref<AutoFadeLabelView> AutoFadeLabelView::createWithText(
	std::string_view text, std::string_view font, Colour colour, float scale)
{
	const Ref<AutoFadeLabelView> label(new AutoFadeLabelView);
	label->initWithStyle(font, text);
	label->setColour(colour);
	ViewHelper::changeBMLabelScale(label.get(), scale);
	return label;
}

void AutoFadeLabelView::initForDraw(int opacity, float delay, float hold, float fadeIn, float fadeOut, ActionPtr extra)
{
	setOpacity(opacity);
	run(AutoFade{delay, hold, fadeIn, fadeOut}.action([this] { onDisappear(); }));
	if(extra)
		run(std::move(extra));
}

void AutoFadeLabelView::initForDrawWithUpAnim(int opacity, float delay, float hold, float fadeIn, float fadeOut)
{
	const AutoFade life = {delay, hold, fadeIn, fadeOut};
	// Lasts as long as the label is visible: fading in 0.2, holding 1 and fading out 0.3 give 1.5
	// seconds. The target is computed from the present position, so the label must be placed
	// before this call.
	ActionPtr rise = action::moveTo(life.shownSeconds(), position() + ViewHelper::getScalePos(0, 2));
	if(life.hasDelay())
		rise = action::sequence(action::wait(delay), std::move(rise));
	initForDraw(opacity, delay, hold, fadeIn, fadeOut, std::move(rise));
}

void AutoFadeLabelView::onDisappear()
{
	remove();
}
