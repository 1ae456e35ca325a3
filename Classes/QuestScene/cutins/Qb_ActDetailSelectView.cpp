/*
 * Shows the effects that a miracle may have in three rows and reports the one that is touched.
 * init waits briefly, then start takes the options for the miracle's value, slides in a row for
 * each and opens the choice half a second later. onTouchEnded turns a touch's height into a row;
 * choose bursts it, fades the others and closes with that row's attribute. A value without options
 * closes at once with the miracle itself.
 */
#include "Qb_ActDetailSelectView.h"

#include "CommonEffectCreator.h"
#include "CommonKtAttrIcon.h"
#include "DeluxeFudeLabelView.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "ScreenPlaces.h"
#include "VantoCalcUtil.h"
#include "ViewHelper.h"

#include <array>
#include <cmath>

namespace {
constexpr Size row = {260, 40};
constexpr int supportTarget = 2;

using enum KtAttribute::Id;
using Options = std::array<KT_ATTR_KEY_VAL, 3>;
// By the miracle's value.
constexpr std::array<Options, 4> optionsOfMiracle = {{
	{{{Heals, 10, 0}, {ResetsLowered, 1, 0}, {Revives, 4, 0}}},
	{{{Regenerates, 2, 0}, {GuardsThreeKinds, 1, 0}, {DefenceRises, 30, 0}}},
	{{{Heals, 20, 0}, {HealsAndMore, 15, 6}, {Revives, 12, 0}}},
	{{{Regenerates, 5, 0}, {HealsAndMore, 20, 5121}, {Revives, 20, 0}}},
}};
}

// --- One effect

bool Qb_ActDetail_OneView::init(const Options& options)
{
	ktAttr_ = options.ktAttr;
	centreY_ = options.pos.y;
	ViewHelper::setContentSize(this, row.width, row.height);
	// A Revives of 4 gets Lv4 added at the end, its own value being the level of the healing.
	std::string text = KotodamaManager::sharedManager().parseKtAttrAsTextByKeyVal(ktAttr_, 0, 2);
	if(ktAttr_.attrId == Revives)
		text += "＆回復Lv" + std::to_string(ktAttr_.attrValue);
	bar_ = put({.picture = "Images/common/common_white_rect_no_edge_h.png",
		.size = row,
		.centre = {130, 20},
		.colour = black});
	text_ = put<Label>({.text = text, .font = fonts::styled, .fontScale = 0.8f, .centre = {143, 20}});
	// Comes before the icon is placed, as that goes by the text's left edge.
	ViewHelper::fitIntoWidth(text_, 190);
	const auto icon = create<CommonKtAttrIcon>(30);
	icon->addBgRect();
	icon->reDrawKtAttrIcon(ktAttr_, supportTarget);
	icon->getBgRect()->setColour(KotodamaManager::getKotodamaCategoryColor(KOTODAMA_INFO::Support, 0));
	icon_ = icon.get();
	put({.view = icon, .centre = {ViewHelper::getCenterizeLabelLeftX(text_) - 20, 20}});
	ViewHelper::setCenter(this, options.pos.x, options.pos.y);
	return true;
}

void Qb_ActDetail_OneView::onSelected()
{
	bar_->run(action::tintTo(0.3f, {255, 128, 128}));
	fadeOut(bar_, {.seconds = 0.3f});
	text_->run(action::tintTo(0.3f, {255, 255, 200}));
	// The letters share 0.3 seconds: six get 0.05 each. An empty text counts as one, so nothing is
	// divided by zero.
	CommonEffectCreator::createCE_Label_ScaleFadeOut(
		text_, 0.1f, 0.3f / static_cast<float>(std::max(text_->length(), 1)), 0.3f, {1.8f, 2});
	runAfter(icon_, 0.3f, GameViewUtil::createFadeAndScaleAnim(0.3f, false, {1.5f, 1.5f}));
}

// --- The choice

bool Qb_ActDetailSelectView::init(const Options& options)
{
	// The miracle is copied, since options may be gone when the timer fires.
	after(0.2f, [this, miracle = options.ktAttr] { start(miracle); });
	return true;
}

void Qb_ActDetailSelectView::start(const KT_ATTR_KEY_VAL& miracle)
{
	// One that offers nothing works as it is.
	if(miracle.attrValue < 1 || miracle.attrValue > std::ssize(optionsOfMiracle))
		return close(selected, miracle);
	veil(white, 128, {.seconds = 0.3f});
	const float centreY = std::trunc(ScreenPlaces::middle());
	float down = 0;
	for(const KT_ATTR_KEY_VAL& option : optionsOfMiracle[static_cast<size_t>(miracle.attrValue) - 1])
	{
		// From top to bottom the rows stand at 155, 160 and 165, 60 apart in height.
		Qb_ActDetail_OneView* view =
			add(create<Qb_ActDetail_OneView>({.ktAttr = option, .pos = {155 + 5 * down, centreY + 60 - 60 * down}}));
		const Vec2 rest = view->position();
		view->setPosition(rest - Vec2{10, 0});
		view->setOpacity(0);
		GameViewUtil::execFadeAndMoveAfterDelay(view, rest, 255, 0.2f + 0.1f * down, 0.2f);
		rows_.push_back(view);
		++down;
	}
	const auto title = create<DeluxeFudeLabelView>({.str = "効果選択", .labelScale = 1.5f, .fudeSize = {200, 40}});
	title->displayTime = 0.5f;
	title->getFude()->setColour(black);
	title->getMainLabel()->setColour({255, 60, 60});
	title->onStart();
	put({.view = title, .centre = {160, centreY}});
	after(0.5f, [this] { canChoose_ = true; });
}

void Qb_ActDetailSelectView::onTouchEnded(const Touch& touch)
{
	constexpr float reach = 30;
	if(!canChoose_)
		return;
	// Only the height counts.
	std::map<int, Vec2> places;
	for(size_t i = 0; i < rows_.size(); ++i)
		places[static_cast<int>(i) + 1] = {0, rows_[i]->centreY()};
	// Keys start at 1 because 0 means that no row was hit. A touch 20 above the middle is 40 from
	// the first row and 20 from the second, which gives 2 and so rows_[1].
	const int index =
		VantoCalcUtil::getSmallestKeyForCollisionV2({0, ScreenPlaces::getActualPosForTouch(touch).y}, reach, places);
	if(index)
		choose(static_cast<size_t>(index) - 1);
}

void Qb_ActDetailSelectView::choose(size_t index)
{
	// Closed at once, or a second touch before the view goes would choose again.
	canChoose_ = false;
	for(Qb_ActDetail_OneView* view : rows_)
		if(view != rows_[index])
			fadeOut(view, {.seconds = 0.3f});
	rows_[index]->onSelected();
	after(0.15f, [this, index] { close({.seconds = 0.4f}, selected, rows_[index]->ktAttr()); });
}
