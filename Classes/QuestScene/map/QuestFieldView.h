#pragma once

#include "AlphaLayer.h"
#include "Party.h"
#include "QuestBoard.h"
#include "QuestRecords.h"

#include <string>

class QuestActCountIcon;
class QuestAreaIcon;
class QuestAreaObj;
class QuestCurrentIcon;
class QuestFieldBgView;
class QuestFieldRouteView;
class ScrollView;

// The board on which a stage is played. The party walks as many squares as the chosen card says; where it stops, the
// square acts; then the next card may be chosen.
//
// An act runs through these moments, any of which may lead to a talk, a story or a battle, and goes on afterwards with
// `finishAreaEvent` or `onBattleFinish`: what happens on arrival, what the square does, what happens afterwards.
class QuestFieldView : public AlphaLayer, public VantoCallBack
{
public:
	// When something happens on a square.
	enum Moment
	{
		OnArrival = 1,
		WhilePassing = 2,
		AfterAct = 3,
	};

	// What a square changes, and where it lies on the screen.
	struct Change
	{
		Vec2 capturePos;
		int addVal = 0;
		// How many members are hurt.
		int targetCount = Party::size;
	};

	// --- What the owner hears.
	// The next card may be chosen.
	static constexpr Event<> actFinished = "onActFinish";
	static constexpr Event<> reachedGoal = "onQuestReachedGoal";
	// With the battle of the stage's rules.
	static constexpr Event<int> encountered = "onEncountEnemy";
	// With the item, or 0 for any, and the kind of the box. The owner ends the act.
	static constexpr Event<int, int> obtainedTreasure = "onObtainTreasure";
	static constexpr Event<Change> updateHp = "onUpdateHp";
	static constexpr Event<Change> updateSp = "onUpdateSp";
	// With the curse; 0 lifts them all.
	static constexpr Event<int> updateDebuff = "onUpdateDeckDebuff";
	// The owner asks, and ends the act.
	static constexpr Event<> choiceInn = "onChoiceInn";
	// With the situation, and the seconds until it is said.
	static constexpr Event<int, float> phraseWithDelay = "onPlayAreaPhraseWithDelay";
	// With the talk, the square and the moment; the owner tells when it is over.
	static constexpr Event<int, int, int> playTalk = "onPlayAreaTalk";
	static constexpr Event<int> playPhrase = "onPlayAreaPhrase";
	// A story takes the place of the goal's celebration.
	static constexpr Event<> clearStage = "onClearStage";
	// With the hand-over's case, and the event.
	static constexpr Event<int, int> gotoEventScene = "onGotoEventScene";
	// With one companion, and with several.
	static constexpr Event<int> company = "onCharaCompany";
	static constexpr Event<std::vector<int>> companyMulti = "onCharaCompanyMulti";
	static constexpr Event<> lockScreen = "lockScreen";
	static constexpr Event<> unlockScreen = "unLockScreen";
	static constexpr Event<> destinationsShown = "onFieldShowDstDone";

	struct Options
	{
		// The owner's. What has happened on a square is taken out of it.
		QUEST_STAGE_CONF& stage;
		int chapterId = 0;
		int stageId = 0;
		std::string placePrefix;
		Party party;
		// A developer's board stays whole, and the party jumps on it.
		bool isDebugMap = false;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

	// --- How it begins.
	// After the companions have come.
	void execInit_Done();
	// The party stands there, and the board shows it.
	void setStateAsContinue(int areaId);
	// A story or a battle on this square is over.
	void setStateAsBackFromEvent(int areaId, int moment);
	void setDeckCharaIds(const Party& party);
	bool hasArea(int areaId) const { return getAreaIcon(areaId) != nullptr; }

	// --- What lies on it. Null for what has gone.
	const QUEST_STAGE_CONF& getStageConf() const { return *stage_; }
	QuestAreaIcon* getAreaIcon(int areaId) const;
	QuestAreaObj* getAreaObj(int areaId) const;
	// The first one that leads there or on from there.
	QuestFieldRouteView* getRouteView(int areaId) const;
	QuestCurrentIcon* getCurrentIcon() const { return party_; }

