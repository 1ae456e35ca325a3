/*
 * Reads the tables of story events and talks, builds the paths of their scripts, and keeps what
 * the player has seen as saved numbers. The event table is held in events_ after it has been
 * loaded, without read flags, while the talk table is read again at each call. Read and finish
 * flags go straight to the save, so a lookup sees a change at once. Events and talks are marked by
 * id, but talks on a stage's squares by their place.
 */
#include "EventManager.h"

#include "CharaManager.h"
#include "MasterTable.h"
#include "VantoStringParser.h"

#include <array>

namespace {
const SavedFamily<int> savedTalks("SAVED_KEY_TALK_STATE_LIST");

Saved<int> savedAreaTalk(int chapter, int stage, int areaId, int triggerNo)
{
	// The underscores keep places apart: chapter 1 stage 12 area 3 trigger 1 gives SKQTSL1_12_3_1,
	// which chapter 11 stage 2 can't give.
	return Saved<int>("SKQTSL" + std::to_string(chapter) + "_" + std::to_string(stage) + "_" + std::to_string(areaId) +
					  "_" + std::to_string(triggerNo));
}
}

const SavedFamily<int> EventManager::savedEvents("SAVED_KEY_EVENT_STATE_LIST");

EventManager& EventManager::sharedManager()
{
	static Ref<EventManager> manager(new EventManager);
	return *manager;
}

void EventManager::initData()
{
	// The first two count as read from the start.
	for(const int eventId : {1, 2})
		setEventReadFlag(eventId);
}

std::vector<EVENT_INFO> EventManager::readEvents()
{
	std::vector<EVENT_INFO> events;
	// Each row becomes a MainStory event, the one kind for which createEventFileFullPath gives a
	// path.
	for(const MasterRow& row : MasterTable("csv_data/event_master.vobin"))
		events.push_back({row.number(0), row.number(1), EVENT_INFO::MainStory,
			VantoStringParser::replaceSomeChara(row.text(2), "鬼滅", "鬼討"), row.text(3)});
	return events;
}

std::vector<EVENT_INFO> EventManager::getEventMasterData(int chapter, int eventId) const
{
	std::vector<EVENT_INFO> found;
	for(const EVENT_INFO& event : *events_)
		if(eventId >= 0 ? event.eventId == eventId : chapter < 0 || event.chapter == chapter)
			found.push_back(event);
	// The flags are filled into the copies at each call; in the held table isRead stays false.
	for(EVENT_INFO& event : found)
		event.isRead = getEventReadFlag(event.eventId);
	return found;
}

void EventManager::setEventReadFlag(int eventId)
{
	savedEvents[eventId] = 1;
}

bool EventManager::getEventReadFlag(int eventId)
{
	return savedEvents[eventId] != 0;
}

int EventManager::getEventIdFromPrefix(std::string_view fileName) const
{
	// The first event with this file wins, and 0 means that there is none.
	for(const EVENT_INFO& event : *events_)
		if(event.fileName == fileName)
			return event.eventId;
	return 0;
}

std::string EventManager::createEventFileFullPath(const EVENT_INFO& event)
{
	return event.kind == EVENT_INFO::MainStory ? "main_events/" + event.fileName : "";
}

std::string EventManager::getEventTypeStr(int type)
{
	constexpr std::array names = {"", "本編", "挿話", "絆語"};
	// Type 1 gives the first real name; 0, negative numbers and those from 4 up give an empty
	// text.
	return type > 0 && type < std::ssize(names) ? names[static_cast<size_t>(type)] : "";
}

std::string EventManager::createCharaEventPath(int charaId, int episode, bool named)
{
	constexpr std::array names = {"death", "live", "24_1", "24_2", "work1", "work2"};
	const std::string prefix = CharaManager::getCharaPrefixFromId(CharaManager::recordOwner(charaId));
	// The same number means different files: episode 2 ends in "_24_1.voevt" when named, and in
	// "_2.voevt" when not. A named episode outside 0 to 5 leaves this part empty.
	const std::string name = !named                                        ? std::to_string(episode)
							 : episode >= 0 && episode < std::ssize(names) ? names[static_cast<size_t>(episode)]
																		   : "";
	return "chara_events/" + prefix + "/chara_" + prefix + "_" + name + ".voevt";
}

std::string EventManager::createGachaMemoryPath(std::string_view name)
{
	return "gc_events/gc_" + std::string(name) + ".voevt";
}

std::vector<TALK_INFO> EventManager::getTalkMasterData(int talkId)
{
	std::vector<TALK_INFO> talks;
	for(const MasterRow& row : MasterTable("csv_data/talk_master.vobin"))
		if(talkId < 0 || row.number(0) == talkId)
		{
			const std::string letter = row.text(1);
			// A letter other than these gives kind 0, for which createTalkFileFullPath answers an
			// empty path.
			const int kind = letter == "q" ? TALK_INFO::Quest : letter == "t" ? TALK_INFO::Tutorial : 0;
			talks.push_back({row.number(0), kind, row.text(3)});
		}
	return talks;
}

int EventManager::getTalkIdFromPrefix(std::string_view scriptName)
{
	// Goes through the whole table without stopping, so the last talk with this script wins, and 0
	// means none.
	int talkId = 0;
	for(const TALK_INFO& talk : getTalkMasterData(-1))
		if(talk.scriptName == scriptName)
			talkId = talk.talkId;
	return talkId;
}

std::string EventManager::createTalkFileFullPath(int kind, std::string_view scriptName)
{
	const std::string_view folder = kind == TALK_INFO::Quest      ? "quest/"
									: kind == TALK_INFO::Tutorial ? "tutorial/"
																  : "";
	return folder.empty() ? "" : std::string(folder) + std::string(scriptName) + ".vocht";
}

void EventManager::setTalkFinishFlag(int talkId)
{
	savedTalks[talkId] = 1;
}

bool EventManager::getTalkFinishFlag(int talkId)
{
	return savedTalks[talkId] != 0;
}

void EventManager::setQuestTalkFinishFlag(int chapter, int stage, int areaId, int triggerNo)
{
	// Marks the square's trigger and not the talk: the same talk on another square is still to
	// come.
	savedAreaTalk(chapter, stage, areaId, triggerNo) = 1;
}

bool EventManager::getQuestTalkFinishFlag(int chapter, int stage, int areaId, int triggerNo)
{
	return savedAreaTalk(chapter, stage, areaId, triggerNo) != 0;
}
