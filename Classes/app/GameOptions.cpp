/*
 * Takes the game's own options out of the command line and keeps what they ask for. read() goes
 * through a table whose rows each name a function that checks and applies the values; a scene
 * chosen that way waits in `begins` until firstScene() is asked. CopyOfSave gives such a run a
 * temporary folder to play in.
 */
#include "GameOptions.h"

#include "Addresses.h"
#include "GameDebugManager.h"
#include "Http.h"
#include "VantoDBUtil.h"
#include "VantoUtil.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <filesystem>

namespace {
using Values = std::vector<std::string>;

std::optional<SceneRequest> begins;

// Digits only: a sign or a point makes it a word, which also ends the list of a scene's arguments.
bool isNumber(const std::string& word)
{
	return !word.empty() && word.find_first_not_of("0123456789") == std::string::npos;
}

bool turnOn(const Values& names)
{
	return GameDebugManager::sharedManager().turnOn(names[0]);
}

// A password goes there.
bool setSaveServer(const Values& addresses)
{
	if(!http::isPrivate(addresses[0]))
		return false;
	Addresses::saveServer = addresses[0];
	return true;
}

bool setFirstScene(const Values& numbers)
{
	if(!isNumber(numbers[0]))
		return false;
	// Starts a new request, so the last `--scene` wins, without arguments of an earlier one.
	begins = {.scene = static_cast<SceneId>(VantoUtil::toInt(numbers[0]))};
	for(auto number = numbers.begin() + 1; number != numbers.end(); ++number)
		begins->arguments.push_back(VantoUtil::toInt(*number));
	return true;
}

struct Option
{
	std::string_view name;
	std::string_view needs;
	bool (*take)(const Values& values) = nullptr;
	// All numbers that follow the first value.
	bool takesNumbers = false;
};
constexpr std::array options = {Option{"--developer", "the name of a switch", turnOn},
	Option{"--save-server", "an address with https, or one of this machine", setSaveServer},
	Option{"--scene", "a scene's number", setFirstScene, true}};
}

// From `--scene 12 3 x` the option takes 12 and 3 and leaves x in the list. The search goes on
// behind the erased words, so an option may be repeated. At the first error it stops, with the
// faulty option still among the words.
std::string gameOptions::read(std::vector<std::string>& words)
{
	for(const Option& option : options)
		for(auto word = words.begin(); (word = std::find(word, words.end(), option.name)) != words.end();)
		{
			const auto value = std::next(word);
			auto end = value == words.end() ? value : std::next(value);
			if(option.takesNumbers)
				end = std::find_if_not(end, words.end(), isNumber);
			if(value == words.end() || !option.take({value, end}))
				return std::string(option.name) + " needs " + std::string(option.needs);
			word = words.erase(word, end);
		}
	return {};
}

const std::optional<SceneRequest>& gameOptions::firstScene()
{
	return begins;
}

gameOptions::CopyOfSave::CopyOfSave(const std::string& folder)
	: copy_((std::filesystem::temp_directory_path() / "zulmira-developer-XXXXXX").string())
{
	// Replaces the X's in copy_ itself, which from then on is the real folder's name.
	if(!mkdtemp(copy_.data()))
		return;
	// With an error code a folder that isn't there yet raises no exception, and the copy begins
	// empty.
	std::error_code nothingSaved;
	std::filesystem::copy(folder, copy_, std::filesystem::copy_options::recursive, nothingSaved);
}

gameOptions::CopyOfSave::~CopyOfSave()
{
	// The save lies in this folder, so it is closed before the files go.
	VantoDBUtil::closeSaveData();
	std::error_code failure;
	std::filesystem::remove_all(copy_, failure);
}
