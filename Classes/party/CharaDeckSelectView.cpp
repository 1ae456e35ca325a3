/*
 * Joins the list of characters with the ring of party places above it. The list tells of a
 * character added or removed, and the view hands this on to the formation, which holds the party
 * and saves each change itself. So nothing is saved here: "confirm" only shows the reel of the
 * party as it stands, and the other button closes the view.
 */
#include "CharaDeckSelectView.h"

#include "ChangeDeckTableView.h"
#include "CharaDeckCheeringComfirm.h"
#include "CharaDeckSelectView_Formtion.h"
#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "GameViewUtil.h"
#include "Qb_ReelConfirmView.h"
#include "ScreenPlaces.h"

#include <algorithm>

bool CharaDeckSelectView::init()
{
	constexpr float tableTop = 300;
	constexpr float titleHeight = 18;
	const float height = ScreenPlaces::getScreenTop();
	hold("Images/kt_attr_icons/kt_attr_icons.plist");
	add(GameViewUtil::createFadeMaskLayer(black, 200), 1);
	put({.view = create<ChangeDeckTableView>({.validMember = CharaManager::getValidGameCharaList()}, this),
		.origin = {0, tableTop - titleHeight},
		.z = 3});
	// The ring stands halfway between the list and the top of the screen and shrinks on low ones:
	// a height of 480 gives 0.8, while 568 would give 1.064 and is held to 1.
	formation_ =
		add(create<CharaDeckSelectView_Formtion>(
				{.posY = (height + tableTop) / 2, .scaleCoef = std::min(1.0f, 0.8f + (height - 480) * 0.003f)}, this),
			2);
	addTitle("ゾルム選択", tableTop);
	addTitle("隊列選択", height);
	put({.view = create<CommonFooterButtons2>({.buttons = {"confirm", "back"}, .height = 100, .isFlip = true}, this),
		.origin = {0, 85},
		.z = 5});
	appear();
	return true;
}

void CharaDeckSelectView::addTitle(std::string_view text, float y)
{
	put({
		{.picture = "Images/window/simple_dialog_line_title_left.png", .size = {320, 24}, .origin = {0, y + 5}, .z = 4},
		{.text = text, .font = fonts::styled, .fontScale = 0.4f, .origin = {10, y - 2}, .opacity = 200, .z = 4},
	});
}

void CharaDeckSelectView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<CharaDeckSelectView> events[] = {
		{CommonFooterButtons2::pressed, &CharaDeckSelectView::onFooter},
		{ChangeDeckTableView::memberRemoved, &CharaDeckSelectView::onMemberRemoved},
		{ChangeDeckTableView::memberAdded, &CharaDeckSelectView::onMemberAdded},
		{CharaDeckSelectView_Formtion::confirmCheering, &CharaDeckSelectView::onConfirmCheeringState},
	};
	// Events that come while the view closes are dropped, so a second tap on the footer neither
	// opens the reel nor closes again.
	if(!closing())
		hear(*this, events, event, data);
}

void CharaDeckSelectView::onFooter(std::string_view key)
{
	if(key == "confirm")
		add(create<Qb_ReelConfirmView>({.deck = formation_->getDeck()}), 6);
	else
		close(finished);
}

void CharaDeckSelectView::onMemberRemoved(int charaId)
{
	formation_->removeChara(charaId);
}

void CharaDeckSelectView::onMemberAdded(int charaId)
{
	formation_->addChara(charaId);
}

void CharaDeckSelectView::onConfirmCheeringState()
{
	// Lies one layer above the reel, which is added at 6.
	add(create<CharaDeckCheeringComfirm>({.party = formation_->getDeck()}), 7);
}
