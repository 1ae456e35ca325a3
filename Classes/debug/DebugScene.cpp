#include "DebugScene.h"

#include "GameViewUtil.h"
#include "TalkTutorialImage.h"

#include <array>

namespace {
constexpr std::array pages = {1, 2, 7, 3, 4, 5, 6, 8, 9, 11, 10, 12, 13, 14, 15, 16, 17, 18, 52, 19, 20, 21, 60, 65, 77,
	78, 99, 101, 105, 106, 108, 109, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 40, 41, 42, 43, 44, 45, 46, 47, 48, 49, 50,
	51, 53, 96, 54, 61, 66, 67, 68, 69, 70, 71, 72, 73, 74, 75, 76, 83, 84, 85, 86, 87, 88, 89, 90, 91, 92, 93, 94, 95,
	100, 102, 103, 104, 107, 110, 111, 112, 113, 114, 115, 116, 117};
}

bool DebugScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	add(GameViewUtil::createFadeMaskLayer(black));
	put({.text = "タップで次の頁", .fontSize = 18, .centre = {160, 60}});
	return true;
}

void DebugScene::onTouchEnded(const Touch&)
{
	// It goes on there when the scene is opened again.
	static size_t next = 0;
	add(create<TalkTutorialImage>({.pageId = pages[next++ % pages.size()], .isRemoveByParent = false}));
}
