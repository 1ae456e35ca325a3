#include "SimpleFlashEffectView.h"

#include "EffectFiles.h"
#include "GameViewUtil.h"

#include <algorithm>

namespace {
constexpr std::string_view usualSection = "eft1";
constexpr int animationTag = 10000;
constexpr float fadeStep = 0.1f;
}

Ref<SimpleFlashEffectView> SimpleFlashEffectView::createSimpleFlashEffect(
	std::string_view filePath, int id, VantoCallBack* owner)
{
	return create<SimpleFlashEffectView>(Params{{"filePath", filePath}, {"id", id}}, owner);
}

bool SimpleFlashEffectView::init(const Params& params, VantoCallBack* owner)
{
	owner_ = owner;
	effectId_ = valueOf(params, "id").number();
	std::string path = valueOf(params, "filePath").text();
	if(!path.starts_with("Images/"))
		path = EffectFiles::fetch(path);
	const std::string sheet = valueOf(params, "spriteSheet").text();
	downLoadVormanthicData(sheet);
	animation_ = add(create<Animation>(path, sheet), 0, animationTag);
	animation_->onSectionEnd = [this](Animation&, const std::string& section) { onSectionEnd(section); };
	return true;
}

void SimpleFlashEffectView::onSectionEnd(const std::string& section)
{
	if(owner_)
		tellOwner(owner_, this, finished, std::vector<Data>{effectId_, section});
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
	GameViewUtil::execDelayCallBack(this, delay, [this, name = std::string(section)] { playSection(name); });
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
	GameViewUtil::execDelayCallBack(this, delay, [this] { pauseEffect(); });
}

void SimpleFlashEffectView::resumeEffectWithDelay(float delay)
{
	GameViewUtil::execDelayCallBack(this, delay, [this] { resumeEffect(); });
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
	fade_ = fadeIn ? Fade::In : Fade::Out;
}

void SimpleFlashEffectView::onFrame()
{
	if(fade_ != Fade::In && fade_ != Fade::Out)
		return;
	const bool fadeIn = fade_ == Fade::In;
	setEffectOpacity(std::clamp(opacity_ + (fadeIn ? fadeStep : -fadeStep), 0.0f, 1.0f));
	if(opacity_ == (fadeIn ? 1.0f : 0.0f))
		fade_ = fadeIn ? Fade::Shown : Fade::Gone;
}
