/*
 * Builds a plate with a card's name and icon, hangs one line under it for each entry of
 * charaEnchant, and after the delay slides the whole in from the left and fades it away.
 * Everything is laid out in init while the layer is invisible; later only the layer itself is
 * moved and faded.
 */
#include "EnemyKtNameCutIn.h"

#include "BattleCalc.h"
#include "CommonKtAttrIcon.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "ViewHelper.h"

namespace {
constexpr Size plate = {270, 34};
constexpr std::string_view strip = "Images/common/common_white_rect_no_edge_h.png";
}

bool EnemyKtNameCutIn::init(const Options& options)
{
	const KotodamaManager& cards = KotodamaManager::sharedManager();
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(options.ktId, true);
	const Vec2 middle = {plate.width / 2, plate.height / 2};
	ViewHelper::setContentSize(this, plate.width, plate.height);
	put({.picture = strip, .size = plate, .centre = middle, .colour = black});
	const Label* name = put<Label>({.text = card.ktText, .font = fonts::styled, .fontScale = 0.8f, .centre = middle});
	const auto icon = create<CommonKtAttrIcon>(30);
	icon->addBgRect();
	icon->reDrawKtAttrIcon(card.attr, card.targetCode);
	icon->getBgRect()->setColour(KotodamaManager::getKotodamaCategoryColor(card.category, 0));
	put({.view = icon, .centre = {ViewHelper::getCenterizeLabelLeftX(name) - 20, middle.y}});

	float y = -13;
	for(const auto& [attribute, value] : options.charaEnchant)
	{
		const std::string effect = cards.parseKtAttrAsTextByKeyVal({attribute, value, 0}, 1, 2);
		ViewHelper::fitIntoWidth(
			put({{.picture = strip, .size = {240, 24}, .centre = {220, y}, .colour = black},
				{.text = "強化・" + effect, .font = fonts::styled, .fontScale = 0.6f, .centre = {220, y}}}),
			140);
		// The lines are centred at -13, -38, -63 and so on, below the plate's content size, in
		// ascending order of attribute.
		y -= 25;
	}
	ViewHelper::setCenter(this, 160, BattleCalc::getBattleAreaBottomY() + 30);
	setOpacity(0);
	after(options.delay, [this] {
		// Read when the slide starts, so a place given by the owner during the delay is kept.
		const Vec2 rest = position();
		setPosition(rest - Vec2{10, 0});
		GameViewUtil::execFadeAndMove(this, rest, 255, 0.2f);
		fadeAway(this, {.delay = 1});
	});
	return true;
}
