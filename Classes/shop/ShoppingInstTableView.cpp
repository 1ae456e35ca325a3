/*
 * Lists tools to be learned, for the shop or for the camp's house, and asks before one is bought.
 * The table collects the ids and finds the new ones, and each row draws the offer whose id it is
 * given. Choosing one leads to a notice of what is lacking or to a question. Consent is only
 * announced as purchased: whoever opened the list pays, learns and reports to the player. list_
 * decides in table and rows alike which of the two looks and wordings applies.
 */
#include "ShoppingInstTableView.h"

#include "CommonFooterBar.h"
#include "CommonIcon.h"
#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "ItemManager.h"
#include "MtgItemIcon.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "VantoScreenConfig.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
// Rows are 110 high, so neighbours overlap by 5.
constexpr int rowPitch = 105;
constexpr int mostMaterials = 3;
constexpr Colour ink = {40, 35, 30};
constexpr Colour missing = {255, 128, 128};
constexpr Colour pale = {255, 255, 230};
constexpr Colour pink = {255, 200, 200};
// Indexed by the tool's kind and built into a file name: kind 1 gives
// shopping_inst_category_food.png. A new kind needs an entry here and a picture.
constexpr std::array<std::string_view, 4> categories = {"", "food", "zakka", "goraku"};

int middle()
{
	return static_cast<int>(ScreenPlaces::middle());
}

std::string wordsFor(int itemId, int count, int list)
{
	// Only the house asks for several of a thing, so only there is the count written, as in "x3".
	return ItemManager::getItemInfo(itemId).name + (list == TOOL_OFFER::House ? "x" + std::to_string(count) : "");
}
}

// --- One row

bool ShoppingInstTableView_Parts::init(const Options& options)
{
	list_ = options.list;
	// Points to the table's own set, which therefore has to outlive the row; ids added later are
	// seen too.
	newIds_ = options.newIds;
	size = {320, 110};
	ViewHelper::setContentSize(this, size.width, size.height);
	put({
		{.picture = "Images/window/makimono_frame_320_90.png", .size = size, .origin = {0, 110}},
		{.picture = "Images/window/makimono_gara.png",
			.size = {190, 26},
			.centre = {205, 84},
			.colour = {127, 71, 42},
			.opacity = 128},
	});
	tint_ = put({.picture = "Images/window/makimono_gara.png",
		.size = {216, 30},
		.centre = {190, 22},
		.opacity = 128,
		.rotation = 180});
	put({.picture = "Images/window/makimono_title_320_90.png", .size = {22, 96}, .centre = {11, 55}});
	category_ = put<Sprite>({.picture = "Images/shopping/shopping_inst_category_food.png",
		.centre = {26, 55},
		.visible = list_ == TOOL_OFFER::Shop});
	picture_ = put<Sprite>({.frame = "inst_unknown.png", .size = {60, 60}, .centre = {78, 62}, .rotation = 2});
	name_ =
		put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.55f, .origin = {116, 94}, .colour = {30, 0, 0}});
	put({
		{.view = create<CommonIcon>({.drawSize = 18, .iconType = CommonIcon::Money2}), .centre = {56, 22}},
		{.text = "習得に\n 必要な物",
			.font = fonts::styled,
			.fontScale = 0.36f,
			.centre = {134, 50},
			.colour = {0, 50, 0}},
	});
	price_ = put<Label>({.text = " ",
		.font = "app_fonts/mincho_frame_bold_font.fnt",
		.fontScale = 0.6f,
		.origin = {67, 22},
		.anchor = {0, 0.5f}});
	// The slots are made once, with blank text; reDrawMaterials() fills or hides them for each
	// offer.
	for(int i = 0; i < mostMaterials; ++i)
		materials_.push_back({put<MtgItemIcon>({.view = create<MtgItemIcon>(20)}),
			put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.45f, .anchor = {0, 0.5f}})});
	new_ = put({.frame = list_ == TOOL_OFFER::Shop ? "home_new_inst_icon.png" : "home_new_inst_icon_v3.png",
		.size = {35, 30},
		.origin = {0, 110}});
	learn_ = put<CommonJewelButton>(
		{.view = create<CommonJewelButton>({.size = 50, .name = "learn", .onPress = [this] { onButton(); }}),
			.centre = {285, 55}});
	owned_ = put({.picture = "Images/common/common_zumi_icon.png", .size = {50, 50}, .centre = {285, 55}});
	return true;
}

