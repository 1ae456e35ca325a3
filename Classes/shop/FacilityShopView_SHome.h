#pragma once

#include "FacilityShopView.h"

class ShoppingInstTableView;

// The camp's house is rebuilt here, room by room, and its circle and its leaking spirits are made stronger.
class FacilityShopView_SHome : public FacilityShopView
{
public:
	void eventFromView(std::string_view event, const Data& data) override;

protected:
	void onStart() override;
	void onFacilityButton(int number) override;
	void onFacilityPurchaseTalkDone() override;
	void onListClosed() override;

private:
	void drawV3InstList();
	void onFacilityPuchased(int facilityId);
	void askForUpgrade(int kind);
	void onPurchaseShomeDialog(int kind);
	void reDrawButtonLvTexts();
	void reDrawNewIconState();

	ShoppingInstTableView* houses_ = nullptr;
	Node* newMark_ = nullptr;
	// By the kind of upgrade.
	std::map<int, Label*> levels_;
};
