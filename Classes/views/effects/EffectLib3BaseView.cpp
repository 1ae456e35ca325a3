/*
 * Runs the clock of an effect: each update starts the timelines that are due, sets depths, and
 * ends the view once it is removable. init comes first, since it fetches the data that the
 * timelines and callbacks point into. Jumps back in time and waits both work by moving startTime_,
 * from which the clock is counted, while the started flags keep a block from beginning twice.
 */
#include "EffectLib3BaseView.h"

#include "Animation.h"
#include "Fades.h"
#include "Stage.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr float fadeSeconds = 0.2f;
// Sums of frames fall a little short of the hundredths in which effects are written.
constexpr double rounding = 1e-4;
}

bool EffectLib3BaseView::init(const Options& options)
{
	tweakSpeed_ = options.tweakSpeed;
	startPos_ = options.startPos;
	targetPos_ = options.targetPos;
	loadEffectDataFromBuffer(options.filePath);
	// A view without an effect counts as full screen, so the header is only read when there is
	// one.
	if(!isFullScreen())
	{
		const EFFECT_LIB3_HEADER& header = effect_->header;
		ViewHelper::setContentSize(this, static_cast<float>(header.width), static_cast<float>(header.height));
		startPos_ = {static_cast<float>(header.width / 2), static_cast<float>(header.height / 2)};
		targetPos_ = startPos_;
	}
	setUpdating(options.isAutoLoop);
	return true;
}

void EffectLib3BaseView::onStart(float delay)
{
	if(delay > 0)
		after(delay, [this] { setUpdating(true); });
	else
		setUpdating(true);
}

void EffectLib3BaseView::loadEffectDataFromBuffer(std::string_view filePath)
{
	effect_ = EffectLib3Manager::getEffectData(EffectLib3Manager::getEffectName(filePath));
	// Without an effect there is nothing to wait for.
	removable_ = !effect_;
	if(!effect_)
		return;
	// The keys sort as text: when 20 and 100 fall due in the same frame, "100" begins first. Of
	// two blocks with the same key the later one stays.
	for(const EFFECT_LIB3_BLOCK& block : effect_->timelines)
		timelines_[std::to_string(block.key)].block = &block;
	for(const EFFECT_LIB3_BLOCK& block : effect_->callbacks)
		callbacks_[block.key] = &block;
}

void EffectLib3BaseView::update()
{
	now_ = Stage::shared().seconds();
	// The clock begins with the first update rather than with init, so time spent waiting for
	// onStart doesn't count.
	if(!clockStarted_)
		startTime_ = now_;
	clockStarted_ = true;
	if(!paused_ && wait_ != Wait::Waiting)
		startTimelines();
	// An owner who hears of an event may have taken the view away.
	if(ended())
		return;
	if(sortChildrenZ)
		for(const Ref<Node>& object : std::vector(children()))
			object->setZ(ViewHelper::calcZOrder(object.get()));
	if(const Node* object = zTag_ == 0 ? nullptr : getTargetViewFromTagId(zTag_))
		setZ(ViewHelper::calcZOrder(object));
	// The flag is set before the event goes out, so that it is told once, and execRemove then acts
	// on it.
	if(removable_ && !finished_)
	{
		finished_ = true;
		onFinishEffect();
	}
	execRemove();
}

void EffectLib3BaseView::startTimelines()
{
	const double clock = now_ - startTime_ + rounding;
	for(auto& [key, timeline] : timelines_)
	{
		const double start = timeline.block->key * 0.01;
		// The speed stretches the start: key 150 at a speed of 2 begins after 3 seconds.
		if(timeline.started || getEffectSpeed() * start > clock)
			continue;
		// Marked before it is played, because the block may jump back in time and clear the mark
		// for itself.
		timeline.started = timeline.everStarted = true;
		playOneTimeLineEffect(*timeline.block);
		if(ended())
			return;
		if(wait_ == Wait::Waiting)
		{
			// What follows keeps its distance from this block.
			waitTime_ = start;
			return;
		}
	}
}

void EffectLib3BaseView::funcTimeBack(ScriptArguments& arguments)
{
	const int time = arguments.number();
	const int passes = arguments.number();
	if(loopCount_ == loopsEnded)
		return;
	++loopCount_;
	// With 3 passes the first two calls jump back and the third doesn't, so the stretch plays
	// three times. With 0 passes it goes on until onFinishLoop.
	if(passes != 0 && loopCount_ >= passes)
		return;
	startTime_ = now_ - time * 0.01;
	for(auto& [key, timeline] : timelines_)
		if(timeline.block->key >= time)
			timeline.started = false;
}

void EffectLib3BaseView::execCallBack(int callbackId)
{
	if(const auto block = callbacks_.find(callbackId); block != callbacks_.end())
		playOneTimeLineEffect(*block->second);
}

Node* EffectLib3BaseView::getTargetViewFromTagId(int objectId)
{
	return objectId == 0 ? this : child(objectTag + objectId);
}

bool EffectLib3BaseView::isFullScreen() const
{
	return !effect_ || effect_->header.width + effect_->header.height <= 0;
}

bool EffectLib3BaseView::isAllEffectFinish() const
{
	return std::all_of(
		timelines_.begin(), timelines_.end(), [](const auto& entry) { return entry.second.everStarted; });
}

void EffectLib3BaseView::onAnimSectionEnd(int animationId)
{
	if(animationId == effect_->header.removeAnimId)
		removeCallBack();
}

void EffectLib3BaseView::onFinishEffect()
{
	if(finishEventId_ != 0)
		tell(finishSomeEffect, finishEventId_);
}

void EffectLib3BaseView::execRemove()
{
	if(finished_)
		remove();
}

void EffectLib3BaseView::forceRemove(bool withFade)
{
	// This only keeps further timelines from starting; update still gets as far as the removal.
	paused_ = true;
	if(withFade)
	{
		fadeOut(this, {.seconds = fadeSeconds});
		once(fadeSeconds, [this] { removeCallBack(); });
	}
	else
		removeCallBack();
}

void EffectLib3BaseView::forceWait()
{
	if(wait_ != Wait::Never)
		return;
	wait_ = Wait::Waiting;
	waitTime_ = now_ - startTime_;
}

void EffectLib3BaseView::cancelWait()
{
	wait_ = Wait::Cancelled;
	// The time spent waiting is left out: a wait noted at 2 seconds and cancelled when now_ is 10
	// sets the start to 8, and the clock goes on from 2.
	startTime_ = now_ - waitTime_;
}

void EffectLib3BaseView::cancelWaitWithDelay(float seconds)
{
	after(seconds, [this] { cancelWait(); });
}

void EffectLib3BaseView::pauseAllEffects(bool pause)
{
	*objectsPaused_ = pause;
	// The shared flag halts the queued actions; animations have to be told one by one.
	for(const Ref<Node>& object : children())
		if(auto* animation = dynamic_cast<Animation*>(object.get()))
			animation->setAnimationPaused(pause);
}
