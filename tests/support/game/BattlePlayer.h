#pragma once

#include "Driver.h"

#include <random>

// Plays the opened battle by touches alone, as somebody does who has no plan: stops the reel whenever, strikes the
// weakest, and closes whatever asks to be closed.
class BattlePlayer
{
public:
	struct Record
	{
		bool isOver = false;
		bool isWon = false;
		double seconds = 0;
		// In which nothing happened at all.
		double longestSilence = 0;
		std::string lastEvent;
		// Whoever was still standing.
		int survivors = 0;
		// By all together, after every guard was broken.
		int jointAttacks = 0;
	};

	BattlePlayer(Driver& game, unsigned seed) : game_(game), dice_(seed) {}
	virtual ~BattlePlayer() = default;
	// Until it ends, nothing has happened for half a minute, or the time is up.
	Record play(double seconds = 1e9);
	// One glance at the battle on the screen, and perhaps a touch.
	virtual void act();

protected:
	Driver& game_;
	std::mt19937 dice_;

private:
	bool closeWhatAsks();
};
