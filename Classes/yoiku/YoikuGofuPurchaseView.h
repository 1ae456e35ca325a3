/*
 * Declares a dialog whose cells, footer and purchase dialog all report to eventFromView, which
 * hands each event to a private handler; purchased can be told several times before closed.
 */
#pragma once

#include "ModalView.h"
#include "YoikuManager.h"

#include <array>

class YoikuGofuGridView;

// Refills charms with rainbow orbs: one kind, or all of them.
class YoikuGofuPurchaseView : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> purchased = "onGofuPurchased";
	static constexpr Event<> closed = "onCloseYoikuGofuPurchaseView";

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onGofu(int kind);
	void onFooter(std::string_view key);
	void onPurchased(int itemType, int itemId);

	// The index is the kind less one; null until init.
	std::array<YoikuGofuGridView*, YoikuManager::gofuKinds> charms_ = {};
};
