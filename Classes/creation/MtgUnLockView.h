#pragma once

#include "CreationManager.h"
#include "TapClosedView.h"

#include <deque>

// Tells that tales have become known: for each a short talk of those who will speak in it, and its hint. They are known
// from the moment in which the view is made.
class MtgUnLockView : public TapClosedView, public VantoCallBack
{
public:
	// With the last tale.
	static constexpr Event<int> finished = {"onFinishMtgUnLockView"};

	struct Options
	{
		std::vector<int> mtgIds;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	// What darkens the screen behind each talk.
	void addTalkBg(Colour colour, int opacity);
	void onStartWithDelay(float delay);
	// Without the title, for what is taught on the way.
	void onStartWithDelay_AsOnlyTalk(float delay);
	// At once, whatever is still to be told.
	void onFinishAllTalk() { close(finished, current_); }

private:
	void onStart();
	void addTitle();
	void playTalk();
	void drawHint();
	void onTap() override;
	void announceNext();

	std::deque<MTG_INFO> waiting_;
	int current_ = 0;
	Colour talkBg_;
	int talkBgOpacity_ = 0;
	Node* hint_ = nullptr;
};
