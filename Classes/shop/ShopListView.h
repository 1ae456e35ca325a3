#pragma once

#include "ModalView.h"

#include <string>
#include <vector>

class PageTurner;

// A red sheet over the shop with things in two columns, page by page, and a button that leads back.
class ShopListView : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> moneyChanged = "updateMoney";

	void eventFromView(std::string_view event, const Data& data) override;
	// Those of what is listed; the way back stays open.
	void enableButtons(bool isEnabled) { rows_->setEnabled(isEnabled); }

protected:
	struct Sheet
	{
		std::string title;
		// Its own, from the footer upward.
		float height = 320;
		Size row;
		int perPage = 10;
		// The upper edge of the first row.
		float firstRow = 380;
		// Until it is seen.
		float seconds = fadeSeconds;
	};
	void build(const Sheet& sheet, std::vector<int> ids);
	virtual Ref<AlphaLayer> makeRow(int id) = 0;
	virtual void onClose() = 0;
	// Those of this page.
	View& rows() const { return *rows_; }

private:
	void createList();
	void onPage();

	Sheet sheet_;
	std::vector<int> ids_;
	PageTurner* pages_ = nullptr;
	View* rows_ = nullptr;
};
