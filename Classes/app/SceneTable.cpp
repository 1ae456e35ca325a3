/*
 * Maps a scene id and a world line to the class that shows it, by way of one constant table.
 * Everything goes through rowOf: exists only looks for a row, make calls its maker, and expect
 * passes the request's arguments to its sheets function to start loading. A new screen therefore
 * needs just its header and a row.
 */
#include "SceneTable.h"

#include "CharaDetailScene.h"
#include "CharaProfileScene.h"
#include "CreationScene.h"
#include "DebugAdjustBattleScene.h"
#include "DebugChatScene.h"
#include "DebugEnemyViewerScene.h"
#include "DebugEventScene.h"
#include "DebugGachiBattleScene.h"
#include "DebugHarunoteScene.h"
#include "DebugKtComboScene.h"
#include "DebugKtCutInScene.h"
#include "DebugPCheckScene.h"
#include "DebugQuestMapScene.h"
#include "DebugQuestScene.h"
#include "DebugScene.h"
#include "DebugTalkScene.h"
#include "EventScene.h"
#include "GachaScene.h"
#include "HarunotePlayScene.h"
#include "HomeScene_Heian.h"
#include "HomeScene_Kyoto.h"
#include "HomeScene_Shino.h"
#include "InfoScene.h"
#include "MtgPlayScene.h"
#include "NextVerInfoScene.h"
#include "PlayMovieScene.h"
#include "QuestEventBattleScene.h"
#include "QuestIntervalAdScene.h"
#include "QuestScene.h"
#include "SelectQuestScene.h"
#include "TitleScene.h"
#include "YoikuScene.h"
#include "YourNameScene.h"

#include <array>

namespace {
using Maker = Ref<BaseScene> (*)();

using Sheets = std::vector<std::string> (*)(const std::vector<int>& arguments);

// Each scene class gives a plain function of the Maker type, whose address can stand in a constant
// table. No scene is built until that function is called.
template <class Scene>
Ref<BaseScene> scene()
{
	return Ref<BaseScene>(new Scene);
}

// The defaults describe the plain case: a scene for every world line, with nothing to load ahead.
// Home rows set worldLine; rows with sheets but no world line of their own must write the -1,
// since the values go by position.
struct Row
{
	SceneId id = SceneId::None;
	Maker make = nullptr;
	// Home looks different in each world line; the other scenes are the same in all.
	int worldLine = -1;
	// What takes long to load.
	Sheets sheets = nullptr;
};

// The length follows from the rows. An id may appear more than once only if its rows name
// different world lines, as Home does.
constexpr std::array table = {
	Row{SceneId::Title, scene<TitleScene>},
	Row{SceneId::Home, scene<HomeScene_Kyoto>, 0, HomeScene_Base::sheets},
	Row{SceneId::Home, scene<HomeScene_Heian>, 1, HomeScene_Base::sheets},
	Row{SceneId::Home, scene<HomeScene_Shino>, 2, HomeScene_Base::sheets},
	Row{SceneId::Creation, scene<CreationScene>, -1, CreationScene::sheets},
	Row{SceneId::CharaDetail, scene<CharaDetailScene>, -1, CharaDetailScene::sheets},
	Row{SceneId::CharaProfile, scene<CharaProfileScene>, -1, CharaProfileScene::sheets},
	Row{SceneId::Quest, scene<QuestScene>, -1, QuestScene::sheets},
	Row{SceneId::EventBattle, scene<QuestEventBattleScene>, -1, QuestEventBattleScene::sheets},
	Row{SceneId::DebugQuest, scene<DebugQuestScene>},
	Row{SceneId::DebugQuestMap, scene<DebugQuestMapScene>},
	Row{SceneId::SelectQuest, scene<SelectQuestScene>, -1, SelectQuestScene::sheets},
	Row{SceneId::Event, scene<EventScene>, -1, EventScene::sheets},
	Row{SceneId::Info, scene<InfoScene>, -1, InfoScene::sheets},
	Row{SceneId::YourName, scene<YourNameScene>},
	Row{SceneId::PlayMovie, scene<PlayMovieScene>},
	Row{SceneId::Harunote, scene<HarunotePlayScene>},
	Row{SceneId::PlayMtg, scene<MtgPlayScene>},
	Row{SceneId::IntervalAd, scene<QuestIntervalAdScene>},
	Row{SceneId::NextVersion, scene<NextVerInfoScene>},
	Row{SceneId::Debug, scene<DebugScene>},
	Row{SceneId::DebugEvent, scene<DebugEventScene>},
	Row{SceneId::DebugGachiBattle, scene<DebugGachiBattleScene>},
	Row{SceneId::DebugAdjustBattle, scene<DebugAdjustBattleScene>},
	Row{SceneId::DebugEnemyViewer, scene<DebugEnemyViewerScene>},
	Row{SceneId::DebugChat, scene<DebugChatScene>},
	Row{SceneId::DebugTalk, scene<DebugTalkScene>},
	Row{SceneId::DebugKtCombo, scene<DebugKtComboScene>},
	Row{SceneId::DebugHarunote, scene<DebugHarunoteScene>},
	Row{SceneId::DebugKtCutIn, scene<DebugKtCutInScene>},
	Row{SceneId::DebugCheck, scene<DebugPCheckScene>},
	Row{SceneId::Gacha, scene<GachaScene>, -1, GachaScene::sheets},
	Row{SceneId::Yoiku, scene<YoikuScene>, -1, YoikuScene::sheets},
};

const Row* rowOf(SceneId id, int worldLine)
{
	return firstOf(
		table, [=](const Row& one) { return one.id == id && (one.worldLine < 0 || one.worldLine == worldLine); });
}
}

bool scenes::exists(SceneId id, int worldLine)
{
	return rowOf(id, worldLine) != nullptr;
}

Ref<BaseScene> scenes::make(SceneId id, int worldLine)
{
	const Row* row = rowOf(id, worldLine);
	return row ? row->make() : Ref<BaseScene>();
}

void scenes::expect(const SceneRequest& request, int worldLine)
{
	// Does nothing for an unknown scene or one without sheets. The leading colons are needed:
	// inside this function a bare expect would find scenes::expect and not the global function
	// that takes the sheets.
	if(const Row* row = rowOf(request.scene, worldLine); row && row->sheets)
		::expect(row->sheets(request.arguments));
}
