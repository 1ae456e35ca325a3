/*
 * Plays out what happens on the square where the party stands. `onAreaActStart` begins with an
 * event on arrival, then lets the square's kind decide; an effect leads on to
 * `onEncounterFlashFinish`, and `onAreaActFinish` plays the last event and ends the turn. Talks,
 * stories and battles interrupt this chain, and `finishAreaEvent` takes it up again. Since it
 * removes each event from `stage_`, the same methods can be entered twice without playing it
 * twice.
 */
#include "QuestFieldView.h"

#include "QuestAreaIcon.h"
#include "QuestCurrentIcon.h"
#include "QuestEncounterEffects.h"
#include "QuestManager.h"
#include "QuestMessageCutIn.h"
#include "QuestStageFiles.h"
#include "Random.h"
#include "SceneDirector.h"
#include "SoundProManager.h"
#include "SquareKinds.h"
#include "VantoDBUtil.h"
#include "VantoUtil.h"

namespace {
constexpr int effectZ = 10000;
constexpr int messageZ = 5;
// Characters 1 to 21 may come along.
constexpr int companionBits = 21;
}

// --- What the square does

void QuestFieldView::onAreaActStart()
{
	isActing_ = true;
	QuestAreaIcon* square = here();
	// An arrival event comes before the square's own act. Once it is over, `finishAreaEvent` has
	// removed it and calls this method again, which then gets past this line.
	if(hasAreaEvent(currentAreaId(), OnArrival))
		return execAreaEvent(currentAreaId(), OnArrival);
	if(!square || !square->isSomeObject())
		return onAreaActFinish();

	const int kind = square->kind();
	const SquareKind& rules = SquareKind::of(kind);
	playAreaPhrase(rules.phraseBefore, 0);
	square->onEncounter();
	// These three kinds need no effect: the act ends at once, goes on with a battle, or waits for
	// the owner's answer about the inn.
	switch(rules.act)
	{
	case SquareKind::PassesOn:
		return onAreaActFinish();
	case SquareKind::Fights:
		return onGotoBattle(kind);
	case SquareKind::Rests:
		return tell(choiceInn);
	default:
		break;
	}
	if(!rules.message.empty())
		add(create<QuestMessageCutIn>({.str = SquareKind::messageOf(kind),
				.delay = 1,
				.band = rules.band,
				.particles = rules.particles,
				.letters = rules.letters}),
			messageZ);
	if(!rules.sound.empty())
		SoundProManager::sharedManager().playSoundWithDelay(rules.sound, 0.5f);
	// With this view as its owner, the effect reports its end through `eventFromView`, and
	// `onEncounterFlashFinish` gives the result.
	objectLayer_->add(QuestEncounterEffect::forKind({.objType = kind, .pos = square->place()}, this), effectZ);
}

void QuestFieldView::onEncounterFlashFinish(int kind)
{
	QuestAreaIcon* square = here();
	if(!square)
		return;
	const SquareKind& rules = SquareKind::of(kind);
	// The value and the place are read before `removeAreaObj` clears the square.
	const int value = square->getAreaObjVal();
	const Change change = {convertAreaIconPosToScreenPos(square->place()), rules.change(value, *stage_)};
	square->removeAreaObj();
	if(!rules.resultSound.empty())
		SoundProManager::sharedManager().playSoundWithDelay(rules.resultSound, rules.resultDelay);
	playAreaPhrase(rules.phraseAfter, 1);
	switch(rules.result)
	{
	case SquareKind::Treasure:
		// Returns before the timer below, because the owner ends the act after a treasure. With
		// the timer as well, it would end twice.
		return tell(obtainedTreasure, value, kind);
	case SquareKind::HitPoints:
		tell(updateHp, change);
		break;
	case SquareKind::Spirit:
		tell(updateSp, change);
		break;
	case SquareKind::Curse:
	case SquareKind::Lifting:
		tell(updateDebuff, SquareKind::curseOf(kind));
		break;
	case SquareKind::Nothing:
		break;
	}
	// Gives the change time to be seen before the next card may be chosen.
	after(1.2f, [this] { onAreaActFinish(); });
}

