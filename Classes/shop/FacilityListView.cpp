/*
 * Sells the buildings, barriers and tools of one kind. A row tells its id when pressed; the list
 * then shows a notice, a refusal or a question, and a yes builds the thing, refreshes the rows and
 * reports the result. Only ids are kept between these steps: each reads its HOUSE_OFFER afresh, so
 * prices, levels and what is missing match the moment.
 */
#include "FacilityListView.h"

#include "CommonIcon.h"
#include "HomeFacilityManager.h"
#include "InstDetailView.h"
#include "ItemManager.h"
#include "MtgItemIcon.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
constexpr Size rowSize = {160, 90};
// Each row makes this many slots once and reuses them. A further kind of material would have no
// slot to appear in.
constexpr int mostMaterials = 3;
constexpr Colour missing = {255, 128, 128};
constexpr Colour cream = {255, 255, 230};
constexpr Colour pale = {255, 255, 200};
// Behind what has been built.
constexpr Colour dusk = {40, 0, 0};
constexpr int dimmed = 128;

// Dialogs and the texts laid over them are placed from this same height, so they stay together if
// it changes.
int dialogY()
{
	return static_cast<int>(ScreenPlaces::heightOf(180));
}

std::string categoryName(int listKind)
{
	return HomeFacilityManager::getFacilityCategoryName(listKind);
}

// Tools are tested first, so they get their own question whether or not they have levels. Of the
// rest, those with levels are barriers.
std::string questionOf(const HOUSE_OFFER& offer)
{
	return offer.listKind == HOME_FACILITY_INFO::ToolBuildings ? "霊具を習得しますか？"
		   : offer.hasLevels                                   ? "結界を生成しますか？"
															   : "設備を生成しますか？";
}

std::string descriptionOf(const HOUSE_OFFER& offer)
{
	const std::string category = categoryName(offer.listKind);
	if(offer.listKind == HOME_FACILITY_INFO::ToolBuildings)
		return "新たな霊具として\n「" + offer.name + "」を習得します。";
	if(!offer.hasLevels)
		return HomeFacilityManager::sharedManager().getFacilityDetailDescFromId(offer.id);
	// Level 0 means not built yet, so the sentence speaks of making it; from level 1 on it speaks
	// of strengthening it.
	return category + (offer.level ? "の" + offer.name + "を強化し、" : "に" + offer.name + "を作り、") +
		   "\n素材の発生数を１つ増やす。";
}

// What it costs, with what is held of it.
void addCost(View& dialog, const Cost& cost, float y)
{
	const bool isPaid = VantoGameData::getGameMoney() >= cost.money;
	// Captures y by reference and lowers it after each line: money stands at y, the first material
	// at y - 21, the second at y - 42.
	const auto line = [&](const Ref<Node>& icon, const std::string& text, bool isEnough) {
		dialog.put({
			{.view = icon, .centre = {70, y}},
			{.text = text,
				.font = fonts::styled,
				.fontScale = 0.55f,
				.origin = {86, y},
				.anchor = {0, 0.5f},
				.colour = isEnough ? white : missing},
		});
		y -= 21;
	};
	line(create<CommonIcon>({.drawSize = 18, .iconType = CommonIcon::Money}),
		"霊力 " + VantoUtil::createCommaSepartedNumberString(cost.money), isPaid);
	for(const auto& [thing, count] : cost.things)
	{
		// A negative stock marks something not yet discovered. It gets its own text instead of a
		// count, and falls short of any positive amount.
		const ITEM_INFO& item = ItemManager::getItemInfo(thing.id);
		const auto icon = create<MtgItemIcon>(18);
		icon->reDrawIcon(thing.id);
		line(icon,
			item.name + " x" + std::to_string(count) +
				(item.stock < 0 ? " (未発見)" : " (残" + std::to_string(item.stock) + ")"),
			item.stock >= count);
	}
}
}

// --- One building

