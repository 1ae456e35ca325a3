#include "GameOptions.h"

#include "Addresses.h"
#include "GameDebugManager.h"
#include "Http.h"

#include <algorithm>
#include <array>

namespace {
bool turnOn(const std::string& name)
{
	return GameDebugManager::sharedManager().turnOn(name);
}

// A password goes there.
bool setSaveServer(const std::string& address)
{
	if(!http::isPrivate(address))
		return false;
	Addresses::saveServer = address;
	return true;
}

struct Option
{
	std::string_view name;
	std::string_view needs;
	bool (*take)(const std::string& value) = nullptr;
};
constexpr std::array options = {Option{"--developer", "the name of a switch", turnOn},
	Option{"--save-server", "an address with https, or one of this machine", setSaveServer}};
}

std::string gameOptions::read(std::vector<std::string>& words)
{
	for(const Option& option : options)
		for(auto word = words.begin(); (word = std::find(word, words.end(), option.name)) != words.end();)
		{
			const auto value = std::next(word);
			if(value == words.end() || !option.take(*value))
				return std::string(option.name) + " needs " + std::string(option.needs);
			word = words.erase(word, std::next(value));
		}
	return {};
}
