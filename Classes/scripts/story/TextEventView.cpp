/*
 * Plays a story page by page, with a set of reasons to wait deciding when a page may turn.
 * playNext draws the next page that belongs to the chosen answer; update then types its text, runs
 * down the waits and may turn the page itself. Most reasons are bits set by wait and cleared by
 * goOn, and reasonsToWait adds those that follow from the text, the stage and the forced wait.
 * Settings, choices and the slash ending report back through eventFromView. After the last page,
 * playEnding leads to onEventFinish and leave, which tells the owner.
 */
#include "TextEventView.h"

#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "EventFadeViews.h"
#include "GameDebugManager.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "StoryStage.h"
#include "TextEventChoiceView.h"
#include "TextEventConfigView.h"
#include "TextEventView_MsgWindow.h"
#include "VantoScreenConfig.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <cmath>

namespace {
enum Tag
{
	StageTag = 10001,
	ChoiceTag = 10003,
	FadeTag = 10004,
	WindowTag = 10005,
	FastPageTag = 10031,
};
// From back to front: stage 2, choices 5, screen fade 6, this window 7, covers 14, settings 15.
constexpr int windowZ = 7;
constexpr int coverZ = 14;
constexpr int settingsZ = 15;
constexpr float pageLockSeconds = 0.1f;
constexpr float fastTime = 0.01f;
constexpr float autoPageReach = 25;
constexpr Vec2 settingsPlate = {160, 14};
constexpr std::string_view answerBell = "Sounds/se/evt/se_ev_suzu_1.mp3";

// The middle of the screen's lower edge, where a plate says so, opens the settings.
bool isSettingsArea(Vec2 place)
{
	return place.y < 30 && place.x >= 140 && place.x < 180;
}

bool isNear(Vec2 place, Vec2 middle)
{
	return std::hypot(place.x - middle.x, place.y - middle.y) < autoPageReach;
}
}

bool TextEventView::init(const Options& options)
{
	isRemoveByParent_ = options.isRemoveByParent;
	config_ = VantoGameData::getEventConfig();
	story_ = STORY_FILE::load(options.eventFilePath);
	listenToTouches();
	const float top = ScreenPlaces::getScreenTop();
	if(options.isRequireDefaultBg)
		put({.picture = "Images/util/simple_white_poly.png", .size = {320, top}, .origin = {0, top}, .z = 1});
	if(story_.pages.empty())
	{
		// Touches are already listened to, but stage and window don't exist. This reason, and
		// later Ended, keeps onTouchEnded from getting as far as the window.
		wait(Opening);
		after(options.touchWaitTime, [this] { onEventInvalidFinish(); });
		return true;
	}
	story_.resources.holdBy(*this);
	stage_ = add(create<StoryStage>({.story = story_}), 2, StageTag);
	fade_ = put({.view = GameViewUtil::createFadeMaskLayer(white), .visible = false, .tag = FadeTag, .z = 6});
	window_ = add(create<TextEventView_MsgWindow>({.isAutoPage = config_.isAutoPage != 0}), windowZ, WindowTag);
	// Written back into the story because autoPagePlace counts from the same height.
	if(!story_.windowHeight)
		story_.windowHeight = TextEventView_MsgWindow::usualHeight();
	ViewHelper::setOrigin(window_, 0, static_cast<float>(story_.windowHeight));
	put({.picture = "Images/event/event_settings_plate.png", .size = {42, 20}, .centre = settingsPlate, .z = windowZ});
	if(GameDebugManager::sharedManager().fastEvents)
		put({.picture = "Images/event/skip_button.png",
			.size = {100, 50},
			.centre = {100, 460},
			.tag = FastPageTag,
			.z = 13,
			.onPress = [this] { onFastPageButton(); }});
	// Taken before the first page, whose commands may already shake the view.
	restPosition_ = position();
	if(options.touchWaitTime >= 0.01f)
	{
		// Holds back touches and automatic turning, not the first page itself, which is drawn
		// below at once.
		wait(Opening);
		after(options.touchWaitTime, [this] { goOn(Opening); });
	}
	setUpdating(true);
	playNext();
	return true;
}

// --- Pages

unsigned TextEventView::reasonsToWait() const
{
	// A copy, because the three reasons added here are worked out anew on each call and no goOn
	// would ever clear them from reasons_.
	unsigned reasons = reasons_;
	if(typewriter_.typing() || isTextHeld_)
		reasons |= Typing;
	if(stage_ && stage_->isSomeAnimWorking())
		reasons |= ThingsMove;
	if(forcedWait_ > 0)
		reasons |= ForcedWait;
	return reasons;
}

