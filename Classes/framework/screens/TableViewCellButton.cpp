#include "TableViewCellButton.h"

#include "ViewHelper.h"

namespace {
constexpr int buttonTag = 1;
}

bool TableViewCellButton::init(VantoCallBack* owner)
{
	owner_ = owner;
	return true;
}

void TableViewCellButton::createButton(std::string_view imageName, Size size)
{
	ViewHelper::setContentSize(this, size.width, size.height);
	const auto onPress = [this](Button&) { tellOwner(owner_, this, pressed, static_cast<Node*>(this)); };
	Menu* menu = add(ViewHelper::createImageButtonAsSingle(imageName, onPress, size), 0, buttonTag);
	menu->button()->listenToTouches(false);
	ViewHelper::setOrigin(menu, size.width * 0.5f, size.height * 1.5f);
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
