/*
 * Tests the rules of a battle's reel and its rewards without running a battle. The reel tests fill
 * a reel for two characters and put stops, debuffs and guards on it; within a test each step
 * relies on the state left by the one before. The prize tests turn prize tables, stage state and
 * the item stock into what the player gets. The last part compares combo effects with the requests
 * made from them, and checks that the combos listed in the game's content have members and a
 * script.
 */
#include "CharaManager.h"
#include "ComboRules.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "KtReel.h"
#include "PrizeRules.h"
#include "Random.h"
#include "ShippedContent.h"

#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;
using testing::IsEmpty;
using Request = BT_EFFECT_INFO;
using Stop = KtReel::Stop;

// --- The reel

class Reel : public testing::Test
{
protected:
	static constexpr int nagi = 1;
	static constexpr int kosuke = 2;
	// Enough for the cards tried here, so a miss with this much has another reason than the price.
	static constexpr int money = 10000;

	// The members are built before this body runs, so the content is there first, and reel_ is a
	// default one until the characters are loaded.
	Reel()
	{
		CharaManager::sharedManager().initData();
		// Two cards of each; the last three places are empty.
		reel_ = KtReel({nagi, kosuke});
	}

	ShippedContent content_;
	KtReel reel_;
};

// The steps share one turn: the first stop spends place 0, which therefore misses until beginTurn
// frees it. With two cards for each of two characters and three empty places, 6 is the last place.
TEST_F(Reel, StopsOnWhatCanBeUsed)
{
	const Stop first = reel_.stopAt(0, money);
	EXPECT_EQ(first.kind, Stop::Fixed);
	EXPECT_EQ(first.charaId, nagi);
	EXPECT_EQ(reel_.stopAt(0, money).kind, Stop::Missed) << "twice in a turn";
	// Place 1 is still unspent, so only the money can make it miss.
	EXPECT_EQ(reel_.stopAt(1, first.cost / 2).kind, Stop::Missed) << "too dear";
	EXPECT_EQ(reel_.stopAt(6, money).kind, Stop::Missed) << "nobody there";
	// Here true takes the character out; place 2 holds the first of his two cards.
	reel_.setCharaInValidState(kosuke, true);
	EXPECT_EQ(reel_.stopAt(2, money).kind, Stop::Missed) << "fallen";
	reel_.beginTurn();
	EXPECT_EQ(reel_.stopAt(0, money).kind, Stop::Fixed);
}

TEST_F(Reel, CursesLieOnPlaces)
{
	// The value -1 reaches both characters instead of a chosen number, so the places checked below
	// are hit in any case.
	const auto curse = [&](int kind) { reel_.receiveDebuff({kind, -1, 0}); };
	const int cost = reel_.costOf(0);
	curse(KtAttribute::RaisesCost);
	EXPECT_EQ(reel_.costOf(0), cost * 5);
	// The money given is the old price, a fifth of what place 0 costs now, and still the reel
	// doesn't count as unusable.
	EXPECT_FALSE(reel_.isAllKtInvalid(cost)) << "a raised cost never ends a battle";
	curse(KtAttribute::Seals);
	EXPECT_EQ(reel_.stopAt(0, money).kind, Stop::Missed);
	curse(KtAttribute::Defiles);
	EXPECT_EQ(reel_.stopAt(1, money).kind, Stop::Poisoned);
	// Both calls are needed: one lifts the curses, the other frees places already stopped on,
	// which could otherwise miss for that reason.
	reel_.clearReelDebuff();
	reel_.beginTurn();
	curse(KtAttribute::Haunts);
	EXPECT_EQ(reel_.stopAt(0, money).kind, Stop::HealsEnemies);
	EXPECT_EQ(reel_.stopAt(1, money).kind, Stop::Fixed) << "only the first piece is possessed";
}

