/*
 * Builds the screen of word-spirits and connects its parts. The table, the footer, the grid of
 * companions and the chooser are created with this view as their listener, so their events meet in
 * eventFromView(), and the handlers pass changes on to the panel and the table. charaId_ says
 * whose cards are shown and is what the owner gets on closing.
 */
#include "KtListView.h"

#include "BattleEffectView.h"
#include "CharaDeckSelectView.h"
#include "CharaManager.h"
#include "GameViewUtil.h"
#include "KtListCharaSelectView.h"
#include "KtListView_CurrentCharaEquip.h"
#include "KtListView_Footer.h"
#include "KtListView_SwitchCurrent.h"
#include "KtListView_Table.h"
#include "SakuraBgView.h"
#include "ScreenPlaces.h"

namespace {
// Higher ones lie in front: the party and the chooser cover everything else, the footer included.
enum Z
{
	GroundZ = 1,
	PetalsZ,
	TableZ,
	BandZ,
	PanelZ,
	CharactersZ,
	FooterZ,
	PartyZ = 9,
	ChooserZ,
};
constexpr Colour ground = {40, 0, 0};
}

bool KtListView::init(const Options& options)
{
	// The twins share theirs.
	charaId_ = CharaManager::recordOwner(options.charaId);
	const bool isAlone = options.drawMode == Single || options.drawMode == InQuest;
	// On the tallest screens the list begins a little lower.
	const float top = ScreenPlaces::convert480HeightToScreenHeight(480, true);
	hold({"Images/kt_attr_icons/kt_attr_icons.plist", std::string(BattleEffectView::sheet)});
	add(GameViewUtil::createFadeMaskLayer(ground), GroundZ);
	reveal({.view = create<SakuraBgView>({.centerPosY = (ScreenPlaces::getScreenTop() - 100) / 2, .speed = 0.1f}),
			   .opacity = 0,
			   .z = PetalsZ},
		{.seconds = 0.5f, .delay = 0.2f});

	constexpr float titleHeight = 30;
	// A title needs more than 30 points above the list. With the screen's top at 520 and the
	// list's at 480, it stands at 500.
	if(const float room = ScreenPlaces::getScreenTop() - top; room > titleHeight)
		put({.text = "言魂", .font = fonts::styled, .centre = {160, top + room / 2}, .opacity = 200, .z = PanelZ});

	const float panelHeight = charaId_ ? KtListView_CurrentCharaEquip::height : 0;
	table_ = add(create<KtListView_Table>({.charaId = charaId_, .height = top - panelHeight}, this), TableZ);
	panel_ = put<KtListView_CurrentCharaEquip>(
		{.view = create<KtListView_CurrentCharaEquip>({.charaId = charaId_}), .origin = {0, top}, .z = PanelZ});
	// For nobody the panel is invisible but still made, so the handlers can use panel_ without
	// asking.
	panel_->setOpacity(charaId_ ? panel_->opacity() : 0);
	if(!isAlone)
	{
		put({.picture = "Images/util/simple_white_poly.png",
			.size = {320, 100},
			.origin = {0, 100},
			.colour = ground,
			.z = BandZ});
		add(create<KtListCharaSelectView>({.charaId = charaId_}, this), CharactersZ);
	}
	add(create<KtListView_Footer>({.isSingle = isAlone, .requireBg = true}, this), FooterZ);
	appear();
	return true;
}

void KtListView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<KtListView> events[] = {
		{KtListView_Footer::pressed, &KtListView::onFooter},
		{KtListCharaSelectView::selected, &KtListView::onSelectChara},
		{KtListView_Table::equip, &KtListView::onEquip},
		{KtListView_SwitchCurrent::switched, &KtListView::onKtSwitched},
	};
	hear(*this, events, event, data);
}

void KtListView::onFooter(int button)
{
	// Every button but Deck closes the view. For the twins, the id handed back is the one their
	// records are kept under.
	if(button == KtListView_Footer::Deck)
		add(create<CharaDeckSelectView>(this), PartyZ);
	else
		close(closed, charaId_);
}

void KtListView::onSelectChara(int charaId)
{
	// 0 stands for no companion here, and choosing the same one again would only repeat the
	// panel's fade.
	if(!charaId || charaId == charaId_)
		return;
	charaId_ = charaId;
	panel_->reDrawChara(charaId);
	table_->reDrawWithCharaId(charaId);
}

void KtListView::onEquip(int ktId)
{
	add(create<KtListView_SwitchCurrent>({.resKtId = ktId}, this), ChooserZ);
}

void KtListView::onKtSwitched(int place, int)
{
	// The handler needs only the place: the panel reads the new pair for itself and compares it
	// with what its cards still show.
	panel_->reDrawWithAnim(place == KtListView_SwitchCurrent::White);
	table_->reDrawTable();
}
