#pragma once

#include "Geometry.h"
#include "Object.h"
#include "OnDemand.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

// Seconds after an effect's start at which something hits.
struct BT_EFT_HIT_INFO
{
	float time = 0;
	int hitType = 0;
	int hitParam = 0;
};

struct BT_EFT_SOUND_INFO
{
	float time = 0;
	int seKind = 0;
};

// How one effect of a battle looks, sounds and hits.
struct BT_EFT_INFO
{
	int eftId = 0;
	int animId = 0;
	std::string eftName;
	float duration = 0;
	float extraTime = 0;
	float scaleX = 0;
	float scaleY = 0;
	int rotation = 0;
	float offsetX = 0;
	float offsetY = 0;
	Colour tintColor = black;
	float speedFactor = 0;
	std::vector<BT_EFT_HIT_INFO> hitList;
	std::vector<BT_EFT_SOUND_INFO> soundList;
};

// The effects of battles by their names.
class BtEffectManager : public Object
{
public:
	static BtEffectManager& sharedManager();
	bool init() { return true; }
	// A changed file is seen.
	void reload() { master_.forget(); }

	// An unknown name has an effect that does nothing.
	const BT_EFT_INFO& getBtEftInfo(std::string_view name) const;
	// The animation's section behind an id; empty for one that isn't listed.
	std::string converSamIdToPrefix(int animId) const;

private:
	struct Master
	{
		std::map<std::string, BT_EFT_INFO, std::less<>> effects;
		std::vector<std::string> sections;
	};
	static Master readMaster();

	OnDemand<Master> master_{readMaster};
};
