/*
 * A story under way is kept as one saved record: begin writes it, end removes it, and tellAnew
 * puts the stage's place back and hands the story to the next scene. tellAnew leaves the record
 * where it is, so it stays until end is called.
 */
#include "BegunStory.h"

#include "EventManager.h"
#include "QuestManager.h"
#include "Saved.h"
#include "SceneDirector.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"

namespace {
// Its id; then, when a stage goes on after it, the chapter, the stage, and the square with the moment at which it came.
const Saved<Params> savedStory("SAVED_KEY_BEGUN_STORY");
}

void BegunStory::begin(int eventId, bool isStageGoingOn)
{
	if(EventManager::getEventReadFlag(eventId))
		return;
	const RunningQuest& quest = QuestManager::sharedManager().quest;
	Params story = {{"eventId", eventId}};
	if(isStageGoingOn)
		story.insert({{"chapter", quest.chapter}, {"stage", quest.stage}, {"area", quest.eventTrigger[0]},
			{"moment", quest.eventTrigger[1]}});
	// A read flag without the record would lose the story, as the next begin would return at once.
	VantoDBUtil::together([&] {
		EventManager::setEventReadFlag(eventId);
		savedStory = story;
	});
}

void BegunStory::end()
{
	if(isThere())
		savedStory.remove();
}

bool BegunStory::isThere()
{
	return savedStory.exists();
}

bool BegunStory::tellAnew()
{
	const Params story = savedStory;
	if(story.empty())
		return false;
	const auto number = [&](std::string_view key) { return valueOf(story, key).number(); };
	const int chapter = number("chapter");
	// Only a story inside a stage has a chapter in its record; otherwise the running quest stays
	// untouched and the story leads home.
	if(chapter)
	{
		RunningQuest& quest = QuestManager::sharedManager().quest;
		quest.setOut(chapter, number("stage"));
		quest.saveEventTrigger(number("area"), number("moment"));
	}
	VantoGameData::saveEventInfoForCrossScene(
		chapter ? WithinStage : StoryThenHome, std::to_string(number("eventId")), "");
	return true;
}
