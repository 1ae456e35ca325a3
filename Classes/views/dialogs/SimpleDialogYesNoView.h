#pragma once

#include "QuestionBand.h"

// The question window of the whole game: a large yes and a small no. The asker writes the question on it.
class SimpleDialogYesNoView : public QuestionBand
{
public:
	struct Options
	{
		int height = 140;
		// Of its middle; 0 is where dialogs stand.
		int posY = 0;
		std::string_view yesButtonName = "agree";
		std::string_view noButtonName = "quit";
		// How dark the screen behind it becomes.
		int bgOpacity = 160;
		bool isTitle = false;
		bool isUpperButton = false;
		// Lines from the middle up and down, and what follows from the answer.
		std::function<void()> onAgreed = {};
		std::function<void()> onRefused = {};
	};
	bool init(const Options& options);
};
