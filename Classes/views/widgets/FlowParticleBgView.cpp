/*
 * Plays the same looping effect twice, at x 140 and 200, with the second starting 2.5 s after the
 * first. `init` creates both under the tags from `streams`, and `pauseEft` uses these tags to halt
 * them or let them go on.
 */
#include "FlowParticleBgView.h"

#include "SimpleFlashEffectView.h"
#include "ViewHelper.h"

#include <array>

namespace {
struct Stream
{
	int tag = 0;
	float x = 0;
	float delay = 0;
};

// The same effect twice, one behind the other.
constexpr std::array streams = {Stream{1, 140, 0}, Stream{2, 200, 2.5f}};
}

bool FlowParticleBgView::init(const Options& options)
{
	for(const Stream& stream : streams)
	{
		SimpleFlashEffectView* effect =
			add(create<SimpleFlashEffectView>({.filePath = "creation/creation_bg_effect/creation_bg_effect.sam"}), 0,
				stream.tag);
		effect->setEffectSpeed(0.4f);
		effect->setEffectScale(0.9f);
		effect->loopMode = SimpleFlashEffectView::Repeat;
		effect->playDefault(stream.delay);
		ViewHelper::setCenter(effect, stream.x, options.posY);
	}
	return true;
}

void FlowParticleBgView::pauseEft(bool pause, float delay)
{
	for(const Stream& stream : streams)
	{
		SimpleFlashEffectView* effect = child<SimpleFlashEffectView>(stream.tag);
		// Both get the same delay, so neither stream halts or resumes ahead of the other.
		pause ? effect->pauseEffectWithDelay(delay) : effect->resumeEffectWithDelay(delay);
	}
}
