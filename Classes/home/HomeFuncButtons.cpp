/*
 * Builds one sign of the home: a button, a glow over it and, for offerings and the shop, a note.
 * init() picks the picture and the place by function and world line. A press is told to the
 * listener with the function, and a delayed one takes the same way. glow_ serves both the single
 * flash and the slow glow that repeats, so onButton() stops the repetition before it flashes.
 */
#include "HomeFuncButtons.h"

#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "HomeCalc.h"
#include "ScreenPlaces.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
constexpr Size size = {70, 50};
constexpr Vec2 middle = {size.width / 2, size.height / 2};
// In the sign's own coordinates: 71.4 is just past its width of 70, so the mark hangs over the
// right edge.
constexpr Vec2 newsPlace = {71.4f, 32.5f};

// In one of the three homes. Heights count from the line on which all is hung up.
struct Sign
{
	std::string_view picture;
	Vec2 place;
};
// Rows go by world line, columns by Function less 1, so the order of both must be kept.
constexpr std::array<std::array<Sign, HomeFuncButtons::count>, 3> signs = {{
	{{{"home_func_creation.png", {120, 30}}, {"home_func_info.png", {280, 136}}, {"home_func_hn.png", {240, -80}},
		{"home_func_items.png", {44, 136}}, {"home_func_gacha.png", {40, -65}}, {"home_func_kt.png", {85, -25}}}},
	{{{"home_func_creation_v2.png", {50, 60}}, {"home_func_info.png", {280, 136}}, {"home_func_hn.png", {270, -85}},
		{"home_func_shop_v2.png", {40, 110}}, {"home_func_gacha.png", {45, -34}}, {"home_func_kt.png", {40, 10}}}},
	{{{"home_func_creation_v3.png", {140, 55}}, {"home_func_info.png", {280, 136}}, {"home_func_hn.png", {270, -100}},
		{"home_func_shop_v3.png", {40, 80}}, {"home_func_gacha.png", {45, -20}}, {"home_func_kt.png", {45, 30}}}},
}};
constexpr std::array<std::string_view, 3> newsPictures = {
	"home_new_inst_icon.png", "home_new_inst_icon_v2.png", "home_new_inst_icon_v3.png"};
}

bool HomeFuncButtons::init(const Options& options)
{
	// Leave and SpeedUp lie beyond the table and become Kotodama, the last; 0 and below become
	// Creation.
	function_ = std::clamp<int>(options.funcType, Creation, count);
	const Sign& sign = VantoGameData::ofWorldLine(signs)[static_cast<size_t>(function_ - 1)];
	const bool hasCount = function_ == Offerings;
	ViewHelper::setContentSize(this, size.width, size.height);
	hangUp(sign.place);

	button_ = put({.frame = sign.picture, .size = size, .centre = middle, .onPress = [this] { onButton(); }});
	glow_ = put({.frame = "home_func_eft_rect.png",
		.size = {size.width, hasCount ? 65 : size.height},
		.centre = {middle.x, hasCount ? 29 : middle.y},
		.opacity = 0});
	if(hasCount)
		note_ = put({.text = " ", .font = "app_fonts/home_hn_count_font.fnt", .fontScale = 0.8f, .centre = {46, 26}});
	else if(function_ == Shop)
		note_ = put({.frame = VantoGameData::ofWorldLine(newsPictures),
			.size = {35, 30},
			.centre = newsPlace,
			.visible = false});
	return true;
}

// On a short screen the highest would hang over its edge: further down they are smaller and further out, so that they
// leave room for the names of those who stand there.
void HomeFuncButtons::hangUp(Vec2 place)
{
	constexpr float smaller = 0.72f;
	const float edge = ScreenPlaces::getScreenTop() - VantoScreenConfig::bannerHeight;
	place.y += HomeCalc::getBgObjBaseY();
	// The sign for info hangs at 284 + 136 = 420 and reaches 25 higher, so it shrinks when the
	// edge is below 445. Half its width is then 35 * 0.72 = 25.2, which puts its centre at 294.8
	// and its right side at 320.
	if(place.y > edge - middle.y)
	{
		setScale(smaller);
		place = {place.x < 160 ? middle.x * smaller : 320 - middle.x * smaller, edge - middle.y * smaller};
	}
	ViewHelper::setCenter(this, place.x, place.y);
}

void HomeFuncButtons::onButton()
{
	tell(pressed, function_);
	// This sign doesn't flash here, and a slow glow on it goes on.
	if(function_ == Offerings)
		return;
	// Found: it needn't call any more.
	stopActions();
	execButtonAnim();
}

void HomeFuncButtons::onButtonWithDelay(float delay)
{
	after(delay, [this] { onButton(); });
}

void HomeFuncButtons::execButtonAnim()
{
	glow_->stopActions();
	// An earlier run may have been cut off halfway, so the flash sets its own start.
	glow_->setOpacity(0);
	glow_->setScale(1);
	glow_->run(
		action::together(GameViewUtil::createFadeInOutSequence(0.1f, 0.2f, 0), action::scaleTo(0.3f, 1.1f, 1.1f)));
}

void HomeFuncButtons::startEffectAnim()
{
	constexpr float seconds = 2;
	GameViewUtil::execLikeSmokeAnim(glow_, seconds, Vec2{1, 1}, {1.2f, 1.2f});
	// It calls itself every two seconds and has no end of its own. A second call from outside
	// would start another chain beside the first.
	after(seconds, [this] { startEffectAnim(); });
}

void HomeFuncButtons::enableButton(bool isEnabled)
{
	button_->setEnabled(isEnabled);
}

void HomeFuncButtons::setStateColor(bool isOn)
{
	isOn_ = isOn;
	const Colour colour = isOn ? white : Colour{128, 128, 128};
	// Only the tint changes: a grey sign still tells of a press unless enableButton() turns it
	// off.
	button_->setColour(colour);
	if(function_ == Offerings)
		note_->setColour(colour);
}

void HomeFuncButtons::reDrawHnCountLabel(int offerings, bool isAnimated)
{
	// A sign without a note gives null here, and the call does nothing.
	auto* label = dynamic_cast<Label*>(note_);
	if(!label)
		return;
	label->setText("(" + std::to_string(offerings) + ")");
	if(!isAnimated)
		return;
	label->setOpacity(0);
	fadeIn(label);
}

void HomeFuncButtons::reDrawNewShopItemIcon(bool isNew, bool isAnimated)
{
	if(function_ != Shop)
		return;
	note_->setVisible(isNew);
	if(!isNew || !isAnimated)
		return;
	// Transparent and enlarged at once, because the animation waits 0.2 seconds and the mark would
	// be seen in full before it.
	note_->setOpacity(0);
	note_->setScale(1.5f);
	runAfter(note_, 0.2f, GameViewUtil::createFadeAndScaleAnim(0.2f, true, Vec2{1, 1}));
	CommonEffectCreator::createCE_Touch(this, newsPlace, {60, 60}, {255, 255, 230}, 0.2f, 0);
}
