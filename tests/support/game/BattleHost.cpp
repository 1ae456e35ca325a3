/*
 * Lays a battle view over the running scene and takes the place of the quest that would answer it.
 * Opening hides what the scene already shows and adds the host under a fixed tag, by which it is
 * found again later. The host fills the shared running quest first and creates the view after
 * that. From then on the view's events drive it: they let the party appear, switch the music or
 * set the ending, which callers poll.
 */
#include "BattleHost.h"

#include "BaseScene.h"
#include "CharaManager.h"
#include "Qb_ReelView.h"
#include "QuestManager.h"
#include "SceneDirector.h"
#include "SoundProManager.h"
#include "VantoGameData.h"

#include <algorithm>
#include <array>

namespace {
constexpr int hostTag = 90001;

BaseScene* currentScene()
{
	const SceneDirector* director = SceneDirector::shared();
	return director ? director->currentScene() : nullptr;
}

std::string hitPoints(const Fighter& fighter)
{
	return std::to_string(fighter.hp) + "/" + std::to_string(fighter.maxHp);
}
}

BattleHost* BattleHost::current()
{
	const BaseScene* scene = currentScene();
	return scene ? scene->child<BattleHost>(hostTag) : nullptr;
}

BattleHost* BattleHost::open(const Options& options)
{
	BaseScene* scene = currentScene();
	if(!scene)
		return nullptr;
	// An earlier battle goes first, so the tag stays unique. The new host is added after the loop
	// that hides the others and so stays visible.
	scene->removeChild(hostTag);
	for(const Ref<Node>& below : scene->children())
		below->setVisible(false);
	return scene->add(create<BattleHost>(options), hostTag, hostTag);
}

bool BattleHost::init(const Options& options)
{
	// Nothing reaches the scene below.
	listenToTouches();
	party_ = options.party;
	RunningQuest& quest = QuestManager::sharedManager().quest;
	quest.battle = {.waves = options.waves};
	QuestBattleView::Options battle = options.battle;
	battle.deck = Party(party_);
	for(const int charaId : party_)
	{
		// The bond is changed before the character's quest state is set up, so a state that reads
		// the record finds the new level.
		if(options.level)
			CharaManager::sharedManager().changeForNow(
				charaId, [&](CHARA_MASTER_BASE_INFO& record) { record.loveLevel = options.level; });
		quest.initCharaQuestState(charaId);
	}
	battle_ = add(create<QuestBattleView>(battle, this));
	return true;
}

void BattleHost::eventFromView(std::string_view event, const Data& data)
{
	constexpr std::array<std::string_view, 5> endings = {QuestBattleView::finished, QuestBattleView::finishedAsHarunote,
		QuestBattleView::finishedAsDemo, QuestBattleView::lostDemo, QuestBattleView::escaped};
	// Each member gets 0.1 more than the one before: a party of five gets 0, 0.1, 0.2, 0.3 and
	// 0.4.
	if(event == QuestBattleView::enemyReady)
		for(size_t i = 0; i < party_.size(); ++i)
			battle_->execBattleDeckCharaAppear(party_[i], 0.1f * static_cast<float>(i));
	else if(event == QuestBattleView::playBgm)
		SoundProManager::sharedManager().playBGM(data.number());
	else if(event == QuestBattleView::stopBgm)
		SoundProManager::sharedManager().stopBGM();
	else if(std::find(endings.begin(), endings.end(), event) != endings.end())
	{
		ending_ = event;
		// A plain finish counts as won only if its data says so, a finish as Harunote in any case,
		// and the other three endings never.
		isWon_ = event == QuestBattleView::finishedAsHarunote || (event == QuestBattleView::finished && data.flag());
	}
}

std::vector<std::string> BattleHost::standing() const
{
	// The view's phase is the index, so these words must keep the order and number of its phases.
	constexpr std::array<std::string_view, 6> phases = {"gets ready", "the player stops the reel", "the party acts",
		"a target is to be chosen", "the enemies act", "over"};
	std::string now = "wave " + std::to_string(battle_->battleIndex() + 1) + ", turn " +
					  std::to_string(battle_->turnCount()) + ": " + std::string(phases[battle_->phase()]);
	if(const Qb_ReelView* reel = battle_->reel(); reel && battle_->phase() == QuestBattleView::StopsReel)
		now += ", stops left " + std::to_string(reel->stopsLeft());
	if(!ending_.empty())
		now = ending_ + (isWon_ ? ", won" : "");
	std::vector<std::string> lines = {now, "money " + std::to_string(VantoGameData::getGameMoney())};
	for(const auto& member : battle_->sides().party.fighters())
		lines.push_back(CharaManager::getCharaPrefixFromId(member->id) + " " + hitPoints(*member));
	for(const auto& fighter : battle_->sides().enemies.fighters())
	{
		// The cast is unchecked and relies on the enemies' side holding nothing but EnemyFighter.
		const auto& enemy = static_cast<const EnemyFighter&>(*fighter);
		lines.push_back(enemy.name + " " + hitPoints(enemy) + ", guards " + std::to_string(enemy.getWeekCount()) + "/" +
						std::to_string(enemy.guards.size()));
	}
	return lines;
}
