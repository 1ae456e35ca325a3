#pragma once

#include "AlphaLayer.h"
#include "QuestRecords.h"

class Sprite;

// A place on the map of a chapter, with one stage or with several that are played one after the other.
class ChapterMapView_EpIcon : public AlphaLayer
{
public:
	struct Options
	{
		// The first one of the place.
		const QUEST_STAGE_INFO& st;
		int iconState = QUEST_STAGE_INFO::Locked;
		// An interrupted quest goes on here.
		bool isSavedPoint = false;
		// Beside the place, the mark of the main story would lie on a neighbour's name.
		bool isMarkAbove = false;
	};
	bool init(const Options& options);
	int placeId() const { return placeId_; }
	Vec2 place() const { return place_; }
	// From there to the plate with its name.
	Vec2 platePos() const { return platePos_; }
	void setPos(Vec2 place);
	bool isOpened() const { return state_ != QUEST_STAGE_INFO::Locked; }
	bool isCleared() const { return state_ == QUEST_STAGE_INFO::Cleared; }
	void reDrawIconState(int state, bool isAnimated);

private:
	void pulse();

	int placeId_ = 0;
	int state_ = 0;
	Vec2 place_;
	Vec2 platePos_;
	Sprite* icon_ = nullptr;
	Node* glow_ = nullptr;
};

// The map of a chapter. Places open as soon as the stages before them are cleared, and the map shows it.
class ChapterMapView : public AlphaLayer
{
public:
	// With the place's stages, as a list of `QUEST_STAGE_INFO`.
	static constexpr Event<std::vector<QUEST_STAGE_INFO>> placeSelected = "onPlaceSelected";
	static constexpr Event<> unlockStarted = "startUnLockRoute";
	static constexpr Event<> unlockDone = "execUnlockStageDone";

	struct Options
	{
		int chapterNumber = 1;
	};
	static std::string picturePath(int chapter);
	bool init(const Options& options);
	int chapter() const { return chapter_; }
	// Places are about to open.
	bool hasUnlocks() const { return hasUnlocks_; }
	void onTouched(Vec2 point);
	std::vector<QUEST_STAGE_INFO> getStageInfoListFromPlaceId(int placeId) const;
	// 0 and null for a stage that this chapter doesn't have.
	int getPlaceIdFromStageId(int stageId) const;
	const QUEST_STAGE_INFO* getStageInfoFromStageId(int stageId) const;
	// The open place whose sign or name lies there, or 0.
	int calcTouchedStageIcon(Vec2 point) const;

private:
	using Icon = ChapterMapView_EpIcon;

	void drawFrame();
	void createStageIcons();
	std::vector<int> newlyOpenStages() const;
	Icon* getStageIconFromPlaceId(int placeId) const;
	bool isSavedPoint(int placeId) const;
	bool isMarkOnAName(const QUEST_STAGE_INFO& stage) const;

	// --- Places open.
	void execUnLockRoute(const std::vector<int>& stageIds);
	void showOpened(const QUEST_STAGE_INFO& stage);

	int chapter_ = 1;
	float middle_ = 240;
	std::vector<QUEST_STAGE_INFO> stages_;
	std::vector<Icon*> icons_;
	bool hasUnlocks_ = false;
	Node* veil_ = nullptr;
};
