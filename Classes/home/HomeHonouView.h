#pragma once

#include "AlphaLayer.h"
#include "VantoCallBack.h"

class MtgItemList_Grid;

// Tools are offered to the companions at home: above stand those who may take them, below lie the tools, and a touch on
// one gives it. Home lays it over them (at 6), makes the offering when it hears of the tool, and leaves the offerings
// when it has closed; it goes by itself.
class HomeHonouView : public AlphaLayer, public VantoCallBack
{
public:
	// With the tool, which has left the stock. Whatever home saves meanwhile is saved together with that.
	static constexpr Event<int> itemSelected = {"onHounouItemSelected"};
	static constexpr Event<> closed = {"onCloseHounouListView"};
	static constexpr Event<> hideMoney = {"hideMoney"};
	static constexpr Event<> hideTimer = {"hideTimer"};
	static constexpr Event<> showMoney = {"showMoney"};
	static constexpr Event<> showTimer = {"showTimer"};

	struct Options
	{
		// What only home knows: how many offerings can be made now, and where a touch above the panel goes.
		std::function<int()> offeringsLeft;
		std::function<void(Vec2 place)> touchAbove = {};
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	bool onTouchBegan(const Touch& touch) override;
	void update() override;
	void updateRemainHnFeedCount(bool isAnimated);
	void onFullInstError();
	void onClose();
	void enableButton(bool isEnabled) { setEnabled(isEnabled); }

private:
	void addCounter();
	void onItemSelected(int itemId) { tell(itemSelected, itemId); }
	void onHatena(int itemId);
	void switchMode(bool isCopy);
	void onFutureButton();
	// What home shows above the companions would lie on whatever opens here.
	void hideAround();
	void showAround();

	Options options_;
	float top_ = 0;
	int left_ = 0;
	MtgItemList_Grid* grid_ = nullptr;
	Label* count_ = nullptr;
	Node* most_ = nullptr;
};
