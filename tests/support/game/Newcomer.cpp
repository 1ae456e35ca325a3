/*
 * Chooses one touch at a time from what is on the screen. playUntil() repeats act(), which leaves
 * battles and roads to quest_, then answers dialogs, then listens to stories, and only when none
 * of these is there plays home or the map. On the map a place is tapped in one call and its dialog
 * is answered in a later one. isTurnedAway_ and errand_ carry the decision between those calls: a
 * refusal leads to a place walked before, or else back home to rest.
 */
#include "Newcomer.h"

#include "AppTermView.h"
#include "Button.h"
#include "ChapterMapView.h"
#include "ChapterSelectView.h"
#include "CharaManager.h"
#include "CleverPlayer.h"
#include "Clock.h"
#include "CommonFooterBar.h"
#include "HomeScene_Base.h"
#include "Lesson.h"
#include "MowaMowaEftButton.h"
#include "NameInputView.h"
#include "NextVerInfoScene.h"
#include "QuestManager.h"
#include "QuestScene.h"
#include "QuestStageFiles.h"
#include "SelectQuestGotoDialog.h"
#include "SelectQuestScene.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "TalkParserView.h"
#include "TalkTutorialImage.h"
#include "TapClosedView.h"
#include "TextEventChoiceView.h"
#include "TextEventView.h"
#include "TitleScene.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "WorldLine.h"

#include <algorithm>
#include <array>

namespace {
// A place and its battles.
constexpr int priceOfAWay = 1500;
// At home, when there is nothing to do but wait.
constexpr double restSeconds = 20;

// Decides what a poor player does: with offerings setOut() waits at home, without them
// chooseStage() walks to place 1 again.
bool canEarn()
{
	return isTaught(Lesson::OfferingsOpen);
}

// The last place that has been walked already and whose sign names what a tale waits for; 0 when there is none.
int placeForErrand()
{
	// Only the first three treasures count as named: a missing thing in the fourth row doesn't
	// make the place worth a walk.
	constexpr size_t named = 3;
	const int chapter = VantoGameData::getSelectedChapId();
	const std::set<int> missing = SettlerPlayer::missingForTales();
	int place = 0;
	// In the capital no sign names anything.
	if(missing.empty() || VantoGameData::getCurrentWorldLine() == WorldLine::Kyoto)
		return place;
	// There is no early end, so a later match replaces an earlier one.
	for(const QUEST_STAGE_INFO& stage : QuestStageFiles::loadQuestChapterStageList(chapter, 0))
	{
		if(!stage.isQuest || !QuestManager::isStageCleared(chapter, stage.stageId))
			continue;
		size_t row = 0;
		for(const auto& [itemId, weight] : QuestStageFiles::loadStageConfgData(chapter, stage.stageId).treasureWeights)
			if(row++ < named && missing.contains(itemId))
				place = stage.iconId;
	}
	return place;
}

// A way that brings an orb when it is walked again; 0 when none is needed.
int placeForOrb()
{
	const int chapter = VantoGameData::getSelectedChapId();
	if(SettlerPlayer::needsOrb())
		for(const QUEST_STAGE_INFO& stage : QuestStageFiles::loadQuestChapterStageList(chapter, 0))
			if(stage.isQuest && QuestManager::isStageCleared(chapter, stage.stageId))
				return stage.iconId;
	return 0;
}

// This part of the story has ended, and all are strong enough for the next.
bool canGoOn()
{
	constexpr std::array levels = {20, 45};
	const auto part = static_cast<size_t>(VantoGameData::getCurrentWorldLine());
	const bool hasEnded = part == 0 ? VantoGameData::isWorldLine_1_Clear() : VantoGameData::isWorldLine_2_Clear();
	const std::vector<int> companions = CharaManager::getValidGameCharaList();
	// The size is checked first, for levels has no entry for a part after the second. The first
	// part asks for level 20 of everybody, the second for 45.
	return part < levels.size() && hasEnded && companions.size() == CharaManager::mainCharacters &&
		   std::all_of(companions.begin(), companions.end(),
			   [&](int charaId) { return PartyPlayer::levelOf(charaId) >= levels[part]; });
}
}

Newcomer::Newcomer(Driver& game, unsigned seed)
	: game_(game), dice_(seed), home_(game), party_(game),
	  quest_(game, seed, std::make_unique<CleverPlayer>(game, seed))
{}

double Newcomer::playUntil(const std::function<bool()>& isReached, double seconds)
{
	constexpr double glance = 0.2;
	const double begin = Clock::seconds();
	const auto passed = [=] { return Clock::seconds() - begin; };
	// Looked at before every touch, for that may lead on at once.
	while(!isReached())
	{
		// Comes after the condition, so what is reached by the very last touch still counts.
		if(passed() >= seconds)
			return -1;
		act();
		game_.wait(glance);
	}
	return passed();
}

bool Newcomer::readStory()
{
	return playUntil([this] { return !game_.find<TextEventView>(); }) >= 0;
}

bool Newcomer::isStillReading()
{
	constexpr double lettersInASecond = 10;
	constexpr double aThought = 0.5;
	constexpr double longestLook = 0.5;
	const std::vector<std::string> texts = game_.texts();
	int letters = 0;
	for(const std::string& text : texts)
		if(!read_.contains(text))
			letters += VantoUtil::getUTF8Strlen(text);
	const double now = Clock::seconds();
	// One look adds half a second at most, so that a long gap, such as a battle in which nobody
	// asks here, doesn't pass for reading.
	readSeconds_ += std::min(now - std::exchange(lastLook_, now), longestLook);
	if(readSeconds_ < aThought + letters / lettersInASecond)
		return true;
	readSeconds_ = 0;
	read_.insert(texts.begin(), texts.end());
	return false;
}

