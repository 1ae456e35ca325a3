/*
 * Builds one button per item and keeps the pictures in step with the selected id. A tap goes to
 * onButton, which filters it, redraws the list and only then tells the owner.
 */
#include "ButtonListView.h"

#include "ViewHelper.h"

bool ButtonListView::init(const Options& options)
{
	options_ = options;
	selectedId_ = options.selectedId;
	// The id is also the tag by which reDrawButtons finds the button, so both loops must count
	// alike.
	for(int id = 1; const Item& item : options.items)
	{
		put({.picture = item.image,
			.size = item.size,
			.origin = item.position,
			.anchor = {0, 0},
			.tag = id,
			.onPress = [this, id] { onButton(id); }});
		++id;
	}
	ViewHelper::setOrigin(this, options.position.x, options.position.y);
	reDrawButtons();
	return true;
}

void ButtonListView::onButton(int id)
{
	// Tested first, so a tap on the selected button stays silent even while taps are ignored.
	if(ignoresSelected_ && id == selectedId_)
		return;
	if(ignoresTaps_)
		return tell(ignoredTap, id);
	changeButtonStateForcedly(id);
	tell(options_.event, id);
}

void ButtonListView::reDrawButtons()
{
	for(int id = 1; const Item& item : options_.items)
	{
		if(auto* button = child<Button>(id))
			ViewHelper::changeButtonImage(button, id == selectedId_ ? item.activeImage : item.image);
		++id;
	}
}

void ButtonListView::changeButtonStateForcedly(int id)
{
	selectedId_ = id;
	reDrawButtons();
}
