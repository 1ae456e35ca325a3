/*
 * Lists the partners of one character, each with a face, the level of the pair and up to two joint
 * attacks. calcData collects the partners' ids and createTableView_Parts makes the rows, which
 * reDrawObj fills. The rows share the list's charaId_ through a pointer, so onCharaChanged only
 * has to set it and reload. A selection leaves as the event chosen, with the id of the pair and
 * not of the partner.
 */
#include "TagTeamTableView.h"

#include "CharaManager.h"
#include "CommonJewelButton.h"
#include "FaceCharaView.h"
#include "KotodamaManager.h"
#include "ScreenPlaces.h"
#include "TagTeamManager.h"
#include "VantoStringParser.h"
#include "ViewHelper.h"

namespace {
constexpr Size rowSize = {320, 90};
// Five less than a row's height, so neighbouring rows overlap by 5.
constexpr int rowPitch = 85;
constexpr int sulkingMouth = 5;
constexpr float textX = 92;
constexpr Colour cream = {255, 255, 230};
constexpr Colour faint = {128, 128, 110};
}

// --- One partner

bool TagTeamTableView_Parts::init(const Options& options)
{
	// Points into the list, which has to outlive the row. reDrawObj reads it anew each time and so
	// finds the character of that moment.
	charaId_ = options.charaId;
	size = rowSize;
	ViewHelper::setContentSize(this, rowSize.width, rowSize.height);
	face_ = put<FaceCharaView>({.view = create<FaceCharaView>({.charaId = 1, .size = 70}), .origin = {-2, 74}});
	put({
		{.picture = "Images/common/common_white_rect_no_edge_h.png", .size = {73, 31}, .origin = {0, rowSize.height}},
		{.text = "との連携", .fontSize = 8, .origin = {34, 70}, .colour = black},
	});
	name_ = put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.5f, .centre = {32, 78}, .colour = black});
	title_ = put<Label>(
		{.text = " ", .font = fonts::styled, .fontScale = 0.5f, .origin = {80, 86}, .colour = {255, 230, 255}});
	level_ = put<Label>({.text = " ",
		.font = "app_fonts/mincho_frame_bold_font.fnt",
		.fontScale = 0.75f,
		.origin = {252, 86},
		.anchor = {1, 1}});
	// The names stand at 70 and 38, their effects at 54 and 22.
	float y = 70;
	for(Combo& combo : combos_)
	{
		combo.name = put<Label>({.text = " ", .fontSize = 13, .origin = {textX, y}});
		combo.effect = put<Label>(
			{.text = " ", .font = fonts::styled, .fontScale = 0.45f, .origin = {textX + 8, y - 16}, .colour = cream});
		y -= 32;
	}
	nothing_ = put({.text = "必殺連携は\n　まだ習得していません。",
		.font = fonts::styled,
		.fontScale = 0.6f,
		.origin = {textX, 45},
		.anchor = {0, 0.5f}});
	put({.picture = "Images/common/common_double_line_no_edge.png", .size = {330, 14}, .centre = {160, 3}});
	detail_ = put<CommonJewelButton>(
		{.view = create<CommonJewelButton>({.size = 55, .name = "detail", .onPress = [this] { onButton(); }}),
			.centre = {288, 45}});
	return true;
}

void TagTeamTableView_Parts::reDrawObj(int partnerId)
{
	constexpr float room = 164;
	CommonTableView_Parts::reDrawObj(partnerId);
	face_->reDrawChara(partnerId);
	face_->setAllColor({220, 220, 220});
	name_->setText(CharaManager::getCharaNameFromId(partnerId));

	const KotodamaManager& cards = KotodamaManager::sharedManager();
	const int team = TagTeamManager::getTagTeamId(*charaId_, partnerId);
	const std::vector<int> learnt = TagTeamManager::getTagTeamObtainSpComboList(team);
	// Whoever hasn't learnt anything with the other yet takes it amiss.
	face_->reDrawMouse(learnt.empty() ? sulkingMouth : CharaPortrait::SmilingMouth);
	for(size_t i = 0; i < combos_.size(); ++i)
	{
		// Past the end of what was learnt, or for an id without data, combo is null. Both labels
		// are then hidden, or they could still show an earlier partner's attack.
		const GC_COMBO_INFO* combo = i < learnt.size() ? cards.getSpComboFromId(learnt[i]) : nullptr;
		const auto& [name, effect] = combos_[i];
		for(Label* label : {name, effect})
			label->setVisible(combo != nullptr);
		if(!combo)
			continue;
		name->setText(combo->spComboName);
		effect->setText(VantoStringParser::replaceSomeChara(
			cards.createSpComboStr(combo->atkPercent, combo->effect, false), "倍と", "倍＆"));
		// The width depends on the text, so fitting has to follow setText.
		ViewHelper::fitIntoWidth(name, room);
		ViewHelper::fitIntoWidth(effect, room);
	}
	nothing_->setVisible(learnt.empty());
	detail_->setVisible(!learnt.empty());
	title_->setVisible(!learnt.empty());
	// The count appears only when there are more attacks than places: five learnt show 取得数5, two
	// or fewer just the plain title.
	title_->setText(
		learnt.size() > combos_.size() ? "必殺連携(取得数" + std::to_string(learnt.size()) + ")" : "必殺連携");

	const int level = TagTeamManager::getTagTeamLv(team);
	level_->setText("Lv" + std::to_string(level));
	level_->setColour(level < 1 ? faint : cream);
}

// --- All of them

bool TagTeamTableView::init(const Options& options)
{
	// Both calcData and the rows read charaId_, so it's set before anything is loaded.
	charaId_ = options.charaId;
	cellHeight = rowPitch;
	tableOffsetY = -35;
	keepOnClose = true;
	if(!CommonTableView::init())
		return false;
	// Up to whose partners they are.
	table()->setViewSize(
		{table()->viewSize().width, ViewHelper::getScalePosY(ScreenPlaces::convert480HeightToScreenHeight(480, true))});
	reloadTableData();
	return true;
}

void TagTeamTableView::onCharaChanged(int charaId)
{
	charaId_ = charaId;
	reloadTableData();
}

void TagTeamTableView::calcData()
{
	// Ids run downwards and leave out the character itself: for 5 the list ends with 6, 4, 3, 2,
	// 1. They are only appended here, so objIds has to be empty beforehand.
	for(int partnerId = CharaManager::mainCharacters; partnerId >= 1; --partnerId)
		if(partnerId != charaId_)
			objIds.push_back(partnerId);
}

Ref<CommonTableView_Parts> TagTeamTableView::createTableView_Parts()
{
	return create<TagTeamTableView_Parts>({.charaId = &charaId_}, this);
}

void TagTeamTableView::onObjSelected(int partnerId)
{
	tell(chosen, TagTeamManager::getTagTeamId(charaId_, partnerId));
}
