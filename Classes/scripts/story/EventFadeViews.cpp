/*
 * Builds both wipes from a scaled stripe and a black cover, timed so that done is told when the
 * longer of the two has ended. Nothing shows until execStart is called.
 */
#include "EventFadeViews.h"

#include "Fades.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

void EventFadeView::finishAfter(float seconds, const Event<>& event, bool removes)
{
	// Tells before removing, so the view is still in place while the listener reacts.
	after(seconds, [this, event, removes] {
		tell(event);
		if(removes)
			remove();
	});
}

Node* EventFadeView::addStripe(float width, bool flipped)
{
	return put(
		{.picture = "Images/event/slash_fade.png", .size = {width, ScreenPlaces::getScreenTop()}, .flippedX = flipped});
}

Node* EventFadeView::addCover(int opacity)
{
	return put({.view = GameViewUtil::createFadeMaskLayer(black, opacity)});
}

void EventFade_SlashOutView::execStart(bool removeOnDone)
{
	// Its right edge stays beyond the screen's, its left one sweeps over it.
	Node* stripe = addStripe(160, false);
	stripe->setAnchor({1, 1});
	ViewHelper::setOrigin(stripe, 400, ScreenPlaces::getScreenTop(), true);
	stripe->setOpacity(0);
	// Four times 160 is 640, which takes the left edge from 240 to -240, past the screen.
	GameViewUtil::execFadeAndScaleAnim(stripe, 0.3f, true, {4, 1});
	// Closes at 0.2 + 0.1 = 0.3 seconds, together with the stripe.
	fadeIn(addCover(0), {.seconds = 0.1f, .delay = 0.2f});
	finishAfter(0.3f, done, removeOnDone);
}

void EventFade_SlashInView::execStart(bool removeOnDone)
{
	Node* stripe = addStripe(640, true);
	ViewHelper::setOrigin(stripe, -50, ScreenPlaces::getScreenTop());
	GameViewUtil::execFadeAndScaleAnim(stripe, 0.2f, false, {0.01f, 1});
	fadeOut(addCover(255), {.seconds = 0.1f});
	finishAfter(0.2f, done, removeOnDone);
}
