/*
 * Lists the characters who may come along and edits the party from their rows. A row tells the
 * press of its button with the character's id; the list then changes party_, saves it, tells its
 * own event and redraws names and rows. Rows are reused, so whatever depends on the character is
 * set anew in reDrawChara. party_ is the list's own copy: after a change made elsewhere
 * updateMemberIds has to read it again.
 */
#include "ChangeDeckTableView.h"

#include "AnimationGaugeView.h"
#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "CommonJewelButton.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "KtCardLine.h"
#include "QuestManager.h"
#include "SoundProManager.h"
#include "ViewHelper.h"

namespace {
constexpr Size rowSize = {320, 60};
constexpr std::string_view rowBand = "Images/common/common_white_rect_no_edge_h.png";
constexpr std::string_view digits = "app_fonts/header_font.fnt";
// By this tag row finds the content again in a reused cell.
constexpr int contentTag = 10000;
}

// --- One row

bool ChangeDeckTableViewCell_Parts::init(const Options& options)
{
	// Decided once, when the row is made; a later reDrawChara with another type neither adds nor
	// removes the button.
	const bool hasKtButton = options.drawType == InQuest;
	ViewHelper::setContentSize(this, rowSize.width, rowSize.height);
	band_ = put({.picture = rowBand, .size = rowSize, .origin = {0, 60}, .opacity = 128});
	put({.picture = "Images/common/common_single_line_no_edge.png",
		.size = {300, 5},
		.origin = {0, 32},
		.opacity = 200});

	// The face is 100 high and the name three times enlarged, so both are cut off at the edges of
	// the row.
	const auto clip = GameViewUtil::createClipImage("Images/util/simple_white_poly.png", rowSize);
	bigName_ = dynamic_cast<Label*>(putInto(*clip,
		{.text = " ", .font = fonts::styled, .fontScale = 3, .origin = {280, 30}, .anchor = {1, 0.5f}, .opacity = 40}));
	face_ = dynamic_cast<FaceCharaView*>(
		putInto(*clip, {.view = create<FaceCharaView>({.size = 100}), .origin = {-30, 36}, .anchor = {0, 0.5f}}));
	// Above the hit points. The row is too low for the mouth.
	face_->keepFaceWithin({2, 25, 74, 28});
	face_->setAllColor({220, 220, 220});
	put({.view = clip, .origin = {0, 60}});

	constexpr KtCardLine::Options cardLine = {.iconSize = 12,
		.icon = {80, -8},
		.word = {90, -8},
		.wordScale = 0.4352f,
		.room = 130,
		.cost = {78, -21},
		.coinSize = 12,
		.costScale = 0.4f,
		.costFont = fonts::styled,
		.effect = {120, -21},
		.effectSize = 10};
	// Both cards share one layout; the second lies 28.8 lower, about half a row.
	cards_[0] = put<KtCardLine>({.view = create<KtCardLine>(cardLine), .origin = {0, 57.6f}});
	cards_[1] = put<KtCardLine>({.view = create<KtCardLine>(cardLine), .origin = {0, 28.8f}});
	// Darkens the row from x = 60 on; reDrawChara shows it for those who are not in the party.
	shade_ = put({.picture = rowBand, .size = rowSize, .origin = {60, 60}, .colour = black, .opacity = 200});
	addGauge();
	// charaId_ is read at the press, not when the button is made, so a reused row tells the
	// character it shows now.
	button_ = put<Button>({.picture = "Images/quest_field/deck_chara_in_button.png",
		.size = {44, 44},
		.centre = {298, hasKtButton ? 23 : 31},
		.onPress = [this] { tell(pressed, charaId_); }});
	for(const int y : {60, 0})
		put({.picture = "Images/common/common_single_line.png", .size = {320, 5}, .centre = {160, y}});
	if(hasKtButton)
		ktButton_ = put({.view = create<CommonJewelButton>(
							 {.size = 44, .name = "kt", .onPress = [this] { tell(ktPressed, charaId_); }}),
			.centre = {250, 30}});
	return true;
}

