#pragma once

#include "BaseScene.h"
#include "HostBridges.h"
#include "SoundProManager.h"

class MtgUnLockView;

// Lives for the whole run, holds the scene that is shown, and replaces it on request. What must stand above every
// scene is its own: tutorials, new tales, the question after a failed video, the fade between two scenes.
class RootScene : public BaseScene, public SceneDirector, public VantoNativeCallBack, public SoundHost
{
public:
	// What the engine runs: a node with the root scene in it.
	static Ref<Node> scene();

	bool init(const SceneStart& start) override;
	void prepareForRelease() override;
	void onBackFromInActive() override;
	void onGoToInActive() override;
	void eventFromView(std::string_view event, const Data& data) override;
	void eventFromNative(std::string_view event, std::string_view value, int code) override;

	// An unknown id leaves the scene as it is.
	void changeScene(const SceneRequest& request) override;
	void changeSceneWithFade(const SceneRequest& request) override;
	void onReload();
	BaseScene* currentScene() const override { return currentScene_; }
	SceneId currentSceneId() const { return currentSceneId_; }

	void execTutorialEvent(const GAME_TUTORIAL_INFO& tutorial) override;
	void teach(int lesson) override;
	void execMtgUnlockEvent(const std::vector<int>& taleIds) override;
	ModalView& showTerms() override;
	void showHelp(std::string_view name) override;
	void preloadMovie() override;
	void passToDirector(std::string_view event, const Data& data) override { eventFromView(event, data); }

	void execBgmFade(bool fadeIn) override;
	void clearBgmFade() override;
	void callPlaySound_WithDelay(float seconds) override;
	void callPlaySound_ForStack();
	void stepBgmFade();
	void update() override;

	void addMoney(int amount);
	void addMoneyWithEffect(int amount, Vec2 position = {});
	void execPurchaseShopItem(int itemId, int price);

	void drawAdMovieCallBack(int result);

private:
	enum class Fade
	{
		Idle,
		In,
		Out,
	};

	void swapBehindMask(const SceneRequest& request);
	void placeScene(SceneId id);
	void markTutorialRead();
	void addParentView(Node* view);
	void onTalkFinish(std::string_view talkId);
	void playTutorialTalk(const GAME_TUTORIAL_INFO& tutorial);
	MtgUnLockView* addUnlockedTales(const std::vector<int>& taleIds);
	void onTaleUnlocked(int taleId);
	void onPlaceTutorialFinish();
	void showFooterAndRaise();
	void hideFooterAndLower();
	void showFooter();
	void hideFooter();
	void removeFooter();
	void showFooterForAWhile();
	void hideFooterForAWhile();
	void onMovieWanted(int requester);
	template <class... Carried>
	void tellScene(const Event<Carried...>& event, const std::type_identity_t<Carried>&... values);
	void playMovie();
	void askToRetryMovie();

	BaseScene* currentScene_ = nullptr;
	SceneId currentSceneId_ = SceneId::None;
	int movieRequester_ = 0;
	int rootTutorialId_ = 0;
	Fade fade_ = Fade::Idle;
	float fadeLevel_ = 0;
	bool moviePending_ = false;
	bool footerWanted_ = false;
	bool footerShownOnce_ = false;
};
