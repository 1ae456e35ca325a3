/*
 * Fills a layer of fixed size with one button, whose press is told together with the id from the
 * options.
 */
#include "SimpleRedFrameButtonView.h"

#include "ViewHelper.h"

bool SimpleRedFrameButtonView::init(const Options& options)
{
	ViewHelper::setContentSize(this, size.width, size.height);
	// The id is copied into the handler, which outlives the options.
	button_ = put<Button>({.picture = "Images/window/red_frame_window_320_50.png",
		.size = size,
		.centre = {size.width / 2, size.height / 2},
		.onPress = [this, id = options.buttonId] { tell(pressed, id); },
		.pressedPicture = "Images/window/red_frame_window_320_50_on.png"});
	return true;
}

void SimpleRedFrameButtonView::enableButton(bool isEnabled)
{
	button_->setEnabled(isEnabled);
}
