/*
 * Fills the screen with a dusk-coloured mask and a few words, once as a whole scene and once as a
 * view above another one. The scene offers a button that fades to Home, while the view has no
 * button and is closed by the touch handler in its header.
 */
#include "StandInScene.h"

#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "Log.h"
#include "ScreenPlaces.h"

namespace {
constexpr Colour dusk = {43, 40, 62};
constexpr Colour paper = {245, 236, 216};
}

bool StandInScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	Log::info("not there yet: " + std::string(name_));
	const float middle = ScreenPlaces::convert480HeightToScreenHeight(240, false);
	// The target is fixed, so the button leads to Home whichever scene was shown before.
	const auto goBack = [this] { parentScene()->changeSceneWithFade({.scene = SceneId::Home}); };
	put({
		{.view = GameViewUtil::createFadeMaskLayer(dusk)},
		{.text = "準備中", .fontSize = 40, .centre = {160, middle + 40}, .colour = paper},
		{.text = "この場所は、まだ建てている途中です。", .fontSize = 15, .centre = {160, middle}, .colour = paper},
		{.view = create<CommonJewelButton>({.size = 80, .name = "back", .onPress = goBack}),
			.centre = {160, middle - 80}},
	});
	return true;
}

bool StandInView::init(const Options& options)
{
	put({
		{.view = GameViewUtil::createFadeMaskLayer(dusk)},
		{.text = options.name,
			.fontSize = 20,
			.align = Align::Centre,
			.centre = {160, ScreenPlaces::getDialogCenter()},
			.colour = paper},
	});
	appear();
	return true;
}
