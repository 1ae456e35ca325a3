/*
 * Shows the learnt cheers as a layer over a dark red mask, with a heading, a table and a note for
 * when there are none. The table does the listing and reports back through eventFromView: a chosen
 * row opens its detail view, and closing the table fades this layer away.
 */
#include "ChKtListView.h"

#include "ChKtTableView.h"
#include "CharaManager.h"
#include "CommonKtDetailView.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "ScreenPlaces.h"

#include <algorithm>

bool ChKtListView::init()
{
	// So that no face has to be loaded while the list moves.
	hold({std::string(CharaManager::faceSheet), std::string(CharaManager::faceSheetOf(CharaManager::haruno))});
	constexpr float heading = 42;
	const auto cheersTable = create<ChKtTableView>(this);
	// The table leaves as much room as the heading strip below is high, so both use the same
	// number.
	cheersTable->leaveHeading(heading);
	const float top = ScreenPlaces::getScreenTop();
	put({
		{.view = GameViewUtil::createFadeMaskLayer({30, 0, 0}, 245)},
		{.view = cheersTable},
		{.picture = "Images/util/effect_white_line_down_empty.png",
			.size = {320, heading},
			.origin = {0, top},
			.colour = black},
		{.text = "習得した応援言魂の一覧", .font = fonts::styled, .fontScale = 0.6f, .origin = {10, top - 5}},
		{.text = "※応援言魂は装着せずとも常に発動します。",
			.fontSize = 11,
			.origin = {20, top - 25},
			.colour = {255, 255, 200}},
	});
	const auto& cheers = KotodamaManager::sharedManager().cheeringKotodama();
	// Tests the same flag by which the table picks its rows, so the note appears exactly when the
	// table has none.
	if(std::none_of(cheers.begin(), cheers.end(), [](const auto& entry) { return entry.second.isObtained; }))
		put({.text = "まだありません。\n茶会の追憶を閲覧すると得られます。",
			.fontSize = 16,
			.align = Align::Centre,
			.centre = {160, ScreenPlaces::getDialogCenter()}});
	listenToTouches();
	// Starts out invisible so that the fade has something to bring in.
	setOpacity(0);
	fadeIn(this);
	return true;
}

void ChKtListView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<ChKtListView> events[] = {
		{ChKtTableView::chosen, &ChKtListView::onSelected},
		{ChKtTableView::closedList, &ChKtListView::onClose},
	};
	hear(*this, events, event, data);
}

void ChKtListView::onSelected(int ktId)
{
	add(create<CommonKtDetailView>({.ktId = ktId, .drawMode = CommonKtDetailView::Cheering}, this))->onStart(0);
}

void ChKtListView::onClose()
{
	// Switched off before the fade, so that the layer takes no further input while it disappears.
	setEnabled(false);
	fadeAway(this);
}
