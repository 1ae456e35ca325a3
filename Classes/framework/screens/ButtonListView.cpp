#include "ButtonListView.h"

#include "ViewHelper.h"

bool ButtonListView::init(
	std::vector<Item> items, Vec2 position, std::string_view event, VantoCallBack* owner, int selectedId)
{
	owner_ = owner;
	items_ = std::move(items);
	event_ = event;
	selectedId_ = selectedId;
	for(int id = 1; const Item& item : items_)
	{
		const auto button = ViewHelper::createImageButton(item.image, [this](Button& b) { onButton(b.tag()); });
		ViewHelper::setScale(button.get(), item.size.width, item.size.height);
		button->setAnchor({0, 0});
		button->setPosition(ViewHelper::getScalePos(item.position.x, item.position.y));
		add(button, 0, id++);
	}
	ViewHelper::setOrigin(this, position.x, position.y);
	reDrawButtons();
	return true;
}

void ButtonListView::onButton(int id)
{
	if(ignoresSelected_ && id == selectedId_)
		return;
	if(ignoresTaps_)
		return tellOwner(owner_, this, ignoredTap, id);
	changeButtonStateForcedly(id);
	tellOwner(owner_, this, event_, id);
}

void ButtonListView::reDrawButtons()
{
	for(int id = 1; const Item& item : items_)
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
