/*
 * Stages a party whose outcome is settled at the start: execStartGacha fills results_, and the
 * rest shows it. One memory goes by way of the stage, the guests' cut-in and the memory's card,
 * then on to its tale or a note of what it added. Five go through sliding doors, one round for
 * each with resultIndex_ as the counter, and end in a list. Timers and the events in eventFromView
 * link the steps, and both ways share the card and onMemorySeen.
 */
#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "CommonFooterBar.h"
#include "CommonItemDetailView.h"
#include "CreationCommand.h"
#include "ExecutionTitle.h"
#include "FlowParticleBgView.h"
#include "GachaActorListCutIn.h"
#include "GachaFeedLayer.h"
#include "GachaFusumaView.h"
#include "GachaManager.h"
#include "GachaMultiResultListView.h"
#include "GachaScene.h"
#include "GameViewUtil.h"
#include "MemoryReadDialog.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "TagTeamManager.h"
#include "VantoScreenConfig.h"

// A party from its title to the memories that it brings. All of it is already saved.

namespace {
constexpr int partyMusic = 9;
constexpr std::string_view drum = "Sounds/se/evt/se_ev_wadaiko.mp3";
constexpr std::string_view brightBell = "Sounds/se/evt/se_ev_suzu_1.mp3";
}

void GachaScene::execStartGacha(int drawKind, int parameter)
{
	draw_ = {drawKind, parameter};
	results_ = draw_.hold();
	// Nothing has been locked, hidden or stopped yet, so an empty result needs only a message and
	// the room stays usable.
	if(results_.empty())
		return notify("思い出せる追憶が\n見つかりませんでした。\n(何も消費されていません)");
	resultIndex_ = 0;
	// The lock lasts until endTitle, the first thing that both ways do once the title has run.
	VantoScreenConfig::lockScreen();
	SoundProManager::sharedManager().stopBGM();
	footer_->enableButtons(false);
	for(Node* part : Nodes{child(PetalsZ), footer_, child(ButtonsZ)})
		fadeAndHide(part);
	if(style_)
		style_->execHide();
	// The party is already held, so the labels take over the stocks it leaves while they fade
	// away.
	reDrawSomeStockLabel(PowerTag, false);
	reDrawSomeStockLabel(GroundsTag, false);
	after(drawTitle(), [this] {
		if(draw_.kind == GachaManager::Five)
			execMultiGacha_Start();
		else
			execGacha_Step1();
	});
}

// Answers how long it takes.
float GachaScene::drawTitle()
{
	ExecutionTitle* title =
		add(create<ExecutionTitle>(
				{.pictures = {"Images/gacha/gc_exec_text_o.png", "Images/gacha/gc_exec_text_cha.png",
					 "Images/creation/creation_exec_text_3.png", "Images/creation/creation_exec_text_4.png"}}),
			TitleZ, TitleZ);
	const float middle = ScreenPlaces::getDialogCenter();
	struct Badge
	{
		bool isShown = false;
		std::string_view picture;
		Size size;
		Vec2 centre;
	};
	const Badge badges[] = {
		{draw_.kind == GachaManager::Five, "Images/gacha/gc_exec_text_rare_multi.png", {90, 115}, {60, middle}},
		{draw_.spendsGrounds(), "Images/gacha/gc_exec_text_chakasu.png", {90, 115}, {260, middle - 30}},
		{GachaManager::sharedManager().currentGachaType == GachaManager::YinYang, "Images/gacha/gc_exec_text_inyo.png",
			{55, 115}, {260, middle + 80}},
	};
	// The badges come up together 0.3 after the title, so two take no longer than one. The whole
	// lasts the title's time plus 1 with a badge, and just the title's time, without the drum,
	// when there is none.
	float seconds = ExecutionTitle::seconds;
	for(const Badge& badge : badges)
		if(badge.isShown)
		{
			title->reveal({.picture = badge.picture, .size = badge.size, .centre = badge.centre},
				{.seconds = 0.01f, .delay = ExecutionTitle::seconds + 0.3f});
			seconds = ExecutionTitle::seconds + 1;
		}
	if(seconds > ExecutionTitle::seconds)
		SoundProManager::sharedManager().playSoundWithDelay(drum, ExecutionTitle::seconds);
	return seconds;
}

void GachaScene::endTitle()
{
	SoundProManager::sharedManager().playBGM(partyMusic);
	VantoScreenConfig::unLockScreen();
	fadeAway(child(TitleZ));
}

// --- One memory

void GachaScene::execGacha_Step1()
{
	endTitle();
	stage_->gotoExecMode(results_.front().objId);
}

void GachaScene::execGacha_DrawCharaCutIn()
{
	// The particles stand still until onGuestsSeen lets them run and tells the stage to go on.
	particles_->pauseEft(true, 0);
	add(create<GachaActorListCutIn>(
			{.charaIds = GachaManager::sharedManager().getGachaObjInfo(results_.front().objId).charaIds}, this),
		GuestsZ)
		->onStart(0.2f);
}

void GachaScene::onGuestsSeen()
{
	particles_->pauseEft(false, 0);
	stage_->onCharaCutiDone();
}

void GachaScene::execGacha_DrawMemory_Ready()
{
	reveal({.view = GameViewUtil::createFadeMaskLayer({255, 230, 255}), .tag = PaleCoverZ, .z = PaleCoverZ},
		{.seconds = 1.2f});
	SoundProManager::sharedManager().fadeBgm(false);
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_suzu_zawa.mp3", true);
}

