/*
 * Stacks a coloured square, the sign of an effect and a frame under fixed tags. Later calls change
 * only the sign's picture or the square's colour, each found by its tag.
 */
#include "CommonBuffDebuffIcon.h"

#include <array>

namespace {
constexpr int backTag = 1;
constexpr int pictureTag = 2;
constexpr int frameTag = 3;

// Weakened shows the same picture as strengthened; the square's colour tells them apart.
constexpr std::array<std::string_view, 16> pictures = {"dummy", "atk", "dfc", "atk_goo", "atk_choki", "atk_par",
	"atk_zero", "atk", "dfc", "atk_goo", "atk_choki", "atk_par", "atk_zero", "debuff_guard", "heart", "seal_heal"};
}

bool CommonBuffDebuffIcon::init(int size)
{
	const float side = static_cast<float>(size);
	setIconSize({side, side});
	addPicture(backTag, "bt_attr_frame_bg.png", true)->setOpacity(200);
	addPicture(pictureTag, "bt_attr_dummy.png", true);
	addPicture(frameTag, "bt_attr_frame_rect.png", true, 1.0714f);
	return true;
}

void CommonBuffDebuffIcon::reDrawIcon(int kind)
{
	if(!keepObjId(kind))
		return;
	// Kinds outside the table fall back to the dummy picture. Kind 7 gives "bt_attr_atk.png", as
	// kind 1 does.
	const bool isKnown = kind > 0 && kind < std::ssize(pictures);
	reDrawPicture(pictureTag, "bt_attr_" + std::string(pictures[isKnown ? static_cast<size_t>(kind) : 0]) + ".png");
}

void CommonBuffDebuffIcon::setPositiveState(bool positive)
{
	// Green for what strengthens, red for what weakens; this is independent of the kind, so the
	// caller sets both.
	setIconColor(positive ? Colour{0, 255, 0} : Colour{255, 0, 0});
}

void CommonBuffDebuffIcon::setIconColor(Colour colour)
{
	child(backTag)->setColour(colour);
}
