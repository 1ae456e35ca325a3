/*
 * Draws one speech bubble and animates its coming, changing and going. init builds it transparent
 * for one speaker and side; then setPosY places it and one of the execAnim methods brings it in.
 * While the same person goes on speaking, reDrawMessage replaces text and expression in place. The
 * side chosen in init mirrors nearly everything: pictures, face, name and the direction of
 * movement.
 */
#include "TalkMessageView.h"

#include "CharaManager.h"
#include "FaceCharaView.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "SoundProManager.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <array>

namespace {
enum Tag
{
	// Tags count per parent, so the clip and the face inside it can both be 1.
	ClipTag = 1,
	TextTag = 2,
	// Inside the clip.
	FaceTag = 1,
};
constexpr std::string_view heroineFace = "Images/common/heroin_face_icon.png";
constexpr float faceSize = 88.2f;
constexpr int panelOpacity = 200;
constexpr Colour waiting = {128, 128, 128};

struct NameLook
{
	float scale = 0;
	Vec2 place;
};

// Longer names are smaller; at the left, counted from there.
NameLook nameLook(int letters)
{
	constexpr std::array looks = {NameLook{0.35f, {25, 32.5f}}, NameLook{0.4f, {25, 32.5f}},
		NameLook{0.35f, {25, 32.5f}}, NameLook{0.32f, {25, 32.5f}}, NameLook{0.2f, {27, 33.5f}}};
	// The last look serves all longer names: 5 letters use index 4 and get 0.2, while 2 letters
	// get 0.35. The number must not be negative.
	return looks[static_cast<size_t>(std::min<ptrdiff_t>(letters, std::ssize(looks) - 1))];
}

std::string shownText(const CHAT_MSG_DEF& message)
{
	return CharaManager::convertPlayerNameFromTexts(VantoUtil::changeSeparatorToChLine(message.text, "+", 0));
}
}

void slideIn(Node* bubble, bool fromLeft, float delay)
{
	// Where the bubble stands now is where it will end, so it has to be placed before this is
	// called, and not while it is still sliding.
	const Vec2 rest = bubble->position();
	bubble->setPosition(rest + ViewHelper::getScalePos(fromLeft ? -15 : 15, 2));
	runAfter(bubble, delay, action::moveTo(0.2f, rest));
	fadeIn(bubble, {.delay = delay});
}

bool TalkMessageView::init(const Options& options)
{
	const CHAT_MSG_DEF& message = options.message;
	isLeft_ = message.isLeft;
	charaId_ = message.charaId;
	// Lets the tint of setCurrentState reach the parts; the clip and the face need the same
	// setting in addFace.
	setCascadesColour(true);
	ViewHelper::setContentSize(this, size.width, size.height);

	const std::string side = isLeft_ ? "left.png" : "right.png";
	const Points middle = {160, 50};
	put({.picture = "Images/chat/talk/talk_msg_bg_" + side, .size = size, .centre = middle, .opacity = panelOpacity});
	put({.view = GameViewUtil::createClipImage("Images/chat/talk/talk_msg_window_" + side, size),
		.centre = middle,
		.tag = ClipTag});
	// Looks up the clip by its tag, so the clip must already be in.
	addFace(message);
	put({
		{.picture = "Images/chat/talk/talk_msg_name_window.png",
			.size = {42, 25},
			.centre = {isLeft_ ? 31 : 289, 35.5f},
			.colour = CharaManager::getCharaPersonalColor(charaId_, 100),
			.opacity = panelOpacity,
			.flippedX = isLeft_},
		{.picture = "Images/chat/talk/talk_msg_frame.png", .size = size, .centre = middle, .flippedX = isLeft_},
	});
	addName();
	// The resting place is read back after layout, as reDrawMessage moves the label away and
	// returns it here.
	textPos_ = put({.text = shownText(message),
					   .fontSize = 18,
					   .centre = {isLeft_ ? 188 : 132, 52},
					   .colour = black,
					   .tag = TextTag})
				   ->position();
	setOpacity(0);
	return true;
}