bool FacilityListView_Parts::init(const Options& options)
{
	options_ = options;
	ViewHelper::setContentSize(this, rowSize.width, rowSize.height);
	put({.picture = "Images/window/red_frame_window_160_60.png",
		.size = rowSize,
		.centre = {rowSize.width / 2, rowSize.height / 2},
		.onPress =
			[this] {
				SoundProManager::sharedManager().playCommonButtonSE();
				tell(pressed, options_.id);
			},
		.pressedPicture = "Images/window/red_frame_window_160_60_on.png"});
	// Picture and blank texts only hold their places here. reDrawInfo at the end of init fills
	// them, so all the children must exist before that call.
	icon_ = put<Sprite>({.frame = "fc_icon_hatake.png", .size = {40, 40}, .centre = {32, 56}});
	name_ = put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.5f, .origin = {58, 78}});
	money_ = put<CommonIcon>(
		{.view = create<CommonIcon>({.drawSize = 14, .iconType = CommonIcon::Money}), .centre = {66, 54}});
	price_ =
		put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.45f, .origin = {76, 54}, .anchor = {0, 0.5f}});
	caption_ = put<Label>({.text = "必要素材", .font = fonts::styled, .fontScale = 0.38f, .centre = {32, 24}});
	// Without a position for now: reDrawMaterials places them, as that depends on how many are
	// used.
	for(int i = 0; i < mostMaterials; ++i)
		materials_.push_back({put<MtgItemIcon>({.view = create<MtgItemIcon>(32)}),
			put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.4f})});
	done_ =
		put({.picture = "Images/common/common_zumi_icon.png", .size = {34, 34}, .centre = {139, 24}, .visible = false});
	reDrawInfo();
	return true;
}

void FacilityListView_Parts::reDrawInfo()
{
	// Reads the offer again on each call, because buying one building spends money and materials
	// and so can change the colours of all the other rows.
	const HOUSE_OFFER offer = HOUSE_OFFER::of(options_.listKind, options_.id);
	// What is built lacks nothing any more.
	const Cost lacking = offer.isDone ? Cost{} : offer.cost.missing();
	ViewHelper::reDrawImageForSpriteSheet(icon_, offer.picture);
	// The size is set again after the picture was exchanged, to keep it at 40 × 40.
	ViewHelper::setScale(icon_, 40, 40);
	name_->setText(offer.name);
	// Has to follow setText, since the width depends on the new name.
	ViewHelper::fitIntoWidth(name_, 96);
	price_->setText(VantoUtil::createCommaSepartedNumberString(offer.cost.money) + "消費");
	price_->setColour(lacking.money ? missing : white);
	money_->setColour(lacking.money ? missing : white);
	done_->setVisible(offer.isDone);
	caption_->setVisible(!offer.cost.things.empty());
	// Caption and icon redden when anything is missing, be it money or material; the price above
	// reddens for money alone.
	caption_->setColour(lacking.isNothing() ? white : missing);
	icon_->setColour(lacking.isNothing() ? white : Colour{255, 160, 160});
	reDrawMaterials(offer);
}

void FacilityListView_Parts::reDrawMaterials(const HOUSE_OFFER& offer)
{
	// A single material stands at 90. Otherwise they start at 70 and go on by 33: three of them
	// stand at 70, 103 and 136.
	float x = offer.cost.things.size() == 1 ? 90 : 70;
	auto next = offer.cost.things.begin();
	for(const Material& slot : materials_)
	{
		// Slots outnumber the materials in many offers. With two materials the third slot is
		// hidden, and next is not moved past the end.
		const bool isUsed = next != offer.cost.things.end();
		slot.icon->setVisible(isUsed);
		slot.count->setVisible(isUsed);
		if(!isUsed)
			continue;
		const auto& [thing, count] = *next++;
		slot.icon->reDrawIcon(thing.id);
		slot.count->setText("x" + std::to_string(count));
		// What is built keeps white counts, even if the stock has since fallen below them.
		slot.count->setColour(!offer.isDone && thing.held() < count ? Colour{255, 100, 100} : white);
		ViewHelper::setCenter(slot.icon, x, 28);
		ViewHelper::setCenter(slot.count, x + 9, 15);
		x += 33;
	}
}

