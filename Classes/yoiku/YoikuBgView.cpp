/*
 * Builds the scene from back to front: sky, floor, then the things of the past or of the present,
 * as the current world line has it. Heights are measured from the creation room's y and the
 * screen's top, so the scene follows screens of different height. Sky and floor hang from their
 * upper left corner, while the things stand on their lower left one.
 */
#include "YoikuBgView.h"

#include "CreationCalc.h"
#include "MealTime.h"
#include "VantoGameData.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr std::string_view skyAt(int timeZone)
{
	switch(timeZone)
	{
	case MealTime::Morning:
	case MealTime::Day:
		return "Images/yoiku/yoiku_sky_hiru.jpg";
	case MealTime::Evening:
		return "Images/yoiku/yoiku_sky_yugata.jpg";
	// Night, late night and any number that isn't a zone get the night sky.
	default:
		return "Images/yoiku/yoiku_sky_yoru.jpg";
	}
}
}

bool YoikuBgView::init(const Options& options)
{
	const float top = ScreenPlaces::getScreenTop();
	const float line = CreationCalc::getCreationRoomPos().y;
	// The floor starts 20 above the line where the sky ends, so no gap opens between them.
	const float floorTop = line + 20;
	const bool isPast = VantoGameData::getCurrentWorldLine() == WorldLine::Heian;
	put({
		{.picture = skyAt(options.timeZone), .size = {320, top - line}, .origin = {0, top}},
		{.picture = isPast ? "Images/creation/cbg/creation_room_floor_heigen.jpg"
						   : "Images/creation/cbg/creation_room_floor_living.jpg",
			.size = {320, CreationCalc::getFloorHeight(floorTop)},
			.origin = {0, floorTop}},
	});
	if(isPast)
		drawObjAsHeian();
	else
		drawObjAsPresent();
	return true;
}

void YoikuBgView::drawObjAsHeian()
{
	constexpr Size palms = {85, 90};
	const float line = CreationCalc::getCreationRoomPos().y;
	// At least 90 high, with the width in proportion: a height of 180 gives a width of 170. The
	// palms start 20 above the line, and the rocks, put after them and 50 high, cover their feet.
	const float height = std::max(std::trunc(ScreenPlaces::getScreenTop() - line), palms.height);
	put({
		{.picture = "Images/yoiku/yashi_shigemi.png",
			.size = {palms.width * height / palms.height, height},
			.origin = {50, line + 20},
			.anchor = {0, 0}},
		{.picture = "Images/mtg_items/mi2_furo_iwas.png", .size = {320, 50}, .origin = {0, line}, .anchor = {0, 0}},
		{.picture = "Images/mtg_items/mi2_iwas.png", .size = {120, 60}, .origin = {90, line}, .anchor = {0, 0}},
	});
}

void YoikuBgView::drawObjAsPresent()
{
	const float line = CreationCalc::getCreationRoomPos().y;
	// When less than 218 lies between the line and the screen's top, the height stays 193 and the
	// doors reach beyond the upper edge.
	const float height = std::max(ScreenPlaces::getScreenTop() - line - 25, 193.0f);
	// At 75 wide and 72 apart they overlap by 3 and end at 214, which leaves the sky open on the
	// right.
	for(const float x : {-5, 67, 139})
		put({.picture = "Images/yoiku/yoiku_fusuma.png",
			.size = {75, height},
			.origin = {x, line + 25},
			.anchor = {0, 0}});
	// Put last and 35 high, so it covers the lowest 10 points of the doors, which start at 25.
	put({.picture = "Images/yoiku/yoiku_shikii.png", .size = {320, 35}, .origin = {0, line}, .anchor = {0, 0}});
}
