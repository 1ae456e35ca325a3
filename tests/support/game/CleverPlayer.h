#pragma once

#include "BattlePlayer.h"

class Qb_ReelView;
struct BattleSides;

// Plays a battle as somebody who looks at it: waits for the card that helps most, strikes enemies where they are weak,
// and heals in time. Its finger isn't perfect.
class CleverPlayer : public BattlePlayer
{
public:
	using BattlePlayer::BattlePlayer;
	void act() override;

private:
	void stopReel(const Qb_ReelView& reel, const BattleSides& sides, float degreesAFrame);
	void chooseTarget(const BattleSides& sides);
};
