/*
 * Opens single pages of the game by name, taps their buttons and compares the texts shown, the
 * events sent and the state saved. Opening a page throws away the events it caused, so what is
 * read later comes from the taps of the test. Other cases need no page and ask for the rules
 * directly: when a free party opens, which memories are locked, and whether each cheer and attack
 * in the tables has a memory that teaches it.
 */
#include "BaseScene.h"
#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "CommonJewelButton.h"
#include "GachaLastConfirmDialog.h"
#include "GachaManager.h"
#include "GachaMemoryListView.h"
#include "GachaMemoryTableView.h"
#include "GachaResultDialog_Inyo.h"
#include "KotodamaManager.h"
#include "Log.h"
#include "MemoryReadDialog.h"
#include "MemoryReward.h"
#include "PlayedGame.h"
#include "Qb_ComboRouletteView.h"
#include "QuestManager.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "TagTeamDetail.h"
#include "TagTeamManager.h"
#include "YoikuManager.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <set>

// What the tea party asks, what it gives, and where all of that can be looked up.

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr int nagi = 1;
constexpr int kosuke = 2;

class PartyLists : public testing::Test
{
protected:
	PartyLists()
	{
		game.useSave(3);
		game.wait(7);
	}
	// The game is still there at this point, because members are destroyed after this body.
	// Whatever a test has left in the log makes it fail, even if its own checks went well.
	~PartyLists() override { EXPECT_THAT(Log::problems(), IsEmpty()); }

	void open(const std::string& page)
	{
		ASSERT_EQ(game.gallery(page), "");
		game.wait(0.5);
		// Reading the events also clears them, so the next reading holds what came after the page
		// was there.
		game.events();
	}
	// The kind of footer has to be named, since the pages use different ones. The answer is false
	// if the page has no such footer or its button can't be tapped.
	template <class Bar>
	bool tapOnFooter(int button)
	{
		const Bar* bar = game.find<Bar>();
		const bool isTapped = bar && game.tapButtonIn(*bar->getButton(button));
		game.wait(0.5);
		return isTapped;
	}
	// Puts a memory into the save without a draw, so nothing is paid for it.
	static void obtain(int memoryId) { party().setGachaState(memoryId, GACHA_INFO::Obtained); }
	static GachaManager& party() { return GachaManager::sharedManager(); }

	PlayedGame game;
};

TEST_F(PartyLists, ADrawIsConfirmedWithWhatItTakes)
{
	GachaManager::setGachaStock(1);
	GachaManager::setGcChakasuStock(2);
	open("party 1");
	ASSERT_TRUE(game.tapOn("通常茶会"));
	game.wait(0.5);
	EXPECT_TRUE(game.shows("茶器の残力が足りません"));
	EXPECT_FALSE(game.find<GachaLastConfirmDialog>());

	GachaManager::setGachaStock(2);
	open("party 1");
	ASSERT_TRUE(game.tapOn("通常茶会"));
	game.wait(0.5);
	// With two grounds this tap must change nothing. Had it switched them on, the first tap of the
	// loop would switch them off again and find no mark where one is expected.
	ASSERT_TRUE(tapOnFooter<CommonFooterButtons3>(2));
	GachaManager::setGcChakasuStock(3);
	for(const bool usesGrounds : {true, false, true})
	{
		ASSERT_TRUE(tapOnFooter<CommonFooterButtons3>(2));
		const Node* mark = game.findNode([](const Node& node) { return node.description().ends_with("reten.png"); });
		EXPECT_EQ(mark != nullptr, usesGrounds);
	}
	game.events();
	ASSERT_TRUE(tapOnFooter<CommonFooterButtons3>(1));
	// The first number is the kind of draw and the second its parameter: a single one that takes
	// tea grounds as well.
	EXPECT_THAT(game.events(), Contains(HasSubstr("GachaExecDialog onExecGacha_Fixed {1, 1}")));
	EXPECT_FALSE(game.find<GachaLastConfirmDialog>()) << "it goes with its owner";
	EXPECT_EQ(GachaManager::getGachaStock(), 2) << "nothing is paid here";
}

