/*
 * Sets up a room, plays in it the script chosen by what was handed over between the scenes, and
 * changes the scene when the talk ends. init reads the case and the id first, since isMemory and
 * scriptPath go by them. A tale is started right away; a memory first opens out of white and shows
 * its title card, whose done event starts the talk. A finished talk and an invalid one both end in
 * leave.
 */
#include "MtgPlayScene.h"

#include "CreationCalc.h"
#include "CreationManager.h"
#include "CreationRoom.h"
#include "GachaManager.h"
#include "GameViewUtil.h"
#include "KtMtgParserView.h"
#include "MtgJingleAnimView.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

bool MtgPlayScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	const EVENT_HAND_OVER handOver = VantoGameData::getEventInfoForCrossScene();
	eventCase_ = handOver.eventCase;
	id_ = VantoUtil::toInt(handOver.eventFilePath);
	addRoom();
	auto* talk = add(create<KtMtgParserView>({.eventFilePath = scriptPath(), .firstDelay = 0.2f}, this), ownZ, TalkTag);
	put(brushEdge(CreationCalc::getCreationRoomPos().y + 160));
	if(isMemory())
		openMemory();
	else
		talk->onInit(0.5f);
	return true;
}

bool MtgPlayScene::isMemory() const
{
	return eventCase_ == MemoryDrawn || eventCase_ == MemoryFromList;
}

// Nothing for a tale that isn't known: it ends like a script that is missing.
std::string MtgPlayScene::scriptPath() const
{
	if(isMemory())
		return "gc_" + GachaManager::sharedManager().getGachaObjInfo(id_).memoryKey + ".vomtg";
	const std::vector<MTG_INFO> tales = CreationManager::loadMtgMasterData(-1, id_, false, -1);
	return tales.empty() ? "" : "txt/" + tales[0].talkKey + ".vomtg";
}

void MtgPlayScene::addRoom()
{
	auto* room = add(create<CreationRoom>(this), ownZ, RoomTag);
	room->createCreationSet();
	room->gotoChatMode();
}

void MtgPlayScene::openMemory()
{
	fadeOut(add(GameViewUtil::createFadeMaskLayer(white), ownZ, CoverTag), {.seconds = 0.9f});
	after(0.8f, [this] {
		fadeAway(child(CoverTag));
		// The talk may have ended within these 0.8 seconds, as when its script is invalid; then no
		// title comes up over a scene that is leaving.
		if(!isLeaving_)
			add(create<MtgJingleAnimView>({.mtgTitle = GachaManager::sharedManager().getGachaObjInfo(id_).title,
											  .jingleType = MtgJingleAnimView::TeaTalk},
					this),
				ownZ, TitleTag);
	});
}

void MtgPlayScene::eventFromView(std::string_view event, const Data& data)
{
	// A talk that can't be read ends like any other: there must be a way out.
	static const Heard<MtgPlayScene> events[] = {
		{KtMtgParserView::finished, &MtgPlayScene::leave},
		{KtMtgParserView::invalid, &MtgPlayScene::leave},
		{KtMtgParserView::changeChatBg, &MtgPlayScene::onChangeBackground},
		{MtgJingleAnimView::done, &MtgPlayScene::onTitleShown},
	};
	hear(*this, events, event, data);
}

void MtgPlayScene::onTitleShown()
{
	if(auto* talk = child<KtMtgParserView>(TalkTag))
		talk->onInit(0.2f);
}

void MtgPlayScene::onChangeBackground(int background)
{
	child<CreationRoom>(RoomTag)->changeChatBg(background);
}

void MtgPlayScene::leave()
{
	// The end may be told more than once, but the scene must be changed a single time.
	if(std::exchange(isLeaving_, true))
		return;
	SceneRequest request = {.scene = SceneId::Info, .delay = 0.2f};
	float seconds = 0.5f;
	if(isMemory())
	{
		// Case and id go back into the store that init read them from, so the next scene can know
		// which memory was shown.
		VantoGameData::saveEventInfoForCrossScene(eventCase_, std::to_string(id_), "");
		SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_suzu_light.mp3", true);
		request = {.scene = SceneId::Gacha, .mask = white};
		seconds = 0.8f;
	}
	reveal({.view = GameViewUtil::createFadeMaskLayer(request.mask)}, {.seconds = seconds});
	// The change waits until the mask has covered the picture: 0.5 seconds for a tale, 0.8 for a
	// memory.
	after(seconds, [this, request] { parentScene()->changeSceneWithFade(request); });
}
