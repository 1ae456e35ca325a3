#pragma once

#include "QuestionBand.h"

// The question window of the whole game: a large yes and a small no. The asker writes the question on it.
class SimpleDialogYesNoView : public QuestionBand
{
public:
	static Ref<SimpleDialogYesNoView> createSimpleDialogYesNo(int height, int posY, std::string_view yesButtonKey,
		std::string_view noButtonKey, VantoCallBack* owner, int bgOpacity, bool isUpperButton);
	// "height", "posY", "bgOpacity", "isTitle", "isUpperButton", "yesButtonName", "noButtonName".
	bool init(const Params& params, VantoCallBack* owner);
};
