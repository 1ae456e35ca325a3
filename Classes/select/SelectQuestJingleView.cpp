/*
 * Shows a title card in vertical writing and tells `finished` when its time is over. titleOf
 * chooses the words before anything is drawn; init then lays veil, petals, a dark strip and the
 * words over each other with growing delays, and a timeline ends it.
 */
#include "SelectQuestJingleView.h"

#include "EpisodeNames.h"
#include "EventManager.h"
#include "SakuraBgHView.h"
#include "ScreenPlaces.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

SelectQuestJingleView::Title SelectQuestJingleView::titleOf(const Options& options)
{
	// Only chapters 0, 4 and 9 have a fixed title; any other falls through to the search for the
	// stage.
	if(options.stageId == 0)
		switch(options.chapterNumber)
		{
		case 0:
			return {"序章", "夢のはじまり"};
		case 4:
			return {"第二部", "夢のつづき"};
		case 9:
			return {"第三部", "夢からの目覚め"};
		default:
			break;
		}
	const auto& stages = options.stageInfoList;
	const QUEST_STAGE_INFO* stage =
		firstOf(stages, [&](const QUEST_STAGE_INFO& one) { return one.stageId == options.stageId; });
	// Without a match both texts are empty, yet the card runs its full time.
	if(!stage)
		return {};
	Title title = {episodeName(*stage, static_cast<int>(stages.size()), EpisodeStyle::TitleCard), ""};
	// An event whose title merely repeats the heading is passed over; of several others the last
	// one wins.
	if(stage->eventId)
		for(const EVENT_INFO& event :
			EventManager::sharedManager().getEventMasterData(options.chapterNumber, stage->eventId))
			if(event.title != title.title)
				title.subtitle = event.title;
	return title;
}

bool SelectQuestJingleView::init(const Options& options)
{
	const float middle = ScreenPlaces::middle();
	const Title title = titleOf(options);
	veil(black, 255, {.seconds = 0.7f, .delay = 0.5f});
	reveal({.view = create<SakuraBgHView>(SakuraBgHView::Options())}, {.seconds = 1, .delay = 0.1f});
	// The petals fade where the words stand.
	reveal({.picture = "Images/common/common_white_rect_no_edge_h.png",
			   .size = {200, 2 * middle},
			   .centre = {160, middle},
			   .colour = black},
		{.seconds = 0.3f, .delay = 1});
	Node* name = reveal({.text = VantoUtil::createVerticalJPString(title.title),
							.font = fonts::styled,
							.fontScale = 1.6f,
							.align = Align::Centre,
							.centre = {title.subtitle.empty() ? 160 : 185, middle + 40}},
		{.delay = 1.5f});
	ViewHelper::fitIntoHeight(name, 2 * (middle - 60));
	if(!title.subtitle.empty())
	{
		Node* phrase = reveal({.text = VantoUtil::createVerticalJPString(title.subtitle),
								  .font = fonts::styled,
								  .fontScale = 1.8f,
								  .align = Align::Centre,
								  .centre = {130, middle}},
			{.delay = 2.3f});
		ViewHelper::fitIntoHeight(phrase, 2 * (middle - 30));
	}
	// The veil starts at 3.7 and needs 0.3 seconds, so all is black by 4.0, before the listener
	// hears of the end at 4.2.
	timeline({
		{3.7f, [this] { veil(black, 255, {.seconds = 0.3f}); }},
		{4.2f, [this] { close({.tell = Tell::AndStay}, finished); }},
	});
	return true;
}
