/*
 * Holds the prices of the two house upgrades and raises their levels, which are kept in
 * VantoGameData. of() joins the saved level with the price of the next one, and raise() does so
 * again before it pays, so an old object can't buy at an outdated price. title() and note() put
 * the same values into words.
 */
#include "HouseUpgrade.h"

#include "GachaManager.h"
#include "VantoGameData.h"
#include "YoikuManager.h"

#include <algorithm>
#include <array>

namespace {
// What each next level takes.
struct Price
{
	int charms = 0;
	int orbs = 0;
	int teaGrounds = 0;
};
// Entry level - 1 is the price of leaving that level: circle level 4 takes one orb and one portion
// of tea grounds. Five entries make 6 the highest level, so adding one raises the limit.
constexpr std::array circlePrices = {Price{0, 1}, Price{0, 1}, Price{0, 1}, Price{0, 1, 1}, Price{0, 1, 2}};
constexpr std::array leakPrices = {Price{2}, Price{4}, Price{0, 1}, Price{0, 1}};

// Only tea parties bring them, and these end with the last memory: then as many as are left must do.
int teaGroundsOf(const Price& price)
{
	// If 2 are asked for and the last memory is found, a player with 1 left pays 1, and one with
	// none pays none.
	return GachaManager::sharedManager().isSomeMemoryMissing()
			   ? price.teaGrounds
			   : std::min(price.teaGrounds, Thing{Thing::TeaGrounds}.held());
}

Cost costOf(const Price& price)
{
	Cost cost;
	for(int element = 1; price.charms && element <= YoikuManager::gofuKinds; ++element)
		cost.things[{Thing::Charm, element}] = price.charms;
	if(price.orbs)
		cost.things[{Thing::RainbowOrb}] = price.orbs;
	// Zero amounts get no entry, since the dialog counts entries to lay out its lines.
	if(const int teaGrounds = teaGroundsOf(price))
		cost.things[{Thing::TeaGrounds}] = teaGrounds;
	return cost;
}

int extraPower(int level)
{
	return VantoGameData::getReiroAdditionalPrice_V3(level);
}
}

HOUSE_UPGRADE HOUSE_UPGRADE::of(int kind)
{
	const auto upgrade = [kind](int level, const auto& prices) {
		// Checked before prices are indexed, as the highest level has no entry. Levels start at 1;
		// 0 would reach outside the table.
		const bool isHighest = level > std::ssize(prices);
		return HOUSE_UPGRADE{
			kind, level, isHighest, isHighest ? Cost() : costOf(prices[static_cast<size_t>(level - 1)])};
	};
	return kind == Circle ? upgrade(VantoGameData::getHouchiAppearLvV3(), circlePrices)
						  : upgrade(VantoGameData::getReiroLv_V3(), leakPrices);
}

bool HOUSE_UPGRADE::raise() const
{
	const HOUSE_UPGRADE now = of(kind);
	return !now.isHighest && now.cost.pay([&] {
		if(kind == Circle)
			VantoGameData::setHouchiAppearLvV3(now.level + 1);
		else
			VantoGameData::setReiroLv_V3(now.level + 1);
	});
}

std::string HOUSE_UPGRADE::title() const
{
	const std::string yield = std::to_string(VantoGameData::getHouchiAppearMaxV3());
	const std::string power = std::to_string(extraPower(level));
	const std::string current = "\n(現在Lv" + std::to_string(level) + "、";
	if(kind == Circle)
		return isHighest ? "現バージョンでは最大です。\n(現在の発生数は" + yield + ")"
						 : "錬成陣を強化しますか？" + current + "現在の発生数" + yield + ")";
	if(isHighest)
		return "現バージョンでは最大です。\n現在" + power + "が追加で\n取得できる状態です";
	return "霊漏を追加で強化しますか？" + current + (extraPower(level) ? "現在の追加霊力" + power : "追加霊力なし") +
		   ")";
}

std::string HOUSE_UPGRADE::note() const
{
	const std::string next = "\nLv" + std::to_string(level + 1) + "への強化には下記が必要です。";
	return (kind == Circle ? "※強化すると錬成陣から\n湧き出る素材の最大数が５つ増えます。"
						   : "※強化すると霊漏で得られる霊力が\n現状に" +
								 std::to_string(extraPower(level + 1) - extraPower(level)) + "追加されます。") +
		   next;
}
