/*
 * Draws memories at random, and keeps the record of which ones the player has, the two stocks that
 * draws cost and the free draws already used. readMemories joins the master table with the saved
 * states, and the methods that draw or count work on memories_, so setGachaState has to update
 * both the save and that map. currentGachaType chooses which memories calcGachaObjId and the two
 * completeness checks look at. Drawing only returns an id: paying and recording the memory are
 * separate calls.
 */
#include "GachaManager.h"

#include "GameDebugManager.h"
#include "MasterTable.h"
#include "QuestManager.h"
#include "Random.h"
#include "Saved.h"
#include "TagTeamManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <algorithm>
#include <array>
#include <set>

namespace {
// The columns of the table.
struct MemoryCell
{
	enum
	{
		Id,
		Key,
		Title,
		IsRare,
		Combos,
		CheerCard,
		PhotoPlace,
		Scene,
		Lock,
		Type
	};
};

// Compared with a draw from 0 to 99, so 12 of the 100 values give a rare one.
constexpr int rarePercent = 12;
// There were no more memories once, and whoever had these was promised every free party.
constexpr int onceAll = 18;
const Saved<int> savedPower("GAST");
const Saved<int> savedTeaGrounds("TSST");
const SavedFamily<int> savedMemories("GCOBJ");
const SavedFamily<int> usedFreeTerms("MKFRGCS");

struct FreeTerm
{
	int id = 0;
	int kind = 0;
	int threshold = 0;
	std::string_view text;
};

// The threshold is what countForFreeTerm has to reach for the kind in the same row. The number is
// repeated in the text, so both must be changed together.
constexpr std::array freeTerms = {
	FreeTerm{7, FREE_INYO_TERM_INFO::Memories, 2, "通常茶会の追憶の欠片を\n２個以上集めている。"},
	FreeTerm{8, FREE_INYO_TERM_INFO::Memories, 5, "通常茶会の追憶の欠片を\n５個以上集めている。"},
	FreeTerm{9, FREE_INYO_TERM_INFO::Memories, 10, "通常茶会の追憶の欠片を\n１０個以上集めている。"},
	FreeTerm{10, FREE_INYO_TERM_INFO::Memories, 30, "通常茶会の追憶の欠片を\n３０個以上集めている。"},
	FreeTerm{11, FREE_INYO_TERM_INFO::CircleLevel, 2, "第三部にて錬成陣を\nLv２以上に強化している。"},
	FreeTerm{12, FREE_INYO_TERM_INFO::LeakLevel, 3, "第三部にて霊漏を\nLv３以上に強化している。"},
};

struct Greetings
{
	int charaId = 0;
	std::array<std::string_view, 3> lines;
};

constexpr std::array greetings = {
	Greetings{1, {"お菓子は何かな？", "小腹が減ったね", "お菓子だ♪"}},
	Greetings{2, {"茶くれよ", "菓子はあるか？", "小腹が減ったな"}},
	Greetings{3, {"茶が入ったか", "美味そうだな…", "いい匂いがする…"}},
	Greetings{4, {"いい匂い…", "甘い香りが…", "お菓子ですね♪"}},
	Greetings{5, {"お菓子は何かな？", "あまいもの〜♪", "小腹が減ったね♪"}},
	Greetings{6, {"ハラ減ったっす", "なんかあります？", "甘い匂いが…"}},
	Greetings{7, {"美味そうだな♪", "ハラ減ったぜ", "おやつくれよ♪"}},
	Greetings{8, {"スイーツ大好き♪", "おやつは何かな？", "食べたいなぁ♪"}},
	Greetings{9, {"お茶だー♪", "いい匂いだね♪", "おやつ欲しい！"}},
	Greetings{10, {"食べたいな…", "甘い香りが…", "おやつだね♪"}},
	Greetings{11, {"小腹が空いた…", "甘い香りが…", "美味そうだな…"}},
	Greetings{12, {"美味そうだな♪", "お茶の時間か♪", "良い香りだな"}},
	Greetings{20, {"おやつだね♪", "いい匂い〜", "おやつの時間だ♪"}},
};
}

