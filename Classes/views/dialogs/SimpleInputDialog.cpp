#include "SimpleInputDialog.h"

#include "InputLine.h"
#include "ViewHelper.h"

bool SimpleInputDialog::init(const Params& params, VantoCallBack*)
{
	ViewHelper::setContentSize(this, 320, 40);
	const InputLine line = {.size = {210, 40},
		.fontSize = 26,
		.placeholder = valueOf(params, "placeHolder").text(),
		.maximumLength = valueOf(params, "maxLen").number(),
		.centre = {160, 20}};
	line.addTo(*this, [this](const std::string& text) { inputText = text; });
	return true;
}
