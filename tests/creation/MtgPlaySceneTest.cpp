/*
 * Gives the replay scene a tale that doesn't exist and checks that it still leads back. The event
 * case saved beforehand decides which scene that is, so it has to be stored before the scene
 * opens.
 */
#include "MtgPlayScene.h"
#include "KtMtgParserView.h"
#include "PlayedGame.h"
#include "VantoGameData.h"

#include <gmock/gmock.h>

namespace {
struct Way
{
	int eventCase = NoEventCase;
	SceneId back = SceneId::None;
};

// Also when the talk can't be read.
TEST(MtgPlayScene, LeadsBackToWhereItWasChosen)
{
	constexpr int nobodysTale = 9999;
	PlayedGame game;
	for(const Way& way :
		{Way{ReplayFromInfo, SceneId::Info}, {MemoryDrawn, SceneId::Gacha}, {MemoryFromList, SceneId::Gacha}})
	{
		SCOPED_TRACE(way.eventCase);
		VantoGameData::saveEventInfoForCrossScene(way.eventCase, std::to_string(nobodysTale), "");
		ASSERT_TRUE(game.scene({static_cast<int>(SceneId::PlayMtg)}));
		game.find<MtgPlayScene>()->eventFromView(KtMtgParserView::invalid, 0);
		game.wait(4);
		EXPECT_EQ(game.root().currentSceneId(), way.back);
		// The tea party learns what was seen, and talks about it.
		constexpr std::string_view talkAfterTale = "TalkParserView onTalkEventInvalidFinish \"b\"";
		const std::vector<std::string> events = game.events();
		// The comparison counts as 1 or 0: one such talk after Gacha, none after Info.
		EXPECT_EQ(std::count(events.begin(), events.end(), talkAfterTale), way.back == SceneId::Gacha);
	}
}
}
