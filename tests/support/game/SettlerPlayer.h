#pragma once

#include "Driver.h"

#include <map>
#include <set>

class CommonFooterBar;
class HomeScene_Base;

// What a player does besides in the homes of the later ages, by touches alone: lets fields and houses be built, holds a
// tea party, cooks for the companions, and gives 春乃 power.
class SettlerPlayer
{
public:
	explicit SettlerPlayer(Driver& game) : game_(game) {}
	// One touch. False when there is nothing of that to do here. Time is bought when it is wanted.
	bool act(bool wantsTime);
	// One of the signs at home, when it is open.
	bool pressSign(int function);
	// On to the last page, and from there back to the first.
	bool turnPage();
	// The materials that houses with a new tool ask for.
	static std::map<int, int> keptForHouses();
	// What the tales ask for that wait to be told: tools, and materials for them.
	static std::map<int, int> keptForTales();
	// Of these materials, and of those for the houses that teach the tools, what isn't there.
	static std::set<int> missingForTales();
	// All are spent, and there are memories left to find.
	static bool needsOrb();

private:
	bool startAtHome(const HomeScene_Base& home);
	void actInShop();
	void pressJewel(int number);
	void actAtTeaParty();
	bool actInVisit();
	void actAtTable();
	void serve(int food);
	const CommonFooterBar* topBar();
	bool pressFooter(const CommonFooterBar* bar, int number);
	bool agree();
	bool leave();

	Driver& game_;
	// Whom to visit for a meal; 0 is nobody.
	int guest_ = 0;
	// Once before setting out.
	bool hasCooked_ = false;
	int glances_ = 0;
	bool turnsBack_ = false;
	// Whose list lies open in the shop.
	int jewel_ = 0;
	bool wantsTime_ = false;
	// To the party that is asked about.
	bool hasAddedGrounds_ = false;
};
