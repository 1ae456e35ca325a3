/*
 * Holds the one scene that is shown and exchanges it on request, while it stays itself for the
 * whole run. changeScene() swaps at once; changeSceneWithFade() locks the screen, darkens it and
 * lets swapBehindMask() do the swap and unlock. Pauses of the program are handed on to the current
 * scene. Each frame, update() moves the music's fade on and shows news of the save.
 */
#include "RootScene.h"

#include "Application.h"
#include "CharaManager.h"
#include "Clock.h"
#include "Cost.h"
#include "Fades.h"
#include "GameEnvironmentVariables.h"
#include "GameViewUtil.h"
#include "InfoPlace.h"
#include "Log.h"
#include "Random.h"
#include "SaveNews.h"
#include "SceneTable.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int sceneZ = 100;
// Serves as the z order as well, and has to be above sceneZ for the mask to cover the scene.
constexpr int maskTag = 106;
constexpr float maskSeconds = 0.2f;
// A full fade of the music takes about 50 frames.
constexpr double fadeStep = 0.02;

// One of each sheet that is held for the whole run. An invisible picture keeps its texture in use.
constexpr std::array keptFrames = {"common_exp_icon.png", "nagi_f_eye_normal.png", "common_ball1.png"};

// Asked before anything is taken down, so an unknown id leaves the current scene running. Which
// ids exist depends on the world line.
bool isKnown(const SceneRequest& request)
{
	if(scenes::exists(request.scene, VantoGameData::getCurrentWorldLine()))
		return true;
	Log::error("no scene has the id " + std::to_string(static_cast<int>(request.scene)));
	return false;
}
}

Ref<Node> RootScene::scene()
{
	Ref<Node> scene = create<Layer>();
	scene->add(create<RootScene>(SceneStart()), 0, 1);
	return scene;
}

bool RootScene::init(const SceneStart& start)
{
	Random::seed(static_cast<unsigned>(Clock::unixTime()));
	if(!BaseScene::init(start))
		return false;
	VantoScreenConfig::sharedManager().setLockRoot(this);
	// The shared places know this scene before the title is opened below, as a new scene may turn
	// to them right away.
	SceneDirector::setShared(this);
	NativeCallBacker::setCallBackObj(this);
	SoundProManager::sharedManager().setRootScene(this);

	hold({"Images/common/hw_dummy.plist", std::string(CharaManager::faceSheet),
		"Images/common/common_icon_texture.plist", "Images/effect_images/common_eft_images.plist"});
	for(const char* frame : keptFrames)
		put({.frame = frame, .size = {1, 1}, .visible = false});

	// What was read when the game was closed is over, and so is the way back from it.
	VantoGameData::saveEventInfoForCrossScene(FirstStart, "", "");
	InfoPlace::take();
	changeScene({.scene = SceneId::Title});
	Log::info("VORMA_TRY_LOAD_AD");
	setUpdating(true);
	return true;
}

void RootScene::prepareForRelease()
{
	if(currentScene_)
		currentScene_->prepareForRelease();
}

void RootScene::onBackFromInActive()
{
	if(currentScene_)
		currentScene_->onBackFromInActive();
}

void RootScene::onGoToInActive()
{
	if(currentScene_)
		currentScene_->onGoToInActive();
}

void RootScene::changeScene(const SceneRequest& request)
{
	if(!isKnown(request))
		return;
	GameEnvironmentVariables::sharedManager().loadTempVals();
	// The new scene is told which one it follows; after onReload() that is its own id.
	const SceneId previous = std::exchange(currentSceneId_, request.scene);
	// Cleared before the old scene is taken down, so that pauses can't be handed to a scene that
	// is going.
	if(BaseScene* old = std::exchange(currentScene_, nullptr))
	{
		old->prepareForRelease();
		old->remove();
	}
	SoundProManager::sharedManager().unloadAllTempSound();

	if(request.scene == SceneId::Home)
		footerWanted_ = true;
	const Ref<BaseScene> scene = scenes::make(request.scene, VantoGameData::getCurrentWorldLine());
	// A plain pointer: the local Ref keeps the scene alive until add() makes it a child.
	currentScene_ = scene.get();
	scene->init({.director = this, .previous = previous, .arguments = request.arguments});
	add(scene, sceneZ);
	placeScene(request.scene);
	// Only now, as the new scene often shows what the old one did.
	TextureCache::shared().removeUnused();
}

