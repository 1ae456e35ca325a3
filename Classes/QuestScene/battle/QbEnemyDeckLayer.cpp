/*
 * Draws a state panel for each enemy of a wave and turns a touch into the player's aim. The layer
 * builds one panel per fighter of its EnemySide, and a panel reads its numbers from that fighter
 * whenever reDraw runs. Panels start invisible and fade in with onEnemyReady. A touch goes from
 * onTouched to EnemySide::aimAt, and the mark then asks the side whom to show. Side and fighters
 * are held by pointer and have to outlive these views.
 */
#include "QbEnemyDeckLayer.h"

#include "AnimationGaugeView.h"
#include "BattleCalc.h"
#include "BattleSounds.h"
#include "CommonEffectCreator.h"
#include "DeluxeFudeLabelView.h"
#include "EnemyMarks.h"
#include "EnemyPlaces.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "Label.h"
#include "SimpleFlashEffectView.h"
#include "Sprite.h"
#include "VantoCalcUtil.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr Size panel = {60, 40};
// An enemy whose element has this value gets no element icon, so element_ stays null.
constexpr int withoutIcon = 4;
constexpr int markZ = 1000;

// From the panel's lower left corner.
constexpr std::array<Vec2, EnemyFighter::mostGuards> guardPlaces = {
	{{12, 28}, {22, 28}, {17, 36.8f}, {7, 36.8f}, {27, 36.8f}, {12, 45.6f}, {22, 45.6f}}};
}

bool QbEnemyDeckView::init(const Options& options)
{
	begin(options.fighter, options.side, options.pos, panel);
	// Below the hit points.
	iconsZ_ = 7;
	const auto gauge = create<AnimationGaugeView>({.frameSize = {45, 6},
		.gaugeSize = {48, 6},
		.texSize = {216, 30},
		.gaugeImageName = "Images/common/gauge/common_gauge.png",
		.gaugePosAdd = {0.5f, 0},
		.frameImageName = "Images/common/gauge/common_gauge_frame.png"});
	gauge_ = gauge.get();
	gauge_->initGauge(fighter_->hp, fighter_->maxHp);
	gauge_->getGaugeBg()->setOpacity(128);
	gauge_->getGauge()->setColour({128, 220, 0});
	put({.view = gauge, .centre = {30, 20}, .z = 3});
	// guardPlaces has room for EnemyFighter::mostGuards icons; with more guards the index would
	// run past its end.
	for(size_t i = 0; i < enemy().guards.size(); ++i)
	{
		const auto guard = create<QbEnemyGuardCountIcon>();
		guards_.push_back(guard.get());
		put({.view = guard, .centre = guardPlaces[i], .z = 4});
	}
	hpLabel_ = put<Label>(
		{.text = " ", .font = "app_fonts/reel_attr_font.fnt", .fontScale = 0.68f, .centre = {39, 15}, .z = 9});
	if(fighter_->parameter(Fighter::Element) != withoutIcon)
	{
		const auto element = create<QbEnemyElemIcon>();
		element_ = element.get();
		put({.view = element, .centre = {43, 34}, .z = 5});
	}
	// restPosition_ takes the position that setCenter has just set, so these two keep their order;
	// the panel is shaken around it.
	ViewHelper::setCenter(this, place_.x, place_.y);
	restPosition_ = position();
	setOpacity(0);
	reDraw();
	return true;
}

void QbEnemyDeckView::onEnemyReady()
{
	// The ids stagger the panels: id 1 appears after 0.8 seconds, id 2 after 1.1.
	fadeIn(this, {.seconds = 0.5f, .delay = static_cast<float>(fighter_->id) * 0.3f + 0.5f});
}

void QbEnemyDeckView::reDraw()
{
	Qb_DeckBaseView::reDraw();
	hpLabel_->setText(std::to_string(fighter_->hp) + " / " + std::to_string(fighter_->maxHp));
	// A new maximum needs the gauge set up again; otherwise the value alone moves.
	if(gauge_->maximum() == fighter_->maxHp)
		gauge_->updateGaugeVal(fighter_->hp);
	else
		gauge_->initGauge(fighter_->hp, fighter_->maxHp);
	// Icon i belongs to guard i, as init made them from the same list; the list must not shrink
	// afterwards.
	for(size_t i = 0; i < guards_.size(); ++i)
		guards_[i]->show(enemy().guards[i]);
	if(element_)
		element_->reDrawElement(
			enemy().isElemHidden ? QbEnemyElemIcon::unknown : fighter_->parameter(Fighter::Element));
}

void QbEnemyDeckView::speak(int situation) const
{
	if(enemy().voiceId)
		BattleSounds::playBattleVoice(enemy().voiceId, situation);
}

void QbEnemyDeckView::onCharaAtk(float)
{
	after(0.5f, [this] { speak(2); });
}

