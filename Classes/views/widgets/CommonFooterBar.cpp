#include "CommonFooterBar.h"

#include "AutoFadeSpriteView.h"
#include "Children.h"
#include "CommonJewelButton.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int currentIconTag = 20000;
constexpr Colour lacquer = {56, 13, 11};
constexpr std::string_view glowPicture = "Images/common/jewel_button_eft.png";

std::string nameOf(const Params& params, int number)
{
	return valueOf(params, "bt" + std::to_string(number) + "Name").text();
}
}

void CommonFooterBar::build(
	const Kind& kind, const Params& params, VantoCallBack* owner, std::string_view picture, int height, bool flipped)
{
	kind_ = kind;
	owner_ = owner;
	const float h = static_cast<float>(height);
	ViewHelper::setContentSize(this, 320, h);
	if(valueOf(params, "disableBg").isNothing())
	{
		const float backdrop = static_cast<float>(height - kind.backdropBelow + kind.backdropExtra);
		putChild(*this, {.picture = "Images/util/simple_white_poly.png",
							.size = {320, backdrop},
							.origin = {{0, backdrop}},
							.colour = lacquer});
	}
	putChild(*this, {.picture = picture, .size = {320, 90}, .origin = {{0, h}}, .flippedX = flipped});
	ViewHelper::setOrigin(this, 0, h);
}

void CommonFooterBar::addButton(const Place& place, std::string_view name)
{
	places_.push_back(place);
	const int number = buttonCount();
	const int tag = kind_.firstTag + number - 1;
	const auto onPress = [this, number](Button&) { onButton(number); };
	const float size = static_cast<float>(place.size);
	if(kind_.hasPictures)
	{
		const auto button = ViewHelper::createImageButtonAsSingleWithTag(
			name, onPress, number, {size, size}, !name.starts_with("Images"));
		ViewHelper::setButtonCenter(add(button, 0, tag), place.centre.x, place.centre.y);
	}
	else
	{
		const auto button = CommonJewelButton::createCommonJewelButtonWithButtonName(place.size, name, onPress, number);
		if(kind_.hasPlainWords)
			button->reDrawAllByButtonName(name);
		ViewHelper::setCenter(add(button, 0, tag), place.centre.x, place.centre.y);
	}
}

void CommonFooterBar::addButtons(std::span<const Place> places, const Params& params)
{
	for(const Place& place : places)
		addButton(place, nameOf(params, buttonCount() + 1));
}

void CommonFooterBar::onButton(int number)
{
	currentButton_ = number;
	tellOwner(owner_, this, kind_.event, buttonCount() > 1 ? Data(number) : Data());
	// The last one leaves the tabs; the marker stays where it was.
	if(hasCurrentIcon_ && number != buttonCount())
		reDrawCurrentIcon();
}

Node* CommonFooterBar::getButton(int number) const
{
	return child(kind_.firstTag + number - 1);
}

void CommonFooterBar::setButtonEnabled(int number, bool enabled)
{
	if(Node* button = getButton(number))
		button->setEnabled(enabled);
}

void CommonFooterBar::enableButtons(bool enabled)
{
	for(int number = 1; number <= buttonCount(); ++number)
		if(!disabled_[number])
			setButtonEnabled(number, enabled);
}

void CommonFooterBar::disableSingleButton(int number, bool grey)
{
	disabled_[number] = true;
	setButtonEnabled(number, false);
	if(Node* button = getButton(number); button && grey)
		button->setColour({80, 80, 80});
}

void CommonFooterBar::enableSingleButton(int number)
{
	disabled_[number] = false;
	setButtonEnabled(number, true);
	if(Node* button = getButton(number))
		button->setColour(white);
}

void CommonFooterBar::drawActiveEffect(int number, Colour colour)
{
	const Place& place = places_[static_cast<size_t>(std::clamp(number, 1, buttonCount())) - 1];
	const float size = static_cast<float>(place.glowSize);
	const auto glow = AutoFadeSpriteView::createWithFilePath(glowPicture);
	ViewHelper::setScale(glow.get(), size, size);
	ViewHelper::setCenter(glow.get(), place.centre.x, place.centre.y);
	glow->setColour(kind_.hasPictures ? Colour{255, 128, 128} : colour);
	const Vec2 grown = glow->scale() * kind_.glowScale;
	glow->initForDraw(
		nullptr, 0, 0, 0.2f, 0.2f, kind_.glowFadeOut, action::scaleTo(kind_.glowSeconds, grown.x, grown.y));
	add(glow);
}

void CommonFooterBar::addCurrentIcon()
{
	hasCurrentIcon_ = true;
	putChild(*this, {.picture = glowPicture, .size = {80, 80}, .centre = {{0, 0}}, .tag = currentIconTag});
	reDrawCurrentIcon();
}

