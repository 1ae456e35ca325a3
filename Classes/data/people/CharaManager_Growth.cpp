/*
 * Keeps each character's record in baseInfo_ and carries its growth between tables, save and
 * battle. initData must run first: it fills the cache for the main characters from save and
 * default table together, for the others from the table alone. Later changes pass through
 * changeForNow or change, which work out the level's numbers again when the level moved. Battle
 * strength is computed from the record at each request. Joining and kizuna power-ups are bits
 * under save keys of their own, outside the record.
 */
#include "CharaManager.h"
#include "CharaStats.h"
#include "GameDebugManager.h"
#include "KotodamaManager.h"
#include "MasterTable.h"
#include "SavedBits.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"

#include <algorithm>
#include <array>

// What the characters have become: records, levels, bonuses, and who has joined.

namespace {
// Who has joined, by world line. In the last one everybody is there.
constexpr std::array<std::string_view, 2> joinKeys = {"SAVED_KEY_CHARA_JOIN_FLAG", "SAVED_KEY_CHARA_JOIN_FLAG_WL_2"};

// The index isn't checked here, so both callers test the world line first.
SavedBits joinedIn(int worldLine)
{
	return SavedBits(Saved<int>(joinKeys[static_cast<size_t>(worldLine)]));
}

// Kept under the record's owner, so twins share one set of bits.
Saved<int> kizunaBitsOf(int charaId)
{
	return SavedFamily<int>("SAVED_KEY_CHARA_KIZUNA_POWER_UP_FLAG")[CharaManager::recordOwner(charaId)];
}

// A save may come from anywhere; more than this no game gives.
constexpr int largestBonus = 999999;
constexpr int largestLevel = 999;
constexpr int largestExp = 99999999;

const SavedFamily<Params> savedRecords("SAVED_KEY_CHARA_BASE_INFO");

using enum CharaManager::Stat;

// What one level of power-up adds.
struct KizunaPowerUp
{
	// The default, no stat and amount 0, changes nothing when it is applied.
	int stat = NoStat;
	int amount = 0;
};

constexpr std::array<KizunaPowerUp, 9> kizunaPowerUps = {{{Attack, 2}, {Attack, 3}, {Attack, 4}, {Defence, 2},
	{Defence, 3}, {Defence, 4}, {HitPoints, 5}, {HitPoints, 8}, {HitPoints, 10}}};
}

// The default must be in the save before initCharaLvAndParamForInsurance reads it back.
void CharaManager::initData()
{
	for(int charaId = 1; charaId <= mainCharacters; ++charaId)
	{
		// Without this a new game would start without the table's level and cards, since the step
		// below takes just the three defParams from the table.
		if(!savedRecords[charaId].exists())
			saveCharaBaseInfo(loadCharaDefaultParam(charaId, 0));
		initCharaLvAndParamForInsurance(charaId);
	}
	// These are built from the default table at each call, and their saved records aren't read.
	for(const int charaId : getAllSubCharaIds())
		initSubCharaDefParam(charaId, 0);
	for(const int charaId : {1, 2, 3})
		joinNewChara(charaId, 0);
}

const CHARA_MASTER_BASE_INFO& CharaManager::getCharaBaseInfo(int charaId) const
{
	return valueOf(baseInfo_, recordOwner(charaId));
}

// Changes the cached record and leaves the save alone. The level's numbers are worked out again
// only if the growth moved loveLevel, so a growth need not set them itself.
void CharaManager::changeForNow(int charaId, const Growth& growth)
{
	CHARA_MASTER_BASE_INFO& record = baseInfo_[recordOwner(charaId)];
	// Copied before the growth runs, because the reference shows the new level afterwards.
	const int level = record.loveLevel;
	growth(record);
	if(record.loveLevel != level)
		updateCharaLvParam(charaId);
}

// Saves after changeForNow, and writes the owner's whole record, not just the field that changed.
void CharaManager::change(int charaId, const Growth& growth)
{
	changeForNow(charaId, growth);
	saveCharaBaseInfo(getCharaBaseInfo(charaId));
}

// Looks under the id itself, not its owner's. The cards are read and set this way, so each twin
// has its own cards though they share the growth.
CHARA_MASTER_BASE_INFO CharaManager::getScalarCharaBaseInfo(int charaId) const
{
	return valueOf(baseInfo_, charaId);
}

