/*
 * Carries out what squares do to the party: money, hit points, curses, rest, treasure, phrases,
 * talks and stories. The numbers go to the panel, while the field waits to be told that a square
 * is done. Inn and treasure report this with onAreaActFinish on each of their ways out, some of
 * them only after a dialog or a delay. A talk reports with finishAreaEvent instead, and finds its
 * square again through the name that it was given.
 */
#include "QuestScene.h"

#include "BegunStory.h"
#include "CommonItemDetailView.h"
#include "EventManager.h"
#include "ItemManager.h"
#include "QuestBottomDeckView.h"
#include "QuestCalcUtil.h"
#include "QuestFieldView.h"
#include "QuestManager.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "TalkMessageView.h"
#include "Thing.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <numeric>

namespace {
enum Z
{
	ItemZ = 4,
	PhraseZ = 8,
	FlashZ = 11,
	QuestionZ = 13,
};
constexpr std::string_view talkPrefix = "areaTalk";

// How many of it lie in a box.
int countIn(int boxKind)
{
	switch(boxKind)
	{
	case QUEST_AREA_INFO::Treasure:
	case QUEST_AREA_INFO::RareTreasure2:
		return 1;
	case 2:
	case QUEST_AREA_INFO::RareTreasure:
		return 3;
	default:
		return 5;
	}
}
}

// --- What squares do to the party

void QuestScene::flashScreen(bool isGood)
{
	const float height = ScreenPlaces::getScreenTop();
	flash({.picture = "Images/util/simple_white_alpha_poly.png",
			  .size = {320, height},
			  .origin = {0, height},
			  .colour = isGood ? Colour{255, 255, 200} : Colour{255, 0, 0},
			  .z = FlashZ},
		{.fadeIn = 0.1f, .hold = 0.01f});
}

void QuestScene::onUpdateSp(const QuestFieldView::Change& change)
{
	// The money itself is changed here; the panel gets the same amount to show, with the place
	// from which it comes.
	VantoGameData::addGameMoney(change.addVal);
	panel_->onAddSpFromQuestField(change.capturePos, change.addVal);
}

void QuestScene::onUpdateHp(const QuestFieldView::Change& change)
{
	panel_->onAddHpFromQuestField(change.addVal, change.targetCount);
	// A change of 0 counts as harm and flashes red.
	flashScreen(change.addVal > 0);
}

void QuestScene::onUpdateDeckDebuff(int curse)
{
	panel_->onReceiveDebuffFromQuestField(curse);
	// 0 stands for the lifting of curses and flashes pale; a curse's number flashes red.
	flashScreen(curse == 0);
}

void QuestScene::onChoiceInn()
{
	// Both answers must end in onAreaActFinish: a refusal at once, a rest after its message.
	add(create<SimpleDialogYesNoView>({.height = 120,
			.lines = {{"宿で一休みしますか？", 14, 20}, {"体力が全快し、呪いも解けます。", -16, 14, {255, 255, 200}}},
			.noButtonName = "redback",
			.onAgreed = [this] { onInnAnswered(); },
			.onRefused = [this] { field_->onAreaActFinish(); }}),
		QuestionZ);
}

void QuestScene::onInnAnswered()
{
	panel_->onAllHeal();
	panel_->updateMoney(false);
	field_->drawFieldCutInMsg("全快した！", 0.2f);
	// The square is held for 1.2 seconds, so that the message, which itself starts after 0.2, can
	// be read.
	after(1.2f, [this] { field_->onAreaActFinish(); });
}

// --- Treasure

int QuestScene::drawTreasure() const
{
	const int whole = std::accumulate(stage_.treasureWeights.begin(), stage_.treasureWeights.end(), 0,
		[](int sum, const auto& treasure) { return sum + treasure.second; });
	// 0 tells onObtainTreasure that the box is empty. This also keeps the last line from reaching
	// into an empty list.
	if(stage_.treasureWeights.empty())
		return 0;
	// Each weight is taken off the drawn number until it falls below zero. With weights 5, 3 and 2
	// and 6 drawn: 6 - 5 = 1, 1 - 3 = -2, so the second item is given.
	int drawn = whole > 0 ? Random::next() % whole : 0;
	for(const auto& [itemId, weight] : stage_.treasureWeights)
		if((drawn -= weight) < 0)
			return itemId;
	// Reached when no weight brings the number below zero, for example when all of them are 0. The
	// last item is given then.
	return stage_.treasureWeights.rbegin()->first;
}

