/*
 * Plays the story handed over by the previous scene, follows the names that stories end with, and
 * finally picks the next scene. A player view sends its events to eventFromView: a name either
 * loads another story or, if listed in turns, changes eventCase_ and ends the chain. Every ending
 * goes through onAllFinish, which looks eventCase_ up in exits, unless a rare memory has its
 * jingle or the gacha to come first. The case and context are copied from the hand-over in init,
 * and turns may write a new hand-over for what follows.
 */
#include "EventScene.h"

#include "BegunStory.h"
#include "EventFadeViews.h"
#include "EventManager.h"
#include "Fades.h"
#include "GachaChKtJingleView.h"
#include "GameDebugManager.h"
#include "GameViewUtil.h"
#include "QuestManager.h"
#include "SoundProManager.h"
#include "StoryFile.h"
#include "TextEventConfigView.h"
#include "TextEventView.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <algorithm>
#include <array>

namespace {
enum Tag
{
	PlayerTag = 1,
	LoadingTag = 2,
};
constexpr float betweenStories = 0.1f;
constexpr float leavingDelay = 0.2f;
constexpr int coverZ = 1001;
constexpr int lastCheerWithCard = 99;

constexpr std::array<std::string_view, 3> families = {"main_events", "sub_events", "chara_events"};

enum Arguments
{
	NoArguments,
	// The context is a number, or several.
	ContextNumber,
	ContextNumbers,
};

struct Story
{
	std::string name;
	// Below the folder of the stories.
	std::string path;
};

// A story is handed over by its path or by its number.
Story storyHandedOver()
{
	const std::string path = VantoGameData::getEventInfoForCrossScene().eventFilePath;
	// A text with the file ending is used as it is, as both name and path. Otherwise it is read as
	// an event number, kept from going below 0 because -1 is what recordOpening passes to go
	// through the events. If no event is found the path stays empty.
	if(VantoUtil::findString(path, ".voevt"))
		return {path, path};
	const std::vector<EVENT_INFO> events =
		EventManager::sharedManager().getEventMasterData(-1, std::max(VantoUtil::toInt(path), 0));
	if(events.empty())
		return {path, ""};
	return {events[0].fileName, EventManager::createEventFileFullPath(events[0]) + ".voevt"};
}
}

// Takes no notice of its arguments and reads the hand-over instead, so it has to be set before
// this is called.
std::vector<std::string> EventScene::sheets(const std::vector<int>&)
{
	const std::string path = storyHandedOver().path;
	return path.empty() ? std::vector<std::string>() : STORY_FILE::load(path).pictures();
}

// The defaults are the way out for cases missing from the table: home, with the music allowed to
// go on and no arguments.
struct EventScene::Exit
{
	int eventCase = NoEventCase;
	SceneId scene = SceneId::Home;
	bool mayKeepMusic = true;
	Arguments arguments = NoArguments;
};

// What isn't here leads home.
const EventScene::Exit EventScene::exits[] = {
	{ReplayFromInfo, SceneId::Info, false},
	{BeforeStage, SceneId::Quest},
	{WithinStage, SceneId::Quest},
	{StageGoesOn, SceneId::Quest},
	{BeforeEventBattle, SceneId::EventBattle},
	{BeforeNextEventBattle, SceneId::EventBattle},
	{DemoBattle, SceneId::EventBattle},
	{DirectBattle, SceneId::EventBattle},
	{CharaStory, SceneId::CharaProfile, true, ContextNumber},
	{FestivalStory, SceneId::CharaProfile, true, ContextNumber},
	{FromEventBrowser, SceneId::DebugEvent, false, ContextNumbers},
	{FromDebugQuestMap, SceneId::DebugQuestMap, false},
	{InputName, SceneId::YourName, false},
	{EndOfPrologue, SceneId::PlayMovie, false},
	{EndOfPart, SceneId::NextVersion, false},
};

// A name that a story may end with, and the change to make before the chain finishes.
struct EventScene::Turn
{
	std::string_view name;
	void (EventScene::*carryOut)();
};

