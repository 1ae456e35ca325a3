#pragma once

#include "ActorListCutIn.h"
#include "BattleField.h"
#include "QuestRecords.h"

struct BATTLE_PRIZE_INFO;
class QbDeckMagicLineBg;
class Qb_Result_Lose;
class QuestBattleBg;
class QuestBattleCount;
class QuestBattleOkm;

// One battle: waves of enemies, turns in which the player stops the reel and then everybody acts, and the end of it.
// The rules say what happens; this view shows it and knows what comes next.
//
// Whoever opens it has filled the running quest's battle and the party's hit points before, and answers `enemyReady`
// with `execBattleDeckCharaAppear` for every member.
class QuestBattleView : public BattleField
{
public:
	static constexpr Event<> removeEncounterMsg = "onRemoveEncounterMsg";
	static constexpr Event<> enemyReady = "onBattleEnemyReady";
	static constexpr Event<> ready = "onBattleReady";
	// With the number of the music.
	static constexpr Event<int> playBgm = "onPlayBattleBGM";
	static constexpr Event<> stopBgm = "onStopBattleBGM";
	// Every battle that is won tells it once, before anything of it is shown. What the owner saves then is saved as one
	// with the prizes.
	static constexpr Event<> victory = "onWinBattle";
	// With whether it was won.
	static constexpr Event<bool> finished = "onFinishBattle";
	// With the page of the diary that is to be read first.
	static constexpr Event<int> finishedAsHarunote = "onFinishBattleAsHarunote";
	static constexpr Event<> finishedAsDemo = "onFinishBattleAsDemo";
	static constexpr Event<> lostDemo = "onLoseFromDemo";
	static constexpr Event<> escaped = "onBattleEscape";
	// It hears this one: the party was changed, and comes anew. That costs power.
	static constexpr Event<> updateMember = "onUpdateMember";

	// Adverts and videos are shown above all scenes: every owner on the way there passes these events on.
	static bool isAboutAdverts(std::string_view event);

	// What it draws with, to be loaded before it opens.
	static std::vector<std::string> sheets(const std::vector<int>& partyIds);

	struct Options
	{
		// Until the enemies come.
		float delay = 0.2f;
		Party deck;
		// Who comes along and acts by itself; 0 is nobody.
		int helperCharaId = 0;
		bool isSubStage = false;
		// 0 for all but the battles that teach.
		int demoBattleId = 0;
		// A player without money is given some.
		bool isNoMoneyHelp = false;
		bool isRequireAd = false;
		bool isClearedStage = false;
		int chapterId = 0;
		int stageId = 0;
	};
	bool init(const Options& options);
	void onEnd() override;
	void eventFromView(std::string_view event, const Data& data) override;
	void onTouchEnded(const Touch& touch) override;

	// --- For the owner.
	// The battle begins with the last one.
	void execBattleDeckCharaAppear(int charaId, float delay);
	// The video that brings the party back has been seen.
	void onRebornAndContinueBattle();

	// --- How it stands.
	enum Phase
	{
		GetsReady,
		// The player's turn: touches go to the reel.
		StopsReel,
		PartyActs,
		// A touch says whom to strike.
		ChoosesTarget,
		EnemiesAct,
		// This wave, or all of it.
		Over,
	};
	Phase phase() const { return phase_; }
	int turnCount() const { return turnCount_; }
	int battleIndex() const { return battleIndex_; }

private:
	enum TalkMoment
	{
		TurnStarts = 1,
		BattleWon = 2,
		NoMoney = 3,
		EnemiesBegin = 4,
		EnemiesEnd = 5,
		LastBoss = 6,
	};
	enum BattleType
	{
		Ordinary = 0,
		ThreeTurns = 3,
		FiveTurns = 5,
		Stronger = 6,
		StrongerThreeTurns = 7,
		LastBattle = 9,
	};
	// Void once this wave has ended.
	void goOn(float seconds, Then what);

	// --- Before the first turn, and between waves.
	void buildStage();
	void preloadSounds();
	void createEnemyView();
	void execEnemyEncounter();
	void preloadBattleStartVoice();
	void onBattleReady();
	void createObj_Reel(bool isFirstCreate);
	void announceWave();
	void execMikadoPowerUp();
	void onPlayerCommandMode_ChangeMember();
	void bringParty();

