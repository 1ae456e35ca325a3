#pragma once

#include "ModalView.h"

#include <string>
#include <vector>

// Asks which answer the player gives.
class TextEventChoiceView : public ModalView
{
public:
	// With the answer, counted from 1 at the top.
	static constexpr Event<int> chosen = "onEventChoiceFinish";

	struct Options
	{
		std::vector<std::string> answers;
	};
	bool init(const Options& options);
	void onChoiceSelected(int answer);

private:
	size_t count_ = 0;
};