const EventScene::Turn EventScene::turns[] = {
	{"input_name", &EventScene::turnToName},
	{"goto_movie", &EventScene::turnToMovie},
	{"demo_battle", &EventScene::turnToDemo},
	{"direct_battle", &EventScene::turnToBattle},
	{"next_version", &EventScene::turnToNextVersion},
};

bool EventScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	const EVENT_HAND_OVER handOver = VantoGameData::getEventInfoForCrossScene();
	eventCase_ = handOver.eventCase;
	context_ = handOver.context;
	const Story story = storyHandedOver();
	eventName_ = story.name;
	fadeIn(put({.picture = "Images/common/loading_image.png",
			   .size = {110, 27.5f},
			   .origin = {310, 80},
			   .anchor = {1, 0},
			   .opacity = 0,
			   .tag = LoadingTag}),
		{.seconds = 0.08f});
	// Until the story holds them itself.
	const std::vector<std::string> pictures = sheets();
	hold(pictures);
	// Path and pictures are captured by value, as the timer fires after init has returned. The
	// pictures are let go only after the player exists, so they stay loaded in between.
	after(betweenStories, [this, path = story.path, pictures] {
		createTextEventView(path);
		for(const std::string& picture : pictures)
			letGoOf(picture);
	});
	drawDeveloperButtons();
	return true;
}

void EventScene::createTextEventView(std::string path)
{
	// For main_events/a/b.voevt this is main_events. Another folder leaves folder_ as it was, so
	// the names that follow are still looked up in the last known family.
	const std::string folder = path.substr(0, path.find('/'));
	if(std::find(families.begin(), families.end(), folder) != families.end())
		folder_ = folder + "/";
	// The last picture of the story before stood until now.
	removeChild(PlayerTag);
	add(create<TextEventView>({.eventFilePath = path, .isRemoveByParent = true}, this), ownZ, PlayerTag);
	// Stands only before the first story; later ones are covered by coverChange.
	if(Node* loading = child(LoadingTag))
	{
		fadeAway(loading);
		// The cover is half open by now: the picture comes with the rest of it.
		fadeAway(add(GameViewUtil::createFadeMaskLayer(black), ownZ), {.seconds = 0.1f});
	}
}

TextEventView* EventScene::player() const
{
	return child<TextEventView>(PlayerTag);
}

void EventScene::eventFromView(std::string_view event, const Data& data)
{
	// A story that can't be read ends the chain like any other: there must be a way out.
	static const Heard<EventScene> events[] = {
		{TextEventView::finished, &EventScene::onAllFinish},
		{TextEventView::invalid, &EventScene::onAllFinish},
		{TextEventView::continues, &EventScene::onStoryContinues},
		{GachaChKtJingleView::done, &EventScene::onFinishGachaChKtCapture},
	};
	hear(*this, events, event, data);
}

void EventScene::onStoryContinues(const std::string& name, int ending)
{
	for(const Turn& turn : turns)
		if(turn.name == name)
		{
			// Who reads it again goes back to the list.
			if(eventCase_ != ReplayFromInfo)
				(this->*turn.carryOut)();
			return onAllFinish();
		}
	playNextEvent(name, ending);
}

void EventScene::turnToName()
{
	eventCase_ = InputName;
}

void EventScene::turnToMovie()
{
	eventCase_ = EndOfPrologue;
}

void EventScene::turnToDemo()
{
	eventCase_ = DemoBattle;
	RunningQuest& quest = QuestManager::sharedManager().quest;
	quest.chapter = quest.stage = 0;
}

void EventScene::turnToBattle()
{
	const RunningQuest& quest = QuestManager::sharedManager().quest;
	const bool isWon = QuestManager::isStageCleared(quest.chapter, quest.stage);
	// A stage already won needs no battle. StoryThenHome has no row in exits and so leads home.
	eventCase_ = isWon ? StoryThenHome : DirectBattle;
	if(!isWon)
		VantoGameData::saveEventInfoForCrossScene(eventCase_, "", "");
}

void EventScene::turnToNextVersion()
{
	eventCase_ = EndOfPart;
	// Hands on the name of the story the scene began with, since eventName_ isn't changed by those
	// that follow.
	VantoGameData::saveEventInfoForCrossScene(eventCase_, eventName_, "");
}