void QbEnemyDeckView::showDeath()
{
	CommonEffectCreator::createCE_HugeParticle_Rect(this, {30, 20}, 0.5f, {0.8f, 0.3f}, {30, 30, 30}, 0)->setZ(10);
	// Faded and not removed, so that showRevival can bring the same panel back.
	fadeOut(this, {.seconds = 0.4f, .delay = 0.3f});
}

void QbEnemyDeckView::showRevival()
{
	fadeIn(this, {.seconds = 0.3f});
}

Vec2 QbEnemyDeckView::resultPlace() const
{
	// A panel at x = 300 gets its words at 270, further from the right edge.
	return {std::min(place_.x, 270.0f), place_.y + 30};
}

Vec2 QbEnemyDeckView::firstIconPlace() const
{
	return {panel.width * 0.23f, 5};
}

// --- The side

bool QbEnemyDeckLayer::init(const Options& options)
{
	enemies_ = &options.enemies;
	bottomPosY_ = BattleCalc::getBattleAreaTopY() - 255;
	cursor_ = put({.frame = "qb_kt_target_cursor.png", .size = {50, 50}, .centre = {0, 0}, .opacity = 0, .z = markZ});
	const auto& fighters = enemies_->fighters();
	for(size_t i = 0; i < fighters.size(); ++i)
	{
		// The row goes by the number of enemies: three of them use panels[2]. Without enemies the
		// loop doesn't run, so no row below zero is read.
		const Vec2 place = enemyPlaces::panels[fighters.size() - 1][i] + Vec2{0, BattleCalc::getBattleAreaBottomY()};
		addView(fighters[i]->id,
			create<QbEnemyDeckView>({.fighter = *enemies_->enemy(fighters[i]->id), .side = *this, .pos = place}));
	}
	return true;
}

void QbEnemyDeckLayer::onEnemyReady()
{
	// The cast holds because init adds nothing but QbEnemyDeckViews.
	for(const auto& [id, view] : views())
		static_cast<QbEnemyDeckView*>(view)->onEnemyReady();
}

int QbEnemyDeckLayer::onTouched(Vec2 place)
{
	std::map<int, Vec2> places;
	for(const int id : enemies_->getValidCharaIds())
		places[id] = getCharaPos(id);
	const int target = VantoCalcUtil::getSmallestKeyForCollisionV2(place, enemyPlaces::reach, places);
	// Zero stands for no enemy near the place: aim and mark then stay as they are.
	if(target)
	{
		// Comes first, since reDrawTarget asks the side for its current target.
		enemies_->aimAt(target);
		reDrawTarget();
	}
	return target;
}

void QbEnemyDeckLayer::reDrawTarget()
{
	const Vec2 place = getCharaPos(enemies_->getCurrentTargetId());
	// Stops what an earlier touch left running, or its pending fade-out could hide the mark too
	// soon.
	cursor_->stopActions();
	ViewHelper::setCenter(cursor_, place.x + 2, place.y);
	cursor_->setRotation(-80);
	cursor_->setOpacity(0);
	cursor_->setScale(3);
	GameViewUtil::execFadeAndScaleAnim(cursor_, 0.1f, true, Vec2{1, 1});
	cursor_->run(action::rotateTo(0.2f, 0));
	fadeOut(cursor_, {.delay = 0.7f});
}

void QbEnemyDeckLayer::drawElemBreakEffect(Vec2 place, float delay)
{
	const auto word = create<DeluxeFudeLabelView>(
		{.str = "壊", .labelScale = 1.5f, .fudeSize = {100, 50}, .fontType = DeluxeFudeLabelView::GoryuFont});
	word->displayTime = 0.6f;
	word->getMainLabel()->setColour({255, 50, 50});
	word->getFude()->setColour(black);
	word->getFudeShadow()->setColour(white);
	// The word follows the glass by 0.3 seconds: with a delay of 0.2 they start at 0.5 and 0.2.
	word->startWithDelay(delay + 0.3f);
	const auto glass = create<SimpleFlashEffectView>({.filePath = "battle/elem_break2/elem_break2.sam"});
	glass->setEffectScale(0.3f);
	glass->playDefault(delay);
	put({{.view = glass, .centre = place, .z = markZ}, {.view = word, .centre = place, .z = markZ}});
	BattleSounds::playBattleSeWithDelay("Sounds/se/battle/se_glass_break.mp3", 0.4f);
}

Vec2 QbEnemyDeckLayer::getDeckCenter() const
{
	const std::vector<int> ids = enemies_->getValidCharaIds();
	Vec2 sum;
	for(const int id : ids)
		sum = sum + getCharaPos(id);
	// The mean of the places: (60, 100) and (160, 140) give (110, 120). With nobody valid a fixed
	// place stands in, and the division by zero isn't evaluated.
	return ids.empty() ? Vec2{200, bottomPosY_ + 100} : sum * (1.0f / static_cast<float>(ids.size()));
}
