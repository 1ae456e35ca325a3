/*
 * Builds a single card and its side's enchantments from a developer's settings file, and puts both
 * into words for the screen. Reading starts from a fixed attack card, lets the file override its
 * effect, and then has the card manager fill in the attribute data. The descriptions look codes up
 * in word lists by position.
 */
#include "TestKotodama.h"

#include "BattleInfos.h"
#include "DeveloperFiles.h"
#include "KotodamaManager.h"
#include "VantoUtil.h"

#include <array>

namespace {
// The place in the list is the code, so words can't be reordered. Code 0 has no word, and the
// description then leaves the line out.
constexpr std::array<std::string_view, 9> locks = {"", "単体", "全体", "拡散", "二連", "三連", "暴れ", "二体", "三体"};
constexpr std::array<std::string_view, 20> targets = {"", "味方１人", "自身", "弱った味方１", "弱った味方２",
	"弱った味方３", "参加者", "味方２", "味方３", "味方全体", "死者１", "", "死人込み味方全員", "味方全員とリール",
	"敵一人", "敵が自身に", "全体", "リール", "敵二人", "敵三人"};

template <size_t count>
std::string wordOf(const std::array<std::string_view, count>& words, int number)
{
	// A number outside the list gives an empty word instead of reading past its end.
	return number >= 0 && static_cast<size_t>(number) < count ? std::string(words[static_cast<size_t>(number)]) : "";
}

const std::string& keyOf(int attrId)
{
	return KotodamaManager::sharedManager().getKtAttrMasterData(attrId).attrKey;
}
}

// A later EFT_FILE replaces an earlier one, while ENCHANT lines add up. An enchantment needs a
// prefix and a value; its third part is 0 when absent, and an unknown prefix is skipped.
TestKotodama TestKotodama::read(std::string_view file, int ownerCharaId)
{
	TestKotodama test;
	test.card = {.ktId = id,
		.category = KOTODAMA_INFO::Attack,
		.ownerCharaId = ownerCharaId,
		.effectType = BT_EFFECT_INFO::AllOpponents,
		.attr = {1, 10, 0},
		.isObtained = true};
	// A carriage return belongs to the value: no effect has such a name.
	for(const developerFiles::Setting& setting : developerFiles::readSettings(file, " \t\n"))
		if(setting.key == "EFT_FILE")
			test.card.attrListKey = setting.value;
		else if(const std::vector<std::string> parts = setting.parts(); setting.key == "ENCHANT" && parts.size() > 1)
			if(const KT_ATTR_MASTER* master = KotodamaManager::sharedManager().getKtAttrMasterDataFromPrefix(parts[0]))
				test.enchants.push_back(
					{master->attrId, VantoUtil::toInt(parts[1]), parts.size() > 2 ? VantoUtil::toInt(parts[2]) : 0});
	// Attribute data is loaded for a set of cards, so the card goes through a set of one and is
	// copied back.
	KotodamaManager::Cards cards;
	cards.put(id, test.card);
	KotodamaManager::loadKtAttrData(cards);
	test.card = cards[id];
	return test;
}

std::string TestKotodama::description() const
{
	std::vector<std::string> lines = {"EFT = " + card.attrListKey, card.attrFlag ? "表示 = メギド" : "表示 = ダイン"};
	if(const std::string lock = wordOf(locks, card.targetCode); !lock.empty())
		lines.push_back("LOCK = " + lock);
	lines.push_back("対象 = " + wordOf(targets, card.effectType));
	lines.push_back("属性 = " + keyOf(card.attr.attrId) + "/" + std::to_string(card.attr.attrValue));
	return VantoUtil::joinArray(lines, "\n");
}

std::string TestKotodama::enchantList() const
{
	// An enchantment of value 5 without a third part reads as its key and "=5/0".
	std::vector<std::string> lines;
	for(const KT_ATTR_KEY_VAL& enchant : enchants)
		lines.push_back(
			keyOf(enchant.attrId) + "=" + std::to_string(enchant.attrValue) + "/" + std::to_string(enchant.extraCode));
	return VantoUtil::joinArray(lines, "\n");
}
