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
		const Vec2 centre = {cell.width * (static_cast<float>((charaId - 1) % columns) + 0.5f),
			400 - cell.height * static_cast<float>((charaId - 1) / columns)};
		put({
			{.view = create<FaceCharaView>({.charaId = charaId, .size = 50}), .centre = centre - Vec2{12, 0}},
			{.view = ViewHelper::createDebugStringButton(
				 CharaManager::getCharaNameFromId(charaId), [this, charaId] { select(charaId); }, 0, {80, 50}),
				.centre = centre},
		});
	}
	put({.view = create<CommonJewelButton>({.size = 50,
			 .name = "quit",
			 .onPress =
				 [this] {
					 tell(closed);
					 remove();
				 }}),
		.centre = {160, 70}});
	return true;
}

void DebugCharaListView::select(int charaId)
{
	tell(selected, charaId);
	remove();
}
