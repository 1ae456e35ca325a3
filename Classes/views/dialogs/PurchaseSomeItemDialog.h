#pragma once

#include "ModalView.h"
#include "Thing.h"

#include <string>

// Refills a stock with premium orbs: how many, a question, done.
class PurchaseSomeItemDialog : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<int, int> purchased = "onPurchaseSomeItemExec";
	static constexpr Event<> closed = "onClosePurchaseItem";
	enum ItemType
	{
		Item = 1,
		Charm = 2,
		AllCharms = 3,
		TeaSet = 4,
		SpeedUp = 5,
	};

	struct Options
	{
		int itemType = Item;
		// The item's, or the element of a charm.
		int itemId = 0;
	};
	bool init(const Options& options);
	void onAmount(bool plus);
	void reDrawState();
	bool validateIsAddable(int add) const;
	void onFixConfirm();
	void onDigit();
	void onFix();
	void onClose();
	void eventFromView(std::string_view event, const Data& data) override;

	int count() const { return count_; }

private:
	void addIcon();
	void addTexts();
	void refuse(std::string_view message);
	void onFooter(std::string_view key);

	std::string name_;
	std::string capNote_;
	int itemType_ = Item;
	int itemId_ = 0;
	std::vector<Thing> things_;
	// Chosen orbs, what one press changes them by, and what each of them brings.
	int count_ = 0;
	int step_ = 1;
	int perOrb_ = 0;
	float centreY_ = 0;
};
