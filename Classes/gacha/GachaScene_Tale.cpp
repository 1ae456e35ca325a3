/*
 * Leads a memory from the talk before its tale to the return to the empty room, across a change of
 * scene. talkBeforeTale keeps the tale in tale_; the end of that talk opens it, and leaveForTale
 * hands it over. The scene built afterwards takes it up in comeBackFromTale, plays the second talk
 * and shows the gain. Both talks end in onTalkFinished, which tells them apart by talkName alone.
 * onAllReset ends this way and the parties as well.
 */
#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "CreationCommand.h"
#include "GachaFeedLayer.h"
#include "GachaManager.h"
#include "GachaMemoryListView.h"
#include "GachaMtgJingleView.h"
#include "GachaResultDialog.h"
#include "GachaResultDialog_Inyo.h"
#include "GachaScene.h"
#include "GameViewUtil.h"
#include "Lesson.h"
#include "PgTalkParserView.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoScreenConfig.h"
#include "VantoUtil.h"

#include <algorithm>
#include <array>
#include <cmath>

// A memory's tale: a talk before it, its opening, another scene that tells it, a talk after it, and what it gives.

namespace {
constexpr std::string_view beforeTale = "a";
constexpr std::string_view afterTale = "b";

TalkParserView::Options talkOptions(const GACHA_INFO& memory)
{
	return {.talkEventId = "gctalk/gct_" + memory.memoryKey + ".vocht",
		.firstDelay = 0.3f,
		.basePosY = std::trunc(ScreenPlaces::getDialogCenter() + 40)};
}

// A bubble's line is short: a scene is told in two, parted at the end of a phrase near its middle.
std::string inTwoLines(const std::string& scene)
{
	constexpr size_t lineLength = 10;
	constexpr std::array<std::string_view, 5> phraseEnds = {"、", "が", "を", "に", "で"};
	const std::vector<std::string> letters = VantoUtil::createSeparatedMultiStr(scene);
	if(letters.size() <= lineLength)
		return scene;
	// Twice the cut is held against the length, so no half is lost to rounding: of 15 letters, a
	// cut after 7 and one after 8 both score 1.
	const auto fromMiddle = [&](size_t end) { return std::abs(std::ssize(letters) - 2 * static_cast<long>(end)); };
	// A cut after the tenth letter is the fallback and the score to beat. Among 14 letters it
	// scores 6; phrase ends at 6 and 8 both score 2, and the later one wins the tie.
	size_t best = lineLength;
	for(size_t end = 1; end < letters.size(); ++end)
		if(std::find(phraseEnds.begin(), phraseEnds.end(), letters[end - 1]) != phraseEnds.end() &&
			fromMiddle(end) <= fromMiddle(best))
			best = end;
	return VantoUtil::createChLineString(scene, static_cast<int>(best), 0);
}
}

void GachaScene::readAgain(int memoryId)
{
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_suzu_light.mp3", true);
	reveal({.view = GameViewUtil::createFadeMaskLayer(white), .tag = CoverZ, .z = CoverZ}, {.seconds = 0.3f});
	VantoScreenConfig::lockScreen();
	// The guests change and the controls go only after 0.4 seconds, behind a cover that is full
	// after 0.3.
	after(0.4f, [this, memoryId] {
		VantoScreenConfig::unLockScreen();
		fadeAway(child(CoverZ));
		stage_->onInitObjByGachaObjId(memoryId);
		hideControls();
		talkBeforeTale(MemoryTale::fromList(memoryId));
	});
}

void GachaScene::hideControls()
{
	footer_->setVisible(false);
	child(ButtonsZ)->setVisible(false);
	if(style_)
		style_->setVisible(false);
	// Hidden and not removed, so that onAllReset_2 can bring the same list back.
	if(Node* list = child(MemoryListZ))
		list->setVisible(false);
}

