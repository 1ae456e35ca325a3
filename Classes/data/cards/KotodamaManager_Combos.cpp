/*
 * Finds the joint attacks that a group of characters forms, adds up what obtained cheering cards
 * raise, and keeps the rest counts of the special joint attacks. Table rows become records once
 * read, and the lookups then search those lists by id or by a sorted member key. Rest counts live
 * in restTimes_: initSpComboTimer fills it from the saved texts, addSpComboTimer moves it on in
 * memory, and a later saveSpComboTimer is needed to keep that change.
 */
#include "CharaManager.h"
#include "KotodamaManager.h"
#include "MasterTable.h"
#include "Saved.h"
#include "TagTeamManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <set>

// Joint attacks, and the cheering cards that strengthen everyone.

namespace {
// Each entry is "id_count", such as "3_2" for attack 3 at count 2.
const Saved<std::vector<std::string>> savedRest("CMTI");
constexpr int longestRest = 3;

// Takes its own copy so that sorting leaves the caller's order alone. Ids are sorted as numbers
// before they become text, so {10, 2} and {2, 10} both give "2+10".
std::string keyOf(std::vector<int> charaIds)
{
	std::sort(charaIds.begin(), charaIds.end());
	return VantoUtil::joinArray(VantoUtil::toTexts(charaIds), "+");
}

// The first twin forms these pairs only when the second one is there.
bool needsBothTwins(int charaId, int otherId)
{
	constexpr std::array partners = {1, 3, 5, 7, 8};
	// The partner is whoever stands beside the twin. It stays 0 when neither is the twin, and 0 is
	// not in the list, so such pairs pass freely.
	const int partner = charaId == CharaManager::twin ? otherId : otherId == CharaManager::twin ? charaId : 0;
	return std::find(partners.begin(), partners.end(), partner) != partners.end();
}
}

std::vector<KT_COMBO_INFO> KotodamaManager::readCombos()
{
	std::vector<KT_COMBO_INFO> combos;
	const std::string_view path = VantoGameData::getCurrentWorldLine() == WorldLine::Heian
									  ? "csv_data/combo_kt_master_v2.vobin"
									  : "csv_data/combo_kt_master.vobin";
	for(const MasterRow& row : MasterTable(path))
	{
		KT_COMBO_INFO& combo = combos.emplace_back();
		combo.comboId = row.number(0);
		combo.comboName = row.text(1);
		combo.nameBreakPos = row.number(2);
		combo.talkKey = row.text(3);
		// A prefix that nobody has enters as 0 and still counts as a member.
		for(const std::string& prefix : row.texts(4))
			combo.memberCharaIds.push_back(CharaManager::getCharaIdFromPrefix(prefix));
		combo.memberKey = keyOf(combo.memberCharaIds);
		combo.extraText = row.text(5);
		combo.effect = readComboEffect(row.text(6), false);
	}
	return combos;
}

const KT_COMBO_INFO* KotodamaManager::getKtComboFromId(int comboId) const
{
	return firstOf(*combos_, [=](const KT_COMBO_INFO& combo) { return combo.comboId == comboId; });
}

// Gives the ids in table order. For {5, 10, 2} the pair keys are "5+10", "2+5" and "2+10"; while
// the second twin has not joined, "5+10" is left out.
std::vector<int> KotodamaManager::calcComboFromCharaIds(const std::vector<int>& charaIds) const
{
	const bool hasBothTwins = CharaManager::isJoinedChara(CharaManager::secondTwin);
	std::set<std::string> pairs;
	for(size_t i = 0; i < charaIds.size(); ++i)
		for(size_t j = i + 1; j < charaIds.size(); ++j)
			if(charaIds[i] != charaIds[j] && (hasBothTwins || !needsBothTwins(charaIds[i], charaIds[j])))
				pairs.insert(keyOf({charaIds[i], charaIds[j]}));

	std::vector<int> formed;
	for(const KT_COMBO_INFO& combo : *combos_)
	{
		const std::vector<int>& members = combo.memberCharaIds;
		// Pairs go through the key set, which has the twins' rule applied already. Larger groups
		// are checked member by member, without that rule.
		const bool isFormed = members.size() == 2 ? pairs.contains(combo.memberKey)
												  : std::all_of(members.begin(), members.end(), [&](int id) {
														return VantoUtil::findVectorInt(id, charaIds) >= 0;
													});
		if(isFormed)
			formed.push_back(combo.comboId);
	}
	return formed;
}

// Wants exactly these members: {1, 2, 3} does not find the pair 1+2, unlike in
// calcComboFromCharaIds. Answers 0 when nothing fits.
int KotodamaManager::checkKtComboInfo(std::vector<int> charaIds) const
{
	// Counted before the list is moved into keyOf, since its size can't be relied on afterwards.
	const size_t count = charaIds.size();
	const std::string key = keyOf(std::move(charaIds));
	const KT_COMBO_INFO* combo = firstOf(
		*combos_, [&](const KT_COMBO_INFO& row) { return row.memberCharaIds.size() == count && row.memberKey == key; });
	return combo ? combo->comboId : 0;
}

