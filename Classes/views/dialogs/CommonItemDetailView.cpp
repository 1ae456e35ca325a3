/*
 * Shows one thing on a band across the screen, with icon, name, text and, for items and charms,
 * the stock. init stores the options, draws veil, band and content, and later asks for the tap,
 * which leads through onRemove to the finished event. The content layer and the stock label are
 * found again by their tags, so the methods that change them rely on drawContent having run. A new
 * type needs both a row in the table and a case in contentOfType.
 */
#include "CommonItemDetailView.h"

#include "CutInBand.h"
#include "Fades.h"
#include "FoodItemIcon.h"
#include "GachaItemIcon.h"
#include "GachaManager.h"
#include "GameViewUtil.h"
#include "GofuIconView.h"
#include "ItemManager.h"
#include "MtgItemIcon.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

#include <array>

namespace {
constexpr int contentTag = 3;
constexpr int stockTag = 4;
constexpr int bandSize = 3;
constexpr int closeSound = 3;
constexpr std::string_view charmSheet = "Images/yoiku/yoiku_common_images.plist";

struct TypeRow
{
	int type = 0;
	std::string_view title;
	float textX = 0;
};

constexpr TypeRow unknownType = {0, "？？", 110};
constexpr std::array types = {
	TypeRow{Thing::Item, "鬼具", 110},
	TypeRow{Thing::DiaryPage, "手記", 110},
	TypeRow{Thing::Orb, "？？", 110},
	TypeRow{Thing::Charm, "護符", 100},
	TypeRow{Thing::Food, "霊食", 110},
	TypeRow{Thing::Memory, "追憶の欠片", 120},
};

// A type without a row still gets a title and a text position, so callers needn't check.
const TypeRow& rowOf(int type)
{
	for(const TypeRow& row : types)
		if(row.type == type)
			return row;
	return unknownType;
}

Ref<Node> picture(std::string_view path)
{
	return ViewHelper::createSimpleSprite(path, {80, 80}, {});
}

// For icons that take a size when made and are then drawn by id. The charm's icon is redrawn
// through another method and is therefore made by hand in contentOfType.
template <class Icon>
Ref<Node> icon(int size, int id)
{
	const Ref<Icon> made = create<Icon>(size);
	made->reDrawIcon(id);
	return made;
}
}

bool CommonItemDetailView::init(const Options& options)
{
	objId_ = options.objId;
	itemType_ = options.itemType;
	viewMode_ = options.viewMode;
	stock_ = options.stock;
	// -1 tells a first find from a thing held before but used up, which has 0. It is kept in a
	// flag of its own because stock_ can be replaced later.
	isNewFind_ = stock_ == -1;
	// As 0 stands for the middle, a band can't be asked for at height 0 itself.
	posY_ = options.posY != 0 ? options.posY : ScreenPlaces::middle();
	const bool isMemory = itemType_ == Thing::Memory;
	const std::string words = title();
	const CutInBand band = {
		.sizeClass = bandSize, .middle = posY_, .title = words, .titleColour = isMemory ? black : white};

	const Colour dimmed = viewMode_ == Obtained && isMemory ? Colour{255, 230, 255} : black;
	veil(dimmed, 128);
	band.addTo(*this);
	drawContent();
	// 30 below the band's lower edge: with a band 100 high, 80 below its middle.
	const Vec2 mark = {160, posY_ - band.height() / 2 - 30};
	// An obtained thing starts to fade in after 0.6 seconds and takes another 0.6, so the tap mark
	// waits until it is mostly visible.
	after(viewMode_ == Obtained ? 1.0f : 0.3f, [this, mark] { askForTap(mark); });
	return true;
}

std::string CommonItemDetailView::title() const
{
	if(viewMode_ != Obtained)
		return {};
	// An item gives "鬼具獲得", while a memory keeps its bare name. In plain mode the band has no
	// title.
	return std::string(rowOf(itemType_).title) + (itemType_ == Thing::Memory ? "" : "獲得");
}

CommonItemDetailView::Content CommonItemDetailView::contentOfType()
{
	// The default leaves the icon empty, which drawContent tests before it adds one.
	switch(itemType_)
	{
	case Thing::Item:
		return {icon<MtgItemIcon>(80, objId_), ItemManager::getItemInfo(objId_).name,
			ItemManager::getItemDetailDescFromId(objId_)};
	case Thing::DiaryPage: {
		const ITEM_INFO_NOTE& page = ItemManager::sharedManager().getDiaryInfo(objId_);
		return {picture("Images/common/item_makimon_icon.png"), "先祖の手記 (その" + std::to_string(objId_) + ")",
			"「" + page.title + "」と\n題名に書かれた先祖の手記。"};
	}
	case Thing::Orb:
		return {picture("Images/items/itm_tama_" + std::to_string(objId_) + ".png"),
			ItemManager::getGogyoElemName(objId_) + "の珠",
			"奇妙な霊力を感じる玉。\nブヨブヨした触り心地が\nとても気持ち悪い。"};
	case Thing::Charm: {
		hold(charmSheet);
		const auto charm = create<GofuIconView>(40);
		charm->reDrawIconAttr(objId_);
		charm->setRotation(5);
		return {charm, YoikuManager::getYoikuFoodAttrName(objId_, true) + "の護符",
			"食べ物の力を帯びた護符。\nゾルム達を養うのに必須の道具だ。"};
	}
	// No name and no text: for food the icon and, when obtained, the band's title are all there
	// is.
	case Thing::Food:
		return {icon<FoodItemIcon>(80, objId_), "", ""};
	case Thing::Memory: {
		const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(objId_);
		return {icon<GachaItemIcon>(60, objId_), memory.title,
			memory.sceneText + (memory.isRare ? "\n光景が見える、\n希少な追憶の欠片" : "\n光景が見える追憶の欠片")};
	}
	default:
		return {};
	}
}