void QuestFieldView::onAreaActFinish()
{
	const int areaId = currentAreaId();
	// This method is entered again after the event, which is gone by then, and goes on below.
	if(hasAreaEvent(areaId, AfterAct))
		return execAreaEvent(areaId, AfterAct);
	// Cleared before the owner is told, so that `isActing` already answers false when it hears of
	// the end.
	isActing_ = false;
	if(areaId == stage_->goalAreaId)
	{
		party_->onReachedGoal();
		return tell(reachedGoal);
	}
	// The goal has returned above: there the square is not saved as the current one, and the board
	// stays locked.
	QuestManager::sharedManager().quest.setQuestCurrentAreaId(areaId, true);
	resetZoom();
	lockScrollView(true);
	tell(actFinished);
}

void QuestFieldView::playAreaPhrase(int situation, float delay)
{
	if(situation)
		tell(phraseWithDelay, situation, delay);
}

// --- Battles

const QUEST_BATTLE_CONFIG* QuestFieldView::bossBattle() const
{
	return firstOf(stage_->battleConfigs, [](const QUEST_BATTLE_CONFIG& battle) { return battle.isBoss != 0; });
}

// A battle named by the square comes first, and gives null if the stage has none with that id. A
// boss place has its boss until the stage is cleared; after that it draws like a plain enemy.
const QUEST_BATTLE_CONFIG* QuestFieldView::chooseBattle(int kind, int battleId) const
{
	if(battleId)
	{
		return firstOf(
			stage_->battleConfigs, [=](const QUEST_BATTLE_CONFIG& battle) { return battle.battleId == battleId; });
	}
	const bool isBossPlace = kind == QUEST_AREA_INFO::Boss || kind == QUEST_AREA_INFO::GoalWithBattle;
	if(isBossPlace && !stage_->isCleared)
		return bossBattle();

	// The kind sets how many waves a battle must have: `Enemy3` draws among those with exactly
	// three, boss battles left out. If none fits, the result is null.
	const size_t waves = kind == QUEST_AREA_INFO::Enemy2 ? 2 : kind == QUEST_AREA_INFO::Enemy3 ? 3 : 1;
	std::vector<const QUEST_BATTLE_CONFIG*> candidates;
	for(const QUEST_BATTLE_CONFIG& battle : stage_->battleConfigs)
		if(!battle.isBoss && battle.waves.size() == waves)
			candidates.push_back(&battle);
	return candidates.empty() ? nullptr : candidates[static_cast<size_t>(Random::next()) % candidates.size()];
}

void QuestFieldView::onGotoBattle(int kind)
{
	QuestAreaIcon* square = here();
	// Needs a square under the party, which `onAreaActStart` has checked. Its value names the
	// battle, or is 0 for a free choice, and is read before the object goes.
	const QUEST_BATTLE_CONFIG* battle = chooseBattle(kind, square->getAreaObjVal());
	square->removeAreaObj();
	if(battle)
		return tell(encountered, battle->battleId);
	// Nobody to fight.
	stepsLeft_ = 0;
	onAreaActFinish();
}

// --- Talks, stories and companions

bool QuestFieldView::hasAreaEvent(int areaId, int moment) const
{
	return stage_->triggerEvents.contains(QuestStageFiles::createAreaEventTriggerKey(areaId, moment));
}

