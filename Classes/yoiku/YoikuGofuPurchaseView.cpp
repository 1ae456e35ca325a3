/*
 * Lets the player refill charms from a panel of cells, one per kind, with a footer button for all
 * kinds at once. A press on a cell or that button comes in through eventFromView and opens a
 * PurchaseSomeItemDialog. When that dialog reports a purchase, onPurchased redraws the cells
 * concerned and passes the news to the owner; the panel stays open until the other footer key
 * closes it.
 */
#include "YoikuGofuPurchaseView.h"

#include "CommonEffectCreator.h"
#include "CommonMoneyWindow.h"
#include "DialogPanel.h"
#include "PurchaseSomeItemDialog.h"
#include "ScreenPlaces.h"
#include "YoikuGofuGridView.h"

#include <cmath>

namespace {
// Of the cells' middles, counted from the panel's upper edge; by kind.
constexpr std::array<Vec2, YoikuManager::gofuKinds> places = {
	{{80, -120}, {240, -120}, {80, -200}, {240, -200}, {160, -280}}};
}

bool YoikuGofuPurchaseView::init()
{
	const DialogPanel panel = {.height = 360,
		.middle = std::floor(ScreenPlaces::getDialogCenter()),
		.colour = {80, 0, 0},
		.lines = {{"補充する護符を選んで下さい。", -24, 17},
			{"※虹の珠１つで各１０補充。\n全補充は虹の珠１つで全て２補充。", -55, 13, {255, 255, 220}}},
		.footer = {.buttons = {"gofuall", "back"}, .bgType = 1}};
	panel.addTo(*this, this);
	for(size_t i = 0; i < charms_.size(); ++i)
		charms_[i] = put<YoikuGofuGridView>({.view = create<YoikuGofuGridView>({.kind = static_cast<int>(i) + 1}, this),
			.centre = places[i] + Vec2{0, panel.top()}});
	CommonMoneyWindow* orbs = add(create<CommonMoneyWindow>(nullptr));
	orbs->initPos({155, panel.bottom() - 30});
	orbs->disableMoneyInfo();
	appear();
	return true;
}

void YoikuGofuPurchaseView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<YoikuGofuPurchaseView> events[] = {
		{YoikuGofuGridView::pressed, &YoikuGofuPurchaseView::onGofu},
		{CommonFooterButtons2::pressed, &YoikuGofuPurchaseView::onFooter},
		{PurchaseSomeItemDialog::purchased, &YoikuGofuPurchaseView::onPurchased},
	};
	hear(*this, events, event, data);
}

void YoikuGofuPurchaseView::onGofu(int kind)
{
	add(create<PurchaseSomeItemDialog>({.itemType = PurchaseSomeItemDialog::Charm, .itemId = kind}, this));
}

void YoikuGofuPurchaseView::onFooter(std::string_view key)
{
	if(key == "gofuall")
		add(create<PurchaseSomeItemDialog>({.itemType = PurchaseSomeItemDialog::AllCharms, .itemId = 1}, this));
	else
		close(closed);
}

void YoikuGofuPurchaseView::onPurchased(int itemType, int itemId)
{
	for(size_t i = 0; i < charms_.size(); ++i)
	{
		// A purchase of all kinds refreshes each cell, whatever the itemId; otherwise itemId is
		// the kind, so 4 picks charms_[3] alone.
		if(itemType != PurchaseSomeItemDialog::AllCharms && itemId != static_cast<int>(i) + 1)
			continue;
		YoikuGofuGridView* charm = charms_[i];
		charm->reDrawInfo();
		charm->setOpacity(0);
		fadeIn(charm, {.delay = 0.2f});
		// The panel's upper edge again, from which init placed the cells: 180 is half of the
		// height of 360 given there, so the two numbers must change together.
		const float top = std::floor(ScreenPlaces::getDialogCenter()) + 180;
		CommonEffectCreator::createCE_HugeParticle_Rect(
			this, places[i] + Vec2{0, top}, 0.5f, {0.5f, 0.5f}, {255, 240, 255}, 0.2f);
	}
	tell(purchased);
}
