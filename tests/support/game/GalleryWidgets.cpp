/*
 * Gallery pages that show small widgets in many states next to each other. A page usually creates
 * a widget, hands it to put with the size of its cell and a caption, and then sets value or state
 * through the pointer it gets back; breakRow parts the groups. ItemRow and ItemList form a sample
 * list shared by two pages: the list supplies ids and makes rows, and a row fills itself from an
 * id. Much of the content comes from the tables of the shared managers, so the pages grow with
 * them. The gauges page also changes the player's money.
 */
#include "AnimationGaugeView.h"
#include "CommonBuffDebuffIcon.h"
#include "CommonFooterBar.h"
#include "CommonIcon.h"
#include "CommonJewelButton.h"
#include "CommonKtAttrIcon.h"
#include "CommonMoneyWindow.h"
#include "CommonTableView.h"
#include "CommonTapButton.h"
#include "FoodItemIcon.h"
#include "FullCharaView.h"
#include "GachaItemIcon.h"
#include "GachaManager.h"
#include "Gallery.h"
#include "GofuIconView.h"
#include "HomeBgObjects.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "MagicLineView.h"
#include "MagicRingButtonView.h"
#include "MoneyIcon.h"
#include "MowaMowaEftButton.h"
#include "MowaMowaFont.h"
#include "MtgItemIcon.h"
#include "QuestPlaceNamePlate.h"
#include "RichJewelButtonView.h"
#include "SimpleFlashEffectView.h"
#include "SimpleGaugeView_Left.h"
#include "SmokePageButton.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

#include <array>

