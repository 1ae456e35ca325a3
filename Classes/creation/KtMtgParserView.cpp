/*
 * Runs a scripted talk line by line. `init` loads the script, fills the stage and carries out the
 * opening line, which sets the scene and gets no bubble; `onInit` moves on to the first spoken
 * line, and touches do the rest until `finished` is told. Each command is offered to the stage
 * first and then to the table here. `message_` is built anew for each line, while the cast, the
 * faces and the running loops last from line to line. A script that can't be played tells
 * `invalid` and never gets a stage.
 */
#include "KtMtgParserView.h"

#include "CreationCalc.h"
#include "CreationExecAnim_KtDetail.h"
#include "GameDebugManager.h"
#include "GameFiles.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "KtGetInstAnimView.h"
#include "KtMtgCharaView.h"
#include "MtgMessageView.h"
#include "MtgStage.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "ViewHelper.h"

#include <algorithm>
#include <cmath>

// The talk itself: line after line, and what their commands do beside the stage.

namespace {
constexpr int bubblesZ = 6;
constexpr int skipButtonZ = 10000;
constexpr int toolZ = 7;

SoundProManager& sounds()
{
	return SoundProManager::sharedManager();
}

// Where each new line hangs. On a low screen it leaves the stage free, too.
Vec2 bubblePlace()
{
	constexpr float belowTheWall = 77;
	return {0, std::trunc(std::min(
				   ScreenPlaces::getFooterOdd(50) + 300, CreationCalc::getCreationRoomPos().y - belowTheWall))};
}
}

// The stage is asked before this table, so a command that it carries out doesn't arrive here. The
// last three names are listed so that they count as known and are not passed over.
const ScriptAct<KtMtgParserView> KtMtgParserView::acts[] = {
	{"CHA", &KtMtgParserView::parseChara},
	{"CHF", &KtMtgParserView::parseSetChibiCharaFace},
	{"CDI", &KtMtgParserView::parseChangeChatDir},
	{"FAC", &KtMtgParserView::parseFace},
	{"CEM", &KtMtgParserView::parseEmotion},
	{"CNT", &KtMtgParserView::parseContext},
	{"PSE", &KtMtgParserView::parsePlaySE},
	{"SSE", &KtMtgParserView::parseStopSE},
	{"PBG", &KtMtgParserView::parsePlayBGM},
	{"PBM", &KtMtgParserView::parsePauseBGM},
	{"SBM", &KtMtgParserView::parseStopBGM},
	{"PVO", &KtMtgParserView::parsePlayVoice},
	{"CBG", &KtMtgParserView::parseChatBG},
	{"IST", &KtMtgParserView::parseGetInst},
	{"FIC", &KtMtgParserView::parseNothing},
	{"DSS", &KtMtgParserView::parseNothing},
	{"SKS", &KtMtgParserView::parseNothing},
};

bool KtMtgParserView::init(const Options& options)
{
	talk_ = MTG_FILE::load(options.eventFilePath);
	if(!talk_.isPlayable())
	{
		// `init` still succeeds, because the view has to live until this timer tells the owner.
		// The flag is copied, as the options may be gone by then.
		after(options.firstDelay, [this, staysForOwner = options.isRemoveByParent] {
			stopListening();
			tell(invalid, 0);
			if(!staysForOwner)
				remove();
		});
		return true;
	}
	expect(talk_.pictures);
	talk_.resources.holdBy(*this);
	hold(talk_.pictures);
	hold(std::string(captureSoundPath));
	stage_ = add(create<MtgStage>({.talk = talk_}));
	// The doors before which it is set up slide away meanwhile.
	stage_->setOpacity(0);
	fadeIn(stage_);
	bubbles_ = add(ViewHelper::createBaseLayer(), bubblesZ);
	// The cast must stand on the stage before the opening line is drawn, as its commands may
	// address them. They appear without a fade of their own, since the whole stage fades in.
	for(const auto& [charaId, info] : talk_.cast)
		stage_->createChara(charaId, info)->onFadeIn(false);
	drawOneChat();
	if(GameDebugManager::sharedManager().mtgSkipButton)
		put({.view = ViewHelper::createDebugStringButton("スキップ", [this] { switchSkipping(); }, 0, {100, 40}),
			.centre = {50, ScreenPlaces::getScreenTop() - 50},
			.z = skipButtonZ});
	return true;
}

void KtMtgParserView::switchSkipping()
{
	isSkipping_ = !isSkipping_;
	skip();
}

// Goes on by one line and calls itself again after 0.2 seconds, without the tests that a touch has
// to pass. It ends when the switch is turned off or no line is left.
void KtMtgParserView::skip()
{
	constexpr float betweenLines = 0.2f;
	if(!isSkipping_)
		return;
	playNext();
	if(lineIndex_ < talk_.lines.size())
		after(betweenLines, [this] { skip(); });
}

void KtMtgParserView::onEnd()
{
	stopLoops();
	// A talk that can't be played has run no command, so the music is left as it was.
	if(talk_.isPlayable())
		sounds().stopBGM();
}

