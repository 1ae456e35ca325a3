#include "DebugPlayerScene.h"

#include "VantoGameData.h"

bool DebugPlayerScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	kind_ = start.arguments.empty() ? 0 : start.arguments[0];
	const EVENT_HAND_OVER handOver = VantoGameData::getEventInfoForCrossScene();
	eventFilePath_ = handOver.eventFilePath;
	returnContext_ = handOver.context;
	putDeveloperButton("Cancel", 40, [this] { finishScene(); });
	// The file is read again, so that a changed one is seen at once.
	putDeveloperButton("Reload", 160, [this] { parentScene()->changeScene({.scene = id_, .arguments = {kind_}}); });
	// Nobody has chosen anything.
	if(handOver.eventCase != FromEventBrowser)
		return finishScene(), true;
	play();
	return true;
}

void DebugPlayerScene::finishScene()
{
	parentScene()->changeSceneWithFade({.scene = SceneId::DebugEvent,
		.delay = 0.2f,
		.arguments = VantoGameData::parseCSV_StringArray(returnContext_)});
}
