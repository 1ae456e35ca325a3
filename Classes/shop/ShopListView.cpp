/*
 * Lays out a sheet of things in two columns and leafs through them. A subclass calls build() once
 * with its measures and ids, and supplies makeRow() and onClose(). Only the rows of the current
 * page exist; each turn of the page removes them and makes new ones.
 */
#include "ShopListView.h"

#include "CommonFooterBar.h"
#include "PageTurner.h"
#include "ViewHelper.h"

void ShopListView::build(const Sheet& sheet, std::vector<int> ids)
{
	constexpr float bottom = 50;
	const float top = bottom + sheet.height;
	sheet_ = sheet;
	ids_ = std::move(ids);
	put({
		{.picture = "Images/util/simple_white_poly.png",
			.size = {320, sheet.height},
			.origin = {0, bottom},
			.anchor = {0, 0},
			.colour = {80, 0, 0},
			.opacity = 200},
		{.picture = "Images/window/simple_dialog_line_title_left.png", .size = {320, 24}, .origin = {0, top + 12}},
		{.text = sheet.title, .fontSize = 9, .origin = {8, top + 1}, .anchor = {0, 0.5f}},
	});
	// A layer of its own lets the rows fade and be disabled without the back button.
	rows_ = add(ViewHelper::createBaseLayer());
	rows_->setCascadesOpacity(true);
	// It reaches down to where the banner was.
	put({.view = create<CommonFooterButton1>({.buttons = {"back"}, .height = 150}, this), .origin = {0, 90}});
	// Beside what the player holds, and short of the way back.
	constexpr float turnerY = bottom + 8;
	pages_ = add(create<PageTurner>(
		{.perPage = sheet.perPage, .previous = {115, turnerY}, .next = {211, turnerY}, .label = {163, turnerY}}, this));
	// createList() takes its range from pages_, so the count comes first.
	pages_->setCount(static_cast<int>(ids_.size()));
	createList();
	appear({.seconds = sheet.seconds});
}

void ShopListView::createList()
{
	for(const Ref<AlphaLayer>& row : rows_->all<AlphaLayer>())
		row->remove();
	for(int i = pages_->first(); i < pages_->end(); ++i)
	{
		const int place = i - pages_->first();
		// Even places go left, odd ones right: place 5 is in the right column, two row heights
		// below firstRow.
		ViewHelper::setOrigin(rows_->add(makeRow(ids_[static_cast<size_t>(i)])), place % 2 ? sheet_.row.width : 0,
			sheet_.firstRow - sheet_.row.height * static_cast<float>(place / 2));
	}
}

void ShopListView::onPage()
{
	createList();
	rows_->setOpacity(0);
	fadeIn(rows_, {.seconds = 0.1f});
}

// An override has to pass on what it doesn't take, or the back button and page turner stop
// working.
void ShopListView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<ShopListView> events[] = {
		{CommonFooterButton1::pressed, &ShopListView::onClose},
		{PageTurner::turned, &ShopListView::onPage},
	};
	hear(*this, events, event, data);
}
