/*
 * Builds a message window with a single back button, and fills such windows with ready-made
 * contents. init sets up a hidden backdrop, the plate and the button, then adds the words and lets
 * the window appear. The backdrop becomes visible only through setBgLayerColor, which init calls
 * for a given opacity and helpers may call later. Closing goes through one guarded method, so
 * sound and event come once.
 */
#include "SimpleDialogView.h"

#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "VantoSoundManager.h"

#include <cmath>

namespace {
constexpr int backdropTag = 10000;
constexpr int bodyTag = 10001;
constexpr int closeTag = 10002;
constexpr Colour warning = {255, 128, 128};
}

bool SimpleDialogView::init(const Options& options)
{
	const float height = static_cast<float>(options.height);
	// A posY of 0 stands for the usual place, so a window can't be asked for at height 0 itself.
	const float posY = options.posY ? static_cast<float>(options.posY) : std::trunc(ScreenPlaces::getDialogCenter());
	const float top = posY + height / 2;

	onClosed = options.onClosed;
	// Added even when no darkening is wanted, because setBgLayerColor expects to find it. The
	// opacity of 60 is replaced as soon as that method shows it.
	add(GameViewUtil::createFadeMaskLayer(black, 60), 0, backdropTag)->setVisible(false);
	const auto button =
		create<CommonJewelButton>({.size = 44, .name = "back", .onPress = [this] { onCloseSimpleDialogView(); }});
	button->tweakButtonHitArea({2, 2}, {0, 0});
	constexpr Vec2 leftMiddle = {0, 0.5f};
	put({
		{.picture = "Images/util/simple_white_poly.png",
			.size = {320, height},
			.centre = {160, posY},
			.colour = black,
			.opacity = 220,
			.tag = bodyTag},
		{.picture = "Images/window/simple_dialog_line.png",
			.size = {320, 10},
			.origin = {0, posY - height / 2},
			.anchor = leftMiddle},
		{.picture = "Images/window/simple_dialog_line_bt1.png",
			.size = {320, 50},
			.origin = {0, top},
			.anchor = leftMiddle},
		{.view = button, .centre = {300, top}, .tag = closeTag},
	});
	if(options.bgOpacity)
		setBgLayerColor(black, options.bgOpacity);
	addWords(*this, posY, options.headline, options.lines);
	if(!options.title.empty())
		addWords(*this, posY, {}, {{options.title, 40, 20, {255, 255, 200}}});
	// The text makes room for a title: with posY 300 the title stands at 340 and the text at 290,
	// but without a title the text stands at 300.
	if(!options.text.empty())
		addWords(*this, posY, {},
			{{options.text, options.title.empty() ? 0.0f : -10.0f, options.fontSize, options.textColour}});
	appear({.seconds = fadeSeconds, .delay = options.delay});
	return true;
}

void SimpleDialogView::onCloseSimpleDialogView()
{
	// Presses during the fade do nothing.
	if(closing())
		return;
	VantoSoundManager::sharedManager().playCommandButtonSound();
	close({.tell = Tell::AfterFade}, closed);
}

void SimpleDialogView::setBgLayerColor(Colour colour, int opacity)
{
	Node* backdrop = child(backdropTag);
	backdrop->setVisible(true);
	backdrop->setColour(colour);
	backdrop->setOpacity(opacity);
}

// The owner is passed to create beside the options.
void SimpleDialogCalc::createSimpleDialogWithText(
	VantoCallBack* owner, Node* parent, std::string_view text, int fontSize, int height, int zOrder)
{
	parent->add(
		create<SimpleDialogView>(
			{.height = height, .text = text, .fontSize = static_cast<float>(fontSize), .bgOpacity = 200}, owner),
		zOrder);
}

void SimpleDialogCalc::createNotYetDialog(Node* parent, std::string_view title, std::string_view text, int zOrder)
{
	parent->add(create<SimpleDialogView>({.title = title, .text = text, .fontSize = 17, .bgOpacity = 128}), zOrder);
}

// Writes on a window that already exists. posY must be the middle that window was built with, or
// the words stand off its plate.
void SimpleDialogCalc::createNotEnoughStaminaDialog(SimpleDialogView* dialog, int posY, int amount)
{
	const float y = static_cast<float>(posY);
	const std::string need = "この話を見るには\n霊力が" + std::to_string(amount) + "必要になります。";
	dialog->put({
		{.text = "霊力が足りません。", .font = fonts::styled, .fontScale = 0.7f, .centre = {160, y + 30}},
		{.text = need, .fontSize = 17, .centre = {160, y - 30}, .colour = warning},
	});
}

void SimpleDialogCalc::createNotEnoughPurchaseItemDialog(SimpleDialogView* dialog, int posY, bool isEarthOrb)
{
	const float y = static_cast<float>(posY);
	// Darkens the screen whether or not the window was created with a bgOpacity, and replaces that
	// value if it was.
	dialog->setBgLayerColor(black, 200);
	dialog->put({
		{.text = isEarthOrb ? "地の玉が足りません。" : "虹の玉が足りません。",
			.fontSize = 18,
			.origin = {85, y + 20},
			.anchor = {0, 0.5f}},
		{.text = isEarthOrb ? "※地の玉は「物語」を進めるか、\n本丸で奉納を行うと取得できます。"
							: "※虹の玉は「錬成」の\n「虹玉」から取得が可能です。",
			.fontSize = 16,
			.centre = {160, y - 15},
			.colour = warning},
	});
}

// Adds no words, only the darkening; the caller supplies the contents.
void SimpleDialogCalc::createItemDetailInfo(SimpleDialogView* dialog)
{
	dialog->setBgLayerColor(black, 128);
}
