/*
 * Shows the enemies of a wave inside a clipped battle area and passes the battle's events on to
 * them. init pairs looks with places and numbers the enemies from 1; onEnemyDead and
 * getEnemyGlobalPos find an enemy again by that number. Places are relative to the area, so
 * getEnemyGlobalPos adds the area's bottom.
 */
#include "QbEnemyLayer.h"

#include "BattleCalc.h"
#include "ClipNode.h"
#include "CommonEffectCreator.h"
#include "QbEnemyAsChara.h"
#include "QbEnemyNormal.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr float betweenEntrances = 0.2f;

Ref<QbEnemyBase> createEnemy(const QbEnemyBase::Options& options)
{
	if(options.enemyViewInfo.viewType == ENEMY_VIEW_INFO::AsCharacter)
		return create<QbEnemyAsChara>(options);
	return create<QbEnemyNormal>(options);
}
}

bool QbEnemyLayer::init(const Options& options)
{
	const Size size = BattleCalc::getBattleAreaSize();
	const Vec2 pixels = ViewHelper::getScalePos(size.width, size.height);
	const auto clip = create<ClipRect>(Size{pixels.x, pixels.y});
	area_ = clip.get();
	put({.view = clip, .origin = {0, BattleCalc::getBattleAreaTopY()}});
	// The longer list is cut to the shorter one, so no index runs past either.
	const size_t count = std::min({options.looks.size(), options.places.size()});
	for(size_t i = 0; i < count; ++i)
	{
		const int index = static_cast<int>(i) + 1;
		QbEnemyBase* enemy = area_->add(
			createEnemy({.enemyViewInfo = options.looks[i], .detailInfo = options.places[i], .indexNumber = index}));
		// Of three enemies, numbers 1, 2 and 3 get z 2, 1 and 0.
		enemy->initZOrder(static_cast<int>(count) - index);
		enemies_.push_back(enemy);
	}
	return true;
}

void QbEnemyLayer::execAppearAnim(float delay)
{
	// Goes from the last to the first: with three enemies and a delay of 0.2, number 3 comes at
	// 0.2, number 2 at 0.4 and number 1 at 0.6.
	for(auto enemy = enemies_.rbegin(); enemy != enemies_.rend(); ++enemy, delay += betweenEntrances)
		(*enemy)->execAppearAnim(delay);
}

void QbEnemyLayer::execAppearWithOutAnim()
{
	for(QbEnemyBase* enemy : enemies_)
		enemy->execAppearWithOutAnim();
}

void QbEnemyLayer::onEnemyReady()
{
	for(QbEnemyBase* enemy : enemies_)
		enemy->onEnemyReady();
	CommonEffectCreator::createCE_HugeParticle_Rect(area_, {160, 81}, 0.7f, {1.5f, 1.5f}, black, 0);
}

void QbEnemyLayer::onBossPowerUpEvent()
{
	for(QbEnemyBase* enemy : enemies_)
		enemy->onBossPowerUpEvent();
}

void QbEnemyLayer::onEnemyDead(int index)
{
	QbEnemyBase* enemy = getEnemyViewFromIdx(index);
	if(!enemy)
		return;
	enemy->onEnemyDead();
	// position() is in the engine's units, while the effect takes logical points.
	const Vec2 place = ViewHelper::getDownScalePos(enemy->position().x, enemy->position().y);
	CommonEffectCreator::createCE_HugeParticle_Rect(area_, place, 0.7f, {0.8f, 1.2f}, {60, 0, 0}, 0);
}

QbEnemyBase* QbEnemyLayer::getEnemyViewFromIdx(int index) const
{
	return firstOf(enemies_, [=](const QbEnemyBase* enemy) { return enemy->indexNumber() == index; });
}

Vec2 QbEnemyLayer::getEnemyGlobalPos(int index) const
{
	const QbEnemyBase* enemy = getEnemyViewFromIdx(index);
	// An unknown number gives a zero vector, without the offset.
	return enemy ? enemy->placementPos() + Vec2{0, BattleCalc::getBattleAreaBottomY()} : Vec2();
}
