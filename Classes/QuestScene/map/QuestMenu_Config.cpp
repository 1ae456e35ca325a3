/*
 * Builds the quest menu: the list of members with a moving band above and below it, and a reel
 * with buttons to close, to leave and to arrange the party. The views it opens report to
 * eventFromView, which redraws the list where needed and passes on what concerns the scene.
 * Changes of members go straight through, a new formation is told only once it is saved, and
 * leaving only once the player has agreed.
 */
#include "QuestMenu_Config.h"

#include "ChangeDeckTableView.h"
#include "CharaDeckCheeringComfirm.h"
#include "CharaDeckSelectView_Formtion.h"
#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "KtListView.h"
#include "MagicLineView.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "SimpleDialogYesNoView.h"

namespace {
// Names without a number count on from the one before, so TitleZ is 5 and ReelZ is 8. The list
// lies below both bands, the buttons above the reel, dialogs above the buttons, and the cards
// above the dialogs.
enum Z
{
	MaskZ = 1,
	ListZ = 4,
	TitleZ,
	UpperBandZ,
	LowerBandZ,
	ReelZ,
	ReelButtonsZ = 12,
	DialogZ = 27,
	CardsZ = 29,
};
constexpr Size reel = {140, 140};
}

bool QuestMenu_Config::init(const Options& options)
{
	hold("Images/kt_attr_icons/kt_attr_icons.plist");
	put({
		{.picture = "Images/util/simple_white_poly.png",
			.size = {320, 340},
			.centre = {160, 305},
			.colour = {40, 0, 0}},
		{.picture = "Images/quest_field/quest_bottom_menu_mask.png",
			.size = {320, 200},
			.origin = {0, 200},
			.colour = black,
			.z = MaskZ},
	});
	addList(options);
	// Both bands have a higher z than the list, so they cover it where they cross it.
	for(const auto& [y, z] : {std::pair(475, UpperBandZ), std::pair(135, LowerBandZ)})
	{
		MagicLineView* band = add(create<MagicLineView>(MagicLineView::Options()), z);
		band->setPosY(static_cast<float>(y));
		band->drawShadow()->setOpacity(128);
		band->execAutoLoop();
	}
	addReel();
	appear();
	return true;
}

void QuestMenu_Config::addList(const Options& options)
{
	table_ = put<ChangeDeckTableView>(
		{.view = create<ChangeDeckTableView>(
			 {.validMember = options.validMember, .drawType = ChangeDeckTableViewCell_Parts::InQuest}, this),
			.origin = {0, 455},
			.z = ListZ});
	put({
		{.picture = "Images/common/common_single_line.png", .size = {320, 12}, .origin = {0, 461}, .z = ListZ},
		{.text = "ゾルム一覧", .font = fonts::styled, .fontScale = 0.4f, .origin = {10, 467}, .z = TitleZ},
	});
}

void QuestMenu_Config::addReel()
{
	// The same ring is laid round both jewel buttons, a little larger than each: 73 round the 60
	// and 90 round the 74, on the same centres.
	const std::string_view ring = StaticEffects::getEftImagePath(15);
	const auto arrange = [this] {
		add(create<CharaDeckSelectView_Formtion>({.posY = ScreenPlaces::middle(), .isAlone = true}, this), DialogZ);
	};
	put({
		{.picture = "Images/quest_field/quest_reel_bg.png",
			.size = reel,
			.origin = {0, reel.height},
			.colour = {0, 0, 255},
			.z = ReelZ},
		{.picture = "Images/quest_field/quest_menu_close_button.png",
			.size = {90, 90},
			.centre = {45, 45},
			.z = ReelZ,
			.onPress = [this] { close(closed); }},
		{.picture = "Images/quest_field/quest_reel_frame.png", .size = reel, .origin = {0, reel.height}, .z = ReelZ},
		{.view = create<CommonJewelButton>({.size = 60, .name = "leave", .onPress = [this] { askToLeave(); }}),
			.centre = {50, 92},
			.z = ReelButtonsZ},
		{.view = create<CommonJewelButton>({.size = 74, .name = "deck", .onPress = arrange}),
			.centre = {100, 36},
			.z = ReelButtonsZ},
		{.frame = ring, .size = {73, 73}, .centre = {50, 92}, .z = ReelButtonsZ},
		{.frame = ring, .size = {90, 90}, .centre = {100, 36}, .z = ReelButtonsZ},
	});
}

void QuestMenu_Config::askToLeave()
{
	// The text promises that the quest can be taken up again from the present square, but that
	// going to another stage wipes the interrupted one. Nothing is told unless the player agrees.
	add(create<SimpleDialogYesNoView>({.height = 150,
			.lines = {{"中断しますか？", 40, 20}, {"※中断すると再び現地点から\n　探索をする事ができます。", 2, 16},
				{"(他ステージに行くと中断データは消えます)", -28, 12, {255, 128, 128}}},
			.noButtonName = "redback",
			.bgOpacity = 120,
			.onAgreed = [this] { tell(leaves); }}),
		DialogZ);
}

void QuestMenu_Config::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<QuestMenu_Config> events[] = {
		{ChangeDeckTableView::memberAdded, &QuestMenu_Config::onMemberAdded},
		{ChangeDeckTableView::memberRemoved, &QuestMenu_Config::onMemberRemoved},
		{ChangeDeckTableView::ktChange, &QuestMenu_Config::drawCharaKtList},
		{KtListView::closed, &QuestMenu_Config::onCardsChanged},
		{CharaDeckSelectView_Formtion::closed, &QuestMenu_Config::onFormationClosed},
		{CharaDeckSelectView_Formtion::confirmCheering, &QuestMenu_Config::onConfirmCheeringState},
	};
	hear(*this, events, event, data);
}

void QuestMenu_Config::onMemberAdded(int charaId)
{
	// Told under the list's own event, so the scene hears it as if the list had reported to it
	// directly.
	tell(ChangeDeckTableView::memberAdded, charaId);
}

void QuestMenu_Config::onMemberRemoved(int charaId)
{
	tell(ChangeDeckTableView::memberRemoved, charaId);
}

void QuestMenu_Config::onFormationClosed(bool isSaved)
{
	// Closed without saving, the formation is as before, so neither the list nor the scene has to
	// do anything.
	if(!isSaved)
		return;
	table_->updateMemberIds();
	tell(formationChanged);
}

void QuestMenu_Config::onConfirmCheeringState()
{
	// The party is read from the quest manager at this moment, as the menu keeps no copy that
	// could be out of date.
	add(create<CharaDeckCheeringComfirm>({.party = QuestManager::getDeckCharaIds(false)}), DialogZ);
}

void QuestMenu_Config::drawCharaKtList(int charaId)
{
	add(create<KtListView>({.drawMode = KtListView::InQuest, .charaId = charaId}, this), CardsZ);
}

void QuestMenu_Config::onCardsChanged()
{
	// The cards were opened from a row of the list, and that row may now have to show others.
	table_->reDrawTable();
}
