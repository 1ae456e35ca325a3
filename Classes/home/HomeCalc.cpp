/*
 * Looks up where the small figures, their names and the marks of their mood stand at home, from
 * two fixed tables. Places on the floor are used as written. Those in the room for offerings are
 * kept relative to its upper edge, and inRoom() adds the height of that edge. An id outside a
 * table gives 0, 0, unflipped.
 */
#include "HomeCalc.h"

#include "CharaManager.h"
#include "ScreenPlaces.h"

#include <array>

namespace {
using Spot = HomeCalc::Spot;

// By character, from 1 on.
constexpr std::array<std::array<Spot, 13>, 3> floors = {{
	{{{{240, 260}, true}, {{190, 290}, false}, {{180, 220}, false}, {{150, 160}, true}, {{90, 145}, false},
		{{290, 240}, false}, {{250, 330}, true}, {{90, 330}, false}, {{50, 270}, false}, {{150, 350}, false},
		{{210, 360}, true}, {{290, 300}, true}, {}}},
	{{{{240, 310}, true}, {{180, 315}, false}, {{190, 250}, false}, {{105, 225}, true}, {{155, 190}, false},
		{{290, 250}, false}, {{205, 365}, true}, {{120, 285}, false}, {{140, 350}, false}, {{245, 230}, true},
		{{205, 185}, true}, {{290, 330}, true}, {}}},
	{{{{100, 170}, true}, {{205, 170}, false}, {{184, 250}, false}, {{50, 160}, false}, {{168, 200}, true},
		{{290, 260}, true}, {{170, 140}, false}, {{201, 300}, false}, {{125, 240}, false}, {{245, 230}, false},
		{{130, 115}, true}, {{250, 310}, true}, {{283, 233}, false}}},
}};

// Below the room's upper edge: where the six of a page stand, where the mark of their mood appears, and their names.
struct Seat
{
	Spot chara;
	Spot emotion;
	Spot name;
};
constexpr std::array seats = {
	Seat{{{60, -145}, false}, {{65, -90}, false}, {{30, -140}}},
	Seat{{{140, -145}, true}, {{130, -90}, true}, {{180, -140}}},
	Seat{{{230, -145}, true}, {{220, -90}, true}, {{260, -140}}},
	Seat{{{100, -110}, false}, {{100, -50}, true}, {{140, -45}}},
	Seat{{{185, -110}, true}, {{200, -45}, false}, {{155, -45}}},
	Seat{{{270, -110}, true}, {{270, -48}, false}, {{230, -48}}},
};

// The id goes through recordOwner() and then takes its seat modulo six: 8 gives (8 - 1) % 6 = 1,
// the second seat. The member pointer picks which of its three spots is wanted.
Spot inRoom(int charaId, Spot Seat::*which)
{
	const int id = CharaManager::recordOwner(charaId);
	if(id < 1 || id > CharaManager::mainCharacters)
		return {};
	Spot spot = seats[static_cast<size_t>(id - 1) % seats.size()].*which;
	spot.place.y += HomeCalc::getHomeFeedViewPosY();
	return spot;
}
}

HomeCalc::Spot HomeCalc::getHomeNormalModeCharaPos(int charaId, int worldLine)
{
	if(worldLine < 0 || worldLine >= std::ssize(floors) || charaId < 1 || charaId > std::ssize(floors[0]))
		return {};
	return floors[static_cast<size_t>(worldLine)][static_cast<size_t>(charaId - 1)];
}

HomeCalc::Spot HomeCalc::getHomeFeedModeCharaPos(int charaId)
{
	return inRoom(charaId, &Seat::chara);
}

Vec2 HomeCalc::getHomeFeedModeCharaInfoPos(int charaId)
{
	return inRoom(charaId, &Seat::name).place;
}

HomeCalc::Spot HomeCalc::getHomeFeedModeEmotionPos(int charaId)
{
	return inRoom(charaId, &Seat::emotion);
}

float HomeCalc::getHomeFeedViewPosY()
{
	return ScreenPlaces::heightOf(15) - 15 + 430;
}

Vec2 HomeCalc::calcHomePrizePos(Vec2 origin, int number)
{
	// Number 0 lies 50 to the left of the origin and 50 above it. Number 7 is the third of the
	// second row: 7 % 5 = 2 and 7 / 5 = 1, so {-30, 40} from the origin.
	constexpr int inRow = 5;
	return origin + Vec2{-50, 50} +
		   Vec2{10 * static_cast<float>(number % inRow), -10 * static_cast<float>(number / inRow)};
}
