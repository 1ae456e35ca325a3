/*
 * Plays a talk as speech bubbles, one message per touch. The setup turns the talk's id into a
 * file, loads its messages and adds the layer for the bubbles; after a delay the first message
 * appears and touches begin to count. Each touch moves an index through the list, and behind the
 * last message comes either a tutorial page or the end. Every way out closes the view with an
 * event for the owner, and input is blocked before it does.
 */
#include "TalkParserView.h"

#include "CharaManager.h"
#include "EventManager.h"
#include "GameViewUtil.h"
#include "SoundProManager.h"
#include "TalkMessageView.h"
#include "TalkTutorialImage.h"
#include "VantoScreenConfig.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
enum Tag
{
	BackgroundTag = 1,
	MessagesTag = 2,
};
constexpr int tutorialZ = 10;
constexpr int backgroundOpacity = 128;

// An id that contains ".vocht" is a path already; any other is read as a number, whose first
// record names the file. The result is empty when there is no such record, and init then loads
// nothing.
std::string pathOf(const std::string& talkEventId)
{
	if(VantoUtil::findString(talkEventId, ".vocht"))
		return talkEventId;
	const int id = VantoUtil::toInt(talkEventId);
	const std::vector<TALK_INFO> talks = id > 0 ? EventManager::getTalkMasterData(id) : std::vector<TALK_INFO>();
	return talks.empty() ? "" : EventManager::createTalkFileFullPath(talks[0].kind, talks[0].scriptName);
}
}

bool TalkParserView::init(const Options& options)
{
	if(const std::string path = pathOf(options.talkEventId); !path.empty())
		TalkFileParser::loadChatData(path, header_, messages_);
	// The side of the first message gets the upper position, so it has to be known before a bubble
	// is placed.
	place(options, messages_.empty() || messages_[0].isLeft);
	if(messages_.empty())
	{
		// An empty talk still ends by an event, after the delay, so the owner hears of it in the
		// same way as of a played one.
		after(options.firstDelay, [this] { onTalkInvalidFinish(); });
		return true;
	}
	header_.resources.holdBy(*this);
	begin(options.firstDelay + 0.2f);
	return true;
}

void TalkParserView::place(const Options& options, bool firstIsLeft)
{
	options_ = options;
	firstIsLeft_ = firstIsLeft;
	// The same number serves as depth and tag: the bubbles lie above the background, which has
	// depth 1.
	add(ViewHelper::createBaseLayer(), MessagesTag, MessagesTag);
}

void TalkParserView::begin(float delay)
{
	// Input is blocked from construction until this runs, so an early touch can't skip the first
	// message. The background is looked up only now, as addBg may be called after init or not at
	// all.
	after(delay, [this] {
		isInputBlocked_ = false;
		drawOneTalk();
		if(Node* background = child(BackgroundTag))
		{
			background->setVisible(true);
			fadeTo(background, backgroundOpacity);
		}
	});
}

void TalkParserView::addBg(Colour colour)
{
	put({.view = GameViewUtil::createFadeMaskLayer(colour, 0), .visible = false, .tag = BackgroundTag, .z = 1});
}

void TalkParserView::onTouchEnded(const Touch&)
{
	if(!isInputBlocked_)
		playNext();
}

void TalkParserView::drawOneTalk()
{
	if(msgIndex_ >= messages_.size())
		return;
	const CHAT_MSG_DEF message = messages_[msgIndex_];
	Node* layer = child(MessagesTag);
	bool isReused = false;
	// A bubble of the same speaker on the same side is used again; another speaker's bubble on
	// that side leaves; the one across stays, but behind. If A stands left and B right, a message
	// from C on the left removes A, keeps B and makes a new bubble.
	for(const Ref<TalkMessageView>& bubble : layer->all<TalkMessageView>())
	{
		if(bubble->isRemoved())
			continue;
		const bool isSameSide = bubble->isLeft() == message.isLeft;
		const bool speaksOn = isSameSide && bubble->charaId() == message.charaId;
		bubble->setZ(speaksOn ? 2 : 1);
		bubble->setCurrentState(speaksOn);
		if(speaksOn)
			bubble->reDrawMessage(message);
		else if(isSameSide)
			bubble->execRemove();
		isReused |= speaksOn;
	}
	if(message.charaId != CharaManager::heroine && message.voiceNo)
		after(message.voiceDelay + 0.1f, [this, number = message.voiceNo] { playVoiceFromId(number); });
	if(isReused)
		return;
	TalkMessageView* bubble = layer->add(create<TalkMessageView>({.message = message}), 2);
	// With basePosY 300 and spaceY 100, the side that spoke first stands at 300 and the other at
	// 200, whichever of them is left.
	bubble->setPosY(options_.basePosY - (message.isLeft == firstIsLeft_ ? 0 : options_.spaceY));
	bubble->execAnimWithMove(0.1f);
}

void TalkParserView::playVoiceFromId(int number)
{
	if(const std::string voice = header_.resources.voice(number); !voice.empty())
		SoundProManager::sharedManager().playVoice(voice, false);
}

void TalkParserView::playNext()
{
	// After onCancel the index is already at the size; raising it further still leads to the end.
	if(++msgIndex_ < messages_.size())
		return drawOneTalk();
	isInputBlocked_ = true;
	if(!header_.tutorialImageId)
		return finish();
	// The lower bubble would look out from under the page.
	for(const Ref<TalkMessageView>& bubble : child(MessagesTag)->all<TalkMessageView>())
		if(!bubble->isRemoved())
			bubble->execRemove();
	add(create<TalkTutorialImage>({.pageId = header_.tutorialImageId}, this), tutorialZ);
}

void TalkParserView::end(const Event<std::string_view>& event)
{
	isInputBlocked_ = true;
	close({.tell = options_.isRemoveByParent ? Tell::AndStay : Tell::First}, event, talkName);
}

void TalkParserView::onTalkInvalidFinish()
{
	end(invalid);
}

void TalkParserView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<TalkParserView> events[] = {
		{TalkTutorialImage::closed, &TalkParserView::finish},
		{TalkTutorialImage::demoFinished, &TalkParserView::onDemoEnd},
		{"onCanelEvent", &TalkParserView::onCancel},
		{"onExecSkipChat", &TalkParserView::onSkip},
	};
	hear(*this, events, event, data);
}

// The white page has ended everything; the view stays under it.
void TalkParserView::onDemoEnd()
{
	// Passes on the page's own event in place of finished, and stays whatever the options say.
	isInputBlocked_ = true;
	close({.tell = Tell::AndStay}, TalkTutorialImage::demoFinished);
}

void TalkParserView::onCancel()
{
	// Also the last step of onSkip, whose screen lock it lifts. Only messages are passed over: a
	// tutorial page still follows.
	VantoScreenConfig::unLockScreen();
	msgIndex_ = messages_.size();
	playNext();
}

void TalkParserView::onSkip()
{
	VantoScreenConfig::lockScreen();
	isInputBlocked_ = true;
	// The veil takes as long as the wait, so the talk jumps to its end when the screen is white.
	veil(white, 255, {.seconds = 0.5f});
	after(0.5f, [this] { onCancel(); });
}
