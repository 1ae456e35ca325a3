/*
 * Shows a sprite that fades by the `AutoFade` steps, tells its owner and removes itself. The
 * variants for rising and scaling pass their movement as the extra action of `initForDraw`.
 */
#include "AutoFadeSpriteView.h"

#include "AutoFade.h"
#include "ViewHelper.h"

Ref<AutoFadeSpriteView> AutoFadeSpriteView::createWithTexture(const Ref<Texture>& texture)
{
	return create<AutoFadeSpriteView>(texture);
}

Ref<AutoFadeSpriteView> AutoFadeSpriteView::createWithFilePath(std::string_view path)
{
	return create<AutoFadeSpriteView>(path);
}

Ref<AutoFadeSpriteView> AutoFadeSpriteView::createWithSpriteSheet(std::string_view frame)
{
	return create<AutoFadeSpriteView>(frame, Sprite::From::Sheet);
}

void AutoFadeSpriteView::initForDraw(
	VantoCallBack* owner, int opacity, float delay, float hold, float fadeIn, float fadeOut, ActionPtr extra)
{
	// Null leaves an owner that was set earlier in place.
	if(owner)
		owner_ = owner;
	setOpacity(opacity);
	const AutoFade life = {delay, hold, fadeIn, fadeOut};
	run(life.action([this] { onDisappear(); }));
	// The extra action waits as well, so it begins together with the fade.
	if(extra && life.hasDelay())
		extra = action::sequence(action::wait(delay), std::move(extra));
	if(extra)
		run(std::move(extra));
}

void AutoFadeSpriteView::initForDrawWithUpAnim(int opacity, float delay, float hold, float fadeIn, float fadeOut)
{
	initForDraw(nullptr, opacity, delay, hold, fadeIn, fadeOut,
		action::moveTo(0.4f, position() + ViewHelper::getScalePos(0, 5)));
}

void AutoFadeSpriteView::initForDrawWithScale(float delay, float hold, float fadeIn, float fadeOut, Vec2 factor)
{
	// The factor applies to the present scale: 2 with a factor of 1.5 grows to 3. Opacity starts
	// at 0, so `fadeIn` is what makes the sprite visible.
	initForDraw(nullptr, 0, delay, hold, fadeIn, fadeOut,
		action::scaleTo(hold + fadeIn + fadeOut, scale().x * factor.x, scale().y * factor.y));
}

void AutoFadeSpriteView::onDisappear()
{
	// The owner hears of it before the sprite leaves its parent.
	tellOwner(owner_, this, disappeared, eventValue_);
	remove();
}
