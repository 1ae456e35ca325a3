/*
 * Covers the screen with a modal window that shows a card's text, one row for each of its owner's
 * two places, and a way back. A press on a row's ring comes in through eventFromView and goes to
 * execSwitchKt, which stores the card, tells switched, redraws that row from CharaManager and
 * closes the window after a short wait. Rows, texts and frame are all placed relative to centreY_,
 * so init has to set it, and the owner's id, before it adds them.
 */
#include "KtListView_SwitchCurrent.h"

#include "BattleEffectView.h"
#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "CommonJewelButton.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "KtCardLine.h"
#include "MagicLineView.h"
#include "MagicRingButtonView.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

#include <utility>

namespace {
constexpr Size band = {320, 160};
constexpr float rowDistance = 38;
constexpr float buttonX = 280;
}

bool KtListView_SwitchCurrent::init(const Options& options)
{
	ktId_ = options.resKtId;
	charaId_ = KotodamaManager::cardOrEmpty(ktId_).ownerCharaId;
	centreY_ = ScreenPlaces::middle();
	hold(BattleEffectView::sheet);
	add(GameViewUtil::createFadeMaskLayer(black, 200));
	addFace();
	ViewHelper::fitIntoWidth(put({.text = KotodamaManager::cardOrEmpty(ktId_).ktText,
								 .font = "app_fonts/player_kt_font.fnt",
								 .fontScale = 0.9f,
								 .centre = {160, centreY_ + 148}}),
		280);
	put({.text = "どちらに装着しますか？", .font = fonts::styled, .fontScale = 0.9f, .centre = {160, centreY_ + 112}});
	for(const Place place : {White, Black})
	{
		// White is 1 and Black is 2, so they land in rows_[0] and rows_[1]. The row has to be
		// stored before reDrawCurrent, which reaches the card through rows_.
		rows_[place - 1u] = addRow(place);
		reDrawCurrent(place);
	}
	addFrame();
	back_ = put<CommonJewelButton>(
		{.view = create<CommonJewelButton>({.size = 70, .name = "back", .onPress = [this] { onClose(); }}),
			.centre = {160, centreY_ - 130}});
	appear();
	return true;
}

void KtListView_SwitchCurrent::addFace()
{
	const auto clip = GameViewUtil::createClipImage("Images/util/simple_white_poly.png", band);
	FaceCharaView* face = clip->add(create<FaceCharaView>({.charaId = charaId_, .size = band.height}));
	face->setFlip(true);
	face->setAllColor({128, 128, 128});
	face->setAnchor({1, 0});
	face->setPosition(ViewHelper::getScalePos(band.width, 0));
	put({.view = clip, .centre = {160, centreY_}});
}

KtListView_SwitchCurrent::Row KtListView_SwitchCurrent::addRow(Place place)
{
	// With centreY_ at 240, White lies at 278 and Black at 202, both inside the band, whose edges
	// are 80 above and below the middle.
	const float middle = centreY_ + (place == White ? rowDistance : -rowDistance);
	const auto card = create<KtCardLine>({.iconSize = 46,
		.isIconNamed = true,
		.brightening = -40,
		.icon = {36, 3},
		.word = {70, 17},
		.cost = {70, -6},
		.costCaption = "消費 ",
		.effect = {70, -24},
		.effectSize = 13});
	const auto button = create<MagicRingButtonView>({.buttonSize = 50, .buttonName = "equip", .ringType = 0}, this);
	// The ring hands this number on when it is pressed, and execSwitchKt compares it with White.
	button->buttonId = place;
	put({
		{.picture = "Images/common/common_gradation_image_long.png",
			.size = {320, 75},
			.centre = {160, middle},
			.colour = {80, 20, 20},
			.opacity = 128,
			.flippedX = place == Black},
		{.view = card, .origin = {0, middle}},
		{.view = button, .centre = {buttonX, middle}},
	});
	return {.card = card.get(), .button = button.get(), .middle = middle};
}

void KtListView_SwitchCurrent::addFrame()
{
	for(const float edge : {band.height / 2, -band.height / 2})
	{
		MagicLineView* line = add(create<MagicLineView>(MagicLineView::Options()));
		line->setPosY(centreY_ + edge);
		line->execAutoLoop();
	}
	put({
		{.picture = "Images/common/common_double_line.png", .size = {320, 10}, .centre = {160, centreY_}},
		{.picture = "Images/common/common_double_line_window.png",
			.size = {106, 16},
			.centre = {160, centreY_ + band.height / 2}},
		{.text = "現在装着中の言魂",
			.font = fonts::styled,
			.fontScale = 0.42f,
			.centre = {160, centreY_ + band.height / 2},
			.colour = black},
	});
}

void KtListView_SwitchCurrent::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<KtListView_SwitchCurrent> events[] = {
		{MagicRingButtonView::pressed, &KtListView_SwitchCurrent::execSwitchKt}};
	hear(*this, events, event, data);
}

void KtListView_SwitchCurrent::reDrawCurrent(Place place)
{
	// The pair is read anew from the manager each time, so a row shows what is stored there and
	// not what was pressed.
	const auto [first, second] = CharaManager::sharedManager().getCharaKotodamaInfo(charaId_);
	rows_[place - 1u].card->reDrawKt(place == White ? first : second);
}

void KtListView_SwitchCurrent::execSwitchKt(int number)
{
	// The exchange sets the flag and yields its former value: the first press gets false and goes
	// on, and another one during the wait before closing ends here.
	if(std::exchange(isSwitched_, true))
		return;
	// Any number but White counts as Black, which keeps the index into rows_ at 0 or 1.
	const Place place = number == White ? White : Black;
	// Storing comes first, because reDrawCurrent below reads the new pair back from the manager.
	CharaManager::sharedManager().setCharaKotodamaInfo(charaId_, ktId_, place == White, true);
	tell(switched, place, ktId_);

	reDrawCurrent(place);
	const Row& row = rows_[place - 1u];
	CommonEffectCreator::createCE_Touch(this, {buttonX, row.middle}, {60, 60}, white, 0, 1);
	// The row holds the new card by now. It starts out transparent so that the change is seen as a
	// fade.
	row.card->setOpacity(0);
	fadeIn(row.card);
	for(const Row& each : rows_)
		each.button->setButtonState(false);
	back_->enableButton(false);
	// The wait leaves time to see the new card in its place before the window goes.
	after(0.4f, [this] { onClose(); });
}

void KtListView_SwitchCurrent::onClose()
{
	close({.seconds = 0.3f}, closed);
}
