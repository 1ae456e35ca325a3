/*
 * Offers two rewards for watching an advertisement and passes the player's choice on. init opens
 * or locks each row by the waiting time, by what the player holds and, for charms, by the lessons
 * taught. A row's button asks for confirmation, and agreement tells accepted with the reward and
 * closes the dialog. The reward itself isn't given here.
 */
#include "DailyBonusDialogView.h"

#include "CommonJewelButton.h"
#include "DialogPanel.h"
#include "Lesson.h"
#include "ScreenPlaces.h"
#include "SimpleDialogYesNoView.h"

#include <algorithm>

namespace {
constexpr std::string_view homeSheet = "Images/home/home_common_image.plist";
constexpr int charmLimit = 30;
constexpr Colour cream = {255, 255, 200};

// Adds up what the player holds of each kind; the number offered of each is left aside.
int allCharms()
{
	int total = 0;
	for(const auto& [charm, count] : DailyBonus::contents(DailyBonus::Charms))
		total += charm.held();
	return total;
}
}

bool DailyBonusDialogView::init()
{
	hold(homeSheet);
	// In a low window, too, the purse has room below it.
	const float centre = std::max(ScreenPlaces::getDialogCenter(), 256.0f);
	const bool isAvailable = DailyBonus::isDue();
	const std::string_view text = isAvailable ? "２４時間に一度、動画広告を\n見る事で報奨を得られます。"
											  : "まだ報奨は使用できません。\n待ち時間が０になるまで待ちましょう。";
	DialogPanel{
		.height = 240, .middle = centre, .lines = {{text, -40}}, .footer = {.buttons = {"back"}, .isSmall = true}}
		.addTo(*this, this);
	put({.picture = "Images/util/simple_white_poly.png",
		.size = {280, 1},
		.centre = {160, centre - 18},
		.opacity = 128});

	// Both rows stand on the panel, between the text and the footer.
	const auto [speedUp, items] = *DailyBonus::contents(DailyBonus::SpeedUps).begin();
	// With a limit of 6, 5 held and 3 offered, the row promises 1. When there is no room it names
	// the full 3, but is locked and says why.
	const int room = speedUp.most() - speedUp.held();
	const bool isFull = room <= 0;
	// What there is no room for isn't promised.
	addRow({DailyBonus::SpeedUps, "※霊力加速　" + std::to_string(isFull ? items : std::min(items, room)) + "回分",
			   isFull ? "※既に最大数６個所持しています" : "", 15, isAvailable && !isFull},
		centre + 15);

	const int total = allCharms();
	const bool isUnlocked = isTaught(Lesson::SpiritFood);
	const std::string number = std::to_string(total);
	// A locked feature is named before the number is looked at. 29 charms still allow the reward,
	// 30 don't.
	const std::string note =
		!isUnlocked ? "まだこの機能は使えません"
		: total < charmLimit
			? "※受領できるのは護符の\n　総所持数が30未満の時のみ。\n　(現在" + number + ")"
			: "※受領できるのは護符の\n　総所持数が30未満の時のみ。\n　既に計" + number + "枚お持ちです。";
	addRow({DailyBonus::Charms, "五行の護符　各1枚", note, 20, isAvailable && isUnlocked && total < charmLimit},
		centre - 50);

	appear();
	return true;
}

void DailyBonusDialogView::addRow(const Row& row, float y)
{
	// Just one of frame and picture is filled; both are handed on below and the other stays empty.
	const Child icon = row.reward == DailyBonus::SpeedUps ? Child{.frame = "6star_kasoku_base.png"}
														  : Child{.picture = "Images/common/common_food_icon.png"};
	put({
		{.text = row.title,
			.font = fonts::styled,
			.fontScale = 0.7f,
			.origin = {70, y},
			.anchor = {0, 0.5f},
			.colour = row.isEnabled ? white : Colour{255, 0, 0}},
		{.picture = icon.picture, .frame = icon.frame, .size = {30, 30}, .centre = {50, y}},
		// The longest ends short of the way back. So how many there are stands in a line of its own.
		{.text = row.note, .fontSize = 12, .origin = {22, y - row.noteBelow}, .colour = cream},
	});
	// The reward is copied into the handler, since the row is gone by the time the button is
	// pressed.
	const auto button = create<CommonJewelButton>(
		{.size = 50, .name = "exec", .onPress = [this, reward = row.reward] { onButton(reward); }});
	put({.view = button, .centre = {270, y}, .tag = row.reward + 1});
	if(!row.isEnabled)
	{
		button->enableButton(false);
		button->setColour({128, 128, 128});
	}
}

void DailyBonusDialogView::onButton(int reward)
{
	add(create<SimpleDialogYesNoView>(
		{.lines = {{reward == DailyBonus::SpeedUps ? "霊力加速を\n報奨に受け取りますか？"
												   : "五行の護符を\n報奨に受け取りますか？",
					   20},
			 {"※了承すると動画広告が始まります。", -25, 15, {255, 255, 230}}},
			.onAgreed = [this, reward] { onAccept(reward); }}));
}

void DailyBonusDialogView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<DailyBonusDialogView> events[] = {
		{CommonFooterButton1::pressed, &DailyBonusDialogView::onClose},
	};
	hear(*this, events, event, data);
}

void DailyBonusDialogView::onAccept(int reward)
{
	// An agreement that comes while the dialog is already closing is dropped, so the reward isn't
	// reported twice.
	if(closing())
		return;
	tell(accepted, reward);
	onClose();
}
