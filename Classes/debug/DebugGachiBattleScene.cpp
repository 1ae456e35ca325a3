/*
 * Fights a battle described by a configuration file, with buttons to begin again, take another
 * file, mark another wave or hide parts of the screen. What was chosen is kept outside the scene,
 * because a choice takes effect through restart(), which changes to this same scene. There init()
 * reads the file, saves its party and stage, applies it and then opens the battle. Events that
 * aren't heard here go on to SceneWithBattle.
 */
#include "DebugGachiBattleScene.h"

#include "DebugBattleConfigListView.h"
#include "KotodamaManager.h"
#include "Qb_DeckBaseView.h"
#include "Qb_ReelView.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

namespace {
// The buttons lie over the battle, and the lists they open lie over the buttons.
constexpr int toolsZ = 100;
constexpr int listZ = 200;

// As long as the program runs.
struct
{
	std::string file = std::string(BattleConfig::standard);
	std::string title = "デフォルト";
	// The wave's place in battleNames().
	int battle = 0;
} chosen;
}

bool DebugGachiBattleScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	VantoGameData::setGameMoney(999999);
	KotodamaManager::sharedManager().initData();
	KotodamaManager::sharedManager().loadAllKtComboInfo();
	config_ = BattleConfig::read(chosen.file);
	QuestManager::saveDeckCharaIds(config_.party);
	QuestManager::sharedManager().quest.initQuestSaveData(config_.chapter, config_.stage);
	config_.apply();
	hold(sheetsOf(config_.party));
	parentScene()->tellDirector(rootEvents::lockUpperTab);
	SoundProManager::sharedManager().clearBgmFade();
	openBattle({.deck = config_.party, .chapterId = config_.chapter, .stageId = config_.stage});

	const auto button = [this](std::string_view text, Size size, Vec2 centre, OnPress onPress) {
		put({.view = ViewHelper::createDebugStringButton(text, std::move(onPress), 0, size),
			.centre = centre,
			.z = toolsZ});
	};
	button("Re", {50, 40}, {290, 62}, [this] { restart(); });
	button("Config変更", {100, 36}, {145, 20}, [this] { onConfig(); });
	button("Battle変更", {100, 36}, {260, 20}, [this] { onChangeBattle(); });
	button("Hide", {60, 36}, {50, 20}, [this] { onHide(); });
	const std::vector<std::string> names = battleNames();
	const size_t index = static_cast<size_t>(chosen.battle);
	// A file without waves has no name even at index 0, so the name is then left empty instead of
	// being read out of range.
	put({.text = chosen.title + "/" + chosen.file + "/" + (index < names.size() ? names[index] : "") + "/Lv" +
				 std::to_string(config_.level),
		.fontSize = 14,
		.centre = {160, ScreenPlaces::getScreenTop() - 10},
		.colour = {255, 255, 0},
		.z = toolsZ});
	return true;
}

std::vector<std::string> DebugGachiBattleScene::battleNames() const
{
	std::vector<std::string> names;
	// File 12 with pattern 3 becomes "12_3". The order of the waves is kept, so that a place in
	// this list is also a place among them.
	for(const ONE_BATTLE_LEVEL_IDX& wave : config_.battle.waves)
		names.push_back(std::to_string(wave.battleFileNo) + "_" + std::to_string(wave.patternNo));
	return names;
}

void DebugGachiBattleScene::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<DebugGachiBattleScene> events[] = {
		{QuestBattleView::enemyReady, &DebugGachiBattleScene::onEnemyReady},
		{QuestBattleView::escaped, &DebugGachiBattleScene::onBattleEscape},
		{DebugEventListView::selected, &DebugGachiBattleScene::onConfigChosen},
		{DebugBattleConfigListView::changed, &DebugGachiBattleScene::onBattleChanged},
	};
	// An event from the table above stops here; the base class doesn't get it as well.
	if(!hear(*this, events, event, data))
		SceneWithBattle::eventFromView(event, data);
}

void DebugGachiBattleScene::onEnemyReady()
{
	for(const int charaId : config_.party.members())
		battle()->execBattleDeckCharaAppear(charaId, 0.1f);
}

void DebugGachiBattleScene::onConfig()
{
	// So that the list marks the one in use.
	VantoGameData::saveEventInfoForCrossScene(NoEventCase, chosen.file, "");
	std::vector<DebugEventListView::Row> rows;
	for(const std::vector<std::string>& row : developerFiles::readRows("bt_config_idx.txt", 2))
		rows.push_back({row[0], row[1]});
	// The darkness is set to 128 of 255, so that the battle shows through behind the list.
	add(create<DebugEventListView>({.rows = rows}, this), listZ)->getBgLayer()->setOpacity(128);
}

void DebugGachiBattleScene::onConfigChosen(const DebugEventListView::Choice& choice)
{
	// The wave goes back to 0, since the old number counted the waves of the old file.
	chosen = {choice.path, choice.title, 0};
	restart();
}

void DebugGachiBattleScene::onChangeBattle()
{
	add(create<DebugBattleConfigListView>({.rows = battleNames(), .inUse = chosen.battle}, this), listZ);
}

// It is named and marked; the battle is always fought from its first wave on.
void DebugGachiBattleScene::onBattleChanged(int index)
{
	chosen.battle = index;
	restart();
}

// The reel and the windows of both sides, to see the enemies alone.
void DebugGachiBattleScene::onHide()
{
	// The button can be pressed while there is no battle to look through.
	if(!battle())
		return;
	// Looks at the battle's direct children only. Each one is switched by itself, so a second
	// press brings back what the first has hidden.
	for(const Ref<Node>& part : battle()->children())
		if(dynamic_cast<Qb_ReelView*>(part.get()) || dynamic_cast<Qb_DeckBaseLayer*>(part.get()))
			part->setVisible(!part->visible());
}

void DebugGachiBattleScene::restart()
{
	// No arguments are needed: chosen outlives the scene and tells the next init() what to open.
	parentScene()->changeSceneWithFade({.scene = SceneId::DebugGachiBattle});
}
