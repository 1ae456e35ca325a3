/*
 * Turns the logical measures of an InputLine into an edit box under the given parent; opening it
 * is left to the caller.
 */
#include "InputLine.h"

#include "EditBox.h"
#include "ViewHelper.h"

EditBox* InputLine::addTo(Node& parent, std::function<void(const std::string&)> onChanged) const
{
	const Vec2 shown = ViewHelper::getScalePos(size.width, size.height);
	// The tag is also the z-order, so what should cover the box needs at least 4.
	EditBox* box =
		parent.add(create<EditBox>(Size{shown.x, shown.y}, "Images/util/simple_white_alpha_poly.png"), tag, tag);
	box->setColour({128, 0, 0});
	box->setFont(fonts::mincho, ViewHelper::getScalePosY(fontSize));
	box->setFontColour(white);
	// Paler than what has been typed.
	box->setPlaceholderColour({220, 150, 150});
	box->setPlaceholder(placeholder);
	box->setMaximumLength(maximumLength);
	box->setText(text);
	// Set after the text, so setText above finds no listener yet.
	box->onChanged = std::move(onChanged);
	ViewHelper::setCenter(box, centre.x, centre.y);
	return box;
}
