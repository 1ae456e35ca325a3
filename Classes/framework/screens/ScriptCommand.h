#pragma once

#include "ByteReader.h"
#include "ScreenPlaces.h"

#include <algorithm>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// One command of a script: three letters and its arguments as the file has them. Effects, talks, stories and tea talks
// are all made of such commands.
struct ScriptCommand
{
	std::string code;
	std::string bytes;

	// Reads the commands of one body. A record that leads out of it ends the list, and `reader` is no longer good.
	static std::vector<ScriptCommand> readAll(ByteReader& reader, int count);
};

// What stands at one point of a script: a text, and the commands that belong to it.
struct ScriptPassage
{
	std::string text;
	std::vector<ScriptCommand> commands;

	// False when it isn't whole.
	bool read(ByteReader& file);
};

// Reads a command's arguments one after the other; 0 and "" behind the last.
class ScriptArguments
{
public:
	explicit ScriptArguments(const ScriptCommand& command, float timeScale = 1)
		: reader_(command.bytes), timeScale_(timeScale)
	{}

	// A damaged script's numbers, too, can be added to.
	static constexpr int largest = 1'000'000'000;
	int number() { return std::clamp(reader_.i32(), -largest, largest); }
	bool flag() { return number() != 0; }
	float real() { return static_cast<float>(number()); }
	// Hundredths: seconds, percentages, factors.
	float hundredths() { return static_cast<float>(number() * 0.01); }
	// No script keeps a player longer than a minute, not even a damaged one.
	static constexpr float longestWait = 60;
	float seconds() { return std::clamp(hundredths(), 0.0f, longestWait); }
	float percent() { return hundredths(); }
	// Those that pass faster when a whole script does.
	float scaledSeconds() { return seconds() * timeScale_; }
	// A height of a screen 480 points high, on this one.
	float y480() { return ScreenPlaces::heightOf(real()); }
	// A place as 320 × 480 points know it.
	Vec2 place()
	{
		const float x = real();
		return {x, y480()};
	}
	Colour colour();
	// A text behind its length.
	std::string text() { return reader_.text(); }
	bool atEnd() const { return reader_.atEnd(); }

private:
	ByteReader reader_;
	float timeScale_ = 1;
};

// What a player of scripts can do: a row for each code.
template <class Player>
struct ScriptAct
{
	std::string_view code;
	void (Player::*carryOut)(ScriptArguments&) = nullptr;
};

// False for a code that it doesn't have.
template <class Player>
bool carryOut(
	Player& player, std::span<const ScriptAct<Player>> acts, const ScriptCommand& command, float timeScale = 1)
{
	for(const ScriptAct<Player>& act : acts)
	{
		if(act.code != command.code)
			continue;
		ScriptArguments arguments(command, timeScale);
		(player.*act.carryOut)(arguments);
		return true;
	}
	return false;
}

// Nobody has it. The script goes on, and the log names the code once.
void passOver(const ScriptCommand& command);