void CharaManager::saveCharaBaseInfo(const CHARA_MASTER_BASE_INFO& record)
{
	// Nobody's record has no place in the save.
	if(!record.charaId)
		return;
	// defParam1 to 3 are left out too: they are read from the default table again at the start.
	savedRecords[record.charaId] = Params{
		{"charaId", record.charaId},
		{"add_Hp", record.add_Hp},
		{"add_Atk", record.add_Atk},
		{"add_Dfc", record.add_Dfc},
		{"loveExp", record.loveExp},
		{"loveLevel", record.loveLevel},
		{"whiteKtId", record.whiteKtId},
		{"blackKtId", record.blackKtId},
		{"abilityStr", record.abilityStr},
	};
}

// Gives only what the save holds. The level's numbers and the defParams are still 0, and
// initCharaLvAndParamForInsurance fills them in.
CHARA_MASTER_BASE_INFO CharaManager::getSavedCharaBaseInfo(int charaId)
{
	const Params saved = savedRecords[charaId];
	// Brings a number into its range: a saved loveLevel of 5000 becomes 999, one of -3 becomes 0.
	const auto number = [&](std::string_view name, int smallest, int largest) {
		return std::clamp(valueOf(saved, name).number(), smallest, largest);
	};
	CHARA_MASTER_BASE_INFO record;
	record.charaId = valueOf(saved, "charaId").number();
	record.add_Hp = number("add_Hp", -largestBonus, largestBonus);
	record.add_Atk = number("add_Atk", -largestBonus, largestBonus);
	record.add_Dfc = number("add_Dfc", -largestBonus, largestBonus);
	record.loveExp = number("loveExp", 0, largestExp);
	record.loveLevel = number("loveLevel", 0, largestLevel);
	record.whiteKtId = valueOf(saved, "whiteKtId").number();
	record.blackKtId = valueOf(saved, "blackKtId").number();
	record.abilityStr = valueOf(saved, "abilityStr").text();
	return record;
}

int CharaManager::getSingleCharaBaseIntInfo(int charaId, int key)
{
	return valueOf(savedRecords[charaId].get(), std::to_string(key)).number();
}

// Reads the first row of the character's table. Variant 0 has no number in the file name, variant
// 2 ends in "_dst2.vobin".
CHARA_MASTER_BASE_INFO CharaManager::loadCharaDefaultParam(int charaId, int variant)
{
	CHARA_MASTER_BASE_INFO record;
	record.charaId = charaId;
	const std::string path = "csv_data/def_st/" + getCharaPrefixFromId(charaId) + "_dst" +
							 (variant ? std::to_string(variant) : "") + ".vobin";
	const MasterTable table(path);
	// Without rows the record has its id and zeros for the rest.
	if(!table.count())
		return record;
	const MasterRow& row = table[0];
	record.loveLevel = row.number(0);
	record.defParam1 = row.number(1);
	record.defParam2 = row.number(2);
	record.defParam3 = row.number(3);
	record.whiteKtId = row.number(4);
	record.blackKtId = row.number(5);
	return record;
}

// Replaces the whole record, so bonuses and experience that were only in memory are gone.
void CharaManager::initSubCharaDefParam(int charaId, int variant)
{
	baseInfo_[charaId] = loadCharaDefaultParam(charaId, variant);
	updateCharaLvParam(charaId);
}

// Joins two sources: growth and cards come from the save, the defParams from the default table.
// The level's numbers then follow from the saved level.
void CharaManager::initCharaLvAndParamForInsurance(int charaId)
{
	const CHARA_MASTER_BASE_INFO start = loadCharaDefaultParam(charaId, 0);
	CHARA_MASTER_BASE_INFO record = getSavedCharaBaseInfo(charaId);
	// A saved record might lack its id, and saveCharaBaseInfo drops a record whose id is 0.
	record.charaId = charaId;
	record.defParam1 = start.defParam1;
	record.defParam2 = start.defParam2;
	record.defParam3 = start.defParam3;
	// Has to be in the cache before updateCharaLvParam, which works on the cached record.
	baseInfo_[charaId] = std::move(record);
	updateCharaLvParam(charaId);
}

