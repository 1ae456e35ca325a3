/*
 * Reads a trial battle from a developer's text and puts it into the running game. read hands the
 * settings one by one to take, which fills the fields by their keys, and nothing outside the
 * object changes until apply. That writes levels and cards to the companions and then battle,
 * chapter and stage to the shared quest. Cards are looked up by name in KotodamaManager, so its
 * table must be filled before apply.
 */
#include "BattleConfig.h"

#include "CharaManager.h"
#include "KotodamaManager.h"
#include "QuestManager.h"
#include "VantoUtil.h"

#include <algorithm>

namespace {
// Of the companion's own cards; 0 for none of that name.
int cardOf(int charaId, std::string_view fileKey)
{
	for(const auto& [id, card] : KotodamaManager::sharedManager().allKotodama())
		if(card.ownerCharaId == charaId && card.fileKey == fileKey)
			return id;
	return 0;
}
}

BattleConfig BattleConfig::read(std::string_view name)
{
	BattleConfig config;
	for(const developerFiles::Setting& setting : developerFiles::readSettings("battle_config/" + std::string(name)))
		config.take(setting);
	return config;
}

// Rows without exactly three columns are passed over, and of two rows with the same name the later
// one stays.
std::map<std::string, ONE_BATTLE_LEVEL_IDX> BattleConfig::loadEnemyConf()
{
	std::map<std::string, ONE_BATTLE_LEVEL_IDX> waves;
	for(const std::vector<std::string>& row : developerFiles::readRows("enemy_deck_idx.txt", 3))
		if(row.size() == 3)
			waves[row[0]] = {VantoUtil::toInt(row[1]), VantoUtil::toInt(row[2])};
	return waves;
}

// Numbers that a line lacks count as 0. A repeated PLAYER_DECK starts the party anew, while each
// ENEMY_LV_IDX adds one more wave. A key that is none of the fixed words is tried as a companion's
// prefix; its value needs two names joined by "+", white first, or the line is dropped.
void BattleConfig::take(const developerFiles::Setting& setting)
{
	const std::vector<int> numbers = setting.numbers();
	const auto number = [&](size_t place) { return place < numbers.size() ? numbers[place] : 0; };
	if(setting.key == "PLAYER_DECK")
	{
		party = {};
		for(int place = 0; const std::string& prefix : setting.parts())
			party.put(place++, CharaManager::getCharaIdFromPrefix(prefix));
	}
	else if(setting.key == "PLAYER_LEVEL")
		level = number(0);
	else if(setting.key == "ENEMY_LV_IDX")
		battle.waves.push_back({number(0), number(1)});
	else if(setting.key == "IS_BOSS")
		battle.isBoss = number(0);
	else if(setting.key == "CHAPTER")
		chapter = number(0);
	else if(setting.key == "STAGE")
		stage = number(0);
	else if(setting.key == "BG_COLOR")
	{
		// Held to the range before the cast, which would otherwise wrap: 300 would become 44 and
		// not 255.
		const auto channel = [&](size_t place) { return static_cast<uint8_t>(std::clamp(number(place), 0, 255)); };
		background = {channel(0), channel(1), channel(2)};
	}
	else if(const int charaId = CharaManager::getCharaIdFromPrefix(setting.key);
			charaId >= 1 && charaId <= CharaManager::mainCharacters)
		if(const std::vector<std::string> names = setting.parts("+"); names.size() > 1)
			cards.push_back({charaId, names[0], names[1]});
}

void BattleConfig::apply() const
{
	CharaManager& characters = CharaManager::sharedManager();
	// A level of 0 ends the loop before its first round.
	for(int charaId = 1; level && charaId <= CharaManager::mainCharacters; ++charaId)
		characters.changeForNow(charaId, [this](CHARA_MASTER_BASE_INFO& record) { record.loveLevel = level; });
	// A name that matches none of the companion's own cards leaves the card of that colour as it
	// was.
	for(const Cards& pair : cards)
		for(const bool isWhite : {true, false})
			if(const int card = cardOf(pair.charaId, isWhite ? pair.white : pair.black))
				characters.setCharaKotodamaInfo(pair.charaId, card, isWhite, false);
	RunningQuest& quest = QuestManager::sharedManager().quest;
	quest.battle = battle;
	quest.chapter = chapter;
	quest.stage = stage;
	// The states are set up last, when records, cards and quest already hold the new values.
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
		quest.initCharaQuestState(charaId);
	for(const int charaId : CharaManager::getAllSubCharaIds())
		quest.initCharaQuestState(charaId);
}