// A home scene stands on the banner strip; the others have the window to themselves.
void RootScene::placeScene(SceneId id)
{
	const bool home = id == SceneId::Home;
	if(home)
	{
		currentScene_->setIgnoresAnchor(false);
		currentScene_->setAnchor({0, 0});
	}
	// The scene is lifted by the banner's height, and the screen's offset is set to match. Both go
	// back to 0 for other scenes.
	currentScene_->setPosition({0, home ? ViewHelper::getScalePosY(VantoScreenConfig::bannerHeight) : 0});
	VantoScreenConfig::sharedManager().setBannerOffset(home ? VantoScreenConfig::bannerHeight : 0);
	if(home && !std::exchange(footerShownOnce_, true))
		AdxPlugin::hideFooter(false);
	AdxPlugin::hideFooter(!home || !footerWanted_);
}

void RootScene::changeSceneWithFade(const SceneRequest& request)
{
	if(!isKnown(request))
		return;
	// Comes after the check, as an unknown scene would never get to the step that unlocks the
	// screen.
	VantoScreenConfig::lockScreen();
	scenes::expect(request, VantoGameData::getCurrentWorldLine());
	fadeIn(add(GameViewUtil::createFadeMaskLayer(request.mask, 0), maskTag, maskTag),
		{.seconds = maskSeconds, .delay = request.delay});
	// The graphics get the new scene's pictures in parts, while nobody sees more than the mask.
	for(const float steps : {1.0f, 2.0f})
		after(request.delay + maskSeconds + steps / 60, [] { TextureCache::shared().poll(); });
	// With no delay the mask is full at 0.2 s, the textures are polled about 0.217 and 0.233 s in,
	// the swap follows at 0.25 s and the screen is unlocked at 0.45 s.
	after(request.delay + 0.25f, [this, request] { swapBehindMask(request); });
}

void RootScene::swapBehindMask(const SceneRequest& request)
{
	// The dark mask goes and a new one comes within the same step, so no frame shows the bare
	// change. The new one is added after the scene and fades out over it.
	removeChild(maskTag);
	changeScene(request);
	fadeOut(add(GameViewUtil::createFadeMaskLayer(request.mask), maskTag, maskTag), {.seconds = maskSeconds});
	// The scene before leaves its memory when this step has ended.
	after(0, Application::giveMemoryBack);
	after(maskSeconds, [this] {
		removeChild(maskTag);
		VantoScreenConfig::unLockScreen();
	});
}

void RootScene::onReload()
{
	// Passes the id alone: the arguments that the scene was first opened with are not repeated.
	changeSceneWithFade({.scene = currentSceneId_});
}

void RootScene::execBgmFade(bool fadeIn)
{
	fade_ = fadeIn ? Fade::In : Fade::Out;
	// Only sets the starting level; the volume follows with the next update().
	fadeLevel_ = fadeIn ? 0.0f : 1.0f;
}

void RootScene::clearBgmFade()
{
	// Ends the fade without touching the volume or reporting it as done.
	fade_ = Fade::Idle;
	fadeLevel_ = 0;
}

void RootScene::update()
{
	stepBgmFade();
	showSaveNews(*this);
}

void RootScene::stepBgmFade()
{
	if(fade_ == Fade::Idle)
		return;
	SoundProManager& sound = SoundProManager::sharedManager();
	const bool fadeIn = fade_ == Fade::In;
	fadeLevel_ = static_cast<float>(fadeLevel_ + (fadeIn ? fadeStep : -fadeStep));
	// Compared with >= and <=, as steps of 0.02 in floating point need not meet 1 or 0 exactly.
	// The level is then set to the exact end.
	if(fadeIn ? fadeLevel_ >= 1 : fadeLevel_ <= 0)
	{
		// Idle before the report below, or it would wipe out a fade that is started from there.
		fade_ = Fade::Idle;
		fadeLevel_ = fadeIn ? 1.0f : 0.0f;
		// May start the next fade, whose first step comes with the next frame.
		sound.onBgmFadeDone(fadeIn);
	}
	// Reads the level again: if the report has begun a new fade, that one's starting level is what
	// gets applied.
	sound.setBGMVolumeCoef(fadeLevel_);
}

void RootScene::callPlaySound_WithDelay(float seconds)
{
	after(seconds, [this] { callPlaySound_ForStack(); });
}

void RootScene::callPlaySound_ForStack()
{
	SoundProManager::sharedManager().playSoundFromStack();
}

void RootScene::addMoney(int amount)
{
	VantoGameData::addGameMoney(amount);
}

void RootScene::addMoneyWithEffect(int amount, Vec2)
{
	// The position is ignored, so this does the same as addMoney().
	VantoGameData::addGameMoney(amount);
}

void RootScene::execPurchaseShopItem(int itemId, int price)
{
	// Giving the item is left to pay() as its callback, which holds its own copy of the id.
	Cost{.money = price}.pay([=] { Thing{Thing::Item, itemId}.give(); });
}