void CommonItemDetailView::drawContent()
{
	View* layer = add(ViewHelper::createBaseLayer(), 0, contentTag);
	// Icon and texts are children of this layer, so one fade brings them in together.
	layer->setOpacity(0);
	if(viewMode_ == Obtained)
		fadeIn(layer, {.seconds = 0.6f, .delay = 0.6f});
	else
		fadeIn(layer, {.delay = 0.1f});

	const Content content = contentOfType();
	if(content.icon)
		ViewHelper::setCenter(layer->add(content.icon), 55, itemType_ == Thing::Memory ? posY_ - 10 : posY_);
	const float textX = rowOf(itemType_).textX;
	Node* text = layer->put({
		{.text = content.name, .font = fonts::styled, .fontScale = 0.8f, .origin = {textX - 10, posY_ + 40}},
		{.text = content.text, .fontSize = 15, .origin = {textX, posY_ + 10}},
	});
	// The text may reach x 314, just short of the screen's 320. From 110 that leaves 204.
	ViewHelper::fitIntoWidth(text, 314 - textX);
	if(itemType_ == Thing::Item || itemType_ == Thing::Charm)
	{
		// Below a charm, too, which is longer than the other icons.
		layer->put(
			{.font = "app_fonts/header_font.fnt", .fontScale = 0.8f, .centre = {40, posY_ - 44}, .tag = stockTag});
		// The label is made without text and filled here, after it was added, because reDrawStock
		// looks for it by tag.
		reDrawStock();
	}
	if(itemType_ == Thing::Memory)
		addMemoryLabels(*layer);
}

void CommonItemDetailView::addMemoryLabels(View& layer)
{
	layer.put({.text = isNewFind_ ? "新規発見" : "発見済み",
		.font = fonts::styled,
		.fontScale = 0.6f,
		.centre = {55, posY_ + 40},
		.colour = isNewFind_ ? Colour{255, 255, 128} : white});
	if(!GachaManager::sharedManager().getGachaObjInfo(objId_).isRare)
		return;
	Node* rare = layer.put({.text = "希少",
		.font = fonts::styled,
		.fontScale = 2,
		.origin = {13, posY_ + 186},
		.colour = black,
		.opacity = 0});
	// The word appears from nothing while it rises by 2, starting after 0.35 seconds.
	const Vec2 risen = rare->position() + ViewHelper::getScalePos(0, 2);
	runAfter(rare, 0.35f, GameViewUtil::createFadeAndMoveAnim(risen, 255, 0.3f));
}

void CommonItemDetailView::reDrawStock()
{
	// Types without a stock label pass through unharmed. A stock of -1 is written as 0.
	if(Label* label = child(contentTag)->child<Label>(stockTag))
		label->setText("所持数 " + std::to_string(std::max(stock_, 0)));
}

void CommonItemDetailView::reDrawStockWithAnim(int stock, float delay)
{
	Label* label = child(contentTag)->child<Label>(stockTag);
	if(!label)
		return;
	// The number is stored at once, but the label reads it only when it has faded out, at delay +
	// 0.2 seconds. If another call comes before that, the label shows the later number. The jump
	// to 1.5 times its size happens while it is invisible, and it shrinks back as it fades in.
	stock_ = stock;
	label->run(action::sequence(action::wait(delay), action::fadeTo(0.2f, 0), action::call([this] { reDrawStock(); }),
		action::scaleTo(0, 1.5f, 1.5f), action::together(action::scaleTo(0.2f, 1, 1), action::fadeTo(0.2f, 255))));
}

// Shows how many were found at once. The stock and its label stay unchanged.
void CommonItemDetailView::drawMultiStockLabel(int count, float delay)
{
	flash({.text = "x" + std::to_string(count),
			  .font = "app_fonts/header_font.fnt",
			  .fontScale = 1.4f,
			  .centre = {60, posY_ - 30},
			  .colour = {255, 200, 255}},
		{.delay = delay, .rise = 2});
}

// Stands to the right of the stock, at the same height, and belongs to the content layer, which
// must exist.
void CommonItemDetailView::markAsFull()
{
	child<View>(contentTag)
		->put({.text = "最大数",
			.fontSize = 13,
			.origin = {84, posY_ - 44},
			.anchor = {0, 0.5f},
			.colour = {255, 200, 200}});
}

void CommonItemDetailView::onRemove()
{
	SoundProManager::sharedManager().playButtonSE(closeSound);
	// The listener gets the id of the thing shown, so it can tell which view has closed.
	close(finished, objId_);
}
