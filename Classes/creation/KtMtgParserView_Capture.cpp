/*
 * Lets the lines of a finished talk turn into the cards they teach. execCaptureKtMode silences the
 * talk, queues these lines in toCapture_, last said first, and returns their card ids. Step2
 * scrolls the front of the queue to the middle and Step3 shows its card or greets its speaker.
 * Step4 then drops that line and goes round to Step2 until the queue is empty.
 */
#include "CharaManager.h"
#include "CreationExecAnim_KtDetail.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "KtMtgParserView.h"
#include "MtgMessageView.h"
#include "NewCharaJoinView.h"
#include "SakuraBgHView.h"
#include "SoundProManager.h"

#include <algorithm>

// What was learnt: the lines that teach a card burst into its words, one after the other.

namespace {
// Step3 lifts a line from below the darkness to capturedZ, so it shines above mask and petals
// while its card still covers it.
constexpr int darknessZ = 2;
constexpr int petalsZ = 3;
constexpr int capturedZ = 4;
constexpr int cardZ = 6;
constexpr float scrollSeconds = 0.2f;
}

std::vector<int> KtMtgParserView::execCaptureKtMode(float delay)
{
	SoundProManager& sound = SoundProManager::sharedManager();
	sound.stopBGM();
	stopLoops();
	captureSound_ = sound.playSe(captureSoundPath, true);
	darken();
	for(const int charaId : newCharas())
		newCharas_.insert(charaId);
	std::vector<int> cards;
	for(auto line = said_.rbegin(); line != said_.rend(); ++line)
		if((*line)->captureKt_Ready(delay))
		{
			toCapture_.push_back(*line);
			cards.push_back((*line)->ktId);
		}
	after(delay + 1, [this] { execCaptureKtMode_Step2(); });
	return cards;
}

void KtMtgParserView::darken()
{
	constexpr float seconds = 1.5f;
	fadeTo(bubbles_->add(GameViewUtil::createFadeMaskLayer({70, 0, 0}, 0), darknessZ), 160, {.seconds = seconds});
	View* petals = bubbles_->add(create<SakuraBgHView>({.speed = 0.1f}), petalsZ);
	petals->setOpacity(0);
	fadeIn(petals, {.seconds = seconds});
}

bool KtMtgParserView::bringsSomebody(const MtgMessageView& line)
{
	// Only the spirits of the zodiac come along.
	const bool isSpirit = line.charaId > 0 && line.charaId < 100 && !CharaManager::isSubCharacter(line.charaId);
	// Needs a card on the line, an id from 1 to 99, no sub character and nobody who has joined
	// already.
	return line.ktId && isSpirit && !CharaManager::isJoinedChara(line.charaId);
}

std::vector<int> KtMtgParserView::newCharas() const
{
	std::vector<int> charas;
	// Where no card is shown, nobody is greeted.
	if(talk_.specialKind)
		return charas;
	// Somebody with several teaching lines is listed once, in the order of their first one.
	for(const MtgMessageView* line : said_)
		if(bringsSomebody(*line) && std::find(charas.begin(), charas.end(), line->charaId) == charas.end())
			charas.push_back(line->charaId);
	return charas;
}

// The next one comes to the middle of the screen; what was said after it is gone.
void KtMtgParserView::execCaptureKtMode_Step2()
{
	if(talk_.specialKind)
		return tell(specialCaptureFinished, talk_.specialKind);
	if(toCapture_.empty())
		return tell(captureFinished);
	MtgMessageView* next = toCapture_.front();
	// One way for all lines keeps their distances: with the middle at 240 and the line at 100,
	// each goes up by 140.
	const float way = ScreenPlaces::middle() - next->pos.y;
	for(MtgMessageView* line : said_)
	{
		moveTo(line, line->pos + Vec2{0, way}, {.seconds = scrollSeconds});
		if(line->chatIdx > next->chatIdx)
			fadeAndHide(line, {.seconds = scrollSeconds});
		else
			line->setVisible(line->pos.y + way > 0);
	}
	after(scrollSeconds, [=, this] { execCaptureKtMode_Step3(next); });
}

// Erasing from newCharas_ succeeds once per speaker, so a newcomer who teaches two cards is
// greeted at the first and gets the plain card at the second.
void KtMtgParserView::execCaptureKtMode_Step3(MtgMessageView* line)
{
	line->setZ(capturedZ);
	line->captureKt_Exec(0.4f);
	// By who was new when it began: the join has been saved since.
	if(newCharas_.erase(line->charaId))
		add(create<NewCharaJoinView>({.ktId = line->ktId, .charaId = line->charaId}, this), cardZ)->onStart(1);
	else
	{
		// The card stays a little longer than its voice: a voiceLength of 320 gives 3.7, one of 50
		// is raised to 1.5.
		const float voice = static_cast<float>(KotodamaManager::cardOrEmpty(line->ktId).voiceLength) * 0.01f;
		auto* card = bubbles_->add(create<CreationExecAnim_KtDetail>({.ktId = line->ktId}, this), cardZ);
		card->setPosY(static_cast<int>(ScreenPlaces::middle()));
		card->onStart(std::max(voice + 0.5f, 1.5f));
	}
	SoundProManager& sound = SoundProManager::sharedManager();
	// The looping sound ends with the first card; the exchange leaves 0, so later rounds have
	// nothing to stop.
	if(captureSound_ > 0)
		sound.stopSound(std::exchange(captureSound_, 0));
	sound.playSe("Sounds/se/evt/se_ev_hyoushigi.mp3", true);
}

void KtMtgParserView::execCaptureKtMode_Step4()
{
	// A call after the last card does nothing, so captureFinished isn't told again.
	if(toCapture_.empty())
		return;
	toCapture_.erase(toCapture_.begin());
	if(toCapture_.empty())
		tell(captureFinished);
	else
		execCaptureKtMode_Step2();
}
