/*
 * Parses binary effect files into shared, read-only data and keeps that data by name in one
 * manager. A load turns the path into a name, reads the file when that name has no data yet, and
 * on request fetches the animations and pictures that the header lists. The header comes first in
 * the file, because the lengths of its value lists tell how many blocks follow. Clearing an effect
 * also unloads the animations that were loaded for it, but not its pictures.
 */
#include "EffectLib3Manager.h"

#include "Animation.h"
#include "EffectFiles.h"
#include "Files.h"
#include "Log.h"
#include "Texture.h"
#include "VantoStringParser.h"
#include "VantoUtil.h"

namespace {
EFFECT_LIB3_BLOCK readBlock(ByteReader& file)
{
	const int length = file.i32();
	const int commands = file.i32();
	EFFECT_LIB3_BLOCK block = {.key = file.i32()};
	// The commands get a reader of their own over just this block's bytes, so a faulty command
	// can't read on into the next block.
	ByteReader area(std::string(file.bytes(static_cast<size_t>(length))));
	block.commands = ScriptCommand::readAll(area, commands);
	// A broken block makes the file a broken one.
	if(!area.good())
		file.skip(file.size() + 1);
	return block;
}

EffectLib3Manager::Effect readEffect(std::string bytes)
{
	ByteReader file(std::move(bytes));
	EFFECT_LIB3_DATA effect;
	effect.header = EffectLib3Manager::getEffectDataHeader(file);
	effect.timelines.resize(effect.header.timelineValues.size());
	effect.callbacks.resize(effect.header.callbackValues.size());
	// The file holds the timelines before the callbacks, so this order must stay. A failure
	// doesn't end the loop; the check after it decides for the whole file.
	for(std::vector<EFFECT_LIB3_BLOCK>* blocks : {&effect.timelines, &effect.callbacks})
		for(EFFECT_LIB3_BLOCK& block : *blocks)
			block = readBlock(file);
	return file.good() ? std::make_shared<const EFFECT_LIB3_DATA>(std::move(effect)) : nullptr;
}
}

EffectLib3Manager& EffectLib3Manager::sharedManager()
{
	static Ref<EffectLib3Manager> manager(new EffectLib3Manager);
	return *manager;
}

void EffectLib3Manager::loadEffectVoeftData(std::string_view filePath, bool loadResources)
{
	const std::string name = getEffectName(filePath);
	// A file that failed to parse is stored as null and counts as not loaded, so the next call
	// reads it again.
	if(!isEffectDataLoaded(name))
		setEffectData(name, files::read(EffectFiles::fetch(filePath)));
	const Effect effect = getEffectData(name);
	if(!effect)
		return Log::error("Effect Not found: " + std::string(filePath));
	if(!loadResources)
		return;
	for(const std::string& animation : effect->header.flashList)
	{
		const std::string path = EffectFiles::fetchTimelineAnimation(animation);
		Animation::preload(path);
		// The path is added at each load with resources, so clearing unloads as often as was
		// preloaded.
		sharedManager().loadedAnimations_[name].push_back(path);
	}
	for(const std::string& image : effect->header.imageList)
		TextureCache::shared().load(EffectFiles::fetchTimelineImage(image));
}

void EffectLib3Manager::setEffectData(std::string_view name, std::string bytes)
{
	sharedManager().effects_[std::string(name)] = readEffect(std::move(bytes));
}

EffectLib3Manager::Effect EffectLib3Manager::getEffectData(std::string_view name)
{
	const auto& effects = sharedManager().effects_;
	return valueOf(effects, name);
}

std::string EffectLib3Manager::getEffectName(std::string_view filePath)
{
	return VantoStringParser::getFileNameFromFilePath(filePath, ".voeft");
}

void EffectLib3Manager::clearOneEffectData(std::string_view name)
{
	EffectLib3Manager& manager = sharedManager();
	const auto effect = manager.effects_.find(name);
	if(effect == manager.effects_.end())
		return;
	manager.effects_.erase(effect);
	if(const auto loaded = manager.loadedAnimations_.find(name); loaded != manager.loadedAnimations_.end())
	{
		for(const std::string& path : loaded->second)
			Animation::unload(path);
		manager.loadedAnimations_.erase(loaded);
	}
}

void EffectLib3Manager::clearAllEffectData()
{
	// The name has to be a copy: erasing the effect destroys the key, and the name is still needed
	// afterwards to find the loaded animations.
	while(!sharedManager().effects_.empty())
		clearOneEffectData(std::string(sharedManager().effects_.begin()->first));
}

EFFECT_LIB3_HEADER EffectLib3Manager::getEffectDataHeader(ByteReader& file)
{
	EFFECT_LIB3_HEADER header;
	header.headValue = file.i32();
	header.width = file.i32();
	header.height = file.i32();
	header.removeAnimId = file.i32();
	// The file has hundredths, so 250 becomes 2.5.
	for(const int value : file.numbers())
		header.timelineValues.push_back(static_cast<float>(value * 0.01));
	header.callbackValues = file.numbers();
	for(std::vector<std::string>* list : {&header.flashList, &header.imageList, &header.extraList})
		*list = getEffectDataResourceList(file);
	return header;
}

std::vector<std::string> EffectLib3Manager::getEffectDataResourceList(ByteReader& file)
{
	return VantoUtil::splitString(file.text(), "+");
}
