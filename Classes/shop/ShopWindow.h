#pragma once

#include "HomeHonouView.h"
#include "ModalView.h"
#include "SceneDirector.h"

// A shop that lies over home: every age has its own. Home keeps the purse, the spells that hurry time and the lessons,
// so it hears of all that concerns them. It opens and ends by itself.
class ShopWindow : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> closed = "onCloseShoppingView";
	static constexpr Event<> moneyChanged = "updateMoney";
	static constexpr Event<> speedUpsChanged = "updateFastItem";
	// The middle of the purse, which makes room for a list; and how far its orbs stand beside their place.
	static constexpr Event<Vec2> purseMoved = "resetMoneyIconPos";
	static constexpr Event<Vec2> orbsMoved = "tweakNijiIconPos";
	static constexpr Event<> purseHidden = HomeHonouView::hideMoney;
	static constexpr Event<> purseShown = HomeHonouView::showMoney;
	// Something at home can do more than before: with the kind of goods, or 0.
	static constexpr Event<int> homeImproved = "updateDateForShopItemPurchase";
	// Home teaches it unless it is known.
	static constexpr Event<int> lessonDue = "playTutorialFromView";
	// A video for a reward of DailyBonus. Home gives it, and says here how the video ended.
	static constexpr Event<int> videoWanted = rootEvents::playMovie;

	static Ref<ShopWindow> ofCurrentAge(VantoCallBack* home);
	// Whether it sells something that the player doesn't know yet.
	static bool hasNews();

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;
	void onAdMovieSuccess();
	void onAdMovieCancel() { enableButtons(true); }
	virtual void enableButtons(bool isEnabled) = 0;
	// How long the daily reward still lets wait, or that it is there.
	static void reDrawDailyBonusTime(Label& label, std::string_view whenDue);

protected:
	// The room and all that stands in it.
	virtual void onStart() = 0;

	// The middle of home's purse, and how far its orbs stand beside their place.
	struct PursePlace
	{
		Vec2 purse;
		Vec2 orbs;
	};
	static constexpr PursePlace besideList = {{65, 20}, {-20, 0}};
	// The tools reach down to the footer.
	static constexpr PursePlace besideTools = {{65, 0}, {70, -26}};
	static constexpr PursePlace betweenAnswers = {{170, 5}};

	// As long as no list is open.
	virtual Vec2 pursePlace() const { return {270, 25}; }
	void movePurse(const PursePlace& place);
	virtual void onListClosed();
	// What would shine through a list.
	virtual void fadeGoods(int opacity);
	virtual void onMoneyChanged() { tell(moneyChanged); }

	// The picture lies between two strokes of the brush.
	void drawRoom(const Child& picture, int dimming = 128);
	void addSequelSign();
	// To the page where the sequel is.
	static void onZm2();
	// Over the window, whose buttons rest until it closes.
	void openList(const Ref<View>& list, const PursePlace& purse = besideList);
	void tellPlayer(std::string_view text);
	void tellNotYet();
	void onClose();

	void onSelectFastItem();
	void onSelectDailyBonus();
	void onSelectSozai();

private:
	void onRefilled(int itemType, int itemId);
	void onVideoWanted(int reward) { tell(videoWanted, reward); }
};
