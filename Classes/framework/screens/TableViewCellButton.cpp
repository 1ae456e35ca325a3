/*
 * Fills the cell with one button, which tells the owner `pressed` along with this view. The
 * setters find the button by its tag, so before createButton they do nothing.
 */
#include "TableViewCellButton.h"

#include "ViewHelper.h"

namespace {
constexpr int buttonTag = 1;
}

void TableViewCellButton::createButton(std::string_view imageName, Size size)
{
	ViewHelper::setContentSize(this, size.width, size.height);
	put({.picture = imageName,
			.size = size,
			.centre = {size.width / 2, size.height / 2},
			.tag = buttonTag,
			.onPress = [this] { tell(pressed, this); }})
		->listenToTouches(false);
}

void TableViewCellButton::setValid(bool valid)
{
	if(Node* button = child(buttonTag))
		button->setEnabled(valid);
}

void TableViewCellButton::setButtonColor(Colour colour)
{
	if(Node* button = child(buttonTag))
		button->setColour(colour);
}
