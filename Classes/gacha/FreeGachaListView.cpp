/*
 * Lays out the free terms as a column of framed buttons between the explanation at the top and the
 * footer. A term whose free state is not 0 is grey, marked with an icon and can't be pressed. A
 * press on another one compares what the player has reached with the term's threshold, and either
 * tells termChosen or says in a dialog how far the player is. Choosing doesn't close the list; the
 * footer button does, by way of eventFromView.
 */
#include "FreeGachaListView.h"

#include "CommonFooterBar.h"
#include "FramedButton.h"
#include "GachaManager.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"

#include <algorithm>

namespace {
constexpr float bandHeight = 80;
constexpr float footerHeight = 90;
constexpr Colour done = {128, 128, 128};
}

bool FreeGachaListView::init()
{
	const float top = ScreenPlaces::getScreenTop();
	const auto& terms = GachaManager::sharedManager().freeInyoTermTable();
	put({
		{.view = GameViewUtil::createFadeMaskLayer({30, 0, 0})},
		{.picture = "Images/util/effect_white_line_down_empty.png",
			.size = {320, bandHeight},
			.origin = {0, top},
			.colour = {100, 20, 20}},
		{.text = "有効な無料茶会条件。\n　※下記を達成していると無料で実行できます。",
			.fontSize = 13,
			.origin = {10, top - 12}},
	});
	// A low window has them closer together.
	const float count = static_cast<float>(terms.count());
	// With a top of 480 and 6 terms, (480 - 60 - 90) / 6 gives 55; with 5 terms it would be 66, so
	// the limit of 65 holds.
	const float distance = std::min(65.0f, (top - 60 - footerHeight) / count);
	// The column is centred at half the height, or higher where its lower half would reach into
	// the footer. With a top of 480, 6 terms and a distance of 55 the centre is max(240, 90 + 165)
	// = 255, and the first button's middle 255 + 137.5 = 392.5.
	float y = std::max(top / 2, footerHeight + distance * count / 2) + distance * (count - 1) / 2;
	for(const auto& [id, term] : terms)
	{
		addTerm(id, y, distance - 5);
		y -= distance;
	}
	put({.view = create<CommonFooterButton1>({.buttons = {"back"}, .height = 90}, this), .origin = {0, footerHeight}});
	appear();
	return true;
}

void FreeGachaListView::addTerm(int termId, float middle, float height)
{
	const bool isUsed = GachaManager::getInyoFreeState(termId) != 0;
	const Colour colour = isUsed ? done : white;
	Node* button = put(framedButton({160, middle}, height, [this, termId] { onButton(termId); }));
	button->setColour(colour);
	button->setEnabled(!isUsed);
	put({
		{.text = GachaManager::sharedManager().getFreeInyoTerm(termId).text,
			.fontSize = 16,
			.origin = {40, middle},
			.anchor = {0, 0.5f},
			.colour = colour},
		{.picture = "Images/common/common_zumi_icon.png", .size = {40, 40}, .centre = {274, middle}, .visible = isUsed},
	});
}

void FreeGachaListView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<FreeGachaListView> events[] = {{CommonFooterButton1::pressed, &FreeGachaListView::onClose}};
	hear(*this, events, event, data);
}

void FreeGachaListView::onButton(int termId)
{
	SoundProManager::sharedManager().playCommonButtonSE();
	const FREE_INYO_TERM_INFO& term = GachaManager::sharedManager().getFreeInyoTerm(termId);
	const int reached = GachaManager::sharedManager().countForFreeTerm(term);
	// The term isn't used up here. GachaDraw::hold marks it when the party is really held.
	if(reached >= term.threshold)
		return tell(termChosen, termId);
	SimpleDialogCalc::createSimpleDialogWithText(nullptr, this,
		std::string("条件を達成していません。\n(現在の") +
			(term.conditionKind == FREE_INYO_TERM_INFO::Memories ? "欠片数" : "Lv") + "は" + std::to_string(reached) +
			"です)",
		18, 140, ownZ);
}
