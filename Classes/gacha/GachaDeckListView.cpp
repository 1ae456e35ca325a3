/*
 * Joins a table of tag teams, an upper panel, a character selection and a footer into one screen.
 * The children report through eventFromView: a new character goes to both the table and the panel,
 * and a chosen team opens its detail view on top. A joint attack asked for there is passed on to
 * this view's own listener. When the detail closes, the table is drawn again.
 */
#include "GachaDeckListView.h"

#include "GameViewUtil.h"
#include "GcDeckList_UpperInfo.h"
#include "KtListCharaSelectView.h"
#include "KtListView_Footer.h"
#include "SakuraBgView.h"
#include "ScreenPlaces.h"
#include "TagTeamDetail.h"
#include "TagTeamTableView.h"

bool GachaDeckListView::init()
{
	// Table, panel and selection are created with the same character, so they agree before the
	// first choice.
	constexpr int firstCharaId = 1;
	put({
		{.view = GameViewUtil::createFadeMaskLayer({80, 0, 0}, 200)},
		{.view = create<SakuraBgView>({.centerPosY = ScreenPlaces::getDialogCenter(), .speed = 0.1f})},
	});
	table_ = add(create<TagTeamTableView>({.charaId = firstCharaId}, this));
	upper_ = put<GcDeckList_UpperInfo>({.view = create<GcDeckList_UpperInfo>({.charaId = firstCharaId}),
		.origin = {0, ScreenPlaces::convert480HeightToScreenHeight(480, true)}});
	put({
		{.view = create<KtListCharaSelectView>({.charaId = firstCharaId}, this)},
		{.view = create<KtListView_Footer>({.isSingle = true}, this), .origin = {0, 170}},
	});
	appear();
	return true;
}

void GachaDeckListView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<GachaDeckListView> events[] = {
		{KtListCharaSelectView::selected, &GachaDeckListView::onSelectChara},
		{TagTeamTableView::chosen, &GachaDeckListView::onTagTeam},
		{TagTeamDetail::comboDetail, &GachaDeckListView::onComboDetail},
		{TagTeamDetail::closed, &GachaDeckListView::reDrawCombos},
		{KtListView_Footer::pressed, &GachaDeckListView::onClose},
	};
	hear(*this, events, event, data);
}

void GachaDeckListView::onSelectChara(int charaId)
{
	// Both have to follow the selection, or the panel would describe another character than the
	// table.
	table_->onCharaChanged(charaId);
	upper_->reDrawChara(charaId);
}

void GachaDeckListView::onTagTeam(int teamId)
{
	add(create<TagTeamDetail>({.teamId = teamId}, this));
}

// Their order may have changed.
void GachaDeckListView::reDrawCombos()
{
	table_->reDrawTable();
}

void GachaDeckListView::onClose()
{
	close(closed);
}
