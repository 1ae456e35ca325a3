#pragma once

#include "AlphaLayer.h"

struct MTG_INFO;

// The hint of one tale on a slip of paper: what stands red in it names the tools.
class RecipeHintDetailView : public AlphaLayer
{
public:
	bool init(int mtgId);

	// Once a tale has been told it has a title; until then it is known by who speaks in it.
	static std::string titleOf(const MTG_INFO& tale);
	// The hint as a text with its red letters.
	static Ref<Label> createHintLabel(const MTG_INFO& tale, float size);
};
