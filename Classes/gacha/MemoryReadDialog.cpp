/*
 * Asks whether a memory is to be read and recommends a story to finish first. Both functions hand
 * a lock text to an EarlierStory, which splits it at the underscores: the first part is the kind,
 * and the rest are numbers, a prefix or a title, depending on the kind. The dialog takes its note
 * from there, while parseIsGcLocked only compares the condition with the saved progress.
 */
#include "MemoryReadDialog.h"

#include "CharaManager.h"
#include "CreationManager.h"
#include "GachaManager.h"
#include "QuestManager.h"
#include "SimpleDialogYesNoView.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

namespace {
// The story that a memory follows: its kind, and what that kind needs to name one.
struct EarlierStory
{
	explicit EarlierStory(std::string_view lockCondition) : parts_(VantoUtil::splitString(lockCondition, "_")) {}

	// An index past the end gives an empty view, so a short condition can be asked for any part.
	// The view points into parts_ and mustn't outlive this object.
	std::string_view part(size_t index) const { return index < parts_.size() ? parts_[index] : std::string_view(); }
	int number(size_t index) const { return VantoUtil::toInt(part(index)); }

	bool isUnread() const;
	std::string note() const;

private:
	std::vector<std::string> parts_;
};

// A condition that starts with "stg_2_5" is unread until stage 5 of chapter 2 is cleared. One of
// no known kind counts as read, so it locks nothing.
bool EarlierStory::isUnread() const
{
	if(part(0) == "mtg")
		return CreationManager::getMtgState(number(1)) < MTG_INFO::Done;
	if(part(0) == "chr")
		return !CharaManager::isCharaKizunaPowerUpFlag(CharaManager::getCharaIdFromPrefix(part(1)), number(2));
	if(part(0) == "stg")
		return !QuestManager::isStageCleared(number(1), number(2));
	return part(0) == "frg" && !VantoGameData::isWorldLine_2_Clear();
}

std::string EarlierStory::note() const
{
	constexpr std::string_view advice = "\n関連性のある物語ですので、\n未閲覧なら先に物語を進める事を推奨します。";
	const auto related = [&](const std::string& story) { return "※この回想は" + story + "と" + std::string(advice); };
	if(part(0) == "mtg")
		return related("ゾルム語りNo." + std::to_string(number(1)) + "、\n「" + std::string(part(2)) + "」");
	if(part(0) == "chr")
		return related("\n" + CharaManager::getCharaNameFromId(CharaManager::getCharaIdFromPrefix(part(1))) +
					   "の絆語りNo." + std::to_string(number(2)));
	if(part(0) == "stg")
		return related("本編" + std::to_string(number(1)) + "章「" + std::string(part(3)) + "」");
	return part(0) == "frg" ? "※この回想は第二部クリア後に\n閲覧する事を推奨します。" : "";
}
}

void drawMemoryReadDialog(Node& parent, int objId, std::function<void()> onRead, int z, std::function<void()> onRefused)
{
	const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(objId);
	// The note needs room: the dialog grows from 140 to 180 and the question moves from 0 to 40.
	const bool followsStory = memory.lockText.size() >= 2;
	const std::string question = "茶会「" + memory.title + "」を\n回想しますか？";
	const std::string note = EarlierStory(memory.lockText).note();
	parent.add(create<SimpleDialogYesNoView>({.height = followsStory ? 180 : 140,
				   .lines = {{question, followsStory ? 40.0f : 0.0f}, {note, -20, 13, {255, 255, 200}}},
				   .yesButtonName = "read",
				   .onAgreed = std::move(onRead),
				   .onRefused = std::move(onRefused)}),
		z ? z : Node::ownZ);
}

bool parseIsGcLocked(std::string_view lockCondition)
{
	return EarlierStory(lockCondition).isUnread();
}