TEST_F(Reel, AGuardTakesOneCurse)
{
	constexpr int twoKinds = 40;
	// This one guard is kept as two, 1 and 2. The first defiling uses up guard 1; the second gets
	// through although guard 2 is left, since that one doesn't answer to this curse.
	reel_.receiveGuard({twoKinds, 1, 0});
	EXPECT_THAT(reel_.guards(), ElementsAre(1, 2));
	EXPECT_TRUE(reel_.receiveDebuff({KtAttribute::Defiles, 1, 0}).isGuarded);
	EXPECT_FALSE(reel_.receiveDebuff({KtAttribute::Defiles, 1, 0}).isGuarded);
	EXPECT_THAT(reel_.guards(), ElementsAre(2));
}

TEST_F(Reel, DebuffsOfValueZeroHitOne)
{
	// Zero counts as one, not as none, and a negative value as all: of two characters, 0 and 1 hit
	// one, 2 and -1 hit both.
	for(const auto& [value, hit] : {std::pair(0, 1u), std::pair(1, 1u), std::pair(2, 2u), std::pair(-1, 2u)})
	{
		reel_.clearReelDebuff();
		EXPECT_EQ(reel_.receiveDebuff({KtAttribute::Blinds, value, 0}).affected.size(), hit) << value;
	}
}

// --- What is won

class Prizes : public testing::Test
{
protected:
	// Keeps order and repeats, because the tests compare both.
	static std::vector<int> ids(const std::vector<BATTLE_PRIZE_INFO>& prizes)
	{
		std::vector<int> ids;
		for(const BATTLE_PRIZE_INFO& prize : prizes)
			ids.push_back(prize.id);
		return ids;
	}

	ShippedContent content_;
};

TEST_F(Prizes, SideStagesGiveMoreBeforeTheyAreCleared)
{
	constexpr int known = 3;
	constexpr int unknown = 4;
	constexpr int tool = 1000;
	// A stock of 0 means known but used up, -1 not yet known; only the latter keeps a prize from
	// being given.
	ItemManager::setItemStock(known, 0);
	ItemManager::setItemStock(unknown, -1);
	struct Case
	{
		bool isSubStage;
		bool isCleared;
		int given;
	};
	// From a base of 2, a cleared stage gives double, 4, on either kind of stage; an uncleared
	// side stage gives half as much again, 3.
	for(const auto& [isSubStage, isCleared, given] :
		{Case{false, false, 2}, Case{false, true, 4}, Case{true, false, 3}, Case{true, true, 4}})
		EXPECT_EQ(prizesOnStage({{known, 10, 2}}, isSubStage, isCleared).front().count, given)
			<< isSubStage << isCleared;
	// A tool stays at one, where an item with the same row would give 3.
	EXPECT_EQ(prizesOnStage({{tool, 10, 2}}, true, false).front().count, 1);
	EXPECT_THAT(prizesOnStage({{unknown, 10, 2}}, true, false), IsEmpty());
}

TEST_F(Prizes, SureOnesComeFirstThenOneDrawAWave)
{
	Random::seed(3);
	// Only id 7 can be drawn: id 1 is sure and id 8 has weight 0. So the result is certain, and 9
	// as last argument shows three draws, not nine.
	const std::vector<ENEMY_PRIZE_ITEM> prizes = {{7, 10, 1}, {1, ENEMY_PRIZE_ITEM::always, 2}, {8, 0, 1}};
	EXPECT_THAT(ids(calcBattlePrizeList(prizes, {}, 1)), ElementsAre(1, 7));
	EXPECT_THAT(ids(calcBattlePrizeList(prizes, {}, 9)), ElementsAre(1, 7, 7, 7));
	EXPECT_THAT(ids(calcBattlePrizeList({}, {{0, 5}, {Thing::Orb, 2}, {Thing::DiaryPage, 14}}, 1)), ElementsAre(14, 2));
}

