/*
 * Draws the same text twice and animates the upper copy letter by letter over the still lower one.
 * init() leaves the whole view invisible; startAnim() fades it in and then starts the updates, and
 * finishAndRemove() stops them and fades it away. Each letter has its own counter, so they move
 * out of step.
 */
#include "MowaMowaFont.h"

#include "Fades.h"
#include "GameViewUtil.h"
#include "Random.h"
#include "ViewHelper.h"

namespace {
constexpr Size size = {100, 50};
constexpr int lowerTag = 1;
constexpr int upperTag = 2;
// A letter rises and brightens, then sinks and fades, so many frames each.
constexpr int halfFrames = 60;
}

bool MowaMowaFont::init(const Options& options)
{
	colour_ = options.color;
	ViewHelper::setContentSize(this, size.width, size.height);
	Child label = {.text = options.str,
		.font = options.fontName,
		.fontScale = options.fontSize,
		.centre = {size.width / 2, size.height / 2},
		.colour = colour_,
		.tag = lowerTag};
	put(label);
	label.tag = upperTag;
	label.colour = GameViewUtil::createAddColor(colour_, -100);
	Label* upper = put<Label>(label);

	for(int i = 0; i < upper->length(); ++i)
	{
		// A record is made even where there is no letter, so that indices in letters_ match those
		// in the label.
		MM_LETTER_ANIM& record = letters_.emplace_back();
		// Below zero the letter waits. A remainder of 7 gives -12, so it begins to move on the
		// twelfth step.
		record.counter = -(Random::next() % 20) - 5;
		if(Node* letter = upper->letter(i))
		{
			record.basePosition = letter->position();
			letter->setOpacity(0);
		}
	}
	setOpacity(0);
	return true;
}

void MowaMowaFont::startAnim(float delay, float duration)
{
	fadeIn(this, {.seconds = duration, .delay = delay});
	// The letters start once the fade is over: with a delay of 0.5 and a duration of 1, after 1.5
	// seconds.
	after(delay + duration, [this] { setWorking(); });
}

void MowaMowaFont::update()
{
	int index = 0;
	for(MM_LETTER_ANIM& letter : letters_)
		step(letter, index++);
}

void MowaMowaFont::step(MM_LETTER_ANIM& letter, int index)
{
	Node* upper = child<Label>(upperTag)->letter(index);
	Node* lower = child<Label>(lowerTag)->letter(index);
	if(!upper || !lower)
		return;
	const int frame = ++letter.counter;
	if(frame >= 2 * halfFrames)
	{
		// A new random wait, so that the letters drift apart further with each round.
		letter.counter = -(Random::next() % 5) - 2;
		letter.growth = 0;
		letter.addedPosition = {};
	}
	else if(frame >= 0)
	{
		const float way = frame < halfFrames ? 1 : -1;
		// 60 frames of 3 bring the opacity to 180, and 60 more bring it back to 0.
		letter.opacity = std::clamp(letter.opacity + 3 * way, 0.0f, 255.0f);
		letter.addedPosition.y += 0.035f * way;
		// Grows on while the letter sinks, to about 0.12. The reset to 0 comes when the letter is
		// invisible, so the jump in size isn't seen.
		letter.growth += 0.001f;
		// At the turning point the letter below flashes brighter once.
		if(frame == halfFrames)
			lower->run(GameViewUtil::createColorAnimSequence(
				0.8f, 0.8f, GameViewUtil::createAddColor(colour_, 40), colour_, 0));
	}
	upper->setOpacity(static_cast<int>(letter.opacity));
	upper->setScale(1 + letter.growth);
	upper->setPosition(letter.basePosition + letter.addedPosition);
}

void MowaMowaFont::finishAndRemove(float delay, float duration)
{
	setUpdating(false);
	fadeAway(this, {.seconds = duration, .delay = delay});
}
