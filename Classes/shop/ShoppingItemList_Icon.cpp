/*
 * Builds one jewel from layered pictures and letters, and then moves it frame by frame in update.
 * The resting place and the bob are kept apart and joined by curPos, so either can change without
 * disturbing the other. What is for sale is read afresh from ShopManager in reDrawInfo, while the
 * id and kind stay as init set them. Once execRemove has run, the icon neither moves by itself nor
 * answers to a finger.
 */
#include "ShoppingItemList_Icon.h"

#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "Lesson.h"
#include "Random.h"
#include "ShopManager.h"
#include "ShopWindow.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <array>
#include <cmath>

namespace {
constexpr float size = 100;
constexpr Vec2 middle = {size / 2, size / 2};
constexpr std::string_view sunk = "app_fonts/mincho_sink_font.fnt";
constexpr Colour pink = {255, 230, 255};
constexpr int effectZ = 12;

// How a name of so many letters stands on the jewel, and below it the level.
struct NameLook
{
	std::array<Vec2, 4> letters;
	float scale = 1;
	Vec2 level;
	float levelScale = 1;
};
// The index is the number of letters, so the first row is for an empty name. Names of more than
// four letters use the last row, and addName draws just their first four.
constexpr std::array<NameLook, 5> nameLooks = {{
	{{}, 1, {45, 40}, 0.96f},
	{{{{51, 60}}}, 1.44f, {51, 34}, 1.088f},
	{{{{38, 62}, {64, 60}}}, 1.28f, {51, 34}, 1.088f},
	{{{{32, 60}, {51, 54}, {70, 58}}}, 1.008f, {51, 34}, 0.96f},
	{{{{38, 68}, {60, 66}, {44, 47}, {66, 45}}}, 1.04f, {51, 28}, 0.752f},
}};

std::string_view jewelOf(int kind)
{
	switch(kind)
	{
	case SHOP_ITEM_INFO::Tools:
	case SHOP_ITEM_INFO::DailyReward:
		return "Images/common/common_jewel_bt_lblue.png";
	case SHOP_ITEM_INFO::SpeedUp:
		return "Images/common/common_jewel_bt_purple.png";
	default:
		return "Images/common/common_jewel_bt_green.png";
	}
}
}

bool ShoppingItemList_Icon::init(const Options& options)
{
	const SHOP_ITEM_INFO* goods = ShopManager::sharedManager().getShopItemInfo(options.goodsId);
	if(!goods)
		return false;
	goodsId_ = options.goodsId;
	kind_ = goods->kind;
	// Each icon starts its count at a random point so that they don't all sparkle at once. From
	// -20 the first sparkle comes after 20 frames; from 0 it takes the full 120, as update counts
	// up before it looks.
	particleFrames_ = -(Random::next() % 30);
	ViewHelper::setContentSize(this, size, size);
	setPos(options.place);

	constexpr Size whole = {size, size};
	put({.frame = StaticEffects::getEftImagePath(16), .size = whole, .centre = middle});
	glow_ = put({.frame = StaticEffects::getEftImagePath(4), .size = whole * 0.8f, .centre = middle, .opacity = 0});
	for(Node*& sparkle : sparkles_)
		sparkle = put({.frame = StaticEffects::getEftImagePath(5),
			.size = whole,
			.origin = {size / 2, size * 0.3f},
			.anchor = {0.5f, 0.3f},
			.colour = {255, 255, 200},
			.opacity = 0});
	// Both sparkles begin at this place. It is kept because each run moves them away from it.
	sparkleBase_ = sparkles_[0]->position();
	jewel_ = put({.picture = jewelOf(kind_), .size = {84, 84}, .centre = middle});
	addName(goods->name, kind_);
	ring_ = put({.frame = StaticEffects::getEftImagePath(15),
		.size = whole,
		.centre = middle,
		.rotation = static_cast<float>(Random::next() % 30)});
	// For other kinds badge_ stays null, which reDrawInfo checks before it draws the number.
	if(kind_ == SHOP_ITEM_INFO::Tools)
		addBadge();
	done_ = put({.picture = "Images/common/comon_done_icon.png", .size = {50, 60}, .centre = middle, .visible = false});

	// Needs the label from addName and done_, so it comes after both.
	reDrawInfo();
	const bool needsLesson = kind_ == SHOP_ITEM_INFO::SpeedUp || kind_ == SHOP_ITEM_INFO::DailyReward;
	// This is decided once, when the icon is made. A hidden icon still stands on the floor, but
	// the list passes over it when it looks for what was touched.
	setVisible(!needsLesson || isTaught(Lesson::SpeedUpGift));
	execAnim(0.1f);
	setUpdating(true);
	return true;
}

