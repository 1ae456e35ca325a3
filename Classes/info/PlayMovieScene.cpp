/*
 * Marks the story before it as read, shows a moving backdrop for a moment and fades to the title.
 */
#include "PlayMovieScene.h"

#include "EventManager.h"
#include "SakuraBgHView.h"

bool PlayMovieScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	EventManager::setEventReadFlag(EventManager::sharedManager().getEventIdFromPrefix("ep_0/ep_0_3"));
	// Nothing but black would look as if the game had stopped.
	reveal({.view = create<SakuraBgHView>({.speed = 0.1f})}, {.seconds = 0.5f});
	after(1.5f, [this] { gotoTitle(); });
	return true;
}

void PlayMovieScene::gotoTitle()
{
	// Fully black after 0.4, well before the delay of 1 runs out.
	veil(black, 255, {.seconds = 0.4f});
	parentScene()->changeSceneWithFade({.scene = SceneId::Title, .delay = 1});
}
