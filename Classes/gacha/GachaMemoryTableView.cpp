/*
 * Lists the memories of one mode that have been found, and passes taps on as events without acting
 * on them. The list holds ids only. Each row looks its memory up again when it is redrawn, so a
 * change of state shows after a redraw.
 */
#include "GachaMemoryTableView.h"

#include "CommonJewelButton.h"
#include "GachaItemIcon.h"
#include "GachaManager.h"
#include "GachaMemoryListView.h"
#include "ViewHelper.h"

// --- One memory

bool GachaMemoryTableView_Parts::init()
{
	constexpr float textX = 92;
	size = {320, 70};
	ViewHelper::setContentSize(this, size.width, size.height);
	// The texts are blanks here, since a row learns its memory only in reDrawObj.
	name_ = put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.6f, .origin = {textX, 62}});
	photo_ = put<GachaItemIcon>({.view = create<GachaItemIcon>(48), .centre = {48, 36}});
	caption_ = put<Label>({.text = " ", .fontSize = 12, .origin = {textX, 40}});
	unread_ =
		put({.picture = "Images/common/common_unread_icon.png", .size = {40, 40}, .centre = {20, 54}, .rotation = -4});
	put({
		{.picture = "Images/util/simple_white_poly.png", .size = {280, 1}, .centre = {160, 1}, .opacity = 128},
		{.view = create<CommonJewelButton>({.size = 50, .name = "read", .onPress = [this] { onButton(); }}),
			.centre = {290, 36}},
	});
	return true;
}

void GachaMemoryTableView_Parts::reDrawObj(int memoryId)
{
	// Texts start at 92, so they end at 264 at the latest, just short of the button, whose left
	// edge is at 265.
	constexpr float room = 172;
	CommonTableView_Parts::reDrawObj(memoryId);
	const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(memoryId);
	photo_->reDrawIcon(memoryId);
	// Set both ways, because the same row may be drawn again for another memory or after a
	// reading.
	unread_->setVisible(memory.state != GACHA_INFO::StoryRead);
	name_->setText(memory.title);
	caption_->setText("「" + memory.sceneText + "」\n　光景が見える" + (memory.isRare ? "希少な" : "") + "欠片");
	// Fitting depends on the text's width, so it has to follow setText.
	ViewHelper::fitIntoWidth(name_, room);
	ViewHelper::fitIntoWidth(caption_, room);
}

// --- The list

bool GachaMemoryTableView::init(const Options& options)
{
	// calcData picks by drawMode, so the mode has to be in place before the base class sets the
	// table up.
	drawMode = options.mode;
	cellHeight = 70;
	tableOffsetY = -30;
	closeEvent = closedList;
	if(!CommonTableView::init())
		return false;
	addFooter({"chkt", "switch", "back"});
	return true;
}

void GachaMemoryTableView::onSwitchDrawMode(int mode)
{
	drawMode = mode;
	reloadTableData();
}

void GachaMemoryTableView::calcData()
{
	// Only appends, so objIds has to be empty on entry or ids would appear twice. Missing memories
	// are left out here, not in the row.
	for(const auto& [id, memory] : GachaManager::sharedManager().objectTable())
		if(memory.state != GACHA_INFO::Missing && GachaMemoryListView::isOfMode(memory.gachaType, drawMode))
			objIds.push_back(id);
}

void GachaMemoryTableView::onFooterButton(std::string_view key)
{
	// Any key besides the first two closes the list, so a new button needs its own branch.
	if(key == "chkt")
		tell(cheersWanted);
	else if(key == "switch")
		tell(switched);
	else
		onClose();
}

Ref<CommonTableView_Parts> GachaMemoryTableView::createTableView_Parts()
{
	return create<GachaMemoryTableView_Parts>(this);
}
