/*
 * Presents a card in one of two modes, cheering or normal, which differ in their table, colour,
 * title picture, voice and effect rows. init copies the record and settles speaker, colour and
 * voice file; onStart draws the whole card after its delay, and the tap mark follows 1.8 seconds
 * later. Places of the texts count down from top(), which follows centreY_. As init sets that
 * centre itself, another one has to be given after init and before the card is drawn.
 */
#include "CommonKtDetailView.h"

#include "CharaManager.h"
#include "CommonJewelButton.h"
#include "CommonKtAttrIcon.h"
#include "CutInBand.h"
#include "Fades.h"
#include "FullCharaView.h"
#include "GameFiles.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <array>
#include <cmath>

namespace {
constexpr int voiceTag = 4;
constexpr int bandSize = 5;
// His portrait stands apart from the others.
constexpr int tallCharacter = 8;
constexpr std::string_view attributeSheet = "Images/kt_attr_icons/kt_attr_icons.plist";
constexpr Colour cheeringColour = {128, 255, 128};
constexpr std::array<std::string_view, 4> titles = {"", "atk", "en", "sup"};

// The cast is unchecked, so the node must be a Label. It is here because put() returns a plain
// Node.
void addShadow(Node* label)
{
	static_cast<Label*>(label)->setShadow(ViewHelper::getScalePos(1, -1));
}
}

bool CommonKtDetailView::init(const Options& options)
{
	drawMode_ = options.drawMode;
	// Whole points only: 256.7 becomes 256.
	centreY_ = std::trunc(ScreenPlaces::getDialogCenter());
	const int id = options.ktId;
	// The tables may be emptied while the card still shows.
	if(drawMode_ == Cheering)
		card_ = KotodamaManager::getCheeringKtInfoFromId(id);
	else if(const KOTODAMA_INFO* card = KotodamaManager::getKotodamaInfoFromId(id))
		card_ = *card;
	// Set even if no record was found, so that the closed event still carries the id that was
	// asked for.
	card_.ktId = id;
	colour_ = drawMode_ == Cheering ? cheeringColour : KotodamaManager::getKotodamaCategoryColor(card_.category, 0);
	charaId_ = KotodamaManager::speakerOf(card_, card_.ownerCharaId);
	hold(attributeSheet);

	// A cheering card's path is put together from fields of its record, a normal one's from the id
	// alone. Hence the record has to be loaded first.
	const std::string voice = drawMode_ == Cheering ? KotodamaManager::createCheeringKtVoicePath(
														  card_.ownerCharaId, card_.voiceCode, card_.fileKey)
													: KotodamaManager::createKtVoicePath(id, false);
	voicePath_ = VantoGameData::getResourceFullPath(voice, GameFiles::Voices);
	// Loaded now, so that the voice can start promptly when the card has been drawn.
	SoundProManager::sharedManager().preloadSound(voicePath_);
	return true;
}

void CommonKtDetailView::onStart(float delay)
{
	after(delay, [this] { drawCard(); });
}

void CommonKtDetailView::drawCard()
{
	SoundProManager::sharedManager().playSe("Sounds/se/evt/se_ev_suzu_1.mp3", true);
	veil({255, 230, 255}, 128, {.seconds = 0.4f});
	drawBand(*GameViewUtil::drawCutInFudeLine(this, bandSize, centreY_, false, true, 0)->child(1));
	drawTexts();
	drawButtons();
	appear();
	after(1.8f, [this] { drawTouchButton(); });
}

float CommonKtDetailView::top() const
{
	// Half the band's height above the centre, less 20. A band 300 high around 256 gives 256 + 150
	// - 20 = 386.
	return GameViewUtil::getCutInSizeH(bandSize) / 2 + centreY_ - 20;
}

void CommonKtDetailView::drawBand(Node& band)
{
	band.child(1)->setColour(colour_);
	const float height = GameViewUtil::getCutInSizeH(bandSize);

	const auto portrait = create<FullCharaView>({.charaId = charaId_, .sizeCoef = 0.5f});
	int eye = 0;
	int mouth = 0;
	// Eye and mouth are packed into one number and come back through the last two arguments.
	CharaManager::decodeFaceAnimFlag(static_cast<int>(card_.faceFlags), eye, mouth);
	portrait->reDrawEye(eye);
	portrait->reDrawMouse(mouth);
	const Vec2 face = charaId_ == tallCharacter ? Vec2{40, height} : Vec2{20, height - 30};
	CutInBand{.sizeClass = bandSize}.addSpeaker(band, *portrait, face, colour_);

	Node* petals = putInto(band, {{.frame = StaticEffects::getEftImagePath(11),
									 .size = {320, 320},
									 .centre = {160, height / 2},
									 .colour = GameViewUtil::createAddColor(colour_, 70),
									 .opacity = 0}});
	// The petals fade in within 0.4 seconds but drift 5 to the right for 3 seconds, so they still
	// move when the rest has settled.
	runAfter(
		petals, 0.2f, action::together(action::fadeTo(0.4f, 128), action::moveBy(3, ViewHelper::getScalePos(5, 0))));
}

