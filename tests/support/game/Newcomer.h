#pragma once

#include "HomePlayer.h"
#include "QuestPlayer.h"

#include <functional>

// Plays the game by touches alone, as somebody does who sees it for the first time: agrees, reads, gives a name,
// fights, and sets out to the first place that is open.
class Newcomer
{
public:
	Newcomer(Driver& game, unsigned seed) : game_(game), dice_(seed), home_(game), quest_(game, seed) {}
	// Answers the seconds that it took, or -1 when they weren't enough.
	double playUntil(const std::function<bool()>& isReached, double seconds = 900);
	// To the end of what is being told.
	bool readStory();
	// One glance, and perhaps a touch.
	void act();

	// Sets out as soon as home allows it.
	bool isInAHurry = false;

private:
	bool answerWhatAsks();
	bool listen();
	void actInScene();
	bool setOut();
	void chooseStage();
	Driver& game_;
	std::mt19937 dice_;
	HomePlayer home_;
	QuestPlayer quest_;
	QuestPlayer::Record record_;
};
