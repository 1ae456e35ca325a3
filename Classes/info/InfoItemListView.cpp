/*
 * Keeps a bar with a selector and a title in step with the table below it. Changes of category all
 * go through switchCategory, which updates category_, the table and the title together. A chosen
 * thing is passed on with category_, so that the listener knows which list its id belongs to.
 */
#include "InfoItemListView.h"

#include "AllItemTypeSelector.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"

#include <array>
#include <cmath>

namespace {
constexpr std::array<std::string_view, 4> titles = {"", "鬼の持ち物", "錬成した霊具", "先祖の日記"};
constexpr float barHeight = 60;
}

bool InfoItemListView::init()
{
	const float top = std::trunc(ScreenPlaces::convert480HeightToScreenHeight(480, true) - 40);
	table_ =
		add(create<AllItemListTableView>({.itemType = AllItemListTableView::Materials, .top = top - barHeight}, this));
	selector_ =
		put<AllItemTypeSelector>({.view = create<AllItemTypeSelector>({}, this), .origin = {0, top}, .anchor = {0, 1}});
	title_ = put<Label>(
		{.text = " ", .font = fonts::styled, .fontScale = 0.5f, .origin = {310, top - 9}, .anchor = {1, 0.5f}});
	switchCategory(AllItemListTableView::Materials);
	return true;
}

void InfoItemListView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<InfoItemListView> events[] = {
		{AllItemTypeSelector::changed, &InfoItemListView::switchCategory},
		{AllItemListTableView::selected, &InfoItemListView::onAllItemSelected},
	};
	hear(*this, events, event, data);
}

void InfoItemListView::switchCategory(int category)
{
	// The exchange yields the former category. It is 0 at the first switch, which therefore makes
	// no sound.
	if(std::exchange(category_, category))
		SoundProManager::sharedManager().playCommonButtonSE();
	table_->changeCategory(category);
	title_->setText(titles[static_cast<size_t>(category)]);
}

int InfoItemListView::getContentOffsetY() const
{
	return static_cast<int>(table_->getContentOffsetY());
}

void InfoItemListView::setAsDiaryCurrent(int offsetY)
{
	// Back to 0, so that this switch is silent too.
	category_ = 0;
	switchCategory(AllItemListTableView::Diary);
	// The change did not come from the selector, so it has to be told.
	selector_->setCurrent(AllItemListTableView::Diary);
	setContentOffset({0, static_cast<float>(offsetY)});
}
