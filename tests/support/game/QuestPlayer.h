#pragma once

#include "BattlePlayer.h"

#include <memory>
#include <string>
#include <vector>

// Plays a stage by touches alone, without a plan: any card, any way, and battles as `BattlePlayer` does. It reads and
// closes whatever comes up.
class QuestPlayer
{
public:
	struct Record
	{
		// "goal", "home", "story", "stuck", or "goes on".
		std::string ending = "goes on";
		double seconds = 0;
		int walks = 0;
		int battles = 0;
		int battlesWon = 0;
		std::string lastEvent;
	};

	QuestPlayer(Driver& game, unsigned seed) : QuestPlayer(game, seed, std::make_unique<BattlePlayer>(game, seed)) {}
	// Fights as somebody else does.
	QuestPlayer(Driver& game, unsigned seed, std::unique_ptr<BattlePlayer> fighter)
		: game_(game), dice_(seed), fighter_(std::move(fighter))
	{}
	// Until the quest's scene has been left, nothing has happened for half a minute, or the time is up.
	Record play(double seconds = 1e9);
	// One glance, and perhaps a touch.
	void act(Record& record);
	// Where ways part, one that leads to one of these squares is taken.
	std::vector<int> squares;

private:
	bool answerWhatAsks();

	Driver& game_;
	std::mt19937 dice_;
	std::unique_ptr<BattlePlayer> fighter_;
};
