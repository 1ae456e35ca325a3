#pragma once

#include "AlphaLayer.h"

#include <string>
#include <string_view>

// A short message on a brush stroke across the field. It goes by itself.
class QuestMessageCutIn : public AlphaLayer
{
public:
	static constexpr Event<> finished = "onQuestMessageCutInFinish";

	struct Options
	{
		// "+" parts its lines.
		std::string_view str;
		float basePosY = 200;
		float delay = 0;
		Colour band = {128, 40, 40};
		Colour particles = white;
		Colour letters;
	};
	bool init(const Options& options);
	// Also when it is seen already; the other colours are chosen before.
	void setLabelColor(Colour colour) { label_->setColour(colour); }

private:
	void drawStart(const Options& look, float height);
	void onFinish();

	Node* label_ = nullptr;
};