void TalkMessageView::addFace(const CHAT_MSG_DEF& message)
{
	Node* clip = child(ClipTag);
	clip->setCascadesColour(true);
	if(charaId_ == CharaManager::heroine)
	{
		// Her picture has a ring of its own, which lies outside the bubble's.
		putInto(*clip, {.picture = heroineFace, .size = {98, 98}, .centre = {isLeft_ ? 42 : 278, 68}, .tag = FaceTag});
		return;
	}
	const auto face = create<FaceCharaView>({.charaId = charaId_, .size = faceSize});
	face->reDrawEye(message.face.eyeState);
	face->reDrawMouse(message.face.mouthState);
	face->setCascadesColour(true);
	// Faces at the right are mirrored.
	face->setFlip(!isLeft_);
	putInto(*clip, {.view = face, .centre = {isLeft_ ? 40 : 280, 68}, .tag = FaceTag});
}

void TalkMessageView::addName()
{
	const std::string name = charaId_ == CharaManager::heroine ? "私" : CharaManager::getCharaNameFromId(charaId_);
	const NameLook look = nameLook(VantoUtil::getUTF8Strlen(name));
	// A place 25 from the left edge becomes 320 - 25 = 295 at the right, and the slip leans the
	// other way.
	put({.text = name,
		.font = fonts::styled,
		.fontScale = look.scale,
		.centre = {isLeft_ ? look.place.x : size.width - look.place.x, look.place.y},
		.colour = black,
		.rotation = isLeft_ ? 30.0f : -30.0f});
}

void TalkMessageView::setPosY(float y)
{
	ViewHelper::setCenter(this, 160, y);
}

void TalkMessageView::execAnimWithMove(float delay)
{
	slideIn(this, isLeft_, delay);
}

void TalkMessageView::execAnimWithFade(float delay)
{
	fadeIn(this, {.delay = delay});
}

void TalkMessageView::reDrawMessage(const CHAT_MSG_DEF& message)
{
	auto* label = child<Label>(TextTag);
	// An earlier move or fade would otherwise compete with the new one for place and opacity.
	label->stopActions();
	label->setText(shownText(message));
	label->setOpacity(0);
	// Starts 4 points towards the speaker's side and glides back within 0.2 seconds.
	label->setPosition(textPos_ + ViewHelper::getScalePos(isLeft_ ? -4 : 4, 0));
	GameViewUtil::execFadeAndMove(label, textPos_, 255, 0.2f);
	// The heroine has a plain picture instead of a FaceCharaView, so there are no eyes or mouth to
	// redraw.
	if(auto* face = child(ClipTag)->child<FaceCharaView>(FaceTag))
	{
		face->reDrawEye(message.face.eyeState);
		face->reDrawMouse(message.face.mouthState);
	}
}

void TalkMessageView::setCurrentState(bool active)
{
	// The tint multiplies the colours: 128 of 255 leaves about half the brightness.
	run(action::tintTo(0.2f, active ? white : waiting));
}

void TalkMessageView::setCurrentStateAfterDelay(bool active, float delay)
{
	after(delay, [this, active] { setCurrentState(active); });
}

void TalkMessageView::setAutoRemove(float seconds)
{
	after(seconds, [this] { execRemove(); });
}

void TalkMessageView::execRemove()
{
	tell(finished);
	// Set while the bubble is still fading, so isRemoved() already tells that it is on its way
	// out.
	isRemoved_ = true;
	fadeAway(this);
}

void TalkMessageView::playVoice(std::string_view cue, float delay)
{
	const std::string path = SoundProManager::createCharaVoiceFilePath(charaId_, cue);
	hold(path);
	// The path is copied into the action, since cue is only a view and may be gone when the delay
	// is over.
	after(delay, [path] { SoundProManager::sharedManager().playVoice(path, false); });
}
