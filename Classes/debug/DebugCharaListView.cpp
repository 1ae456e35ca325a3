/*
 * Shows the main companions in a grid of names and faces, with a button to leave. Either way out
 * tells the listener first and then removes the layer: a choice sends the companion's number,
 * leaving sends closed.
 */
#include "DebugCharaListView.h"

#include "CharaManager.h"
#include "CommonJewelButton.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

bool DebugCharaListView::init()
{
	constexpr int columns = 4;
	constexpr Size cell = {80, 60};
	add(GameViewUtil::createFadeMaskLayer(black));
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
	{
		// The upper left corner of a cell, in rows of four from the top. Companion 6 is in column
		// 1 of row 1, at 80 and 340, and its button is centred at 120 and 315.
		const Vec2 corner = {cell.width * static_cast<float>((charaId - 1) % columns),
			400 - cell.height * static_cast<float>((charaId - 1) / columns)};
		// The face shines through the name, so that both can be made out.
		put({
			{.view = ViewHelper::createDebugStringButton(
				 CharaManager::getCharaNameFromId(charaId), [this, charaId] { select(charaId); }, 0, {80, 50}),
				.centre = corner + Vec2{40, -25}},
			{.view = create<FaceCharaView>({.charaId = charaId, .size = 50}),
				.centre = corner + Vec2{25, -25},
				.opacity = 128},
		});
	}
	put({.view = create<CommonJewelButton>({.size = 50,
			 .name = "quit",
			 .onPress =
				 [this] {
					 tell(closed);
					 remove();
				 }}),
		.centre = {200, 70}});
	return true;
}

void DebugCharaListView::select(int charaId)
{
	tell(selected, charaId);
	remove();
}
