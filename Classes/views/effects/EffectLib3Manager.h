#pragma once

#include "Object.h"
#include "ScriptCommand.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// What an effect's file says of the whole effect.
struct EFFECT_LIB3_HEADER
{
	int headValue = 0;
	// Logical points; an effect without a frame has the whole screen.
	int width = 0;
	int height = 0;
	// The effect is over when this animation has played.
	int removeAnimId = 0;
	std::vector<float> timelineValues;
	std::vector<int> callbackValues;
	// Names, to which commands refer by their numbers from 1 on.
	std::vector<std::string> flashList;
	std::vector<std::string> imageList;
	std::vector<std::string> extraList;
};

// Commands that are carried out together.
struct EFFECT_LIB3_BLOCK
{
	// A timeline's start in hundredths of a second, or the number by which commands call the block.
	int key = 0;
	std::vector<ScriptCommand> commands;
};

// A composite effect: what happens at which time.
struct EFFECT_LIB3_DATA
{
	EFFECT_LIB3_HEADER header;
	std::vector<EFFECT_LIB3_BLOCK> timelines;
	std::vector<EFFECT_LIB3_BLOCK> callbacks;
};

// The effects with timelines (".voeft"), read once and shared by all views that play them, also after they were
// cleared here.
class EffectLib3Manager : public Object
{
public:
	using Effect = std::shared_ptr<const EFFECT_LIB3_DATA>;

	static EffectLib3Manager& sharedManager();
	bool init() { return true; }

	// Reads the file unless its effect is known, and if wanted loads the animations and pictures that it uses.
	static void loadEffectVoeftData(std::string_view filePath, bool loadResources);
	// The name is the file's, without folder and ending. Bytes that are no whole effect leave the name unknown.
	static void setEffectData(std::string_view name, std::string bytes);
	// Null for an unknown name.
	static Effect getEffectData(std::string_view name);
	static bool isEffectDataLoaded(std::string_view name) { return getEffectData(name) != nullptr; }
	static std::string getEffectName(std::string_view filePath);
	static void clearOneEffectData(std::string_view name);
	static void clearAllEffectData();

	// Stretches the time of all effects.
	static float getPlaySpeed() { return sharedManager().playSpeed_; }
	static void setPlaySpeed(float speed) { sharedManager().playSpeed_ = speed; }

	// Leave the reader behind what they have read.
	static EFFECT_LIB3_HEADER getEffectDataHeader(ByteReader& file);
	static std::vector<std::string> getEffectDataResourceList(ByteReader& file);

private:
	std::map<std::string, Effect, std::less<>> effects_;
	std::map<std::string, std::vector<std::string>, std::less<>> loadedAnimations_;
	float playSpeed_ = 1;
};