void ShoppingItemList_Icon::setPos(Vec2 place)
{
	basePos_ = place;
	ViewHelper::setCenter(this, curPos().x, curPos().y);
}

void ShoppingItemList_Icon::execAnim(float delay)
{
	setOpacity(0);
	fadeIn(this, {.delay = delay});
}

void ShoppingItemList_Icon::addName(std::string_view name, int kind)
{
	const std::vector<std::string> letters = VantoUtil::createSeparatedMultiStr(name);
	const NameLook& look = nameLooks[std::min(letters.size(), nameLooks.size() - 1)];
	// These kinds have their letters 5 lower, so a single letter goes from 60 to 55. The level
	// below keeps its place.
	const bool isLower =
		kind == SHOP_ITEM_INFO::Tools || kind == SHOP_ITEM_INFO::SpeedUp || kind == SHOP_ITEM_INFO::Materials;
	for(size_t i = 0; i < std::min(letters.size(), look.letters.size()); ++i)
		put({.text = letters[i],
			.font = sunk,
			.fontScale = look.scale,
			.centre = look.letters[i] - Vec2{0, isLower ? 5.0f : 0.0f}});
	// The text is a filler until reDrawInfo writes the real one at the end of init.
	subLabel_ = put<Label>({.text = "Lv1",
		.font = sunk,
		.fontScale = kind == SHOP_ITEM_INFO::DailyReward ? 0.56f : look.levelScale,
		.centre = look.level});
}

void ShoppingItemList_Icon::addBadge()
{
	// On the ring: the jewel's golden edge would swallow the number.
	constexpr Vec2 place = {size * 0.84f, size * 0.8f};
	badge_ = put({.frame = StaticEffects::getEftImagePath(1), .size = {60, 60}, .centre = place});
	badgeCount_ = put<Label>(
		{.text = " ", .font = fonts::styled, .fontScale = 0.7f, .centre = place, .colour = black, .opacity = 200});
}

void ShoppingItemList_Icon::reDrawInfo()
{
	const SHOP_ITEM_INFO& goods = *ShopManager::sharedManager().getShopItemInfo(goodsId_);
	if(kind_ == SHOP_ITEM_INFO::DailyReward)
		ShopWindow::reDrawDailyBonusTime(*subLabel_, "受領可");
	else
		subLabel_->setText(ShopManager::sharedManager().getItemSubText(goodsId_, goods.level));
	// The check for visible lets the mark fade in once; without it each redraw would start the
	// fade again.
	if(goods.isHighest() && !done_->visible())
	{
		done_->setOpacity(0);
		showAgain(done_);
		jewel_->setColour({80, 80, 80});
	}
	if(badge_)
		reDrawBadge();
}

void ShoppingItemList_Icon::reDrawBadge()
{
	const int count = ShopManager::sharedManager().getAbleOpenInstCount();
	const bool isNew = ShopManager::sharedManager().isSomeNewAbleOpenInst();
	badge_->setVisible(count > 0);
	badge_->setColour(isNew ? Colour{255, 255, 230} : white);
	badgeCount_->setVisible(count > 0);
	badgeCount_->setColour(isNew ? Colour{255, 0, 128} : black);
	badgeCount_->setText(std::to_string(count));
}

// --- By itself

void ShoppingItemList_Icon::update()
{
	// stepBob sets the position outright and would undo the slide that execRemove has started.
	if(isRemoving_)
		return;
	constexpr int sparklePeriod = 120;
	if(++particleFrames_ % sparklePeriod == 0)
	{
		particleFrames_ = 0;
		execParticleAnim();
	}
	ring_->setRotation(ring_->rotation() + 0.05f);
	stepBob();
	// This kind shows a time, so its text is renewed each frame; the others wait for reDrawInfo.
	if(kind_ == SHOP_ITEM_INFO::DailyReward)
		ShopWindow::reDrawDailyBonusTime(*subLabel_, "受領可");
}