TEST_F(PartyLists, AFreeDrawIsOwedToWhatWasReached)
{
	obtain(1);
	obtain(2001);
	open("party 2");
	ASSERT_TRUE(game.tapOn("無料陰陽茶会"));
	game.wait(0.5);
	ASSERT_TRUE(game.tapOn("２個以上"));
	game.wait(0.5);
	EXPECT_TRUE(game.shows("(現在の欠片数は1です)")) << "those of other parties don't count";
	ASSERT_TRUE(game.tapButtonIn(*game.find<SimpleDialogView>()));
	game.wait(0.5);

	// The page isn't opened again, so the memories have to be counted when the button is tapped.
	// Number 2 is the second one that counts, and that is enough for this term.
	obtain(2);
	ASSERT_TRUE(game.tapOn("２個以上"));
	game.wait(0.5);
	EXPECT_FALSE(tapOnFooter<CommonFooterButtons3>(2)) << "there are no grounds to spend on it";
	game.events();
	ASSERT_TRUE(tapOnFooter<CommonFooterButtons3>(1));
	EXPECT_THAT(game.events(), Contains(HasSubstr("GachaExecDialog onExecGacha_Fixed {3, 7}")));

	open("party-free 7");
	game.tapOn("２個以上");
	EXPECT_THAT(game.events(), IsEmpty()) << "each of them gives one";
}

// In older versions they were all, and each free party could be had with them.
TEST_F(PartyLists, TheFirstEighteenMemoriesOpenEachFreeParty)
{
	const auto isOpen = [&](int termId) {
		const FREE_INYO_TERM_INFO& term = party().getFreeInyoTerm(termId);
		return party().countForFreeTerm(term) >= term.threshold;
	};
	constexpr int forThirty = 10;
	// Ids 2 to 29 are 28 memories, but number 1 is missing from the first eighteen. Adding it
	// makes 29, still one short of thirty, and yet the party opens because the eighteen are
	// complete. A mere count of what was found would fail here.
	for(int id = 2; id <= 29; ++id)
		obtain(id);
	EXPECT_FALSE(isOpen(forThirty));
	obtain(1);
	EXPECT_TRUE(isOpen(forThirty));
}

TEST_F(PartyLists, AMemoryGivesOnceWhatItTeaches)
{
	const int team = TagTeamManager::getTagTeamId(nagi, kosuke);
	TagTeamManager::setTagTeamObtainSpComboList(team, {101});
	obtain(17);
	open("party-result 17");
	EXPECT_TRUE(game.shows("置いたままの箸"));
	EXPECT_EQ(GachaManager::getGachaState(17), GACHA_INFO::StoryRead);
	EXPECT_THAT(TagTeamManager::getTagTeamObtainSpComboList(team), ElementsAre(201, 101))
		<< "the newest is tried first";
	EXPECT_TRUE(KotodamaManager::isObtainChKt(party().getGachaObjInfo(17).cheerKtId));

	// The order is turned round by hand first. A second gift would then show itself, either as
	// another entry or as 201 back at the front.
	TagTeamManager::setTagTeamObtainSpComboList(team, {101, 201});
	MemoryReward::of(17).give();
	EXPECT_THAT(TagTeamManager::getTagTeamObtainSpComboList(team), ElementsAre(101, 201));
}

TEST_F(PartyLists, TheDishOfAYinYangMemoryComesWithItsReading)
{
	constexpr int mikoto = 3;
	constexpr int friedPrawn = 30;
	const auto strength = [] {
		const CHARA_MASTER_BASE_INFO record = CharaManager::getSavedCharaBaseInfo(mikoto);
		return std::vector{record.add_Hp, record.add_Atk, record.add_Dfc};
	};
	const std::vector<int> before = strength();
	obtain(2020);
	open("party-result 2020");
	EXPECT_THAT(strength(), ElementsAre(before[0] + 60, before[1] + 40, before[2] + 40));
	EXPECT_EQ(YoikuManager::getFoodState(friedPrawn), FOOD_INFO::Obtained) << "whoever leaves now has it, too";

	ASSERT_TRUE(tapOnFooter<CommonFooterButton1>(1));
	EXPECT_TRUE(game.shows("伊勢エビフライ"));
	ASSERT_TRUE(game.tapButtonIn(*game.find<SimpleDialogView>()));
	game.wait(1);
	EXPECT_FALSE(game.find<GachaResultDialog_Inyo>());

	constexpr int dumplings = 32;
	// The dish is given beforehand, so the memory that would bring it has nothing new to show, and
	// its dialog closes at the first tap instead of going on to the dish.
	YoikuManager::sharedManager().onObtainFood(dumplings);
	obtain(2022);
	open("party-result 2022");
	ASSERT_TRUE(tapOnFooter<CommonFooterButton1>(1));
	EXPECT_FALSE(game.find<GachaResultDialog_Inyo>()) << "the menu has brought its dish before";

	obtain(2001);
	open("party-result 2001");
	ASSERT_TRUE(tapOnFooter<CommonFooterButton1>(1));
	EXPECT_FALSE(game.find<GachaResultDialog_Inyo>()) << "it teaches no dish";
	// This is measured from the very beginning: 60, 40 and 40 came with memory 2020, and the other
	// two memories together add the remaining 40, 20 and 20.
	EXPECT_THAT(strength(), ElementsAre(before[0] + 100, before[1] + 60, before[2] + 60));
}

