#pragma once

#include "AlphaLayer.h"

#include <string>

// One line to type into. Whoever shows it reads what was typed.
class SimpleInputDialog : public AlphaLayer
{
public:
	struct Options
	{
		int maxLen = 0;
		std::string_view placeHolder;
	};
	bool init(const Options& options);

	std::string inputText;
};
