/*
 * Gives each pair of main characters a number and keeps what belongs to the pair under it: a level
 * and a list of joint attacks. Levels are read from memory, so initData has to run before
 * getTagTeamLv answers with what was saved; the attack lists go to the save at each call. Cheering
 * is held in memory alone.
 */
#include "TagTeamManager.h"
#include "CharaManager.h"
#include "Saved.h"
#include "VantoUtil.h"

#include <algorithm>
#include <set>

namespace {
constexpr int members = CharaManager::mainCharacters;

const SavedFamily<int> savedLevels("TGLV");
const SavedFamily<std::vector<std::string>> savedCombos("CMEQ");
// Far above what draws can give; a foreign save may say more than battles can count with.
constexpr int largestLevel = 9999;

bool isTeam(int teamId)
{
	return teamId >= 1 && teamId <= TagTeamManager::teamCount;
}
}

TagTeamManager& TagTeamManager::sharedManager()
{
	static Ref<TagTeamManager> manager(new TagTeamManager);
	return *manager;
}

void TagTeamManager::initData()
{
	for(int teamId = 1; teamId <= teamCount; ++teamId)
		levels_[static_cast<size_t>(teamId)] = std::clamp(savedLevels[teamId].get(), 0, largestLevel);
}

// Sorting the two ids first makes the order of the arguments irrelevant. With twelve members 1+12
// gives 0 - 0 + 11 = 11, 2+3 gives 12 - 1 + 1 = 12, and the last pair, 11+12, gives 120 - 55 + 1 =
// 66.
int TagTeamManager::getTagTeamId(int charaId, int otherId)
{
	const auto [first, second] = std::minmax({charaId, otherId});
	if(first < 1 || first == second || second > members)
		return 0;
	// The pairs of the smaller ids come first: 1+2, 1+3, … 1+12, 2+3, …
	return (first - 1) * members - (first - 1) * first / 2 + (second - first);
}

int TagTeamManager::getTagTeamLv(int teamId)
{
	return isTeam(teamId) ? sharedManager().levels_[static_cast<size_t>(teamId)] : 0;
}

// Writes the save and the copy in memory, since getTagTeamLv looks only at the copy. The check
// also keeps the index within levels_, whose entry 0 stays unused.
void TagTeamManager::setTagTeamLv(int teamId, int level)
{
	if(!isTeam(teamId))
		return;
	savedLevels[teamId].set(level);
	levels_[static_cast<size_t>(teamId)] = level;
}

// Level 3 gives 2 * 0.09999999 + 1.3, a hair under 1.5. The sum is made in double and narrowed
// once at the end; doing it in float could change the last digits.
float TagTeamManager::calcTagTeamEftCoef(int level)
{
	constexpr float firstLevel = 1.3f;
	// A little less than a tenth: battles have always been counted with it.
	constexpr double eachLevel = 0.09999999;
	if(level <= 0)
		return 0;
	return level == 1 ? firstLevel : static_cast<float>(static_cast<float>(level - 1) * eachLevel + 1.3);
}

// Undoes getTagTeamId by trying the pairs until one has that number: 12 leads to 2 and 3.
std::vector<int> TagTeamManager::getTagCharaIdFromTeamId(int teamId)
{
	for(int first = 1; first < members; ++first)
		for(int second = first + 1; second <= members; ++second)
			if(getTagTeamId(first, second) == teamId)
				return {first, second};
	return {0, 0};
}

std::string TagTeamManager::getTagCharaNamesFromTeamId(int teamId, std::string_view separator)
{
	const std::vector<int> pair = getTagCharaIdFromTeamId(teamId);
	return CharaManager::getCharaNameFromId(pair[0]) + std::string(separator) +
		   CharaManager::getCharaNameFromId(pair[1]);
}

std::string TagTeamManager::getTagTeamNameFromId(int teamId)
{
	const std::vector<int> pair = getTagCharaIdFromTeamId(teamId);
	return CharaManager::getCharaPrefixFromId(pair[0]) + "_" + CharaManager::getCharaPrefixFromId(pair[1]);
}

// Each pair is met twice, as one+other and other+one; the set keeps one of them and sorts. A party
// of 3, 1 and 2 gives 1, 2 and 12.
std::vector<int> TagTeamManager::calcTagTeamIdsFromCharaIds(const std::vector<int>& charaIds)
{
	std::set<int> teams;
	for(const int one : charaIds)
		for(const int other : charaIds)
			if(one != other)
				teams.insert(getTagTeamId(one, other));
	return {teams.begin(), teams.end()};
}

std::vector<int> TagTeamManager::getTagTeamObtainSpComboList(int teamId)
{
	return Data(savedCombos[teamId].get()).numbers();
}

void TagTeamManager::setTagTeamObtainSpComboList(int teamId, const std::vector<int>& comboIds)
{
	savedCombos[teamId] = VantoUtil::toTexts(comboIds);
}

// Erasing first keeps an id from standing twice, so a known one just moves to the front: 7 added
// to 4, 7, 9 gives 7, 4, 9.
void TagTeamManager::addTagTeamSpComboId(int teamId, int comboId)
{
	std::vector<int> combos = getTagTeamObtainSpComboList(teamId);
	std::erase(combos, comboId);
	combos.insert(combos.begin(), comboId);
	setTagTeamObtainSpComboList(teamId, combos);
}

void TagTeamManager::addCharaCheeringKtCache(int charaId, int partnerId)
{
	sharedManager().cheering_[charaId] = partnerId;
}

void TagTeamManager::clearCharaCheeringCache()
{
	sharedManager().cheering_.clear();
}

int TagTeamManager::getCharaCheeringKtCache(int charaId)
{
	const std::map<int, int>& cheering = sharedManager().cheering_;
	return valueOf(cheering, charaId);
}
