/*
 * Shows in timed steps how a companion joins. Joining itself happens in init, before anything is
 * drawn; onStart then sets off the title, which gives way to the portrait with name plate,
 * greeting and dialog. From there events lead on: closing the dialog brings the card, and the
 * card's end closes the view. Band, title and portrait are kept as members because later steps
 * fade them out or make them speak, so the steps have to run in this order.
 */
#include "NewCharaJoinView.h"

#include "BattleEffectView.h"
#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "CreationExecAnim_KtDetail.h"
#include "FullCharaView.h"
#include "GameFiles.h"
#include "GameViewUtil.h"
#include "SakuraBgHView.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "ViewHelper.h"
#include "WorldLine.h"

#include <algorithm>
#include <map>

namespace {
constexpr float bandWidth = 120;
// Shared by brush stroke, name and credit, so that they stay parallel.
constexpr float tilt = -2;
// Two lines tell of his voice.
constexpr int hisame = 6;

// What each says first, by the names of their voices.
std::string greetingPath(int charaId)
{
	static const std::map<int, std::string_view> greetings = {
		{1, "yatta"},
		{2, "nandayo"},
		{3, "doushita"},
		{4, "tsumugidesu"},
		{5, "ibukisan"},
		{6, "hisamesu"},
		{7, "rindaze"},
		{8, "hitoshikidayo"},
		{9, "oresama_tenta"},
		{10, "sakyouda"},
		{11, "kuonda"},
		{12, "shinoda"},
		{CharaManager::haruno, "dayo"},
		{CharaManager::secondTwin, "ukyo_desu"},
	};
	// A number without an entry gives an empty path, and init then holds no voice.
	const auto greeting = greetings.find(charaId);
	if(greeting == greetings.end())
		return {};
	const std::string& prefix = CharaManager::getCharaPrefixFromId(charaId);
	// With a prefix of "abc", number 1 gives "abc/kt/kt_abc_yatta.mp3" among the voices.
	return VantoGameData::getResourceFullPath(
		prefix + "/kt/kt_" + prefix + "_" + std::string(greeting->second) + ".mp3", GameFiles::Voices);
}

std::string titleOf(int worldLine)
{
	return worldLine == WorldLine::Kyoto ? "新規ゾルム" : worldLine == WorldLine::Heian ? "ゾルム復活" : "";
}

bool isTwin(int charaId)
{
	return charaId == CharaManager::twin || charaId == CharaManager::secondTwin;
}
}

std::vector<std::string> NewCharaJoinView::sheets(int charaId)
{
	return {std::string(BattleEffectView::sheet),
		CharaManager::createFullCharaImagePath(CharaManager::getCharaPrefixFromId(charaId))};
}

void NewCharaJoinView::joinChara(int charaId)
{
	// Callers may have joined the companion before init does it again, and the loop below repeats
	// it for a twin, so joining twice has to stay harmless.
	CharaManager::joinNewChara(charaId, -1);
	if(VantoGameData::getCurrentWorldLine() == WorldLine::Heian && isTwin(charaId))
		for(const int twin : {CharaManager::twin, CharaManager::secondTwin})
			CharaManager::joinNewChara(twin, -1);
}

bool NewCharaJoinView::init(const Options& options)
{
	ktId_ = options.ktId;
	charaId_ = options.charaId;
	joinChara(charaId_);
	voicePath_ = greetingPath(charaId_);
	hold(sheets(charaId_));
	if(!voicePath_.empty())
		hold(voicePath_);
	return true;
}

void NewCharaJoinView::onStart(float delay)
{
	after(delay, [this] { drawTitle(); });
}

void NewCharaJoinView::drawTitle()
{
	const float height = ScreenPlaces::getScreenTop();
	const Size size = {bandWidth, height};
	// The clipping image keeps the petals, which are added to it, inside a column 120 wide and as
	// high as the screen.
	band_ = put({.view = GameViewUtil::createClipImage("Images/util/simple_white_poly.png", size),
		.centre = {160, height / 2}});
	revealIn(*band_,
		{.picture = "Images/util/simple_white_poly.png",
			.size = size,
			.centre = {bandWidth / 2, height / 2},
			.colour = black,
			.opacity = 0},
		{.seconds = 0.3f, .delay = 1});
	SakuraBgHView* petals = band_->add(create<SakuraBgHView>({.speed = 0.1f}));
	petals->setSakuraColor({200, 200, 100});
	petals->setPosition({-20, 0});
	// Hidden first, so that the petals come up together with the black ground after 1 s.
	petals->setOpacity(0);
	fadeIn(petals, {.seconds = 0.4f, .delay = 1});

	// Lies over the band, not in it, which is why drawCharaInfo has to fade both.
	Label* title = put<Label>({.text = VantoUtil::createVerticalJPString(titleOf(VantoGameData::getCurrentWorldLine())),
		.font = fonts::styled,
		.fontScale = 2.2f,
		.align = Align::Centre,
		.centre = {160, height / 2}});
	// The letters are prepared before the animation that brings them in one by one is started.
	CommonEffectCreator::createCE_Label_LetterInit(title);
	CommonEffectCreator::createCE_Label_TeroTeroAnim(title, 1.2f, 0.1f, 0.2f);
	title_ = title;
	SoundProManager::sharedManager().playSoundWithDelay("Sounds/se/util/se_ut_paa_2sec.mp3", 1);
	after(2.5f, [this] { drawCharaInfo(); });
}

