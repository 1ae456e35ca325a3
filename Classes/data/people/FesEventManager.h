#pragma once

#include "Object.h"

// Bonuses that festivals have given to a character, kept as bits. The twin 20 shares those of 10.
class FesEventManager : public Object
{
public:
	static FesEventManager& sharedManager();
	virtual bool init() { return true; }
	void initData() {}

	static bool getFesCharaPowerUpFlag(int charaId, int powerUp);
	static void setFesCharaPowerUpFlag(int charaId, int powerUp);
};