TEST_F(PartyLists, TheMemoryListStandsWhereItStood)
{
	const auto offset = [this] { return game.find<GachaMemoryTableView>()->getContentOffsetY(); };
	open("memory-list 18");
	const float top = offset();
	game.drag({160, 200}, {160, 420}, 1);
	// The list may glide on after the drag, so its place is noted when it has come to rest.
	game.wait(4);
	const float scrolled = offset();
	ASSERT_GT(scrolled, top);
	// All rows have the same type, so the right one is told by the id it carries.
	const Node* row = game.findNode([](const Node& node) {
		const auto* memory = dynamic_cast<const GachaMemoryTableView_Parts*>(&node);
		return memory && memory->objId == 9;
	});
	ASSERT_TRUE(row && game.tapButtonIn(*row));
	game.wait(0.5);
	EXPECT_TRUE(game.shows("茶会「千まで数えて」を"));
	ASSERT_TRUE(game.tapOn(*game.find<SimpleDialogYesNoView>()->getDialogButton(true)));
	game.wait(0.5);
	EXPECT_THAT(game.events(), Contains(HasSubstr("GachaMemoryListView onGachaMemoryRead 9")));

	// The place is kept for one return. This opening uses it up, and the next one starts at the
	// top again.
	open("memory-list 18");
	EXPECT_FLOAT_EQ(offset(), scrolled);
	open("memory-list 18");
	EXPECT_FLOAT_EQ(offset(), top) << "only on the way back from a tale";
}

TEST_F(PartyLists, TheMemoryListShowsOnePartyAtATime)
{
	// The page is opened with every memory found, so both numbers in its text have to equal the
	// count of that type in the table.
	const auto allFound = [](int type) {
		const auto& memories = party().objectTable();
		const std::string count = std::to_string(std::count_if(
			memories.begin(), memories.end(), [=](const auto& entry) { return entry.second.gachaType == type; }));
		return "発見済み " + count + " / " + count;
	};
	open("memory-list " + std::to_string(party().objectTable().count()));
	EXPECT_TRUE(game.shows(allFound(GachaManager::Normal)));
	ASSERT_TRUE(tapOnFooter<CommonFooterButtons3>(2));
	EXPECT_TRUE(game.shows("(催事系の茶式)"));
	EXPECT_FALSE(game.shows("発見済み"));
	ASSERT_TRUE(tapOnFooter<CommonFooterButtons3>(2));
	EXPECT_TRUE(game.shows(allFound(GachaManager::Normal))) << "nobody knows of the yin-yang party yet";

	// Button 2 goes round the parties. So far that meant normal, event and normal again; with this
	// progress the yin-yang party follows the event one, so two taps lead to it.
	QuestManager::setQuestStageProgress(12, 2, 2);
	ASSERT_TRUE(tapOnFooter<CommonFooterButtons3>(2));
	ASSERT_TRUE(tapOnFooter<CommonFooterButtons3>(2));
	EXPECT_TRUE(game.shows("(陰陽茶式)"));
	EXPECT_TRUE(game.shows(allFound(GachaManager::YinYang)));
	ASSERT_TRUE(tapOnFooter<CommonFooterButtons3>(3));
	EXPECT_FALSE(game.find<GachaMemoryListView>());
}

