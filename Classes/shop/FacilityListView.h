#pragma once

#include "HouseOffer.h"
#include "ShopListView.h"

class CommonIcon;
class Label;
class MtgItemIcon;
class Sprite;

// One building with its price and what else it takes.
class FacilityListView_Parts : public AlphaLayer
{
public:
	// With the building.
	static constexpr Event<int> pressed = "onFacilitySelect";

	struct Options
	{
		int listKind = 0;
		int id = 0;
	};
	bool init(const Options& options);
	void reDrawInfo();
	int id() const { return options_.id; }

private:
	struct Material
	{
		MtgItemIcon* icon = nullptr;
		Label* count = nullptr;
	};
	void reDrawMaterials(const HOUSE_OFFER& offer);

	Options options_;
	Sprite* icon_ = nullptr;
	Label* name_ = nullptr;
	Label* price_ = nullptr;
	CommonIcon* money_ = nullptr;
	Node* done_ = nullptr;
	Label* caption_ = nullptr;
	std::vector<Material> materials_;
};

// What can be built of one kind, six to a page.
class FacilityListView : public ShopListView
{
public:
	static constexpr Event<> closed = "onCloseFacilityListView";
	// With whether a question is open: its answers stand where the purse is otherwise.
	static constexpr Event<bool> asking = "onFacilityQuestion";
	// With the new building, when there is something to say about it.
	static constexpr Event<int> talkWanted = "drawFacilityPurchaseTalk";

	struct Options
	{
		// A category of HOME_FACILITY_INFO.
		int listKind = 0;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

protected:
	Ref<AlphaLayer> makeRow(int id) override;
	void onClose() override { close(closed); }

private:
	void onFacilitySelect(int id);
	void ask(const HOUSE_OFFER& offer);
	void onFacilityPurchased(int id);
	void drawResult(const HOUSE_OFFER& bought);

	int listKind_ = 0;
};
