#include "DebugEventListView.h"

#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "PageTurner.h"
#include "Saved.h"
#include "ScreenPlaces.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

namespace {
constexpr int perPage = 6;
constexpr float rowDistance = 60;
constexpr Size rowSize = {300, 44};
const Saved<int> savedPage("SAVED_KEY_PREV_PAGE");
}

bool DebugEventListView::init(const Options& options)
{
	rows_ = options.rows;
	lastPath_ = VantoGameData::getEventInfoForCrossScene().eventFilePath;
	add(GameViewUtil::createFadeMaskLayer(black, options.opacity));
	list_ = add(ViewHelper::createBaseLayer());
	pages_ = add(create<PageTurner>({.perPage = perPage,
										.previous = {40, 40},
										.next = {280, 40},
										.label = {160, ScreenPlaces::heightOf(455)},
										.labelScale = 0.5f},
		this));
	pages_->setCount(static_cast<int>(rows_.size()));
	pages_->setPage(options.page);
	put({.view = create<CommonJewelButton>({.size = 60, .name = "back", .onPress = [this] { onClose(); }}),
		.centre = {160, 40}});
	drawList();
	return true;
}

void DebugEventListView::drawList()
{
	list_->removeAllChildren();
	float y = ScreenPlaces::heightOf(410);
	for(int i = pages_->first(); i < pages_->end(); ++i, y -= rowDistance)
	{
		const Row& row = rows_[static_cast<size_t>(i)];
		const Choice choice = {row.path, pages_->page(), row.title};
		list_->put({.view = ViewHelper::createDebugStringButton(
						row.title + "\n(" + row.path + ")", [this, choice] { tell(selected, choice); }, 0, rowSize),
			.centre = {160, y}});
		if(row.path == lastPath_)
			list_->put({.picture = "Images/common/common_zumi_icon.png", .size = {40, 40}, .centre = {30, y}});
	}
}

void DebugEventListView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<DebugEventListView> events[] = {{PageTurner::turned, &DebugEventListView::onPage}};
	hear(*this, events, event, data);
}

void DebugEventListView::onPage(int page)
{
	savedPage = page;
	drawList();
}

void DebugEventListView::onClose()
{
	tell(closed);
	remove();
}