TEST_F(PartyLists, TheOrderOfAttacksHoldsInBattle)
{
	const int team = TagTeamManager::getTagTeamId(nagi, kosuke);
	QuestManager::sharedManager().quest.chapter = 1;
	// What the two can do together when a battle lets them.
	const auto offered = [this] {
		// The reference outlives the call of ask, so that the wheel can be taken away afterwards.
		// One left behind could be the one that the next search finds, and it would answer with
		// the old order.
		Ref<Node> wheel;
		game.ask([&](RootScene& root) {
			wheel = root.currentScene()->add(create<Qb_ComboRouletteView>({.deckCharaIds = {nagi, kosuke}}), 100000);
		});
		game.wait(2);
		const int comboId = game.find<Qb_ComboRouletteView_Cell>()->comboId();
		wheel->remove();
		return comboId;
	};
	open("joint-attacks " + std::to_string(team));
	ASSERT_THAT(TagTeamManager::getTagTeamObtainSpComboList(team), ElementsAre(201, 101));
	EXPECT_EQ(offered(), 201);
	const auto tapOnOrder = [this](std::string_view picture) {
		const Node* button = game.findNode([&](const Node& node) { return node.description().ends_with(picture); });
		return button && game.tapOn(*button);
	};
	// With two attacks one move swaps them, and the battle offers whichever stands first.
	ASSERT_TRUE(tapOnOrder("jewel_button_dec.png"));
	EXPECT_TRUE(game.locked()) << "one move at a time";
	game.wait(1);
	EXPECT_THAT(TagTeamManager::getTagTeamObtainSpComboList(team), ElementsAre(101, 201));
	EXPECT_EQ(offered(), 101);
	ASSERT_TRUE(tapOnOrder("jewel_button_add.png"));
	game.wait(1);
	EXPECT_THAT(TagTeamManager::getTagTeamObtainSpComboList(team), ElementsAre(201, 101));
}

TEST_F(PartyLists, SomeMemoriesFollowAnotherStory)
{
	struct Case
	{
		std::string_view lock;
		bool isLocked = false;
	};
	// Stage 1_4 and the second step of nagi are reached here, while stage 12_3 and the third step
	// are not. Text after the numbers makes no difference. An unknown kind such as xyz_1 locks
	// nothing, but a known one without its numbers, such as stg, does.
	QuestManager::setQuestStageProgress(1, 4, 2);
	CharaManager::addCharaKizunaPowerUpFlag(nagi, 2);
	for(const auto& [lock, isLocked] : {Case{"", false}, Case{"stg_1_4_一章 近畿編", false}, Case{"stg_12_3_x", true},
			Case{"chr_nagi_2", false}, Case{"chr_nagi_3", true}, Case{"mtg_1_はじめの一服", false},
			Case{"mtg_61_子の刻の帳面", true}, Case{"frg", true}, Case{"xyz_1", false}, Case{"stg", true}})
		EXPECT_EQ(parseIsGcLocked(lock), isLocked) << lock;
}

// Nothing can be learnt from a memory that nobody can have, and no memory comes back without a gift.
TEST_F(PartyLists, EveryCheerAndAttackComesFromAMemory)
{
	KotodamaManager& cards = KotodamaManager::sharedManager();
	std::set<int> cheers;
	std::set<int> combos;
	for(const auto& [id, memory] : party().objectTable())
	{
		SCOPED_TRACE(memory.title);
		const bool isNormal = memory.gachaType == GachaManager::Normal;
		// The insertion tells whether the id was new, so two normal memories can't teach the same
		// cheer. For other parties the expression is settled before it gets there, so their ids
		// don't enter the set. The attacks below are gathered in the same way.
		EXPECT_TRUE(!isNormal || !memory.cheerKtId || cheers.insert(memory.cheerKtId).second);
		EXPECT_TRUE(isNormal || !memory.isRare || MemoryReward::of(id).foodId);
		for(const auto& [team, combo] : memory.spComboTable)
			EXPECT_TRUE(!isNormal || combos.insert(combo).second) << combo;
	}
	for(const auto& [id, cheer] : cards.cheeringKotodama())
		EXPECT_TRUE(cheers.contains(id)) << cheer.ktText;
	// Numbers without an attack are passed over. One that exists has to come from a normal memory,
	// as the set holds no others.
	for(int combo = 101; combo < 300; ++combo)
		EXPECT_TRUE(!cards.getSpComboFromId(combo) || combos.contains(combo)) << combo;
}
}
