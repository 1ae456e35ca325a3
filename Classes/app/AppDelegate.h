#pragma once

#include "Application.h"

// Starts the game: save, settings, managers in their order, and the root scene, which stays for the whole run.
class AppDelegate : public ApplicationDelegate
{
public:
	bool onLaunched() override;
	void onBackground() override;
	void onForeground() override;

	// A player who takes one of the recovery names gets the save that belongs to it, once.
	static void recoverSave();
	// Everything before the first scene; a test of the managers needs no more.
	static void startManagers();
};

// Keeps its place in the order of the start.
class VantoGameConfig
{
public:
	static void initGameConfig() {}
};