void CommonKtDetailView::drawTexts()
{
	const float top = this->top();
	const bool isCheering = drawMode_ == Cheering;
	// Entry 0 is empty and has no picture, so only categories 1 to 3 get a title. std::ssize is
	// signed like the category, which keeps the comparison sound for negative values.
	const bool hasTitle = card_.category > 0 && card_.category < std::ssize(titles);
	if(isCheering || hasTitle)
	{
		const std::string name(isCheering ? "chkt" : titles[static_cast<size_t>(card_.category)]);
		const std::string path = "Images/mtg/kt_detail_title_" + name + ".png";
		put({.picture = path, .size = {285, 100}, .origin = {0, top + 90}});
	}
	// A cheering word carries its line breaks as "+" in the text, while a normal one has them in a
	// field of its own.
	const std::string word = isCheering ? VantoUtil::changeSeparatorToChLine(card_.ktText, "+", 0)
										: VantoUtil::createChLineString(card_.ktText, card_.textBreakPos, 0);
	Node* label = put({.text = word,
		.font = "app_fonts/player_kt_font.fnt",
		.fontScale = card_.textScale * 1.28f,
		.centre = {185, top - 55},
		.opacity = 0});
	// Around 185, a width of 244 reaches from 63 to 307 and so stays on the screen.
	ViewHelper::fitIntoWidth(label, 244);
	fadeIn(label, {.seconds = 0.4f, .delay = 0.1f});

	// How far the description stands below top(). Normal cards need 180, or 188 when the effect
	// takes two lines, so the rows have to be drawn before the description is placed.
	float below = 170;
	if(isCheering)
		drawAttr_AsNormalChKt(static_cast<int>(top));
	else
		below = drawAttr_AsNormalKt(static_cast<int>(top)) ? 188 : 180;
	const std::string description = VantoUtil::changeSeparatorToChLine(
		KotodamaManager::sharedManager().getKotodamaDetailStrFromId(card_.ktId, !isCheering), "+", 0);
	addShadow(put({.text = description, .fontSize = 15, .origin = {90, std::trunc(top - below)}}));
}

void CommonKtDetailView::addRowText(std::string_view text, Vec2 place, bool isCaption)
{
	Node* label = put({.text = text,
		.font = fonts::styled,
		.fontScale = 0.6f,
		.origin = place,
		.anchor = {isCaption ? 1.0f : 0.0f, 1},
		.opacity = 0});
	addShadow(label);
	fadeIn(label);
}

bool CommonKtDetailView::drawAttr_AsNormalKt(int y)
{
	const float top = static_cast<float>(y);
	addRowText("種別 :", {121, top - 115}, true);
	CommonKtAttrIcon* icon = add(create<CommonKtAttrIcon>(30));
	// The rectangle has to be added before it can be coloured two lines below.
	icon->addBgRect();
	icon->reDrawKtAttrIcon(card_.attr, card_.targetCode);
	icon->getBgRect()->setColour(colour_);
	ViewHelper::setCenter(icon, 142, top - 124);

	addRowText("消費 :", {210, top - 115}, true);
	addRowText(std::to_string(card_.cost), {215, top - 115});

	const std::string effect =
		KotodamaManager::sharedManager().parseKtAttrAsTextByKeyVal(card_.attr, card_.targetCode, 3);
	addRowText("効果 :", {120, top - 150}, true);
	addRowText(effect, {125, top - 150});
	// The parser puts a line break into a long effect, and drawTexts moves the description down by
	// 8 for it.
	return effect.find('\n') != std::string::npos;
}

void CommonKtDetailView::drawAttr_AsNormalChKt(int y)
{
	const float top = static_cast<float>(y);
	addRowText("効果 :", {121, top - 120}, true);
	addRowText(KotodamaManager::sharedManager().createCheeringKtAttrTex(card_.ktId, 3, true), {126, top - 120});
}

// The voice also starts from here, on a timer of its own and slightly before its button appears. A
// subclass that replaces this method has to call onPlayVoice itself if the card is to speak.
void CommonKtDetailView::drawButtons()
{
	Node* voice = put({
		.view = create<CommonJewelButton>({.size = 60, .name = "revoice", .onPress = [this] { rePlayVoiceButton(); }}),
		.centre = {40, centreY_ - 130},
		.opacity = 0,
		.visible = false,
		.tag = voiceTag,
	});
	showAgain(voice, {.seconds = 0.3f, .delay = 0.6f});
	after(0.5f, [this] { onPlayVoice(); });
}

void CommonKtDetailView::onPlayVoice()
{
	SoundProManager::sharedManager().playVoice(voicePath_, false);
}

void CommonKtDetailView::execRemove()
{
	// Another tap while the view is closing would otherwise repeat the sound and the closed event.
	if(closing())
		return;
	SoundProManager::sharedManager().playCommonButtonCancelSE(true);
	close(closed, card_.ktId);
}
