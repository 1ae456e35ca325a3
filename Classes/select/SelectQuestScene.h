#pragma once

#include "BaseScene.h"
#include "SelectQuestGotoDialog.h"

class ChapterMapView;
class ChapterSelectView;
class CommonFooterButtons3;

// Where to go: the map of a chapter with its places, the list of the chapters, and the other parts of the story.
class SelectQuestScene : public BaseScene
{
public:
	// What takes longest to load.
	static std::vector<std::string> sheets(const std::vector<int>& arguments = {});
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;
	bool onTouchBegan(const Touch&) override { return true; }
	void onTouchEnded(const Touch& touch) override;

	ChapterMapView* map() const { return map_; }

private:
	// --- What is shown.
	void openTutorialsChapter(const GAME_TUTORIAL_INFO& tutorial);
	void addFooter();
	void hintAtNextPart(float height);
	void execTutorial();
	void onFooter(std::string_view key);
	void changeModeToJapanMap();
	void changeModeToStageMap(int chapter);
	void setFooterShown(bool isShown);
	void onDeckButton();
	void onDeckClosed();

	// --- A place is chosen.
	void onPlaceSelected(const std::vector<QUEST_STAGE_INFO>& stages);
	void onGotoDialogYes(const SelectQuestGotoDialog::Choice& choice);
	void onGotoQuestStage(const QUEST_STAGE_INFO& stage, bool isContinue);
	void onGotoQuestEvent(const QUEST_STAGE_INFO& stage);
	void gotoNextScene(int stageId, SceneId next);
	void showTitleCard(int chapter, int stageId, std::vector<QUEST_STAGE_INFO> stages);
	void onQuestJingileFinish();
	void onUnlockStarted();
	void onUnlockDone();

	// --- Other parts of the story.
	void drawChangeWorldLineDialog(int worldLine);
	void execChangeWorldLine(int worldLine, int chapter);

	ChapterMapView* map_ = nullptr;
	ChapterSelectView* chapters_ = nullptr;
	CommonFooterButtons3* footer_ = nullptr;
	SceneId nextScene_ = SceneId::Quest;
	// While one map gives way to the other.
	bool isBusy_ = false;
};