void KtMtgParserView::onInit(float delay)
{
	if(!talk_.isPlayable())
		return;
	// The opening line was carried out in `init`, so this shows the first one with a bubble.
	// Touches count only once the delay is over.
	playNext();
	after(delay, [this] { takesTaps_ = true; });
}

void KtMtgParserView::onTouchEnded(const Touch&)
{
	// A touch is ignored before `onInit` allows it, while the stage is busy, and while a tool is
	// being shown. The tool's view is found by its tag, which `onToolClosed` takes away.
	if(takesTaps_ && !stage_->isBusy() && !child<KtGetInstAnimView>(toolZ))
		playNext();
}

void KtMtgParserView::playNext()
{
	// The index moves before it is compared: with five lines, 1 to 4 are drawn here and the step
	// to 5 ends the talk.
	if(++lineIndex_ < talk_.lines.size())
		drawOneChat();
	else
		onEventFinish();
}

void KtMtgParserView::onEventFinish()
{
	// Without this a further touch would call `playNext` again and tell the end twice.
	takesTaps_ = false;
	stopListening();
	tell(finished);
}

void KtMtgParserView::drawOneChat()
{
	const MTG_LINE& line = talk_.lines[lineIndex_];
	// Must come before the commands, because some of them change this message. The speaker's face
	// is taken over from earlier lines, the emotion is not.
	message_ = {.text = line.passage.text, .charaId = line.charaId, .isLeft = talk_.cast[line.charaId].isLeft};
	message_.face = faces_[line.charaId];
	message_.face.emotionId = 0;
	stage_->speaker = line.charaId;
	// All commands run before the bubble is made, so that it already shows the face they have set.
	for(const ScriptCommand& command : line.passage.commands)
		if(!stage_->carryOut(command) && !carryOut<KtMtgParserView>(*this, acts, command))
			passOver(command);
	if(lineIndex_ > 0)
		addBubble(line.ktId);
}

void KtMtgParserView::addBubble(int ktId)
{
	MtgMessageView* bubble =
		bubbles_->add(create<MtgMessageView>({.chatInfo = message_,
						  .chatIdx = static_cast<int>(lineIndex_),
						  .ktId = ktId,
						  .playKtVoice = [this](int id, float delay) { playKtVoiceFromIdWithDelay(id, delay); }}),
			1);
	// The older lines make room by the height of the new one. It joins `said_` only after this
	// loop, so it isn't moved itself.
	for(MtgMessageView* old : said_)
	{
		// Below the screen; the cards may scroll it back.
		old->setVisible(old->pos.y > 0);
		old->moveAsOld(-bubble->getHeight());
		old->setAsOld();
	}
	bubble->setPos(bubblePlace());
	bubble->execAnim(0.1f);
	said_.push_back(bubble);
}

void KtMtgParserView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<KtMtgParserView> events[] = {
		{KtGetInstAnimView::closed, &KtMtgParserView::onToolClosed},
		// `NewCharaJoinView` ends under the same name.
		{CreationExecAnim_KtDetail::finished, &KtMtgParserView::execCaptureKtMode_Step4},
	};
	hear(*this, events, event, data);
}

Node* KtMtgParserView::getObjFromTagId(int tag) const
{
	// There is no stage when the script couldn't be played, and then the answer is null.
	return stage_ ? stage_->object(tag) : nullptr;
}

MtgMessageView* KtMtgParserView::getChatViewFromKtId(int ktId) const
{
	return firstOf(said_, [=](const MtgMessageView* line) { return line->ktId == ktId; });
}

Vec2 KtMtgParserView::convertRoomPos(Vec2 place)
{
	return MtgStage::convertRoomPos(place);
}

// --- Sounds

void KtMtgParserView::afterOrNow(float delay, std::function<void()> what)
{
	if(delay > 0)
		after(delay, std::move(what));
	else
		what();
}

void KtMtgParserView::playSEFromId(int number, bool loops)
{
	const std::string path = talk_.resources.sound(number);
	if(path.empty())
		return;
	// A loop is kept under its script number, so that `parseStopSE` and `stopLoops` can find it. A
	// sound played once is not recorded and runs to its end.
	if(loops)
		loops_[number] = sounds().playSoundAsLoop(path, SoundProManager::Se);
	else
		sounds().playSe(path, true);
}

void KtMtgParserView::playVoiceFromIdWithDelay(int number, float delay)
{
	if(const std::string path = talk_.resources.voice(number); !path.empty())
		afterOrNow(delay, [path] { sounds().playVoice(path, false); });
}

void KtMtgParserView::playKtVoiceFromIdWithDelay(int ktId, float delay)
{
	after(delay, [ktId] {
		const std::string voice = KotodamaManager::createKtVoicePath(ktId, false);
		sounds().playVoice(GameFiles::getResourceFullPath(voice, GameFiles::Voices), true);
	});
}

