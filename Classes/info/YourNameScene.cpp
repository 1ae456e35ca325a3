/*
 * Shows a line of words over a moving backdrop, then the view in which the name is entered. When
 * that view reports the name as fixed, the screen goes black, the next story is stored and the
 * event scene is called.
 */
#include "YourNameScene.h"

#include "NameInputView.h"
#include "QuestManager.h"
#include "SakuraBgHView.h"
#include "ScreenPlaces.h"
#include "VantoGameData.h"

namespace {
constexpr std::string_view nextStory = "main_events/ep_0/ep_0_3.voevt";
}

bool YourNameScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	const auto petals = create<SakuraBgHView>({.speed = 0.1f});
	// The words stand among them.
	petals->setSakuraColor({110, 90, 100});
	reveal({.view = petals}, {.seconds = 1});
	reveal({.text = "私の名は……", .font = fonts::styled, .origin = {10, ScreenPlaces::heightOf(330)}},
		{.seconds = 0.1f, .delay = 1});
	// The words are fully there after 1.1 seconds, so the input comes after them.
	after(1.5f, [this] { createDialog(); });
	return true;
}

void YourNameScene::createDialog()
{
	add(create<NameInputView>({.layout = NameInputView::Embedded}, this));
}

void YourNameScene::eventFromView(std::string_view event, const Data&)
{
	if(event == NameInputView::fixed)
		onNameFixed();
}

void YourNameScene::onNameFixed()
{
	constexpr int prologue = 0;
	const float height = ScreenPlaces::getScreenTop();
	reveal(
		{.picture = "Images/util/simple_white_poly.png", .size = {320, height}, .origin = {0, height}, .colour = black},
		{.seconds = 0.4f});
	// The path reaches the next scene through VantoGameData, so it is stored before the change is
	// ordered.
	VantoGameData::saveEventInfoForCrossScene(EndOfPrologue, nextStory, "");
	parentScene()->changeSceneWithFade({.scene = SceneId::Event, .delay = 1});
	// Counts as cleared once the name is fixed, without waiting for the next story.
	QuestManager::setQuestStageProgress(prologue, 1, QUEST_STAGE_INFO::Cleared);
}
