/*
 * Lists a chapter's stories and asks before one is read again. The stories are loaded first, and
 * the base table gets their ids from calcData and its rows from createTableView_Parts. A chosen
 * row arrives in onObjSelected, and only a yes in its dialog tells the event.
 */
#include "StoryListView.h"

#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "StoryListView_Parts.h"

bool StoryListView::init(const Options& options)
{
	stories_ = EventManager::sharedManager().getEventMasterData(options.chapter, -1);
	// The base's settings are made before its init, so they are in place whenever it reads them.
	cellHeight = 50;
	lowestRow = 7;
	keepOnClose = true;
	closeEvent = listClosed;
	if(!CommonTableView::init())
		return false;
	setBgColor(black, 0);
	addFooter({"back"});
	return true;
}

// Stories 1, 2, 3 become the ids 3, 2, 1, which puts story 1 at the top.
void StoryListView::calcData()
{
	// The lowest row comes first.
	for(auto story = stories_.rbegin(); story != stories_.rend(); ++story)
		objIds.push_back(story->eventId);
}

Ref<CommonTableView_Parts> StoryListView::createTableView_Parts()
{
	return create<StoryListView_Parts>({.rowOf = [this](int id) { return getEventFromId(id); }}, this);
}

// The result points into stories_, so it must not be kept once that vector changes.
const EVENT_INFO* StoryListView::getEventFromId(int eventId) const
{
	return firstOf(stories_, [=](const EVENT_INFO& story) { return story.eventId == eventId; });
}

void StoryListView::onObjSelected(int eventId)
{
	const EVENT_INFO* story = getEventFromId(eventId);
	if(!story)
		return;
	SoundProManager::sharedManager().playCommonButtonSE();
	const std::string question =
		EventManager::getEventTypeStr(story->kind) + "「" + story->title + "」を\n回想しますか？";
	add(create<SimpleDialogYesNoView>({.height = 100,
			.posY = static_cast<int>(ScreenPlaces::middle() + 40),
			.text = question,
			.noButtonName = "redback",
			.bgOpacity = 120,
			.onAgreed = [this, eventId] { tell(selected, eventId); }}),
		1000);
}

void StoryListView::execInitAnim()
{
	GameViewUtil::execInitSlideAnim(table(), true, 0.3f, 0.1f);
}

void StoryListView::setPrevEventInfo(int, int offsetY)
{
	setContentOffsetY(static_cast<float>(offsetY));
}
