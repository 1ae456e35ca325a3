#pragma once

#include "TapClosedView.h"

// A companion has risen a level: what it has become, what that opens, and which tales it brings or brings nearer.
class HomeSdChara_LvUpAnim : public TapClosedView, public VantoCallBack
{
public:
	// With the companion.
	static constexpr Event<int> done = {"onHomeCharaLvUpDone"};

	struct Options
	{
		int charaId = 0;
		int addLv = 0;
		int addHp = 0;
		int addAtk = 0;
		int addDfc = 0;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	void onStartWithDelay(float delay);

private:
	void calcUnlockContents();
	void onStart();
	void addTitle();
	void addStats();
	void onTap() override;
	void onGotoDrawUnlockContent();
	void onGotoDrawUnlockMtgInfo();
	void playLvUpVoice();
	void finishView() { close(done, options_.charaId); }

	Options options_;
	// What the level has opened, in words. Empty when it is nothing, or has been shown.
	std::vector<std::string> contents_;
	// The stroke with all that stands on it, and its texts.
	View* page_ = nullptr;
	View* texts_ = nullptr;
};