void ChangeDeckTableViewCell_Parts::addGauge()
{
	put({.picture = "Images/quest_field/quest_chara_deck_hp_frame_bg_ring.png",
		.size = {18, 18},
		.origin = {0, 18},
		.colour = {80, 80, 80}});
	gauge_ = put<AnimationGaugeView>({.view = create<AnimationGaugeView>({.frameSize = {58, 23},
										  .gaugeSize = {58, 23},
										  .texSize = {110, 46},
										  .gaugeImageName = "Images/quest_field/quest_chara_deck_hp_gauge.png"}),
		.origin = {14, 23}});
	put({.picture = "Images/quest_field/quest_chara_deck_hp_frame.png", .size = {72, 23}, .origin = {0, 23}});
	hp_ = put<Label>({.text = "0", .font = digits, .fontScale = 0.52f, .origin = {66, 8}, .anchor = {1, 0.5f}});
	level_ = put<Label>({.text = "0", .font = digits, .fontScale = 0.55f, .centre = {9, 8}});
}

void ChangeDeckTableViewCell_Parts::reDrawChara(int charaId, int drawType, bool isMember)
{
	charaId_ = charaId;
	// The id 0 stands for an empty row: it is hidden, and its old contents stay untouched.
	setVisible(charaId != 0);
	if(!charaId)
		return;
	CharaManager& characters = CharaManager::sharedManager();
	hold(CharaManager::faceSheetOf(charaId));
	band_->setColour(CharaManager::getCharaPersonalColor(charaId, 0));
	bigName_->setText(CharaManager::getCharaNameFromId(charaId));
	face_->reDrawChara(charaId);
	const auto [first, second] = characters.getCharaKotodamaInfo(charaId);
	cards_[0]->reDrawKt(first);
	cards_[1]->reDrawKt(second);

	QUEST_CHARA_STATE state;
	// The state is copied, so filling in hit points below leaves the quest's own record alone. A
	// maximum of 0 means there is none: a character with 120 hit points then shows 120/120 and a
	// full gauge.
	if(drawType != AtHome)
		state = *QuestManager::sharedManager().quest.getCharaQuestState(charaId);
	// At home, and wherever no quest has begun.
	if(!state.maxHp)
		state.hp = state.maxHp = characters.getCharaTriInfo(charaId).hp;
	gauge_->initGauge(state.hp, state.maxHp);
	hp_->setText(std::to_string(state.hp) + "/" + std::to_string(state.maxHp));
	level_->setText(std::to_string(characters.getCharaBaseInfo(charaId).loveLevel));

	ViewHelper::changeButtonImage(button_,
		isMember ? "Images/quest_field/deck_chara_out_button.png" : "Images/quest_field/deck_chara_in_button.png");
	// Set on every redraw, shown or not, because the row may have belonged to a member before.
	shade_->setVisible(!isMember);
	// Null in rows that were made without the button.
	if(ktButton_)
		ktButton_->setVisible(!CharaManager::isSubCharacter(charaId));
}

// --- The list

using Row = ChangeDeckTableViewCell_Parts;

bool ChangeDeckTableView::init(const Options& options)
{
	drawType_ = options.drawType;
	const float height = drawType_ == Row::InQuest ? 318 : 278;
	ViewHelper::setContentSize(this, rowSize.width, height);
	// Turned round because row 0 is the lowest: 5, 7, 9 from the top are kept as 9, 7, 5.
	charaIds_.assign(options.validMember.rbegin(), options.validMember.rend());
	// The flag chooses which deck is read, the one for home or the one for the quest.
	party_ = QuestManager::getDeckCharaIds(drawType_ == Row::AtHome);
	table_ = add(create<TableView>(this, Size{rowSize.width, height} * ViewHelper::getScalePosX(1)));
	table_->reload();
	// At home there is no window with names; names_ stays null, and reDrawMember relies on that.
	if(drawType_ != Row::AtHome)
	{
		const float top = drawType_ == Row::InQuest ? 41 : 21;
		put({.picture = "Images/quest_field/deck_chara_list_window.png", .size = {250, 39}, .origin = {74, top}});
		names_ = put<Label>({.text = " ",
			.font = fonts::styled,
			.fontScale = 0.41f,
			.align = Align::Centre,
			.centre = {214, top - 19},
			.colour = {50, 50, 50}});
	}
	reDrawMember();
	return true;
}

// The lowest row can be scrolled clear of what lies over the list's end: at home, of round buttons.
float ChangeDeckTableView::roomBelow(int index) const
{
	if(index > 0)
		return 0;
	return drawType_ == Row::AtHome ? 90 : 60;
}

