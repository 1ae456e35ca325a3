/*
 * Checks how EventManager finds events and talks in their tables, remembers what was seen, and
 * builds paths to the script files. The fixture writes both tables before initData reads them.
 * Lookups that find nothing give an empty list, an empty string or 0, so callers can tell without
 * an error.
 */
#include "EventManager.h"
#include "SmallPackage.h"

namespace {
class Events : public testing::Test
{
protected:
	Events()
	{
		package_.table("event_master", "id:int,chapter:int,title:text,file:text\n"
									   "1,0,序,ep_0/a\n2,0,序,ep_0/b\n17,3,鬼滅と鬼滅,ep_3/c\n18,3,d,ep_3/d\n");
		package_.table(
			"talk_master", "id:int,kind:text,spare:text,script:text\n5,q,0,gate\n6,t,0,tuto_first\n7,x,0,gate\n");
		events_.initData();
	}

	SmallPackage package_;
	EventManager& events_ = EventManager::sharedManager();
};

TEST_F(Events, AskedForByIdOrChapter)
{
	// -1 leaves a filter open. A given id wins over the chapter: 17 is found although it belongs
	// to chapter 3 and not 1.
	const auto ids = [this](int chapter, int eventId) {
		std::vector<int> found;
		for(const EVENT_INFO& event : events_.getEventMasterData(chapter, eventId))
			found.push_back(event.eventId);
		return found;
	};
	EXPECT_EQ(ids(-1, -1), (std::vector<int>{1, 2, 17, 18}));
	EXPECT_EQ(ids(3, -1), (std::vector<int>{17, 18}));
	EXPECT_EQ(ids(1, 17), std::vector<int>{17});
	EXPECT_TRUE(ids(3, 99).empty());
	// The word is replaced in both places of the title, not just the first.
	EXPECT_EQ(events_.getEventMasterData(-1, 17)[0].title, "鬼討と鬼討");
	EXPECT_EQ(EventManager::createEventFileFullPath(events_.getEventMasterData(-1, 17)[0]), "main_events/ep_3/c");
	EXPECT_EQ(EventManager::createEventFileFullPath({}), "");
	EXPECT_EQ(events_.getEventIdFromPrefix("ep_3/d"), 18);
	// The whole file name has to match, a folder alone is not enough.
	EXPECT_EQ(events_.getEventIdFromPrefix("ep_3"), 0);
}

TEST_F(Events, WhatWasSeenIsKept)
{
	// Both events of chapter 0 count as read from the start, though no flag was set.
	EXPECT_TRUE(EventManager::getEventReadFlag(1));
	EXPECT_TRUE(events_.getEventMasterData(-1, 2)[0].isRead);
	EXPECT_FALSE(events_.getEventMasterData(-1, 17)[0].isRead);
	events_.setEventReadFlag(17);
	EXPECT_TRUE(events_.getEventMasterData(-1, 17)[0].isRead);
	// Setting another flag must leave that of 17 alone.
	events_.setEventReadFlag(363);
	EXPECT_TRUE(events_.getEventMasterData(-1, 17)[0].isRead);
	EXPECT_TRUE(EventManager::getEventReadFlag(363)) << "also an event that the table lacks";

	EventManager::setQuestTalkFinishFlag(1, 11, 2, 3);
	EXPECT_TRUE(EventManager::getQuestTalkFinishFlag(1, 11, 2, 3));
	// The numbers must be kept apart in the saved flag: run together, 1 and 11 would look the same
	// as 11 and 1.
	EXPECT_FALSE(EventManager::getQuestTalkFinishFlag(11, 1, 2, 3));
}

TEST_F(Events, TalksAndPaths)
{
	EXPECT_EQ(events_.getTalkIdFromPrefix("gate"), 7) << "the later row counts";
	EXPECT_EQ(events_.getTalkIdFromPrefix("none"), 0);
	EXPECT_EQ(EventManager::getTalkMasterData(6)[0].kind, TALK_INFO::Tutorial);
	EXPECT_EQ(EventManager::getTalkMasterData(-1).size(), 3u);
	// Kind 1 leads to the quest folder and 2 to the tutorial one. For any other kind tried here
	// there is no path.
	EXPECT_EQ(EventManager::createTalkFileFullPath(1, "gate"), "quest/gate.vocht");
	EXPECT_EQ(EventManager::createTalkFileFullPath(2, "tuto_first"), "tutorial/tuto_first.vocht");
	EXPECT_EQ(EventManager::createTalkFileFullPath(3, "gate"), "");
	// The second twin has no folder of his own and uses that of the first.
	EXPECT_EQ(EventManager::createCharaEventPath(20, 2, false), "chara_events/sakyo/chara_sakyo_2.voevt");
	// With true, number 4 becomes work1. Number 6 has no such name, so that part of the path stays
	// empty.
	EXPECT_EQ(EventManager::createCharaEventPath(1, 4, true), "chara_events/nagi/chara_nagi_work1.voevt");
	EXPECT_EQ(EventManager::createCharaEventPath(1, 6, true), "chara_events/nagi/chara_nagi_.voevt");
	EXPECT_EQ(EventManager::getEventTypeStr(3), "絆語");
	EXPECT_EQ(EventManager::getEventTypeStr(4), "");
}
}
