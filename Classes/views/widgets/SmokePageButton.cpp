/*
 * Lays an arrow over a puff of smoke and reports a press with its direction. init only builds the
 * button: setPos has to come before startIdleAnim, because the bobbing goes around restPosition_,
 * which setPos keeps. Once started, the idle loop calls itself at the end of each round.
 */
#include "SmokePageButton.h"

#include "Fades.h"
#include "GameViewUtil.h"
#include "Random.h"
#include "SoundProManager.h"
#include "ViewHelper.h"

namespace {
constexpr float size = 50;
constexpr int smokeTag = 1;
constexpr int arrowTag = 2;
}

bool SmokePageButton::init(const Options& options)
{
	isForward_ = options.isForward;
	ViewHelper::setContentSize(this, size, size);
	const Vec2 middle = {size / 2, size / 2};
	put({
		{.frame = StaticEffects::getEftImagePath(5),
			.size = {size, size},
			.centre = middle,
			.colour = {100, 40, 40},
			.tag = smokeTag},
		{.picture =
				isForward_ ? "Images/common/common_page_button_next.png" : "Images/common/common_page_button_prev.png",
			.size = {size, size},
			.centre = middle,
			.tag = arrowTag,
			.onPress = [this] { onButton(); }},
	});
	return true;
}

void SmokePageButton::setPos(Vec2 place)
{
	ViewHelper::setCenter(this, place.x, place.y);
	// The node's own position is kept and not the given place, since moveTo goes to a node
	// position.
	restPosition_ = position();
}

void SmokePageButton::startIdleAnim()
{
	Node* smoke = child(smokeTag);
	// Put back first, as the last round left the smoke at 1.4 of its size. It grows for 2 seconds,
	// as long as the bob below takes out and back.
	smoke->setOpacity(0);
	smoke->setScale(0.95f);
	smoke->run(action::together(GameViewUtil::createFadeInOutSequence(1, 1, 0), action::scaleTo(2, 1.4f, 1.4f)));

	const bool up = Random::next() % 2 != 0;
	// One or two points: with a step of 2 and up false, the button sinks by 2 and returns.
	const int step = Random::next() % 2 + 1;
	const Vec2 drift = {0, ViewHelper::getScalePosY(static_cast<float>(up ? step : -step))};
	// Both targets are worked out now, so a setPos during a round counts from the next round on.
	run(action::sequence(action::moveTo(1, restPosition_ + drift), action::moveTo(1, restPosition_),
		action::call([this] { startIdleAnim(); })));
}

void SmokePageButton::onButton()
{
	SoundProManager::sharedManager().playCommonButtonSE();
	GameViewUtil::execBounceScaleAnim(this, Vec2{1, 1}, 1.2f, 0.1f);
	tell(pressed, isForward_);
}

void SmokePageButton::setStateWithAnim(bool on)
{
	setButtonState(on);
	fadeTo(this, on ? 255 : 0);
}

void SmokePageButton::setStateNoAnim(bool on)
{
	setButtonState(on);
	setOpacity(on ? 255 : 0);
}

void SmokePageButton::setButtonState(bool on)
{
	// Only the arrow has an onPress, so it alone is switched.
	child(arrowTag)->setEnabled(on);
}
