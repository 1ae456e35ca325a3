#pragma once

#include "CommonTableView.h"
#include "CreationManager.h"

class CommonJewelButton;

// One tale as a scroll: its number, its title once it has been told, its hint, and a button or the mark that it is
// done.
class RecipeTableView_Parts : public CommonTableView_Parts
{
public:
	// What the list is for, which says what its button does.
	enum DrawType
	{
		// Tales that have been told, to be heard again.
		Memories = 0,
		// Tales that wait to be told: their hints can be taken along.
		Memo = 1,
	};

	struct Options
	{
		int drawType = Memories;
	};
	bool init(const Options& options);
	// Without a number it is hidden.
	void reDrawRecipe(const MTG_INFO& tale);
	void execSelectAnim();

private:
	int drawType_ = Memories;
	Label* number_ = nullptr;
	Label* title_ = nullptr;
	Node* hint_ = nullptr;
	Node* done_ = nullptr;
	CommonJewelButton* button_ = nullptr;
};

// The tales of the age, one scroll below the other.
class RecipeTableView : public CommonTableView
{
public:
	// With the tale.
	static constexpr Event<int> recipeButton = "onRecipeButton";

	struct Options
	{
		int drawType = RecipeTableView_Parts::Memories;
		// Those of the current age, when there are none.
		std::vector<MTG_INFO> tales = {};
	};
	bool init(const Options& options);
	void calcData() override;
	Ref<CommonTableView_Parts> createTableView_Parts() override;
	Ref<TableCell> row(TableView& table, int index) override;
	void onObjSelected(int mtgId) override { tell(recipeButton, mtgId); }
	// Null for a tale that isn't in the list.
	const MTG_INFO* getRecipeInfoFromId(int mtgId) const;

private:
	int drawType_ = RecipeTableView_Parts::Memories;
	std::vector<MTG_INFO> tales_;
};
