/*
 * Offers the kinds of tea party for the current gacha type and leads the player through the
 * questions before one is held. A press is first checked against the stock of tea power. A free
 * party then goes through the list of terms, the others straight to the last confirmation. Its
 * answer comes back to onFixed, which tells drawChosen and closes this dialog. Nothing is drawn or
 * paid here.
 */
#include "GachaExecDialog.h"

#include "DialogPanel.h"
#include "FramedButton.h"
#include "FreeGachaListView.h"
#include "GachaLastConfirmDialog.h"
#include "GachaManager.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"

#include <algorithm>

namespace {
struct Words
{
	std::string title;
	std::string description;
};

Words wordsOf(int drawKind, bool isNormal)
{
	const std::string party = isNormal ? "茶会" : "陰陽茶会";
	const std::string cost = "(茶器霊力を" + std::to_string(GachaManager::getGachaCost(drawKind)) + "消費)";
	switch(drawKind)
	{
	case GachaManager::Single:
		return {(isNormal ? "通常茶会" : party) + cost, "通常の形式で" + party + "を行います。"};
	case GachaManager::Five:
		return {
			"五連" + party + cost, "5回連続で" + party + "を行います。\n最後の１回は必ず希少な\n追憶が取得できます。"};
	default:
		return {"無料陰陽茶会(茶器消費なし)", "無料で陰陽茶会を行います。\n（各種条件の達成が必要）"};
	}
}

// As its description needs it.
float heightOf(int drawKind)
{
	// Used both for the button and for the step to the next one, so the two can't drift apart.
	return drawKind == GachaManager::Single ? 70 : drawKind == GachaManager::Free ? 85 : 100;
}
}

bool GachaExecDialog::init()
{
	const bool isNormal = GachaManager::sharedManager().currentGachaType == GachaManager::Normal;
	const float height = isNormal ? 330 : 410;
	// In a low window it makes room for its buttons.
	constexpr float buttonsBelow = 40;
	// The lower edge stays at least 40 above the bottom. For a height of 330 the middle is at
	// least 165 + 40 = 205, for 410 at least 245; a dialog centre of 240 would thus hold for the
	// first but not for the second.
	const DialogPanel panel = {.height = height,
		.middle = std::max(ScreenPlaces::getDialogCenter(), height / 2 + buttonsBelow),
		.colour = {80, 0, 0},
		.dimmed = {30, 0, 0},
		.dimming = 220,
		.headline = {isNormal ? "茶会を選択して下さい" : "陰陽茶会を選択して下さい", -24},
		.footer = {
			.buttons = isNormal ? std::vector<std::string>{"back"} : std::vector<std::string>{"detail", "back"}}};
	CommonFooterBar* footer = panel.addTo(*this, this);
	// There is nothing more to tell.
	if(!isNormal)
		footer->disableSingleButton(1, true);
	const float stockY = panel.top() - 54;
	put({
		{.picture = "Images/gacha/gc_chaki_icon.png", .size = {24, 24}, .centre = {84, stockY}},
		{.text = "(茶器の残り霊力 " + std::to_string(GachaManager::getGachaStock()) + ")",
			.font = fonts::styled,
			.fontScale = 0.6f,
			.origin = {100, stockY},
			.anchor = {0, 0.5f}},
	});

	constexpr float gap = 10;
	float top = panel.top() - 74;
	// The order here is the order on the screen. The yin-yang party has its second button 70 + 10
	// = 80 below the first and the third another 85 + 10 = 95 lower; the normal party leaves out
	// the free one.
	for(const int drawKind : {GachaManager::Single, GachaManager::Free, GachaManager::Five})
		if(drawKind != GachaManager::Free || !isNormal)
		{
			addDrawButton(drawKind, top);
			top -= heightOf(drawKind) + gap;
		}
	appear();
	return true;
}

void GachaExecDialog::addDrawButton(int drawKind, float top)
{
	const float height = heightOf(drawKind);
	const Words words = wordsOf(drawKind, GachaManager::sharedManager().currentGachaType == GachaManager::Normal);
	put({
		framedButton({160, top - height / 2}, height, [this, drawKind] { onButton(drawKind); }),
		{.text = words.title, .font = fonts::styled, .fontScale = 0.65f, .origin = {36, top - 9}},
		{.text = words.description, .fontSize = 15, .origin = {46, top - 32}},
	});
}

void GachaExecDialog::eventFromView(std::string_view event, const Data& data)
{
	// The footer has one button or two, depending on the type, and its event differs accordingly.
	// Both lead to the same method.
	static const Heard<GachaExecDialog> events[] = {
		{CommonFooterButton1::pressed, &GachaExecDialog::onFooter},
		{CommonFooterButtons2::pressed, &GachaExecDialog::onFooter},
		{GachaLastConfirmDialog::agreed, &GachaExecDialog::onFixed},
		{FreeGachaListView::termChosen, &GachaExecDialog::onFreeTerm},
	};
	hear(*this, events, event, data);
}

void GachaExecDialog::onFooter(std::string_view key)
{
	if(key == "back")
		onClose();
}

void GachaExecDialog::onButton(int drawKind)
{
	SoundProManager::sharedManager().playCommonButtonSE();
	const int cost = GachaManager::getGachaCost(drawKind);
	// Asked before any other question, so that nobody confirms a party that the tea power doesn't
	// allow.
	if(GachaManager::getGachaStock() < cost)
		return refuse("茶器の残力が足りません。\n(" + std::to_string(cost) + "が必要です)");
	if(drawKind == GachaManager::Five && GachaManager::sharedManager().getRareGachaCompState())
		return refuse("既にレアな追憶を\n全て集めたようです。\n\n連続で行っても意味が無いので\nこの機能は使えません");
	// The free party needs its term first; onFreeTerm goes on to the confirmation from there.
	if(drawKind == GachaManager::Free)
		add(create<FreeGachaListView>(this));
	else
		askForLast(drawKind);
}

void GachaExecDialog::refuse(std::string_view text)
{
	SimpleDialogCalc::createSimpleDialogWithText(nullptr, this, text, 18, 120, ownZ);
	SoundProManager::sharedManager().playCommonButtonCancelSE(false);
}

void GachaExecDialog::askForLast(int drawKind)
{
	add(create<GachaLastConfirmDialog>({.drawKind = drawKind}, this));
}

void GachaExecDialog::onFreeTerm(int termId)
{
	// Remembered because the confirmation's answer carries only the kind and the use of grounds.
	// Choosing another term from the list, which is still open, replaces it.
	freeTermId_ = termId;
	askForLast(GachaManager::Free);
}

void GachaExecDialog::onFixed(int drawKind, int usesGrounds)
{
	// The second value has two meanings: the term's id for a free party, otherwise whether grounds
	// are spent. GachaDraw::parameter is read in the same way.
	tell(drawChosen, drawKind, drawKind == GachaManager::Free ? freeTermId_ : usesGrounds);
	onClose();
}
