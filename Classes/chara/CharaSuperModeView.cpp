/*
 * Lets balls of light float over the companion, each worth money when touched. CharaSuperModeView
 * makes them from the saved state and finds the one under a touch; the ball moves, glitters and
 * bursts by itself. Each ball taken is saved at once with the number left, so leaving halfway
 * loses nothing. The last one ends the state, tells the owner and fades the view out.
 */
#include "CharaSuperModeView.h"

#include "CharaDetailPhraseView.h"
#include "CharaDetailStatusInfo.h"
#include "CharaManager.h"
#include "Clock.h"
#include "CommonEffectCreator.h"
#include "CommonMoneyWindow.h"
#include "GameViewUtil.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoCalcUtil.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
constexpr float ballSize = 70;
constexpr Vec2 middle = {ballSize / 2, ballSize / 2};
// On a screen of 480.
constexpr std::array<Vec2, 8> places = {
	{{80, 300}, {130, 210}, {280, 170}, {220, 220}, {80, 170}, {270, 300}, {50, 230}, {160, 170}}};

// In a low window they move together, so that none lies behind what is being said.
float heightOf(float y)
{
	const float highest = ScreenPlaces::heightOf(300);
	const float lowest = ScreenPlaces::heightOf(170);
	const float room = highest - std::max(lowest, CharaDetailPhraseView::upperEdge() + 13);
	// Keeps the highest place fixed and squeezes the distances below it. If the bounds come out as
	// 300 and 170 and the phrase needs everything above 200, room is 100, and a ball at 235 moves
	// to 300 - 65 * 100 / 130 = 250.
	return highest - (highest - ScreenPlaces::heightOf(y)) * room / (highest - lowest);
}

int random(int from, int count)
{
	// The upper end is left out: random(60, 30) ends at 89. A count of 0 would divide by zero.
	return from + Random::next() % count;
}

// The power of a ball, saved together with how many are left. With the last one the leak has ended.
void takeOne(int money, int left)
{
	VantoDBUtil::together([=] {
		VantoGameData::addGameMoney(money);
		const CHARA_SUPER_MODE mode = VantoGameData::getCharaSuperModeState();
		// While some are left, only the count changes. With none left the companion moves to the
		// last field, as the one before, and the time of the end is noted.
		VantoGameData::saveCharaSuperModeState(
			left ? CHARA_SUPER_MODE{mode.charaId, left, mode.prevCharaId} : CHARA_SUPER_MODE{0, 0, mode.charaId});
		if(!left)
			VantoGameData::superTimeStamp = static_cast<int>(Clock::unixTime());
	});
}

// What one ball is worth at least, at the level that the player has bought.
int basePrice()
{
	const int count = VantoGameData::getReiroCount(-1);
	const int extra = VantoGameData::getReiroAdditionalPrice_V3(VantoGameData::getReiroLv_V3());
	// The bought extra is shared among the balls in whole numbers: 250 for 8 balls adds 31 to
	// each. A count of 0 adds nothing and is not divided by.
	return VantoGameData::getReiroOneParticleMoney(-1) + (extra > 0 && count ? extra / count : 0);
}
}

// --- One ball

bool SuperMode_PartileView::init(const Options& options)
{
	charaId_ = options.charaId;
	// Up to a tenth more: 131 gives 131 to 143. Below 10 the tenth is 0, and the 1 in its place
	// adds nothing but keeps random() from dividing by zero.
	money_ = options.money + random(0, std::max(options.money / 10, 1));
	// Different starts and cycles keep the balls from moving in step. A negative frame is a pause
	// before the first rise.
	frame_ = -random(0, 20);
	cycle_ = random(60, 30);
	glitterFrames_ = random(0, 30);
	ViewHelper::setContentSize(this, ballSize, ballSize);
	const auto colour = [this](int brightening) { return CharaManager::getCharaPersonalColor(charaId_, brightening); };
	for(Node*& light : puffs_)
		light = put({.frame = StaticEffects::getEftImagePath(4),
			.size = {ballSize, ballSize},
			.centre = middle,
			.colour = colour(90),
			.opacity = 0});
	put({.picture = "Images/chara_detail/super_mode_particle.png",
		.size = {84, 84},
		.centre = middle,
		.colour = colour(100)});
	glitter_ = put({.frame = StaticEffects::getEftImagePath(7),
		.size = {84, 84},
		.centre = middle,
		.colour = colour(95),
		.opacity = 0});
	setPos(options.place);
	setUpdating(true);
	return true;
}

void SuperMode_PartileView::setPos(Vec2 place)
{
	place_ = place;
	// height_ is the floating on top of the resting place, so moving the ball doesn't disturb its
	// cycle.
	ViewHelper::setCenter(this, place_.x, place_.y + height_);
}

void SuperMode_PartileView::puff(Node* light, float seconds, float growth)
{
	light->setOpacity(0);
	GameViewUtil::execLikeSmokeAnim(light, seconds, {1, 1}, {growth, growth});
}

