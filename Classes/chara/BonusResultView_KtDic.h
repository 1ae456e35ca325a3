#pragma once

#include "CommonTableView.h"

class CommonKtAttrIcon;

// One card: its word and what it does.
class BonusResultView_KtDic_Parts : public CommonTableView_Parts
{
public:
	bool init() override;
	void reDrawObj(int ktId) override;

private:
	Label* word_ = nullptr;
	CommonKtAttrIcon* icon_ = nullptr;
};

// All cards that a companion has in a part of the story, also those that the player hasn't met yet.
class BonusResultView_KtDic : public CommonTableView
{
public:
	struct Options
	{
		int charaId = 0;
		// 0 or 1.
		int wl = 0;
	};
	bool init(const Options& options);
	void calcData() override;
	Ref<CommonTableView_Parts> createTableView_Parts() override;
	void onObjSelected(int ktId) override;

private:
	using CommonTableView::init;

	int charaId_ = 0;
	int worldLine_ = 0;
};
