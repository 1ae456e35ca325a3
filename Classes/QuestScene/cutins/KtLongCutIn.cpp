/*
 * Shows a member speaking a card on a band with portrait, text and effect, plays the voice and
 * closes with the card's id. init only stores the ids and holds the voice; start does the drawing
 * once the delay is over, and drawBand sets the portrait_ that the face methods work on. The end
 * comes through onFinish, either from the timeline or from a touch, which counts only after
 * canEnd_ has been set.
 */
#include "KtLongCutIn.h"

#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "FaceCharaView.h"
#include "FullCharaView.h"
#include "GameFiles.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "SoundProManager.h"
#include "TagTeamManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr Size band = {320, 160};
constexpr Vec2 middle = {160, 80};
}

bool KtLongCutIn::init(const Options& options)
{
	ktId_ = options.ktId;
	isHelper_ = options.isHelper;
	voicePath_ =
		VantoGameData::getResourceFullPath(KotodamaManager::createKtVoicePath(ktId_, false), GameFiles::Voices);
	hold(voicePath_);
	// The options are copied into the lambda, because the reference is no longer good once init
	// has returned and the delay runs.
	after(options.delay, [this, options] { start(options); });
	return true;
}

void KtLongCutIn::start(const Options& options)
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId_);
	veil(black, 128, {.seconds = 0.5f});
	drawBand(options, card);
	CommonEffectCreator::createCE_FudeStrokes(
		this, {{options.posY + band.height - 15, -2, 0}, {options.posY + 24, 3, 0.08f}});
	add(CommonEffectCreator::createCE_NewTypeStar(
		{130, 130}, {middle.x, middle.y + options.posY}, 0.2f, {255, 255, 240}));
	SoundProManager::sharedManager().playVoice(voicePath_, false);
	if(options.cheeringCharaId)
		after(0.3f, [this, options] { drawCherringChara(options); });
	// Until the word has been spoken.
	const float spoken = static_cast<float>(card.voiceLength) * 0.01f + 0.1f;
	// voiceLength counts hundredths of a second: 230 gives 2.3 + 0.1 = 2.4 seconds. A short 50
	// gives 0.6 and is raised to 0.8, which also serves a card with a length of 0.
	timeline({{0.3f, [this] { onBlinkEye(); }}, {0.5f, [this] { canEnd_ = true; }},
		{std::max(0.8f, spoken), [this] { onFinish(); }}});
}

void KtLongCutIn::drawBand(const Options& options, const KOTODAMA_INFO& card)
{
	const Colour colour = KotodamaManager::getKotodamaCategoryColor(card.category, 0);
	const auto clip = GameViewUtil::createClipImage("Images/common/cutin/cutin_fude_mask_r_m.png", band);
	// The band reaches from posY up to posY + 160, and origin takes its upper edge here.
	put({.view = clip, .origin = {0, options.posY + band.height}});
	revealIn(*clip, {.picture = "Images/common/common_gradation_image_long.png",
						.size = {400, band.height},
						.centre = middle,
						.colour = colour});
	moveTo(putInto(*clip, {.frame = StaticEffects::getEftImagePath(4),
							  .size = {band.height, band.height},
							  .centre = {224, middle.y},
							  .colour = GameViewUtil::createAddColor(colour, -50)}),
		{229, middle.y}, {.seconds = 0.8f});

	const auto portrait =
		create<FullCharaView>({.charaId = KotodamaManager::speakerOf(card, options.charaId), .sizeCoef = 0.6f});
	portrait->setPosForFaceCenter({48, 192}, {0.5f, 1}, false);
	// Above what the card does.
	portrait->keepFaceWithin({0, 56, band.width, 84});
	int eye = 0;
	int mouth = 0;
	CharaManager::decodeFaceAnimFlag(static_cast<int>(card.faceFlags), eye, mouth);
	portrait->reDrawEye(eye);
	portrait->reDrawMouse(mouth);
	// Owns nothing: the clip that the portrait is put into below keeps it alive.
	portrait_ = portrait.get();
	portrait->run(action::moveBy(0.8f, ViewHelper::getScalePos(5, 0)));
	revealIn(*clip, {.view = portrait}, {.delay = 0.1f});
	drawWords(*clip, options, card);
}

