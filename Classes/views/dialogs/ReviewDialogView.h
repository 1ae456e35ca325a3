#pragma once

#include "QuestionBand.h"

// The question window in one fixed size, without text and buttons of its own: whoever uses it adds them with the tags
// of the yes and the no button.
class ReviewDialogView : public QuestionBand
{
public:
	bool init();
};