void QuestFieldView::execAreaEvent(int areaId, int moment)
{
	// A copy, so it stays whole when `finishAreaEvent` takes the entry out. The brackets would add
	// an empty entry for an unknown key, so ask `hasAreaEvent` first.
	const QUEST_TRIGGER_EVENT_INFO trigger =
		stage_->triggerEvents[QuestStageFiles::createAreaEventTriggerKey(areaId, moment)];
	// Saved before anything leaves the board: `QuestEventBattleScene` takes the party's square
	// from the quest's trigger.
	QuestManager::sharedManager().quest.saveEventTrigger(areaId, moment);
	switch(trigger.kind)
	{
	case QUEST_TRIGGER_EVENT_INFO::Talk:
	case QUEST_TRIGGER_EVENT_INFO::Companions:
		// Talks, stories and battles return without the timer below; their act goes on when
		// `finishAreaEvent` is called from outside. A phrase does not hold it up.
		return tell(playTalk, trigger.id, areaId, moment);
	case QUEST_TRIGGER_EVENT_INFO::Story:
		return leaveForStory(trigger, areaId);
	case QUEST_TRIGGER_EVENT_INFO::StoryBattle:
		return leaveForBattle(trigger, areaId);
	case QUEST_TRIGGER_EVENT_INFO::Phrase:
		tell(playPhrase, trigger.id);
		break;
	default:
		break;
	}
	after(0.2f, [=, this] { finishAreaEvent(areaId, moment); });
}

// At the goal the stage is cleared instead of the square being saved, and the hand-over tells the
// event scene which of the two it was.
void QuestFieldView::leaveForStory(const QUEST_TRIGGER_EVENT_INFO& trigger, int areaId)
{
	const bool isGoal = areaId == stage_->goalAreaId;
	VantoDBUtil::together([&] {
		if(isGoal)
			tell(clearStage);
		else
			QuestManager::sharedManager().quest.setQuestCurrentAreaId(areaId, true);
		tell(gotoEventScene, isGoal ? AfterStage : WithinStage, trigger.id);
	});
}

void QuestFieldView::leaveForBattle(const QUEST_TRIGGER_EVENT_INFO& trigger, int areaId)
{
	const int number = VantoUtil::toInt(trigger.text);
	// A number within the list picks the battle at that index; 0 or one past the end falls back to
	// the boss. If there is no boss either, `quest.battle` is left alone.
	const bool isNumbered = number > 0 && number < std::ssize(stage_->battleConfigs);
	RunningQuest& quest = QuestManager::sharedManager().quest;
	if(const QUEST_BATTLE_CONFIG* battle =
			isNumbered ? &stage_->battleConfigs[static_cast<size_t>(number)] : bossBattle())
		quest.battle = *battle;
	// Lost, the party is back where it was before.
	quest.setQuestCurrentAreaId(areaId, false);
	const bool isGoal = areaId == stage_->goalAreaId;
	tell(gotoEventScene, isGoal ? BeforeNextEventBattle : BeforeEventBattle, trigger.id);
}

// Bit 0 stands for character 1: a mask of 4 brings character 3 alone, 5 brings 1 and 3 together,
// and 0 brings nobody.
void QuestFieldView::welcomeCompanions(int mask)
{
	std::vector<int> charaIds;
	for(int bit = 0; bit < companionBits; ++bit)
		if(mask >> bit & 1)
			charaIds.push_back(bit + 1);
	if(charaIds.size() == 1)
		tell(company, charaIds.front());
	else if(!charaIds.empty())
		tell(companyMulti, charaIds);
}

void QuestFieldView::finishAreaEvent(int areaId, int moment)
{
	// `extract` takes the event out and hands it over; if there is none, the handle is empty and
	// the act still goes on.
	if(const auto trigger = stage_->triggerEvents.extract(QuestStageFiles::createAreaEventTriggerKey(areaId, moment));
		trigger && trigger.mapped().kind == QUEST_TRIGGER_EVENT_INFO::Companions)
		welcomeCompanions(VantoUtil::toInt(trigger.mapped().text));
	// The first one happens before the party sets out.
	if(!isActing_)
		return;
	// After any moment but the last, the act starts over and finds the next thing to do, since
	// this event is gone.
	if(moment != AfterAct)
		return onAreaActStart();
	if(QuestAreaIcon* square = here())
		square->removeAreaObj();
	onAreaActFinish();
}
