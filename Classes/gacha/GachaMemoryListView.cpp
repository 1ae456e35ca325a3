/*
 * Shows the memories of one mode, with a title and counts above a table, and turns what the table
 * reports into actions. The counts here and the table's rows both go through isOfMode, so they
 * agree as long as both hold the same mode. Agreeing to read a memory stores the mode and the
 * scroll position in GachaManager. The next view built takes them from there and clears the mark,
 * so the place is restored once.
 */
#include "GachaMemoryListView.h"

#include "ChKtListView.h"
#include "GachaManager.h"
#include "GachaMemoryTableView.h"
#include "GameViewUtil.h"
#include "MemoryReadDialog.h"
#include "ScreenPlaces.h"

namespace {
// Below zero because 0 is a real mode, Normal.
constexpr int nothingKept = -1;
constexpr int cheersZ = 5;

std::string_view titleOf(int mode)
{
	switch(mode)
	{
	case GachaMemoryListView::Festival:
		return "取得した追憶の欠片一覧\n(催事系の茶式)";
	case GachaMemoryListView::YinYang:
		return "取得した追憶の欠片一覧\n(陰陽茶式)";
	default:
		return "取得した追憶の欠片一覧";
	}
}
}

bool GachaMemoryListView::init()
{
	GachaManager& party = GachaManager::sharedManager();
	add(GameViewUtil::createFadeMaskLayer({80, 0, 0}, 200));
	// With nothing kept, the -1 becomes Normal. The mark has to be read here, before the exchange
	// further down wipes it.
	mode_ = std::max(party.memoryListMode, 0);
	table_ = add(create<GachaMemoryTableView>({.mode = mode_}, this));
	constexpr float heading = 40;
	table_->leaveHeading(heading);
	// Back from a memory's tale it stands where it stood.
	if(std::exchange(party.memoryListMode, nothingKept) != nothingKept)
		table_->setContentOffsetY(party.memoryListOffsetY);

	const float top = ScreenPlaces::getScreenTop();
	put({.picture = "Images/util/effect_white_line_down_empty.png",
		.size = {320, heading},
		.origin = {0, top},
		.colour = black});
	const auto label = [&](Vec2 place, Vec2 anchor, float scale) {
		return put<Label>({.text = " ", .font = fonts::styled, .fontScale = scale, .origin = place, .anchor = anchor});
	};
	title_ = label({10, top - 5}, {0, 1}, 0.6f);
	found_ = label({312, top - 4}, {1, 1}, 0.5f);
	unread_ = label({312, top - 20}, {1, 1}, 0.5f);
	nothing_ = put({.text = "この茶式の追憶は\nまだありません。",
		.fontSize = 18,
		.align = Align::Centre,
		.centre = {160, ScreenPlaces::getDialogCenter()}});
	// The labels hold only a blank until now. This fills them and needs all four nodes to exist.
	reDrawInfo();
	setOpacity(0);
	fadeIn(this);
	return true;
}

bool GachaMemoryListView::isOfMode(int gachaType, int mode)
{
	// Any type that is neither Normal nor YinYang counts as Festival, so a new type would land
	// there without a change here.
	const int ownMode = gachaType == GachaManager::Normal    ? Normal
						: gachaType == GachaManager::YinYang ? YinYang
															 : Festival;
	return ownMode == mode;
}

void GachaMemoryListView::reDrawInfo()
{
	// A missing memory counts towards the total only, an obtained one as found and unread, a read
	// one just as found. With one missing, two obtained and three read, it shows 5 / 6 and 2
	// unread.
	int all = 0;
	int found = 0;
	int unread = 0;
	for(const auto& [id, memory] : GachaManager::sharedManager().objectTable())
		if(isOfMode(memory.gachaType, mode_))
		{
			++all;
			found += memory.state != GACHA_INFO::Missing;
			unread += memory.state == GACHA_INFO::Obtained;
		}
	title_->setText(titleOf(mode_));
	found_->setText("発見済み " + std::to_string(found) + " / " + std::to_string(all));
	unread_->setText("未閲覧数 " + std::to_string(unread));
	for(Label* count : {found_, unread_})
		count->setVisible(mode_ != Festival);
	nothing_->setVisible(found == 0);
}

void GachaMemoryListView::reDrawTableView()
{
	table_->reDrawTable();
	reDrawInfo();
}

void GachaMemoryListView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<GachaMemoryListView> events[] = {
		{GachaMemoryTableView::switched, &GachaMemoryListView::onSwitchDrawMode},
		{GachaMemoryTableView::cheersWanted, &GachaMemoryListView::onDrawChKtList},
		{GachaMemoryTableView::chosen, &GachaMemoryListView::onSelected},
		{GachaMemoryTableView::closedList, &GachaMemoryListView::onClose},
	};
	hear(*this, events, event, data);
}

void GachaMemoryListView::onSwitchDrawMode()
{
	// The round is 0, 1, 0 while the yin-yang party isn't valid, and 0, 1, 2, 0 while it is.
	// Should it stop being valid while mode 2 is shown, the next switch leads to Normal.
	const int last = GachaManager::isMikadoGachaValid() ? YinYang : Festival;
	mode_ = mode_ < last ? mode_ + 1 : Normal;
	// The table keeps its own copy of the mode, so it has to be told before rows and counts match
	// again.
	table_->onSwitchDrawMode(mode_);
	reDrawInfo();
}

void GachaMemoryListView::onDrawChKtList()
{
	add(create<ChKtListView>(this), cheersZ);
}

void GachaMemoryListView::onSelected(int objId)
{
	drawMemoryReadDialog(*this, objId, [this, objId] { onRead(objId); });
}

void GachaMemoryListView::onRead(int objId)
{
	GachaManager& party = GachaManager::sharedManager();
	// Stored before the event goes out, so the place is kept even if the owner replaces this view
	// in answer.
	party.memoryListMode = mode_;
	party.memoryListOffsetY = table_->getContentOffsetY();
	tell(memoryRead, objId);
}

void GachaMemoryListView::onClose()
{
	// Disabled first, as the view is still there while it fades.
	setEnabled(false);
	fadeAway(this);
}
