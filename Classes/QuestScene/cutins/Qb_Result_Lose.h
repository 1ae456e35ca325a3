#pragma once

#include "ModalView.h"
#include "SceneDirector.h"

class CommonJewelButton;

// A lost battle. Where it may go on, a video brings the party back once.
class Qb_Result_Lose : public ModalView
{
public:
	static constexpr Event<> leave = "onResultLose_Leave";
	// With the number that is asked back with when the video has ended.
	static constexpr Event<int> playMovie = rootEvents::playMovie;
	// With what was lost.
	static constexpr Event<int> reborn = "onLoseRebornAnimFinish";

	enum LoseType
	{
		AllFell = 1,
		NoMoney = 2,
	};
	struct Options
	{
		bool isContinueAble = false;
		int loseType = AllFell;
	};
	bool init(const Options& options);
	// After the video.
	void execReborn();

private:
	void drawChanceContent();
	void drawHelp();
	void onRetryButton();
	void onRetryAgreed();

	int loseType_ = AllFell;
	View* content_ = nullptr;
	CommonJewelButton* leaveButton_ = nullptr;
	CommonJewelButton* retryButton_ = nullptr;
};
