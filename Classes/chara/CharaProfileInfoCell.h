#pragma once

#include "AlphaLayer.h"
#include "CharaRecords.h"

// A card with a question and what the companion answers: in writing, with its voice, or not yet.
class CharaProfileInfoCell : public AlphaLayer
{
public:
	// With the voice's name.
	static constexpr Event<std::string_view> voicePressed = "onCharaProfile_Voice";

	struct Options
	{
		ONE_CHARA_PROFILE_INFO profile;
		// The bond, which opens it.
		int loveLevel = 0;
	};
	bool init(const Options& options);
	float height() const { return height_; }
	// As its answer needs it, whose lines are parted by "+".
	static float getCharaProfileCellHeight(std::string_view answer);

private:
	void onButton(const std::string& voice);

	float height_ = 0;
};
