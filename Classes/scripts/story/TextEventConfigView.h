#pragma once

#include "ModalView.h"
#include "VantoGameData.h"

// The settings of the story player: speeds and volumes, and the way past the story.
class TextEventConfigView : public ModalView
{
public:
	static constexpr Event<> closed = "onCloseTextConfig";
	static constexpr Event<> skips = "onExecSkipEvent";
	enum DrawMode
	{
		WithText = 1,
		OnlySound = 2,
	};

	struct Options
	{
		// Changed in place, and saved each time: the game may be closed, or the story skipped, from here.
		GAME_EVENT_CONFIG* config = nullptr;
		int drawMode = WithText;
	};
	bool init(const Options& options);
	void changeValue(int id, int delta);
	void onSkipButton();
	void onClose() { close(closed); }

private:
	struct Setting;
	static const Setting settings[5];

	void drawBlock(std::string_view title, float y, int firstId, int lastId);
	void drawSkipRow(float bottom);
	void reDrawValue(int id);

	GAME_EVENT_CONFIG* config_ = nullptr;
};
