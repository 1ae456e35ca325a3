#pragma once

#include "ModalView.h"

struct TUTORIAL_WIDGET;

// Shows one page that explains the game, until its button is pressed.
class TalkTutorialImage : public ModalView
{
public:
	static constexpr Event<> closed = "onCloseTutorialImage";
	// The screen has turned white: the first demonstration is over.
	static constexpr Event<> demoFinished = "onFinishFirstDemoEvent";

	struct Options
	{
		int pageId = 0;
		// The owner takes it away itself.
		bool isRemoveByParent = true;
	};
	bool init(const Options& options);
	void drawCloseButton();
	void onCloseButton();

private:
	void whiteOut();
	void addWidget(const TUTORIAL_WIDGET& widget);

	Tell ending_ = Tell::AndStay;
	float closeButtonY_ = 0;
};