MasterMap<CH_KT_ATTR_MASTER> KotodamaManager::readCheeringAttributes()
{
	MasterMap<CH_KT_ATTR_MASTER> attributes;
	for(const MasterRow& row : MasterTable("csv_data/cheering_attr_master.vobin"))
		attributes.put(row.number(0),
			{row.number(0), row.text(1), row.text(2), row.text(4), row.number(3), row.text(5), row.text(6)});
	return attributes;
}

const KOTODAMA_INFO& KotodamaManager::getCheeringKtInfoFromId(int ktId)
{
	return (*sharedManager().cheering_)[ktId];
}

std::map<int, int> KotodamaManager::sumCheeringPower()
{
	std::map<int, int> powers;
	// A card without a value counts as 1: obtained cards with values 5 and 0 for the same
	// attribute add up to 6.
	for(const auto& [id, card] : *sharedManager().cheering_)
		if(card.isObtained)
			powers[card.attr.attrId] += card.attr.attrValue ? card.attr.attrValue : 1;
	return powers;
}

int KotodamaManager::getChKtPower(int chAttrId)
{
	const std::map<int, int>& powers = *sharedManager().cheeringPower_;
	return valueOf(powers, chAttrId);
}

bool KotodamaManager::checkCheeringSkillIsWork(const KT_ATTR_KEY_VAL& attribute)
{
	const int category = getKtAttrSmallCategory(attribute.attrId);
	return category == KT_ATTR_MASTER::Attack || category == KT_ATTR_MASTER::Heal;
}

std::vector<GC_COMBO_INFO> KotodamaManager::readSpecialCombos()
{
	std::vector<GC_COMBO_INFO> combos;
	for(const MasterRow& row : MasterTable("csv_data/gc_combo_master.vobin"))
		combos.push_back({row.number(0), row.text(1), row.number(3), row.number(4), row.number(5),
			readComboEffect(row.text(6), true)});
	return combos;
}

const GC_COMBO_INFO* KotodamaManager::getSpComboFromId(int spComboId) const
{
	return firstOf(*specialCombos_, [=](const GC_COMBO_INFO& combo) { return combo.spComboId == spComboId; });
}

std::string KotodamaManager::createSpComboStr(int percent, const KT_ATTR_KEY_VAL& effect, bool twoLines) const
{
	char times[32];
	// The percentage becomes a factor with one decimal, so 150 reads "1.5倍と". The effect follows
	// in its one-line form, and target code 0 adds no target words.
	std::snprintf(times, sizeof(times), "%2.1f倍と", percent * 0.01);
	return times + std::string(twoLines ? "\n　" : "") + parseKtAttrAsTextByKeyVal(effect, 0, 2);
}

void KotodamaManager::initSpComboTimer()
{
	// Emptied first, so counts that were not saved are dropped. Entries without "_" are skipped,
	// and "3_7" is held down to a count of 3.
	restTimes_.clear();
	for(const std::string& entry : savedRest.get())
		if(const auto parts = VantoUtil::splitString(entry, "_"); parts.size() > 1)
			restTimes_[VantoUtil::toInt(parts[0])] = std::clamp(VantoUtil::toInt(parts[1]), 0, longestRest);
}

// A count of 0 means ready, which is how getValidSpComboIdFromTag reads it.
int KotodamaManager::getSpComboTimer(int spComboId) const
{
	return valueOf(restTimes_, spComboId);
}

void KotodamaManager::addSpComboTimer()
{
	// Used now it reads 1; ready again at the third chance after that.
	for(auto& [id, time] : restTimes_)
		if(time)
			time = time < longestRest ? time + 1 : 0;
}

void KotodamaManager::saveSpComboTimer() const
{
	std::vector<std::string> entries;
	for(const auto& [id, time] : restTimes_)
		entries.push_back(std::to_string(id) + "_" + std::to_string(time));
	savedRest = entries;
}

void KotodamaManager::clearSpComboTimer()
{
	// Saving the emptied map also clears the stored entries, so the next initSpComboTimer finds
	// none.
	restTimes_.clear();
	saveSpComboTimer();
}

// The first ready attack in the tag team's list wins; 0 means that all are resting or none is
// learnt.
int KotodamaManager::getValidSpComboIdFromTag(int charaId, int otherId) const
{
	for(const int combo : TagTeamManager::getTagTeamObtainSpComboList(TagTeamManager::getTagTeamId(charaId, otherId)))
		if(!getSpComboTimer(combo))
			return combo;
	return 0;
}
