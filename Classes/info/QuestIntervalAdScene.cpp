/*
 * Goes home after 0.2 seconds or when the interstitial closes, whichever comes first.
 */
#include "QuestIntervalAdScene.h"

#include <utility>

bool QuestIntervalAdScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	after(0.2f, [this] { backToHome(); });
	return true;
}

void QuestIntervalAdScene::eventFromView(std::string_view event, const Data&)
{
	if(event == rootEvents::interstitialClosed)
		backToHome();
	else if(event == rootEvents::interstitialFailed)
		after(0.3f, [this] { backToHome(); });
}

void QuestIntervalAdScene::backToHome()
{
	// The timer and the events can all end up here; the flag lets the first one through alone.
	if(!std::exchange(isLeaving_, true))
		parentScene()->changeSceneWithFade({.scene = SceneId::Home, .delay = 0.4f});
}
