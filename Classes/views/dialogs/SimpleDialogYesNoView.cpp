/*
 * Sets up a yes/no question on the band it inherits: it stores the two callbacks, builds the band,
 * places the buttons and adds the words, with each press passed to onYes or onNo.
 */
#include "SimpleDialogYesNoView.h"

#include "CommonJewelButton.h"

bool SimpleDialogYesNoView::init(const Options& options)
{
	onAgreed = options.onAgreed;
	onRefused = options.onRefused;
	build({.height = options.height,
		.posY = options.posY,
		.backdropOpacity = options.bgOpacity,
		.isTitle = options.isTitle,
		.isUpperButton = options.isUpperButton});
	// Made apart from the yes button because its hit area is adjusted before it is put in.
	const auto noButton =
		create<CommonJewelButton>({.size = 44, .name = options.noButtonName, .onPress = [this] { onNo(); }});
	noButton->tweakButtonHitArea({2, 2}, {0, 0});
	put({
		{.view = create<CommonJewelButton>({.size = 70, .name = options.yesButtonName, .onPress = [this] { onYes(); }}),
			.centre = {31, options.isUpperButton ? top() : bottom()},
			.tag = yesTag},
		// The small button stays at the lower edge in both layouts.
		{.view = noButton, .centre = {299, bottom() + 3}, .tag = noTag},
	});
	addWords(*this, middle(), options.headline, options.lines);
	if(!options.text.empty())
		addWords(*this, middle(), {}, {{options.text, 0, options.fontSize, options.textColour}});
	return true;
}
