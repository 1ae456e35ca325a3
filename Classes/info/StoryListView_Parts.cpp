/*
 * Draws one framed row and tells its id when touched. In a table reDrawObj looks the story up by
 * id through rowOf_; elsewhere reDrawInfo is called directly. Both end in reDrawInfo, which sets
 * isRead_, and that decides the title, the colour of the flash and whether a touch counts.
 */
#include "StoryListView_Parts.h"

#include "VantoScreenConfig.h"
#include "ViewHelper.h"

bool StoryListView_Parts::init(const Options& options)
{
	size = options.size;
	rowOf_ = options.rowOf;
	ViewHelper::setContentSize(this, size.width, size.height);
	put({.picture = "Images/window/red_frame_window_320_50.png",
		.size = size,
		.centre = {size.width / 2, size.height / 2},
		.onPress = [this] { onTouched(); }});
	title_ = put<Label>({.text = " ", .fontSize = 18, .centre = {size.width / 2, size.height / 2}});
	return true;
}

void StoryListView_Parts::reDrawObj(int id)
{
	// A row made without rowOf must not come here, as calling an empty std::function throws.
	CommonTableView_Parts::reDrawObj(id);
	if(const EVENT_INFO* story = rowOf_(id))
		reDrawInfo(*story);
}

void StoryListView_Parts::reDrawInfo(const EVENT_INFO& story)
{
	isRead_ = story.isRead;
	title_->setText(isRead_ ? story.title : "？？？？？？");
	// Leaves 12 free on either side of the title.
	ViewHelper::fitIntoWidth(title_, size.width - 24);
}

void StoryListView_Parts::onTouched()
{
	constexpr float seen = 0.3f;
	flash({.picture = "Images/window/red_frame_window_320_50_on.png",
			  .size = size,
			  .centre = {size.width / 2, size.height / 2},
			  .colour = isRead_ ? white : Colour{80, 80, 80}},
		{.fadeIn = 0.1f, .hold = 0.1f, .growth = 1.02f});
	// An unread row has flashed darkly by now, but its id is not told.
	if(!isRead_)
		return;
	// Nothing else is chosen meanwhile, and the list may glide on until the row shows another story.
	VantoScreenConfig::lockScreenFor(seen, [row = Ref(this), id = objId] { row->tell(selected, id); });
}
