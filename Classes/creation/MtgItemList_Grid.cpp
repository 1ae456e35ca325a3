/*
 * Shows the player's tools or foods in pages and turns a tap into choosing, taking back or
 * copying. calcData fills items_ from the tables, addCells makes one page of cells that are used
 * again for every page, and initInstList writes the current page into them. So whatever changes
 * stock, choice, mode or page has to end in initInstList. onPressed decides what a tap means, and
 * the owner learns of it by the events in the grid's Look.
 */
#include "MtgItemList_Grid.h"

#include "CommonEffectCreator.h"
#include "ItemManager.h"
#include "MtgItemList_Grid_Parts.h"
#include "PageTurner.h"
#include "SoundProManager.h"
#include "Stage.h"
#include "ToolCrafting.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

#include <array>

namespace {
constexpr int messageTag = 7;
constexpr std::string_view errorSound = "Sounds/se/buttons/se_btn_error.mp3";
constexpr std::string_view boyonSound = "Sounds/se/evt/se_ev_boyon.mp3";
constexpr std::array<std::string_view, WorldLine::count> emptyTexts = {
	"生成可能な霊具は\n まだありません。",
	"生成可能な霊具は\n まだありません。\n\n※平安では現代の霊具は\n　使用できません。",
	"生成可能な霊具は\n まだありません。\n\n※戦の世では現代の霊具は\n　使用できません。",
};
}

// How the cells lie, by the kind of grid. Heights are below its upper edge.
struct MtgItemList_Grid::Look
{
	int columns = 0;
	int perPage = 0;
	float step = 0;
	float rowStep = 0;
	float firstRow = 0;
	float pages = 0;
	// Used as it is for y, so it counts from the lower edge, unlike the heights above.
	float emptyMessage = 0;
	// Seconds until it takes touches: nothing is chosen before it can be seen.
	float deaf = 0;
	Event<int> chosen = "";
	Event<int> takenBack = "";
	std::string_view hint;
};

// One row for each DrawMode in its order, as init takes the row at drawMode - 1.
constexpr MtgItemList_Grid::Look MtgItemList_Grid::looks[3] = {
	{3, 8, 108, 60.5f, 1, 213, 180, 0.4f, selected, cancelled, "※タップで奉納実行"},
	{3, 8, 108, 60.5f, 5, 220, 220, 0.2f, selected, cancelled, "※タップで霊具設置"},
	{2, 6, 160, 54.5f, 5, 202, 220, 0.2f, foodSelected, foodCancelled, ""},
};

bool MtgItemList_Grid::init(const Options& options)
{
	options_ = options;
	look_ = &looks[options.drawMode - 1];
	ViewHelper::setContentSize(this, 320, options.height);
	bgLayer_ = add(ViewHelper::createBaseLayer());
	cellLayer_ = add(ViewHelper::createBaseLayer());
	const float y = options_.height - look_->pages;
	pages_ = add(create<PageTurner>(
		{.perPage = look_->perPage, .previous = {105, y}, .next = {205, y}, .label = {155, y}}, this));
	if(options.drawMode != AsFood)
		mode_ =
			put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.4f, .centre = {270, options_.height - 138}});
	// The order matters: calcData gives its count to pages_, and initInstList needs the items, the
	// page and the cells.
	calcData();
	addCells();
	reDrawMode();
	initInstList();
	if(items_.empty())
		put({.text = VantoGameData::ofWorldLine(emptyTexts), .fontSize = 18, .centre = {160, look_->emptyMessage}});
	using Cell = MtgItemList_Grid_Parts;
	grip_.follow({.under = [this](const Touch& touch) { return takesTouches() ? cellAt(touch) : nullptr; },
		.onTaken = [](Cell* cell) { cell->onButtonGrabbed(); },
		.onLetGo = [](Cell* cell) { cell->onButtonReleased(); },
		.onPressed = [this](Cell* cell) { onPressed(*cell); }});
	// Until the time is over the cells are disabled and the grid doesn't listen to touches either.
	cellLayer_->setEnabled(false);
	after(look_->deaf, [this] {
		cellLayer_->setEnabled(true);
		listenToTouches();
	});
	return true;
}

void MtgItemList_Grid::calcData()
{
	// Tools with a stock of 0 stay in the list, as they may still be made; a negative stock leaves
	// them out. Each tool goes to the front, so table order 1, 2, 3 becomes 3, 2, 1, while foods
	// keep their order.
	items_.clear();
	if(options_.drawMode == AsFood)
	{
		for(const auto& [id, food] : YoikuManager::sharedManager().foods())
			if(food.foodState)
				items_.push_back(id);
	}
	else
		for(const auto& [id, item] : ItemManager::sharedManager().itemTable())
			if(item.kind != ITEM_INFO::Material && item.stock >= 0)
				items_.insert(items_.begin(), id);
	pages_->setCount(static_cast<int>(items_.size()));
}

