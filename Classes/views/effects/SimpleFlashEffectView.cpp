/*
 * Wraps one animation, hands the settings on to it and decides what follows when a section ends.
 * With an owner the end is only reported, and the loop mode has no say; without one the view
 * repeats, removes itself or stays. Nothing plays until one of the play methods is called. Delayed
 * calls wait on the view's timers, and a fade changes the opacity a step each update.
 */
#include "SimpleFlashEffectView.h"

#include "EffectFiles.h"

#include <algorithm>

namespace {
constexpr std::string_view usualSection = "eft1";
constexpr int animationTag = 10000;
constexpr float fadeStep = 0.1f;
}

bool SimpleFlashEffectView::init(const Options& options)
{
	effectId_ = options.id;
	// A path that already begins with the picture folder is used as it is; others are looked up
	// first.
	const std::string path =
		options.filePath.starts_with("Images/") ? std::string(options.filePath) : EffectFiles::fetch(options.filePath);
	downLoadVormanthicData(options.spriteSheet);
	animation_ = add(create<Animation>(path, options.spriteSheet), 0, animationTag);
	animation_->onSectionEnd = [this](Animation&, const std::string& section) { onSectionEnd(section); };
	return true;
}

void SimpleFlashEffectView::onSectionEnd(const std::string& section)
{
	if(owner())
		tell(finished, effectId_, section);
	else if(loopMode == Repeat)
		playLoopSection();
	else if(loopMode == RemoveAtEnd)
		remove();
}

void SimpleFlashEffectView::playDefault(float delay)
{
	if(static_cast<int>(delay * 100) > 0)
		playSectionAfterDelay(delay, usualSection);
	else
		playSection(usualSection);
}

void SimpleFlashEffectView::playSection(std::string_view section)
{
	animation_->play(section);
}

void SimpleFlashEffectView::playSectionAfterDelay(float delay, std::string_view section)
{
	// The lambda keeps a copy of the name, because the caller's text may be gone when the delay is
	// over.
	after(delay, [this, name = std::string(section)] { playSection(name); });
}

void SimpleFlashEffectView::playLoopSection()
{
	playSection(loopSection.empty() ? usualSection : loopSection);
}

void SimpleFlashEffectView::setEffectScale(float scale)
{
	animation_->setScale(scale);
}

void SimpleFlashEffectView::setEffectScaleXY(Vec2 scale)
{
	animation_->setScale(scale.x, scale.y);
}

void SimpleFlashEffectView::setEffectSpeed(float factor)
{
	animation_->setSpeed(factor);
}

void SimpleFlashEffectView::pauseEffect()
{
	animation_->setAnimationPaused(true);
}

void SimpleFlashEffectView::resumeEffect()
{
	animation_->setAnimationPaused(false);
}

void SimpleFlashEffectView::pauseEffectWithDelay(float delay)
{
	after(delay, [this] { pauseEffect(); });
}

void SimpleFlashEffectView::resumeEffectWithDelay(float delay)
{
	after(delay, [this] { resumeEffect(); });
}

void SimpleFlashEffectView::setFlip(bool flipped)
{
	animation_->setFlippedX(flipped);
}

void SimpleFlashEffectView::setFlashEffectGlobalColor(Colour colour)
{
	animation_->setColour(colour);
}

void SimpleFlashEffectView::setEffectOpacity(float opacity)
{
	opacity_ = opacity;
	animation_->setOpacity(static_cast<int>(opacity * 255));
}

void SimpleFlashEffectView::execFade(bool fadeIn)
{
	// A fade goes on from the present opacity, so turning it round halfway makes no jump. Fading
	// in from full opacity ends at the first update.
	fadesIn_ = fadeIn;
	setUpdating(true);
}

void SimpleFlashEffectView::update()
{
	// The clamp makes the last value exactly 0 or 1, so the comparison below is met even though
	// the steps of 0.1 carry rounding errors.
	setEffectOpacity(std::clamp(opacity_ + (fadesIn_ ? fadeStep : -fadeStep), 0.0f, 1.0f));
	if(opacity_ == (fadesIn_ ? 1.0f : 0.0f))
		setUpdating(false);
}