void KtMtgParserView::pauseSound(bool paused)
{
	sounds().pauseAll(paused);
}

void KtMtgParserView::stopLoops()
{
	// A stopped loop leaves a zero behind, so it is not stopped a second time when the script has
	// already ended it.
	for(auto& [number, soundId] : loops_)
		if(soundId)
			sounds().stopSound(std::exchange(soundId, 0));
}

void KtMtgParserView::parsePlaySE(ScriptArguments& arguments)
{
	const int number = arguments.number();
	const float delay = arguments.seconds();
	// The flag is read while the timer is being set, not when it fires: the arguments belong to
	// the command and must be taken in order, number, delay, flag.
	afterOrNow(delay, [=, this, loops = arguments.flag()] { playSEFromId(number, loops); });
}

void KtMtgParserView::parseStopSE(ScriptArguments& arguments)
{
	if(const auto loop = loops_.find(arguments.number()); loop != loops_.end() && loop->second)
		sounds().stopSound(std::exchange(loop->second, 0));
}

void KtMtgParserView::parsePlayVoice(ScriptArguments& arguments)
{
	const int number = arguments.number();
	// Read and dropped, to reach the delay behind it.
	arguments.number();
	playVoiceFromIdWithDelay(number, arguments.seconds());
}

void KtMtgParserView::parsePlayBGM(ScriptArguments& arguments)
{
	sounds().switchBgmWithFade(arguments.number());
}

void KtMtgParserView::parsePauseBGM(ScriptArguments& arguments)
{
	sounds().pauseBgm(arguments.flag());
}

void KtMtgParserView::parseStopBGM(ScriptArguments& arguments)
{
	// With the flag the music fades over to number 0, without it the music stops at once.
	if(arguments.flag())
		sounds().switchBgmWithFade(0);
	else
		sounds().stopBGM();
}

// --- Those who talk

void KtMtgParserView::parseChara(ScriptArguments& arguments)
{
	const int charaId = arguments.number();
	MTG_DEF_CHARA_INFO& info = talk_.cast[charaId];
	// The braces guarantee that the first number read becomes x and the second y; as arguments of
	// a plain call their order would be open.
	info.pos = {arguments.real(), arguments.real()};
	for(int unused = 0; unused < 3; ++unused)
		arguments.number();
	info.zOrder = arguments.number();
	info.firstMotion = 0;
	// A copy enters the stage unflipped, while the cast keeps its own setting for flipping.
	MTG_DEF_CHARA_INFO comes = info;
	comes.isFlipped = false;
	stage_->createChara(charaId, comes)->onFadeIn(true);
}

void KtMtgParserView::parseSetChibiCharaFace(ScriptArguments& arguments)
{
	const int charaId = arguments.number();
	const int eye = arguments.number();
	const int mouth = arguments.number();
	// Somebody who is not on the stage is skipped here, but the face beside the words can still
	// change. With the flag set and 21 speaking, the numbers 21 and 0 both change it, while 15
	// changes nothing but the figure.
	if(KtMtgCharaView* someone = stage_->chara(charaId))
		someone->setFace(eye, mouth);
	// Beside the words, too.
	if(arguments.flag() && (charaId == 0 || charaId == message_.charaId))
	{
		message_.face.eyeState = eye;
		message_.face.mouthState = mouth;
	}
	rememberFace();
}

void KtMtgParserView::parseChangeChatDir(ScriptArguments& arguments)
{
	const int charaId = arguments.number();
	// Takes effect from the next line on, because the current message has already copied its side.
	talk_.cast[charaId].isLeft = arguments.number() == 1;
}

void KtMtgParserView::parseFace(ScriptArguments& arguments)
{
	message_.parseFace(arguments);
	rememberFace();
}

// --- The room

void KtMtgParserView::parseChatBG(ScriptArguments& arguments)
{
	tell(changeChatBg, arguments.number());
}

// A tool that was never seen before is theirs from now on.
void KtMtgParserView::parseGetInst(ScriptArguments& arguments)
{
	const int toolId = arguments.number();
	const Vec2 place = convertRoomPos({arguments.real(), arguments.real()});
	// An id that the item list doesn't know comes back with another `itemId`. A stock below zero
	// means never owned, so a tool that was once owned and is used up, at 0, is not presented
	// again.
	if(ItemManager::getItemInfo(toolId).itemId != toolId || ItemManager::getItemStock(toolId) >= 0)
		return;
	// Stored before the animation begins, so the tool is kept even if the talk ends while it is
	// being shown.
	ItemManager::setItemStock(toolId, 0);
	add(create<KtGetInstAnimView>(
			{.instId = toolId, .instPos = {place.x, std::trunc(place.y)}, .delay = arguments.seconds()}, this),
		toolZ, toolZ);
}

void KtMtgParserView::onToolClosed()
{
	// It fades away by itself, and the talk goes on meanwhile.
	if(Node* tool = child(toolZ))
		tool->setTag(noTag);
	pauseSound(false);
}
