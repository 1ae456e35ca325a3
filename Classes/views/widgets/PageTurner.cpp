/*
 * Keeps the current page and shows it with two arrows and a label. Arrow presses arrive through
 * eventFromView() and go to turn(), which changes the page and then tells the listener.
 */
#include "PageTurner.h"

#include "SmokePageButton.h"

#include <algorithm>

bool PageTurner::init(const Options& options)
{
	perPage_ = options.perPage;
	const auto arrow = [this](bool isForward, Vec2 place) {
		SmokePageButton* button = add(create<SmokePageButton>({.isForward = isForward}, this));
		button->setPos(place);
		button->startIdleAnim();
		return button;
	};
	previous_ = arrow(false, options.previous);
	next_ = arrow(true, options.next);
	label_ = put<Label>({.text = " ",
		.font = "app_fonts/header_font.fnt",
		.fontScale = options.labelScale,
		.centre = options.label,
		.opacity = 0});
	// Uses the arrows and the label, so it comes after all three exist.
	reDraw();
	return true;
}

void PageTurner::setCount(int count)
{
	count_ = count;
	// 25 things at 10 a page give 24 / 10 = 2, the third page. perPage_ must not be 0.
	lastPage_ = std::max((count - 1) / perPage_, 0);
	reDraw();
}

void PageTurner::setPage(int page)
{
	// Limited by the last count, so call setCount() first.
	page_ = std::clamp(page, 0, lastPage_);
	reDraw();
}

void PageTurner::reDraw()
{
	label_->setText(std::to_string(page_ + 1) + " / " + std::to_string(lastPage_ + 1));
	if(lastPage_)
		fadeIn(label_);
	else
		label_->setOpacity(0);
	previous_->setStateNoAnim(page_ > 0);
	next_->setStateNoAnim(page_ < lastPage_);
}

void PageTurner::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<PageTurner> events[] = {{SmokePageButton::pressed, &PageTurner::turn}};
	hear(*this, events, event, data);
}

void PageTurner::turn(bool isForward)
{
	setPage(page_ + (isForward ? 1 : -1));
	// Sent after the change, so first() and end() already fit the new page. setPage() alone tells
	// nobody.
	tell(turned, page_);
}
