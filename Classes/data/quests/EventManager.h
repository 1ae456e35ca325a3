#pragma once

#include "Object.h"
#include "OnDemand.h"
#include "Saved.h"

#include <string>
#include <string_view>
#include <vector>

// One story event of the main story.
struct EVENT_INFO
{
	enum Kind
	{
		MainStory = 1,
	};

	int eventId = 0;
	int chapter = 0;
	int kind = 0;
	std::string title;
	std::string fileName;
	bool isRead = false;
};

struct TALK_INFO
{
	enum Kind
	{
		Quest = 1,
		Tutorial = 2,
	};

	int talkId = 0;
	int kind = 0;
	std::string scriptName;
	int spare = 1;
};

// Knows which story events and talks there are, where their scripts lie, and which the player has seen.
class EventManager : public Object
{
public:
	static EventManager& sharedManager();
	bool init() { return true; }
	void initData();

	// One event by its id; or, with a negative id, those of a chapter, or of all with a negative chapter.
	std::vector<EVENT_INFO> getEventMasterData(int chapter, int eventId) const;
	// 1 for each that was read.
	static const SavedFamily<int> savedEvents;
	static void setEventReadFlag(int eventId);
	static bool getEventReadFlag(int eventId);
	int getEventIdFromPrefix(std::string_view fileName) const;
	static std::string createEventFileFullPath(const EVENT_INFO& event);
	static std::string getEventTypeStr(int type);
	// A character's own story, by its number or, when named, by what happens in it.
	static std::string createCharaEventPath(int charaId, int episode, bool named);
	static std::string createGachaMemoryPath(std::string_view name);
	static int getCharaEventId(int charaId, int number) { return charaId * 100 + number + 1000; }
	static std::vector<int> getLoveEventLevels() { return {2, 4, 6, 8, 10}; }

	static std::vector<TALK_INFO> getTalkMasterData(int talkId);
	static int getTalkIdFromPrefix(std::string_view scriptName);
	static std::string createTalkFileFullPath(int kind, std::string_view scriptName);
	static void setTalkFinishFlag(int talkId);
	static bool getTalkFinishFlag(int talkId);
	// Talks on the squares of a stage.
	static void setQuestTalkFinishFlag(int chapter, int stage, int areaId, int triggerNo);
	static bool getQuestTalkFinishFlag(int chapter, int stage, int areaId, int triggerNo);

private:
	static std::vector<EVENT_INFO> readEvents();

	OnDemand<std::vector<EVENT_INFO>> events_{readEvents};
};
