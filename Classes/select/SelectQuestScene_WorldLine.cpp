/*
 * Lets the player change between the parts of the story. drawChangeWorldLineDialog works out
 * whether the wanted part may be entered and puts up either a question or a refusal; a yes leads
 * to execChangeWorldLine, which stores the choice and leaves for home or for the part's opening.
 * Both use the world line as index into parts and into WorldLine::chapters, so the two tables must
 * keep the same order.
 */
#include "CharaManager.h"
#include "Lesson.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "SelectQuestScene.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "WorldLine.h"

#include <algorithm>
#include <array>

namespace {
constexpr int questionZ = 6;

// The three parts of the story, each in a world line of its own.
struct Part
{
	// Which all of the twelve must have.
	int level = 0;
	// Stands under the question on a first entry, and is left out on a return.
	std::string_view note;
	std::string_view refusal;
	// Once read, its opening has been seen.
	int tutorial = 0;
	// Empty where a part has no opening; the change then leads straight home.
	std::string_view opening;
};
constexpr std::array parts = {
	Part{},
	Part{20,
		"※二部から一部へはいつでも戻れますが、\n先に「先祖の14番目の日記」を閲覧し、\n加えて霊力を溜めておく事を推奨し"
		"ます。",
		"第二部をプレイするには\nゾルム全員のレベルが20である必要があります。\nまずは彼らを鍛え、新たな舞台へ備えましょ"
		"う。",
		Lesson::PastAge, "main_events/ep_12_kaikoku/ep_12_1.voevt"},
	Part{45, "",
		"第三部をプレイするには\nゾルム全員のレベルが45である必要があります。\nまずは彼らを鍛え、新たな舞台へ備えましょ"
		"う。",
		Lesson::LastAge, "main_events/ep_40_school/ep_40_school_1.voevt"},
};

// Ends at the first character below the level. Ids start at 1, not 0.
bool areAllGrown(int level)
{
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
		if(CharaManager::sharedManager().getCharaBaseInfo(charaId).loveLevel < level)
			return false;
	return true;
}
}

void SelectQuestScene::drawChangeWorldLineDialog(int worldLine)
{
	// std::ssize is signed, so the comparison with an int stays signed. With three parts, only 0
	// to 2 get past this line.
	if(worldLine < 0 || worldLine >= std::ssize(parts))
		return;
	const Part& part = parts[static_cast<size_t>(worldLine)];
	const auto [first, last] = WorldLine::chapters[static_cast<size_t>(worldLine)];
	const int progress = QuestManager::getCurrentProgressCahpter();
	// Progress that has reached the part's first chapter opens it for good: the levels are not
	// asked for again.
	const bool wasThere = worldLine != WorldLine::Kyoto && progress >= first;
	// Progress beyond the part gives its last chapter, progress before it the first one.
	const int chapter = std::clamp(progress, first, last);
	const bool isAllowed = worldLine == WorldLine::Kyoto || wasThere || areAllGrown(part.level);
	const std::string_view note = !isAllowed ? part.refusal : wasThere ? "" : part.note;

	const int height = note.empty() ? 120 : 160;
	const std::string question = "第" + VantoUtil::convertNumberToKanji(worldLine + 1, false) + "部へ切り替えますか？";
	const std::vector<DialogLine> title = {
		{isAllowed ? std::string_view(question) : "十二支達のレベルが足りません", note.empty() ? 0.0f : 38.0f, 20}};
	View* dialog = nullptr;
	// The answer comes after this method has returned, so the lambda keeps copies of worldLine and
	// chapter.
	if(isAllowed)
		dialog = add(create<SimpleDialogYesNoView>({.height = height,
						 .lines = title,
						 .bgOpacity = 128,
						 .onAgreed = [=, this] { execChangeWorldLine(worldLine, chapter); }}),
			questionZ);
	else
		dialog = add(create<SimpleDialogView>({.height = height, .lines = title, .bgOpacity = 128}), questionZ);
	dialog->put({.text = note,
		.fontSize = isAllowed ? 15.0f : 14.0f,
		.align = Align::Centre,
		.origin = {160, ScreenPlaces::getDialogCenter() + 5},
		.anchor = {0.5f, 1}});
}

void SelectQuestScene::execChangeWorldLine(int worldLine, int chapter)
{
	// The index is not checked here; it relies on the check in drawChangeWorldLineDialog.
	const Part& part = parts[static_cast<size_t>(worldLine)];
	VantoGameData::setSelectedChapId(chapter);
	VantoGameData::setCurrentWorldLine(worldLine);
	VantoGameData::sharedManager().maxLvAlertShown = 0;
	SoundProManager::sharedManager().stopBGM();
	// Chapter and world line are stored by now, so both ways out start from the new part.
	if(part.opening.empty() || isTaught(part.tutorial))
		return parentScene()->changeSceneWithFade({.scene = SceneId::Home, .delay = 0.2f});
	nextScene_ = SceneId::Event;
	VantoGameData::saveEventInfoForCrossScene(ChapterOpening, part.opening, "");
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_suzu_light.mp3", true);
	// The card names the part's first chapter, since the opening belongs there. No stage has been
	// chosen, hence 0 and an empty list.
	showTitleCard(WorldLine::chapters[static_cast<size_t>(worldLine)].first, 0, {});
}
