/*
 * Shows one picture chosen by type from a table, starting from a dummy; a redraw swaps the picture
 * under the same tag.
 */
#include "CommonIcon.h"

#include <array>

namespace {
constexpr int pictureTag = 10000;
constexpr std::array<std::string_view, 9> frames = {"", "common_onmyo_icon.png", "common_onmyo_icon.png",
	"common_nijitama_icon.png", "food_icon_earth.png", "food_icon_fire.png", "food_icon_water.png",
	"food_icon_wood.png", "food_icon_metal.png"};
}

bool CommonIcon::init(const Options& options)
{
	const float side = static_cast<float>(options.drawSize);
	setIconSize({side, side});
	addPicture(pictureTag, "common_dummy_rect.png", true);
	// Without a type the dummy stays until the first redraw.
	if(options.iconType)
		reDrawIcon(options.iconType);
	return true;
}

void CommonIcon::reDrawIcon(int iconType)
{
	// The range is tested first, so `keepObjId` never gets an unknown type.
	if(iconType >= 0 && iconType < std::ssize(frames) && keepObjId(iconType))
		reDrawPicture(pictureTag, frames[static_cast<size_t>(iconType)]);
}
