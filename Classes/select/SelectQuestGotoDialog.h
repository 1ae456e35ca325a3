#pragma once

#include "EntryConditions.h"
#include "ModalView.h"

class CommonJewelButton;
class CommonMoneyWindow;
class Label;

// The last question before a stage: what it costs, how dangerous it is, what it asks. A place with several stages has a
// button for each.
class SelectQuestGotoDialog : public ModalView
{
public:
	struct Choice
	{
		QUEST_STAGE_INFO targetStage;
		// From where the quest was interrupted.
		bool isContinue = false;
	};
	static constexpr Event<Choice> agreed = "onGotoDialogYes";
	static constexpr Event<> cancelled = "onGotoDialogCancel";

	struct Options
	{
		// Those of the place.
		std::vector<QUEST_STAGE_INFO> stageInfo;
		int chapterId = 0;
	};
	bool init(const Options& options);
	const QUEST_STAGE_INFO& chosenStage() const { return stages_[index_]; }
	// Of the button that leads into the stage.
	Vec2 placeOfStart() const;

private:
	void addPanel();
	void addTexts();
	void addButtons();
	void addEpisodeButtons();
	void onChangeEp(size_t index);
	void moveCursor(bool isAnimated);
	void reDrawInfo(bool isAnimated);
	void placeTexts(bool hasNote);
	void reDrawPrizeInfo();
	bool isSavedPoint() const;
	int cost() const;
	void onExec(bool isContinue);
	void refuse();

	int chapter_ = 0;
	std::vector<QUEST_STAGE_INFO> stages_;
	size_t index_ = 0;
	EntryCondition condition_;
	// The line on which the question stands, and the panel's upper edge.
	float line_ = 0;
	float top_ = 0;

	Label* title_ = nullptr;
	Label* danger_ = nullptr;
	Label* cost_ = nullptr;
	Label* note_ = nullptr;
	Node* storyMark_ = nullptr;
	Node* clearedMark_ = nullptr;
	Node* materials_ = nullptr;
	Node* cursor_ = nullptr;
	std::vector<Vec2> episodePlaces_;
	CommonJewelButton* start_ = nullptr;
	CommonJewelButton* continue_ = nullptr;
	CommonMoneyWindow* money_ = nullptr;
};
