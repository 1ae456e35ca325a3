/*
 * Reads the shipped tables through the game's own managers and checks that they fit together. A
 * card names its effect by a key, which has to lead to an attribute record, a text for the screens
 * and an animation. Characters have to lead to their cards, and combos to their members and back.
 * A failure here points to the content and not to the small rules that the other tests check with
 * their own tables.
 */
#include "BtEffectManager.h"
#include "CharaManager.h"
#include "KotodamaManager.h"
#include "ShippedContent.h"
#include "TagTeamManager.h"
#include "VantoGameData.h"

// The cards that the game ships with, read by the game's own managers.

namespace {
class CardContent : public testing::Test
{
protected:
	CardContent()
	{
		// The enemies' cards are loaded by a call of their own after the rest.
		manager_.initData();
		manager_.loadAllEnemyKtData();
	}

	// Whether a battle can carry it out and every screen can tell what it does.
	void expectWhole(const KOTODAMA_INFO& card) const
	{
		// The card's text is added to each failure below, since the checks themselves don't tell
		// which card they are about.
		SCOPED_TRACE(card.ktText);
		// The category and the effect type stay 0 when the key has no record in the attribute
		// list, or when its combination isn't known.
		EXPECT_NE(card.category, 0) << "no such effect: " << card.attrListKey;
		EXPECT_NE(card.effectType, 0);
		EXPECT_NE(manager_.getKtAttrMasterData(card.attr.attrId).attrId, 0) << card.attr.attrId;
		EXPECT_NE(manager_.parseKtAttrAsTextByKeyVal(card.attr, card.targetCode, 2), "");
		EXPECT_NE(manager_.parseKtAttrAsTextByKeyVal(card.attr, card.targetCode, 3), "");
		// The same key is looked up a second time, now for what the battle shows.
		const BT_EFT_INFO& effect = BtEffectManager::sharedManager().getBtEftInfo(card.attrListKey);
		EXPECT_NE(effect.eftId, 0) << card.attrListKey;
		EXPECT_NE(BtEffectManager::sharedManager().converSamIdToPrefix(effect.animId), "");
	}

	ShippedContent package_;
	KotodamaManager& manager_ = KotodamaManager::sharedManager();
};

TEST_F(CardContent, EveryCardIsWhole)
{
	EXPECT_GT(manager_.allKotodama().count(), 100);
	for(const auto& [id, card] : manager_.allKotodama())
	{
		expectWhole(card);
		EXPECT_NE(card.ownerCharaId, 0) << id;
		EXPECT_NE(card.faceFlags, 0u) << id;
		EXPECT_NE(manager_.getKotodamaDetailStrFromId(id, true), "") << id;
		// An enchant works on another card of the same turn, and a companion has none beside it.
		EXPECT_FALSE(CharaManager::isSubCharacter(card.ownerCharaId) && card.category == KOTODAMA_INFO::Enchant)
			<< id << ": a companion acts alone";
	}
	for(const auto& [id, card] : manager_.enemyKotodama())
		expectWhole(card);
	for(const auto& [id, card] : manager_.cheeringKotodama())
	{
		EXPECT_NE(manager_.getKotodamaDetailStrFromId(id, false), "") << id;
		EXPECT_NE(manager_.createCheeringKtAttrTex(id, 3, true), "") << id;
	}
}

TEST_F(CardContent, OneCheerRaisesTheRewardOfAVideo)
{
	constexpr int moreSpeedUps = 9;
	int cheers = 0;
	for(const auto& [id, card] : manager_.cheeringKotodama())
		cheers += card.attr.attrId == moreSpeedUps;
	EXPECT_EQ(cheers, 1) << "a second one would give nothing";
}

TEST_F(CardContent, EverybodyCarriesTwoCards)
{
	CharaManager::sharedManager().initData();
	for(int charaId = 1; charaId <= 19; ++charaId)
	{
		const CHARA_MASTER_BASE_INFO record = CharaManager::loadCharaDefaultParam(charaId, 0);
		// Finding the card isn't enough: a record with a wrong number could point to somebody
		// else's.
		for(const int ktId : {record.whiteKtId, record.blackKtId})
		{
			const KOTODAMA_INFO* card = KotodamaManager::getKotodamaInfoFromId(ktId);
			ASSERT_NE(card, nullptr) << charaId;
			EXPECT_EQ(card->ownerCharaId, charaId);
		}
	}
	for(const int worldLine : {0, 1, 2})
		for(const int helper : CharaManager::getAllSubCharaIds())
		{
			VantoGameData::setCurrentWorldLine(worldLine);
			// The helpers' cards may differ between world lines, so each of the three has to give
			// every helper at least one.
			EXPECT_FALSE(manager_.getCharaCachedKtId(helper).empty()) << helper << " in world line " << worldLine;
		}
}

TEST_F(CardContent, CombosOfEveryWorldLine)
{
	for(const int worldLine : {0, 1, 2})
	{
		VantoGameData::setCurrentWorldLine(worldLine);
		manager_.loadAllKtComboInfo();
		// Without its own, a pair never strikes with what it learns at a tea party.
		for(int team = 1; team <= TagTeamManager::teamCount; ++team)
			EXPECT_NE(manager_.getKtComboFromId(team), nullptr) << team;
		for(const KT_COMBO_INFO& combo : manager_.ktComboList())
			EXPECT_EQ(manager_.checkKtComboInfo(combo.memberCharaIds), combo.comboId) << combo.comboName;
	}
	EXPECT_NE(manager_.getSpComboFromId(101), nullptr);
}

TEST_F(CardContent, WhatBattlesAlwaysAskFor)
{
	// These are asked for by name instead of through a card, so checking the cards wouldn't notice
	// a missing one. The seal guard, for example, is a name that getDebuffGuardEftName returns.
	for(const char* name : {"ea_poison_damage", "1_heal_all", "1_sup_dfc_up", "1_sup_rejen", "sup_reel_guard_2",
			"sup_reel_guard_3", "sup_db_guard_seal", "sup_db_guard_blind", "sup_db_guard_poison"})
		EXPECT_NE(BtEffectManager::sharedManager().getBtEftInfo(name).eftId, 0) << name;
}
}