TEST_F(Prizes, CountWhatThereWasRoomFor)
{
	constexpr int bamboo = 3;
	// Room for four: the first three fit, of the next three one does, of the last none.
	// receivePrizes writes this back into the list; the page and the orb keep their count of 1.
	ItemManager::setItemStock(bamboo, ItemManager::stockMaximum - 4);
	std::vector<BATTLE_PRIZE_INFO> prizes = {{bamboo, Thing::Item, 3}, {bamboo, Thing::Item, 3},
		{bamboo, Thing::Item, 3}, {14, Thing::DiaryPage}, {2, Thing::Orb}};
	receivePrizes(prizes);
	std::vector<std::pair<int, bool>> received;
	for(const BATTLE_PRIZE_INFO& prize : prizes)
		received.emplace_back(prize.count, prize.isFull);
	EXPECT_THAT(received, ElementsAre(std::pair(3, false), std::pair(1, true), std::pair(0, true), std::pair(1, false),
							  std::pair(1, false)));
}

// --- Joint attacks

TEST(ComboRequests, FollowTheirEffects)
{
	struct Case
	{
		KT_ATTR_KEY_VAL effect;
		int attackKind;
		float rate;
		int sideTarget;
		KT_ATTR_KEY_VAL side;
	};
	// The value isn't always passed on: 150 becomes the rate 1.5, 42 turns its 9 into 1, 77
	// becomes effect 3 with the same value, and 99 becomes effect 56 with value 1.
	const Case cases[] = {
		{{15, 150, 0}, Request::ComboHits, 1.5f, Request::AllOpponents, {}},
		{{33, 4, 0}, Request::ComboBegins, 1, Request::AllAllies, {33, 4, 0}},
		{{42, 9, 0}, Request::ComboBegins, 1, Request::DeadAlly, {42, 1, 0}},
		{{43, 25, 0}, Request::ComboBegins, 1, Request::AllOpponents, {43, 25, 0}},
		{{77, 5, 0}, Request::ComboBegins, 1, Request::AllOpponents, {3, 5, 0}},
		{{99, 5, 0}, Request::ComboBegins, 1, Request::AllOpponents, {56, 1, 0}},
	};
	// The tag team below the loop reaches 3.6: 200 percent times 150 percent is 3, and a fifth is
	// added.
	for(const Case& one : cases)
	{
		const ComboRequests requests = requestsOf({.comboId = 1, .effect = one.effect});
		EXPECT_EQ(requests.attack.requestKind, one.attackKind) << one.effect.attrId;
		EXPECT_FLOAT_EQ(requests.attack.rate, one.rate) << one.effect.attrId;
		EXPECT_EQ(requests.sideEffect.attr, one.side) << one.effect.attrId;
		EXPECT_EQ(requests.sideEffect.targetKind, one.sideTarget) << one.effect.attrId;
	}
	// A tag team's own are stronger.
	EXPECT_FLOAT_EQ(requestsOf({.comboId = 110, .effect = {15, 200, 0}, .atkPercent = 150}).attack.rate, 3.6f);
}

TEST(ComboContent, EveryoneHasSomethingToCallOut)
{
	const ShippedContent content;
	const KotodamaManager& cards = KotodamaManager::sharedManager();
	// Without a lower bound an empty list would pass the loop unnoticed.
	EXPECT_GE(cards.ktComboList().size(), 66u);
	for(const KT_COMBO_INFO& row : cards.ktComboList())
	{
		const ComboAttack combo = comboFromId(row.comboId);
		EXPECT_EQ(combo.members.size(), 2u) << row.comboId;
		EXPECT_FALSE(files::read("zul_data/talk_data/" + combo.script).empty()) << combo.script;
		// Not every row needs a combo at the shifted id. Without members a missing script is
		// accepted; with members it must have text.
		const ComboAttack learnt = comboFromId(row.comboId + ComboAttack::firstOfTagTeams);
		const bool isMute = files::read("zul_data/talk_data/" + learnt.script).empty();
		EXPECT_TRUE(learnt.members.empty() || !isMute) << learnt.script;
	}
	EXPECT_THAT(comboFromId(9999).members, IsEmpty());
}
}