// Up for a second, a rest, down again, and a rest of another length for each.
void ShoppingItemList_Icon::stepBob()
{
	constexpr float step = 0.04f;
	// After the first round it climbs for 60 frames, from -1 to 58, which makes 2.4, and sinks for
	// 59, which takes back 2.36. Setting bob_ to 0 at the end clears the rest, so nothing adds up
	// over time. With a random remainder of 10 the count starts again at -40, and 39 frames pass
	// before the next rise.
	const int frame = bobFrames_++;
	if(frame >= -1 && frame < 59)
		bob_ += step;
	else if(frame >= 90 && frame < 149)
		bob_ -= step;
	else if(frame >= 149)
	{
		bobFrames_ = -(Random::next() % 30) - 30;
		bob_ = 0;
	}
	ViewHelper::setCenter(this, curPos().x, curPos().y);
}

void ShoppingItemList_Icon::execParticleAnim()
{
	GameViewUtil::execLikeSmokeAnim(glow_, 1.6f, Vec2{1, 1}, {1.4f, 1.4f});
	// The two sparkles take turns, because the upward move lasts 2.24 seconds and the next burst
	// comes after 120 frames, about 2 seconds at 60 frames a second. The exchange yields the old
	// value, so index 0 goes first. Position, opacity and scale are put back as the last run left
	// them changed.
	Node* sparkle = sparkles_[std::exchange(sparkleToggle_, !sparkleToggle_)];
	sparkle->setPosition(sparkleBase_);
	sparkle->setOpacity(0);
	sparkle->setScale(1);
	sparkle->run(action::together(action::scaleTo(1.6f, 1.4f, 1.4f),
		GameViewUtil::createFadeInOutSequence(1.12f, 1.12f, 0), action::moveBy(2.24f, ViewHelper::getScalePos(0, 10))));
}

void ShoppingItemList_Icon::execRemove(bool isForward)
{
	// Set at once, not when the fade is over, so that update and checkInRect leave the icon alone
	// during the slide.
	isRemoving_ = true;
	run(action::moveBy(0.3f, ViewHelper::getScalePos(isForward ? -5 : 5, 0)));
	fadeAway(this, {.seconds = 0.3f});
}

// --- Under the finger

bool ShoppingItemList_Icon::checkInRect(Vec2 point) const
{
	// Measured from the resting place, so the touch area doesn't bob along. The edge is outside: a
	// point 30 across and 40 up is exactly 50 away and misses.
	return !isRemoving_ && std::hypot(point.x - basePos_.x, point.y - basePos_.y) < size / 2;
}

float ShoppingItemList_Icon::distanceTo(Vec2 point) const
{
	// Unlike checkInRect this follows the bob, so it compares the icons where they are seen.
	return std::hypot(point.x - curPos().x, point.y - curPos().y);
}

void ShoppingItemList_Icon::onButtonGrabbed()
{
	ring_->run(action::tintTo(0.1f, pink));
	run(action::scaleTo(0.1f, 1.05f, 1.05f));
}

void ShoppingItemList_Icon::onButtonReleased()
{
	ring_->run(action::tintTo(0.1f, white));
	run(action::scaleTo(0.1f, 1, 1));
}

void ShoppingItemList_Icon::onButtonPressed()
{
	CommonEffectCreator::createCE_Touch(this, middle, {size, size}, pink, 0, effectZ);
}

void ShoppingItemList_Icon::execPurchaseAnim()
{
	CommonEffectCreator::createCE_JewelButtonTouch(this, middle, {size, size}, pink, 0, effectZ);
	CommonEffectCreator::createCE_HugeParticle_Rect(this, middle, 1, {1, 1}, pink, 0)->setZ(effectZ);
	// The new level appears while the effect is playing. It is read from ShopManager at that
	// moment, so the purchase must be booked by then.
	after(0.3f, [this] { reDrawInfo(); });
}