void TextEventView::playNext()
{
	// A scene change or a skip may still call in after the end; without this the ending would play
	// twice.
	if(reasons_ & Ended)
		return;
	wait(PageTurns);
	// Pages of other answers are passed over within one call: after answer 2, a page for branch 1
	// is left and the loop takes the next.
	while(nextPage_ < story_.pages.size())
	{
		if(nextPage_ > 0)
			stage_->execCharaFaceAnimReset();
		// The number is raised before the page is drawn, so commands see 1 while they work on the
		// first page.
		if(drawOnePage(story_.pages[nextPage_++]))
			return;
	}
	++nextPage_;
	wait(Ended);
	playEnding();
}

bool TextEventView::drawOnePage(const ScriptPassage& page)
{
	// These last for one page. chosenBranch_ is not among them, as later pages still ask for it.
	textScale_ = 1;
	isChoicePage_ = false;
	skipsPage_ = false;
	window_->clearOnePage();
	for(const ScriptCommand& command : page.commands)
	{
		// The stage is asked first; what it doesn't take is looked up among this view's own
		// commands.
		if(!stage_->carryOut(command))
			carryOut(command);
		// What comes before the branch has happened all the same.
		if(skipsPage_)
			return false;
	}
	window_->setLabelScale(textScale_);
	pageStart_ = seconds_;
	if(isChoicePage_)
	{
		beginText("");
		wait(Choice);
		// On such a page the text is the list of answers, so nothing is typed and a copy travels
		// to askChoice.
		after(pageLockSeconds, [this, answers = page.text] { askChoice(answers); });
		return true;
	}
	beginText(convertMainText(page.text));
	// Until then a touch can hurry the text but not turn the page.
	after(pageLockSeconds, [this] { goOn(PageTurns); });
	return true;
}

void TextEventView::beginText(const std::string& text)
{
	typewriter_.start(text);
	// Stays true after the last letter, until update has let the voice hold pass and calls
	// onTextComplete.
	isTextHeld_ = !text.empty();
	if(showsAtOnce_ || config_.debugFastPage)
		typewriter_.finish();
}

std::string TextEventView::convertMainText(std::string_view text) const
{
	return CharaManager::convertPlayerNameFromTexts(text);
}

void TextEventView::askChoice(const std::string& answers)
{
	std::vector<std::string> texts;
	// A player may be called anything, also "+".
	for(const std::string& answer : VantoUtil::splitString(answers, "+"))
		texts.push_back(convertMainText(answer));
	// With no answer there is no button to press, so the story goes on as if nothing was chosen,
	// and without the bell.
	if(texts.empty())
		return onChoiceMade(0);
	add(create<TextEventChoiceView>({.answers = texts}, this), 5, ChoiceTag);
}

void TextEventView::onChoiceMade(int answer)
{
	// Must be set before playNext, because parseBranch compares the coming pages with it.
	chosenBranch_ = answer;
	goOn(Choice);
	if(answer)
		SoundProManager::sharedManager().playSe(answerBell, true);
	playNext();
}

void TextEventView::update()
{
	// The story's time stops as well, so neither a voice hold nor an automatic pause runs out
	// behind the settings.
	if(reasons_ & SettingsOpen)
		return;
	seconds_ += 1.0 / 60;
	typeText();
	if(typewriter_.typing())
		return;
	// Counted in updates, and only once the typing is done. The voice hold is looked at after
	// that, and the automatic pause last.
	if(forcedWait_ > 0)
	{
		--forcedWait_;
		return;
	}
	if(isTextHeld_)
	{
		// Measured from the page's start: with a hold of 3 seconds, a text typed in 1 waits 2
		// more, and one typed in 4 doesn't wait.
		if(seconds_ - pageStart_ > voiceHold_)
			onTextComplete();
		return;
	}
	// A saved 1 gives 0.2 seconds and a saved 5 gives 1 second.
	const auto pause = static_cast<float>(config_.autoPageSpeedType - 1) * 0.2f + 0.2f;
	const bool turns = config_.debugFastPage || (config_.isAutoPage && seconds_ - textEnd_ >= pause);
	if(turns && !reasonsToWait())
		playNext();
}

void TextEventView::typeText()
{
	// A saved 1 gives 0 here, a saved 5 gives 0.08.
	if(typewriter_.step(static_cast<float>(config_.textSpeedType - 1) * 0.02f))
		window_->setText(typewriter_.shown());
}

void TextEventView::onTextComplete()
{
	isTextHeld_ = false;
	showsAtOnce_ = false;
	// Used up with this page, or the next one would be held without a voice of its own.
	voiceHold_ = 0;
	textEnd_ = seconds_;
	window_->onOnePageTextFinish();
}