// Sets everything that depends on the offer, including what is hidden, because a row may have
// shown another id before. Anything new that varies by offer has to be reset here as well.
void ShoppingInstTableView_Parts::reDrawObj(int id)
{
	objId = id;
	const TOOL_OFFER offer = TOOL_OFFER::of(list_, id);
	const ITEM_INFO& tool = ItemManager::getItemInfo(offer.itemId);
	const bool isOwned = offer.isOwned();
	// A picture named by the offer comes first; otherwise it is derived from the tool's prefix.
	ViewHelper::reDrawImageForSpriteSheet(
		picture_, offer.picture.empty() ? ItemManager::createInstItemImagePrefix(tool.prefix) : offer.picture);
	ViewHelper::setScale(picture_, 60, 60);
	if(list_ == TOOL_OFFER::Shop)
	{
		// In the shop a tool stays a dark shape under the offer's name until it is owned; then it
		// gets its colours and its real name.
		picture_->setColour(isOwned ? white : Colour{40, 40, 40});
		tint_->setColour(GameViewUtil::createAddColor(ItemManager::getItemCategoryImageColor(tool.kind), -180));
		if(tool.kind != ITEM_INFO::Material)
			ViewHelper::setSpriteTexture(category_, "Images/shopping/shopping_inst_category_" +
														std::string(categories[static_cast<size_t>(tool.kind)]) +
														".png");
	}
	name_->setText(isOwned && list_ == TOOL_OFFER::Shop ? tool.name : offer.name);
	price_->setText("x" + VantoUtil::createCommaSepartedNumberString(offer.cost.money));
	reDrawMaterials(offer);
	learn_->setVisible(!isOwned);
	owned_->setVisible(isOwned);
	new_->setVisible(newIds_->contains(id));
}

void ShoppingInstTableView_Parts::reDrawMaterials(const TOOL_OFFER& offer)
{
	const Cost& cost = offer.cost;
	// Things beyond the three slots aren't drawn, though they still belong to the cost.
	const size_t count = std::min(cost.things.size(), materials_.size());
	// Keeps the block centred near 50: one line at 50, two at 58 and 40, three at 68, 50 and 32.
	// Each further line also moves 2 to the right.
	Vec2 place = count == 1 ? Vec2{167, 50} : count == 2 ? Vec2{166, 58} : Vec2{165, 68};
	auto next = cost.things.begin();
	for(size_t i = 0; i < materials_.size(); ++i, place += Vec2{2, -18})
	{
		const Material& slot = materials_[i];
		slot.icon->reDrawIcon(i < count ? next->first.id : 0);
		slot.name->setVisible(i < count);
		if(i >= count)
			continue;
		ViewHelper::setCenter(slot.icon, place.x, place.y);
		ViewHelper::setOrigin(slot.name, place.x + 14, place.y, true);
		slot.name->setText(wordsFor(next->first.id, next->second, list_));
		// Red marks what the player is short of, but not on an owned tool, whose materials no
		// longer matter.
		slot.name->setColour(!offer.isOwned() && next->first.held() < next->second ? Colour{255, 0, 0} : ink);
		++next;
	}
}

// Brings name and picture to the look that reDrawObj() gives an owned tool, fading them in so that
// the change is seen.
void ShoppingInstTableView_Parts::drawPurchaseEffect()
{
	drawFlashEffect();
	name_->setText(ItemManager::getItemInfo(TOOL_OFFER::of(list_, objId).itemId).name);
	picture_->setColour(white);
	for(Node* node : Nodes{name_, picture_})
	{
		node->setOpacity(0);
		fadeIn(node, {.seconds = 0.3f, .delay = 0.1f});
	}
}

// --- The list

bool ShoppingInstTableView::init(const Options& options)
{
	// calcData() and createTableView_Parts() depend on list_, so it is set before the base is
	// initialised, along with the table's measures.
	list_ = options.list;
	cellHeight = rowPitch;
	lowestRow = 4;
	tableTopGap = static_cast<int>(VantoScreenConfig::bannerHeight);
	closeEvent = closedList;
	if(!CommonTableView::init())
		return false;
	setBgColor(black, 100);
	GameViewUtil::execInitSlideAnim(table(), true, 0.3f, 0.2f);
	// It reaches down to where the banner was.
	put({.view = create<CommonFooterButton1>({.buttons = {"back"}, .height = 129}, this), .origin = {0, 60}});
	return true;
}

void ShoppingInstTableView::calcData()
{
	objIds = TOOL_OFFER::listed(list_);
	// Turns the order of listed() around, so its last offer comes first in objIds.
	std::reverse(objIds.begin(), objIds.end());
	for(const int id : objIds)
		if(TOOL_OFFER::isNew(list_, TOOL_OFFER::of(list_, id).itemId))
			newIds_.insert(id);
}

