/*
 * Tints the screen and reveals four square pictures from top to bottom, 0.3 seconds apart,
 * starting each drum sound with the same delay as its picture.
 */
#include "ExecutionTitle.h"

#include "ScreenPlaces.h"
#include "SoundProManager.h"

bool ExecutionTitle::init(const Options& options)
{
	veil({255, 200, 255}, 80);
	const float size = ScreenPlaces::heightOf(100);
	float y = ScreenPlaces::getScreenTop() - 120;
	float delay = 0.5f;
	for(const std::string_view picture : options.pictures)
	{
		reveal({.picture = picture, .size = {size, size}, .centre = {160, y}}, {.seconds = 0.01f, .delay = delay});
		SoundProManager::sharedManager().playSoundWithDelay("Sounds/se/evt/se_ev_wadaiko.mp3", delay);
		y -= size;
		delay += 0.3f;
	}
	return true;
}
