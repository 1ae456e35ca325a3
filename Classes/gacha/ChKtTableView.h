#pragma once

#include "CommonTableView.h"

class FaceCharaView;

// One cheer: who calls it, its words, and what it does.
class ChKtTableView_Parts : public CommonTableView_Parts
{
public:
	bool init() override;
	void reDrawObj(int ktId) override;

private:
	Label* words_ = nullptr;
	FaceCharaView* face_ = nullptr;
	Label* effect_ = nullptr;
};

// The cheers that the player has found.
class ChKtTableView : public CommonTableView
{
public:
	static constexpr Event<int> chosen = "onChKtSelected";
	static constexpr Event<> closedList = "onCloseChKtTableView";

	bool init() override;
	void calcData() override;
	Ref<CommonTableView_Parts> createTableView_Parts() override;
	void onObjSelected(int ktId) override { tell(chosen, ktId); }
};