bool Newcomer::answerWhatAsks()
{
	// Only an empty name is typed. Once it is there, the loop below presses the button of the same
	// view.
	if(auto* name = game_.find<NameInputView>(); name && name->name().empty())
		return game_.type("はる");
	bool isAsked = false;
	for(const Node* asking : std::initializer_list<const Node*>{game_.find<SimpleDialogYesNoView>(),
			game_.find<SimpleDialogView>(), game_.find<TalkTutorialImage>(), game_.find<AppTermView>(),
			game_.find<TextEventChoiceView>(), game_.find<NameInputView>()})
	{
		// One may lie over another.
		if(asking && game_.tapButtonIn(*asking))
			return true;
		isAsked |= asking != nullptr;
	}
	// True even when no button could be tapped, so that act() doesn't go on to touch what lies
	// beneath the question.
	return isAsked;
}

bool Newcomer::listen()
{
	if(!game_.find<TextEventView>() && !game_.find<TalkParserView>() && !game_.find<TapClosedView>())
		return false;
	game_.tap({160, 250});
	return true;
}

void Newcomer::act()
{
	const bool isFighting = game_.find<QuestBattleView>() != nullptr;
	if(!isFighting && takesItsTime && isStillReading())
		return;
	if(isFighting || game_.find<QuestScene>())
		return quest_.act(record_);
	// Nobody is that quick.
	if((!takesItsTime && dice_() % 2) || answerWhatAsks() || listen())
		return;
	actInScene();
}

// home_ goes first and setOut() follows once nothing is left to do there. In a hurry home_ isn't
// asked at all.
void Newcomer::actInScene()
{
	if(game_.find<TitleScene>())
		game_.tap({160, 120});
	else if(game_.find<NextVerInfoScene>())
		game_.tap({160, 100});
	else if((!isInAHurry && home_.act()) || setOut())
		return;
	else if(game_.find<SelectQuestScene>())
		chooseStage();
}

bool Newcomer::setOut()
{
	const Node* gate = game_.find<HomeScene_Base>() ? game_.find<MowaMowaEftButton>() : nullptr;
	if(!gate)
		return false;
	// Offerings will bring what the way costs, and what the next place asks for.
	const bool isTooPoor = canEarn() && VantoGameData::getGameMoney() < priceOfAWay;
	// The exchange stands on the left so that it runs each time: a refusal costs one rest, and the
	// next call leaves. Being too poor holds the player here rest after rest, until 1500 is
	// reached.
	if(std::exchange(isTurnedAway_, false) || isTooPoor)
	{
		game_.wait(restSeconds);
		return true;
	}
	return game_.tapButtonIn(*gate);
}

void Newcomer::chooseStage()
{
	if(const auto* dialog = game_.find<SelectQuestGotoDialog>())
		return chooseInDialog(*dialog);
	if(game_.find<ChapterSelectView>())
		return goOn();
	constexpr int chapters = 1;
	constexpr int home = 3;
	const auto* footer = game_.find<CommonFooterButtons3>();
	// Leaves the map only when no errand is left that could help.
	if(isTurnedAway_ && !errand_ && footer)
	{
		game_.tapOn(*footer->getButton(canGoOn() ? chapters : home));
		return;
	}
	// One touch for each call, so the map waits until the party is settled.
	if(!isInAHurry && party_.formParty())
		return;
	// The first place gives power and costs none.
	const bool isPoor = !canEarn() && VantoGameData::getGameMoney() < priceOfAWay / 4;
	// An errand goes before poverty, and 0 means the first open place that isn't cleared. Without
	// offerings, 300 is below 1500 / 4 = 375 and leads to place 1.
	const int walkedBefore = errand_ ? errand_ : isPoor ? 1 : 0;
	const Node* place = game_.findNode([=](const Node& node) {
		const auto* icon = dynamic_cast<const ChapterMapView_EpIcon*>(&node);
		return icon && icon->isOpened() && (walkedBefore ? icon->placeId() == walkedBefore : !icon->isCleared());
	});
	// New places take a moment to open.
	constexpr int patience = 60;
	// Counts calls in a row without a place; the 61st gives up. If placeForOrb() then finds a way,
	// the next call looks for that one, otherwise it takes the footer.
	looks_ = place ? 0 : looks_ + 1;
	isTurnedAway_ = looks_ > patience;
	if(place)
		game_.tapOn(*place);
	else if(isTurnedAway_)
		errand_ = placeForOrb();
}

// The way to the next part stands below all chapters.
void Newcomer::goOn()
{
	const ChapterSelectView_Parts* last = nullptr;
	// Always answers false, so that the search runs through all nodes and the last row remains.
	game_.findNode([&](const Node& node) {
		if(const auto* row = dynamic_cast<const ChapterSelectView_Parts*>(&node))
			last = row;
		return false;
	});
	if(last)
		game_.tap(last->getCenter());
}

void Newcomer::chooseInDialog(const SelectQuestGotoDialog& dialog)
{
	const QUEST_STAGE_INFO& stage = dialog.chosenStage();
	// The errand ends with its dialog, whatever comes of it. If it is refused too, no new one is
	// chosen, and the way leads home instead of round in circles.
	const bool isOnErrand = std::exchange(errand_, 0) != 0;
	isTurnedAway_ = VantoGameData::getGameMoney() < stage.spCost ||
					!EntryCondition::of(stage, VantoGameData::getSelectedChapId()).refusal.empty();
	if(isTurnedAway_ && !isOnErrand)
		errand_ = placeForErrand();
	const Vec2 start = dialog.placeOfStart();
	// Turned away, the touch goes to the mirrored point at the same height: a start at x 220 gives
	// 100.
	game_.tap(isTurnedAway_ ? Vec2{320 - start.x, start.y} : start);
}
