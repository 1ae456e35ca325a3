/*
 * Lets the player choose a number of orbs, shows what the stock would become, and pays after a
 * question. init settles the things to refill, and addIcon sets the name, the note and the yield
 * per orb on which all later sums rest. The plus and minus buttons change count_ alone, and
 * reDrawState writes the preview; nothing is spent until onFix. There the payment and the refill
 * go together through Cost, and the owner is told of the purchase before the dialog closes.
 */
#include "PurchaseSomeItemDialog.h"

#include "CommonEffectCreator.h"
#include "CommonIcon.h"
#include "Cost.h"
#include "DialogPanel.h"
#include "Fades.h"
#include "GofuIconView.h"
#include "ItemManager.h"
#include "MtgItemIcon.h"
#include "PremiumOrbs.h"
#include "ScreenPlaces.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float windowHeight = 260;
constexpr int elements = 5;
constexpr Colour cream = {255, 255, 220};
constexpr Colour warning = {255, 128, 128};

enum Tags
{
	// Children are looked up by these numbers, so they must differ from each other and from 9 to
	// 13, which the charms' stock labels take.
	MinusTag = 3,
	PlusTag = 4,
	UnitTag = 5,
	OrbsLeftTag = 6,
	OrbsUsedTag = 7,
	// The five charms have one each, from the next tag on.
	StockTag = 8,
};

std::string elementName(int element)
{
	return YoikuManager::getYoikuFoodAttrName(element, true);
}

// What is refilled; all charms at once are five things.
std::vector<Thing> thingsOf(int itemType, int itemId)
{
	constexpr std::pair<int, int> kinds[] = {{PurchaseSomeItemDialog::Item, Thing::Item},
		{PurchaseSomeItemDialog::Charm, Thing::Charm}, {PurchaseSomeItemDialog::TeaSet, Thing::TeaPower},
		{PurchaseSomeItemDialog::SpeedUp, Thing::SpeedUp}};
	// In the order of the elements, because reDrawState finds element n at index n - 1.
	if(itemType == PurchaseSomeItemDialog::AllCharms)
		return {{Thing::Charm, 1}, {Thing::Charm, 2}, {Thing::Charm, 3}, {Thing::Charm, 4}, {Thing::Charm, 5}};
	for(const auto& [type, kind] : kinds)
		if(type == itemType)
			return {{kind, itemId}};
	// One default thing for an unknown type keeps things_[0] valid; perOrb_ then stays 0, so no
	// orb can be chosen.
	return {{}};
}
}

bool PurchaseSomeItemDialog::init(const Options& options)
{
	itemType_ = options.itemType;
	itemId_ = options.itemId;
	things_ = thingsOf(itemType_, itemId_);
	// In a low window, too, the purse has room below it.
	centreY_ = std::floor(std::max(ScreenPlaces::getDialogCenter(), 272.0f));

	// Only the tea set can switch between steps of one and ten, so only it gets the digit button.
	const std::vector<std::string> keys = itemType_ == TeaSet ? std::vector<std::string>{"exec", "digit", "back"}
															  : std::vector<std::string>{"exec", "back"};
	DialogPanel{.height = windowHeight,
		.middle = centreY_,
		.opacity = 200,
		// The note above the plate may lie on the words of a list.
		.dimming = 235,
		.headline = {"補充数を選択して下さい", -30},
		.footer = {.buttons = keys, .bgType = 1}}
		.addTo(*this, this);
	// Has to run before addTexts, which writes the name_, capNote_ and perOrb_ set here.
	// reDrawState comes after both, since it fills labels that must already exist.
	addIcon();
	addTexts();

	put({
		{.picture = "Images/common/jewel_button_dec.png",
			.size = {60, 60},
			.centre = {122, centreY_ - 60},
			.tag = MinusTag,
			.onPress = [this] { onAmount(false); }},
		{.picture = "Images/common/jewel_button_add.png",
			.size = {60, 60},
			.centre = {202, centreY_ - 60},
			.tag = PlusTag,
			.onPress = [this] { onAmount(true); }},
	});
	reDrawState();
	appear();
	return true;
}