void NewCharaJoinView::drawCharaInfo()
{
	SoundProManager::sharedManager().playSoundWithDelay("Sounds/se/evt/se_ev_hyoushigi.mp3", 0.2f);
	fadeAway(band_);
	fadeAway(title_);
	drawLight();

	// Tall screens show more of the companion.
	constexpr float mostExtra = 0.1f;
	// The portrait grows by 0.05 for each unit of spare height, up to 0.1, and only at that limit
	// does it also move up. A spare of 1 gives a size of 0.65 at the usual height; a spare of 10
	// gives 0.7 and raises it by 10.
	const float spare = ScreenPlaces::getFooterOdd(20);
	const float extra = std::min(spare * 0.05f, mostExtra);
	const float y = ScreenPlaces::convert480HeightToScreenHeight(390, true) + (extra == mostExtra ? spare : 0);
	portrait_ = add(create<FullCharaView>({.charaId = charaId_, .sizeCoef = 0.6f + extra}));
	// Placed by the face, not by the picture's middle, so that faces meet the same spot whatever
	// the picture's size.
	portrait_->setPosForFaceCenter({160, y}, {0.5f, 1}, false);
	portrait_->setOpacity(0);
	// The place set above is where the portrait starts; it comes to rest a little further left.
	runAfter(portrait_, 0.3f,
		action::together(action::fadeTo(0.2f, 255), action::moveBy(0.2f, ViewHelper::getScalePos(-10, 0))));
	drawNamePlate();
	// The greeting waits until the name plate is complete, whose last piece, the credit, needs 0.9
	// s of delay and 0.1 s of fading.
	timeline({{1, [this] { playGreetingVoice(); }}, {2.5f, [this] { drawJoinDialog(); }}});
}

// The room steps back, and petals in the companion's own colour rise behind it.
void NewCharaJoinView::drawLight()
{
	// Has to be called before the portrait is added, or veil and petals would cover it.
	veil(CharaManager::getCharaPersonalColor(charaId_, -120), 200, {.seconds = 0.3f, .delay = 0.2f});
	SakuraBgHView* petals = add(create<SakuraBgHView>({.speed = 1.5f}));
	petals->setSakuraColor(CharaManager::getCharaPersonalColor(charaId_, 90));
	petals->setOpacity(0);
	fadeIn(petals, {.seconds = 0.4f, .delay = 0.3f});
	const Vec2 heart = {160, ScreenPlaces::convert480HeightToScreenHeight(290, true)};
	CommonEffectCreator::createCE_HugeParticle_W(this, heart, 0.8f, {1.5f, 1.5f}, white, 0.3f);
}

void NewCharaJoinView::playGreetingVoice()
{
	// Needs the portrait, so it may run only after drawCharaInfo has made it.
	SoundProManager::sharedManager().playVoice(voicePath_, false);
	portrait_->reDrawMouse(CharaPortrait::SmilingMouth);
	portrait_->execSpeak(4, 0, 0.12f);
}

