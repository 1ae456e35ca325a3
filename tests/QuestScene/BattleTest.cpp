/*
 * Puts battles into a running game and judges them by what the screen shows, which events came and
 * what the fighters' state holds. Each test builds its own PlayedGame and waits for it. Most then
 * open a battle through BattleHost or the game, while some add a single view with ask and feed it
 * directly. BattlePlayer or CleverPlayer plays where a whole fight is needed; elsewhere the test
 * touches chosen places. Money, quest state and item stocks are reached through static calls, so a
 * test sets the ones it relies on before the battle begins.
 */
#include "BattleCalc.h"
#include "BattleFileParser.h"
#include "ChangedPackage.h"
#include "DebugBattleView.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "Log.h"
#include "PlayedGame.h"
#include "PlayerAtkCutIn.h"
#include "QbDeck_CharaLayer.h"
#include "QbEnemyBase.h"
#include "QbEnemyDeckLayer.h"
#include "QbEnemyLayer.h"
#include "Qb_BattleEffect.h"
#include "Qb_ReelConfirmView.h"
#include "Qb_ReelView.h"
#include "QuestManager.h"
#include "TagTeamManager.h"
#include "VantoGameData.h"
#include "game/BattleHost.h"
#include "game/BattlePlayer.h"
#include "game/CleverPlayer.h"

#include <gmock/gmock.h>

#include <cstdlib>
#include <filesystem>
#include <random>

// Whole battles, as a player sees them.