void PurchaseSomeItemDialog::addIcon()
{
	const auto addCharm = [this](int element, float x) {
		GofuIconView* charm = add(create<GofuIconView>(24));
		charm->reDrawIconAttr(element);
		charm->setRotation(5);
		ViewHelper::setCenter(charm, x, centreY_ + 5);
	};
	switch(itemType_)
	{
	case Item: {
		const ITEM_INFO& item = ItemManager::getItemInfo(itemId_);
		name_ = item.name;
		capNote_ = "※鬼具の最大保持数は99です";
		// The yield of an item comes from its own data. If it is 0, each press of plus is refused.
		perOrb_ = item.hnExp;
		MtgItemIcon* icon = add(create<MtgItemIcon>(27));
		icon->reDrawIcon(itemId_);
		ViewHelper::setCenter(icon, 215, centreY_);
		break;
	}
	case Charm:
		name_ = elementName(itemId_) + "の護符";
		capNote_ = "※護符の最大保持数は50です";
		perOrb_ = 10;
		addCharm(itemId_, 215);
		break;
	case AllCharms:
		name_ = "全ての護符";
		capNote_ = "※護符の最大保持数は50です";
		perOrb_ = 2;
		// The five charms overlap like a fan, with their centres at x 204, 208, 212, 216 and 220.
		for(int element = 1; element <= elements; ++element)
			addCharm(element, 200 + 4 * static_cast<float>(element));
		break;
	case TeaSet:
		name_ = "茶器の霊力";
		capNote_ = "※一回の茶会で力を2使います";
		perOrb_ = 1;
		put({
			{.picture = "Images/gacha/gc_chaki_icon.png", .size = {44, 44}, .centre = {215, centreY_ + 15}},
			{.text = "現在の単位\n壱",
				.fontSize = 14,
				.align = Align::Centre,
				.centre = {270, centreY_ - 55},
				.colour = {255, 255, 230},
				.tag = UnitTag},
		});
		break;
	case SpeedUp:
		name_ = "霊力加速術";
		capNote_ = "※加速術の最大保持数は6です";
		perOrb_ = 2;
		put({.frame = "6star_kasoku_base.png", .size = {24, 24}, .centre = {215, centreY_ + 5}});
		break;
	default:
		break;
	}
}

// The numbers 99 in these labels are placeholders that reDrawState replaces before the dialog
// appears.
void PurchaseSomeItemDialog::addTexts()
{
	const float top = centreY_ + windowHeight / 2;
	const std::string amount = std::to_string(perOrb_);
	const std::string explanation =
		itemType_ == AllCharms ? "(虹の珠1つで全護符" + amount + "ずつ補充)" : "(虹の珠1つあたり" + amount + "補充)";
	put({
		{.text = capNote_, .font = fonts::styled, .fontScale = 0.6f, .centre = {160, top + 16}, .colour = warning},
		{.text = explanation, .fontSize = 14, .centre = {160, top - 54}, .colour = cream},
		{.text = "残数 99",
			.font = fonts::styled,
			.fontScale = 0.55f,
			.origin = {25, centreY_ + 52},
			.tag = OrbsLeftTag},
		{.text = "使用数 99", .font = fonts::styled, .fontScale = 0.55f, .origin = {85, centreY_}, .tag = OrbsUsedTag},
		{.text = name_, .font = fonts::styled, .fontScale = 0.55f, .origin = {180, centreY_ + 52}},
		{.picture = "Images/common/fude/fude_arrow.png", .size = {37, 20}, .centre = {160, centreY_ + 20}},
	});
	put({.view = create<CommonIcon>({.drawSize = 40, .iconType = CommonIcon::PremiumOrb}),
		.centre = {80, centreY_ + 20}});

	const Child stock = {.text = "残数 99", .font = fonts::styled, .fontScale = 0.55f};
	for(int line = 0; line < (itemType_ == AllCharms ? elements : 1); ++line)
	{
		Child label = stock;
		// Five lines run downwards in steps of 15, from centreY_ + 15 for element 1 to centreY_ -
		// 45 for element 5; a single stock has one line beside the icon.
		label.origin =
			itemType_ == AllCharms ? Vec2{250, centreY_ + 15 - 15 * static_cast<float>(line)} : Vec2{240, centreY_};
		// Tags 9 to 13 for elements 1 to 5, and 8 for a single stock.
		label.tag = itemType_ == AllCharms ? StockTag + 1 + line : StockTag;
		put(label);
	}
}

void PurchaseSomeItemDialog::reDrawState()
{
	const auto write = [this](int tag, const std::string& text) {
		// A missing label is skipped. With all charms there is none under StockTag, so the single
		// stock line below writes nothing.
		if(Label* label = child<Label>(tag))
			label->setText(text);
	};
	// A preview only: 3 orbs at 10 each show 30 more in stock and 3 fewer orbs, while the real
	// amounts stay untouched.
	const int added = count_ * perOrb_;
	write(OrbsLeftTag, "残数 " + std::to_string(PremiumOrbs::count() - count_));
	write(OrbsUsedTag, "使用数 " + std::to_string(count_));
	write(StockTag, "残数 " + std::to_string(things_[0].held() + added));
	for(int element = 1; itemType_ == AllCharms && element <= elements; ++element)
		write(StockTag + element,
			elementName(element) + " " + std::to_string(things_[static_cast<size_t>(element) - 1].held() + added));
}

