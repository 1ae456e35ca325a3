#pragma once

#include "AlphaLayer.h"

#include <string>

// One line to type into. Whoever shows it reads what was typed.
class SimpleInputDialog : public AlphaLayer
{
public:
	// "maxLen", "placeHolder".
	bool init(const Params& params, VantoCallBack* owner = nullptr);

	std::string inputText;
};
