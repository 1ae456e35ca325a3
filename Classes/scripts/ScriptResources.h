#pragma once

#include "ByteReader.h"

#include <string>
#include <vector>

class View;

// What a script's head says that it uses.
struct ScriptResources
{
	std::vector<std::string> images;
	std::vector<std::string> sounds;
	std::vector<std::string> voices;

	// The files of its pictures.
	std::vector<std::string> pictures() const;
	// Loads them for as long as the view lives, so that nothing is loaded while the script plays.
	void holdBy(View& view) const;
	// Where the one of that number lies, counted from 1; "" for a number that the list doesn't have.
	std::string image(int number) const;
	std::string sound(int number) const;
	std::string voice(int number) const;
};

// The entry of a script's list, counted from 1; "" for a number that it doesn't have.
std::string entryOf(const std::vector<std::string>& list, int number);
// A list as scripts have it: names, parted by "+".
std::vector<std::string> readNames(ByteReader& file);
// Effects lie in folders by what their names begin with.
std::string soundPathOf(const std::string& name);