// Tests the orbs chosen so far plus the new ones against the limit of every thing, so one full
// charm blocks the refill of all five. With 20 held, 10 per orb, 2 chosen and 1 to add, the stock
// would be 20 + 30 = 50, which passes if most() is 50.
bool PurchaseSomeItemDialog::validateIsAddable(int add) const
{
	const int extra = perOrb_ * (add + count_);
	// An orb that brings nothing would be spent for nothing.
	return perOrb_ > 0 && std::all_of(things_.begin(), things_.end(),
							  [=](const Thing& thing) { return thing.held() + extra <= thing.most(); });
}

void PurchaseSomeItemDialog::refuse(std::string_view message)
{
	CommonEffectCreator::createCE_CutInMessage(
		this, message, ScreenPlaces::getDialogCenter(), 0, black, {255, 80, 80}, 0);
}

void PurchaseSomeItemDialog::onAmount(bool plus)
{
	SoundProManager::sharedManager().playCommonButtonSE();
	if(plus)
	{
		// The whole step must fit, even where fewer orbs are left to add: with a step of ten, room
		// for nine orbs is refused.
		if(!validateIsAddable(step_))
			return refuse("最大数です。");
		if(PremiumOrbs::count() < 1)
			return refuse("虹の珠が不足しています");
		// Never more than the player owns: from 0 with a step of ten and 7 orbs, count_ becomes 7,
		// and further presses leave it there.
		count_ = std::min(count_ + step_, PremiumOrbs::count());
	}
	else
		count_ = std::max(count_ - step_, 0);
	reDrawState();
}

void PurchaseSomeItemDialog::onFixConfirm()
{
	if(count_ < 1)
		return refuse("未設定です");
	const std::string text = "虹の珠を" + std::to_string(count_) + "個消費して、\n「" + name_ + "」を\n" +
							 std::to_string(count_ * perOrb_) + "補充しますか？";
	// No action is set for a refusal, so the chosen number stays and can still be changed.
	add(create<SimpleDialogYesNoView>({.height = 160,
		.lines = {{"補充の確認", 40, 20, {255, 255, 230}}, {text, -20, 16}},
		.bgOpacity = 200,
		.onAgreed = [this] { onFix(); }}));
}

// Changes only the size of the next steps; what has been chosen stays, so 3 becomes 13 after one
// more plus.
void PurchaseSomeItemDialog::onDigit()
{
	step_ = step_ == 1 ? 10 : 1;
	if(Label* unit = child<Label>(UnitTag))
	{
		unit->setText(step_ == 1 ? "現在の単位\n壱" : "現在の単位\n十");
		// Starts unseen, so that the new unit fades in and the change is noticed.
		unit->setOpacity(0);
		fadeIn(unit);
	}
}

void PurchaseSomeItemDialog::onFix()
{
	// Handed to pay instead of being run here, so the giving depends on the payment. It gives each
	// thing the full yield: 4 orbs for all charms bring 8 of each element.
	const auto refill = [this] {
		for(const Thing& thing : things_)
			thing.give(perOrb_ * count_);
	};
	// A second yes while the dialog is closing must not pay again. If the payment fails, the
	// dialog stays open and nobody is told of a purchase.
	if(closing() || !Cost{.things = {{{Thing::RainbowOrb}, count_}}}.pay(refill))
		return;
	SoundProManager::sharedManager().playSoundWithDelay("Sounds/se/evt/se_ev_wadaiko.mp3", 0.5f);
	tell(purchased, itemType_, itemId_);
	onClose();
}

void PurchaseSomeItemDialog::onClose()
{
	close(closed);
}

void PurchaseSomeItemDialog::eventFromView(std::string_view event, const Data& data)
{
	// Bars with two and with three buttons report under different events; both lead to the same
	// handler.
	static const Heard<PurchaseSomeItemDialog> events[] = {
		{CommonFooterButtons2::pressed, &PurchaseSomeItemDialog::onFooter},
		{CommonFooterButtons3::pressed, &PurchaseSomeItemDialog::onFooter},
	};
	hear(*this, events, event, data);
}

void PurchaseSomeItemDialog::onFooter(std::string_view key)
{
	// The keys must match those given to the footer in init. "exec" only opens the question;
	// paying waits for its yes.
	static const Heard<PurchaseSomeItemDialog> buttons[] = {
		{"exec", &PurchaseSomeItemDialog::onFixConfirm},
		{"digit", &PurchaseSomeItemDialog::onDigit},
		{"back", &PurchaseSomeItemDialog::onClose},
	};
	hear(*this, buttons, key, {});
}