CHARA_LV_PARAM CharaManager::loadCharaLvParam(int charaId, int level)
{
	const MasterTable table("csv_data/chlvst.vobin");
	// A level beyond the table is as strong as the nearest one that it has.
	const auto distance = [level](const MasterRow& row) { return std::abs(int64_t{row.number(0)} - level); };
	// If the table ended at level 50, level 999 would take row 50. Of two rows equally near, the
	// earlier one wins.
	const auto row = std::min_element(table.begin(), table.end(),
		[&](const MasterRow& one, const MasterRow& other) { return distance(one) < distance(other); });
	if(row == table.end())
		return {};
	// The level passed on is the row's, not the one asked for, and adjustLvParamForChara picks its
	// band by it.
	return adjustLvParamForChara({.level = row->number(0),
									 .nextLvExp = row->number(4),
									 .hp = row->number(1),
									 .atk = row->number(2),
									 .dfc = row->number(3)},
		charaId);
}

// Overwrites only what follows from the level. The add_ bonuses stay apart, so they survive each
// level change.
void CharaManager::updateCharaLvParam(int charaId)
{
	CHARA_MASTER_BASE_INFO& record = baseInfo_[recordOwner(charaId)];
	const CHARA_LV_PARAM param = loadCharaLvParam(charaId, record.loveLevel);
	record.lvHp = param.hp;
	record.lvAtk = param.atk;
	record.lvDfc = param.dfc;
	record.nextLvExp = param.nextLvExp;
}

// Fixed numbers for the main characters, not taken from the level table; others get an empty map.
std::map<int, int> CharaManager::getCharaOneLvUpStatus(int charaId)
{
	const int owner = recordOwner(charaId);
	return owner >= 1 && owner <= mainCharacters ? std::map<int, int>{{HitPoints, 10}, {Attack, 3}, {Defence, 2}}
												 : std::map<int, int>();
}

// Nothing is cached, so a change to level, bonus, food or cheering cards counts at the next call.
BATTLE_TRI_INFO CharaManager::getCharaTriInfo(int charaId) const
{
	constexpr BATTLE_TRI_INFO strongest = {100, 9999, 9999};
	if(GameDebugManager::sharedManager().strongestMode)
		return strongest;
	return calcCharaTriInfo(getCharaBaseInfo(charaId), getCharaFoodPowerInfo(charaId),
		{.hp = KotodamaManager::getChKtPower(1), .dfc = KotodamaManager::getChKtPower(2)});
}

// Adds to what is there, so repeated calls pile up. This call doesn't save, and building the
// record again from the save drops the bonus.
void CharaManager::addCharaTempTriParam(int charaId, const BATTLE_TRI_INFO& bonus)
{
	changeForNow(charaId, [&](CHARA_MASTER_BASE_INFO& record) {
		record.add_Hp += bonus.hp;
		record.add_Atk += bonus.atk;
		record.add_Dfc += bonus.dfc;
	});
}

// The amount goes to the one stat that matches. With NoStat or an unknown stat nothing is added,
// though the record is still saved.
void CharaManager::execCharaBaseParamPowerUp(int charaId, int stat, int amount)
{
	change(charaId, [=](CHARA_MASTER_BASE_INFO& record) {
		record.add_Hp += stat == HitPoints ? amount : 0;
		record.add_Atk += stat == Attack ? amount : 0;
		record.add_Dfc += stat == Defence ? amount : 0;
	});
}

// Ratings count from 1, so 3 gives "○"; anything outside 1 to 4 gives an empty text.
std::string CharaManager::converDfcValueToJp(int rating)
{
	constexpr std::array<const char*, 4> marks = {"☓", "△", "○", "◎"};
	return rating >= 1 && rating <= std::ssize(marks) ? marks[static_cast<size_t>(rating) - 1] : "";
}

std::map<int, int> CharaManager::getCharaFoodPowerInfo(int charaId) const
{
	return VantoGameData::parseCSV_StringHash(getCharaBaseInfo(charaId).abilityStr);
}

// Replaces all food powers: {1: 10, 21: 5} is stored as "1_10+21_5", and an empty map clears them.
void CharaManager::setCharaFoodPowerInfo(int charaId, const std::map<int, int>& powers)
{
	std::string text;
	for(const auto& [kind, percent] : powers)
		text += (text.empty() ? "" : "+") + std::to_string(kind) + "_" + std::to_string(percent);
	// The text may be moved out because changeForNow calls the growth just once.
	change(charaId, [&](CHARA_MASTER_BASE_INFO& record) { record.abilityStr = std::move(text); });
}

