/*
 * Starts the game and hands the program's pauses on to the root scene. onLaunched() sets up the
 * screen, then the save and the managers, and only then builds the root scene. The save may be
 * exchanged by recoverSave() on the way, which is why that runs between opening it and loading the
 * game's data.
 */
#include "AppDelegate.h"

#include "CharaManager.h"
#include "EventManager.h"
#include "GachaManager.h"
#include "GameDebugManager.h"
#include "GameEnvironmentVariables.h"
#include "GameOptions.h"
#include "KotodamaManager.h"
#include "QuestManager.h"
#include "RootScene.h"
#include "Saved.h"
#include "ShopManager.h"
#include "Stage.h"
#include "TagTeamManager.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "YoikuManager.h"

#include <array>

namespace {
constexpr int saveVersion = 2;

const Saved<int> isRecovered("SAVED_KEY_SVD_RECOVER_FLAG");

struct Recovery
{
	std::string_view name;
	int snapshot = 0;
};

constexpr std::array recoveries = {Recovery{"K58再建", 1}, Recovery{"K63再建", 2}, Recovery{"K704再建", 3},
	Recovery{"K715再建", 4}, Recovery{"K8再建", 5}, Recovery{"K47再建", 6}, Recovery{"K52再建", 7},
	Recovery{"K64再建", 8}, Recovery{"846再建", 10}};

// RootScene::scene() wraps the root scene in a plain layer, so it is looked for as that layer's
// last child. Null before the stage has one, and the events are then dropped.
RootScene* rootScene()
{
	const Node* scene = Stage::shared().root();
	return scene && !scene->children().empty() ? dynamic_cast<RootScene*>(scene->children().back().get()) : nullptr;
}
}

bool AppDelegate::onLaunched()
{
	VantoScreenConfig::sharedManager().initScreenConfig();
	startManagers();
	Stage::shared().setRoot(RootScene::scene());
	// The root scene has to exist by now, as its init() registers it as the shared director. The
	// scene asked for replaces the title that init() has opened.
	if(const std::optional<SceneRequest>& first = gameOptions::firstScene())
		SceneDirector::shared()->changeScene(*first);
	return true;
}

void AppDelegate::startManagers()
{
	GameEnvironmentVariables::sharedManager().initEnvironmentsForDevelopment();
	VantoDBUtil::initSaveData();
	recoverSave();
	VantoGameData::saveVersion = saveVersion;

	GameDebugManager::sharedManager().initData();
	VantoGameData::initGameData();
	VantoGameConfig::initGameConfig();
	CharaManager::sharedManager().initData();
	QuestManager::sharedManager().initData();
	ShopManager::sharedManager().initData();
	KotodamaManager::sharedManager().initData();
	YoikuManager::sharedManager().initData();
	TagTeamManager::sharedManager().initData();
	EventManager::sharedManager().initData();
	GachaManager::sharedManager().initData();
}

void AppDelegate::recoverSave()
{
	// Only a recovery writes the flag: a damaged one says that there was one, too.
	if(isRecovered || isRecovered.isDamaged())
		return;
	// The whole name has to match. Any other leaves save and flag as they are.
	const std::string name = CharaManager::savedPlayerName;
	for(const Recovery& recovery : recoveries)
		if(recovery.name == name)
		{
			// A code whose save could not be brought back can be tried again.
			if(VantoDBUtil::initSaveDataAsRecoverSvd(recovery.snapshot))
			{
				isRecovered = 1;
				// Differs from the version that AppTermView::onAgree() stores, so an earlier
				// agreement no longer counts as one to the current version.
				VantoGameData::agreedVersion = 0;
			}
			return;
		}
}

void AppDelegate::onBackground()
{
	if(RootScene* root = rootScene())
		root->onGoToInActive();
}

void AppDelegate::onForeground()
{
	if(RootScene* root = rootScene())
		root->onBackFromInActive();
}