	// --- A turn begins.
	void startTurn();
	bool isFinishBattleBySpecialTerm() const;
	bool execLastBossTalk();
	bool execBattleTalkEvent(int moment, float delay);
	void finishBattleTalkEvent();
	void say(std::string_view text, Colour band = black, Colour letters = {255, 80, 80}, float delay = 0);
	void onDrawEscapeDialog();
	void onDrawForcedlyEscapeDialog();

	// --- Stops of the reel.
	void onOneKtFixed(int ktId);
	void onPoisonedStop(int charaId, int ktId);
	void execMissEnemy_Heal();
	void createKtLongCutIn(int ktId, bool isHelper = false);
	void onKtLongCutInFinish(int ktId);
	void onReelCancelled();
	void onNobodyLeft();
	void onAllKtFixed();
	void showCancelButton();
	void hideCancelButton();

	// --- The party acts.
	void execActorList();
	void onApplyEnchant(const ActorListCutIn::ENCHANT_TRANSFER_INFO& transfer);
	void onRemoveEnchantKt(int ktId);
	void onActorListCutInFinish();
	void execNextPlayerAct();
	void execPlayerCutIn(int ktId);
	void checkElementBreak();
	void onPlayerActDone();
	void onAllPlayerActsDone();
	bool execAllElementBreak();
	void onAllElementBreakShown(int comboId);
	void onComboAtkStart(int comboId);
	void onComboAllFinish();

	// --- The companion, then the enemies.
	void startHelper();
	void onHelperReady(int ktId);
	void onHelperSpoken(int ktId);
	void startEnemies();
	void execNextEnemy();
	void execEnemyAct(int enemyIdx);
	void onLastBossSpCutInFinish(int step, int enemyIdx, int enemyKtId);
	void execEnemyLaunch(int enemyIdx, int ktId);
	void onEnemyActDone(int enemyIdx);
	void finishTurn();

	// --- What the field asks.
	void onSideFallen() override { execOneBattle_Finish(!sides_.party.isAllDead()); }
	bool isOver() const override { return isWaveFinishing_; }
	int companionId() const override { return options_.helperCharaId; }
	void onChoosingTarget(bool paused) override;
	void onPlayerActed() override { checkElementBreak(); }

	// --- The end.
	void execOneBattle_Finish(bool won);
	void execContinueBattle();
	void execAllBattle_Finish(bool won, int loseType = 1);
	void saveHitPoints();
	void saveVictory(std::vector<BATTLE_PRIZE_INFO>& prizes);
	void onFinishBattle();
	void onLoseLeave();
	void onReadDiary(int pageId);
	void onPrizesShown();
	void drawPrizeItemDetail(const BATTLE_PRIZE_INFO& prize);
	void onDemoFinished();
	void onNoCardLeft();
	void onEscape();
	void onReborn(int loseType);
	// For who has no power left: a talk the first time, then a line.
	void helpOut();
	int giveMoney();

	Options options_;
	QUEST_BATTLE_CONFIG battleConfig_;
	Phase phase_ = GetsReady;
	// Whatever was planned before is void.
	bool isWaveFinishing_ = false;
	int epoch_ = 0;
	// Nobody offers it at present.
	bool isContinueAble_ = false;

	// --- The wave.
	int battleIndex_ = 0;
	int battleType_ = Ordinary;
	bool isPowerUpBattle_ = false;
	std::map<int, int> talkEventMap_;
	int talkMoment_ = 0;
	int lastBossTalkStep_ = 0;
	int turnCount_ = 0;

	// --- What is won.
	std::vector<ENEMY_PRIZE_ITEM> prizeList_;
	std::map<int, int> bonusMap_;

	// --- The turn.
	std::vector<int> fixedKtList_;
	int actorCounter_ = 0;
	std::string startVoicePath_;

	// --- What it is made of.
	Node* darkness_ = nullptr;
	QuestBattleBg* background_ = nullptr;
	QuestBattleCount* count_ = nullptr;
	QuestBattleOkm* curtain_ = nullptr;
	QbDeckMagicLineBg* lines_ = nullptr;
	Node* cancelButton_ = nullptr;
	ActorListCutIn* actorList_ = nullptr;
	Qb_Result_Lose* loseView_ = nullptr;
};
