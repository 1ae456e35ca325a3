/*
 * Shows two pictures one after the other over a red veil. If the deck has no candidate combo it
 * then closes with 0; otherwise the pictures fade, the roulette comes up, and the number in its
 * selected event is what the view closes with.
 */
#include "AllElemBreakTextCutIn.h"

#include "BattleSounds.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "Qb_ComboRouletteView.h"
#include "ScreenPlaces.h"

bool AllElemBreakTextCutIn::init(const Options& options)
{
	deckCharaIds_ = options.deckCharaIds;
	after(options.delay, [this] { start(); });
	return true;
}

void AllElemBreakTextCutIn::start()
{
	const float y = ScreenPlaces::middle();
	KotodamaManager::sharedManager().addSpComboTimer();
	veil({40, 0, 0}, 128);
	for(const int number : {1, 2})
	{
		const bool isFirst = number == 1;
		Node* text = put({.frame = "qb_enemy_all_elem_break_text_" + std::to_string(number) + ".png",
			.size = {160, 160},
			.centre = {160, y + (isFirst ? 100 : -100)},
			.opacity = 0});
		text->setScale(1.5f);
		runAfter(text, isFirst ? 0.4f : 0.7f, GameViewUtil::createFadeAndScaleAnim(0.1f, true, {1, 1}));
		texts_.push_back(text);
	}
	BattleSounds::playBattleSeWithDelay("Sounds/se/battle/se_zenkai.mp3", 0.4f);
	// The second picture is in place at 0.7 + 0.1 = 0.8 seconds, so the roulette at 1.2 can't cut
	// it short.
	if(Qb_ComboRouletteView::candidates(deckCharaIds_).empty())
		after(1.5f, [this] { finish(0); });
	else
		after(1.2f, [this] { drawComboSelectView(); });
}

void AllElemBreakTextCutIn::drawComboSelectView()
{
	for(Node* text : texts_)
		fadeAway(text, {.seconds = 0.5f});
	add(create<Qb_ComboRouletteView>({.deckCharaIds = deckCharaIds_}, this));
}

void AllElemBreakTextCutIn::eventFromView(std::string_view event, const Data& data)
{
	if(event == Qb_ComboRouletteView::selected)
		finish(data.number());
}
