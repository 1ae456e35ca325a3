#pragma once

#include "View.h"

// What a dialog says in large brush letters. The middles of all its texts are so far above that of the dialog.
struct DialogHeadline
{
	std::string_view text;
	float above = 0;
	float scale = 0.8f;
	Colour colour = white;
};

// What it says in print: the matter itself, or a small note.
struct DialogLine
{
	std::string_view text;
	float above = 0;
	float fontSize = 18;
	Colour colour = white;
};

// Both on a dialog whose middle is at this height.
void addWords(View& dialog, float middle, const DialogHeadline& headline, const std::vector<DialogLine>& lines);
