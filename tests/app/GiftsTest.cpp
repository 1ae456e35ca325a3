#include "ItemManager.h"
#include "PlayedGame.h"
#include "Qb_Result_Win.h"
#include "QuestFieldView.h"
#include "QuestScene.h"

#include <gtest/gtest.h>

// What a player is given is there afterwards.

namespace {
TEST(Gifts, AreKept)
{
	constexpr int paper = 1;
	struct Gift
	{
		std::string_view from;
		std::function<void(QuestScene&)> give;
	};
	const Gift gifts[] = {
		{"a box",
			[](QuestScene& quest) {
				quest.eventFromView(
					QuestFieldView::obtainedTreasure, std::vector<int>{paper, QUEST_AREA_INFO::Treasure});
			}},
		{"a won battle",
			[](QuestScene& quest) {
				quest.add(create<Qb_Result_Win>(
					{.prizeList = {{.itemId = paper, .weight = ENEMY_PRIZE_ITEM::always, .count = 1}}, .wavesWon = 1},
					nullptr));
			}},
	};
	for(const Gift& gift : gifts)
	{
		PlayedGame game;
		game.wait(1);
		ASSERT_TRUE(game.setOut(1, 1));
		game.wait(2);
		const int before = std::max(ItemManager::getItemStock(paper), 0);
		game.ask([&](RootScene&) { gift.give(*game.find<QuestScene>()); });
		game.wait(3);
		EXPECT_EQ(ItemManager::getItemStock(paper), before + 1) << gift.from;
	}
}
}
