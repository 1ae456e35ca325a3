#pragma once

#include "AlphaLayer.h"

#include <string>

class CommonTapButton;
class Label;

// The window at the bottom of a story: what is said, who says it, and whether the pages turn by themselves.
class TextEventView_MsgWindow : public AlphaLayer
{
public:
	enum SpeakerType
	{
		Nobody = 0,
		Heroine = 1,
		Other = 2,
	};

	struct Options
	{
		bool isAutoPage = false;
	};
	bool init(const Options& options);
	// On this screen.
	static int usualHeight();

	// --- The text.
	void setText(std::string_view text);
	void clearLabel() { setText(""); }
	// All at once, out of nothing or after what stood there.
	void initText(std::string_view text);
	void setTextWithAnim(std::string_view text);
	// Of the letters within a range, and four more, only the first can be seen; the others keep their places.
	void setTextWithRange(int count, int range);
	// A new page: white, in its usual size, and without the mark that asks for a touch.
	void clearOnePage();
	void setLabelScale(float factor);
	void onOnePageTextFinish();

	// --- Who speaks. The same name again changes nothing.
	void switchSpeakerName(std::string_view name, int type);
	void clearSpeaker(float timeScale);
	// The window's pattern and the name's plate take these colours; black for a type that isn't there.
	static Colour getSpeakerGaraColor(int type);
	static Colour getSpeakerWindowColor(int type);

	void reDrawAutoPageState(bool isAutoPage);

	// --- Words over the whole screen, without a window around them.
	void gotoFullScreenTextMode(Vec2 textPlace, float tapBelow, Colour colour, float fadeSeconds);
	void finishFullScreenTextMode();
	// Around a change of scene.
	void onChangeSceneFade(bool fadeIn);

private:
	void reDrawSpeakerName();
	Label* text() const;
	CommonTapButton* tapMark() const;

	std::string speakerName_;
	int speakerType_ = Nobody;
	Vec2 tapPlace_;
	float height_ = 0;
};
