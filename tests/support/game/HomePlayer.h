#pragma once

#include "PartyPlayer.h"
#include "SettlerPlayer.h"

class HomeCharaLayer;
class PurchaseSomeItemDialog;

// What a newcomer does at home before setting out, by touches alone: takes what lies on the floor and what leaks from a
// companion, learns tools from Suzu, buys what a tale lacks and lets her improve the house, lays tools out for a tale
// that hasn't been told, and offers them to whom the next tale waits for, or else to the weakest. Whoever has learnt
// better words gets them.
class HomePlayer
{
public:
	explicit HomePlayer(Driver& game) : game_(game), party_(game), settler_(game) {}
	// One touch. False when there is nothing left to do here, and it is time to set out.
	bool act();

private:
	bool pickUp();
	bool visitWhoLeaks(const HomeCharaLayer& companions);
	bool hurry();

	void gatherPower();
	bool actInShop();
	void learn(int lesson);
	void buy(const PurchaseSomeItemDialog& dialog);
	void restock();
	void leave(const Node* footer);
	void scrollTo(float height);
	bool actAtOfferings();
	bool chooseWho(const HomeCharaLayer& companions);
	bool actInCreation();
	void ring();
	void layOut(int toolId);

	Driver& game_;
	PartyPlayer party_;
	SettlerPlayer settler_;
	// Each once before setting out.
	bool hasLookedIn_ = false;
	bool hasOffered_ = false;
	int glances_ = 0;
	// Of which more is being bought.
	int material_ = 0;
};
