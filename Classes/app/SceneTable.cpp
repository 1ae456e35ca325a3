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
#include "StandInScene.h"
#include "TitleScene.h"
#include "YourNameScene.h"

#include <algorithm>
#include <array>

namespace {
using Maker = Ref<BaseScene> (*)();

using Sheets = std::vector<std::string> (*)(const std::vector<int>& arguments);

template <class Scene>
Ref<BaseScene> scene()
{
	return Ref<BaseScene>(new Scene);
}

struct Row
{
	SceneId id = SceneId::None;
	// What a log or a developer reads of it.
	std::string_view name;
	// Without one a plain scene stands in.
	Maker make = nullptr;
	// Home looks different in each world line; the other scenes are the same in all.
	int worldLine = -1;
	// What takes long to load.
	Sheets sheets = nullptr;
};

constexpr std::array table = {
	Row{SceneId::Title, "TitleScene", scene<TitleScene>},
	Row{SceneId::Home, "HomeScene_Kyoto", scene<HomeScene_Kyoto>, 0, HomeScene_Base::sheets},
	Row{SceneId::Home, "HomeScene_Heian", scene<HomeScene_Heian>, 1, HomeScene_Base::sheets},
	Row{SceneId::Home, "HomeScene_Shino", scene<HomeScene_Shino>, 2, HomeScene_Base::sheets},
	Row{SceneId::Creation, "CreationScene", scene<CreationScene>, -1, CreationScene::sheets},
	Row{SceneId::CharaDetail, "CharaDetailScene", scene<CharaDetailScene>, -1, CharaDetailScene::sheets},
	Row{SceneId::CharaProfile, "CharaProfileScene", scene<CharaProfileScene>, -1, CharaProfileScene::sheets},
	Row{SceneId::Quest, "QuestScene", scene<QuestScene>, -1, QuestScene::sheets},
	Row{SceneId::EventBattle, "QuestEventBattleScene", scene<QuestEventBattleScene>, -1, QuestEventBattleScene::sheets},
	Row{SceneId::DebugQuest, "DebugQuestScene", scene<DebugQuestScene>},
	Row{SceneId::DebugQuestMap, "DebugQuestMapScene", scene<DebugQuestMapScene>},
	Row{SceneId::SelectQuest, "SelectQuestScene", scene<SelectQuestScene>, -1, SelectQuestScene::sheets},
	Row{SceneId::Event, "EventScene", scene<EventScene>, -1, EventScene::sheets},
	Row{SceneId::Info, "InfoScene", scene<InfoScene>, -1, InfoScene::sheets},
	Row{SceneId::YourName, "YourNameScene", scene<YourNameScene>},
	Row{SceneId::PlayMovie, "PlayMovieScene", scene<PlayMovieScene>},
	Row{SceneId::Harunote, "HarunotePlayScene", scene<HarunotePlayScene>},
	Row{SceneId::PlayMtg, "MtgPlayScene", scene<MtgPlayScene>},
	Row{SceneId::IntervalAd, "QuestIntervalAdScene", scene<QuestIntervalAdScene>},
	Row{SceneId::NextVersion, "NextVerInfoScene", scene<NextVerInfoScene>},
	Row{SceneId::Debug, "DebugScene", scene<DebugScene>},
	Row{SceneId::DebugEvent, "DebugEventScene", scene<DebugEventScene>},
	Row{SceneId::DebugGachiBattle, "DebugGachiBattleScene", scene<DebugGachiBattleScene>},
	Row{SceneId::DebugAdjustBattle, "DebugAdjustBattleScene", scene<DebugAdjustBattleScene>},
	Row{SceneId::DebugEnemyViewer, "DebugEnemyViewerScene", scene<DebugEnemyViewerScene>},
	Row{SceneId::DebugChat, "DebugChatScene", scene<DebugChatScene>},
	Row{SceneId::DebugTalk, "DebugTalkScene", scene<DebugTalkScene>},
	Row{SceneId::DebugKtCombo, "DebugKtComboScene", scene<DebugKtComboScene>},
	Row{SceneId::DebugHarunote, "DebugHarunoteScene", scene<DebugHarunoteScene>},
	Row{SceneId::DebugKtCutIn, "DebugKtCutInScene", scene<DebugKtCutInScene>},
	Row{SceneId::DebugCheck, "DebugPCheckScene", scene<DebugPCheckScene>},
	Row{SceneId::Gacha, "GachaScene", scene<GachaScene>, -1, GachaScene::sheets},
	Row{SceneId::Yoiku, "YoikuScene"},
};

const Row* rowOf(SceneId id, int worldLine)
{
	const auto row = std::find_if(table.begin(), table.end(),
		[=](const Row& one) { return one.id == id && (one.worldLine < 0 || one.worldLine == worldLine); });
	return row == table.end() ? nullptr : &*row;
}
}

bool scenes::exists(SceneId id, int worldLine)
{
	return rowOf(id, worldLine) != nullptr;
}

Ref<BaseScene> scenes::make(SceneId id, int worldLine)
{
	const Row* row = rowOf(id, worldLine);
	if(!row)
		return {};
	return row->make ? row->make() : Ref<BaseScene>(new StandInScene(row->name));
}

void scenes::expect(const SceneRequest& request, int worldLine)
{
	if(const Row* row = rowOf(request.scene, worldLine); row && row->sheets)
		::expect(row->sheets(request.arguments));
}
