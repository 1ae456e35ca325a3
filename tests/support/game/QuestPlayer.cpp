/*
 * Plays a quest by looking at the game every 0.15 seconds of its time. Each look reads the new
 * events into a record, checks whether the quest's scene is still there, and otherwise hands over
 * to `act`. That gives battles to the fighter and tries the rest in order: dialogs, branching
 * ways, cards. The dice decide between equal choices, so a seed fixes them.
 */
#include "QuestPlayer.h"

#include "CommonItemDetailView.h"
#include "QuestBottomDeckView.h"
#include "QuestBottomDeck_ActCount.h"
#include "QuestFieldView.h"
#include "QuestGoalEffect.h"
#include "QuestScene.h"
#include "QuestSelectBranchRouteButton.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "TalkParserView.h"
#include "TalkTutorialImage.h"

#include <algorithm>

QuestPlayer::Record QuestPlayer::play(double seconds)
{
	constexpr double glance = 0.15;
	constexpr double patience = 30;
	Record record;
	double silence = 0;
	bool reachedGoal = false;
	while(record.seconds < seconds)
	{
		game_.wait(glance);
		record.seconds += glance;
		const std::vector<std::string> events = game_.events();
		// One event is enough to start the count anew; about 200 empty glances in a row make up
		// the 30 seconds.
		silence = events.empty() ? silence + glance : 0;
		for(const std::string& event : events)
		{
			record.lastEvent = event;
			if(event.find(QuestFieldView::encountered) != std::string::npos)
				++record.battles;
			if(event.find(std::string(QuestBattleView::finished) + " 1") != std::string::npos)
				++record.battlesWon;
			reachedGoal = reachedGoal || event.find(QuestFieldView::reachedGoal) != std::string::npos;
			if(event.find(QuestFieldView::gotoEventScene) != std::string::npos)
				record.ending = "story";
		}
		if(!game_.find<QuestScene>())
		{
			// An event scene counts more than a reached goal, so "story" set above isn't
			// overwritten.
			if(record.ending != "story")
				record.ending = reachedGoal ? "goal" : "home";
			return record;
		}
		if(silence > patience)
		{
			record.ending = "stuck";
			return record;
		}
		act(record);
	}
	return record;
}

bool QuestPlayer::answerWhatAsks()
{
	// The first one found in this order gets the touch. The result is true even if the button
	// couldn't be pressed, so nothing beneath is touched in this glance.
	for(const Node* asking : std::initializer_list<const Node*>{
			game_.find<SimpleDialogYesNoView>(), game_.find<SimpleDialogView>(), game_.find<TalkTutorialImage>()})
		if(asking)
			return game_.tapButtonIn(*asking), true;
	if(game_.find<TalkParserView>() || game_.find<CommonItemDetailView>() || game_.find<QuestGoalEffect>())
		return game_.tap({160, ScreenPlaces::getScreenTop() / 2}), true;
	return false;
}

void QuestPlayer::act(Record& record)
{
	if(game_.find<QuestBattleView>())
		return fighter_->act();
	// An odd throw lets the glance pass without a touch; only an even one goes on to look for
	// questions.
	if(dice_() % 2 || answerWhatAsks())
		return;
	std::vector<const QuestSelectBranchRouteButton*> ways;
	// Returning false keeps the search going, so it collects the open ways instead of stopping at
	// the first.
	game_.findNode([&](const Node& node) {
		const auto* way = dynamic_cast<const QuestSelectBranchRouteButton*>(&node);
		if(way && way->enabled())
			ways.push_back(way);
		return false;
	});
	if(!ways.empty())
	{
		const QuestSelectBranchRouteButton* taken = ways[dice_() % ways.size()];
		// A way to a wanted square replaces the random one; with several of them the last wins.
		for(const QuestSelectBranchRouteButton* way : ways)
			if(std::count(squares.begin(), squares.end(), way->areaId()))
				taken = way;
		game_.tapOn(*taken);
		return;
	}
	const auto* panel = game_.find<QuestBottomDeckView>();
	if(!panel || !panel->isWaiting())
		return;
	const int card = 1 + static_cast<int>(dice_() % QuestBottomDeck_ActCountLayer::cardCount);
	game_.tap(QuestBottomDeck_ActCountLayer::calcButtonPosFromIdx(card));
	// The tap may have led away from it.
	panel = game_.find<QuestBottomDeckView>();
	// A walk counts only if the panel has gone or no longer waits, so a touch without effect adds
	// 0.
	record.walks += !panel || !panel->isWaiting();
}
