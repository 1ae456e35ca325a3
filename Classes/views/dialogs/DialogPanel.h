#pragma once

#include "CommonFooterBar.h"
#include "DialogWords.h"

// What most dialogs stand on: the screen behind grows dark, and across it lies a plate with a line along its upper
// edge, perhaps with buttons on its lower one.
struct DialogPanel
{
	float height = 0;
	// Of its middle.
	float middle = 0;
	Colour colour = black;
	int opacity = 255;
	// In which colour the screen grows dark, and how dark.
	Colour dimmed = black;
	int dimming = 200;
	// The title's middle is counted from the upper edge, and lies below it with a minus.
	DialogHeadline headline = {};
	std::vector<DialogLine> lines = {};
	// The buttons; they stand on the plate without a backdrop of their own.
	CommonFooterBar::Options footer = {};

	float top() const { return middle + height / 2; }
	float bottom() const { return middle - height / 2; }
	// The owner hears the buttons. Answers their bar, null when there are none.
	CommonFooterBar* addTo(View& dialog, VantoCallBack* owner = nullptr) const;
};