GachaManager& GachaManager::sharedManager()
{
	static Ref<GachaManager> manager(new GachaManager);
	return *manager;
}

bool GachaManager::init()
{
	// Draws start with the normal type; the other two values are the starting state of the memory
	// list.
	currentGachaType = Normal;
	memoryListOffsetY = 0;
	memoryListMode = -1;
	return true;
}

void GachaManager::initData()
{
	constexpr int developerStock = 40;
	// Replaces the saved stock, not just adds to it, and only when the debug switch is on.
	if(GameDebugManager::sharedManager().gachaStockAtStart)
		setGachaStock(developerStock);
}

MasterMap<GACHA_INFO> GachaManager::readMemories()
{
	MasterMap<GACHA_INFO> memories;
	for(const MasterRow& row : MasterTable("csv_data/gc_master.vobin"))
	{
		GACHA_INFO memory = {.id = row.number(MemoryCell::Id),
			.memoryKey = row.text(MemoryCell::Key),
			.title = row.text(MemoryCell::Title),
			.isRare = row.number(MemoryCell::IsRare) != 0,
			.spComboTable = row.pairs(MemoryCell::Combos),
			.cheerKtId = row.number(MemoryCell::CheerCard),
			.photoPlace = row.number(MemoryCell::PhotoPlace),
			.sceneText = row.textOrNone(MemoryCell::Scene),
			.lockText = row.textOrNone(MemoryCell::Lock),
			.gachaType = row.number(MemoryCell::Type),
			.state = getGachaState(row.number(MemoryCell::Id))};
		// The teams of a memory can share characters; the set keeps each one once and in ascending
		// order. An id of 0 is an empty place in a team and is left out.
		std::set<int> characters;
		for(const auto& [team, combo] : memory.spComboTable)
			for(const int character : TagTeamManager::getTagCharaIdFromTeamId(team))
				if(character)
					characters.insert(character);
		memory.charaIds.assign(characters.begin(), characters.end());
		const int id = memory.id;
		memories.put(id, std::move(memory));
	}
	return memories;
}

MasterMap<FREE_INYO_TERM_INFO> GachaManager::readFreeTerms()
{
	MasterMap<FREE_INYO_TERM_INFO> terms;
	for(const FreeTerm& term : freeTerms)
		terms.put(term.id, {term.id, term.kind, term.threshold, std::string(term.text)});
	return terms;
}

int GachaManager::getGachaState(int id)
{
	return savedMemories[id];
}

void GachaManager::setGachaState(int id, int state)
{
	const Saved<int> saved = savedMemories[id];
	// A state only ever rises: setting 1 where 2 is saved leaves 2. The map then gets the saved
	// value, not the argument, so that both agree.
	if(saved < state)
		saved = state;
	if(GACHA_INFO* memory = memories_.edit().find(id))
		memory->state = saved;
}

bool GachaManager::getAllGachaCompState() const
{
	// Memories of other types count as fulfilled, so a type without memories is complete.
	return std::all_of(memories_->begin(), memories_->end(), [this](const auto& entry) {
		return entry.second.gachaType != currentGachaType || entry.second.state != GACHA_INFO::Missing;
	});
}

bool GachaManager::getRareGachaCompState() const
{
	// Also true when the current type has no rare memories at all, which keeps calcGachaObjId from
	// choosing a rare one by chance.
	return std::all_of(memories_->begin(), memories_->end(), [this](const auto& entry) {
		const GACHA_INFO& memory = entry.second;
		return memory.gachaType != currentGachaType || !memory.isRare || memory.state != GACHA_INFO::Missing;
	});
}

bool GachaManager::isSomeMemoryMissing() const
{
	// Unlike the two checks above, this looks at the memories of every type.
	return std::any_of(memories_->begin(), memories_->end(),
		[](const auto& entry) { return entry.second.state == GACHA_INFO::Missing; });
}

int GachaManager::getGachaStock()
{
	return savedPower;
}

void GachaManager::setGachaStock(int stock)
{
	savedPower = stock;
}

void GachaManager::addGachaStock(int count)
{
	savedPower = VantoUtil::addInRange(savedPower, count);
}