void EventScene::playNextEvent(const std::string& name, int ending)
{
	// The old story stays for another 0.1 seconds while the cover is laid at once, so the exchange
	// happens beneath it.
	after(betweenStories, [this, path = folder_ + name] { createTextEventView(path); });
	coverChange(ending);
}

// The new story opens out of what the old one has ended in.
void EventScene::coverChange(int ending)
{
	switch(ending)
	{
	case STORY_FILE::White:
	case STORY_FILE::Black:
		// The delay of 0.2 seconds outlasts betweenStories, so the plain cover is still closed
		// when the new story is put in.
		fadeAway(add(GameViewUtil::createFadeMaskLayer(ending == STORY_FILE::Black ? black : white), coverZ),
			{.delay = 0.2f});
		break;
	case STORY_FILE::Slash:
	case STORY_FILE::Warp:
		add(create<EventFade_SlashInView>(this), coverZ)->execStart(true);
		break;
	default:
		break;
	}
}

// No place on the map stands for the opening of a part, so it counts as read when it is over.
void EventScene::recordOpening()
{
	// Compares full paths with ending, so eventName_ must have that form to match. It still names
	// the first story of the chain here.
	for(const EVENT_INFO& event : EventManager::sharedManager().getEventMasterData(-1, -1))
		if(eventName_ == EventManager::createEventFileFullPath(event) + ".voevt")
			EventManager::setEventReadFlag(event.eventId);
}

void EventScene::onAllFinish()
{
	if(eventCase_ == ChapterOpening)
		recordOpening();
	// A part isn't over before its last words.
	if(eventCase_ != EndOfPart)
		BegunStory::end();
	if(eventCase_ == RareMemoryDrawn || eventCase_ == RareMemoryFromList)
	{
		// Up to 99 the jingle plays and its done event leads on to the gacha; from 100 the gacha
		// comes at once. Both leave before the exits are looked up.
		const int memory = VantoUtil::toInt(context_);
		if(memory > lastCheerWithCard)
			onFinishGachaChKtCapture();
		else
			add(create<GachaChKtJingleView>({.memoryId = memory}, this));
		return;
	}
	const Exit* found = firstOf(exits, [this](const Exit& one) { return one.eventCase == eventCase_; });
	const Exit exit = found ? *found : Exit();
	leaveMusic(exit.mayKeepMusic);
	SceneRequest request = {.scene = exit.scene, .delay = leavingDelay};
	// Cases with a single number pass it as an integer, those with several pass the context split
	// at its commas.
	if(exit.arguments == ContextNumber)
		request.arguments = {VantoUtil::toInt(context_)};
	else if(exit.arguments == ContextNumbers)
		request.arguments = VantoGameData::parseCSV_StringArray(context_);
	parentScene()->changeSceneWithFade(request);
}

void EventScene::leaveMusic(bool mayKeepIt)
{
	SoundProManager& sound = SoundProManager::sharedManager();
	// Without a player, or with 0 as its kept music, the music fades out. Otherwise its type is
	// noted in the sound manager and nothing is stopped here.
	const int kept = mayKeepIt && player() ? player()->keptMusic() : 0;
	if(kept)
		sound.keptBgmType = kept;
	else
		sound.switchBgmWithFade(0);
}

void EventScene::onFinishGachaChKtCapture()
{
	// The white mask carries on from the white in which the jingle ends.
	parentScene()->changeSceneWithFade({.scene = SceneId::Gacha, .delay = leavingDelay, .mask = white});
}

void EventScene::drawDeveloperButtons()
{
	if(GameDebugManager::sharedManager().eventReloadButtons)
	{
		// Starting the scene anew reads the hand-over again, so this begins with whatever story
		// stands there now.
		putDeveloperButton("Reload", 160, [this] { parentScene()->changeScene({.scene = SceneId::Event}); });
		putDeveloperButton("Cancel", 30, [this] { onAllFinish(); });
	}
	if(GameDebugManager::sharedManager().eventSkipButton)
		putDeveloperButton("Skip", 290, [this] {
			// There is no player during the first 0.1 seconds, before the timer of init has fired.
			if(player())
				player()->eventFromView(TextEventConfigView::skips, {});
		});
}
