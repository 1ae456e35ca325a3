/*
 * Plays the tales that have just become known one after another, from a queue that init fills and
 * playTalk empties from the front. A start with or without the title leads to playTalk; the talk's
 * end brings drawHint, and a tap on the hint either closes the view or goes through announceNext
 * back to playTalk. The id of the tale being told is shared state: the hint is drawn from it and
 * the closing event carries it.
 */
#include "MtgUnLockView.h"

#include "CreationManager.h"
#include "RecipeHintDetailView.h"
#include "SakuraBgHView.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "TalkParserView.h"
#include "VantoDBUtil.h"
#include "ViewHelper.h"

namespace {
constexpr std::string_view drum = "Sounds/se/evt/se_ev_wadaiko.mp3";
constexpr std::string_view bell = "Sounds/se/evt/se_ev_suzu_1.mp3";

void play(std::string_view sound)
{
	SoundProManager::sharedManager().playSe(sound, true);
}
}

bool MtgUnLockView::init(const Options& options)
{
	hold(drum);
	VantoDBUtil::together([&] {
		for(const int mtgId : options.mtgIds)
		{
			// Set even for a tale that can't be loaded, so with nothing to tell the closing event
			// still carries the last id given, or 0 for an empty list.
			current_ = mtgId;
			// One that has been told stays told.
			if(CreationManager::getMtgState(mtgId) == MTG_INFO::Locked)
				CreationManager::setMtgState(mtgId, MTG_INFO::Opened);
			// Read only after the state has been changed; what comes back without an id is left
			// out of the queue.
			if(const MTG_INFO tale = CreationManager::loadSingleMtgInfo(mtgId); tale.id)
				waiting_.push_back(tale);
		}
	});
	return true;
}

void MtgUnLockView::addTalkBg(Colour colour, int opacity)
{
	talkBg_ = colour;
	talkBgOpacity_ = opacity;
}

void MtgUnLockView::onStartWithDelay(float delay)
{
	after(delay, [this] { onStart(); });
}

void MtgUnLockView::onStartWithDelay_AsOnlyTalk(float delay)
{
	after(delay, [this] { playTalk(); });
}

void MtgUnLockView::onStart()
{
	if(waiting_.empty())
		return onFinishAllTalk();
	veil(black, 128, {.seconds = 0.5f});
	reveal({.view = create<SakuraBgHView>({.speed = 0.1f})}, {.seconds = 0.5f});
	addTitle();
	const int rustle = SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_suzu_zawa.mp3", true);
	timeline({
		{1.5f,
			[this, rustle] {
				SoundProManager::sharedManager().stopSound(rustle);
				playTalk();
			}},
		{1.8f, [] { play(bell); }},
	});
}

// Three large letters, one below the other, each with the beat of a drum.
void MtgUnLockView::addTitle()
{
	const float size = ScreenPlaces::heightOf(120);
	float y = ScreenPlaces::convert480HeightToScreenHeight(480, true) - 140;
	float delay = 0.7f;
	for(int letter = 3; letter <= 5; ++letter, y -= size, delay += 0.3f)
	{
		// Each hold is shortened by its delay, so all three letters go at about 1.5 s, when the
		// talk begins: they come at 0.7, 1.0 and 1.3 s and hold for 0.8, 0.5 and 0.2 s.
		flash({.picture = "Images/creation/creation_exec_text_" + std::to_string(letter) + ".png",
				  .size = {size, size},
				  .centre = {160, y}},
			{.delay = delay, .fadeIn = 0.01f, .hold = 1.5f - delay, .fadeOut = 0.3f});
		after(delay, [] { play(drum); });
	}
}

void MtgUnLockView::playTalk()
{
	if(waiting_.empty())
		return onFinishAllTalk();
	const MTG_INFO tale = waiting_.front();
	// Taken out before the talk starts, so that in onTap an empty queue means that this was the
	// last tale.
	waiting_.pop_front();
	current_ = tale.id;
	// Once, below the first of them.
	if(talkBgOpacity_)
		veil(talkBg_, std::exchange(talkBgOpacity_, 0));
	add(create<TalkParserView>({.talkEventId = "recipe/mt_" + tale.talkKey + ".vocht",
								   .firstDelay = 0.2f,
								   .basePosY = ScreenPlaces::middle() + 40},
		this));
}

void MtgUnLockView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<MtgUnLockView> events[] = {
		{TalkParserView::finished, &MtgUnLockView::drawHint},
		// A talk that is missing is no reason to stay silent about the tale.
		{TalkParserView::invalid, &MtgUnLockView::drawHint},
	};
	hear(*this, events, event, data);
}

void MtgUnLockView::drawHint()
{
	hint_ = reveal({.view = create<RecipeHintDetailView>(current_)}, {.seconds = 0.3f, .delay = 0.3f});
	// The tap is asked for only when the hint, which needs 0.3 s of delay and 0.3 s of fading,
	// stands complete.
	timeline({
		{0.3f, [] { play(bell); }},
		{1,
			[this] {
				askForTap({160, 130});
			}},
	});
}

void MtgUnLockView::onTap()
{
	SoundProManager::sharedManager().playCommonButtonCancelSE(false);
	if(waiting_.empty())
		return onFinishAllTalk();
	fadeAway(hint_);
	announceNext();
}

// A band with the word that another tale follows.
void MtgUnLockView::announceNext()
{
	const auto band = ViewHelper::createBaseLayer();
	const float y = ScreenPlaces::middle();
	band->put(
		{.picture = "Images/util/simple_white_poly.png", .size = {320, 100}, .centre = {160, y}, .colour = black});
	// Starts 5 to the right of the middle and glides there while it fades in.
	Node* word = band->reveal({.text = "追い語り", .font = fonts::styled, .fontScale = 2, .centre = {165, y}},
		{.seconds = 0.3f, .delay = 0.5f});
	moveTo(word, {160, y}, {.seconds = 1, .delay = 0.5f});
	flash({.view = band}, {.delay = 0.4f, .hold = 0.8f});
	// The drum falls as the band appears; the next talk waits until its 0.8 s of hold are over.
	timeline({
		{0.4f, [] { play(drum); }},
		{1.4f, [this] { playTalk(); }},
	});
}
