#pragma once

#include "ProgramUnderTest.h"
#include "RootScene.h"
#include "Stage.h"
#include "VantoScreenConfig.h"

// The game as it is for a player who has agreed to the terms and been through the first steps, or at its very start.
class PlayedGame : public Driver
{
public:
	enum class Player
	{
		New,
		Known,
	};
	static constexpr double frame = 1.0 / 60;

	explicit PlayedGame(Player player = Player::Known, Options options = {})
		: Driver(programUnderTest(), std::move(options))
	{
		if(player == Player::New)
			return;
		put("SKATA", 2);
		put("SAKTUTO1", 1);
		put("SAKTUTO3", 1);
	}

	RootScene& root() { return *find<RootScene>(); }
	bool locked() { return find<ScreenLockLayer>() != nullptr; }
	// What the current scene has heard from the root scene since the last call.
	std::vector<std::string> told()
	{
		constexpr std::string_view sender = "RootScene ";
		std::vector<std::string> told;
		for(const std::string& event : events())
			if(event.starts_with(sender))
				told.push_back(event.substr(sender.size()));
		return told;
	}
	// Something that a scene asks for, from within its own code.
	template <class What>
	void ask(const What& what)
	{
		RootScene& director = root();
		const Stage::Call call;
		what(director);
	}
};
