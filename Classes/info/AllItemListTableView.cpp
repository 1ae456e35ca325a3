/*
 * Shows the player's materials, tools or diary pages as rows of a table, one category at a time.
 * calcData() collects the ids for the current category, and each row draws its id as an item with
 * icon and stock or as a page with title and number. Rows read the category from the list itself,
 * so changeCategory() only has to set it and reload.
 */
#include "AllItemListTableView.h"

#include "CommonJewelButton.h"
#include "ItemManager.h"
#include "MtgItemIcon.h"
#include "ViewHelper.h"

#include <array>

// --- One thing

bool AllItemListTableView_Parts::init(const Options& options)
{
	// Points at the list's own member, not at a copy, so a row sees a later change of category.
	// The list has to outlive its rows.
	category_ = &options.category;
	size = {320, 60};
	ViewHelper::setContentSize(this, size.width, size.height);
	put({.picture = "Images/window/red_frame_window_320_80.png", .size = size, .centre = {160, 30}});
	icon_ = put<MtgItemIcon>({.view = create<MtgItemIcon>(48), .centre = {41.6f, 30}});
	name_ = put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.6f, .centre = {0, 42}});
	count_ = put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.5f, .centre = {0, 17}});
	put({.view = create<CommonJewelButton>({.size = 45, .name = "detail", .onPress = [this] { onButton(); }}),
		.centre = {288, 30}});
	return true;
}

void AllItemListTableView_Parts::reDrawObj(int id)
{
	CommonTableView_Parts::reDrawObj(id);
	const bool isPage = *category_ == AllItemListTableView::Diary;
	icon_->setVisible(!isPage);
	if(isPage)
	{
		name_->setText(ItemManager::sharedManager().getDiaryInfo(id).title);
		count_->setText("日記 その" + std::to_string(id));
	}
	else
	{
		icon_->reDrawIcon(id);
		name_->setText(ItemManager::getItemInfo(id).name);
		count_->setText("所持数 " + std::to_string(ItemManager::getItemStock(id)));
	}
	// Pages have no icon, so their texts start at 30 instead of 80. The left anchor keeps that
	// edge fixed whatever the length of the text.
	for(Label* label : {name_, count_})
	{
		label->setAnchor({0, 0.5f});
		ViewHelper::setOrigin(label, isPage ? 30 : 80, label == name_ ? 42 : 17, true);
	}
}

// --- All of a category

bool AllItemListTableView::init(const Options& options)
{
	// Set before the base's init, because calcData() depends on it.
	category_ = options.itemType;
	cellHeight = 65;
	if(!CommonTableView::init())
		return false;
	setBgColor(black, 0);
	setTop(options.top);
	return true;
}

void AllItemListTableView::calcData()
{
	const ItemManager& items = ItemManager::sharedManager();
	// Pages are filtered by isHarunote(). Among items a stock of 0 still counts and only a
	// negative one is left out; Tools takes whatever isn't a material.
	if(category_ == Diary)
	{
		for(const auto& [id, page] : items.diaryTable())
			if(ItemManager::isHarunote(id))
				objIds.push_back(id);
	}
	else
		for(const auto& [id, item] : items.itemTable())
			if(ItemManager::getItemStock(id) >= 0 && (item.kind == ITEM_INFO::Material) == (category_ == Materials))
				objIds.push_back(id);
	// The category is the index, with 0 unused: Tools, 2, gives the third name. A new category
	// needs its name here.
	constexpr std::array<std::string_view, 4> names = {"", "鬼素材", "霊具", "先祖の日記"};
	sayWhenEmpty(std::string(names[static_cast<size_t>(category_)]) + "は\n　　まだ未取得です");
}

Ref<CommonTableView_Parts> AllItemListTableView::createTableView_Parts()
{
	return create<AllItemListTableView_Parts>({.category = category_}, this);
}

void AllItemListTableView::changeCategory(int category)
{
	if(std::exchange(category_, category) != category)
		reloadTableData();
}
