/*
 * Builds the description of a 280 wide button, with a second picture for when it is pressed.
 */
#include "FramedButton.h"

Child framedButton(Points centre, float height, OnPress onPress)
{
	return {.picture = "Images/window/red_frame_window_160_60.png",
		.size = {280, height},
		.centre = centre,
		.onPress = std::move(onPress),
		.pressedPicture = "Images/window/red_frame_window_160_60_on.png"};
}
