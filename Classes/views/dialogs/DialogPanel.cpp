/*
 * Lays the darkening layer, the plate with its upper line, the words and then the button bar on a
 * dialog, all placed from the plate's middle and height.
 */
#include "DialogPanel.h"

#include "GameViewUtil.h"

CommonFooterBar* DialogPanel::addTo(View& dialog, VantoCallBack* owner) const
{
	// So far above the lower edge do the buttons' bars begin.
	constexpr float footerRise = 45;
	dialog.put({
		{.view = GameViewUtil::createFadeMaskLayer(dimmed, dimming)},
		{.picture = "Images/util/simple_white_alpha_poly.png",
			.size = {322, height},
			.centre = {160, middle},
			.colour = colour,
			.opacity = opacity},
		{.picture = "Images/window/simple_dialog_line.png",
			.size = {320, 10},
			.origin = {0, top()},
			.anchor = {0, 0.5f}},
	});
	addWords(dialog, top(), headline, lines);
	if(footer.buttons.empty())
		return nullptr;
	// A copy, since footer is const here. With height 120 and middle 300 the bar's origin is at
	// 240 + 45 = 285.
	CommonFooterBar::Options bar = footer;
	bar.disableBg = true;
	return dialog.put<CommonFooterBar>(
		{.view = CommonFooterBar::forButtons(bar, owner), .origin = {0, bottom() + footerRise}});
}
