#pragma once

#include "AllItemListTableView.h"

class AllItemTypeSelector;

// What the player holds: a bar with the kinds of things, and the list of one kind.
class InfoItemListView : public AlphaLayer, public VantoCallBack
{
public:
	// With the category and the thing.
	static constexpr Event<int, int> selected = "onAllItemSelected";

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;
	int getContentOffsetY() const;
	void setContentOffset(Vec2 offset) { table_->setContentOffsetY(offset.y); }
	// As it was when a page of the diary was read.
	void setAsDiaryCurrent(int offsetY);

private:
	void switchCategory(int category);
	void onAllItemSelected(int id) { tell(selected, category_, id); }

	int category_ = 0;
	AllItemListTableView* table_ = nullptr;
	AllItemTypeSelector* selector_ = nullptr;
	Label* title_ = nullptr;
};
