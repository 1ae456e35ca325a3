/*
 * Takes a diary's number from the event handed over between scenes, plays it in a HarunoteView
 * and, once that has finished, goes to the info scene if it was replayed from there, otherwise
 * home.
 */
#include "HarunotePlayScene.h"

#include "HarunoteView.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

bool HarunotePlayScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	const EVENT_HAND_OVER handOver = VantoGameData::getEventInfoForCrossScene();
	eventCase_ = handOver.eventCase;
	add(create<HarunoteView>({.noteId = VantoUtil::toInt(handOver.eventFilePath)}, this));
	return true;
}

void HarunotePlayScene::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<HarunotePlayScene> events[] = {{HarunoteView::finished, &HarunotePlayScene::onHarunoteFinish}};
	hear(*this, events, event, data);
}

void HarunotePlayScene::onHarunoteFinish()
{
	veil(black, 255, {.seconds = 0.5f});
	// Waits longer than the veil's 0.5 seconds, so that the scene changes in full black.
	after(0.8f, [this] {
		const SceneId next = eventCase_ == ReplayFromInfo ? SceneId::Info : SceneId::Home;
		parentScene()->changeSceneWithFade({.scene = next, .delay = 0.2f});
	});
}
