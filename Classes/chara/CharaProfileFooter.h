#pragma once

#include "AlphaLayer.h"

class Button;

// The strip below a companion's profile: to its stories or to its answers, and back.
class CharaProfileFooter : public AlphaLayer
{
public:
	enum Choice
	{
		OtherMode = 1,
		Back = 2,
	};
	static constexpr Event<int> pressed = "onCharaProfileFooter";

	bool init();
	// The first button leads to what isn't shown.
	void changeMode(bool showsStories);
	void enableButtons(bool enabled) { setEnabled(enabled); }

private:
	Button* mode_ = nullptr;
};
