/*
 * Works through a queue of item ids as detail popups with a page count: init shows the first, and
 * each popup's closed event leads back to showNext, which opens the next or closes the view with
 * finished.
 */
#include "ShoppingView_MtgItemUnlockView.h"

#include "InstDetailView.h"
#include "ScreenPlaces.h"

#include <algorithm>

bool ShoppingView_MtgItemUnlockView::init(const Options& options)
{
	itemIds_ = options.itemIds;
	veil(black, 100);
	// Above the tool's headline.
	const float y = std::max(ScreenPlaces::getScreenTop() - 60, ScreenPlaces::middle() + 210);
	page_ = put<Label>({.text = " ", .font = fonts::styled, .centre = {160, y}, .colour = {255, 200, 200}});
	showNext();
	return true;
}

void ShoppingView_MtgItemUnlockView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<ShoppingView_MtgItemUnlockView> events[] = {
		{InstDetailView::closed, &ShoppingView_MtgItemUnlockView::showNext}};
	hear(*this, events, event, data);
}

void ShoppingView_MtgItemUnlockView::showNext()
{
	if(next_ == itemIds_.size())
		return close(finished);
	// The index is raised before the page is written, so the first of three ids reads 1/3.
	const int id = itemIds_[next_++];
	page_->setText(std::to_string(next_) + "/" + std::to_string(itemIds_.size()));
	page_->setOpacity(0);
	fadeIn(page_, {.delay = 0.5f});
	after(0.3f, [this, id] {
		add(create<InstDetailView>({.instId = id, .viewMode = InstDetailView::RecipeLearned, .hasDrum = true}, this));
	});
}
