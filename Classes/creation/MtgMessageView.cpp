/*
 * Builds one line of a talk from a face, a name and a bubble, and takes it from its entrance to
 * its end. init works out the height from the number of lines, and the parts are laid out from
 * that height and the speaker's side. The view is clear until execAnim; setPos places it,
 * moveAsOld shifts it and setAsOld greys it. For a line with a card, captureKt_Ready has to come
 * before captureKt_Exec, because it creates the shine and the card's words that burst out there.
 */
#include "MtgMessageView.h"

#include "CharaManager.h"
#include "CreationExecAnim_SquareEft.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "KtCaptureView_Text.h"
#include "TalkMessageView.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
// The numbers serve as z too: the words at 8 lie over the bubble's parts at 4 to 6, with the
// speaker's name at 7 between them.
enum Tag
{
	MiddleTag = 4,
	UpperTag = 5,
	LowerTag = 6,
	TextTag = 8,
	ShineTag = 9,
	CapturedTag = 10,
};
constexpr float width = 320;
constexpr float bubbleWidth = 240;
constexpr float pictureWidth = 244;
constexpr float edgeHeight = 20;
constexpr float lineHeight = 14;
// Between the screen's middle and the bubble's, away from the face.
constexpr float aside = 30;
constexpr Size windowSize = {50, 50};
constexpr Colour cream = {255, 255, 230};
constexpr Colour waiting = {160, 160, 160};
constexpr float moveSeconds = 0.2f;
// Nobody in particular: the window stays dark.
constexpr int faceless = 100;
}

bool MtgMessageView::init(const Options& options)
{
	const CHAT_MSG_DEF& message = options.chatInfo;
	ktId = options.ktId;
	chatIdx = options.chatIdx;
	charaId = message.charaId;
	playKtVoice_ = options.playKtVoice;
	moveType_ = options.moveType;
	isLeft_ = message.isLeft;
	const auto lines = static_cast<int>(VantoUtil::splitString(message.text, "+").size());
	// Height and side have to be known before the parts are added, since middle() and the face's
	// place depend on them. Three lines give 14 * 3 + 26 = 68.
	height_ = lineHeight * static_cast<float>(lines) + 26;
	// Lets the grey of setAsOld reach the parts and not just the view itself.
	setCascadesColour(true);
	ViewHelper::setContentSize(this, width, height_);
	addBubble(lines);
	addFace(message.face);
	addWords(message.text);
	setOpacity(0);
	return true;
}

Vec2 MtgMessageView::middle() const
{
	return {width / 2 + (isLeft_ ? aside : -aside), height_ / 2};
}

void MtgMessageView::addBubble(int lines)
{
	const Vec2 centre = middle();
	// The middle piece grows by 15 for each line after the first: three lines give 30, and with
	// the two edges of 20 the bubble is 70 high. A single line has no middle piece, and the edges
	// meet at the centre.
	const float inner = lines > 1 ? 15.0f * static_cast<float>(lines - 1) : 0;
	if(inner > 0)
		put({.picture = "Images/chat/chat_msg_mid.png",
			.size = {pictureWidth, inner},
			.centre = centre,
			.colour = cream,
			.flippedX = isLeft_,
			.tag = MiddleTag,
			.z = MiddleTag});
	put({
		{.picture = "Images/chat/chat_msg_up.png",
			.size = {pictureWidth, edgeHeight},
			.origin = centre + Vec2{0, inner / 2},
			.anchor = {0.5f, 0},
			.colour = cream,
			.flippedX = isLeft_,
			.tag = UpperTag,
			.z = UpperTag},
		{.picture = "Images/chat/chat_msg_down.png",
			.size = {pictureWidth, edgeHeight},
			.origin = centre - Vec2{0, inner / 2},
			.anchor = {0.5f, 1},
			.colour = cream,
			.flippedX = isLeft_,
			.tag = LowerTag,
			.z = LowerTag},
	});
}

void MtgMessageView::addFace(const CHAT_CH_FACE& face)
{
	constexpr std::string_view window = "Images/chat/chat_msg_chara_clip.png";
	const Points centre = {isLeft_ ? 40 : 280, height_ - 15};
	put({.picture = window, .size = windowSize, .centre = centre, .colour = black, .z = 1});
	if(charaId == faceless)
		return;
	const auto clip = GameViewUtil::createClipImage(window, windowSize);
	if(charaId == CharaManager::heroine)
		putInto(*clip, {.picture = "Images/common/heroin_face_icon.png", .size = {37.5f, 37.5f}, .centre = {25, 24}});
	else
	{
		const auto portrait = create<FaceCharaView>({.charaId = charaId, .size = 52.5f});
		portrait->reDrawEye(face.eyeState);
		portrait->reDrawMouse(face.mouthState);
		portrait->setCascadesColour(true);
		portrait->setFlip(!isLeft_);
		putInto(*clip, {.view = portrait, .centre = {27.5f, 30}});
		portrait->keepFaceWithin({5, 5, 40, 40});
	}
	put({
		{.view = clip, .centre = centre, .z = 2},
		{.picture = "Images/chat/chat_msg_chara_frame.png", .size = windowSize, .centre = centre, .z = 3},
	});
}