std::pair<int, int> CharaManager::getCharaKotodamaInfo(int charaId) const
{
	const CHARA_MASTER_BASE_INFO record = getScalarCharaBaseInfo(charaId);
	return {record.whiteKtId, record.blackKtId};
}

// Without save the card is changed in memory only.
void CharaManager::setCharaKotodamaInfo(int charaId, int ktId, bool isWhite, bool save)
{
	CHARA_MASTER_BASE_INFO& record = baseInfo_[charaId];
	(isWhite ? record.whiteKtId : record.blackKtId) = ktId;
	if(save)
		saveCharaBaseInfo(record);
}

bool CharaManager::isJoinedChara(int charaId)
{
	const int worldLine = VantoGameData::getCurrentWorldLine();
	// Has to come before joinedIn, since this world line has no key in joinKeys.
	if(worldLine == WorldLine::Shino)
		return (charaId >= 1 && charaId <= mainCharacters) || charaId == secondTwin;
	// An unknown world line has nobody, and must not reach the array either.
	if(worldLine < 0 || worldLine >= WorldLine::count)
		return false;
	return joinedIn(worldLine).has(charaId);
}

// Goes up by id, which getValidDefaultCharaId relies on to find the lowest one.
std::vector<int> CharaManager::getValidGameCharaList()
{
	std::vector<int> joined;
	for(int charaId = 1; charaId <= mainCharacters; ++charaId)
		if(isJoinedChara(charaId))
			joined.push_back(charaId);
	return joined;
}

// Group 1 means ids 1 to 6, group 2 those from 7 on, any other number all main characters. With 3
// and 8 joined, group 2 gives 8. When nobody fits the answer is 1, joined or not.
int CharaManager::getValidDefaultCharaId(int group)
{
	const int first = group == 2 ? 7 : 1;
	const int last = group == 1 ? 6 : mainCharacters;
	for(const int charaId : getValidGameCharaList())
		if(charaId >= first && charaId <= last)
			return charaId;
	return 1;
}

// -1 stands for the current world line. In Shino nothing is stored, as isJoinedChara doesn't look
// at flags there.
void CharaManager::joinNewChara(int charaId, int worldLine)
{
	if(worldLine == -1)
		worldLine = VantoGameData::getCurrentWorldLine();
	if(worldLine >= 0 && worldLine < WorldLine::Shino)
		joinedIn(worldLine).add(charaId);
}

// The flags go by the id itself, not the record's owner, so 10 and 20 each need their own.
void CharaManager::execInitVer2DefaultChara()
{
	VantoDBUtil::together([] {
		for(const int charaId : {10, 11, 12, 20})
			joinNewChara(charaId, 1);
	});
}

int CharaManager::getCharaKizunaPowerUpFlag(int charaId)
{
	return kizunaBitsOf(charaId);
}

bool CharaManager::isCharaKizunaPowerUpFlag(int charaId, int powerUp)
{
	return SavedBits(kizunaBitsOf(charaId)).has(powerUp);
}

// Replaces all bits at once, where addCharaKizunaPowerUpFlag adds one power-up.
void CharaManager::setCharaKizunaPowerUpFlag(int charaId, int bits)
{
	kizunaBitsOf(charaId).set(bits);
}

void CharaManager::addCharaKizunaPowerUpFlag(int charaId, int powerUp)
{
	SavedBits(kizunaBitsOf(charaId)).add(powerUp);
}

// Kinds count from 1: kind 4 is entry 3, which adds 2 to Defence. Kinds outside 1 to 9 add
// nothing. The flag isn't touched here and a second call adds the amount again, so the caller has
// to check and set it.
void CharaManager::execKizunaPowerUp(int charaId, int kind)
{
	const bool isKnown = kind >= 1 && kind <= std::ssize(kizunaPowerUps);
	const KizunaPowerUp powerUp = isKnown ? kizunaPowerUps[static_cast<size_t>(kind) - 1] : KizunaPowerUp();
	execCharaBaseParamPowerUp(charaId, powerUp.stat, powerUp.amount);
}

// Four levels from each row of the record's owner, joined in the table's order.
std::vector<int> CharaManager::getCharaLvUnlockStoryInfo(int charaId)
{
	std::vector<int> levels;
	for(const MasterRow& row : MasterTable("csv_data/kstory_unlock_data.vobin"))
		if(row.number(0) == recordOwner(charaId))
			for(int column = 1; column <= 4; ++column)
				levels.push_back(row.number(column));
	return levels;
}
