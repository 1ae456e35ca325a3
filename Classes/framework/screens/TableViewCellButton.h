#pragma once

#include "AlphaLayer.h"

// A button for the rows of a list: the list scrolls on it, too.
class TableViewCellButton : public AlphaLayer
{
public:
	// With this view.
	static constexpr Event<TableViewCellButton*> pressed = "onCellButton";

	bool init() { return true; }
	void createButton(std::string_view imageName, Size size);
	void setValid(bool valid);
	void setButtonColor(Colour colour);
};
