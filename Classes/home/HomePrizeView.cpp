/*
 * Runs the life of an orb on the floor and of the item that comes out of it, mostly through
 * delayed calls. An orb fades in, then two loops keep it alive: drift() moves it up and down,
 * execParticleAnim() lights a sparkle, and each ends by arranging its own next call. execPickUp()
 * ends the waiting, and burst() plays the last effects and removes the view. The item view needs
 * nothing after init(): its own delays lead to onFinish() and removal.
 */
#include "HomePrizeView.h"

#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "MtgItemIcon.h"
#include "Random.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

namespace {
constexpr std::string_view star = "home_hn_obj_particle.png";
constexpr float smokeSeconds = 0.4f;

// Gives seconds, counted in sixtieths: frames(10, 10) draws 10 to 19 of them, so about 0.17 to
// 0.32 seconds. range must not be 0, since it divides.
float frames(int least, int range)
{
	constexpr float second = 60;
	return static_cast<float>(least + Random::next() % range) / second;
}
}

// --- The orb

bool HomePrizeView::init(const Options& options)
{
	options_ = options;
	const bool isHeian = VantoGameData::getCurrentWorldLine() == WorldLine::Heian;
	size_ = isHeian ? 40 : 30;
	tint_ = isHeian ? Colour{255, 220, 255} : white;
	const Vec2 middle = {size_ / 2, size_ / 2};
	ViewHelper::setContentSize(this, size_, size_);
	shadow_ = put({.frame = "home_hn_obj_shadow.png",
		.size = {30, 18},
		.centre = {middle.x, 0},
		.opacity = 0,
		.visible = !isHeian});
	orb_ = put({.frame = "home_hn_obj_bg.png",
		.size = {1.2f * size_, 1.2f * size_},
		.centre = middle,
		.colour = tint_,
		.opacity = 0});
	sparkle_ = put({.frame = star, .size = {size_, size_}, .centre = middle, .colour = tint_, .opacity = 0});
	if(options.isNew)
		CommonEffectCreator::createCE_HugeParticle_Rect(this, middle, 0.4f, {0.15f, 0.15f}, tint_, 0);

	constexpr float appearing = 0.5f;
	constexpr float untilDrift = 20.0f / 60;
	constexpr int firstHeight = 5;
	const float delay = frames(10, 10);
	for(Node* node : {shadow_, orb_})
		fadeIn(node, {.seconds = appearing, .delay = delay});
	after(delay + untilDrift, [this] { drift(firstHeight); });
	after(frames(170, 20), [this] { execParticleAnim(); });
	return true;
}

void HomePrizeView::setDefPos(Vec2 place)
{
	defaultPos_ = place;
	ViewHelper::setCenter(this, place.x, place.y);
	// A lower place gives a higher z, so the orb nearer the viewer covers the one behind: y 80
	// gives -80, y 120 gives -120.
	setZ(-static_cast<int>(place.y));
}

void HomePrizeView::drift(int leastHeight)
{
	constexpr float speed = 1.2f;
	constexpr int usualHeight = 3;
	const auto height = static_cast<float>(leastHeight + Random::next() % 3);
	const Vec2 way = ViewHelper::getScalePos(0, height);
	isRising_ = true;
	// Up and down are the same length, so the orb comes back to its rest however often this
	// repeats. At height 6 each way takes 6 / 1.2 = 5 seconds.
	orb_->run(action::sequence(action::moveBy(height / speed, way), action::wait(frames(20, 20)),
		action::call([this] { isRising_ = false; }), action::moveBy(height / speed, way * -1),
		action::wait(frames(20, 20)), action::call([this] { drift(usualHeight); })));
}

// Away from where the orb is going.
void HomePrizeView::execParticleAnim()
{
	constexpr float seconds = 2;
	constexpr float growth = 1.5f;
	sparkle_->stopActions();
	sparkle_->setOpacity(0);
	sparkle_->setScale(1);
	sparkle_->setPosition(orb_->position());
	sparkle_->run(action::together(action::moveBy(seconds, ViewHelper::getScalePos(0, isRising_ ? -2.0f : 2.0f)),
		action::scaleTo(seconds, growth, growth),
		action::sequence(action::fadeTo(seconds / 2, 255), action::fadeTo(seconds / 2, 0))));
	after(frames(130, 20), [this] { execParticleAnim(); });
}

void HomePrizeView::execPickUp(float delay)
{
	isPicked_ = true;
	// Must come before after(), whose call would otherwise be lost along with the waiting ones.
	// The flag is set at once though the burst comes later, so isPicked() already holds during the
	// delay.
	stopActions();
	after(delay, [this] { burst(); });
}

void HomePrizeView::burst()
{
	constexpr float gone = 0.5f;
	// drift() repeats through the orb's own actions, which stopping those of this view doesn't
	// reach.
	for(Node* node : {shadow_, orb_, sparkle_})
		node->stopActions();
	fadeOut(shadow_);
	fadeOut(sparkle_, {.seconds = 0.1f});
	GameViewUtil::execFadeAndScaleAnim(orb_, smokeSeconds, false, Vec2{2, 2});
	Node* flare =
		put({.frame = star, .size = {size_, size_}, .centre = {size_ / 2, size_ / 2}, .colour = tint_, .opacity = 0});
	GameViewUtil::execLikeSmokeAnim(flare, smokeSeconds, Vec2{1, 1}, {1.5f, 1.6f});
	after(gone, [this] { remove(); });
}

// --- What was in it

bool HomePrizeItemView::init(const Options& options)
{
	constexpr int size = 34;
	constexpr float engineRise = 10;
	ViewHelper::setContentSize(this, size, size);
	const auto icon = create<MtgItemIcon>(size);
	icon->reDrawIcon(options.itemId);
	icon_ = put({.view = icon, .centre = {size / 2, size / 2}});
	setOpacity(0);
	fadeIn(this, {.seconds = 0.3f});
	run(action::moveBy(0.5f, {0, engineRise}));
	// By then the rise of 0.5 seconds is over; with onFinish() the item lasts 0.8 + 0.6 = 1.4
	// seconds.
	after(0.8f, [this] { onFinish(); });
	return true;
}

void HomePrizeItemView::onFinish()
{
	const Size size = {34, 34};
	fadeOut(icon_, {.seconds = 0.3f});
	Node* flare = put({.frame = star, .size = size, .centre = {size.width / 2, size.height / 2}, .opacity = 0});
	GameViewUtil::execLikeSmokeAnim(flare, smokeSeconds, Vec2{1, 1}, {1.5f, 1.5f});
	after(0.6f, [this] { remove(); });
}