// --- The list

bool FacilityListView::init(const Options& options)
{
	// Must be set before build, because makeRow hands it to the rows.
	listKind_ = options.listKind;
	const bool areTools = listKind_ == HOME_FACILITY_INFO::ToolBuildings;
	build({.title = areTools ? "律の霊具" : categoryName(listKind_) + "用設備",
			  .row = rowSize,
			  .perPage = 6,
			  .firstRow = 355},
		HOUSE_OFFER::listed(listKind_));
	return true;
}

Ref<AlphaLayer> FacilityListView::makeRow(int id)
{
	return create<FacilityListView_Parts>({.listKind = listKind_, .id = id}, this);
}

void FacilityListView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<FacilityListView> events[] = {
		{FacilityListView_Parts::pressed, &FacilityListView::onFacilitySelect},
	};
	// Events that are not in the table are left to ShopListView.
	if(!hear(*this, events, event, data))
		ShopListView::eventFromView(event, data);
}

void FacilityListView::onFacilitySelect(int id)
{
	const HOUSE_OFFER offer = HOUSE_OFFER::of(listKind_, id);
	// A finished building brings only a notice. It does not tell asking, as there is nothing to
	// answer.
	if(!offer.isDone)
		return ask(offer);
	add(create<SimpleDialogView>({.height = 80,
		.posY = dialogY(),
		.text = listKind_ == HOME_FACILITY_INFO::ToolBuildings ? "既に習得済みの霊具です" : "既に終了済みの設備です",
		.textColour = cream,
		.bgOpacity = 128}));
}

// One window for both: what is consumed, or what is missing.
void FacilityListView::ask(const HOUSE_OFFER& offer)
{
	constexpr int height = 260;
	// Decides the kind of window: only if nothing is missing is there a yes to press.
	const bool isPossible = offer.cost.missing().isNothing();
	const float y = static_cast<float>(dialogY());
	// Each way out of either window runs this, so the true told below is followed by a false.
	// Without it the shop would leave the purse between the answers.
	const auto answered = [this] { tell(asking, false); };
	tell(asking, true);
	View* dialog = nullptr;
	if(isPossible)
		dialog = add(create<SimpleDialogYesNoView>({.height = height,
			.posY = dialogY(),
			.bgOpacity = 128,
			.onAgreed =
				[=, this, id = offer.id] {
					// The question is ended before the purchase, which may open a window of its
					// own. The id is copied because offer is a reference that is gone by the time
					// of the answer.
					answered();
					onFacilityPurchased(id);
				},
			.onRefused = answered}));
	else
		dialog = add(
			create<SimpleDialogView>({.height = height, .posY = dialogY(), .bgOpacity = 128, .onClosed = answered}));

	const auto icon = create<Sprite>(offer.picture, Sprite::From::Sheet);
	// At level 0 the first level is what is being bought, so the name gets "(Lv1)". A barrier that
	// already has a level keeps its plain name.
	const std::string name = offer.name + (offer.hasLevels && !offer.level ? "(Lv1)" : "");
	const std::string category = categoryName(listKind_);
	// A first barrier where its category has no facility yet. It only brings a warning; buying
	// stays possible.
	const bool isUseless =
		offer.hasLevels && !offer.level && !HomeFacilityManager::sharedManager().isSomePurchasedFacility(listKind_);
	dialog->put({
		{.text = questionOf(offer), .font = fonts::styled, .fontScale = 0.7f, .centre = {160, y + 108}},
		{.view = icon, .size = {30, 30}, .centre = {60, y + 78}},
		{.text = name, .font = fonts::styled, .fontScale = 0.65f, .origin = {84, y + 78}, .anchor = {0, 0.5f}},
		{.picture = "Images/util/simple_white_poly.png", .size = {280, 1}, .centre = {160, y + 59}, .opacity = 128},
		{.text = descriptionOf(offer),
			.fontSize = 14,
			.align = Align::Centre,
			.centre = {160, y + 37},
			.colour = cream},
		{.text = isPossible ? "生成のために\n　消費するもの" : "不足している\n　物があります",
			.font = fonts::styled,
			.fontScale = 0.5f,
			.origin = {20, y - 8},
			.anchor = {0, 0.5f},
			.colour = isPossible ? white : missing},
	});
	if(isUseless)
		dialog->put({.text = "※未だ" + category +
							 "には設備が無いため、\n　結界の効果がありません。\n　先に設備の作成を推奨します。",
			.fontSize = 11,
			.origin = {135, y - 8},
			.anchor = {0, 0.5f},
			.colour = pale});
	if(!isPossible)
		dialog->put({.picture = "Images/common/common_batsu_button.png", .size = {22, 22}, .centre = {120, y - 8}});
	// y is the middle of the window, so the costs begin in its lower half and run downwards.
	addCost(*dialog, offer.cost, y - 36);
}