void NewCharaJoinView::drawNamePlate()
{
	constexpr std::string_view creditFont = "app_fonts/chara_profile_name_font.fnt";
	constexpr Vec2 rightMiddle = {1, 0.5f};
	const float y = ScreenPlaces::convert480HeightToScreenHeight(480, true) - 92;
	View* plate = add(ViewHelper::createBaseLayer());
	Node* stroke = plate->put({.picture = "Images/common/fude/fude_pattern1_w_shadow_white.png",
		.size = {360, 33},
		.origin = {-10, y},
		.colour = CharaManager::getCharaPersonalColor(charaId_, -50),
		.opacity = 0,
		.rotation = tilt});
	// Starts at a tenth of its width and is drawn out to full width within 0.1 s, like a stroke of
	// the brush. The name follows 0.1 s later and the credit after that.
	stroke->setScale(0.1f, 1);
	runAfter(stroke, 0.7f, action::together(action::scaleTo(0.1f, 1, 1), action::fadeTo(0.1f, 255)));

	const std::string& name = CharaManager::getCharaNameFromId(charaId_);
	// Counts characters, not bytes: a Japanese name of two characters takes six bytes in UTF-8 but
	// has to count as 2 here. Size and height of the name depend on it.
	const int length = VantoUtil::getUTF8Strlen(name);
	const float above = length == 2 ? 20 : length == 3 ? 14 : 24;
	plate->reveal({.text = name,
					  .font = "app_fonts/goryu_white_shadow_large.fnt",
					  .fontScale = length == 2   ? 1.17f
								   : length == 3 ? 1.04f
												 : 1.3f,
					  .centre = {85, y + above},
					  .opacity = 0,
					  .rotation = tilt},
		{.seconds = 0.1f, .delay = 0.8f});

	const std::string credit = CharaManager::getCharaCv(charaId_);
	// Right-aligned pieces of the credit, all with the same timing and tilt; only text, size,
	// place and anchor differ.
	const auto write = [&](std::string_view text, float scale, Vec2 place, Vec2 anchor) {
		plate->reveal({.text = text,
						  .font = creditFont,
						  .fontScale = scale,
						  .align = Align::Right,
						  .origin = place,
						  .anchor = anchor,
						  .opacity = 0,
						  .rotation = tilt},
			{.seconds = 0.1f, .delay = 0.9f});
	};
	if(charaId_ == hisame)
	{
		// The credit stands alone, smaller and higher, while the mark before it gets a place of
		// its own further left.
		write("CV", 0.93f, {176, y - 4}, {0.5f, 0.5f});
		write(credit, 0.8f, {310, y + 10}, rightMiddle);
	}
	else if(length == 3)
		write("CV " + credit, 0.9f, {310, y + 5}, rightMiddle);
	else
		write("CV " + credit, 1, {300, y + 5}, rightMiddle);
}

void NewCharaJoinView::drawJoinDialog()
{
	SoundProManager::sharedManager().playSe("Sounds/se/evt/se_ev_suzu_1.mp3", true);
	const int middle = static_cast<int>(ScreenPlaces::convert480HeightToScreenHeight(200, true));
	// Only this age speaks of a new companion; in others the text tells of a return, and names
	// both twins when either of them comes.
	const bool isFirstAge = VantoGameData::getCurrentWorldLine() == WorldLine::Kyoto;
	const std::string& name = CharaManager::getCharaNameFromId(charaId_);
	const std::string text =
		isFirstAge ? "新たに「" + CharaManager::getCharaZulName(charaId_, false) + "」のゾルム\n「" + name +
						 "」が仲間になりました"
				   : "「" + (isTwin(charaId_) ? "左京と右京" : name) + "」が復活し、\n再び仲間になりました";
	// This view listens to the dialog, whose closing leads to drawNewKtInfo.
	SimpleDialogView* dialog = add(
		create<SimpleDialogView>({.height = 100, .posY = middle, .headline = {.text = text}, .bgOpacity = 128}, this));
	// The note that the twins share their abilities is put into the dialog, below its text, and
	// only for the second of them.
	if(charaId_ == CharaManager::secondTwin)
		dialog->put({.text = "※能力は左京と右京で共通となります。",
			.fontSize = 13,
			.centre = {160, middle - 33},
			.colour = {255, 200, 200}});
}

void NewCharaJoinView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<NewCharaJoinView> events[] = {
		{SimpleDialogView::closed, &NewCharaJoinView::drawNewKtInfo},
		{CreationExecAnim_KtDetail::finished, &NewCharaJoinView::onCardClosed},
	};
	hear(*this, events, event, data);
}

void NewCharaJoinView::drawNewKtInfo()
{
	CreationExecAnim_KtDetail* card = add(create<CreationExecAnim_KtDetail>({.ktId = ktId_}, this));
	card->setPosY(static_cast<int>(ScreenPlaces::middle()));
	card->onStart(0.2f);
}

// The number that comes with the event isn't needed; the view closes after a short pause.
void NewCharaJoinView::onCardClosed(int)
{
	after(0.3f, [this] { onClose(); });
}

void NewCharaJoinView::onClose()
{
	close({.seconds = 0.1f}, finished);
}