namespace {
using testing::AnyOf;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

// How many times as long as usual; 1 unless somebody asks for more.
int patience()
{
	// Text that is no number makes atoi return 0, which max lifts to 1. BATTLES=5 gives ten rounds
	// of damaged files and five rounds of every battle file in the last test.
	const char* asked = std::getenv("BATTLES");
	return asked ? std::max(std::atoi(asked), 1) : 1;
}

std::vector<int> battleFiles()
{
	// The first three characters of each stem are dropped and the rest is read as the number, so a
	// stem like abc101 gives 101. A stem shorter than three characters would make substr throw.
	std::vector<int> files;
	for(const auto& file : std::filesystem::directory_iterator("package/scripts/bt_conf"))
		files.push_back(std::atoi(file.path().stem().string().substr(3).c_str()));
	// A directory is listed in no fixed order. Sorted, the files meet the same seeds on each run,
	// and a failure that names a file and a seed can be repeated.
	std::sort(files.begin(), files.end());
	return files;
}

TEST(Battles, GoOnWhateverTheFilesSay)
{
	ChangedPackage package;
	std::mt19937 dice(11);
	const auto damage = [&](std::string& bytes) {
		// At least one bit is turned over, and one more for each full hundred bytes: a file of 250
		// bytes gets three flips. The same bit may be drawn twice and is then as it was.
		for(size_t flips = 0; flips < 1 + bytes.size() / 100; ++flips)
			bytes[dice() % bytes.size()] ^= static_cast<char>(1u << dice() % 8);
	};
	const auto damageAll = [&](const std::string& family) {
		for(const auto& file : std::filesystem::directory_iterator(package.folder() + "zul_data/" + family))
			package.change("zul_data/" + family + "/" + file.path().filename().string(), damage);
	};
	// Unknown effects, targets that nobody is, cards without numbers.
	damageAll("bt_eft");
	// The effects are damaged once, before the game starts; the battle and enemy files are damaged
	// again in each round while it runs, so the second round meets other damage than the first.
	PlayedGame game(PlayedGame::Player::Known, {.packageFolder = package.folder()});
	game.wait(8);
	for(int round = 0; round < 2 * patience(); ++round)
	{
		damageAll("bt_conf");
		damageAll("enemy_data");
		// The numbers are taken from the names in package/, which the damage leaves alone because
		// it changes only contents.
		for(const int file : battleFiles())
		{
			ASSERT_TRUE(BattleHost::open({.waves = {{file, 0}, {file, 0}}, .battle = {.chapterId = 1}}));
			const BattlePlayer::Record record = BattlePlayer(game, static_cast<unsigned>(file)).play(60);
			// Nobody has to win or even finish here. A battle that is still going on after
			// play(60) is fine as long as it never fell silent for 30; the last event tells where
			// it got stuck.
			EXPECT_LT(record.longestSilence, 30) << file << " after " << record.lastEvent;
		}
	}
}

TEST(Battles, ATouchOnAnEnemyAimsAtIt)
{
	PlayedGame game;
	game.wait(8);
	int patterns = 0;
	// Patterns are counted from 1 until the parser finds no enemies, so a gap in the numbering
	// would end the file there.
	for(const int file : battleFiles())
		for(int pattern = 1; !BattleFileParser::parseBattleConfigFile(file, pattern, 1).enemyList.empty(); ++pattern)
		{
			ASSERT_TRUE(BattleHost::open({.waves = {{file, pattern}}, .battle = {.chapterId = 1}}));
			game.wait(4);
			auto* panels = game.find<QbEnemyDeckLayer>();
			const auto* pictures = game.find<QbEnemyLayer>();
			ASSERT_TRUE(panels && pictures);
			for(const EnemyFighter* enemy : BattleHost::current()->battle()->sides().enemies.living())
			{
				// Placement is measured within the battle area but the panels are touched in
				// coordinates that begin lower, so the area's bottom is added to y before the
				// touch.
				const Vec2 place = pictures->getEnemyViewFromIdx(enemy->id)->placementPos();
				EXPECT_EQ(panels->onTouched(place + Vec2{0, BattleCalc::getBattleAreaBottomY()}), enemy->id)
					<< "file " << file << ", pattern " << pattern;
			}
			++patterns;
		}
	// If the parser returned no enemies at all, the loops would never run and nothing above could
	// fail. This count makes sure that they did run.
	EXPECT_GT(patterns, 25);
}

// In a low window the lower left corner belongs to 取消 only as far as it is seen.
TEST(Battles, ATouchBesideCancelStopsTheReel)
{
	PlayedGame game(PlayedGame::Player::Known, {.window = {640, 960}});
	game.wait(3);
	ASSERT_TRUE(game.battle({20, 301, 1}));
	game.wait(4);
	// Both touches lie near the same corner: the one at 40, 35 must still cancel, the one at 56,
	// 49 must not.
	for(const auto& [place, isCancelled] : {std::pair(Vec2{40, 35}, true), std::pair(Vec2{56, 49}, false)})
	{
		game.tap({130, 100});
		game.wait(1.2);
		// The result is dropped on purpose. What came before the second touch must not be counted,
		// least of all the first round's onCancelReel in the round that expects none.
		game.events();
		game.tap(place);
		game.wait(1);
		EXPECT_EQ(std::ranges::count(game.events(), "Qb_ReelView onCancelReel") > 0, isCancelled) << place.x;
	}
}

TEST(Battles, EndWithWhatWasReceived)
{
	constexpr int bamboo = 3;
	PlayedGame game;
	game.wait(3);
	// With a full stock the bamboo that is won can't be added, which is what makes 最大数 appear
	// beside it.
	ItemManager::setItemStock(bamboo, ItemManager::stockMaximum);
	ASSERT_TRUE(game.battle({50, 101, 1}));
	BattlePlayer player(game, 1);
	// The limit keeps a battle that never ends from hanging the test: after 1000 turns, at least
	// 150 seconds of game time, the expectations below fail instead.
	for(int turns = 0; turns < 1000 && !game.shows("戦利品"); ++turns)
	{
		player.act();
		game.wait(0.15);
	}
	game.wait(1.2);
	EXPECT_TRUE(game.shows("青竹"));
	EXPECT_TRUE(game.shows("最大数"));
	EXPECT_FALSE(game.find<QbDeck_CharaLayer>()) << "it would shine through when the prizes fade";
}

// Who can't pay for a single word is given power, and hears only once why.
TEST(Battles, HelpWhoHasNoPower)
{
	PlayedGame game;
	game.wait(1);
	// Both rounds share one game, so what was explained in the first is still known in the second,
	// though the power is just as low again.
	for(const bool isExplained : {true, false})
	{
		VantoGameData::setGameMoney(10);
		ASSERT_TRUE(BattleHost::open({.waves = {{101, 1}}, .battle = {.isNoMoneyHelp = true, .chapterId = 1}}));
		bool isHeard = false;
		for(int seconds = 0; seconds < 20 && VantoGameData::getGameMoney() < 3000; ++seconds)
		{
			game.wait(1);
			isHeard |= game.shows("霊力が、\n足りないようです。");
			if(isHeard)
				game.tap({160, 300});
		}
		EXPECT_EQ(isHeard, isExplained);
		// The power is filled up to 3000 and not raised by it, which would give 3010.
		EXPECT_EQ(VantoGameData::getGameMoney(), 3000);
	}
}

// For a price the party may change in the middle of a turn, which then goes on.
TEST(Battles, AChangedPartyGoesOnWithTheTurn)
{
	constexpr Vec2 reelPlace = {130, 100};
	// The 0 is an empty seat in the middle. Of the old party 9, 5, 2 only 5 stays, so one change
	// covers somebody who leaves, somebody who comes and somebody who is kept.
	const Party changed = {7, 0, 5, 1};
	PlayedGame game;
	game.wait(8);
	VantoGameData::setGameMoney(9000);
	ASSERT_TRUE(BattleHost::open({.waves = {{101, 1}}, .party = {9, 5, 2}, .battle = {.chapterId = 1}}));
	QuestBattleView& battle = *BattleHost::current()->battle();
	for(int seconds = 0; seconds < 20 && battle.phase() != QuestBattleView::StopsReel; ++seconds)
		game.wait(1);
	// The new party and its members' quest states have to be there before updateMember is sent. 5
	// gets a new state too, and yet must keep the 7 hit points set in the battle.
	QuestManager::saveDeckCharaIds(changed);
	for(const int charaId : changed.members())
		QuestManager::sharedManager().quest.initCharaQuestState(charaId);
	constexpr int hurt = 7;
	battle.sides().party.find(5)->hp = hurt;
	battle.eventFromView(QuestBattleView::updateMember, {});
	// There is no reel to touch yet.
	game.tap(reelPlace);
	game.wait(1);
	EXPECT_THAT(battle.sides().party.getValidCharaIds(), ElementsAre(7, 5, 1));
	EXPECT_EQ(battle.sides().party.find(5)->hp, hurt) << "who stays is as hurt as before";
	EXPECT_GT(battle.sides().party.find(7)->hp, hurt);
	EXPECT_EQ(battle.turnCount(), 1);
	// The change costs 1000 of the 9000.
	EXPECT_EQ(VantoGameData::getGameMoney(), 8000);
	game.tap(reelPlace);
	game.wait(0.7);
	game.tap(reelPlace);
	EXPECT_EQ(battle.reel()->stopsLeft(), 2);

	auto* windows = game.find<QbDeck_CharaLayer>();
	windows->execMoveCharasForBattle(changed, 0);
	constexpr float step = 52;
	// An empty seat keeps its height: 7 and 5 have it between them and stand 104 apart, while 5
	// and 1 are neighbours and stand 52 apart.
	EXPECT_EQ(windows->getCharaPos(7).y - windows->getCharaPos(5).y, 2 * step);
	EXPECT_EQ(windows->getCharaPos(5).y - windows->getCharaPos(1).y, step);
}

// They count at once, so that nobody falls who has just been healed.
TEST(Battles, DrainedHitPointsAreSeenAfterTheHit)
{
	ChangedPackage package;
	package.change("zul_data/blance_debug/player_kt.txt", [](std::string& card) { card = "EFT_FILE = par_drain\n"; });
	PlayedGame game(PlayedGame::Player::Known, {.packageFolder = package.folder()});
	game.wait(1);
	game.scene({static_cast<int>(SceneId::DebugAdjustBattle)});
	game.wait(1);
	Fighter& member = *game.find<DebugBattleView>()->sides().party.fighters().front();
	// Takes off 50 hit points first, so that there is room for healing, and keeps the lowered
	// value to compare with.
	const int before = member.hp -= 50;
	ASSERT_TRUE(game.tapOn("Player"));
	// Short steps catch the moment when the hit points have risen but are not yet shown. With
	// whole seconds the wait could run past it, and the check that the number is still missing
	// would fail.
	for(int tenths = 0; tenths < 80 && member.hp == before; ++tenths)
		game.wait(0.1);
	ASSERT_GT(member.hp, before);
	const std::string shown = std::to_string(member.hp);
	EXPECT_FALSE(game.shows(shown));
	game.wait(0.4);
	EXPECT_TRUE(game.shows(shown));
}

// Of his five cards two do nothing without somebody else: an enchant and a miracle.
TEST(Battles, ACompanionSaysOnlyWhatWorks)
{
	constexpr int ibuki = 5;
	PlayedGame game;
	game.wait(8);
	// The seed decides how the fight is drawn, and a single one could pass by luck.
	for(unsigned seed = 1; seed <= 8; ++seed)
	{
		game.seed(seed);
		ASSERT_TRUE(BattleHost::open(
			{.waves = {{101, 4}}, .party = {1, 2, 3}, .battle = {.helperCharaId = ibuki, .chapterId = 1}}));
		BattlePlayer player(game, seed);
		for(int i = 0; i < 200 && !game.shows("同行者の行動"); ++i)
		{
			player.play(0.25);
			// Until 同行者の行動 is shown, a cut-in belongs to a member of the party, for whom another
			// rule is checked than for the companion.
			if(const auto* member = game.find<PlayerAtkCutIn>())
			{
				EXPECT_THAT(KotodamaManager::getKtAttrSmallCategory(member->ktAttr().attrId),
					Not(AnyOf(KT_ATTR_MASTER::AttackEnchant, KT_ATTR_MASTER::SupportEnchant)))
					<< "it has strengthened the others before";
			}
		}
		game.wait(1);
		const auto* companion = game.find<PlayerAtkCutIn>();
		ASSERT_TRUE(companion) << "seed " << seed;
		EXPECT_THAT(KotodamaManager::getKtAttrSmallCategory(companion->ktAttr().attrId),
			AnyOf(KT_ATTR_MASTER::Attack, KT_ATTR_MASTER::Heal));
	}
}

TEST(Battles, AMembersSecondCardTellsItsOwn)
{
	constexpr int kosuke = 2;
	constexpr int mikoto = 3;
	constexpr int back = 21;
	constexpr int rice = 23;
	constexpr int plough = 26;
	constexpr std::string_view meal = "食\n効\n果";
	PlayedGame game;
	game.wait(1);
	// The cut-in is shown without a battle and has no owner to call back.
	game.ask([](RootScene& director) {
		director.add(create<PlayerAtkCutIn>(
			{.charaId = kosuke, .ktId = rice, .foodPowers = {{Fighter::HealFood, 30}}}, nullptr));
	});
	game.wait(1);
	EXPECT_TRUE(game.shows(meal));
	// Each further card goes to the same cut-in, because signs left over from the card before are
	// what is looked for.
	const auto goOnWith = [&](const PlayerAtkCutIn::Options& options) {
		game.ask([&](RootScene&) { game.find<PlayerAtkCutIn>()->execContinueWorkd(options); });
		game.wait(1);
	};
	TagTeamManager::addCharaCheeringKtCache(kosuke, mikoto);
	// Two enchants are given, 150 and 130 in hundredths. Only the first may be read, as 1.5倍.
	goOnWith({.charaId = kosuke,
		.ktId = plough,
		.isWeak = true,
		.charaEnchant = {{KtAttribute::FirstElementGrows, 150}, {KtAttribute::MultipliesAttack, 130}}});
	EXPECT_FALSE(game.shows(meal));
	EXPECT_TRUE(game.shows("Lv1"));
	EXPECT_TRUE(game.shows("打撃1.5倍"));
	EXPECT_FALSE(game.shows("攻撃1.3倍")) << "the stronger one counts alone";
	EXPECT_TRUE(game.shows("応援Lv"));
	// Nothing here takes the cheer out of the cache, so its sign has to go because of the card
	// alone.
	goOnWith({.charaId = kosuke, .ktId = back});
	EXPECT_FALSE(game.shows("応援Lv")) << "cheers help only attacks and heals";
}

// Stands in for the enemies, as parent of the effect and as the one it reports to. Every event's
// data is read as BT_EFFECT_INFO without a look at the name, so it suits only senders whose events
// all carry one.
class StruckOnes : public Layer, public VantoCallBack
{
public:
	void eventFromView(std::string_view, const Data& data) override
	{
		const std::vector<int> ids = data.as<BT_EFFECT_INFO>().targetIds;
		struck.insert(struck.end(), ids.begin(), ids.end());
	}
	// One flat list in the order of the blows; a blow aimed at two adds two numbers.
	std::vector<int> struck;
};

TEST(Battles, BlowsAtRandomStrikeThoseWhoStand)
{
	PlayedGame game;
	game.wait(1);
	StruckOnes* enemies = nullptr;
	const auto strike = [&](int standing) {
		game.ask([&](RootScene& director) {
			enemies = director.add(create<StruckOnes>());
			// The function for stands takes its number by value, since the effect calls it long
			// after this lambda has returned.
			enemies->add(create<Qb_BattleEffect>({.eftInfo = {.extraHitCount = 12, .targetIds = {1, 2}},
													 .eftPrefix = "goo_triple",
													 .stands = [=](int id) { return id == standing; }},
				enemies));
		});
		// Time enough for the first blow, which adds 1 and 2, and for at least four random ones.
		// Only the last four numbers are returned, so the aimed blow stays out.
		game.wait(1.4);
		// The first blow was aimed at both.
		return std::vector<int>(enemies->struck.end() - 4, enemies->struck.end());
	};
	EXPECT_THAT(strike(2), testing::Each(2));
	EXPECT_THAT(strike(3), testing::Each(AnyOf(1, 2))) << "when nobody stands, somebody is struck all the same";
}

// A battle view that notes whom each hit strikes and then passes the event on, so that the battle
// goes its usual way. It also opens execSome_AtkEffect to the test.
class WatchedField : public DebugBattleView
{
public:
	using BattleField::execSome_AtkEffect;
	void eventFromView(std::string_view event, const Data& data) override
	{
		if(Qb_BattleEffect::hitEvent == event)
			struck.push_back(data.as<BT_EFFECT_INFO>().targetIds);
		DebugBattleView::eventFromView(event, data);
	}
	// One list for each hit, so that a blow aimed at several can be told from a random one by its
	// size.
	std::vector<std::vector<int>> struck;
};

TEST(Battles, WhoFallsInBetweenIsNotStruckAtRandomAnyMore)
{
	PlayedGame game;
	game.wait(1);
	WatchedField* field = nullptr;
	game.ask([&](RootScene& director) {
		// The view itself is given only the deck, so the wave has to stand in the quest state
		// before it is created.
		QuestManager::sharedManager().quest.battle.waves = {{101, 2}};
		field = director.add(create<WatchedField>({.deck = {1, 2, 3}}));
	});
	const std::vector<EnemyFighter*> enemies = field->sides().enemies.living();
	// With a single enemy the aimed blow would have one target and could not be told from the
	// random ones.
	ASSERT_GE(enemies.size(), 2u);
	// So many hit points that no blow can fell anybody; the only one to fall is the one chosen
	// below.
	for(EnemyFighter* enemy : enemies)
		enemy->hp = enemy->maxHp = 100000;
	game.ask([&](RootScene&) {
		field->execSome_AtkEffect("goo_triple",
			{.isAreaEffect = true,
				.targetKind = BT_EFFECT_INFO::AllOpponents,
				.actorId = 1,
				.extraHitCount = 12,
				.attr = {1, 1, 0}},
			0, [] {});
	});
	// A member of the same number still stands.
	ASSERT_TRUE(field->sides().party.isValidChara(enemies[0]->id));
	// The effect has begun and holds its list of targets, but hardly any time has passed. The
	// enemy falls now, between the aiming and the random blows.
	enemies[0]->hp = 0;
	enemies[0]->isDead = true;
	game.wait(1.4);
	// The others were aimed at all.
	std::erase_if(field->struck, [](const std::vector<int>& ids) { return ids.size() > 1; });
	// Each is also true of an empty list, so enough random blows must be left before it means
	// anything.
	ASSERT_GT(field->struck.size(), 4u);
	EXPECT_THAT(field->struck, testing::Each(testing::Not(testing::Contains(enemies[0]->id))));
}

TEST(Battles, OnlyAttacksGrowWeakerOnTheReel)
{
	PlayedGame game;
	game.wait(1);
	game.ask([](RootScene& director) {
		Qb_ReelView* reel = director.add(create<Qb_ReelView>({.deck = {1, 2, 3, 4, 5}}, nullptr));
		reel->resetAll();
		reel->initReel();
		// Sent last, so that neither resetAll nor initReel follows it and undoes what it did to
		// the cards.
		reel->onReceiveDebuffKtEvent({KtAttribute::Weakens, 5, 0}, true);
	});
	game.wait(2);
	EXPECT_TRUE(game.shows("Lv1"));
	EXPECT_TRUE(game.shows("1.3倍")) << "an enchant stays as it is";
}

TEST(Battles, BeginUnderTheCursesOfTheRoad)
{
	PlayedGame game;
	game.wait(8);
	// A reference, so the checks below see what the battle does to the state without asking for it
	// again.
	const int& curses = QuestManager::sharedManager().quest.debuffState;
	QuestManager::sharedManager().quest.setDebuffState(3);
	game.ask([](RootScene& director) { director.add(create<Qb_ReelConfirmView>({.deck = {1, 2}})); });
	EXPECT_NE(curses, 0) << "a look at the reel lifts none";
	ASSERT_TRUE(BattleHost::open({.waves = {{101, 1}}, .battle = {.chapterId = 1}}));
	game.wait(5);
	// The battle takes the curses over: they leave the quest state and are found on the reel
	// instead.
	EXPECT_EQ(curses, 0);
	EXPECT_TRUE(BattleHost::current()->battle()->reel()->checkIsSomeDebuff(KtAttribute::Seals));
}

// The bell's keeper against the three of the first evening, and what five can do together, as strong as they are by
// then.
TEST(Battles, AreFairToWhoeverLooks)
{
	PlayedGame game;
	game.wait(8);
	constexpr int rounds = 8;
	// Plays the same battle once for each of eight seeds. Only the joint attacks and the seconds
	// are added up; the other fields of the returned record keep their defaults.
	const auto fight = [&](BattleHost::Options options) {
		BattlePlayer::Record sum;
		int won = 0;
		for(unsigned seed = 1; seed <= rounds; ++seed)
		{
			game.seed(seed);
			// ASSERT_TRUE can't be used here, because it returns without a value and this lambda
			// has to return one.
			EXPECT_TRUE(BattleHost::open(options));
			const BattlePlayer::Record record = CleverPlayer(game, seed).play();
			won += record.isWon;
			sum.jointAttacks += record.jointAttacks;
			sum.seconds += record.seconds;
		}
		return std::pair(won, sum);
	};
	const auto [bell, alone] = fight({.waves = {{102, 2}}, .party = {1, 2, 3}, .level = 8, .battle = {.chapterId = 1}});
	// Three may lose two of the eight fights; the five below must win them all, with two joint
	// attacks over all eight together and less than 120 seconds on average.
	EXPECT_GE(bell, rounds - 2);
	EXPECT_EQ(alone.jointAttacks, 0);
	const auto [road, together] =
		fight({.waves = {{201, 3}}, .party = {1, 2, 3, 4, 6}, .level = 9, .battle = {.chapterId = 2}});
	EXPECT_EQ(road, rounds);
	EXPECT_GE(together.jointAttacks, 2);
	EXPECT_LT(together.seconds / rounds, 120);
}

TEST(Battles, EndWhateverIsStopped)
{
	PlayedGame game;
	game.wait(8);
	unsigned seed = 1;
	for(int round = 0; round < patience(); ++round)
		for(const int file : battleFiles())
		{
			constexpr int firstEvening = 1001;
			// The chapter is the file's number without its last two digits, at least 1: 201 gives
			// 2 and 20 gives 1. File 1001 would give 10 and is therefore named by itself.
			const int chapter = file == firstEvening ? 1 : std::max(file / 100, 1);
			// One to three waves, with whoever may be in a party, and no match for it or far too strong.
			BattleHost::Options options;
			// Odd seeds fight at level 1, even ones at 99. The waves follow the rest by three:
			// seed 1 gets two, seed 2 three and seed 3 one.
			options.level = seed % 2 ? 1 : 99;
			for(unsigned wave = 0; wave <= seed % 3; ++wave)
				options.waves.push_back({file, 0});
			// Runs from 1 to 8, so seed 7 sends 8 to 12. Seed 4 brings companion 13; seed 8 starts
			// at 1 and brings 1, who is in the party already. Seeds that four doesn't divide bring
			// 0.
			const int first = static_cast<int>(seed) % 8 + 1;
			options.party = {first, first + 1, first + 2, first + 3, first + 4};
			// The companion may be one of them, too.
			options.battle = {.helperCharaId = seed % 4   ? 0
											   : seed % 8 ? 13
														  : first,
				.demoBattleId = file == firstEvening,
				.chapterId = chapter};
			// The prizes are those of the age.
			VantoGameData::setCurrentWorldLine(WorldLine::ofChapter(chapter));
			// Loaded again after the world line is set, because the items depend on it.
			ItemManager::loadItemMasterData();
			game.seed(seed);
			ASSERT_TRUE(BattleHost::open(options));
			const BattlePlayer::Record record = BattlePlayer(game, seed).play();
			EXPECT_TRUE(record.isOver) << "file " << file << ", seed " << seed << ": "
									   << testing::PrintToString(BattleHost::current()->standing()) << " after "
									   << record.lastEvent;
			// Unlike the damaged files of the first test, these must leave no problem in the log.
			EXPECT_THAT(Log::problems(), IsEmpty()) << "file " << file << ", seed " << seed;
			// Goes on through all rounds, so with more patience a file meets other levels, parties
			// and waves each time.
			++seed;
		}
}
}
