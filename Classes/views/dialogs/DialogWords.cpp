#include "DialogWords.h"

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
		dialog.put({.text = line.text,
			.fontSize = line.fontSize,
			.align = Align::Centre,
			.centre = {160, middle + line.above},
			.colour = line.colour});
}