void GachaScene::execGacha_DrawMemoryDetail(int memoryId)
{
	// resultIndex_ stays 0 with a single memory, so this serves both ways. A new memory passes -1
	// as its stock, a known one 0.
	add(create<CommonItemDetailView>({.objId = memoryId,
										 .itemType = Thing::Memory,
										 .viewMode = CommonItemDetailView::Obtained,
										 .stock = results_[resultIndex_].isNew ? -1 : 0,
										 .posY = std::trunc(ScreenPlaces::getDialogCenter())},
			this),
		MemoryZ);
	SoundProManager::sharedManager().playSoundWithDelay("Sounds/se/util/se_ut_suzu_light.mp3", 0.4f);
}

void GachaScene::onMemorySeen()
{
	// Five memories turn off here, before the unseen record is dropped, as it has to last until
	// all of them are shown. With a single memory this card was all there was to see.
	if(draw_.kind == GachaManager::Five)
		return execMultiGacha_DrawOneResult_CutIn_Finish();
	fadeAway(child(PaleCoverZ));
	GachaDraw::unseen.remove();
	const auto [memoryId, isNew] = results_.front();
	if(!isNew)
		return onDrawAlreadyObtainGachaResult(memoryId);
	// Kept as a function because it has two callers: without a lock it runs at once, with one the
	// dialog decides between it and the way back to the room.
	const auto goOn = [this, memoryId = memoryId] { talkBeforeTale(MemoryTale::drawn(memoryId)); };
	if(!parseIsGcLocked(GachaManager::sharedManager().getGachaObjInfo(memoryId).lockText))
		return goOn();
	// Whoever would rather read another story first finds it in the list later on.
	drawMemoryReadDialog(*this, memoryId, goOn, QuestionZ, [this] { onAllReset(); });
}

namespace {
// Those who gain from a memory that comes once more: two, and the others in a line of their own.
std::string namesOf(const GACHA_INFO& memory)
{
	std::vector<std::string> names;
	if(memory.gachaType == GachaManager::YinYang)
		names = CharaManager::getCharaNames(memory.charaIds);
	else
		for(const auto& [team, combo] : memory.spComboTable)
			names.push_back(TagTeamManager::getTagCharaNamesFromTeamId(team, "と"));
	// The first line holds two names and the second all the rest: A, B, C and D become "A、B", a
	// break and "C、D".
	std::string text;
	for(size_t i = 0; i < names.size(); ++i)
		text += (i == 0 ? "" : i == 2 ? "\n" : "、") + names[i];
	return text;
}
}

void GachaScene::onDrawAlreadyObtainGachaResult(int memoryId)
{
	const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(memoryId);
	// Only the wording is chosen here; this method changes no strength, level or stock.
	const std::string_view gain =
		memory.gachaType == GachaManager::YinYang
			? "の\n体力が３０、攻守１０が上昇しました\n\n※追憶が重複した際には、\n能力上昇と茶粕ｘ３となります。"
			: "の\n応援Lvが上昇しました。\n\n※追憶が重複した際には、\n応援Lvの上昇と茶粕ｘ３となります。";
	const std::string text = "既に取得済みの追憶です。\n\n" + namesOf(memory) + std::string(gain);
	add(create<SimpleDialogView>(
			{.height = 200, .text = text, .fontSize = 17, .bgOpacity = 200, .onClosed = [this] { onAllReset(); }}),
		KnownZ);
}

// --- Five memories

void GachaScene::execMultiGacha_Start()
{
	endTitle();
	// The closed event of these doors brings on the first memory.
	after(0.2f, [this] { add(create<GachaFusumaView>(this), DoorsZ, DoorsZ); });
}

// Behind the shut doors its guests sit down.
void GachaScene::execMultiGacha_DrawOneResult()
{
	stage_->onInitObjByGachaObjId(results_[resultIndex_].objId);
	// With five results the last is index 4. It gets its message whichever memory it is, and 0.5
	// seconds instead of 0.2 before the doors open.
	const bool isLast = resultIndex_ + 1 == results_.size();
	if(isLast)
	{
		CommonEffectCreator::createCE_CutInMessage(
			this, "特殊茶会発動", ScreenPlaces::getDialogCenter(), 0, black, {255, 200, 255}, SpecialZ);
		SoundProManager::sharedManager().playSe("Sounds/se/evt/se_ev_suzu_2.mp3", true);
	}
	after(isLast ? 0.5f : 0.2f, [this] { execMultiGacha_DrawOneResult_OpenFusuma(); });
}

void GachaScene::execMultiGacha_DrawOneResult_OpenFusuma()
{
	child<GachaFusumaView>(DoorsZ)->execOpenFusuma();
	after(0.5f, [this] { execGacha_DrawMemoryDetail(results_[resultIndex_].objId); });
}

void GachaScene::execMultiGacha_DrawOneResult_CutIn_Finish()
{
	if(resultIndex_ + 1 == results_.size())
		return after(0.3f, [this] { execMultiGacha_Finish(); });
	// The counter moves on at once, but the next guests are seated only after 0.8 seconds, which
	// gives the doors time to shut in front of them. After the last memory they are left open.
	child<GachaFusumaView>(DoorsZ)->execCloseFusuma();
	++resultIndex_;
	after(0.8f, [this] { execMultiGacha_DrawOneResult(); });
}

void GachaScene::execMultiGacha_Finish()
{
	SoundProManager::sharedManager().playSe(brightBell, true);
	// Only now has each memory been shown. A game closed earlier keeps the record, and the next
	// visit tells of it.
	GachaDraw::unseen.remove();
	add(create<GachaMultiResultListView>({.results = results_}, this), ResultListZ);
}