// Who sees it wonders, and who was there remembers.
void GachaScene::talkBeforeTale(const MemoryTale& tale)
{
	constexpr CHAT_CH_FACE lost = {.eyeState = 2, .mouthState = 5};
	// Kept because openTale and leaveForTale need it after the talk has ended.
	tale_ = tale;
	const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(tale.memoryId);
	TalkParserView::Options options = talkOptions(memory);
	if(tale.memoryId == MemoryTale::firstMemory && !isTaught(Lesson::TeaPartyDone))
	{
		options.talkEventId = "gctalk/gct_nagi_kosu_tuto.vocht";
		add(create<TalkParserView>(options, this), TalkZ)->talkName = beforeTale;
		return;
	}
	PgTalkParserView* talk = add(create<PgTalkParserView>(options, this), TalkZ);
	talk->talkName = beforeTale;
	talk->addOneMsg(CharaManager::heroine, "これは…", true, lost);
	talk->addOneMsg(CharaManager::heroine, "…" + inTwoLines(memory.sceneText) + "\n光景が見えたんだけど…", true, lost);
	// One of those in the memory answers, picked at random. With nobody in it the line is left
	// out, as a remainder by 0 must not be taken.
	if(!memory.charaIds.empty())
		talk->addOneMsg(
			memory.charaIds[static_cast<size_t>(Random::next()) % memory.charaIds.size()], "…それは…", false, lost);
	talk->onStart(options.firstDelay);
}

void GachaScene::onTalkFinished(std::string_view name)
{
	if(name == beforeTale)
		openTale();
	else if(name == afterTale)
		drawResult();
}

void GachaScene::openTale()
{
	reveal({.view = GameViewUtil::createFadeMaskLayer(white), .tag = CoverZ, .z = CoverZ}, {.seconds = 1});
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_paa_2sec.mp3", true);
	SoundProManager::sharedManager().stopBGM();
	// The stage is emptied behind the full white cover, which stays up because the scene is left
	// from here.
	after(1.2f, [this] {
		stage_->removeAll();
		add(create<GachaMtgJingleView>({.memoryId = tale_.memoryId}, this), OpeningZ);
	});
}

void GachaScene::leaveForTale()
{
	parentScene()->changeSceneWithFade(tale_.handOver());
}

void GachaScene::comeBackFromTale()
{
	stage_->onInitObjByGachaObjId(tale_.memoryId);
	if(tale_.isFromList && !GachaManager::sharedManager().getGachaObjInfo(tale_.memoryId).isRare)
		add(create<GachaMemoryListView>(this), MemoryListZ, MemoryListZ);
	// This comes after the list is put up, so that the list is hidden with the rest until
	// onAllReset_2.
	hideControls();
	fadeAway(add(GameViewUtil::createFadeMaskLayer(white), WhiteCoverZ), {.seconds = 0.8f});
	after(0.6f, [this] {
		const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(tale_.memoryId);
		add(create<TalkParserView>(talkOptions(memory), this), TalkZ)->talkName = afterTale;
	});
}

// Once for each memory.
void GachaScene::drawResult()
{
	const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(tale_.memoryId);
	// Only a memory in this state gives something. Both dialogs report the same closed event,
	// which leads to onAllReset; where no dialog opens, that step follows by itself after 0.3
	// seconds.
	const bool isDue = memory.state == GACHA_INFO::Obtained;
	if(isDue && memory.gachaType == GachaManager::YinYang)
		add(create<GachaResultDialog_Inyo>({.objId = memory.id}, this), ResultZ);
	else if(isDue && memory.gachaType == GachaManager::Normal)
		add(create<GachaResultDialog>({.objId = memory.id}, this), ResultZ);
	else
		after(0.3f, [this] { onAllReset(); });
}

// --- Back to the empty room

void GachaScene::onAllReset()
{
	VantoScreenConfig::lockScreen();
	Node* cover = reveal({.view = GameViewUtil::createFadeMaskLayer(black), .z = BlackCoverZ});
	after(0.3f, [this, cover] {
		VantoScreenConfig::unLockScreen();
		fadeAway(cover);
		onAllReset_2();
	});
}

void GachaScene::onAllReset_2()
{
	stage_->removeAll();
	removeChild(DoorsZ);
	// A party fades these parts and a tale only hides them, so both visibility and opacity are set
	// back.
	for(Node* part : Nodes{footer_, child(ButtonsZ)})
	{
		part->setVisible(true);
		part->setOpacity(255);
	}
	if(style_)
		style_->execAppear();
	if(auto* list = child<GachaMemoryListView>(MemoryListZ))
	{
		// The rows are drawn anew, as the state of a memory may have changed since the list was
		// hidden.
		list->setVisible(true);
		list->reDrawTableView();
	}
	footer_->enableButtons(true);
	pointAtUnread();
	SoundProManager::sharedManager().beginMusic(SoundProManager::homeMusic);
	parentScene()->teach(Lesson::TeaPartyDone);
}
