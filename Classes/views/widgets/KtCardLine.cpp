/*
 * Lays out one card as an icon, a word, a coin with the cost and a line on the effect. init()
 * creates the parts at the places given in the options and keeps what later redraws need;
 * reDrawKt() then only changes their content. Both texts are fitted to their room each time.
 */
#include "KtCardLine.h"

#include "CommonIcon.h"
#include "CommonKtAttrIcon.h"
#include "KotodamaManager.h"
#include "ViewHelper.h"

bool KtCardLine::init(const Options& options)
{
	constexpr Vec2 leftMiddle = {0, 0.5f};
	const auto coinSize = static_cast<float>(options.coinSize);
	brightening_ = options.brightening;
	room_ = options.room;
	// Both texts end at the same right edge. With the word at 50, a room of 170 and the effect at
	// 70, the effect has 170 - 20 = 150, and both end at 220.
	effectRoom_ = options.room - (options.effect.x - options.word.x);
	costCaption_ = options.costCaption;
	hold("Images/kt_attr_icons/kt_attr_icons.plist");

	const auto icon = create<CommonKtAttrIcon>(options.iconSize);
	icon->isShowText = options.isIconNamed;
	icon->addBgRect();
	icon_ = icon.get();
	put({
		{.view = icon, .centre = options.icon},
		{.view = create<CommonIcon>({.drawSize = options.coinSize, .iconType = CommonIcon::Money}),
			.centre = options.cost + Vec2{coinSize / 2, 0}},
	});
	word_ = put<Label>({.text = " ",
		.font = "app_fonts/player_kt_font.fnt",
		.fontScale = options.wordScale,
		.origin = options.word,
		.anchor = leftMiddle});
	cost_ = put<Label>({.text = " ",
		.font = options.costFont,
		.fontScale = options.costScale,
		.origin = options.cost + Vec2{coinSize + 2, 0},
		.anchor = leftMiddle});
	effect_ = put<Label>({.text = " ", .fontSize = options.effectSize, .origin = options.effect, .anchor = leftMiddle});
	return true;
}

void KtCardLine::reDrawKt(int ktId)
{
	ktId_ = ktId;
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
	icon_->reDrawKtAttrIcon(card.attr, card.targetCode);
	icon_->getBgRect()->setColour(KotodamaManager::getKotodamaCategoryColor(card.category, brightening_));
	word_->setText(card.ktText);
	// Has to follow setText(), as the width to fit is that of the new word.
	ViewHelper::fitIntoWidth(word_, room_);
	cost_->setText(costCaption_ + std::to_string(card.cost));
	effect_->setText(KotodamaManager::sharedManager().parseKtAttrAsTextByKeyVal(card.attr, card.targetCode, 2));
	ViewHelper::fitIntoWidth(effect_, effectRoom_);
}