void FacilityListView::onFacilityPurchased(int id)
{
	// Read before building, and const: its level stays the one from before the purchase.
	// drawResult depends on that to tell making (0) from strengthening.
	const HOUSE_OFFER offer = HOUSE_OFFER::of(listKind_, id);
	// If building fails, nothing is told and nothing is redrawn.
	if(!offer.build())
		return;
	tell(moneyChanged);
	// All rows, not just the bought one: the others may no longer be affordable.
	for(const auto& row : rows().all<FacilityListView_Parts>())
		row->reDrawInfo();
	if(listKind_ == HOME_FACILITY_INFO::ToolBuildings)
		add(create<InstDetailView>(
			{.instId = offer.toolId, .viewMode = InstDetailView::Built, .hasDrum = true, .delay = 0.1f}));
	else
		drawResult(offer);
}

void FacilityListView::drawResult(const HOUSE_OFFER& bought)
{
	SoundProManager::sharedManager().playSe("Sounds/se/evt/se_ev_hyoushigi.mp3", true);
	const std::string category = categoryName(listKind_);
	// These add to the amount of materials and bring no new kind, so a text is enough: one more
	// for each level of a barrier, two more for a trap.
	if(bought.hasLevels || listKind_ == HOME_FACILITY_INFO::Traps)
	{
		const std::string text =
			bought.hasLevels ? bought.name + "を" + (bought.level ? "強化" : "作成") + "し、\n" + category +
								   "の発生素材数が１つ増えました。"
							 : "「" + bought.name + "」を作成し、\n" + category + "の発生素材数が２つ増えました。";
		add(create<SimpleDialogView>({.height = 100, .posY = dialogY(), .text = text, .fontSize = 16}))
			->setBgLayerColor(dusk, dimmed);
		return;
	}
	const float y = static_cast<float>(dialogY());
	const ITEM_INFO& gain = ItemManager::getItemInfo(bought.gainId);
	const auto icon = create<MtgItemIcon>(80);
	icon->reDrawIcon(gain.itemId);
	// The talk is asked for only once this window is closed, so the two don't cover each other.
	// The lambda copies the id, as bought does not outlive the call.
	SimpleDialogView* dialog = add(create<SimpleDialogView>({.height = 220,
		.posY = dialogY(),
		.lines = {{"「" + bought.name + "」を作成し、" + category + "で\n新たな素材が収穫可能になりました。", 78, 16}},
		.onClosed = [this, id = bought.id] { tell(talkWanted, id); }}));
	dialog->setBgLayerColor(dusk, dimmed);
	dialog->put({
		{.view = icon, .centre = {70, y}},
		{.text = gain.name, .font = fonts::styled, .fontScale = 0.7f, .origin = {124, y + 30}},
	});
	// Anchored at its top edge, so a longer description grows downwards, away from the name.
	Node* description = dialog->put({.text = ItemManager::getItemDetailDescFromId(gain.itemId),
		.fontSize = 13,
		.origin = {124, y + 2},
		.anchor = {0, 1},
		.colour = cream});
	// From 124 on, 186 points end at 310, within the width of 320.
	ViewHelper::fitIntoWidth(description, 186);
}