int GachaManager::getGcChakasuStock()
{
	return savedTeaGrounds;
}

void GachaManager::setGcChakasuStock(int stock)
{
	savedTeaGrounds = stock;
}

void GachaManager::addGcChakasuStock(int count)
{
	savedTeaGrounds = VantoUtil::addInRange(savedTeaGrounds, count);
}

int GachaManager::getGachaCost(int drawKind)
{
	// Five draws cost five times as much as one, here and in tea grounds. A kind that is neither
	// costs 0, so callers must pass a valid one.
	return drawKind == Single ? 2 : drawKind == Five ? 10 : 0;
}

int GachaManager::getGachaChakasuCost(int drawKind)
{
	return drawKind == Single ? 3 : drawKind == Five ? 15 : 0;
}

int GachaManager::getInyoFreeState(int termId)
{
	return usedFreeTerms[termId];
}

void GachaManager::setInyoFreeState(int termId)
{
	// Only 1 is written, so a free draw that has been used stays used.
	usedFreeTerms[termId] = 1;
}

int GachaManager::countForFreeTerm(const FREE_INYO_TERM_INFO& term) const
{
	switch(term.conditionKind)
	{
	case FREE_INYO_TERM_INFO::Memories: {
		// Counts normal memories only, and separately those with an id up to 18.
		int obtained = 0;
		int early = 0;
		for(const auto& [id, memory] : *memories_)
			if(memory.gachaType == Normal && memory.state != GACHA_INFO::Missing)
			{
				++obtained;
				early += id <= onceAll;
			}
		// Whoever has all 18 early ones reaches any threshold: with 18 memories and a threshold of
		// 30 the result is 30. With 17 early and 3 later ones it is 20, which isn't enough for 30.
		return early == onceAll ? std::max(obtained, term.threshold) : obtained;
	}
	case FREE_INYO_TERM_INFO::CircleLevel:
		return VantoGameData::getHouchiAppearLvV3();
	case FREE_INYO_TERM_INFO::LeakLevel:
		return VantoGameData::getReiroLv_V3();
	// Returning the threshold itself makes a comparison with it succeed.
	default:
		// Nothing has to be reached.
		return term.threshold;
	}
}

bool GachaManager::isMikadoGachaValid()
{
	return QuestManager::isStageCleared(12, 2);
}

int GachaManager::calcGachaObjId(bool preferNew, bool forceRare) const
{
	// A rare one comes only as long as one is missing, unless it is forced.
	const bool rare = forceRare || (Random::next() % 100 < rarePercent && !getRareGachaCompState());
	// Collects the ids of the current type with the given rarity, and only missing ones if isNew
	// is set.
	const auto pool = [this](bool isRare, bool isNew) {
		std::vector<int> ids;
		for(const auto& [id, memory] : *memories_)
			if(memory.gachaType == currentGachaType && memory.isRare == isRare &&
				(!isNew || memory.state == GACHA_INFO::Missing))
				ids.push_back(id);
		return ids;
	};
	std::vector<int> ids = pool(rare, preferNew);
	// When no common memory is missing any more, a new rare one is tried instead. A rare draw has
	// no such way out: forced and with preferNew, it finds nothing once all rare ones are there.
	if(!rare && preferNew && ids.empty())
		ids = pool(true, true);
	// 0 means that nothing could be drawn, so the caller must check for it. The test also prevents
	// a division by zero in the remainder.
	return ids.empty() ? 0 : ids[static_cast<size_t>(Random::next()) % ids.size()];
}

std::string GachaManager::getGachaExecHelloMsg(int charaId)
{
	// A character without a row gets an empty greeting.
	for(const Greetings& row : greetings)
		if(row.charaId == charaId)
			return std::string(row.lines[static_cast<size_t>(Random::next()) % row.lines.size()]);
	return "";
}

std::string GachaManager::getGachaTypeName(int type)
{
	// A type without a case of its own has an empty name.
	switch(type)
	{
	case 1:
		return "チョコ錬成力";
	case 2:
		return "黒の欠片";
	case 3:
		return "亥の護符";
	case YinYang:
		return "陰陽の欠片";
	default:
		return "";
	}
}
