/*
 * Exchanges the cards of a companion in the list view and follows them into the save and the next
 * battle. Whoever fights holds a pair, the white card first and the black one second. Tapping a
 * free card asks for its place, and the answer is saved at once. The fixture's helpers find rows,
 * rings and buttons by their ids, so the tests need not know where these stand.
 */
#include "CharaDeckSelectView.h"
#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "CommonJewelButton.h"
#include "KtListCharaSelectView.h"
#include "KtListView.h"
#include "KtListView_Footer.h"
#include "KtListView_SwitchCurrent.h"
#include "KtListView_Table.h"
#include "Log.h"
#include "MagicRingButtonView.h"
#include "PlayedGame.h"
#include "Qb_ReelView.h"
#include "game/BattleHost.h"

#include <gmock/gmock.h>

// The cards that companions fight with, and how they are exchanged.

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using Cards = std::pair<int, int>;

constexpr int nagi = 1;
constexpr int tsumugi = 4;

class WordSpirits : public testing::Test
{
protected:
	// Everybody has learnt five.
	WordSpirits()
	{
		game.useSave(3);
		game.wait(7);
	}

	static Cards held(int charaId) { return CharaManager::sharedManager().getCharaKotodamaInfo(charaId); }
	static Cards saved(int charaId)
	{
		// Reads the saved record, while held() asks the manager for the pair it works with.
		const CHARA_MASTER_BASE_INFO record = CharaManager::getSavedCharaBaseInfo(charaId);
		return {record.whiteKtId, record.blackKtId};
	}
	// From the top.
	std::vector<int> listed()
	{
		// The table keeps its ids from the bottom up, so a copy is turned round.
		std::vector<int> ids = game.find<KtListView_Table>()->objIds;
		std::reverse(ids.begin(), ids.end());
		return ids;
	}
	// False means either that there is no such row or that its button took no tap.
	bool tapOnCard(int ktId)
	{
		const Node* row = game.findNode([&](const Node& node) {
			const auto* parts = dynamic_cast<const KtListView_Table_Parts*>(&node);
			return parts && parts->objId == ktId;
		});
		return row && game.tapButtonIn(*row);
	}
	bool tapOnPlace(int place)
	{
		const Node* ring = game.findNode([&](const Node& node) {
			const auto* button = dynamic_cast<const MagicRingButtonView*>(&node);
			return button && button->buttonId == place;
		});
		return ring && game.tapButtonIn(*ring);
	}
	// The button's number is used as the index of the footer's child, so both have to keep the
	// same order.
	bool tapOnFooter(int button) { return game.tapButtonIn(*game.find<KtListView_Footer>()->child(button)); }

	PlayedGame game;
};

TEST_F(WordSpirits, SpinInTheNextBattle)
{
	ASSERT_TRUE(game.setOut(1, 2));
	game.wait(8);
	game.tap({45, 45});
	game.wait(1);
	ASSERT_TRUE(game.tapOn("言"));
	game.wait(1);
	EXPECT_THAT(listed(), ElementsAre(15, 14, 13, 12, 11));
	EXPECT_FALSE(tapOnCard(11)) << "it is held already";

	// Asked and thought better of.
	ASSERT_TRUE(tapOnCard(13));
	game.wait(1);
	// This button is known only by its kind and by hanging directly under the question.
	const Node* back = game.findNode([&](const Node& node) {
		return dynamic_cast<const CommonJewelButton*>(&node) && node.parent() == game.find<KtListView_SwitchCurrent>();
	});
	ASSERT_TRUE(back && game.tapButtonIn(*back));
	game.wait(1);
	EXPECT_EQ(held(nagi), Cards(11, 12));

	ASSERT_TRUE(tapOnCard(13));
	game.wait(1);
	// No time passes between these two taps. If the second were taken as well, card 13 would lie
	// in both places.
	ASSERT_TRUE(tapOnPlace(KtListView_SwitchCurrent::White));
	EXPECT_FALSE(tapOnPlace(KtListView_SwitchCurrent::Black)) << "one answer";
	EXPECT_EQ(saved(nagi), Cards(13, 12));
	game.wait(1);
	EXPECT_FALSE(tapOnCard(13));
	// 13 has pushed 11 out of the white place, so 11 may now replace 12 in the black one.
	ASSERT_TRUE(tapOnCard(11)) << "it is free again";
	game.wait(1);
	ASSERT_TRUE(tapOnPlace(KtListView_SwitchCurrent::Black));
	game.wait(1);
	EXPECT_EQ(saved(nagi), Cards(13, 11));
	ASSERT_TRUE(tapOnFooter(KtListView_Footer::Back));
	game.wait(1);
	EXPECT_FALSE(game.find<KtListView>());

	ASSERT_TRUE(BattleHost::open({.waves = {{101, 1}}, .party = {nagi}}));
	game.wait(4);
	// The reel starts with the pair as it was saved, white on piece 0 and black on piece 1.
	const KtReel& reel = BattleHost::current()->battle()->reel()->reel();
	EXPECT_EQ(reel.piece(0).ktId, 13);
	EXPECT_EQ(reel.piece(1).ktId, 11);
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST_F(WordSpirits, AreSeenForEverybodyAtHome)
{
	CharaManager::joinNewChara(tsumugi, -1);
	game.gallery("kt-list 1");
	game.wait(1);
	// Drops earlier events, so that the choice found below comes from this tap.
	game.events();
	// Second row, first place.
	game.tap({32, 60});
	game.wait(1);
	EXPECT_THAT(game.events(), Contains(HasSubstr("onSelectChara 4")));
	EXPECT_THAT(listed(), Contains(41));
	EXPECT_THAT(listed(), Not(Contains(11)));

	ASSERT_TRUE(tapOnFooter(KtListView_Footer::Deck));
	game.wait(1);
	ASSERT_TRUE(game.find<CharaDeckSelectView>());
	ASSERT_TRUE(game.tapButtonIn(*game.find<CommonFooterButtons2>()->getButton(2)));
	game.wait(1);
	EXPECT_FALSE(game.find<CharaDeckSelectView>());
	game.events();
	ASSERT_TRUE(tapOnFooter(KtListView_Footer::Back));
	// The list was opened for 1 but reports 4, the one chosen last.
	EXPECT_THAT(game.events(), Contains("KtListView onKtListViewClose 4"));
	EXPECT_THAT(Log::problems(), IsEmpty());
}
}
