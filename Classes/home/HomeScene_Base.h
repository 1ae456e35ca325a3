#pragma once

#include "BaseScene.h"
#include "HomeFuncButtons.h"

#include <array>

class CommonMoneyWindow;
class HomeCharaLayer;
class HomeHnHealTimer;
class HomeHouchiFastButton;
class HomeLogLayer;
class HomePrizeLayer;
class MowaMowaEftButton;
class ShopWindow;

// Home, in whatever age: the companions stand about, signs lead to everything there is to do, offerings gather and one
// of the spirits leaks its power from time to time, also while the game is closed.
class HomeScene_Base : public BaseScene
{
public:
	// What it shows in the current age.
	static std::vector<std::string> sheets(const std::vector<int>& arguments = {});
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;
	bool onTouchBegan(const Touch& touch) override;
	void onTouchMoved(const Touch& touch) override;
	void onTouchEnded(const Touch& touch) override;
	void update() override;

	HomeCharaLayer* characters() const { return characters_; }
	int offerings() const { return hnCount_; }

protected:
	enum Z
	{
		SkyZ = 1,
		GardenZ,
		FrontZ,
		OfferingRoomZ,
		CharactersZ,
		OfferingsZ,
		PrizesZ,
		ParticlesZ,
		ShopZ,
		ButtonsZ = 11,
		LeaveZ = 14,
		SpeedUpZ,
		DialZ,
		MoneyZ,
		LogZ,
		CardsZ = 20,
		DialogZ,
		LaunchZ,
		CoverZ,
	};
	// What the story has opened so far.
	struct Open
	{
		bool offerings = false;
		bool shop = false;
		bool teaParty = false;
		bool music = true;
	};
	virtual Open whatIsOpen() const = 0;
	virtual void drawBackground() = 0;
	// Of the hour: it colours what is behind the companions, also in their room for offerings.
	virtual Colour light() const { return white; }
	// After everything stands.
	virtual void onArrival() {}
	// What the age does after its shop has closed.
	virtual void onShopClosed() {}
	// Its shop has made something at home better.
	virtual void onHomeImproved(int) {}
	// True when the touch was for somebody.
	virtual bool execHitCheckAsChara(Vec2 point);

	// Above the pictures, on tall screens.
	void drawSky(float bottom, Colour colour);
	void playTutorial(int id);
	// One lesson a visit: what is left over waits for the next.
	void teachOnArrival(int id);
	void openTeaParty();
	// It was given before home was drawn.
	void showNewPower(int amount);
	void gotoCharaDetailScene(int charaId);
	void enableButtons(bool isEnabled);

	Open open_;
	bool isBusy_ = false;
	// Something is told on this visit.
	bool hasLesson_ = false;
	Node* buttonLayer_ = nullptr;
	HomeHnHealTimer* dial_ = nullptr;
	HomeCharaLayer* characters_ = nullptr;
	HomePrizeLayer* prizes_ = nullptr;
	HomeHouchiFastButton* speedUp_ = nullptr;

private:
	// Of the money, unless a view over home wants it elsewhere.
	static constexpr Vec2 pursePlace = {270, 25};

	void addButtons();
	void arrive();
	void showWhereToBegin();
	// What was brought home from the road.
	void showFindings();
	void announceTales();
	void drawReviewRecommendDialog();
	void startMusic();
	void startSuperMode();

	void hnFeedCalcFrame(unsigned now);
	void charaSuperModeCalcFrame(unsigned now);

	HomeFuncButtons& button(int function) const { return *buttons_[static_cast<size_t>(function) - 1]; }
	bool isOpen(int function) const;
	void onFuncButton(int function);
	void leave();
	void tellNotYet(std::string_view title, std::string_view text);
	static bool isEverybodyHere();
	void tellWhoIsMissing();
	void drawHouchiFastDialog();
	void execHouchiFast();
	void applyHouchiFast();
	void onPickUpPrize(int itemId);
	void onHomePrizeUpdated();
	// Whether the shop has something new that can be had.
	void markNews(bool isAnimated);
	void drawKtEquipView();
	void closeKtEquipView(int charaId);
	// A view over home has closed.
	void goOn();
	// What stands around the companions makes room for such a view, and comes back.
	void hideSurroundings();
	void showSurroundings();

	// The room for offerings, see HomeScene_Base_Offerings.cpp.
	void drawHounouView();
	void closeHounouView();
	void setHnCount(int count);
	void execPutHnInst(int itemId);
	void onObtainMoney(int amount, int x, int y);
	void execCharaLvUp(int charaId, int levels, int hp, int attack, int defence);
	void onLvUpDone();
	void drawMaxLvAlert(int charaId);
	void hideMoney();
	void showMoney();
	void hideTimer();
	void showTimer();

	// The shop of the age, see HomeScene_Base_Shop.cpp.
	void drawShoppingView();
	void closeShoppingView();
	void movePurse(Vec2 place);
	void moveOrbs(Vec2 shift);
	void updateMoney();
	void updateFastItem();
	void updateDateForShopItemPurchase(int kind);
	void execPlayMovie(int reward);
	void onAdMovieFinish(int reward);
	void onAdMovieCancel();

	void onTaleUnlocked(int mtgId);
	// What follows after a lesson; 0 is nothing.
	static int isSomeNextTutorial(int tutorialId);
	void onTalkFinished(int tutorialId);
	void onPlaceShown();
	void drawTutorialPage(int page);

	std::array<HomeFuncButtons*, HomeFuncButtons::count> buttons_ = {};
	MowaMowaEftButton* leaveButton_ = nullptr;
	HomeLogLayer* log_ = nullptr;
	CommonMoneyWindow* money_ = nullptr;
	ShopWindow* shop_ = nullptr;
	Node* honouBg_ = nullptr;
	// While a video is shown.
	Node* cover_ = nullptr;
	// Where the finger was, and whether it has taken something off the floor.
	Vec2 fingerPlace_;
	bool hasSwept_ = false;
	// Whose cards were looked at last.
	int selectedCharaId_ = 0;
	int hnCount_ = 0;
	int hnMax_ = 0;
	// Chosen, and not yet shown.
	int pendingSuperCharaId_ = 0;
};
