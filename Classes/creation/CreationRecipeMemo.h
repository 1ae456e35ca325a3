#pragma once

#include "AlphaLayer.h"

struct MTG_RECIPE_HINT_INFO;

// The words that matter in a tale's hint, to be looked at while tools are laid out.
class CreationRecipeMemo : public AlphaLayer
{
public:
	struct Options
	{
		const MTG_RECIPE_HINT_INFO& hint;
	};
	bool init(const Options& options);
	void execRemove();
};
