#include "SceneTable.h"

#include "StandInScene.h"
#include "TitleScene.h"

#include <algorithm>
#include <array>

namespace {
using Maker = Ref<BaseScene> (*)();

template <class Scene>
Ref<BaseScene> scene()
{
	return Ref<BaseScene>(new Scene);
}

struct Row
{
	int id = 0;
	std::string_view name;
	// Without one a plain scene stands in.
	Maker make = nullptr;
	// Home looks different in each world line; the other scenes are the same in all.
	int worldLine = -1;
};

constexpr std::array table = {
	Row{scenes::title, "TitleScene", scene<TitleScene>},
	Row{scenes::home, "HomeScene_Kyoto", nullptr, 0},
	Row{scenes::home, "HomeScene_Heian", nullptr, 1},
	Row{scenes::home, "HomeScene_Shino", nullptr, 2},
	Row{3, "CreationScene"},
	Row{4, "CharaDetailScene"},
	Row{5, "CharaProfileScene"},
	Row{9, "QuestScene"},
	Row{10, "QuestEventBattleScene"},
	Row{11, "DebugQuestScene"},
	Row{12, "DebugQuestMapScene"},
	Row{13, "SelectQuestScene"},
	Row{scenes::event, "EventScene"},
	Row{23, "InfoScene"},
	Row{25, "YourNameScene"},
	Row{26, "PlayMovieScene"},
	Row{27, "HarunotePlayScene"},
	Row{28, "MtgPlayScene"},
	Row{29, "QuestIntervalAdScene"},
	Row{30, "NextVerInfoScene"},
	Row{31, "DebugScene"},
	Row{32, "DebugEventScene"},
	Row{33, "DebugGachiBattleScene"},
	Row{34, "DebugAdjustBattleScene"},
	Row{35, "DebugEnemyViewerScene"},
	Row{36, "DebugChatScene"},
	Row{37, "DebugTalkScene"},
	Row{38, "DebugKtComboScene"},
	Row{40, "DebugHarunoteScene"},
	Row{41, "DebugKtCutInScene"},
	Row{42, "DebugPCheckScene"},
	Row{44, "GachaScene"},
	Row{45, "YoikuScene"},
};

const Row* rowOf(int id, int worldLine)
{
	const auto row = std::find_if(table.begin(), table.end(),
		[=](const Row& one) { return one.id == id && (one.worldLine < 0 || one.worldLine == worldLine); });
	return row == table.end() ? nullptr : &*row;
}
}

bool scenes::exists(int id, int worldLine)
{
	return rowOf(id, worldLine) != nullptr;
}

Ref<BaseScene> scenes::make(int id, int worldLine)
{
	const Row* row = rowOf(id, worldLine);
	if(!row)
		return {};
	return row->make ? row->make() : Ref<BaseScene>(new StandInScene(id, row->name));
}