void MtgMessageView::addWords(const std::string& text)
{
	const std::string name = charaId == CharaManager::heroine ? CharaManager::getPlayerName(true)
															  : CharaManager::getCharaNameFromId(charaId);
	const std::string words =
		CharaManager::convertPlayerNameFromTexts(VantoUtil::changeSeparatorToChLine(text, "+", 0));
	// Over the window's edge, never over the words.
	ViewHelper::fitIntoWidth(put({.text = name,
								 .font = "app_fonts/home_chara_name_font.fnt",
								 .fontScale = 0.7f,
								 .origin = {isLeft_ ? 67 : 253, height_ - 35},
								 .anchor = {isLeft_ ? 1 : 0, 0.5f},
								 .z = 7}),
		windowSize.width);
	put({.text = words,
		.fontSize = 15,
		.centre = middle() + Vec2{0, 2},
		.colour = black,
		.tag = TextTag,
		.z = TextTag});
}

void MtgMessageView::execAnim(float delay)
{
	slideIn(this, isLeft_, delay);
}

void MtgMessageView::setPos(Vec2 place)
{
	pos = place;
	setAnchor({0, moveType_ == HangsBelow ? 1.0f : 0.0f});
	ViewHelper::setOrigin(this, place.x, place.y, true);
}

void MtgMessageView::moveAsOld(float dy)
{
	// Reckoned from pos and not from where the view is on the screen, so that moves add up even
	// when the last one is unfinished.
	pos.y += dy;
	// Who reads fast taps before it has come to rest.
	stopActions();
	// An entrance that was cut off may have left it half clear.
	fadeIn(this, {.seconds = moveSeconds});
	moveTo(this, pos, {.seconds = moveSeconds});
}

void MtgMessageView::setAsOld()
{
	run(action::tintTo(moveSeconds, waiting));
}

float MtgMessageView::getTopY() const
{
	const float step = height_ + 10;
	return pos.y + (moveType_ == HangsBelow ? -step : step);
}

Rect MtgMessageView::getMsgRect() const
{
	const float y = pos.y + (moveType_ == HangsBelow ? -height_ : height_) / 2;
	return {pos.x + middle().x, y, bubbleWidth, height_};
}

bool MtgMessageView::captureKt_Ready(float delay)
{
	if(!ktId)
		return false;
	// Takes back the grey of setAsOld.
	runAfter(this, delay, action::tintTo(1, white));
	// In the view's own coordinates, unlike getMsgRect, since both effects are added to this view.
	const Rect area = {middle().x, middle().y, bubbleWidth, height_};
	// Behind the bubble as long as the line is to be read.
	shine_ = add(create<CreationExecAnim_SquareEft>({.rect = area, .delay = delay}), 0, ShineTag);
	captured_ = add(create<KtCaptureView_Text>({.rect = area, .ktId = ktId}), CapturedTag, CapturedTag);
	return true;
}

void MtgMessageView::captureKt_Exec(float delay)
{
	scatterWords(delay);
	// A bubble of one line has no middle piece, hence the test for each part.
	for(const int tag : {MiddleTag, UpperTag, LowerTag})
		if(Node* part = child(tag))
			fadeOut(part, {.seconds = 0.4f, .delay = delay + 0.2f});
	// Both are created together in captureKt_Ready, so one test serves for captured_ as well.
	if(shine_)
	{
		// Up from behind the bubble to above the words, but still below the captured card.
		shine_->setZ(ShineTag);
		shine_->execExplode();
		captured_->drawStart(0.4f);
	}
	if(playKtVoice_)
		playKtVoice_(ktId, 0.5f);
}

// What was said flies apart like petals.
void MtgMessageView::scatterWords(float delay)
{
	constexpr float seconds = 0.4f;
	auto* words = child<Label>(TextTag);
	const Size size = words->contentSize();
	for(int i = 0; i < words->length(); ++i)
		if(Node* letter = words->letter(i))
		{
			// Letters fly away from the text's middle: one that is 50 to the left of it goes 20
			// further left while it rises, and neighbours turn in opposite directions.
			const Vec2 outward = letter->position() - Vec2{size.width / 2, size.height / 2};
			runAfter(letter, delay,
				action::together(action::moveBy(seconds, outward * 0.4f + ViewHelper::getScalePos(0, 12)),
					action::rotateBy(seconds, i % 2 ? 60 : -60), action::fadeTo(seconds, 0)));
		}
}
