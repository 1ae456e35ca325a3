/*
 * Reads the battle effects from a binary file into a map and finds them by name. The file begins
 * with the names of the effects and those of the sections, followed by one record for each effect
 * in the order of its name. Lookups answer an empty effect or an empty prefix until
 * loadBtEftMaster has run.
 */
#include "BtEffectManager.h"

#include "ByteReader.h"
#include "Log.h"
#include "VantoGameData.h"

namespace {
constexpr int effectKind = 7;

float hundredths(ByteReader& reader)
{
	// A stored 150 becomes 1.5.
	return static_cast<float>(reader.i32() * 0.01);
}

std::vector<std::string> readNames(ByteReader& reader)
{
	std::vector<std::string> names;
	for(int left = reader.count(sizeof(int32_t)); left > 0; --left)
		names.push_back(reader.text());
	return names;
}

BT_EFT_INFO readEffect(ByteReader& reader)
{
	// The order of these reads is the file's layout: a line moved or left out would shift every
	// field after it.
	BT_EFT_INFO effect;
	effect.animId = reader.i32();
	effect.duration = hundredths(reader);
	effect.extraTime = hundredths(reader);
	effect.offsetX = static_cast<float>(reader.i32());
	effect.offsetY = static_cast<float>(reader.i32());
	effect.speedFactor = hundredths(reader);
	effect.scaleX = hundredths(reader);
	effect.scaleY = hundredths(reader);
	effect.rotation = reader.i32();
	// The cast keeps the low eight bits: 255 stays 255, but 256 would become 0.
	effect.tintColor.red = static_cast<uint8_t>(reader.i32());
	effect.tintColor.green = static_cast<uint8_t>(reader.i32());
	effect.tintColor.blue = static_cast<uint8_t>(reader.i32());
	for(int left = reader.count(3 * sizeof(int32_t)); left > 0; --left)
	{
		BT_EFT_HIT_INFO& hit = effect.hitList.emplace_back();
		hit.time = hundredths(reader);
		hit.hitType = reader.i32();
		hit.hitParam = reader.i32();
	}
	for(int left = reader.count(2 * sizeof(int32_t)); left > 0; --left)
	{
		BT_EFT_SOUND_INFO& sound = effect.soundList.emplace_back();
		sound.time = hundredths(reader);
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

void BtEffectManager::loadBtEftMaster()
{
	effects_.clear();
	sections_.clear();
	std::string bytes = VantoGameData::getGameData("bt_eft.voed", effectKind);
	// A missing file was already told.
	if(bytes.empty())
		return;
	ByteReader reader(std::move(bytes));
	const std::vector<std::string> names = readNames(reader);
	sections_ = readNames(reader);
	if(!reader.good())
		return Log::error("bt_eft.voed ends within its names");
	for(size_t i = 0; i < names.size(); ++i)
	{
		BT_EFT_INFO effect = readEffect(reader);
		// An effect that was cut off is dropped, while those read before it stay usable.
		if(!reader.good())
			return Log::error("bt_eft.voed ends too early, at the effect " + names[i]);
		// Ids follow the order in the file and start at 1.
		effect.eftId = static_cast<int>(i) + 1;
		effect.eftName = names[i];
		// If a name comes twice, the later record replaces the earlier one, id included.
		effects_.insert_or_assign(names[i], std::move(effect));
	}
}

const BT_EFT_INFO& BtEffectManager::getBtEftInfo(std::string_view name) const
{
	// It is static because a reference to it is returned.
	static const BT_EFT_INFO none;
	const auto found = effects_.find(name);
	return found == effects_.end() ? none : found->second;
}

std::string BtEffectManager::converSamIdToPrefix(int animId)
{
	const std::vector<std::string>& sections = sharedManager().sections_;
	// Ids count from 1, so id 1 takes the first section.
	return animId > 0 && animId <= std::ssize(sections) ? sections[static_cast<size_t>(animId) - 1] : "";
}
