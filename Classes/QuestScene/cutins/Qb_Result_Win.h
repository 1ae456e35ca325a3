#pragma once

#include "ModalView.h"
#include "PrizeRules.h"

class CommonTapButton;

// One prize in the list.
class Qb_Result_Win_ItemCell : public AlphaLayer
{
public:
	struct Options
	{
		BATTLE_PRIZE_INFO prizeInfo;
		// Of the upper right corner.
		Vec2 pos;
		float delay = 0;
	};
	bool init(const Options& options);
	bool checkTouch(Vec2 place) const;
	const BATTLE_PRIZE_INFO& prizeInfo() const { return prize_; }

private:
	struct Content
	{
		Ref<Node> icon;
		std::string text;
	};
	Content content() const;

	BATTLE_PRIZE_INFO prize_;
	Vec2 pos_;
};

// A won battle: the prizes, and the way on.
class Qb_Result_Win : public ModalView
{
public:
	static constexpr Event<> playWinVoice = "onResultWin_PlayWinVoice";
	static constexpr Event<> drawNativeAd = "drawNativeAd";
	static constexpr Event<> hideNativeAd = "hideNativeAd";
	// With the BATTLE_PRIZE_INFO.
	static constexpr Event<BATTLE_PRIZE_INFO> drawPrizeItemDetail = "drawPrizeItemDetail";
	// With the page of the diary.
	static constexpr Event<int> readHarunote = "onResultWin_ReadHarunote";
	static constexpr Event<> finished = "onResultWin_Finish";

	struct Options
	{
		// What the player has just received.
		std::vector<BATTLE_PRIZE_INFO> prizes;
		bool isAd = false;
	};
	bool init(const Options& options);
	void onTouchEnded(const Touch& touch) override;

private:
	void drawBackground();
	void result_Win_Step1();
	void result_Win_Step2();
	void result_Win_Step3();
	void removeView();
	void askForDiary();
	void onLeaveDiary();

	Options options_;
	int diaryPage_ = 0;
	bool canEnd_ = false;
	Node* tint_ = nullptr;
	Node* petals_ = nullptr;
	Node* prizes_ = nullptr;
	CommonTapButton* tap_ = nullptr;
};
