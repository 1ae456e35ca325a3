/*
 * A round button that shows how many speed-up items are in stock and tells its owner when it is
 * pressed. It uses nothing up itself. The number is read in updateCount, not in every frame, so
 * whoever changes the stock has to call that; update just lets the glow flare up from time to
 * time.
 */
#include "HomeHouchiFastButton.h"

#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "HomeFuncButtons.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr float size = 48;
constexpr Vec2 middle = {size / 2, size / 2};
constexpr Size sign = {0.8f * size, 0.8f * size};

// A stock of 3 gives "6star_kasoku_lv3.png", so a picture is needed for every number the stock can
// reach.
std::string pictureOf(int stock)
{
	return "6star_kasoku_lv" + std::to_string(stock) + ".png";
}
}

bool HomeHouchiFastButton::init()
{
	constexpr Vec2 signPlace = {25, 27};
	ViewHelper::setContentSize(this, size, size);
	const bool isFirstHome = VantoGameData::getCurrentWorldLine() == WorldLine::Kyoto;
	ViewHelper::setCenter(this, isFirstHome ? 290 : 170, isFirstHome ? 100 : 30);
	put({.frame = StaticEffects::getEftImagePath(5),
		.size = {1.6f * size, 1.6f * size},
		.centre = middle,
		.colour = {255, 255, 200}});
	button_ = put({.picture = "Images/common/common_jewel_bt_lblue.png",
		.size = {size, size},
		.centre = middle,
		.onPress = [this] { onButton(); }});
	put({.frame = "6star_kasoku_base.png", .size = sign, .centre = signPlace});
	// The first picture is a placeholder until updateCount puts the right one in.
	level_ = put<Sprite>({.frame = pictureOf(1), .size = sign, .centre = signPlace});
	put({.picture = "Images/common/jewel_button_eft.png",
		.size = {size, size},
		.centre = middle,
		.colour = {255, 255, 220}});
	glow_ = put({.frame = StaticEffects::getEftImagePath(6),
		.size = {1.1f * size, 1.1f * size},
		.centre = middle,
		.colour = {255, 200, 200},
		.opacity = 0});
	stock_ = put<Label>({.text = " ",
		.font = "app_fonts/mincho_sink_font.fnt",
		.fontScale = 0.9f,
		.centre = {24.5f, 28},
		.opacity = 200});
	// Comes after all parts are in, because it goes through the children and writes to level_ and
	// stock_.
	updateCount();
	setUpdating(true);
	return true;
}

void HomeHouchiFastButton::onButton()
{
	CommonEffectCreator::createCE_Touch(this, middle, {60, 60}, {255, 255, 220}, 0, 0);
	tell(HomeFuncButtons::pressed, HomeFuncButtons::SpeedUp);
}

void HomeHouchiFastButton::updateCount()
{
	// A stock below zero counts as none.
	const int stock = std::max(VantoGameData::getHouchiFastItemCount(), 0);
	for(const Ref<Node>& part : children())
		part->setVisible(stock > 0);
	// With no stock the parts are hidden and keep their last picture and number, so no picture for
	// level 0 is asked for.
	if(!stock)
		return;
	ViewHelper::reDrawImageForSpriteSheet(level_, pictureOf(stock));
	stock_->setText(std::to_string(stock));
}

void HomeHouchiFastButton::update()
{
	if(glint_.step())
		GameViewUtil::execLikeSmokeAnim(glow_, 2, Vec2{1, 1}, {1.4f, 1.4f});
}