	// --- What it shows.
	void setHideView();
	void drawFieldCutInMsg(std::string_view text, float delay);
	// 0 is the first one; each ends with an event.
	void execShowDestination(int areaId);
	void execShowNextDestination(int areaId);
	Vec2 getScrollViewOffset() const;
	void setScrollViewOffset(Vec2 offset);
	void addAreaTouchButton();

	// --- A turn.
	void onActCountSelected(int count);
	// The same without a card: nobody sees how many steps are left.
	void startMoveCursor(int count, float delay);
	// The party is glad of its steps.
	void onRouletteStopped();
	// The battle was won.
	void onBattleFinish();
	void onAreaActFinish();
	void finishAreaEvent(int areaId, int moment);
	int currentAreaId() const;
	// After a battle on its way the party leaves the square at once.
	bool hasStepsLeft() const { return stepsLeft_ > 0; }
	// While the party walks and the square acts.
	bool isActing() const { return isActing_; }

private:
	// --- The board.
	void buildScroll();
	void buildSquares(const std::vector<QUEST_AREA_INFO>& areas);
	void buildRoutes(const std::vector<QUEST_AREA_INFO>& areas);
	void buildScenery(const std::vector<QUEST_BUILDING_OBJ>& objects);
	Vec2 onBoard(Vec2 place) const { return {place.x, stage_->mapSize.height - place.y}; }
	QuestAreaIcon* here() const { return getAreaIcon(currentAreaId()); }
	// While the party walks.
	static constexpr float walkingZoom = 1.4f;
	// Brings a point of the board to where the party is seen.
	void onScrollToPos(Vec2 place, float zoom, float seconds);
	void execZoom();
	// Shows the party, further up by so much.
	void resetZoom(float lift = 0);
	// With true it can be scrolled again.
	void lockScrollView(bool isTouchable);
	Vec2 convertAreaIconPosToScreenPos(Vec2 place) const;
	void switchBg(int bgIndex);

	// --- Walking.
	void execMoveCursor();
	void execMoveCursorById(int areaId);
	void showBranches(const std::vector<int>& ways);
	void onMoveCursorDone(int areaId);
	void onBranchSelected(int areaId);
	void onJump(int areaId);
	void removeRoute(int areaId);
	void showCount(float delay);

	// --- Acting.
	void onAreaActStart();
	void onEncounterFlashFinish(int kind);
	void onGotoBattle(int kind);
	const QUEST_BATTLE_CONFIG* chooseBattle(int kind, int battleId) const;
	const QUEST_BATTLE_CONFIG* bossBattle() const;
	bool hasAreaEvent(int areaId, int moment) const;
	void execAreaEvent(int areaId, int moment);
	void leaveForStory(const QUEST_TRIGGER_EVENT_INFO& trigger, int areaId);
	void leaveForBattle(const QUEST_TRIGGER_EVENT_INFO& trigger, int areaId);
	void welcomeCompanions(int mask);
	void playAreaPhrase(int situation, float delay);

	QUEST_STAGE_CONF* stage_ = nullptr;
	bool isDebugMap_ = false;
	QuestBoard board_;
	std::vector<std::string> bgNames_;
	// In the order of the file, whatever is drawn above what.
	std::vector<QuestAreaIcon*> squares_;
	std::vector<QuestFieldRouteView*> routes_;
	int stepsLeft_ = 0;
	bool isWalkingBack_ = false;
	bool isActing_ = false;
	bool isScreenLocked_ = false;

	QuestFieldBgView* background_ = nullptr;
	ScrollView* scroll_ = nullptr;
	Node* routeLayer_ = nullptr;
	Node* squareLayer_ = nullptr;
	Node* objectLayer_ = nullptr;
	QuestCurrentIcon* party_ = nullptr;
	QuestActCountIcon* counter_ = nullptr;
};
