#pragma once

#include "Geometry.h"
#include "MasterMap.h"
#include "Object.h"
#include "OnDemand.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

// One facility of a later world line's home.
struct HOME_FACILITY_INFO
{
	enum Category
	{
		Field = 1,
		Water = 2,
		SpiritTree = 3,
		Rocks = 4,
		Kitchen = 5,
		Traps = 6,
		// Not a category of facilities: the buildings that make spirit tools.
		ToolBuildings = 7,
	};

	int facilityId = 0;
	std::string name;
	std::string prefix;
	int category = 0;
	int instItemId = 0;
	int gainItemId = 0;
	// 0 not bought; the level of those that have one.
	int state = 0;
	std::map<int, int> materials;
	int price = 0;
	int unlockChapter = 0;
	int unlockStage = 0;
};

// A building in which a tool is made that a tale has taught.
struct RITSU_INST_INFO
{
	int ritsuId = 0;
	int itemId = 0;
	int price = 0;
	std::map<int, int> materials;
	int mtgId = 0;
};

// The facilities of the homes of the later world lines.
class HomeFacilityManager : public Object
{
public:
	// Of those that are raised level by level.
	static constexpr int highestLevel = 5;

	static HomeFacilityManager& sharedManager();
	bool init() { return true; }

	// Anew, for another world line or after a stage that opens some.
	void loadHomeFacilityMasterData() { facilities_.forget(); }
	const std::vector<HOME_FACILITY_INFO>& facilityList() const { return *facilities_; }
	const MasterMap<RITSU_INST_INFO>& ritsuInstTable() const { return *buildings_; }

	// Null when it isn't there, or not yet.
	const HOME_FACILITY_INFO* getHomeFacilityInfo(int facilityId) const;
	const RITSU_INST_INFO& getRitsuInstInfo(int ritsuId) const { return (*buildings_)[ritsuId]; }
	void setFacilityState(int facilityId, int state);

	// Those that are raised level by level.
	static bool isAmountUpFacility(int facilityId);
	static int getAmountUpFacility_LvUpPrice(int level);
	static std::map<int, int> getAmountUpFacility_LvUpRequireItem(int level);
	static std::string getFacilityCategoryName(int category);
	static Colour getFacilityCategoryColor(int category);
	std::string getFacilityDetailDescFromId(int facilityId) const;

	// The categories in which something can be bought now.
	std::map<int, int> isSomeAbleOpenFacility() const;
	bool isSomeAbleOpenFacility_V3() const;
	bool isSomePurchasedFacility(int category) const;
	// What the first one with a tool to offer costs; nothing once there is one.
	int firstPrice() const;
	// "湯殿+を造る+を造り": the label 湯殿を造る, or the question 湯殿を造りますか？
	static std::string createV3FacitiliName(std::string_view wording, bool asQuestion);

private:
	static std::vector<HOME_FACILITY_INFO> readFacilities();
	static MasterMap<RITSU_INST_INFO> readBuildings();

	OnDemand<std::vector<HOME_FACILITY_INFO>> facilities_{readFacilities};
	OnDemand<MasterMap<RITSU_INST_INFO>> buildings_{readBuildings};
};
