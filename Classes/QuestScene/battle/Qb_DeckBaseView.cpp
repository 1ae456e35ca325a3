/*
 * Draws what both sides of a battle share: the fighters' windows, their buff icons and the words
 * that float over them. A side looks up a window by the fighter's id and hands it a
 * FighterReaction; the window plays what has happened, calls the side for the floating labels and
 * ends with reDraw, which takes the lasting state from the fighter. A derived window has to call
 * begin first, since the other methods use fighter and side. onOneCharaActFinish clears what
 * counts for one actor: the cry, the spread of the numbers and the shared sound.
 */
#include "Qb_DeckBaseView.h"

#include "BattleSounds.h"
#include "CommonBuffDebuffIcon.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "Label.h"
#include "Random.h"
#include "ResultLabels.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>
#include <utility>

namespace {
constexpr int iconSize = 18;
// The numbers of several hits fan out.
constexpr std::array<Vec2, 9> pointOffsets = {
	{{0, 0}, {-30, 15}, {30, 15}, {-35, 30}, {35, 30}, {-50, 45}, {50, 45}, {-65, 60}, {65, 60}}};

// Nearer to the middle where something so wide would be cut off at the window's edge.
Vec2 inWindow(Vec2 place, float width)
{
	// Something 70 wide stays between 35 and 285, so a place at 10 moves to 35. The width must not
	// exceed 320, or the bounds would change places, which std::clamp doesn't allow.
	return {std::clamp(place.x, width / 2, 320 - width / 2), place.y};
}

bool isBarrier(int type)
{
	return type >= Fighter::FirstBarrier && type <= Fighter::LastBarrier;
}
}

// --- Icons

bool QbDeck_BuffDebuffIcon::init(const Options& options)
{
	bdType_ = options.bdType;
	ViewHelper::setContentSize(this, iconSize, iconSize);
	const auto icon = create<CommonBuffDebuffIcon>(iconSize);
	icon->reDrawIcon(bdType_);
	icon_ = icon.get();
	put({.view = icon, .centre = {9, 9}});
	const bool weakens = bdType_ >= Fighter::AttackDown && bdType_ <= Fighter::LastLowered;
	if(isBarrier(bdType_))
		icon_->setIconColor({30, 30, 255});
	else
		icon_->setPositiveState(!weakens);
	text_ = put<Label>({.text = " ",
		.font = "app_fonts/reel_attr_font.fnt",
		.fontScale = 0.8f,
		.centre = isBarrier(bdType_) ? Points(4, 5.7f) : Points(9, 2.7f),
		.colour = {255, 255, 200}});
	setUpdating(true);
	return true;
}

void QbDeck_BuffDebuffIcon::reDrawInfo()
{
	constexpr std::array<std::string_view, 5> barriers = {"", "半", "無", "反", "吸"};
	std::string text;
	// Barrier values 1 to 4 pick their sign from the list; others leave the icon without text. So
	// do types above DefenceDown that are neither a barrier nor Regeneration.
	if(isBarrier(bdType_))
		text = held_.value > 0 && held_.value < std::ssize(barriers) ? barriers[static_cast<size_t>(held_.value)] : "";
	else if(bdType_ == Fighter::Regeneration)
		text = "Lv" + std::to_string(held_.value);
	else if(bdType_ <= Fighter::DefenceDown)
		text = std::to_string(held_.value) + "%";
	text_->setText(text);
}

void QbDeck_BuffDebuffIcon::show(const Fighter::HeldBuff& held)
{
	// A change of turns alone doesn't pop, but it is stored, as update blinks by it.
	const bool isNew = held.value != held_.value;
	held_ = held;
	if(!isNew)
		return;
	reDrawInfo();
	setOpacity(0);
	setScale(1.5f);
	GameViewUtil::execFadeAndScaleAnim(this, 0.2f, true, Vec2{1, 1});
}

void QbDeck_BuffDebuffIcon::update()
{
	constexpr int cycle = 60;
	if(held_.turns != 1)
	{
		// Resets once, in the first frame after the blinking has ended; a fade still running could
		// otherwise leave the icon faint.
		if(std::exchange(blinkFrame_, 0))
		{
			icon_->stopActions();
			icon_->setOpacity(255);
		}
		return;
	}
	// Out from frame 10, in again from 24, and after frame 60 the count starts over at 1.
	++blinkFrame_;
	if(blinkFrame_ == 10)
		fadeOut(icon_);
	else if(blinkFrame_ == 24)
		fadeIn(icon_);
	else if(blinkFrame_ > cycle)
		blinkFrame_ = 1;
}

// --- One window

void Qb_DeckBaseView::begin(Fighter& fighter, Qb_DeckBaseLayer& side, Vec2 place, Size size)
{
	// restPosition_ isn't set here: the derived class does so once the window is placed, as
	// execShakeView needs it.
	fighter_ = &fighter;
	side_ = &side;
	place_ = place;
	viewSize_ = size;
	ViewHelper::setContentSize(this, size.width, size.height);
	setUpdating(true);
}

void Qb_DeckBaseView::update()
{
	shakeCooldown_ = std::max(shakeCooldown_ - 1, 0);
}

void Qb_DeckBaseView::execShakeView()
{
	constexpr int restFrames = 6;
	// While the cooldown runs it keeps its value and nothing more happens; at 0 it becomes 6. Hits
	// within that time share one shake.
	if(std::exchange(shakeCooldown_, shakeCooldown_ ? shakeCooldown_ : restFrames))
		return;
	run(GameViewUtil::createShakeAnim(restPosition_, 0.05f, {5, ScreenPlaces::getRandomCrossVec(3, 3, 0, 0).y}));
}

