/*
 * Carries out the story commands that the stage doesn't take: speaker names, sounds, waits, fades,
 * scene changes and branches. The table joins each three-letter code to a parse method, which
 * reads its arguments one after another, so the order of those reads is the order in the script.
 * Some methods act at once; others only leave a mark, such as skipsPage_, forcedWait_ or
 * voiceHold_, for drawOnePage and update to act on. Scene changes and fades also set a reason to
 * wait, and clear it when they are done.
 */
#include "CharaManager.h"
#include "EventKizunaPowerUpCutInView.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "SoundProManager.h"
#include "StoryStage.h"
#include "TextEventView.h"
#include "TextEventView_MsgWindow.h"
#include "VantoDBUtil.h"

#include <cmath>

// The commands of a story that work on its window, its sounds, the screen and the pages.

namespace {
enum Speaker
{
	NobodySpeaks = 0,
	NameHidden = 100,
	HeroineSpeaks = 101,
	// From here on the story's own list of names.
	FirstNamed = 1000,
};
constexpr int cutInZ = 10032;
constexpr int noMessageWait = 30;
constexpr int anyBranch = 999;
}

const ScriptAct<TextEventView> TextEventView::acts[] = {
	{"SPK", &TextEventView::parseSpeaker},
	{"CHS", &TextEventView::parseChangeScene},
	{"PSE", &TextEventView::parsePlaySE},
	{"PBG", &TextEventView::parsePlayBGM},
	{"SSE", &TextEventView::parseStopSE},
	{"PBM", &TextEventView::parsePauseBGM},
	{"SBM", &TextEventView::parseStopBGM},
	{"CBM", &TextEventView::parseContienuBGM},
	{"PVO", &TextEventView::parsePlayVoice},
	{"SOE", &TextEventView::parseSomeEvent},
	{"LBS", &TextEventView::parseSetLabelScale},
	{"NMW", &TextEventView::parseNoMsgWait},
	{"SKS", &TextEventView::parseShakeScreen},
	{"FFI", &TextEventView::parseFullFade},
	{"FFO", &TextEventView::parseFullFade},
	{"FWT", &TextEventView::parseForceWait},
	{"FTX", &TextEventView::parseFullScreenText},
	{"FFT", &TextEventView::parseFinishFullScreenText},
	{"FWN", &TextEventView::parseFadeWindow},
	{"CRT", &TextEventView::parseChoiceResult},
	{"CHO", &TextEventView::parseChoice},
	{"IFF", &TextEventView::parseBranch},
	{"DSS", &TextEventView::parseNothing},
};

void TextEventView::carryOut(const ScriptCommand& command)
{
	// The leading colons are needed, since the method of the same name hides the free function.
	if(!::carryOut<TextEventView>(*this, acts, command, timeScale_))
		passOver(command);
}

void TextEventView::parseBranch(ScriptArguments& arguments)
{
	const int branch = arguments.number();
	// After answer 2, branch 2 is played and branch 1 passed over, while 1000 and above play after
	// any answer. Before a choice the chosen branch is 0.
	skipsPage_ = branch <= anyBranch && branch != chosenBranch_;
}

void TextEventView::parseSpeaker(ScriptArguments& arguments)
{
	using Window = TextEventView_MsgWindow;
	// 1000 asks for entry 1 of the story's names and 1002 for entry 3. Below 1000, whatever isn't
	// 0, 100 or 101 is taken as a character's id.
	const int speaker = arguments.number();
	if(speaker == NobodySpeaks)
		window_->clearSpeaker(timeScale_);
	else if(speaker >= FirstNamed)
		window_->switchSpeakerName(entryOf(story_.speakers, speaker - FirstNamed + 1), Window::Other);
	else if(speaker == HeroineSpeaks)
		window_->switchSpeakerName("私", Window::Heroine);
	else
		window_->switchSpeakerName(
			speaker == NameHidden ? "？？？" : CharaManager::getCharaNameFromId(speaker), Window::Other);
}

