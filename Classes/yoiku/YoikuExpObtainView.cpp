/*
 * Takes the stomach experience a meal brings, saves it and then plays it out as a panel whose
 * counter and gauge run from the old value to the new. init does the reckoning and the saving, so
 * the growth stands even if nothing is ever shown. execAppear starts the show: the panel slides
 * in, the gain pops up, and count switches on update, which moves the number until the end is
 * reached and finished is told.
 */
#include "YoikuExpObtainView.h"

#include "AnimationGaugeView.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr Size size = {350, 90};
constexpr Colour ink = {60, 60, 60};
}

bool YoikuExpObtainView::init(const Options& options)
{
	growth_ = StomachGrowth::of(options.charaId, options.foodPoints);
	growth_.save();
	// At the highest level no panel is built, so gauge_ and counter_ stay null; execAppear asks
	// the same question and returns before it would need them.
	if(growth_.isHighest())
		return true;
	shown_ = growth_.before;
	addPanel();
	reDrawCounter();
	setVisible(false);
	return true;
}

void YoikuExpObtainView::addPanel()
{
	ViewHelper::setContentSize(this, size.width, size.height);
	ViewHelper::setCenter(this, 160, ScreenPlaces::getDialogCenter());
	const auto window = GameViewUtil::createClipImage("Images/util/simple_white_poly.png", {size.width, 70});
	const auto face = create<FaceCharaView>({.charaId = growth_.charaId, .size = 120});
	putInto(*window, {.view = face, .centre = {40, 45}, .colour = {230, 230, 230}});
	face->keepFaceWithin({16, 2, 80, 66});
	put({
		{.picture = "Images/window/makimono_frame_320_90.png", .size = size, .origin = {0, size.height}},
		{.view = window, .centre = {175, 45}},
		{.text = "胃経験値", .font = fonts::styled, .fontScale = 0.8f, .origin = {100, 76}, .colour = ink},
		{.text = "L", .font = fonts::styled, .fontScale = 1.6f, .centre = {250, 63}, .colour = ink},
		{.text = "V", .font = fonts::styled, .fontScale = 1.6f, .centre = {270, 30}, .colour = ink},
		{.text = std::to_string(growth_.level),
			.font = fonts::styled,
			.fontScale = 1.6f,
			.centre = {300, 45},
			.colour = ink},
	});
	counter_ =
		put<Label>({.font = fonts::styled, .fontScale = 0.8f, .origin = {230, 12}, .anchor = {1, 0}, .colour = ink});
	gauge_ = put<AnimationGaugeView>({.view = create<AnimationGaugeView>({.frameSize = {90, 12},
										  .gaugeSize = {86, 8},
										  .texSize = {216, 30},
										  .gaugeImageName = "Images/common/gauge/common_gauge.png",
										  .gaugePosAdd = {2, 2},
										  .disableBg = true,
										  .frameImageName = "Images/common/gauge/common_gauge_frame.png"}),
		.centre = {175, 43}});
	gauge_->getGauge()->setColour({160, 50, 160});
	gauge_->initGauge(shown_, growth_.needed);
}

void YoikuExpObtainView::execAppear()
{
	if(growth_.isHighest())
		return after(0.2f, [this] { tell(finished, false); });
	const Vec2 rest = position();
	setOpacity(0);
	setVisible(true);
	setPosition(rest - Vec2{10, 0});
	GameViewUtil::execFadeAndMove(this, rest, 255, 0.2f);
	timeline({{0.4f, [this] { drawGain(); }}, {0.8f, [this] { count(); }}});
}

void YoikuExpObtainView::drawGain()
{
	flash({.text = "+" + std::to_string(growth_.gained),
			  .font = "app_fonts/mincho_frame_bold_font.fnt",
			  .fontScale = 1.1f,
			  .centre = {195, 65},
			  .colour = {255, 220, 255}},
		{.delay = 0.2f, .rise = 2});
}

void YoikuExpObtainView::count()
{
	constexpr int steps = 20;
	gauge_->updateGaugeVal(growth_.after);
	// A twentieth of the gain for each update, rounded down but at least 1, or a gain under 20
	// would never move the counter. From 100 to 145 it is 45 / 20 = 2: 22 updates reach 144, and
	// the 23rd is held at 145.
	step_ = std::max((growth_.after - shown_) / steps, 1);
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_suzu_light.mp3", true);
	setUpdating(true);
}

void YoikuExpObtainView::update()
{
	shown_ = std::min(shown_ + step_, growth_.after);
	reDrawCounter();
	if(shown_ < growth_.after)
		return;
	// Updating must stop here, or finished would be told again on each later update.
	setUpdating(false);
	tell(finished, growth_.isLevelUp());
}

void YoikuExpObtainView::reDrawCounter()
{
	counter_->setText(std::to_string(shown_) + "/" + std::to_string(growth_.needed));
}
