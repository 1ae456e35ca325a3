#pragma once

#include "HomePlayer.h"
#include "PartyPlayer.h"
#include "QuestPlayer.h"

#include <functional>
#include <set>

class SelectQuestGotoDialog;

// Plays the game by touches alone, as somebody does who sees it for the first time: agrees, reads, gives a name,
// fights, and sets out to the first place that is open.
class Newcomer
{
public:
	Newcomer(Driver& game, unsigned seed);
	// Answers the seconds that it took, or -1 when they weren't enough.
	double playUntil(const std::function<bool()>& isReached, double seconds = 900);
	// To the end of what is being told.
	bool readStory();
	// One glance, and perhaps a touch.
	void act();

	// Sets out as soon as home allows it.
	bool isInAHurry = false;
	// Reads what is new on the screen and looks around before each touch, as a person does: then hours are those that
	// the game takes.
	bool takesItsTime = false;

private:
	bool isStillReading();
	bool answerWhatAsks();
	bool listen();
	void actInScene();
	bool setOut();
	void chooseStage();
	void goOn();
	void chooseInDialog(const SelectQuestGotoDialog& dialog);

	Driver& game_;
	std::mt19937 dice_;
	HomePlayer home_;
	PartyPlayer party_;
	QuestPlayer quest_;
	QuestPlayer::Record record_;
	// The next place asks for something that is to be had at home.
	bool isTurnedAway_ = false;
	// A place that is walked again for what its sign names; 0 is none.
	int errand_ = 0;
	// At a map without an open place.
	int looks_ = 0;
	// What is known by now, how long the rest has been read, and when the screen was looked at last.
	std::set<std::string> read_;
	double readSeconds_ = 0;
	double lastLook_ = 0;
};