// Leads to the next page by itself, which is set up behind the cover.
void TextEventView::parseChangeScene(ScriptArguments& arguments)
{
	constexpr float seconds = 0.5f;
	const float hold = arguments.scaledSeconds();
	const bool clearsStage = arguments.flag();
	const bool isWhite = arguments.flag();
	wait(SceneChanges);
	// The next page is drawn while this cover still opens and may start a change of its own.
	// Counting lets only the last cover to open clear the reason.
	++covers_;
	Node* cover = addCover(isWhite ? white : black);
	const auto covered = [this, clearsStage] {
		if(clearsStage)
			stage_->removeAll();
		window_->onChangeSceneFade(false);
	};
	// The window hides where the pictures of people end, so it is there before them.
	const auto next = [this] {
		window_->onChangeSceneFade(true);
		playNext();
	};
	const auto opened = [this] {
		if(--covers_ == 0)
			goOn(SceneChanges);
	};
	// With a hold of 1 second the stage is cleared at 0.5, the next page drawn at 1.5, and touches
	// count again from 2 at the earliest. The call to playNext isn't stopped by SceneChanges,
	// which holds back only touches and automatic turning.
	cover->run(action::sequence(action::fadeTo(seconds, 255), action::call(covered), action::wait(hold),
		action::call(next), action::fadeTo(seconds, 0), action::call(opened), action::remove()));
}

// --- Sounds

void TextEventView::parsePlaySE(ScriptArguments& arguments)
{
	const int number = arguments.number();
	const float delay = arguments.seconds();
	const bool loops = arguments.flag();
	if(config_.debugFastPage || !number)
		return;
	if(delay > 0)
		after(delay, [=, this] { playSEFromId(number, loops); });
	else
		playSEFromId(number, loops);
}

void TextEventView::playSEFromId(int number, bool loops)
{
	const std::string path = story_.resources.sound(number);
	if(path.empty())
		return;
	SoundProManager& sound = SoundProManager::sharedManager();
	if(!loops)
	{
		sound.playSe(path, true);
		return;
	}
	// One handle is kept per number. Starting the sound again without this would overwrite it, and
	// the first loop could no longer be stopped.
	stopLoop(number);
	loops_[number] = sound.playSoundAsLoop(path, SoundProManager::Se);
}

void TextEventView::stopLoop(int number)
{
	// A number that isn't looping is passed over without effect.
	if(const auto loop = loops_.find(number); loop != loops_.end())
	{
		SoundProManager::sharedManager().stopSound(loop->second);
		loops_.erase(loop);
	}
}

void TextEventView::parseStopSE(ScriptArguments& arguments)
{
	stopLoop(arguments.number());
}

void TextEventView::onEnd()
{
	// stopLoop erases the entry it stops, so the first one is fetched afresh each time instead of
	// walking the map.
	while(!loops_.empty())
		stopLoop(loops_.begin()->first);
}

void TextEventView::parsePlayBGM(ScriptArguments& arguments)
{
	SoundProManager::sharedManager().switchBgmWithFade(arguments.number());
}

void TextEventView::parsePauseBGM(ScriptArguments& arguments)
{
	SoundProManager::sharedManager().pauseBgm(arguments.flag());
}

void TextEventView::parseStopBGM(ScriptArguments& arguments)
{
	// With the flag the music fades out by a switch to number 0, otherwise it stops at once.
	if(arguments.flag())
		SoundProManager::sharedManager().switchBgmWithFade(0);
	else
		SoundProManager::sharedManager().stopBGM();
}

void TextEventView::parsePlayVoice(ScriptArguments& arguments)
{
	const std::string path = story_.resources.voice(arguments.number());
	// Counted from the page's start, not the voice's: a hold of 3 with a delay of 1 still ends at
	// 3 seconds.
	const float hold = arguments.seconds();
	const float delay = arguments.seconds();
	if(config_.debugFastPage || path.empty())
		return;
	// One that holds nothing leaves the page to the one before.
	if(hold > 0)
		voiceHold_ = hold;
	// Holds its own copy of the path, because after a delay this method has long returned.
	const auto play = [path] { SoundProManager::sharedManager().playVoice(path, false); };
	if(delay > 0)
		after(delay, play);
	else
		play();
}

void TextEventView::parseSomeEvent(ScriptArguments& arguments)
{
	// Read on its own first, since the order in which a call's arguments are evaluated isn't
	// fixed.
	const int first = arguments.number();
	tell(someEvent, first, arguments.number());
}

// --- The page and its window

