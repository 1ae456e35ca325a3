/*
 * Lays out one button with a label per answer in a column, and turns the first press into one
 * event. The press disables the buttons, fades out the other answers and lets a glow swell over
 * the chosen one. After half a second the view sends the answer's number and removes itself.
 */
#include "TextEventChoiceView.h"

#include "ScreenPlaces.h"
#include "SoundProManager.h"

#include <array>
#include <cmath>

namespace {
constexpr int buttonTag = 10000;
constexpr int labelTag = 10010;
constexpr int highlightTag = 10020;

struct Column
{
	// The first answer above the middle, and the way down to the next.
	float top = 0;
	float step = 0;
};

// By the number of answers.
constexpr std::array columns = {Column{}, Column{0, 0}, Column{60, 90}, Column{90, 72}, Column{146, 72}};
}

bool TextEventChoiceView::init(const Options& options)
{
	count_ = options.answers.size();
	// From four answers on the last entry serves: rows at 146, 74, 2 and -70 from the middle, a
	// fifth at -142.
	const Column column = columns[std::min(count_, columns.size() - 1)];
	float y = std::trunc(ScreenPlaces::getDialogCenter()) + column.top;
	for(int i = 0; i < static_cast<int>(count_); ++i, y -= column.step)
		put({
			{.picture = "Images/event/evt_choice_window.png",
				.size = {285, 50},
				.centre = {160, y},
				.tag = buttonTag + i,
				.onPress = [this, i] { onChoiceSelected(i + 1); }},
			{.text = options.answers[static_cast<size_t>(i)],
				.fontSize = 16,
				.centre = {160, y},
				.colour = black,
				.tag = labelTag + i},
		});
	put({.picture = "Images/event/evt_choice_window_eft.png",
		.size = {300, 60},
		.visible = false,
		.tag = highlightTag});
	appear();
	return true;
}

void TextEventChoiceView::onChoiceSelected(int answer)
{
	SoundProManager::sharedManager().playCommonButtonSE();
	for(int i = 0; i < static_cast<int>(count_); ++i)
	{
		// The chosen button is disabled too, so a second press can't send another answer during
		// the fade.
		child(buttonTag + i)->setEnabled(false);
		if(i + 1 != answer)
			for(const int tag : {buttonTag, labelTag})
				fadeOut(child(tag + i));
	}
	Node* glow = child(highlightTag);
	glow->setAnchor({0.5f, 0.5f});
	glow->setPosition(child(labelTag + answer - 1)->position());
	glow->setVisible(true);
	glow->setOpacity(0);
	glow->run(action::sequence(action::fadeTo(0.25f, 255), action::fadeTo(0.25f, 0)));
	glow->run(action::scaleTo(0.5f, 1.1f, 1.1f));
	fadeOut(this, {.delay = 0.3f});
	after(0.5f, [this, answer] {
		// Keeps the view alive until this callback ends, whatever the event's receiver does with
		// it.
		const Ref<Node> alive(this);
		close({.tell = Tell::AndStay}, chosen, answer);
		remove();
	});
}
