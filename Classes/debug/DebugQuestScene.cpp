/*
 * Stands in for playing the stage that the running quest names. Three buttons lead back to the
 * home scene, and just the one for a win records the clear before the fade begins.
 */
#include "DebugQuestScene.h"

#include "GameViewUtil.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

bool DebugQuestScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	const RunningQuest& quest = QuestManager::sharedManager().quest;
	// A chapter or stage below 1 counts as 1.
	chapterId_ = std::max(quest.chapter, 1);
	stageId_ = std::max(quest.stage, 1);
	parentScene()->tellDirector(rootEvents::lockUpperTab);

	const float top = ScreenPlaces::getScreenTop();
	add(GameViewUtil::createFadeMaskLayer({100, 80, 80}));
	put({.text = std::to_string(chapterId_) + "章、ステージ" + std::to_string(stageId_) + "を",
		.fontSize = 15,
		.centre = {160, top - 140}});
	float y = top - 200;
	for(const std::string_view text : {"クリアして戻る", "失敗して戻る", "中断して戻る"})
	{
		// The label itself decides: if it no longer began with "クリア", that button would leave
		// without a clear, as the other two do.
		const bool isCleared = text.starts_with("クリア");
		put({.view = ViewHelper::createDebugStringButton(text, [this, isCleared] { leave(isCleared); }, 0, {160, 30}),
			.centre = {160, y}});
		y -= 50;
	}
	return true;
}

void DebugQuestScene::leave(bool isCleared)
{
	if(isCleared)
		QuestManager::sharedManager().recordClear(chapterId_, stageId_);
	parentScene()->changeSceneWithFade({.scene = SceneId::Home, .delay = 0.2f});
}
