#pragma once

#include "Object.h"

#include <array>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// The 66 pairs of the twelve spirits: how well each works together, which joint attacks it has learnt, and who cheers
// for whom in the running battle.
class TagTeamManager : public Object
{
public:
	static constexpr int teamCount = 66;

	static TagTeamManager& sharedManager();
	virtual bool init() { return true; }
	void initData();

	// In either order; 0 for what is no pair.
	static int getTagTeamId(int charaId, int otherId);
	static int getTagTeamLv(int teamId);
	void setTagTeamLv(int teamId, int level);
	// By how much a team's level raises an effect.
	static float calcTagTeamEftCoef(int level);
	// The smaller id first; both 0 for an unknown team.
	static std::vector<int> getTagCharaIdFromTeamId(int teamId);
	static std::string getTagCharaNamesFromTeamId(int teamId, std::string_view separator);
	static std::string getTagTeamNameFromId(int teamId);
	// Every team within a party, ascending; 0 leads them when two of it form none.
	static std::vector<int> calcTagTeamIdsFromCharaIds(const std::vector<int>& charaIds);

	// --- Joint attacks, the most preferred first.
	static std::vector<int> getTagTeamObtainSpComboList(int teamId);
	static void setTagTeamObtainSpComboList(int teamId, const std::vector<int>& comboIds);
	static void addTagTeamSpComboId(int teamId, int comboId);

	// --- Cheering in the running battle.
	static void addCharaCheeringKtCache(int charaId, int partnerId);
	static void clearCharaCheeringCache();
	// 0 when nobody cheers.
	static int getCharaCheeringKtCache(int charaId);

private:
	std::array<int, teamCount + 1> levels_ = {};
	std::map<int, int> cheering_;
};
