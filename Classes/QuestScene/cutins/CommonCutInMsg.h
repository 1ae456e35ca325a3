#pragma once

#include "AlphaLayer.h"

#include <optional>
#include <string_view>

// One line of news on a dark red strip across the screen.
class CommonCutInMsg : public AlphaLayer
{
public:
	struct Options
	{
		std::string_view text;
		// Of its middle; otherwise it runs across the middle of the screen.
		std::optional<float> posY;
		float delay = 0;
		// Seconds after its entrance; otherwise it stays until somebody takes it away.
		std::optional<float> removeAfter;
	};
	bool init(const Options& options);
	// Slides out and goes.
	void onRemove();

private:
	void enter(std::optional<float> removeAfter);

	Node* band_ = nullptr;
	Node* text_ = nullptr;
};

// The same for who acts next.
using ActorPredictCutIn = CommonCutInMsg;
