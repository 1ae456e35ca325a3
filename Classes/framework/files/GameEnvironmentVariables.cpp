/*
 * Decides where content is loaded from during development, and answers lookups of two sets of
 * values. The environment is read once and settles the source of each kind of resource; the
 * temporary values are replaced at each load. As long as neither is read, the defaults point to
 * the package.
 */
#include "GameEnvironmentVariables.h"

#include "Files.h"
#include "GameFiles.h"
#include "VantoNetworkRequest.h"
#include "VantoStringParser.h"
#include "VantoUtil.h"

#include <array>

namespace {
constexpr std::string_view environmentFile = "environment_variables.txt";
// The order is that of the resource kinds: the first key belongs to kind 1, the last to kind 4.
constexpr std::array<const char*, 4> sourceKeys = {"IMAGE_IS_WEB", "SOUND_IS_WEB", "EFFECT_IS_WEB", "VOICE_IS_WEB"};

// A single letter is no address.
bool isAddress(std::string_view root)
{
	return root.size() >= 2;
}
}

GameEnvironmentVariables& GameEnvironmentVariables::sharedManager()
{
	static GameEnvironmentVariables environment;
	return environment;
}

void GameEnvironmentVariables::initEnvironmentsForDevelopment()
{
	auto settings = VantoStringParser::parseHashTypeString(files::read("conf/conf.txt"));
	environmentRoot = settings["ZUL_ENVIRONMENT_ROOT"];
	dataRoot = settings["DATA_ROOT"];
	// A data root of two characters or more is enough to switch the data to the web.
	dataSource = isAddress(dataRoot) ? DataSource::Web : DataSource::Package;
	enableDebugCache = VantoUtil::toInt(settings["ENABLE_DEBUG_CACHE"]) != 0;

	if(!isAddress(environmentRoot))
		environmentRoot.clear();
	// The file name is appended as it stands, so the root has to end with a slash.
	const std::string text = environmentRoot.empty()
								 ? files::read("zul_environments/" + std::string(environmentFile))
								 : VantoNetworkRequest::getFileAsSync(environmentRoot + std::string(environmentFile));
	environment_.clear();
	for(auto& [key, value] : VantoStringParser::parseHashTypeString(text))
		environment_.emplace(key, value);

	// A missing key means 1, the package. A key that is there with the value 0 comes out as the
	// web in sourceOf.
	for(size_t i = 0; i < sourceKeys.size(); ++i)
		resourceSources_[static_cast<int>(i) + 1] =
			environment_.contains(sourceKeys[i]) ? getEvAsInt(sourceKeys[i]) : 1;
}

void GameEnvironmentVariables::loadTempVals()
{
	// Emptied before the source is checked, so that no old values remain when the data comes from
	// the package.
	temporary_.clear();
	if(dataSource == DataSource::Package)
		return;
	for(const std::string& line :
		VantoUtil::splitString(GameFiles::getGameData("temp_vals.txt", GameFiles::DevelopmentFiles), "\n"))
		if(const auto parts = VantoUtil::splitString(line, "="); parts.size() == 2)
			temporary_[parts[0]] = parts[1];
}

std::string GameEnvironmentVariables::getEvAsString(std::string_view key) const
{
	return valueOf(environment_, key);
}

int GameEnvironmentVariables::getEvAsInt(std::string_view key) const
{
	return VantoUtil::toInt(getEvAsString(key));
}

std::string GameEnvironmentVariables::getTempVal_String(std::string_view key) const
{
	return valueOf(temporary_, key);
}

int GameEnvironmentVariables::getTempVal_Int(std::string_view key) const
{
	return VantoUtil::toInt(getTempVal_String(key));
}

DataSource GameEnvironmentVariables::sourceOf(int kind) const
{
	// Just 1 and 3 are told apart; other numbers mean the web.
	const int source = valueOf(resourceSources_, kind);
	return source == 1 ? DataSource::Package : source == 3 ? DataSource::LocalCopy : DataSource::Web;
}
