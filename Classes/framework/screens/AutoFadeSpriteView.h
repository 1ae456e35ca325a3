#pragma once

#include "Sprite.h"
#include "VantoCallBack.h"

// A picture that pops up, stays a moment and vanishes.
class AutoFadeSpriteView : public Sprite
{
public:
	// With the event value, just before it goes.
	static constexpr std::string_view disappeared = "onAutoFadeSpriteDisappeared";

	static Ref<AutoFadeSpriteView> createWithTexture(const Ref<Texture>& texture);
	static Ref<AutoFadeSpriteView> createWithFilePath(std::string_view path);
	static Ref<AutoFadeSpriteView> createWithSpriteSheet(std::string_view frame);

	void setEventValue(int value) { eventValue_ = value; }
	// Begins at an opacity; `extra` runs beside, after the delay. Without an owner the one before stays.
	void initForDraw(
		VantoCallBack* owner, int opacity, float delay, float hold, float fadeIn, float fadeOut, ActionPtr extra = {});
	void initForDrawWithUpAnim(int opacity, float delay, float hold, float fadeIn, float fadeOut);
	void initForDrawWithScale(float delay, float hold, float fadeIn, float fadeOut, Vec2 factor);
	void onDisappear();

private:
	VantoCallBack* owner_ = nullptr;
	int eventValue_ = 0;
};
