/*
 * Puts a headline, unless its text is empty, and any number of lines on a dialog, centred at x 160
 * and each shifted by its own offset from the given height; only the lines are fitted to a width.
 */
#include "DialogWords.h"

#include "ViewHelper.h"

namespace {
// What is written touches no edge of the window.
constexpr float mostWidth = 306;
}

void addWords(View& dialog, float middle, const DialogHeadline& headline, const std::vector<DialogLine>& lines)
{
	if(!headline.text.empty())
		dialog.put({.text = headline.text,
			.font = fonts::styled,
			.fontScale = headline.scale,
			.align = Align::Centre,
			.centre = {160, middle + headline.above},
			.colour = headline.colour});
	for(const DialogLine& line : lines)
		ViewHelper::fitIntoWidth(dialog.put<Label>({.text = line.text,
									 .fontSize = line.fontSize,
									 .align = Align::Centre,
									 .centre = {160, middle + line.above},
									 .colour = line.colour}),
			mostWidth);
}
