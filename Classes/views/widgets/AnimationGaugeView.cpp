/*
 * Shows a value by cropping and scaling the bar's sprite, while `update` walks the shown value
 * towards a target. The setters all end in `setTarget`, which clamps the target, brings up the
 * label and picks the step. Call `initGauge` first: until then the maximum is 0 and every target
 * is clamped to 0.
 */
#include "AnimationGaugeView.h"

#include "Fades.h"
#include "ViewHelper.h"

#include <cstdlib>

namespace {
constexpr int backTag = 1;
constexpr int barTag = 2;
constexpr int frameTag = 3;
constexpr int labelTag = 4;
// A new value is reached in about so many frames.
constexpr int stepDivisor = 20;
constexpr int labelSeenFrames = 100;
constexpr int labelFadeFrames = 13;
}

bool AnimationGaugeView::init(const Options& options)
{
	frameSize_ = options.frameSize;
	barSize_ = options.gaugeSize;
	texSize_ = options.texSize;
	barOffset_ = options.gaugePosAdd;
	ViewHelper::setContentSize(this, frameSize_.width, frameSize_.height);

	const Child bar = {.picture = options.gaugeImageName, .size = barSize_, .origin = barOrigin(), .tag = barTag};
	if(!options.disableBg)
	{
		// The back copies the bar's picture and place, so the dark copy shows wherever the bar is
		// cut off.
		Child back = bar;
		back.colour = {80, 80, 80};
		back.tag = backTag;
		put(back);
	}
	put(bar);
	if(!options.frameImageName.empty())
		put({.picture = options.frameImageName, .size = frameSize_, .origin = {0, frameSize_.height}, .tag = frameTag});
	setUpdating(true);
	return true;
}

Vec2 AnimationGaugeView::barOrigin() const
{
	// The upper left corner, with y counted upwards: an offset of (4, 6) and a height of 10 give
	// (4, 16).
	return {barOffset_.x, barOffset_.y + barSize_.height};
}

void AnimationGaugeView::initGauge(int value, int maximum)
{
	target_ = shown_ = value;
	maximum_ = maximum;
	reDrawGauge();
}

void AnimationGaugeView::reDrawGauge()
{
	// A value or maximum of 0 empties the bar and avoids the division. 30 of 120 gives 0.25.
	const float share =
		shown_ && maximum_ ? std::clamp(static_cast<float>(shown_) / static_cast<float>(maximum_), 0.0f, 1.0f) : 0;
	Sprite* bar = getGauge();
	// Crop and scale use the same share, so the picture is cut rather than squeezed. The origin
	// follows once the width has changed, to keep the left end in place.
	bar->setTextureRect(ViewHelper::convertTextureSize(bar, {0, 0, share * texSize_.width, texSize_.height}));
	ViewHelper::setScale(bar, share * barSize_.width, barSize_.height);
	const Vec2 origin = barOrigin();
	ViewHelper::setOrigin(bar, origin.x, origin.y);
	if(Label* label = getGaugeLabel())
		label->setText(std::to_string(shown_) + "/" + std::to_string(maximum_));
}

void AnimationGaugeView::updateGaugeVal(int value)
{
	if(value != target_)
		setTarget(value);
}

void AnimationGaugeView::addGaugeVal(int amount)
{
	// Counts from the target, not from what is shown, so changes made during the walk add up: with
	// 30 shown on the way to 50, adding 10 aims at 60.
	setTarget(target_ + amount);
}

void AnimationGaugeView::decGaugeVal(int amount)
{
	setTarget(target_ - amount);
}

void AnimationGaugeView::setTarget(int value)
{
	// The inner `max` keeps the upper bound from falling below 0, which `std::clamp` doesn't
	// allow.
	target_ = std::clamp(value, 0, std::max(maximum_, 0));
	isChanged_ = true;
	drawGaugeLabel();
	calcAnimParam();
}

void AnimationGaugeView::calcAnimParam()
{
	// At least 1, or a distance below 20 would never be covered. A distance of 50 gives steps of 2
	// and takes 25 frames.
	step_ = std::max(std::abs(target_ - shown_) / stepDivisor, 1);
}

void AnimationGaugeView::update()
{
	if(shown_ != target_)
	{
		shown_ = target_ < shown_ ? std::max(shown_ - step_, target_) : std::min(shown_ + step_, target_);
		reDrawGauge();
	}
	if(labelFrames_ == 0)
		return;
	// The countdown runs only if a label exists. It starts at 100, so the fade begins after 87
	// updates, and the last one forces the opacity to 0.
	if(labelKind_ == LabelOnChange && labelFrames_ == labelFadeFrames)
		fadeOut(getGaugeLabel());
	if(labelKind_ == LabelOnChange && labelFrames_ == 1)
		getGaugeLabel()->setOpacity(0);
	--labelFrames_;
}

void AnimationGaugeView::createLabel(int kind, std::string_view font, float scale)
{
	labelKind_ = kind;
	// The label gets no text here; the next `reDrawGauge` writes it.
	put({.font = font,
		.fontScale = scale,
		.centre = {frameSize_.width / 2, frameSize_.height / 2},
		.opacity = kind == LabelOnChange ? 0 : 255,
		.tag = labelTag});
}

void AnimationGaugeView::drawGaugeLabel()
{
	Label* label = getGaugeLabel();
	if(!label)
		return;
	label->setOpacity(255);
	labelFrames_ = labelSeenFrames;
}

void AnimationGaugeView::drawFlashEffect(std::string_view image, Vec2 scale)
{
	flash({.picture = image,
			  .size = {frameSize_.width * scale.x, frameSize_.height * scale.y},
			  .centre = {frameSize_.width / 2, frameSize_.height / 2}},
		{.growth = 1.1f});
}

Sprite* AnimationGaugeView::getGauge() const
{
	return child<Sprite>(barTag);
}

Sprite* AnimationGaugeView::getGaugeBg() const
{
	return child<Sprite>(backTag);
}

Sprite* AnimationGaugeView::getGaugeFrame() const
{
	return child<Sprite>(frameTag);
}

Label* AnimationGaugeView::getGaugeLabel() const
{
	return child<Label>(labelTag);
}
