/*
 * Lays the backdrop for the offerings from top to bottom: a dark veil over everything, the room, a
 * gradation below it and a plain plate down to the window's edge. All heights are reckoned from
 * the top of the feed view, so the pieces meet without a gap.
 */
#include "HomeHounouViewBg.h"

#include "GameViewUtil.h"
#include "HomeCalc.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"

#include <array>

bool HomeHounouViewBg::init()
{
	constexpr std::array<std::string_view, 3> rooms = {
		"Images/feed/feed_room_bg.jpg", "Images/feed/feed_room_bg_v2.jpg", "Images/feed/feed_room_bg_v3.jpg"};
	const float top = HomeCalc::getHomeFeedViewPosY();
	const float height = HomeCalc::getHomeFeedViewBgH();
	// Where the list and its own foot end: below is another, down to the window's edge.
	const float foot = top - 437;
	add(GameViewUtil::createFadeMaskLayer(black, 128));
	// It hangs from the room's lower edge and ends at the foot, so it is 437 less the room's
	// height.
	dusk_ = put({.picture = "Images/common/common_gradation_image_long.png",
		.size = {320, top - height - foot},
		.origin = {0, top - height},
		.colour = {180, 70, 70}});
	put({
		{.picture = "Images/util/simple_white_poly.png",
			.size = {320, foot + VantoScreenConfig::bannerHeight},
			.origin = {0, foot},
			.colour = {56, 13, 11}},
		{.picture = "Images/util/simple_white_poly.png",
			.size = {232, 1.5f},
			.origin = {0, foot},
			.colour = {226, 178, 92}},
	});
	room_ = reveal(
		{.picture = VantoGameData::ofWorldLine(rooms), .size = {320, height}, .origin = {0, top}}, {.delay = 0.15f});
	setOpacity(0);
	fadeIn(this);
	return true;
}

void HomeHounouViewBg::onSwitchHnMode(bool isOn)
{
	// White leaves the picture as it was painted. Both nodes come from init, which must have run.
	room_->setColour(isOn ? Colour{255, 200, 255} : white);
	dusk_->setColour(isOn ? Colour{80, 0, 80} : Colour{80, 0, 0});
}
