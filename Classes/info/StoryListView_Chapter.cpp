/*
 * Lays out a row for each chapter reached, in one column or two, and lets them glide in one after
 * another. The rows are made without rowOf and filled directly; their touch comes back through
 * eventFromView and is told on as this view's own event.
 */
#include "StoryListView_Chapter.h"

#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "StoryListView_Parts.h"
#include "ViewHelper.h"

#include <cmath>

bool StoryListView_Chapter::init()
{
	constexpr float rowHeight = 44;
	// Below lies the footer.
	constexpr float lowest = 100;
	const int count = std::min(QuestManager::getLatestChapterNumber(), QuestManager::chapterCount);
	float top = std::trunc(ScreenPlaces::convert480HeightToScreenHeight(480, true) - 70) - rowHeight;
	// With top at 388 there is room for 288 / 44, cut to 6, and one more: 7 rows, the lowest
	// centred at 124.
	int perColumn = static_cast<int>((top - lowest) / rowHeight) + 1;
	// On a low screen all of them need the room below the heading, too.
	if(count > 2 * perColumn)
	{
		// So 15 chapters, too many for two columns of 7, get 8 rows starting one row higher.
		top += rowHeight;
		++perColumn;
	}
	const bool hasOneColumn = count <= perColumn;
	for(int i = 0; i < count; ++i)
	{
		const int chapter = i + 1;
		const Ref<StoryListView_Parts> row =
			create<StoryListView_Parts>({.size = {hasOneColumn ? 320.0f : 160.0f, rowHeight}}, this);
		// Marked as read, since an unread row hides its title and tells nothing when touched.
		row->reDrawInfo({.chapter = chapter, .title = QuestManager::getChapterTitleName(chapter), .isRead = true});
		row->objId = chapter;
		const float x = hasOneColumn ? 160 : i < perColumn ? 80 : 240;
		// Starts unseen and 5 to the right; the move below takes it back to x.
		put({.view = row, .centre = {x + 5, top - rowHeight * static_cast<float>(i % perColumn)}, .opacity = 0});
		const float delay = 0.05f * static_cast<float>(i);
		fadeIn(row.get(), {.seconds = 0.4f, .delay = delay});
		runAfter(row.get(), delay, action::moveBy(0.4f, {-ViewHelper::getScalePosX(5), 0}));
	}
	return true;
}

void StoryListView_Chapter::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<StoryListView_Chapter> events[] = {
		{StoryListView_Parts::selected, &StoryListView_Chapter::onChapterSelected}};
	hear(*this, events, event, data);
}

void StoryListView_Chapter::onChapterSelected(int chapter)
{
	SoundProManager::sharedManager().playCommonButtonSE();
	tell(selected, chapter);
}
