/*
 * Shows a learnt card in the common detail view and adds a glowing equip button, unless the card's
 * owner already carries it. The button opens KtListView_SwitchCurrent on top, which stores the
 * choice itself; its switched event comes back through eventFromView and only takes the button
 * away. execRemove closes the view and tells finished with the card.
 */
#include "CreationExecAnim_KtDetail.h"

#include "BattleEffectView.h"
#include "CommonJewelButton.h"
#include "GlowPulse.h"
#include "KtListView_SwitchCurrent.h"
#include "KtListView_Table.h"
#include "SoundProManager.h"
#include "TalkTutorialImage.h"

namespace {
// The first one that grows with the voice, and the page that explains it.
constexpr int voiceGrowthCard = 118;
constexpr int voiceGrowthPage = 89;
constexpr std::string_view rareVoice = "r";
// Above the mark that says where to tap, which may come only then.
constexpr int chooserZ = 1;
}

bool CreationExecAnim_KtDetail::init(const Options& options)
{
	hold(BattleEffectView::sheet);
	return CommonKtDetailView::init({.ktId = options.ktId});
}

void CreationExecAnim_KtDetail::drawButtons()
{
	if(card().voiceCode == rareVoice)
		reveal({.picture = "Images/mtg/kt_detail_title_rv_icon.png",
				   .size = {80, 72},
				   .origin = {230, top() + 120},
				   .opacity = 0},
			{.delay = 0.3f});
	// Nobody holds the same card twice.
	if(KtListView_Table::checkIsEquipKt(card().ktId))
		return;
	const auto button = create<CommonJewelButton>({.size = 32, .name = "equip", .onPress = [this] { onEquip(); }});
	button->tweakButtonHitArea({1.5f, 1.5f}, {0, 0});
	const Vec2 place = {284, top() - 124};
	// Button and glow share one layer, so onKtSwitched can disable and fade both through one
	// pointer. The pointer stays null when the card is already equipped.
	equipButton_ = add(create<AlphaLayer>());
	glow_ = putInto(*equipButton_,
		{.picture = "Images/common/jewel_button_eft.png", .size = {32, 32}, .centre = place, .opacity = 0});
	putInto(*equipButton_, {.view = button, .centre = place});
	invite();
}

// The glow behind the button swells from time to time, as long as the button is there.
void CreationExecAnim_KtDetail::invite()
{
	GlowPulse{.from = 1, .to = 2.4f}.run(glow_);
	// Each call sets up the next, which makes the glow swell every 1.6 seconds.
	after(1.6f, [this] { invite(); });
}

void CreationExecAnim_KtDetail::drawTouchButton()
{
	CommonKtDetailView::drawTouchButton();
	if(card().ktId == voiceGrowthCard)
		add(create<TalkTutorialImage>({.pageId = voiceGrowthPage, .isRemoveByParent = false}));
}

void CreationExecAnim_KtDetail::onEquip()
{
	// Passing this as the listener is what lets the switched event reach eventFromView.
	add(create<KtListView_SwitchCurrent>({.resKtId = card().ktId}, this), chooserZ);
}

void CreationExecAnim_KtDetail::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<CreationExecAnim_KtDetail> events[] = {
		{KtListView_SwitchCurrent::switched, &CreationExecAnim_KtDetail::onKtSwitched}};
	hear(*this, events, event, data);
}

std::map<int, int> CreationExecAnim_KtDetail::compare2EqParam(
	const std::map<int, int>& first, const std::map<int, int>& second)
{
	std::map<int, int> higher;
	// Only the keys of the first are walked. {1: 30, 2: 5} against {1: 20, 2: 8, 3: 9} gives {1:
	// 10, 2: -3}: a lower value comes out negative, and key 3 is left out.
	for(const auto& [key, value] : first)
		higher[key] = value - valueOf(second, key);
	return higher;
}

void CreationExecAnim_KtDetail::onKtSwitched(int, int ktId)
{
	// Only this view's own card counts, and there is no layer to fade if the button was never
	// made.
	if(ktId != card().ktId || !equipButton_)
		return;
	equipButton_->setEnabled(false);
	fadeOut(equipButton_);
}

void CreationExecAnim_KtDetail::execRemove()
{
	// Another tap while the view is closing must neither sound again nor tell finished a second
	// time.
	if(closing())
		return;
	SoundProManager::sharedManager().playCommonButtonCancelSE(true);
	close(finished, card().ktId);
}