Ref<CommonTableView_Parts> ShoppingInstTableView::createTableView_Parts()
{
	return create<ShoppingInstTableView_Parts>({.list = list_, .newIds = &newIds_}, this);
}

void ShoppingInstTableView::onObjSelected(int id)
{
	const TOOL_OFFER offer = TOOL_OFFER::of(list_, id);
	const int y = middle();
	const Cost lacking = offer.cost.missing();
	// Money is checked first: a player short of both hears only of the money, and of the materials
	// at the next try.
	if(lacking.money)
	{
		add(create<SimpleDialogView>({.height = 100,
			.posY = y,
			.headline = {"霊力が足りません。", 20, 0.7f},
			.lines = {{"霊力が" + VantoUtil::createCommaSepartedNumberString(offer.cost.money) + "必要です", -20, 15,
				pale}},
			.bgOpacity = 128}));
		return;
	}
	if(!lacking.isNothing())
		return tellWhatIsMissing(offer.cost);

	// The callback keeps only the id, so the offer is read anew once the player has answered.
	auto* question = add(create<SimpleDialogYesNoView>(
		{.height = 180, .posY = y, .headline = {offer.question, 52, 0.7f}, .bgOpacity = 128, .onAgreed = [this, id] {
			 onConfirmed(id);
		 }}));
	std::string lines;
	// The break stands before each line but the first, so none trails: "・A", then "\n・B".
	for(const auto& [thing, count] : offer.cost.things)
		lines += (lines.empty() ? "・" : "\n・") + wordsFor(thing.id, count, list_);
	question->put({
		{.text = "※下記を消費します。",
			.font = fonts::styled,
			.fontScale = 0.5f,
			.centre = {160, y + 15},
			.colour = pink},
		{.view = create<CommonIcon>({.drawSize = 30, .iconType = CommonIcon::Money2}), .centre = {60, y - 30}},
		{.text = "x" + VantoUtil::createCommaSepartedNumberString(offer.cost.money),
			.font = fonts::styled,
			.fontScale = 0.6f,
			.origin = {78, y - 30},
			.anchor = {0, 0.5f}},
		{.text = lines, .font = fonts::styled, .fontScale = 0.6f, .origin = {180, y - 30}, .anchor = {0, 0.5f}},
	});
}

// Takes the whole cost, not just the missing part, so that the player also sees what is already
// there.
void ShoppingInstTableView::tellWhatIsMissing(const Cost& cost)
{
	const int y = middle();
	SimpleDialogView* dialog = add(create<SimpleDialogView>(
		{.height = 160, .posY = y, .headline = {"足りない素材があります。", 40, 0.7f}, .bgOpacity = 128}));
	dialog->put({.text = "※下記の素材が必要です。",
		.font = fonts::styled,
		.fontScale = 0.5f,
		.centre = {160, y + 18},
		.colour = pink});
	// Lines are 20 apart and centred on y - 30: one stands at y - 30, two at y - 20 and y - 40,
	// three at y - 10, y - 30 and y - 50. From four on the first stays at y - 10 and the list
	// grows downward.
	float lineY = static_cast<float>(y) - std::max(40 - 10 * static_cast<float>(cost.things.size()), 10.0f);
	for(const auto& [thing, count] : cost.things)
	{
		const int stock = ItemManager::getItemStock(thing.id);
		const bool suffices = stock >= count;
		// With 3 needed, a stock of 5 gets no remark, 1 counts as too few, and a negative one
		// means that the material was never found.
		const char* remark = suffices ? "" : stock < 0 ? " (未発見)" : " (残数不足)";
		dialog->put({.text = "・" + wordsFor(thing.id, count, list_) + remark,
			.font = fonts::styled,
			.fontScale = 0.6f,
			.centre = {160, lineY},
			.colour = suffices ? white : missing});
		lineY -= 20;
	}
}

void ShoppingInstTableView::onConfirmed(int id)
{
	// The purchase happens while this event is heard, so ownership is asked for only afterwards
	// and a failed one shows no effect. For the house, the rows are reloaded by
	// FacilityShopView_SHome after its talk.
	tell(purchased, id);
	if(list_ != TOOL_OFFER::Shop || !TOOL_OFFER::of(list_, id).isOwned())
		return;
	// There may be no row for the id at the moment; the purchase stands without the effect.
	if(auto* row = dynamic_cast<ShoppingInstTableView_Parts*>(rowOf(id)))
		row->drawPurchaseEffect();
}