void TextEventView::onTouchEnded(const Touch& touch)
{
	// A text that is still typed can be hurried, and the settings wait for nothing but the stage.
	const unsigned reasons = reasonsToWait();
	// Typing and PageTurns are sorted out below; any other reason, such as an open choice, drops
	// the touch.
	if(reasons & ~unsigned{Typing | PageTurns})
		return;
	const Vec2 place = ScreenPlaces::getActualPosForTouch(touch);
	if(isSettingsArea(place))
	{
		onConfig_Open();
		CommonEffectCreator::createCE_Touch(this, settingsPlate, {80, 80}, {120, 190, 190}, 0, windowZ);
	}
	else if(isNear(place, autoPagePlace()))
	{
		// Its sign stands a little lower.
		const Vec2 sign = autoPagePlace() - Vec2{0, 10};
		CommonEffectCreator::createCE_Touch(this, sign, {50, 50}, {255, 200, 255}, 0, windowZ);
		switchAutoPage();
	}
	else if(reasons & Typing)
		typewriter_.finish();
	else if(!(reasons & PageTurns))
		playNext();
}

// --- The end

void TextEventView::playEnding()
{
	// Each way ends in onEventFinish: after the fade, on the slash view's event, or from a timer.
	switch(story_.ending)
	{
	case STORY_FILE::White:
	case STORY_FILE::Black:
		fadeIn(addCover(story_.ending == STORY_FILE::Black ? black : white),
			{.seconds = 0.4f, .then = [this] { onEventFinish(); }});
		break;
	case STORY_FILE::Slash:
	case STORY_FILE::Warp:
		add(create<EventFade_SlashOutView>(this), coverZ)->execStart(false);
		break;
	default:
		// Never within the owner's own call.
		after(0, [this] { onEventFinish(); });
		break;
	}
}

Node* TextEventView::addCover(Colour colour)
{
	return put({.view = GameViewUtil::createFadeMaskLayer(colour, 0), .z = coverZ});
}

// The event alone fixes the types, and the values convert to them.
template <class... Carried>
void TextEventView::leave(const Event<Carried...>& event, const std::type_identity_t<Carried>&... values)
{
	// The owner may let go of the view when it hears the event, and isRemoveByParent_ is still
	// read afterwards.
	const Ref<TextEventView> alive(this);
	stopListening();
	setUpdating(false);
	tell(event, values...);
	if(!isRemoveByParent_)
		remove();
}

void TextEventView::onEventFinish()
{
	if(story_.nextEvent.empty())
		leave(finished);
	else
		leave(continues, story_.nextEvent, story_.ending);
}

void TextEventView::onEventInvalidFinish()
{
	wait(Ended);
	leave(invalid);
}

void TextEventView::onExecSkipEvent()
{
	VantoScreenConfig::lockScreen();
	fadeIn(addCover(white), {.seconds = 0.5f});
	after(0.5f, [this] {
		// Plays the ending while it is still Plain, so no second fade starts. White is set only
		// afterwards, in time for onEventFinish to report it to the owner.
		onFinishEventForcibly();
		// What has no ending of its own has ended in this white.
		if(story_.ending == STORY_FILE::Plain)
			story_.ending = STORY_FILE::White;
	});
}

void TextEventView::onFinishEventForcibly()
{
	VantoScreenConfig::unLockScreen();
	// Only ever moves forward. With no page left, playNext goes straight to the ending, or does
	// nothing if that has begun.
	nextPage_ = std::max(nextPage_, story_.pages.size());
	playNext();
}

void TextEventView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<TextEventView> events[] = {
		{TextEventConfigView::closed, &TextEventView::onConfigClosed},
		{TextEventConfigView::skips, &TextEventView::onExecSkipEvent},
		{TextEventChoiceView::chosen, &TextEventView::onChoiceMade},
		{EventFade_SlashOutView::done, &TextEventView::onEventFinish},
		{cancelEvent, &TextEventView::onFinishEventForcibly},
	};
	hear(*this, events, event, data);
}

// --- Settings

void TextEventView::onConfig_Open()
{
	// After a skip this stays set, which doesn't matter to playNext: it stops only for Ended.
	wait(SettingsOpen);
	SoundProManager::sharedManager().playCommonButtonSE();
	add(create<TextEventConfigView>({.config = &config_}, this), settingsZ);
}

Vec2 TextEventView::autoPagePlace() const
{
	// A window height of 120 puts it at 308, 108, and touches less than 25 away count.
	return {308, static_cast<float>(story_.windowHeight) - 12};
}

void TextEventView::switchAutoPage()
{
	config_.isAutoPage = !config_.isAutoPage;
	window_->reDrawAutoPageState(config_.isAutoPage);
	VantoGameData::setEventConfig(config_);
}

void TextEventView::onFastPageButton()
{
	config_.debugFastPage = !config_.debugFastPage;
	// The stage gets the same factor, so that its moves shorten along with the waits here.
	timeScale_ = stage_->timeScale = config_.debugFastPage ? fastTime : 1;
	child(FastPageTag)->setColour(config_.debugFastPage ? Colour{80, 80, 80} : white);
}