void Qb_DeckBaseView::show(const FighterReaction& reaction)
{
	if(reaction.barrier)
		side_->drawBarrirResultInfo(getCenterPos(), reaction.barrier, reaction.attackElement);
	if(reaction.points)
	{
		// Healing gets its number too; the shake and the cry belong to negative points.
		side_->drawHpAddPointLabel(
			fighter_->id, pointsPlace(*reaction.points), *reaction.points, reaction.elementResult);
		if(*reaction.points < 0)
		{
			execShakeView();
			if(!std::exchange(isHurt_, true))
				cryOut();
		}
	}
	if(reaction.died)
		showDeath();
	else if(reaction.revived)
		showRevival();
	// Each result gets its own line: the first at 0, the second at 16, the third at 32.
	float up = 0;
	for(const FighterReaction::Result& result : reaction.results)
	{
		constexpr float lineHeight = 16;
		side_->drawBuffDebuffLabel(resultPlace() + Vec2{0, up}, result);
		up += lineHeight;
		if(KotodamaManager::getKtAttrSmallCategory(result.attr.attrId) == KT_ATTR_MASTER::Lower)
			side_->playDeckCommonHitSe("Sounds/se/bt_eft/se_be_status_down.mp3");
	}
	if(reaction.refused)
		side_->drawFoodEffctResultInfo(resultPlace(), Fighter::KeepsStatus);
	reDraw();
}

void Qb_DeckBaseView::reDraw()
{
	reDrawBuffs();
}

void Qb_DeckBaseView::reDrawBuffs()
{
	// erase answers the next icon, so the loop steps by hand past those that stay. An icon leaves
	// the map while it fades, so a buff of that type that comes back gets a new one.
	for(auto icon = icons_.begin(); icon != icons_.end();)
	{
		if(fighter_->buff(icon->first))
		{
			++icon;
			continue;
		}
		fadeAway(icon->second);
		icon = icons_.erase(icon);
	}
	// Three in the first row, all others in the second.
	constexpr int row = 3;
	// Counts the icons shown, so they close up when one goes. Index 3 begins the second row, and
	// index 4 lies at (18, -20).
	int index = 0;
	for(const auto& [type, held] : fighter_->buffs)
	{
		if(held.value == 0)
			continue;
		// A reference into the map: the assignment below stores the new icon there.
		QbDeck_BuffDebuffIcon*& icon = icons_[type];
		if(!icon)
			icon = add(create<QbDeck_BuffDebuffIcon>({.bdType = type}), iconsZ_);
		const Vec2 step = index < row ? Vec2{18.0f * static_cast<float>(index), 0}
									  : Vec2{18.0f * static_cast<float>(index - row), -20};
		const Vec2 place = firstIconPlace() + step;
		++index;
		ViewHelper::setCenter(icon, place.x, place.y);
		icon->show(held);
	}
}

// --- One side

void Qb_DeckBaseLayer::addView(int id, const Ref<Qb_DeckBaseView>& view)
{
	views_[id] = add(view);
}

Qb_DeckBaseView* Qb_DeckBaseLayer::getDeckCharaView(int id) const
{
	return valueOf(views_, id);
}

Vec2 Qb_DeckBaseLayer::getCharaPos(int id) const
{
	// An id without a window gives a zero vector.
	const Qb_DeckBaseView* view = getDeckCharaView(id);
	return view ? view->getCenterPos() : Vec2();
}

void Qb_DeckBaseLayer::show(int id, const FighterReaction& reaction)
{
	if(Qb_DeckBaseView* view = getDeckCharaView(id))
		view->show(reaction);
}

void Qb_DeckBaseLayer::reDraw()
{
	for(const auto& [id, view] : views_)
		view->reDraw();
}

void Qb_DeckBaseLayer::onOneCharaActFinish()
{
	nextOffset_.clear();
	hitSePlayed_ = false;
	for(const auto& [id, view] : views_)
		view->onOneCharaActFinish();
}

void Qb_DeckBaseLayer::drawHpAddPointLabel(int id, Vec2 place, int points, int elementResult)
{
	// A new id starts at offset 0, and the tenth number is back at the first place.
	size_t& next = nextOffset_[id];
	const Vec2 jitter = ScreenPlaces::getRandomCrossVec(5, 5, 0, 0);
	const Vec2 offset = Random::next() & 1 ? pointOffsets[next] + jitter : pointOffsets[next] - jitter;
	next = (next + 1) % pointOffsets.size();
	put({.view = create<Qb_DamagePointLabel>({.point = points, .elemResult = elementResult}),
		.centre = inWindow(place + offset, 70),
		.z = 20});
}

void Qb_DeckBaseLayer::drawBuffDebuffLabel(Vec2 place, const FighterReaction::Result& result)
{
	put({.view = create<Qb_BuffDebuffResultLabel>({.resultType = result.kind, .ktAttr = result.attr, .delay = 0.2f}),
		.centre = inWindow(place, 105),
		.z = 20});
}

void Qb_DeckBaseLayer::drawBarrirResultInfo(Vec2 place, int barrier, int element)
{
	put({.view = create<Qb_BarrierResultEffect>({.barrierResult = barrier, .atkElement = element}),
		.centre = inWindow(place - Vec2{0, 30}, 116),
		.z = 20});
}

void Qb_DeckBaseLayer::drawFoodEffctResultInfo(Vec2 place, int kind)
{
	put({.view = create<Qb_FoodUpResultEffect>({.kind = kind, .delay = 0.2f}), .centre = place, .z = 20});
}

void Qb_DeckBaseLayer::playDeckCommonHitSe(const std::string& path)
{
	if(!std::exchange(hitSePlayed_, true))
		BattleSounds::playBattleSe(path);
}
