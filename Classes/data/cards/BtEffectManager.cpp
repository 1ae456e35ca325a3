/*
 * Reads the battle effects from a binary file and finds them by name. readMaster takes two lists
 * of names from the file, the effects' and the sections', and then one record per effect name in
 * the same order. Both lookups work on that result through master_.
 */
#include "BtEffectManager.h"

#include "ByteReader.h"
#include "GameFiles.h"
#include "Log.h"
#include "VantoGameData.h"

namespace {
std::vector<std::string> readNames(ByteReader& reader)
{
	std::vector<std::string> names;
	for(int left = reader.count(sizeof(int32_t)); left > 0; --left)
		names.push_back(reader.text());
	return names;
}

// The order of the reads is the format: a swapped or missing one would shift the values after it.
// A failed read isn't noticed here, so the caller must ask good() before it uses the result.
BT_EFT_INFO readEffect(ByteReader& reader)
{
	BT_EFT_INFO effect;
	effect.animId = reader.i32();
	effect.duration = reader.hundredths();
	effect.extraTime = reader.hundredths();
	effect.offsetX = static_cast<float>(reader.i32());
	effect.offsetY = static_cast<float>(reader.i32());
	effect.speedFactor = reader.hundredths();
	effect.scaleX = reader.hundredths();
	effect.scaleY = reader.hundredths();
	effect.rotation = reader.i32();
	effect.tintColor.red = static_cast<uint8_t>(reader.i32());
	effect.tintColor.green = static_cast<uint8_t>(reader.i32());
	effect.tintColor.blue = static_cast<uint8_t>(reader.i32());
	for(int left = reader.count(3 * sizeof(int32_t)); left > 0; --left)
	{
		BT_EFT_HIT_INFO& hit = effect.hitList.emplace_back();
		hit.time = reader.hundredths();
		hit.hitType = reader.i32();
		hit.hitParam = reader.i32();
	}
	for(int left = reader.count(2 * sizeof(int32_t)); left > 0; --left)
	{
		BT_EFT_SOUND_INFO& sound = effect.soundList.emplace_back();
		sound.time = reader.hundredths();
		sound.seKind = reader.i32();
	}
	return effect;
}
}

BtEffectManager& BtEffectManager::sharedManager()
{
	static Ref<BtEffectManager> manager(new BtEffectManager);
	return *manager;
}

BtEffectManager::Master BtEffectManager::readMaster()
{
	Master master;
	std::string bytes = VantoGameData::getGameData("bt_eft.voed", GameFiles::BattleEffectData);
	// A missing file was already told.
	if(bytes.empty())
		return master;
	ByteReader reader(std::move(bytes));
	const std::vector<std::string> names = readNames(reader);
	master.sections = readNames(reader);
	if(!reader.good())
	{
		Log::error("bt_eft.voed ends within its names");
		return master;
	}
	for(size_t i = 0; i < names.size(); ++i)
	{
		BT_EFT_INFO effect = readEffect(reader);
		if(!reader.good())
		{
			Log::error("bt_eft.voed ends too early, at the effect " + names[i]);
			// The broken effect isn't stored, while those read before it stay usable.
			break;
		}
		// Ids count from 1 in the order of the file. A name listed twice keeps its last record and
		// that record's id.
		effect.eftId = static_cast<int>(i) + 1;
		effect.eftName = names[i];
		master.effects.insert_or_assign(names[i], std::move(effect));
	}
	return master;
}

const BT_EFT_INFO& BtEffectManager::getBtEftInfo(std::string_view name) const
{
	return valueOf(master_->effects, name);
}

std::string BtEffectManager::converSamIdToPrefix(int animId) const
{
	const std::vector<std::string>& sections = master_->sections;
	// Ids count from 1: with three sections, 1 gives the first and 3 the last, while 0 and 4 give
	// empty text.
	return animId > 0 && animId <= std::ssize(sections) ? sections[static_cast<size_t>(animId) - 1] : "";
}
