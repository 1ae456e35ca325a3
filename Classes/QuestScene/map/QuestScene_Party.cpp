/*
 * Keeps the party in step with the saved deck while a stage is played. The deck menu is opened
 * with those whom the stage allows; its changes show on the panel at once, and closing it sends
 * the saved deck through reLoadDeckCharas to the panel, party_ and the field. Companions met on
 * the way are saved first and then take the same path, and a dialog tells of them if they are new.
 */
#include "QuestScene.h"

#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "QuestBottomDeckView.h"
#include "QuestFieldView.h"
#include "QuestManager.h"
#include "QuestMenu_CharaReJoin.h"
#include "QuestMenu_Config.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "VantoUtil.h"

namespace {
enum Z
{
	MenuZ = 5,
	BurstZ = 11,
	NewsZ = 13,
};
}

void QuestScene::onDeckButton_Config()
{
	// Holds record owners and not the ids offered, so that two ids with one owner give a single
	// entry.
	std::vector<int> members;
	const auto offer = [&](const std::vector<int>& charaIds) {
		for(const int charaId : charaIds)
			if(VantoUtil::findVectorInt(CharaManager::recordOwner(charaId), members) < 0)
				members.push_back(CharaManager::recordOwner(charaId));
	};
	// Before the stage is cleared, a fixed party narrows the choice to its own members. Companions
	// are offered in either case.
	const bool isFree = stage_.isCleared || stage_.fixedPartyCharaIds.empty();
	// A stage may name more than find a place.
	offer(isFree ? CharaManager::getValidGameCharaList() : stage_.fixedPartyCharaIds);
	offer(stage_.companionCharaIds);
	add(create<QuestMenu_Config>({.validMember = members}, this), MenuZ);
	SoundProManager::sharedManager().playButtonSE(11);
}

void QuestScene::onCloseQuestMenu()
{
	SoundProManager::sharedManager().playCommonButtonCancelSE(true);
	reLoadDeckCharas(QuestManager::getDeckCharaIds(false));
}

void QuestScene::onDeckMemberAdd(int charaId)
{
	onDeckMemberChanged(charaId, true);
}

void QuestScene::onDeckMemberRemove(int charaId)
{
	onDeckMemberChanged(charaId, false);
}

void QuestScene::onDeckMemberChanged(int charaId, bool isAdded)
{
	// The panel answers with the place that changed, and the burst is drawn there. party_ and the
	// field stay as they are until reLoadDeckCharas.
	const Vec2 place = panel_->onDeckMemberChanged(charaId, isAdded);
	CommonEffectCreator::createCE_HugeParticle_Rect(
		this, place, 1, {0.5f, 0.5f}, CharaManager::getCharaPersonalColor(charaId, 0), 0)
		->setZ(BurstZ);
}

void QuestScene::onDeckFormationChanged()
{
	panel_->initCharaDeck(QuestManager::getDeckCharaIds(false));
}

void QuestScene::reLoadDeckCharas(const Party& party)
{
	// Drawn even for an unchanged party; only the sheets and the field are spared the work.
	panel_->initCharaDeck(party);
	if(party == party_)
		return;
	hold(sheetsOf(party));
	party_ = party;
	field_->setDeckCharaIds(party_);
}

// True means that the character was not in the party yet, even if add then finds no place. In that
// case the companion can still be chosen in the deck menu.
bool QuestScene::onNewCharaJoin(int charaId)
{
	if(party_.contains(charaId))
		return false;
	if(VantoUtil::findVectorInt(charaId, stage_.companionCharaIds) < 0)
		stage_.companionCharaIds.push_back(charaId);
	// A copy, because reLoadDeckCharas compares with party_: if party_ were changed here, it would
	// return early and the field would never get the newcomer.
	Party party = party_;
	if(party.add(charaId))
	{
		QuestManager::saveDeckCharaIds(party);
		onDeckMemberChanged(charaId, true);
		reLoadDeckCharas(party);
	}
	return true;
}

void QuestScene::onCharaCompany(int charaId)
{
	if(onNewCharaJoin(charaId))
		announceCompanions(CharaManager::getCharaZulName(charaId, false) + "のゾルム「" +
							   CharaManager::getCharaNameFromId(charaId) + "」が\n　同行する事になりました。",
			charaId);
}

void QuestScene::onCharaCompanyMulti(const std::vector<int>& charaIds)
{
	// The first newcomer gives the dialog its name and face. The join stands first in the
	// condition, so those after that one join too. With 5 already there, {5, 7, 9} adds 7 and 9
	// and names 7.
	int first = 0;
	for(const int charaId : charaIds)
		if(onNewCharaJoin(charaId) && !first)
			first = charaId;
	if(first)
		announceCompanions(CharaManager::getCharaNameFromId(first) + "達が\n　同行する事になりました。", first);
}

// Joins in silence, without the dialog of the other two.
void QuestScene::onCharaCompanyFromContinue(int charaId)
{
	onNewCharaJoin(charaId);
}

void QuestScene::announceCompanions(const std::string& text, int charaId)
{
	add(create<SimpleDialogView>(
			QuestMenu_CharaReJoin::withHint(charaId, {.height = 90, .headline = {text, 0, 0.7f}, .delay = 0.5f})),
		NewsZ);
	SoundProManager::sharedManager().playButtonSE(10);
}
