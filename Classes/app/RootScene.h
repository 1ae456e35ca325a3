#pragma once

#include "BaseScene.h"
#include "HostBridges.h"
#include "SoundProManager.h"

// Lives for the whole run, holds the scene that is shown, and replaces it on request. What must stand above every
// scene is its own: tutorials, new tales, the question after a failed video, the fade between two scenes.
class RootScene : public BaseScene, public SceneDirector, public VantoNativeCallBack, public SoundHost
{
public:
	// What the engine runs: a node with the root scene in it.
	static Ref<Node> scene();

	bool init(const Params& params) override;
	void prepareForRelease() override;
	void onBackFromInActive() override;
	void onGoToInActive() override;
	void eventFromView(std::string_view event, const Data& data) override;
	void eventFromNative(std::string_view event, std::string_view value, int code) override;

	// Replaces the scene at once. An unknown id leaves it as it is.
	void changeScene(const Request& request) override;
	// Behind a black or white mask, with all touches blocked meanwhile.
	void changeSceneWithFade(const Request& request, bool toBlack) override;
	void simpleChangeScene(int sceneId, int delay) override;
	void onReload();
	BaseScene* currentScene() const override { return currentScene_; }
	int currentSceneId() const { return currentSceneId_; }

	void execTutorialEvent(const GAME_TUTORIAL_INFO& tutorial) override;
	void execMtgUnlockEvent(const std::vector<int>& taleIds) override;
	void tellDirector(std::string_view event, const Data& data) override { eventFromView(event, data); }

	void execBgmFade(bool fadeIn) override;
	void clearBgmFade() override;
	void callPlaySound_WithDelay(float seconds) override;
	void callPlaySound_ForStack();
	void rootLoop();
	void update() override;

	void addMoney(int amount, float unused = 0);
	void addMoneyWithEffect(int amount, Vec2 position = {}, float unused = 0);
	void execPurchaseShopItem(int itemId, int price);

	void drawAdMovieCallBack(int result);
	void execPlayAdMovie(int requester);
	void showFooterAd(bool show);
	void showRectAd(bool) {}
	void setAdMovieEventCallBackForChild(const Data& callback) { movieCallback_ = callback; }
	void failedImobileFooter() {}
	void onClickInterAd();
	void onReadyInterAd();
	void onFailedInterAd();

private:
	enum class Fade
	{
		Idle,
		In,
		Out,
	};

	void swapBehindMask(const Request& request);
	void placeScene(int sceneId);
	void markTutorialRead();
	void tellScene(std::string_view event, const Data& data = {});
	void playMovie();
	void askToRetryMovie();

	BaseScene* currentScene_ = nullptr;
	int currentSceneId_ = -1;
	int movieRequester_ = 0;
	int rootTutorialId_ = 0;
	Fade fade_ = Fade::Idle;
	float fadeLevel_ = 0;
	bool moviePending_ = false;
	bool footerWanted_ = false;
	bool footerShownOnce_ = false;
	Data movieCallback_;
};