void SuperMode_PartileView::update()
{
	constexpr float step = 0.05f;
	// A burst ball stands still, and no new puff may interfere with its last animation.
	if(isTouched_)
		return;
	++frame_;
	if(frame_ >= cycle_)
	{
		// The ball rises for half a cycle and sinks for the other: with 200 frames it climbs 100 *
		// 0.05 = 5. The way down is a step or so shorter or longer, and setting 0 here keeps that
		// from adding up over the cycles.
		height_ = 0;
		cycle_ = random(200, 100);
		frame_ = -random(20, 20);
		puff(puffs_[1], 1.2f, 1.2f);
	}
	else if(2 * frame_ == cycle_)
		puff(puffs_[0], 1.2f, 1.2f);
	else if(frame_ >= 0)
		height_ += 2 * frame_ < cycle_ ? step : -step;
	ViewHelper::setCenter(this, place_.x, place_.y + height_);
	if(--glitterFrames_ > 0)
		return;
	puff(glitter_, 2, 1.1f);
	glitterFrames_ = random(160, 30);
}

bool SuperMode_PartileView::onTouched()
{
	// Only the first touch counts, so a ball can't be paid for twice.
	if(std::exchange(isTouched_, true))
		return false;
	// Runs before the touch effect and the sum are added, or these would fade with the rest. Old
	// actions are stopped because a running puff would fight over opacity and scale.
	for(const Ref<Node>& part : children())
	{
		const Vec2 scale = part->scale();
		part->stopActions();
		part->run(action::together(action::sequence(action::fadeTo(0.3f, 255), action::fadeTo(0.3f, 0)),
			action::scaleTo(0.6f, 2 * scale.x, 2 * scale.y)));
	}
	CommonEffectCreator::createCE_Touch(
		this, middle, {80, 80}, CharaManager::getCharaPersonalColor(charaId_, 40), 0, 1);
	// Above the brightest light.
	flash({.text = "+" + std::to_string(money_),
			  .font = "app_fonts/mincho_frame_bold_font.fnt",
			  .fontScale = 0.8f,
			  .centre = middle + Vec2{0, 26},
			  .colour = {255, 220, 255},
			  .z = 2},
		{.rise = 2});
	return true;
}

// --- All of them

bool CharaSuperModeView::init()
{
	const CHARA_SUPER_MODE mode = VantoGameData::getCharaSuperModeState();
	const int price = basePrice();
	// A negative count becomes 0 before the cast, which would otherwise make it huge, and there
	// are never more balls than places.
	for(size_t i = 0; i < std::min(static_cast<size_t>(std::max(mode.count, 0)), places.size()); ++i)
	{
		const Vec2 place = {places[i].x, heightOf(places[i].y)};
		balls_.push_back(add(create<SuperMode_PartileView>({.charaId = mode.charaId, .money = price, .place = place})));
		balls_.back()->setOpacity(0);
		fadeIn(balls_.back(), {.seconds = 1, .delay = 0.3f + 0.2f * static_cast<float>(random(0, 5))});
	}
	money_ = add(create<CommonMoneyWindow>(nullptr));
	money_->initPos({70, CharaDetailStatusInfo::lowerEdge() - 25});
	money_->hideNijiInfo();
	money_->setWindowScale(1.1f);
	// Unseen until the first ball is taken.
	money_->setOpacity(0);
	setUpdating(true);
	return true;
}

void CharaSuperModeView::update()
{
	if(silentFrames_ > 0)
		--silentFrames_;
}

SuperMode_PartileView* CharaSuperModeView::getParticleViewFromIdx(int number) const
{
	// Numbers start at 1; any other one gives null, which onTouched() takes as a miss.
	return number > 0 && number <= std::ssize(balls_) ? balls_[static_cast<size_t>(number - 1)] : nullptr;
}

void CharaSuperModeView::onTouched(Vec2 point)
{
	constexpr float reach = 30;
	constexpr int betweenSounds = 5;
	std::map<int, Vec2> around;
	// Taken balls stay in the list, so the numbers keep their meaning; a touched one simply
	// refuses.
	for(size_t i = 0; i < balls_.size(); ++i)
		around[static_cast<int>(i) + 1] = balls_[i]->place();
	SuperMode_PartileView* touched =
		getParticleViewFromIdx(VantoCalcUtil::getSmallestKeyForCollisionV2(point, reach, around));
	if(!touched || !touched->onTouched())
		return;
	// Balls taken in quick succession share one sound, as the next has to wait for 5 frames.
	if(!silentFrames_)
	{
		silentFrames_ = betweenSounds;
		SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_suzu_light.mp3", true);
	}
	// Counted after the ball has accepted the touch, so that it is no longer among those left and
	// the last one gives 0.
	const auto left = static_cast<int>(
		std::count_if(balls_.begin(), balls_.end(), [](const SuperMode_PartileView* ball) { return ball->isValid(); }));
	takeOne(touched->money(), left);
	// The money is saved by now. The first ball brings the window in, later ones only refresh it.
	if(std::exchange(isMoneyShown_, true))
		money_->updateMoney();
	else
	{
		fadeIn(money_);
		money_->updateMoneyWithEft(0);
	}
	if(left)
		return;
	tell(finished);
	// Waits 0.6 seconds, just as long as the last ball takes to burst.
	fadeAway(this, {.delay = 0.6f});
}
