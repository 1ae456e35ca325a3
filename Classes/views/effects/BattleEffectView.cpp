/*
 * Plays one battle effect and reports its hits and sounds by a frame clock. init loads the
 * description, onStart plays the section at once or after a delay, and from then on update counts
 * frames and tells what has come due until the duration ends the view.
 */
#include "BattleEffectView.h"

#include "Animation.h"
#include "VantoGameData.h"

#include <array>

namespace {
constexpr int animationTag = 10000;
constexpr std::array<std::string_view, 3> animations = {"player", "enem", "sup"};

std::string animationPath(int side)
{
	// A side outside 0 to 2 falls back to the player's animation.
	const bool known = side >= 0 && side < std::ssize(animations);
	const std::string name(animations[known ? static_cast<size_t>(side) : 0]);
	return VantoGameData::createZulDataPath("/Effects/all_bt_effect/bt_eft_" + name + ".sam");
}
}

bool BattleEffectView::init(const Options& options)
{
	effect_ = BtEffectManager::sharedManager().getBtEftInfo(options.eftPrefix);
	effect_.eftName = options.eftPrefix;
	isCompleteAtEnd_ = options.isCompleteAtEnd;
	section_ = BtEffectManager::sharedManager().converSamIdToPrefix(effect_.animId);
	animation_ = add(create<Animation>(animationPath(options.btEftType), sheet), 0, animationTag);
	animation_->setScale(effect_.scaleX, effect_.scaleY);
	animation_->setSpeed(effect_.speedFactor);
	animation_->setColour(effect_.tintColor);
	animation_->setRotation(static_cast<float>(effect_.rotation));
	// The end of the section only hides the picture; the view lives on until effect_.duration, so
	// later hits are still told.
	animation_->onSectionEnd = [](Animation& animation, const std::string&) { animation.setVisible(false); };
	return true;
}

void BattleEffectView::onStart(float delay)
{
	if(delay > 0)
		after(delay, [this] { start(); });
	else
		start();
}

void BattleEffectView::start()
{
	animation_->play(section_);
	frames_ = 0;
	setUpdating(true);
}

void BattleEffectView::update()
{
	const auto seconds = [](int frames) { return static_cast<float>(frames) / 60; };
	// Starting from -1 lets an entry at time 0 count as due in the first frame.
	const float before = frames_ == 0 ? -1 : seconds(frames_);
	const float now = seconds(++frames_);
	const bool isOver = now >= effect_.duration;
	// With a duration of 0.5, frame 30 ends here, and an entry at 0.5 is told only if
	// isCompleteAtEnd_ is set.
	if(isOver && !isCompleteAtEnd_)
		return onRemove();
	const auto tellDue = [&](const auto& entries, const auto& event) {
		for(const auto& entry : entries)
			if(entry.time > before && entry.time <= now && !ended())
				tell(event, entry);
	};
	tellDue(effect_.hitList, hit);
	tellDue(effect_.soundList, sound);
	if(isOver)
		onRemove();
}

void BattleEffectView::onRemove()
{
	if(ended())
		return;
	setUpdating(false);
	tell(removed, effect_.eftName);
	remove();
}
