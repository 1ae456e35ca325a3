/*
 * Opens the game's dialogs on gallery sheets, with the number as a layout, a type or a position in
 * a table. Most dialogs get the page as the receiver of their events and so lead nowhere further.
 * The settings are the exception: a small layer stands between, takes the list's events and passes
 * them on to ConfigActions.
 */
#include "CommonItemDetailView.h"
#include "CommonKtDetailView.h"
#include "ConfigActions.h"
#include "ConfigListView.h"
#include "Config_RouletteDificulty.h"
#include "DailyBonusDialogView.h"
#include "Gallery.h"
#include "GameRecoverView.h"
#include "KotodamaManager.h"
#include "NameInputView.h"
#include "PurchaseSomeItemDialog.h"
#include "ReviewDialogView.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "SimpleInputDialog.h"

#include <array>

namespace {
int centre()
{
	return static_cast<int>(ScreenPlaces::getDialogCenter());
}

// 1 and 2 a short and a long message, then the ready-made ones.
void message(Gallery& page, int number)
{
	// The helper makes its window itself, so the function ends here. Only 1 gives the short text
	// and the height of 100; lower numbers get the long one, like 2.
	if(number <= 2)
		return SimpleDialogCalc::createSimpleDialogWithText(&page, &page,
			number == 1 ? "保存しました。"
						: "この話を見るには\nまず「物語」を進めて、\n新しい仲間に出会う必要があります。",
			18, number == 1 ? 100 : 160, 1);
	// From 3 on an empty window is made here and filled by a helper. 3 is the lack of stamina; 4
	// and above share a helper, whose last argument is true for 4 alone.
	SimpleDialogView* dialog = page.add(create<SimpleDialogView>({.height = 140, .posY = centre()}, &page));
	if(number == 3)
		SimpleDialogCalc::createNotEnoughStaminaDialog(dialog, centre(), 100);
	else
		SimpleDialogCalc::createNotEnoughPurchaseItemDialog(dialog, centre(), number == 4);
}

// 1 the usual layout, 2 the upper one, 3 with a title.
void question(Gallery& page, int number)
{
	SimpleDialogYesNoView* dialog = page.add(create<SimpleDialogYesNoView>(
		{.height = 150, .posY = centre(), .bgOpacity = 128, .isUpperButton = number == 2}, &page));
	if(number == 3)
	{
		// The title's window goes in before its label.
		dialog->addTitleWindow();
		dialog->addTitleWindowLabel("確認");
	}
	// Centred on the same height as the dialog's posY, so that the text follows if the centre
	// moves.
	dialog->put({.text = "虹の珠を10個消費して、\n「大江山の古い茶釜」を\n補充しますか？",
		.fontSize = 18,
		.align = Align::Centre,
		.centre = {160, centre()}});
}

void review(Gallery& page, int)
{
	page.add(create<ReviewDialogView>(&page));
}

// By the type; above 10 as something just obtained.
void item(Gallery& page, int number)
{
	// The last digit is the type. 3 is type 3 with a stock of 5, and 13 is the same type as just
	// obtained, with -1 for the stock. 10 itself is not above 10, so it is type 0 in the plain
	// view.
	const bool obtained = number > 10;
	page.add(create<CommonItemDetailView>(
		{.objId = 1, .itemType = number % 10, .viewMode = obtained ? 1 : 0, .stock = obtained ? -1 : 5}, &page));
}

void refill(Gallery& page, int itemType)
{
	page.add(create<PurchaseSomeItemDialog>({.itemType = itemType, .itemId = 1}, &page));
}

void daily(Gallery& page, int)
{
	page.add(create<DailyBonusDialogView>(&page));
}

// The cards of a table by their order.
void showCard(Gallery& page, const KotodamaManager::Cards& cards, int number, int drawMode)
{
	// The number is counted down, and the card at which it reaches 0 is shown: 3 gives the third
	// in the table's order, whatever its id. The loop runs on, but 0 isn't met again. A number
	// below 1 or beyond the table's end shows nothing.
	for(const auto& [id, card] : cards)
		if(--number == 0)
			page.add(create<CommonKtDetailView>({.ktId = id, .drawMode = drawMode}, &page))->onStart(0.2f);
}

void card(Gallery& page, int number)
{
	showCard(page, KotodamaManager::sharedManager().allKotodama(), number, CommonKtDetailView::Normal);
}

void cheer(Gallery& page, int number)
{
	showCard(page, KotodamaManager::sharedManager().cheeringKotodama(), number, CommonKtDetailView::Cheering);
}

void name(Gallery& page, int layout)
{
	page.add(create<NameInputView>({.layout = layout}, &page));
}

void input(Gallery& page, int)
{
	for(const std::string_view holder : {"引継ぎID", "パスワード"})
		page.put(create<SimpleInputDialog>({.maxLen = 10, .placeHolder = holder}), {320, 60});
}

// 1 sends the save, 2 fetches one.
void transfer(Gallery& page, int mode)
{
	page.add(create<GameRecoverView>({.mode = mode}, &page));
}

// The list with what it does.
class Settings : public AlphaLayer, public VantoCallBack
{
public:
	// The list gets this layer as its receiver, not the gallery page, so its presses arrive in
	// eventFromView below.
	bool init()
	{
		add(create<ConfigListView>(this));
		return true;
	}
	void eventFromView(std::string_view event, const Data& data) override
	{
		// Only a press is passed on, with the button's number from the data; other events are
		// dropped.
		if(ConfigListView::pressed == event)
			actions_.onConfigListButton(data.number());
	}

private:
	// Made together with the layer and so before init() adds the list, which means it is there for
	// the first press.
	ConfigActions actions_ = ConfigActions(*this);
};

void settings(Gallery& page, int)
{
	page.add(create<Settings>(&page));
}

void needle(Gallery& page, int)
{
	page.add(create<Config_RouletteDificulty>(&page));
}

constexpr std::array pages = {GalleryPage{"message", message}, GalleryPage{"question", question},
	GalleryPage{"review", review}, GalleryPage{"item", item}, GalleryPage{"refill", refill},
	GalleryPage{"daily", daily}, GalleryPage{"card", card}, GalleryPage{"cheer", cheer}, GalleryPage{"name", name},
	GalleryPage{"input", input}, GalleryPage{"transfer", transfer}, GalleryPage{"settings", settings},
	GalleryPage{"needle", needle}};
}

std::span<const GalleryPage> galleryDialogs()
{
	return pages;
}
