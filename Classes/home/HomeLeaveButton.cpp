/*
 * Shows the leave button with a glow that changes colour and a shine that flares up now and then.
 * A press draws two touch effects and tells the owner, who does the leaving. update drives both
 * glow and shine, frame by frame.
 */
#include "HomeLeaveButton.h"

#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "HomeFuncButtons.h"
#include "ViewHelper.h"

namespace {
constexpr Size size = {100, 100};
constexpr Vec2 middle = {50, 50};
}

bool HomeLeaveButton::init()
{
	ViewHelper::setContentSize(this, size.width, size.height);
	ViewHelper::setCenter(this, 48, 70);
	put({.frame = StaticEffects::getEftImagePath(5), .size = {150, 150}, .centre = middle, .colour = {200, 255, 255}});
	button_ = put<Button>(
		{.frame = "home_leave_button.png", .size = size, .centre = middle, .onPress = [this] { onButton(); }});
	glow_ = put({.picture = "Images/common/jewel_button_eft.png", .size = size, .centre = middle});
	shine_ = put({.frame = StaticEffects::getEftImagePath(6),
		.size = {110, 110},
		.centre = middle,
		.colour = {200, 255, 255},
		.opacity = 0});
	setUpdating(true);
	return true;
}

void HomeLeaveButton::onButton()
{
	constexpr Colour pale = {230, 255, 255};
	CommonEffectCreator::createCE_Touch(this, middle, {60, 60}, pale, 0, 6);
	CommonEffectCreator::createCE_JewelButtonTouch(this, middle, {60, 60}, pale, 0, 6);
	tell(HomeFuncButtons::pressed, HomeFuncButtons::Leave);
}

void HomeLeaveButton::enableButton(bool isEnabled)
{
	button_->setEnabled(isEnabled);
}

void HomeLeaveButton::update()
{
	constexpr int half = 120;
	if(glint_.step())
		GameViewUtil::execLikeSmokeAnim(shine_, 2, Vec2{1, 1}, {1.4f, 1.4f});
	// Counts 0 to 239 and starts again; the second half runs backward, so the colour returns
	// without a jump.
	frame_ = (frame_ + 1) % (2 * half);
	const float t = 0.3f * static_cast<float>(frame_ < half ? frame_ : 2 * half - frame_);
	const auto channel = [](float value) { return static_cast<uint8_t>(value); };
	// At frame 0 this is 200, 255, 255; at frame 120, with t at 36, it is 254, 211, 219. Red is
	// then just below its limit, so a longer half needs smaller factors.
	glow_->setColour({channel(200 + 1.5f * t), channel(255 - 1.2f * t), channel(255 - t)});
}
