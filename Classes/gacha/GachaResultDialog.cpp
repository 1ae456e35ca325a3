/*
 * Hands out what a memory brings and shows it, one row for each team and its joint attack.
 * Building the dialog is what gives the reward, so it must be created just when the reward is due
 * and not merely to look at it. The panel's height is worked out from the reward first, and the
 * rows are then placed downwards from its top. A row's button only asks the owner to show the
 * details.
 */
#include "GachaResultDialog.h"

#include "CommonJewelButton.h"
#include "DialogPanel.h"
#include "FaceCharaView.h"
#include "KotodamaManager.h"
#include "MemoryReward.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "TagTeamManager.h"
#include "VantoStringParser.h"
#include "ViewHelper.h"

namespace {
constexpr float rowHeight = 70;

std::string titleOf(const std::map<int, int>& combos)
{
	// A single team is named. Any other number, none included, gets the general wording.
	return combos.size() == 1 ? TagTeamManager::getTagCharaNamesFromTeamId(combos.begin()->first, "と") +
									"が必殺連携を習得し、\n応援度が上がりました。"
							  : "ゾルム達が必殺連携を習得し、\nそれぞれの応援度が上がりました。";
}
}

bool GachaResultDialog::init(const Options& options)
{
	const MemoryReward reward = MemoryReward::of(options.objId);
	// Given before the rows are built, because addTeam asks for the team's level, which should be
	// the one after the reward.
	reward.give();

	const std::string title = titleOf(reward.combos);
	// An id of 0 means no cheering words came with it, and then no room is kept for them.
	const float cheerHeight = reward.cheerKtId ? 26 : 0;
	// Two teams and cheering words make 120 + 140 + 26 = 286.
	const DialogPanel panel = {.height = 120 + rowHeight * static_cast<float>(reward.combos.size()) + cheerHeight,
		.middle = ScreenPlaces::getDialogCenter(),
		.colour = {30, 0, 0},
		.dimming = 220,
		.headline = {title, -32, 0.65f},
		.footer = {.buttons = {"back"}}};
	panel.addTo(*this, this);
	// The centre of the first row: 60 are left for the headline, then half a row, so 95 below the
	// top.
	float y = panel.top() - 60 - rowHeight / 2;
	for(const auto& [team, combo] : reward.combos)
	{
		addTeam(team, combo, y);
		y -= rowHeight;
	}
	if(reward.cheerKtId)
		addCheer(reward.cheerKtId, y + (rowHeight - cheerHeight) / 2);
	put({.text = "※発動する必殺連携の優先順位は\n　「連携確認」より変更可能です。",
		.fontSize = 13,
		.origin = {14, panel.bottom() + 44},
		.colour = {255, 255, 220}});
	appear();
	SoundProManager::sharedManager().playSe("Sounds/se/evt/se_ev_suzu_1.mp3", true);
	return true;
}

void GachaResultDialog::addTeam(int teamId, int comboId, float middle)
{
	const KotodamaManager& cards = KotodamaManager::sharedManager();
	// Used without a check, so comboId has to be one that the cards know.
	const GC_COMBO_INFO& combo = *cards.getSpComboFromId(comboId);
	// Faces are 70 wide but 58 apart, so neighbours overlap by 12. A pair stands at 28 and 86 and
	// reaches 121, about where the text begins.
	float x = 28;
	for(const int charaId : TagTeamManager::getTagCharaIdFromTeamId(teamId))
	{
		put<FaceCharaView>({.view = create<FaceCharaView>({.charaId = charaId, .size = 70}), .centre = {x, middle}})
			->setAllColor({200, 200, 200});
		x += 58;
	}
	constexpr float textX = 120;
	// The text ends at 264 at the latest, before the button that begins at 269.5.
	constexpr float room = 144;
	Node* name = put({.text = combo.spComboName, .fontSize = 14, .origin = {textX, middle + 32}});
	Node* effect = put({.text = cards.createSpComboStr(combo.atkPercent, combo.effect, true),
		.fontSize = 13,
		.origin = {textX, middle}});
	ViewHelper::fitIntoWidth(name, room);
	ViewHelper::fitIntoWidth(effect, room);
	put({
		{.text = "応援LV " + std::to_string(TagTeamManager::getTagTeamLv(teamId)),
			.font = "app_fonts/mincho_frame_bold_font.fnt",
			.fontScale = 0.7f,
			.origin = {textX, middle + 17},
			.colour = {255, 220, 255}},
		{.view = create<CommonJewelButton>(
			 {.size = 45, .name = "confirm", .onPress = [this, comboId] { tell(comboDetail, comboId); }}),
			.centre = {292, middle}},
		{.picture = "Images/common/common_double_line_no_edge.png",
			.size = {320, 13},
			.centre = {160, middle - rowHeight / 2},
			.opacity = 128},
	});
}

void GachaResultDialog::addCheer(int ktId, float middle)
{
	// The plus signs are taken out, so that the words run on within the sentence.
	const std::string words =
		VantoStringParser::replaceSomeChara(KotodamaManager::getCheeringKtInfoFromId(ktId).ktText, "+", "");
	Node* text = put({.text = "応援言魂「" + words + "」も得ました。",
		.fontSize = 14,
		.centre = {160, middle},
		.colour = {255, 230, 255}});
	// Long words are narrowed to 300, which leaves 10 free on either side of the 320 wide screen.
	ViewHelper::fitIntoWidth(text, 300);
}

void GachaResultDialog::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<GachaResultDialog> events[] = {{CommonFooterButton1::pressed, &GachaResultDialog::onClose}};
	hear(*this, events, event, data);
}
