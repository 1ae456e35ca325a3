/*
 * Shows one phrase at a time in a window that slides in, and plays the voice that belongs to it.
 * drawMessage sets the text, the replay mark and voiceName_; execPlayVoice then plays whatever
 * voiceName_ holds, for a new phrase as for a replay. The owner asks isReplayTouched first and
 * calls onReplayVoice if it says yes.
 */
#include "CharaDetailPhraseView.h"

#include "Clock.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "ViewHelper.h"

#include <cmath>

namespace {
constexpr Size size = {255, 100};
constexpr Vec2 middle = {size.width / 2, size.height / 2};
// It points up to who speaks.
constexpr float tail = 12;
}

bool CharaDetailPhraseView::init(const Options& options)
{
	charaId_ = options.charaId;
	ViewHelper::setContentSize(this, size.width, size.height);
	setAnchor({0.5f, 1});
	setPos({160, upperEdge()});
	put({.picture = "Images/window/chara_phrase_window.png", .size = size, .centre = middle});
	text_ =
		put<Label>({.text = " ", .fontSize = 17, .centre = middle - Vec2{0, tail / 2}, .colour = black, .opacity = 0});
	replayMark_ = put({.picture = "Images/chara_detail/chara_cv_button.png",
		.size = {36, 19.2f},
		.centre = {size.width - 16, size.height - 24},
		.opacity = 0});
	setOpacity(0);
	return true;
}

float CharaDetailPhraseView::upperEdge()
{
	return ScreenPlaces::getFooterOdd(20) + 188;
}

void CharaDetailPhraseView::setPos(Vec2 place)
{
	place_ = place;
	ViewHelper::setOrigin(this, place_.x, place_.y, true);
}

void CharaDetailPhraseView::drawMessage(const CHARA_DETAIL_PHRASE_INFO& phrase, float delay)
{
	constexpr float slide = 10;
	constexpr double pause = 1;
	// Ends what an earlier message left running, so that the window can start anew, unseen and 10
	// above its place.
	stopActions();
	setOpacity(0);
	text_->setText(phrase.text);
	text_->setOpacity(0);
	ViewHelper::setOrigin(this, place_.x, place_.y + slide, true);
	moveTo(this, place_, {.delay = delay});
	fadeIn(this, {.delay = delay});
	fadeIn(text_, {.delay = delay + 0.1f});
	isReplayable_ = phrase.hasVoiceButton;
	fadeTo(replayMark_, isReplayable_ ? 255 : 0, {.delay = delay});

	// Nobody stammers.
	const bool isRepeated =
		!isReplayable_ && phrase.voiceName == voiceName_ && Clock::seconds() - voiceStartTime_ < pause;
	// A name of less than two characters means no voice. Without a replay mark, the voice that was
	// last set is also skipped if it started under a second ago: after 0.6 seconds only the text
	// changes, after 1.2 it is heard again.
	if(phrase.voiceName.size() < 2 || isRepeated)
		return;
	voiceName_ = phrase.voiceName;
	after(delay + 0.2f, [this] { execPlayVoice(); });
}

void CharaDetailPhraseView::execPlayVoice()
{
	SoundProManager::sharedManager().replaceVoice(
		voiceSoundId_, SoundProManager::createCharaVoiceFilePath(charaId_, voiceName_), true);
	voiceStartTime_ = Clock::seconds();
}

bool CharaDetailPhraseView::isReplayTouched(Vec2 point) const
{
	constexpr float reach = 30;
	// place_ is the middle of the upper edge, so the mark lies 255 / 2 - 16 = 111.5 to the right
	// and 24 below. init puts the picture at the same spot, counted from the lower left corner;
	// change both together.
	const Vec2 mark = place_ + Vec2{size.width / 2 - 16, -24};
	return isReplayable_ && std::hypot(point.x - mark.x, point.y - mark.y) <= reach;
}

void CharaDetailPhraseView::onReplayVoice()
{
	replayMark_->setOpacity(0);
	replayMark_->setScale(2);
	GameViewUtil::execFadeAndScaleAnim(replayMark_, 0.2f, true, Vec2{1, 1});
	execPlayVoice();
}
