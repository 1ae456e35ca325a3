/*
 * Shows up to three tales as cards, each with the terms that unlock it. `init` only stores the
 * ids; one of two calls then draws them. `onStartWithDelay` reveals the cards one by one over a
 * dark red mask and asks for a touch, while `drawAsConfirmMode` shows them at once and stops
 * listening. Both place the cards through `addCards`, and a card looks up its terms when it is
 * created.
 */
#include "FutureMtgListView.h"

#include "CharaManager.h"
#include "CreationManager.h"
#include "EpisodeNames.h"
#include "GameViewUtil.h"
#include "QuestStageFiles.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr size_t mostTales = 3;

struct Term
{
	std::string text;
	bool isMet = false;
};

// The lines come in a fixed order: levels of members, the earlier tale, the cleared stage. A zero
// `prevMtgId` or `chapter` means that there is no such term, and a stage that its chapter doesn't
// list adds no line.
std::vector<Term> termsOf(const MTG_UNLOCK_INFO& unlock)
{
	const CharaManager& characters = CharaManager::sharedManager();
	std::vector<Term> terms;
	for(const auto& [charaId, level] : unlock.memberLevels)
	{
		const bool hasJoined = CharaManager::isJoinedChara(charaId);
		const std::string name = hasJoined ? CharaManager::getCharaNameFromId(charaId)
										   : "ゾルム「" + CharaManager::getCharaZulName(charaId, false) + "」";
		// Joining is tested first, so the level of somebody who has not joined is never asked for
		// and the term counts as missing.
		terms.push_back({"・" + name + "がLv" + std::to_string(level) + "以上",
			hasJoined && characters.getCharaBaseInfo(charaId).loveLevel >= level});
	}
	if(unlock.prevMtgId)
		terms.push_back({"・ゾルム語りNo " + std::to_string(unlock.prevMtgId) + "を実行済み",
			CreationManager::getMtgState(unlock.prevMtgId) == MTG_INFO::Done});
	if(!unlock.chapter)
		return terms;
	const std::vector<QUEST_STAGE_INFO> stages = QuestStageFiles::loadQuestChapterStageList(unlock.chapter, 0);
	for(const QUEST_STAGE_INFO& stage : stages)
	{
		if(stage.stageId != unlock.stage)
			continue;
		// How many stages of the chapter share this one's icon; the episode's name is built with
		// that number.
		const auto episodes = std::count_if(
			stages.begin(), stages.end(), [&](const QUEST_STAGE_INFO& one) { return one.iconId == stage.iconId; });
		terms.push_back({"・「" + episodeName(stage, static_cast<int>(episodes), EpisodeStyle::Dialog) + "」を踏破",
			stage.progress == QUEST_STAGE_INFO::Cleared});
	}
	return terms;
}
}

// --- One card

bool FutureMtgListView_Parts::init(int mtgId)
{
	constexpr float lineHeight = 20;
	ViewHelper::setContentSize(this, 320, 110);
	put({
		{.picture = "Images/recipe/recipe_detail_window.png", .size = {320, 110}, .centre = {160, 55}},
		{.text = "・語り声No " + std::to_string(mtgId),
			.font = fonts::styled,
			.fontScale = 0.7f,
			.origin = {10, 92},
			.colour = {30, 10, 10}},
		{.text = "解放\n　条件",
			.font = fonts::styled,
			.fontScale = 0.7f,
			.centre = {50, 38.5f},
			.colour = {60, 20, 60},
			.opacity = 200},
	});
	const std::vector<Term> terms = termsOf(CreationManager::loadSingleMtgInfo(mtgId).unlock);
	// Keeps the lines centred around 41: two stand at 51 and 31, three at 61, 41 and 21.
	float y = terms.size() == 1 ? 41 : terms.size() == 2 ? 51 : 61;
	for(const Term& term : terms)
	{
		ViewHelper::fitIntoWidth(put({.text = term.text,
									 .font = fonts::styled,
									 .fontScale = 0.6f,
									 .origin = {100, y},
									 .anchor = {0, 0.5f},
									 .colour = term.isMet ? Colour{30, 30, 30} : Colour{200, 30, 30}}),
			205);
		y -= lineHeight;
	}
	return true;
}

// --- The list

bool FutureMtgListView::init(const Options& options)
{
	mtgIds_ = options.mtgIds;
	// The test matters, as `resize` would fill a shorter list up with zeros, and each would become
	// a card.
	if(mtgIds_.size() > mostTales)
		mtgIds_.resize(mostTales);
	return true;
}

void FutureMtgListView::onStartWithDelay(float delay)
{
	after(delay, [this] { onStart(); });
}

void FutureMtgListView::onStart()
{
	constexpr float step = 0.3f;
	const float count = static_cast<float>(mtgIds_.size());
	// Keeps the cards around the middle of the screen: three stand at 110, 10 and -90 from it, a
	// single one exactly on it.
	const float y = count * 55 + ScreenPlaces::middle() - 55;
	add(GameViewUtil::createFadeMaskLayer({80, 0, 0}, 128));
	reveal({.text = "もうすぐ聞こえそうな語り声", .font = fonts::styled, .fontScale = 0.8f, .centre = {160, y + 70}},
		{.delay = 0.3f});
	const float below = addCards(y, {.delay = 0.8f}, step);
	appear();
	// One step after the last card begins: three cards start at 0.8, 1.1 and 1.4 seconds, and the
	// touch is asked for at 1.7. The mark stays at 65 or higher, however far down the cards reach.
	after(0.8f + step * count, [this, below] { askForTap({160, std::max(below, 65.0f)}); });
}

void FutureMtgListView::onTap()
{
	close({.tell = Tell::AndStay}, finished);
}

void FutureMtgListView::drawAsConfirmMode(int charaId)
{
	// It is one part of a larger view.
	stopListening();
	const float y = static_cast<float>(mtgIds_.size()) * 55 + ScreenPlaces::middle() - 15;
	put({.text = "もうすぐ聞こえそうな語り声(" + CharaManager::getCharaNameFromId(charaId) + "に関連)",
		.font = fonts::styled,
		.fontScale = 0.6f,
		.centre = {160, y + 70}});
	if(mtgIds_.empty())
		put({.text = "しばらく声は\n聞こえそうにありません。", .fontSize = 18, .centre = {160, y}});
	addCards(y, {.seconds = 0}, 0);
	appear({.seconds = 0.1f});
}

float FutureMtgListView::addCards(float y, Timing timing, float step)
{
	for(const int mtgId : mtgIds_)
	{
		reveal({.view = create<FutureMtgListView_Parts>(mtgId), .centre = {160, y}}, timing);
		timing.delay += step;
		y -= 100;
	}
	return y;
}
