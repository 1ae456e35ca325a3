/*
 * Shows the chosen companion's face, name, level and two cards, or a plain line of text when
 * nobody is chosen. reDrawChara() switches between these two states and fills the first;
 * reDrawInfo() fills only the cards. After an exchange reDrawWithAnim() replaces one card with a
 * fade, which works because the cards still hold the old words until then.
 */
#include "KtListView_CurrentCharaEquip.h"

#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "KtCardLine.h"
#include "ViewHelper.h"

namespace {
constexpr Size panel = {320, KtListView_CurrentCharaEquip::height};
// The large faint name stands beside the words of the cards.
constexpr float wordsX = 110;
// The name ends at 316 and may reach left to 270. The words of the cards start at 110 and get 156
// points (316 - 46 - 110 - 4), which leaves a gap of 4 before it.
constexpr float nameX = 316;
constexpr float nameRoom = 46;
}

bool KtListView_CurrentCharaEquip::init(const Options& options)
{
	ViewHelper::setContentSize(this, panel.width, panel.height);
	band_ = put({.picture = "Images/common/common_gradation_image_long.png",
		.size = panel,
		.origin = {0, panel.height},
		.opacity = 100,
		.flippedX = true});
	const auto clip = GameViewUtil::createClipImage("Images/util/simple_white_poly.png", panel);
	face_ = clip->add(create<FaceCharaView>({.size = 120}));
	ViewHelper::setCenter(face_, 36, 34);
	// Before the icons of the cards.
	face_->keepFaceWithin({2, 5, 74, 60});
	portrait_ = put({.view = clip, .origin = {0, panel.height}});
	addCards();
	allCards_ = put({.text = "全言魂表示", .font = fonts::styled, .centre = {160, panel.height / 2}, .visible = false});
	for(const float edge : {panel.height, 0.0f})
		put({.picture = "Images/window/simple_dialog_line.png", .size = {320, 10}, .centre = {160, edge}});
	// Has to be last, because it sets every part made above.
	reDrawChara(options.charaId);
	return true;
}

void KtListView_CurrentCharaEquip::addCards()
{
	constexpr std::array<float, 2> middles = {52, 18};
	cardLayer_ = add(ViewHelper::createBaseLayer());
	name_ = cardLayer_->put<Label>({.text = " ",
		.font = fonts::styled,
		.fontScale = 1.2f,
		.align = Align::Right,
		.origin = {nameX, panel.height / 2},
		.anchor = {1, 0.5f},
		.opacity = 100});
	cardLayer_->put({.picture = "Images/common/common_single_line_no_edge.png",
		.size = {300, 5},
		.centre = {160, panel.height / 2},
		.opacity = 200});
	// Index 0 is the upper card and holds the first of the pair, the white one; index 1 is the
	// lower. reDrawInfo() and reDrawWithAnim() rely on that order.
	for(size_t i = 0; i < cards_.size(); ++i)
		cards_[i] = cardLayer_->put<KtCardLine>({.view = create<KtCardLine>({.iconSize = 25,
													 .brightening = -40,
													 .icon = {90, 0},
													 .word = {wordsX, 7},
													 .wordScale = 0.6f,
													 .room = nameX - nameRoom - wordsX - 4,
													 .cost = {wordsX, -9},
													 .coinSize = 12,
													 .costScale = 0.45f,
													 .costFont = fonts::styled,
													 .effect = {148, -9},
													 .effectSize = 11}),
			.origin = {0, middles[i]}});
}

void KtListView_CurrentCharaEquip::reDrawChara(int charaId)
{
	charaId_ = charaId;
	portrait_->setVisible(charaId != 0);
	cardLayer_->setVisible(charaId != 0);
	allCards_->setVisible(charaId == 0);
	// For nobody the rest is left as it was, hidden: there is no name, level or pair to ask for,
	// and nothing fades in.
	if(!charaId)
		return band_->setColour({50, 50, 50});

	band_->setColour(CharaManager::getCharaPersonalColor(charaId, -50));
	face_->reDrawChara(charaId);
	face_->setAllColor({200, 200, 200});
	name_->setText(CharaManager::getCharaNameFromId(charaId) + "\nLv" +
				   std::to_string(CharaManager::sharedManager().getCharaBaseInfo(charaId).loveLevel));
	// After setText(), since how much it must shrink depends on the new name.
	ViewHelper::fitIntoWidth(name_, nameRoom);
	reDrawInfo();
	setOpacity(0);
	fadeIn(this, {.seconds = 0.1f});
}

void KtListView_CurrentCharaEquip::reDrawInfo()
{
	const auto [first, second] = CharaManager::sharedManager().getCharaKotodamaInfo(charaId_);
	cards_[0]->reDrawKt(first);
	cards_[1]->reDrawKt(second);
}

void KtListView_CurrentCharaEquip::reDrawWithAnim(bool isWhite)
{
	// The pair comes from CharaManager, so the exchange must be saved before this is called.
	const auto [first, second] = CharaManager::sharedManager().getCharaKotodamaInfo(charaId_);
	KtCardLine* card = cards_[isWhite ? 0 : 1];
	// A card that shows the saved id already hasn't changed, and fading it would announce an
	// exchange that didn't happen.
	if(!charaId_ || card->ktId() == (isWhite ? first : second))
		return;
	fadeOut(card, {.seconds = 0.19f});
	// The fade out takes 0.19 seconds, so at 0.2 the card can't be seen and the words change
	// unnoticed. Both cards are filled again, but the other one gets what it had.
	after(0.2f, [this, card] {
		reDrawInfo();
		fadeIn(card, {.seconds = 0.3f});
	});
	// At 70 or 30 percent of the panel's height, over the upper or the lower card.
	CommonEffectCreator::createCE_HugeParticle_W(
		this, {220, panel.height * (isWhite ? 0.7f : 0.3f)}, 0.8f, {1, 1}, white, 0);
}