namespace {
std::string words(int number)
{
	return std::to_string(number);
}

void icons(Gallery& page, int)
{
	// Metal is taken as the highest type: the loop includes it, and a type numbered above it would
	// not appear here.
	for(int type = 0; type <= CommonIcon::Metal; ++type)
		page.put(create<CommonIcon>({.drawSize = 30, .iconType = type}), {30, 30}, words(type));
	page.breakRow();
	page.put(create<MoneyIcon>({.drawSize = 40}), {40, 40}, "MoneyIcon");
	for(int element = 0; element <= 5; ++element)
	{
		GofuIconView* charm = page.put(create<GofuIconView>(40), {40, 76}, words(element));
		charm->reDrawIconAttr(element);
		// Only the last charm, element 5, gets the effect, after its icon has been drawn.
		if(element == 5)
			charm->addEft();
	}
	page.breakRow();
	// The first 30 items in the order of the table. The loop still runs to the end, but from the
	// 31st on nothing is put.
	int shown = 0;
	for(const auto& [id, item] : ItemManager::sharedManager().itemTable())
		if(++shown <= 30)
			page.put(create<MtgItemIcon>(34), {34, 34}, item.name)->reDrawIcon(id);
	page.put(create<MtgItemIcon>(34), {34, 34}, "unknown")->reDrawAsUnKnown();
}

void items(Gallery& page, int)
{
	for(const auto& [id, item] : ItemManager::sharedManager().itemTable())
		page.put(create<MtgItemIcon>(34), {34, 34})->reDrawIcon(id);
}

void foods(Gallery& page, int)
{
	for(const auto& [id, food] : YoikuManager::sharedManager().foods())
		page.put(create<FoodItemIcon>(44), {44, 44}, food.foodName)->reDrawIcon(id);
}

void memories(Gallery& page, int number)
{
	// 24 memories to a page: number 2 shows the 25th to the 48th. The count goes up in the first
	// half of the condition, which is evaluated for every row, so the two halves must not change
	// places. A number past the end gives an empty page.
	int shown = 0;
	for(const auto& [id, memory] : GachaManager::sharedManager().objectTable())
		if(++shown > (number - 1) * 24 && shown <= number * 24)
			page.put(create<GachaItemIcon>(60), {99, 66})->reDrawIcon(id);
}

void attributes(Gallery& page, int targetKind)
{
	for(int id = 1; id < 100; ++id)
	{
		const KT_ATTR_MASTER& master = KotodamaManager::sharedManager().getKtAttrMasterData(id);
		// A record with attrId 0 stands for an id that is not in use.
		if(!master.attrId)
			continue;
		// Those are written as a factor.
		constexpr int percent = 3;
		// Made-up values that differ from icon to icon: id 7 gets 127 as a factor, otherwise 2,
		// and even ids get 1. The third value of the triple below runs from 1 to 11 and starts
		// over, so id 7 has 8 there and id 11 has 1.
		const int value = master.valueKind == percent ? 120 + id : 1 + id % 2;
		CommonKtAttrIcon* icon = page.put(create<CommonKtAttrIcon>(35), {42, 42}, words(id));
		icon->addBgRect();
		icon->isShowText = true;
		icon->reDrawKtAttrIcon({id, value, 1 + id % 11}, targetKind);
	}
	CommonKtAttrIcon* unknown = page.put(create<CommonKtAttrIcon>(35), {42, 42}, "unknown");
	unknown->addBgRect();
	unknown->reDrawIconAsUnknown();
}

void buffs(Gallery& page, int)
{
	for(int kind = 0; kind <= 15; ++kind)
	{
		CommonBuffDebuffIcon* icon = page.put(create<CommonBuffDebuffIcon>(35), {40, 40}, words(kind));
		icon->reDrawIcon(kind);
		// Kinds 0 to 6 are shown as positive, 7 to 15 as negative.
		icon->setPositiveState(kind <= 6);
	}
	page.breakRow();
	// What an attack hits, by its kind.
	for(int kind = 0; kind <= 10; ++kind)
	{
		CommonKtAttrIcon* icon = page.put(create<CommonKtAttrIcon>(50), {60, 60}, words(kind));
		icon->addBgRect();
		// Attribute and value stay the same throughout, so that any difference between these icons
		// comes from the kind of target.
		icon->reDrawKtAttrIcon({1, 120, 0}, kind);
	}
}

// One string, split at the blanks. The literals are joined without anything between them, so each
// line but the last must end in a blank; otherwise "revoice" and "imemory" would become one name.
constexpr std::string_view buttonKeys =
	"back redback quit select exec chakasu food gctype confirm gofup gofuall digit chkt switch chcombo conftag revoice "
	"imemory foodlv agree detail deck chap kt equip read readp hint retry close learn continue zenpen tyuhen kouhen "
	"leave memo i_item i_mtg i_memory loseback i_confi btreborn sozaiget fc_water fc_fire fc_earth fc_trap fc_wood "
	"ad_movie nijip dailybonus chaki yoiku harupower kaichiku rensei change reiro ritsuinst ch_wl pt1 pt2 pt3 pt4";

void buttons(Gallery& page, int number)
{
	// Number 1 packs the buttons closely, 44 wide and without captions; any other number shows
	// them at 80 with their names.
	const float size = number == 1 ? 44 : 80;
	for(const std::string& key : VantoUtil::splitString(buttonKeys, " "))
		page.put(create<CommonJewelButton>({.size = static_cast<int>(size), .name = key}), {size, size},
			number == 1 ? "" : key);
}

// The same button at rest, pressed, switched off as footers show it.
void states(Gallery& page, int)
{
	for(const std::string_view key : {"back", "exec", "gofuall", "chkt"})
	{
		// Makes a new button at each call, since a state set on one would stay with it. It is
		// called only within this turn of the loop, where the key it refers to is still there.
		const auto make = [&](std::string_view caption) {
			return page.put(create<CommonJewelButton>({.size = 70, .name = key}), {70, 70}, caption);
		};
		make("at rest");
		// The part that can be pressed is the child with tag 1 inside the jewel button.
		Button* item = make("pressed")->child<Button>(1);
		item->selected();
		CommonJewelButton* off = make("off, greyed");
		// Switching off and greying are separate calls, and both are needed for this look.
		off->enableButton(false);
		off->setColour({80, 80, 80});
		page.breakRow();
	}
	for(const bool active : {false, true})
	{
		const auto picture = create<Sprite>("Images/common/jewel_button_add.png");
		// A bare Button, with neither a second picture nor an action, to show what selected does
		// on its own.
		Button* item =
			page.put(create<Button>(picture, Ref<Sprite>(), nullptr), {60, 60}, active ? "pressed" : "at rest");
		ViewHelper::setScale(item, 60, 60);
		if(active)
			item->selected();
	}
}

void livelyButtons(Gallery& page, int)
{
	for(int kind = 1; kind <= 3; ++kind)
	{
		page.put(create<MowaMowaEftButton>({.kind = kind}, &page), {100, 130}, "MowaMowaEftButton");
	}
	page.put(create<RichJewelButtonView>({.buttonSize = 60, .buttonName = "redback", .speed = 2}, &page), {80, 80},
		"RichJewelButtonView");
	for(const int ring : {0, 1})
		page.put(create<MagicRingButtonView>({.buttonSize = 60, .buttonName = "equip", .ringType = ring}, &page),
			{80, 80}, "MagicRingButtonView");
	for(const bool forward : {false, true})
	{
		SmokePageButton* button = page.put(create<SmokePageButton>({.isForward = forward}, &page), {60, 70});
		// The place is known only once put has assigned it, so it is read back, converted and set
		// again before the idle animation starts.
		button->setPos(ViewHelper::getDownScalePos(button->position().x, button->position().y));
		button->startIdleAnim();
	}
	for(const float factor : {1.0f, 1.8f, 2.0f})
	{
		CommonTapButton* tap = page.put(create<CommonTapButton>(factor), {60, 60}, "CommonTapButton");
		tap->setBasicParam();
		tap->startIdleAnim();
	}
	page.breakRow();
	for(const std::string_view name : {"山", "本屋", "図書館", "神社/裏山", "古い/商店街", "大江山の/奥の院"})
		page.put(create<QuestPlaceNamePlate>(name), {35, 74});
}

void footers(Gallery& page, int)
{
	// A template, so that the caller gets back a pointer to the bar's own type and can go on to
	// call its methods.
	const auto put = [&]<class Bar>(const Ref<Bar>& bar, std::string_view caption) {
		return page.put(bar, {320, 90}, caption);
	};
	put(create<CommonFooterButton1>({.buttons = {"back"}}, &page), "1");
	CommonFooterBar* two = put(create<CommonFooterButtons2>({.buttons = {"exec", "back"}}, &page), "2, the first off");
	// Buttons are counted from 1, so this is "exec".
	two->disableSingleButton(1, true);
	put(create<CommonFooterButtons3>({.buttons = {"exec", "digit", "back"}}, &page), "3");
	// Builds the options for a bar of equal tabs: tabs(4) holds the same picture path four times,
	// where the bars above are given button names.
	const auto tabs = [](size_t count) {
		return CommonFooterBar::Options{
			.buttons = std::vector<std::string>(count, "Images/common/jewel_button_add.png")};
	};
	put(create<CommonFooterButtons4>(tabs(4), &page), "4, the first chosen")->addCurrentIcon();
	put(create<CommonFooterButtons5>(tabs(5), &page), "5, the first chosen")->addCurrentIcon();
}

void gauges(Gallery& page, int)
{
	const AnimationGaugeView::Options bar = {.frameSize = {140, 16},
		.gaugeSize = {134, 10},
		.texSize = {300, 20},
		.gaugeImageName = "Images/common/gauge/common_gauge.png",
		.gaugePosAdd = {3, 3},
		.frameImageName = "Images/common/gauge/common_gauge_frame.png"};
	// From 0 and 33 the gauge grows to 50, from 100 it shrinks, so both directions can be seen.
	// initGauge sets the starting value before updateGaugeVal gives the new one.
	for(const int value : {0, 33, 100})
	{
		AnimationGaugeView* gauge = page.put(create<AnimationGaugeView>(bar), {150, 20}, words(value) + " → 50");
		gauge->createLabel(AnimationGaugeView::LabelAlways, "app_fonts/mincho_frame_bold_font.fnt", 0.5f);
		gauge->initGauge(value, 100);
		gauge->updateGaugeVal(50);
	}
	SimpleGaugeView_Left* simple = page.put(create<SimpleGaugeView_Left>(Size{140, 14}), {150, 20}, "simple, 70");
	simple->setGaugeColor({120, 220, 120});
	simple->updateGauge(70, 100, true, 0.5f);
	page.breakRow(10);
	for(const int money : {7, 123, 4567, 12345, 678901, 99999999})
	{
		// All windows show the same purse, so the amount is set before its window is made, and
		// updating is switched off before the next turn changes it. Afterwards the purse holds the
		// last amount, 99999999.
		VantoGameData::setGameMoney(money);
		CommonMoneyWindow* window = page.put(create<CommonMoneyWindow>(), {150, 70}, words(money));
		window->initPos(ViewHelper::getDownScalePos(window->position().x, window->position().y));
		window->setUpdating(false);
	}
	page.breakRow();
	page.put(create<MagicLineView>({}), {320, 30}, "MagicLineView")->execAutoLoop();
}

void letters(Gallery& page, int)
{
	MowaMowaFont* text = page.put(create<MowaMowaFont>({.str = "霊力のゆらぎ",
									  .fontName = "app_fonts/mincho_font.fnt",
									  .fontSize = 0.7f,
									  .color = {255, 220, 160}}),
		{160, 60}, "MowaMowaFont");
	text->startAnim(0, 0.2f);
}

// A list of fifty rows with a picture, a long name and a button each.
class ItemRow : public CommonTableView_Parts
{
public:
	// Builds the fixed parts of a row once; what depends on the item is filled in by reDrawObj,
	// which finds the label by tag 1 and the icon by tag 2. Change a tag in both places.
	bool init() override
	{
		size = {320, 60};
		ViewHelper::setContentSize(this, size.width, size.height);
		put({
			{.picture = "Images/util/simple_white_alpha_poly.png",
				.size = {312, 56},
				.centre = {160, 30},
				.colour = {40, 20, 50}},
			{.fontSize = 16, .origin = {60, 40}, .tag = 1},
		});
		put({
			{.view = create<MtgItemIcon>(44), .centre = {32, 30}, .tag = 2},
			{.view = create<CommonJewelButton>({.size = 50, .name = "select", .onPress = [this] { onButton(); }}),
				.centre = {285, 30}},
		});
		return true;
	}
	void reDrawObj(int id) override
	{
		CommonTableView_Parts::reDrawObj(id);
		const auto& table = ItemManager::sharedManager().itemTable();
		auto item = table.begin();
		// Ids beyond the table start again from its beginning: with 30 items, id 50 leaves 20 and
		// shows the 21st. The remainder needs a table with at least one item.
		std::advance(item, id % static_cast<int>(std::distance(table.begin(), table.end())));
		child<Label>(1)->setText(words(id) + "  " + item->second.name);
		child<MtgItemIcon>(2)->reDrawIcon(item->first);
	}
};

class ItemList : public CommonTableView
{
public:
	void calcData() override
	{
		// Fifty ids, counting down, so the first row reads 50. They are only numbers; reDrawObj
		// turns them into items.
		for(int id = 50; id > 0; --id)
			objIds.push_back(id);
	}
	Ref<CommonTableView_Parts> createTableView_Parts() override { return create<ItemRow>(this); }
};

void table(Gallery& page, int)
{
	ItemList* list = page.add(create<ItemList>(&page));
	list->addFooter({"back"});
}

// Much at once: a portrait that blinks and speaks, a list that scrolls up and down, and an effect without end.
void busy(Gallery& page, int)
{
	ItemList* list = page.add(create<ItemList>(&page));
	// Offset and speed live on inside the callback from frame to frame, hence mutable. In frame
	// 358 the offset reaches 2506 and the speed turns to -7; the next frame is at 2499, within
	// bounds again, so it doesn't turn twice. At the other end it turns at -7.
	page.everyFrame([list, offset = 0.0f, speed = 7.0f]() mutable {
		offset += speed;
		if(offset < 0 || offset > 2500)
			speed = -speed;
		list->setContentOffsetY(-offset);
	});
	FullCharaView* portrait = page.add(create<FullCharaView>({.charaId = 1, .sizeCoef = 0.5f, .autoBlink = true}));
	ViewHelper::setCenter(portrait, 160, 240);
	portrait->execSpeak(100000, 0, 0.1f);
	SimpleFlashEffectView* effect =
		page.add(create<SimpleFlashEffectView>({.filePath = "common/bt_huge_particle/bt_huge_particle.sam"}));
	ViewHelper::setCenter(effect, 160, 240);
	// The mode is chosen before playing starts; Repeat is what keeps the effect going.
	effect->loopMode = SimpleFlashEffectView::Repeat;
	effect->playDefault(0);
}

// What could stand in the garden, too.
void garden(Gallery& page, int)
{
	constexpr Size gateSize = {140, 250};
	constexpr Size birdSize = {16, 16};
	page.hold("Images/home/home_bg_image_present.plist");
	// Gate and bird take their size through init, so they are made by hand and initialised before
	// put, unlike the widgets that come from create.
	const Ref<Home_Bg_LeaveGate> gate(new Home_Bg_LeaveGate);
	gate->init(gateSize);
	page.put(gate, gateSize, "gate");
	const Ref<Home_Bg_Bird> bird(new Home_Bg_Bird);
	bird->init(birdSize);
	page.put(bird, birdSize, "bird");
}

constexpr std::array pages = {GalleryPage{"icons", icons}, GalleryPage{"items", items}, GalleryPage{"foods", foods},
	GalleryPage{"memories", memories}, GalleryPage{"attributes", attributes}, GalleryPage{"buffs", buffs},
	GalleryPage{"buttons", buttons}, GalleryPage{"states", states}, GalleryPage{"lively", livelyButtons},
	GalleryPage{"footers", footers}, GalleryPage{"gauges", gauges}, GalleryPage{"letters", letters},
	GalleryPage{"table", table}, GalleryPage{"busy", busy}, GalleryPage{"garden", garden}};
}

std::span<const GalleryPage> galleryWidgets()
{
	return pages;
}
