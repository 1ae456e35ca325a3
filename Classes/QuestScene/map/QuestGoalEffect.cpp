/*
 * Celebrates the goal in a fixed order of delays, then waits for a touch, turns black and reports
 * finished.
 */
#include "QuestGoalEffect.h"

#include "ScreenPlaces.h"
#include "SimpleFlashEffectView.h"
#include "SoundProManager.h"

#include <utility>

bool QuestGoalEffect::init()
{
	const float middle = ScreenPlaces::middle();
	veil({255, 200, 255}, 128);
	// The signs stand 60 above and below the middle: at 300 and 180 when the middle is 240. The
	// upper one pops in first.
	reveal({.picture = "Images/quest_field/quest_goal_text1.png", .size = {140, 140}, .centre = {120, middle + 60}},
		{.seconds = 0.01f, .delay = 0.5f});
	reveal({.picture = "Images/quest_field/quest_goal_text2.png", .size = {140, 140}, .centre = {200, middle - 60}},
		{.seconds = 0.01f, .delay = 0.8f});
	for(const auto& [y, delay] : {std::pair(middle, 0.3f), std::pair(middle - 30, 1.3f)})
	{
		const auto petals = create<SimpleFlashEffectView>({.filePath = "common/super_sakura2/super_sakura2.sam"});
		petals->loopMode = SimpleFlashEffectView::Repeat;
		petals->setEffectScale(0.6f);
		petals->setEffectSpeed(0.5f);
		petals->playDefault(delay);
		put({.view = petals, .centre = {160, y}});
	}
	SoundProManager::sharedManager().playSoundWithDelay("Sounds/se/util/se_ut_joy_cheer.mp3", 0.4f);
	// The touch is asked for after 3 seconds, when both signs and the second shower of petals, due
	// at 1.3, have begun.
	after(3, [this] { askForTap({160, ScreenPlaces::heightOf(110)}); });
	return true;
}

void QuestGoalEffect::onTap()
{
	SoundProManager::sharedManager().playCommonButtonSE();
	veil(black, 255, {.seconds = 0.4f});
	// It stays below the black until the scene goes.
	close({.tell = Tell::AndStay}, finished);
}
