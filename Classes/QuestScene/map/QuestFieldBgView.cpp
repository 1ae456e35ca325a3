/*
 * Shows one landscape under a grey veil and cross-fades to another when the name changes.
 */
#include "QuestFieldBgView.h"

#include "GameViewUtil.h"
#include "ScreenPlaces.h"

bool QuestFieldBgView::init()
{
	add(GameViewUtil::createFadeMaskLayer({80, 80, 80}, 160), 2);
	return true;
}

Node* QuestFieldBgView::addPicture(int opacity)
{
	return put({.picture = "Images/quest_bg/qt_bg_" + name_ + ".jpg",
		.size = ScreenPlaces::conver320_568(),
		.centre = {160, ScreenPlaces::middle()},
		.opacity = opacity,
		.z = 1});
}

void QuestFieldBgView::initBg(std::string_view name)
{
	name_ = name;
	picture_ = addPicture(255);
}

void QuestFieldBgView::switchBg(std::string_view name)
{
	if(name == name_)
		return;
	if(!picture_)
		return initBg(name);
	// Set before `addPicture`, which builds the path from it. The old picture fades out while the
	// new one, added invisible, fades in.
	name_ = name;
	fadeAway(picture_, {.delay = 0.1f});
	picture_ = addPicture(0);
	fadeIn(picture_);
}
