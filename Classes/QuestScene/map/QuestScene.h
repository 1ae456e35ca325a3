#pragma once

#include "Party.h"
#include "QuestBottomDeck_Chara.h"
#include "QuestFieldView.h"
#include "SceneWithBattle.h"

class QuestBottomDeckView;

// One stage of a chapter: the board on which the party walks, the panel below it, and the battles on the way. Which
// stage it is, and where the party stands in it, the quest manager knows.
class QuestScene : public SceneWithBattle
{
public:
	// What it will show, as far as that is known before it begins.
	static std::vector<std::string> sheets(const std::vector<int>& arguments = {});
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

	QuestFieldView* field() const { return field_; }
	// It is made anew after each battle.
	QuestBottomDeckView* panel() const { return panel_; }
	const Party& party() const { return party_; }
	const QUEST_STAGE_CONF& getStageConf() const { return stage_; }
	// Where the way leads, before the stage begins.
	void initQuest_ShowDestination();

protected:
	virtual void chooseParty(bool isBackFromEvent);
	// Its board stays whole, and the party jumps on it.
	virtual bool isDeveloperBoard() const { return false; }

	Party party_;
	QuestFieldView* field_ = nullptr;

private:
	// --- How it begins.
	static std::vector<std::string> sheetsFor(const Party& party);
	void readStage();
	void startMusic();
	void buildPanel();
	void execGuestJoin();
	void initQuest_ShowDestination_Done();
	void initQuest_Done();
	void addDeveloperButtons();
	void onReload();

	// --- Battles.
	void onEncountEnemy(int battleId);
	void onEnemyReady();
	void onBattleStartReady();
	void onCharaLeavesForBattle(const QuestBottomDeck_CharaLayer::Leaving& leaving);
	void onRemoveEncounterMsg();
	void onBattleFinish(bool isWon);
	void onBattleFinish_WithHarunote(int pageId);
	void onBattleEscape();
	int battleMusic(int wished) const override;
	int battleArea() const override;
	QUEST_TRIGGER_EVENT_INFO afterBattle() const override;
	void onBattleGivenUp() override { onLeaveQuest(); }

	// --- Squares.
	void onActCountSelected(int count);
	void onActFinish();
	void onUpdateSp(const QuestFieldView::Change& change);
	void onUpdateHp(const QuestFieldView::Change& change);
	void onUpdateDeckDebuff(int curse);
	void flashScreen(bool isGood);
	void onChoiceInn();
	void onInnAnswered();
	void onObtainTreasure(int itemId, int kind);
	int drawTreasure() const;
	void onItemDetailFinish();
	void playAreaPhrase(int situation, float delay);
	void onPlayAreaTalk(int talkId, int areaId, int moment);
	void onTalkFinish(std::string_view talkName);
	void onGotoEventScene(int eventCase, int eventId);

	// --- The party.
	void onDeckButton_Config();
	void onCloseQuestMenu();
	void onDeckMemberAdd(int charaId);
	void onDeckMemberRemove(int charaId);
	void onDeckMemberChanged(int charaId, bool isAdded);
	void onDeckFormationChanged();
	void reLoadDeckCharas(const Party& party);
	void onCharaCompany(int charaId);
	void onCharaCompanyMulti(const std::vector<int>& charaIds);
	void onCharaCompanyFromContinue(int charaId);
	bool onNewCharaJoin(int charaId);
	void announceCompanions(const std::string& text, int charaId);

	// --- The end.
	void saveStageClearFlag();
	void onFinishQuest();
	void onFinishQuest_Done();
	void onLeaveQuest();

	std::string folder_;
	// Beside the road of the story.
	bool isSubStage_ = false;
	QuestBottomDeckView* panel_ = nullptr;
};
