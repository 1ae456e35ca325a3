/*
 * Sets up the trial battle from the standard text and shows it with its background. The order
 * matters: the cards are loaded first because apply searches them by name, and apply comes before
 * the battle view, which takes its enemies from the quest. The button starts the same scene again,
 * so the text is read anew.
 */
#include "DebugAdjustBattleScene.h"

#include "BattleConfig.h"
#include "DebugBattleView.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

bool DebugAdjustBattleScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	KotodamaManager::sharedManager().initData();
	const BattleConfig config = BattleConfig::read(BattleConfig::standard);
	config.apply();
	add(GameViewUtil::createFadeMaskLayer(config.background));
	add(create<DebugBattleView>({.deck = config.party}, this));
	put({.view = ViewHelper::createDebugStringButton(
			 "リロード", [this] { parentScene()->changeScene({.scene = SceneId::DebugAdjustBattle}); }, 0, {80, 40}),
		.centre = {270, ScreenPlaces::heightOf(455)}});
	return true;
}
