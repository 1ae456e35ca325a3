#pragma once

#include "CommonTableView.h"

class CommonJewelButton;
class KtCardLine;

// One card, and the button that puts it into its companion's hands.
class KtListView_Table_Parts : public CommonTableView_Parts
{
public:
	bool init() override;
	void reDrawObj(int ktId) override;

private:
	KtCardLine* card_ = nullptr;
	CommonJewelButton* button_ = nullptr;
	Node* mark_ = nullptr;
};

// The cards that a companion has learnt.
class KtListView_Table : public CommonTableView
{
public:
	// With the card.
	static constexpr Event<int> equip = "onKtList_Equip";

	struct Options
	{
		// 0 shows those of all.
		int charaId = 0;
		// From the window's lower edge.
		float height = 0;
	};
	bool init(const Options& options);
	// From the top.
	void reDrawWithCharaId(int charaId);
	// Whether its companion fights with it.
	static bool checkIsEquipKt(int ktId);
	// Whether a finger scrolls it.
	void enableTouch(bool enabled);

	void calcData() override;
	Ref<CommonTableView_Parts> createTableView_Parts() override;
	void onObjSelected(int ktId) override { tell(equip, ktId); }

private:
	using CommonTableView::init;

	int charaId_ = 0;
};