void QuestScene::onObtainTreasure(int itemId, int kind)
{
	const int count = countIn(kind);
	const bool isCharm = kind == QUEST_AREA_INFO::RareTreasure;
	// A charm is never drawn from the stage's weights, which name items; a charm box without an id
	// is treated as empty.
	if(!itemId && !isCharm)
		itemId = drawTreasure();
	// Nothing was in it.
	if(!itemId)
		return field_->onAreaActFinish();
	const Thing thing = {isCharm ? Thing::Charm : Thing::Item, itemId};
	// Read before the gift, since the view opens with the old stock and then counts up to the new
	// one.
	const int stock = isCharm ? thing.held() : ItemManager::getItemStock(itemId);
	int received = 0;
	VantoDBUtil::together([&] {
		received = thing.give(count);
		// Only the two rare boxes leave a mark on the stage, and they do so even if there was no
		// room for what they held.
		if(isCharm || kind == QUEST_AREA_INFO::RareTreasure2)
			QuestManager::setQuestRareItemState(chapter_, stageId_, 1);
	});
	CommonItemDetailView* detail =
		add(create<CommonItemDetailView>(
				{.objId = itemId, .itemType = thing.kind, .viewMode = CommonItemDetailView::Obtained, .stock = stock},
				this),
			ItemZ);
	detail->reDrawStockWithAnim(thing.held(), 0.5f);
	// What was received can be less than what lay in the box. Of 3 with room for 2, the view is
	// marked as full and its label says 2.
	if(received < count)
		detail->markAsFull();
	if(count > 1 && received)
		detail->drawMultiStockLabel(received, 1);
}

void QuestScene::onItemDetailFinish()
{
	// Ends the square that onObtainTreasure left open while the item was shown.
	field_->onAreaActFinish();
}

// --- What is said

void QuestScene::playAreaPhrase(int situation, float delay)
{
	const std::vector<int> members = party_.members();
	// Needs at least one member, as the remainder is taken by their number. The cast makes the
	// draw unsigned, so the index can't be negative.
	const int charaId = members[static_cast<size_t>(Random::next()) % members.size()];
	const QUEST_PHRASE_INFO phrase = QuestManager::sharedManager().quest.getQuestPhrase(situation, charaId);
	if(phrase.message.empty())
		return;
	TalkMessageView* bubble = add(
		create<TalkMessageView>(
			{.message = {.text = phrase.message, .charaId = charaId, .face = {phrase.eyeState, phrase.mouthState}}}),
		PhraseZ);
	bubble->setPosY(QuestCalcUtil::getActCountDrawPos().y);
	bubble->execAnimWithFade(delay + 0.1f);
	// A phrase with a "+" in it stays for 1.3 seconds instead of 1, counted from the delay.
	bubble->setAutoRemove(delay + (VantoUtil::findString(phrase.message, "+") ? 1.3f : 1));
	if(!phrase.voiceName.empty())
		bubble->playVoice(phrase.voiceName, delay + 0.2f);
}

void QuestScene::onPlayAreaTalk(int talkId, int areaId, int moment)
{
	// The name carries the square and the moment to onTalkFinish: square 12 and moment 1 give
	// "areaTalk+12+1".
	playTalk(talkId)->talkName =
		VantoUtil::joinArray({std::string(talkPrefix), std::to_string(areaId), std::to_string(moment)}, "+");
}

void QuestScene::onTalkFinish(std::string_view talkName)
{
	const std::vector<std::string> parts = VantoUtil::splitString(talkName, "+");
	// Talks with names of another form have no square to finish and end here.
	if(parts.size() != 3 || parts[0] != talkPrefix)
		return;
	const int areaId = VantoUtil::toInt(parts[1]);
	const int moment = VantoUtil::toInt(parts[2]);
	// The flag is set before the field goes on, so whatever finishAreaEvent starts finds the talk
	// already marked.
	EventManager::setQuestTalkFinishFlag(chapter_, stageId_, areaId, moment);
	field_->finishAreaEvent(areaId, moment);
}

void QuestScene::onGotoEventScene(int eventCase, int eventId)
{
	VantoGameData::saveEventInfoForCrossScene(eventCase, std::to_string(eventId), "");
	// A story within or after the stage is begun as one to be taken up again, with the flag
	// telling which of the two it is. Any other case is noted as the story before a battle.
	if(eventCase == WithinStage || eventCase == AfterStage)
		BegunStory::begin(eventId, eventCase == WithinStage);
	else
		QuestManager::sharedManager().quest.setBeforeBattleEventId(eventId);
	SoundProManager::sharedManager().fadeBgm(false);
	leaveFor({.scene = SceneId::Event, .delay = 0.5f});
}
