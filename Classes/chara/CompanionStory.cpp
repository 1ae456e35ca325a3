/*
 * Lists a companion's stories and derives their name, path, owners and state from charaId, number
 * and isHeian. Whether one is open or read is looked up afresh on each call, so a CompanionStory
 * can be copied or built again without getting stale. A story from a thousand years ago must go
 * through takeGift() before anything marks it as read, because one that is read already gives
 * nothing.
 */
#include "CompanionStory.h"

#include "CharaManager.h"
#include "EventManager.h"
#include "VantoDBUtil.h"
#include "VantoUtil.h"
#include "YoikuManager.h"

#include <algorithm>
#include <array>

namespace {
using enum CharaManager::Stat;

struct HeianStory
{
	std::string_view kind;
	std::string_view numeral;
	int stat = NoStat;
	int amount = 0;
	std::string_view gift;
};

constexpr std::array<HeianStory, 6> heianStories = {{
	{"亡語", "", HitPoints, 5, "体力が５"},
	{"暮語", "", Attack, 3, "攻撃力が３"},
	{"密語", "壱", Defence, 3, "防御力が３"},
	{"密語", "弐", Attack, 3, "攻撃力が３"},
	{"働語", "壱", Defence, 3, "防御力が３"},
	{"働語", "弐", HitPoints, 5, "体力が５"},
}};
constexpr int bondStories = 4;

// A number outside the table gets the nearest row: 0 gives the first, 9 the sixth.
const HeianStory& heianStory(int number)
{
	return heianStories[static_cast<size_t>(std::clamp<int>(number, 1, heianStories.size()) - 1)];
}

// Both ages share one set of bits: the bond's 1 to 4 take bits 0 to 3, and the older 1 to 6 take 4
// to 9. A fifth story of the bond would collide with bit 4, unless bondStories grew and moved the
// bits already saved.
int bitOf(const CompanionStory& story)
{
	return story.number - 1 + (story.isHeian ? bondStories : 0);
}
}

std::vector<CompanionStory> CompanionStory::all(int charaId, bool isHeian)
{
	std::vector<CompanionStory> stories;
	for(const int level :
		isHeian ? CharaManager::getCharaLvUnlockStoryInfo_WlHeian() : CharaManager::getCharaLvUnlockStoryInfo(charaId))
		stories.push_back({charaId, static_cast<int>(stories.size()) + 1, isHeian, level});
	return stories;
}

std::optional<CompanionStory> CompanionStory::find(int charaId, std::string_view path)
{
	for(const bool isHeian : {false, true})
		for(const CompanionStory& story : all(charaId, isHeian))
			if(story.path() == path)
				return story;
	return {};
}

std::string_view CompanionStory::kind() const
{
	return isHeian ? heianStory(number).kind : "絆語";
}

std::string CompanionStory::numeral() const
{
	return isHeian ? std::string(heianStory(number).numeral) : VantoUtil::convertNumberToKanji(number - 1, true);
}

// The dot goes with the numeral: number 1 of the older ones ends in の亡語, number 3 in の密語・壱.
std::string CompanionStory::title() const
{
	const std::string name = VantoUtil::joinArray(CharaManager::getCharaNames(owners()), "と");
	const std::string count = numeral();
	return name + "の" + std::string(isHeian ? kind() : "物語") + (count.empty() ? "" : "・" + count);
}

std::string CompanionStory::path() const
{
	return EventManager::createCharaEventPath(charaId, number - 1, isHeian);
}

bool CompanionStory::isOfBothTwins() const
{
	constexpr int ofOne = 2;
	return CharaManager::recordOwner(charaId) == CharaManager::twin && (isHeian || number != ofOne);
}

std::vector<int> CompanionStory::owners() const
{
	std::vector<int> owners = {CharaManager::recordOwner(charaId)};
	if(isOfBothTwins())
		owners.push_back(CharaManager::secondTwin);
	return owners;
}

bool CompanionStory::isOpen() const
{
	return level <= (isHeian ? YoikuManager::sharedManager().getCharaYoikuInfo(charaId).yiLevel
							 : CharaManager::sharedManager().getCharaBaseInfo(charaId).loveLevel);
}

bool CompanionStory::isRead() const
{
	return CharaManager::isCharaKizunaPowerUpFlag(charaId, bitOf(*this));
}

void CompanionStory::markAsRead() const
{
	CharaManager::addCharaKizunaPowerUpFlag(charaId, bitOf(*this));
}

std::string CompanionStory::takeGift() const
{
	if(!isHeian || isRead())
		return {};
	const HeianStory& story = heianStory(number);
	// The mark and the raise must not be parted: a mark alone would lose the gift for good, a
	// raise alone would let it be taken again.
	VantoDBUtil::together([&] {
		markAsRead();
		CharaManager::sharedManager().execCharaBaseParamPowerUp(charaId, story.stat, story.amount);
	});
	return std::string(story.gift);
}
