/*
 * A badge swells and fades in an endless loop, while a separate count of frames moves its letter
 * on to the next curse in the party's debuffState.
 */
#include "DeckDebuffInfoView.h"

#include "GameViewUtil.h"
#include "QuestManager.h"
#include "ViewHelper.h"

bool DeckDebuffInfoView::init()
{
	constexpr float size = 70;
	constexpr float growth = 1.312f;
	constexpr float fade = 26.0f / 60;
	constexpr float rest = 32.0f / 60;
	constexpr Vec2 middle = {size / 2, size / 2};
	ViewHelper::setContentSize(this, size, size);
	put({.frame = StaticEffects::getEftImagePath(1),
		.size = {size, size},
		.centre = middle,
		.colour = {255, 100, 100}});
	letter_ = put<Label>({.text = " ", .font = fonts::styled, .fontScale = 2, .centre = middle, .colour = black});
	put({.frame = StaticEffects::getEftImagePath(10), .size = {size, size}, .centre = middle, .colour = {255, 0, 0}})
		->run(action::forever(action::rotateBy(12, 360)));
	setOpacity(0);
	setUpdating(true);

	// One round takes 52 + 32 = 84 sixtieths, or 1.4 seconds. scaleTo aims at a fixed size, so
	// startPulse must first set the scale back to 1.
	run(action::forever(action::sequence(action::call([this] { startPulse(); }),
		action::together(action::scaleTo(2 * fade, growth, growth),
			action::sequence(action::fadeTo(fade, 255), action::fadeTo(fade, 0))),
		action::wait(rest))));
	return true;
}

// The letter comes a little after the light.
void DeckDebuffInfoView::startPulse()
{
	setScale(1);
	letter_->setOpacity(0);
	fadeIn(letter_, {.seconds = 0.3f, .delay = 10.0f / 60});
}

void DeckDebuffInfoView::update()
{
	constexpr int kinds = 5;
	constexpr int framesPerLetter = 16;
	if(textTimer_++ % framesPerLetter)
		return;
	const int curses = QuestManager::sharedManager().quest.debuffState;
	// Bits 1 to 5 stand for the kinds. After 2, with bits 1 and 4 set, 3 is passed over and 4
	// shown, then 1. Without curses the old letter stays.
	for(int step = 1; step <= kinds; ++step)
		if(const int kind = (shown_ + step - 1) % kinds + 1; curses >> kind & 1)
		{
			shown_ = kind;
			return letter_->setText(RunningQuest::getDebuffName(kind, false));
		}
}
