#pragma once

#include "ModalView.h"

// The title of a character's own story: whose it is, what kind of tale, and a line about it.
class CharaStoryJingleView : public ModalView
{
public:
	// The view stays, black.
	static constexpr Event<> finished = "onCharaStoryJingileFinish";

	struct Options
	{
		// From 0 on.
		int storyIdx = 0;
		// The stories of a thousand years ago instead of those of the bond.
		bool isHeian = false;
		// One, or the twins.
		std::vector<int> charaIds;
	};
	bool init(const Options& options);

private:
	void addVertical(std::string_view text, Vec2 place, float scale, float delay, bool hasColumn);
};
