#pragma once

#include "DialogWords.h"
#include "QuestionBand.h"

// The question window of the whole game: a large yes and a small no.
class SimpleDialogYesNoView : public QuestionBand
{
public:
	struct Options
	{
		int height = 140;
		// Of its middle; 0 is where dialogs stand.
		int posY = 0;
		// The question, when one text says it all.
		std::string_view text;
		float fontSize = 18;
		Colour textColour = white;
		// Or in parts.
		DialogHeadline headline = {};
		std::vector<DialogLine> lines = {};
		std::string_view yesButtonName = "agree";
		std::string_view noButtonName = "quit";
		// How dark the screen behind it becomes.
		int bgOpacity = 160;
		bool isTitle = false;
		bool isUpperButton = false;
		// What follows from the answer.
		std::function<void()> onAgreed = {};
		std::function<void()> onRefused = {};
	};
	bool init(const Options& options);
};
