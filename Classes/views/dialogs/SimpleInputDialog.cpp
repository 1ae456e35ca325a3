/*
 * Centres one 210 by 40 input line in a 320 by 40 view; its callback copies the text into
 * inputText.
 */
#include "SimpleInputDialog.h"

#include "InputLine.h"
#include "ViewHelper.h"

bool SimpleInputDialog::init(const Options& options)
{
	ViewHelper::setContentSize(this, 320, 40);
	const InputLine line = {.size = {210, 40},
		.fontSize = 26,
		.placeholder = std::string(options.placeHolder),
		.maximumLength = options.maxLen,
		.centre = {160, 20}};
	line.addTo(*this, [this](const std::string& text) { inputText = text; });
	return true;
}
