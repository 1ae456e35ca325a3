#pragma once

#include "CommonTableView.h"

class MtgItemIcon;

// One thing that the player has: a material, a spirit tool, or a page of the ancestor's diary.
class AllItemListTableView_Parts : public CommonTableView_Parts
{
public:
	struct Options
	{
		const int& category;
	};
	bool init(const Options& options);
	void reDrawObj(int id) override;

private:
	const int* category_ = nullptr;
	MtgItemIcon* icon_ = nullptr;
	Label* name_ = nullptr;
	Label* count_ = nullptr;
};

// All of one category, the newest kind at the top.
class AllItemListTableView : public CommonTableView
{
public:
	enum Category
	{
		Materials = 1,
		Tools = 2,
		Diary = 3,
	};
	static constexpr Event<int> selected = "onAllItemSelected";

	struct Options
	{
		int itemType = Materials;
		// Of the rows' upper edge.
		float top = 0;
	};
	bool init(const Options& options);
	void calcData() override;
	Ref<CommonTableView_Parts> createTableView_Parts() override;
	void onObjSelected(int id) override { tell(selected, id); }
	void changeCategory(int category);

private:
	int category_ = Materials;
};
