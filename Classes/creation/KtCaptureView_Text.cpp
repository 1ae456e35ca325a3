/*
 * Prepares a card's words and the stroke behind them while hidden, then writes them once the delay
 * of `drawStart` is over. Letters and sparks are timed with the same start and interval, so each
 * spark meets its letter.
 */
#include "KtCaptureView_Text.h"

#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
constexpr float firstLetter = 0.1f;
constexpr float lastLetter = 0.7f;
constexpr int sparksZ = 2;
}

bool KtCaptureView_Text::init(const Options& options)
{
	const Size size = options.rect.size();
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(options.ktId);
	ViewHelper::setContentSize(this, size.width, size.height);
	ViewHelper::setCenter(this, options.rect.x, options.rect.y);
	label_ = put<Label>({.text = VantoUtil::createChLineString(card.ktText, card.textBreakPos, 0),
		.font = "app_fonts/player_kt_font.fnt",
		.fontScale = 1.28f,
		.centre = {size.width / 2, size.height / 2}});
	ViewHelper::fitIntoWidth(label_, size.width);
	// The label must have been fitted before this, as the stroke takes its height from the label's
	// scaled size.
	stroke_ = put({.picture = "Images/common/fude/fude_pattern1.png",
		.size = {size.width, ViewHelper::getDownScale(label_).height + 16},
		.origin = {5, size.height / 2},
		.anchor = {0, 0.5f},
		.colour = {20, 8, 12},
		.opacity = 0,
		.z = -1});
	setVisible(false);
	return true;
}

void KtCaptureView_Text::drawStart(float delay)
{
	after(delay, [this] { write(); });
}

void KtCaptureView_Text::write()
{
	setVisible(true);
	after(0.15f, [this] { GameViewUtil::execFudeScaleAnim(stroke_); });
	// Spreads the letters from 0.1 to 0.7 seconds whatever their number: seven letters leave six
	// gaps of 0.1. For one letter or none, the lower limit of 1 prevents a division by zero.
	const int last = std::max(label_->length() - 1, 1);
	const float interval = (lastLetter - firstLetter) / static_cast<float>(last);
	for(const auto& [index, place] : ViewHelper::getLetterPosList(label_))
		CommonEffectCreator::createCE_HugeParticle_Rect(this, ViewHelper::getDownScalePos(place.x, place.y), 0.9f,
			{0.3f, 0.3f}, white, firstLetter + interval * static_cast<float>(index))
			->setZ(sparksZ);
	CommonEffectCreator::createCE_Label_ScaleFadeIn(label_, firstLetter, interval, 0.3f, {3, 3});
}
