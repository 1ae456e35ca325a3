#pragma once

#include "CommonTableView.h"
#include "ToolOffer.h"

#include <set>

class CommonJewelButton;
class MtgItemIcon;

// One tool that can be learned, on a scroll: its price, what else it takes, and the button.
class ShoppingInstTableView_Parts : public CommonTableView_Parts
{
public:
	struct Options
	{
		int list = TOOL_OFFER::Shop;
		// Those that the player sees for the first time.
		const std::set<int>* newIds = nullptr;
	};
	bool init(const Options& options);
	void reDrawObj(int id) override;
	void drawPurchaseEffect();

private:
	struct Material
	{
		MtgItemIcon* icon = nullptr;
		Label* name = nullptr;
	};
	void reDrawMaterials(const TOOL_OFFER& offer);

	int list_ = TOOL_OFFER::Shop;
	const std::set<int>* newIds_ = nullptr;
	Sprite* picture_ = nullptr;
	Node* tint_ = nullptr;
	Sprite* category_ = nullptr;
	Label* name_ = nullptr;
	Label* price_ = nullptr;
	Node* new_ = nullptr;
	Node* owned_ = nullptr;
	CommonJewelButton* learn_ = nullptr;
	std::vector<Material> materials_;
};

// The tools that the player can learn for power and materials. It asks and reports; the owner lets them be learned.
class ShoppingInstTableView : public CommonTableView
{
public:
	// With the offer.
	static constexpr Event<int> purchased = "onShopInstPurchased";
	static constexpr Event<> closedList = "onCloseShopInstList";

	struct Options
	{
		int list = TOOL_OFFER::Shop;
	};
	bool init(const Options& options);
	void calcData() override;
	Ref<CommonTableView_Parts> createTableView_Parts() override;
	void onObjSelected(int id) override;
	void onFooterButton(std::string_view) override { onClose(); }

private:
	void tellWhatIsMissing(const Cost& cost);
	void onConfirmed(int id);

	int list_ = TOOL_OFFER::Shop;
	// One that is learned stays marked until the list closes.
	std::set<int> newIds_;
};