void KtLongCutIn::drawWords(Node& clip, const Options& options, const KOTODAMA_INFO& card)
{
	const Colour colour = KotodamaManager::getKotodamaCategoryColor(card.category, 0);
	const Ref<Node> word = makeChild({.text = VantoUtil::createChLineString(card.ktText, card.textBreakPos, 0),
		.font = "app_fonts/player_kt_font.fnt",
		.fontScale = card.textScale * 1.28f,
		.centre = {208, middle.y},
		.colour = GameViewUtil::createAddColor(colour, 80)});
	ViewHelper::fitIntoWidth(word.get(), 210);
	clip.add(word);
	CommonEffectCreator::createCE_Label_ScaleFadeIn(static_cast<Label*>(word.get()), 0.1f, 0.05f, 0.2f, {2, 2});

	revealIn(clip,
		{.frame = StaticEffects::getEftImagePath(5),
			.size = {220, 80},
			.centre = {75, 43.2f},
			.colour = GameViewUtil::createAddColor(colour, -120)},
		{.delay = 0.3f});
	// A copy, so that the card's own record keeps its value. With isWeakLv a card worth 5 is
	// described as if it were worth 1.
	KT_ATTR_KEY_VAL attribute = card.attr;
	if(options.isWeakLv)
		attribute.attrValue = 1;
	Node* effect = putInto(
		clip, {.text = KotodamaManager::sharedManager().parseKtAttrAsTextByKeyVal(attribute, card.targetCode, 2),
				  .font = "app_fonts/grade_frame_font.fnt",
				  .fontScale = 0.7f,
				  .origin = {10, 56},
				  .colour = GameViewUtil::createAddColor(colour, 40),
				  .opacity = 0});
	// The final place is read before the text is shifted 5 to the left, as the animation needs it
	// to bring the text back.
	const Vec2 rest = effect->position();
	effect->setPosition(rest - Vec2{5, 0});
	GameViewUtil::execFadeAndMoveAfterDelay(effect, rest, 255, 0.3f, 0.2f);
}

// Runs 0.3 seconds after start, and only if cheeringCharaId isn't 0. It adds a second band, placed
// from posY - 50, with the cheering member's flipped face and the level of the team the two form.
// The speaker's id goes through recordOwner before the team is looked up.
void KtLongCutIn::drawCherringChara(const Options& options)
{
	Node* clip = GameViewUtil::drawCutInFudeLine(this, 1, options.posY - 50, false, true, 0)->child(1);
	clip->child(1)->setColour({128, 30, 128});
	const auto face = create<FaceCharaView>({.charaId = options.cheeringCharaId, .size = 140});
	face->setFlip(true);
	revealIn(*clip, {.view = face, .origin = {330, 0}, .anchor = {1, 0}, .colour = {200, 200, 200}},
		{.seconds = 0.1f, .delay = 0.2f});
	const int team = TagTeamManager::getTagTeamId(CharaManager::recordOwner(options.charaId), options.cheeringCharaId);
	revealIn(*clip,
		{.text = "応援Lv " + std::to_string(TagTeamManager::getTagTeamLv(team)),
			.font = fonts::styled,
			.fontScale = 1.7f,
			.origin = {30, 72},
			.colour = {230, 200, 230}},
		{.delay = 0.2f});
}

// portrait_ is null until start has run, so this and the three methods below must not be called
// during the delay.
void KtLongCutIn::onBlinkEye()
{
	portrait_->execBlink();
}

void KtLongCutIn::onCloseEye()
{
	portrait_->reDrawEye(CharaPortrait::ClosedEye);
}

void KtLongCutIn::onOpenEye()
{
	portrait_->reDrawEye(CharaPortrait::NormalEye);
}

void KtLongCutIn::onReDrawMouth()
{
	portrait_->reDrawMouse(CharaPortrait::SmilingMouth);
}

void KtLongCutIn::onTouchEnded(const Touch&)
{
	if(canEnd_)
		onFinish();
}

void KtLongCutIn::onFinish()
{
	// The same id goes out under one of two events, so a listener can tell the companion's card
	// from a member's by the event alone.
	close(isHelper_ ? finishedOfHelper : finished, ktId_);
}
