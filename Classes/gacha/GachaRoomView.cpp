/*
 * Draws the backdrop of the tea party around the creation room's line: floor, wall, parasol,
 * carpet and tray. The world line picks floor and wall, the current kind of party picks parasol
 * and carpet. init must run before the edges are asked for, as they are 0 until then and the scene
 * places its stage and buttons by them.
 */
#include "GachaRoomView.h"

#include "CreationCalc.h"
#include "CreationManager.h"
#include "GachaManager.h"
#include "VantoGameData.h"

#include <array>

namespace {
constexpr Size wallSize = {320, 162};
constexpr Size floorSize = {320, 140};
// The foot of the wall stands that far inside the floor.
constexpr float floorBehindWall = 40;

struct Decoration
{
	int gachaType = 0;
	std::string_view parasol;
	std::string_view carpet;
};

constexpr std::array decorations = {
	Decoration{GachaManager::Normal, "gc_bg_kasa", "gc_bg_mousen"},
	Decoration{1, "fes/gc_bg_kasa_fes_vale", "fes/gc_bg_mousen_fes_vale"},
	Decoration{2, "fes/gc_bg_kasa_fes_1an", "fes/gc_bg_mousen_fes_1an"},
	Decoration{3, "fes/gc_bg_kasa_fes_shino", "fes/gc_bg_mousen_fes_shino"},
	Decoration{GachaManager::YinYang, "fes/gc_bg_kasa_inyo", "fes/gc_bg_mousen_inyo"},
};

const Decoration& decorationOf(int gachaType)
{
	const Decoration* found = firstOf(decorations, [=](const Decoration& one) { return one.gachaType == gachaType; });
	// A kind without a row of its own gets the first one, so the ordinary party has to stay at the
	// head of the table.
	return found ? *found : decorations.front();
}

std::string pictureOf(std::string_view name)
{
	return "Images/gacha/" + std::string(name) + ".png";
}
}

bool GachaRoomView::init()
{
	const float line = CreationCalc::getCreationRoomPos().y;
	// The floor hangs by its 140 from 40 above the line, and the wall rises 162 from the line
	// itself. With the line at 300 the room reaches from 200 to 462.
	lowerY_ = static_cast<int>(line + floorBehindWall - floorSize.height);
	upperY_ = static_cast<int>(line + wallSize.height);
	const std::vector<std::string> pictures =
		CreationManager::getMtgRoomDefImageName(VantoGameData::getCurrentWorldLine());
	const Decoration& decoration = decorationOf(GachaManager::sharedManager().currentGachaType);
	const std::string parasol = pictureOf(decoration.parasol);
	const std::string carpet = pictureOf(decoration.carpet);
	put({
		{.picture = pictures.at(1), .size = floorSize, .origin = {0, line + floorBehindWall}},
		{.picture = pictures.at(0), .size = wallSize, .origin = {160, line}, .anchor = {0.5f, 0}},
		{.picture = parasol, .size = {180, 145}, .origin = {-60, lowerY_ + 70}, .anchor = {0, 0}},
		{.picture = carpet, .size = {280, 110}, .origin = {160, lowerY_ + 20}, .anchor = {0.5f, 0}},
		{.picture = "Images/mtg_items/mi_ocha_obon.png",
			.size = {56, 25},
			.origin = {110, lowerY_ + 105},
			.anchor = {0.5f, 0}},
	});
	return true;
}