void TextEventView::parseNoMsgWait(ScriptArguments&)
{
	showsAtOnce_ = true;
	// Half a second at 60 updates a second, counted down in update.
	forcedWait_ = noMessageWait;
}

void TextEventView::parseForceWait(ScriptArguments& arguments)
{
	constexpr float longestWait = ScriptArguments::longestWait * 60;
	// The script counts in sixtieths of a second: 120 waits 2 seconds, or a single update when
	// pages run fast. The limit is applied before the cast, as a number too large for an int has
	// no defined result.
	forcedWait_ = static_cast<int>(timeScale_ * std::min(arguments.real(), longestWait));
}

void TextEventView::parseFullScreenText(ScriptArguments& arguments)
{
	// Read only to step over it, so that the place starts at the second argument.
	arguments.number();
	const Vec2 place = arguments.place();
	const float tapBelow = arguments.real();
	// On the first page nobody has seen the window yet.
	const float seconds = nextPage_ <= 1 ? 0 : 0.2f;
	window_->gotoFullScreenTextMode({place.x, std::trunc(place.y)}, tapBelow, arguments.colour(), seconds);
}

void TextEventView::parseFinishFullScreenText(ScriptArguments&)
{
	window_->finishFullScreenTextMode();
}

void TextEventView::parseFadeWindow(ScriptArguments& arguments)
{
	const int opacity = arguments.number() == 1 ? 255 : 0;
	const float delay = arguments.seconds();
	// Whoever reads fast may be here before an earlier fade has ended.
	window_->stopActions();
	// The length of the fade is read only when there is a delay; without one the window changes at
	// once.
	if(delay > 0)
		fadeTo(window_, opacity, {.seconds = arguments.seconds(), .delay = delay});
	else
		window_->setOpacity(opacity);
}

// --- The screen

void TextEventView::parseShakeScreen(ScriptArguments& arguments)
{
	// The resting place is handed over, not the current one, which may be off in the middle of an
	// earlier shake.
	GameViewUtil::execShakeView(this, restPosition_, arguments.seconds());
}

void TextEventView::parseFullFade(ScriptArguments& arguments)
{
	enum FadeColour
	{
		ToBlack = 1,
		ToRed = 2,
	};
	// Both fade codes lead here, and this flag, not the code, decides between showing and hiding.
	const bool shows = arguments.flag();
	const int colour = arguments.number();
	const float seconds = arguments.seconds();
	const bool waits = arguments.flag();
	const int opacity = arguments.number();
	fade_->stopActions();
	fade_->setColour(colour == ToBlack ? black : colour == ToRed ? Colour{255, 0, 0} : white);
	if(seconds <= 0)
	{
		fade_->setVisible(shows);
		fade_->setOpacity(shows ? 255 : 0);
		// The fade stopped above may not get to its own goOn, so the reason is cleared here.
		return goOn(ScreenFades);
	}
	wait(ScreenFades);
	if(shows)
	{
		fade_->setVisible(true);
		fade_->setOpacity(0);
	}
	// When showing, an opacity of 0 stands for full, 255. With the waiting flag the delay equals
	// the length, so a fade of 0.5 seconds ends after 1.
	fadeTo(fade_,
		!shows    ? 0
		: opacity ? opacity
				  : 255,
		{.seconds = seconds, .delay = waits ? seconds : 0, .then = [this, shows] {
			 fade_->setVisible(shows);
			 goOn(ScreenFades);
		 }});
}

// A bond that has grown makes somebody stronger, once.
void TextEventView::parseChoiceResult(ScriptArguments& arguments)
{
	const int charaId = arguments.number();
	const int bit = arguments.number();
	const int kind = arguments.number();
	// A story played again neither strengthens the character nor shows the cut-in a second time.
	if(CharaManager::isCharaKizunaPowerUpFlag(charaId, bit))
		return;
	// The gain and its mark belong together: a gain without the mark would be given again on the
	// next playing.
	VantoDBUtil::together([&] {
		CharaManager::sharedManager().execKizunaPowerUp(charaId, kind);
		CharaManager::addCharaKizunaPowerUpFlag(charaId, bit);
	});
	add(create<EventKizunaPowerUpCutInView>({.charaId = charaId, .powerUpKind = kind}), cutInZ)->onStart(0);
}
