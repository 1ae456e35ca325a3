#pragma once

#include "BaseScene.h"
#include "QuestBattleView.h"
#include "TalkParserView.h"

// A scene in which battles are fought. It plays their music, shows the videos that they ask for, sends the party in,
// and saves what a victory means to the stage.
class SceneWithBattle : public BaseScene
{
public:
	// The one that is being fought, or null.
	QuestBattleView* battle() const { return child<QuestBattleView>(battleTag); }
	void eventFromView(std::string_view event, const Data& data) override;

protected:
	static constexpr int battleTag = 2;

	// What shows a party on its way and in its battles.
	static std::vector<std::string> sheetsOf(const Party& party);

	// The stage's rules say who helps, and whether it teaches still.
	void openBattle(QuestBattleView::Options options);
	// From a place on the screen to its window.
	void sendIntoBattle(int charaId, Vec2 from, float flightDelay, float appearDelay);
	// What is played instead of the music that a battle wishes for; 0 leaves what plays.
	virtual int battleMusic(int wished) const { return wished; }
	// The video that would have brought the party back was left.
	virtual void onBattleGivenUp() = 0;
	// Behind a cover of its own, which is there before the root's.
	void leaveFor(const SceneRequest& request, Colour cover = black, float seconds = 0.5f);
	void playMusic(int bgmType);
	// Over what is shown; the scene hears of its end.
	TalkParserView* playTalk(int talkId);
	// The square on which it is fought.
	virtual int battleArea() const { return 0; }
	// The one from which the party goes on.
	virtual int partyArea() const { return battleArea(); }
	// What waits there for the winner.
	virtual QUEST_TRIGGER_EVENT_INFO afterBattle() const;
	// A page of the diary ends the stage.
	void clearByDiary(int pageId);

	// What is being played. The prologue's battle and the developers' own belong to no stage: their chapter is 0.
	int chapter_ = 0;
	int stageId_ = 0;
	QUEST_STAGE_CONF stage_;

private:
	void saveWin();
	void onPlayBattleBgm(int bgmType);
	void onStopBattleBgm();
	void onMovieFinished();

	int musicBefore_ = 0;
};