void MtgItemList_Grid::addCells()
{
	for(int i = 0; i < look_->perPage; ++i)
	{
		MtgItemList_Grid_Parts* cell = nullptr;
		if(options_.drawMode == AsFood)
			cell = cellLayer_->add(create<MtgItemList_Grid_Parts_Food>(this));
		else
			cell =
				cellLayer_->add(create<MtgItemList_Grid_Parts_Inst>({.isOffering = options_.drawMode == AsFeed}, this));
		// With three columns, cell 4 lies in the second column of the second row: as an offering,
		// x is 108 and y is 61.5 below the upper edge.
		cell->setPos({static_cast<float>(i % look_->columns) * look_->step,
			options_.height - look_->firstRow - static_cast<float>(i / look_->columns) * look_->rowStep});
		cell->execAnim(static_cast<float>(i) * 0.03f);
		cells_.push_back(cell);
	}
}

bool MtgItemList_Grid::isPossible(int itemId) const
{
	return options_.drawMode == AsFood ? options_.isAffordable(itemId) : ToolCrafting::isPossible(itemId, isCopy_);
}

void MtgItemList_Grid::initInstList()
{
	int next = pages_->first();
	for(MtgItemList_Grid_Parts* cell : cells_)
	{
		// Cells beyond the last item get 0, which is never asked whether it is possible. Ten items
		// at eight a page leave six such cells on the second page.
		const int itemId = next < pages_->end() ? items_[static_cast<size_t>(next++)] : 0;
		cell->reDrawInfo(itemId, {itemId && isPossible(itemId), selected_.contains(itemId)});
		cell->redrawCopyOrPutMode(isCopy_);
	}
}

void MtgItemList_Grid::resetAll()
{
	// Only the marks are forgotten; unlike cancelSelect, this puts nothing back into the stock.
	selected_.clear();
	initInstList();
}

void MtgItemList_Grid::onPage()
{
	initInstList();
	cellLayer_->setOpacity(0);
	fadeIn(cellLayer_, {.seconds = 0.1f});
}

// --- Touches

MtgItemList_Grid_Parts* MtgItemList_Grid::cellAt(const Touch& touch) const
{
	const Vec2 point = touch.in(*this) / ViewHelper::getScalePosX(1);
	for(MtgItemList_Grid_Parts* cell : cells_)
		if(cell->checkInRect(point))
			return cell;
	return nullptr;
}

MtgItemList_Grid_Parts* MtgItemList_Grid::getInstViewFromId(int itemId) const
{
	for(MtgItemList_Grid_Parts* cell : cells_)
		if(cell->itemId() == itemId)
			return cell;
	return nullptr;
}

Vec2 MtgItemList_Grid::getMtgItemIconPos(int itemId) const
{
	const MtgItemList_Grid_Parts* cell = getInstViewFromId(itemId);
	// An item that isn't on this page gives the zero point.
	return cell ? cell->getCenter() : Vec2();
}

// --- What a press does

void MtgItemList_Grid::onPressed(MtgItemList_Grid_Parts& cell)
{
	cell.onButtonPressed();
	const int itemId = cell.itemId();
	// In copy mode a tap never chooses or takes back, so neither the marks nor the owner's space
	// matter.
	if(isCopy_)
		return ToolCrafting::isFull(itemId) ? refuse("最大数です。") : cell.onStock();
	const bool isOffering = options_.drawMode == AsFeed;
	// Comes before the checks for cost and space: what was chosen can be taken back even when
	// nothing more could be chosen.
	if(selected_.contains(itemId))
	{
		SoundProManager::sharedManager().playCommonButtonCancelSE(true);
		return VantoDBUtil::together([=, this] {
			tell(look_->takenBack, itemId);
			cancelSelect(itemId);
		});
	}
	if(!isPossible(itemId))
		return options_.drawMode == AsFood ? refuse("護符が足りません。") : cell.execAlertAnim();
	if(!options_.hasSpace())
	{
		// Only an offering tells its owner that it is full; the player gets the message in all
		// modes.
		if(isOffering)
			tell(full);
		return refuse(isOffering ? "奉納最大数です。" : "最大数です。");
	}
	SoundProManager::sharedManager().playSe(boyonSound, true);
	// What the tool costs and what its owner makes of it are saved as one.
	VantoDBUtil::together([=, this] {
		// An offering is not marked, so the next tap on it offers another one, where a placed tool
		// or food would be taken back.
		if(!isOffering)
		{
			selected_.insert(itemId);
			tell(look_->chosen, itemId);
		}
		// Foods cost nothing here: their payment is left to the owner, who also answered
		// isAffordable.
		if(options_.drawMode != AsFood)
			drawDrillDownMessage(ToolCrafting::consume(itemId));
		if(isOffering)
			tell(look_->chosen, itemId);
	});
	// All cells, not just the pressed one, since consuming may have used up what other tools need.
	initInstList();
}

