/*
 * Draws the band of a question and handles its answer, but leaves the buttons and words to whoever
 * builds on it. build must run first, since it sets the place and height that top, bottom and the
 * title window use. An answer picks the matching follow-up and event, then closes the view.
 */
#include "QuestionBand.h"

#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "VantoSoundManager.h"
#include "ViewHelper.h"

#include <cmath>

void QuestionBand::build(const Band& band)
{
	height_ = static_cast<float>(band.height);
	// The dialogs' usual place.
	posY_ = band.posY ? static_cast<float>(band.posY) : std::trunc(ScreenPlaces::getDialogCenter());
	if(band.backdropOpacity)
		add(GameViewUtil::createFadeMaskLayer(black, band.backdropOpacity));
	add(ViewHelper::createBaseLayer(), 0, contentTag);

	constexpr Vec2 leftMiddle = {0, 0.5f};
	const std::string_view bar =
		band.isTitle ? "Images/window/simple_dialog_line_bt2_title.png" : "Images/window/simple_dialog_line_bt2.png";
	put({
		{.picture = "Images/util/simple_white_alpha_poly.png",
			.size = {322, height_},
			.centre = {160, posY_},
			.colour = black,
			.opacity = 200},
		{.picture = "Images/window/simple_dialog_line.png",
			.size = {320, 10},
			.origin = {0, band.isUpperButton ? bottom() : top()},
			.anchor = leftMiddle},
		{.picture = bar, .size = {320, 74}, .origin = {0, band.isUpperButton ? top() : bottom()}, .anchor = leftMiddle},
	});
	appear();
}

// Null until a button with that tag has been added, so forbidYes may be called only after the yes
// button is there.
CommonJewelButton* QuestionBand::getDialogButton(bool yesButton) const
{
	return child<CommonJewelButton>(yesButton ? yesTag : noTag);
}

void QuestionBand::forbidYes()
{
	CommonJewelButton* button = getDialogButton(true);
	button->enableButton(false);
	button->setColour({80, 80, 80});
}

void QuestionBand::answer(bool isYes)
{
	// The first answer counts; later presses during the fade are ignored.
	if(closing())
		return;
	VantoSoundManager::sharedManager().playCommandButtonSound();
	// Has to be set before close, as the follow-up is carried by onClosed.
	onClosed = isYes ? onAgreed : onRefused;
	close({.tell = Tell::AfterFade}, isYes ? yes : no);
}

Node* QuestionBand::addTitleWindow()
{
	return put({.picture = "Images/window/simple_dialog_title_window.png",
		.size = {80, 20},
		.centre = {160, top() + 4},
		.tag = titleTag});
}

void QuestionBand::addTitleWindowLabel(std::string_view text)
{
	put({.text = text, .font = fonts::styled, .fontScale = 0.5f, .centre = {160, top() + 4}});
}
