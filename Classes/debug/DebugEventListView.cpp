/*
 * Shows the rows it is given as pages of buttons and tells its owner which was chosen, or that the
 * list was closed. What is seen follows from the page number: the arrows and changePageForcely()
 * set it, and drawList() empties the list and builds that page. The row whose path was last handed
 * over between scenes gets a mark.
 */
#include "DebugEventListView.h"

#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "Saved.h"
#include "ScreenPlaces.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr int perPage = 6;
constexpr float rowDistance = 60;
constexpr Size rowSize = {300, 44};
const Saved<int> savedPage("SAVED_KEY_PREV_PAGE");

// Its upper edge.
float firstRow()
{
	return ScreenPlaces::heightOf(420);
}
}

bool DebugEventListView::init(const Options& options)
{
	rows_ = options.rows;
	lastPath_ = VantoGameData::getEventInfoForCrossScene().eventFilePath;
	ground_ = add(GameViewUtil::createFadeMaskLayer(black));
	list_ = add(ViewHelper::createBaseLayer());
	label_ = put<Label>({.text = " ", .fontSize = 17, .centre = {160, ScreenPlaces::heightOf(445)}});
	// On low windows the last row leaves it less room.
	const float wayBack = std::min(70.0f, firstRow() - perPage * rowDistance - 15);
	put({
		{.picture = "Images/util/prev_button.png",
			.size = {50, 50},
			.centre = {30, 45},
			.onPress = [this] { onPage(page_ - 1); }},
		{.picture = "Images/util/next_button.png",
			.size = {50, 50},
			.centre = {288, 45},
			.onPress = [this] { onPage(page_ + 1); }},
		{.view = create<CommonJewelButton>({.size = 60, .name = "back", .onPress = [this] { onClose(); }}),
			.centre = {180, wayBack}},
	});
	drawList();
	return true;
}

int DebugEventListView::pageCount() const
{
	// Rounds up: 13 rows give 18 / 6 = 3 pages, 12 give 17 / 6 = 2, and no rows give 0.
	return (static_cast<int>(rows_.size()) + perPage - 1) / perPage;
}

void DebugEventListView::drawList()
{
	list_->removeAllChildren();
	float y = firstRow();
	const int end = std::min((page_ + 1) * perPage, static_cast<int>(rows_.size()));
	for(int i = page_ * perPage; i < end; ++i, y -= rowDistance)
	{
		const Row& row = rows_[static_cast<size_t>(i)];
		// The page goes along so that the owner can later bring the list back to it.
		const Choice choice = {row.path, page_, row.title};
		list_->put({.view = ViewHelper::createDebugStringButton(
						row.title + "\n(" + row.path + ")", [this, choice] { tell(selected, choice); }, 0, rowSize),
			.origin = {10, y}});
		if(row.path == lastPath_)
			list_->put({.picture = "Images/common/common_zumi_icon.png", .size = {50, 50}, .centre = {50, y - 20}});
	}
	label_->setText(std::to_string(page_ + 1) + "/" + std::to_string(pageCount()) + " Page");
}

// After the last page comes the first.
void DebugEventListView::onPage(int page)
{
	// Without rows pageCount() is 0, and both directions end at page 0.
	page_ = page < 0 ? std::max(pageCount() - 1, 0) : page >= pageCount() ? 0 : page;
	savedPage = page_;
	drawList();
}

void DebugEventListView::changePageForcely(int page)
{
	// std::clamp needs an upper bound that isn't below the lower one, hence the max for an empty
	// list.
	const int wanted = std::clamp(page, 0, std::max(pageCount() - 1, 0));
	// Page 0 is already drawn by init(), so the same page needs no second drawing. Unlike onPage()
	// this neither wraps round nor saves the page.
	if(std::exchange(page_, wanted) != wanted)
		drawList();
}

void DebugEventListView::onClose()
{
	tell(closed);
	remove();
}