void MtgItemList_Grid::refuse(std::string_view why)
{
	CommonEffectCreator::createCE_CutInMessage(this, why, 240, 0, black, {255, 80, 80}, Node::ownZ);
	SoundProManager::sharedManager().playSe(errorSound, true);
}

void MtgItemList_Grid::cancelSelect(int itemId)
{
	// Gives a tool back without looking whether it was marked, so call it only for one that was
	// consumed. Foods were never taken from the stock.
	selected_.erase(itemId);
	if(options_.drawMode != AsFood)
		ItemManager::addItem(itemId, 1);
	initInstList();
}

void MtgItemList_Grid::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<MtgItemList_Grid> events[] = {
		{PageTurner::turned, &MtgItemList_Grid::onPage},
		{MtgItemList_Grid_Parts::addStock, &MtgItemList_Grid::addItemStock},
		{MtgItemList_Grid_Parts::hatena, &MtgItemList_Grid::onHatena},
	};
	hear(*this, events, event, data);
}

void MtgItemList_Grid::addItemStock(int itemId)
{
	drawDrillDownMessage(ToolCrafting::copy(itemId));
	initInstList();
	// The item may be on another page; then the stock grows without the effect.
	if(MtgItemList_Grid_Parts* cell = getInstViewFromId(itemId))
		cell->drawChangeStockEft(true);
}

// --- Giving or copying

void MtgItemList_Grid::switchCopyOrPutMode(bool isCopy)
{
	// Set before the redrawing below, because label, cells and isPossible all read it.
	isCopy_ = isCopy;
	const auto cutIn = CommonEffectCreator::createCE_CutInMessageV2(isCopy ? "複製モードに変更" : "贈与モードに変更",
		200, 0.1f, 0.9f, black, isCopy ? Colour{128, 128, 255} : Colour{255, 128, 255});
	cutIn->put({.text = isCopy ? "※タップで残数増加" : look_->hint,
		.fontSize = 13,
		.centre = {160, 180},
		.colour = {255, 255, 200}});
	add(cutIn);
	reDrawMode();
	initInstList();
}

void MtgItemList_Grid::reDrawMode()
{
	// Foods have no label, as they are not copied.
	if(!mode_)
		return;
	mode_->setText(isCopy_ ? "現在 : 複製モード" : "現在 : 贈与モード");
	mode_->setColour(isCopy_ ? Colour{160, 160, 255} : Colour{255, 200, 255});
}

void MtgItemList_Grid::drawDrillDownMessage(const std::vector<std::string>& lines)
{
	if(lines.empty())
		return;
	const size_t count = lines.size();
	// Half the panel's height, growing by 10 for each row of two: one line gives 35, two give 45,
	// three give 55.
	const float top = 35 + 10 * static_cast<float>(count == 1 ? 0 : (count + 1) / 2);
	// A message that is still fading makes way, so that two never overlap.
	removeChild(messageTag);
	View* panel = add(ViewHelper::createBaseLayer(), messageTag, messageTag);
	panel->put({
		{.picture = "Images/util/simple_white_alpha_poly.png",
			.size = {320, 2 * top},
			.centre = {160, 200},
			.colour = black},
		{.text = "自動処理しました。", .fontSize = 20, .centre = {160, top + 180}, .colour = {255, 200, 200}},
		{.text = "消費したもの", .fontSize = 14, .centre = {160, top + 155}},
	});
	// Even lines go left and odd ones right, a single one right too. Of three lines, the first two
	// stand at 195 and the third at 175.
	for(size_t i = 0; i < count; ++i)
		panel->put({.text = lines[i],
			.font = fonts::styled,
			.fontScale = 0.58f,
			.origin = {i % 2 || count == 1 ? 160 : 10, top + 140 - 20 * static_cast<float>(i / 2)}});
	// Starts unseen and removes itself after 0.8 seconds.
	panel->setOpacity(0);
	panel->run(
		action::sequence(action::fadeTo(0.1f, 255), action::wait(0.6f), action::fadeTo(0.1f, 0), action::remove()));
}
