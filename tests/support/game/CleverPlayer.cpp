/*
 * Plays with a judgement of cards and enemies, and leaves all other moments to the plain player.
 * While the reel turns, it measures the needle's speed over one frame, picks the most useful card
 * that can be paid for, and taps ahead of it. When a target is asked for, it compares the living
 * enemies by element and then by guards. The dice make its taps early or late.
 */
#include "CleverPlayer.h"

#include "KotodamaManager.h"
#include "PlayerAtkCutIn.h"
#include "QbEnemyDeckLayer.h"
#include "Qb_ReelView.h"
#include "QuestBattleView.h"
#include "VantoGameData.h"

#include <algorithm>

namespace {
constexpr double frame = 1.0 / 60;
constexpr Vec2 onReel = {130, 100};

// What an attack of an element is worth against an enemy: 打 beats 斬, 斬 beats 法, 法 beats 打.
int worthAgainst(const EnemyFighter& enemy, int element)
{
	// Codes from 10 on carry the element in their last digit, counted from 0: 12 becomes 3. An
	// element outside 1 to 3 neither beats nor is beaten and gives 3.
	const int code = enemy.parameter(Fighter::Element);
	const int own = code < 10 ? code : code % 10 + 1;
	const auto beats = [](int one, int other) { return one >= 1 && one <= 3 && other == one % 3 + 1; };
	return beats(element, own) ? 5 : beats(own, element) ? 1 : 3;
}

// What a card is worth now.
int worthOf(int ktId, const BattleSides& sides)
{
	const KT_ATTR_KEY_VAL& attribute = KotodamaManager::cardOrEmpty(ktId).attr;
	const std::vector<int> members = sides.party.getHpOrderCharaIds();
	const bool isHurt = !members.empty() && sides.party.find(members[0])->hitPointShare() < 45;
	// Healing a hurt party (6) goes before the best attack (5). Strengthening an attack (2) lies
	// between an even attack (3) and one into a resistance (1). With no enemy alive an attack is
	// worth 0 and is never picked.
	switch(KotodamaManager::getKtAttrSmallCategory(attribute.attrId))
	{
	case KT_ATTR_MASTER::Heal:
		return isHurt ? 6 : 1;
	case KT_ATTR_MASTER::Attack: {
		int worth = 0;
		for(const EnemyFighter* enemy : sides.enemies.living())
			worth = std::max(worth, worthAgainst(*enemy, KotodamaManager::calcAtkKtElement(attribute.attrId)));
		return worth;
	}
	case KT_ATTR_MASTER::AttackEnchant:
		return 2;
	default:
		return 1;
	}
}
}

void CleverPlayer::act()
{
	const auto* battle = game_.find<QuestBattleView>();
	const Qb_ReelView* reel = battle ? battle->reel() : nullptr;
	if(battle && battle->phase() == QuestBattleView::ChoosesTarget)
		return chooseTarget(battle->sides());
	if(!battle || battle->phase() != QuestBattleView::StopsReel || !reel)
		return BattlePlayer::act();
	const float before = reel->needleAngle();
	game_.wait(frame);
	const float step = reel->needleAngle() - before;
	// The phase is asked again because a frame has passed. A negative step means that the angle
	// wrapped: from 358 to 2 is -356, which becomes 4.
	if(battle->phase() == QuestBattleView::StopsReel && step != 0)
		stopReel(*reel, battle->sides(), step < 0 ? step + 360 : step);
	else
		BattlePlayer::act();
}

void CleverPlayer::stopReel(const Qb_ReelView& reel, const BattleSides& sides, float degreesAFrame)
{
	int wanted = 0;
	int best = 0;
	for(int i = 0; i < KtReel::pieceCount; ++i)
	{
		const KtReel::Piece& piece = reel.reel().piece(i);
		const bool isUsable = piece.ktId && !piece.isUsed && sides.party.isValidChara(piece.charaId) &&
							  reel.reel().costOf(i) <= VantoGameData::getGameMoney();
		// Only a greater worth replaces the choice, so the first of equals wins. If no card is
		// usable, piece 0 is aimed at.
		if(const int worth = isUsable ? worthOf(piece.ktId, sides) : 0; worth > best)
		{
			best = worth;
			wanted = i;
		}
	}
	// A tap takes three frames until it is lifted, and comes up to three early or late.
	constexpr int longest = 300;
	// Three frames for the tap, three for the average of the dice's 0 to 6, and half a frame
	// because the loop overshoots by that on average. At 4 degrees a frame it stops waiting with
	// 22 to 26 degrees left, about 6 frames.
	const float ahead = 6.5f * degreesAFrame;
	const auto wayTo = [&] {
		const float way = (static_cast<float>(wanted) + 0.5f) * KtReel::pieceDegrees - reel.needleAngle();
		return way < 0 ? way + 360 : way;
	};
	// At most 300 frames, five seconds, so a needle that stops can't hold the player here.
	for(int frames = 0; frames < longest && wayTo() > ahead; ++frames)
		game_.wait(frame);
	game_.wait(frame * (dice_() % 7));
	game_.tap(onReel);
}

void CleverPlayer::chooseTarget(const BattleSides& sides)
{
	const auto* actor = game_.find<PlayerAtkCutIn>();
	const auto* deck = game_.find<QbEnemyDeckLayer>();
	if(!actor || !deck)
		return;
	const int element = KotodamaManager::calcAtkKtElement(actor->ktAttr().attrId);
	const EnemyFighter* target = nullptr;
	for(const EnemyFighter* enemy : sides.enemies.living())
	{
		// The doubled worth is 2, 6 or 10 and a standing guard adds 1, so guards decide only
		// between enemies of equal worth.
		const auto worth = [=](const EnemyFighter& one) {
			return worthAgainst(one, element) * 2 + (one.getWeekCount() > 0);
		};
		if(!target || worth(*enemy) > worth(*target))
			target = enemy;
	}
	if(target)
		game_.tap(deck->getCharaPos(target->id));
}
