#pragma once

#include "BonusMaster.h"
#include "CommonTableView.h"

class BonusTableView;
class CommonJewelButton;
class CommonMoneyWindow;

// One bonus on a scroll: its price and the button that learns it, or, once it is owned, the one that shows it.
class BonusTableView_Parts : public CommonTableView_Parts
{
public:
	static constexpr Event<int> purchase = "onBonusItemPurchaseSelected";
	static constexpr Event<int> view = "onBonusItemViewSelected";

	struct Options
	{
		const BonusTableView& list;
	};
	bool init(const Options& options);
	void reDrawObj(int id) override;
	void drawPurchaseEffect();

private:
	const BonusTableView* list_ = nullptr;
	std::vector<Node*> patterns_;
	Label* caption_ = nullptr;
	Label* price_ = nullptr;
	CommonJewelButton* learn_ = nullptr;
	CommonJewelButton* read_ = nullptr;
};

// What can be had from a companion for one part of the story. Each bonus is bought once and seen as often as one likes.
class BonusTableView : public CommonTableView
{
public:
	static constexpr Event<> closed = "onCloseBonusList";

	struct Options
	{
		int charaId = 0;
		// 0 or 1.
		int part = 0;
	};
	bool init(const Options& options);
	const BONUS_MASTER_DATA& bonusOf(int id) const;

	void eventFromView(std::string_view event, const Data& data) override;
	void calcData() override;
	Ref<CommonTableView_Parts> createTableView_Parts() override;

private:
	using CommonTableView::init;
	void explain();
	void onBonusItemPurchaseSelected(int id);
	void purchaseBonus(int id);
	// Before something of the first part is seen for the first time.
	void drawBonusItemPurchaseEffect(int id);
	void drawBonusItemDetail(int id, bool isFirstPurchase);
	void onBonusItemViewSelected(int id) { drawBonusItemDetail(id, false); }

	int charaId_ = 0;
	int part_ = 0;
	std::vector<BONUS_MASTER_DATA> bonuses_;
	CommonMoneyWindow* money_ = nullptr;
};