void CommonFooterBar::reDrawCurrentIcon()
{
	Node* icon = child(currentIconTag);
	if(!icon || places_.empty())
		return;
	const Place& place = places_[static_cast<size_t>(std::clamp(currentButton_, 1, buttonCount())) - 1];
	const float size = static_cast<float>(std::min(place.size, place.glowSize));
	ViewHelper::setScale(icon, size, size);
	ViewHelper::setCenter(icon, place.centre.x, place.centre.y);
}

void CommonFooterBar::setCurrentIconColor(Colour colour)
{
	if(Node* icon = child(currentIconTag))
		icon->setColour(colour);
}

void CommonFooterBar::changeButtonImage(int number, std::string_view path)
{
	ViewHelper::changeSingleCCMenuButtonImage(dynamic_cast<Menu*>(getButton(number)), path);
}

bool CommonFooterButton1::init(const Params& params, VantoCallBack* owner)
{
	const int height = valueOf(params, "height").number();
	const bool isSmall = !valueOf(params, "isSmall").isNothing();
	build({.event = pressed, .hasPlainWords = true}, params, owner,
		isSmall ? "Images/common/footer/common_footer_bt1_s.png" : "Images/common/footer/common_footer_bt1.png",
		height);
	const float y = static_cast<float>(height - 45);
	addButton(isSmall ? Place{65, {270, y}} : Place{80, {277, y}}, valueOf(params, "buttonName").text());
	return true;
}

bool CommonFooterButtons2::init(const Params& params, VantoCallBack* owner)
{
	const Data& heightValue = valueOf(params, "height");
	const int height = heightValue.isNothing() ? 90 : heightValue.number();
	height_ = static_cast<float>(height);
	const bool isEven = valueOf(params, "bgType").number() == 1;
	const bool isFlipped = !valueOf(params, "isFlip").isNothing();
	build({.event = pressed, .firstTag = 10001}, params, owner,
		isEven ? "Images/common/footer/common_footer_bt2_2.png" : "Images/common/footer/common_footer_bt2.png", height,
		isFlipped);

	const float y = height_ - 44;
	const std::array<Place, 2> places = isEven      ? std::array<Place, 2>{{{80, {46, y + 1}}, {80, {273, y + 0.5f}}}}
										: isFlipped ? std::array<Place, 2>{{{64, {49, y - 1}}, {80, {273, y - 1}}}}
													: std::array<Place, 2>{{{80, {46, y - 1}}, {64, {270, y - 1}}}};
	addButtons(places, params);
	return true;
}

void CommonFooterButtons2::enableSingleButton(bool enabled, int index)
{
	setButtonEnabled(index + 1, enabled);
	if(Node* button = getButton(index + 1))
		button->setColour(enabled ? white : Colour{128, 128, 128});
}

void CommonFooterButtons2::addSmallCenterButton(std::string_view key)
{
	putChild(*this,
		{.picture = "Images/common/common_red_paper_ball.png", .size = {60, 60}, .centre = {{160, height_ - 50}}});
	addButton({63, {159, height_ - 52}}, key);
}

bool CommonFooterButtons3::init(const Params& params, VantoCallBack* owner)
{
	const int height = valueOf(params, "height").number();
	build({.event = pressed, .backdropBelow = 43}, params, owner, "Images/common/footer/common_footer_bt3.png", height);
	const float y = static_cast<float>(height - 43);
	const std::array<Place, 3> places = {{{80, {46, y}}, {66, {156, y}, 70}, {80, {273, y - 1}, 66}}};
	addButtons(places, params);
	return true;
}

CommonFooterBar::Kind CommonFooterBar::tabs(std::string_view event)
{
	return {.event = event,
		.backdropBelow = 43,
		.backdropExtra = 5,
		.hasPictures = true,
		.glowScale = 0.5f,
		.glowSeconds = 0.6f,
		.glowFadeOut = 0.2f};
}

bool CommonFooterButtons4::init(const Params& params, VantoCallBack* owner)
{
	const int height = valueOf(params, "height").number();
	build(tabs(pressed), params, owner, "Images/common/footer/common_footer_bt4_3.png", height);
	const float y = static_cast<float>(height - 43);
	addButtons(
		std::array<Place, 4>{{{81, {40.5f, y + 3}}, {80, {122, y - 10}}, {80, {203, y + 2}}, {66, {282.5f, y}, 66}}},
		params);
	return true;
}

bool CommonFooterButtons5::init(const Params& params, VantoCallBack* owner)
{
	const int height = valueOf(params, "height").number();
	build(tabs(pressed), params, owner, "Images/common/footer/common_tbl_footer_bt5.png", height);
	const float m = static_cast<float>(height) / 2;
	addButtons(std::array<Place, 5>{{{48, {22.5f, m - 10}}, {48, {67, m - 18}}, {48, {111.5f, m - 10}},
				   {48, {156, m - 18}}, {72, {288, m - 4}}}},
		params);
	return true;
}
