/*
 * Lists the cards that have been obtained, of one companion or of all, in rows 70 high. calcData
 * gathers the ids, createTableView_Parts makes the rows, and reDrawObj fills a row with a card. A
 * row offers its button only for a card that its owner doesn't carry yet, which checkIsEquipKt
 * asks of the two managers.
 */
#include "KtListView_Table.h"

#include "CharaManager.h"
#include "CommonJewelButton.h"
#include "KotodamaManager.h"
#include "KtCardLine.h"
#include "ViewHelper.h"

namespace {
constexpr Size rowSize = {320, 70};
}

// --- One card

bool KtListView_Table_Parts::init()
{
	size = rowSize;
	ViewHelper::setContentSize(this, rowSize.width, rowSize.height);
	put({.picture = "Images/util/simple_white_poly.png",
		.size = {314, 62},
		.centre = {160, 35},
		.colour = {40, 0, 0},
		.opacity = 180});
	card_ = put<KtCardLine>({.view = create<KtCardLine>({.iconSize = 36,
								 .isIconNamed = true,
								 .icon = {32, 38},
								 .word = {62, 51},
								 .room = 185,
								 .cost = {62, 14},
								 .effect = {62, 32}}),
		.origin = {0, 0}});
	put({.picture = "Images/kt_list_view/kt_list_cell_frame.png", .size = rowSize, .origin = {0, rowSize.height}});
	button_ = put<CommonJewelButton>(
		{.view = create<CommonJewelButton>({.size = 54, .name = "equip", .onPress = [this] { onButton(); }}),
			.centre = {284, 35}});
	mark_ =
		put({.picture = "Images/kt_list_view/kt_list_cell_equipping_icon.png", .size = {55, 55}, .centre = {284, 35}});
	return true;
}

void KtListView_Table_Parts::reDrawObj(int ktId)
{
	CommonTableView_Parts::reDrawObj(ktId);
	card_->reDrawKt(ktId);
	// Mark and button have the same centre, so exactly one of them may be visible. Both are set at
	// each redraw, as the row may have shown another card before.
	const bool isEquipped = KtListView_Table::checkIsEquipKt(ktId);
	mark_->setVisible(isEquipped);
	button_->setVisible(!isEquipped);
}

// --- The list

bool KtListView_Table::init(const Options& options)
{
	// Set ahead of the base's init, so that calcData filters by the right companion whenever the
	// base calls it.
	charaId_ = options.charaId;
	cellHeight = static_cast<int>(rowSize.height);
	lowestRow = 6;
	CommonTableView::init();
	setBgColor(black, 0);
	setTop(options.height);
	return true;
}

void KtListView_Table::calcData()
{
	// With charaId_ at 0 each obtained card passes; with 7 only those whose owner is 7. This
	// appends without clearing, so a list that is still full would get its cards twice.
	for(const auto& [id, card] : KotodamaManager::sharedManager().allKotodama())
		if(card.isObtained && (!charaId_ || card.ownerCharaId == charaId_))
			objIds.push_back(id);
}

Ref<CommonTableView_Parts> KtListView_Table::createTableView_Parts()
{
	return create<KtListView_Table_Parts>(this);
}

void KtListView_Table::reDrawWithCharaId(int charaId)
{
	charaId_ = charaId;
	reloadTableData();
}

void KtListView_Table::enableTouch(bool enabled)
{
	table()->setScrolls(enabled);
}

bool KtListView_Table::checkIsEquipKt(int ktId)
{
	// Goes by the card's own owner and not by the list's companion, so the answer also holds when
	// the cards of all are shown.
	const int ownerId = KotodamaManager::cardOrEmpty(ktId).ownerCharaId;
	const auto [first, second] = CharaManager::sharedManager().getCharaKotodamaInfo(ownerId);
	return ktId == first || ktId == second;
}
