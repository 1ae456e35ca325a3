/*
 * Draws one sign from layers and plays its answers to a finger. It doesn't listen to touches
 * itself: its owner calls onButtonGrabbed(), onButtonReleased() and onButtonPressed(). Its place
 * is kept as that of its middle, which the appearance delay, the touch effect and the owner's
 * search for a sign all use.
 */
#include "IndividualOctButton.h"

#include "CommonEffectCreator.h"
#include "SoundProManager.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
constexpr float size = 100;
constexpr Vec2 middle = {size / 2, size / 2};
// So that neighbours touch, but don't overlap.
constexpr Size shape = {86, 86};
constexpr std::string_view sunk = "app_fonts/mincho_sink_font.fnt";
// While a finger is on it, it lies over its neighbours.
constexpr int heldZ = 1;
}

bool IndividualOctButton::init(const Options& options)
{
	colour_ = options.colour;
	onPress_ = options.onPress;
	ViewHelper::setContentSize(this, size, size);
	// Held, the sign grows around its middle.
	setAnchor({0.5f, 0.5f});
	setPos(options.place);
	put({.frame = "oct_shadow.png", .size = shape, .centre = middle});
	ground_ = put({.frame = "oct_bg_white.png", .size = shape, .centre = middle});
	// With nothing below it, the word sinks by 6 towards the middle: its first letter goes from 62
	// to 56.
	createBaseLabel(options.word, {0, options.numeral.empty() && options.lock.empty() ? -6.0f : 0.0f});
	frame_ = put({.frame = "oct_frame.png", .size = shape, .centre = middle});
	setOctColor(ViewHelper::createAddColor(colour_, 40));
	// This has to follow setOctColor(), which would brighten the ground again. Only the ground
	// darkens; the frame of a shut sign stays bright.
	if(!options.lock.empty())
		ground_->setColour(ViewHelper::createAddColor(colour_, -40));
	// The numeral moves left, from 45 to 38, to make room for the mark of a read story at 68.
	if(options.lock.empty())
		put({.text = options.numeral, .font = sunk, .fontScale = 1.2f, .centre = {options.isRead ? 38 : 45, 30}});
	else
		put({
			{.picture = "Images/chara_profile/ability_unlock_icon.png", .size = {66, 29}, .centre = {50, 23}},
			{.text = options.lock,
				.font = "app_fonts/kizuna_story_lv_font.fnt",
				.fontScale = 0.75f,
				.centre = {60, 23}},
		});
	light_ = put({.frame = "oct_touch.png", .size = shape, .centre = middle, .colour = {255, 255, 200}, .opacity = 0});
	if(options.isRead)
		put({.picture = "Images/common/common_zumi_icon.png", .size = {32, 32}, .centre = {68, 29}});
	execAppearAnim(0.1f);
	return true;
}

void IndividualOctButton::setPos(Vec2 place)
{
	place_ = place;
	ViewHelper::setCenter(this, place_.x, place_.y);
}

void IndividualOctButton::execAppearAnim(float delay)
{
	setOpacity(0);
	// With a delay of 0.1, a sign at x 50 starts after 0.14 seconds, one at 190 after about 0.25.
	fadeIn(this, {.seconds = 0.5f, .delay = delay + 0.0008f * place_.x});
}

void IndividualOctButton::setOctColor(Colour colour)
{
	ground_->setColour(colour);
	frame_->setColour(ViewHelper::createAddColor(colour, 20));
}

void IndividualOctButton::createBaseLabel(std::string_view word, Vec2 offset)
{
	constexpr std::array<Vec2, 2> places = {{{38, 62}, {66, 55}}};
	const std::vector<std::string> letters = VantoUtil::createSeparatedMultiStr(word);
	// Letters beyond the second are dropped, and a single one takes the left place.
	for(size_t i = 0; i < std::min(letters.size(), places.size()); ++i)
		put({.text = letters[i], .font = sunk, .fontScale = 1.4f, .centre = places[i] + offset});
}

void IndividualOctButton::onButtonGrabbed()
{
	setZ(heldZ);
	run(action::scaleTo(0.05f, 1.1f, 1.1f));
	// The words stay readable through it.
	fadeTo(light_, 120, {.seconds = 0.1f});
}

void IndividualOctButton::onButtonReleased()
{
	setZ(0);
	run(action::scaleTo(0.05f, 1, 1));
	fadeOut(light_, {.seconds = 0.1f});
}

void IndividualOctButton::onButtonPressed()
{
	// The effect goes to the parent, because place_ is in the parent's coordinates. The callback
	// comes last, when the sign has done its own part.
	CommonEffectCreator::createCE_Touch(parent(), place_, {80, 80}, colour_, 0, 0);
	SoundProManager::sharedManager().playCommonButtonSE();
	onPress_();
}