float ChangeDeckTableView::rowHeight(int index)
{
	// At home row 0 is 60 + 90 = 150 high before scaling, in a quest 120, and the others are 60.
	return ViewHelper::getScalePosY(rowSize.height + roomBelow(index));
}

// Makes a cell with its content only if none can be reused; either way the content is then drawn
// for this index.
Ref<TableCell> ChangeDeckTableView::row(TableView& table, int index)
{
	Ref<TableCell> cell = table.reusableCell();
	if(!cell)
	{
		cell = create<TableCell>();
		cell->add(create<ChangeDeckTableViewCell_Parts>({.drawType = drawType_}, this), 0, contentTag);
	}
	const int charaId = charaIds_[static_cast<size_t>(index)];
	auto* content = cell->child<ChangeDeckTableViewCell_Parts>(contentTag);
	content->reDrawChara(charaId, drawType_, isDeckMember(charaId));
	// The extra room has to lie below the content, so row 0 at home is set at 60 + 90 - 5 = 145
	// and the others at 55. A reused cell may have had another index, so this is done each time.
	ViewHelper::setOrigin(content, 0, rowSize.height + roomBelow(index) - 5);
	return cell;
}

void ChangeDeckTableView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<ChangeDeckTableView> events[] = {
		{ChangeDeckTableViewCell_Parts::pressed, &ChangeDeckTableView::onCharaSelected},
		{ChangeDeckTableViewCell_Parts::ktPressed, &ChangeDeckTableView::onCharaSelected_AsKt},
	};
	hear(*this, events, event, data);
}

void ChangeDeckTableView::switchDrawType()
{
	// Goes round through the three types: 0, 1, 2 and back to 0.
	drawType_ = (drawType_ + 1) % (Row::AtHome + 1);
	reDrawTable();
}

void ChangeDeckTableView::updateMemberIds()
{
	party_ = QuestManager::getDeckCharaIds(drawType_ == Row::AtHome);
	reDrawMember();
	reDrawTable();
}

void ChangeDeckTableView::reDrawTable()
{
	table_->reload();
}

// Shows the reason and plays the error sound; party_ and the saved deck stay as they were.
void ChangeDeckTableView::refuse(std::string_view why)
{
	CommonEffectCreator::createCE_CutInMessage(this, why, 160, 0, black, {255, 80, 80}, 0);
	SoundProManager::sharedManager().playSe("Sounds/se/buttons/se_btn_error.mp3", true);
}

// Takes a member out or a newcomer in. The party never becomes empty here, and a full one takes
// nobody more, though its members can still leave.
void ChangeDeckTableView::onCharaSelected(int charaId)
{
	// Asked before the change and kept, since afterwards isDeckMember would give the opposite and
	// the wrong event would be told.
	const bool leaves = isDeckMember(charaId);
	if(leaves && party_.count() == 1)
		return refuse("一人は必要です。");
	if(!leaves && party_.isFull())
		return refuse("最大数です。");

	if(leaves)
	{
		party_.remove(charaId);
		SoundProManager::sharedManager().playSe("Sounds/se/buttons/se_btn_cancel1.mp3", false);
	}
	else
	{
		party_.add(charaId);
		SoundProManager::sharedManager().playCommonButtonSE();
	}
	// Saved before the event is told, so a listener who reads the deck finds the new party.
	QuestManager::saveDeckCharaIds(party_);
	tell(leaves ? memberRemoved : memberAdded, charaId);
	// The numbers of the others may have moved up, so all names are written again, not just the
	// one that changed.
	reDrawMember();
	reDrawTable();
}

void ChangeDeckTableView::reDrawMember()
{
	constexpr int namesInFirstLine = 2;
	if(!names_)
		return;
	std::string text;
	int count = 0;
	for(const int charaId : party_.members())
	{
		// Nothing stands before the first name, a line break before the third and a comma before
		// the rest: four members give two lines of two.
		if(count)
			text += count == namesInFirstLine ? "\n" : "、";
		// Places count from 0 and are shown from 1.
		text += std::to_string(party_.placeOf(charaId) + 1) + CharaManager::getCharaNameFromId(charaId);
		++count;
	}
	names_->setText(text);
}
