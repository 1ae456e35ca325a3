#include "SimpleDialogView.h"

#include "Children.h"
#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "VantoSoundManager.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
constexpr int backdropTag = 10000;
constexpr int bodyTag = 10001;
constexpr int closeTag = 10002;
constexpr Colour warning = {255, 128, 128};
}

Ref<SimpleDialogView> SimpleDialogView::createSimpleDialog(int height, int posY, VantoCallBack* owner)
{
	return create<SimpleDialogView>(Params{{"height", height}, {"posY", posY}}, owner);
}

bool SimpleDialogView::init(const Params& params, VantoCallBack* owner)
{
	setOwner(owner);
	const float height = valueOf(params, "height").real();
	const float posY = valueOf(params, "posY").real();
	const float top = posY + height / 2;

	add(GameViewUtil::createFadeMaskLayer(black, 60), 0, backdropTag)->setVisible(false);
	constexpr Vec2 leftMiddle = {0, 0.5f};
	addChildren(*this, {
						   {.picture = "Images/util/simple_white_poly.png",
							   .size = {320, height},
							   .centre = {{160, posY}},
							   .colour = black,
							   .opacity = 220,
							   .tag = bodyTag},
						   {.picture = "Images/window/simple_dialog_line.png",
							   .size = {320, 10},
							   .origin = {{0, posY - height / 2}},
							   .anchor = leftMiddle},
						   {.picture = "Images/window/simple_dialog_line_bt1.png",
							   .size = {320, 50},
							   .origin = {{0, top}},
							   .anchor = leftMiddle},
					   });
	const auto button = CommonJewelButton::createCommonJewelButtonWithButtonName(
		44, "back", [this](Button&) { onCloseSimpleDialogView(); }, 0);
	ViewHelper::setCenter(add(button, 0, closeTag), 300, top);
	button->tweakButtonHitArea({2, 2}, {0, 0});
	appear();
	return true;
}

void SimpleDialogView::onCloseSimpleDialogView()
{
	if(closing())
		return;
	VantoSoundManager::sharedManager().playCommandButtonSound();
	close(closed, dialogKind, Tell::AfterFade);
}

void SimpleDialogView::setBgLayerColor(Colour colour, int opacity)
{
	Node* backdrop = child(backdropTag);
	backdrop->setVisible(true);
	backdrop->setColour(colour);
	backdrop->setOpacity(opacity);
}

void SimpleDialogCalc::createSimpleDialogWithText(
	VantoCallBack* owner, Node* parent, std::string_view text, int fontSize, int height, int zOrder)
{
	const int centre = static_cast<int>(VantoUtil::getDialogCenter());
	SimpleDialogView* dialog = parent->add(SimpleDialogView::createSimpleDialog(height, centre, owner), zOrder);
	dialog->setBgLayerColor(black, 200);
	putChild(*dialog, {.text = text,
						  .fontSize = static_cast<float>(fontSize),
						  .align = Align::Centre,
						  .centre = {{160, static_cast<float>(centre)}}});
}

void SimpleDialogCalc::createNotEnoughStaminaDialog(SimpleDialogView* dialog, int posY, int amount)
{
	const float y = static_cast<float>(posY);
	const std::string need = "この話を見るには\n霊力が" + std::to_string(amount) + "必要になります。";
	addChildren(*dialog, {
							 {.text = "霊力が足りません。",
								 .font = "app_fonts/mincho_font.fnt",
								 .fontScale = 0.7f,
								 .centre = {{160, y + 30}}},
							 {.text = need, .fontSize = 17, .centre = {{160, y - 30}}, .colour = warning},
						 });
}

void SimpleDialogCalc::createNotEnoughPurchaseItemDialog(SimpleDialogView* dialog, int posY, bool isEarthOrb)
{
	const float y = static_cast<float>(posY);
	dialog->setBgLayerColor(black, 200);
	addChildren(*dialog, {
							 {.text = isEarthOrb ? "地の玉が足りません。" : "虹の玉が足りません。",
								 .fontSize = 18,
								 .origin = {{85, y + 20}},
								 .anchor = {{0, 0.5f}}},
							 {.text = isEarthOrb ? "※地の玉は「物語」を進めるか、\n本丸で奉納を行うと取得できます。"
												 : "※虹の玉は「錬成」の\n「虹玉」から取得が可能です。",
								 .fontSize = 16,
								 .centre = {{160, y - 15}},
								 .colour = warning},
						 });
}

void SimpleDialogCalc::createItemDetailInfo(SimpleDialogView* dialog, int, int)
{
	dialog->setBgLayerColor(black, 128);
}
