/*
 * Fills a table with scrolls, one per tale, and changes what is listed and shown by draw type. The
 * table filters its tales down to ids; for each row it looks the id up again and hands the tale to
 * the row's scroll, which is redrawn in place. The table passes its own draw type to the scrolls,
 * so the filter and the buttons agree.
 */
#include "RecipeTableView.h"

#include "CommonEffectCreator.h"
#include "CommonJewelButton.h"
#include "RecipeHintDetailView.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

// --- One tale

bool RecipeTableView_Parts::init(const Options& options)
{
	drawType_ = options.drawType;
	size = {318, 110};
	ViewHelper::setContentSize(this, size.width, size.height);
	put({.picture = "Images/recipe/recipe_makimono_bg.png", .size = size, .origin = {0, 110}});
	title_ = put<Label>({.text = " ",
		.font = fonts::styled,
		.fontScale = 0.5f,
		.origin = {20, 72.6f},
		.anchor = {0, 0.5f},
		.colour = {40, 40, 38}});
	put({.picture = "Images/recipe/recipe_makimono_frame.png", .size = size, .origin = {0, 110}});
	done_ = put({.picture = "Images/common/common_zumi_icon.png", .size = {70, 70}, .centre = {240, 49.5f}});
	button_ = put<CommonJewelButton>({.view = create<CommonJewelButton>({.size = 46,
										  .name = drawType_ == Memories ? "read"
												  : drawType_ == Memo   ? "memo"
																		: "",
										  .onPress = [this] { onButton(); }}),
		.centre = {291, 50}});
	number_ = put<Label>({.text = " ",
		.font = "app_fonts/goryu_small_font.fnt",
		.fontScale = 0.5f,
		.align = Align::Centre,
		.centre = {7, 55},
		.colour = {30, 0, 0}});
	return true;
}

void RecipeTableView_Parts::reDrawRecipe(const MTG_INFO& tale)
{
	objId = tale.id;
	setVisible(tale.id != 0);
	// The title, number and hint of the tale before stay on the hidden scroll until a tale with an
	// id replaces them.
	if(!tale.id)
		return;
	title_->setText(RecipeHintDetailView::titleOf(tale));
	number_->setText(VantoUtil::createVerticalJPString(VantoUtil::convert3DigitNumberToKanji(tale.id, false)));
	// A hint is built anew for each tale, so the old one has to go first, or hints would pile up
	// on a scroll that is drawn again.
	if(hint_)
		hint_->remove();
	hint_ = put({.view = RecipeHintDetailView::createHintLabel(tale, 13), .origin = {40, 60.5f}});
	// Exactly one of mark and button is visible. Among the memories a done tale keeps its button,
	// since there being done is what lets it be heard.
	const bool isDone = drawType_ == Memo && tale.state == MTG_INFO::Done;
	done_->setVisible(isDone);
	button_->setVisible(!isDone);
}

void RecipeTableView_Parts::execSelectAnim()
{
	flash({.picture = "Images/common/table_view/table_view_window_320_120_eft.png",
			  .size = size * 1.1f,
			  .centre = {size.width / 2, size.height / 2}},
		{.hold = 0.1f, .growth = 1.1f});
	CommonEffectCreator::createCE_HugeParticle_W(this, {160, 40}, 0.5f, {1, 1}, {255, 255, 200}, 0);
}

// --- All of them

bool RecipeTableView::init(const Options& options)
{
	drawType_ = options.drawType;
	// An empty list can't be used to show nothing: it is replaced by the tales of the master data.
	tales_ = options.tales.empty() ? CreationManager::loadMtgMasterData(-1, 0, true, -1) : options.tales;
	cellHeight = 80;
	if(!CommonTableView::init())
		return false;
	// Its owner has a ground of its own.
	setBgColor(black, 0);
	return true;
}

// The lowest comes first.
void RecipeTableView::calcData()
{
	// Locked tales are left out for both draw types; of the rest, memories take the done ones and
	// the memo those still to be done.
	const auto isShown = [this](const MTG_INFO& tale) {
		const bool isDone = tale.state == MTG_INFO::Done;
		return tale.state != MTG_INFO::Locked && (drawType_ != RecipeTableView_Parts::Memories || isDone) &&
			   (drawType_ != RecipeTableView_Parts::Memo || !isDone);
	};
	// Each id goes in at the front, which turns the order of tales_ round: 1, 2, 3 becomes 3, 2,
	// 1.
	for(const MTG_INFO& tale : tales_)
		if(isShown(tale))
			objIds.insert(objIds.begin(), tale.id);
	if(drawType_ == RecipeTableView_Parts::Memories)
		sayWhenEmpty("ゾルム語りは\n　　まだ未取得です");
}

Ref<CommonTableView_Parts> RecipeTableView::createTableView_Parts()
{
	return create<RecipeTableView_Parts>({.drawType = drawType_}, this);
}

Ref<TableCell> RecipeTableView::row(TableView& table, int index)
{
	Ref<TableCell> cell = CommonTableView::row(table, index);
	// The cast relies on createTableView_Parts, which makes no other kind of content.
	auto* scroll = static_cast<RecipeTableView_Parts*>(static_cast<CommonTableView_Cell*>(cell.get())->content());
	if(const MTG_INFO* tale = getRecipeInfoFromId(objIds[static_cast<size_t>(index)]))
		scroll->reDrawRecipe(*tale);
	// Those for the memo lie a little to the left and right in turn.
	scroll->setPosition({ViewHelper::getScalePosX(drawType_ == RecipeTableView_Parts::Memo && index % 2 == 0 ? 2 : 8),
		scroll->position().y});
	return cell;
}

const MTG_INFO* RecipeTableView::getRecipeInfoFromId(int mtgId) const
{
	return firstOf(tales_, [=](const MTG_INFO& tale) { return tale.id == mtgId; });
}
