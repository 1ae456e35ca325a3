#include "RootScene.h"

#include "CharaManager.h"
#include "Clock.h"
#include "GameEnvironmentVariables.h"
#include "GameViewUtil.h"
#include "ItemManager.h"
#include "Log.h"
#include "Random.h"
#include "SaveNews.h"
#include "SceneTable.h"
#include "SheetCache.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int sceneZ = 100;
constexpr int maskTag = 106;
constexpr float maskSeconds = 0.2f;
constexpr float bannerHeight = 50;
constexpr double fadeStep = 0.02;
// The hand-over that every start begins with.
constexpr int startCase = 16;

// One of each sheet that is held for the whole run. An invisible picture keeps its texture in use.
constexpr std::array keptFrames = {"common_exp_icon.png", "nagi_f_eye_normal.png", "common_ball1.png"};

bool isKnown(const SceneDirector::Request& request)
{
	if(!request.empty() && scenes::exists(request[0], VantoGameData::getCurrentWorldLine()))
		return true;
	Log::error("no scene has the id " + (request.empty() ? "?" : std::to_string(request[0])));
	return false;
}
}

Ref<Node> RootScene::scene()
{
	Ref<Node> scene = create<Layer>();
	scene->add(create<RootScene>(Params{}), 0, 1);
	return scene;
}

bool RootScene::init(const Params& params)
{
	Random::seed(static_cast<unsigned>(Clock::unixTime()));
	if(!BaseScene::init(params))
		return false;
	VantoScreenConfig::sharedManager().setLockRoot(this);
	SceneDirector::setShared(this);
	NativeCallBacker::setCallBackObj(this);
	SoundProManager::sharedManager().setRootScene(this);

	SheetCache& sheets = SheetCache::shared();
	sheets.load("Images/common/hw_dummy.plist");
	CharaManager::loadCharaFaceImageTexture();
	sheets.load("Images/common/common_icon_texture.plist");
	sheets.load("Images/effect_images/common_eft_images.plist");
	for(const char* frame : keptFrames)
		add(ViewHelper::createSimpleSprite(frame, {1, 1}, {}, true, true))->setVisible(false);

	VantoGameData::saveEventInfoForCrossScene(startCase, "", "");
	changeScene({scenes::title, 1});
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

void RootScene::changeScene(const Request& request)
{
	if(!isKnown(request))
		return;
	GameEnvironmentVariables::sharedManager().loadTempVals();
	const int id = request[0];
	const int previousId = std::exchange(currentSceneId_, id);
	if(BaseScene* old = std::exchange(currentScene_, nullptr))
	{
		old->prepareForRelease();
		old->remove();
	}
	SoundProManager::sharedManager().unloadAllTempSound();
	TextureCache::shared().removeUnused();

	if(id == scenes::home)
		footerWanted_ = true;
	const Ref<BaseScene> scene = scenes::make(id, VantoGameData::getCurrentWorldLine());
	currentScene_ = scene.get();
	const std::vector<int> arguments(request.begin() + std::min<ptrdiff_t>(2, std::ssize(request)), request.end());
	scene->init({{"parent", static_cast<Node*>(this)}, {"prevSceneType", previousId}, {"nextSceneArg", arguments}});
	add(scene, sceneZ);
	placeScene(id);
}

// A home scene stands on the banner strip; the others have the window to themselves.
void RootScene::placeScene(int sceneId)
{
	const bool home = sceneId == scenes::home;
	if(home)
	{
		currentScene_->setIgnoresAnchor(false);
		currentScene_->setAnchor({0, 0});
	}
	currentScene_->setPosition({0, home ? ViewHelper::getScalePosY(bannerHeight) : 0});
	VantoScreenConfig::sharedManager().setBannerOffset(home ? bannerHeight : 0);
	if(home && !std::exchange(footerShownOnce_, true))
		AdxPlugin::hideFooter(false);
	AdxPlugin::hideFooter(!home || !footerWanted_);
}

void RootScene::changeSceneWithFade(const Request& request, bool toBlack)
{
	if(!isKnown(request))
		return;
	const float delay = request.size() > 1 ? static_cast<float>(request[1]) * 0.01f : 0;
	VantoScreenConfig::lockScreen();
	ColourLayer* mask = add(GameViewUtil::createFadeMaskLayer(toBlack ? black : white, 0), maskTag, maskTag);
	if(delay == 0)
		ViewHelper::viewFade(mask, maskSeconds, true);
	else
		ViewHelper::viewFadeWithDelay(mask, delay, maskSeconds, true);
	GameViewUtil::execDelayCallBack(this, delay + 0.25f, [this, request] { swapBehindMask(request); });
}

void RootScene::swapBehindMask(const Request& request)
{
	const Node* mask = child(maskTag);
	const Colour colour = mask ? mask->colour() : black;
	removeChild(maskTag);
	changeScene(request);
	ViewHelper::viewFade(add(GameViewUtil::createFadeMaskLayer(colour), maskTag, maskTag), maskSeconds, false);
	GameViewUtil::execDelayCallBack(this, maskSeconds, [this] {
		removeChild(maskTag);
		VantoScreenConfig::unLockScreen();
	});
}

void RootScene::simpleChangeScene(int sceneId, int delay)
{
	changeSceneWithFade({sceneId, delay}, true);
}

void RootScene::onReload()
{
	simpleChangeScene(currentSceneId_, 0);
}

void RootScene::execBgmFade(bool fadeIn)
{
	fade_ = fadeIn ? Fade::In : Fade::Out;
	fadeLevel_ = fadeIn ? 0.0f : 1.0f;
}

void RootScene::clearBgmFade()
{
	fade_ = Fade::Idle;
	fadeLevel_ = 0;
}

void RootScene::update()
{
	rootLoop();
	showSaveNews(*this);
}

void RootScene::rootLoop()
{
	if(fade_ == Fade::Idle)
		return;
	SoundProManager& sound = SoundProManager::sharedManager();
	const bool fadeIn = fade_ == Fade::In;
	fadeLevel_ = static_cast<float>(fadeLevel_ + (fadeIn ? fadeStep : -fadeStep));
	if(fadeIn ? fadeLevel_ >= 1 : fadeLevel_ <= 0)
	{
		fade_ = Fade::Idle;
		fadeLevel_ = fadeIn ? 1.0f : 0.0f;
		// May start the next fade, whose first step comes with the next frame.
		sound.onBgmFadeDone(fadeIn);
	}
	sound.setBGMVolumeCoef(fadeLevel_);
}

void RootScene::callPlaySound_WithDelay(float seconds)
{
	GameViewUtil::execDelayCallBack(this, seconds, [this] { callPlaySound_ForStack(); });
}

void RootScene::callPlaySound_ForStack()
{
	SoundProManager::sharedManager().playSoundFromStack();
}

void RootScene::addMoney(int amount, float)
{
	VantoGameData::addGameMoney(amount);
}

void RootScene::addMoneyWithEffect(int amount, Vec2, float)
{
	VantoGameData::addGameMoney(amount);
}

void RootScene::execPurchaseShopItem(int itemId, int price)
{
	ItemManager::sharedManager().addItem(itemId, 1);
	VantoGameData::addGameMoney(-price);
}
