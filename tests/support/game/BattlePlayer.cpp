/*
 * Plays a battle in short glances: wait, collect the events, then perhaps touch the screen once.
 * The loop reads the ending from the battle host, while the touches depend on which views are
 * found on the screen. Dialogs come before the battle itself, and a target is chosen only in the
 * phase that asks for one. Subclasses replace the single glance and keep the loop with its record.
 */
#include "BattlePlayer.h"

#include "AllElemBreakTextCutIn.h"
#include "BattleHost.h"
#include "Clock.h"
#include "CommonJewelButton.h"
#include "QbEnemyDeckLayer.h"
#include "Qb_ActDetailSelectView.h"
#include "Qb_Result_Win.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "TalkTutorialImage.h"

#include <algorithm>

BattlePlayer::Record BattlePlayer::play(double seconds)
{
	constexpr double glance = 0.15;
	constexpr double patience = 30;
	Record record;
	double silence = 0;
	const double begin = Clock::seconds();
	// It may go with its scene.
	const Ref<BattleHost> host(BattleHost::current());
	while(host && host->ending().empty() && silence < patience && record.seconds < seconds)
	{
		game_.wait(glance);
		record.seconds = Clock::seconds() - begin;
		const std::vector<std::string> events = game_.events();
		// Silence is counted in glances, so patience runs out after about 200 of them in a row
		// without an event; a single event sets it back to 0.
		silence = events.empty() ? silence + glance : 0;
		if(!events.empty())
			record.lastEvent = events.back();
		record.longestSilence = std::max(record.longestSilence, silence);
		for(const std::string& event : events)
		{
			const size_t end = event.find(AllElemBreakTextCutIn::finished);
			// The comparison adds 1 or 0. An event that ends in " 0" isn't counted.
			record.jointAttacks += end != std::string::npos && !event.ends_with(" 0");
		}
		act();
	}
	// Stays false when the loop ended by silence or by time, or when no battle was open.
	record.isOver = host && !host->ending().empty();
	record.isWon = host && host->isWon();
	// The demonstration takes its battle away.
	if(host && game_.find<QuestBattleView>())
		record.survivors = static_cast<int>(host->battle()->sides().party.getValidCharaIds().size());
	return record;
}

// Three throws in four end here before anything is looked at, so on average a touch comes every
// fourth glance, about every 0.6 seconds.
void BattlePlayer::act()
{
	// Nobody taps all the time.
	if(dice_() % 4 || closeWhatAsks())
		return;
	const auto* battle = game_.find<QuestBattleView>();
	if(!battle)
		return;
	if(battle->phase() != QuestBattleView::ChoosesTarget)
	{
		// Beside the prizes, on one of three choices, or anywhere on the reel.
		const Vec2 place = game_.find<Qb_Result_Win>()            ? Vec2{300, 300}
						   : game_.find<Qb_ActDetailSelectView>() ? Vec2{160, ScreenPlaces::getScreenTop() / 2}
																  : Vec2{130, 100 + static_cast<float>(dice_() % 100)};
		return game_.tap(place);
	}
	// The ids come in the order of hit points, so the first is the weakest. Without living enemies
	// there is nothing to tap.
	const std::vector<int> weakest = battle->sides().enemies.getHpOrderCharaIds();
	if(const auto* deck = game_.find<QbEnemyDeckLayer>(); deck && !weakest.empty())
		game_.tap(deck->getCharaPos(weakest[0]));
}

// Taps at most one button and returns true if it did, so that the same glance doesn't touch the
// battle as well.
bool BattlePlayer::closeWhatAsks()
{
	// Nothing is worth a yes.
	if(const auto* question = game_.find<SimpleDialogYesNoView>())
		return game_.tapButtonIn(*question->getDialogButton(false)), true;
	if(const auto* message = game_.find<SimpleDialogView>())
		return game_.tapButtonIn(*message), true;
	if(const auto* page = game_.find<TalkTutorialImage>())
		return game_.tapButtonIn(*page), true;
	return false;
}
