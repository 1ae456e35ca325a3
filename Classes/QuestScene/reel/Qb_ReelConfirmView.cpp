/*
 * Shows the party's reel in view-only mode on a darkened screen, and ignores touches until it has
 * faded in.
 */
#include "Qb_ReelConfirmView.h"

#include "Fades.h"
#include "GameViewUtil.h"
#include "Qb_ReelView.h"
#include "ScreenPlaces.h"

bool Qb_ReelConfirmView::init(const Options& options)
{
	hold("Images/quest_battle/quest_battle_texture.plist");
	put({.view = GameViewUtil::createFadeMaskLayer(black, 128)});
	put({.view = create<Qb_ReelView>({.deck = options.deck, .isOnlyViewMode = true}),
		.centre = {160, ScreenPlaces::middle()}});
	setOpacity(0);
	fadeIn(this, {.seconds = 0.3f});
	// A tenth of a second after the fade-in ends.
	after(0.4f, [this] { isReady_ = true; });
	return true;
}

void Qb_ReelConfirmView::onTouchEnded(const Touch&)
{
	if(isReady_)
		close(finished);
}
